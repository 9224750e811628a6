/*
 * Runs the tasks that move, turn, shake or scale a model and checks the path, the duration and the
 * state they leave behind. Models stand below a parent that is away from the origin where a mix-up
 * of local and world positions has to show. A task tells its end through a flag or by removing
 * itself, in which case its Ref becomes empty, and the tests wait for whichever applies. Angles
 * are read in the range from 0 to 360, so a tilt of -15 appears as 345.
 */
#include "engine/look/Camera.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/world/Scenes.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/tasks/task_AfterSibukiPos.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_EffContinue.hpp"
#include "game/tasks/task_IngredIn.hpp"
#include "game/tasks/task_ModelBoyon.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelEffect_In.hpp"
#include "game/tasks/task_ModelEffect_Jump.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_ModelEffect_Yureru_3DS.hpp"
#include "game/tasks/task_ModelInOut.hpp"
#include "game/tasks/task_ModelRolling.hpp"
#include "game/tasks/task_ModelScaleEffect.hpp"
#include "game/tasks/task_ModelTpNearest.hpp"
#include "game/tasks/task_ModelWarning.hpp"
#include "game/tasks/task_PanShake_Strong.hpp"
#include "game/tasks/task_PanShake_Weak.hpp"
#include "game/tasks/task_QuestionTouchAnim.hpp"
#include "game/tasks/task_ToolIn.hpp"
#include "tests/game/tasks/Near.hpp"
#include "tests/player/Player.hpp"

namespace {

// A pan on a stove that does not stand in the middle of the world.
Ref<Object> newPan(bool withBody)
{
    // The pan's local place is {1, 0, 2} and its world place {71, 4, 2}, so a task that confuses
    // the two is off by 70.
    const auto stove = newObject("stove");
    stove->position  = {70, 4, 0};
    const auto pan   = newObject("pan", stove);
    pan->position    = {1, 0, 2};
    // A kinematic body is moved by the task and not by gravity or collisions.
    if (withBody) pan->add<Body>()->isKinematic = true;
    return pan;
}

void tossPoseByPose(bool inPhysics)
{
    Player     player("", {.fps = inPhysics ? 50 : 60});
    const auto pan  = newPan(inPhysics);
    const auto toss = task_PanShake_Strong::Entry(newObject("game"), pan, inPhysics);

    // clang-format off
    const struct { const char* pose; vec3 place; float tilt; } poses[] = {
        {"half pulled",      {1,  6,  2},    345},
        {"pulled",           {1, 12,  2},    330},
        {"half pushed",      {1, 12, -1},    330},
        {"pushed",           {1, 12, -4},    330},
        {"top of the flip",  {1, 17, -4},    352.5f},
        {"flipped",          {1, 12, -4},     15},
        {"half back",        {1,  7,  0.5f},   5},
        {"back",             {1,  2,  5},    355},
    };
    // clang-format on
    size_t reached   = 0;
    // Looks only for the next pose in the list, so the poses have to come in order and each in a
    // frame of its own. The size is tested first, because reached ends one past the last pose.
    player.eachFrame = [&] {
        if (reached < std::size(poses) && isNear(pan->position, poses[reached].place) && isNear(pan->angles, {poses[reached].tilt, 0, 0}))
            ++reached;
    };
    player.waitFor(
        "the pan to come back", [&] { return toss->IsRetEnd(); }, 1.2f);
    // The message is built only on failure, when reached still points at a real pose.
    ASSERT_EQ(reached, std::size(poses)) << "never " << poses[reached].pose;

    // The pan waits in its returned state for as long as nobody asks for the catch.
    player.wait(1);
    EXPECT_TRUE(toss->IsRetEnd());
    toss->SetProcCatch();
    player.waitFor(
        "the catch", [&] { return toss->IsEnd(); }, 0.15f);
    EXPECT_TRUE(isNear(pan->position, {1, 0, 2}));
    EXPECT_TRUE(isNear(pan->angles, vec3(0)));
    // The flip runs as a jump task on the pan itself, which must not be left there.
    EXPECT_FALSE(pan->get<task_ModelCircleJump>());
}

}

TEST(PanToss, passesThroughItsPoses) { tossPoseByPose(false); }
TEST(PanToss, passesThroughThemInThePhysicsStepToo) { tossPoseByPose(true); }

