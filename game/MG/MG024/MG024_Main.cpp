/*
 * Runs the blender round: the player switches it on and then draws a line from the hand to have
 * each ingredient poured in while the power is gentle. m_iProc holds the step, which PreGameMain
 * and playStep look up. A pour goes from bringNext through ProcWaitHandIn, ProcRandomRoll and
 * ProcWaitArrivePourPosition to success or failure, and then back to bringNext, until serve
 * follows the last good one. The steps share m_fCounter as their timer, so its value on entry
 * matters, and m_iClearCount is both the number of good pours and the index of the next.
 */
#include "game/MG/MG024/MG024_Main.hpp"
#include "engine/content/Check.hpp"
#include "engine/content/Filled.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/tool_blender_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/MG024/MG024_Hand.hpp"
#include "game/MG/MG024/MG024_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG024_Main, inherited<MG_StepTable>, c_fPreChangeTime, c_fEffectWaitTime, c_fClearDelayTime, m_clsCamera_End,
        filled(s_fDifficultyTimeTbl, 3), m_cmpLinkedHand, m_cmpLinkedYaji, m_cmpLinkedYaji_Push, m_cmpLinkedMeter, m_objTool);

namespace {

constexpr SE  MOTOR   = SE::SE_MIXER_DOUSA;
constexpr int GLIDING = 2;    // the bar's marker

constexpr vec2 NAME_PLACE{250, -200};    // beside the blender
constexpr vec2 PRAISE_OFS{-200, 60}, CLOUD_OFS{-60, 150};

const AskedFor s_variants(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    // The number has two digits, so variant 3 asks for MG/024/MG024_03.
    for (int variant = 0; variant <= MG024_Tbl::LAST_VARIANT; ++variant) paths.push_back(fmt::format("MG/024/MG024_{:02}", variant));
    return paths;
});

}

// ---- Setting up

void MG024_Main::loadTemplates()
{
    // Comes first, since the time limit, the splats and the containers below are read from it.
    m_clsTbl          = &MG024_Tbl::of(m_iMgParameter);
    m_Rules.timeLimit = m_clsTbl->timeLimit;

    m_resIngred = variantTemplate("MG/024/MG024_");
    m_resBicha  = MG_RecoveryWipe::Load(m_clsTbl->splats);
    // The table's order has to be kept, because its pours are indices into this list.
    for (const std::string_view name : m_clsTbl->containers) m_resInIngreds.push_back(needTemplate(_Orlundi_Folder::PUT_INGRED + name));
    SoundManager::loadSE(MOTOR);
}

void MG024_Main::InitSet()
{
    m_cmpTool = m_objTool->need<tool_blender_00>();
    m_cmpTool->InitAnimator();
    m_cmpIngred = copyOnto(m_resIngred, m_objTool->need("where food lies"))->need<MG024_Ingred>();

    const Ref<Object> bowl = m_cmpIngred->m_objBowl;
    claimItem(foodItem(m_iMgParameter), {bowl}, bowl->worldPosition(), vec3(0), bowl->scale);
    claimItem("MENU_GameSelect_Blender_00", {m_objTool}, m_objTool->worldPosition());
}

void MG024_Main::prepareStage()
{
    const int pours = m_clsTbl->pourNum();
    m_cmpLinkedMeter->SetMaxAndBlink(pours, pours);
    m_cmpLinkedMeter->Set(0, GLIDING);
}

// ---- The opening

void MG024_Main::PreGameMain()
{
    switch (m_iProc) {
    case c_iProc_PreEntryIngred:
        if (!isStageReady()) break;
        // The lid comes off before the bowl tips, and goes back on once IsWait tells that the
        // contents are in the jug.
        m_cmpTool->SetJointOut();
        m_cmpIngred->pourIn();
        m_iProc = c_iProc_PreWaitIngredIn;
        break;

    case c_iProc_PreWaitIngredIn:
        if (!m_cmpIngred->IsWait()) break;
        showName();
        m_cmpTool->SetJointIn();
        SoundManager::playSEone(SE::SE_KATA_OTOSU_OTOSU);
        endOpening(c_iProc_WaitPushSwitch);
        break;
    }
}

void MG024_Main::JustStart()
{
    m_cmpTool->SetActive_SwitchColliderObject(true);
    m_cmpLinkedYaji_Push->Line_MdlPos(m_cmpTool->m_cmpLinkedSwitchAnimator->object, MG_LINE_PAT_TOUCH);
}

// ---- The play

