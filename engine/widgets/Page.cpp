/*
 * Turns paragraphs into text and picture objects under one sheet, and moves that sheet when a
 * finger drags. Whatever changes the content or the margins ends in arrange(), which throws the
 * old sheet away, measures the paragraphs to find a letter size and then places them. Measuring
 * and placing break the words through the same linesOf(), so both come to the same lines.
 * scrollTo() relies on the sheet and the bounds that arrange() has left.
 */
#include "engine/widgets/Page.hpp"
#include "engine/device/Device.hpp"
#include "engine/look/Camera.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/World.hpp"
#include <sstream>

CONTENT(Page, size, colour, linkColour, pictureSize, padding);

namespace {

constexpr int   SMALLEST_LETTERS = 16;
constexpr float GAP              = 14;       // beside a picture, and at least between two paragraphs
constexpr float LIST_INDENT      = 1.3f;     // letters
constexpr float BOLD             = 0.02f;    // of a letter's size

vec2 sizeOf(std::string_view text, int letterSize)
{
    Lettering words;
    words.text          = text;
    words.size          = letterSize;
    const Layout layout = layOut(words);
    return layout.high - layout.low;
}

// Before each character, but never before a mark that closes a phrase.
bool mayBreakBefore(std::string_view rest)
{
    constexpr size_t LONGEST       = 4;    // bytes of a character
    constexpr auto   CLOSING       = std::u32string_view(U"、。，！？：」）.,!?: ");
    // In UTF-8 a byte of the form 10xxxxxx continues a character, and a break there would tear it
    // apart.
    const bool       isInCharacter = (rest[0] & 0xC0) == 0x80;
    return !isInCharacter && CLOSING.find(charactersOf(rest.substr(0, LONGEST))[0]) == CLOSING.npos;
}

// How many bytes of the text go on one line: up to a space or, in a script that has none, as many characters as fit.
size_t lineLength(std::string_view text, int letterSize, float width)
{
    // The last end of a word that fitted, and the last end of any kind. With room for "Pick a di"
    // of "Pick a dish" they are 6 and 9, and 6 wins.
    size_t atSpace = 0, anywhere = 0;
    for (size_t end = 1; end <= text.size(); ++end) {
        const bool isWordEnd = end == text.size() || text[end] == ' ';
        if (!isWordEnd && !mayBreakBefore(text.substr(end))) continue;

        // The first possible break is taken even when it is too wide, so a line is never empty and
        // linesOf() comes to an end.
        if (anywhere > 0 && sizeOf(text.substr(0, end), letterSize).x > width) break;
        anywhere = end;
        if (isWordEnd) atSpace = end;
    }
    return atSpace > 0 ? atSpace : anywhere;
}

// The lines are views into the text, which must outlive them. Spaces at a break belong to neither
// line.
List<std::string_view> linesOf(std::string_view text, int letterSize, float width)
{
    List<std::string_view> lines;
    while (!text.empty()) {
        const size_t length = lineLength(text, letterSize, width);
        lines.push_back(text.substr(0, length));
        text.remove_prefix(std::min(text.find_first_not_of(' ', length), text.size()));
    }
    return lines;
}

std::string wordsOf(const Page::Paragraph& paragraph)
{
    std::string all;
    for (const Page::Words& words : paragraph.words) all += words.text;
    return all;
}

int lettersOf(const Page::Paragraph& paragraph, int letterSize) { return int(std::lround(float(letterSize) * paragraph.size)); }

}    // namespace

void Page::setMargins(int left, int top, int right, int bottom)
{
    m_margins = vec4(left, top, right, bottom);
    arrange();
}

void Page::load(std::string_view text)
{
    List<Paragraph>    paragraphs;
    std::istringstream lines{std::string(text)};
    for (std::string line; std::getline(lines, line);) {
        Paragraph    paragraph;
        const size_t end = line.starts_with('[') ? line.find("] ") : line.npos;
        if (end != line.npos) {
            // For "[menu/icon-cook] Pick" the end is 15: the name is the 14 characters from 1 on,
            // and 17 are cut off.
            paragraph.picture = loadSprite(line.substr(1, end - 1));
            line.erase(0, end + 2);
        }
        paragraph.words.push_back({line});
        if (!line.empty()) paragraphs.push_back(paragraph);
    }
    show(paragraphs);
}

