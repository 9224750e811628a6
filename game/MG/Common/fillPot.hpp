// The kitchen's pot lands empty; then what is in it rises from its bottom.
#pragma once
#include "engine/Component.hpp"

void fillPot(Ref<Object> food);
