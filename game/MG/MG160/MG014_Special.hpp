// A stage that is not cut piece by piece. Such a component stands beside its scr014_FoodSub, and plays it from beginning to end.
#pragma once
#include "game/MG/MG160/MG014_KITCHEN.hpp"

class MG014_Special : public Component {
public:
    void begin(const MG014_KITCHEN& kitchen);
    void Set_End();    // stops where it is

    bool          IsEnd() const { return !m_running; }
    bool          IsDirection() const { return m_bDirection; }    // it does not wait for the player
    virtual float GetCommandEndRatio() const { return 0; }

protected:
    virtual Routine play() = 0;

    // Waits for the player, until that holds.
    template <class Condition> Routine playerTo(Condition holds)
    {
        m_bDirection = false;
        while (!holds()) co_await nextFrame();
        m_bDirection = true;
    }

    MG014_KITCHEN m_Kitchen;

private:
    Running m_running;
    bool    m_bDirection = true;
};
