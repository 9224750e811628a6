/*
 * Runs a stirring game in which heat climbs with the flame, stirring lowers it, and time spent
 * within the good bands of the gauge fills the dish's progress. m_iProc says which step is on: an
 * opening, then stirring, broken off whenever the recipe has something more to pour in, then a
 * finished or a scorched ending. m_fParameterKoge is the heat and m_fParameterClear the progress;
 * the food, the gauges and the pours all follow from these two. Templates and m_pRow must be
 * loaded before the stage is built, since the later steps read the recipe from that row.
 */
#include "game/MG/MG020/MG020_Main.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_PotSpoon.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/MG020/MG020_Ingred.hpp"
#include "game/MG/MG020/MG020_Tbl.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG020_Main, inherited<MG_StepTable>, c_fDifficulty_Easy, c_fDifficulty_Normal, c_fDifficulty_Hard, c_fAddSpeed,
        filled(t_fMgTimeLimit, 5), filled(c_fParameterClearMax, 5), c_fFrmCameraPut, c_fFrmCameraCmpDirection, c_fFrm_RollToolIn,
        c_Camera_Put, c_Camera_Cmp, c_vec3_InIngredInit, filled(m_resPfbIngreds, 5), m_objLinkedTpCollider, m_objLinkedPutCollider,
        m_cmpLinkedYaji, m_cmpLinkedYaji_InIngred, m_cmpLinkedMeterClear, m_cmpLinkedMeterKoge, m_cmpLinkedAreaKira, m_objLinkedFlame);

namespace {

struct Fire {
    _EFF_CONRO_POW_DEF power;
    float              rise;    // of the heat
    float              size;    // of the flame beside the gauge
};

using enum _EFF_CONRO_POW_DEF;
// Looked up by the number in m_iNowFirePower, so the order matters and the shuffled table may hold
// only numbers that exist here. LOW and MIDDLE heat equally fast and differ in flame and simmer
// only; the strongest heats 2.8 times as fast as the weakest.
constexpr Fire FIRES[] = {
    {_EFF_CONRO_POW_MIN, 0.05f, 0.6f},   {_EFF_CONRO_POW_LOW, 0.08f, 0.8f},     {_EFF_CONRO_POW_MIDDLE, 0.08f, 0.9f},
    {_EFF_CONRO_POW_HIGH, 0.14f, 1.25f}, {_EFF_CONRO_POW_MAXIMUM, 0.14f, 1.4f},
};

constexpr auto SPLASH = eEFF_SIBUKI_TYPE::_01_00;

}

MG020_Main::MG020_Main() : MG_StepTable({.highestVariant = int(_MG020_PARA_DEF::_ICE_CREAM)}) {}

// ---- Setting up

void MG020_Main::loadTemplates()
{
    m_pRow            = &MG020_Tbl::row(m_iMgParameter);
    m_Rules.timeLimit = t_fMgTimeLimit[m_iMgParameter];
    // Kept in the order of the recipe's puts, so that m_iInIngred can serve as the index for both
    // lists.
    for (int put = 0; put < m_pRow->putCount(); ++put)
        m_resInIngreds.push_back(needTemplate(_Orlundi_Folder::PUT_INGRED + m_pRow->puts[put].name));
    m_resSplash = effPT_Sibuki_EX::Load(SPLASH);
}

