// The order of a frame, its clocks, routines and chance.
#include "engine/movement/Tween.hpp"
#include "engine/world/Shuffle.hpp"
#include "tests/Watcher.hpp"
#include <array>
#include <set>

class Stopwatch : public Watcher {
public:
    float m_fStep = 0, m_fFrame = 0;

    void physicsStep() override
    {
        // Inside a step, frameTime() gives the length of the step; in frame() it gives that of the
        // whole frame.
        m_fStep = frameTime();
        note("steps");
    }
    void frame() override
    {
        m_fFrame = frameTime();
        note("frames");
    }
    void lateFrame() override { note("is late"); }

    Routine func_Wait()
    {
        note("begins");
        co_await nextFrame();
        note("goes on");
        co_await pictureDrawn();
        note("is drawn");
    }
};
CONTENT(Stopwatch, inherited<Watcher>);

TEST(Time, goesThroughAFrameInOrder)
{
    const auto watch = newObject("it")->add<Stopwatch>();
    // Gets creation and start over with, so that the routine below begins inside run() itself.
    runFrame(0);
    Watcher::notes();
    run(watch, watch->func_Wait());
    // Even a move of no length rings during the frame and not at once, as the next check shows.
    moveTo(watch->object, vec3(1), 0, Ease::LINEAR, {watch, &Stopwatch::Ring});
    EXPECT_EQ(Watcher::notes(), "it begins, ");
    // 0.05 s holds two steps of 0.02 s. Routines waiting for the frame go on after frame() and
    // before lateFrame().
    runFrame(0.05f);
    EXPECT_EQ(Watcher::notes(), "it steps, it steps, it frames, it goes on, it rings, it is late, ");
    EXPECT_EQ(watch->m_fStep, 0.02f);
    EXPECT_EQ(watch->m_fFrame, 0.05f);

    const float game = gameTime(), real = realTime();
    setTimeScale(0);
    runFrame(0.05f);
    // With the clock stopped there are no steps, but frames go on with a length of 0. The wait for
    // the drawn picture ends before the next frame().
    EXPECT_EQ(Watcher::notes(), "it is drawn, it frames, it is late, ");
    EXPECT_EQ(watch->m_fFrame, 0);
    EXPECT_EQ(timeScale(), 0);
    setTimeScale(1);
    runFrame(3);
    EXPECT_NEAR(gameTime() - game, 0.1f, 1e-3f) << "no pause, and no more than a tenth of a second at once";
    EXPECT_NEAR(realTime() - real, 3.05f, 1e-3f);
}

TEST(Time, callsBackAfterSecondsOfPlay)
{
    const auto kept = newObject("kept")->add<Watcher>(), gone = newObject("gone")->add<Watcher>();
    const auto hidden = newObject("hidden")->add<Watcher>(), stopped = newObject("stopped")->add<Watcher>();
    runFrames(1);
    for (const auto& one : {kept, gone, hidden}) callAfter(0.49f, one, "Ring");
    callAfter(0.49f, stopped, "Ring").stop();
    // The captured text lies on the heap, so the Call has to keep it alive until it is due; its
    // first six letters are "a text".
    callAfter(0.2f, {kept, [kept, word = std::string("a text too long to lie in the call itself")] { kept->Say(word.substr(0, 6)); }});
    EXPECT_THROW(callAfter(1, kept, "Wring"), Fault);
    destroy(gone);
    hidden->object->setActive(false);
    setTimeScale(0);
    // Sixty frames with the clock stopped bring no call nearer.
    runFrames(60);
    setTimeScale(1);
    Watcher::notes();

    // 29 frames fall just short of 0.49 s and the 30th passes it. The call to the hidden one is
    // due as well, but is held back until it is shown.
    runFrames(29);
    EXPECT_EQ(Watcher::notes(), "kept says a text, ");
    runFrames(1);
    EXPECT_EQ(Watcher::notes(), "kept rings, ");
    hidden->object->setActive(true);
    runFrames(30);
    EXPECT_EQ(Watcher::notes(), "hidden rings, ");
}

// Gauges compare such sums with their limits: a build that keeps more digits would end some games a stroke later.
TEST(Time, isAddedUpInSinglePrecision)
{
    float sum = 0;
    for (int frame = 0; frame < 10; ++frame) {
        // 0.1 s is just the most that a frame may count, so nothing is cut off.
        runFrame(0.1f);
        sum += frameTime();
    }
    EXPECT_EQ(sum, 1.0000001f);
}

TEST(Time, tellsTheDate)
{
    EXPECT_GE(localDate().year, 2020);
    supplyDate(Date{2024, 3, 1, 7});
    // 2024 is a leap year, so the 29th lies between. The hours do not count.
    EXPECT_EQ(localDate().dayNumber() - (Date{2024, 2, 28, 23}.dayNumber()), 2);
    supplyDate({});
}

TEST(Chance, keepsItsBoundsAndCanBeRepeated)
{
    Dice          one(7), other(7);
    std::set<int> seen;
    for (int i = 0; i < 200; ++i) {
        const int thrown = one.whole(-1, 3);
        randomInt(0, 9);    // the game's own dice disturb nobody's
        EXPECT_EQ(thrown, other.whole(-1, 3));
        seen.insert(thrown);
    }
    EXPECT_EQ(seen, (std::set{-1, 0, 1, 2}));
    EXPECT_EQ(one.whole(4, 4), 4);
    // The upper bound is left out, so an empty or reversed range gives the lower one.
    EXPECT_EQ(one.whole(4, 2), 4);

    // A supplied 1 gives the very top of a float range, 5, but the last whole number below it, 4.
    gameDice().supply({0, 1, 1});
    EXPECT_EQ(randomFloat(2, 5), 2);
    EXPECT_EQ(randomFloat(2, 5), 5);
    EXPECT_EQ(randomInt(2, 5), 4);
}

TEST(Chance, drawsEachThingAndEachOrder)
{
    std::array<int, 3>           things{1, 2, 3};
    std::set<int>                drawn;
    std::set<std::array<int, 3>> orders;
    for (int i = 0; i < 100; ++i) {
        drawn.insert(oneOf(things));
        shuffle(things);
        orders.insert(things);
    }
    EXPECT_EQ(drawn.size(), 3);
    // Three things have 3 * 2 * 1 = 6 orders.
    EXPECT_EQ(orders.size(), 6);
}
