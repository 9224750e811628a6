#include "engine/shapes/Likeness.hpp"
#include "engine/shapes/ModelFiles.hpp"
#include "engine/world/Scenes.hpp"
#include <algorithm>
#include <memory>

namespace shapes {

namespace {
constexpr std::string_view SHAPES[]     = {"ball", "box",  "board",   "profile", "tube", "ring",      "pressed outline", "pressed corners",
                                           "disc", "line", "between", "spiral",  "like", "half size", "half width",      "hang"};
constexpr std::string_view PLACING[]    = {"at", "at each", "turn", "turn each", "size", "row", "around", "mirrored"};
constexpr std::string_view EVERYWHERE[] = {"colour", "glossy", "clear", "outline", "lump", "on"};    // of a group: they reach all its parts
constexpr std::string_view OF_GROUPS[]  = {"placed", "cut", "cut apart", "one of", "in", "one piece"};

bool isOneOf(const auto& words, std::string_view word) { return std::ranges::find(words, word) != std::end(words); }
bool isValue(const Yaml& item) { return item.what == Yaml::TEXT || item.what == Yaml::NOTHING; }
bool isTable(const Yaml& item) { return item.what == Yaml::MAP || item.isTables(); }
bool isWord(std::string_view key) { return isOneOf(PLACING, key) || isOneOf(EVERYWHERE, key) || isOneOf(OF_GROUPS, key); }

// What uses another model, with that written out. None: it is being written, or uses nothing.
std::map<const Yaml*, std::unique_ptr<Yaml>>& writtenOut()
{
    static std::map<const Yaml*, std::unique_ptr<Yaml>> all;
    [[maybe_unused]] static const bool                  isFreed = (whenFreeingUnused([] { all.clear(); }), true);
    return all;
}

auto entryOf(Yaml& table, std::string_view key)
{
    return std::ranges::find_if(table.items, [&](const Yaml& item) { return plainName(item.key) == plainName(key); });
}

void set(Yaml& table, Yaml item)
{
    const auto there = entryOf(table, item.key);
    if (there == table.items.end()) table.items.push_back(std::move(item));
    else *there = std::move(item).under(there->key);
}

void giveToAll(Yaml& thing, const Yaml& item)
{
    if (thing.what == Yaml::MAP && hasShape(thing)) return set(thing, item);
    for (Yaml& inner : thing.items)
        if (inner.key != "placed") giveToAll(inner, item);
}

// A group keeps its own place until it gets another; its size stays also then.
void placeAnew(Yaml& group, const Yaml& by)
{
    const bool        isMoved   = by.find("at") || by.find("at each") || by.find("turn") || by.find("turn each");
    const Yaml* const own       = group.find("placed");
    const bool        isSeveral = own && own->what == Yaml::LIST && !own->items.empty();
    const auto        change    = [&](Yaml& place) {
        if (isMoved) std::erase_if(place.items, [](const Yaml& item) { return item.key != "size" && item.key != "mirrored"; });
        for (const Yaml& item : by.items) set(place, item);
    };
    Yaml placed = !own ? by : isSeveral && isMoved ? own->items[0] : *own;
    if (isSeveral && !isMoved) std::ranges::for_each(placed.items, change);
    else change(placed);
    set(group, std::move(placed).under("placed"));
}
}

// A part may also be named "board" or "ring": then its value is a part or several.
bool hasShape(const Yaml& thing)
{
    return std::ranges::any_of(thing.items, [](const Yaml& item) {
        if (!isOneOf(SHAPES, item.key)) return false;
        if (item.what == Yaml::MAP) return item.key == "spiral" && item.find("turns");
        return !item.isTables();
    });
}

// A part whose shape word is misspelt still has its colour.
bool isPart(const Yaml& thing)
{
    const Yaml* const colour = thing.find("colour");
    return hasShape(thing) || (colour && isValue(*colour));
}

std::string_view plainName(std::string_view key)
{
    constexpr std::string_view BOTH = " (both)";
    return key.ends_with(BOTH) ? key.substr(0, key.size() - BOTH.size()) : key;
}

const Yaml* Likeness::named(const Yaml& name) const
{
    const ModelFile&       file  = ModelFile::of(name);
    const std::string_view text  = name.text;
    const Yaml*            found = nullptr;
    for (size_t end = text.size(); end != text.npos && end > 0; end = text.rfind("'s ", end - 1))    // a model's own name may hold an 's
        if (const Yaml* const model = file.model(text.substr(0, end))) {
            found = whole("", *model);
            for (size_t from = end + 3; found && from < text.size(); from = end + 3) {
                end   = std::min(text.find("'s ", from), text.size());
                found = partOf(*found, text.substr(from, end - from));
            }
            break;
        }
    return found;
}

// Named by "like", by a shared model's name as the shape word, or by the part's own name.
Likeness::Used Likeness::used(std::string_view name, const Yaml& thing) const
{
    if (const Yaml* const like = thing.find("like")) {
        const Yaml* const model = named(*like);
        if (!model) m_teller.wrong("like", *like, "the name of a model");
        return {model, "like"};
    }
    if (hasShape(thing)) return {};

    const ModelFile& file = ModelFile::of(thing);
    for (const Yaml& item : thing.items)
        if (!isWord(item.key) && (isValue(item) || (item.what == Yaml::LIST && !item.items.empty() && isValue(item.items[0]))))
            if (const Yaml* const shared = file.sharedModel(item.key)) return {whole("", *shared), item.key};

    const Yaml* const namesake = name.empty() || thing.find("placed") ? nullptr : file.sharedModel(name);
    if (!namesake) return {};
    const Yaml* const model   = whole("", *namesake);
    const auto        changes = [&](const Yaml& item) {
        return isValue(item) || isOneOf(PLACING, item.key) || partOf(*model, plainName(item.key));
    };
    return std::ranges::any_of(thing.items, changes) ? Used{model} : Used();    // else it is a group with parts of its own
}

// With the model that it uses written out: so others can change and take any part of it.
const Yaml* Likeness::whole(std::string_view name, const Yaml& thing) const
{
    const auto [place, isNew] = writtenOut().try_emplace(&thing);
    if (isNew && thing.what == Yaml::LIST) place->second = std::make_unique<Yaml>(thing.table({Yaml(thing).under(name)}));
    else if (isNew)
        if (const Used base = used(name, thing); base.model) place->second = std::make_unique<Yaml>(changed(*base.model, thing, base.word));
    return place->second ? place->second.get() : &thing;
}

// A part of a model, or of its groups.
const Yaml* Likeness::partOf(const Yaml& model, std::string_view name, int depth) const
{
    constexpr int DEEPEST = 5;
    for (const Yaml& item : model.items)
        if (plainName(item.key) == name && !isValue(item)) return whole(name, item);
    for (const Yaml& item : model.items) {
        if (item.what != Yaml::MAP || item.key == "placed" || depth >= DEEPEST) continue;
        const Yaml* const group = whole(plainName(item.key), item);
        if (const Yaml* const found = hasShape(*group) ? nullptr : partOf(*group, name, depth + 1)) return found;
    }
    return nullptr;
}

Yaml Likeness::changed(const Yaml& base, const Yaml& by, const std::string& sizeWord) const
{
    Yaml       made = base, place = by.table({});
    const bool isSingle = hasShape(base);
    for (Yaml item : by.items) {
        if (item.key == "like") continue;
        if (item.key == sizeWord) item.key = "size";

        const auto namesake   = entryOf(made, item.key);    // a part may be named like a word
        const bool meansAPart = item.key != "placed" && (isTable(item) || (namesake != made.items.end() && isTable(*namesake)));
        if (isSingle || item.key == "one piece") set(made, std::move(item));
        else if (meansAPart) changePart(made, item);
        else if (isOneOf(PLACING, item.key)) set(place, std::move(item));
        else if (isOneOf(EVERYWHERE, item.key)) giveToAll(made, item);
        else if (item.key != "placed" || item.what != Yaml::MAP) changePart(made, item);
        else
            for (const Yaml& word : item.items) set(place, word);
    }
    if (!place.items.empty()) placeAnew(made, place);
    return made;
}

void Likeness::changePart(Yaml& group, const Yaml& change) const
{
    const auto part = entryOf(group, change.key);
    if (part == group.items.end()) {
        if (!isValue(change)) return group.items.push_back(change);
        std::string all;
        for (const Yaml& item : group.items) all += (all.empty() ? "" : ", ") + std::string(plainName(item.key));
        return m_teller.mistake(change, '"' + change.key + "\" is no part of what it uses, which has " + all);
    }
    if (change.text == "no") group.items.erase(part);
    else if (change.key == "placed" || (isValue(change) && isValue(*part))) set(group, change);
    else if (isValue(change)) giveToAll(*part, Yaml(change).under("colour"));
    else if (part->what != Yaml::LIST) *part = changedPart(*part, change);
    else
        for (Yaml& each : part->items) each = changedPart(each, change);
}

// The part may itself be like another model, whose parts are meant then.
Yaml Likeness::changedPart(const Yaml& part, const Yaml& change) const
{
    const Used base = used(plainName(part.key), part);
    return changed(base.model ? changed(*base.model, part, base.word) : part, change).under(part.key);
}

}
