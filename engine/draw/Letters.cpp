#include "engine/draw/Letters.hpp"
#include "engine/look/Text.hpp"
#include "engine/world/Fault.hpp"
#include <algorithm>
#include <epoxy/gl.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <map>
#include <tuple>

static constexpr int   SIDE = 2048, ROOM = 2;
static constexpr float EDGE = 4.5f;    // on a screen 640 high

namespace {
struct Font {
    const char* file;
    int         index;
    float       pen;    // each letter grows by this share of its size: so all scripts are equally bold
    bool        isMissing = false;
    FT_Face     face      = nullptr;
};
// ../../../interface/README.md
Font s_fonts[] = {{"truetype/quicksand/Quicksand-Bold.ttf", 0, 0.022f},
                  {"truetype/motoya-l-maruberi/MTLmr3m.ttf", 0, 0.046f},
                  {"truetype/nanum/NanumSquareRoundEB.ttf", 0, 0.008f},
                  {"opentype/noto/NotoSansCJK-Regular.ttc", 2, 0.026f},
                  {"opentype/noto/NotoSansCJK-Regular.ttc", 3, 0.026f}};

struct Drawn {
    vec2  low{0}, high{0};    // from the pen's place, in pixels
    vec2  fromPicture{0}, toPicture{0};
    float step = 0;    // to the next letter
};
std::map<std::tuple<char32_t, int, int>, Drawn> s_drawn;    // letter, size, edge
GLuint                                          s_picture;
int                                             s_x, s_y, s_row;
int                                             s_begun;    // so often the picture was begun anew
}

static FT_Face open(Font& font)
{
    static FT_Library library = [] {
        FT_Library made;
        FT_Init_FreeType(&made);
        return made;
    }();
    if (font.face || font.isMissing) return font.face;
    const std::string file = std::string("/usr/share/fonts/") + font.file;
    font.isMissing         = FT_New_Face(library, file.c_str(), font.index, &font.face);
    if (font.isMissing) tellFault(file, "this font is missing");
    return font.face;
}

// The first that has the letter, else the last that is there.
static const Font* fontFor(char32_t letter)
{
    const Font* found = nullptr;
    for (const int i : {0, int(currentScript) - 1, 3}) {    // Chinese fills all gaps
        if (!open(s_fonts[i])) continue;
        found = &s_fonts[i];
        if (FT_Get_Char_Index(found->face, letter)) break;
    }
    return found;
}

