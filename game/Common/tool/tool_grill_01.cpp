/*
 * Shows how hot a heap burns by moving its stopped animation to the second of that level.
 */
#include "game/Common/tool/tool_grill_01.hpp"

#include "game/core/ktDebug.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(tool_grill_01, m_cmpLinkedAnimator);

using Anim = ktModelAnim_Mecanim;

void tool_grill_01::SetBurnLevel(int lv)
{
    // Levels 0 to 4 pass; others keep the old one.
    if (lv < 0 || lv > c_iBurnLevelMax) return ktDebug::Warning("lv is Over!!!");

    m_iBurnLevel = lv;
    Anim::ChangeAnim_Second(m_cmpLinkedAnimator, 0, 0, float(m_iBurnLevel));
}
