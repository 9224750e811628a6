// Second names of a model's parts: the code asks for "pos_food_00", the model calls it "where food lies".
// child() and find() turn to them when no object has the name.
#pragma once
#include "engine/world/Object.hpp"

class PartNames : public Component {
public:
    List<std::string> names;
    List<Ref<Object>> parts;    // one for each name

    Ref<Object> part(std::string_view name) const;
};
