// Things that fall, fly and bump into each other, 50 times a second. A scene without a Body costs nothing.
//
//     patty: {model: foods/patty, MeshCollider: {material: {bounce: 0.2}}, Body: {detection: CONTINUOUS}}
#pragma once
#include "engine/touch/Collider.hpp"
#include <span>

NAMED_ENUM(Interpolation, NONE, INTERPOLATE)    // the second: shown between its last two steps, as frames do not keep time with them
NAMED_ENUM(Detection, DISCRETE, CONTINUOUS)     // the second: passes through nothing however fast it is, at a cost

// The physics moves its object, with the colliders on it and below it (down to the next Body). A collider without one stands in the way.
// A place that the game writes counts at once, and the speed stays. What the game moves, kinematic or without a Body, pushes what it
// meets and gives it its speed; after a leap of more than LONGEST_MOVE in one step it just appears.
class Body : public Component {
public:
    static constexpr float LONGEST_MOVE = 10;

    float         mass = 1, drag = 0, angularDrag = 0.05f;    // drag: the share of the speed that is lost in a second, about
    float         maxSpin       = 7;
    bool          useGravity    = true;
    bool          isKinematic   = false;    // moves as the game says, and rides on its parent
    Interpolation interpolation = Interpolation::NONE;
    Detection     detection     = Detection::DISCRETE;
    bool          holdTurn = false, holdX = false, holdY = false, holdZ = false;    // the physics leaves these alone

    // In the world's axes; read, write and add to them freely. A kinematic body has none.
    vec3 velocity{0};    // units a second
    vec3 spin{0};        // radians a second about each axis

    void takeSettings(const Body& sample);    // all but velocity and spin

    void addImpulse(vec3 impulse);

    void moveTo(vec3 worldPlace) { object->setWorldPosition(worldPlace); }
    void turnTo(quat worldTurn) { object->setWorldRotation(worldTurn); }

    void wake();    // writing its place or speed does so too
    bool isAsleep() const { return m_asleep; }

    void created() override;

private:
    friend class Carrier;
    bool m_asleep = false, m_woken = false;
};

// Beside a Body: hangs it on another one, as the two stand when both are first shown. They do not bump into each other.
class Joint : public Component {
public:
    Ref<Body> to;           // none: on the world
    vec3      anchor{0};    // in its object's space
    vec3      axis{0};      // of a hinge; none: it swings every way

    void created() override;
};

void ignoreContacts(Ref<Collider> one, Ref<Collider> other, bool ignore = true);    // they pass through each other, and nothing is told

// What contactBegan(), contactStays() and contactEnded() are told, on the collider's own object and on the one that carries its Body.
// A trigger needs a Body on one of the two sides, a solid contact one that moves freely and, for "stays", is awake.
// When one of the two is hidden, switched off or destroyed, their contact is over without an end being told.
struct Contact {
    struct Point {
        vec3 at, normal;    // the normal points from the other towards the one that is told
    };

    Ref<Object>   other;    // for a trigger: the other collider's object; else the one that carries its Body, if there is one
    Ref<Collider> otherCollider, ownCollider;
    bool          isTrigger = false;    // one of the two is: nothing bounces off

    vec3                   at{0}, normal{0};    // the first of the points
    std::span<const Point> points;              // for as long as the callback runs; none at the end
};

inline vec3 gravity{0, -98, 0};

// For the engine. In each frame: begin, its steps, then show with the share of a step that has passed since the last.
void beginPhysics();
void stepPhysics(float seconds);
void showPhysics(float share);
