// How the dishes of two recipes make one plate.
#pragma once
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"
#include "game/gameflow/zefaGameDef.hpp"

// The plating table, and what was last looked up in it.
struct COMBI_DATA {
    RESULT_PAPA m_eResult = RESULT_PAPA::NONE;    // how well the two dishes go together
};

class Menu_RecipeFood_Combi : public Component {
public:
    static void Get_CombiTable(COMBI_DATA* clsCombiData, RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01);
};
