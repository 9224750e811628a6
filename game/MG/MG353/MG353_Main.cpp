#include "game/MG/MG353/MG353_Main.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG353/MG353_Cap.hpp"
#include "game/MG/MG353/MG353_Ingred.hpp"
#include "game/MG/MG353/MG353_ToothPick.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/input/ktGesture.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Bofun.hpp"

CONTENT(MG353_Main, inherited<MG_StepTable>, m_cmpMGLine);

// ---- Setting up

void MG353_Main::loadTemplates()
{
    m_resIngred    = variantTemplate(_Felmoch_Folder::MG353_PROPS + "MG353_Ingred_");
    m_resCap       = variantTemplate(_Felmoch_Folder::MG353_PROPS + "MG353_Cap_");
    m_resToothPick = needTemplate(_Felmoch_Folder::MG353_PROPS + "MG353_ToothPick");
    m_resTool      = needTemplate(_Felmoch_Folder::COM_TOOL_PROP + "tool_toothpick_00");

    m_resEfShock02   = needTemplate(_Felmoch_Folder::MG_PT + "pPT_EF_shock_02_01");
    m_resEfShockStar = needTemplate(_Felmoch_Folder::MG_PT + "pPT_Shock_00");
    m_resEfBuruBuru  = needTemplate(_Felmoch_Folder::MG_PT + "pPT_EF_BuruBuru");
}

void MG353_Main::InitSet()
{
    MakeIngred(true);
    claimItem(foodItem(m_iMgParameter), {m_cmpIngred->object}, c_vec3ItemPosition, c_vec3ItemRotation, c_vec3ItemScale);
}

void MG353_Main::prepareStage() { ktGesture::EntryGesture(); }

void MG353_Main::MakeIngred(bool in_bFirst)
{
    m_cmpIngred = MG353_Ingred::Entry(m_resIngred, m_objMainParent, c_vec3Pos_Ingred, in_bFirst);

    m_cmpCap = MG353_Cap::Entry(m_resCap, m_cmpIngred->GetLocate_Cap(), c_vec3Pos_Cap);
    m_cmpCap->Initialize(m_resEfShockStar);
}

void MG353_Main::makeToothPick()
{
    m_cmpToothPick = MG353_ToothPick::Entry(m_resToothPick, m_cmpIngred->GetLocate_ToothPick(), c_vec3Pos_ToothPick, c_vec3Rot_ToothPick);
    m_cmpToothPick->Initialize(m_resTool, m_cmpMGLine, m_resEfShock02, m_resEfBuruBuru, m_objMainParent2D);
}

// ---- The opening

void MG353_Main::PreGameMain()
{
    switch (m_iProc) {
    case c_iProc_PreWaitMenuItem: ProcPreWaitMenuItem(); break;
    case c_iProc_PreEntryIngred: ProcPreEntryIngred(); break;
    }
}

void MG353_Main::ProcPreWaitMenuItem()
{
    if (!haveItemsLanded()) return;

    makeToothPick();
    m_iProc = c_iProc_PreEntryIngred;
}

void MG353_Main::ProcPreEntryIngred()
{
    if (m_cmpToothPick->IsStabed()) endOpening(c_iProc_WaitInput);
}

// ---- The play

void MG353_Main::JustStart() { awaitFlick(); }

void MG353_Main::playStep()
{
    switch (m_iProc) {
    case c_iProc_WaitInput: ProcWaitInput(); break;
    case c_iProc_WaitSlow: ProcWaitSlow(); break;
    case c_iProc_WaitGood: ProcWaitGood(); break;
    case c_iProc_WaitFast: ProcWaitFast(); break;
    case c_iProc_WaitGoodEffectEnd: ProcWaitGoodEffectEnd(); break;
    case c_iProc_WaitFastEffectEnd: ProcWaitFastEffectEnd(); break;
    case c_iProc_WaitIngredEscape: ProcWaitIngredEscape(); break;
    case c_iProc_WaitIngredApp: ProcWaitIngredApp(); break;
    case c_iProc_WaitToothPickApp: ProcWaitToothPickApp(); break;
    case c_iProc_WaitSong: ProcWaitSong(); break;
    }
}

void MG353_Main::awaitFlick()
{
    m_cmpToothPick->SetProcWaitInput();
    endAction(c_iProc_WaitInput);
}

