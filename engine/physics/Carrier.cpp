/*
 * Links game bodies to Bullet's rigid bodies, and joints to its constraints. look() settles
 * whether a body takes part and is free, build() makes its compound from the carried solids,
 * takeIn() hands over velocity, drag and gravity, and giveBack() fetches the result. The
 * simulation step belongs between these last two, since giveBack() compares with the place
 * takeIn() noted in m_before. For drawing, show() moves the object to a blended place and
 * showTruly() puts it back.
 */
#include "engine/physics/Carrier.hpp"
#include <algorithm>
#include <glm/geometric.hpp>
#include <utility>

static constexpr float RESTING_SPEED = 0.4f, RESTING_SPIN = 0.3f;    // a body that stays below both falls asleep

static btTransform placeOf(const Carrier* carrier)
{
    // No carrier stands for the world itself, so what is measured from it is in world space.
    return carrier ? placeOf(carrier->body->object->world()) : btTransform::getIdentity();
}

// ---- Bodies

Carrier::Carrier(Ref<Body> body) : body(body)
{
    // Bullet keeps this address, so a Carrier must not move in memory.
    rigid.setUserPointer(this);
    // Otherwise adding the body to the world would replace its own gravity with the world's.
    rigid.setFlags(BT_DISABLE_WORLD_GRAVITY);
    rigid.setSleepingThresholds(RESTING_SPEED, RESTING_SPIN);
}

void Carrier::look()
{
    isThere = body->enabled && canTakePart(*body->object);
    isFree  = isThere && !body->isKinematic;
    // needsBuilding() and build() count on this list being filled again after look().
    carried.clear();
    if (!isThere || isFree) return;
    // Only kinematic bodies get here. Bullet does not move them, so they have no velocity, and
    // they count as awake only when woken or written to.
    body->velocity = body->spin = vec3(0);
    body->m_asleep              = !std::exchange(body->m_woken, false) && !wasWritten();
    m_known                     = body->object->world();
}

static bool isAlike(const btTransform& one, const btTransform& other)
{
    float apart = one.getOrigin().distance(other.getOrigin());
    for (int row = 0; row < 3; ++row) apart += one.getBasis()[row].distance(other.getBasis()[row]);
    // The shift and the changes of the three rows are added up; rounding below this sum must not
    // cause a rebuild.
    return apart < 5e-3f;
}

bool Carrier::needsBuilding() const
{
    // The equal count checked here also makes every index below valid for m_children.
    if (!rigid.isInWorld() || m_mass != body->mass || carried.size() != m_children.size()) return true;
    const btTransform here = placeOf(this);
    for (size_t i = 0; i < carried.size(); ++i)
        if (carried[i]->shape() != m_children[i].shape || !isAlike(here.inverseTimes(carried[i]->place), m_children[i].place)) return true;
    return false;
}

void Carrier::build(btDynamicsWorld& world)
{
    // Bullet holds bounds and contacts for a body in its world, so it is taken out before shape
    // and mass change and added again at the end.
    leave(world);
    const btTransform here = placeOf(this);
    btVector3         weighted(0, 0, 0), low, high;
    float             volume = 0;
    m_children.clear();
    thickness = Body::LONGEST_MOVE;
    for (Solid* const solid : carried) {
        const Child& child = m_children.emplace_back(Child{solid->shape(), here.inverseTimes(solid->place)});
        child.shape->getAabb(btTransform::getIdentity(), low, high);
        const vec3 size = ours(high - low);
        // Each solid weighs in with the volume of its box: volumes 1 and 3 at x = 0 and x = 4 put
        // the centre at x = 3. Without any volume the centre is the object's origin.
        weighted += child.place((low + high) / 2) * (size.x * size.y * size.z);
        volume += size.x * size.y * size.z;
        thickness = std::min({thickness, size.x, size.y, size.z});
    }
    m_centre.setOrigin(volume > 0 ? weighted / volume : weighted);

    m_mass           = body->mass;
    const float mass = std::max(m_mass, 1e-3f);    // 0 would mean to Bullet that it stands still
    btVector3   inertia(mass, mass, mass);
    if (m_children.empty()) m_shape = std::make_unique<btEmptyShape>();
    else {
        auto compound = std::make_unique<btCompoundShape>(false);
        // Bullet takes the origin of a shape as its centre of mass, so the children are shifted
        // back by m_centre, and the body's transform below is shifted forward by it.
        for (const Child& child : m_children) compound->addChildShape(m_centre.inverseTimes(child.place), child.shape.get());
        compound->calculateLocalInertia(mass, inertia);
        m_shape = std::move(compound);
    }
    rigid.setCollisionShape(m_shape.get());
    rigid.setMassProps(mass, inertia);
    rigid.setCollisionFlags(btCollisionObject::CF_CUSTOM_MATERIAL_CALLBACK);
    rigid.setCenterOfMassTransform(here * m_centre);
    m_known = body->object->world();
    world.addRigidBody(&rigid, FREE, m_children.empty() ? NOBODY : FREE | MOVED);
    rigid.activate(true);
}

