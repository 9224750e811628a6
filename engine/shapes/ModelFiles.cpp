#include "engine/shapes/ModelFiles.hpp"
#include "engine/content/Files.hpp"
#include <algorithm>
#include <charconv>
#include <filesystem>

namespace shapes {

static bool isModel(std::string_view key) { return key != "colours" && key != "shades" && key != "shared" && key != "uses"; }

static const std::vector<Yaml>& itemsOf(const Yaml& table, std::string_view key)
{
    static const std::vector<Yaml> none;
    const Yaml* const              found = table.find(key);
    return found ? found->items : none;
}

// By the name that each of its words points at.
static std::map<const std::string*, ModelFile>& files()
{
    static std::map<const std::string*, ModelFile> all;
    return all;
}

std::optional<glm::vec3> writtenColour(const std::string& text)
{
    unsigned rgb = 0;
    if (text.size() != 7 || text[0] != '#' || std::from_chars(&text[1], text.data() + 7, rgb, 16).ptr != text.data() + 7) return {};
    return glm::vec3(rgb >> 16, rgb >> 8 & 255, rgb & 255) / 255.f;
}

const ModelFile* ModelFile::at(const std::string& path)
{
    const Yaml& top = fileAt(path);
    if (top.what != Yaml::MAP) return nullptr;
    const auto [place, isNew] = files().try_emplace(top.file);
    ModelFile& file           = place->second;
    if (isNew) {
        file.m_top = &top;
        for (const Yaml* const model : file.ownModels()) file.m_models[model->key] = model;
        for (const Yaml& model : itemsOf(top, "shared")) file.m_shared[model.key] = &model;
        file.readColours();
        file.readShades();
        file.readUses(path);
    }
    return file.m_isReading ? nullptr : &file;
}

const ModelFile& ModelFile::of(const Yaml& words)
{
    if (const auto found = files().find(words.file); found != files().end()) return found->second;
    static const ModelFile forContent = [] {
        ModelFile made;
        made.m_knowsAll = true;
        if (const ModelFile* const common = at("models/common")) made.m_reach = common->m_reach;
        return made;
    }();
    return forContent;
}

void ModelFile::readColours()
{
    for (const Yaml& item : itemsOf(*m_top, "colours"))
        if (const auto colour = writtenColour(item.text)) m_colours[item.key] = *colour;
        else tell(item, "colours", '"' + item.key + "\" wants a colour such as '#FFCC33', found " + item.found());
}

void ModelFile::readShades()
{
    for (const Yaml& item : itemsOf(*m_top, "shades")) {
        if (item.key != "warm" && item.key != "rose" && item.key != "violet")
            tell(item, "shades", "wants warm, rose or violet, found \"" + item.key + '"');
        for (const Yaml& word : item.items) m_shadings[word.text] = item.key;
        if (item.text == "the rest")
            for (const auto& [word, colour] : m_colours) m_shadings.try_emplace(word, item.key);
    }
}

void ModelFile::readUses(const std::string& path)
{
    m_isReading = true;
    m_reach     = {this};
    for (const Yaml& name : itemsOf(*m_top, "uses")) {
        const auto             there = (std::filesystem::path(path).parent_path() / name.text).lexically_normal().replace_extension();
        const ModelFile* const used  = at(there.generic_string());
        if (!used) {
            tell(name, "uses", "wants a file of models that does not use this one, found " + name.found());
            continue;
        }
        for (const ModelFile* const file : used->m_reach)
            if (!std::ranges::count(m_reach, file)) m_reach.push_back(file);
    }
    m_isReading = false;
}

template <class Find> auto ModelFile::search(const Find& find) const -> decltype(find(*this))
{
    for (const ModelFile* const file : m_reach)
        if (const auto found = find(*file)) return found;
    return nullptr;
}

template <class Map, class Key> static auto entryOf(const Map& map, const Key& key)
{
    const auto found = map.find(key);
    return found == map.end() ? nullptr : &found->second;
}

const Yaml* ModelFile::model(std::string_view name) const
{
    const auto found = search([&](const ModelFile& file) { return entryOf(file.m_models, name); });
    return found ? *found : m_knowsAll ? findModel(name) : nullptr;
}

const Yaml* ModelFile::sharedModel(std::string_view name) const
{
    const auto found = search([&](const ModelFile& file) { return entryOf(file.m_shared, name); });
    return found ? *found : nullptr;
}

const glm::vec3* ModelFile::colour(const std::string& word) const
{
    return search([&](const ModelFile& file) { return entryOf(file.m_colours, word); });
}

std::string ModelFile::shading(const std::string& word) const
{
    const std::string* const found = search([&](const ModelFile& file) { return entryOf(file.m_shadings, word); });
    return found ? *found : "";
}

std::vector<const Yaml*> ModelFile::ownModels() const
{
    std::vector<const Yaml*> all;
    for (const Yaml& item : m_top->items)
        if (isModel(item.key)) all.push_back(&item);
    for (const Yaml& item : itemsOf(*m_top, "shared")) all.push_back(&item);
    return all;
}

// A model's name begins a line, a shared one's after two spaces. Looking only for that is many times quicker than reading all files.
static void noteNames(const std::string& path, std::string_view text, std::multimap<std::string, std::string, std::less<>>& names)
{
    bool isShared = false;
    for (size_t from = 0, to; from < text.size(); from = to + 1) {
        to                           = std::min(text.find('\n', from), text.size());
        const std::string_view line  = text.substr(from, to - from);
        const size_t           first = line.find_first_not_of(' '), colon = line.find(':');
        if (colon == line.npos || line[first] == '#') continue;
        const std::string_view name = line.substr(first, colon - first);
        if (first == 0) isShared = name == "shared";
        if (first == 0 ? isModel(name) : isShared && first == 2) names.emplace(name, path);
    }
}

const Yaml* findModel(std::string_view name)
{
    static const auto names = [] {
        std::multimap<std::string, std::string, std::less<>> found;
        for (const std::string& file : filesBelow("models/"))
            if (std::string text; file.substr(file.find('.') + 1) == "yaml" && readFile("models/" + file, text))
                noteNames("models/" + file.substr(0, file.find('.')), text, found);
        return found;
    }();
    const auto             found = names.lower_bound(name);
    const ModelFile* const file  = found != names.end() && found->first == name ? ModelFile::at(found->second) : nullptr;
    return file ? file->model(name) : nullptr;
}

}