void MG020_Main::InitSet()
{
    const auto        inPot = [&](Template<> model) { return copy(model, m_objMainParent, vec3(0)); };
    const Ref<Object> pot   = inPot(needTemplate(_Felmoch_Folder::COM_TOOL_PROP + m_pRow->pot));
    const Ref<Object> food  = inPot(m_resPfbIngreds[m_iMgParameter]);
    m_cmpIngred             = food->need<MG020_Ingred>();
    m_objRollTool           = inPot(needTemplate(_Felmoch_Folder::COM_TOOL_PROP + m_pRow->tool));

    m_cmpSpoon                 = m_objRollTool->add<MG_PotSpoon>();
    m_cmpSpoon->m_fRotWidth    = m_pRow->toolRadius;
    m_cmpSpoon->m_fRotRest     = c_fRot_ToolNeutral;
    m_cmpSpoon->m_fRotSpeed    = c_fRotSpeed;
    m_cmpSpoon->m_bStay        = true;
    m_cmpSpoon->m_objTpChecker = m_objLinkedTpCollider;
    m_objRollTool->position    = {0, m_pRow->toolHeight, -m_pRow->toolRadius};

    claimItem(foodItem(m_iMgParameter), {}, c_vec3ItemPosition);
    claimItem(m_pRow->item, {pot, food, m_objRollTool}, c_vec3ToolPosition_pan);
}

void MG020_Main::prepareStage()
{
    // Touches are tested on this collider, so it is brought to the height at which the tool moves.
    m_objLinkedTpCollider->position.y = m_pRow->toolHeight;
    m_cmpLinkedMeterClear->SetMaxAndBlink(int(GetClearMax()));

    // The gauge takes each band as a start and a width, both as shares of the full scale. On a
    // scale of 100, a band from 40 to 60 would be 0.4 and 0.2.
    const auto share = [](float heat) { return heat / c_fParameterKogeMax; };
    m_cmpLinkedMeterKoge->SetMaxAndBlink(int(c_fParameterKogeMax));
    m_cmpLinkedMeterKoge->SetTarget(int(m_fParameterKoge), 0);
    m_cmpLinkedMeterKoge->SetYellow(share(c_fParameterKogeSafeMin), share(c_fParameterKogeSafeMax - c_fParameterKogeSafeMin));
    m_cmpLinkedMeterKoge->SetBlue(share(c_fParameterKogeMoreSafeMin), share(c_fParameterKogeMoreSafeMax - c_fParameterKogeMoreSafeMin));
    m_cmpLinkedMeterKoge->UseMeterIcon();
    MG_Meter::loadKokoIcon();
    shuffleFirePowers();
}

// ---- The opening

void MG020_Main::PreGameMain()
{
    switch (m_iProc) {
    case c_iProc_PreEntryIngred: ProcPreEntryIngred(); break;
    case c_iProc_WaitInIngredFirst: ProcWaitInIngredFirst(); break;
    case c_iProc_PreWaitIngredIn: ProcPreWaitIngredIn(); break;
    }
}

void MG020_Main::ProcPreEntryIngred()
{
    if (!isStageReady()) return;

    m_cmpIngred->SetAppear();
    lightFire(m_iNowFirePower);
    m_cmpLinkedMeterKoge->FadeIn(MG_Meter::METER_FADE_DEF);
    m_cmpLinkedMeterKoge->UseKokoIcon(2);
    MG_IngredName::SetIngredName_RecpeTbl();

    // Nothing is done yet, so this is true only for a first put whose timing is zero. It plays by
    // itself without the player, and the index moves on after the call because bringNextPut reads
    // it.
    if (isNextPutDue()) {
        m_cmpInIngred = bringNextPut(true);
        ++m_iInIngred;
    }
    m_iProc = c_iProc_WaitInIngredFirst;
}

void MG020_Main::ProcWaitInIngredFirst()
{
    // Without a first put the reference is empty and the food starts to change at once.
    if (m_cmpInIngred && !m_cmpInIngred->Get_InAnimStart()) return;

    m_cmpIngred->SetChgFirst();
    m_iProc = c_iProc_PreWaitIngredIn;
}

void MG020_Main::ProcPreWaitIngredIn()
{
    // The food reports this once its jump and its change of colour are over, so play can't begin
    // before it may be turned and heated.
    if (m_cmpIngred->IsProcRoll()) endOpening(c_iProc_WaitInput);
}

// ---- The play

