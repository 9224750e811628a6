/*
 * Ends an effect once, when no watched animation still runs; watching none, at its first frame.
 */
#include "game/Common/eff/AnimatedEffect.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

void AnimatedEffect::frame()
{
    if (m_isOver) return;
    for (const Ref<Animator>& animator : m_watched)
        if (!ktModelAnim_Mecanim::IsEnd(animator, 0)) return;
    m_isOver = true;
    finish();
}
