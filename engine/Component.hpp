// All that a game class stands on. Each of their headers begins with it.
#pragma once
#include "engine/content/Content.hpp"
#include "engine/world/Call.hpp"
#include "engine/world/Chance.hpp"
#include "engine/world/Routine.hpp"
#include "engine/world/World.hpp"
