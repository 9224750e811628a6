// Where objects are in the world.
#include "engine/world/Engine.hpp"
#include <cstring>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

// Signed: axes scaled by 2, 3 and -1 give -6. Below zero they are mirrored, and at zero they are
// flat and have no inverse.
static float volumeOf(const Axes& axes) { return glm::dot(axes.x, glm::cross(axes.y, axes.z)); }

// How far each axis reaches along the same one of a pure turn.
static vec3 scaleAlong(const Axes& turn, const Axes& axes)
{
    return {glm::dot(turn.x, axes.x), glm::dot(turn.y, axes.y), glm::dot(turn.z, axes.z)};
}

// Finds the pose again when the object was written to, or anything above it has moved.
const Pose& Object::world()
{
    // From the root downwards, because settle() reads the parent's m_world and m_moves as they
    // stand.
    if (m_parent) m_parent->world();
    settle();
    return m_world;
}

void Object::settle()
{
    static constexpr vec3 ZERO(0), ONE(1);
    // Compares bits. A NaN thus equals itself and is not worked out again each time; 0 and -0
    // differ, which costs one needless round.
    const auto            isSame = [](const auto& one, const vec3& other) { return std::memcmp(&one, &other, sizeof other) == 0; };

    // A root has no parent to count, so it uses a constant 1. link() sets m_seenParent to 0, which
    // differs from that.
    const uint32_t parentMoves = m_parent ? m_parent->m_moves : 1;
    if (!isSame(angles, m_used.angles) || !isSame(scale, m_used.scale)) {
        const Axes turn = turned(angles);
        m_axes          = {turn.x * scale.x, turn.y * scale.y, turn.z * scale.z};
        m_used.angles   = angles;
        m_used.scale    = scale;
    } else if (m_seenParent == parentMoves && isSame(position, m_used.position)) {
        return;
    }
    m_used.position = position;
    m_seenParent    = parentMoves;
    // Children compare this count with their m_seenParent and so learn that their own poses are
    // out of date.
    ++m_moves;
    if (!m_parent) {
        m_world = {m_axes, position};
        return;
    }
    const Pose& outer = m_parent->m_world;
    m_world.at        = outer * position;
    m_world.axes      = isSame(angles, ZERO) && isSame(scale, ONE) ? outer.axes : outer.axes * m_axes;    // most parts are only moved
}

void Object::setWorld(const Pose& pose)
{
    const auto [axes, at] = m_parent ? inverse(m_parent->world()) * pose : pose;
    position              = at;
    scale                 = {glm::length(axes.x), glm::length(axes.y), glm::length(axes.z)};
    if (scale.x * scale.y * scale.z == 0) return;    // flat: keeps its angles
    // Lengths are never negative, so the mirroring is put on x, whichever axis had it. A scale of
    // 1, 1, -1 comes back as -1, 1, 1 with a half turn about y: the same pose in other numbers.
    // Dividing by the negative x below leaves a pure turn.
    if (volumeOf(axes) < 0) scale.x = -scale.x;
    angles = anglesOf(Axes{axes.x / scale.x, axes.y / scale.y, axes.z / scale.z});
}

void Object::setWorldPosition(vec3 place)
{
    // KEEP is filled in while still in world space, since below a turned parent one world axis can
    // depend on all three local ones.
    place    = keeping(place, worldPosition());
    position = m_parent ? inverse(m_parent->world()) * place : place;
}

bool Object::isBelowTurned() const { return m_parent && (!m_parent->angles.isZero() || m_parent->isBelowTurned()); }

Angles Object::worldAngles() const
{
    // Returns the angles as they were set where it can, because the way through a quaternion may
    // give other numbers for the same turn.
    if (!isBelowTurned()) return angles;
    return angles.isZero() ? m_parent->worldAngles() : anglesOf(worldRotation());
}

void Object::setWorldAngles(vec3 degrees)
{
    const Angles wanted = keeping(degrees, worldAngles());
    if (!isBelowTurned()) angles = wanted;
    else if (vec3(wanted) == vec3(m_parent->worldAngles())) angles = {};
    else setWorldRotation(quatOf(wanted));
}

quat Object::worldRotation() const { return m_parent ? m_parent->worldRotation() * rotation() : rotation(); }

void Object::setWorldRotation(quat turn) { setRotation(m_parent ? glm::conjugate(m_parent->worldRotation()) * turn : turn); }

void Object::lookAt(vec3 place, vec3 up)
{
    // At its own place there is no direction to look along, so the turn stays.
    if (place != worldPosition()) setWorldRotation(lookingAlong(place - worldPosition(), up));
}

vec3 Object::worldScale() { return m_parent ? scaleAlong(turned(worldAngles()), world().axes) : scale; }

vec3 Object::directionToWorld(vec3 direction) const { return worldRotation() * direction; }
vec3 Object::directionToLocal(vec3 direction) const { return glm::conjugate(worldRotation()) * direction; }

void Object::setParent(Ref<Object> parent)
{
    const Pose    was       = world();
    const Angles  turn      = worldAngles();
    // May be read directly, because world() above has just settled the parent.
    const Axes    wasAround = m_parent ? m_parent->m_world.axes : Axes();
    Object* const before    = m_parent;
    hangOn(parent);
    // hangOn() can return without moving the object; its own values must then stay untouched.
    if (m_parent != before) {
        const Axes around = m_parent ? m_parent->world().axes : Axes();
        setWorldPosition(was.at);
        setWorldAngles(turn);
        // Otherwise the scale makes up for the new parent: from an unscaled parent to one scaled
        // by 2, a scale of 1 becomes 0.5. A flat new parent has no inverse, so the scale is left
        // alone.
        if (volumeOf(around) < 0 || volumeOf(wasAround) < 0) setWorld(was);    // in a mirror, turns do not add up
        else if (volumeOf(around) > 0 && around != wasAround) scale = scaleAlong(turned(angles), inverse(Pose{around}).axes * was.axes);
    }
    Engine::wake(*this);
}
