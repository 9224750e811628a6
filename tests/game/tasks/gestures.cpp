/*
 * Plays touch strokes against the tasks that read gestures and checks the counts, speeds and
 * positions they report. The fixture builds on StrokeTable, which supplies the player, the ball,
 * the goal and the helpers for strokes, and each test runs at both frame rates with GetParam as
 * the rate. Strokes are given in pixels and results are read in world units or as a status, so
 * several checks convert through the main camera. In the world shown here, screen right is the
 * negative x direction. Tasks are started before the stroke they are to judge.
 */
#include "engine/look/Renderer.hpp"
#include "engine/physics/Physics.hpp"
#include "game/tasks/taskSlideSpd.hpp"
#include "game/tasks/task_ChargeCommand.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "game/tasks/task_ModelTouch.hpp"
#include "game/tasks/task_PhysicsDecForce.hpp"
#include "game/tasks/task_SlideDistance.hpp"
#include "game/tasks/task_TouchScroll.hpp"
#include "game/tasks/task_TouchShakeLoop.hpp"
#include "tests/game/input/StrokeTable.hpp"
#include "tests/game/tasks/Near.hpp"

#include <glm/geometric.hpp>

// Adds the steps shared by the tests of a fumbled ball.
struct GestureTasks : StrokeTable {
    Ref<task_ModelRecovery> fumble()
    {
        const auto task = task_ModelRecovery::Entry(task_ModelRecovery::MakeModel(ball, ball), ball);
        task->Set_LineParent(goal);
        return task;
    }
    float ballAlpha() const { return ball->getBelow<Renderer>()->colour.a; }
};
AT_BOTH_FRAME_RATES(GestureTasks);

// An up and down pair fills the gauge by one. Without the way back, three strokes run on in one
// direction and count as one long stroke, which is not enough. With a limit of 6, five pairs hold
// at 5 and the sixth bursts it.
TEST_P(GestureTasks, aChargeIsFilledByRubbingAndCanBurst)
{
    using enum CHARGE_COMMAND_END_STATUS;
    // clang-format off
    struct { const char* play; int strokes, overMax; bool comesBack; CHARGE_COMMAND_END_STATUS end; int left; } cases[] = {
        {"full",                3, 0, true,  OK,   3},
        {"given up: it drains", 2, 0, true,  NONE, 0},
        {"one long stroke",     3, 0, false, NONE, 0},
        {"stopped in time",     5, 6, true,  OK,   5},
        {"too much",            6, 6, true,  NG,   6},
    };
    // clang-format on
    for (const auto& c : cases) {
        const auto gauge  = arrow(MG_LINE_PAT_CHARGE_00);
        const auto charge = task_ChargeCommand::EntryTask(Camera::main(), ball, 90, 3, gauge, arrow(MG_LINE_PAT_SLIDE_2), c.overMax);
        player.touch(ball);
        for (int i = 0; i < c.strokes; ++i) {
            player.moveBy({0, 30}, 300);
            if (c.comesBack) player.moveBy({0, -30}, 300);
        }
        player.lift();
        // Long enough for a gauge that was not filled to drain to 0, while a full or burst one
        // keeps its count.
        player.wait(1.4f);
        EXPECT_EQ(charge->GetEndStatus(), c.end) << c.play;
        EXPECT_EQ(charge->GetCommandNum(), c.left) << c.play;

        charge->ReleaseTask(true);
        player.wait(0.5f);
        EXPECT_FALSE(charge) << c.play;
        // The gauge's arrow outlives the charge and has to hang on the ball again.
        EXPECT_EQ(gauge->object->parent(), ball) << c.play;
    }
}

TEST_P(GestureTasks, slideSpeedIsTheSameAtAnyFrameRate)
{
    using enum eTPSPEED;
    const auto meter = taskSlideSpd::SetTask(game, 0);
    through({{0, 0}});
    EXPECT_EQ(meter->GetNowSpd(), NONE);

    struct {
        float    perFrame;
        eTPSPEED speed;
    } cases[] = {{0, NONE}, {9, AVOID}, {10.5f, MIN}, {29, MIN}, {31, NORMAL}, {81, FAST}, {121, MAX}};
    for (const auto& c : cases) {
        // The table gives pixels per sixtieth of a second, so the step grows as the rate falls: 9
        // is 9 pixels in a frame at 60 and 18 at 30. Both must be read as the same speed.
        through({{0, 0}, {c.perFrame * 60 / float(GetParam()) + 0.5f * (c.perFrame > 10), 0}});
        EXPECT_EQ(meter->GetNowSpd(), c.speed) << c.perFrame;
    }
}

