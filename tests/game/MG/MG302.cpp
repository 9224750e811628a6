/*
 * Flicks clams in chosen directions and speeds, and checks which of them leave the tray and which
 * reach the bowl, read from the meter's target. All the speed cases run in one game.
 */
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG302/MG302_Ingred.hpp"
#include "game/MG/MG302/MG302_Main.hpp"
#include "tests/game/MG/MG302_Hand.hpp"
#include "tests/player/GentleHand.hpp"

namespace {

constexpr const char* SCENE = "MG302_PickCherry";

}

TEST(ClamFlicking, isFair) { expectFairGame(SCENE, 1, flickClam); }
TEST(ClamFlicking, isEasyForAGentleHand) { expectGentleHandDoesWell(SCENE, 1, flickClam); }

TEST(ClamFlicking, onlyAGoodSpeedSendsAClamIntoTheBowl)
{
    Cook cook(SCENE, 1);
    cook.strip("speeds");
    cook.waitFor("the tray", [] { return bool(findComponent<MG302_Ingred>()); });
    // This flick comes before play begins, and the target must still be 0 in the first case below.
    cook.swipe(findComponent<MG302_Ingred>(), 90);
    ASSERT_FALSE(MG_Main::isPlaying()) << "so this one does not count";
    cook.waitForPlay();
    TimeSystem::setLimit(0);
    const auto game = cook.game<MG302_Main>();

    struct {
        const char* flick;
        float       way, speed;
        bool        staysOnTray;
        // The meter's target after the case. The good flick stands last because it raises the
        // target, which would spoil a later 0.
        int         inBowl;
    } cases[] = {
        {"slow", 90, 500, true, 0},
        {"very fast", 90, 9000, false, 0},
        {"the wrong way", 270, 3000, true, 0},
        {"good", 90, 3000, false, 1},
    };
    for (const auto& c : cases) {
        const auto clam = waitForClam(cook);
        cook.swipe(clam, c.way, c.speed);
        cook.wait(0.1f);
        if (c.speed > 8000) cook.wait(0.7f);
        cook.waitFor("its effect", [&] { return game->isWaitingForPlayer(); });
        // The count is 1 while the clam is on the list and 0 once it is gone, which matches the
        // bool.
        EXPECT_EQ(std::ranges::count(game->GetIngreds(), clam), c.staysOnTray) << c.flick;
        EXPECT_EQ(game->m_cmpLinkedMeter->GetTarget(), c.inBowl) << c.flick;
    }
}
