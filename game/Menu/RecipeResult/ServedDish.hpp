// The dish that has just been cooked, or is looked at again: what both result scenes need to know of it.
#pragma once
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

struct ServedDish {
    static RECIPE_NO_DEF mainRecipe();      // also of a combination
    static RECIPE_NO_DEF secondRecipe();    // NONE for a single recipe
    static bool          isPair();
    static std::string   name();    // a pair's two names stand on two lines

    static void chooseOneIfNone();    // for a scene that is opened alone
};
