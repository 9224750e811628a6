// Begins a recipe as the recipe book does, without the book: for "./play --recipe 3".
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

class RecipeStart : public Component {
public:
    static void Entry(RECIPE_NO_DEF eRecipeNo);

private:
    Routine fetchAndGo();
};
