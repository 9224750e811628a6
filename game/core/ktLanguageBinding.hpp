// The language that the device is set to.
#pragma once
#include <string>
#include <string_view>

// MAX in the save record: none was chosen yet.
enum class LANGUAGE_CODE { JAPANESE, ENGLISH, FRENCH, GERMAN, ITALIAN, SPANISH, PORTUGUESE, KOREAN, SIMP_CHINESE, TRAD_CHINESE, MAX };

class ktLanguageBinding {
public:
    using LANGUAGE_CODE = ::LANGUAGE_CODE;

    static void setDeviceLocale(std::string_view locale);    // as systems write it: "de_AT.UTF-8", "zh-Hant-HK"

    // The device's code: "de", "zhTW"; empty where the device tells none.
    static std::string getLanguage() { return s_strDeviceCode; }
    static std::string CurrentLanguage_base() { return getLanguage(); }

    // The language name for a device code: "de", "zh-Hant"; "us", which names no language, for one that the game does not speak.
    static std::string getChgString(std::string_view strCode);
    static std::string CurrentLanguage() { return getChgString(getLanguage()); }

private:
    static inline std::string s_strDeviceCode;
};