void MG024_Main::playStep()
{
    switch (m_iProc) {
    case c_iProc_WaitPushSwitch: ProcWaitPushSwitch(); break;
    case c_iProc_WaitRollMax: ProcWaitRollMax(); break;
    case c_iProc_WaitHandIn: ProcWaitHandIn(); break;
    case c_iProc_RandomRoll: ProcRandomRoll(); break;
    case c_iProc_WaitArrivePourPosition: ProcWaitArrivePourPosition(); break;
    case c_iProc_SuccessIn: ProcSuccessIn(); break;
    case c_iProc_SuccessWaitEnd: ProcSuccessWaitEnd(); break;
    case c_iProc_FailureWaitEnd: ProcFailureWaitEnd(); break;
    case c_iProc_WaitHandReturn:
        if (m_cmpLinkedHand->IsEscapeEnd()) bringNext();
        break;
    case c_iProc_CompDirection:
        if (countTo(m_fCounter, c_fClearDelayTime)) endAction(c_iProc_End);
        break;
    }
}

void MG024_Main::ProcWaitPushSwitch()
{
    if (!ktCommon::chkTPcellJust(m_cmpTool->GetObject_SwitchColliderObject())) return;

    m_cmpTool->SetSwitchOnOff(true);
    m_cmpLinkedYaji_Push->Change(INST_OUT);
    SoundManager::playSEone(SE::SE_KYOTSU_RANGE_SWITCH);
    // Starts the first power; ProcWaitRollMax goes through the others.
    changePower();
    m_iProc = c_iProc_WaitRollMax;
}

// Once through all powers, so that the player has seen them.
void MG024_Main::ProcWaitRollMax()
{
    if (!countTo(m_fCounter, c_fPreChangeTime)) return;

    changePower();
    // changePower sets the index back to 0 after the last entry, so anything above 0 means that
    // powers are still to be shown.
    if (m_iRollTblNum > 0) return;

    // The first look belongs to no pours at all. ProcSuccessIn takes looks[m_iClearCount], so the
    // list has to reach as far as the index pourNum().
    m_cmpIngred->SetModelChange(m_clsTbl->looks.front());
    bringNext();
}

void MG024_Main::bringNext()
{
    // A failure leaves m_iClearCount as it is, so the same ingredient comes again. After the last
    // good pour serve takes over, so the index stays within the list.
    m_cmpLinkedHand->SetInIngredAndFieldIn(m_resInIngreds[m_clsTbl->pours[m_iClearCount]]);
    m_iProc = c_iProc_WaitHandIn;
}

void MG024_Main::ProcWaitHandIn()
{
    if (!m_cmpLinkedHand->IsFieldIn()) return;

    m_cmpInput_Line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(m_cmpLinkedHand->object, object, c_fRotInputLine, false);
    // After a good pour the counter was filled up to this level's time, so the power changes as
    // the hand arrives. When the first round of powers has just ended, changePower has left it at
    // 0 and the power runs on.
    if (m_fCounter >= s_fDifficultyTimeTbl[m_iGameLevel]) changePower();
    if (m_iGameLevel == 0) showMoment();
    endAction(c_iProc_RandomRoll);
}

void MG024_Main::ProcRandomRoll()
{
    // Once the line is drawn the power no longer changes, so the one running now is the one that
    // ProcWaitArrivePourPosition judges.
    if (m_cmpInput_Line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND) {
        // The member is emptied as the task is released, so no used line is left behind when the
        // next hand comes.
        std::exchange(m_cmpInput_Line, {})->ktReleaseLineCommandTask();
        m_cmpLinkedHand->SetProcGoPourPosition();
        m_cmpLinkedYaji->Change(INST_OUT);
        return beginAction(c_iProc_WaitArrivePourPosition);
    }
    if (!countTo(m_fCounter, s_fDifficultyTimeTbl[m_iGameLevel])) return;

    changePower();
    if (m_iGameLevel == 0) showMoment();
}

// ---- The powers

void MG024_Main::setPower(int power)
{
    struct Motor {
        float volume, pitch;
    };
    // The power is an index here and is not checked, so it has to be from 0 to 3.
    static constexpr Motor MOTORS[] = {{0, 0}, {0.5f, 0.75f}, {0.75f, 1}, {1, 1.3f}};

    m_iNowRollSpd = power;
    m_cmpTool->SetPowerMode(_TOOL_BLENDER_00_MODE(power));
    m_cmpIngred->SetRollSpd(_TOOL_BLENDER_00_MODE(power));

    if (power == 0) SoundManager::stopSE(MOTOR, 0.3f);
    else SoundManager::playSEone(MOTOR, true, MOTORS[power].volume, MOTORS[power].pitch);
}

void MG024_Main::changePower()
{
    setPower(m_iRollTbl[m_iRollTblNum]);
    m_fCounter = 0;
    if (++m_iRollTblNum < std::ssize(m_iRollTbl)) return;

    shuffle(m_iRollTbl);
    // The power that is running could come first in the new order, and the change would not be
    // noticed. With 2 running, an order of 2, 3, 1 becomes 3, 2, 1. The round in ProcWaitRollMax
    // is left out, so the change after it may bring the same power again.
    if (m_iProc != c_iProc_WaitRollMax && m_iRollTbl[0] == m_iNowRollSpd) std::swap(m_iRollTbl[0], m_iRollTbl[1]);
    m_iRollTblNum = 0;
}

