/*
 * Moves one blob out to the rim, where it bobs, and in both steps adds up how far a finger has
 * turned round it. Enough turning makes it enclosed at once, even while it drifts. From then on it
 * only waits for the jump that HopOut starts, and destroys itself at its end, so the owner must
 * call HopOut and let go of it.
 */
#include "game/MG/MG032/MG032_Aku_01.hpp"
#include "engine/look/Camera.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG032_Aku_01, c_fLen_Move, c_fFrm_EncloseOk, m_cmpAnimator, m_objEyes, m_objDizzy);

static constexpr int LAYER = 0;

void MG032_Aku_01::Initialize(float direction, float startLen, Ref<Object> tpCollider)
{
    m_fRot_Move     = direction;
    m_fStartLen     = startLen;
    m_objTpCollider = tpCollider;
    placeAt(startLen);
}

void MG032_Aku_01::start()
{
    ktModelAnim_Mecanim::SetStop(m_cmpAnimator);
    m_objDizzy->setActive(false);
}

void MG032_Aku_01::frame()
{
    switch (m_iProc) {
    case c_iProc_Move: drift(); break;
    case c_iProc_Arrive: makeMerry(); break;
    case c_iProc_Enclosed:
        if (m_cmpMove && m_cmpMove->IsEnd()) destroy(object);
        return;
    case c_iProc_OnRim: return;
    }
    followFinger();
}

void MG032_Aku_01::placeAt(float len, float y)
{
    const float angle = glm::radians(m_fRot_Move);
    object->position  = {len * std::sin(angle), y, len * std::cos(angle)};
}

void MG032_Aku_01::drift()
{
    const bool  hasArrived = countTo(m_fCounter, c_fFrm_Move);
    const float way        = progress(m_fCounter, c_fFrm_Move);
    placeAt(glm::mix(m_fStartLen, c_fLen_Move, way));
    ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(m_cmpAnimator, LAYER, 0, way);
    if (!hasArrived) return;

    m_fCounter = 0;
    m_iProc    = c_iProc_Arrive;
}

void MG032_Aku_01::makeMerry()
{
    countRound(m_fCounter, c_fFrm_Hop);
    placeAt(c_fLen_Move, c_fHeight_Hop * halfWave(m_fCounter / c_fFrm_Hop));
}

// ---- A finger goes round it, and it turns along

void MG032_Aku_01::followFinger()
{
    const TPData& finger = ktInput::GetTpDat();
    const bool    isHeld = m_bIsCheckOk && finger.m_bTouchOn;
    const auto hit = isHeld ? ktScreenUtil::ktGetPointOnSquare(Camera::main(), finger.m_vec3Touch.x, finger.m_vec3Touch.y, m_objTpCollider)
                            : ScreenUtilResult();
    // A lifted finger, a ban or a miss of the plane loses the whole turn, not just this frame's
    // share.
    if (!hit.m_bResult) {
        m_bFollows       = false;
        m_fRotCount      = 0;
        object->angles.y = 0;
        return;
    }

    const vec3  way = hit.m_vec3HitPosition - object->worldPosition();
    const float rot = glm::degrees(std::atan2(way.z, way.x));
    // From 170 to -170 degrees is -340, which becomes 20. The first hit adds nothing, as
    // m_fSaveRot is still stale.
    if (std::exchange(m_bFollows, true)) m_fRotCount += std::remainder(rot - m_fSaveRot, ktSysDef::KT_ROT_ONE);    // the shorter way round
    m_fSaveRot       = rot;
    // The finger is measured from x towards z, while a turn about y goes from z towards x, hence
    // the minus.
    object->angles.y = -m_fRotCount;
    // The sum is signed: going back undoes it, but either way round may reach 270.
    if (std::abs(m_fRotCount) >= c_fRot_EncloseOk) m_iProc = c_iProc_Enclosed;
}

void MG032_Aku_01::HopOut(vec3 place)
{
    m_objEyes->setActive(false);
    m_objDizzy->setActive(true);
    m_cmpMove = task_ModelCircleJump::Entry(object, place, c_fHeight_EncloseOk, c_fFrm_EncloseOk);
    m_cmpMove->SetScale(object->scale * 0.6f);
}

void MG032_Aku_01::HopOnRim()
{
    object->angles.y = 0;
    // Borrows placeAt to find the spot on the rim in the same direction, then sets the blob to
    // c_fLen_Move, where the jump starts even if it was still drifting.
    placeAt(c_vec2Rim.x);
    const vec3 rim = object->position + vec3(0, c_vec2Rim.y, 0);
    placeAt(c_fLen_Move);
    task_ModelCircleJump::Entry(object, rim, c_fHeight_EncloseOk / 2, c_fFrm_EncloseOk, eCIRCLE_JUMP_DIR_U_Y, true);
    m_iProc = c_iProc_OnRim;
}
