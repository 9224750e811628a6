/*
 * Plays door and fire on one animator and shows the switch on a second. As door and fire share
 * theirs, a new order replaces the one that runs, and CheckAnimEnd() speaks only of the latest.
 * start() finds both animators, so no order may come before it.
 */
#include "game/Common/tool/tool_oven_00.hpp"

#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(tool_oven_00, p_MainModel, p_DialModel, p_SwitchModel, p_IngredSetPosObj, p_KogeSmokePosObj);

using Anim = ktModelAnim_Mecanim;

static constexpr std::string_view OPEN_ANIM_NAME        = "tool_oven_00__a00";
static constexpr std::string_view CLOSE_ANIM_NAME       = "tool_oven_00__a01";
static constexpr std::string_view FIRE_CHANGE_ANIM_NAME = "tool_oven_00__a02";
static constexpr std::string_view SWITCH_ANIM_NAME      = "tool_oven_02__a00";

void tool_oven_00::SetOpenAnim(float spd)
{
    play(OPEN_ANIM_NAME, 0, spd);
    SoundManager::playSEone(SE::SE_KYOTSU_RANGE_SWITCH);
}

void tool_oven_00::SetCloseAnim(float spd)
{
    play(CLOSE_ANIM_NAME, 0, spd);
    SoundManager::playSEone(SE::SE_KYOTSU_RANGE_SWITCH);
}

void tool_oven_00::SetSwitchON(float spd)
{
    Anim::SetResume(s_SwitchAnimData);
    play(FIRE_CHANGE_ANIM_NAME, 0, spd);
}

void tool_oven_00::SetSwitchOFF(float spd)
{
    showSwitchOff();
    // Runs the lighting backwards from its end: a spd of 2 plays from 1 down to 0 at speed -2, so
    // spd is given as a positive number.
    play(FIRE_CHANGE_ANIM_NAME, 1, -spd);
}

void tool_oven_00::SetSwitchOFF()
{
    showSwitchOff();
    // Already at 0 and running backwards, it has nothing left to play.
    play(FIRE_CHANGE_ANIM_NAME, 0, -1);
}

bool tool_oven_00::CheckAnimEnd() const { return Anim::IsEnd(s_MainAnimData, 0, s_LastPlayAnimID); }

void tool_oven_00::start()
{
    s_MainAnimData   = p_MainModel->getBelow<Animator>();
    s_SwitchAnimData = p_SwitchModel->getBelow<Animator>();
    showSwitchOff();
    // Speed 0 holds the first pose, with the fire out.
    play(FIRE_CHANGE_ANIM_NAME, 0, 0);
}

void tool_oven_00::play(std::string_view state, float from, float speed)
{
    s_LastPlayAnimID = Anim::GetStateHashID(s_MainAnimData, 0, state);
    Anim::ChangeAnim_NormalizeTime(s_MainAnimData, s_LastPlayAnimID, 0, 0, from);
    Anim::SetSpeed(s_MainAnimData, speed);
}

void tool_oven_00::showSwitchOff()
{
    Anim::ChangeAnim_NormalizeTime(s_SwitchAnimData, SWITCH_ANIM_NAME, 0, 0, 0);
    Anim::SetStop(s_SwitchAnimData);
}