void Carrier::leave(btDynamicsWorld& world)
{
    if (rigid.isInWorld()) world.removeRigidBody(&rigid);
    m_isBetween = false;
}

void Carrier::takeIn(float seconds)
{
    const bool isPlaced = wasWritten();
    // giveBack() copied Bullet's own values into the body, so a difference means that they were
    // changed since.
    const bool isPushed = body->velocity != ours(rigid.getLinearVelocity()) || body->spin != ours(rigid.getAngularVelocity());
    const vec3 pull     = body->useGravity ? gravity : vec3(0);
    if (isPlaced) rigid.setCenterOfMassTransform(placeOf(this) * m_centre);
    // The exchange stands first, so that a wake-up is used up even when another reason holds too.
    if (std::exchange(body->m_woken, false) || isPlaced || isPushed || pull != ours(rigid.getGravity())) rigid.activate(true);
    m_known  = body->object->world();
    m_before = place();

    const vec3 moves(!body->holdX, !body->holdY, !body->holdZ), turns(!body->holdTurn);
    // Dividing slows a body without ever turning it round, however long the step: drag 2 over 0.5
    // s halves the velocity. A held axis gets the factor 0.
    const vec3 velocity = moves * body->velocity / (1 + std::max(body->drag, 0.f) * seconds);
    const vec3 spin     = turns * body->spin / (1 + std::max(body->angularDrag, 0.f) * seconds);
    rigid.setLinearFactor(bullet(moves));
    rigid.setAngularFactor(bullet(turns));
    rigid.setGravity(bullet(pull));
    rigid.setLinearVelocity(bullet(isNear(velocity) ? velocity : vec3(0)));
    rigid.setAngularVelocity(bullet(isNear(spin) ? spin : vec3(0)));
    limitSpin();
}

void Carrier::limitSpin()
{
    const float spin = rigid.getAngularVelocity().length(), most = std::max(body->maxSpin, 0.f);
    // Only the rate shrinks, the axis of the spin stays. As most is at least 0, spin is above 0
    // here and can be divided by.
    if (spin > most) rigid.setAngularVelocity(rigid.getAngularVelocity() * (most / spin));
}

// The reverse of placeOf: the object keeps its scale, also a mirrored one.
static void turn(Object& object, const Axes& worldTurn)
{
    const Axes back = object.parent() ? inverse(object.parent()->world()).axes : Axes();
    // The turn is brought into the parent's space. x is made from y and z, so the basis is
    // right-handed even when the object's scale mirrors it.
    const vec3 y = back * worldTurn.y * object.scale.y, z = back * worldTurn.z * object.scale.z;
    object.angles = anglesOf(ours(placeOf(Pose{{glm::cross(y, z), y, z}}).getBasis()));
}

void Carrier::put(const btTransform& place)
{
    body->object->setWorldPosition(ours(place.getOrigin()));
    // A body whose turn is held keeps the angles it has, instead of getting them back through a
    // conversion.
    if (!body->holdTurn) turn(*body->object, ours(place.getBasis()));
    m_known = body->object->world();
}

