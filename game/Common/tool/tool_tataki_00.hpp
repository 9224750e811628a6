/*
 * Two moves, started through begin(), share one tilt and one frame counter; runStep() returns true
 * on arrival and leaves the counter at 0 for the next move.
 */
#pragma once
#include "game/Common/tool/SteppedTool.hpp"
#include "game/core/ktSysDef.hpp"

// The meat mallet.
class tool_tataki_00 : public SteppedTool<tool_tataki_00> {
public:
    static constexpr float FOOD_SLAP_FRAME = ktSysDef::ktCHG_FPS(3);
    static constexpr float FOOD_SLAP_ROT   = -90;    // about x

    Ref<Object> OBJ_GROUP;    // what tilts
    Ref<Object> OBJ_TOOL;

    void Set_Slap() { begin(SLAP); }
    void Set_Remove() { begin(REMOVE); }

private:
    enum : int { SLAP = 10, REMOVE = 20 };

    bool runStep() override;

    float m_fCount = 0;
};
