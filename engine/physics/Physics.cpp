/*
 * Runs the simulation behind Body and Joint: it mirrors the game's components in Bullet, steps
 * them and writes the results back. New bodies and joints wait in static lists until step() takes
 * them in. A step first drops what has gone, then works out which carrier each solid belongs to,
 * places bodies, obstacles and joints in that order, simulates in several parts and ends by
 * telling contacts. The one Simulation is made when the first body appears and deleted when no
 * body lives, so code that reaches for s_simulation relies on running inside a step or checks it
 * first.
 */
#include "engine/physics/Physics.hpp"
#include "engine/physics/Carrier.hpp"
#include "engine/physics/Contacts.hpp"
#include <BulletCollision/CollisionDispatch/btCompoundCollisionAlgorithm.h>
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <utility>

CONTENT(Body, mass, drag, angularDrag, maxSpin, useGravity, isKinematic, interpolation, detection, holdTurn, holdX, holdY, holdZ);
CONTENT(Joint, to, anchor, axis);

namespace {
struct World : btDiscreteDynamicsWorld {
    using btDiscreteDynamicsWorld::btDiscreteDynamicsWorld;
    void saveKinematicState(btScalar) override {}    // movers know their own speed
};

// There is one for as long as any Body lives. Its lists keep the order of creation, so that a game runs the same way each time.
class Simulation {
public:
    // Lists, because Bullet's user pointers, `carried` and the links hold plain addresses of these
    // entries, which must not move when others come or go.
    std::list<Solid>    solids;
    std::list<Carrier>  carriers;
    std::list<Coupling> links;

    Simulation();
    ~Simulation();
    void step(float seconds);

private:
    static constexpr unsigned MOST_THINGS = 8192;

    void     dropWhatHasGone();
    void     addWhatIsNew();
    Carrier* carrierOf(const Ref<Body>& body);
    Carrier* carrierAbove(Object& object);
    void     release(Carrier& carrier);
    void     wakeIn(const Bounds& bounds);
    void     wakeAround(const btRigidBody& thing);
    bool     hasRoom() const;
    void     placeObstacle(Solid& solid, float seconds);
    void     placeBody(Carrier& carrier, float seconds);
    void     placeLink(Coupling& link, float seconds);
    int      partsFor(float seconds) const;
    void     simulate(float seconds);

    // Bullet's usual pools are megabytes, laid out in the step that meets the first body. When these are full it takes from the heap.
    static btDefaultCollisionConstructionInfo smallPools()
    {
        btDefaultCollisionConstructionInfo sizes;
        sizes.m_defaultMaxPersistentManifoldPoolSize = sizes.m_defaultMaxCollisionAlgorithmPoolSize = 256;
        return sizes;
    }

    btDefaultCollisionConfiguration m_config{smallPools()};
    btCollisionDispatcher           m_dispatcher{&m_config};
    // Bullet's usual tree sorts by address, and two runs would differ. What lies outside these limits is only found more slowly.
    bt32BitAxisSweep3                   m_broadphase{{-2000, -2000, -2000}, {2000, 2000, 2000}, MOST_THINGS + 1, nullptr, true};
    btSequentialImpulseConstraintSolver m_solver;
    World                               m_world{&m_dispatcher, &m_broadphase, &m_solver, &m_config};
    Contacts                            m_contacts;
    int                                 m_nextNumber = 0;
    bool                                m_isMoving   = false;    // some body is free
};
}

static std::vector<Ref<Body>>                               s_newBodies;
static std::vector<Ref<Joint>>                              s_newJoints;
static std::vector<std::pair<Ref<Collider>, Ref<Collider>>> s_ignored;
static bool                                                 s_ignoredChanged;
static Simulation* s_simulation;    // not freed at the program's end: its colliders may be gone by then

// ---- What the game calls

void Body::created() { s_newBodies.push_back(this); }
void Joint::created() { s_newJoints.push_back(this); }

void Body::takeSettings(const Body& sample) { classOf<Body>().copyFields(this, &sample); }

