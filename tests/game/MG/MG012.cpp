#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG012/MG012_Knead.hpp"
#include "tests/game/MG/MG012_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"
#include <set>

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG012_Knead";
constexpr int         MINCE = 0, CRUMBS = 1, RICE_FLOUR = 2, BUCKWHEAT = 3;

struct KneadCook : Cook {
    KneadCook() : Cook(SCENE, MINCE) { waitForPlay(); }

    int kneaded() const { return game<MG012_Knead>()->m_scrMeter->GetTarget(); }

    // Strokes from the middle of the bowl; 0 is the way that the arrow shows.
    void stroke(float beside)
    {
        const auto arrow = arrowToKneadBy(*this);
        swipe(Spot::inWorld(arrow->object->worldPosition()), 270 - vec3(arrow->object->worldAngles()).y + beside);
        frames(5);
    }

    void kneadTo(int amount)
    {
        while (kneaded() < amount) kneadBowl(*this);
    }
};

}

TEST(Kneading, isFair) { expectFairGame(SCENE, MINCE, kneadBowl); }

TEST(Kneading, allMixturesCanBeWonOnHard)
{
    for (const int variant : {CRUMBS, RICE_FLOUR, BUCKWHEAT}) expectSureHandExcels(SCENE, variant, kneadBowl);
}

TEST(Kneading, aPourKeepsNobodyWaiting) { expectQuickStart(SCENE, CRUMBS); }

TEST(Kneading, onlyTheStrokeThatTheArrowShowsCounts)
{
    KneadCook cook;
    for (const float beside : {90.f, 180.f, 270.f}) {
        cook.stroke(beside);
        EXPECT_EQ(cook.kneaded(), 0) << beside << " degrees beside it";
    }
    cook.stroke(0);
    EXPECT_EQ(cook.kneaded(), cook.game<MG012_Knead>()->METER_SPD);
}

TEST(Kneading, arrowsPointInAllFourDirections)
{
    KneadCook cook;
    cook.game<MG012_Knead>()->METER_MAX = 1000;

    std::set<long> quarters;
    for (int push = 0; push < 25 && quarters.size() < 4; ++push) {
        quarters.insert(std::lround(vec3(arrowToKneadBy(cook)->object->worldAngles()).y / 90 + 4) % 4);
        kneadBowl(cook);
    }
    EXPECT_EQ(quarters.size(), 4u);
}

TEST(Kneading, whoAnswersSoonIsAskedSoon)
{
    KneadCook cook;
    float     pause[2];
    for (const bool late : {false, true}) {
        arrowToKneadBy(cook);
        if (late) cook.wait(1);
        cook.stroke(0);
        const float answered = cook.seconds();
        arrowToKneadBy(cook);
        pause[late] = cook.seconds() - answered;
    }
    EXPECT_GT(pause[true], pause[false] + 0.2f);
}

TEST(Kneading, theLastTurnIsClockwiseAndTheEndOfTheTimeDoesNotCutItShort)
{
    KneadCook cook;
    const int last = cook.game<MG012_Knead>()->METER_MAX - cook.game<MG012_Knead>()->METER_SPD;
    cook.kneadTo(last);
    const int before = cook.kneaded();

    const Spot middle = Spot::inWorld(arrowToKneadBy(cook)->object->worldPosition());
    cook.circle(middle, 100, 1.2f);
    EXPECT_EQ(cook.kneaded(), before) << "the wrong way round";
    cook.circle(middle, 100, -1.2f);
    EXPECT_EQ(cook.kneaded(), 100);

    MoveClock::EndClock();
    cook.wait(0.5f);
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(2), GOOD);
}
