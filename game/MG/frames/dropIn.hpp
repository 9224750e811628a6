// In a routine, how a food comes in:  co_await dropIn(fish);
#pragma once
#include "engine/Component.hpp"
#include "game/tasks/task_IngredIn.hpp"

// It is shown, drops onto its place from above, and its name appears.
Routine dropIn(Ref<Object> food, float height = task_IngredIn::P_Y_MULTI_START_DEF);
Routine flopIn(Ref<Object> food);    // ... and it is wet: it splashes
