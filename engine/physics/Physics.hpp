// Things that fall, fly and bump into each other, 50 times a second.
#pragma once
#include "engine/world/Object.hpp"

// Beside a Box: the physics moves the object. A place that the game writes counts at once. A Box alone only stands in the way.
class Body : public Component {
public:
    float mass        = 1;
    bool  isKinematic = false;    // moves as the game says, and pushes what it meets
    vec3  velocity{0};            // units a second; read and write it freely
    vec3  spin{0};                // radians a second about each axis
};

// What contactBegan() and contactStays() are told.
struct Contact {
    Object& other;
    vec3    at;
    vec3    normal;       // from the other towards the one that is told
    bool    isTrigger;    // one of the two is: nothing bounces off
};

inline vec3 gravity{0, -98, 0};

// For the engine.
class Box;
void addSolid(Box& box);
void stepPhysics(float seconds);
