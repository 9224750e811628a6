#include "game/MG/MG001/MG001_Humburg.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/physics/Physics.hpp"
#include <glm/geometric.hpp>
#include <glm/gtc/constants.hpp>

CONTENT(MG001_Humburg, m_objAnimator_00_U, m_objAnimator_00_D, m_objAnimator_01, m_fHeight);

static constexpr auto BURN_LEVEL = "iBurnLevel", SCORCH = "bScorch";

// ---- How well it is done

void MG001_Humburg::AddBurnLv(bool in_bUp)
{
    const Ref<Animator> side  = in_bUp ? m_objAnimator_00_U : m_objAnimator_00_D;
    const int           level = side->get(BURN_LEVEL) + 1;
    side->set(BURN_LEVEL, level);
    m_objAnimator_01->set(BURN_LEVEL, level);
}

int MG001_Humburg::GetBurnLevel_U() const { return m_objAnimator_00_U->get(BURN_LEVEL); }

int MG001_Humburg::GetBurnLevel_D() const { return m_objAnimator_00_D->get(BURN_LEVEL); }

void MG001_Humburg::SetScorch()
{
    m_objAnimator_00_U->set(SCORCH);
    m_objAnimator_00_D->set(SCORCH);
}

void MG001_Humburg::SetBomb()
{
    m_objAnimator_00_U->object->setActive(false);
    m_objAnimator_00_D->object->setActive(false);
    m_objAnimator_01->object->setActive(true);
}

bool MG001_Humburg::IsBombEnd() const { return m_objAnimator_01->hasEnded(); }

// ---- How it moves

Ref<Body> MG001_Humburg::body() const { return object->need<Body>(); }

void MG001_Humburg::holdStill() { body()->velocity = body()->spin = vec3(0); }

void MG001_Humburg::keepTurning(float speed)
{
    constexpr float SLOW = 0.1f;

    if (std::abs(body()->spin.x) <= SLOW) body()->spin.x = object->worldPosition().z > 0 ? -speed : speed;
}

void MG001_Humburg::SetJump()
{
    body()->velocity.y = std::sqrt(-2 * gravity.y * c_fJumpHeight);
    aimFlight(2);
}

void MG001_Humburg::aimFlight(int halfTurns)
{
    if (body()->velocity.y >= c_fSpd_Flight) fly({glm::pi<float>() * float(halfTurns), 0, 0});
}

// So far it turns, in radians, until it is down again.
void MG001_Humburg::fly(vec3 turn)
{
    const float seconds = 2 * body()->velocity.y / -gravity.y;
    body()->velocity.x  = -object->position.x / seconds;
    body()->velocity.z  = -object->position.z / seconds;
    body()->spin        = turn / seconds;
    body()->angularDrag = 0;
    m_bFlying           = true;
}

// It slaps down: no bounce, and no rolling on.
void MG001_Humburg::contactBegan(const Contact& contact)
{
    if (contact.isTrigger) return;

    holdStill();
    body()->angularDrag = c_fDrag_Pan;
    m_bFlying           = false;
}

// When it leans on the rim, it hops back onto the side that is nearer.
void MG001_Humburg::physicsStep()
{
    constexpr int PATIENCE = 25;

    if (const float z = object->position.z; std::abs(z) > c_fLen_LimitZ) object->position.z = std::copysign(c_fLen_LimitZ, z);

    const vec3 up      = object->directionToWorld({0, 1, 0});
    const bool isStill = glm::length(body()->velocity) < 1;
    m_iLeanCount       = isStill && std::abs(up.y) < c_fLean ? m_iLeanCount + 1 : 0;
    if (m_iLeanCount < PATIENCE) return;

    const vec3 axis    = glm::cross(up, vec3(0, up.y < 0 ? -1 : 1, 0));
    body()->velocity.y = c_fSpd_Flight;
    fly(glm::normalize(axis) * std::asin(std::min(glm::length(axis), 1.f)));
    m_iLeanCount = 0;
}

bool MG001_Humburg::IsCheckerUp() const { return object->directionToWorld({0, 1, 0}).y >= 0; }

// What has slipped through the pan is out, too.
bool MG001_Humburg::IsOutRange() const
{
    const vec3 place = object->position;
    return place.x * place.x + place.z * place.z > c_fOutRange * c_fOutRange || place.y < 0;
}
