/*
 * Checks the game of pulling numbered pieces off a tray in order. GetNext() gives the place whose
 * turn it is, and the tests wait until it gives one before they pull. From there they try a wrong
 * piece, a pull that begins on another piece, and a time limit that runs out between two dishes.
 */
#include "game/Common/Yaji/MG_Line.hpp"
#include "tests/game/MG/MG202_Hand.hpp"

namespace {

constexpr const char* SCENE = "MG202_TearLeaf";
constexpr int         PIZZA = 0, PAELLA = 1, CHOCOLATES = 2;

}

TEST(LayingInOrder, isFair) { expectFairGame(SCENE, PIZZA, pullNext); }

TEST(LayingInOrder, afterAWrongPieceTheTrayBeginsAgain)
{
    Cook       cook(SCENE, PIZZA);
    const auto game    = cook.game<MG202_TearLeaf>();
    const auto isTurn  = [&] { return bool(game->GetNext()); };
    // A place still has its piece while its object has children, so this finds a piece that can be
    // pulled but is not next.
    const auto isWrong = [&](const Ref<Object>& place) { return place != game->GetNext() && !place->children().empty(); };
    const auto onTray  = [&] { return std::ranges::count_if(game->GetPlaces(), [](auto& place) { return !place->children().empty(); }); };
    cook.waitForPlay();
    cook.strip("mishap");

    cook.waitFor("the numbers", isTurn);
    pullNext(cook);
    cook.waitFor("the next piece", isTurn);
    const Ref<Object> wrong = *std::ranges::find_if(game->GetPlaces(), isWrong);
    cook.stroke(wrong, 90, 50);
    cook.wait(0.5f);
    // One of the five pieces came off rightly, and the short pull of 50 removed nothing, so four
    // are left.
    EXPECT_EQ(onTray(), 4) << "let go early, it costs nothing";

    cook.swipe(wrong, 90);
    // Two frames pass first, or the wait could be met by the turn that was still open before the
    // swipe.
    cook.frames(2);
    cook.waitFor("new numbers", isTurn);
    // All five pieces are back and the dish number is still 0, so the same dish has begun again.
    EXPECT_EQ(onTray(), 5);
    EXPECT_EQ(game->GetFoodNo(), 0);
}

TEST(LayingInOrder, aPullBelongsToThePieceThatWasTouchedFirst)
{
    Cook       cook(SCENE, PIZZA);
    const auto game = cook.game<MG202_TearLeaf>();
    cook.waitForPlay();
    cook.waitFor("the numbers", [&] { return bool(game->GetNext()); });
    const Ref<Object> next = game->GetNext();
    // Touches the first place, or the last one when the first is next, so the touch does not begin
    // on the next piece. This needs at least two places.
    cook.touch(next == game->GetPlaces().front() ? game->GetPlaces().back() : game->GetPlaces().front());
    cook.moveTo(next);
    cook.moveBy({0, 170});
    EXPECT_EQ(game->GetNext(), next) << "nothing has come off";
    cook.lift();
    cook.frames(2);
    cook.swipe(next, 90);
    cook.frames(2);
    EXPECT_NE(game->GetNext(), next);
}

TEST(LayingInOrder, theArrowMayPointAtEachPieceThatTellsItsNumber)
{
    Cook cook(SCENE, PIZZA);
    cook.waitForPlay();
    cook.game<MG202_TearLeaf>()->NUMBER_YAJI = true;
    cook.wait(0.5f);
    const auto arrow = findComponent<MG_Line>();
    ASSERT_TRUE(arrow);
    EXPECT_NE(arrow->getLineStatus(), INST_OUT);
}

TEST(LayingInOrder, theTimeMayEndBeforeTheNextNumbers)
{
    struct {
        const char* when;
        int         dish;
    } cases[] = {{"while one reads what is new", PIZZA}, {"when there is nothing to read", CHOCOLATES}};
    for (const auto& c : cases) {
        Cook       cook(SCENE, c.dish);
        const auto game = cook.game<MG202_TearLeaf>();
        cook.waitForPlay();
        while (game->GetFoodNo() == 0) pullNext(cook);
        // The first dish is done by now. A limit of 1 runs out within the wait of 2, before
        // another dish can be laid.
        TimeSystem::setLimit(1);
        cook.wait(2);
        EXPECT_TRUE(cook.isOver()) << c.when;
    }
}

TEST(LayingInOrder, theOtherDishesCanBeLaidOnHard)
{
    for (const int variant : {PAELLA, CHOCOLATES}) expectSureHandExcels(SCENE, variant, pullNext);
}
