// Praise at a food's lower edge, where it hides nothing.
#pragma once
#include "engine/Component.hpp"

class eff_PT_ox;

Ref<eff_PT_ox> markBelow(Ref<Object> food);    // the tick among hearts; it goes with the food, and shrinks with it
vec2           lowerEdge(Ref<Object> food);    // in pixels from where the screen shows the food, for any other effect
