// The colliders and bodies that ktModelUtil gives a model.
#include "game/model/ktModelUtil.hpp"

#include "engine/look/Renderer.hpp"
#include "engine/physics/Physics.hpp"
#include "game/core/ktDebug.hpp"

namespace {

// Stands for "no filter by name". The overloads without a name pass it on, and partsNamed then
// keeps every shown part.
constexpr std::string_view ANY_NAME;

// The shown parts of a tree, all or those of one name.
List<Ref<Object>> partsNamed(Ref<Object> obj, std::string_view name, std::string_view operation)
{
    // The empty list makes the callers' loops run zero times, so a null object costs one warning
    // and they return an empty Ref or do nothing.
    if (!obj) {
        ktDebug::Warning("{}( {} ) Iregal Object", operation, name);
        return {};
    }
    // The list is complete before a caller adds anything to the parts, and the filter keeps its
    // order. SetRigidbody relies on the root, if it is still in the list, being first.
    List<Ref<Object>> parts = obj->tree(Among::ACTIVE);
    if (name != ANY_NAME) std::erase_if(parts, [&](const Ref<Object>& part) { return part->name != name; });
    return parts;
}

// A part without a renderer counts as no mesh, so pure grouping nodes are passed over.
bool isMesh(Ref<Object> part)
{
    const Ref<Renderer> renderer = part->get<Renderer>();
    return renderer && renderer->rendererKind() == RendererKind::MESH;
}

Ref<Collider> addCollider(Ref<Object> part, eColliderType typ)
{
    switch (typ) {
    case eColliderType::BOX: return part->add<Box>();
    case eColliderType::SPHERE: return part->add<Ball>();
    case eColliderType::CAPSULE: return part->add<Capsule>();
    case eColliderType::MESH: return part->add<MeshCollider>();
    }
    // Reached only by a value outside the four kinds; SetCollider takes the empty result as a sign
    // to stop.
    return {};
}

// Takes the setting as a pointer to a member of Body, so that one walk serves every setter below.
// Value is deduced from both the member and the argument, so their types must match exactly or the
// call does not compile.
template <class Value> void setOnBodies(Ref<Object> obj, std::string_view name, Value Body::*setting, Value value, bool bAll)
{
    for (const Ref<Object>& part : partsNamed(obj, name, "SetRigidbody")) {
        const Ref<Body> body = part->get<Body>();
        // Bodies are never added here. A part without one does not use up the single hit of bAll =
        // false: with a bare root and a body on its child, the child is set.
        if (!body) continue;

        (*body).*setting = value;
        if (!bAll) return;
    }
}

}

// Walks the shown parts that pass the name filter and gives a collider to those that are meshes.
// The result is the last one added: with meshes A, B and C it is A's without bAll and C's with it.
// It is empty when no mesh matched.
Ref<Collider> ktModelUtil::SetCollider(Ref<Object> obj, std::string_view name, eColliderType typ, const PhysicsMaterial* phys, bool trg,
                                       bool bAll)
{
    Ref<Collider> collider;
    for (const Ref<Object>& part : partsNamed(obj, name, "SetCollider")) {
        if (!isMesh(part)) continue;

        // Colliders already on the part are not looked for, so a second call adds another beside
        // the first.
        collider = addCollider(part, typ);
        if (!collider) break;

        collider->isTrigger = trg;
        // Without phys the new collider keeps the material it was made with.
        if (phys) collider->material = *phys;
        if (!bAll) break;
    }
    return collider;
}

Ref<Collider> ktModelUtil::SetCollider(Ref<Object> obj, eColliderType typ, const PhysicsMaterial* phys, bool trg, bool bAll)
{
    return SetCollider(obj, ANY_NAME, typ, phys, trg, bAll);
}

Ref<Collider> ktModelUtil::SetColliderOne(Ref<Object> obj, eColliderType typ, bool trg)
{
    // The null pointer means no material of its own, as in the other overloads without phys.
    return SetCollider(obj, typ, nullptr, trg, false);
}

Ref<Collider> ktModelUtil::SetColliderOne(Ref<Object> obj, eColliderType typ, const PhysicsMaterial* phys, bool trg)
{
    return SetCollider(obj, typ, phys, trg, false);
}

Ref<Collider> ktModelUtil::SetColliderOne(Ref<Object> obj, std::string_view name, eColliderType typ, bool trg)
{
    return SetCollider(obj, name, typ, nullptr, trg, false);
}

Ref<Collider> ktModelUtil::SetColliderOne(Ref<Object> obj, std::string_view name, eColliderType typ, const PhysicsMaterial* phys, bool trg)
{
    return SetCollider(obj, name, typ, phys, trg, false);
}

void ktModelUtil::SetColliderAll(Ref<Object> obj, eColliderType typ, bool trg) { SetCollider(obj, typ, nullptr, trg, true); }

void ktModelUtil::SetColliderAll(Ref<Object> obj, eColliderType typ, const PhysicsMaterial* phys, bool trg)
{
    SetCollider(obj, typ, phys, trg, true);
}

void ktModelUtil::SetColliderAll(Ref<Object> obj, std::string_view name, eColliderType typ, bool trg)
{
    SetCollider(obj, name, typ, nullptr, trg, true);
}

void ktModelUtil::SetColliderAll(Ref<Object> obj, std::string_view name, eColliderType typ, const PhysicsMaterial* phys, bool trg)
{
    SetCollider(obj, name, typ, phys, trg, true);
}

