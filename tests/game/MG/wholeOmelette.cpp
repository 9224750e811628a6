#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "tests/game/MG/OmeletteSteps.hpp"
#include "tests/player/RecipeCook.hpp"

TEST(WholeOmelette, isCookedFromItsFirstStepToItsLast)
{
    RecipeCook cook(RECIPE_NO_DEF::_003);
    for (int step = 0; step < std::ssize(OMELETTE_STEPS); ++step) {
        const auto& [food, hand] = OMELETTE_STEPS[step];
        cook.strip(food);
        EXPECT_EQ(cook.cookStep(step, hand), MINIGAMESCORE::GOOD) << food;
        EXPECT_FALSE(Menu_GameSelect::GetList_Entry(food)) << food << " is still in the kitchen";
    }
    cook.waitForScene("Menu_RecipeResult");
}
