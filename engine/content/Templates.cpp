// The templates that have been read, and who holds them.
#include "engine/content/Templates.hpp"
#include "engine/content/Cast.hpp"
#include "engine/content/Content.hpp"
#include "engine/content/Files.hpp"
#include "engine/content/Reader.hpp"
#include "engine/device/Loaded.hpp"
#include "engine/world/Engine.hpp"
#include <algorithm>
#include <map>
#include <set>

namespace {
struct Kept {
    Object* root = nullptr;
    Work    reading;
    size_t  steps = 0;    // done in the background
};

// For good: a reading that is still open at the program's end must not outlive what it uses.
auto&              s_templates = *new std::map<const Yaml*, Kept>;    // by their files
std::vector<Kept*> s_unfinished;

// It is known before its parts are read: one of them may lead back to it.
Kept* begin(std::string_view path)
{
    const Yaml& file = hasContent(path) ? fileAt(path) : castOf(path);
    if (file.what != Yaml::MAP) return nullptr;
    Kept& kept = s_templates[&file];
    if (!kept.root) {
        kept.root    = Reader::emptyTemplate(file);
        kept.reading = Reader::build(*kept.root, file);
        s_unfinished.push_back(&kept);
    }
    return &kept;
}

const Kept* unfinished(const Template<>& which)
{
    const auto found = std::ranges::find(s_unfinished, which.get(), &Kept::root);
    return found == s_unfinished.end() || (*found)->reading.isDone() ? nullptr : *found;
}
}

size_t loadedTemplates() { return s_templates.size(); }

Template<> loadTemplate(std::string_view path)
{
    Kept* const kept = begin(path);
    if (!kept) return {};
    kept->reading.finish();
    return kept->root;
}

// ---- In the background

Work& readingOf(std::string_view path)
{
    static Work nothing;
    Kept* const kept = begin(path);
    return kept ? kept->reading : nothing;
}

void readTemplatesUntil(size_t count)
{
    for (size_t i = 0; i < s_unfinished.size(); ++i) {    // one begins those that it links to
        Kept&        kept   = *s_unfinished[i];
        const size_t before = workCounted();
        kept.reading.goOnUntil(count);
        kept.steps += workCounted() - before;
    }
    std::erase_if(s_unfinished, [](const Kept* kept) { return kept->reading.isDone(); });
}

bool isReadingTemplates() { return !s_unfinished.empty(); }

float progressAfter(size_t steps)
{
    constexpr float HALF_WAY = 3000;
    return float(steps) / (float(steps) + HALF_WAY);
}

TemplateLoad::TemplateLoad(std::string_view path)
{
    if (const Kept* const kept = begin(path)) m_template = kept->root;
}

bool       TemplateLoad::isDone() const { return !unfinished(m_template); }
float      TemplateLoad::progress() const { return isDone() ? 1 : progressAfter(unfinished(m_template)->steps); }
Template<> TemplateLoad::loaded() const { return isDone() ? m_template : Template<>(); }

// ---- Freeing

void freeUnheldTemplates()
{
    // A link may lead to any part or component of a template.
    std::map<const void*, const Object*> templateOf;
    for (const auto& [file, kept] : s_templates) Engine::forAll(*kept.root, [&](Block& block) { templateOf[&block + 1] = kept.root; });

    // What is written in a template holds only as long as that is held itself.
    std::multimap<const Object*, const Object*> links;    // from none: from outside of all templates
    for (const TemplateHold* hold = TemplateHold::s_first; hold; hold = hold->m_next)
        if (const auto to = templateOf.find(hold->m_link.thing); to != templateOf.end() && hold->m_link.isReadable())
            links.emplace(hold->writtenIn.get(), to->second);

    std::set<const Object*> held;
    for (std::vector<const Object*> open{nullptr}; !open.empty();) {
        const auto [first, end] = links.equal_range(open.back());
        open.pop_back();
        for (auto link = first; link != end; ++link)
            if (held.insert(link->second).second) open.push_back(link->second);
    }
    std::erase_if(s_templates, [&](const auto& entry) {
        if (held.contains(entry.second.root)) return false;
        Engine::discard(entry.second.root);
        return true;
    });
}
