#include "engine/physics/Physics.hpp"
#include "engine/content/Content.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Engine.hpp"
#include <algorithm>
#include <btBulletDynamicsCommon.h>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <list>
#include <tuple>
#include <utility>

CONTENT(Body, mass, isKinematic);

static btVector3 bullet(vec3 v) { return {v.x, v.y, v.z}; }
static vec3      ours(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

namespace {
// A Box as Bullet knows it.
struct Solid {
    Ref<Box>    box;
    btBoxShape  shape{btVector3(0.5f, 0.5f, 0.5f)};
    btRigidBody body{{0, nullptr, &shape}};
    Ref<Body>   mover;    // none: it stands still
    Pose        known;    // the object's, when Bullet was told last
    vec3        scale{1};

    explicit Solid(Ref<Box> box) : box(box) { body.setUserPointer(this); }
    bool isMoved() const { return mover && !mover->isKinematic; }
    void takeIn(btDynamicsWorld& world);
    void giveBack();
};

struct Pair {
    Ref<Object> one, other;
    auto        key() const
    {
        return std::tuple(one.thing, one.serial, other.thing, other.serial);
    }    // to look it up; nothing ever happens in this order
};

struct Physics {
    btDefaultCollisionConfiguration     config;
    btCollisionDispatcher               dispatcher{&config};
    btDbvtBroadphase                    broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld             world{&dispatcher, &broadphase, &solver, &config};
    std::list<Solid>                    solids;    // in order of creation, so that a game runs the same way each time
    std::vector<Pair>                   touching;

    void tellContacts();
};
}

static Physics& physics()
{
    static Physics& all = *new Physics;    // for good: at the program's end Boxes may still stand in it
    return all;
}

void addSolid(Box& box) { physics().solids.emplace_back(&box); }

// Bullet would pass on what is endless, or no number, to all that it touches.
static bool isNear(vec3 v) { return glm::length(v) < 1e6f; }

// What the game has changed since the last step.
void Solid::takeIn(btDynamicsWorld& world)
{
    const Pose& pose = box->object->world();
    if (!(pose == known)) {
        known           = pose;
        scale           = {glm::length(pose.axes.x), glm::length(pose.axes.y), glm::length(pose.axes.z)};
        const vec3 over = 1.f / glm::max(scale, vec3(1e-6f)), x = pose.axes.x * over.x, y = pose.axes.y * over.y, z = pose.axes.z * over.z;
        body.setWorldTransform(btTransform(btMatrix3x3(x.x, y.x, z.x, x.y, y.y, z.y, x.z, y.z, z.z), bullet(pose * box->centre)));
    }
    shape.setLocalScaling(bullet(scale * box->size));

    const bool isSound = isNear(pose.at) && isNear(scale * box->size);
    const bool isThere = isSound && box->enabled && box->object->active() && scale.x * scale.y * scale.z > 0;
    if (!isSound) tellFault(box->object->name, "it is too far away, or too large, to move among others");
    const auto now    = box->object->get<Body>();
    const bool isFree = now && !now->isKinematic;
    const int  flags =
        (isFree ? 0 : btCollisionObject::CF_KINEMATIC_OBJECT) | (box->isTrigger ? btCollisionObject::CF_NO_CONTACT_RESPONSE : 0);
    if (isThere != body.isInWorld() || now != mover || flags != body.getCollisionFlags()) {
        mover = now;
        if (body.isInWorld()) world.removeRigidBody(&body);
        const float mass = isFree ? std::max(mover->mass, 1e-3f) : 0;    // 0 would mean to Bullet that it stands still
        btVector3   inertia(0, 0, 0);
        if (isFree) shape.calculateLocalInertia(mass, inertia);
        body.setMassProps(mass, inertia);
        body.setCollisionFlags(flags);
        body.setActivationState(DISABLE_DEACTIVATION);
        body.setInterpolationWorldTransform(body.getWorldTransform());    // it appears here and has no speed from elsewhere
        // What stands still meets only what moves.
        if (isThere)
            world.addRigidBody(&body, mover ? btBroadphaseProxy::DefaultFilter : btBroadphaseProxy::StaticFilter,
                               mover ? btBroadphaseProxy::AllFilter : btBroadphaseProxy::DefaultFilter);
    }
    if (!isFree) return;
    body.setGravity(bullet(gravity));
    body.setLinearVelocity(bullet(isNear(mover->velocity) ? mover->velocity : vec3(0)));
    body.setAngularVelocity(bullet(isNear(mover->spin) ? mover->spin : vec3(0)));
}

void Solid::giveBack()
{
    if (!isMoved()) return;
    mover->velocity         = ours(body.getLinearVelocity());
    mover->spin             = ours(body.getAngularVelocity());
    const btMatrix3x3& turn = body.getWorldTransform().getBasis();
    const Axes         axes{ours(turn.getColumn(0)) * scale.x, ours(turn.getColumn(1)) * scale.y, ours(turn.getColumn(2)) * scale.z};
    box->object->setWorld({axes, ours(body.getWorldTransform().getOrigin()) - axes * box->centre});
    known = box->object->world();
}

void stepPhysics(float seconds)
{
    Physics& all = physics();
    all.solids.remove_if([&](Solid& solid) {
        if (!solid.box && solid.body.isInWorld()) all.world.removeRigidBody(&solid.body);
        return !solid.box;
    });
    for (Solid& solid : all.solids) solid.takeIn(all.world);
    all.world.stepSimulation(seconds, 0);
    for (Solid& solid : all.solids) solid.giveBack();
    all.tellContacts();
}

static std::vector<Pair> sorted(std::vector<Pair> all)
{
    std::ranges::sort(all, {}, &Pair::key);
    return all;
}

void Physics::tellContacts()
{
    const auto before = std::exchange(touching, {}), known = sorted(before);
    for (int i = 0; i < dispatcher.getNumManifolds(); ++i) {
        const btPersistentManifold& pair = *dispatcher.getManifoldByIndexInternal(i);
        if (pair.getNumContacts() == 0) continue;
        const Box& one   = *static_cast<Solid*>(pair.getBody0()->getUserPointer())->box;
        const Box& other = *static_cast<Solid*>(pair.getBody1()->getUserPointer())->box;
        Object &   a = *one.object, &b = *other.object;
        touching.push_back({&a, &b});
        const bool             isNew = !std::ranges::binary_search(known, touching.back().key(), {}, &Pair::key);
        const auto             call  = isNew ? &Component::contactBegan : &Component::contactStays;
        const auto             name  = isNew ? "contactBegan" : "contactStays";
        const btManifoldPoint& point = pair.getContactPoint(0);
        const vec3             at = ours(point.getPositionWorldOnB()), normal = ours(point.m_normalWorldOnB);
        const bool             isTrigger = one.isTrigger || other.isTrigger;
        Engine::tellAll(a, name, [&](Component& component) { (component.*call)({b, at, normal, isTrigger}); });
        Engine::tellAll(b, name, [&](Component& component) { (component.*call)({a, at, -normal, isTrigger}); });
    }
    const auto now = sorted(touching);
    for (const Pair& pair : before) {
        if (!pair.one || !pair.other || std::ranges::binary_search(now, pair.key(), {}, &Pair::key)) continue;
        Engine::tellAll(*pair.one, "contactEnded", [&](Component& component) { component.contactEnded({*pair.other}); });
        Engine::tellAll(*pair.other, "contactEnded", [&](Component& component) { component.contactEnded({*pair.one}); });
    }
}
