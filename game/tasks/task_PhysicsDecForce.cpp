/*
 * Multiplies the velocity and spin of an active body by one factor on each contact that counts.
 */
#include "game/tasks/task_PhysicsDecForce.hpp"
#include "engine/physics/Physics.hpp"

CONTENT(task_PhysicsDecForce, c_fDecForce);

void task_PhysicsDecForce::contactBegan(const Contact& contact)
{
    if (!contact.isTrigger) slowDown();
}

void task_PhysicsDecForce::contactEnded(const Contact& contact)
{
    if (contact.isTrigger) slowDown();
}

void task_PhysicsDecForce::slowDown()
{
    const Ref<Body> body = object->getBelow<Body>(Among::ACTIVE);
    if (!body) return;

    // At 0.5, two bumps leave a quarter of the speed; the default 0 stops the body.
    body->velocity *= c_fDecForce;
    body->spin *= c_fDecForce;
}
