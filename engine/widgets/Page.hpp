// A page to read, within margins of the screen. Each line of its text is a paragraph, and may begin with a sprite to stand beside it:
//
//     [menu/icon-cook] Pick a dish in the recipe book.
//
// Paragraphs are broken into lines and spread over the height. A page never scrolls: where it is too full, its letters shrink.
#pragma once
#include "engine/content/Content.hpp"
#include "engine/look/Sprite.hpp"
#include "engine/look/Text.hpp"

class Page : public Component {
public:
    int   size = 30;    // of the letters, at most
    vec4  colour{0, 0, 0, 1};
    float pictureSize = 80;
    vec4  padding{0};    // units that stay free within the margins: left, top, right, bottom

    void setMargins(int left, int top, int right, int bottom);    // pixels from the edges of the screen
    void load(std::string_view text);                             // in place of what it showed

private:
    struct Paragraph {
        Sprite      picture;
        std::string words;
    };

    void      arrange();
    Lettering letteringOf(const Paragraph& paragraph, int letterSize, float width) const;
    float     indentOf(const Paragraph& paragraph) const;
    float     heightOf(const Paragraph& paragraph, int letterSize, float width) const;
    void      put(const Paragraph& paragraph, vec2 leftMiddle, int letterSize, float width);

    List<Paragraph> m_paragraphs;
    vec4            m_margins{0};
    Ref<Object>     m_sheet;    // holds all that is shown
};
