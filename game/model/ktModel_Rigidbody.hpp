// Lets the bodies of a model go or holds them, and tells when one has come to rest.
#pragma once
#include "engine/Component.hpp"

struct ktModel_Rigidbody {
    static inline float c_fVelocity_Min = 1;    // units, or radians, a second

    // All shown bodies of the tree.
    static void SetUseGravity(Ref<Object> obj, bool bUseGravity);
    static void SetIsKinematic(Ref<Object> obj, bool bIsKinematic);
    static void SetWakeUp(Ref<Object> obj);

    // The body on the object itself; false without one.
    static bool IsVelocityUnder(Ref<Object> obj);
    static bool IsAngularVelocityUnder(Ref<Object> obj);
    static bool IsBothVelocityUnder(Ref<Object> obj);
    static bool IsSleeping(Ref<Object> obj);
};
