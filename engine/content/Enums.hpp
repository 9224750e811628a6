// Enumerations whose members have names, for content and for texts.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// NAMED_ENUM(Grade, NONE = -1, BAD, GOOD = 10, BEST = GOOD). A value is a number, an earlier member, or A << B, A + B, A - B, A | B of such.
#define NAMED_ENUM(E, ...)                                                                                                                 \
    enum class E { __VA_ARGS__ };                                                                                                          \
    inline const char* membersOf(E) { return #__VA_ARGS__; }

template <class E>
concept NamedEnum = requires(E member)
{
    membersOf(member);
};

struct EnumMember {
    std::string name;
    int         value;
};
const std::vector<EnumMember>& readMembers(const char* list);
std::string                    memberName(const char* list, int value);
std::optional<int>             memberValue(const char* list, std::string_view name);

template <NamedEnum E> const std::vector<EnumMember>& allMembers() { return readMembers(membersOf(E())); }

// The first member with this value; without one, the number.
template <NamedEnum E> std::string nameOf(E member) { return memberName(membersOf(member), int(member)); }

template <NamedEnum E> std::optional<E> memberNamed(std::string_view name)
{
    const std::optional<int> value = memberValue(membersOf(E()), name);
    return value ? std::optional<E>(E(*value)) : std::nullopt;
}
