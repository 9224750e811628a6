/*
 * Steps fades, cross-fades, delayed calls and the loading mark through time and checks what they
 * have done by chosen frames. A Player drives the frames, and between its steps the tests read
 * scale, alpha and end flags. A task that calls back is given a listener component together with a
 * function, so the call depends on the listener's object as well as on the object that carries the
 * task. Several checks stand on the last frame before a change and on the change itself, so moving
 * a task by a single frame shows up here.
 */
#include "engine/look/Renderer.hpp"
#include "game/tasks/task_AnimEndCallBack.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_Loading.hpp"
#include "game/tasks/task_ModelDispChange.hpp"
#include "game/tasks/task_SceneWhiteFade.hpp"
#include "game/tasks/task_TimingTouch.hpp"
#include "tests/game/tasks/Near.hpp"
#include "tests/player/Player.hpp"

using enum eCELLFADE_MODE;
using eCELLFADE_TYPE::ALPHA, eCELLFADE_TYPE::SCALE;

// Empty on purpose: it only gives a callback an owner. When its object is destroyed, the pending
// call is dropped.
class TaskListener : public Component {};
CONTENT(TaskListener);

static float alphaOf(Ref<Object> object) { return object->need<Renderer>()->colour.a; }

TEST(Fade, runsItsPassesBetweenItsTwoValues)
{
    Player player;
    // clang-format off
    const struct { const char* fade; eCELLFADE_MODE mode; int passes; float first, afterFive, last; int frames; } cases[] = {
        {"in",                   IN,    1, 2, 4, 6, 11},
        {"out",                  OUT,   1, 6, 4, 2, 11},
        {"no passes means one",  IN,    0, 2, 4, 6, 11},
        {"there and back",       INOUT, 1, 2, 4, 2, 21},
        {"away and back, twice", OUTIN, 2, 6, 4, 6, 42},
    };
    // clang-format on
    for (const auto& c : cases) {
        SCOPED_TRACE(c.fade);
        const auto thing = newObject("thing");
        thing->scale     = vec3(2);
        // The limits 3 and 1 multiply the object's own scale of 2, so the fade runs between 6 and
        // 2. IN climbs from 2 to 6 and stands at 4 after five of its ten frames; OUT goes the
        // other way.
        const auto fade  = task_CellFade::EntryTask(thing, SCALE, c.mode, 10, c.passes, 3, 1);
        EXPECT_TRUE(isNear(thing->scale, vec3(c.first)));
        player.frames(5);
        EXPECT_TRUE(isNear(thing->scale, vec3(c.afterFive)));
        // Five frames have passed and one is kept back for the next step. For a count of 11 that
        // is 5 + 5 + 1, so the end flag must turn exactly on frame 11.
        player.frames(c.frames - 6);
        EXPECT_FALSE(fade->Get_End());
        player.frames(1);
        EXPECT_TRUE(fade->Get_End());
        EXPECT_EQ(thing->scale, vec3(c.last));
    }
}

// The callback destroys the object that carries the running fade and starts another fade
// elsewhere, so the task must not depend on its object once it has made the call.
TEST(Fade, mayDestroyItsOwnObjectWhenItTellsItsEnd)
{
    Player     player;
    const auto owner = newObject("owner");
    // The sprite's own alpha of 0.5 is the base that the fade multiplies: at the full value of 1
    // it shows 0.5, not 1.
    addContent("tick", "{layer: 13, sprite: marks/tick, Renderer: {colour: [1, 1, 1, 0.5]}}");
    const auto tick     = copy(loadTemplate("tick"));
    const auto listener = owner->add<TaskListener>();
    int        told     = 0;
    task_CellFade::EntryTask_Kill(tick, ALPHA, IN, 4, 3, 1, 0, true, true, {listener, [&](Ref<task_CellFade> fade) {
                                                                                ++told;
                                                                                // The call comes before the end flag is set, but
                                                                                // after the last alpha has been written.
                                                                                EXPECT_FALSE(fade->Get_End());
                                                                                EXPECT_EQ(alphaOf(tick), 0.5f);
                                                                                destroy(fade->GetTask_CellAddr());
                                                                                task_CellFade::EntryTask_Kill(owner, SCALE, OUT, 2);
                                                                            }});
    player.frames(30);
    EXPECT_EQ(told, 1);
    // A Ref tests false once its object is destroyed, which is how these tests see that something
    // has gone.
    EXPECT_FALSE(tick);
    EXPECT_EQ(owner->scale, vec3(0));
    // The second fade has removed its own component, while the owner it shrank to 0 is still
    // there.
    EXPECT_FALSE(owner->get<task_CellFade>());
}

TEST(Fade, withoutALengthIsFinishedEvenInAPause)
{
    Player     player;
    const auto thing  = newObject("thing");
    const auto fade   = task_CellFade::EntryTask(thing, SCALE, IN, 0);
    const auto marker = task_TimingTouch::Entry(task_TimingTouch::Load(), {}, vec3(0));    // not told yet how long to wait
    // With time standing still, a fade of length 0 must still reach its final value in the next
    // frame instead of waiting for time to pass.
    setTimeScale(0);
    player.frames(1);
    EXPECT_TRUE(fade->Get_End());
    EXPECT_EQ(thing->scale, vec3(1));
    EXPECT_EQ(marker->object->scale, vec3(1));
}

