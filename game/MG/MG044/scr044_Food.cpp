/*
 * Runs one can from the opener's leap onto its rim to the lifted lid. Set_Start, Set_Main and
 * Set_MoveOut each start a routine through act(); the main one waits for a stroke or a lifted lid
 * and goes on from there to cut, slip off, spill or open. The count of cut steps, m_iHoleNo,
 * drives the can's turn, the offer of the lid and the score. Set_Command and endCommand open and
 * close the player's input, and a slip, a spill and the opening close it before they animate.
 */
#include "game/MG/MG044/scr044_Food.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG044/scr044_Kankiri.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(scr044_Food, ROLL_FRAME, WARNING_FRAME, WARNING_MAX, WARNING_KEEP, WARNING_LEN, SPILL_FRAME, LID_STEPS, CAMERA_PARA_00,
        CAMERA_PARA_01, CAMERA_LOOK_FRAME, CAMERA_SHAKE_FRAME, CAMERA_SHAKE_RATIO, OBJ_GROUP, OBJ_LID, filled(OBJ_HOLE),
        filled(OBJ_FACE, 3), OBJ_DREAM, OBJ_KANKIRI);

namespace {

Ref<eff_PT_LightEx> flashes(Ref<Object> parent, EFF_PT_LIGHT_EX kind)
{
    // One copy is loaded with one kind of light, so Entry makes two of them up front.
    const auto light = copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_LightEx), parent)->need<eff_PT_LightEx>();
    light->LoadLightType(kind);
    return light;
}

}

Ref<scr044_Food> scr044_Food::Entry(Ref<Object> in_objParent, Template<scr044_Food> in_res, BICHA_TYPE_ in_eBicha)
{
    const Ref<scr044_Food> food = copy(in_res, in_objParent);
    food->m_comAnim             = food->OBJ_GROUP->getBelow<Animator>();
    food->m_scrMGLine           = MG_Line::EntryWithObject(in_objParent, MG_Line::Load(MG_LINE_PAT_YAJI_S));
    food->m_scrPtLight          = flashes(food->object, EFF_PT_LIGHT_EX::ORANGE_00);
    food->m_scrPtLight2         = flashes(food->object, EFF_PT_LIGHT_EX::BLUE_00);
    food->m_resEffShock         = eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00);
    food->m_resEffWipe          = MG_RecoveryWipe::Load(in_eBicha);
    return food;
}

void scr044_Food::Set_Start() { act(func_Start()); }
void scr044_Food::Set_Main() { act(func_Main()); }
void scr044_Food::Set_MoveOut() { act(hop(eINGRED_MOVE_MODE::OUT, MG_IngredMove::Load())); }

void scr044_Food::Set_End()
{
    endCommand();
    // The end may come in the middle of a slip, when the recovery task is still waiting for the
    // opener to be dragged back.
    if (m_scrRecovery) m_scrRecovery->SetStop();
    MG_Helper::Set_End();
}

bool scr044_Food::IsDirection() const { return m_scrRecovery ? m_scrRecovery->IsDirection() : MG_Helper::IsDirection(); }

// The can counts as open from the start of func_Open, before its animation is over. Otherwise the
// cut steps are graded against all steps, and a spill sets them back to 0, so the new can begins
// with nothing.
MINIGAMESCORE scr044_Food::Get_Score() const { return m_bOpen ? MINIGAMESCORE::GOOD : MG_Main::gradeByThirds(m_iHoleNo, GetHoleMax()); }

Routine scr044_Food::func_Start()
{
    const auto leap = OBJ_KANKIRI->Set_Start();
    SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
    co_await until([leap] { return leap->IsEnd(); });
    leap->Release();
    springBack(object, SQUASHED);
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
    Set_Face(ASLEEP);
}

// The stroke that cuts the last step leads to the spill and skips the haste check. func_SlipOff
// and func_Spill both open the input again before they return, which the next round relies on:
// Get_Shake needs a running shake task.
Routine scr044_Food::func_Main()
{
    Set_Command();
    while (true) {
        bool isShaken = false;
        // The time since the last stroke grows only during this wait, so a slip or a spill adds
        // nothing to it. The stroke is asked for first, so it wins over a lift in the same frame.
        co_await playerTo([this, &isShaken] {
            m_fCount += ktSysDef::ktCOUNT_UP();
            isShaken = OBJ_KANKIRI->Get_Shake();
            return isShaken || hasLifted();
        });
        if (!isShaken) break;

        Set_Roll();
        if (m_iHoleNo == GetHoleMax()) co_await func_Spill();
        else if (Get_Warning()) co_await func_SlipOff();
    }
    co_await func_Open();
}

