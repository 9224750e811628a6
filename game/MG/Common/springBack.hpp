// A food that was squashed, or swells with joy, springs back to its size.
#pragma once
#include "engine/Component.hpp"

void springBack(Ref<Object> food, vec3 from, vec3 size = vec3(1));

constexpr vec3 SQUASHED{1.3f, 0.7f, 1.3f}, SWOLLEN{1.2f};