void Page::show(List<Paragraph> paragraphs)
{
    m_paragraphs = std::move(paragraphs);
    // Before arrange(), which scrolls to whatever stands here.
    m_scroll     = 0;
    arrange();
}

void Page::setPicture(size_t paragraph, Sprite picture)
{
    m_paragraphs.at(paragraph).picture = picture;
    arrange();
}

void Page::arrange()
{
    destroy(m_sheet);
    const Ref<Camera> camera = Camera::drawing(object->layer);
    if (!camera || m_paragraphs.empty()) return;
    m_sheet = newObject("sheet", object);

    const auto local   = [&](vec2 pixel) { return vec2(object->toLocal(camera->fromScreen({pixel, 0}))); };
    // Pixels count upwards, so the bottom margin belongs to the low corner. Margins are pixels and
    // go in before the conversion; padding is in units and comes after it.
    const vec2 low     = local({m_margins[0], m_margins[3]}) + vec2(padding[0], padding[3]);
    const vec2 high    = local(screenSize - vec2(m_margins[2], m_margins[1])) - vec2(padding[2], padding[1]);
    const vec2 room    = high - low;
    // Stops measuring once nothing is left: the result is then below GAP in any case, and GAP
    // takes its place.
    const auto spareAt = [&](int letterSize) {    // the height that is left for each paragraph
        float spare = room.y;
        for (const Paragraph& paragraph : m_paragraphs)
            if (spare > 0) spare -= heightOf(paragraph, letterSize, room);
        return spare / float(m_paragraphs.size());
    };

    // Four paragraphs that take 560 of 600 leave 10 each, less than GAP, so the letters shrink by
    // one and all is measured again.
    int letterSize = size;
    while (letterSize > SMALLEST_LETTERS && spareAt(letterSize) < GAP) --letterSize;

    const float spare = std::max(spareAt(letterSize), GAP);
    float       top   = high.y;
    for (const Paragraph& paragraph : m_paragraphs) {
        // Half of the spare goes above and half below: from a top of 300, a height of 60 with 20
        // to spare has its middle at 260, and the next top is 220.
        const float height = heightOf(paragraph, letterSize, room) + spare;
        put(paragraph, {low.x, top - height / 2}, letterSize, room);
        top -= height;
    }

    m_low     = low.y;
    m_high    = high.y;
    // With the low edge at -300 and the last paragraph ending at -420, the page can be dragged up
    // by 120.
    m_longest = std::max(low.y - top, 0.f);
    scrollTo(m_scroll);
    if (m_longest == 0) return;

    // Widget gives a press only to an object with a collider, so a page that is too long needs one
    // over its whole room.
    const auto area = object->get<FlatBox>() ? object->get<FlatBox>() : object->add<FlatBox>();
    area->centre    = (low + high) / 2.f;
    area->size      = room;
}

// Whole lines come and go at the edges.
void Page::scrollTo(float way)
{
    m_scroll            = std::clamp(way, 0.f, m_longest);
    m_sheet->position.y = m_scroll;
    // The parts stay where they are in the sheet, so the scroll is added to compare them with the
    // page's edges. A part at -320 with a half of 15 appears above -300 once the scroll passes 35.
    for (const Ref<Object>& part : m_sheet->children()) {
        const float height = part->position.y + m_scroll, half = part->get<Renderer>()->extent().size().y * part->scale.y / 2;
        part->setActive(m_longest == 0 || (height - half > m_low && height + half < m_high));
    }
}

void Page::held(vec2 place, bool)
{
    // The first frame of a press only notes the height; letGo() forgets it, so the next press does
    // not make the page jump.
    if (m_held && m_sheet) scrollTo(m_scroll + place.y - *m_held);
    m_held = place.y;
}

float Page::indentOf(const Paragraph& paragraph, int letterSize) const
{
    // A picture decides the indent even where there is a mark.
    if (paragraph.picture) return pictureSize + GAP;
    return paragraph.mark.empty() ? 0 : LIST_INDENT * float(letterSize);
}