// ---- Cutting

void scr044_Food::Set_Command()
{
    OBJ_KANKIRI->Set_Main();
    // A slip releases the lid's line. With one or two steps left it has to be offered again here,
    // since Set_Roll offers it only at the stroke that reaches LID_STEPS.
    if (IsLidOffered()) offerLid();
}

// Its arrow takes the place of the opener's guide. Who goes on shaking spills the can.
void scr044_Food::offerLid()
{
    OBJ_KANKIRI->Set_ShakeLine(false);
    m_scrTouchLine = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(OBJ_LID, 0, true);
    m_scrTouchLine->ktSetLineCommandTask_Camera(ktModel_CameraMain::Get_clsCamera());
    m_scrTouchLine->ktSetLineCommandYaji(m_scrMGLine);
}

void scr044_Food::endCommand()
{
    OBJ_KANKIRI->Set_End();
    // The member is emptied along with the release, so hasLifted turns false and a second call
    // releases nothing.
    if (m_scrTouchLine) std::exchange(m_scrTouchLine, {})->ktReleaseLineCommandTask();
}

bool scr044_Food::hasLifted() const { return m_scrTouchLine && m_scrTouchLine->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; }

void scr044_Food::Set_Roll()
{
    constexpr float BEHIND = 135, SCATTER = 30, SPREAD = 60;

    // The index stays in range because func_Main spills the can as soon as the last step is cut,
    // and that sets the count to 0. The count must go up before turnOn, which reads it.
    OBJ_HOLE[m_iHoleNo++]->setActive(false);
    turnOn();

    const Ref<Object> wheel = OBJ_KANKIRI->object;
    eff_EF_Shock_00::SetInit(m_resEffShock, MG_Main::seenAt(wheel), EFF_EF_SHOCH_00_TYPE::STAR, BEHIND + randomFloat(-SCATTER, SCATTER),
                             SPREAD, 1);
    SoundManager::playSEOnePitch(SE::SE_CF1_KYOTSU_HAMARU, _GameMainCommon::climb());
    // Equality makes this happen once for each can. With 12 steps, say, it is the tenth stroke.
    if (GetHoleMax() - m_iHoleNo == LID_STEPS) offerLid();
}

// The angle comes from the count and not from the angle before, so func_SlipOff can call this to
// find the same place again. Of 12 steps, 3 cut ones give -360 * 3 / 12 = -90 degrees.
void scr044_Food::turnOn() { turnTo(OBJ_GROUP, {0, -360 * float(m_iHoleNo) / float(GetHoleMax()), 0}, ROLL_FRAME / 60, Ease::SINE_OUT); }

// Too hasty for too long?
bool scr044_Food::Get_Warning()
{
    // Reading the time also clears it, so the next stroke is measured from this one.
    const bool isHasty = std::exchange(m_fCount, 0.f) < WARNING_FRAME;
    m_iWarningNo       = isHasty ? m_iWarningNo + 1 : 0;
    Set_Face(m_iWarningNo > 1 ? DIZZY : ASLEEP);
    // The wobble grows with the row of hasty strokes: the third of five gets 3 / 5 of WARNING_LEN.
    if (isHasty) task_ModelWarning::EntryPlay(OBJ_GROUP, WARNING_LEN * float(m_iWarningNo) / float(WARNING_MAX));
    else m_scrPtLight2->EntryPTLightEx(OBJ_KANKIRI->object, EFF_PT_LIGHT_EX_TYPE::BIG);
    return m_iWarningNo >= WARNING_MAX;
}

