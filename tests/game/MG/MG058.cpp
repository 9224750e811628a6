#include "engine/content/Content.hpp"
#include "game/MG/MG058/MG058_PickBud.hpp"
#include "game/MG/MG058/scr058_Bud.hpp"
#include "game/MG/MG058/scr058_Food.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/game/MG/MG058_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG058_PickBud";

}

TEST(SproutPicking, isFair) { expectFairGame(SCENE, 0, ringSprout); }

TEST(SproutPicking, canBeWonAgainAtOnce)
{
    Cook cook(SCENE, 0, MG_RANK_DEF::NORMAL, {.before = [] { zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::FINISH); }});
    EXPECT_EQ(cook.play(ringSprout), MINIGAMESCORE::GOOD);
}

TEST(SproutPicking, ofASinglePotatoTheSproutsCount)
{
    addContent("scenes/MG058_PickBud", R"(
Frame: {like: MG/common/frame}
Game:  {like: MG/058/MG058_PickBud, Stage: {Game: {MG058_PickBud: {m_resIngreds: [round]}}}}
)");
    Cook cook(SCENE);
    cook.waitForPlay();
    ringSprout(cook);
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD) << "one of four";
}

TEST(SproutPicking, aTightRingWillDo)
{
    const auto ringTightly = [](Cook& cook) {
        const auto sprouts = [&] { return cook.game<MG058_PickBud>()->GetFood()->GetBuds(); };
        cook.waitFor("a sprout", [&] { return !sprouts().empty(); });
        cook.circle(sprouts().front(), 35);
    };
    EXPECT_EQ(Cook(SCENE, 0, MG_RANK_DEF::NORMAL, {.fps = 30}).play(ringTightly), MINIGAMESCORE::GOOD);
}

TEST(SproutPicking, whoIsQuickBeginsWhileThePotatoStillWobbles)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto potato = cook.game<MG058_PickBud>()->GetFood();
    while (!potato->GetBuds().empty()) ringSprout(cook);
    cook.waitFor("its back", [&] { return potato->object->angles.y == potato->FOOD_ROT_TURN; });

    const auto sprout = potato->LOCATER_BUD_BACK.front()->getBelow<scr058_Bud>();
    cook.touch(Spot(sprout) + vec2(60, 0));
    EXPECT_TRUE(potato->GetBuds().empty());
    cook.waitFor("sprouts", [&] { return !potato->GetBuds().empty(); });
    cook.moveAround(sprout, 60, 1.1f);
    EXPECT_EQ(potato->GetBuds().size(), potato->LOCATER_BUD_BACK.size() - 1);
}

TEST(SproutPicking, aRingMustBeClosedAndNotTooLarge)
{
    Cook cook(SCENE);
    cook.strip("rings");
    cook.waitForPlay();
    TimeSystem::setLimit(0);
    const auto potato = cook.game<MG058_PickBud>()->GetFood();

    struct {
        const char* ring;
        float       radius, turns;
        size_t      left;
    } cases[] = {{"half a ring", 60, 0.5f, 2}, {"a huge one", 200, 1, 2}, {"a good one", 60, 1, 1}, {"the other way round", 60, -1, 2}};
    for (const auto& c : cases) {
        cook.waitFor("sprouts", [&] { return !potato->GetBuds().empty() && !potato->IsDirection(); });
        cook.circle(potato->GetBuds().back(), c.radius, c.turns);    // they may be taken in any order
        cook.waitFor("its effect", [&] { return !potato->IsDirection(); });
        EXPECT_EQ(potato->GetBuds().size(), c.left) << c.ring;    // after the last one the potato has turned over
    }
}
