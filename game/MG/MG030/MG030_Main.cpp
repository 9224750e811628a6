/*
 * Runs the grilling game from the opening to the closing picture. The opening waits for the items
 * to land, fills the places, brings in the fans and waits until the skewers lie on the grill.
 * During play, touches on fans become heat in the coals, the heat of each place goes to its
 * skewer, and swept skewers are judged, shown and replaced. One slot number joins fan, coals,
 * skewer and arrows throughout. The tenth golden skewer ends normal play and starts the closing
 * shot.
 */
#include "game/MG/MG030/MG030_Main.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/tool/tool_uchiwa_00.hpp"
#include "game/MG/MG030/MG030_Grill.hpp"
#include "game/MG/MG030/MG030_IngredBase.hpp"
#include "game/MG/MG030/MG030_IngredChild.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG030_Main, inherited<MG_StepTable>, c_vec3Pos_UchiwaAdjust, c_vec3Pos_PreUchiwaAdjust, m_resIngredBase, m_resIngredChildren,
        m_resGrillBase);

// ---- Setting up

void MG030_Main::loadTemplates()
{
    m_resToolGrill00 = needTemplate(_Felmoch_Folder::COM_TOOL_PROP + "tool_grill_00");
    m_resToolGrill01 = needTemplate(_Felmoch_Folder::COM_TOOL_PROP + "tool_grill_01");
    m_resToolUchiwa  = needTemplate(_Felmoch_Folder::COM_TOOL_PROP + "tool_uchiwa_00");
    m_resSparks      = effPT_Powder_EX::Load(eEFF_POWDER_TYPE::_11_10);
}

void MG030_Main::InitSet()
{
    m_cmpGrill = MG030_Grill::Entry(m_resGrillBase, m_objMainParent, c_vec3Pos_GrillInit);
    m_cmpGrill->Initialize(m_resToolGrill00, m_resToolGrill01);

    const vec3 place = m_cmpGrill->object->worldPosition();
    claimItem(foodItem(m_iMgParameter), {}, place + c_vec3Pos_ItemAbove);
    claimItem("MENU_GameSelect_grill00", {m_cmpGrill->object}, place);
}

void MG030_Main::prepareStage()
{
    // One flash is shared by the skewers, each of which sets it off at its own place.
    m_cmpLinkedKiraEx =
        copy(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_LightEx), m_objMainParent2D)->need<eff_PT_LightEx>();
    m_cmpLinkedKiraEx->LoadLightType(EFF_PT_LIGHT_EX::ORANGE_00);

    for (int slot = 0; slot < PLACES; ++slot) {
        // These must exist before the opening, as MakeIngred() hands them to the skewers.
        m_cmpMGLines[slot]      = MG_Line::EntryWithObject(m_objMainParent, MG_Line::Load(MG_LINE_PAT_YAJI_S));
        m_cmpMGLines_Hand[slot] = MG_Line::EntryWithObject(m_objMainParent2D, MG_Line::Load(MG_LINE_PAT_PRESS));
    }
}

// ---- The opening

void MG030_Main::PreGameMain()
{
    switch (m_iProc) {
    case c_iProc_PreWaitMenuItem:
        if (!haveItemsLanded()) return;

        for (int slot = 0; slot < PLACES; ++slot) MakeIngred(slot);
        placeFans();
        SoundManager::playLoopSE(c_seSumiyaki_Loop);
        m_iProc = c_iProc_PreEntryIngred;
        break;

    case c_iProc_PreEntryIngred:
        // The skewers were all made in the step before, so none of these references is empty here.
        if (std::ranges::all_of(m_cmpIngredBases, [](const auto& skewer) { return skewer->IsWait(); })) endOpening(c_iProc_Wait);
        break;
    }
}

