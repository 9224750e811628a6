// What can be seen. This part knows no graphics: drawing (in draw/) finds each Renderer by itself.
#pragma once
#include "engine/content/Content.hpp"

// Triangles, or a flat picture. Made once from a few words and kept for good.
struct Shape {
    struct Corner {
        vec3    at, normal;
        uint8_t colour[4], shade[4];    // in the light (the fourth: glossy), and where no light falls
        float   line;                   // its outline, in pixels
    };
    std::vector<Corner>   corners;
    std::vector<uint32_t> order;        // solid things first, then the drawings on them
    size_t                solid = 0;    // so many of the order
    uint8_t               model = 0;    // 1 to 254: things of one model have no lines where they touch
    std::string           picture;      // the file of a flat one
    vec3                  low{0}, high{0};
    const Shape*          rough = nullptr;    // the same with fewer corners, for far away
};
const Shape* spriteShape(const std::string& name);    // sprites/NAME.svg; its size counts on a screen 640 high

template <> struct Reads<const Shape*> : ReadsPlain<const Shape*> {
    static std::string wants() { return "a sprite"; }
    static bool        read(const Shape*& field, const Yaml& value, Reader&);
};

NAMED_ENUM(Pattern, PLAIN, WOOD, TILES)

class Renderer : public Component {
public:
    const Shape* shape = nullptr;    // content gives it with the object's own words: ball, profile, model, sprite ...
    vec4         colour{1};          // times the shape's colours; a: 0 is not drawn
    Pattern      pattern = Pattern::PLAIN;
    bool         shadow  = true;    // falls on others

    void created() override;
};

class Text : public Renderer {    // its middle stands at the object's place
public:
    std::string text;
    float       size = 38;    // on a screen 640 high
    vec4        edge{0};      // around the letters
};

class Seamless : public Component {};    // a base for what is built of several models: no lines appear where its shapes touch

// For the engine.
inline void (*tellPicture)(Renderer&) = nullptr;    // of each new one; none: nothing is drawn in this program

bool isShapeWord(const Yaml& item);
struct Part {    // of a model: each becomes an object
    std::string  name;
    int          parent;
    vec3         position, angles, scale;
    bool         shown;
    const Shape* shape;
};
std::vector<Part> partsOf(const Yaml& object);    // of an object with shape words; the first part is the object itself
