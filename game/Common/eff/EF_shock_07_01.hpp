#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/EF_shock_07_00.hpp"

// A wide ring runs over the board, then fades.
class EF_shock_07_01 : public EF_shock_07_00 {
public:
    float m_Fade = 0.2f;    // frames

    static Ref<Object> Entry(Ref<Object> inObj, Template<> fl, vec3 pos, vec3 rot, float fade, bool bKill);

private:
    void finish() override;
};
