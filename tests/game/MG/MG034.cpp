/*
 * Tips a pot over a colander and checks how the tilt decides what pours out and where it lands,
 * how knocks loosen the last pieces and how the end of the time is handled. DrainCook starts the
 * scene and turns an angle into a finger movement. The tests compare two counts, the pieces that
 * have left the pot and those that the meter has as drained.
 */
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG034/MG034_MoveZaru.hpp"
#include "game/MG/MG034/MG034_MoveZaru_Nabe.hpp"
#include "game/model/ktMath_Def.hpp"
#include "tests/game/MG/MG034_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG034_MoveZaru";

struct DrainCook : Cook {
    DrainCook() : Cook(SCENE) { waitForPlay(); }

    Ref<MG034_MoveZaru> drain() const { return game<MG034_MoveZaru>(); }
    int                 drained() const { return drain()->p_MeterTask->GetTarget(); }

    // The finger takes the far side of the pot, and goes so far round its lip.
    void tip(float degrees)
    {
        const Spot  lip = Spot::inWorld(drain()->p_NabeBaseModel->object->parent()->worldPosition());
        const float way = ktMath_Def::DEG_TO_RAD(degrees);
        // The grip is at 0 degrees, 250 pixels from the lip. A tilt of 42 degrees ends near (186,
        // 167) from the lip, on the same circle.
        touch(lip + vec2(250, 0));
        moveTo(lip + 250.f * vec2(std::cos(way), std::sin(way)));
    }
};

}

TEST(MG034_MoveZaru, isFair) { expectFairGame(SCENE, 0, drainPot); }

TEST(MG034_MoveZaru, noodlesAreFair) { expectFairGame(SCENE, 1, drainPot); }

TEST(MG034_MoveZaru, onlyTheRightTiltBringsFoodIntoTheColander)
{
    const struct {
        const char* stream;
        float       degrees;
        bool        carriesFood, reachesColander;
    } cases[] = {
        {"none", 15, false, false},
        {"a trickle", 32, false, false},
        {"just right", 42, true, true},
        {"over the edge", 85, true, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.stream);
        // A new game for each tilt, so that no case begins with a pot that another has already
        // tipped.
        DrainCook cook;
        cook.strip(c.stream);
        cook.tip(c.degrees);
        cook.wait(2);    // until it runs steadily
        // Counted only from here, so that pieces from the time when the stream was building up
        // don't blur the result.
        const int before = cook.drained(), fallen = cook.drain()->fallen();
        cook.wait(1.5f);
        cook.lift();
        const int out = cook.drain()->fallen() - fallen, landed = cook.drained() - before;
        EXPECT_EQ(out > 0, c.carriesFood);
        // More than half must land: of ten fallen pieces six are enough and five are not. If none
        // fell, 0 > 0 is false as well.
        EXPECT_EQ(2 * landed > out, c.reachesColander) << "now and then one bounces back into it";
    }
}

TEST(MG034_MoveZaru, eachKnockOnTheEmptyPotLoosensOnePiece)
{
    DrainCook cook;
    while (!cook.drain()->IsBeat()) drainPot(cook);

    // The pot was drained until it asked to be beaten, so what falls from now on is compared with
    // these counts.
    const int fallen = cook.drain()->fallen(), drained = cook.drained();
    for (int knock = 1; knock <= 3; ++knock) {
        cook.tap(cook.drain()->p_BeatPosObj);
        cook.frames(3);
        EXPECT_EQ(cook.drain()->fallen(), fallen + knock);
    }
    // Leaves the three pieces time to land, since the meter counts them later than the pot lets
    // them go.
    cook.wait(1.5f);
    EXPECT_EQ(cook.drained(), drained + 3);
}

TEST(MG034_MoveZaru, theEndOfTheTimeWaitsForWhatIsInTheAir)
{
    DrainCook cook;
    cook.tip(42);
    // Stops at the very first piece, which has left the pot but not yet landed.
    cook.waitFor("a piece on its way", [&] { return cook.drain()->fallen() == 1; });
    MoveClock::EndClock();
    cook.frames(5);
    EXPECT_FALSE(cook.isOver());
    cook.waitForGrade(5);
    // At least one, because the pot is still tipped and more may have followed the first.
    EXPECT_GE(cook.drained(), 1);
}
