#include "game/MG/MG049/MG049_Main.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/game/MG/MG049_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

using Wish = MG049_Main::Wish;

constexpr const char* SCENE = "MG049_Saute2";
constexpr int         RICE = 0, BOWS = 1, NOODLES = 2;

void shakeUntil(Cook& cook, Wish wish)
{
    while (cook.game<MG049_Main>()->GetWish() != wish) shakeAndToss(cook);
}

}

TEST(MG049_Saute2, isFairInTheWok) { expectFairGame(SCENE, RICE, shakeAndToss); }
TEST(MG049_Saute2, isFairInThePan) { expectFairGame(SCENE, BOWS, shakeAndToss); }
TEST(MG049_Saute2, noodlesCanBeWonOnHard) { expectSureHandExcels(SCENE, NOODLES, shakeAndToss); }

TEST(MG049_Saute2, whatIsLeftAloneBurns)
{
    for (const Wish last : {Wish::SHAKE, Wish::POUR}) {
        Cook cook(SCENE, BOWS);
        cook.strip(last == Wish::SHAKE ? "burnt" : "burnt-before-the-pour");
        cook.waitForPlay();
        shakeUntil(cook, last);
        EXPECT_EQ(cook.waitForGrade(10), MINIGAMESCORE::BAD_ZERO);
        EXPECT_EQ(zefaGameInfo::GET_MG_ENDCOND(), MINIGAME_ENDCOND_DEF::KOGE);
    }
}

TEST(MG049_Saute2, tossesGoOnUntilOneComesTooLate)
{
    Cook cook(SCENE, NOODLES);
    cook.strip("late");
    cook.waitForPlay();
    const auto game = cook.game<MG049_Main>();

    shakeUntil(cook, Wish::POUR);
    EXPECT_EQ(game->GetSauteCount(), 10);
    shakeUntil(cook, Wish::TOSS);
    EXPECT_EQ(game->GetSauteCount(), 20);
    shakeAndToss(cook);
    cook.waitFor("the next cue", [&] { return game->GetWish() == Wish::TOSS; });
    EXPECT_EQ(game->GetSauteCount(), 30);

    cook.waitFor(
        "the end of the run", [&] { return game->GetWish() == Wish::SHAKE; }, 1);
    shakeUntil(cook, Wish::TOSS);
    EXPECT_EQ(game->GetSauteCount(), 40);

    while (game->GetSauteCount() < 90) shakeAndToss(cook);
    cook.waitFor("the end of the run", [&] { return game->GetWish() == Wish::SHAKE; });
    while (game->GetSauteCount() < 100) shakeAndToss(cook);
    EXPECT_EQ(cook.waitForGrade(2.5f), MINIGAMESCORE::GOOD) << "it prepares no other toss";
}

TEST(MG049_Saute2, whatHasFallenInIsNotThrownUpAgainByAShake)
{
    constexpr float LANDED = 9.5f, HOPS = 12;

    Cook cook(SCENE, RICE);
    cook.waitForPlay();
    shakeUntil(cook, Wish::POUR);
    const Ref<Object> food      = cook.game<MG049_Main>()->GetFood();
    const int         before    = food->childCount();
    bool              hasLanded = false;
    cook.eachFrame              = [&] {
        if (food->childCount() == before) return;

        float highest = 0;
        for (const Ref<Object>& piece : food->children().back()->children()) highest = std::max(highest, piece->position.y);
        hasLanded = hasLanded || highest < LANDED;
        EXPECT_TRUE(!hasLanded || highest < HOPS);
    };
    shakeAndToss(cook);
    for (const float end = cook.seconds() + 3; cook.seconds() < end; cook.frames(4)) cook.stroke(food, 90, 60);
    EXPECT_TRUE(hasLanded);
}
