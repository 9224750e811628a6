#include "engine/look/Text.hpp"
#include <algorithm>

CONTENT(Text, inherited<Renderer>, text, size, lineSpacing, anchor, fitWidth, fitHeight, script, edge, edgeWidth, grow, depthOffset);

// As shares of the size.
static constexpr float LINE_HEIGHT  = 1.25f;
static constexpr float TOP_TO_FLOOR = 0.975f;    // so that capitals stand in the middle of their line

Layout layOut(const Lettering& words)
{
    const float fromLeft = float(int(words.anchor) % 3) / 2;
    const float fromTop  = float(int(words.anchor) / 3) / 2;

    Layout made;
    vec2   pen(0, -TOP_TO_FLOOR);
    float  widest    = 0;
    size_t lineStart = 0;
    for (const char32_t character : charactersOf(words.text + '\n')) {
        if (character == '\n') {
            for (; lineStart < made.letters.size(); ++lineStart) made.letters[lineStart].at.x -= pen.x * fromLeft;
            widest = std::max(widest, pen.x);
            pen    = {0, pen.y - LINE_HEIGHT * words.lineSpacing};
        } else if (character >= ' ') {
            made.letters.push_back({glyphOf(character, words.script), pen});
            pen.x += made.letters.back().glyph.step;
        }
    }
    const float height = -pen.y - TOP_TO_FLOOR + LINE_HEIGHT * (1 - words.lineSpacing);

    made.size = float(std::max(words.size, 0));
    if (words.fitWidth > 0 && widest > 0) made.size = std::min(made.size, words.fitWidth / widest);
    if (words.fitHeight > 0 && height > 0) made.size = std::min(made.size, words.fitHeight / height);
    for (Layout::Letter& letter : made.letters) letter.at = (letter.at + vec2(0, height * fromTop)) * made.size;
    made.low  = vec2(-widest * fromLeft, height * (fromTop - 1)) * made.size;
    made.high = made.low + vec2(widest, height) * made.size;
    return made;
}

vec2 Text::measure() const { return extent().size(); }

Bounds Text::extent() const
{
    const Layout layout = layOut(*this);
    return {vec3(layout.low, depthOffset), vec3(layout.high, depthOffset)};
}
