// Whose turn it is when several play on one screen. No scene of this edition holds one.
#pragma once
#include "engine/Component.hpp"
#include "game/input/MGMULTI_NO_DEF.hpp"

class _MGMultiSystem : public Component {
public:
    static Ref<_MGMultiSystem> GetComp_MGMultiSystem() { return {}; }

    MGMULTI_NO_DEF GetMGMultiNo_Select() const { return MGMULTI_NO_DEF::NONE; }
};
