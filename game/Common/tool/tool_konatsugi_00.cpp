/*
 * Tilts the pourer, lets a stream run while it is tilted and ends the stream when it goes back.
 * The orders set the animation and s_MoveFlag; frame() waits for the movement to end and starts
 * the stream only after the tilt in. SetWater has to come before that moment, as the stream is
 * made from its data.
 */
#include "game/Common/tool/tool_konatsugi_00.hpp"

#include "game/Common/eff/effPT_BaseFunc.hpp"
#include "game/Common/eff/effPT_Water_EX.hpp"
#include "game/MG/Common/func_SaveAnimID.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(tool_konatsugi_00, pEffectPosObj);

using Anim = ktModelAnim_Mecanim;

void tool_konatsugi_00::SetInAnim()
{
    Anim::SetReset(animator(), 0);
    Anim::SetSpeed(animator(), 1);
    s_MoveFlag = IN_MOVE;
}

void tool_konatsugi_00::SetReturnAnim()
{
    // The time can have run on past 1; from 2.5, the way back would first spend 1.5 lengths on the
    // end.
    if (Anim::GetNowNormalizeTime(animator(), 0) >= 1) Anim::ChangeAnim_NormalizeTime(animator(), 0, 0.f, 1.f);
    Anim::SetSpeed(animator(), -1);

    if (s_WaterObj) s_WaterObj->need<effPT_Water_EX>()->SetStopRelease();
    s_WaterObj = {};
    // Cancels a stream that still waits to be played, or frame() would hand the emptied s_WaterObj
    // to Play.
    s_WaitCnt  = 0;
    s_MoveFlag = RETURN_MOVE;
}

void tool_konatsugi_00::frame()
{
    if (s_MoveFlag == WAIT) {
        if (s_WaitCnt > 0) effPT_BaseFunc::Play(s_WaterObj);
        s_WaitCnt = 0;
    } else if (Anim::IsEnd(animator(), 0)) {
        if (s_MoveFlag == IN_MOVE) startStream();
        s_MoveFlag = WAIT;
    }
}

Ref<Animator> tool_konatsugi_00::animator() const { return object->need<func_SaveAnimID>()->GetModelAnimator(); }

void tool_konatsugi_00::startStream()
{
    if (!s_WaterObj) {
        s_WaterObj = effPT_Water_EX::Entry(s_WaterData, pEffectPosObj, eEFF_WATER_TYPE::_00_00, eEFF_WATER_COLOR::CORN,
                                           eEFF_WATER_MOVE_PAT::FALL_CURVE, vec3(0), false);
        if (!s_WaterObj) return;

        s_WaterObj->angles = {0, WATER_PART_RY, 0};
        effPT_BaseFunc::Stop(s_WaterObj);
        s_WaitCnt = 1;
    }
    s_WaterObj->need<effPT_Water_EX>()->SetStopFrame(0);
}
