#include "game/MG/MG059/MG059_Ingred_Put.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(MG059_Ingred_Put, m_objLinkedIngreds, m_resFallParticles, m_fKitchenSize, m_vec3PourPosition, m_clsCamera_Pour, m_clsCamera_End);

void MG059_Ingred_Put::created()
{
    for (const Ref<Object>& ingred : m_objLinkedIngreds) ingred->setActive(false);
}

void MG059_Ingred_Put::SetPour(int in_iOrder, Ref<Object> in_objSpout)
{
    spawnParticles(m_resFallParticles[in_iOrder], in_objSpout, vec3(0), true);
}

void MG059_Ingred_Put::SetIncrease(int in_iOrder)
{
    const Ref<Object>& ingred = m_objLinkedIngreds[in_iOrder];
    ingred->setActive(true);
    task_CellFade::EntryTask_Kill(ingred, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fFrm_Increase);
}