// An impulse of 10 on a mass of 2 adds 5 units a second. The lower limit keeps a mass of 0 from
// dividing by zero.
void Body::addImpulse(vec3 impulse) { velocity += impulse / std::max(mass, 1e-3f); }

void Body::wake()
{
    // The request is kept for the carrier, while m_asleep changes at once so that isAsleep()
    // answers rightly before the next step.
    m_woken  = true;
    m_asleep = false;
}

void ignoreContacts(Ref<Collider> one, Ref<Collider> other, bool ignore)
{
    const std::pair forth{one, other}, back{other, one};
    // Clears out pairs with a destroyed side and this same pair in either order, so that it is
    // listed once at most. Without `ignore` nothing is put back, and the two bump again.
    std::erase_if(s_ignored, [&](const auto& pair) { return !pair.first || !pair.second || pair == forth || pair == back; });
    if (ignore) s_ignored.push_back(forth);
    // Makes the next step take out and rebuild every free body, however many pairs have changed by
    // then.
    s_ignoredChanged = true;
}

// ---- What Bullet asks

bool areIgnoring(const Solid& one, const Solid& other)
{
    for (const auto& [a, b] : s_ignored)
        if ((a == one.collider && b == other.collider) || (b == one.collider && a == other.collider)) return true;
    // Sorting both pairs of pointers makes the order of the sides irrelevant. A joint that hangs
    // on the world has no second carrier and so ignores nothing.
    for (const Coupling& link : s_simulation->links)
        if (link.one && link.other && std::minmax(link.one, link.other) == std::minmax(one.carrier, other.carrier)) return true;
    return false;
}

// Asked for each child of a free body. A shape without a collider is a whole body, whose children are asked next.
static bool mayBump(const btCollisionShape* one, const btCollisionShape* other)
{
    const auto *a = static_cast<Solid*>(one->getUserPointer()), *b = static_cast<Solid*>(other->getUserPointer());
    return !a || !b || !areIgnoring(*a, *b);
}

static bool mixMaterials(btManifoldPoint& point, const btCollisionObjectWrapper* one, int, int, const btCollisionObjectWrapper* other, int,
                         int)
{
    const auto materialOf = [](const btCollisionObjectWrapper* side) {
        const btCollisionObject& thing = *side->getCollisionObject();
        // A mover may meet Bullet with a single triangle of its mesh, which knows no Solid; there
        // the object itself is asked. In a free body the child shape must tell which collider it
        // is.
        void* const              solid = thing.isKinematicObject() ? thing.getUserPointer() : side->getCollisionShape()->getUserPointer();
        return static_cast<Solid*>(solid)->collider->material;
    };
    const PhysicsMaterial a = materialOf(one), b = materialOf(other);
    // The mean of both sides, so 0.6 against 0.2 gives 0.4, where Bullet by itself would multiply
    // them to 0.12.
    point.m_combinedFriction    = (a.friction + b.friction) / 2;
    point.m_combinedRestitution = (a.bounce + b.bounce) / 2;
    return true;
}

// ---- Coming and going

Simulation::Simulation()
{
    gCompoundChildShapePairCallback = mayBump;
    gContactAddedCallback           = mixMaterials;
    gDeactivationTime               = 0.5f;

    btContactSolverInfo& solver               = m_world.getSolverInfo();
    // At the usual gravity of 98 and 50 steps a second, a step adds 1.96, well below this limit.
    solver.m_restitutionVelocityThreshold     = 4;    // more than gravity adds in a step, or nothing that bounces would come to rest
    solver.m_splitImpulsePenetrationThreshold = 0;    // what overlaps is moved apart, not thrown apart
    // With less a heap creeps on for ever.
    solver.m_numIterations = 16;
    solver.m_solverMode |= SOLVER_USE_2_FRICTION_DIRECTIONS;
}

Simulation::~Simulation()
{
    // Joints go first, as Bullet's constraints point at the bodies they hold. The world is still
    // whole here; its own destructor runs after this body.
    for (Coupling& link : links) link.leave(m_world);
    for (Carrier& carrier : carriers) carrier.leave(m_world);
    for (Solid& solid : solids) solid.mover.leave(m_world);
}

