/*
 * Runs the blender scene and checks which power accepts a pour and what happens to a pour when the
 * time runs out. BlenderCook has already pressed the switch when a test gets it, because its first
 * pourAndBlend finds the game waiting for that. From there a test waits for a power, swipes the
 * hand and reads the meter.
 */
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG024/MG024_Hand.hpp"
#include "game/MG/MG024/MG024_Main.hpp"
#include "tests/game/MG/MG024_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

using Game = MG024_Main;

constexpr const char* SCENE = "MG024_MultiBlender";

// The blender runs, and a hand waits beside it.
struct BlenderCook : Cook {
    explicit BlenderCook(int variant = 0) : Cook(SCENE, variant)
    {
        waitForPlay();
        pourAndBlend(*this);
    }

    void waitForPower(int power)
    {
        // Both must hold in the same frame: the power alone could match while the game isn't in
        // its rolling state.
        waitFor(fmt::format("power {}", power),
                [&] { return game<Game>()->GetProc() == Game::c_iProc_RandomRoll && game<Game>()->power() == power; });
    }
    void pour() { swipe(game<Game>()->m_cmpLinkedHand, Game::c_fRotInputLine); }
};

}

TEST(MG024_MultiBlender, isFair) { expectFairGame(SCENE, 0, pourAndBlend); }

TEST(MG024_MultiBlender, everyVariantCanBeWon)
{
    for (int variant = 1; variant <= MG024_Tbl::LAST_VARIANT; ++variant) {
        SCOPED_TRACE(variant);
        expectSureHandExcels(SCENE, variant, pourAndBlend);
    }
}

TEST(MG024_MultiBlender, onlyTheGentlePowerTakesWhatIsPoured)
{
    BlenderCook cook;

    struct {
        // The total so far, not the gain of one pour: power 3 leaves it at 0, power 1 makes it 1
        // and power 2 leaves it there, with milk due once more.
        int         power, in;
        const char* next;
    } pours[] = {{3, 0, "ingred_in_67_00_Hakurikiko(Clone)"}, {1, 1, "ingred_in_06_00_Milk(Clone)"}, {2, 1, "ingred_in_06_00_Milk(Clone)"}};

    for (const auto& c : pours) {
        SCOPED_TRACE(c.power);
        cook.waitForPower(c.power);
        cook.pour();
        // Gives the game time to leave the rolling state. Without it the next wait could end at
        // once, on the state from before the pour.
        cook.frames(5);
        cook.waitFor("the next ingredient", [&] { return cook.game<Game>()->GetProc() == Game::c_iProc_RandomRoll; });
        EXPECT_EQ(MG_Meter::getNormaBar_Target(), c.in);
        EXPECT_TRUE(findObject(c.next));
    }
}

TEST(MG024_MultiBlender, aPourOutlastsTheTime)
{
    BlenderCook cook;
    cook.waitForPower(1);
    cook.pour();
    // Set after the swipe, so that the time runs out on a pour that has begun. The grade doesn't
    // matter here, only that the pour still reaches the meter.
    TimeSystem::setLimit(1);
    cook.waitForGrade(5);
    EXPECT_EQ(MG_Meter::getNormaBar_Target(), 1);
}
