/*
 * Passes switches on to the bodies in a model's tree, and compares the speed and spin of a single
 * body with a shared limit.
 */
#include "game/model/ktModel_Rigidbody.hpp"
#include "engine/physics/Physics.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModelUtil.hpp"
#include <glm/geometric.hpp>

void ktModel_Rigidbody::SetUseGravity(Ref<Object> obj, bool bUseGravity) { ktModelUtil::SetRigidbodyUseGravity(obj, bUseGravity, true); }

void ktModel_Rigidbody::SetIsKinematic(Ref<Object> obj, bool bIsKinematic)
{
    ktModelUtil::SetRigidbodyIsKinematic(obj, bIsKinematic, true);
    // A sleeping body is left out of the simulation, so one that is let go has to be woken or it
    // could stay hanging where it was held.
    if (!bIsKinematic) SetWakeUp(obj);
}

void ktModel_Rigidbody::SetWakeUp(Ref<Object> obj)
{
    if (!obj) return ktDebug::Warning("SetWakeUp : obj is null.");
    obj->forEach<Body>([](Body& body) { body.wake(); }, Among::ACTIVE);
}

static Ref<Body> bodyOf(Ref<Object> obj)
{
    const auto body = obj->get<Body>();
    if (!body) ktDebug::Warning("rigidbody is not Attach!");
    return body;
}

bool ktModel_Rigidbody::IsVelocityUnder(Ref<Object> obj)
{
    const auto body = bodyOf(obj);
    // The length counts, not the direction, and a speed equal to the limit is not under it.
    return body && glm::length(body->velocity) < c_fVelocity_Min;
}

bool ktModel_Rigidbody::IsAngularVelocityUnder(Ref<Object> obj)
{
    const auto body = bodyOf(obj);
    return body && glm::length(body->spin) < c_fVelocity_Min;
}

bool ktModel_Rigidbody::IsBothVelocityUnder(Ref<Object> obj)
{
    // Both are asked before they are joined, so an object without a body warns twice.
    const bool isSlow = IsVelocityUnder(obj), turnsSlowly = IsAngularVelocityUnder(obj);
    return isSlow && turnsSlowly;
}

bool ktModel_Rigidbody::IsSleeping(Ref<Object> obj)
{
    const auto body = bodyOf(obj);
    return body && body->isAsleep();
}
