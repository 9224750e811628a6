// In a routine, how a food comes in:  co_await dropIn(fish);
#pragma once
#include "engine/Component.hpp"

Routine dropIn(Ref<Object> food);    // it is shown, drops onto its place from above, and its name appears
Routine flopIn(Ref<Object> food);    // ... and it is wet: it splashes
