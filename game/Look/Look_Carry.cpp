/*
 * Picks the object up when a new touch hits it, and steers its body by velocity while the finger
 * stays down. Letting go leaves it to the physics with part of its speed, and the shadow follows
 * in each frame.
 */
#include "game/Look/Look_Carry.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/physics/Physics.hpp"
#include "game/input/ktInput.hpp"

CONTENT(Look_Carry, c_fHeight, c_fFollow, c_fLowest, c_fDepth, m_objShadow);

void Look_Carry::start()
{
    m_compBody = object->need<Body>();
    m_vec3Home = object->position;
}

void Look_Carry::frame()
{
    const TPData& touch = ktInput::GetTpDat();
    if (ktInput::IsTpDatJust(0)) {
        const List<Hit> hits = castRay(Camera::main()->ray(touch.m_vec3Touch), Collider::FAR);
        // Just the first hit counts, and just at the start of a touch: a finger that slides onto
        // the object later does not lift it.
        m_bHeld              = !hits.empty() && hits.front().object.get() == object;
    }
    if (m_bHeld && touch.m_bTouchOn) carry(touch.m_vec3Touch);
    else if (std::exchange(m_bHeld, false)) m_compBody->velocity *= 0.3f;    // dropped, not thrown

    if (object->position.y < c_fLowest) {
        object->position     = m_vec3Home + vec3(0, c_fHeight, 0);
        // Otherwise it would keep the speed of its fall.
        m_compBody->velocity = vec3(0);
    }
    placeShadow();
}

// It moves in the upright plane through the bowl, so that it falls in whenever it is seen above it.
void Look_Carry::carry(vec2 finger)
{
    const std::optional<vec3> under = hitPlane(Camera::main()->ray(finger), {0, 0, c_fDepth}, {1, 0, c_fDepth}, {0, 1, c_fDepth});
    if (!under) return;
    const vec3 wanted    = {under->x, std::max(under->y, c_fHeight), c_fDepth};
    // The further off, the faster: 2 units away at a follow rate of 14 gives 28 units a second,
    // and it slows as it comes near.
    m_compBody->velocity = (wanted - object->position) * c_fFollow;
    m_compBody->spin     = vec3(0);
}

void Look_Carry::placeShadow()
{
    m_objShadow->position.x                 = object->position.x;
    m_objShadow->position.z                 = object->position.z;
    // Full at the home height, half at 3 units above it, gone from 6 on.
    m_objShadow->need<Renderer>()->colour.a = glm::clamp(1 - (object->position.y - m_vec3Home.y) / 6, 0.f, 1.f);
}
