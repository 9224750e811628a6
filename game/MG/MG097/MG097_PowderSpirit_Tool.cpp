/*
 * Keeps the sieve's tilt as a whole number of steps, which SetTouch() changes at once, while
 * frame() moves the visible angle and height after it bit by bit. At the outermost step
 * s_FuttobiWay takes over, and frame() lets the sieve fly until SetNextIn() levels it.
 */
#include "game/MG/MG097/MG097_PowderSpirit_Tool.hpp"
#include "engine/world/Chance.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG097_PowderSpirit_Tool, p_BaseObj, p_KonaObj, p_BowlKonaObj, p_StartAnimKona, DIV_Y_POWDER_SPIRIT_ROTATE_ITEM_MOVE,
        P_X_POWDER_SPIRIT_COMMAND_YAJI_L, P_X_POWDER_SPIRIT_COMMAND_YAJI_R, p_CommandKona, p_SmokeColor);

void MG097_PowderSpirit_Tool::SetKonaNum(int in_Num)
{
    for (int number = 0; number < std::ssize(p_KonaObj); ++number) p_KonaObj[number]->setActive(number < in_Num);
}

void MG097_PowderSpirit_Tool::SetScaleYRatio(float in_Ratio)
{
    for (const Ref<Object>& powder : p_KonaObj) {
        powder->scale.y = in_Ratio;
        powder->setActive(in_Ratio > 0);
    }
}

// Near the edge a tap tips it by one step only.
void MG097_PowderSpirit_Tool::SetTouch(bool in_IsRight)
{
    const int way    = in_IsRight ? 1 : -1;
    const int nearIt = POWDER_SPIRIT_OUT_PLAY_MAX - POWDER_SPIRIT_COMMAND_PLUS_ANGLE_CNT_DIV;
    // Two steps are possible only below 3 on the tapped side, so such a tap reaches 4 at most.
    // From 3 or 4 it goes on by one, and only the step from 4 to 5 throws the sieve off. The
    // quickest way there is 2, 4, 5.
    s_AngleCnt += way * (s_AngleCnt * way < nearIt ? randomInt(1, POWDER_SPIRIT_COMMAND_PLUS_ANGLE_CNT_DIV + 1) : 1);

    if (std::abs(s_AngleCnt) < POWDER_SPIRIT_OUT_PLAY_MAX) {
        task_ModelWarning::EntryPlay(p_BaseObj, WAVE_DIV, ONE_WAVE_CNT)->Set_SE(SE::SE_MAX);
        SoundManager::playSE(SE::SE_KONAFURUI);
    } else {
        // Set at once, so CheckFuttobiAnim() is true for the caller before the next frame().
        s_FuttobiWay = float(way);
        SoundManager::playSE(SE::ZEFA4_MGCOM_BOYON);
    }
}

void MG097_PowderSpirit_Tool::SetNextIn()
{
    s_AngleCnt       = 0;
    s_NowAngle       = 0;
    s_NowY           = 0;
    s_FuttobiWay     = 0;
    // The object is set as well, so it is level before frame() runs again.
    object->angles.z = 0;
    object->position = vec3(0);
}

// The screen's right is -x.
vec3 MG097_PowderSpirit_Tool::GetPowderSpiritYajiPos(bool in_IsRight) const
{
    const float length = in_IsRight ? -P_X_POWDER_SPIRIT_COMMAND_YAJI_R : P_X_POWDER_SPIRIT_COMMAND_YAJI_L;
    return {length * ktTouchCheck::towards(s_NowAngle), 0};
}

void MG097_PowderSpirit_Tool::frame()
{
    const float frames = ktSysDef::ktCOUNT_UP();
    if (s_FuttobiWay != 0) {
        // Equal shares sideways and up make a diagonal, and the root keeps its speed at
        // FUTTOBI_SPD: about 1.41 each way in a 60th of a second.
        const float way = FUTTOBI_SPD * std::sqrt(0.5f) * frames;
        object->position += vec3(-s_FuttobiWay * way, way, 0);
        s_NowAngle += s_FuttobiWay * FUTTOBI_ROLL_SPD * frames;
    } else {
        const float step = POWDER_SPIRIT_ONE_MOVE_ROTATE * frames;
        // Closes in on the target by 9 degrees a frame at most and can't overshoot: two steps to
        // 18 degrees take two frames.
        s_NowAngle += std::clamp(POWDER_SPIRIT_ONE_MOVE_ROTATE * float(s_AngleCnt) - s_NowAngle, -step, step);
        // Grows with the tilt to either side: at 4 of 5 steps the sieve hangs 2.4 higher.
        const float rise = DIV_Y_POWDER_SPIRIT_ROTATE_ITEM_MOVE * float(std::abs(s_AngleCnt)) / float(POWDER_SPIRIT_OUT_PLAY_MAX);
        s_NowY += std::clamp(rise - s_NowY, -frames, frames);
        countRound(s_FloatCnt, FLOAT_CNT);
        // The bobbing is added only here, so it doesn't disturb the height that s_NowY approaches.
        object->position = {0, s_NowY + FLOAT_Y * fullWave(s_FloatCnt / FLOAT_CNT), 0};
    }
    object->angles.z = s_NowAngle;
}