// After 5 of its 10 frames the jump is at the top of its arc: x is 5, the height of 4 lies along
// negative z, and the scale is halfway from 1 to 3. The x angle is halfway from 20 to 180, which
// is 100, and the y angle comes out as 0.
TEST(Jump, canBeHeldAndBentAndIsSeenToEndBeforeItGoes)
{
    Player     player;
    const auto egg  = newObject("egg");
    egg->angles     = {20, 30, 0};
    const auto jump = task_ModelCircleJump::Entry(egg, {10, 0, 0}, 4, 10, eCIRCLE_JUMP_DIR_D_Z, true);
    jump->SetScale(vec3(3));
    jump->SetRotate_Quaternion(180, eCIRCLE_JUMP_AXIS::_eX);
    player.frames(5);
    jump->SetStopOnOff(true);
    // Twice the length of the whole jump, to show that no time runs while it is held.
    player.frames(20);
    EXPECT_TRUE(isNear(egg->position, {5, 0, -4}));
    EXPECT_TRUE(isNear(egg->angles, {100, 0, 0}));
    EXPECT_TRUE(isNear(egg->scale, vec3(2)));

    jump->SetStopOnOff(false);
    // A new goal given in mid-air is reached in the five frames that were left, not after a fresh
    // ten.
    jump->SetMovePos({0, 7, 0});
    player.frames(5);
    EXPECT_TRUE(jump->IsEnd());
    EXPECT_EQ(egg->position, vec3(0, 7, 0));
    player.frames(1);
    // The end can be read for one frame; after that the task is gone, so a caller has to look in
    // every frame.
    EXPECT_FALSE(jump);
}

// Each row starts a task and returns a condition that tells when it is over. Tasks with an end
// flag are asked for it, and those that remove themselves are over when their Ref or component has
// gone.
TEST(Tasks, leaveTheirModelAsTheyFoundIt)
{
    Player     player("", {.fps = 30});
    const auto appear = [](eME_IN_MODE mode) {
        return [mode](Ref<Object> m) -> Player::Condition {
            return [t = task_ModelEffect_In::Entry(m, mode)] {
                const bool isOver = t->IsAnimEnd();
                // This task stays after its animation, so the condition releases it, having read
                // the answer first.
                if (isOver) t->Release();
                return isOver;
            };
        };
    };
    using Begin = std::function<Player::Condition(Ref<Object>)>;
    // clang-format off
    const struct { const char* task; float seconds; Begin begin; } cases[] = {
        {"pop, twice",  0.9f,  [](auto m) { return [t = task_Bofun::Entry_Relative(m, m, vec3(2), vec3(0.5f), 0.2f, {}, 2)] { return t->isEnd(); }; }},
        {"ingredient",  0.8f,  [](auto m) { return [t = task_IngredIn::Entry(m)] { return t->isEnd(); }; }},
        {"tool",        0.5f,  [](auto m) { return [t = task_ToolIn::Entry(m)] { return t->isEnd(); }; }},
        {"icon's jump", 1.2f,  [](auto m) { return [t = task_ModelEffect_Jump::Entry(m)] { return t->isAnim_MEJump(); }; }},
        {"weak shake",  0.5f,  [](auto m) { return [t = task_PanShake_Weak::Entry(m)] { return t->IsEnd(); }; }},
        {"warning",     0.5f,  [](auto m) { return [t = task_ModelWarning::EntryPlay(m)] { return !t; }; }},
        {"pulse",       0.16f, [](auto m) { return [t = task_ModelScaleEffect::Entry(m)] { return !t; }; }},
        {"touch hint",  0.33f, [](auto m) { return [t = task_QuestionTouchAnim::SetInit(m)] { return !t; }; }},
        {"boyon",       0.13f, [](Ref<Object> m) { task_ModelBoyon::SetInit(m, 8, true); return [m] { return !m->get<task_ModelBoyon>(); }; }},
        {"slam",        0.9f,  appear(eME_IN_MODE::_001_001)},
        {"wobble",      0.9f,  appear(eME_IN_MODE::_001_002)},
        {"grow, pop",   1,     appear(eME_IN_MODE::_002_001)},
    };
    // clang-format on
    for (const auto& c : cases) {
        SCOPED_TRACE(c.task);
        const auto model = newPan(false), parent = model->parent();
        model->position  = vec3(0);
        // A scale other than 1 shows up a task that puts back 1 instead of what it found.
        model->scale     = vec3(2);
        bool hasMoved    = false;
        // Without this, a task that did nothing at all would pass every check on the final state.
        player.eachFrame = [&] { hasMoved = hasMoved || model->position != vec3(0) || model->scale != vec3(2); };

        const float began    = player.seconds();
        const auto  hasEnded = c.begin(model);
        // Steps at least one frame before asking, and gives up after 3 seconds so that a task that
        // never ends fails instead of hanging.
        do player.frames(1);
        while (!hasEnded() && player.seconds() < began + 3);
        EXPECT_NEAR(player.seconds() - began, c.seconds, 0.14f);
        player.frames(1);
        // The function refers to variables of this round of the loop, so it must be cleared before
        // they go.
        player.eachFrame = {};

        EXPECT_TRUE(hasMoved);
        EXPECT_TRUE(model->active());
        EXPECT_EQ(model->parent(), parent);
        EXPECT_TRUE(isNear(model->position, vec3(0)));
        EXPECT_TRUE(isNear(model->angles, vec3(0)));
        EXPECT_TRUE(isNear(model->scale, vec3(2)));
    }
}

