// Classes, their fields, and how single values are read.
#include "engine/content/Content.hpp"
#include "engine/content/Filled.hpp"
#include "engine/content/Yaml.hpp"
#include <algorithm>
#include <climits>
#include <cmath>
#include <cstdlib>
#include <fmt/core.h>
#include <limits>
#include <map>
#include <sstream>

// Static inside the function because makeKnown runs while other source files initialise their
// statics, in no fixed order. It maps names to functions, so a class is described only when first
// asked for. std::less<> allows a search by string_view without making a string.
static auto& classes()
{
    static std::map<std::string, const Class& (*)(), std::less<>> known;
    return known;
}

// False when the name is taken already; the first class then keeps it.
bool makeKnown(const char* name, const Class& (*get)()) { return classes().emplace(name, get).second; }

// Records are registered too, but have no `make`, so for them the answer is null, as for an
// unknown name.
const Class* findClass(std::string_view name)
{
    const auto found = classes().find(name);
    return found != classes().end() && found->second().make ? &found->second() : nullptr;
}

// Walks the text of the line and its evaluated entries side by side: the text gives the names, the
// entries give addresses, kinds and functions. Both must have the same order, so each entry has to
// use up exactly its own piece of text.
Class readLine(const void* sample, const char* name, const char* names, std::initializer_list<FieldAt> entries)
{
    Class              kind{name};
    std::istringstream text(names);
    for (const FieldAt& entry : entries) {
        std::string written;
        std::getline(text >> std::ws, written, ',');
        if (entry.base.base) {
            const Class& base = entry.base.base();
            // Inherited fields keep their offsets unchanged, which is right only while the base
            // lies at the very start of the class.
            kind.fields.insert(kind.fields.end(), base.fields.begin(), base.fields.end());
            kind.operations.insert(kind.operations.end(), base.operations.begin(), base.operations.end());
        } else if (entry.call) {
            Operation& operation = kind.operations.emplace_back(Operation{written.substr(written.rfind(':') + 1), entry.call});
            std::ranges::copy(entry.function, operation.function);
        } else {
            if (entry.lack) {    // filled(m_fPaces, 3)
                // The comma inside the brackets has cut the entry in two: "filled(m_fPaces" was
                // read and " 3)" is still to come. Skipping past the next comma keeps names and
                // entries in step. With a single argument the piece ends in ')' and nothing is
                // left over.
                if (written.back() != ')') text.ignore(std::numeric_limits<std::streamsize>::max(), ',');
                written = written.substr(written.find('(') + 1, written.find(')') - written.find('(') - 1);
            }
            // The distance in bytes from the sample's start, which then holds for every object of
            // the class.
            const size_t at = static_cast<const char*>(entry.at) - static_cast<const char*>(sample);
            kind.fields.push_back({written, at, entry.kind, entry.lack});
        }
    }
    return kind;
}

std::string lackOfEntries(size_t found, size_t least)
{
    return found < least ? fmt::format("a list of at least {}, found a list of {}", least, found) : "";
}
std::string lackOfAmount(double found) { return found > 0 ? "" : fmt::format("an amount above 0, found {}", found); }

std::vector<Field> fieldsOf(const void* sample, const char* names, std::initializer_list<FieldAt> fields)
{
    return readLine(sample, "", names, fields).fields;
}

const Operation* Class::operation(std::string_view name) const
{
    // The first of that name is taken, so with the base first in the line, an inherited operation
    // comes before one of the class's own.
    const auto found = std::ranges::find(operations, name, &Operation::name);
    return found == operations.end() ? nullptr : &*found;
}

const Argument& expect(const Argument& argument, Argument::What what)
{
    // Indexed by Argument::What, so the order must match it.
    static const std::string called[] = {"nothing", "a number", "a text", "an object"};
    if (argument.what != what) throw Fault("it wants " + called[what] + ", and was given " + called[argument.what]);
    return argument;
}

