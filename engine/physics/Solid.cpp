/*
 * Translates the game's objects and colliders into what Bullet needs: places without scale, movers
 * with a speed, and collision shapes. Solid::look() reads a collider each time it is called and
 * throws the shape away when its form has changed; shape() makes it again at the next request.
 * Shapes from the same triangles share one Cooked, which lives as long as one of them does. A
 * solid's carrier must be set before look(), as a free body needs a hull where an obstacle may use
 * the mesh itself.
 */
#include "engine/physics/Solid.hpp"
#include "engine/physics/Carrier.hpp"
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <map>

// ---- Places

btTransform placeOf(const Pose& pose)
{
    // Keeps the direction of z and makes x and y square to it, which drops scale and skew. The
    // result is right-handed even for a mirrored object, whose mirroring then shows up as a
    // negative scale in measure(). The matrix is filled by rows, so the axes are its columns.
    const vec3 z = glm::normalize(pose.axes.z), x = glm::normalize(glm::cross(pose.axes.y, z)), y = glm::cross(z, x);
    return btTransform(btMatrix3x3(x.x, y.x, z.x, x.y, y.y, z.y, x.z, y.z, z.z), bullet(pose.at));
}

btTransform between(const btTransform& from, const btTransform& to, float share)
{
    return btTransform(from.getRotation().slerp(to.getRotation(), share), from.getOrigin().lerp(to.getOrigin(), share));
}

// False also for a place that is no number, since such a comparison fails.
bool isNear(vec3 v) { return glm::length(v) < 1e6f; }

bool canTakePart(Object& object)
{
    if (!object.active()) return false;
    const auto& [axes, at] = object.world();
    // The volume that the axes span. At zero the object is flat, and placeOf() could find no
    // direction for some axis.
    if (isNear(at) && isNear(axes.x) && isNear(axes.y) && isNear(axes.z))
        return std::abs(glm::dot(axes.x, glm::cross(axes.y, axes.z))) > 1e-12f;
    // What has only fallen far is no fault.
    if (!std::isfinite(glm::length(at + axes.x + axes.y + axes.z))) tellFault(object.name, "its place or its size is no number");
    return false;
}

// ---- What the game moves

void Mover::enter(btDynamicsWorld& world, btCollisionShape& shape, Group meets)
{
    body.setCollisionShape(&shape);
    body.setCollisionFlags(btCollisionObject::CF_KINEMATIC_OBJECT);
    // Place and kinematic flag come before adding, because Bullet works out the bounds and the
    // kind of body as it takes it in. `to` must be set by then.
    body.setWorldTransform(to);
    world.addRigidBody(&body, MOVED, meets);
}

void Mover::leave(btDynamicsWorld& world)
{
    if (body.isInWorld()) world.removeRigidBody(&body);
}

void Mover::aim(const btTransform& place, float seconds)
{
    constexpr float SHARPEST_TURN = 1;    // radians in a step; more is a leap

    from = to;
    to   = place;
    // The sine of half the angle is exact for the small turns that count here, where a cosine would read 1.
    btQuaternion change = to.getRotation() * from.getRotation().inverse();
    // A quaternion and its negative are the same turn; this picks the one that goes the shorter
    // way round.
    if (change.w() < 0) change = -change;
    const btVector3 axis(change.x(), change.y(), change.z()), way = to.getOrigin() - from.getOrigin();
    turn = 2 * btAsin(axis.length());

    // Half a unit in a step of 0.02 seconds gives 25 units a second. A leap gets no speed, or it
    // would hurl away what it lands on.
    const bool travels = !(from == to) && way.length() <= Body::LONGEST_MOVE && turn <= SHARPEST_TURN;
    body.setLinearVelocity(travels ? way / seconds : btVector3(0, 0, 0));
    body.setAngularVelocity(travels && turn > 1e-6f ? axis.normalized() * (turn / seconds) : btVector3(0, 0, 0));
    // Forced, because Bullet's plain setter does not leave DISABLE_DEACTIVATION once it is set.
    body.forceActivationState(travels ? DISABLE_DEACTIVATION : ISLAND_SLEEPING);    // awake, it keeps awake what lies on it
}

