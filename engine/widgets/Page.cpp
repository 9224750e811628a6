#include "engine/widgets/Page.hpp"
#include "engine/look/Camera.hpp"
#include "engine/world/World.hpp"
#include <sstream>

CONTENT(Page, size, colour, pictureSize, padding);

namespace {

constexpr int   SMALLEST_LETTERS = 12;
constexpr float GAP              = 14;    // beside a picture, and at least between two paragraphs

vec2 sizeOf(const Lettering& words)
{
    const Layout layout = layOut(words);
    return layout.high - layout.low;
}

// Before each character, but never before a mark that closes a phrase.
bool mayBreakBefore(std::string_view rest)
{
    const bool     isInCharacter = (rest[0] & 0xC0) == 0x80;
    constexpr auto CLOSING       = std::u32string_view(U"、。，！？：」）.,!?: ");
    return !isInCharacter && CLOSING.find(charactersOf(rest)[0]) == CLOSING.npos;
}

// How many bytes of the text go on one line: up to a space or, in a script that has none, as many characters as fit.
size_t lineLength(Lettering sample, std::string_view text, float width)
{
    size_t atSpace = 0, anywhere = 0;
    for (size_t end = 1; end <= text.size(); ++end) {
        const bool isWordEnd = end == text.size() || text[end] == ' ';
        if (!isWordEnd && !mayBreakBefore(text.substr(end))) continue;

        sample.text = text.substr(0, end);
        if (anywhere > 0 && sizeOf(sample).x > width) break;
        anywhere = end;
        if (isWordEnd) atSpace = end;
    }
    return atSpace > 0 ? atSpace : anywhere;
}

}    // namespace

void Page::setMargins(int left, int top, int right, int bottom)
{
    m_margins = vec4(left, top, right, bottom);
    arrange();
}

void Page::load(std::string_view text)
{
    m_paragraphs.clear();
    std::istringstream lines{std::string(text)};
    for (std::string line; std::getline(lines, line);) {
        const size_t end = line.starts_with('[') ? line.find("] ") : line.npos;
        if (end != line.npos) m_paragraphs.push_back({loadSprite(line.substr(1, end - 1)), line.substr(end + 2)});
        else if (!line.empty()) m_paragraphs.push_back({{}, line});
    }
    arrange();
}

void Page::arrange()
{
    destroy(m_sheet);
    const Ref<Camera> camera = Camera::drawing(object->layer);
    if (!camera || m_paragraphs.empty()) return;
    m_sheet = newObject("sheet", object);

    const auto  local   = [&](vec2 pixel) { return vec2(object->toLocal(camera->fromScreen({pixel, 0}))); };
    const vec2  low     = local({m_margins[0], m_margins[3]}) + vec2(padding[0], padding[3]);
    const vec2  high    = local(screenSize - vec2(m_margins[2], m_margins[1])) - vec2(padding[2], padding[1]);
    const float width   = high.x - low.x;
    const auto  spareAt = [&](int letterSize) {    // the height that is left for each paragraph
        float spare = high.y - low.y;
        for (const Paragraph& paragraph : m_paragraphs) spare -= heightOf(paragraph, letterSize, width);
        return spare / float(m_paragraphs.size());
    };

    int letterSize = size;
    while (letterSize > SMALLEST_LETTERS && spareAt(letterSize) < GAP) --letterSize;

    const float spare = spareAt(letterSize);
    float       top   = high.y;
    for (const Paragraph& paragraph : m_paragraphs) {
        const float height = heightOf(paragraph, letterSize, width) + spare;
        put(paragraph, {low.x, top - height / 2}, letterSize, width);
        top -= height;
    }
}

float Page::indentOf(const Paragraph& paragraph) const { return paragraph.picture ? pictureSize + GAP : 0; }

float Page::heightOf(const Paragraph& paragraph, int letterSize, float width) const
{
    return std::max(sizeOf(letteringOf(paragraph, letterSize, width)).y, paragraph.picture ? pictureSize : 0);
}

Lettering Page::letteringOf(const Paragraph& paragraph, int letterSize, float width) const
{
    Lettering words;
    words.size   = letterSize;
    words.anchor = TextAnchor::MiddleLeft;

    for (std::string_view rest = paragraph.words; !rest.empty();) {
        const size_t length = lineLength(words, rest, width - indentOf(paragraph));
        if (!words.text.empty()) words.text += '\n';
        words.text += rest.substr(0, length);
        rest.remove_prefix(std::min(rest.find_first_not_of(' ', length), rest.size()));
    }
    return words;
}

void Page::put(const Paragraph& paragraph, vec2 leftMiddle, int letterSize, float width)
{
    const auto newPart = [&](std::string_view name, float x) {
        const Ref<Object> part = newObject(name, m_sheet);
        part->layer            = object->layer;
        part->position         = {leftMiddle.x + x, leftMiddle.y, 0};
        return part;
    };

    const Ref<Text> text           = newPart("paragraph", indentOf(paragraph))->add<Text>();
    static_cast<Lettering&>(*text) = letteringOf(paragraph, letterSize, width);
    text->colour                   = colour;
    if (!paragraph.picture) return;

    const Ref<Object> picture        = newPart("picture", pictureSize / 2);
    const vec2        drawn          = paragraph.picture->size();
    picture->scale                   = vec3(pictureSize / std::max(drawn.x, drawn.y));
    picture->add<Renderer>()->sprite = paragraph.picture;
}
