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

TEST(PastaMachine, onEasyACutBesideTheGuideCounts)
{
    Cook cook(SCENE, 0, MG_RANK_DEF::EASY);
    cook.waitForPlay();
    const auto game = cook.game<MG117_PastaMachine>();
    cook.waitFor("the ribbon", [&] { return game->CheckIngredPosOK(); });
    cook.stroke(Spot::inWorld(game->GetCommandPos()->worldPosition()) + vec2(75, 90), 270, 200);
    EXPECT_EQ(MG_Count::getMgCntNow(), 1);
}
