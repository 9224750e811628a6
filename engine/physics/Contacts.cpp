/*
 * Gathers what touches in one physics step and turns it into began, stays and ended callbacks.
 * Solid contacts are read from Bullet's manifolds after each part of a step, trigger overlaps are
 * tested once when the bodies stand at their new places, and both reach m_now through note().
 * tell() then compares m_now with m_before, the pairs of the previous step, and keeps the newer
 * map for the next comparison. It has to come last in a step, since it empties m_now and sets the
 * rounds back to 0.
 */
#include "engine/physics/Contacts.hpp"
#include "engine/physics/Carrier.hpp"
#include "engine/world/Engine.hpp"
#include <utility>

static constexpr float SKIN = 0.05f;    // solid things this near count as touching, or what rests would come and go

static bool isAwake(const Solid& solid) { return solid.isCarriedFreely() && solid.carrier->rigid.isActive(); }

void Contacts::note(const Solid& one, const Solid& other, Contact::Point point)
{
    // Sorted by number, a pair has one key whichever side Bullet names first. The normal turns
    // with the swap, as it must point towards `one`.
    if (other.number < one.number) return note(other, one, {point.at, -point.normal});
    const auto carrierOf = [](const Solid& solid) { return solid.carrier ? solid.carrier->body->object : nullptr; };
    const bool isTrigger = one.isTrigger || other.isTrigger;

    Pair& pair = m_now[{one.number, other.number, isTrigger}];
    // Rounds count from 1, so 0 marks an entry that the map has just made. Its sleep is judged
    // here once, and later rounds add no points: a pair first noted in part 2 of 6 keeps the
    // points of part 2.
    if (pair.round == 0) {
        const bool isAsleep = !isTrigger && !isAwake(one) && !isAwake(other);
        pair                = {{one.collider, other.collider}, {carrierOf(one), carrierOf(other)}, isTrigger, isAsleep, {}, m_round};
    }
    if (pair.round == m_round) pair.points.push_back(point);
}

// A free body is one thing with a child for each collider.
static const Solid& solidOf(const btCollisionObject& thing, int child)
{
    // The user pointer is a Solid on a mover and a Carrier on a free body, so the flag must be
    // read before the cast. For a mover `child` is ignored.
    if (thing.isKinematicObject()) return *static_cast<Solid*>(thing.getUserPointer());
    return *static_cast<Carrier*>(thing.getUserPointer())->carried.at(child);
}

void Contacts::noteSolid(btDispatcher& dispatcher)
{
    ++m_round;
    for (int i = 0; i < dispatcher.getNumManifolds(); ++i) {
        const btPersistentManifold& two = *dispatcher.getManifoldByIndexInternal(i);
        for (int k = 0; k < two.getNumContacts(); ++k) {
            const btManifoldPoint& point = two.getContactPoint(k);
            // A point 0.08 apart that pushed nothing is skipped; with an impulse it counts, for
            // there the two did meet.
            if (point.getDistance() > SKIN && point.getAppliedImpulse() == 0) continue;
            note(solidOf(*two.getBody0(), point.m_index0), solidOf(*two.getBody1(), point.m_index1),
                 {ours(point.getPositionWorldOnB()), ours(point.m_normalWorldOnB)});
        }
    }
}

namespace {
struct Overlap : btCollisionWorld::ContactResultCallback {
    const btCollisionObject*      trigger = nullptr;
    std::optional<Contact::Point> found;

    btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper* first, int, int, const btCollisionObjectWrapper*, int,
                             int) override
    {
        // Bullet's normal points towards the object that it passes first, and that may be either
        // of the two.
        const float towardsTrigger = first->getCollisionObject() == trigger ? 1 : -1;
        if (point.getDistance() <= 0) found = {ours(point.getPositionWorldOnB()), ours(point.m_normalWorldOnB) * towardsTrigger};
        return 0;
    }
};
}

static std::optional<Contact::Point> overlapOf(btCollisionWorld& world, Solid& trigger, Solid& other)
{
    // Made for this one test and not added to the world; the shapes stay owned by their solids.
    btCollisionObject a, b;
    a.setCollisionShape(trigger.shape().get());
    b.setCollisionShape(other.shape().get());
    a.setWorldTransform(trigger.place);
    b.setWorldTransform(other.place);
    Overlap overlap;
    overlap.trigger = &a;
    world.contactPairTest(&a, &b, overlap);
    return overlap.found;
}

// Triggers take no part in the simulation: it is enough to look where everything stands after it.
void Contacts::noteTriggers(btCollisionWorld& world, std::list<Solid>& solids)
{
    ++m_round;
    for (Solid& trigger : solids) {
        if (!trigger.isThere || !trigger.isTrigger) continue;
        for (Solid& other : solids) {
            // The same carrier: one body's own colliders, or no body on either side.
            if (!other.isThere || other.carrier == trigger.carrier || (other.isTrigger && other.number < trigger.number)) continue;
            if (!trigger.bounds.meets(other.bounds) || areIgnoring(trigger, other)) continue;
            if (const auto point = overlapOf(world, trigger, other)) note(trigger, other, *point);
        }
    }
}

// ---- Telling

void Contacts::tell(Pair& pair, Moment moment)
{
    static constexpr struct {
        void (Component::*callback)(const Contact&);
        const char* name;
    } CALLBACKS[] = {
        {&Component::contactBegan, "contactBegan"},
        {&Component::contactStays, "contactStays"},
        {&Component::contactEnded, "contactEnded"},
    };
    if (moment == ENDED) pair.points.clear();
    for (const Ref<Collider>& collider : pair.colliders)
        if (!collider || !collider->isThere()) return;

    // Both are told, also when the first destroys the second.
    for (const int own : {0, 1}) {
        const Ref<Collider>& mine  = pair.colliders[own];
        const Ref<Collider>& its   = pair.colliders[1 - own];
        const Ref<Object>    other = !pair.isTrigger && pair.carriers[1 - own] ? pair.carriers[1 - own] : Ref<Object>(its->object);
        const auto [at, normal]    = pair.points.empty() ? Contact::Point{} : pair.points.front();
        const Contact contact{other, its, mine, pair.isTrigger, at, normal, pair.points};

        const auto tellOn = [&](Object& object) {
            if (!object.active()) return;
            const auto callback = CALLBACKS[moment].callback;
            Engine::tellAll(object, CALLBACKS[moment].name, [&](Component& component) { (component.*callback)(contact); });
        };
        tellOn(*mine->object);
        if (pair.carriers[own] && pair.carriers[own].get() != mine->object) tellOn(*pair.carriers[own]);
        // The contact only looks at these points, so they turn after the first side was told. The
        // second pass turns them back.
        for (Contact::Point& point : pair.points) point.normal = -point.normal;
    }
}

void Contacts::tell()
{
    for (auto& [key, pair] : m_before)
        if (!m_now.contains(key)) tell(pair, ENDED);
    // Sleep holds back `stays` alone: a sleeping pair still begins and ends.
    for (auto& [key, pair] : m_now)
        if (!m_before.contains(key)) tell(pair, BEGAN);
        else if (!pair.isAsleep) tell(pair, STAYS);
    m_before = std::exchange(m_now, {});
    m_round  = 0;
}
