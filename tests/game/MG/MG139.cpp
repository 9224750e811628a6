#include "game/MG/MG139/MG139_Main.hpp"
#include "tests/game/MG/MG139_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG139_BakeCrepe";

TEST(CrepeBaking, isFair) { expectFairGame(SCENE, 0, bakeCrepe); }
TEST(CrepeBaking, galetteIsFair) { expectFairGame(SCENE, 1, bakeCrepe); }

TEST(CrepeBaking, ladleAndKnifeAreAlsoTakenByTheirHandles)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG139_Main>();
    const auto pull = [&](vec2 handle) {
        const auto wish = game->wish();
        cook.wait(0.3f);    // it is still on its way
        cook.stroke(Spot::inWorld(game->m_objTpSpot->worldPosition()) + handle, 180, 150);
        cook.frames(2);
        EXPECT_NE(game->wish(), wish);
    };
    cook.waitFor("the ladle", [&] { return game->wish() == MG139_Main::POUR; });
    pull({-20, 150});
    while (game->wish() != MG139_Main::TURN_OVER) bakeCrepe(cook);
    pull({200, 0});
}

TEST(CrepeBaking, theBatterIsSpreadClockwiseFirst)
{
    constexpr float RADIUS = 100;

    Cook cook(SCENE, 0, MG_RANK_DEF::EASY);
    cook.waitForPlay();
    const auto game = cook.game<MG139_Main>();
    while (game->wish() != MG139_Main::ROLL) bakeCrepe(cook);
    const Spot pan = Spot::inWorld(game->m_objTpCollider->worldPosition());
    for (const auto& [turns, wish] : {std::pair(3.f, MG139_Main::ROLL), {-1.1f, MG139_Main::ROLL}, {1.1f, MG139_Main::NOTHING}}) {
        cook.circle(pan, RADIUS, turns);
        EXPECT_EQ(game->wish(), wish) << turns << " turns";
    }
}

static void letItBurnAt(MG139_Main::eWish wish, int variant)
{
    Cook cook(SCENE, variant);
    cook.strip("burnt");
    cook.waitForPlay();
    const auto game = cook.game<MG139_Main>();
    while (game->wish() != wish) bakeCrepe(cook);
    cook.waitFor("smoke", [&] { return game->HasScorched(); });
    cook.waitFor("new batter", [&] { return game->wish() == MG139_Main::POUR; });
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
    EXPECT_EQ(cook.play(bakeCrepe), MINIGAMESCORE::GOOD);
}

TEST(CrepeBaking, aCrepeThatWaitsTooLongIsBurntAndBeginsAnew) { letItBurnAt(MG139_Main::SERVE, 0); }
TEST(CrepeBaking, aGaletteThatWaitsTooLongLosesItsStages) { letItBurnAt(MG139_Main::FILL, 1); }
