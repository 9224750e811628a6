/*
 * Tests camera tasks that glide, shake, follow or watch, frame by frame with exact counts. Entry
 * functions put a ktMoveCamera on the camera or reuse the one it has; running frames moves the
 * rig, and the task stays until it is released, unless it was entered with Entry_Kill. Turn and
 * place belong to the pivot and the distance to the camera below it, while a flat camera is moved
 * and resized itself. Much of the checking concerns what happens when a second entry meets a task
 * that is still there.
 */
#include "engine/movement/Tween.hpp"
#include "game/core/_MainSystem.hpp"
#include "game/core/startGame.hpp"
#include "game/kitchen/ZefaCurtain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "tests/game/model/Stage.hpp"

using namespace stage;

namespace {

struct CameraMove : testing::Test {
    // Must come before pivot, which is taken from it while the members are built.
    const Ref<Camera> camera = putUpCameras();
    const Ref<Object> pivot  = camera->object->parent();
    const Ref<Object> model  = newObject("model");

    float  distance() const { return camera->object->position.z; }
    size_t tasks() const { return camera->object->getAll<ktMoveCamera>().size(); }
};

}

TEST_F(CameraMove, glidesTheShorterWayAtAnyFrameRate)
{
    for (const int rate : {60, 30}) {
        SCOPED_TRACE(rate);
        // Without a number of frames the pose is set at once and no task is returned.
        EXPECT_FALSE(ktMoveCamera::Entry(camera, 50, vec3(0), {0, 350, 0}));
        const Ref<ktMoveCamera> move = ktMoveCamera::Entry(camera, 90, {8, 0, 0}, {0, 10, 0}, 40);

        // A sixth of a second is 10 frames at 60 or 5 at 30, a quarter of the 40 sixtieths asked
        // for. So x is 8 / 4 = 2 and the distance 50 + 40 / 4 = 60. From 350 to 10 the short way
        // is 20 degrees, which gives 355.
        play(rate / 6, rate);
        EXPECT_TRUE(near(vec3(pivot->position.x, pivot->angles.y, distance()), {2, 355, 60}));
        // Brings the count to 39 of 40 frames, or 19 of 20 at the lower rate, so the next frame
        // has to be the last.
        play(rate / 2 - 1, rate);
        EXPECT_FALSE(move->Get_End());
        play(1, rate);
        EXPECT_TRUE(move->Get_End());
        EXPECT_EQ(vec3(pivot->position.x, pivot->angles.y, distance()), vec3(8, 10, 90));
        move->Release();
    }
}

TEST_F(CameraMove, standsStillWhereItAlreadyIs)
{
    // Uneven numbers on purpose compared for equality: gliding from a value to itself must not
    // change even its last digit in any frame.
    const MOVE_CAMERA_PARA here{91.3f, {0.1f, 5.2f, -0.7f}, {327.1f, 0, 0}};
    ktMoveCamera::Entry_Kill(camera, here);
    ktMoveCamera::Entry_Kill(camera, here, 20);
    for (int frame = 0; frame < 20; ++frame) {
        play(1);
        EXPECT_EQ(vec4(pivot->position, distance()), vec4(here.m_Vec3Pos, here.m_fDistance)) << frame;
    }
}

TEST_F(CameraMove, waitsAddsTheOffsetAndResizesAFlatCamera)
{
    const Ref<Camera> flat = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_LAST);
    // The offset is set before the entry and is covered along with the way: half of 20 shows up as
    // 10 below.
    ktMoveCamera::Set_CameraOfs({0, 20, 0});
    const Ref<ktMoveCamera> move = ktMoveCamera::Entry_Relative(flat, 99, {100, 0, 0}, vec3(0), 10);
    move->Set_Wait(5);
    move->Set_OrthographicSize(200);

    play(5);
    EXPECT_EQ(flat->object->position, vec3(0, 0, 50));
    play(5);
    // Five frames went by waiting, and five of ten are half the way: x 50, y 10, and half the
    // height between 320 and 200, which is 260. The distance of 99 has no effect on a flat camera,
    // whose z stays at 50.
    EXPECT_TRUE(near(vec4(flat->object->position, flat->halfHeight), {50, 10, 50, 260}));
}