// It feels its cap go.
void MG353_Main::duckBottle()
{
    const Ref<Object> bottle = m_cmpIngred->object;
    task_Bofun::Entry_Relative(bottle, bottle, {1.08f, 0.86f, 1.08f}, {0.95f, 1.06f, 0.95f}, 0.08f, {}, 1, true);
}

void MG353_Main::ProcWaitInput()
{
    if (!m_cmpToothPick->IsInputEnd()) return;

    switch (m_cmpToothPick->GetSpeedResult()) {
    case eTPSPEED_SIMPLE::NORMAL:
        m_cmpToothPick->SetProcRolling(false);
        m_cmpCap->SetSuccess();
        duckBottle();
        ++m_iClearCount;
        MG_Count::plusMgCnt();
        beginAction(c_iProc_WaitGood);
        break;

    case eTPSPEED_SIMPLE::MAX:
        m_cmpToothPick->SetProcRolling(true);
        m_cmpCap->SetFailure();
        beginAction(c_iProc_WaitFast);
        break;

    default:    // too slow, or with no speed at all
        m_cmpToothPick->SetProcShake();
        beginAction(c_iProc_WaitSlow);
        break;
    }
}

void MG353_Main::ProcWaitSlow()
{
    if (m_cmpToothPick->IsShakeEnd()) awaitFlick();
}

bool MG353_Main::isCapDone() const { return m_cmpToothPick->IsEnd() && m_cmpCap->IsEnd(); }

void MG353_Main::ProcWaitGood()
{
    if (!isCapDone()) return;

    m_cmpIngred->SetProcEffect(true);
    m_iProc = c_iProc_WaitGoodEffectEnd;
}

void MG353_Main::ProcWaitFast()
{
    if (!isCapDone()) return;

    m_cmpIngred->SetProcEffect(false);
    m_iProc = c_iProc_WaitFastEffectEnd;
}

void MG353_Main::ProcWaitGoodEffectEnd()
{
    if (!m_cmpIngred->IsEffectEnd()) return;

    m_objOpen.push_back(m_cmpIngred->object);
    if (m_iClearCount >= c_iClearCntMax) {
        m_fCounter = 0;
        m_iProc    = c_iProc_WaitSong;
        return;
    }
    run(this, hopInto(m_cmpIngred->object, m_objMainParent, 8, 20, c_vec3Pos_Open[m_objOpen.size() - 1], c_fScl_Open));
    bringNext();
}

void MG353_Main::ProcWaitFastEffectEnd()
{
    if (!m_cmpIngred->IsEffectEnd()) return;

    m_cmpIngred->SetProcEscape();
    m_iProc = c_iProc_WaitIngredEscape;
}

void MG353_Main::ProcWaitIngredEscape()
{
    if (!m_cmpIngred->IsEnd()) return;

    m_cmpIngred->Release();
    bringNext();
}

void MG353_Main::bringNext()
{
    m_cmpToothPick->Release();
    m_cmpCap->Release();
    MakeIngred(false);
    m_iProc = c_iProc_WaitIngredApp;
}

void MG353_Main::ProcWaitIngredApp()
{
    if (!m_cmpIngred->IsWait()) return;

    makeToothPick();
    m_iProc = c_iProc_WaitToothPickApp;
}

void MG353_Main::ProcWaitToothPickApp()
{
    if (m_cmpToothPick->IsStabed()) awaitFlick();
}

// The five sing a scale.
void MG353_Main::ProcWaitSong()
{
    constexpr float BETWEEN = 7, LENGTH = 70;

    const int  before = int(m_fCounter / BETWEEN);
    const bool isOver = countTo(m_fCounter, LENGTH);
    const int  now    = int(m_fCounter / BETWEEN);
    if (now > before && before < int(m_objOpen.size())) {
        const Ref<Object> bottle = m_objOpen[before];
        springBack(bottle, SWOLLEN * bottle->scale, bottle->scale);
        SoundManager::playSEOnePitch(SE::SE_CF1_KYOTSU_HALF_CUT, 1 + 0.1f * float(before));
    }
    if (isOver) endAction(c_iProc_End);
}

void MG353_Main::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(m_iClearCount, c_iClearCntMax)); }
