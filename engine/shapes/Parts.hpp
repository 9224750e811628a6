// What the reader of content files makes of an object's shape words.
#pragma once
#include "engine/content/Yaml.hpp"
#include "engine/look/Sprite.hpp"
#include "engine/shapes/Shape.hpp"

struct Part {    // of a model: each becomes an object
    std::string  name;
    int          parent;
    vec3         position, angles, scale;
    bool         shown;
    const Shape* shape;
    Sprite       sprite = {};
};

bool              isShapeWord(const Yaml& item);
std::vector<Part> partsOf(const Yaml& object);    // the first part is the object itself
