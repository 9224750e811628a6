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

// An entry's name begins its line, after so many spaces; all up to the next such line belongs to it.
std::vector<ModelFile::Written> ModelFile::entriesOf(std::string_view text, int line, size_t indent)
{
    std::vector<Written> entries;
    for (size_t from = 0, to; from < text.size(); from = to, ++line) {
        to                            = std::min(text.find('\n', from), text.size() - 1) + 1;
        const std::string_view row    = text.substr(from, to - from);
        const bool             begins = row.find_first_not_of(' ') == indent && row[indent] != '#' && row.find(':') != row.npos;
        if (begins) entries.push_back({row.substr(indent, row.find(':') - indent), row, line});
        else if (!entries.empty()) entries.back().text = {entries.back().text.data(), row.data() + row.size()};
    }
    return entries;
}

const Yaml* ModelFile::wordsOf(const Written& entry) const
{
    if (!entry.words.file) {
        Yaml read   = parseLines(m_top.file, entry.text, entry.line);
        entry.words = read.items.empty() ? m_top.table({}).under(entry.name) : std::move(read.items[0]);    // a mistake has been told
    }
    return &entry.words;
}

void ModelFile::readEntries(std::string_view text)
{
    const auto add = [&](Written entry, bool isShared) {
        m_models[entry.name] = m_own.size();
        if (isShared) m_shared[entry.name] = m_own.size();
        m_own.push_back(std::move(entry));
    };
    for (const Written& entry : entriesOf(text, 1, 0))
        if (entry.name == "shared")
            for (const Written& inner : entriesOf(entry.text, entry.line, 2)) add(inner, true);
        else if (isModel(entry.name)) add(entry, false);
        else m_top.items.push_back(*wordsOf(entry));
}

const ModelFile* ModelFile::at(const std::string& path)
{
    const FileText* const text = textAt(path);
    if (!text) return nullptr;
    const auto [place, isNew] = files().try_emplace(&text->name);
    ModelFile& file           = place->second;
    if (isNew) {
        file.m_top = {Yaml::MAP, "", "", {}, &text->name, 1};
        file.readEntries(text->text);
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
    for (const Yaml& item : itemsOf(m_top, "colours"))
        if (const auto colour = writtenColour(item.text)) m_colours[item.key] = *colour;
        else tell(item, "colours", '"' + item.key + "\" wants a colour such as '#FFCC33', found " + item.found());
}

void ModelFile::readShades()
{
    for (const Yaml& item : itemsOf(m_top, "shades")) {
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
    for (const Yaml& name : itemsOf(m_top, "uses")) {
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
    for (const ModelFile* const file : m_reach)
        if (const size_t* const place = entryOf(file->m_models, name)) return file->wordsOf(file->m_own[*place]);
    return m_knowsAll ? findModel(name) : nullptr;
}

const Yaml* ModelFile::sharedModel(std::string_view name) const
{
    for (const ModelFile* const file : m_reach)
        if (const size_t* const place = entryOf(file->m_shared, name)) return file->wordsOf(file->m_own[*place]);
    return nullptr;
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
    for (const Written& entry : m_own) all.push_back(wordsOf(entry));
    return all;
}

const Yaml* findModel(std::string_view name)
{
    static const auto homes = [] {
        std::map<std::string_view, const ModelFile*> found;
        for (const std::string& path : filesBelow("models/")) {
            const size_t dot = path.find('.');
            if (const ModelFile* const file = path.substr(dot + 1) == "yaml" ? ModelFile::at("models/" + path.substr(0, dot)) : nullptr)
                for (const ModelFile::Written& entry : file->m_own) found.emplace(entry.name, file);
        }
        return found;
    }();
    const auto found = homes.find(name);
    return found == homes.end() ? nullptr : found->second->model(name);
}

}
