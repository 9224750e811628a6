#include "engine/look/Fonts.hpp"
#include "engine/content/Files.hpp"
#include <ft2build.h>
#include <map>
#include FT_FREETYPE_H

namespace {
struct Font {
    const char* file;
    float       pen;
    bool        isTried = false;
    std::string bytes   = {};
    FT_Face     face    = nullptr;
};

// In the order of Script, from LATIN on.
Font s_fonts[] = {{"fonts/latin.ttf", 0.022f},
                  {"fonts/japanese.ttf", 0.046f},
                  {"fonts/korean.ttf", 0.008f},
                  {"fonts/simplified-chinese.otf", 0.026f},
                  {"fonts/traditional-chinese.otf", 0.026f}};

constexpr float LATIN_SPACING = 0.03f;
}

static FT_Face open(Font& font)
{
    static FT_Library library = nullptr;
    if (std::exchange(font.isTried, true)) return font.face;
    if (!library) FT_Init_FreeType(&library);
    if (!readFile(font.file, font.bytes) ||
        FT_New_Memory_Face(library, reinterpret_cast<const FT_Byte*>(font.bytes.data()), FT_Long(font.bytes.size()), 0, &font.face))
        tellFault(font.file, "this font cannot be read");
    return font.face;
}

// The Japanese font comes last: it draws the characters that it shares with Chinese in another way.
static Glyph findGlyph(char32_t character, Script script)
{
    using enum Script;
    for (const Script asked : {LATIN, script, SIMPLIFIED_CHINESE, TRADITIONAL_CHINESE, KOREAN, JAPANESE}) {
        const int      font   = int(asked) - int(LATIN);
        const FT_Face  face   = open(s_fonts[font]);
        const unsigned number = face ? FT_Get_Char_Index(face, character) : 0;
        if (!number || FT_Load_Glyph(face, number, FT_LOAD_NO_SCALE)) continue;
        const float step = float(face->glyph->advance.x) / float(face->units_per_EM);
        return {font, number, asked == LATIN ? step + LATIN_SPACING : step, s_fonts[font].pen};
    }
    return {.step = 0.5f};
}

Glyph glyphOf(char32_t character, Script script)
{
    if (script == Script::CURRENT) script = currentScript == Script::CURRENT ? Script::LATIN : currentScript;
    static std::map<std::pair<char32_t, Script>, Glyph> known;
    const auto [place, isNew] = known.try_emplace({character, script});
    if (isNew) place->second = findGlyph(character, script);
    return place->second;
}

std::u32string charactersOf(std::string_view text)
{
    std::u32string all;
    for (size_t i = 0; i < text.size();) {
        const unsigned char first     = text[i++];
        char32_t            character = first < 0x80 ? first : first < 0xE0 ? first & 31 : first < 0xF0 ? first & 15 : first & 7;
        for (; first >= 0xC0 && i < text.size() && (text[i] & 0xC0) == 0x80; ++i) character = character << 6 | (text[i] & 63);
        all += character;
    }
    return all;
}

std::u32string missingCharacters(std::string_view text)
{
    std::u32string missing;
    for (const char32_t character : charactersOf(text))
        if (character >= ' ' && !glyphOf(character, Script::LATIN).number && missing.find(character) == missing.npos) missing += character;
    return missing;
}

GlyphPicture pictureOf(const Glyph& glyph, int size)
{
    const FT_Face face = open(s_fonts[glyph.font]);
    if (!face || FT_Set_Pixel_Sizes(face, 0, FT_UInt(size))) return {};
    if (FT_Load_Glyph(face, glyph.number, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING | FT_LOAD_RENDER)) return {};

    const FT_Bitmap& drawn = face->glyph->bitmap;
    GlyphPicture     made{face->glyph->bitmap_left, face->glyph->bitmap_top, int(drawn.width), int(drawn.rows), {}};
    for (int y = 0; y < made.height; ++y)
        made.cover.insert(made.cover.end(), drawn.buffer + y * drawn.pitch, drawn.buffer + y * drawn.pitch + made.width);
    return made;
}
