// The example of game/MG/README.md, as it stands there.
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/input/ktCommon.hpp"
#include "game/tasks/Counting.hpp"
#include "tests/player/Cook.hpp"

#include <gtest/gtest.h>

// Tap the egg five times.
class MG016_Tap : public MG_RoutineMain {
public:
    float SQUASH_CNT = 20;

    Ref<Object> p_Egg;

    void InitSet() override;

private:
    Routine play() override;
};

CONTENT(MG016_Tap, inherited<MG_RoutineMain>, SQUASH_CNT, p_Egg);

void MG016_Tap::InitSet()
{
    claimItem(foodItem(variant(0)), {p_Egg}, p_Egg->worldPosition());
    setQuota(CLEAR_MAX);
}

Routine MG016_Tap::play()
{
    while (s_ClearNum < CLEAR_MAX) {
        co_await playerTo([this] { return ktCommon::chkTPcellJust(p_Egg); });
        for (float count = 0; !countTo(count, SQUASH_CNT); co_await nextFrame()) p_Egg->scale.y = 1 - 0.3f * halfWave(count / SQUASH_CNT);

        MG_Count::plusMgCnt();
        markRight(p_Egg);
        ++s_ClearNum;
    }
}

TEST(MG016_Tap, isFair)
{
    addContent("MG/016/MG016_Tap", R"(
like: MG/common/game
Stage:
  Game:
    MG016_Tap: {CLEAR_MAX: 5, p_TimeLimit: 600, p_Egg: egg}
  egg: {model: egg, Ball: {margin: 2}}
)");
    addContent("scenes/MG016_Tap", R"(
Frame: {like: MG/common/frame}
Game:  {like: MG/016/MG016_Tap}
)");
    expectFairGame("MG016_Tap", 0, [](Cook& cook) { cook.tap(cook.game<MG016_Tap>()->p_Egg); });
}
