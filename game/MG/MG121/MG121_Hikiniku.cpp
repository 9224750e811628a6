/*
 * Counts the crank's turning in eighths and makes gauge, meat and sound of it until the gauge is
 * full. play alternates two phases: crank, where each step goes through countStep to the food and
 * the meter, and recover, where a crank that flew off is dragged back. checkRecovery decides on
 * the change and hands it on in m_bThrown, which play takes and clears. The roll check lives for
 * one phase of cranking, so setRollCheck has to come before crank. fadeLoops runs beside all this
 * and ends the sounds that no step renews.
 */
#include "game/MG/MG121/MG121_Hikiniku.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/MG121/MGMulti_121_Hikiniku_Food.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG121_Hikiniku, inherited<MG_RoutineMain>, m_sNorma, filled(m_fGuage_Add, 3), VDEF_S32_NORMA_MAX, VDEF_FPS_MISS,
        VDEF_FPS_MISS_LIMIT, VDEF_S32_MISS_MAX, RECOVERY_RANGE, SE_FRAME_LOOP_HANDLE, EF_SUCCESSFRAME_MAX, CAMERA_DATA_DEF,
        CAMERA_DATA_RECOVERY, CAMERA_DATA_END, CAMERA_FRAME_RECOVERY, VEC3_POS_BOWL_END, VEC3_POS_BOWL_LAST, FRAME_BOWL_END,
        m_fHandleCollisLen, m_objTool_MeetChopper, m_objTool_Bowl, m_objHandle, m_objHandle_Center, m_objTool_HandleTop,
        m_objTool_MeetChopper_Recovery, m_compFood, m_objMGMeter);

// ---- Setting up

void MG121_Hikiniku::InitSet()
{
    constexpr vec3 CRANK_TO_THE_PLAYER{0, 70, 0};
    m_compEffLightEx =
        copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_LightEx), m_objMainParent2D)->need<eff_PT_LightEx>();
    m_compEffLightEx->LoadLightType(EFF_PT_LIGHT_EX::COLORFUL_00);
    m_compMG_Line_Circle = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_ROLL));
    m_compModelWarning   = task_ModelWarning::Entry(m_objTool_MeetChopper);
    // Meter and food get the same maximum, so the last strands break off in the very step that
    // fills the gauge.
    m_objMGMeter->SetMaxAndBlink(m_sNorma);
    m_compFood->SetFoodPerMax(float(m_sNorma));

    claimItem("MENU_GameSelect_MeetChopper00", {m_objTool_MeetChopper}, m_objTool_MeetChopper->worldPosition(), CRANK_TO_THE_PLAYER);
    sendFoodUp(variant(0), m_objTool_MeetChopper);
}

Routine MG121_Hikiniku::opening()
{
    task_ModelCircleJump::Entry(m_objTool_Bowl, VEC3_POS_BOWL_END, 0, FRAME_BOWL_END, eCIRCLE_JUMP_DIR_U_Y, true);
    m_compFood->Set_Start();
    co_await until([this] { return m_compFood->IsAnimEnd_Start(); });
}

// ---- Play

Routine MG121_Hikiniku::play()
{
    run(this, fadeLoops());
    while (m_fFoodPer < float(m_sNorma)) {
        setRollCheck();
        co_await crank();
        releaseRollCheck();
        // The flag is cleared as it is read, or the next crank would end in its first frame. A
        // crank that was thrown means the gauge is not full yet, so another round follows the
        // recovery.
        if (std::exchange(m_bThrown, false)) co_await recover();
    }
    // The gauge is full while the last portion is still in the air, and the bowl must not leave
    // before it lands.
    co_await until([this] { return m_compFood->isEnd_FoodSub(); });

    // Out from under the mincer.
    task_ModelCircleJump::Entry(m_objTool_Bowl, VEC3_POS_BOWL_LAST, 10, FRAME_BOWL_END, eCIRCLE_JUMP_DIR_U_Y, true);
    ktMoveCamera::Entry_Kill(p_Camera, CAMERA_DATA_END, 2 * CAMERA_FRAME_RECOVERY);
    sparkle();
    co_await frames(60);
}

void MG121_Hikiniku::stopPlay()
{
    releaseRollCheck();
    m_compFood->Set_End();
}

void MG121_Hikiniku::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(m_objMGMeter->GetTarget(), m_objMGMeter->GetMax())); }

void MG121_Hikiniku::setRollCheck()
{
    // In degrees. Eight such steps make the full turn that VDEF_S32_NORMA_MAX counts, and
    // m_fGuage_Add is measured for one of them: change this, and both have to follow.
    constexpr float EIGHTH = 45;

    m_compTouchCheck_Roll = ktTouchCheck_Roll::SetTask_Model(m_objHandle, m_objHandle_Center, m_fHandleCollisLen, false);
    m_compTouchCheck_Roll->ktSetRollCheckMoveAngle(EIGHTH);
    m_compTouchCheck_Roll->ktSetRollCommandYaji(m_compMG_Line_Circle);
    m_compMG_Line_Circle->Rot({90, 0, 0}, eMATH_PLANE_DEF::eMATH_PLANE_NONE);
    m_compMG_Line_Circle->CellLineScale_Per(1.3f, 1, 1.3f);
}

void MG121_Hikiniku::releaseRollCheck()
{
    // Does nothing when there is no check, so stopPlay may call it after play has already done so.
    if (m_compTouchCheck_Roll) std::exchange(m_compTouchCheck_Roll, {})->ktReleaseRollCommandTask();
}