TEST_P(GestureTasks, aSlideCountsAlongItsDirectionAndFallsBackWhenGivenUp)
{
    const auto slide = task_SlideDistance::Entry(game, 100, 9999, 0, task_SlideDistance::SLIDE_DISTANCE_ROT_UP);
    through({{200, 50}, {300, 0}});
    // Only the upward part counts: y falls by 50 of the 100 asked for, which gives -0.5, and the
    // 100 pixels sideways add nothing.
    EXPECT_NEAR(slide->GetSlideDistance_Par(), -0.5f, 0.02f);
    EXPECT_EQ(slide->GetSlideDistance_Par(eDISTANCE_RESULT_TYPE_POSITIVE), 0);
    // This is 70 above the start of the stroke, still short of 100, so lifting the finger drops
    // the slide back to 0.
    through({{200, 120}});
    player.lift();
    EXPECT_EQ(slide->GetSlideDistance_Par(), 0);

    through({{0, 0}, {0, 130}});
    player.lift();
    // 130 is past the 100 needed, so this slide stays finished after the finger has gone.
    EXPECT_TRUE(slide->GetSlideDistance_End(false));
}

TEST_P(GestureTasks, eachTurnOfAShakeIsJudgedByLengthAndTime)
{
    using enum eTOUCH_SHAKE_LOOP_RESULT;
    // An object with nothing to touch gets no task at all, and the caller receives an empty Ref.
    EXPECT_FALSE(task_TouchShakeLoop::EntryTask(goal, Camera::main(), eTOUCH_SHAKE_LOOP_MODE::LR)) << "nothing to touch";

    // clang-format off
    struct { float length; int frames; eTOUCH_SHAKE_LOOP_RESULT result; } cases[] = {
        {100, 8, OVER}, {90, 8, LONG_FAST}, {60, 8, SHORT_FAST}, {100, 12, LONG_NORMAL}, {60, 12, SHORT_NORMAL}, {70, 16, LONG_SLOW},
        {60, 16, SHORT_SLOW},
    };
    // clang-format on
    const auto shake = task_TouchShakeLoop::EntryTask(ball, Camera::main(), eTOUCH_SHAKE_LOOP_MODE::LR);
    // Lets the one task serve every row: after a release it clears its count by itself, and the
    // check for 0 in the next row relies on that.
    shake->SetTask_AutoReset(true);
    for (const auto& c : cases) {
        player.frames();
        through({{0, 0}, {15, 0}});
        EXPECT_EQ(shake->GetTask_FuriCnt(), 0) << "too small a move";
        through({{20, 0}, {c.length, 0}});
        // The strokes before and after take up the other two frames. 8 frames wait for 6 at a rate
        // of 60, and for 8 * 30 / 60 - 2 = 2 at a rate of 30.
        player.frames(c.frames * GetParam() / 60 - 2);
        // A shake is judged only when it turns, so the finger has to come back 20 pixels before
        // there is a result. The way out and the turn together make the count of 2.
        through({{c.length - 20, 0}});
        EXPECT_EQ(shake->GetTask_Result(), c.result) << c.length << " in " << c.frames;
        EXPECT_EQ(shake->GetTask_FuriCnt(), 2);
        player.lift();
        EXPECT_EQ(shake->GetTask_Result(), JUSTRELEASE);
        player.wait(0.6f);
    }
}

TEST_P(GestureTasks, scrollingKeepsTheTableUnderTheFingerUpToItsLimit)
{
    const auto scroll           = game->add<task_TouchScroll>();
    scroll->m_objCamera_Scroll  = newObject("Rig");
    const Ref<Object> eye       = newObject("Scroll_3D_CameraChild", scroll->m_objCamera_Scroll);
    eye->angles.y               = 180;
    // Switched off, as it only belongs to the scroll rig; the picture is still taken by
    // Camera::main().
    eye->add<Camera>()->enabled = false;
    player.frames();
    scroll->Start_Touch();
    scroll->Set_Limit(true, -15, 15);

    player.drag(MIDDLE, MIDDLE + vec2(200, 0));
    // The world's origin has to follow the finger by the same 200 pixels, give or take 10.
    EXPECT_NEAR(Camera::main()->toScreen(vec3(0)).x, MIDDLE.x + 200, 10);
    player.drag(MIDDLE, MIDDLE + vec2(300, 0));
    // The second drag would go further than the limit, so the position must be exactly 15.
    EXPECT_EQ(ktModel_CameraMain::Get_GameObj_Parent()->position.x, 15);
}

TEST_P(GestureTasks, aModelIsDraggedOnlyByATouchThatBeginsOnIt)
{
    const auto drag      = game->add<task_ModelTouch>();
    drag->m_obj          = ball;
    drag->m_objCamera_Wk = ktModel_CameraMain::Get_GameObj();
    drag->Start_Touch();
    // Begins 100 pixels beside the ball and passes over it. The ball must not be picked up on the
    // way.
    player.drag(MIDDLE - vec2(100, 0), MIDDLE + vec2(100, 0));
    EXPECT_EQ(ball->position, vec3(0));

    player.drag(MIDDLE, MIDDLE + vec2(150, 60));
    EXPECT_LT(glm::distance(vec2(Camera::main()->toScreen(ball->position)), MIDDLE + vec2(150, 60)), 1);

    drag->SetTouchLimit(true, vec3(-9), vec3(2));
    player.drag(MIDDLE + vec2(150, 60), MIDDLE - vec2(300, 0));
    // Dragging to the left raises x, so the ball stops at the upper limit of 2 and not at -9.
    EXPECT_EQ(ball->position.x, 2);
}

