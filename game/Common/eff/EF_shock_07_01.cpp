/*
 * Spawns through the base class's Entry, then fades the ring out where the base would destroy it
 * at once.
 */
#include "game/Common/eff/EF_shock_07_01.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(EF_shock_07_01, m_Fade);

Ref<Object> EF_shock_07_01::Entry(Ref<Object> inObj, Template<> fl, vec3 pos, vec3 rot, float fade, bool bKill)
{
    const Ref<Object> ring = EF_shock_07_00::Entry(inObj, fl, pos, rot, bKill);
    // In time, since m_Fade is read only in finish().
    if (ring) ring->need<EF_shock_07_01>()->m_Fade = fade;
    return ring;
}

void EF_shock_07_01::finish()
{
    task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, m_Fade, 0, 1, 0, true, bAutoKill);
}
