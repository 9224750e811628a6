/*
 * Shells eggs by tapping their pieces and counts how many taps a piece needs before it comes off.
 * The order of the pieces matters, because neighbours share cracks and earlier taps help later
 * ones.
 */
#include "game/MG/MG033/MG033_00.hpp"
#include "game/MG/MG033/MG033_Egg.hpp"
#include "tests/game/MG/MG033_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG033_Egg";

TEST(EggShelling, isFair) { expectFairGame(SCENE, 0, tapShell); }

TEST(EggShelling, aPieceComesOffWhenAllCracksRoundItHaveGrown)
{
    constexpr int MIDDLE = 5, BOTTOM = 7, TOP = 0;

    Cook cook(SCENE);
    cook.waitForPlay();
    const auto egg       = cook.game<MG033_Egg>()->egg();
    const auto tapsUntil = [&](int piece) {
        int taps = 0;
        // Gives up after 20 taps, so a piece that stays on fails the comparison instead of keeping
        // the test running.
        for (; !egg->isOff(piece) && taps < 20; ++taps) cook.tap(spotOnShell(piece));
        return taps;
    };
    EXPECT_EQ(tapsUntil(MIDDLE), 8);
    EXPECT_EQ(tapsUntil(BOTTOM), 1) << "its cracks have grown by the taps beside it, but it wants a tap of its own";
    EXPECT_EQ(tapsUntil(TOP), 8) << "none of its cracks is the middle one's";

    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(1), MINIGAMESCORE::BAD_ZERO) << "no egg is bare";
}