// ---- Meshes

namespace {
// What takes long to make is shared by all colliders with the same triangles, whatever their scale.
class Cooked {
public:
    explicit Cooked(std::shared_ptr<const Triangles> triangles) : m_triangles(std::move(triangles)) {}

    const std::vector<vec3>& hull();
    btBvhTriangleMeshShape&  mesh();

private:
    std::shared_ptr<const Triangles>        m_triangles;
    std::vector<vec3>                       m_hull;
    // Declared before m_mesh, which points into it and so has to be destroyed first.
    btTriangleMesh                          m_corners;
    std::unique_ptr<btBvhTriangleMeshShape> m_mesh;
};
}

// The outermost corners in some hundred directions, taken as if the mesh were as wide as high: flat things keep their rims.
const std::vector<vec3>& Cooked::hull()
{
    constexpr int STEPS = 2;
    if (!m_hull.empty()) return m_hull;
    const vec3 size = glm::max(m_triangles->bounds.size(), vec3(1e-3f));
    for (int x = -STEPS; x <= STEPS; ++x)
        for (int y = -STEPS; y <= STEPS; ++y)
            for (int z = -STEPS; z <= STEPS; ++z) {
                // Leaves the surface of a 5 by 5 by 5 grid: 125 directions less the 27 inside are
                // 98.
                if (std::max({std::abs(x), std::abs(y), std::abs(z)}) < STEPS) continue;
                // For a plate of 10 by 0.1 by 10 this weighs its height a hundred times more than
                // its width, so both count alike.
                const vec3 outwards = vec3(x, y, z) / size;
                const vec3 corner   = std::ranges::max(m_triangles->corners, {}, [&](vec3 at) { return glm::dot(at, outwards); });
                // Many directions find the same corner; of a cube 8 remain.
                if (std::ranges::find(m_hull, corner) == m_hull.end()) m_hull.push_back(corner);
            }
    return m_hull;
}

btBvhTriangleMeshShape& Cooked::mesh()
{
    if (m_mesh) return *m_mesh;
    const auto& corners = m_triangles->corners;
    // Three corners make a triangle, and one or two left over at the end are skipped. The scale is
    // not in here; makeShape() adds it.
    for (size_t i = 0; i + 2 < corners.size(); i += 3)
        m_corners.addTriangle(bullet(corners[i]), bullet(corners[i + 1]), bullet(corners[i + 2]));
    m_mesh = std::make_unique<btBvhTriangleMeshShape>(&m_corners, true);
    return *m_mesh;
}

static std::shared_ptr<Cooked> cooked(const std::shared_ptr<const Triangles>& triangles)
{
    static std::map<const Triangles*, std::weak_ptr<Cooked>> inUse;
    // Forgets entries that no shape uses. A living Cooked holds its triangles, so their address
    // cannot pass to another mesh while the entry counts.
    std::erase_if(inUse, [](const auto& entry) { return entry.second.expired(); });
    auto found = inUse[triangles.get()].lock();
    if (!found) inUse[triangles.get()] = found = std::make_shared<Cooked>(triangles);
    return found;
}

// ---- Colliders

Solid::Solid(Ref<Collider> collider, int number) : collider(collider), number(number) { mover.body.setUserPointer(this); }

bool Solid::isCarriedFreely() const { return carrier && carrier->isFree; }

