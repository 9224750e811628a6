// For food whose shadow nobody misses: in a pot or pan, on a plate that moves along, far away. Whatever moves a shadow has all below it
// drawn again.
#pragma once
#include "engine/Component.hpp"

void throwShadows(Ref<Object> food, bool throwsThem);
