/*
 * Tests the noodle cutting game: what counts as a stroke of the knife, and how far the knife moves
 * on after a cut. The finger takes hold of the MG_Grip, and the tests read the play count or the
 * knife's position once the game has had time to react. The second test brings its own scene, to
 * give the noodles different widths.
 */
#include "engine/content/Content.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/tool_hotyo_03.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/MG366/MG366_NoodleCut.hpp"
#include "tests/game/MG/MG366_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG366_NoodleCut";

TEST(NoodleCutting, isFair) { expectFairGame(SCENE, 0, chopNoodles); }

TEST(NoodleCutting, theKnifeHasToComeUpAgain)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG366_NoodleCut>();
    // noodles is the total so far, not what the last move added.
    const auto at   = [&](const char* when, int noodles) {
        cook.wait(0.3f);
        EXPECT_EQ(game->GetPlayCnt(), noodles) << when;
    };
    cook.touch(findComponent<MG_Grip>());
    cook.moveBy({0, -30});
    at("half a stroke", 0);
    // A stroke adds two here, however long it is: this pull gives 2, and going up and down again
    // makes it 4.
    cook.moveBy({0, -150});
    at("a long one", 2);
    cook.moveBy({0, 15});
    cook.moveBy({0, -15});
    at("a tremble", 2);
    cook.moveBy({0, 80});
    cook.moveBy({0, -80});
    at("up and down", 4);
}

TEST(NoodleCutting, theKnifeMovesOnByTheNextNoodlesWidth)
{
    // With CUT_AT_ONCE at 1 a swipe cuts a single noodle, and the unequal widths show which one
    // the knife went by.
    addContent("scenes/Uneven", "Frame: {like: MG/common/frame}\nGame: {like: MG/366/MG366_NoodleCut, Stage: {Game: {MG366_NoodleCut: "
                                "{CUT_AT_ONCE: 1, NOODLE_CUT_PLAY_MAX: 6, DIV_X_NOODLE_CUT_INGRED: [1, 2, 3]}}}}");
    Cook cook("Uneven");
    cook.waitForPlay();
    const auto game = cook.game<MG366_NoodleCut>();
    // The width 1 is missing because the knife moves by the next noodle: 2, then 3, and 3 again
    // when the list has run out.
    for (const float width : {2, 3, 3}) {
        const float before = game->p_ToolObj->GetHotyoObj()->position.x;
        cook.swipe(findComponent<MG_Grip>(), 270);
        cook.wait(0.5f);
        EXPECT_FLOAT_EQ(game->p_ToolObj->GetHotyoObj()->position.x, before + width);
        EXPECT_EQ(findComponent<MG_Line>()->getLineStatus(), INST_IN_WAIT) << "the arrow comes back as if it had been in vain";
    }
}
