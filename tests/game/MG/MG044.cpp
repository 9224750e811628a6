#include "engine/content/Content.hpp"
#include "game/MG/MG044/scr044_Food.hpp"
#include "game/MG/MG044/scr044_Kankiri.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "tests/game/MG/MG044_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG044_CanOpen";

void shake(Cook& cook, int strokes, float pause)
{
    const auto can = findComponent<scr044_Food>();
    cook.touch(can->OBJ_KANKIRI->Get_Locater());
    for (int stroke = 0; stroke < strokes; ++stroke) {
        cook.moveBy({0, stroke % 2 == 0 ? 60 : -60}, 2000);
        cook.wait(pause);
    }
    cook.lift();
    cook.frames(2);
}

}

TEST(CanOpening, isFair) { expectFairGame(SCENE, 1, workOpener); }

TEST(CanOpening, aVariantMayHaveSeveralCans)
{
    addContent("scenes/MG044_CanOpen", R"(
Frame: {like: MG/common/frame}
Game:
  like: MG/044/MG044_CanOpen
  Stage: {Game: {MG044_CanOpen: {m_resIngreds: [{m_resFood: [MG/044/MG044_10, MG/044/MG044_10]}]}}}
)");
    Cook cook(SCENE, 0, MG_RANK_DEF::EASY);
    cook.strip("two");
    cook.waitForPlay();
    const auto first = findComponent<scr044_Food>();
    while (first->Get_Score() != MINIGAMESCORE::GOOD) workOpener(cook);
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::NORMAL) << "one of two";
}

TEST(CanOpening, hasteThrowsTheOpenerOffUntilItIsBroughtBack)
{
    Cook cook(SCENE, 1);
    cook.strip("haste");
    cook.waitForPlay();
    const auto can = findComponent<scr044_Food>();
    shake(cook, 5, 0.1f);
    EXPECT_EQ(can->GetHoleNum(), 5);
    const auto slip = findComponent<task_ModelRecovery>();
    ASSERT_TRUE(slip);

    cook.waitFor("the opener on the table", [&] { return !can->IsDirection(); });
    cook.wait(0.7f);
    cook.picture("the way back");
    dragBack(cook);
    cook.waitFor("the opener on the rim", [&] { return !slip && !can->IsDirection(); });

    // Its haste is forgotten: a single quick stroke does no harm.
    shake(cook, 2, 0.1f);
    EXPECT_EQ(can->GetHoleNum(), 6);
    EXPECT_FALSE(findComponent<task_ModelRecovery>());
}

TEST(CanOpening, oneStrokeTooManySpillsTheCanAndAnotherComes)
{
    Cook cook(SCENE, 1, MG_RANK_DEF::EASY);
    cook.strip("spill");
    cook.waitForPlay();
    const auto can = findComponent<scr044_Food>();
    shake(cook, can->GetHoleMax(), 0.3f);
    EXPECT_TRUE(can->IsDirection());

    cook.waitFor("another can", [&] { return !can->IsDirection(); });
    EXPECT_EQ(can->GetHoleNum(), 0);
    EXPECT_EQ(cook.play(workOpener), MINIGAMESCORE::GOOD);
}
