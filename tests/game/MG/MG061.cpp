#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/tool/tool_handmixer_00.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/MG061/MG061_HandMixer.hpp"
#include "tests/game/MG/MG061_Hand.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG061_HandMixer";

}

TEST(MG061_HandMixer, isFair) { expectFairGame(SCENE, 0, whipFast); }

TEST(MG061_HandMixer, allElseCanBeWhippedOnHard)
{
    for (const int variant : {1, 2}) expectSureHandExcels(SCENE, variant, whipFast);
}

TEST(MG061_HandMixer, aHastyHandMakesTheBowlRunOver)
{
    Cook cook(SCENE, 0, MG_RANK_DEF::HARD);
    cook.hand.circleSeconds = 0.25f;
    cook.strip("mishap");
    cook.waitForPlay();
    const auto game = cook.game<MG061_HandMixer>();
    cook.tap(game->p_HandMixer->GetObj_SwitchR());
    cook.circleUntil(
        "the splats", [] { return bool(findComponent<MG_RecoveryWipe>()); }, game->p_RollCenter, 120);
    EXPECT_TRUE(game->p_HandMixer->object->need("hat")->active()) << "the mixer wears a dollop";

    while (!cook.isOver()) whipFast(cook);
    EXPECT_EQ(cook.waitForGrade(), GOOD) << "it only costs time";
}

TEST(MG061_HandMixer, theSwitchesSetTheSpeed)
{
    Cook cook(SCENE, 0, MG_RANK_DEF::HARD);
    cook.waitForPlay();
    const auto game     = cook.game<MG061_HandMixer>();
    const auto isCircle = [&](int whipped) {
        cook.circle(game->p_RollCenter, 120, -1);
        EXPECT_EQ(game->p_MeterTask->GetTarget(), whipped);
    };

    isCircle(0);
    cook.tap(game->p_HandMixer->GetObj_SwitchB());
    isCircle(1);
    cook.tap(game->p_HandMixer->GetObj_SwitchB());
    isCircle(2);
    cook.tap(game->p_HandMixer->GetObj_SwitchR());
    isCircle(5);

    cook.touch(game->p_HandMixer->GetObj_SwitchB());
    cook.moveAround(game->p_RollCenter, 120, -1);
    cook.lift();
    EXPECT_EQ(game->p_MeterTask->GetTarget(), 5) << "the finger that presses a switch does not whip";
    isCircle(6);
}