static Bounds grown(const Bounds& bounds, float by) { return {bounds.low - by, bounds.high + by}; }
static Bounds lastBoundsOf(const btRigidBody& thing)
{
    // Where Bullet last had it, not where the game has moved it since. The proxy exists only while
    // the thing is in the world, so callers must make sure of that.
    return {ours(thing.getBroadphaseProxy()->m_aabbMin), ours(thing.getBroadphaseProxy()->m_aabbMax)};
}

void Simulation::wakeIn(const Bounds& bounds)
{
    for (Carrier& carrier : carriers)
        if (carrier.rigid.isInWorld() && !carrier.rigid.isActive() && grown(bounds, 0.1f).meets(carrier.bounds()))
            carrier.rigid.activate(true);
}

// What lay on it must not sleep on in the air.
void Simulation::wakeAround(const btRigidBody& thing)
{
    if (thing.isInWorld()) wakeIn(lastBoundsOf(thing));
}

void Simulation::release(Carrier& carrier)
{
    for (Coupling& link : links)
        if (link.one == &carrier || link.other == &carrier) link.leave(m_world);
    // Waking has to come before leaving, because the bounds it reads disappear with the body's
    // proxy.
    wakeAround(carrier.rigid);
    carrier.leave(m_world);
}

void Simulation::dropWhatHasGone()
{
    links.remove_if([&](Coupling& link) {
        if (!link.joint) link.leave(m_world);
        return !link.joint;
    });
    // Everything is first taken out of the world and only then erased from the lists, for
    // release() still goes through the links and wakes the other carriers.
    for (Carrier& carrier : carriers)
        if (!carrier.body) release(carrier);
    for (Solid& solid : solids) {
        if (solid.collider) continue;
        wakeAround(solid.mover.body);
        solid.mover.leave(m_world);
    }
    carriers.remove_if([](const Carrier& carrier) { return !carrier.body; });
    solids.remove_if([](const Solid& solid) { return !solid.collider; });
}

void Simulation::addWhatIsNew()
{
    for (const auto& body : std::exchange(s_newBodies, {}))
        if (body) carriers.emplace_back(body);
    for (const auto& joint : std::exchange(s_newJoints, {}))
        if (joint) links.emplace_back(joint);
    // Counts the living colliders and adds those beyond the ones already known. With 3 solids and
    // 5 living colliders, the fourth and the fifth are added. This needs the dead solids to be
    // dropped beforehand and allColliders() to keep its order.
    size_t count = 0;
    for (const auto& collider : allColliders())
        if (collider && ++count > solids.size()) solids.emplace_back(collider, m_nextNumber++);
}

Carrier* Simulation::carrierOf(const Ref<Body>& body)
{
    if (!body) return nullptr;
    const auto found = std::ranges::find_if(carriers, [&](const Carrier& carrier) { return carrier.body == body; });
    return found != carriers.end() && found->isThere ? &*found : nullptr;
}

Carrier* Simulation::carrierAbove(Object& object)
{
    // The nearest Body at or above the object wins. One that is not there is passed over, so its
    // colliders go to the next Body further up.
    for (Ref<Object> near = &object; near; near = near->parent())
        if (Carrier* const found = carrierOf(near->get<Body>())) return found;
    return nullptr;
}

// ---- What the game has changed since the last step

bool Simulation::hasRoom() const
{
    // Each joint is counted as if it took a place of its own, whether or not it does.
    const bool isFull = m_world.getNumCollisionObjects() + links.size() >= MOST_THINGS;
    if (isFull) tellFault("physics", "too many things move among each other");
    return !isFull;
}

