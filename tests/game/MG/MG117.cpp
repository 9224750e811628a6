#include "game/Common/Yaji/ArrowRunner.hpp"
#include "game/MG/MG117/MG117_PastaMachine.hpp"
#include "tests/game/MG/MG117_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG117_PastaMachine";

}

TEST(PastaMachine, isFair) { expectFairGame(SCENE, 0, cutPasta); }
TEST(PastaMachine, stripsAsWellIsFair) { expectFairGame(SCENE, 1, cutPasta); }

TEST(PastaMachine, aPieceOfTheWrongLengthCountsNothing)
{
    struct {
        const char* cut;
        float       length;
        int         right;
    } cases[] = {{"too short", 0.5f, 0}, {"too long", 1.3f, 0}, {"right", 1, 1}};

    Cook cook(SCENE);
    cook.strip("mishap");
    cook.waitForPlay();
    const auto game = cook.game<MG117_PastaMachine>();
    for (const auto& c : cases) {
        cook.waitFor("the ribbon", [&] { return game->isWaitingForPlayer() && game->GetNowSize() >= c.length - 0.04f; });
        cutNow(cook);
        EXPECT_EQ(MG_Count::getMgCntNow(), c.right) << c.cut;
        cook.waitFor("the next one", [&] { return game->isWaitingForPlayer(); });
    }
}

TEST(PastaMachine, whoCopiesTheGuideMayMissItByAFingersWidth)
{
    struct {
        MG_RANK_DEF rank;
        vec2        beside;
    } cases[] = {{MG_RANK_DEF::EASY, {75, 20}}, {MG_RANK_DEF::NORMAL, {75, 20}}, {MG_RANK_DEF::HARD, {20, -50}}};

    for (const auto& c : cases) {
        Cook cook(SCENE, 0, c.rank);
        cook.waitForPlay();
        const auto game = cook.game<MG117_PastaMachine>();
        cook.waitFor("the ribbon", [&] { return game->CheckIngredPosOK(); });
        const List<vec2> shown = findComponent<ArrowRunner>()->m_vec2Path;
        const Spot       place = Spot::inWorld(game->GetCommandPos()->worldPosition()) + c.beside;
        cook.drag(place + shown[2], place + shown[1]);
        EXPECT_EQ(MG_Count::getMgCntNow(), 1) << nameOf(c.rank);
    }
}

TEST(PastaMachine, aGoodCutIsStillSeenWhenTheTimeIsOver)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG117_PastaMachine>();
    cook.waitFor("the ribbon", [&] { return game->CheckIngredPosOK(); });
    cutNow(cook);
    MoveClock::EndClock();
    cook.wait(0.6f);
    EXPECT_FALSE(cook.isOver());
    cook.waitForGrade(1);
}
