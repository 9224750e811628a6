/*
 * Leads the player through drawn strokes and one last circle, each of which fills the gauge. play
 * draws the next gesture as soon as the hand begins to knead the last one, so that a stroke can be
 * foretold. showArrow slides the arrow in and sets m_fAnswer, watchFinger adds the waiting time,
 * and both the kneading speed and play's pause are made from it. knead also raises m_iMeterCount,
 * from which drawGesture tells when the circle is due and ResultSet takes the grade.
 */
#include "game/MG/MG012/MG012_Knead.hpp"
#include "engine/look/Camera.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/MG012/scr012_Food.hpp"
#include "game/MG/MG012/scr012_Hand.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Sound/SoundIds.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_LineMove.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG012_Knead, inherited<MG_RoutineMain>, METER_MAX, METER_SPD, START_WAIT_CNT, SHADOW_FADE_CNT, INPUT_FRAME_MAX, INPUT_FRAME_AHEAD,
        ANIM_SPEED_UP, EFF_C_KIRA_FRAME, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS, END_CAMERA_DATA, IN_INGRED_POS, YAJI_SIZE, SHAKE_LEN, SHAKE_FRAME,
        OBJ_BOWL, RES_HAND_RIGHT, OBJ_HAND_LEFT, LOCATER_LINE, m_scrMeter);

struct MG012_GESTURE {
    std::string_view hand, food;    // the states that they play
    eLINE_MOVE_TYPE  arrow;         // slides in from that side, so that it moves the way it points
    eLINE_MOVE_TYPE  way;           // ... and off to this one
    float            angle;         // degrees, counter-clockwise from the right
};

namespace {

using enum eLINE_MOVE_TYPE;

// arrow and way are opposite sides, and angle is the direction of way: the first one slides in
// from the right and points left, at 180.
constexpr MG012_GESTURE STROKES[] = {
    {"hand_01_001_00", "MG012_00_00__a01", RIGHT, LEFT, 180},
    {"hand_01_001_01", "MG012_00_00__a02", LEFT, RIGHT, 0},
    {"hand_01_001_02", "MG012_00_00__a03", UP, DOWN, 270},
    {"hand_01_001_03", "MG012_00_00__a04", DOWN, UP, 90},
};
// ROLL in arrow is what isRound goes by. The angle isn't used, as circle checks for a turn and not
// for a direction.
constexpr MG012_GESTURE CIRCLE{"hand_01_001_04", "MG012_00_00__a05", ROLL, ROLL, 0};
constexpr auto          STUCK = "MG012_00_00__a06";    // the mixture follows the hand that leaves

bool isRound(const MG012_GESTURE& gesture) { return gesture.arrow == ROLL; }

const VariantFiles VARIANTS("MG/012/MG012_", {0, 1, 2, 3});

}

// ---- Setting up

void MG012_Knead::Load() { m_resFood = VARIANTS.load(VARIANTS.played()); }

void MG012_Knead::InitSet()
{
    // Needs m_resFood, which Load fills.
    m_scrFood       = scr012_Food::Entry(OBJ_BOWL, m_resFood);
    m_scrHand       = scr012_Hand::Entry(object, RES_HAND_RIGHT);
    m_scrMGLine     = MG_Line::EntryWithObject(LOCATER_LINE, MG_Line::Load(MG_LINE_PAT_YAJI_S));
    // A second arrow, so that foretell can turn and move its own without touching the one that
    // strokeTo uses.
    m_scrMGLineAnim = MG_Line::EntryWithObject(LOCATER_LINE, MG_Line::Load(MG_LINE_PAT_YAJI_S));
    m_scrMGRoll     = MG_Line::EntryWithObject(LOCATER_LINE, MG_Line::Load(MG_LINE_PAT_ROLL));
    m_scrMeter->SetMaxAndBlink(METER_MAX);

    claimFood(VARIANTS.played(), OBJ_BOWL);
}

// ---- The opening

Routine MG012_Knead::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    if (m_scrFood->p_InIngredData) co_await pourIn();

    task_ModelCircleJump::Entry(OBJ_HAND_LEFT, m_scrHand->HAND_LEFT_POS, m_scrHand->MOVE_IN_HEIGHT, m_scrHand->MOVE_IN_FRAME,
                                eCIRCLE_JUMP_DIR_U_Y, true);
    m_scrHand->Set_MoveIn();
    // Only the right hand's arrival is waited for; the left one jumps with the same MOVE_IN_FRAME.
    co_await until([this] { return m_scrHand->IsEnd(); });
}

Routine MG012_Knead::pourIn()
{
    const bool isFoodNamed = MG_IngredName::CheckIngredName_NameExist(MG_IngredName::Slot::_0);
    nameLater(isFoodNamed ? 1 : 0);
    if (isFoodNamed) co_await frames(START_WAIT_CNT);
    co_await pourUnnamed(m_scrFood->p_InIngredData, IN_INGRED_POS, object);
    m_scrFood->blend(SHADOW_FADE_CNT);
}

// ---- Kneading

Routine MG012_Knead::play()
{
    MG012_GESTURE next = drawGesture();
    while (!isRound(next)) {
        co_await strokeTo(next);
        knead(next);

        // A quick answer shortens the pause. With a limit of 60 and 10 ahead, for example, an
        // answer after 40 leaves 30, and one after 90 leaves 50.
        const float pause = std::min(m_fAnswer, INPUT_FRAME_MAX) - INPUT_FRAME_AHEAD;
        // Drawn after knead has raised the gauge, or the circle would come one gesture late.
        next              = drawGesture();
        if (isRound(next)) co_await frames(pause);
        else co_await foretell(next, pause);
    }
    co_await circle();
    knead(next);
    co_await func_Success();
}