void MG024_Main::showMoment()
{
    // Called at level 0 after a power may have changed: the pointer is told whether the power is
    // gentle, and the sound marks only the gentle one.
    m_cmpLinkedYaji->AnimFrame(0, !isGentle());
    if (isGentle()) SoundManager::playSEOnePitch(SE::ZEFA4_MGCOM_TOBU, 2);
}

// ---- The pour

void MG024_Main::ProcWaitArrivePourPosition()
{
    if (!m_cmpLinkedHand->IsPourReady()) return;

    // A failure pours as well; the splash comes on top of it.
    m_cmpLinkedHand->SetPour();
    if (!isGentle()) {
        m_iProc = c_iProc_FailureWaitEnd;
        return;
    }
    const auto& pours = m_clsTbl->pours;
    // Pours of 0, 0, 1 show a name at the first and the third. The test for 0 comes first, as
    // there is no pour before the first one.
    if (m_iClearCount == 0 || pours[m_iClearCount] != pours[m_iClearCount - 1]) showName();
    m_iProc = c_iProc_SuccessIn;
}

void MG024_Main::showName() { MG_IngredName::SetIngredName_RecpeTbl(MG_IngredName::Slot::_AUTO, NAME_PLACE.x, NAME_PLACE.y); }

void MG024_Main::ProcSuccessIn()
{
    if (!m_cmpLinkedHand->hasLanded()) return;

    // Counted before the rest, since look, level and meter all go by the pours that are in: after
    // 1 of 4 the level gets 0.25.
    ++m_iClearCount;
    markRight(m_cmpIngred->object, PRAISE_OFS);
    m_cmpIngred->SetModelChange(m_clsTbl->looks[m_iClearCount]);
    m_cmpIngred->setLevel(float(m_iClearCount) / float(m_clsTbl->pourNum()));
    m_cmpLinkedMeter->Set(m_iClearCount, GLIDING);

    // One level up, but no further than the last; the level is also the index into
    // s_fDifficultyTimeTbl.
    m_iGameLevel = std::min(m_iGameLevel + 1, c_iDifficultyMax - 1);
    m_fCounter   = 0;
    m_iProc      = c_iProc_SuccessWaitEnd;
}

void MG024_Main::ProcSuccessWaitEnd()
{
    // Counts even while the pour still runs, so that the two waits overlap instead of adding up.
    const bool isOver = countTo(m_fCounter, c_fEffectWaitTime);
    if (!isOver || !m_cmpLinkedHand->IsPourEnd()) return;

    m_cmpLinkedHand->SetProcEscape();
    if (m_iClearCount == m_clsTbl->pourNum()) return serve();

    m_fCounter = s_fDifficultyTimeTbl[m_iGameLevel];    // the power changes as the next ingredient arrives
    m_iProc    = c_iProc_WaitHandReturn;
}

void MG024_Main::ProcFailureWaitEnd()
{
    // An empty m_cmpBicha means that nothing has splashed yet, so this happens once for each
    // failure, as soon as the pour starts.
    if (!m_cmpBicha && m_cmpLinkedHand->isPouring()) splash();
    // The hand leaves only when both the wiping and the pour are over.
    if (!m_cmpBicha || !m_cmpBicha->CheckEnd() || !m_cmpLinkedHand->IsPourEnd()) return;

    std::exchange(m_cmpBicha, {})->Release();
    m_cmpLinkedHand->SetProcEscape();
    // Closes the lid that splash has opened.
    m_cmpTool->SetJointIn();
    m_iGameLevel = std::max(m_iGameLevel - 1, 0);
    m_iProc      = c_iProc_WaitHandReturn;
}

// It knocks the lid open.
void MG024_Main::splash()
{
    m_cmpBicha = MG_RecoveryWipe::SetTask(p_Camera, object, m_resBicha[m_clsTbl->splatOfPour[m_iClearCount]]);
    markMishap(m_cmpIngred->object, CLOUD_OFS);
    m_cmpTool->SetJointOut();
    SoundManager::playSE(SE::ZEFA4_MGCOM_BOYON);
}

// All is in: the blender stops, and lifts its lid like a hat.
void MG024_Main::serve()
{
    m_cmpTool->SetSwitchOnOff(false);
    m_cmpTool->SetJointOut();
    // Ends the motor's sound and also lets the contents slow down, as setPower drives both.
    setPower(0);
    // The camera takes as long as c_iProc_CompDirection waits, and that step counts from the 0 set
    // below.
    ktMoveCamera::Entry_Kill(p_Camera, m_clsCamera_End, c_fClearDelayTime);
    m_fCounter = 0;
    m_iProc    = c_iProc_CompDirection;
}

// Failures do not enter the grade themselves; what counts is how many of the pours went in.
void MG024_Main::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(m_iClearCount, m_clsTbl->pourNum())); }