// The cow looks who has woken her. The player has to drag the opener back onto the rim.
Routine scr044_Food::func_SlipOff()
{
    const Ref<Camera> camera = ktModel_CameraMain::Get_clsCamera();

    // Set_Recovery closes only the opener's own input. Without this call the lid's line would stay
    // open while the opener is off the rim.
    endCommand();
    m_scrRecovery = OBJ_KANKIRI->Set_Recovery();
    turnTo(OBJ_GROUP, vec3(0), CAMERA_LOOK_FRAME / 60, Ease::SINE_IN_OUT);
    ktMoveCamera::Entry_Kill(camera, CAMERA_PARA_01, CAMERA_LOOK_FRAME);
    co_await frames(CAMERA_LOOK_FRAME);    // a shake holds the distance that it begins at
    const auto shake = ktMoveCamera::Entry_Shake_DivRatio(camera, CAMERA_SHAKE_RATIO, CAMERA_SHAKE_FRAME);
    co_await until([shake] { return shake->Get_End(); });
    shake->Release();
    co_await until([this] { return m_scrRecovery->IsEnd(); });
    std::exchange(m_scrRecovery, {})->Release();

    m_scrPtLight->EntryPTLightEx(OBJ_KANKIRI->object, EFF_PT_LIGHT_EX_TYPE::BIG);
    ktMoveCamera::Entry_Kill(camera, CAMERA_PARA_00, CAMERA_LOOK_FRAME);
    turnOn();
    co_await frames(CAMERA_LOOK_FRAME);
    // A kept count stays at 5, so the next hasty stroke makes it 6 and the opener slips again. One
    // stroke in good time sets it to 0.
    if (!WARNING_KEEP) m_iWarningNo = 0;
    Set_Face(ASLEEP);
    Set_Command();
}

// ---- Opening

// The can turns on until the cow looks out again, and she licks her lips.
Routine scr044_Food::func_Open()
{
    endCommand();
    m_bOpen = true;
    OBJ_KANKIRI->Set_MoveOut();
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_HALF_CUT);
    // The clip has to start before the turn below, which takes its length from the clip now
    // playing.
    m_comAnim->play(GetHoleMax() - m_iHoleNo == 1 ? "MG044_10__a02" : "MG044_10__a03");
    Set_Face(GLAD);
    turnTo(OBJ_GROUP, vec3(0), m_comAnim->now().length, Ease::SINE_IN_OUT);
    co_await until([this] { return m_comAnim->hasEnded(); });
    springBack(object, SWOLLEN);
}

// The lid flies off, and the sauce onto the screen. That wakes the cow. Another can comes in its place.
Routine scr044_Food::func_Spill()
{
    endCommand();
    OBJ_KANKIRI->Set_MoveOut();
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA);
    m_comAnim->play("MG044_10__a01");
    Set_Face(DIZZY);
    co_await until([this] { return m_comAnim->hasEnded(); });

    const auto splats = MG_RecoveryWipe::SetTask(ktModel_CameraMain::Get_clsCamera(), object, m_resEffWipe);
    MG_Main::markMishap(OBJ_GROUP);
    co_await frames(SPILL_FRAME);
    co_await hop(eINGRED_MOVE_MODE::OUT);
    // The same object serves as the next can. It is made whole between the two hops, while it is
    // out of the picture.
    Set_Init();
    co_await hop(eINGRED_MOVE_MODE::IN);
    co_await until([splats] { return splats->CheckEnd(); });
    splats->Release();
    Set_Command();
}

Routine scr044_Food::hop(eINGRED_MOVE_MODE way, Template<> effect)
{
    const auto move = MG_IngredMove::Entry(object, way, effect);
    co_await until([move] { return move->Get_End(); });
    move->Release();
}

void scr044_Food::Set_Init()
{
    object->position  = vec3(0);
    OBJ_GROUP->angles = vec3(0);
    m_iHoleNo         = 0;
    m_iWarningNo      = 0;
    m_fCount          = 0;
    m_comAnim->play("MG044_10__a00");
    for (const Ref<Object>& step : OBJ_HOLE) step->setActive(true);
    // m_bOpen needs no reset here, as func_Main ends once func_Open has set it.
    Set_Face(ASLEEP);
    OBJ_KANKIRI->Set_Seat();
}

void scr044_Food::Set_Face(Face face)
{
    // The index is compared with the enum, so OBJ_FACE has to keep the order of Face.
    for (int number = 0; number < std::ssize(OBJ_FACE); ++number) OBJ_FACE[number]->setActive(number == face);
    OBJ_DREAM->setActive(face == ASLEEP);
}
