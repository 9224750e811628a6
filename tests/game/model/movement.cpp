/*
 * Drives state animations and tweens frame by frame and reads back where they have got to. Frames
 * last a sixtieth of a second, so play(30) is half a second, and many expected numbers follow from
 * that. The animation tests share a fixture with one looping and one ending state; the tween tests
 * build their own objects. A tween is first given its targets and times and starts with Execute;
 * its reference turns empty once it is over, which the tests use as the sign of its end.
 */
#include "engine/look/Renderer.hpp"
#include "game/model/Common/Tween/ktTween.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "tests/game/model/Stage.hpp"

using namespace stage;
using Anim = ktModelAnim_Mecanim;

namespace {

// The members are initialised in the order they are declared, so knife must stand before animator,
// and animator before the two state ids. At 60 frames a second rest is 120 frames long and cut 30.
struct ModelAnim : testing::Test {
    const Ref<Object>   knife    = make(R"(
blade: {}
Animator:
  states:
    rest: {length: 2, loop: yes}
    cut:  {length: 0.5, blade: {at: {0: [0, 0, 0], 0.5: [10, 0, 0]}}}
)");
    const Ref<Animator> animator = knife->need<Animator>();
    const int           rest     = Anim::GetStateHashID(animator, 0, "rest");
    const int           cut      = Anim::GetStateHashID(animator, 0, "cut");
};

}

TEST_F(ModelAnim, startsAStateWhereItIsTold)
{
    // clang-format off
    const struct { const char* form; std::function<void()> start; int state; float time, speed; } cases[] = {
        {"normalised",       [&] { Anim::ChangeAnim_NormalizeTime(animator, cut, 0, 0, 0.3f); },       cut,  0.3f,  0},
        {"by name",          [&] { Anim::SetTime_String(animator, "cut", 7, 0, 0.3f); },               cut,  0.3f,  0},
        {"SetTime goes on",  [&] { Anim::SetTime(animator, cut, 0, 0, 0.9f); },                        cut,  0.9f,  1},
        {"present, anew",    [&] { Anim::SetTime(animator, 0, 0, 0.4f); },                             rest, 0.4f,  1},
        {"seconds",          [&] { Anim::ChangeAnim_Second(animator, 0, 0, 0.5f); },                   rest, 0.25f, 0},
        {"given length",     [&] { Anim::ChangeAnim_Second(animator, "cut", 0, 0, 1, 4); },            cut,  0.25f, 0},
        {"60 frames are 1",  [&] { Anim::SetFrame(animator, cut, 0, 12, 30); },                        cut,  0.5f,  0},
        {"reset",            [&] { Anim::SetReset(animator, 0); },                                     rest, 0,     0},
        {"unknown state",    [&] { Anim::SetTime_String(animator, "chop", 0, 0, 0); },                 rest, 0.7f,  0},
    };
    // clang-format on
    for (const auto& c : cases) {
        Anim::ChangeAnim_NormalizeTime(animator, "rest", 0, 0, 0.7f);
        // Stopping after the start gives the rows a common base of rest at 0.7 with speed 0. A
        // speed of 1 afterwards thus proves that the form, here SetTime, sets the animation going
        // again.
        Anim::SetStop(animator);
        c.start();
        // Read without playing a frame, so the new state and time must count at once.
        EXPECT_EQ(Anim::GetNowStateHashID(animator, 0), c.state) << c.form;
        EXPECT_FLOAT_EQ(Anim::GetNowNormalizeTime(animator, 0), c.time) << c.form;
        EXPECT_EQ(Anim::GetSpeed(animator), c.speed) << c.form;
    }
}

TEST_F(ModelAnim, aCorrectedFadeLastsItsSeconds)
{
    Anim::SetTime_FadeCorrect(animator, cut, 0, 0.25f, 1);
    play(8);
    // The fade of 0.25 s takes 15 frames, so after 8 the blade is still on its way and after 16 it
    // has arrived. Were 0.25 counted in lengths of rest, the fade would last 0.5 s and not be done
    // by then.
    EXPECT_LT(knife->need("blade")->position.x, 9);
    play(8);
    EXPECT_EQ(knife->need("blade")->position.x, 10);
}

