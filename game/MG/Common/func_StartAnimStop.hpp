// Holds a model's animation at its beginning, until the game sets it going.
#pragma once
#include "engine/Component.hpp"

class func_StartAnimStop : public Component {
public:
    Ref<Object> p_Obj;

    void start() override;
};
