// Tasks that show the player where to look and what to do, in a running game.
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/tasks/task_DekitayoIconAnim.hpp"
#include "game/tasks/task_LineMove.hpp"
#include "game/tasks/task_ModelParent.hpp"
#include "game/tasks/task_ModelWarning.hpp"
#include "tests/game/input/StrokeTable.hpp"
#include "tests/game/tasks/Near.hpp"

// Puts a flat sign and the ball into the same screen pixels. The sign is seen by the 2D camera and
// the ball by the main one, so their world positions cannot be compared directly.
struct Guiding : StrokeTable {
    static vec2 onScreen(Ref<Object> flat)
    {
        return ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM)->toScreen(flat->worldPosition());
    }
    vec2 ballOnScreen() const { return Camera::main()->toScreen(ball->worldPosition()); }
};
AT_BOTH_FRAME_RATES(Guiding);

// LEFT ends at x 50 and UP at z -50, which are left and up on the screen; TURN leaves without
// changing its place.
TEST_P(Guiding, anArrowComesInStaysAndLeavesByItself)
{
    using enum eLINE_MOVE_TYPE;
    player.strip("arrows", 0.11f);
    // clang-format off
    const struct { eLINE_MOVE_TYPE type; MG_LINE_PAT_NO pattern; vec3 leavesTo; } cases[] = {
        {LEFT, MG_LINE_PAT_YAJI_S, {50, 0,   0}},
        {UP,   MG_LINE_PAT_YAJI_S, { 0, 0, -50}},
        {TURN, MG_LINE_PAT_ROLL,   { 0, 0,   0}},
    };
    // clang-format on
    for (const auto& c : cases) {
        const auto guide = arrow(c.pattern);
        guide->Line3D(vec3(0));
        const auto move = task_LineMove::Entry(guide, c.type, eLINE_MOVE_MODE::AUTO);
        move->Set_MoveIn();
        player.wait(1);
        // Standing still reads as NONE, which is not the end: in AUTO mode the arrow still has to
        // leave by itself.
        EXPECT_EQ(move->Get_Status(), eLINE_MOVE_STATUS::NONE);
        EXPECT_FALSE(move->IsEnd());
        EXPECT_TRUE(isNear(guide->object->position, vec3(0))) << nameOf(c.type);

        player.wait(1.15f);
        EXPECT_EQ(move->Get_Status(), eLINE_MOVE_STATUS::MOVE_OUT);
        player.wait(0.3f);
        EXPECT_TRUE(move->IsEnd());
        EXPECT_TRUE(isNear(guide->object->position, c.leavesTo)) << nameOf(c.type);
        // Clears the arrow away before the next pattern is made.
        guide->Release();
    }
}

TEST_P(Guiding, aFlatSignStaysOverItsModel)
{
    const auto sign = task_DekitayoIconAnim::SetInit(task_DekitayoIconAnim::Load(), {}, 0, 0);
    sign->SetInAnim();
    task_ModelParent::Entry(sign->object, ball);
    // Moved after the sign was attached, so a sign placed only once at the start would be left
    // behind.
    ball->position = {12, 3, -6};
    player.wait(0.3f);
    EXPECT_LT(glm::distance(onScreen(sign->object), ballOnScreen()), 1);
    player.picture("sign");
}

TEST_P(Guiding, aWarningTremblesBesideItsModel)
{
    ball->position     = {10, 0, 4};
    const auto warning = task_ModelWarning::EntryPlay(ball);
    warning->Set_EffDisp(loadTemplate("effects/pPT_EF_BuruBuru"));
    player.strip("warning", 0.1f);
    player.frames(1);
    const auto marks = findComponent<eff_EF_BuruBuru>();
    // The ball is read while it trembles, so the marks need only lie within 40 pixels of it.
    EXPECT_LT(glm::distance(onScreen(marks->object), ballOnScreen()), 40) << "the model has begun to shake";
    player.wait(1);
    // The warning is played once and then removes both itself and the marks it brought.
    EXPECT_FALSE(warning);
    EXPECT_FALSE(marks);
}
