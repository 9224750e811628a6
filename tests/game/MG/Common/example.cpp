// The example of game/MG/README.md, as it stands there.
#include "game/MG/Common/MG_Main.hpp"
#include "game/input/ktCommon.hpp"
#include "game/tasks/Counting.hpp"
#include "tests/player/Cook.hpp"

#include <gtest/gtest.h>

// Tap the egg five times.
class MG016_Tap : public MG_Main {
public:
    int   CLEAR_NUM  = 5;
    float SQUASH_CNT = 20;
    int   TIME_LIMIT = 600;

    Ref<Object> p_Egg;

    void InitSet() override;
    void StartSet() override { TimeSystem::setLimit(TIME_LIMIT); }
    void MainFunc() override;

private:
    enum : int { WAIT_TAP = 0, SQUASH = 10 };

    void squash();

    int   s_MoveFlag = WAIT_TAP;
    float s_Cnt      = 0;
};

CONTENT(MG016_Tap, inherited<MG_Main>, CLEAR_NUM, SQUASH_CNT, TIME_LIMIT, p_Egg);

void MG016_Tap::InitSet()
{
    claimItem(foodItem(variant(0)), {p_Egg}, p_Egg->worldPosition());
    setQuota(CLEAR_NUM);
}

void MG016_Tap::MainFunc()
{
    if (!isPlaying()) return;

    switch (s_MoveFlag) {
    case WAIT_TAP:
        if (ktCommon::chkTPcellJust(p_Egg)) s_MoveFlag = SQUASH;
        break;
    case SQUASH: squash(); break;
    }

    holdTimeUp(s_MoveFlag != WAIT_TAP);
    if (MG_Count::getMgCntNow() == CLEAR_NUM || isTimeUp()) _GameMainCommon::GameEndInit();
}

void MG016_Tap::squash()
{
    const bool isOver = countTo(s_Cnt, SQUASH_CNT);
    p_Egg->scale.y    = 1 - 0.3f * halfWave(s_Cnt / SQUASH_CNT);
    if (!isOver) return;

    MG_Count::plusMgCnt();
    s_Cnt      = 0;
    s_MoveFlag = WAIT_TAP;
}

TEST(MG016_Tap, isFair)
{
    addContent("MG/016/MG016_Tap", R"(
like: MG/common/game
Stage:
  Game:
    MG016_Tap: {p_Egg: egg}
  egg: {model: egg, Ball: {margin: 2}}
)");
    addContent("scenes/MG016_Tap", R"(
Frame: {like: MG/common/frame}
Game:  {like: MG/016/MG016_Tap}
)");
    expectFairGame("MG016_Tap", 0, [](Cook& cook) { cook.tap(cook.game<MG016_Tap>()->p_Egg); });
}
