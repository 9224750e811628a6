// For food in a pot or pan. In that one's own shadow, more of them that move would only have stove and worktop drawn again all the time.
#pragma once
#include "engine/Component.hpp"

void throwShadows(Ref<Object> food, bool throwsThem);
