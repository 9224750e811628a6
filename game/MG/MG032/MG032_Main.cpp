/*
 * Runs the skimming, from the filling of the pot to one of two endings. In play, each frame reads
 * the touch, moves the guide line, makes a blob when its time has come, then sends the enclosed
 * ones to the dish and tells the froth how many others wait at the rim. A full quota or a full
 * froth leads through finish, which stops the input and starts a timed ending.
 */
#include "game/MG/MG032/MG032_Main.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/Common/fillPot.hpp"
#include "game/MG/MG032/MG032_Aku_00.hpp"
#include "game/MG/MG032/MG032_Aku_01.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktTouchDisp.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG032_Main, inherited<MG_StepTable>, c_fFrm_Aku01Put, m_resIngred, m_resAku01, m_cmpAku00, m_objLinkedTpCollider, m_objDish,
        m_objHeap, m_cmpMGLine, m_cmpLinkedMGMeter, m_cmpLinkedKira, m_cmpAreaKira, c_Camera_Cmp, c_vec3Pos_InIngred);

// ---- Setting up

void MG032_Main::InitSet()
{
    const Ref<Object> pot = copy(needTemplate(_Felmoch_Folder::COM_TOOL_PROP + "tool_nabe_00_00"), m_objMainParent, vec3(0));
    m_objFood             = copyOnto(m_resIngred, m_objMainParent);
    m_objFood->scale      = vec3(0);
    m_cmpSimmer           = m_objFood->getBelow<MG_Simmer>();

    claimItem(foodItem(m_iMgParameter), {}, c_vec3ItemPosition);
    claimItem("MENU_GameSelect_nabe00", {pot, m_objFood}, c_vec3ToolPosition);

    m_resInIngred  = needTemplate(_Orlundi_Folder::PUT_INGRED + "ingred_in_04_00_Sugar");
    m_resTouchDisp = ktTouchDisp::Load();
    SoundManager::loadSE(c_seEncloseOk);
}

void MG032_Main::prepareStage()
{
    const MG_RANK_DEF rank = zefaGameInfo::GET_MG_RANK();
    m_iClearCntMax = rank == MG_RANK_DEF::HARD ? c_iClearCntMax_Hard : rank == MG_RANK_DEF::EASY ? c_iClearCntMax_Easy : c_iClearCntMax;
    m_cmpLinkedMGMeter->SetMaxAndBlink(m_iClearCntMax);
    m_cmpLinkedKira->LoadLightType(EFF_PT_LIGHT_EX::ORANGE_00);
    m_objHeap->scale = vec3(0);

    m_cmpTouchDisp = ktTouchDisp::SetTask(object, m_resTouchDisp, 0, c_fLen_TouchDisp);
    m_cmpTouchDisp->SetTouchOff(true);
    m_iProc = c_iProc_PreEntryIngred;
}

void MG032_Main::PreGameMain()
{
    switch (m_iProc) {
    case c_iProc_PreEntryIngred:
        if (!isStageReady()) break;
        fillPot(m_objFood);
        m_cmpSimmer->SetPower(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIDDLE, c_seBoil);
        MG_IngredName::SetIngredName_RecpeTbl();
        m_cmpInIngred = MG_InIngredAnim::Entry_Com(m_resInIngred, c_vec3Pos_InIngred, true);
        nameLater();
        m_iProc = c_iProc_PreWaitInIngred;
        break;
    case c_iProc_PreWaitInIngred:
        if (m_cmpInIngred->Get_InAnimStart()) endOpening(c_iProc_Wait);
        break;
    }
}

void MG032_Main::JustStart()
{
    m_cmpTouchDisp->SetTouchOff(false);
    m_fFrm_MakeAku = putInterval();    // the first blob comes at once
}

// ---- The play

void MG032_Main::playStep()
{
    // Runs in every step: the last blob is still in the air when the ending begins, and the heap
    // has yet to catch up.
    growHeap();
    switch (m_iProc) {
    case c_iProc_Wait: ProcWait(); break;
    case c_iProc_CompDirection:
        if (countTo(m_fCounter, c_fFrm_AppKira)) endAction(c_iProc_End);
        break;
    case c_iProc_OverDirection:
        if (countTo(m_fCounter, c_fFrm_Over)) endAction(c_iProc_End);
        break;
    }
}

void MG032_Main::ProcWait()
{
    CheckLine();
    UpdateMGLine();
    MakeAku01();
    WatchAku01();
    // The blobs hang on the collider, so this lifts them with the froth, and with them the plane
    // on which the finger is measured.
    m_objLinkedTpCollider->position.y = c_fPosY_Water + m_cmpAku00->GetHeight();

    // Tested first: if the last blob is skimmed in the very frame in which the froth is full, the
    // player wins.
    if (m_iClearCount >= m_iClearCntMax) {
        m_cmpAreaKira->SetExecute();
        ktMoveCamera::Entry_Kill(p_Camera, c_Camera_Cmp, c_fFrm_CameraCmp);
        finish(c_iProc_CompDirection);
    } else if (m_cmpAku00->IsOver()) {
        SoundManager::playSE(c_seOver);
        // WatchAku01 has just removed the enclosed ones, so none that is on its way to the dish is
        // called back.
        for (const auto& blob : m_cmpAku01List) blob->HopOnRim();
        finish(c_iProc_OverDirection);
    }
}

