#include "game/core/ktLanguage.hpp"
#include "engine/look/Fonts.hpp"
#include "game/gameflow/zefaSaveData.hpp"

namespace {

using enum LANGUAGE_CODE;

struct LanguageRow {
    LANGUAGE_CODE    text;
    std::string_view name, suffix;
    LANGUAGE_CODE    voice, title;
    Script           script;
};

// clang-format off
constexpr LanguageRow LANGUAGE_TBL[] = {
    // texts       name       files  voices    title         font
    {JAPANESE,     "ja",      "_jp", JAPANESE, JAPANESE,     Script::JAPANESE},
    {ENGLISH,      "en",      "_us", ENGLISH,  ENGLISH,      Script::LATIN},
    {FRENCH,       "fr",      "_fr", FRENCH,   ENGLISH,      Script::LATIN},
    {GERMAN,       "de",      "_gr", GERMAN,   ENGLISH,      Script::LATIN},
    {ITALIAN,      "it",      "_it", ITALIAN,  ENGLISH,      Script::LATIN},
    {SPANISH,      "es",      "_sp", SPANISH,  ENGLISH,      Script::LATIN},
    {PORTUGUESE,   "pt",      "_pt", ENGLISH,  ENGLISH,      Script::LATIN},
    {KOREAN,       "ko",      "_kr", KOREAN,   KOREAN,       Script::KOREAN},
    {SIMP_CHINESE, "zh-Hans", "_ck", ENGLISH,  SIMP_CHINESE, Script::SIMPLIFIED_CHINESE},
    {TRAD_CHINESE, "zh-Hant", "_cn", ENGLISH,  TRAD_CHINESE, Script::TRADITIONAL_CHINESE},
};
// clang-format on

const LanguageRow* rowOf(LANGUAGE_CODE language)
{
    for (const LanguageRow& row : LANGUAGE_TBL)
        if (row.text == language) return &row;
    return nullptr;
}

}    // namespace

void ktLanguage::setLanguage(std::string_view strName)
{
    useLanguage(strName);
    zefaSaveData::SET_SAVE_LANGUAGE(m_eLanguage);
}

void ktLanguage::useLanguage(std::string_view strName)
{
    const LanguageRow* const row = rowOf(getLanguageCode(strName));
    m_eLanguage_Title            = row ? row->title : ENGLISH;
    if (!row) return;

    m_eLanguage       = row->text;
    m_eLanguage_Voice = row->voice;
    currentScript     = row->script;
}

void ktLanguage::InitSysLanguage()
{
    useLanguage("en");
    const LANGUAGE_CODE stored = zefaSaveData::GET_SAVE_LANGUAGE();
    setLanguage(stored == MAX ? GetSysLanguage_Name() : getLanguageName(stored));
}

std::string ktLanguage::getLanguageName(LANGUAGE_CODE eLanguage)
{
    const LanguageRow* const row = rowOf(eLanguage);
    return std::string(row ? row->name : "");
}

LANGUAGE_CODE ktLanguage::getLanguageCode(std::string_view strName)
{
    for (const LanguageRow& row : LANGUAGE_TBL)
        if (row.name == strName) return row.text;
    return MAX;
}

std::string ktLanguage::GetSysLanguage_FileName(LANGUAGE_CODE eLanguage)
{
    const LanguageRow* const row = rowOf(eLanguage);
    return std::string((row ? row : rowOf(JAPANESE))->suffix);
}

std::string ktLanguage::GetSysLanguage_Name()
{
    const std::string device = ktLanguageBinding::CurrentLanguage();
    return getLanguageCode(device) == MAX ? "en" : device;
}
