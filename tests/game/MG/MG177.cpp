/*
 * Checks which strokes lengthen the dough, which arrow shows while the hand is off, on or rolling,
 * and how the length turns into a grade. Two tests register small scenes of their own with
 * addContent, which has to happen before a Cook opens them by name. Lengths are read from
 * stretched() and compared before and after a stroke.
 */
#include "engine/content/Content.hpp"
#include "game/MG/MG177/MG177_HandNobasu.hpp"
#include "tests/game/MG/MG177_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG177_HandNobasu";

TEST(DoughPulling, isFair) { expectFairGame(SCENE, 0, pullDough); }

TEST(DoughPulling, onlyWhatRollsBecomesLonger)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG177_HandNobasu>();
    const struct {
        const char* what;
        vec2        way;
        bool        stretches;
    } cases[] = {{"held still", {0, 0}, false}, {"sideways", {100, 0}, false}, {"away", {0, 50}, true}, {"back", {0, -50}, true}};
    for (const auto& c : cases) {
        const float before = game->stretched();
        cook.touch(game->dough());
        cook.moveBy(c.way);
        cook.lift();
        // Growth of up to 1 still counts as none, so a tiny change does not fail the still and
        // sideways cases.
        EXPECT_EQ(game->stretched() > before + 1, c.stretches) << c.what;
    }
    cook.touch(game->dough());
    cook.moveBy({0, 200});    // as far as it rolls
    const float before = game->stretched();
    // The finger is still down at the end of the way, so these 60 more must add nothing at all.
    cook.moveBy({0, 60});
    EXPECT_EQ(game->stretched(), before);
}

TEST(DoughPulling, aHandMayLieOnAPieceUntilThatIsTouched)
{
    addContent("scenes/HandFirst",
               "Frame: {like: MG/common/frame}\n"
               "Game: {like: MG/177/MG177_HandNobasu, Stage: {Game: {MG177_HandNobasu: {p_YajiNo: MG_LINE_PAT_TOUCH}}}}");
    Cook cook("HandFirst");
    cook.strip("hand");
    cook.waitForPlay();
    const auto expectArrows = [&](bool hand, bool slide, const char* when) {
        // Two frames give the arrows time to follow the last touch before they are read.
        cook.frames(2);
        EXPECT_EQ(isArrowShown("Yaji01_3D(Clone)"), hand) << when;
        EXPECT_EQ(isArrowShown("Yaji03_3D(Clone)"), slide) << when;
    };
    expectArrows(true, false, "before");
    cook.touch(cook.game<MG177_HandNobasu>()->dough());
    expectArrows(false, true, "touched");
    for (const float way : {60.f, -60.f}) cook.moveBy({0, way});
    expectArrows(false, false, "rolling");
    cook.lift();
    expectArrows(true, false, "let go");
}

TEST(DoughPulling, aSinglePieceIsGradedByItsLength)
{
    addContent("single", "like: MG/177/dough\nMG177_HandNobasu_Ingred: {p_NormaMax: 1, p_CommandMaxLen: 20}");
    addContent("scenes/SinglePiece", "Frame: {like: MG/common/frame}\n"
                                     "Game: {like: MG/177/MG177_HandNobasu, Stage: {Game: {MG177_HandNobasu: {p_FileData: [single]}}}}");
    // Each length gets a Cook of its own, so no dough is carried over. With the full length set to
    // 20, a length of 0 is BAD, 12 is NORMAL and 20 is GOOD.
    for (const auto& [length, grade] : {std::pair{0, MINIGAMESCORE::BAD}, {12, MINIGAMESCORE::NORMAL}, {20, MINIGAMESCORE::GOOD}}) {
        Cook cook("SinglePiece");
        cook.waitForPlay();
        const auto game = cook.game<MG177_HandNobasu>();
        cook.touch(game->dough());
        // The way flips between 10 and -10, so the finger stays near its start while the length
        // grows. For length 0 the loop does not run, and the piece is only touched.
        for (float way = 10; game->stretched() < float(length); way = -way) cook.moveBy({0, way});
        cook.lift();
        MoveClock::EndClock();
        EXPECT_EQ(cook.waitForGrade(10), grade) << length;
    }
}