TEST(WhiteFade, turnsRoundWhereItIs)
{
    Player player;
    task_SceneWhiteFade::Load_File();
    const auto fade = task_SceneWhiteFade::Entry_Task(newObject("menu"), true);
    player.frames(13);
    const Ref<Object> board = fade->object->firstChild();
    EXPECT_NEAR(alphaOf(board), 0.25f, 0.001f);

    fade->Start_FadeOut();
    // The second call must change nothing. The alpha goes on from 0.25 and reaches 0.5 three
    // frames later, so neither call starts the fade afresh.
    fade->Start_FadeOut();
    player.frames(3);
    EXPECT_NEAR(alphaOf(board), 0.5f, 0.001f);
    player.frames(10);
    EXPECT_EQ(fade->Get_FadeStatus(), task_SceneWhiteFade::FINISHED);
    EXPECT_EQ(alphaOf(board), 1);

    fade->Start_FadeIn();
    player.frames(20);
    // Once faded in, the board is switched off rather than left active at alpha 0.
    EXPECT_FALSE(board->active());
}

TEST(Looks, crossFadeThoughAskedForInEveryFrame)
{
    Player player;
    addContent("dough", "{task_ModelDispChange: {p_ModelObj: [flour, lumps, smooth], p_BaseNotDispFlag: yes},"
                        " flour: {ball: 1, colour: '#FFF3DC'}, lumps: {ball: 2, colour: '#FFF3DC'}, smooth: {ball: 3, colour: '#FFF3DC'}}");
    const auto dough = copy(loadTemplate<task_ModelDispChange>("dough"));
    // The ratio is multiplied by the three models and cut to a whole number: 0.4 gives 1.2 and so
    // 1, 0.99 gives 2.97 and so 2. Anything above 1 stays at 3.
    for (const auto& [ratio, number] : {std::pair{0.f, 0}, {0.4f, 1}, {0.99f, 2}, {1.f, 3}, {7.f, 3}})
        EXPECT_EQ(dough->GetRatioModelNo(ratio), number);
    // Models are numbered from 1, so 0 has no model behind it.
    EXPECT_FALSE(dough->GetModelData(0));

    dough->SetDispModelNo_OnOff(1, true);
    dough->SetChangeCnt(20);
    // Asks for the same model again in every frame. If a repeated request restarted the change,
    // lumps would never get past its first step.
    player.eachFrame = [&] { dough->SetDispAnimModelNo(2); };
    dough->SetDispAnimModelNo(2);
    player.frames(9);
    EXPECT_EQ(alphaOf(findObject("flour")), 1);
    // 9 of 20 frames make 0.45. The old model is still fully opaque at this point, so nothing
    // shows through the pair.
    EXPECT_NEAR(alphaOf(findObject("lumps")), 0.45f, 0.001f);
    player.frames(22);
    EXPECT_EQ(alphaOf(findObject("flour")), 0);
    EXPECT_EQ(alphaOf(findObject("lumps")), 1);
    EXPECT_EQ(alphaOf(findObject("smooth")), 0);
}

TEST(LaterCall, comesOnceAndNeverForAnOwnerThatHasGone)
{
    Player     player;
    const auto holder = newObject("holder"), owner = newObject("owner");
    const auto listener = owner->add<TaskListener>();
    int        calls = 0, polls = 0;
    // The false at the end keeps the task after its call, so that IsEnd can be read and Release
    // has something to remove.
    const auto later = task_Func::Entry_Frame(holder, 30, {holder->add<TaskListener>(), [&] { ++calls; }}, false);
    task_Func::Entry_Frame(holder, 30, {listener, [&] { calls += 100; }});
    // A polled function is asked again in each frame until it returns true. This one never does,
    // so polls counts the frames until its owner goes.
    task_Func::Entry(holder, {listener, [&] { return ++polls < 0; }});
    player.frames(29);
    EXPECT_EQ(calls, 0);

    // Goes one frame before the 30th, so the call that would add 100 is dropped and the polling
    // stops at 29.
    destroy(owner);
    player.frames(1);
    EXPECT_TRUE(later->IsEnd());
    player.frames(40);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(polls, 29);
    later->Release();
    // Only the first task was released by hand; the two whose listener has gone must have removed
    // themselves.
    EXPECT_FALSE(holder->get<task_Func>());
}

TEST(LaterCall, comesOnceAtTheEndOfAnAnimation)
{
    addContent("trials/pot", "Animator: {states: {boil: {length: 0.5}}}");
    Player     player;
    const auto pot   = copy(loadTemplate("trials/pot"));
    int        calls = 0;
    task_AnimEndCallBack::Entry(pot, {pot->add<TaskListener>(), [&] { ++calls; }});
    player.wait(0.45f);
    EXPECT_EQ(calls, 0);
    // Runs well past the animation's 0.5 seconds, to show that the call is not repeated.
    player.wait(1);
    EXPECT_EQ(calls, 1);
}

TEST(LoadingMark, isAtAnEndOnceInAndOnceOut)
{
    Player     player;
    const auto mark = task_Loading::EntryLoading(loadTemplate("widgets/loading"), {});
    player.frames(20);
    EXPECT_FALSE(mark->IsEnd());
    player.frames(1);
    EXPECT_TRUE(mark->IsEnd());

    player.picture("turning");
    mark->SetFadeOut();
    // Starting the way out takes back the end flag, so IsEnd speaks of the current phase and not
    // of the mark's whole life.
    EXPECT_FALSE(mark->IsEnd());
    player.frames(24);
    EXPECT_TRUE(mark->IsEnd());
    EXPECT_EQ(mark->object->firstChild()->scale, vec3(0));
}
