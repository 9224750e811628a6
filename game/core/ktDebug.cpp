#include "game/core/ktDebug.hpp"
#include <cstdio>
#include <set>

CONTENT(ktDebug);
CONTENT(ktDebug_Font);

void ktDebug::Report(std::string_view str)
{
    if (s_bVerbose) fmt::print(stderr, "{}\n", str);
}

void ktDebug::Warning(std::string_view str)
{
    if (s_bVerbose) fmt::print(stderr, "Warning: {}\n", str);
}

void ktDebug::Error(std::string_view str) { tellFault("game data", std::string(str)); }

void ktDebug::Notice(std::string_view str)
{
    static std::set<std::string, std::less<>> told;
    if (told.emplace(str).second) fmt::print(stderr, "{}\n", str);
}
