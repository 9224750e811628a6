// A stage that is not cut piece by piece. Such a component stands beside its scr014_FoodSub, and plays it from beginning to end.
#pragma once
#include "game/MG/MG160/MG014_KITCHEN.hpp"
#include "game/MG/frames/MG_Helper.hpp"

class MG014_Special : public MG_Helper {
public:
    void          begin(const MG014_KITCHEN& kitchen);
    virtual float GetCommandEndRatio() const { return 0; }

protected:
    virtual Routine play() = 0;

    MG014_KITCHEN m_Kitchen;
};
