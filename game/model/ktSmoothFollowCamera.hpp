// Keeps its object behind and above a target, looking at it.
#pragma once
#include "engine/Component.hpp"

class ktSmoothFollowCamera : public Component {
public:
    Ref<Object> target;
    int         distance        = 150;
    int         height          = 100;
    float       heightDamping   = 2;    // the part of the gap that is closed in a second
    float       rotationDamping = 0;    // how far it leans from lookAtAngle towards the target's heading
    float       lookAtAngle     = 0;

    void lateFrame() override;
};
