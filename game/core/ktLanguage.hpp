// Which language the game writes, speaks and shows its title in. Not every language has voices and a title of its own.
#pragma once
#include "game/core/ktLanguageBinding.hpp"

struct ktLanguage {
    static inline LANGUAGE_CODE m_eLanguage       = LANGUAGE_CODE::JAPANESE;
    static inline LANGUAGE_CODE m_eLanguage_Voice = LANGUAGE_CODE::JAPANESE;
    static inline LANGUAGE_CODE m_eLanguage_Title = LANGUAGE_CODE::JAPANESE;

    // The player's choice, by name ("en", "zh-Hans") or code; it goes into the save record. ktTextManager::Initialize then reads its texts.
    static void setLanguage(std::string_view strName);
    static void SetSysLanguage(LANGUAGE_CODE eLanguage) { setLanguage(getLanguageName(eLanguage)); }
    static void useLanguage(std::string_view strName);    // for this run only: the player's choice stays as it is

    // The stored choice; for a new player the device's language, or English where the game does not speak that.
    static void InitSysLanguage();

    static LANGUAGE_CODE GetSysLanguage() { return m_eLanguage; }
    static LANGUAGE_CODE GetSysLanguage_Voice() { return m_eLanguage_Voice; }
    static LANGUAGE_CODE GetSysLanguage_Title() { return m_eLanguage_Title; }

    static std::string   getLanguageName(LANGUAGE_CODE eLanguage);     // empty for what is no language
    static LANGUAGE_CODE getLanguageCode(std::string_view strName);    // MAX for what is no language

    // What the names of a language's files end with: "_us".
    static std::string GetSysLanguage_FileName(LANGUAGE_CODE eLanguage = m_eLanguage);

    static std::string GetSysLanguage_Name();    // of the language for a new player
    static std::string GetSysLanguage_NameBase() { return ktLanguageBinding::CurrentLanguage_base(); }
};
