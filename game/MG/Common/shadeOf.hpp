// The shape of a food or dish, half clear: it marks where that belongs. Take it before the model gets components of its own.
#pragma once
#include "engine/Component.hpp"

constexpr vec4 DARK_SHADE{0.36f, 0.16f, 0.22f, 0.42f};

Ref<Object> shadeOf(Ref<Object> model, vec4 colour = DARK_SHADE);    // beside it, and hidden
