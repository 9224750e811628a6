/*
 * Remembers the faults it has told, so that one which returns in each frame is printed once until
 * takeFaults() empties the list.
 */
#include "engine/world/Fault.hpp"
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cxxabi.h>
#include <memory>
#include <utility>

static std::vector<std::string> s_told;

void tellFault(const std::string& where, const std::string& what)
{
    const std::string line    = where + ": " + what;
    const size_t      details = line.find("; ");    // they may differ from frame to frame: it is the same fault
    // "a: b; 1" and "a: b; 2" are the same. Without details the whole line is compared.
    const auto        isSame  = [&](const std::string& told) { return told.compare(0, details, line, 0, details) == 0; };
    if (std::ranges::any_of(s_told, isSame)) return;
    s_told.push_back(line);
    std::fprintf(stderr, "%s\n", line.c_str());
}

std::vector<std::string> takeFaults() { return std::exchange(s_told, {}); }

std::string nameOf(const std::type_info& type)
{
    // The demangled name comes from malloc(), hence std::free; on failure it is null and the raw
    // name serves.
    const std::unique_ptr<char, void (*)(void*)> plain(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    return plain ? plain.get() : type.name();
}
