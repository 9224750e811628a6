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
    const std::string line = where + ": " + what;
    if (std::ranges::count(s_told, line)) return;
    s_told.push_back(line);
    std::fprintf(stderr, "%s\n", line.c_str());
}

std::vector<std::string> takeFaults() { return std::exchange(s_told, {}); }

std::string nameOf(const std::type_info& type)
{
    const std::unique_ptr<char, void (*)(void*)> plain(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    return plain ? plain.get() : type.name();
}
