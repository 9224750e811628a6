#include "game/core/ktTextManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/core/ktLanguage.hpp"
#include <optional>

namespace {

using Table     = ktTextManager::Table;
using HashTable = ktTextManager::HashTable;

enum Topic { INTERFACE, MG_NAME, INGRED_NAME, RECIPE_NAME, ZEFA_MESSAGE, SYSTEM, FILE_COUNT };
constexpr const char* STEMS[FILE_COUNT] = {"zefaTextTable", "MgName", "IngredName", "RecipeName", "ZefaMessage", "Sys"};

// One language's texts, each by its key. In files that go by line, the key is the line's number.
struct Texts {
    LANGUAGE_CODE language = LANGUAGE_CODE::MAX;
    HashTable     files[FILE_COUNT];
};

Texts s_chosen;
Texts s_english;

constexpr std::string_view WHITE_SPACE = " \t\r\f\v";

std::string_view trimmed(std::string_view text)
{
    const size_t first = text.find_first_not_of(WHITE_SPACE);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(WHITE_SPACE) + 1 - first);
}

// "\n" breaks the line; any other backslash stays, with what follows it.
std::string withLineBreaks(std::string_view written)
{
    std::string text;
    for (size_t i = 0; i < written.size(); ++i) {
        if (written[i] != '\\' || i + 1 == written.size()) text += written[i];
        else if (written[++i] == 'n') text += '\n';
        else text += written.substr(i - 1, 2);
    }
    return text;
}

struct Line {
    int         number;    // in the file, from 0
    std::string text;
};

// Those that are neither blank nor a comment; none when the file is missing.
std::optional<std::vector<Line>> linesOf(const std::string& path)
{
    const TextFile file = ktFileIO::LoadText(path);
    if (!file) {
        ktDebug::Warning("{} file not found.", path);
        return std::nullopt;
    }
    std::string_view rest = file.text;
    if (rest.starts_with("\xEF\xBB\xBF")) rest.remove_prefix(3);    // some editors begin a file so

    std::vector<Line> lines;
    for (int number = 0; !rest.empty(); ++number) {
        std::string_view line = rest.substr(0, rest.find('\n'));
        rest.remove_prefix(std::min(line.size() + 1, rest.size()));
        if (line.ends_with('\r')) line.remove_suffix(1);
        if (!trimmed(line).empty() && !line.starts_with("//")) lines.push_back({number, std::string(line)});
    }
    return lines;
}

// What stands before the first comma; empty without one.
std::string keyOf(const Line& line)
{
    const size_t comma = line.text.find(',');
    return comma == line.text.npos ? "" : std::string(trimmed(std::string_view(line.text).substr(0, comma)));
}

std::string pathOf(Topic file, LANGUAGE_CODE language)
{
    const std::string suffix = ktTextManager::getLangName(language);
    return _Yl_Folder::TEXT + suffix + "/" + STEMS[file] + suffix;
}

Texts readTexts(LANGUAGE_CODE language)
{
    Texts texts{language, {}};
    for (const Topic file : {INTERFACE, MG_NAME, INGRED_NAME}) ktTextManager::makeHashTable(pathOf(file, language), texts.files[file]);
    for (const Topic file : {RECIPE_NAME, ZEFA_MESSAGE, SYSTEM}) {
        Table lines;
        ktTextManager::makeTable(pathOf(file, language), lines);
        for (size_t i = 0; i < lines.size(); ++i) texts.files[file][std::to_string(i)] = lines[i];
    }
    return texts;
}

const std::string* find(const Texts& texts, Topic file, std::string_view key)
{
    const auto found = texts.files[file].find(key);
    return found == texts.files[file].end() ? nullptr : &found->second;
}

const std::string* find(Topic file, std::string_view key)
{
    if (const std::string* const own = find(s_chosen, file, key)) return own;

    const std::string* const english = find(s_english, file, key);
    if (english) ktDebug::Notice(fmt::format("{} lacks the text {}; the English one is shown.", pathOf(file, s_chosen.language), key));
    return english;
}

std::string byNumber(Topic file, std::string_view key, int idx, const char* asker)
{
    const std::string* const text = find(file, key);
    if (!text) ktDebug::Warning("{}( {} ) out of range", asker, idx);
    return text ? *text : "";
}

std::string byNumber(Topic file, int idx, const char* asker) { return byNumber(file, std::to_string(idx), idx, asker); }

std::string byKey(Topic file, std::string_view key, const char* asker)
{
    const std::string* const text = find(file, key);
    if (!text) ktDebug::Warning("{}( {} ) not Registerd Text", asker, key);
    return text ? *text : "";
}

bool isRead() { return s_chosen.language != LANGUAGE_CODE::MAX; }