// Returns the last body handled, or an empty Ref if no part qualified. Unlike SetCollider, bAll =
// false does not search for the first match but accepts the root alone.
Ref<Body> ktModelUtil::SetRigidbody(Ref<Object> obj, std::string_view name, Ref<Body> sample, bool bAll)
{
    Ref<Body> body;
    for (const Ref<Object>& part : partsNamed(obj, name, "SetRigidbody")) {
        // The root can only be first in the list, so any other part ends the walk. If the root is
        // named "base" and the name asked for is "arm", the first part is already not the root and
        // nothing is added, even if an arm exists below.
        if (!bAll && part != obj) break;
        // A name picks the part deliberately, so it may lack a mesh; without one, the mesh test
        // keeps bodies off grouping nodes.
        if (name == ANY_NAME && !isMesh(part)) continue;

        // An object has one body only.
        body = part->get<Body>();
        if (!body) body = part->add<Body>();
        // Without a sample, a body that was there before keeps its settings.
        if (sample) body->takeSettings(*sample);
    }
    return body;
}

Ref<Body> ktModelUtil::SetRigidbody(Ref<Object> obj, Ref<Body> sample, bool bAll) { return SetRigidbody(obj, ANY_NAME, sample, bAll); }

Ref<Body> ktModelUtil::SetRigidbodyOne(Ref<Object> obj, Ref<Body> sample) { return SetRigidbody(obj, sample, false); }

Ref<Body> ktModelUtil::SetRigidbodyOne(Ref<Object> obj, std::string_view name, Ref<Body> sample)
{
    return SetRigidbody(obj, name, sample, false);
}

void ktModelUtil::SetRigidbodyAll(Ref<Object> obj, Ref<Body> sample) { SetRigidbody(obj, sample, true); }

void ktModelUtil::SetRigidbodyAll(Ref<Object> obj, std::string_view name, Ref<Body> sample) { SetRigidbody(obj, name, sample, true); }

void ktModelUtil::SetRigidbodyMass(Ref<Object> obj, float mass, bool bAll) { SetRigidbodyMass(obj, ANY_NAME, mass, bAll); }

// This and the setters below change only bodies that exist already, so SetRigidbody has to come
// first. Their bAll = false also differs from its own: they take the first body found anywhere in
// the shown tree, not just the root's.
void ktModelUtil::SetRigidbodyMass(Ref<Object> obj, std::string_view name, float mass, bool bAll)
{
    setOnBodies(obj, name, &Body::mass, mass, bAll);
}

void ktModelUtil::SetRigidbodyDrag(Ref<Object> obj, float drag, bool bAll) { SetRigidbodyDrag(obj, ANY_NAME, drag, bAll); }

void ktModelUtil::SetRigidbodyDrag(Ref<Object> obj, std::string_view name, float drag, bool bAll)
{
    setOnBodies(obj, name, &Body::drag, drag, bAll);
}

void ktModelUtil::SetRigidbodyAngularDrag(Ref<Object> obj, float angularDrag, bool bAll)
{
    SetRigidbodyAngularDrag(obj, ANY_NAME, angularDrag, bAll);
}

void ktModelUtil::SetRigidbodyAngularDrag(Ref<Object> obj, std::string_view name, float angularDrag, bool bAll)
{
    setOnBodies(obj, name, &Body::angularDrag, angularDrag, bAll);
}

void ktModelUtil::SetRigidbodyUseGravity(Ref<Object> obj, bool useGravity, bool bAll)
{
    SetRigidbodyUseGravity(obj, ANY_NAME, useGravity, bAll);
}

void ktModelUtil::SetRigidbodyUseGravity(Ref<Object> obj, std::string_view name, bool useGravity, bool bAll)
{
    setOnBodies(obj, name, &Body::useGravity, useGravity, bAll);
}

void ktModelUtil::SetRigidbodyIsKinematic(Ref<Object> obj, bool isKinematic, bool bAll)
{
    SetRigidbodyIsKinematic(obj, ANY_NAME, isKinematic, bAll);
}

void ktModelUtil::SetRigidbodyIsKinematic(Ref<Object> obj, std::string_view name, bool isKinematic, bool bAll)
{
    setOnBodies(obj, name, &Body::isKinematic, isKinematic, bAll);
}

void ktModelUtil::SetRigidbodyInterpolation(Ref<Object> obj, Interpolation interpolation, bool bAll)
{
    SetRigidbodyInterpolation(obj, ANY_NAME, interpolation, bAll);
}

void ktModelUtil::SetRigidbodyInterpolation(Ref<Object> obj, std::string_view name, Interpolation interpolation, bool bAll)
{
    setOnBodies(obj, name, &Body::interpolation, interpolation, bAll);
}

void ktModelUtil::SetRigidbodyCollisionDetectionMode(Ref<Object> obj, Detection collisionDetectionMode, bool bAll)
{
    SetRigidbodyCollisionDetectionMode(obj, ANY_NAME, collisionDetectionMode, bAll);
}

void ktModelUtil::SetRigidbodyCollisionDetectionMode(Ref<Object> obj, std::string_view name, Detection collisionDetectionMode, bool bAll)
{
    setOnBodies(obj, name, &Body::detection, collisionDetectionMode, bAll);
}
