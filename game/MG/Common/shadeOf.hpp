// The shape of a food or dish, dark and half clear: it marks where that belongs. Take it before the model gets components of its own.
#pragma once
#include "engine/Component.hpp"

Ref<Object> shadeOf(Ref<Object> model);    // beside it, and hidden