void MG020_Main::JustStart()
{
    // Remembered before any zoom, as ProcWaitPutDirection needs it to bring the camera back.
    m_CameraDef = ktMoveCamera::GetCameraData(p_Camera);
    awaitStirring();
}

void MG020_Main::playStep()
{
    switch (m_iProc) {
    case c_iProc_WaitInput: ProcInputWait(); break;

    case c_iProc_CompletePreDirection: ProcCompletePreDirection(); break;
    case c_iProc_CompleteDirection:
        if (countTo(m_fDirectionCounter, c_fFrm_LastLook)) endAction(c_iProc_End);
        break;
    case c_iProc_PreScorchDirection: ProcPreScorchDirection(); break;
    case c_iProc_ScorchDirection:
        // The smoke gets its full time even if the food has burnt through sooner, and a slow burn
        // is waited for even after that time.
        if (countTo(m_fDirectionCounter, eff_PT_MGNormalSmoke::c_fWaitScorchFrame) && m_cmpIngred->IsProcEnd()) endAction(c_iProc_End);
        break;

    case c_iProc_PreAppInIngred: ProcPreAppInIngred(); break;
    case c_iProc_WaitAppInIngred: ProcWaitAppInIngred(); break;
    case c_iProc_WaitPutInput: ProcWaitPutInput(); break;
    case c_iProc_WaitPutDirection: ProcWaitPutDirection(); break;
    case c_iProc_WaitPutDirectionEnd: ProcWaitPutDirectionEnd(); break;
    }
}

float MG020_Main::GetDone() const { return progress(m_fParameterClear, GetClearMax()); }

// ---- Stirring

void MG020_Main::awaitStirring()
{
    // Made anew each time, because ProcPreAppInIngred releases the task before a put.
    m_cmpInput_Roll = ktTouchCheck_Roll::SetTask_Model(object, m_objLinkedTpCollider, false);
    m_cmpInput_Roll->ktPassLineCommandYaji(m_cmpLinkedYaji);
    m_cmpInput_Roll->ktSetRollCommandRecordFlag(true);
    m_cmpSpoon->SetRest(false);
}

void MG020_Main::ProcInputWait()
{
    // Heat rises before the stir is read, and failure is tested after it, so a stir that comes on
    // the very last frame can still save the dish.
    WatchParameterKoge(FIRES[m_iNowFirePower].rise);
    WatchInput();
    m_cmpLinkedMeterKoge->SetTarget(int(m_fParameterKoge), 2);
    UpdateFirePower();
    UpdateScore();
    // UpdateScore may have just finished the dish; m_iProc has changed then and the heat is no
    // longer tested, so finishing wins over scorching on the same frame. In both endings the food
    // must not be given a new heat pose, nor may another put begin.
    if (m_iProc != c_iProc_WaitInput || UpdateFailure()) return;

    UpdateIngredFloat();
    if (isNextPutDue()) m_iProc = c_iProc_PreAppInIngred;
}

void MG020_Main::WatchParameterKoge(float rise)
{
    const float factor = byRank(c_fDifficulty_Easy, c_fDifficulty_Normal, c_fDifficulty_Hard);
    // Held at the top of the scale, which is the value UpdateFailure looks for. The difficulty
    // only scales the speed.
    m_fParameterKoge   = std::min(m_fParameterKoge + factor * rise * ktSysDef::ktCOUNT_UP(), c_fParameterKogeMax);
}

