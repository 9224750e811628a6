// The quest board: a window over the recipe book with the three quests of a set.
#pragma once
#include "engine/look/Sprite.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"
#include "game/kitchen/Menu_Window.hpp"

class Quest_Main : public Menu_Window {
public:
    static bool       IsQuestLimitter();    // the book hides its quest button
    static bool       IsUpdate();           // may a new set be offered? Then it is the present one
    static Template<> LoadPresent();        // the dish or tool that the last play has won, if any

    // pat 0: whatever is due, 1: browse. timeUpdate: a new day has begun. None when there is nothing to show.
    static Ref<Quest_Main> Entry(Template<> res, Ref<Object> parent, int pat, const List<Sprite>& resIcons, float x, float y, float z,
                                 Template<> resPresent = {}, bool timeUpdate = false, RECIPE_NO_DEF eLoginGetRecipe = RECIPE_NO_DEF::NONE);

    bool IsProcEnd() const;    // its owner may close it
};