// Both pointers must lead to objects of this class, at the address from which its offsets are
// counted. Each kind copies in its own way, so links can be treated differently from plain values.
void Class::copyFields(void* to, const void* from) const
{
    for (const Field& field : fields) field.kind->copy(static_cast<char*>(to) + field.at, static_cast<const char*>(from) + field.at);
}

bool readNumber(double& number, const Yaml& value)
{
    char* end;
    number = std::strtod(value.text.c_str(), &end);
    // The whole text must be a number: "12px", an empty text, "inf" and "nan" are refused.
    // `number` is written even then, so callers must go by the result.
    return value.what == Yaml::TEXT && end != value.text.c_str() && !*end && std::isfinite(number);
}

bool readWhole(double& number, const Yaml& value, double least, double most)
{
    // Up to 9e15, just below 2^53, a double holds each whole number exactly. The cap also keeps
    // the largest 64-bit limit, which rounds up as a double, from letting through a number that
    // does not fit.
    return readNumber(number, value) && number == std::floor(number) && number >= least && number <= std::min(most, 9e15);
}

bool Reads<bool>::read(bool& field, const Yaml& value, Reader&)
{
    if (value.text != "yes" && value.text != "no") return false;
    field = value.text == "yes";
    return true;
}

bool Reads<std::string>::read(std::string& field, const Yaml& value, Reader&)
{
    if (value.what != Yaml::TEXT) return false;
    field = value.text;
    return true;
}

bool Reads<TextFile>::read(TextFile& field, const Yaml& value, Reader&)
{
    field = loadText(value.text);
    // The field is set in either case. An entry without a value is accepted even when no text was
    // loaded.
    return field || value.what == Yaml::NOTHING;
}

static bool readColour(vec4& colour, int count, const std::string& text)
{
    // Six digits suit three or four numbers, eight suit only four. '#FF8000' gives 1, 128 / 255 =
    // 0.502 and 0.
    const bool fits = (count >= 3 && text.size() == 7) || (count == 4 && text.size() == 9);
    if (!fits || text[0] != '#' || text.find_first_not_of("0123456789abcdefABCDEF", 1) != text.npos) return false;
    for (int i = 0; i < int(text.size()) / 2; ++i) colour[i] = float(std::stoi(text.substr(1 + 2 * i, 2), nullptr, 16)) / 255;
    return true;
}

bool readVector(float* numbers, int count, const Yaml& value)
{
    // Starts at 1 so that a colour of six digits read into four numbers gets a full fourth one.
    // Reading goes here first, so a list that fails halfway leaves the field as it was.
    vec4 found(1);
    if (!readColour(found, count, value.text)) {
        if (countOf(value) != count) return false;
        for (int i = 0; i < count; ++i) {
            double number;
            if (!readNumber(number, value.items[i])) return false;
            found[i] = float(number);
        }
    }
    for (int i = 0; i < count; ++i) numbers[i] = found[i];
    return true;
}

bool readMember(int& member, const char* members, const Yaml& value)
{
    // Numbers are tried before names. A number that is no member's value is refused, unless the
    // enumeration has no names at all.
    if (double number; readWhole(number, value, INT_MIN, INT_MAX)) {
        member = int(number);
        return !members || std::ranges::count(readMembers(members), member, &EnumMember::value);
    }
    const std::optional<int> named = members ? memberValue(members, value.text) : std::nullopt;
    member                         = named.value_or(0);
    return named.has_value();
}

std::string wantedMember(const char* members)
{
    constexpr size_t MOST_TOLD = 12;
    if (!members) return "a whole number";
    const auto& all    = readMembers(members);
    std::string wanted = "one of ";
    // Long enumerations are cut short: of 15 members, 12 are named, followed by "and 3 more".
    for (size_t i = 0; i < std::min(all.size(), MOST_TOLD); ++i) wanted += (i ? ", " : "") + all[i].name;
    return all.size() > MOST_TOLD ? wanted + " and " + std::to_string(all.size() - MOST_TOLD) + " more" : wanted;
}

int countOf(const Yaml& list) { return list.what == Yaml::LIST ? int(list.items.size()) : -1; }