TEST_F(ModelAnim, endsInTheDirectionOfItsSpeed)
{
    // 168 frames are 2.8 s, or 1.4 passes of rest. The end counts as reached from the first full
    // pass on; the frame number is held at 120, while the loop time starts over and shows 0.8.
    play(168);
    EXPECT_TRUE(Anim::IsEnd(animator, 0)) << "a loop in its second pass";
    EXPECT_FALSE(Anim::IsEnd(animator, 0, cut));
    EXPECT_EQ(Anim::GetNowFrame(animator, 0), 120);
    EXPECT_NEAR(Anim::GetNowTime_Loop(animator, 0), 0.8, 0.001);
    EXPECT_EQ(Anim::GetNowNormalizeTime(animator, 0, cut), 0);

    // Running backwards, the end is at time 0, so standing at 1 is not the end yet. SetTime must
    // keep the -1 for this to hold; the 30 frames of cut plus one then reach the start.
    Anim::SetSpeed(animator, -1);
    Anim::SetTime(animator, cut, 0, 0, 1);
    EXPECT_FALSE(Anim::IsEnd(animator, 0));
    play(31);
    EXPECT_TRUE(Anim::IsEnd(animator, 0, cut));

    // An empty animator is accepted: setting does nothing, and the questions answer false or 0.
    Anim::SetTime({}, 0, 0, 0);
    EXPECT_FALSE(Anim::IsEnd({}, 0));
    EXPECT_EQ(Anim::MaxFrame({}, 0), 0);
}

TEST_F(ModelAnim, countsAStatesFramesAndJumpsLater)
{
    const Ref<Anim> counter = knife->add<Anim>();
    counter->Initialize(animator, 0);
    Anim::ChangeAnim_SecondWithCallBack(animator, 0, 30, 1.5f);
    play(30);
    // The jump comes after the 30 frames. Had it been made at once, the time would now be near 2;
    // the tolerance of 0.02 leaves room for about one frame.
    EXPECT_NEAR(Anim::GetNowTime(animator, 0), 1.5, 0.02);

    Anim::SetTime(animator, cut, 0, 0, 0);
    play(1);
    EXPECT_EQ(counter->GetCurrentStateFrame(), 1);
    play(50);
    // The count starts afresh with the new state and stops at its length, 0.5 s or 30 frames,
    // though 51 have been played.
    EXPECT_EQ(counter->GetCurrentStateFrame(), 30);
    EXPECT_EQ(counter->GetCurrentStateTime(), 0.5f);
}

// The outer offset of 100 puts lid at 102 in the world but at 2 locally, which tells the two ways
// of moving apart.
static const std::string LID = R"(
at: [100, 0, 0]
lid:
  at: [2, 0, 0]
  Quad:
  knob:
    Quad:
    dot: {Quad: }
)";