unsigned letterPicture()
{
    if (s_picture) return s_picture;
    glGenTextures(1, &s_picture);
    glBindTexture(GL_TEXTURE_2D, s_picture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RG8, SIDE, SIDE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    return s_picture;
}

void forgetLetters(bool isLost)
{
    s_drawn.clear();
    s_x = s_y = s_row = 0;
    ++s_begun;
    if (!isLost) glDeleteTextures(1, &s_picture);
    s_picture = 0;
}

static Drawn draw(char32_t letter, int pixels, int edge)
{
    const Font* const font = fontFor(letter);
    if (!font) return {};
    const FT_Face     face    = font->face;
    static FT_Stroker stroker = [&] {
        FT_Stroker made;
        FT_Stroker_New(face->glyph->library, &made);
        return made;
    }();
    FT_Set_Pixel_Sizes(face, 0, FT_UInt(pixels));
    if (FT_Load_Char(face, letter, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING)) return {};
    Drawn made;
    made.step = float(face->glyph->advance.x) / 64 + (letter < 0x250 ? 0.03f * float(pixels) : 0);

    FT_Glyph masks[2];
    for (int i = 0; i < 2; ++i) {    // the letter itself, then with its edge
        FT_Get_Glyph(face->glyph, &masks[i]);
        FT_Stroker_Set(stroker, FT_Fixed(64 * (font->pen * float(pixels) / 2 + float(i * edge))), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        if (letter != ' ') FT_Glyph_StrokeBorder(&masks[i], stroker, false, true);
        FT_Glyph_To_Bitmap(&masks[i], FT_RENDER_MODE_NORMAL, nullptr, true);
    }
    const auto* const all  = reinterpret_cast<FT_BitmapGlyph>(masks[1]);
    const int         wide = int(all->bitmap.width), high = int(all->bitmap.rows);
    if (wide && high) {
        if (s_x + wide + ROOM > SIDE) s_x = 0, s_y += s_row + ROOM, s_row = 0;
        if (s_y + high + ROOM > SIDE) forgetLetters(false);    // full: all that is still written comes in again
        std::vector<uint8_t> both(size_t(wide * high * 2));
        const auto           lay = [&](const FT_BitmapGlyph mask, int channel) {
            for (int y = 0; y < int(mask->bitmap.rows); ++y)
                for (int x = 0; x < int(mask->bitmap.width); ++x) {
                    const int u = x + mask->left - all->left, v = y + all->top - mask->top;
                    if (u >= 0 && v >= 0 && u < wide && v < high)
                        both[size_t((v * wide + u) * 2 + channel)] = mask->bitmap.buffer[y * mask->bitmap.pitch + x];
                }
        };
        lay(reinterpret_cast<FT_BitmapGlyph>(masks[0]), 0);
        lay(reinterpret_cast<FT_BitmapGlyph>(masks[1]), 1);
        glBindTexture(GL_TEXTURE_2D, letterPicture());
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        glTexSubImage2D(GL_TEXTURE_2D, 0, s_x, s_y, wide, high, GL_RG, GL_UNSIGNED_BYTE, both.data());
        made.low         = vec2(all->left, all->top - high);
        made.high        = made.low + vec2(wide, high);
        made.fromPicture = vec2(s_x, s_y + high) / float(SIDE);
        made.toPicture   = vec2(s_x + wide, s_y) / float(SIDE);
        s_x += wide + ROOM;
        s_row = std::max(s_row, high);
    }
    for (FT_Glyph mask : masks) FT_Done_Glyph(mask);
    return made;
}

static std::vector<char32_t> letters(const std::string& text)
{
    std::vector<char32_t> all;
    for (size_t i = 0; i < text.size();) {
        const unsigned char first  = text[i++];
        char32_t            letter = first < 0x80 ? first : first < 0xE0 ? first & 31 : first < 0xF0 ? first & 15 : first & 7;
        for (; i < text.size() && (text[i] & 0xC0) == 0x80; ++i) letter = letter << 6 | (text[i] & 63);
        all.push_back(letter);
    }
    return all;
}

// The width from the font alone: known before anything is drawn.
static float widthOf(const std::vector<char32_t>& text, float size)
{
    float width = 0;
    for (const char32_t letter : text) {
        const Font* const font = fontFor(letter);
        if (!font) continue;
        const FT_Face face = font->face;
        FT_Load_Char(face, letter, FT_LOAD_NO_SCALE);
        width += float(face->glyph->advance.x) / float(face->units_per_EM) * size + (letter < 0x250 ? 0.03f * size : 0);
    }
    return width;
}

vec2 sizeOf(const Text& text) { return {widthOf(letters(text.text), text.size) + 2 * EDGE, text.size * 1.4f + 2 * EDGE}; }

std::vector<Letter> lettersOf(const Text& text, float pixels)
{
    const auto          all = letters(text.text);
    std::vector<Letter> made;
    for (int tries = 0, begun = -1; begun != s_begun && tries < 2;
         ++tries) {    // again when the picture was full: what had been found is gone
        begun = s_begun;
        made.clear();
        vec2 pen(-widthOf(all, text.size) * 0.5f * pixels, -0.35f * text.size * pixels);
        for (const char32_t letter : all) {
            const auto key = std::tuple(letter, int(text.size * pixels + 0.5f), text.edge.a > 0 ? int(EDGE * pixels + 0.5f) : 0);
            auto       at  = s_drawn.find(key);
            if (at == s_drawn.end()) at = s_drawn.emplace(key, draw(letter, std::get<1>(key), std::get<2>(key))).first;
            const Drawn& drawn = at->second;
            for (const vec2 corner : {vec2(0, 0), vec2(1, 0), vec2(0, 1), vec2(0, 1), vec2(1, 0), vec2(1, 1)})
                made.push_back({(pen + drawn.low + corner * (drawn.high - drawn.low)) / pixels,
                                drawn.fromPicture + corner * (drawn.toPicture - drawn.fromPicture)});
            pen.x += drawn.step;
        }
    }
    return made;
}
