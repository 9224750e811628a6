// The kitchen in which the next step of a recipe is chosen.
#pragma once

class Menu_GameSelect {
public:
    // Lets go of what it keeps between scenes. bFullDestroy: the kitchen set and Zefa too; bFile_GameSelect: the recipe's files too.
    static void ReleaseAll(bool bFullDestroy = true, bool bFile_GameSelect = false);
};