// Beside words it is small; alone it is as large as it was drawn, but leaves half of the page's height.
vec2 Page::pictureArea(const Paragraph& paragraph, vec2 room) const
{
    const vec2 drawn = paragraph.picture->size();
    // The longer side becomes pictureSize: at 80, a picture of 160 by 40 is shown as 80 by 20.
    if (!paragraph.words.empty()) return drawn * (pictureSize / std::max(drawn.x, drawn.y));
    return drawn * std::min({1.f, room.x / drawn.x, room.y / 2 / drawn.y});
}

// Must take the same letters, indent and width as put(), or the paragraphs would outgrow the
// places that arrange() gives them.
float Page::heightOf(const Paragraph& paragraph, int letterSize, vec2 room) const
{
    const int         letters = lettersOf(paragraph, letterSize);
    const std::string words   = wordsOf(paragraph);
    const float       picture = paragraph.picture ? pictureArea(paragraph, room).y : 0;
    return std::max(float(linesOf(words, letters, room.x - indentOf(paragraph, letterSize)).size()) * sizeOf("", letters).y, picture);
}

void Page::put(const Paragraph& paragraph, vec2 leftMiddle, int letterSize, vec2 room)
{
    if (paragraph.picture) {
        const float       middle         = paragraph.words.empty() ? room.x / 2 : pictureSize / 2;
        const Ref<Object> picture        = newPart("picture", leftMiddle + vec2(middle, 0));
        picture->scale                   = vec3(pictureArea(paragraph, room).x / paragraph.picture->size().x);
        picture->add<Renderer>()->sprite = paragraph.picture;
    }

    const int         letters = lettersOf(paragraph, letterSize);
    const float       indent = indentOf(paragraph, letterSize), lineHeight = sizeOf("", letters).y;
    const std::string all   = wordsOf(paragraph);
    const auto        lines = linesOf(all, letters, room.x - indent);

    // The lines are centred on the paragraph's middle: three of height 36 stand at +36, 0 and -36.
    vec2 place = leftMiddle + vec2(0, lineHeight * (float(lines.size()) - 1) / 2);
    if (!paragraph.mark.empty()) write({paragraph.mark}, place, letters);
    place.x += indent;
    for (const std::string_view line : lines) {
        // The line is a view into the joined words, so the distance of the pointers is its offset
        // there.
        putLine(paragraph, size_t(line.data() - all.data()), line, place, letters);
        place.y -= lineHeight;
    }
}

// Each look has a text of its own.
void Page::putLine(const Paragraph& paragraph, size_t begin, std::string_view line, vec2 leftMiddle, int letters)
{
    const size_t end  = begin + line.size();
    size_t       from = 0;
    for (const Words& words : paragraph.words) {
        // The part of these words that falls on this line. Of "Pick " and "a dish", the line "Pick
        // a" takes 0 to 5 and 5 to 6; the second begins after the width of "Pick ".
        const size_t first = std::max(from, begin), last = std::min(from + words.text.size(), end);
        from += words.text.size();
        if (first >= last) continue;

        Words seen = words;
        seen.text  = line.substr(first - begin, last - first);
        write(seen, leftMiddle + vec2(sizeOf(line.substr(0, first - begin), letters).x, 0), letters);
    }
}

void Page::write(const Words& words, vec2 leftMiddle, int letters)
{
    const Ref<Text> written = newPart("words", leftMiddle)->add<Text>();
    written->text           = words.text;
    written->size           = letters;
    written->anchor         = TextAnchor::MiddleLeft;
    written->colour         = words.link.empty() ? colour : linkColour;
    written->grow           = words.isStrong ? BOLD * float(letters) : 0;
    if (words.link.empty()) return;

    written->object->position.z -= 1;    // before the page, which a finger drags
    written->object->add<FlatBox>()->fit();
    // The address is copied, since the words are a passing piece made in putLine(). With the page
    // as owner, nothing opens once it is gone.
    written->object->add<PushButton>()->addListener({this, [address = words.link] { openInBrowser(address); }});
}

Ref<Object> Page::newPart(std::string_view name, vec2 place)
{
    // As a child of the sheet it scrolls and goes with it. It needs the page's layer because a
    // link looks for its camera and colliders by layer.
    const Ref<Object> part = newObject(name, m_sheet);
    part->layer            = object->layer;
    part->position         = vec3(place, 0);
    return part;
}
