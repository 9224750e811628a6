/*
 * Counts the scale's display towards a target, frame by frame. SetTarget() uncovers the display
 * and starts the count, and frame() stops it on arrival. A new target during a count continues
 * from the number shown.
 */
#include "game/Common/tool/tool_hakari_00.hpp"

#include "game/Common/tool/ReadOut.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(tool_hakari_00, m_cmpLinkedNumbers, m_objLinkedCover);

using Anim = ktModelAnim_Mecanim;

void tool_hakari_00::SetTarget(int target)
{
    // A number that the display can't show leaves the old target and the cover as they are.
    if (!fitsReadOut(target)) return;

    m_objLinkedCover->setActive(false);
    m_iTarget = target;
    m_iProc   = c_iProc_Counting;
}

void tool_hakari_00::created()
{
    for (const Ref<Animator>& digit : m_cmpLinkedNumbers) Anim::SetStop(digit);
}

void tool_hakari_00::frame()
{
    if (m_iProc != c_iProc_Counting) return;

    m_fCounter += ktSysDef::ktCOUNT_UP();
    const int   missing  = m_iTarget - m_iNow;
    const float interval = ktSysDef::ktCHG_FPS60(std::abs(missing) > 1 ? c_fInterval : c_fIntervalNear);
    const int   steps    = int(m_fCounter / interval);
    if (steps < 1) return;

    // Never overshoots: with 3 too many and 2 steps due, it goes down by 2.
    m_iNow += std::clamp(missing, -steps, steps);
    UpdateNumbers();

    // One interval, however many steps: so it counts faster and faster.
    m_fCounter -= interval;
    if (m_iNow != m_iTarget) return;

    m_fCounter = 0;
    m_iProc    = c_iProc_Wait;
}

void tool_hakari_00::UpdateNumbers()
{
    const ReadOut digits = readOutOf(m_iNow);
    // An empty digit shows second 0; a 4 shows second 5.
    for (size_t i = 0; i < digits.size(); ++i) Anim::ChangeAnim_Second(m_cmpLinkedNumbers[i], 0, 0, digits[i] ? float(*digits[i] + 1) : 0);
}
