// All that the player reads, in the chosen language: six files under Languages/, whose README tells how they are written.
// What a language lacks comes in English, and the log says so once. What English lacks too is an empty text.
#pragma once
#include "game/core/eZEFA_TEXT.hpp"
#include "game/core/ktLanguageBinding.hpp"
#include <map>
#include <string>
#include <vector>

class ktTextManager {
public:
    using Table     = std::vector<std::string>;
    using HashTable = std::map<std::string, std::string, std::less<>>;

    static int Initialize(LANGUAGE_CODE lang);    // makes it the game's language and reads its texts; always 1

    static std::string GetText(int idx);
    static std::string GetText(eZEFA_TEXT idx) { return GetText(int(idx)); }
    static std::string GetTextRecipeName(int idx);
    static std::string GetTextZefaMessage(int idx);
    static std::string GetTextSysMessage(int idx);
    static std::string GetTextIngredName(int idx);

    static std::string GetTextMgName(std::string_view key);           // "_4_1"
    static std::string GetTextMgName(int gameTrueNo, int ino);        // the game's first name, where it has none of that index
    static std::string GetTextMgNameTest(int gameTrueNo, int ino);    // that name or none

    static std::string getLangName(LANGUAGE_CODE lang);

    // Add the texts of one file, by line or by key; false when it is missing.
    static bool makeTable(const std::string& path, Table& table);
    static bool makeHashTable(const std::string& path, HashTable& table);

    // Tells as faults where a language's files do not fit eZEFA_TEXT, or have other texts than the English ones.
    static void checkTexts(LANGUAGE_CODE lang);
};
