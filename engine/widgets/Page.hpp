// A page to read, within margins of the screen: headings, paragraphs, lists and pictures, with emphasis and links among the words. Text from
// a file has a paragraph on each line, which may begin with a sprite to stand beside it:
//
//     [menu/icon-cook] Pick a dish in the recipe book.
//
// Paragraphs are broken into lines and spread over the height. Where a page is too full its letters shrink; what then still finds no room is
// reached by dragging.
#pragma once
#include "engine/look/Sprite.hpp"
#include "engine/look/Text.hpp"
#include "engine/widgets/Widget.hpp"

class Page : public Widget {
public:
    struct Words {    // of one look
        std::string text;
        bool        isStrong = false;
        std::string link;    // an address that a tap opens in the device's browser
    };
    struct Paragraph {
        List<Words> words;
        float       size = 1;    // of the page's letters
        std::string mark;        // before an entry of a list
        Sprite      picture;     // beside the words, or alone
        std::string source;      // the address of a picture that is still to come
    };

    int   size = 30;    // of the letters, at most
    vec4  colour{0, 0, 0, 1}, linkColour{0.1f, 0.4f, 0.8f, 1};
    float pictureSize = 80;    // beside words
    vec4  padding{0};          // units that stay free within the margins: left, top, right, bottom

    void setMargins(int left, int top, int right, int bottom);    // pixels from the edges of the screen
    void load(std::string_view text);                             // in place of what it showed
    void show(List<Paragraph> paragraphs);
    void setPicture(size_t paragraph, Sprite picture);    // who has read on stays there

protected:
    void held(vec2 place, bool isOnIt) override;
    void letGo(bool) override { m_held.reset(); }

private:
    void  arrange();
    void  scrollTo(float way);
    float indentOf(const Paragraph& paragraph, int letterSize) const;
    vec2  pictureArea(const Paragraph& paragraph, vec2 room) const;
    float heightOf(const Paragraph& paragraph, int letterSize, vec2 room) const;
    void  put(const Paragraph& paragraph, vec2 leftMiddle, int letterSize, vec2 room);
    void  putLine(const Paragraph& paragraph, size_t begin, std::string_view line, vec2 leftMiddle, int letters);
    void  write(const Words& words, vec2 leftMiddle, int letters);

    Ref<Object> newPart(std::string_view name, vec2 place);

    List<Paragraph>      m_paragraphs;
    vec4                 m_margins{0};
    Ref<Object>          m_sheet;                        // holds all that is shown
    float                m_low = 0, m_high = 0;          // of what may be seen
    float                m_scroll = 0, m_longest = 0;    // so far it is dragged up, and can be
    std::optional<float> m_held;                         // the finger's height in the last frame
};
