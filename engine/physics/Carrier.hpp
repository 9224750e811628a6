// Bodies and joints as Bullet knows them. Only the files of this folder look in here.
#pragma once
#include "engine/physics/Solid.hpp"

class Carrier {
public:
    const Ref<Body> body;

    // As of the last look().
    bool isThere = false, isFree = false;

    btRigidBody         rigid{{0, nullptr, nullptr}};    // in the world while it is free; stands at the centre of mass
    std::vector<Solid*> carried;                         // the colliders that it bumps with, in the order of its shape's children
    float               thickness = 1;                   // of the thinnest of them

    explicit Carrier(Ref<Body> body);
    Carrier(const Carrier&) = delete;

    void look();
    bool needsBuilding() const;    // its colliders or its mass have changed
    void build(btDynamicsWorld& world);
    void leave(btDynamicsWorld& world);

    void takeIn(float seconds);    // what the game has written since the last step
    void limitSpin();
    void giveBack();
    void show(float share);    // between its last two steps
    void showTruly();

    btTransform place() const { return rigid.getWorldTransform() * m_centre.inverse(); }    // its object's
    Bounds      bounds() const;

private:
    struct Child {
        std::shared_ptr<btCollisionShape> shape;
        btTransform                       place;    // from the object
    };

    void put(const btTransform& place);
    bool wasWritten() const { return !(body->object->world() == m_known); }

    std::vector<Child>                m_children;
    std::unique_ptr<btCollisionShape> m_shape;
    btTransform                       m_centre = btTransform::getIdentity(), m_before = m_centre;
    float                             m_mass = 0;
    Pose                              m_known;    // the object's, when Bullet and the game last agreed
    bool                              m_isBetween = false;
};

class Coupling {
public:
    const Ref<Joint> joint;
    Carrier *        one = nullptr, *other = nullptr;    // the joint's own and what it hangs on; the second may be none
    Mover            peg;                                // stands in for the side that does not move freely

    explicit Coupling(Ref<Joint> joint) : joint(joint) {}
    Coupling(const Coupling&) = delete;

    void hold(btDynamicsWorld& world, float seconds);    // after the two have taken in what the game wrote
    void leave(btDynamicsWorld& world);

private:
    btTransform frameOn(const Carrier* side) const;

    std::unique_ptr<btTypedConstraint> m_constraint;
    btEmptyShape                       m_nothing;
    btTransform                        m_onOne, m_onOther;    // the anchor, with the hinge's axis as z, as each side's object sees it
    bool                               m_isMeasured = false;
};