TEST_F(CameraMove, tellsItsEndOnceOrUntilReleased)
{
    int          told = 0;
    const Call<> count{camera, [&] { ++told; }};

    ktMoveCamera::Entry_Kill(camera, {60}, 2, count);
    play(9);
    // The task removes itself after its end, so the remaining frames bring no second call.
    EXPECT_EQ(told, 1);
    EXPECT_EQ(tasks(), 0u);

    const Ref<ktMoveCamera> move = ktMoveCamera::Entry(camera, {70}, 2, count);
    play(5);
    // A task that stays tells its end in each frame until it is released: three of these five
    // frames come after the two of the move, and 1 + 3 is 4.
    EXPECT_EQ(told, 4);
    EXPECT_FALSE(ktMoveCamera::Entry(camera, {80}, 2, count)) << "one callback at a time";
    move->Release();
    EXPECT_FALSE(ktMoveCamera::Entry(camera, {80}, 2, count)) << "also in the frame of the release";
    // The released task is gone only after a frame has run; until then an entry with a callback
    // gets nothing back.
    play(1);
    EXPECT_TRUE(ktMoveCamera::Entry(camera, {80}, 2, count));
}

TEST_F(CameraMove, aMoveEnteredByTheLastOnesEndIsCarriedOut)
{
    // The callback enters the second move while the first is just ending. Removing the first must
    // not take the second along, or the distance would stay at 60.
    ktMoveCamera::Entry_Kill(camera, {60}, 2, {camera, [this] { ktMoveCamera::Entry_Kill(camera, {99}, 2); }});
    play(9);
    EXPECT_EQ(distance(), 99);
    EXPECT_EQ(tasks(), 0u);
}

TEST_F(CameraMove, shakesAndComesToRest)
{
    const Ref<Camera> flat = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_LAST);
    const struct {
        const char*                        shake;
        std::function<Ref<ktMoveCamera>()> enter;
        std::function<float()>             value;
        // The value at rest, and how far the first swing goes from it. A ratio of 0.9 takes a
        // tenth off the distance of 50, hence -5; the size of the flat camera swings by the same
        // 5, not by a tenth of 320.
        float                              rest, first;
    } cases[] = {
        {"up first",
         [&] {
             return ktMoveCamera::Entry_Shake(camera, {0, 2, 0}, 8, 2);
         },
         [&] { return pivot->position.y; }, 0, 2},
        {"nearer first", [&] { return ktMoveCamera::Entry_Shake_DivRatio(camera, 0.9f, 8, 2); }, [&] { return distance(); }, 50, -5},
        {"flat: down first",
         [&] {
             return ktMoveCamera::Entry_Shake(flat, {0, 2, 0}, 8, 2);
         },
         [&] { return flat->object->position.y; }, 0, -2},
        {"flat: its size", [&] { return ktMoveCamera::Entry_Shake_DivRatio(flat, 0.9f, 8, 2); }, [&] { return flat->halfHeight; }, 320, -5},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.shake);
        c.enter();
        play(2);
        // Entered while the value is 2 or 5 away from rest. The new shake has to swing around the
        // old resting value, or each knock would shift the camera for good.
        const Ref<ktMoveCamera> shake = c.enter();    // a second knock, at the far end of a swing

        // Eight steps of two frames are the two swings of eight frames each. A quarter of a swing
        // reaches the far end, a half passes through rest, and three quarters reach the other
        // side.
        for (const float swing : {1, 0, -1, 0, 1, 0, -1, 0}) {
            EXPECT_FALSE(shake->Get_End());
            play(2);
            EXPECT_NEAR(c.value(), c.rest + c.first * swing, 0.001);
        }
        EXPECT_TRUE(shake->Get_End());
        EXPECT_EQ(c.value(), c.rest);
        shake->Release();
    }
}

TEST_F(CameraMove, aShakeAfterAMoveStaysWhereThatEnded)
{
    // Neither released nor killed, so the shake takes over this ended task. It has to rest at 30,
    // where the move ended, and not where the move began.
    ktMoveCamera::Entry(camera, 50, {30, 0, 0}, vec3(0), 2);
    play(3);
    ktMoveCamera::Entry_Shake(camera, {0, 2, 0}, 20);
    play(21);
    EXPECT_EQ(pivot->position, vec3(30, 0, 0));
}

