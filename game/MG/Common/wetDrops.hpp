// A few drops spring from a juicy food where the finger or the knife is at work.
#pragma once
#include "engine/Component.hpp"

void wetDrops(Ref<Object> at);
