/*
 * Shows and holds the start of a numbered animation: SetAnimPre(3) picks tool_pknife_02__a03,
 * which stands still until SetAnimPlayOnOff(true).
 */
#include "game/Common/tool/tool_pknife_02.hpp"

#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(tool_pknife_02, m_cmpLinkedAnimator, m_cmpLinkedBoxCollider);

using Anim = ktModelAnim_Mecanim;

void tool_pknife_02::SetResetAnim() { Anim::SetReset(m_cmpLinkedAnimator, 0); }

void tool_pknife_02::SetAnimPre(int no)
{
    Anim::ChangeAnim_NormalizeTime(m_cmpLinkedAnimator, fmt::format("tool_pknife_02__a{:02}", no), 0, 0, 0);
    SetAnimPlayOnOff(false);
}
