#include "game/MG/MG003/MG003_Saute_Saibashi.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/MG003/MG003_Saute_Ingred.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG003_Saute_Saibashi, c_objTpChecker, m_objLook, m_resPtDrops);

void MG003_Saute_Saibashi::SetEnd()
{
    m_bEnd         = true;
    m_bHitCubeMove = false;
    m_cmpYaji->Change(INST_OUT);
}

void MG003_Saute_Saibashi::frame()
{
    m_objLook->setActive(m_bHitCubeMove);
    if (m_bEnd || !MG_Main::isPlaying()) return;
    countTo(m_fDropsCounter, c_fDropsInterval);

    const TPData& finger = ktInput::GetTpDat();
    if (!finger.m_bTouchOn) {
        if (m_bAppYaji && m_cmpYaji->getLineStatus() == INST_OUT) m_cmpYaji->Change(INST_IN_WAIT);
        m_bHitCubeMove = false;
        return;
    }
    const auto hit = ktScreenUtil::ktGetPointOnSquare(ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e3D), finger.m_vec3Touch.x,
                                                      finger.m_vec3Touch.y, c_objTpChecker);
    if (!hit.m_bResult) return;

    m_vec3MovePosition = vec3(hit.m_vec3HitPosition.x, c_fTpPositionY, hit.m_vec3HitPosition.z);
    m_bHitCubeMove     = true;
    m_cmpYaji->Change(INST_OUT);
}

void MG003_Saute_Saibashi::physicsStep()
{
    if (!m_bHitCubeMove) {
        object->position = m_vec3AvoidPosition;
        return;
    }
    object->need<Body>()->moveTo(m_vec3MovePosition);

    // The shortest turn from upright to the hand.
    const vec3 way = glm::normalize(c_vec3Hand - object->position);
    m_objLook->setRotation(glm::normalize(quat(1 + way.y, way.z, 0, -way.x)));
}

void MG003_Saute_Saibashi::contactBegan(const Contact& contact)
{
    const auto food = contact.other->getAbove<MG003_Saute_Ingred>();
    if (!food) return;

    food->AddSautePoint();
    if (m_fDropsCounter < c_fDropsInterval) return;

    ktParticle::Entry(m_resPtDrops, contact.other->worldPosition(), true);
    m_fDropsCounter = 0;
}

void MG003_Saute_Saibashi::contactEnded(const Contact& contact)
{
    const auto body = contact.other->get<Body>();
    if (!body || !contact.isTrigger) return;

    body->velocity *= c_fDecForce;
    body->spin *= c_fDecForce;
}
