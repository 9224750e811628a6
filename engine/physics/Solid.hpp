// Colliders as Bullet knows them. Only the files of this folder look in here.
#pragma once
#include "engine/physics/Physics.hpp"
#include <btBulletDynamicsCommon.h>

class Carrier;

inline btVector3 bullet(vec3 v) { return {v.x, v.y, v.z}; }
inline vec3      ours(const btVector3& v) { return {v.x(), v.y(), v.z()}; }
inline Axes      ours(const btMatrix3x3& turn) { return {ours(turn.getColumn(0)), ours(turn.getColumn(1)), ours(turn.getColumn(2))}; }

btTransform placeOf(const Pose& pose);    // without its scale; of a mirrored one, x is turned round
btTransform between(const btTransform& from, const btTransform& to, float share);
bool        isNear(vec3 v);                 // Bullet would pass on what is endless, or no number, to all that it touches
bool        canTakePart(Object& object);    // it is shown, has a volume and is not too far away

// Who meets whom: what the game moves meets only what moves freely.
enum Group { NOBODY = 0, FREE = 1, MOVED = 2 };

// What the game places. In a step it travels from its last place to the new one, so that it gives its speed to what it meets.
struct Mover {
    btRigidBody body{{0, nullptr, nullptr}};
    btTransform from = btTransform::getIdentity(), to = from;
    float       turn = 0;    // radians between the two

    void enter(btDynamicsWorld& world, btCollisionShape& shape, Group meets);
    void leave(btDynamicsWorld& world);
    void aim(const btTransform& place, float seconds);
    void pass(float share) { body.setWorldTransform(moves() ? between(from, to, share) : to); }
    bool moves() const { return body.getActivationState() != ISLAND_SLEEPING; }
};

class Solid {
public:
    const Ref<Collider> collider;
    const int           number;    // in order of creation

    // As of the last look().
    bool        isThere = false, isTrigger = false;
    Carrier*    carrier = nullptr;    // of the nearest Body, here or above
    btTransform place   = btTransform::getIdentity();
    Bounds      bounds;

    Mover mover;    // in the world unless it is a trigger or a free body carries it

    Solid(Ref<Collider> collider, int number);
    Solid(const Solid&) = delete;

    void look();
    bool isCarriedFreely() const;
    bool isObstacle() const { return isThere && !isTrigger && !isCarriedFreely(); }

    const std::shared_ptr<btCollisionShape>& shape();         // made when first needed, and anew when its size has changed
    std::shared_ptr<btCollisionShape>        shapeInWorld;    // the mover's

private:
    struct Form {
        enum Kind { NONE, BOX, BALL, CAPSULE, HULL, MESH } kind = NONE;
        vec3                             size{0};    // half a box, a radius and a length, or a mesh's scale
        std::shared_ptr<const Triangles> triangles;
    };
    Form                              measure();
    std::shared_ptr<btCollisionShape> makeShape() const;

    Form                              m_form;
    std::shared_ptr<btCollisionShape> m_shape;
};
