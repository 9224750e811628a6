/*
 * Finds out what a thing of the game looks like and describes it as a tree of Yaml, from the
 * tables in cookbook/cast and cookbook/games. castOf() is the way in: it keeps one answer for each
 * name and has written() make those that are new. written() tries the entries in order and gives a
 * fitting one to together() or detailed(), which have showing() turn each short text into a model,
 * a sprite, a family of sprites or the foods of a game. An empty Yaml stands for "nothing found".
 * Entries and answers are kept until the program ends, so later changes to the tables do not reach
 * them.
 */
#include "engine/content/Cast.hpp"
#include "engine/content/Files.hpp"
#include "engine/shapes/Parts.hpp"
#include <algorithm>
#include <map>
#include <optional>

namespace {
constexpr std::string_view FOR_ALL = "each of them";    // in a section: what all its entries have in common

// Both point into the file's own tree; common is null where the section has nothing for all.
struct Entry {
    const Yaml *written, *common;
};

const std::vector<Entry>& entries()
{
    static const std::vector<Entry> all = [] {
        std::vector<Entry> found;
        for (const Yaml& section : fileAt("cookbook/cast").items)
            for (const Yaml& item : section.items)
                if (section.what == Yaml::MAP && section.key != "tool colours" && item.key != FOR_ALL)
                    found.push_back({&item, section.find(FOR_ALL)});
        // Names without a star come first, so "pan lid" is found before "pan*" can take it. Within
        // both groups the order of the file stays, and decides which pattern wins.
        std::ranges::stable_partition(found, [](const Entry& entry) { return entry.written->key.find('*') == std::string::npos; });
        return found;
    }();
    return all;
}

// What the pattern's star stands for in the name, whatever the letter case.
std::optional<std::string> match(std::string_view pattern, std::string_view name)
{
    // Only the first star is a wildcard. No value means that the name does not fit, while an empty
    // text means that it fits with nothing in the star's place.
    const auto   isSame = [](std::string_view a, std::string_view b) { return a.size() == b.size() && smallLetters(a) == smallLetters(b); };
    const size_t star   = pattern.find('*');
    if (star == pattern.npos) return isSame(pattern, name) ? std::optional<std::string>("") : std::nullopt;
    const std::string_view before = pattern.substr(0, star), after = pattern.substr(star + 1);
    // The length is checked first, so that front and back cannot share letters: "a*a" does not fit
    // "a". "raw_*_cut" fits "RAW_Egg_cut" and gives "Egg", in the name's own letter case.
    if (name.size() < pattern.size() - 1 || !isSame(name.substr(0, star), before) ||
        !isSame(name.substr(name.size() - after.size()), after))
        return {};
    return std::string(name.substr(star, name.size() - before.size() - after.size()));
}

std::string filled(std::string pattern, const std::string& star)
{
    const size_t at = pattern.find('*');
    return at == pattern.npos ? pattern : pattern.replace(at, 1, star);
}

// All sprites that fit, the first of them shown.
Yaml family(const Yaml& pattern)
{
    // Each sprite becomes a part named after its file. The list is still empty when the first one
    // is made, which is how only that one gets "yes".
    Yaml all = pattern.table({});
    for (const std::string& file : filesBelow("sprites/"))
        if (const std::string path = file.substr(0, file.rfind('.')); file.ends_with(".svg") && match(pattern.text, path))
            all.items.push_back(pattern.table({pattern.word("sprite", path), pattern.word("shown", all.items.empty() ? "yes" : "no")})
                                    .under(lastName(path)));
    return all.items.empty() ? Yaml() : all;
}

// "5/01_00": the foods of game 5, variant 1, each a part.
Yaml foodsOfGame(const Yaml& thing)
{
    const std::string game = thing.text.substr(0, thing.text.find('/')), rest(lastName(thing.text));
    if (rest.empty() || !std::isdigit(static_cast<unsigned char>(rest[0]))) return {};
    Yaml all = thing.table({});
    for (const Yaml& row : fileAt("cookbook/games").items) {
        const Yaml* const variants = row.find("game") && row.find("game")->text == game ? row.find("variants") : nullptr;
        // The number is read up to the underscore and loses its leading zero: "01_00" becomes "1",
        // as the variants are named.
        const Yaml* const variant  = variants ? variants->find(std::to_string(std::atoi(rest.c_str()))) : nullptr;
        if (!variant || !variant->find("foods")) continue;
        // A food that cannot be shown is left out and the others stay, unlike in together(), where
        // one missing thing empties the whole answer.
        for (const Yaml& food : variant->find("foods")->items)
            if (Yaml shown = showing(food.word("", food.key)); shown.what == Yaml::MAP)
                all.items.push_back(std::move(shown).under(food.key));
    }
    return all.items.empty() ? Yaml() : all;
}

// They lie over each other in their order.
Yaml together(const Yaml& things)
{
    Yaml all = things.table({});
    for (const Yaml& thing : things.items) {
        Yaml shown = showing(thing);
        if (shown.what != Yaml::MAP) return {};
        // The count of things so far is the sprite's place in the order: 0, 1, 2 and so on, later
        // ones higher.
        if (shown.find("sprite"))
            shown.items.push_back(thing.table({thing.word("sortingOrder", std::to_string(all.items.size()))}).under("Renderer"));
        // A thing is named by what stands before "'s ": "cook's hat" becomes the part "cook".
        // Without that, rfind() gives npos and the whole text is the name.
        const size_t owner = thing.text.rfind("'s ");
        all.items.push_back(
            std::move(shown).under(thing.text.find('/') != std::string::npos ? lastName(thing.text) : thing.text.substr(0, owner)));
    }
    return all;
}

// An entry has +x on the right, as models do; objects have it on the left.
Yaml mirrored(Yaml three, std::initializer_list<size_t> axes)
{
    // Works on the text, so no digit is lost: "-3.6" becomes "3.6" and "2" becomes "-2". Places
    // flip axis 0, turns flip axes 1 and 2.
    for (const size_t axis : axes)
        if (axis < three.items.size()) {
            std::string& number = three.items[axis].text;
            number              = number.starts_with('-') ? number.substr(1) : '-' + number;
        }
    return three;
}

// Tells one place, [1, 2, 3], from a list of three places or three part names. The first item of a
// list of places has no text of its own, so its kind must be checked as well.
bool isPlace(const Yaml& value)
{
    return value.items.size() == 3 && value.items[0].text.find_first_not_of("-.0123456789") == std::string::npos &&
           value.items[0].what == Yaml::TEXT;
}

// Places in the model become parts of it, so that all second names can lead to parts.
void addPartNames(const Yaml& parts, Yaml& look, Yaml& names)
{
    for (const Yaml& part : parts.items) {
        Yaml       meant = part.list({}).under(part.key);
        const bool isOne = isPlace(part) || part.what == Yaml::TEXT;
        // A single place or name is treated as a list of one.
        for (const Yaml& one : isOne ? std::span(&part, 1) : std::span(part.items)) {
            const std::string number = (meant.items.size() < 10 ? "0" : "") + std::to_string(meant.items.size());
            // A place is numbered by its position in the list: the second one under "leg*" becomes
            // the new part "leg01". A text names a part that the model has already.
            const std::string name   = isPlace(one) ? filled(part.key, number) : one.text;
            if (isPlace(one)) look.items.push_back(one.table({mirrored(one, {0}).under("at")}).under(name));
            meant.items.push_back(one.word("", name));
        }
        names.items.push_back(meant);
    }
}

// {model: ..., at, turn, size, on, parts, stages}
Yaml detailed(const Yaml& entry, const Yaml* common)
{
    Yaml look = entry.find("model") ? showing(*entry.find("model")) : Yaml();
    if (look.what != Yaml::MAP) return {};

    Yaml names = entry.table({}).under("part names");
    for (const Yaml* const from : {&entry, common})
        if (const Yaml* const parts = from ? from->find("parts") : nullptr) addPartNames(*parts, look, names);
    if (const Yaml* const stages = entry.find("stages")) names.items.push_back(*stages);

    const Yaml *const at = entry.find("at"), *const turn = entry.find("turn"), *const size = entry.find("size"),
                      *const on = entry.find("on");
    // A name that means only "." stands for the model as a whole. The search comes after the last
    // addition to names, because adding more could make the iterator invalid.
    const auto               whole =
        std::ranges::find_if(names.items, [](const Yaml& name) { return name.items.size() == 1 && name.items[0].text == "."; });
    const bool isGrouped = whole != names.items.end();
    // Turn and size go in before the grouping and the place after it, so in a group they change
    // the model alone, and the group carries the place.
    if (turn) look.items.push_back(mirrored(*turn, {1, 2}));
    if (size) look.items.push_back(*size);
    if (isGrouped) look = entry.table({std::move(look).under(PLACED_PART)});    // the group stands, unturned, at the model's place
    if (at) look.items.push_back(mirrored(*at, {0}));
    else if (on) look.items.push_back(on->list({on->word("", "0"), on->word("", "1"), on->word("", "0")}).under("at"));    // a tray's floor

    // Anything placed goes one level down, under the group's name or PLACED_PART. What it stands
    // on can then be added beside it, untouched by its turn and size.
    Yaml made = at || turn || size || on || isGrouped ? entry.table({std::move(look).under(isGrouped ? whole->key : PLACED_PART)}) : look;
    if (on) made.items.push_back(showing(*on).under(on->text));
    // The "." now has a real part to name. This must happen before names is copied into the
    // result.
    if (isGrouped) whole->items[0].text = whole->key;
    if (!names.items.empty()) made.items.push_back(names);
    return made;
}

Yaml written(std::string_view path)
{
    const std::string_view name = lastName(path);
    const Yaml&            file = fileAt("cookbook/cast");
    if (path.starts_with("models/")) return showing(file.word("", name)).under(name);
    if (path.starts_with("sprites/")) return showing(file.word("", path.substr(path.find('/') + 1))).under(name);

    // The first entry that fits and can be shown wins; one that fits but gives nothing lets the
    // search go on.
    for (const auto& [entry, common] : entries()) {
        const std::optional<std::string> star = match(entry->key, name);
        if (!star) continue;
        // A copy, since filling in the star must not change the entry for later names.
        Yaml thing = *entry;
        if (thing.what == Yaml::TEXT) thing = thing.table({thing.word("model", thing.text)});
        // Only a star in the key fills the one in the model. Under a key without a star, the
        // model's star stays, and showing() takes it for a family of sprites.
        for (Yaml& word : thing.items)
            if (word.key == "model" && entry->key.find('*') != std::string::npos) word.text = filled(word.text, *star);
        Yaml made = thing.what == Yaml::LIST ? together(thing) : detailed(thing, common);
        if (made.what == Yaml::MAP) return std::move(made).under(filled(entry->key, *star));
    }
    return {};
}
}

