// Flat pictures: the drawings in content/sprites, alone or as sheets.
#pragma once
#include "engine/look/Texture.hpp"

struct SpriteData {
    std::string name;    // the file's, without folder and ending
    Texture     texture;
    vec2        low{0}, high{0};    // its corners, in units; on the flat cameras a unit is a pixel of a screen 640 high

    vec2 size() const { return high - low; }
};
using Sprite = Asset<SpriteData>;

// "marks/tick" is sprites/marks/tick.svg. Any other path counts by its last name, in whichever folder of sprites that lies;
// of a file with a Sheet, the first one is taken. None when missing.
Sprite loadSprite(std::string_view path);

// A file with a Sheet; or all sprites that are named like the path's last name and a number ("icon_RCP", "digits/gold-"), each at the
// place of its number, with empty places between; or the one sprite of that name. Empty when missing.
List<Sprite> loadSheet(std::string_view path);

// Of any picture, as large as it is; it turns round its middle.
Sprite spriteOf(const Texture& picture);

Sprite findSprite(const List<Sprite>& sheet, std::string_view name);

// Makes a content file a sheet:  Sheet: {sprites: [digits/gold-0, digits/gold-1], unit: 0.6}
class Sheet : public Component {
public:
    List<Sprite> sprites;
    float        unit = 1;    // units for a pixel
};

template <> struct Reads<Sprite> : ReadsPlain<Sprite> {
    static std::string wants() { return "a sprite"; }
    static bool        read(Sprite& field, const Yaml& value, Reader&);
};
