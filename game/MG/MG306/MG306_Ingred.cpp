/*
 * Steers a string of bodies from its first link, the top one: that is shifted directly, and the
 * links below are given speeds to follow or to settle under it. A cut moves the links up by one
 * place and parts none of them.
 */
#include "game/MG/MG306/MG306_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "engine/physics/Physics.hpp"
#include "game/core/ktSysDef.hpp"

#include <algorithm>

CONTENT(MG306_Ingred, LENGTH, filled(m_rbLinkedIngreds), m_objCutPoint);

vec3 MG306_Ingred::restingAt() const
{
    // Halfway between the last two: 4 links give 2.5 lengths below the first.
    const float links = float(m_rbLinkedIngreds.size()) - 1.5f;
    return m_rbLinkedIngreds.front()->object->worldPosition() - vec3(0, links * LENGTH, 0);
}

void MG306_Ingred::Move(float up) { m_rbLinkedIngreds.front()->object->position.y += up; }

void MG306_Ingred::Pull(float up)
{
    Move(up);
    // Raised by 0.5 in a step of 0.02, each link gets 25 upwards. Its sideways speed stays, so the
    // string goes on swinging.
    for (const Ref<Body> link : m_rbLinkedIngreds) link->velocity.y = up / ktSysDef::ktGetDeltaTime();
}

bool MG306_Ingred::IsBothVelocityUnder(float speed) const
{
    return std::ranges::all_of(m_rbLinkedIngreds,
                               [speed](Ref<Body> link) { return glm::length(link->velocity) < speed && glm::length(link->spin) < speed; });
}

void MG306_Ingred::SwingBack()
{
    constexpr float SHARE_PER_SECOND = 10;

    vec3 rest = m_rbLinkedIngreds.front()->object->worldPosition();
    for (const Ref<Body> link : m_rbLinkedIngreds) {
        // The first link gets 0, one that is 0.3 off its place gets 3 towards it.
        link->velocity = SHARE_PER_SECOND * (rest - link->object->worldPosition());
        rest.y -= LENGTH;
    }
}

// Each takes the place of the one below it, as it swings. So the string is as long as before, and goes on out of the picture.
void MG306_Ingred::SetProcCut()
{
    // From the bottom up, so that each place is read before its own link leaves it.
    for (auto link = m_rbLinkedIngreds.rbegin(); link + 1 != m_rbLinkedIngreds.rend(); ++link) {
        const Ref<Body> lower = *link, upper = *(link + 1);
        lower->moveTo(upper->object->worldPosition());
        lower->turnTo(upper->object->worldRotation());
        lower->velocity = upper->velocity;
        lower->spin     = upper->spin;
    }
    Move(LENGTH);
}

Ref<Body> MG306_Ingred::at(float height) const
{
    // The first link is left out, so there has to be a second. Of two equally near, the earlier
    // one is taken.
    return *std::ranges::min_element(m_rbLinkedIngreds.begin() + 1, m_rbLinkedIngreds.end(), {},
                                     [height](Ref<Body> link) { return std::abs(link->object->worldPosition().y - height); });
}
