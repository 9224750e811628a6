#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/AnimatedEffect.hpp"

// A wreath of strokes runs over the board where something heavy lands.
class EF_shock_07_00 : public AnimatedEffect {
public:
    // Place and angles count in the world, also under a parent.
    static Ref<Object> Entry(Ref<Object> inObj, Template<> fl, vec3 pos, vec3 rot, bool bKill);

protected:
    void finish() override;

    bool bAutoKill = false;
};
