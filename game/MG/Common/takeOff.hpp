// What comes off a food goes its own way, while the food's animations go on showing all of it.
#pragma once
#include "engine/Component.hpp"

// A copy of the part, which hides it. It stays where the part is seen, and moves with its new parent.
Ref<Object> takeOff(Ref<Object> part, Ref<Object> parent);

void throwAway(Ref<Object> piece);    // it tumbles out of the picture on the right, and is gone after a second