void Simulation::placeObstacle(Solid& solid, float seconds)
{
    Mover&     mover    = solid.mover;
    const bool isNeeded = m_isMoving && solid.isObstacle(), wasThere = mover.body.isInWorld();
    // A changed form gives a new shape pointer, and Bullet must let go of the old one before
    // shapeInWorld, which keeps it alive, is replaced.
    if (wasThere && (!isNeeded || solid.shape() != solid.shapeInWorld)) {
        wakeAround(mover.body);
        mover.leave(m_world);
    }
    if (!isNeeded) return;
    // aim() takes the last `to` as its start. Set to the present place, the way is zero, and a
    // wall that is shown again 5 units further on strikes nothing on its way there.
    if (!wasThere) mover.to = solid.place;    // it appears here and has no speed from elsewhere
    if (!mover.body.isInWorld()) {
        if (!hasRoom()) return;
        solid.shapeInWorld = solid.shape();
        mover.enter(m_world, *solid.shapeInWorld, FREE);
        wakeAround(mover.body);
    }
    mover.aim(solid.place, seconds);
    if (mover.from == mover.to) return;
    wakeIn(lastBoundsOf(mover.body).with(solid.bounds));    // all along its way
    mover.pass(1);
    // When nothing is awake Bullet does not step and would keep the old bounds, from which the
    // next waking starts.
    m_world.updateSingleAabb(&mover.body);
}

void Simulation::placeBody(Carrier& carrier, float seconds)
{
    if (!carrier.isFree) {
        if (carrier.rigid.isInWorld()) release(carrier);
        return;
    }
    // Taken out and built anew as a whole; release() also undoes its joints, which placeLink()
    // ties again later in the same step.
    if (s_ignoredChanged || carrier.needsBuilding()) {
        release(carrier);
        if (!hasRoom()) return;
        carrier.build(m_world);
    }
    carrier.takeIn(seconds);
}

void Simulation::placeLink(Coupling& link, float seconds)
{
    Carrier* const one   = link.joint->enabled ? carrierOf(link.joint->object->get<Body>()) : nullptr;
    Carrier* const other = carrierOf(link.joint->to);
    // The old constraint must go before the new sides are stored, as it still refers to the old
    // ones.
    if (one != link.one || other != link.other) link.leave(m_world);
    link.one                  = one;
    link.other                = other;
    // A joint whose `to` was set but has no carrier now, being destroyed or hidden, lets go.
    // Otherwise it would be taken for one that hangs on the world.
    const bool hasLostItsHold = link.joint->to.thing && !other;
    if (one && one != other && !hasLostItsHold) link.hold(m_world, seconds);
}

// ---- A step

// Into how many parts it is cut, so that nothing gets farther than a share of a body's thickness in one of them.
int Simulation::partsFor(float seconds) const
{
    constexpr float SHARE  = 0.35f;
    constexpr int   FEWEST = 2, MOST_DISCRETE = 6, MOST_PUSHED = 16, MOST_CONTINUOUS = 64;

    int parts = FEWEST;
    for (const Carrier& carrier : carriers) {
        if (!carrier.rigid.isInWorld() || carrier.carried.empty()) continue;
        // For a thickness of 1 this is 0.35 units. Thinner things count as 0.05, which limits how
        // many parts they can ask for.
        const float  safe = SHARE * std::max(carrier.thickness, 0.05f), own = carrier.rigid.getLinearVelocity().length() * seconds;
        const Bounds bounds = carrier.bounds();
        for (const Solid& solid : solids) {
            if (!solid.isThere || solid.isTrigger || solid.carrier == &carrier) continue;
            const Mover& mover = solid.mover;
            float        its   = 0;
            if (mover.body.isInWorld() && mover.moves())
                its = mover.body.getVelocityInLocalPoint(bullet(bounds.centre()) - mover.to.getOrigin()).length() * seconds;
            // Slow pairs are content with the fewest parts, and what lies out of reach within this
            // step does not matter.
            if (own + its <= safe * FEWEST || !grown(bounds, own + its).meets(solid.bounds)) continue;
            const int most = carrier.body->detection == Detection::CONTINUOUS ? MOST_CONTINUOUS : its > 0 ? MOST_PUSHED : MOST_DISCRETE;
            // At 100 units a second and 50 steps a body gets 2 units far, and 2 / 0.35 is rounded
            // up to 6 parts. At 200 it would take 12, but a discrete body stops at 6 before a
            // standing thing and at 16 before a moving one.
            parts          = std::max(parts, int(std::min(std::ceil((own + its) / safe), float(most))));
        }
    }
    return parts;
}