void MG020_Main::WatchInput()
{
    if (!m_cmpInput_Roll->kt_CheckRollCommand()) return;

    const bool isClockwise = m_cmpInput_Roll->kt_CheckRollAngle() == ROLL_CHECK_MUKI_R;
    // The sign makes the food turn the way the finger goes; the heat changes by the same amount
    // either way.
    m_cmpIngred->AddSpeed(isClockwise ? c_fAddSpeed : -c_fAddSpeed);
    m_fParameterKoge = std::max(m_fParameterKoge + c_fDecreaseKoge, 0.f);

    splash(m_objRollTool->position, eEFF_SIBUKI_MOVE_PAT::DEF);
    SoundManager::playSEone(c_seMazeru);
    if (!m_cmpIngred->BurstBubble()) return;

    // Four splashes, one to each side and as far up as out, so they seem to fly off the bubble's
    // skin and not from its middle.
    for (const vec3 side : {vec3(1, 0, 0), vec3(-1, 0, 0), vec3(0, 0, 1), vec3(0, 0, -1)})
        splash(m_cmpIngred->m_objLinkedBubble->position + m_cmpIngred->object->position + c_fLen_Burst * (side + vec3(0, 1, 0)),
               eEFF_SIBUKI_MOVE_PAT::SPREAD_BIG);
    SoundManager::playSE(c_seBubble);
}

void MG020_Main::splash(vec3 place, eEFF_SIBUKI_MOVE_PAT way)
{
    effPT_Sibuki_EX::Entry(m_resSplash, m_objMainParent, SPLASH, m_cmpIngred->m_eSplash, way, place, true);
}

// ---- Flame and heat

void MG020_Main::UpdateFirePower()
{
    if (!countTo(m_fFirePowerChgCounter, m_fFirePowerChgInterval)) return;

    // The new power is lit before the table is refilled, because shuffleFirePowers compares the
    // new order with the flame that is burning.
    lightFire(m_iFirePowerTbl[size_t(m_iFirePowerChgCount++)]);
    if (m_iFirePowerChgCount == std::ssize(m_iFirePowerTbl)) shuffleFirePowers();

    m_fFirePowerChgCounter  = 0;
    m_fFirePowerChgInterval = randomFloat(c_fFirePowerChgIntervalMin, c_fFirePowerChgIntervalMax);
}

void MG020_Main::lightFire(int power)
{
    m_iNowFirePower = power;
    m_cmpIngred->GetSimmer()->SetPower(FIRES[power].power);

    m_objLinkedFlame->setActive(true);
    m_objLinkedFlame->scale = vec3(FIRES[power].size);
    task_Bofun::Entry_RelativeFrame(object, m_objLinkedFlame, vec3(1.4f), vec3(1), c_fFrm_FlamePop, SE::SE_NONE, 1, true);
}

void MG020_Main::shuffleFirePowers()
{
    shuffle(m_iFirePowerTbl);
    const bool isFirst = m_iFirePowerChgCount == 0;
    // Keeps the same flame from coming twice running across two rounds: with 3 burning, {3, 0, 4,
    // 1, 2} becomes {0, 3, 4, 1, 2}. The count must be read before it is cleared, since zero marks
    // the first round, where nothing is swapped.
    if (!isFirst && m_iFirePowerTbl[0] == m_iNowFirePower) std::swap(m_iFirePowerTbl[0], m_iFirePowerTbl[1]);
    m_iFirePowerChgCount = 0;
}

void MG020_Main::UpdateScore()
{
    const auto  isWithin = [&](float low, float high) { return m_fParameterKoge >= low && m_fParameterKoge <= high; };
    // The inner band is asked first, so heat that lies in both earns the full rate. Outside both
    // bands progress stands still but is not lost. A goal of 600 would take 600 counts in the
    // inner band and 1200 in the outer one.
    const float rate     = isWithin(c_fParameterKogeMoreSafeMin, c_fParameterKogeMoreSafeMax) ? 1
                           : isWithin(c_fParameterKogeSafeMin, c_fParameterKogeSafeMax)       ? 0.5f
                                                                                              : 0;

    m_fParameterClear = std::min(m_fParameterClear + rate * ktSysDef::ktCOUNT_UP(), GetClearMax());
    m_cmpLinkedMeterClear->SetTarget(int(m_fParameterClear), 0);
    m_cmpIngred->SetDone(GetDone());
    if (m_fParameterClear < GetClearMax()) return;

    // Also clears m_fDirectionCounter, from which the next step counts the camera's travel.
    clearStage();
    ktMoveCamera::Entry_Kill(p_Camera, c_Camera_Cmp, c_fFrmCameraCmpDirection);
    m_cmpIngred->SetPreComplete();
    beginAction(c_iProc_CompletePreDirection);
}