TEST_F(CameraMove, aNewEntryTakesOverRunsBesideOrIsRefused)
{
    using Enter        = std::function<Ref<ktMoveCamera>()>;
    const Enter move   = [&] { return ktMoveCamera::Entry(camera, 60, vec3(0), vec3(0), 4); };
    const Enter shake  = [&] { return ktMoveCamera::Entry_Shake(camera, {0, 1, 0}, 4); };
    const Enter depth  = [&] { return ktMoveCamera::Entry_Shake_DivRatio(camera, 0.9f, 4); };
    const Enter follow = [&] { return ktMoveCamera::Entry_Follow(camera, model); };
    const Enter watch  = [&] { return ktMoveCamera::Entry_WatchModel(camera, model); };

    // More frames than the finite entries here need, so a task that reaches this count is taken as
    // one without an end.
    constexpr int NEVER = 20;
    // clang-format off
    const struct { const char* what; Enter first; int after; Enter second; bool same; int endsIn; } cases[] = {
        {"a move starts anew",              move,   3, move,   true,  4},
        {"a move refuses a shake",          move,   3, shake,  true,  1},
        {"a move refuses to follow",        move,   3, follow, true,  1},
        {"a depth shake runs beside one",   move,   3, depth,  false, 4},
        {"a move runs beside a shake",      shake,  3, move,   false, 4},
        {"a shake starts anew",             shake,  3, depth,  true,  4},
        {"a shake refuses to watch",        shake,  3, watch,  true,  1},
        {"a follower refuses a move",       follow, 3, move,   true,  NEVER},
        {"a watcher gives way to a move",   watch,  3, move,   true,  4},
        {"an ended one is taken over",      move,   6, shake,  true,  4},
        {"and then follows for ever",       move,   6, follow, true,  NEVER},
    };
    // clang-format on
    for (const auto& c : cases) {
        // A refused entry returns the running task, just as a restarted one does, so the same flag
        // alone cannot tell them apart. The frames left can: with 3 of 4 played, a refusal leaves
        // 1 and a new start 4. A task that runs beside the first is a different one.
        const Ref<ktMoveCamera> first = c.first();
        play(c.after);
        const Ref<ktMoveCamera> second = c.second();
        EXPECT_EQ(second == first, c.same) << c.what;

        int frames = 0;
        for (; !second->Get_End() && frames < NEVER; ++frames) play(1);
        EXPECT_EQ(frames, c.endsIn) << c.what;
        // Clears both tasks where two run side by side, so that the next case starts on a free
        // camera.
        ktMoveCamera::releaseAll(camera);
    }
}

TEST_F(CameraMove, followsAModelToItsLastStepAndOutlivesIt)
{
    const Ref<ktMoveCamera> follow = ktMoveCamera::Entry_Follow(camera, model);
    model->position.x              = 3;
    play(1);
    // No frame runs after this step, so Release() itself has to carry the pivot to the model's
    // last place.
    model->position.y = 4;
    follow->Release();
    EXPECT_EQ(pivot->position, vec3(3, 4, 0));

    ktMoveCamera::Entry_Follow(camera, model);
    // The follower loses its model and must leave the pivot where it is.
    destroy(model);
    play(3);
    EXPECT_EQ(pivot->position, vec3(3, 4, 0));
}

TEST_F(CameraMove, watchesAModelFromWhereItStandsAndNeverLagsBehind)
{
    ktMoveCamera::Entry(camera, 100, vec3(0), {320, 0, 0});
    const vec3 eye = camera->object->worldPosition();
    ktMoveCamera::Entry_WatchModel(camera, model);

    // Lasts 0.01 seconds, less than the single frame played next, so the model arrives within that
    // frame. The camera must turn after the model has moved, or the model would not be in the
    // middle of the view.
    moveTo(model, {20, 9, -5}, 0.01f, Ease::LINEAR);
    play(1);
    // Watching turns the camera about its own eye, so the eye stays while the pivot may shift.
    EXPECT_TRUE(near(camera->object->worldPosition(), eye));
    EXPECT_TRUE(near(vec2(camera->toView(model->position)), {0.5f, 0.5f}, 0.001f));
}

TEST(CameraZoom, waitsUntilTheCurtainHasOpened)
{
    startGame({});
    copy(loadTemplate("common/main_camera"));
    play(2);
    const Ref<Camera>      camera  = ktModel_CameraMain::Get_clsCamera();
    const Ref<ZefaCurtain> curtain = _MainSystem::ktGetFadeTask();
    curtain->SetClose();
    // Gives the curtain time to close, so that opening it really takes a while.
    play(120);
    curtain->SetOpen();
    play(1);

    ktMoveCamera::Entry_GameStart(camera, {100}, 0.5f);
    play(10);
    // Without a curtain still on its way, the unchanged distance below would prove nothing.
    ASSERT_FALSE(curtain->IsOpened());
    EXPECT_EQ(camera->object->position.z, 50);
    play(120);
    EXPECT_EQ(camera->object->position.z, 100);
}
