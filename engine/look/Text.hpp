// Written words. Like a sprite they stand upright and read the right way round for one who looks along +z.
#pragma once
#include "engine/look/Fonts.hpp"
#include "engine/look/Renderer.hpp"

// Which point of the text stands at the object's place. Lines keep to the same side.
NAMED_ENUM(TextAnchor, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight)

struct Lettering {       // all that decides where the letters stand
    std::string text;    // UTF-8; a line feed breaks the line
    int         size        = 38;
    float       lineSpacing = 1;
    TextAnchor  anchor      = TextAnchor::MiddleCenter;
    float       fitWidth = 0, fitHeight = 0;    // it shrinks until it is no larger; 0: any size
    Script      script = Script::CURRENT;

    bool operator==(const Lettering&) const = default;
};

class Text : public Renderer, public Lettering {
public:
    vec4  edge{0};               // a colour round the letters; it fades with them
    float edgeWidth   = 4.5f;    // at most a fifth of the size
    float grow        = 0;       // thickens the letters themselves: a copy behind another text is its outline
    float depthOffset = 0;       // along its own z

    vec2 measure() const;    // width and height as it is shown, without the edge

    RendererKind rendererKind() const override { return RendererKind::TEXT; }
    Bounds       extent() const override;
};

struct Layout {
    struct Letter {
        Glyph glyph;
        vec2  at;    // on the line that it stands on
    };
    std::vector<Letter> letters;
    float               size = 0;    // after shrinking
    vec2                low{0}, high{0};
};
Layout layOut(const Lettering& words);
