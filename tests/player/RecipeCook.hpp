// A player who goes through a recipe: from the kitchen into each mini-game, over its result and back.
#pragma once
#include "game/Menu/Combi/eCOMBI_SELECT_BUTTON.hpp"
#include "tests/player/Cook.hpp"

class RecipeCook : public Cook {
public:
    // As if it had been chosen in the recipe book; the second recipe is for COMBI.
    explicit RecipeCook(RECIPE_NO_DEF recipe, eCOMBI_SELECT_BUTTON choice = eCOMBI_SELECT_BUTTON::MAKE,
                        RECIPE_NO_DEF second = RECIPE_NO_DEF::NONE, PlayerSetUp playing = {});

    // Begins in a menu, and has to find the way to the kitchen.
    explicit RecipeCook(std::string_view scene, PlayerSetUp playing = {});

    void        waitForChoice();    // until the kitchen's icons take touches
    Ref<Object> icon(int step) const;
    void        chooseStep(int step);

    void endGame(MINIGAMESCORE grade);    // cuts any mini-game short
    void leaveResult();
    void buyRetry();    // needs a coin, and a grade below GOOD

    // From the kitchen to the result's end.
    void          skipStep(int step, MINIGAMESCORE grade = MINIGAMESCORE::GOOD);
    MINIGAMESCORE cookStep(int step, const Moves& moves);
};