TEST_P(GestureTasks, aModelDraggedOverAColliderStaysAtItsEdge)
{
    addContent("trials/board", "at: [0, -1, 0]\nBox: {size: [20, 2, 20]}");
    const auto drag = game->add<task_ModelTouch>();
    drag->m_obj     = ball;
    drag->SetTouchCollider(copy(loadTemplate("trials/board")));
    // The board is 2 high with its middle at -1, so its top lies at 0 and the offset holds the
    // ball at a height of 1.
    drag->SetTouchOffset({0, 1, 0});
    drag->Start_Touch();

    const vec2 overBoard = vec2(Camera::main()->toScreen({6, 0, 4})) - MIDDLE;
    // The last two points miss the board. The ball keeps the place of the last point that hit it
    // instead of following the finger.
    through({{0, 0}, overBoard, {0, 300}, {0, 305}});
    EXPECT_TRUE(isNear(ball->position, {6, 1, 4}));
}

TEST_P(GestureTasks, aBumpTakesSpeedAway)
{
    // The puck hangs 0.1 above the ice and drops onto it. Neither has friction, so the loss from
    // 10 to 5 comes from the bump and its factor of 0.5.
    addContent("trials/puck",
               "at: [30, 0.6, 0]\nBall: {radius: 0.5, material: {friction: 0}}\nBody:\ntask_PhysicsDecForce: {c_fDecForce: 0.5}");
    addContent("trials/ice", "at: [30, -1, 0]\nBox: {size: [40, 2, 40], material: {friction: 0}}");
    copy(loadTemplate("trials/ice"));
    const Ref<Body> body = copy(loadTemplate<Body>("trials/puck"));
    body->velocity       = {10, 0, 0};
    player.wait(0.5f);
    EXPECT_NEAR(body->velocity.x, 5, 0.2f);
}

TEST_P(GestureTasks, whatWasFumbledHasToBeDraggedBack)
{
    player.strip("fumble", 0.3f);
    const auto        task    = fumble();
    // Kept apart from the task, because it is checked again after Release.
    const Ref<Object> standIn = task->object;
    task->Set_GushaRes(loadTemplate("effects/pPT_Gusha"));
    player.frames();
    player.waitFor(
        "the arrow", [&] { return !task->IsDirection(); }, 4);
    EXPECT_EQ(standIn->position, task_ModelRecovery::JUMP_VEC);
    EXPECT_EQ(ballAlpha(), 0);
    player.wait(0.9f);

    // The stand-in lies 10 to the right, and has to come nearer than 3.
    const auto dragTo = [&](float x) {
        player.touch(standIn);
        player.moveTo(vec2(Camera::main()->toScreen({x, 0, 0})));
        EXPECT_EQ(ballAlpha(), 0.5f);
        player.lift();
    };
    dragTo(-3.4f);
    EXPECT_FALSE(task->IsEnd());
    // Let go at 3.4 from the ball, it springs back to where it had jumped; 2.6 is near enough.
    EXPECT_EQ(standIn->position, task_ModelRecovery::JUMP_VEC);
    dragTo(-2.6f);
    EXPECT_TRUE(task->IsEnd());

    task->Release();
    EXPECT_FALSE(standIn);
    EXPECT_EQ(ballAlpha(), 1);
}

TEST_P(GestureTasks, aFumbleIsDraggedBackOverABoardToo)
{
    addContent("trials/board", "at: [0, -1, 0]\nBox: {size: [60, 2, 40]}");
    const auto task = fumble();
    task->Set_MovePlane(copy(loadTemplate("trials/board")));
    task->Set_JumpPos({-10, 0, 8});
    player.wait(1.3f);
    player.drag(task, ball);
    EXPECT_TRUE(task->IsEnd());
}

TEST_P(GestureTasks, aFumbleIsTouchedBackAmongSeveralAndLeavesNothingWhenCutShort)
{
    const auto task = fumble();
    task->Set_MultiNo(MGMULTI_NO_DEF::_01);
    player.wait(1.3f);
    player.tap(task);
    player.waitFor(
        "its return", [&] { return task->IsEnd(); }, 1.2f);
    EXPECT_EQ(task->object->position, ball->position);
    task->Release();

    player.wait(1);
    const auto cutShort = fumble();
    player.wait(0.5f);
    // Releases halfway through the jump. The ball must be opaque again and no guiding line may
    // remain, not even an inactive one.
    cutShort->Release();
    player.frames();
    EXPECT_EQ(ballAlpha(), 1);
    EXPECT_FALSE(findComponent<MG_Line>(Among::ALL));
}
