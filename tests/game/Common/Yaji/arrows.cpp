#include "engine/look/Renderer.hpp"
#include "game/Common/Yaji/MG_Line_Multi.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/input/ktTouchCheck_SideLine.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/tasks/task_ChargeCommand.hpp"
#include "tests/game/input/StrokeTable.hpp"

#include <glm/geometric.hpp>

using enum INST_CHANGE_TYP;

namespace {

float alphaOf(Ref<MG_Line> arrow) { return arrow->getCellLine()->shown() ? arrow->object->getBelow<Renderer>()->colour.a : 0; }

// A point of its picture, on the screen.
vec2 seen(Ref<MG_Line> arrow, vec2 point = vec2(0))
{
    return Camera::drawing(arrow->object->layer)->toScreen(arrow->object->need("drawing")->toWorld(vec3(point, 0)));
}

void lookFrom(vec3 turn) { ktModel_Camera::SetCamera_Transform(ktModel_CameraMain::Get_GameObj_Parent(), vec3(0), turn, 125); }

}

struct Arrows : StrokeTable {};
AT_BOTH_FRAME_RATES(Arrows);

TEST_P(Arrows, obeyTheTableOfCommands)
{
    // A blinking arrow's states; an animated one has its own three for coming, staying and waiting.
    constexpr auto IN = INST_LINE_IN, STAY = INST_LINE_STAY, WAIT = INST_LINE_IN_WAIT, OUT = INST_LINE_OUT, HALF = INST_LINE_OUT_HALF,
                   STOP = INST_LINE_STOP, GONE = INST_NODISP;
    // clang-format off
    struct { INST_CHANGE_TYP from; List<INST_CHANGE_COMMAND> way; int frames; INST_CHANGE_TYP after[6]; } rows[] = {
        //                                        IN    IN_WAIT  OUT   STOP  OUT_IN_WAIT  OUT_HALF
        {IN,   {INST_IN},                0,      {IN,   IN,      OUT,  STOP, WAIT,        HALF}},
        {STAY, {INST_IN},                1,      {STAY, STAY,    OUT,  STOP, WAIT,        HALF}},
        {OUT,  {INST_IN, INST_OUT},      0,      {IN,   WAIT,    OUT,  OUT,  WAIT,        OUT }},
        {HALF, {INST_IN, INST_OUT_HALF}, 0,      {STAY, STAY,    OUT,  HALF, WAIT,        HALF}},
        {STOP, {INST_IN, INST_STOP},     0,      {IN,   STOP,    OUT,  STOP, STOP,        STOP}},
        {WAIT, {INST_IN_WAIT},           0,      {WAIT, WAIT,    OUT,  STOP, WAIT,        OUT }},
        {GONE, {},                       0,      {IN,   WAIT,    GONE, GONE, WAIT,        GONE}},
    };
    // clang-format on
    for (const MG_LINE_PAT_NO pattern : {MG_LINE_PAT_YAJI_S, MG_LINE_PAT_DRAG}) {
        const auto own = [&](INST_CHANGE_TYP state) {
            if (pattern == MG_LINE_PAT_YAJI_S) return state;
            return state == IN ? INST_ANIM_IN : state == STAY ? INST_ANIM_STAY : state == WAIT ? INST_ANIM_IN_WAIT : state;
        };
        for (const auto& row : rows)
            for (int command = 0; command < int(INST_CHANGE_MAX); ++command) {
                const Ref<MG_Line> line = arrow(pattern);
                for (const INST_CHANGE_COMMAND step : row.way) line->Change(step);
                player.frames(row.frames);
                ASSERT_EQ(line->getState(), own(row.from));
                line->Change(INST_CHANGE_COMMAND(command));
                EXPECT_EQ(line->getState(), own(row.after[command])) << "command " << command << " in state " << int(row.from);
                line->Release();
            }
    }
}

TEST_P(Arrows, waitBlinkAndShowOnlyWhileTheGameRuns)
{
    const auto line = arrow(MG_LINE_PAT_YAJI_S), free = arrow(MG_LINE_PAT_TOUCH);
    line->Line360Wait_MdlPos_3D(ball, MG_LINE_PAT_YAJI_S, vec3(0));
    free->Line_MdlPos(goal, MG_LINE_PAT_TOUCH);
    free->UseFreePass();
    player.wait(1.9f);
    EXPECT_EQ(alphaOf(line), 0);
    player.wait(0.6f);
    EXPECT_EQ(alphaOf(line), 1);
    player.waitFor(
        "the blink's low", [&] { return alphaOf(line) == MG_Line::Line_MIN_ALPHA; }, 0.7f);

    free->LineWait_MdlPos(ball, MG_LINE_PAT_TOUCH);
    player.frames();
    EXPECT_EQ(alphaOf(free), 0) << "one that was shown goes, to come later elsewhere";
    free->Change(INST_IN);
    player.frames(2);

    line->Change(INST_STOP);
    free->Change(INST_OUT_HALF);
    player.frames();
    EXPECT_EQ(alphaOf(free), MG_Line::HALF_ALPHA);
    free->Change(INST_IN_WAIT);
    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::END);
    player.frames();
    EXPECT_EQ(alphaOf(line), 0);
    EXPECT_EQ(alphaOf(free), 1) << "an animated one is bright again after it was faint";
}

