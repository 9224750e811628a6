// A food hops to where it belongs: onto a plate, into a hand.
#pragma once
#include "engine/world/Routine.hpp"

// It hangs there from the first moment on, and lands upright and in its own size. The length is in 60ths of a second.
Routine hopInto(Ref<Object> food, Ref<Object> place, float height, float length, vec3 at = vec3(0), float size = 1);

// What is done lines up for the last picture, one after the other: in rows from left to right, a shorter last one centred.
struct Rows {
    int   columns;
    vec3  apart, middle{0};
    float size = 1;
};
void hopIntoRows(Ref<Component> owner, const List<Ref<Object>>& foods, Ref<Object> place, const Rows& rows);
