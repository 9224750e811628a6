#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/eff_EF_Shock_05.hpp"

// A big bang. It plays like the crack.
class eff_EF_Shock_06 : public eff_EF_Shock_05 {};