// Also finds its place.
Solid::Form Solid::measure()
{
    const Pose& pose = collider->object->world();
    place            = placeOf({pose.axes, pose * collider->centre});
    const Axes turn  = ours(place.getBasis());
    // Measured along the cleaned axes: an x axis of (-2, 0, 0) beside plain y and z gives a scale
    // of -2.
    const vec3 scale(glm::dot(pose.axes.x, turn.x), glm::dot(pose.axes.y, turn.y), glm::dot(pose.axes.z, turn.z));

    // `size` means something else for each kind: half the edges here, the radius for a ball,
    // radius, length and axis for a capsule, the scale for meshes.
    if (const auto* box = dynamic_cast<Box*>(&*collider)) return {Form::BOX, glm::max(glm::abs(box->size * scale) / 2.f, 0.005f), {}};
    if (const auto* ball = dynamic_cast<Ball*>(&*collider)) return {Form::BALL, vec3(ball->worldRadius()), {}};
    if (const auto* capsule = dynamic_cast<Capsule*>(&*collider)) {
        const auto [one, other, radius] = capsule->inWorld();
        return {Form::CAPSULE, {radius, glm::distance(one, other), std::clamp(capsule->axis, 0, 2)}, {}};
    }
    const auto& mesh = dynamic_cast<MeshCollider&>(*collider);
    if (!mesh.triangles()) return {};
    // Bullet's triangle meshes are not made for freely moving bodies and do not meet each other,
    // so triggers and free bodies get hulls.
    return {mesh.isConvex || isTrigger || isCarriedFreely() ? Form::HULL : Form::MESH, scale, mesh.triangles()};
}

void Solid::look()
{
    isThere = collider->isThere() && canTakePart(*collider->object);
    if (!isThere) return;
    isTrigger      = collider->isTrigger;
    bounds         = collider->bounds();
    const Form now = measure();
    isThere        = now.kind != Form::NONE && isNear(now.size) && isNear(bounds.centre());

    // Turning alone changes the last digits of a scale.
    const bool isAlike = glm::distance(now.size, m_form.size) <= 1e-3f * glm::length(now.size);
    // Compared with the form that the shape was made for, so slow growth adds up until it exceeds
    // a thousandth and counts.
    if (isAlike && now.kind == m_form.kind && now.triangles == m_form.triangles) return;
    m_form  = now;
    m_shape = nullptr;
}

std::shared_ptr<btCollisionShape> Solid::makeShape() const
{
    const vec3 size = m_form.size;
    switch (m_form.kind) {
    case Form::BALL: return std::make_shared<btSphereShape>(size.x);
    case Form::CAPSULE:
        if (size.z == 0) return std::make_shared<btCapsuleShapeX>(size.x, size.y);
        if (size.z == 2) return std::make_shared<btCapsuleShapeZ>(size.x, size.y);
        return std::make_shared<btCapsuleShape>(size.x, size.y);
    case Form::HULL:
    case Form::MESH: break;
    default: return std::make_shared<btBoxShape>(bullet(size));
    }
    const auto source = cooked(m_form.triangles);
    // Bullet's scaled mesh only points at the shared one, which would otherwise be freed under it.
    const auto drop   = [source](btCollisionShape* shape) { delete shape; };    // keeps the source as long as the shape
    if (m_form.kind == Form::MESH) return {new btScaledBvhTriangleMeshShape(&source->mesh(), bullet(size)), drop};

    auto* const hull = new btConvexHullShape;
    hull->setMargin(0.02f);
    // `false` puts off the bounds, which are worked out once after the last corner.
    for (const vec3 corner : source->hull()) hull->addPoint(bullet(corner * size), false);
    hull->recalcLocalAabb();
    return {hull, drop};
}

const std::shared_ptr<btCollisionShape>& Solid::shape()
{
    if (!m_shape) {
        m_shape = makeShape();
        // By this pointer mayBump() and mixMaterials() find the collider of a free body's child.
        m_shape->setUserPointer(this);
        // With faces, what lands flat touches with all its corners at once and does not tumble over the first.
        if (m_shape->isPolyhedral()) static_cast<btPolyhedralConvexShape&>(*m_shape).initializePolyhedralFeatures();
    }
    return m_shape;
}
