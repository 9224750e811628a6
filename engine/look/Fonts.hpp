// The game's fonts. They lie in content/fonts, cut by tools/cut-fonts to the characters that the game writes.
#pragma once
#include "engine/content/Content.hpp"

NAMED_ENUM(Script, CURRENT, LATIN, JAPANESE, KOREAN, SIMPLIFIED_CHINESE, TRADITIONAL_CHINESE)

inline Script currentScript = Script::LATIN;    // the player's language: its font is asked right after the Latin one

struct Glyph {
    int      font   = 0;
    unsigned number = 0;    // in that font; 0: no font has it
    float    step   = 0;    // to the next letter, as a share of the size
    float    pen    = 0;    // it grows by this share of the size: so all scripts are equally bold
};
Glyph glyphOf(char32_t character, Script script);

std::u32string charactersOf(std::string_view text);
std::u32string missingCharacters(std::string_view text);    // those that no font can show

struct GlyphPicture {
    int                  left = 0, top = 0, width = 0, height = 0;    // pixels; left and top from where the letter stands
    std::vector<uint8_t> cover;                                       // rows from the top
};
GlyphPicture pictureOf(const Glyph& glyph, int size);
