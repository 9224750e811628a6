#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "tests/game/MG/MG005_Hand.hpp"
#include "tests/game/MG/MG016_Hand.hpp"
#include "tests/game/MG/MG018_Hand.hpp"
#include "tests/game/MG/MG141_Hand.hpp"
#include "tests/game/MG/OmeletteHands.hpp"
#include "tests/player/RecipeCook.hpp"

TEST(WholeOmelette, isCookedFromItsFirstStepToItsLast)
{
    // clang-format off
    const struct { const char* food; Cook::Moves hand; } steps[] = {
        {"MENU_GameSelect_141_00", grateFood},
        {"MENU_GameSelect_016_00", crackEggs},
        {"MENU_GameSelect_353_00", openMilkBottles},
        {"MENU_GameSelect_005_06", stirBowl},
        {"MENU_GameSelect_018_00", butterPan},
        {"MENU_GameSelect_230_00", makeOmelette},
    };
    // clang-format on

    RecipeCook cook(RECIPE_NO_DEF::_003);
    for (int step = 0; step < std::ssize(steps); ++step) {
        const auto& [food, hand] = steps[step];
        cook.strip(food);
        EXPECT_EQ(cook.cookStep(step, hand), MINIGAMESCORE::GOOD) << food;
        EXPECT_FALSE(Menu_GameSelect::GetList_Entry(food)) << food << " is still in the kitchen";
    }
    cook.waitForScene("Menu_RecipeResult");
}