// The swing goes to 45 on one side and 315, or -45, on the other. It is centred on 0 and not on
// the star's own 10 degrees; only Release gives those back.
TEST(Sway, swingsAsOftenAsAskedThenSettles)
{
    Player     player;
    const auto star = newObject("star");
    star->angles.z  = 10;
    const auto sway = task_ModelEffect_Yureru::Entry(star, eMODELEFFECT_MODE_DEF::ROT_Z);
    sway->Set_YureCntMax(1);
    for (const float end : {45.f, 315.f})
        player.waitFor(
            "the end of a swing", [&] { return std::abs(star->angles.z - end) < 0.1f; }, 2.1f);
    // Changing a sway that is already running hands back the same task instead of adding a second
    // one.
    EXPECT_EQ(task_ModelEffect_Yureru::Change_Yureru(star, eMODELEFFECT_MODE_DEF::ROT_Z, true, true), sway);

    player.waitFor(
        "it to settle", [&] { return sway->Is_YureruEnd(); }, 1.3f);
    EXPECT_TRUE(isNear(star->angles, vec3(0)));
    task_ModelEffect_Yureru::Release(star);
    EXPECT_TRUE(isNear(star->angles, {0, 0, 10}));
}

TEST(Sway, byFramesTiltsOneWayFirstAndStopsAfterItsPeriods)
{
    Player     player;
    const auto pan  = newPan(false);
    const auto sway = task_ModelEffect_Yureru_3DS::Entry_LoopCnt(pan, eME_YURERU_3DS_MODE::ROT_Z, 1);
    player.frames(5);
    // 334 is 26 degrees to the negative side, where this sway goes first.
    EXPECT_NEAR(pan->angles.z, 334, 0.1f);
    player.frames(33);
    EXPECT_NEAR(pan->angles.z, 6, 0.5f);
    // Cuts off whatever tilt is left at once, with no further frame needed.
    sway->Releas_Yureru();
    EXPECT_EQ(pan->angles.z, 0);
}

TEST(Warning, begunAnewStillEndsWhereTheModelStoodAtFirst)
{
    Player     player;
    const auto pan = newPan(false);
    task_ModelWarning::EntryPlay(pan, {5, 0, 0}, 10, eMODELWARNING_MODE::LOOP);
    player.frames(102);
    // Makes sure that the pan is well away from its place of x = 1 when the second warning begins,
    // or the last check would prove nothing.
    ASSERT_GT(pan->position.x, 5);
    // Must take over the place remembered by the first warning. Taking the present one as home
    // would leave the pan shifted.
    task_ModelWarning::EntryPlay(pan);
    player.frames(30);
    EXPECT_EQ(pan->position, vec3(1, 0, 2));
    EXPECT_FALSE(pan->get<task_ModelWarning>());
}

TEST(Warning, isOverAtOnceWhereThingsAreRolled)
{
    // The scene has to be there before the Player is made, since the Player opens it by name.
    addContent("scenes/RollTheCake", "cake: {at: [1, 0, 0]}");
    Player     player("RollTheCake");
    const auto shake = task_ModelWarning::EntryPlay(findObject("cake"));
    // The caller still gets a task to ask, but it is finished before any frame has run and never
    // moves the cake.
    EXPECT_TRUE(shake->IsEnd());
    player.frames(3);
    EXPECT_EQ(findObject("cake")->position, vec3(1, 0, 0));
}

