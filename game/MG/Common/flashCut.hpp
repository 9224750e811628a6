// A blade of light shows for a moment where a knife has cut.
#pragma once
#include "engine/Component.hpp"

void flashCut(Ref<Object> at, float yaw = 0);    // 0: away from the player
