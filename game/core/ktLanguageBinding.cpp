#include "game/core/ktLanguageBinding.hpp"

void ktLanguageBinding::setDeviceLocale(std::string_view locale)
{
    const std::string_view language = locale.substr(0, locale.find_first_of("_-.@"));
    const auto             names    = [&](std::string_view word) { return locale.find(word) != std::string_view::npos; };

    // Chinese goes by its script, and where none is named by its country.
    if (language != "zh") s_strDeviceCode = language;
    else if (names("Hans")) s_strDeviceCode = "zhCN";
    else if (names("HK") || names("MO")) s_strDeviceCode = "zhHK";
    else if (names("TW") || names("Hant")) s_strDeviceCode = "zhTW";
    else s_strDeviceCode = "zhCN";
}

std::string ktLanguageBinding::getChgString(std::string_view strCode)
{
    if (strCode == "zhCN") return "zh-Hans";
    if (strCode == "zhTW" || strCode == "zhHK") return "zh-Hant";
    for (const char* name : {"en", "fr", "de", "it", "es", "pt", "ko", "ja"})
        if (strCode == name) return name;
    return "us";
}
