#include "game/MG/MG071/MG071_Main.hpp"
#include "game/tasks/task_TimeWatch.hpp"
#include "tests/game/MG/MG071_Hand.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG071_Boil_CountDown";

}

TEST(MG071_Boil_CountDown, isFair) { expectFairGame(SCENE, 0, liftAtZero); }

TEST(MG071_Boil_CountDown, sausagesCanBeWonOnHard) { expectSureHandExcels(SCENE, 1, liftAtZero); }

TEST(MG071_Boil_CountDown, zeroMayBeMissedByASecondBeforeOrTwoAfter)
{
    const struct {
        float       framesLeft;
        bool        isRight;
        const char* when;
    } strokes[] = {{90, false, "early"}, {55, true, "a second before"}, {-95, true, "nearly two after"}};

    for (const auto& stroke : strokes) {
        Cook       cook(SCENE);
        const auto game = cook.game<MG071_Main>();
        cook.waitForPlay();
        cook.waitFor("the moment", [&] { return game->IsWaiting() && game->GetTimeWatch()->GetCount() <= stroke.framesLeft; });
        cook.stroke(game->m_objToolReserver, 180, 200);
        cook.wait(1);
        EXPECT_EQ(MG_Count::getMgCntMaru(), stroke.isRight) << stroke.when;
    }
}

TEST(MG071_Boil_CountDown, whatComesOutTooEarlyJumpsBackTwice)
{
    for (const int variant : {0, 1}) {
        Cook       cook(SCENE, variant);
        const auto game = cook.game<MG071_Main>();
        cook.waitForPlay();
        cook.strip(fmt::format("mishap-{}", variant));
        for (const float secondsLeft : {10.f, 5.f, 5.f}) {
            cook.waitFor("the strainer", [&] { return game->IsWaiting(); });
            EXPECT_NEAR(game->GetTimeWatch()->GetCount() / 60, secondsLeft, 0.2f);
            EXPECT_EQ(MG_Count::getMgCntNow(), 0);
            cook.stroke(game->m_objToolReserver, 180, 200);
            cook.waitFor("the strainer to go", [&] { return !game->IsWaiting(); });
        }
        cook.waitFor("the next food", [&] { return game->IsWaiting(); });
        EXPECT_EQ(MG_Count::getMgCntNow(), 1);
        EXPECT_EQ(cook.waitForGrade(), BAD_ZERO);
    }
}
