// What the reader of content files makes of an object's shape words.
#pragma once
#include "engine/content/Yaml.hpp"
#include "engine/look/Sprite.hpp"
#include "engine/shapes/Shape.hpp"
#include "engine/world/Work.hpp"
#include <set>

struct Part {    // of a model: each becomes an object
    std::string  name;
    int          parent = -1;
    vec3         position{0}, angles{0}, scale{1};
    bool         shown  = true;
    const Shape* shape  = nullptr;
    Sprite       sprite = {};
};

bool isShapeWord(const Yaml& item);

// The first part is the object itself. Groups become parts; so do the single shapes that are named in `apart`.
Work makeParts(const Yaml& object, const std::set<std::string>& apart, const std::vector<Part>*& made);    // they stay for good

bool hasModel(const Yaml& name);    // "pot", "egg's open", "tools-pots/pot" or "pot.glb"

// Copies are numbered: "rose 2" and "rose mirrored" are both a "rose".
bool isCopyOf(std::string_view part, std::string_view name);
