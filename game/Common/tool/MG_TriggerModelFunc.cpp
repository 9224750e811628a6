/*
 * Latches that a contact has begun and keeps the reversed normal of the last non-trigger one until
 * ResetHitData() clears both.
 */
#include "game/Common/tool/MG_TriggerModelFunc.hpp"

#include "engine/physics/Physics.hpp"

CONTENT(MG_TriggerModelFunc);

void MG_TriggerModelFunc::ResetHitData()
{
    s_HitFlag      = false;
    s_HitNormalVec = vec3(0);
}

void MG_TriggerModelFunc::contactBegan(const Contact& contact)
{
    s_HitFlag = true;
    if (!contact.isTrigger) s_HitNormalVec = -contact.normal;
}
