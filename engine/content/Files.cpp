#include "engine/content/Files.hpp"
#include "engine/content/Content.hpp"
#include <algorithm>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>
#include <utility>

bool readFile(const std::string& path, std::string& text)
{
    for (const char* const folder : {CONTENT_FOLDER, MADE_FOLDER})
        if (std::ifstream file(folder + path, std::ios::binary); file) {
            std::ostringstream all;
            all << file.rdbuf();
            text = all.str();
            return true;
        }
    return false;
}

std::vector<std::string> filesBelow(const std::string& folder)
{
    const std::string        top = CONTENT_FOLDER + folder;
    std::vector<std::string> found;
    std::error_code          none;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(top, none))
        if (entry.is_regular_file()) found.push_back(entry.path().generic_string().substr(top.size()));
    std::ranges::sort(found);
    return found;
}

static std::string lower(std::string_view text)
{
    std::string small(text);
    std::ranges::transform(small, small.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return small;
}

// The files of the content folder by their paths in small letters.
static const std::map<std::string, std::string>& paths()
{
    static const std::map<std::string, std::string> all = [] {
        std::map<std::string, std::string> found;
        std::error_code                    none;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(CONTENT_FOLDER, none))
            if (!entry.is_directory(none)) {
                const std::string path = entry.path().generic_string().substr(std::strlen(CONTENT_FOLDER));
                found[lower(path)]     = path;
            }
        return found;
    }();
    return all;
}

static std::map<std::string, TextFile> s_addedTexts;

void addText(const std::string& path, const std::string& text) { s_addedTexts[lower(path)] = {path + ".txt", text}; }

TextFile loadText(std::string_view path)
{
    if (const auto added = s_addedTexts.find(lower(path)); added != s_addedTexts.end()) return added->second;

    TextFile   found;
    const auto file = paths().find(lower(path) + ".txt");
    if (file != paths().end() && readFile(file->second, found.text)) found.path = file->second;
    return found;
}

static std::map<std::string, Yaml> s_files;    // those read so far

void addContent(const std::string& path, const std::string& text)
{
    Yaml& node = s_files[lower(path)] = parse(path + ".yaml", text);
    node.key                          = path.substr(path.rfind('/') + 1);
}

bool hasContent(std::string_view path)
{
    const std::string key = lower(path);
    return s_files.contains(key) || paths().contains(key + ".yaml");
}

const Yaml& fileAt(std::string_view path)
{
    static const Yaml nothing;
    const std::string key = lower(path);
    if (!s_files.contains(key)) {
        const auto  file = paths().find(key + ".yaml");
        std::string text;
        if (file == paths().end() || !readFile(file->second, text)) return nothing;
        addContent(file->second.substr(0, key.size()), text);
    }
    return s_files[key];
}

// What `over` says counts; tables are mixed entry by entry.
static Yaml mixed(Yaml under, Yaml over)
{
    for (Yaml& item : over.items) {
        const auto same = std::ranges::find(under.items, item.key, &Yaml::key);
        if (same == under.items.end()) under.items.push_back(std::move(item));
        else *same = item.what == Yaml::MAP && same->what == Yaml::MAP ? mixed(std::move(*same), std::move(item)) : std::move(item);
    }
    under.key = over.key;
    return under;
}

// `around`: the files in which this happens.
static Yaml whole(Yaml node, std::vector<const Yaml*>& around)
{
    if (const Yaml* const like = node.find("like")) {
        const Yaml& model = fileAt(like->text);
        if (model.what == Yaml::MAP && !std::ranges::count(around, &model)) {
            around.push_back(&model);
            node = mixed(whole(model, around), std::move(node));
            around.pop_back();
        } else tell(*like, node.key, "\"like\" wants a template that is not like this one, found " + like->found());
        std::erase_if(node.items, [](const Yaml& item) { return item.key == "like"; });
    }
    for (Yaml& item : node.items)
        if (item.what == Yaml::MAP) item = whole(std::move(item), around);
    return node;
}

Yaml whole(const Yaml& file)
{
    std::vector<const Yaml*> around{&file};
    return whole(file, around);
}
