#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"

// The batter pourer. Its stream runs from the end of the tilt until it is tilted back.
class tool_konatsugi_00 : public Tool<tool_konatsugi_00> {
public:
    static constexpr float WATER_PART_RY = 90;

    Ref<Object> pEffectPosObj;

    Ref<Object> GetEffectPosObj() const { return pEffectPosObj; }
    void        SetWater(Template<> in_WaterData) { s_WaterData = in_WaterData; }

    void SetInAnim();
    void SetReturnAnim();

    void frame() override;

private:
    enum class MOVE_KONATSUGI { WAIT, IN_MOVE, RETURN_MOVE };
    using enum MOVE_KONATSUGI;

    Ref<Animator> animator() const;
    void          startStream();

    Template<>     s_WaterData;
    MOVE_KONATSUGI s_MoveFlag = WAIT;
    Ref<Object>    s_WaterObj;
    float          s_WaitCnt = 0;    // 1: a new stream waits for the next frame
};