// Until the gauge is full, or the crank flies off.
Routine MG121_Hikiniku::crank()
{
    co_await playerTo([this] {
        // A fresh touch wipes the misses and the turn begun, so lifting the finger in time starts
        // the count anew. With its timer at 0, the first step flashes at once.
        if (m_compTouchCheck_Roll->kt_CheckRollCommandStatus() == ROLL_MOVE_FLAG_JUST_TOUCH)
            m_sMissCnt = m_iMissNormaCnt = m_fMissFrame = m_fEf_SuccessFrame = 0;
        if (m_compTouchCheck_Roll->kt_CheckRollCommandTouch()) followFinger();
        if (m_compTouchCheck_Roll->kt_CheckRollCommand(ROLL_CHECK_MUKI_R)) countStep();

        // Counted after the step, so the frame that ends one turn already belongs to the next.
        m_fMissFrame = std::min(m_fMissFrame + ktSysDef::ktCOUNT_UP(), VDEF_FPS_MISS_LIMIT);
        m_fEf_SuccessFrame -= ktSysDef::ktCOUNT_UP();
        return m_bThrown || m_fFoodPer >= float(m_sNorma);
    });
}

void MG121_Hikiniku::followFinger() { m_objHandle->angles = {m_compTouchCheck_Roll->ktGetRollCommandPicAngle(1) - 90, 0, 0}; }

float MG121_Hikiniku::perStep() const { return byRank(m_fGuage_Add); }

void MG121_Hikiniku::countStep()
{
    // Has to come before the gauge grows: checkRecovery adds this step itself to see whether it is
    // the last.
    m_bThrown  = checkRecovery();
    // At 0.35 a step, 100 takes 286 steps, nearly 36 turns. Cut off at m_sNorma, the sum ends
    // exactly there, and the whole number for the meter gets there too.
    m_fFoodPer = std::min(m_fFoodPer + perStep(), float(m_sNorma));
    m_compFood->SetFoodPer(m_fFoodPer);
    m_objMGMeter->Set(int(m_fFoodPer), 0);

    if (m_fEf_SuccessFrame <= 0) {
        m_compEffLightEx->EntryPTLightEx_Se(m_objTool_HandleTop, false);
        m_fEf_SuccessFrame = EF_SUCCESSFRAME_MAX;
    }
    playLoop(m_HandleLoop);
    playLoop(m_MeatLoop);
}

// Each full turn that came too soon after the last is a miss, and the mincer shakes in warning. A calm one takes a miss back.
bool MG121_Hikiniku::checkRecovery()
{
    if (++m_iMissNormaCnt < VDEF_S32_NORMA_MAX) return false;

    // By default, eight steps within 30 frames are too fast. Four fast turns, a calm one and two
    // fast ones bring the misses to 4, 3 and 5, and the crank flies off.
    const bool isTooFast = m_fMissFrame <= VDEF_FPS_MISS;
    m_sMissCnt           = std::max(m_sMissCnt + (isTooFast ? 1 : -1), 0);
    m_iMissNormaCnt      = 0;
    m_fMissFrame         = 0;
    if (m_sMissCnt == VDEF_S32_MISS_MAX) {
        m_sMissCnt = 0;
        // The step that fills the gauge does not throw the crank: at 99.8, another 0.35 makes this
        // false, and play can go on to its end.
        return m_fFoodPer + perStep() < float(m_sNorma);
    }
    if (isTooFast) m_compModelWarning->Set_Mode(eMODELWARNING_MODE::START);
    return false;
}

void MG121_Hikiniku::playLoop(Loop& loop)
{
    // While the sound still runs, a step just sets its countdown back, so quick steps are heard as
    // one unbroken loop.
    if (loop.frames <= 0) SoundManager::playLoopSE(loop.se);
    loop.frames = SE_FRAME_LOOP_HANDLE;
}

Routine MG121_Hikiniku::fadeLoops()
{
    for (;; co_await nextFrame()) {
        for (Loop* const loop : {&m_HandleLoop, &m_MeatLoop}) {
            // Silent already; without this, stopSE would be called again in each frame.
            if (loop->frames <= 0) continue;
            loop->frames -= ktSysDef::ktCOUNT_UP();
            if (loop->frames <= 0) SoundManager::stopSE(loop->se, 0);
        }
    }
}

// ---- The crank has flown off, and is dragged back

Routine MG121_Hikiniku::recover()
{
    m_objTool_MeetChopper_Recovery->position = m_objHandle->position;
    m_objTool_MeetChopper_Recovery->angles   = m_objHandle->angles;
    m_objTool_MeetChopper_Recovery->setActive(true);

    const auto task = task_ModelRecovery::Entry(m_objTool_MeetChopper_Recovery, m_objHandle, false);
    task->Set_RecoveryPlane(eMATH_PLANE_DEF::eMATH_PLANE_XY);
    task->Set_MoveRot(m_objHandle->angles);
    task->Set_RemoveRot(m_objHandle->angles);
    task->Set_GushaRes(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Gusha));
    task->Set_LineParent(m_objMainParent2D);
    task->Set_RecoveryRange(RECOVERY_RANGE);
    task->Set_Jump({-5.5f, -17, -11}, {90, 40, 0});
    ktMoveCamera::Entry_Kill(p_Camera, CAMERA_DATA_RECOVERY, CAMERA_FRAME_RECOVERY);

    co_await until([task] { return !task->IsDirection(); });    // it has landed
    co_await playerTo([task] { return task->IsEnd(); });
    task->Release();
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_HAMARU);
    ktMoveCamera::Entry_Kill(p_Camera, CAMERA_DATA_DEF, CAMERA_FRAME_RECOVERY);
    // play sets up the next roll check right after this, so the view is back in its place before
    // anyone can crank.
    co_await frames(CAMERA_FRAME_RECOVERY);
}
