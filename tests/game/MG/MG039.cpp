#include "engine/touch/Collider.hpp"
#include "game/MG/MG039/scr039_Floor.hpp"
#include "game/MG/MG039/scr039_Food.hpp"
#include "game/MG/MG039/scr039_Hand.hpp"
#include "tests/game/MG/MG039_Hand.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG039_Slicer";

}

TEST(CheeseThrowing, isFair)
{
    expectFairGame(SCENE, 0, [](Cook& cook) { throwCheese(cook); });
}

TEST(CheeseThrowing, whatFallsOnTheTableIsCarriedOff)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const Ref<scr039_Floor> floor = findComponent<scr039_Floor>();
    cook.strip("mishap", 0.25f);
    throwCheese(cook, 40);
    cook.waitFor(
        "the miss", [&] { return floor->IsMiss(); }, 2);
    cook.waitFor(
        "the thief", [] { return bool(findObject("MG_enemy_01_00(Clone)")); }, 1);
    cook.swipe(floor->LOCATER_INPUT, 90);
    EXPECT_EQ(findComponents<scr039_Food>().size(), 1u) << "nothing is thrown meanwhile";
    cook.waitFor(
        "the end of the mark", [&] { return !floor->IsMiss(); }, 2);
    EXPECT_FALSE(findObject("MG_enemy_01_00(Clone)"));

    throwCheese(cook);
    cook.waitFor(
        "the next piece to land", [&] { return floor->Get_OnCount() == 1; }, 2);
}

TEST(CheeseThrowing, theEndOfTheTimeWaitsForAMissOnly)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    throwCheese(cook, 40);
    cook.waitFor(
        "the miss", [] { return findComponent<scr039_Floor>()->IsMiss(); }, 2);
    MoveClock::EndClock();
    cook.frames(2);
    const Ref<Object> hand = findComponent<scr039_Hand>()->object;
    const vec3        rest = hand->position;
    cook.frames(10);
    EXPECT_EQ(hand->position, rest);
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(3), BAD_ZERO);
}

// It is gone, and neither lies on the pizza nor counts as missed.
static void throwInVain(Cook& cook)
{
    throwCheese(cook);
    EXPECT_TRUE(findComponent<scr039_Food>());
    cook.wait(1);
    EXPECT_FALSE(findComponent<scr039_Food>());
    EXPECT_FALSE(findComponent<scr039_Floor>()->IsMiss());
    EXPECT_EQ(findComponent<scr039_Floor>()->Get_OnCount(), 0);
}

TEST(CheeseThrowing, whatIsThrownTooWeaklyFallsBackIntoTheBowl)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    findComponent<scr039_Floor>()->FORCE_JUMP_FORCE /= 10;
    throwInVain(cook);
}

TEST(CheeseThrowing, whatReachesTheFloorsEndIsGone)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const Ref<Object> end = newObject("FloorEnd", findComponent<scr039_Floor>()->object);
    end->position         = {0, 10, -14};
    end->add<Box>()->size = {80, 40, 2};
    throwInVain(cook);
}

TEST(CheeseThrowing, whatLiesOnThePizzaInTimeCounts)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const Ref<scr039_Floor> floor = findComponent<scr039_Floor>();
    cook.swipe(floor->LOCATER_INPUT, 180);
    EXPECT_FALSE(findComponent<scr039_Food>()) << "only upwards";

    while (floor->Get_OnCount() < 11) throwCheese(cook);
    cook.waitFor(
        "the last piece to land", [] { return !findObject("Flying")->childCount(); }, 2);
    while (floor->IsMiss()) cook.frames();
    const int landed = floor->Get_OnCount();
    throwCheese(cook);
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(1), NORMAL);
    EXPECT_EQ(floor->Get_OnCount(), landed) << "not what is still in the air";
}