void MG030_Main::MakeIngred(int slot)
{
    const auto skewer = MG030_IngredBase::Entry(m_resIngredBase, m_cmpGrill->GetLocateObject(slot), c_vec3Pos_IngredInit);
    // The arrow belongs to the place, not to the skewer: a replacement made during play takes over
    // the same one.
    skewer->Initialize(m_cmpLinkedKiraEx, m_cmpMGLines[slot]);

    // Shuffles a copy, so the list given by the scene keeps its order.
    List<Template<MG030_IngredChild>> pieces = m_resIngredChildren;
    shuffle(pieces);
    for (const auto& piece : pieces) skewer->AddIngred(piece);
    m_cmpIngredBases[slot] = skewer;
}

void MG030_Main::placeFans()
{
    for (int slot = 0; slot < PLACES; ++slot) {
        // The fan hangs on the main parent, not on the coals, so their position must first be
        // turned into that parent's space.
        const vec3 coals = m_objMainParent->toLocal(m_cmpGrill->GetLocateSumi(slot)->worldPosition());
        const auto fan   = tool_uchiwa_00::Entry(m_resToolUchiwa, m_objMainParent, coals + c_vec3Pos_PreUchiwaAdjust);
        fan->SetScale(c_vec3Scl_Uchiwa);
        fan->SetRotate(MG030_Tbl::s_vec3RotUchiwaTbl[slot] + vec3(c_fRot_UchiwaLean, 0, 0));
        // With the default offsets the fan starts 40 from the coals along z and comes to rest at
        // 30.
        task_ModelCircleJump::Entry(fan->object, coals + c_vec3Pos_UchiwaAdjust, 0, c_fFrm_AppUchiwa, eCIRCLE_JUMP_DIR_U_Y, true);
        m_cmpUchiwa[slot] = fan;
    }
}

// ---- The play

void MG030_Main::JustStart()
{
    for (int slot = 0; slot < PLACES; ++slot) {
        m_cmpMGLines_Hand[slot]->Line_MdlPos(m_cmpUchiwa[slot]->object, MG_LINE_PAT_PRESS);
        m_cmpMGLines_Hand[slot]->CellLineScale_Per(c_fScl_MGLineHand, c_fScl_MGLineHand, 1);
        m_cmpMGLines[slot]->Line360_MdlPosOfs_3D(m_cmpGrill->GetLocateObject(slot), c_vec3Ofs_MGLine, MG_LINE_PAT_YAJI_S, c_vec3Rot_MGLine);
        // Set in place but hidden; the skewer itself shows its arrow once it is done.
        m_cmpMGLines[slot]->Change(INST_OUT);
    }
}

void MG030_Main::playStep()
{
    switch (m_iProc) {
    case c_iProc_Wait:
        // Fanning comes before ConnectBurn(), so new heat reaches the skewers in the same step.
        WatchUchiwa();
        WatchIngred();
        ConnectBurn();
        break;
    case c_iProc_PreLastDirection:
        // Done once, in a step of its own; the next step then only waits for the last skewer.
        serveAllBut(m_iLastNumber);
        ktMoveCamera::Entry_Kill(p_Camera, c_fLen_CameraComp, m_objMainParent->toWorld(c_vec3Pos_CameraComp), c_vec3Rot_CameraComp,
                                 c_fFrm_CameraComp);
        m_iProc = c_iProc_LastDirection;
        break;
    case c_iProc_LastDirection:
        if (m_cmpIngredBases[m_iLastNumber]->IsEnd()) endAction(c_iProc_End);
        break;
    }
}

// A finger that stays on a fan goes on fanning.
void MG030_Main::WatchUchiwa()
{
    for (int slot = 0; slot < PLACES; ++slot) {
        const Ref<tool_uchiwa_00> uchiwa = m_cmpUchiwa[slot];
        // Waiting for the swing to end gives a resting finger one portion of heat for each swing,
        // not one for each frame.
        if (!uchiwa->IsFanning() && ktCommon::chkTPcell(uchiwa->object)) fan(slot);
    }
}

