#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG020/MG020_Ingred.hpp"
#include "game/MG/MG020/MG020_Main.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/game/MG/MG020_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

using Game = MG020_Main;

constexpr const char* SCENE  = "MG020_Boil2";
constexpr int         APPLES = 1, CHOCOLATE = 2;

struct PotCook : Cook {
    explicit PotCook(int variant = APPLES) : Cook(SCENE, variant) { waitForPlay(); }

    float heat() const { return game<Game>()->GetKoge(); }
    float done() const { return game<Game>()->GetDone(); }
    void  waitForHeat(float wanted)
    {
        waitFor("the heat", [&] { return heat() >= wanted; });
    }
};

}

TEST(MG020_Main, isFair) { expectFairGame(SCENE, 0, stirPot); }
TEST(MG020_Main, isFairWithChocolate) { expectFairGame(SCENE, CHOCOLATE, stirPot); }

TEST(MG020_Main, everyVariantCanBeWonOnHard)
{
    for (const int variant : {APPLES, 3, 4}) {
        SCOPED_TRACE(variant);
        expectSureHandExcels(SCENE, variant, stirPot);
    }
}

TEST(MG020_Main, cooksInTheBlueHalfAsFastInTheYellowAndNotBeyond)
{
    const struct {
        float       heat;
        float       rate;
        const char* where;
    } moments[] = {{51, 1, "blue"}, {61, 0.5f, "yellow"}, {66, 0, "red"}};

    PotCook cook;
    for (const auto& moment : moments) {
        cook.waitForHeat(moment.heat);
        const float before = cook.done();
        cook.frames(30);
        EXPECT_NEAR((cook.done() - before) * cook.game<Game>()->GetClearMax(), 30 * moment.rate, 0.5f) << moment.where;
    }
}

TEST(MG020_Main, threeQuartersOfATurnCoolThePotInEitherDirection)
{
    PotCook cook;
    for (const float turns : {0.8f, -0.8f}) {
        const float before = cook.heat();
        cook.circle(cook.game<Game>()->m_objLinkedTpCollider, 110, turns);
        EXPECT_LT(cook.heat(), before - 1) << turns;
    }
}

TEST(MG020_Main, whatIsTippedInStartsTheHeatAnew)
{
    PotCook cook;
    while (!isArrowShown("pour arrow")) stirPot(cook);
    EXPECT_NEAR(cook.done(), 0.25f, 0.01f);

    cook.wait(5);
    EXPECT_GT(cook.heat(), Game::c_fParameterKogeDef + 5) << "it burns in the end if nobody flicks";
    stirPot(cook);
    cook.waitFor("the stirring", [&] { return cook.game<Game>()->GetProc() == Game::c_iProc_WaitInput; });
    EXPECT_FALSE(isArrowShown("pour arrow"));
}

TEST(MG020_Main, aStirBurstsTheFatBubble)
{
    PotCook    cook;
    const auto food = cook.game<Game>()->GetIngred();
    cook.waitForHeat(90);
    const float size = food->m_objLinkedBubble->scale.x;
    EXPECT_GT(size, MG020_Ingred::c_fBubbleToBurst);
    cook.circle(cook.game<Game>()->m_objLinkedTpCollider, 110, 0.8f);
    EXPECT_LT(food->m_objLinkedBubble->scale.x, size / 2);
}

TEST(MG020_Main, whatIsLeftAloneBurns)
{
    PotCook cook(CHOCOLATE);
    EXPECT_EQ(cook.waitForGrade(30), BAD_ZERO);
    EXPECT_EQ(zefaGameInfo::GET_MG_ENDCOND(), MINIGAME_ENDCOND_DEF::KOGE);
}
