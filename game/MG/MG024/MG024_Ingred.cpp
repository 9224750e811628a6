/*
 * Empties the bowl into the jug and then turns, shakes and raises what is in it. pourIn starts the
 * bowl's move, and when frame sees its end, the contents appear in the jug and IsWait turns true.
 * SetRollSpd and setLevel set targets, which turn and rise approach frame by frame. turn runs
 * before shake, which reads the new speed.
 */
#include "game/MG/MG024/MG024_Ingred.hpp"
#include "game/Common/tool/tool_blender_00.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelDispChange.hpp"

CONTENT(MG024_Ingred, c_vec3TipPosition, c_vec3OutPosition, c_fLevelLow, c_fLevelHigh, m_objIngredsParent, m_objBowl, m_objFood);

void MG024_Ingred::start()
{
    m_cmpLooks = object->need<task_ModelDispChange>();
    m_cmpLooks->SetChangeCnt(c_fFrm_FadeIn);
    m_objIngredsParent->setActive(false);
}

void MG024_Ingred::pourIn()
{
    constexpr float HOP = 8, TIPPED = 250;

    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    m_cmpMove = task_ModelCircleJump::Entry(m_objBowl, c_vec3TipPosition, HOP, c_fFrm_InitMove);
    m_cmpMove->SetRotate_Near({0, 0, TIPPED});
    m_iProc = c_iProcInitMove;
}

void MG024_Ingred::SetModelChange(int in_iNew) { m_cmpLooks->SetDispAnimModelNo(in_iNew); }

void MG024_Ingred::SetRollSpd(_TOOL_BLENDER_00_MODE in_ePower)
{
    static constexpr struct {
        float turn, shake;    // degrees in a 60th of a second, units
    } POWERS[] = {{0, 0}, {4, 0.05f}, {8, 0.125f}, {12, 0.2f}};

    const int power = int(in_ePower);
    // A power outside the table leaves speed and shake as they were, instead of reading past its
    // ends.
    if (power < 0 || power >= int(std::size(POWERS))) return;

    m_fRotSpdTarget = POWERS[power].turn;
    m_fShakeLength  = POWERS[power].shake;
}

void MG024_Ingred::setLevel(float share) { m_fLevelTarget = glm::mix(c_fLevelLow, c_fLevelHigh, share); }

void MG024_Ingred::frame()
{
    if (m_iProc == c_iProcInitMove && releaseIfEnded(m_cmpMove)) {
        m_objIngredsParent->setActive(true);
        m_objFood->setActive(false);
        // This move is not kept, as nothing waits for the empty bowl to leave.
        task_ModelCircleJump::Entry(m_objBowl, c_vec3OutPosition, 0, c_fFrm_InitMove, eCIRCLE_JUMP_DIR_U_Y, true);
        setLevel(0);
        m_iProc = c_iProcWait;
    }
    turn();
    shake();
    rise();
}

void MG024_Ingred::turn()
{
    const float step = c_fRotAcc * ktSysDef::ktCOUNT_UP();
    // The speed changes by at most one step and cannot overshoot: from 4 to 8 at 0.2 takes 20
    // frames of a 60th of a second.
    m_fRotSpd += std::clamp(m_fRotSpdTarget - m_fRotSpd, -step, step);
    m_objIngredsParent->angles.y += m_fRotSpd * ktSysDef::ktCOUNT_UP();
}

// It grows with the speed.
void MG024_Ingred::shake()
{
    const float extra = std::max(m_fRotSpdTarget - 1, 0.f);
    m_fShakeRotNow    = std::fmod(m_fShakeRotNow + c_fShakeAcc * extra * ktSysDef::ktCOUNT_UP(), ktSysDef::KT_ROT_ONE);

    // For a target of 4, extra is 3: a speed of 2.5 gives 0.5 and full speed gives 1. With a
    // target of 0 the shake stops at once while the turning still runs down, and nothing is
    // divided by zero.
    const float share  = extra > 0 ? (m_fRotSpd - 1) / extra : 0;
    object->position.x = share * m_fShakeLength * ktMath_Def::SIN_DEG(m_fShakeRotNow);
}

void MG024_Ingred::rise()
{
    constexpr float SPEED = 0.1f;

    // Each 60th of a second covers a tenth of what is left; the limit of 1 keeps a long frame from
    // going past the target.
    m_fLevel += (m_fLevelTarget - m_fLevel) * std::min(SPEED * ktSysDef::ktCOUNT_UP(), 1.f);
    m_objIngredsParent->scale.y = m_fLevel;
}
