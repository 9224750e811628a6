/*
 * Squeezes two sauce bottles over passing food, and checks the count, the change to the next food
 * and the guide lines. Tests that need a certain kind of food play on with addSauces until it
 * comes. That can raise the count on the way, so they compare it with a value taken just before
 * their own squeeze.
 */
#include "engine/content/Content.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/tool_source_bottle_Base.hpp"
#include "game/MG/MG316/MG316_SauceGake.hpp"
#include "tests/game/MG/MG316_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

using Food = MG316_SauceGake_Ingred;

constexpr const char* SCENE = "MG316_SauceGake";

// Returns when the game waits with a food that lacks exactly this. It has no time limit of its
// own, so the scene must bring such a food sooner or later.
void waitForFood(Cook& cook, MG316_COMMAND_TYPE lacks)
{
    const auto game = cook.game<MG316_SauceGake>();
    while (!game->isWaitingForPlayer() || game->GetIngred()->GetCommandType() != lacks) addSauces(cook);
}

}

TEST(AddingSauces, isFair) { expectFairGame(SCENE, 0, addSauces); }

TEST(AddingSauces, tooMuchOrTheWrongOneSpurtsOverTheScreen)
{
    // With the same bottle 0.5 s counts, while 0.1 s is too short and 2 s too long. The wrong
    // bottle fails though its 0.3 s lies between them.
    struct {
        const char* what;
        int         bottle;
        float       seconds;
        int         counted;
    } cases[] = {
        {"the right length", Food::L, 0.5f, 1},
        {"too short", Food::L, 0.1f, 0},
        {"too long", Food::L, 2, 0},
        {"the wrong bottle", Food::R, 0.3f, 0},
    };
    for (const auto& c : cases) {
        Cook cook(SCENE, 1);
        cook.strip(c.what, 0.25f);
        cook.waitForPlay();
        waitForFood(cook, MG316_COMMAND_TYPE::L);
        const int  before = MG_Count::getMgCntNow();
        const auto food   = cook.game<MG316_SauceGake>()->GetIngred();
        cook.hold(cook.game<MG316_SauceGake>()->p_ItemTask[c.bottle], c.seconds);
        cook.wait(0.1f);
        EXPECT_EQ(MG_Count::getMgCntNow() - before, c.counted) << c.what;
        cook.waitFor(
            "the next squeeze", [&] { return cook.game<MG316_SauceGake>()->isWaitingForPlayer(); }, 3);
        // A failed squeeze uses up the food just as a good one does, so there is no second try.
        EXPECT_NE(cook.game<MG316_SauceGake>()->GetIngred(), food) << c.what << ": there is one squeeze for each";
    }
}

TEST(AddingSauces, theSecondSauceHasToComeInTime)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    waitForFood(cook, MG316_COMMAND_TYPE::BOTH);
    const auto game   = cook.game<MG316_SauceGake>();
    const auto food   = game->GetIngred();
    const int  before = MG_Count::getMgCntNow();
    // The first sauce is accepted and the game goes on waiting, but the second never comes. The
    // food then has to pass without being counted.
    cook.hold(game->p_ItemTask[Food::L], 0.4f);
    EXPECT_TRUE(game->isWaitingForPlayer());
    cook.waitFor(
        "the next one", [&] { return game->GetIngred() != food; }, 5);
    EXPECT_EQ(MG_Count::getMgCntNow(), before);
}

TEST(AddingSauces, twoFingersAddBothAtOnce)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    waitForFood(cook, MG316_COMMAND_TYPE::BOTH);
    const auto game   = cook.game<MG316_SauceGake>();
    const int  before = MG_Count::getMgCntNow();
    // The last argument tells the fingers apart. Both are down together for 0.4 s, as long as
    // addSauces holds a single bottle.
    cook.touch(game->p_ItemTask[Food::L], 0);
    cook.touch(game->p_ItemTask[Food::R], 1);
    cook.wait(0.4f);
    cook.lift(0);
    cook.lift(1);
    cook.frames(2);
    // Two sauces on one food make one count, not two.
    EXPECT_EQ(MG_Count::getMgCntNow(), before + 1);
}

TEST(AddingSauces, aFingerCanPressOnBothBottlesAllAlong)
{
    addContent("scenes/Guided", "Frame: {like: MG/common/frame}\n"
                                "Game: {like: MG/316/MG316_SauceGake, Stage: {Game: {MG316_SauceGake: {GUIDE_ALL: yes}}}}");
    // Something has been counted before the guides are looked at. By then the usual scene shows
    // none, while GUIDE_ALL keeps two.
    for (const auto& [scene, guides] : {std::pair{SCENE, 0}, {"Guided", 2}}) {
        Cook cook(scene);
        cook.waitForPlay();
        while (MG_Count::getMgCntNow() == 0) addSauces(cook);
        waitForFood(cook, MG316_COMMAND_TYPE::L);
        cook.frames(2);
        const auto game  = cook.game<MG316_SauceGake>();
        // The lines are collected once, when the lambda is made, but their status is read at each
        // call. So the same lambda serves before and during the squeeze.
        const auto shown = [all = game->object->getAllBelow<MG_Line>()] {
            return std::ranges::count_if(all, [](const auto& guide) { return guide->getLineStatus() != INST_OUT; });
        };
        EXPECT_EQ(shown(), guides);
        cook.touch(game->p_ItemTask[Food::L]);
        cook.frames(2);
        EXPECT_EQ(shown(), 0) << "while it squirts";
    }
}

TEST(AddingSauces, whatLacksNothingGoesOnByItself)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    // No bottle is touched after this, so the change to the next food must come from the game
    // itself.
    waitForFood(cook, MG316_COMMAND_TYPE::NONE);
    const auto food = cook.game<MG316_SauceGake>()->GetIngred();
    cook.waitFor(
        "the next one", [&] { return cook.game<MG316_SauceGake>()->GetIngred() != food; }, 2);
}
