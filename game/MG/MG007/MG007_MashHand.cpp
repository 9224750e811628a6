/*
 * Moves one fist through falling, resting and rising. The fall ends either by a contact or by
 * arriving with none, and both ways lead to the same rest. A blow on food is counted by the food
 * itself; here only the tray, or nothing at all, sets off onMiss.
 */
#include "game/MG/MG007/MG007_MashHand.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG007_MashHand);

Ref<MG007_MashHand> MG007_MashHand::Entry(Template<MG007_MashHand> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos,
                                          vec3 in_vec3Pos_Arrive, float in_fFrm_Arrive)
{
    const Ref<MG007_MashHand> hand = copy(in_res, in_objParent, in_vec3Pos);
    hand->m_vec3Pos_Arrive         = in_vec3Pos_Arrive;
    hand->m_fFrm_Arrive            = in_fFrm_Arrive;
    return hand;
}

void MG007_MashHand::start() { m_cmpMove = task_ModelCircleJump::Entry(object, object->parent(), m_vec3Pos_Arrive, 0, m_fFrm_Arrive); }

void MG007_MashHand::contactBegan(const Contact& contact)
{
    const bool isFist = bool(contact.other->get<MG007_MashHand>());
    // Only the first contact of the fall counts, so one fist cannot report both a food and the
    // tray. Other fists are ignored and do not stop it.
    if (isFist || m_iProc != FALLING || !m_cmpMove || m_cmpMove->IsEnd()) return;

    if (contact.other->name == c_sTrayName) miss();
    m_iProc = STOPPED;
}

void MG007_MashHand::miss()
{
    SoundManager::playSEone(c_seMiss);
    if (onMiss) onMiss();
}

void MG007_MashHand::frame()
{
    switch (m_iProc) {
    case FALLING:
        // Arriving untouched is a miss too.
        if (!m_cmpMove->IsEnd()) return;
        miss();
        m_iProc = STOPPED;
        break;

    case STOPPED:
        if (m_cmpMove) m_cmpMove->Release();
        // Repeated in each frame of the rest, which does no harm; the rise begins after 5 counts.
        object->get<Collider>()->enabled = false;    // on its way up it strikes nothing
        if (!countTo(m_fCounter, c_fFrm_Rest)) return;

        task_ModelCircleJump::Entry(object, object->parent(), object->position + vec3(0, c_fLen_Rise, 0), 0, c_fFrm_Rise);
        task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, c_fFrm_Rise, 1, 1, 0, true, true);
        m_iProc = DONE;
        break;
    }
}
