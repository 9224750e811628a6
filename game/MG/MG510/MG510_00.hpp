// The crab.
#pragma once
#include "engine/Component.hpp"

class MG510_00 : public Component {
public:
    Ref<Object>       head;    // its shell
    List<Ref<Object>> pos;     // the legs, as they are cut off
};
