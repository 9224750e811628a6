/*
 * Turns the source text of an enumeration's members into names and values that can be looked up at
 * run time. readMembers parses a list on first use and keeps the result; memberName and
 * memberValue search in it. While parsing, valueOf works out written values from the members
 * before them.
 */
#include "engine/content/Enums.hpp"
#include "engine/world/Fault.hpp"
#include <algorithm>
#include <cstdlib>
#include <map>
#include <sstream>

static std::string trimmed(std::string_view text)
{
    const size_t first = text.find_first_not_of(" ()");
    return first == text.npos ? "" : std::string(text.substr(first, text.find_last_not_of(" ()") + 1 - first));
}

static int valueOf(const std::string& text, const std::vector<EnumMember>& earlier)
{
    char*      end    = nullptr;
    const long number = std::strtol(text.c_str(), &end, 0);
    if (!text.empty() && !*end) return int(number);
    if (const auto same = std::ranges::find(earlier, text, &EnumMember::name); same != earlier.end()) return same->value;

    // Splits at the loosest sign first and at its last place, which gives the order of C++: "1 <<
    // 2 + 1" becomes 1 << 3 = 8, and "9 - 3 - 2" becomes 6 - 2 = 4. A sign at the very start does
    // not split.
    for (const std::string_view sign : {"|", "<<", "+", "-"})
        if (const size_t at = text.rfind(sign); at != text.npos && at > 0) {
            const int left  = valueOf(trimmed(text.substr(0, at)), earlier);
            const int right = valueOf(trimmed(text.substr(at + sign.size())), earlier);
            return sign == "|" ? left | right : sign == "<<" ? left << right : sign == "+" ? left + right : left - right;
        }
    throw Fault("a named enumeration cannot tell the value of \"" + text + '"');
}

const std::vector<EnumMember>& readMembers(const char* list)
{
    // Keyed by the pointer, not the text, so a list must stay at its address unchanged. References
    // handed out stay valid, since a std::map does not move its entries.
    static std::map<const char*, std::vector<EnumMember>> known;
    if (const auto found = known.find(list); found != known.end()) return found->second;

    std::vector<EnumMember> members;
    std::istringstream      text(list);
    for (std::string entry; std::getline(text >> std::ws, entry, ',');) {
        const size_t equals = entry.find('=');
        // A member without a value follows the one before: "A = 4, B, C = A" gives 4, 5 and 4.
        const int    next   = members.empty() ? 0 : members.back().value + 1;
        members.push_back(
            {trimmed(entry.substr(0, equals)), equals == entry.npos ? next : valueOf(trimmed(entry.substr(equals + 1)), members)});
    }
    return known[list] = std::move(members);
}

std::string memberName(const char* list, int value)
{
    const auto& members = readMembers(list);
    const auto  found   = std::ranges::find(members, value, &EnumMember::value);
    return found == members.end() ? std::to_string(value) : found->name;
}

std::optional<int> memberValue(const char* list, std::string_view name)
{
    const auto& members = readMembers(list);
    const auto  found   = std::ranges::find(members, name, &EnumMember::name);
    return found == members.end() ? std::nullopt : std::optional(found->value);
}
