#include "engine/content/Files.hpp"
#include "engine/content/Content.hpp"
#include "engine/world/Work.hpp"
#include <algorithm>
#include <cstring>
#include <deque>
#include <filesystem>
#include <fstream>
#include <map>
#include <optional>
#include <utility>

static std::map<std::string, std::string> s_added;

void addFile(const std::string& path, const std::string& bytes) { s_added[path] = bytes; }

bool readFile(const std::string& path, std::string& text)
{
    if (const auto added = s_added.find(path); added != s_added.end()) {
        text = added->second;
        return true;
    }
    for (const char* const folder : {CONTENT_FOLDER, MADE_FOLDER})
        if (std::error_code none; std::filesystem::is_regular_file(folder + path, none)) {
            std::ifstream file(folder + path, std::ios::binary | std::ios::ate);
            if (!file) continue;
            text.resize(size_t(file.tellg()));
            countWork(20 + text.size() / 4000);
            return bool(file.seekg(0).read(text.data(), std::streamsize(text.size())));
        }
    return false;
}

std::string smallLetters(std::string_view text)
{
    std::string small(text);
    std::ranges::transform(small, small.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return small;
}

std::string_view lastName(std::string_view path) { return path.substr(path.rfind('/') + 1); }

// The files of the content folder by their paths in small letters.
static const std::map<std::string, std::string>& paths()
{
    static const std::map<std::string, std::string> all = [] {
        std::map<std::string, std::string> found;
        std::error_code                    none;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(CONTENT_FOLDER, none))
            if (!entry.is_directory(none)) {
                const std::string path    = entry.path().generic_string().substr(std::strlen(CONTENT_FOLDER));
                found[smallLetters(path)] = path;
            }
        return found;
    }();
    return all;
}

static std::map<std::string, TextFile> s_addedTexts;

void addText(const std::string& path, const std::string& text) { s_addedTexts[smallLetters(path)] = {path + ".txt", text}; }

std::vector<std::string> filesBelow(const std::string& folder)
{
    const std::string        top = smallLetters(folder);
    std::vector<std::string> found;
    for (auto file = paths().lower_bound(top); file != paths().end() && file->first.starts_with(top); ++file)
        found.push_back(file->second.substr(top.size()));
    std::ranges::sort(found);
    return found;
}

TextFile loadText(std::string_view path)
{
    if (const auto added = s_addedTexts.find(smallLetters(path)); added != s_addedTexts.end()) return added->second;

    TextFile   found;
    const auto file = paths().find(smallLetters(path) + ".txt");
    if (file != paths().end() && readFile(file->second, found.text)) found.path = file->second;
    return found;
}

namespace {
struct File : FileText {
    std::optional<Yaml> parsed;

    const Yaml& values()
    {
        if (!parsed) parsed = parseLines(&name, text, 1).under(lastName(name.substr(0, name.rfind('.'))));
        return *parsed;
    }
};

std::map<std::string, File*> s_files;    // those read so far

File& enter(const std::string& path, std::string text)
{
    static std::deque<File> all;    // also those that were replaced: what was made of them still points there
    return *(s_files[smallLetters(path)] = &all.emplace_back(File{{path + ".yaml", std::move(text)}, {}}));
}

File* findFile(std::string_view path)
{
    const std::string key = smallLetters(path);
    if (const auto known = s_files.find(key); known != s_files.end()) return known->second;
    const auto  file = paths().find(key + ".yaml");
    std::string text;
    if (file == paths().end() || !readFile(file->second, text)) return nullptr;
    return &enter(file->second.substr(0, key.size()), std::move(text));
}
}

void addContent(const std::string& path, const std::string& text) { enter(path, text).values(); }

const FileText* textAt(std::string_view path) { return findFile(path); }

bool hasContent(std::string_view path)
{
    const std::string key = smallLetters(path);
    return s_files.contains(key) || paths().contains(key + ".yaml");
}

const Yaml& fileAt(std::string_view path)
{
    static const Yaml nothing;
    File* const       file = findFile(path);
    return file ? file->values() : nothing;
}
