// One crab leg.
#pragma once
#include "engine/Component.hpp"

class MG511_00 : public Component {
public:
    Ref<Object> meat, shell;
    Ref<Object> shin;       // bends at its joint
    Ref<Object> spot;       // where the finger takes hold of it
    Ref<Object> crushed;    // all that is left after a wild bend
};