// The form of the text decides: without a slash it is a model, with a digit in front the foods of
// a game, with a star a family, and otherwise the path of one sprite. The digit is asked about
// before the star.
Yaml showing(const Yaml& thing)
{
    const std::string& text = thing.text;
    if (text.find('/') == text.npos) return hasModel(thing) ? thing.table({thing.word("model", text)}) : Yaml();
    if (std::isdigit(static_cast<unsigned char>(text[0]))) return foodsOfGame(thing);
    if (text.find('*') != text.npos) return family(thing);
    return loadSprite(text) ? thing.table({thing.word("sprite", text)}) : Yaml();
}

const Yaml& castOf(std::string_view path)
{
    // References into a map stay valid as it grows, so callers may keep what they get. Names
    // without a look are remembered too, as an empty Yaml, and not searched for again.
    static std::map<std::string, Yaml> known;
    const bool                         isOutright = path.starts_with("models/") || path.starts_with("sprites/");
    // Apart from models/ and sprites/, only the last name counts: "foods/Egg" and "egg" share one
    // answer.
    const auto [place, isNew]                     = known.try_emplace(smallLetters(isOutright ? path : lastName(path)));
    if (isNew) place->second = written(path);
    return place->second;
}

// Leaves out entries whose text is a .yaml file, though written() still matches names against
// them.
std::vector<const Yaml*> castEntries()
{
    std::vector<const Yaml*> all;
    for (const Entry& entry : entries())
        if (!entry.written->text.ends_with(".yaml")) all.push_back(entry.written);
    return all;
}