void Carrier::giveBack()
{
    body->velocity = ours(rigid.getLinearVelocity());
    body->spin     = ours(rigid.getAngularVelocity());
    body->m_asleep = !rigid.isActive();
    if (!(place() == m_before) || wasWritten()) put(place());    // the second: a body above it has moved
}

void Carrier::show(float share)
{
    m_isBetween = body && body->interpolation == Interpolation::INTERPOLATE && rigid.isInWorld() && rigid.isActive();
    m_isBetween = m_isBetween && !wasWritten();
    // Until showTruly() the object stands at a blended place, which build() and takeIn() must not
    // take for the true one.
    if (m_isBetween) put(between(m_before, place(), share));
}

void Carrier::showTruly()
{
    // The mark is cleared in any case, but an object that was written to in the meantime keeps its
    // new place.
    if (std::exchange(m_isBetween, false) && body && !wasWritten()) put(place());
}

Bounds Carrier::bounds() const
{
    btVector3 low, high;
    rigid.getAabb(low, high);
    return {ours(low), ours(high)};
}

// ---- Joints

// Where the anchor is for the rigid body that stands for this side.
btTransform Coupling::frameOn(const Carrier* side) const
{
    const btTransform& frame = side == one ? m_onOne : m_onOther;
    // The anchors are measured from the object, while the origin of a free rigid body is its
    // centre of mass, hence the conversion. A side that is not free is stood for by the peg, which
    // follows the object's own place and needs none.
    return side && side->isFree ? side->rigid.getWorldTransform().inverseTimes(placeOf(side) * frame) : frame;
}

void Coupling::hold(btDynamicsWorld& world, float seconds)
{
    // Measured once and kept through leave(), so a constraint that is made again holds the first
    // anchors and not wherever the bodies have drifted.
    if (!std::exchange(m_isMeasured, true)) {
        const Pose&       pose = joint->object->world();
        const vec3        axis = joint->axis == vec3(0) ? vec3(0, 0, 1) : glm::normalize(pose.axes * joint->axis);
        // A Bullet hinge turns about the z axis of its frames, so z is laid onto the joint's axis.
        const btTransform anchor(shortestArcQuat({0, 0, 1}, bullet(axis)), bullet(pose * joint->anchor));
        m_onOne   = placeOf(one).inverseTimes(anchor);
        m_onOther = placeOf(other).inverseTimes(anchor);
    }
    const bool isOtherFree = other && other->isFree;
    // Two sides that Bullet does not move leave nothing to hold. other may be null, one may not.
    if (!one->isFree && !isOtherFree) return;

    const btTransform pegged = placeOf(one->isFree ? other : one);
    if (!m_constraint) {
        peg.to = pegged;
        // With one free side the peg takes the part of the other, be it a kinematic body or the
        // world.
        if (!one->isFree || !isOtherFree) peg.enter(world, m_nothing, NOBODY);
        btRigidBody &a = one->isFree ? one->rigid : peg.body, &b = isOtherFree ? other->rigid : peg.body;
        if (joint->axis != vec3(0)) m_constraint = std::make_unique<btHingeConstraint>(a, b, frameOn(one), frameOn(other));
        else m_constraint = std::make_unique<btPoint2PointConstraint>(a, b, frameOn(one).getOrigin(), frameOn(other).getOrigin());
        world.addConstraint(m_constraint.get());
    }
    peg.aim(pegged, seconds);
    // A sleeping body would not follow the peg, so its movement wakes the free side.
    if (peg.body.isInWorld() && !(peg.from == peg.to)) (one->isFree ? one : other)->rigid.activate(true);
}

void Coupling::leave(btDynamicsWorld& world)
{
    if (!m_constraint) return;
    // Bodies at rest on the joint would stay asleep in mid-air once it is gone.
    m_constraint->getRigidBodyA().activate();
    m_constraint->getRigidBodyB().activate();
    // The world holds a plain pointer to the constraint, and the constraint refers to the peg: so
    // it leaves the world first, is destroyed next, and the peg goes last.
    world.removeConstraint(m_constraint.get());
    m_constraint = nullptr;
    peg.leave(world);
}