bool MG020_Main::UpdateFailure()
{
    // The callers use the answer to leave the food alone after this, as it has been handed over to
    // scorching.
    if (m_fParameterKoge < c_fParameterKogeMax) return false;

    clearStage();
    m_cmpIngred->GetSimmer()->SetStop();
    m_cmpIngred->SetProcForceFloat();
    if (m_cmpInIngred) {    // it is tipped in all the same, and leaves
        m_cmpInIngred->Set_AnimStart(true);
        m_cmpInIngred->Set_OutStart(true);
    }
    beginAction(c_iProc_PreScorchDirection);
    return true;
}

// As the gauge shows it, which trails the heat.
void MG020_Main::UpdateIngredFloat()
{
    // Heat up to the starting value shows as none, and twice that value as the most; halfway
    // between them gives 0.5.
    const float above = float(m_cmpLinkedMeterKoge->GetNow()) - c_fParameterKogeDef;
    m_cmpIngred->SetFloat(std::clamp(above / c_fParameterKogeDef, 0.f, 1.f));
}

// ---- Something more goes in

bool MG020_Main::isNextPutDue() const { return m_iInIngred < m_pRow->putCount() && GetDone() >= m_pRow->puts[m_iInIngred].timing; }

Ref<MG_InIngredAnim> MG020_Main::bringNextPut(bool isAlone)
{
    const auto pour = MG_InIngredAnim::Entry_Com(m_resInIngreds[size_t(m_iInIngred)], c_vec3_InIngredInit, isAlone);
    pour->Set_ParticleSortingLayer();
    // Alone, it tips and leaves unaided; otherwise both starts are held back, the first until the
    // player's gesture and the second until the contents are in.
    pour->Set_AnimStart(isAlone);
    pour->Set_OutStart(isAlone);
    if (isAlone) nameLater();
    return pour;
}

void MG020_Main::ProcPreAppInIngred()
{
    m_cmpInIngred = bringNextPut(false);
    m_cmpInput_Roll->ktReleaseRollCommandTask();
    m_cmpSpoon->SetRest(true);

    // Takes the heat back to its start, so a pot that was nearly scorching doesn't fail during the
    // put. It stands still during the zoom and rises again only in ProcWaitPutInput.
    m_fParameterKoge = c_fParameterKogeDef;
    m_cmpLinkedMeterKoge->SetTarget(int(m_fParameterKoge), 2);

    m_cmpMoveCamera = ktMoveCamera::Entry(p_Camera, c_Camera_Put, c_fFrmCameraPut);
    SoundManager::playSE(c_seZoomIn);
    m_iProc = c_iProc_WaitAppInIngred;
}

void MG020_Main::ProcWaitAppInIngred()
{
    // The next gesture is asked for only when both the pour and the camera have arrived; before
    // that the line to follow would still be moving on the screen.
    if (!m_cmpInIngred->IsEnd_MoveIn() || !releaseIfEnded(m_cmpMoveCamera)) return;

    const Ref<Object> from = m_objLinkedPutCollider ? m_objLinkedPutCollider : m_cmpInIngred->Get_Object();
    m_cmpInput_InIngred    = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, from, c_fRot_InIngredput, false);
    m_cmpInput_InIngred->ktPassLineCommandYaji(m_cmpLinkedYaji_InIngred);
    m_iProc = c_iProc_WaitPutInput;
}

