// A food hops to where it belongs: onto a plate, into a hand.
#pragma once
#include "engine/world/Routine.hpp"

// It hangs there from the first moment on, and lands upright and in its own size. The length is in 60ths of a second.
Routine hopInto(Ref<Object> food, Ref<Object> place, float height, float length, vec3 at = vec3(0), float size = 1);
