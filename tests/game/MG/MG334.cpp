/*
 * Pulls skewers out of the sauce too early, too late and in time, and follows the game through its
 * waits. The mishaps run in one game, so the order of the waits matters: each begins where the one
 * before has ended.
 */
#include "engine/content/Content.hpp"
#include "game/MG/MG334/MG334_SoakingTare.hpp"
#include "tests/game/MG/MG334_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG334_SoakingTare";

TEST(SauceDipping, isFair) { expectFairGame(SCENE, 0, dipSkewers); }

TEST(SauceDipping, aSkewerThatIsPulledTooEarlyIsDippedAgainAndOneThatIsTooLateIsLost)
{
    Cook cook(SCENE, 0, MG_RANK_DEF::EASY);
    cook.strip("mishap");
    cook.waitForPlay();
    const auto game = cook.game<MG334_SoakingTare>();
    cook.waitFor("two pieces", [&] { return game->GetOkIngredNum() == 2; });
    // Two covered pieces are not enough, so this pull is too early and leads to a second dip.
    cook.swipe(game->GetHand(), 90);
    cook.waitFor("hare");
    cook.waitFor("the second dip", [&] { return game->isWaitingForPlayer(); });
    EXPECT_EQ(game->GetOkIngredNum(), 0) << "all have to be covered again";

    // The cook does nothing during the second dip, which makes it too late and loses the skewer.
    cook.waitFor("snail");
    cook.waitFor("another skewer", [&] { return game->isWaitingForPlayer(); });
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
    dipSkewers(cook);
    cook.waitFor("the tick", [] { return MG_Count::getMgCntNow() == 1; });
}

TEST(SauceDipping, aSkewerMayHaveFewerPiecesAndBePulledAnotherWay)
{
    addContent("scenes/OnePiece",
               "Frame: {like: MG/common/frame}\n"
               "Game: {like: MG/334/MG334_SoakingTare, Stage: {Game: {MG334_SoakingTare: {OneKusiIngredNum: 1, CommandRot: 180}}}}");
    Cook cook("OnePiece");
    cook.waitForPlay();
    const auto game = cook.game<MG334_SoakingTare>();
    cook.waitFor("the piece", [&] { return game->IsCoated(); });
    // The scene sets CommandRot to 180, so the pull goes that way and not to 90.
    cook.swipe(game->GetHand(), 180);
    cook.waitFor(
        "the tick", [] { return MG_Count::getMgCntNow() == 1; }, 1);
}
