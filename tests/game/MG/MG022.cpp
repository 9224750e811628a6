/*
 * Fries pieces in a pot and checks when a tap takes one out, when it comes too early and when it
 * is a miss. PotCook starts the sweet potato scene and finds the pieces by their number in the
 * game's own list. The results are read from the shared counters of MG_Count, where one counts
 * what has been judged and the other what went well.
 */
#include "game/MG/MG022/MG022_Ageru3.hpp"
#include "game/MG/MG022/MG022_Ageru3_Ingred.hpp"
#include "tests/game/MG/MG022_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE        = "MG022_Ageru3";
constexpr int         SWEET_POTATO = 0, CHICKEN = 1, SESAME_BALLS = 2;

struct PotCook : Cook {
    PotCook() : Cook(SCENE, SWEET_POTATO) { waitForPlay(); }

    Ref<MG022_Ageru3_Ingred> piece(int number) const { return game<MG022_Ageru3>()->GetIngreds()[size_t(number)]; }
    int                      inPot() const
    {
        // A piece that sinks back after an early tap still counts as in the pot; one on the dish
        // or at its end doesn't.
        const auto isThere = [](const auto& piece) { return piece->GetMove() != MG022_Ageru3_Ingred::MOVE::DISH && !piece->CheckEnd(); };
        return int(std::ranges::count_if(game<MG022_Ageru3>()->GetIngreds(), isThere));
    }
    void takeOut(int number)
    {
        waitFor("the piece to look out", [&] { return piece(number)->CheckGoodTiming(); });
        tap(piece(number));
    }
};

}

TEST(PotTapping, isFair) { expectFairGame(SCENE, SWEET_POTATO, tapWhatLooksOut); }
TEST(PotTapping, fryingIsFair) { expectFairGame(SCENE, CHICKEN, tapWhatLooksOut); }
TEST(PotTapping, sesameBallsCanBeWonOnHard) { expectSureHandExcels(SCENE, SESAME_BALLS, tapWhatLooksOut); }

TEST(PotTapping, theFirstPieceWaitsAloneForItsTap)
{
    PotCook cook;
    cook.wait(12);
    // Twelve seconds bring no second piece. Once the first is taken out, four are in the pot two
    // seconds later.
    EXPECT_EQ(cook.inPot(), 1);
    cook.takeOut(0);
    cook.wait(2);
    EXPECT_EQ(cook.inPot(), 4);
    EXPECT_EQ(MG_Count::getMgCntMaru(), 1);
}

TEST(PotTapping, aTapTooEarlyOnlyCostsTimeAndTooLateIsAMiss)
{
    PotCook cook;
    cook.strip("mishap");
    cook.takeOut(0);
    // The piece can already be tapped here, but is only just off the bottom, so the tap comes too
    // early.
    cook.waitFor("the next to rise from the bottom",
                 [&] { return cook.piece(1)->CheckCommandTiming() && cook.piece(1)->object->position.y > cook.piece(1)->p_BottomY + 1; });
    cook.tap(cook.piece(1));
    EXPECT_EQ(cook.piece(1)->GetMove(), MG022_Ageru3_Ingred::MOVE::NG_RETURN);
    cook.wait(0.5f);
    // The 1 is piece 0. The early tap on piece 1 has added nothing, and the piece can still be
    // taken out well.
    EXPECT_EQ(MG_Count::getMgCntNow(), 1);
    cook.takeOut(1);
    // The two counters stay equal as long as all goes well, so the first difference is the miss.
    cook.waitFor("what nobody takes out to burn", [&] { return MG_Count::getMgCntNow() > MG_Count::getMgCntMaru(); });
    EXPECT_EQ(MG_Count::getMgCntMaru(), 2);
    cook.wait(2);
}
