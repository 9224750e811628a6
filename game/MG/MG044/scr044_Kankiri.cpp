/*
 * Moves the opener between table and rim, and turns the player's shaking into single strokes.
 * Set_Main starts a shake task and Set_End lets it go; Get_Shake may be asked only between the
 * two, since it uses the task without a check. The direction that is due next outlives such a
 * pause, and Set_Seat sets it back to UP.
 */
#include "game/MG/MG044/scr044_Kankiri.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_kankiri_00.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelRecovery.hpp"

CONTENT(scr044_Kankiri, SHAKE_ROT_LIMIT, JUMP_POS, LINE_OFS, OBJ_KANKIRI);

void scr044_Kankiri::created()
{
    // The seat is stored before the shift, because Set_Start and Set_Seat need the place on the
    // rim.
    m_vec3Seat = object->position;
    object->position += JUMP_POS;
}

Ref<task_ModelCircleJump> scr044_Kankiri::Set_Start()
{
    constexpr float HEIGHT = 14, FRAMES = 24;

    return task_ModelCircleJump::Entry(object, m_vec3Seat, HEIGHT, FRAMES);
}

Ref<Object> scr044_Kankiri::Get_Locater() const { return OBJ_KANKIRI->Get_Locater(eTOOL_KANKIRI_LOCATER::LINE); }

// ---- Shaking

void scr044_Kankiri::Set_Main()
{
    Set_End();
    m_scrShakeLoop = task_TouchShakeLoop::EntryTask(Get_Locater(), ktModel_CameraMain::Get_clsCamera(), eTOUCH_SHAKE_LOOP_MODE::UD);
    m_scrShakeLoop->SetTask_Rot(task_TouchShakeLoop::ROT_UP, SHAKE_ROT_LIMIT);
    // This has to follow the creation of the task, which otherwise would not be given the guide.
    Set_ShakeLine(true);
}

void scr044_Kankiri::Set_End()
{
    if (m_scrShakeLoop) std::exchange(m_scrShakeLoop, {})->ReleaseTask();
    Set_ShakeLine(false);
}

void scr044_Kankiri::Set_ShakeLine(bool in_bActive)
{
    if (!m_scrMGLine) m_scrMGLine = MG_Line::EntryWithObject(object->parent(), MG_Line::Load(MG_LINE_PAT_SLIDE));
    if (m_scrShakeLoop) m_scrShakeLoop->Set_Line(in_bActive ? m_scrMGLine : Ref<MG_Line>());
    if (in_bActive) m_scrMGLine->Line360_MdlFollowOfs_3D(object, LINE_OFS, MG_LINE_PAT_SLIDE, vec3(0));
    else m_scrMGLine->Change(INST_OUT);
}

bool scr044_Kankiri::Get_Shake()
{
    using enum eTOUCH_SHAKE_LOOP_VEC;

    // Two moves the same way count once: UP, UP, DOWN makes two strokes.
    if (!m_scrShakeLoop->IsTask_InputOn() || m_scrShakeLoop->GetTask_Vec() != m_eShakeVec) return false;

    OBJ_KANKIRI->Set_PlayAnim(m_eShakeVec);
    m_eShakeVec = m_eShakeVec == UP ? DOWN : UP;
    return true;
}

// ---- Off the rim, and back

Ref<task_ModelRecovery> scr044_Kankiri::Set_Recovery()
{
    Set_End();
    const Ref<Object> tool = OBJ_KANKIRI->object;
    const auto        slip = task_ModelRecovery::Entry(copy(tool, object), tool);
    slip->Set_JumpPos(JUMP_POS);
    slip->Set_GushaRes(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Gusha));
    slip->Set_LineParent(object->parent());
    // The caller has to keep the task, wait for its end and release it.
    return slip;
}

void scr044_Kankiri::Set_MoveOut()
{
    Set_End();
    // Nobody waits for this hop or holds it, hence the auto kill.
    MG_IngredMove::Entry(object, eINGRED_MOVE_MODE::OUT, {}, -MG_IngredMove::MOVE_WIDTH)->SetAutoKill();
}

void scr044_Kankiri::Set_Seat()
{
    object->position = m_vec3Seat;
    m_eShakeVec      = eTOUCH_SHAKE_LOOP_VEC::UP;
}
