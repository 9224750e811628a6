/*
 * Tests the log cake game by pulling its grip sideways and reading the count of finished strokes.
 */
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/MG389/MG389_Main.hpp"
#include "tests/game/MG/MG389_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG389_Kirikabu";

TEST(LogCake, isFair) { expectFairGame(SCENE, 0, strokeLog); }

TEST(LogCake, aStrokeGoesOnWhereTheFingerLetGo)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG389_Main>();
    // A pull is a touch of its own, so progress must outlast the lift: the first 300 leaves the
    // count at 0, the second makes it 1.
    const auto pull = [&](float length) {
        cook.touch(findComponent<MG_Grip>());
        cook.moveBy({length, 0});
        cook.lift();
        cook.wait(0.1f);
        return game->GetNowPaint();
    };
    EXPECT_EQ(pull(-100), 0) << "the wrong way";
    EXPECT_EQ(pull(300), 0) << "half of it";
    EXPECT_EQ(pull(300), 1) << "the rest";
}