void Simulation::simulate(float seconds)
{
    const bool isAnyAwake = std::ranges::any_of(carriers, [](const Carrier& one) { return one.rigid.isInWorld() && one.rigid.isActive(); });
    // With all asleep one part still runs, without a step of Bullet, so that the resting contacts
    // are noted again and do not end.
    const int  parts      = isAnyAwake ? partsFor(seconds) : 1;
    for (int part = 0; part < parts; ++part) {
        // With 4 parts the shares are 0, 0.25, 0.5 and 0.75. The full way is the next step's share
        // 0, as aim() starts from the last goal.
        for (Solid& solid : solids) solid.mover.pass(float(part) / parts);
        for (Coupling& link : links) link.peg.pass(float(part) / parts);
        // With 0 substeps Bullet takes the given time as one step of just that length, instead of
        // cutting it into its own sixtieths.
        if (isAnyAwake) m_world.stepSimulation(seconds / parts, 0);
        for (Carrier& carrier : carriers) carrier.limitSpin();
        m_contacts.noteSolid(m_dispatcher);
    }
    if (!isAnyAwake) return;

    // Those above first: a body's place is written as seen from its parent.
    std::vector<std::pair<int, Carrier*>> byDepth;
    for (Carrier& carrier : carriers) {
        if (!carrier.rigid.isInWorld()) continue;
        int depth = 0;
        for (Ref<Object> near = carrier.body->object; near; near = near->parent()) ++depth;
        byDepth.emplace_back(depth, &carrier);
    }
    // Stable, so that bodies of equal depth keep their order of creation and runs stay alike.
    std::ranges::stable_sort(byDepth, {}, &std::pair<int, Carrier*>::first);
    for (const auto& [depth, carrier] : byDepth) carrier->giveBack();
    // The bodies have moved their objects, and the trigger test that follows reads the places and
    // bounds found here.
    for (Solid& solid : solids) solid.look();
}

void Simulation::step(float seconds)
{
    dropWhatHasGone();
    addWhatIsNew();
    for (Carrier& carrier : carriers) carrier.look();
    m_isMoving = std::ranges::any_of(carriers, &Carrier::isFree);
    for (Solid& solid : solids) {
        // The carrier must be known before look(), which makes a hull or a mesh depending on
        // whether it is free. The order in which `carried` fills up is the order that solidOf()
        // relies on for its child numbers.
        solid.carrier = solid.collider->isThere() ? carrierAbove(*solid.collider->object) : nullptr;
        solid.look();
        if (solid.isThere && !solid.isTrigger && solid.isCarriedFreely()) solid.carrier->carried.push_back(&solid);
    }
    for (Carrier& carrier : carriers) placeBody(carrier, seconds);
    for (Solid& solid : solids) placeObstacle(solid, seconds);
    for (Coupling& link : links) placeLink(link, seconds);
    s_ignoredChanged = false;

    if (m_isMoving) simulate(seconds);
    m_contacts.noteTriggers(m_world, solids);
    // Callbacks may create, move or destroy things. Coming last, they disturb none of the loops
    // above, and the next step takes up what they did.
    m_contacts.tell();
}

// ---- The frame

void beginPhysics()
{
    if (!s_simulation) return;
    for (Carrier& carrier : s_simulation->carriers) carrier.showTruly();
}

void stepPhysics(float seconds)
{
    // Without bodies it goes, so that the next scene begins afresh.
    if (s_simulation && std::ranges::none_of(s_simulation->carriers, [](const Carrier& carrier) { return bool(carrier.body); }))
        delete std::exchange(s_simulation, nullptr);
    // Only a new body starts a simulation; joints made earlier wait in their list until then.
    if (!s_simulation && !s_newBodies.empty()) s_simulation = new Simulation;
    if (s_simulation) s_simulation->step(seconds);
}

// With 50 steps a second, a frame 5 milliseconds after the last step passes a share of 0.25.
void showPhysics(float share)
{
    if (!s_simulation) return;
    for (Carrier& carrier : s_simulation->carriers) carrier.show(share);
}