TEST(GameTween, takesEachChannelToItsTarget)
{
    const auto alphaOf = [](Object& part) { return part.need<Renderer>()->colour.a; };
    // clang-format off
    const struct { const char* channel; void (*aim)(ktTween&); std::function<float(Object&)> read; float halfway, end; } cases[] = {
        {"in the world",  [](ktTween& t) { t.TranslateX(110); },              [](Object& o) { return o.position.x; },    6,     10},
        {"local",         [](ktTween& t) { t.setLocal(); t.TranslateX(4); },  [](Object& o) { return o.position.x; },    3,     4},
        {"the long way",  [](ktTween& t) { t.RotateRelativeZ(-300); },        [](Object& o) { return o.angles.z; },      210,   60},
        {"scale adds",    [](ktTween& t) { t.ScaleRelative(0, 2, 0); },       [](Object& o) { return o.scale.y; },       2,     3},
        {"held within 0", [](ktTween& t) { t.ColorGreenRelative(-5); },       [](Object& o) { return o.need<Renderer>()->colour.g; }, 0.5f, 0},
        {"a child",       [](ktTween& t) { t.AlphaWithChildren(0); },         [&](Object& o) { return alphaOf(*o.need("knob")); },    0.5f, 0},
        {"no grandchild", [](ktTween& t) { t.AlphaWithChildren(0); },         [&](Object& o) { return alphaOf(*o.need("dot")); },     1,    1},
    };
    // clang-format on
    for (const auto& c : cases) {
        const Ref<Object>  lid   = make(LID)->need("lid");
        const Ref<ktTween> tween = ktTween::Initialize(lid, false, false);
        c.aim(*tween);
        tween->LinerTime(1);
        tween->Execute();

        // The first frame brings no movement yet, so half of the 60 frames is reached after 31.
        play(31);
        EXPECT_NEAR(c.read(*lid), c.halfway, 0.01) << c.channel;
        play(32);
        EXPECT_NEAR(c.read(*lid), c.end, 0.001) << c.channel;
        EXPECT_FALSE(tween) << c.channel;
    }
}

TEST(GameTween, goesThereAndBackAndCanBeChained)
{
    const Ref<Object>  lid   = newObject("lid");
    const Ref<ktTween> tween = ktTween::Initialize(lid, true, true);
    tween->TranslateX(10);
    tween->InOutTime(0.2f);
    tween->LoopCount(2);
    tween->Delay(0.5f);
    // Called when a run ends. The user data keeps it from chaining for ever: the first call sets
    // it to 1 and starts another run, the second returns at once and lets the tween end. The plus
    // turns the lambda into a plain function pointer.
    tween->CallBack(+[](Ref<ktTween> ended) {
        if (ended->GetUserData() != 0) return;
        ended->SetUserData(1);
        ended->TranslateY(3);
        ended->Execute();
    });
    tween->Execute();

    // The delay is 30 frames, so after 29 nothing has moved.
    play(29);
    EXPECT_EQ(lid->position.x, 0);
    int arrivals = 0;
    // The limit of 200 frames keeps a tween that does not end from hanging the test. An arrival
    // counts when x becomes 10, not while it stays there.
    for (int frame = 0; tween && frame < 200; ++frame) {
        const bool wasThere = lid->position.x == 10;
        play(1);
        arrivals += !wasThere && lid->position.x == 10;
    }
    // Two loops mean two trips to 10 and back to 0. The chained run must move y alone, or x would
    // arrive more often.
    EXPECT_EQ(arrivals, 2);
    EXPECT_EQ(lid->position, vec3(0, 3, 0));
    EXPECT_FALSE(tween);
}

TEST(GameTween, releasedEarlyItStopsOrLandsAndLeavesOthersAlone)
{
    for (const bool reset : {false, true}) {
        const Ref<Object>  lid      = newObject("lid");
        const Ref<ktTween> sideways = ktTween::Initialize(lid, reset, false);
        const Ref<ktTween> upwards  = ktTween::Initialize(lid, reset, false);
        sideways->TranslateX(60);
        upwards->TranslateY(5);
        for (const Ref<ktTween>& tween : {sideways, upwards}) {
            tween->LinerTime(1);
            tween->Execute();
        }
        play(20);
        sideways->Release();
        play(50);
        // 60 units in 60 frames is one a frame, so x is near 20 on release. Without reset it stays
        // there; with reset it lands on 60. The other tween on the same object still gets its full
        // time and reaches 5.
        EXPECT_TRUE(near(lid->position, {reset ? 60 : 20, 5, 0})) << reset;
    }
}

TEST(GameTween, withNothingToDoItEndsInTheNextFrame)
{
    const Ref<ktTween> tween = ktTween::Initialize(newObject("lid"), true, false);
    tween->LinerTime(1);
    // The scale is 1 already, so the tween does not wait out its second.
    tween->Scale(vec3(1));
    tween->Execute();
    play(1);
    EXPECT_FALSE(tween);
}
