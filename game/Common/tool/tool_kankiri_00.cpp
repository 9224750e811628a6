/*
 * Plays one animation in two strokes: a stroke up runs it from 0 to the middle and holds it there,
 * a stroke down runs it on to its end. start() has to find the animator before the first stroke.
 */
#include "game/Common/tool/tool_kankiri_00.hpp"

#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/task_TouchShakeLoop.hpp"

CONTENT(tool_kankiri_00, OBJ_GROUP, OBJ_TOOL, OBJ_LOCATER);

using Anim = ktModelAnim_Mecanim;

void tool_kankiri_00::Set_PlayAnim(eTOUCH_SHAKE_LOOP_VEC in_eShakeVec)
{
    const bool isUp = in_eShakeVec == eTOUCH_SHAKE_LOOP_VEC::UP;
    if (!isUp && in_eShakeVec != eTOUCH_SHAKE_LOOP_VEC::DOWN) return;

    if (isUp) Anim::SetTime(m_comAnim, m_iHashID, 0, 0, 0);
    Anim::SetSpeed(m_comAnim, ANIM_SPEED);
    begin(isUp ? FIRST_HALF : SECOND_HALF);
}

bool tool_kankiri_00::func_AnimStop()
{
    if (Anim::GetNowNormalizeTime(m_comAnim, 0) < 0.5f) return false;

    // Sets the pose back to exactly 0.5; a frame that lands on 0.53 would otherwise start the
    // second half late.
    holdAt(0.5f);
    return true;
}

bool tool_kankiri_00::func_AnimEnd() { return Anim::IsEnd(m_comAnim, 0, m_iHashID); }

void tool_kankiri_00::Set_Anim()
{
    m_comAnim = object->getBelow<Animator>();
    m_iHashID = Anim::GetStateHashID(m_comAnim, 0, "tool_kankiri_00__a00");
    holdAt(1);
}

void tool_kankiri_00::holdAt(float time)
{
    Anim::SetTime(m_comAnim, m_iHashID, 0, 0, time);
    Anim::SetStop(m_comAnim);
}
