#include "game/MG/MG037/MG037_DivideKimi.hpp"
#include "tests/game/MG/MG037_Hand.hpp"
#include "tests/player/Cook.hpp"

using enum DIVIDE_KIMI_ANIM_KIND_;

static constexpr const char* SCENE = "MG037_DivideKimi";

TEST(YolkParting, isFair) { expectFairGame(SCENE, 0, passYolk); }

TEST(YolkParting, theGapDecidesHowTheYolkHops)
{
    const Cook cook(SCENE);
    for (const auto& [gap, kind] :
         {std::pair{2.9f, NG_NEAR}, {3.f, OK_NEAR}, {6.f, OK}, {8.f, OK_FAR}, {9.4f, OK_JUST}, {10.f, OK_JUST}, {10.1f, NG_FAR}})
        EXPECT_EQ(cook.game<MG037_DivideKimi>()->kindOf(gap), kind) << gap;
}

TEST(YolkParting, anEggIsWonAtOnceOrLostOrNeither)
{
    struct {
        const char* hop;
        float       least, most;
        int         won;
        bool        isNew;    // the next egg is in the left half
    } cases[] = {
        {"too near: all the white comes along", 0.5f, 2, 0, false},
        {"as far as may be: all the white goes", 9.5f, 9.9f, 1, true},
        {"too far: it falls into the bowl", 11.5f, 13, 0, true},
    };
    for (const auto& c : cases) {
        Cook cook(SCENE);
        cook.strip(c.hop);
        cook.waitForPlay();
        const Ref<Object> left = cook.game<MG037_DivideKimi>()->swingingShell();
        passYolkAt(cook, c.least, c.most);
        cook.frames(5);
        cook.waitFor("the next swing", [&] { return cook.game<MG037_DivideKimi>()->isWaitingForPlayer(); });
        EXPECT_EQ(MG_Count::getMgCntNow(), c.won) << c.hop;
        EXPECT_EQ(cook.game<MG037_DivideKimi>()->swingingShell() == left, c.isNew) << c.hop;
    }
}
