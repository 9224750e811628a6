#include "engine/content/Content.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG043/MG043_Food.hpp"
#include "game/MG/MG043/MG043_Main.hpp"
#include "tests/game/MG/MG043_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG043_Slap";
constexpr int         BEEF = 0, PORK = 1, CHICKEN = 2;

struct MeatCook : Cook {
    MeatCook() : Cook(SCENE, BEEF) { waitForPlay(); }

    int         pounded() const { return game<MG043_Main>()->MG_METER->GetTarget(); }
    Ref<Object> meat() const { return findComponent<MG043_Food>()->object; }
};

}

TEST(MeatPounding, isFair) { expectFairGame(SCENE, BEEF, poundMeat); }

TEST(MeatPounding, prickingIsFair) { expectFairGame(SCENE, CHICKEN, poundMeat); }

TEST(MeatPounding, porkCanBeWonOnHard) { expectSureHandExcels(SCENE, PORK, poundMeat); }

TEST(MeatPounding, theGuideAloneLeadsToTheEnd)
{
    Cook cook(SCENE, BEEF, MG_RANK_DEF::EASY);
    cook.waitForPlay();
    TimeSystem::setLimit(0);
    EXPECT_EQ(cook.play(followArrow), MINIGAMESCORE::GOOD);
}

TEST(MeatPounding, onAGaugeWithoutNotchesLessThanHalfIsBad)
{
    addContent("scenes/MG043_Slap", R"(
Frame: {like: MG/common/frame}
Game:  {like: MG/043/MG043_Slap, Screen: {Meter: {MG_Meter: {m_isMgMeter: no}}}}
)");
    MeatCook cook;
    cook.tap(spotOnMeat(0, 0));
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD);
}

TEST(MeatPounding, blowsThatFallFarFromTheLastOnesCountTenfold)
{
    MeatCook cook;
    const struct {
        const char* blow;
        float       x, z;
        int         gain;
    } cases[] = {
        {"the first", -0.6f, 0, 1}, {"the same spot", -0.6f, 0, 1}, {"far away", 0.6f, 0, 10},
        {"between them", 0, 0, 10}, {"near one", 0.1f, 0, 1},
    };
    for (const auto& c : cases) {
        const int before = cook.pounded();
        cook.tap(spotOnMeat(c.x, c.z));
        cook.frames(2);
        EXPECT_EQ(cook.pounded() - before, c.gain) << c.blow;
    }
    cook.wait(5);
    cook.tap(spotOnMeat(0.6f, 0));
    cook.tap(spotOnMeat(-0.6f, 0));
    EXPECT_EQ(cook.pounded(), 34) << "the old imprints have faded";
}

TEST(MeatPounding, aBlowOnTheBoardMakesTheMeatLeapAndCostsTime)
{
    MeatCook   cook;
    const vec3 place   = cook.meat()->position;
    float      highest = 0;
    cook.eachFrame     = [&] { highest = std::max(highest, cook.meat()->position.y - place.y); };

    cook.tap(Spot::inWorld({13, 2.2f, 8}));
    cook.wait(0.3f);
    cook.tap(spotOnMeat(0, 0));
    EXPECT_EQ(cook.pounded(), 0) << "the tool still trembles";

    cook.wait(1.2f);
    EXPECT_GT(highest, 10);
    EXPECT_EQ(cook.meat()->position, place);
    cook.tap(spotOnMeat(0, 0));
    EXPECT_EQ(cook.pounded(), 1);
}

TEST(MeatPounding, theEndOfTheTimeDoesNotCutTheLastLeapShort)
{
    MeatCook cook;
    for (int blow = 0; cook.pounded() < 125; ++blow)
        cook.tap(spotOnMeat(-0.7f + 0.47f * float(blow % 4), -0.6f + 0.6f * float(blow / 4 % 3)));
    MoveClock::EndClock();
    cook.wait(1);
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(1), MINIGAMESCORE::GOOD);
}
