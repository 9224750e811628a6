/*
 * Reads HTML into paragraphs with their words, letter size, list mark, links and picture.
 * HtmlReader::read takes turns between the text before a tag and the tag itself: readWords adds to
 * the paragraph in m_now, and a tag that is not INLINE closes it through endParagraph. Strength,
 * link and open lists outlast a paragraph, while mark, size and picture go with it. A tag that is
 * never closed by its bracket runs to the end of the text.
 */
#include "engine/widgets/Html.hpp"
#include "engine/net/Http.hpp"
#include <charconv>

namespace {

constexpr std::string_view INLINE[]  = {"a", "abbr", "b",     "code", "em",     "font", "i",   "mark",
                                        "q", "s",    "small", "span", "strong", "sub",  "sup", "u"};
constexpr std::string_view STRONG[]  = {"b", "em", "i", "mark", "strong", "u"};
constexpr std::string_view UNSEEN[]  = {"script", "style", "title"};
constexpr float            HEADING[] = {1.5f, 1.3f, 1.15f, 1, 1, 1};    // h1 to h6: of the other letters
constexpr std::string_view DOT       = "・";
constexpr std::string_view SPACES    = " \t\r\n";

constexpr std::pair<std::string_view, std::string_view> LETTERS[] = {
    {"lt", "<"}, {"gt", ">"}, {"amp", "&"}, {"quot", "\""}, {"apos", "'"}, {"nbsp", " "},
};

bool isOneOf(std::span<const std::string_view> names, std::string_view name) { return std::ranges::find(names, name) != names.end(); }

// Takes an unsigned char because std::isspace has no defined answer for the negative values that a
// plain char may have.
bool isSpace(unsigned char letter) { return std::isspace(letter); }

std::string lowerCase(std::string_view text)
{
    std::string lower(text);
    for (char& letter : lower) letter = char(std::tolower(static_cast<unsigned char>(letter)));
    return lower;
}

std::string inUtf8(uint32_t character)
{
    if (character < 0x80) return {char(character)};

    std::string bytes;
    do {
        bytes.insert(0, 1, char(0x80 | (character & 0x3F)));
        character >>= 6;
    } while (character > 0x3Fu >> bytes.size());
    // The first byte starts with as many ones as there are bytes. 9829 is 0x2665: the loop leaves
    // 0x99 0xA5 and a rest of 2, and this puts 0xE2 in front.
    bytes.insert(0, 1, char(0xFF00 >> (bytes.size() + 1) | character));
    return bytes;
}

// What "&amp;" or "&#9829;" stands for; what nobody knows stays as it is.
std::string letterOf(std::string_view code)
{
    for (const auto& [name, letter] : LETTERS)
        if (code == name) return std::string(letter);

    const bool isHex  = code.starts_with("#x");
    uint32_t   number = 0;
    if (code.starts_with('#')) std::from_chars(code.data() + (isHex ? 2 : 1), code.data() + code.size(), number, isHex ? 16 : 10);
    // A number that from_chars cannot read or hold leaves the 0, so the code stays as it was
    // written. Unicode ends at 0x10FFFF.
    return number > 0 && number < 0x110000 ? inUtf8(number) : fmt::format("&{};", code);
}

std::string decoded(std::string_view text)
{
    constexpr size_t LONGEST_CODE = 10;

    std::string plain;
    while (!text.empty()) {
        const size_t begin = std::min(text.find('&'), text.size()), end = text.find(';', begin);
        plain += text.substr(0, begin);
        text.remove_prefix(begin);
        if (text.empty()) break;

        const bool isCode = end != text.npos && end - begin <= LONGEST_CODE;
        // What was decoded is not read again, so an escaped ampersand before "lt;" makes no
        // bracket. A lone "&" uses up just itself, and the text after it is read on.
        plain += isCode ? letterOf(text.substr(1, end - begin - 1)) : "&";
        text.remove_prefix(isCode ? end - begin + 1 : 1);
    }
    return plain;
}

// The value of  name="value"  in a tag.
std::string attribute(std::string_view tag, std::string_view name)
{
    std::string plain = lowerCase(tag);
    std::ranges::replace_if(plain, isSpace, ' ');
    // The space in front keeps data-src from passing for src. Lower case changes no length, so the
    // place holds in tag as well.
    const size_t at = plain.find(fmt::format(" {}=", name));
    if (at == tag.npos) return {};

    tag.remove_prefix(at + name.size() + 2);
    const bool isQuoted = tag.starts_with('"') || tag.starts_with('\'');
    const auto end      = isQuoted ? tag.find(tag[0], 1) : tag.find_first_of(SPACES);
    return decoded(tag.substr(isQuoted, end == tag.npos ? end : end - isQuoted));
}

// Where a tag is closed. The "<" before it in "while (i < n)" begins none.
size_t closingOf(std::string_view tag, std::string_view html)
{
    const auto isSame = [](unsigned char letter, char wanted) { return std::tolower(letter) == wanted; };
    return size_t(std::ranges::search(html, fmt::format("</{}", tag), isSame).begin() - html.begin());
}

class HtmlReader {
public:
    explicit HtmlReader(const std::string& address) : m_address(address) {}

