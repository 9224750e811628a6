#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/eff_PT_smoke_13.hpp"

// The same holder; one that stands in a scene goes as soon as no particles of its own are left.
class eff_PT_smoke_12 : public eff_PT_smoke_13 {
public:
    void frame() override;
};
