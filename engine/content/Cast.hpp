// content/cookbook/cast.yaml tells which model or sprite shows each thing that the game asks for by name.
#pragma once
#include "engine/content/Yaml.hpp"

// The entry for a path's last name, as a template's file would say it, with that name as its key. Nothing when there is none, or when
// what it leads to is not there. A path "models/NAME" or "sprites/NAME" needs no entry.
const Yaml& castOf(std::string_view path);
inline bool isCast(std::string_view path) { return castOf(path).what == Yaml::MAP; }

// The words that show a model ("egg's open") or a sprite ("marks/tick"); nothing when there is no such thing.
Yaml showing(const Yaml& thing);

std::vector<const Yaml*> castEntries();    // all that lead to models or sprites, as they are written

inline constexpr std::string_view PLACED_PART = "look";    // holds a model that its entry places