    List<Page::Paragraph> read(std::string_view html);

private:
    void readTag(std::string_view tag);
    void readWords(std::string_view text);
    void open(std::string_view name, std::string_view tag);
    void endParagraph();

    std::string           m_address;
    List<Page::Paragraph> m_paragraphs;
    Page::Paragraph       m_now;
    List<int>             m_lists;    // the number of the last entry in each that is open; below 0: it has dots
    int                   m_strong = 0;
    std::string           m_link, m_unseen;    // the tag that hides what stands in it
};

List<Page::Paragraph> HtmlReader::read(std::string_view html)
{
    while (!html.empty()) {
        const size_t begin = std::min(html.find('<'), html.size());
        readWords(html.substr(0, begin));
        html.remove_prefix(begin);

        const std::string_view last = html.starts_with("<!--") ? "-->" : ">";
        const size_t           end  = std::min(html.find(last), html.size());
        if (!html.empty()) readTag(html.substr(1, end - 1));
        html.remove_prefix(std::min(end + last.size(), html.size()));
        // Skips to the closing tag, which the next round reads like any other.
        if (!m_unseen.empty()) html.remove_prefix(closingOf(std::exchange(m_unseen, {}), html));
    }
    endParagraph();
    return m_paragraphs;
}

void HtmlReader::readWords(std::string_view text)
{
    // Spaces and line ends between two words are one space.
    std::string plain;
    // The start of a paragraph counts as after a space, and so does the start of a piece whose
    // forerunner ended in one: "one " and " two" become "one " and "two".
    const auto  isAfterSpace = [&] {
        if (!plain.empty()) return plain.back() == ' ';
        return m_now.words.empty() || m_now.words.back().text.ends_with(' ');
    };
    for (const char letter : decoded(text)) {
        if (!isSpace(letter)) plain += letter;
        else if (!isAfterSpace()) plain += ' ';
    }
    if (!plain.empty()) m_now.words.push_back({plain, m_strong > 0 || m_now.size > 1, m_link});
}

void HtmlReader::readTag(std::string_view tag)
{
    if (tag.starts_with('!')) return;    // a comment

    const bool        isEnd = tag.starts_with('/');
    // The search starts at 1 to pass over the slash of an end tag: "/li" gives li, and "br/" gives
    // br.
    const std::string name  = lowerCase(tag.substr(isEnd, tag.find_first_of(" \t\r\n/", 1) - isEnd));
    // Before open, so that a new mark or size goes to the next paragraph.
    if (!isOneOf(INLINE, name)) endParagraph();
    if (!isEnd) return open(name, tag);

    // endParagraph leaves an empty paragraph as it is, so without this an empty heading would hand
    // its size to what follows.
    if (!isOneOf(INLINE, name)) m_now = {};
    // An end tag too many must not lead below 0, or the next strong tag would have no effect.
    if (isOneOf(STRONG, name)) m_strong = std::max(m_strong - 1, 0);
    if (name == "a") m_link.clear();
    if ((name == "ul" || name == "ol") && !m_lists.empty()) m_lists.pop_back();
}

void HtmlReader::open(std::string_view name, std::string_view tag)
{
    if (isOneOf(UNSEEN, name)) m_unseen = name;
    if (isOneOf(STRONG, name)) ++m_strong;
    if (name == "a") m_link = addressFrom(m_address, attribute(tag, "href"));
    if (name == "ul" || name == "ol") m_lists.push_back(name == "ul" ? -1 : 0);
    // In an ol the count starts from 0 and goes up before it is written, so the third li shows
    // "3."; a list inside it counts for itself.
    if (name == "li") m_now.mark = m_lists.empty() || m_lists.back() < 0 ? DOT : fmt::format("{}.", ++m_lists.back());
    if (name.size() == 2 && name[0] == 'h' && name[1] >= '1' && name[1] <= '6') m_now.size = HEADING[name[1] - '1'];
    if (const std::string picture = attribute(tag, "data-picture"); !picture.empty()) m_now.picture = loadSprite(picture);
    if (name == "img") {
        m_now.source = addressFrom(m_address, attribute(tag, "src"));
        // No end tag follows an img, so its paragraph is closed at once.
        endParagraph();
    }
}

void HtmlReader::endParagraph()
{
    if (m_now.words.empty() && m_now.source.empty()) return;    // "<li><p>" keeps its mark
    m_paragraphs.push_back(std::exchange(m_now, {}));
}

}    // namespace

List<Page::Paragraph> readHtml(std::string_view html, const std::string& address) { return HtmlReader(address).read(html); }
