// A hidden tool or hand appears out of the picture and glides to its place, in a third of a second.
#pragma once
#include "engine/world/Object.hpp"

void glideIn(Ref<Object> tool, vec3 from);    // seen from its place