TEST_P(Arrows, pointTheWayThatTheirRecogniserWants)
{
    for (const vec3 view : {vec3(270, 0, 0), vec3(310, 0, 0), vec3(340, 0, 0), vec3(0)})
        for (const float r : {0.f, 45.f, 90.f, 160.f, 225.f, 270.f}) {
            lookFrom(view);
            const vec2 way = ktTouchCheck::towards(r);
            goal->setWorldPosition(Camera::main()->fromScreen(vec3(MIDDLE + way * 250.f, 125)));

            const List<Ref<ktTouchCheck_Stroke>> strokes = {
                ktTouchCheck_Line::ktSetCheckLineCommandTask(game, MIDDLE.x, MIDDLE.y, r, true),
                ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(ball, r, true),
                ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_ModelPosRot(game, ball, goal, true),
            };
            for (const auto& stroke : strokes) stroke->ktSetLineCommandYaji_Object(MG_Line::Load(MG_LINE_PAT_YAJI_S));
            strokes[2].as<ktTouchCheck_SpdLine>()->SetStartSpdCheck();
            player.wait(0.6f);

            for (const auto& stroke : strokes) {
                const Ref<MG_Line> line = stroke->GetYajiTask();
                const vec2         hand = Camera::main()->toScreen(line->object->need("knob")->worldPosition());
                SCOPED_TRACE(fmt::format("direction {}, seen from {}", r, view.x));
                EXPECT_LT(glm::distance(seen(line), MIDDLE), 2);
                EXPECT_LT(glm::distance(seen(line, {0, -175}), MIDDLE + way * 175.f), 4) << "its tip";
                EXPECT_GT(glm::dot(hand - MIDDLE, way), 60) << "its hand";
            }

            player.swipe(ball, r);
            player.frames(2);
            EXPECT_EQ(strokes[0].as<ktTouchCheck_Line>()->ktCheckLineCommand(), LINE_MOVE_FLAG_COMMAND);
            EXPECT_EQ(strokes[2].as<ktTouchCheck_SpdLine>()->ktCheckLineCommand(), SPD_LINE_MOVE_FLAG_COMMAND);
            for (const auto& stroke : strokes) stroke->ktReleaseLineCommandTask();
        }
}

// In a recipe they are made while the camera is still far away, in the kitchen.
TEST_P(Arrows, areAsLargeFromNearbyHoweverTheyAreShown)
{
    constexpr float LONG = 175;

    ktModel_Camera::SetCamera_Transform(ktModel_CameraMain::Get_GameObj_Parent(), vec3(0), {310, 0, 0}, 350);
    const Ref<MG_Line> called = arrow(MG_LINE_PAT_YAJI_TMG_00), posed = arrow(MG_LINE_PAT_YAJI_TMG_00);
    lookFrom({310, 0, 0});
    called->Change(INST_IN);
    posed->AnimFrame(0, true);
    player.frames(2);
    for (const Ref<MG_Line>& line : {called, posed}) EXPECT_NEAR(glm::distance(seen(line), seen(line, {0, -LONG})), LONG, 4);
}

TEST_P(Arrows, standingUprightPointTheRightWayToo)
{
    using enum eMATH_PLANE_DEF;
    const auto line  = arrow(MG_LINE_PAT_YAJI_S);
    const auto wayOf = [&] {
        player.frames(2);
        return glm::normalize(seen(line, {0, -175}) - seen(line));
    };
    line->Line3D(vec3(0));

    for (const vec3 view : {vec3(310, 0, 0), vec3(350, 0, 0)})
        for (const auto& [turn, way] : {std::pair(vec3(90, 0, 0), vec2(0, -1)), {{270, 180, 0}, {0, 1}}}) {
            lookFrom(view);
            line->Rot(turn, eMATH_PLANE_XY);
            EXPECT_GT(glm::dot(wayOf(), way), 0.99f) << "turned by " << turn.x << ", seen from " << view.x;
        }

    const struct {
        eMATH_PLANE_DEF plane;
        vec3            view;
    } cases[] = {
        {eMATH_PLANE_XY, {350, 0, 0}}, {eMATH_PLANE_XY, {350, 180, 0}}, {eMATH_PLANE_YZ, {350, 90, 0}}, {eMATH_PLANE_YZ, {350, 270, 0}}};
    for (const auto& c : cases)
        for (const float r : {0.f, 60.f, 225.f}) {
            lookFrom(c.view);
            player.frames();
            const vec2 way = ktTouchCheck::towards(r);
            line->Rot(vec3(0), Camera::main()->fromScreen(vec3(MIDDLE + way * 250.f, 125)), c.plane);
            EXPECT_GT(glm::dot(wayOf(), way), 0.99f) << "plane " << int(c.plane) << ", seen from " << c.view.y << ", direction " << r;
        }
}