MG012_GESTURE MG012_Knead::drawGesture() const
{
    // Asks whether one more gesture fills the gauge. If it held 100 in steps of 20, strokes would
    // be drawn at 0 to 60 and the circle at 80.
    const bool isLast = m_iMeterCount + METER_SPD >= METER_MAX;
    return isLast ? CIRCLE : oneOf(STROKES);
}

// The gesture is held by reference across the waits; it is play's own next, which changes only
// after this has ended.
Routine MG012_Knead::strokeTo(const MG012_GESTURE& gesture)
{
    const auto line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, LOCATER_LINE, gesture.angle, true);
    line->ktSetLineCommandTouchOneRelease();
    line->ktSetLineCommandYaji(m_scrMGLine);
    // Stopped until the arrow is in place, so that a stroke made too soon doesn't count.
    line->ktCheckLineStop();
    m_scrMGLine->CellLineScale_Per(YAJI_SIZE, YAJI_SIZE, YAJI_SIZE);
    co_await showArrow(m_scrMGLine, gesture.arrow);

    line->ktCheckLineRestart();
    co_await playerTo([&] {
        watchFinger();
        return line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND;
    });
    line->ktReleaseLineCommandTask();
}

Routine MG012_Knead::circle()
{
    constexpr float ANYWHERE = 1000;

    const vec2 middle = Camera::main()->toScreen(LOCATER_LINE->worldPosition());
    const auto roll   = ktTouchCheck_Roll::SetTask(object, middle.x, middle.y, ANYWHERE, true);
    roll->ktSetRollCommandYaji(m_scrMGRoll);
    roll->ktStopRollCommandTask();
    co_await showArrow(m_scrMGRoll, CIRCLE.arrow);

    roll->ktRestartRollCommandTask();
    co_await playerTo([&] {
        watchFinger();
        return roll->kt_CheckRollCommand(ROLL_CHECK_MUKI_R);
    });
    roll->ktReleaseRollCommandTask();
}

Routine MG012_Knead::showArrow(Ref<MG_Line> arrow, eLINE_MOVE_TYPE way)
{
    const auto move = task_LineMove::Entry(arrow, way, eLINE_MOVE_MODE::NORMAL);
    move->Set_MoveIn();
    arrow->Change(INST_IN);
    co_await until([move] { return move->IsEnd(); });
    // Counting starts from the slide's own frames, so this has to be set before watchFinger adds
    // to it.
    m_fAnswer = move->Get_MoveFrame();
    move->Release();
}

void MG012_Knead::watchFinger()
{
    m_fAnswer += ktSysDef::ktCOUNT_UP();
    if (ktCommon::chkTPcellJust(LOCATER_LINE)) m_scrFood->dent();
}

// While the hand kneads, a pale arrow glides off the way that comes next.
Routine MG012_Knead::foretell(MG012_GESTURE next, float length)
{
    const vec3 place = LOCATER_LINE->worldPosition();
    // Turns the gesture's angle into one round the upright axis: right becomes 270, up 180, left
    // 90 and down 0.
    m_scrMGLineAnim->Line360_3D(place.x, place.y, place.z, MG_LINE_PAT_YAJI_S, {0, 270 - next.angle, 0}, eMATH_PLANE_DEF::eMATH_PLANE_XZ);
    m_scrMGLineAnim->Change(INST_OUT_HALF);
    const auto glide = task_LineMove::Entry(m_scrMGLineAnim, next.way, eLINE_MOVE_MODE::NORMAL);
    glide->Set_MoveOut();
    co_await frames(length);
    glide->Release();
    m_scrMGLineAnim->Change(INST_OUT);
}

void MG012_Knead::knead(const MG012_GESTURE& gesture)
{
    constexpr vec2 HEARTS_OFS{0, 70};

    // An answer after half of INPUT_FRAME_MAX gets half of ANIM_SPEED_UP; one at the limit gets
    // none.
    const float speedUp = ANIM_SPEED_UP * (1 - progress(m_fAnswer, INPUT_FRAME_MAX));
    m_scrHand->Set_Anim(gesture.hand, speedUp);
    m_scrFood->Set_Anim(gesture.food, speedUp);
    task_ModelWarning::EntryPlay(OBJ_BOWL, SHAKE_LEN, SHAKE_FRAME)->Set_SE(SE::SE_MAX);
    markRight(OBJ_BOWL, HEARTS_OFS)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);

    // Capped, as METER_MAX need not be a multiple of METER_SPD and the last step may overshoot.
    m_iMeterCount = std::min(m_iMeterCount + METER_SPD, METER_MAX);
    m_scrMeter->SetTarget(m_iMeterCount);
    m_scrFood->setKneaded(progress(float(m_iMeterCount), float(METER_MAX)));
}

// ---- The end

Routine MG012_Knead::func_Success()
{
    // knead has just started this animation. The texture changes past its half and before the
    // hand's end is waited for, so the change falls within the kneading.
    co_await until([this] { return m_scrFood->Get_AnimPer() > 0.5f; });
    m_scrFood->SetTextureChange();    // under the hand
    co_await until([this] { return m_scrHand->IsEnd(); });

    m_scrFood->Set_Anim(STUCK, 0);
    m_scrHand->Set_MoveOut();
    co_await until([this] { return m_scrHand->IsEnd(); });
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, EFF_C_KIRA_FRAME);
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
    co_await frames(EFF_C_KIRA_FRAME);
}

// Only the gauge counts here; slow answers cost animation speed, not the grade.
void MG012_Knead::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(m_iMeterCount, METER_MAX)); }
