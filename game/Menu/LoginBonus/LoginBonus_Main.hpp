// The login bonus: a stamp for each new day, and a recipe for each full card.
#pragma once
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"
#include "game/kitchen/Menu_Window.hpp"

class LoginBonus_Main : public Menu_Window {
public:
    static constexpr int c_clsThroughDays = 1;
    static constexpr int c_iStampMax      = 7;

    static bool          IsNextDay();          // true once a day: it notes today's date in the save record
    static RECIPE_NO_DEF IsGetLoginStamp();    // what a full card would open, or NONE
    static bool          IsCompleteReach();    // the next stamp fills the card
};
