#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG121/MG121_Hikiniku.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "tests/game/MG/MG121_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG121_Hikiniku";

}

TEST(Mincer, isFair) { expectFairGame(SCENE, 0, turnCrank); }

TEST(Mincer, throwsItsCrankOffWhenItIsTurnedTooFast)
{
    struct {
        const char* pace;
        float       secondsForATurn;
        bool        fliesOff;
    } cases[] = {{"calm", 0.6f, false}, {"too fast", 0.4f, true}};

    Cook cook(SCENE);
    cook.strip("thrown");
    cook.waitForPlay();
    const auto game = cook.game<MG121_Hikiniku>();
    const Spot axle = Spot::inWorld(game->m_objHandle_Center->worldPosition());
    for (const auto& c : cases) {
        cook.hand.circleSeconds = c.secondsForATurn;
        cook.circle(axle, 90, -6);
        cook.frames(2);
        EXPECT_EQ(bool(findComponent<task_ModelRecovery>()), c.fliesOff) << c.pace;
    }
    cook.wait(0.3f);
    EXPECT_FALSE(SoundManager::IsPlay(SE::SE_HIKINIKU_TSKURU_HANDLE_MAWASU)) << "it lies on the table";
    const int before = game->m_objMGMeter->GetTarget();
    dragBack(cook);
    cook.waitFor("the crank", [&] { return !findComponent<task_ModelRecovery>(); });
    turnCrank(cook);
    EXPECT_GT(game->m_objMGMeter->GetTarget(), before + 8);
}
