// Something falls into a pot: rings, drops and a plop.
#pragma once
#include "engine/Component.hpp"

enum class eEFF_SIBUKI_COLOR;

void potSplash(Ref<Object> parent, vec3 place, eEFF_SIBUKI_COLOR colour);    // the place counts from the parent
