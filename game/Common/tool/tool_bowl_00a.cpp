/*
 * Plays the emptying animation once on request and reports when it is over. created() looks up the
 * state's hash, which both the playing and the test for its end need.
 */
#include "game/Common/tool/tool_bowl_00a.hpp"

#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(tool_bowl_00a, m_cmpLinkedAnimator, m_objLinkedCollider_Around, m_objLinkedAnimation_a00, m_objLinkedAppPtLocate);

using Anim = ktModelAnim_Mecanim;

void tool_bowl_00a::SetProcPlay_a00()
{
    rewind(1);
    m_iProc = c_iProc_Play_a00;
}

void tool_bowl_00a::created()
{
    m_iStateID_a00 = Anim::GetStateHashID(m_cmpLinkedAnimator, 0, "tool_bowl_00a__a00");
    Anim::SetStop(m_cmpLinkedAnimator);
}

void tool_bowl_00a::frame()
{
    if (m_iProc != c_iProc_Play_a00 || !Anim::IsEnd(m_cmpLinkedAnimator, 0, m_iStateID_a00)) return;

    // Back to the first pose at speed 0, so the bowl stands as before.
    rewind(0);
    m_iProc = c_iProc_End;
}

void tool_bowl_00a::rewind(float speed)
{
    Anim::ChangeAnim_NormalizeTime(m_cmpLinkedAnimator, m_iStateID_a00, 0, 0, 0);
    Anim::SetSpeed(m_cmpLinkedAnimator, speed);
}