std::string nameOfText(int idx) { return idx >= 0 && idx < int(eZEFA_TEXT::MAX) ? std::string(nameOf(eZEFA_TEXT(idx))) : ""; }

void checkInterfaceTexts(const std::string& path)
{
    const std::vector<Line> lines = linesOf(path).value_or(std::vector<Line>());
    for (int i = 0; i < std::max(int(lines.size()), int(eZEFA_TEXT::MAX)); ++i) {
        const bool        isThere = i < int(lines.size());
        const std::string wanted  = nameOfText(i);
        const std::string found   = isThere ? keyOf(lines[i]) : "";
        if (isThere && !wanted.empty() && found == wanted) continue;

        // The first one only: all that follow have slipped with it.
        tellFault(isThere ? fmt::format("{}.txt:{}", path, lines[i].number + 1) : path + ".txt",
                  fmt::format("wants {}, found {}", wanted.empty() ? "no more texts" : wanted, isThere ? '"' + found + '"' : "the end"));
        return;
    }
}

}    // namespace

int ktTextManager::Initialize(LANGUAGE_CODE lang)
{
    if (lang != ktLanguage::GetSysLanguage()) ktLanguage::SetSysLanguage(lang);
    ktDebug::Report("fullpath: {}", pathOf(INTERFACE, ktLanguage::GetSysLanguage()));

    s_chosen  = readTexts(ktLanguage::GetSysLanguage());
    s_english = readTexts(LANGUAGE_CODE::ENGLISH);
    return 1;
}

// By name, so that a line missing from one language does not shift all that follow.
std::string ktTextManager::GetText(int idx) { return byNumber(INTERFACE, nameOfText(idx), idx, "GetText"); }

std::string ktTextManager::GetTextRecipeName(int idx) { return byNumber(RECIPE_NAME, idx, "GetTextRecipeName"); }

std::string ktTextManager::GetTextZefaMessage(int idx) { return byNumber(ZEFA_MESSAGE, idx, "GetTextZefaMessage"); }

std::string ktTextManager::GetTextSysMessage(int idx) { return byNumber(SYSTEM, idx, "GetTextSysMessage"); }

std::string ktTextManager::GetTextIngredName(int idx) { return byKey(INGRED_NAME, std::to_string(idx), "GetTextIngredName"); }

std::string ktTextManager::GetTextMgName(std::string_view key)
{
    return isRead() ? byKey(MG_NAME, key, "GetTextMgName") : std::string(key);
}

std::string ktTextManager::GetTextMgName(int gameTrueNo, int ino)
{
    const std::string* const name = find(MG_NAME, fmt::format("_{}_{}", gameTrueNo, ino));
    return name ? *name : GetTextMgNameTest(gameTrueNo, 0);
}

std::string ktTextManager::GetTextMgNameTest(int gameTrueNo, int ino)
{
    return byKey(MG_NAME, fmt::format("_{}_{}", gameTrueNo, ino), "GetTextMgName");
}

std::string ktTextManager::getLangName(LANGUAGE_CODE lang) { return ktLanguage::GetSysLanguage_FileName(lang); }

bool ktTextManager::makeTable(const std::string& path, Table& table)
{
    const std::optional<std::vector<Line>> lines = linesOf(path);
    if (!lines) return false;

    for (const Line& line : *lines) table.push_back(withLineBreaks(line.text));
    return true;
}

bool ktTextManager::makeHashTable(const std::string& path, HashTable& table)
{
    const std::optional<std::vector<Line>> lines = linesOf(path);
    if (!lines) return false;

    for (const Line& line : *lines) {
        const std::string key = keyOf(line);
        if (key.empty()) ktDebug::Warning("Line: {} is iregal.", line.number);
        else table.emplace(key, withLineBreaks(line.text.substr(line.text.find(',') + 1)));    // of a key written twice, the first counts
    }
    return true;
}

void ktTextManager::checkTexts(LANGUAGE_CODE lang)
{
    checkInterfaceTexts(pathOf(INTERFACE, lang));

    const Texts own     = readTexts(lang);
    const Texts english = readTexts(LANGUAGE_CODE::ENGLISH);
    for (const Topic file : {MG_NAME, INGRED_NAME, RECIPE_NAME, ZEFA_MESSAGE, SYSTEM}) {
        const std::string where = pathOf(file, lang) + ".txt";
        if (own.files[file].empty()) {
            tellFault(where, "is missing or empty");
            continue;
        }
        for (const auto& [key, text] : english.files[file])
            if (!find(own, file, key)) tellFault(where, "lacks the text " + key);
        for (const auto& [key, text] : own.files[file])
            if (!find(english, file, key)) tellFault(where, "has a text " + key + ", which English lacks");
    }
}