void MG020_Main::ProcWaitPutInput()
{
    if (m_cmpInput_InIngred->ktCheckLineCommand() != LINE_MOVE_FLAG_COMMAND) {
        // Waiting isn't free: the heat goes on rising at a rate of its own, whatever the flame,
        // and the dish can scorch here too.
        WatchParameterKoge(c_fAddParameterKore_Put);
        m_cmpLinkedMeterKoge->SetTarget(int(m_fParameterKoge), 2);
        if (!UpdateFailure()) UpdateIngredFloat();
        return;
    }
    m_cmpInput_InIngred->ktReleaseLineCommandTask();
    m_cmpInIngred->Set_AnimStart(true);
    MG_IngredName::SetIngredName_RecpeTbl();
    // Counted only now that the gesture is made. Progress doesn't grow during a put, so the one
    // after it is weighed up back in ProcInputWait.
    ++m_iInIngred;
    m_iProc = c_iProc_WaitPutDirection;
}

void MG020_Main::ProcWaitPutDirection()
{
    if (!m_cmpInIngred->IsEnd_IntoIngred()) return;

    m_cmpInIngred->Set_OutStart(true);
    m_cmpMoveCamera = ktMoveCamera::Entry(p_Camera, m_CameraDef, c_fFrmCameraPut);
    // Hearts alone: the tick would lie on what is stirred.
    if (const auto mark = markRight(m_objLinkedTpCollider)) mark->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);

    m_fDirectionCounter = 0;
    m_iProc             = c_iProc_WaitPutDirectionEnd;
}

void MG020_Main::ProcWaitPutDirectionEnd()
{
    // Counted on its own line, since the tests below stop at the first that fails and would hold
    // the counter up while the pour is still leaving.
    const bool isSeen = countTo(m_fDirectionCounter, c_fFrm_PreAppGood);
    if (!releaseIfEnded(m_cmpInIngred) || !releaseIfEnded(m_cmpMoveCamera) || !isSeen) return;

    awaitStirring();
    m_iProc = c_iProc_WaitInput;
}

// ---- Over

void MG020_Main::clearStage()
{
    // Either ending comes through here, from stirring or from a put, so each input task may or may
    // not exist.
    if (m_cmpInput_Roll) m_cmpInput_Roll->ktReleaseRollCommandTask();
    if (m_cmpInput_InIngred) m_cmpInput_InIngred->ktReleaseLineCommandTask();
    m_cmpLinkedYaji->Change(INST_OUT);
    m_cmpLinkedYaji_InIngred->Change(INST_OUT);

    // The spoon is switched off first, or it would go on placing the tool while the jump carries
    // it out.
    m_cmpSpoon->enabled = false;
    task_ModelCircleJump::Entry(m_objRollTool, c_vec3ToolOff, c_fHeight_RollToolOut, c_fFrm_RollToolIn, eCIRCLE_JUMP_DIR_U_Y, true);
    m_cmpLinkedMeterKoge->FadeOut(c_fFrm_MeterOut);
    m_objLinkedFlame->setActive(false);
    m_fDirectionCounter = 0;
}

void MG020_Main::ProcCompletePreDirection()
{
    // Waits for as long as the camera travels, so the sparkle starts on a picture at rest. The
    // counter is then cleared for the last look.
    if (!countTo(m_fDirectionCounter, c_fFrmCameraCmpDirection)) return;

    m_cmpLinkedAreaKira->SetExecute();
    m_fDirectionCounter = 0;
    m_iProc             = c_iProc_CompleteDirection;
}

void MG020_Main::ProcPreScorchDirection()
{
    // The food takes up the order in its own frame, so this may wait a little. Only then does the
    // simmer change to match, and m_bScorch is set for ResultSet.
    if (!m_cmpIngred->IsScorch()) return;

    m_cmpIngred->GetSimmer()->SetScorch();
    m_bScorch           = true;
    m_fDirectionCounter = 0;
    m_iProc             = c_iProc_ScorchDirection;
}

void MG020_Main::ResultSet()
{
    if (m_bScorch) zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
    // Progress made before a scorching still counts here; the scorching itself is passed on
    // separately, as the way the game ended.
    _GameMainCommon::GameResult(gradeByHalves(int(m_fParameterClear), int(GetClearMax())));
}