TEST_P(Arrows, ofSawsCirclesAndChargesLieRightToo)
{
    for (const float r : {0.f, 60.f, 270.f}) {
        const auto saw = arrow(MG_LINE_PAT_SLIDE), ring = arrow(MG_LINE_PAT_ROLL), flick = arrow(MG_LINE_PAT_SPEED);
        const auto gauge = arrow(MG_LINE_PAT_CHARGE_00), rub = arrow(MG_LINE_PAT_SLIDE_2), cut = arrow(MG_LINE_PAT_YAJI_S);
        ktTouchCheck_SideLine::ktSetCheckSideLineCommandTask(game, 180, 470, r, false)->ktSetSideLineCommandYaji(MG_LINE_PAT_SLIDE, saw);
        ktTouchCheck_Roll::SetTask(game, 180, 170, 150, false)->ktSetRollCommandYaji(ring);
        ktTouchCheck_SpdLine::ktSetCheckLineCommandTask(game, 900, 230, r, true)->ktSetLineCommandYaji(flick);
        ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(goal, r, true)->ktSetLineCommandYaji(cut);
        const auto charge = task_ChargeCommand::EntryTask(Camera::main(), ball, r, 3, gauge, rub, 0);
        ring->reverseLine(r == 60);
        cut->setIcon_3D(45, 35, 0, 0);
        player.stroke(ball, r, 30);
        player.wait(0.4f);
        player.picture(fmt::format("towards-{}", r));

        const vec2 way = ktTouchCheck::towards(r);
        EXPECT_NEAR(std::abs(glm::dot(seen(saw, {0, 100}) - vec2(180, 470), way)), 100, 4);
        EXPECT_GT(glm::dot(glm::normalize(seen(gauge, {0, 100}) - seen(gauge)), way), 0.99f);
        EXPECT_NEAR(seen(ring, {100, 0}).x, r == 60 ? 80 : 280, 4) << "a mirrored circle goes the other way round";
        charge->ReleaseTask(false);
        for (const auto& line : {saw, ring, flick, gauge, rub, cut}) line->Release();
    }
}

TEST_P(Arrows, onTheScreenFollowTheirModelUnderAnyParent)
{
    game->position  = {5, 0, 3};
    const auto line = MG_Line::EntryWithObject(goal, MG_Line::Load(MG_LINE_PAT_PRESS));
    line->Line360_MdlFollow(ball, MG_LINE_PAT_PRESS, 90);
    line->setIcon_Touch();
    ball->position.x += 4;
    player.frames(3);

    const vec2 middle = Camera::main()->toScreen(ball->worldPosition());
    EXPECT_LT(glm::distance(seen(line), middle), 1);
    EXPECT_LT(glm::distance(seen(line, {50, 50}), middle + 50.f), 1) << "upright, however it is turned";

    line->AnimFrame_Pat_Press();
    player.wait(1.2f);
    EXPECT_EQ(line->object->need("hand")->position, vec3(0)) << "held down";
    player.picture("pressed");
}

TEST_P(Arrows, theGoalOfADragGivesWayToTheFinger)
{
    const auto line = arrow(MG_LINE_PAT_DRAG), mark = arrow(MG_LINE_PAT_DRAG_POINT);
    MG_Line::DragPointLine_3D(line, mark, ball, goal, vec3(0), eMATH_PLANE_DEF::eMATH_PLANE_XZ);
    player.wait(0.6f);
    EXPECT_EQ(alphaOf(mark), 0);

    player.touch(ball);
    mark->Change(INST_IN);
    player.frames(2);
    EXPECT_EQ(alphaOf(mark), 1);
    player.picture("drag");
    player.moveTo(goal);
    EXPECT_EQ(alphaOf(mark), 0);
    player.lift();
    player.frames();
    EXPECT_EQ(mark->getState(), INST_NODISP);
}

TEST_P(Arrows, areSwitchedAndReleasedPlayerByPlayer)
{
    using enum MGMULTI_NO_DEF;
    const auto         all = game->add<MG_Line_Multi>();
    List<Ref<MG_Line>> lines;
    for (const MGMULTI_NO_DEF no : {NONE, _01, _02, _02}) lines.emplace_back(arrow(MG_LINE_PAT_ROLL))->EntryMultiNo(no);

    all->SetComp_MGLine_Multi_OutNot(_02);
    EXPECT_TRUE(lines[0]->object->shown() && !lines[1]->object->shown() && lines[2]->object->shown());
    all->SetComp_MGLine_Multi_Release(_02);
    EXPECT_FALSE(lines[2] || lines[3]);

    destroy(lines[0]->object);
    player.frames();
    all->SetComp_MGLine_Multi_In(_01);
    all->SetComp_MGLine_Multi_Reflash();
    EXPECT_TRUE(lines[1]->object->shown());
    EXPECT_EQ(all->m_listMGLineData.size(), 1u);
}
