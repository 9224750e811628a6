/*
 * Checks that a wrong move leaves the cabbage roll at its stage and a right one takes it on.
 * Between moves the tests wait until IsDirection() is false, when the food can be handled again,
 * and then compare Get_Anim().
 */
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/MG233/MG233_Food.hpp"
#include "game/MG/MG233/MG233_Main.hpp"
#include "tests/game/MG/MG233_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG233_MakeCabbageRoll";

TEST(CabbageRolls, isFair) { expectFairGame(SCENE, 0, wrapCabbage); }

TEST(CabbageRolls, onlyWhatIsDoneRightGoesOn)
{
    using enum eMG233_FOOD_ANIM;

    Cook cook(SCENE);
    cook.strip("slips", 0.25f);
    cook.waitForPlay();
    const auto game = cook.game<MG233_Main>();
    const auto food = game->Get_Food();
    while (!food->IsFloured()) wrapCabbage(cook);

    cook.drag(game->OBJ_BOWL, "tray");
    // Gives the drop two frames to take effect, or the wait below could end before the filling has
    // begun to go back.
    cook.frames(2);
    cook.waitFor("the filling to be back", [&] { return !food->IsDirection(); });
    EXPECT_EQ(food->Get_Anim(), APPEAR) << "it fell beside the leaf";
    wrapCabbage(cook);
    cook.waitFor("the first fold", [&] { return !food->IsDirection(); });
    EXPECT_EQ(food->Get_Anim(), UP);

    const auto grip = findComponent<MG_Grip>();
    cook.stroke(Ref<Object>(grip->object), grip->rot() + 180, 75);
    cook.frames(2);
    EXPECT_EQ(food->Get_Anim(), UP) << "the wrong way";
    cook.touch(Ref<Object>(grip->object));
    cook.moveBy({0, 100});
    cook.frames(2);
    cook.waitFor("the next fold", [&] { return !food->IsDirection(); });
    EXPECT_EQ(food->Get_Anim(), RIGHT);

    // The finger has not been lifted since the last fold, so this pull along the next line must do
    // nothing.
    cook.moveTo(food->LOCATER_LINE[1]);
    cook.moveBy({100, 0});
    cook.frames(2);
    EXPECT_FALSE(food->IsDirection()) << "each fold needs a touch of its own";
    cook.lift();
    wrapCabbage(cook);
    EXPECT_TRUE(food->IsDirection());
}