TEST(Rolling, followsAPushUpToItsLimitAndDiesAway)
{
    Player     player;
    const auto roll = task_ModelRolling::Entry(newObject("dough"), 0);
    roll->AddSpeed(-10);
    player.frames(49);
    // Falling from 10 to 3.64 in 49 frames means that about 2 percent of the speed is lost in each
    // frame.
    EXPECT_NEAR(roll->GetRollSpeed(), -3.64f, 0.02f);
    player.frames(480);
    // A speed that shrinks by a share never reaches 0 by itself, so rolling counts as over once it
    // is small enough, here between frames 529 and 539.
    EXPECT_TRUE(roll->IsRoll());
    player.frames(10);
    EXPECT_FALSE(roll->IsRoll());
}

TEST(PopUp, pulsesAndTakesItsCopyAway)
{
    Player player;
    task_ModelInOut::Entry_Kill(newObject("heart"), {1, 2, 3}, vec3(2));
    player.frames(18);
    // The effect runs on a copy, found by its name. Here the copy is near its peak, above the size
    // of 2 asked for.
    EXPECT_NEAR(findObject("heart(Clone)")->scale.x, 2.8f, 0.2f);
    player.wait(2.5f);
    EXPECT_TRUE(findObject("heart(Clone)"));
    player.wait(0.4f);
    EXPECT_FALSE(findObject("heart(Clone)"));
}

TEST(Nearest, isTheFirstOfItsOwnObjectsAlongTheRay)
{
    // Seen from the camera, the lid is in front, then the egg, then the leek. The lid is never
    // added to the picker, so it must not hide the egg.
    addContent("scenes/Basket", "{Scene_3D_Camera: {like: common/main_camera}, lid: {at: [0, 0, 9], Ball: {radius: 1}},"
                                " leek: {at: [0, 0, -5], Ball: {radius: 1}}, egg: {Ball: {radius: 1}}}");
    Player     player("Basket");
    const auto picker = task_ModelTpNearest::Entry(Camera::main(), newObject("game"));
    picker->AddObject(findObject("leek"));
    picker->AddObject(findObject("egg"));
    EXPECT_FALSE(picker->GetTpObject());
    player.touch("egg");
    EXPECT_EQ(picker->GetTpObject(), findObject("egg"));
    // The point lies on the egg's surface facing the camera: its centre is at 0 and its radius is
    // 1.
    EXPECT_TRUE(isNear(picker->GetHitPosition(), {0, 0, 1}));
}

TEST(RepeatedEffect, goesOffAfterItsIntervalAndClearsItselfAway)
{
    Player     player;
    const auto repeat = task_EffContinue::Entry(newPan(false), loadTemplate("effects/particles/PT_shock_01_00"), 30);
    const auto effect = [] { return findObject("PT_shock_01_00(Clone)"); };
    player.frames(29);
    EXPECT_FALSE(effect());
    player.frames(1);
    // The pan's world place, so the effect does not land at its local {1, 0, 2}.
    EXPECT_TRUE(isNear(effect()->worldPosition(), {71, 4, 2}));
    // Stops further repeats, while the effect already begun plays out and removes itself.
    repeat->Release();
    player.waitFor(
        "the effect to go", [&] { return !effect(); }, 5);
}

TEST(LaterSplash, isSilencedAndMovedEachAtItsTime)
{
    Player     player;
    const auto splash = ktParticle::Entry(loadTemplate("effects/particles/PT_shock_01_00"), vec3(0), false);
    task_AfterSibukiPos::SetInit(splash, {}, {9, 9, 9}, false, 5);
    // Two delayed orders wait on the same splash. The first silences it at frame 5 and leaves its
    // place alone, although it was given {9, 9, 9}; the second moves it and lets it emit again at
    // frame 10.
    task_AfterSibukiPos::SetInit(splash, {}, {1, 2, 3}, true, 10);
    player.frames(9);
    EXPECT_EQ(splash->position, vec3(0));
    EXPECT_EQ(ktParticle::GetMaxParticle(splash), 0);
    player.frames(1);
    EXPECT_EQ(splash->position, vec3(1, 2, 3));
    EXPECT_EQ(ktParticle::GetMaxParticle(splash), 10);
    // The orders wait on helper objects of this name, which must be gone once both are carried
    // out.
    EXPECT_FALSE(findObject("task_AfterSibukiPos"));
}
