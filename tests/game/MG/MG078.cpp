#include "game/MG/MG078/MG078_00.hpp"
#include "game/MG/MG078/MG078_Oven.hpp"
#include "game/kitchen/zefaOvenMeter.hpp"
#include "tests/game/MG/MG078_Hand.hpp"
#include "tests/player/Cook.hpp"
#include "tests/player/OwnProcess.hpp"

namespace {

constexpr const char* SCENE = "MG078_Oven";

}

TEST(Oven, isFair) { expectFairGame(SCENE, 0, bakeIt); }

TEST(Oven, allElseCanBeBakedOnHard)
{
    for (int variant = 1; variant < 8; ++variant) expectSureHandExcels(SCENE, variant, bakeIt);
}

TEST(Oven, handleAndTrayAnswerAtTheirEndsToo)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG078_Oven>();
    const struct {
        const char* thing;
        Ref<Object> place;
        vec2        end;
        float       way;
    } cases[] = {
        {"the handle", game->m_HandleLocator, {230, 0}, 270},
        {"the tray", game->m_TrayLocator, {-270, 20}, 90},
        {"the open door's handle", game->m_HandleLocator, {-230, 0}, 90},
    };
    for (const auto& c : cases) {
        cook.waitFor(c.thing, [&] { return game->IsWaiting(); });
        cook.stroke(Spot::inWorld(c.place->worldPosition()) + c.end, c.way, 120);
        cook.frames(2);
        EXPECT_FALSE(game->IsWaiting()) << c.thing;
    }
}

TEST(Oven, whatBecomesOfTheFoodDependsOnTheNeedle)
{
    struct {
        const char*   stopped;
        float         pastTheSector;    // degrees from its middle
        MINIGAMESCORE grade;
        bool          isBurnt;
    } cases[] = {
        {"a little late", 40, MINIGAMESCORE::NORMAL, false},
        {"much too late", 70, MINIGAMESCORE::BAD, true},
    };
    for (const auto& c : cases)
        EXPECT_TRUE(inOwnProcess([&] {
            Cook cook(SCENE, 2, MG_RANK_DEF::HARD);
            cook.strip("late");
            cook.waitForPlay();
            const auto game = cook.game<MG078_Oven>();
            while (!game->GetMeter()) bakeIt(cook);

            const auto dial = game->GetMeter();
            cook.tap(dial->m_StartButton);
            cook.waitFor("the needle", [&] { return std::abs(dial->getMeterPos() - c.pastTheSector) < 5; });
            cook.tap(dial->m_StopButton);
            EXPECT_EQ(cook.waitForGrade(), c.grade) << c.stopped;
            EXPECT_EQ(findComponent<MG078_00>()->burnt->active(), c.isBurnt) << c.stopped;
            return 0;
        }));
}

TEST(Oven, theNeedleMayBeStartedWhileTheDialStillSlidesIn)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto dial  = findComponent<zefaOvenMeter>(Among::ALL);
    const vec2 start = Spot(dial->m_StartButton).pixel();
    while (dial->getState() != ZEFA_OVEN_METER_STATE::EXECUTE)
        if (dial->m_StartButton->active()) cook.tap(start);
        else bakeIt(cook);

    cook.waitFor("the needle", [&] { return std::abs(std::remainder(dial->getMeterPos(), 360.f)) < 5; });
    cook.tap(dial->m_StopButton);
    EXPECT_EQ(cook.waitForGrade(10), MINIGAMESCORE::GOOD);
}
