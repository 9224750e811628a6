// What a material wears: on a model in words a palette, on a Quad a picture.
#pragma once
#include "engine/content/Content.hpp"
#include "engine/look/Asset.hpp"
#include <map>

struct Shape;

using ColourWords = std::map<std::string, vec3>;

struct TextureData {
    std::string name;

    ColourWords colours;     // new values for a model's colour words; "all" stands for every word that is not named
    vec3        times{1};    // then all colours are multiplied by this: browned, burnt

    std::string           file;      // a picture: its drawing,
    std::vector<uint32_t> pixels;    // or its rows from the top, red in the lowest byte
    int                   width = 0, height = 0;

    bool isPicture() const { return !file.empty() || !pixels.empty(); }
};
using Texture = Asset<TextureData>;

// Makes a content file a texture of the file's name:  Palette: {colours: {batter: '#C98A4A'}}
class Palette : public Component {
public:
    ColourWords colours;
    vec3        times{1};
};

// A file with a Palette, a tool's colour from the cookbook, or a sprite's picture; none when missing.
Texture loadTexture(std::string_view path);

// The last finished frame, as large as the screen and without alpha. Plain white where nothing draws.
Texture captureFrame();

const Shape& inPalette(const Shape& shape, const Texture& palette);    // made once for each pair

// For the engine: set while there is something to draw with.
inline void (*readFrame)(TextureData& into) = nullptr;

template <> struct Reads<ColourWords> : ReadsPlain<ColourWords> {
    static std::string wants() { return "colour words, each with a colour such as '#FFCC33'"; }
    static bool        read(ColourWords& field, const Yaml& value, Reader&);
};

template <> struct Reads<Texture> : ReadsPlain<Texture> {
    static std::string wants() { return "a texture"; }
    static bool        read(Texture& field, const Yaml& value, Reader&);    // a path, or {name, colours, times}
};