void MG030_Main::fan(int slot)
{
    constexpr vec3 ABOVE_THE_COALS{0, 2, 0};

    m_cmpUchiwa[slot]->StartAnimation();
    // A portion of 75 is half a heat level, so cold coals need more than one swing to reach the
    // next.
    m_cmpGrill->AddHeatCounter(slot, c_fNum_AddHeat);
    effPT_Powder_EX::Entry(m_resSparks, m_cmpGrill->GetLocateSumi(slot), eEFF_POWDER_TYPE::_11_10, eEFF_POWDER_COLOR::DEF,
                           eEFF_POWDER_MOVE_PAT::SCALE_BIG_WIDE, ABOVE_THE_COALS, true);
    SoundManager::playSEone(c_seUchiwa);
    // The first fanning at any place hides the hints on all the fans, since the player has
    // understood.
    for (const auto& arrow : m_cmpMGLines_Hand) arrow->Change(INST_OUT);
}

void MG030_Main::WatchIngred()
{
    for (int slot = 0; slot < PLACES; ++slot) {
        const Ref<MG030_IngredBase> skewer = m_cmpIngredBases[slot];
        if (!skewer) {
            // A place emptied in one step is filled in the next, with a fresh skewer that drops
            // from above.
            MakeIngred(slot);
        } else if (skewer->IsEnd()) {
            skewer->Release();
            m_cmpIngredBases[slot] = {};
            // Matches the increment in showTaken(); IsEndEnable() relies on the two staying in
            // balance.
            --m_iNowDirection;
        } else if (skewer->IsInputEnd() && showTaken(slot)) {
            // Leaves the remaining places alone, so another skewer swept off in the same step is
            // not counted beyond the quota.
            return;
        }
    }
}

// True for the last one that was wanted.
bool MG030_Main::showTaken(int slot)
{
    const Ref<MG030_IngredBase> skewer = m_cmpIngredBases[slot];
    if (skewer->GetHeatLevel() == MG030_IngredBase::c_iNum_LevelDone) {
        ++m_iClearCount;
        MG_Count::plusMgCnt();
    }
    // Raw and scorched skewers count here too, as they are shown like the good ones.
    ++m_iNowDirection;

    // Only a golden skewer can make this true: with 9 counted, a burnt one leaves the count at 9
    // and play goes on.
    const bool isLast = m_iClearCount >= c_iClearCntMax;
    skewer->SetProcPreLooked(slot, isLast);
    if (!isLast) return false;

    m_iLastNumber = slot;
    // Leaves the waiting step, so fans and swipes are no longer looked at.
    beginAction(c_iProc_PreLastDirection);
    return true;
}

void MG030_Main::ConnectBurn()
{
    for (int slot = 0; slot < PLACES; ++slot)
        if (m_cmpIngredBases[slot]) m_cmpIngredBases[slot]->AddHeatCounter(MG030_Tbl::s_fAddBurnTbl[m_cmpGrill->GetHeatLevel(slot)]);
}

// The last picture is of four golden skewers.
void MG030_Main::serveAllBut(int slot)
{
    for (int other = 0; other < PLACES; ++other)
        if (other != slot && m_cmpIngredBases[other]) m_cmpIngredBases[other]->SetServe(other);
}

void MG030_Main::pauseAll()
{
    for (const auto& skewer : m_cmpIngredBases)
        if (skewer) skewer->SetPause();
}

// What was taken in time is still shown.
bool MG030_Main::IsEndEnable()
{
    if (!isTimeUp()) return m_iProc == c_iProc_End;

    // Repeated on each call after time is up, because a place may have been refilled since the
    // last one.
    pauseAll();
    // If two skewers are being shown when time runs out, the game goes on until both are gone. In
    // the closing shot the last skewer still counts as shown, so running out of time does not cut
    // it short.
    return m_iProc == c_iProc_End || m_iNowDirection < 1;
}