// A circle counts only while the finger stays down.
void MG032_Main::CheckLine()
{
    switch (m_cmpTouchDisp->GetLineMode()) {
    case eTOUCHDISP_MODE::TOUCH_FIRST:
        // Reaches only the blobs in the list now: one that comes up under a finger already down
        // must wait for the next touch.
        allowCircles(true);
        m_cmpMGLine->Change(INST_OUT);
        break;
    case eTOUCHDISP_MODE::NOTOUCH_FIRST:
        allowCircles(false);
        m_cmpTouchDisp->LineReset();
        m_cmpMGLine->Change(INST_IN_WAIT);
        break;
    case eTOUCHDISP_MODE::DELLINE: allowCircles(false); break;
    default: break;
    }
}

void MG032_Main::allowCircles(bool isAllowed)
{
    for (const auto& blob : m_cmpAku01List) blob->SetCheckEnable(isAllowed);
}

void MG032_Main::UpdateMGLine()
{
    constexpr vec3 HIDDEN{0, 0, -100};
    // Blob positions are relative to the collider, hence the sum. The line stays with the oldest
    // blob until that one is skimmed.
    m_cmpMGLine->MoveLocal(m_cmpAku01List.empty() ? HIDDEN : m_objLinkedTpCollider->position + m_cmpAku01List.front()->object->position);
}

// The more has been skimmed, the faster the next ones come.
float MG032_Main::putInterval() const
{
    // With 40 blobs and the default of 60 it is 117 frames at the start, 60 after 19 have been
    // skimmed and 0 after 39. Hard has a share of 1.5, which turns the 2 * 60 into 80; Easy has
    // 0.75, which makes it 160.
    const float share = float(m_iClearCntMax) / c_iClearCntMax;
    return 2 * c_fFrm_Aku01Put / share * (1 - float(m_iClearCount + 1) / float(m_iClearCntMax));
}

void MG032_Main::MakeAku01()
{
    // No spares are made: as many come up as the quota asks for, so each one has to be skimmed.
    if (m_iAppCounter >= m_iClearCntMax) return;

    m_fFrm_MakeAku += ktSysDef::ktCOUNT_UP();
    if (m_fFrm_MakeAku < putInterval()) return;

    m_fFrm_MakeAku -= putInterval();    // what is over counts for the next one
    const auto blob = copyOnto(m_resAku01, m_objLinkedTpCollider)->need<MG032_Aku_01>();
    blob->Initialize(randomFloat(0, ktSysDef::KT_ROT_ONE), oneOf(t_cfLen_AkuStart), m_objLinkedTpCollider);
    m_cmpAku01List.push_back(blob);
    if (m_iAppCounter++ == 0) m_cmpMGLine->Change(INST_IN);
}

void MG032_Main::WatchAku01()
{
    // Both passes belong in the same frame: a blob left in the list would be skimmed and counted
    // again, and still be held after it has destroyed itself.
    for (const auto& blob : m_cmpAku01List)
        if (blob->IsEnclosed()) skim(blob);
    std::erase_if(m_cmpAku01List, [](const auto& blob) { return blob->IsEnclosed(); });
    m_cmpAku00->SetNgCount(int(std::ranges::count_if(m_cmpAku01List, [](const auto& blob) { return blob->IsArrive(); })));
}

void MG032_Main::skim(Ref<MG032_Aku_01> blob)
{
    m_cmpLinkedMGMeter->SetTarget(++m_iClearCount, 2);
    m_cmpLinkedKira->EntryPTLightEx(blob->object);
    SoundManager::playSEOnePitch(c_seEncloseOk, _GameMainCommon::climb());
    m_objHeap->setActive(true);
    // The jump's aim is local to the collider, on which the blob hangs.
    blob->HopOut(m_objDish->position - m_objLinkedTpCollider->position);
}

// It follows the count by the time that a blob is in the air.
void MG032_Main::growHeap()
{
    constexpr float HAIR = 0.005f;    // too little to be seen, yet each step would be drawn

    // The cube root lets the volume follow the count: 5 of 40 is an eighth, hence half the size
    // each way.
    const float wanted = std::cbrt(progress(float(m_iClearCount), float(m_iClearCntMax)));
    if (std::abs(wanted - m_objHeap->scale.x) < HAIR) return;
    // The cap keeps a long frame from overshooting.
    m_objHeap->scale = glm::mix(m_objHeap->scale, vec3(wanted), std::min(c_fHeapSpeed * ktSysDef::ktCOUNT_UP(), 1.f));
}

void MG032_Main::finish(int step)
{
    allowCircles(false);
    // WatchAku01 no longer runs from here on, so the froth is told 0 once: after a win it sinks,
    // while one that is over takes no notice.
    m_cmpAku00->SetNgCount(0);
    m_cmpMGLine->Change(INST_OUT);
    m_cmpTouchDisp->SetTouchOff(true);
    m_cmpTouchDisp->LineReset();

    m_fCounter = 0;
    beginAction(step);
}
