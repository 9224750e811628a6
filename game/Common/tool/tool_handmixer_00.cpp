/*
 * Runs the hand mixer: the switch sets which beater animation plays and which button looks
 * pressed, and frame() places the mixer around s_WaveCenterPos. That centre is the shared truth
 * for its position, so a position written from outside is lost in the next frame unless it is made
 * the centre. It waves only while it is switched on and s_WaveFlag is set.
 */
#include "game/Common/tool/tool_handmixer_00.hpp"

#include "game/input/ktCommon.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(tool_handmixer_00, p_AnimData_Locator, p_AnimData_SwitchB, p_AnimData_SwitchR, p_Obj_SwitchB, p_Obj_SwitchR, p_Obj_RollLocator);

using Anim = ktModelAnim_Mecanim;

using enum TOOL_HANDMIXER_SWITCH_;

static constexpr std::string_view LOCATOR_B = "LO_tool_handmixer_00_00__a00", LOCATOR_R = "LO_tool_handmixer_00_00__a01";
static constexpr std::string_view SWITCH_B = "tool_handmixer_00_03__a00", SWITCH_R = "tool_handmixer_00_02__a00";

static void play(Ref<Animator> animator, std::string_view state, float time, float speed)
{
    Anim::ChangeAnim_NormalizeTime(animator, state, 0, 0, time);
    Anim::SetSpeed(animator, speed);
}

void tool_handmixer_00::SetCenterPos(vec3 centre)
{
    s_WaveCenterPos = centre;
    if (!isWaving()) object->position = centre;
}

void tool_handmixer_00::SetCenterPosY(float y)
{
    s_WaveCenterPos.y = y;
    if (!isWaving()) object->position.y = y;
}

void tool_handmixer_00::SetWaveFlag(bool in_WaveFlag)
{
    // A repeated true must stop here: in mid-wave the position is off centre and would be taken as
    // the new centre.
    if (in_WaveFlag == s_WaveFlag) return;

    if (in_WaveFlag) s_WaveCenterPos = object->position;
    else object->position = s_WaveCenterPos;
    s_WaveFlag = in_WaveFlag;
}

void tool_handmixer_00::SetSwitchChange(TOOL_HANDMIXER_SWITCH_ SwitchNo)
{
    if (SwitchNo == ON_B || SwitchNo == ON_R) switchOn(SwitchNo);
    else SetSwitchOFF();
}

void tool_handmixer_00::SetSwitchOFF()
{
    // Drops the wave's offset at once, without waiting for the next frame.
    if (isOn()) object->position = s_WaveCenterPos;
    s_SwitchFlag = OFF;
    s_WaveCnt    = 0;

    Anim::SetStop(p_AnimData_Locator);
    showSwitches();
}

bool tool_handmixer_00::CheckTouchButtonB(Ref<Camera> in_Camera) const { return ktCommon::chkTPcellJust_Camera(p_Obj_SwitchB, in_Camera); }

bool tool_handmixer_00::CheckTouchButtonR(Ref<Camera> in_Camera) const { return ktCommon::chkTPcellJust_Camera(p_Obj_SwitchR, in_Camera); }

void tool_handmixer_00::created()
{
    // Without this the first frame would pull the mixer to zero.
    s_WaveCenterPos = object->position;
    for (const Ref<Animator>& animator : {p_AnimData_Locator, p_AnimData_SwitchB, p_AnimData_SwitchR}) Anim::SetStop(animator);
}

void tool_handmixer_00::frame()
{
    if (isWaving()) {
        countRound(s_WaveCnt, WAVE_CNT_MAX);
        object->position.x = s_WaveCenterPos.x + fullWave(s_WaveCnt / WAVE_CNT_MAX);
    } else {
        // The next wave then starts from its beginning.
        s_WaveCnt        = 0;
        object->position = s_WaveCenterPos;
    }
}

void tool_handmixer_00::switchOn(TOOL_HANDMIXER_SWITCH_ which)
{
    // Only when it was off. Changing from one speed to the other happens in mid-wave, where the
    // position isn't the centre.
    if (!isOn() && s_WaveFlag) s_WaveCenterPos = object->position;
    // Must come before showSwitches(), which reads it.
    s_SwitchFlag = which;

    play(p_AnimData_Locator, which == ON_B ? LOCATOR_B : LOCATOR_R, 0, 1);
    showSwitches();
}

void tool_handmixer_00::showSwitches()
{
    // Both are set each time, so pressing one releases the other. Speed 0 holds the pose.
    play(p_AnimData_SwitchB, SWITCH_B, s_SwitchFlag == ON_B ? SWITCH_ON_FRAME : 0, 0);
    play(p_AnimData_SwitchR, SWITCH_R, s_SwitchFlag == ON_R ? SWITCH_ON_FRAME : 0, 0);
}
