/*
 * Runs the mashing game from the tray's arrival to the grade. During play each step first looks at
 * what earlier blows have done, then whether all is mash, and only then takes a new tap, which
 * becomes a falling fist. The fists and foods settle the blows between themselves through physics;
 * this class merely polls the locator for the sum of levels. Once all foods are finished it goes
 * through two closing steps, one that starts the effects and one that waits for them.
 */
#include "game/MG/MG007/MG007_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/Common/eff/effPT_Smoke_EX.hpp"
#include "game/Common/eff/eff_EF_touch_00.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/MG007/MG007_Ingred.hpp"
#include "game/MG/MG007/MG007_Locator.hpp"
#include "game/MG/MG007/MG007_MashHand.hpp"
#include "game/core/Folders.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG007_Main, inherited<MG_StepTable>, filled(m_resIngreds), m_resLocator, m_resMashHand, m_objTpCollider);

// ---- Setting up

void MG007_Main::loadTemplates()
{
    m_resTool          = needTemplate(_Felmoch_Folder::COM_TOOL_PROP + "tool_bat_00");
    m_resEfPowder      = effPT_Powder_EX::Load(eEFF_POWDER_TYPE::_11_10);
    m_resEfSmoke13     = effPT_Smoke_EX::Load(eEFF_SMOKE_TYPE::_13_00);
    m_resMGNormalSmoke = eff_PT_MGNormalSmoke::Load();
    m_resPtKira        = needTemplate(_Felmoch_Folder::MG_PT + "pPT_CircleKira");
    m_resEffectTouch   = needTemplate(_Felmoch_Folder::MG_PT + "pPT_EF_touch_00");
}

void MG007_Main::InitSet()
{
    m_objTool    = copy(m_resTool, m_objMainParent, c_vec3Pos_Tool);
    // The locator hangs under the tray, so the shake given to m_objTool carries the foods along.
    m_cmpLocator = MG007_Locator::Entry(m_resLocator, m_objTool, c_vec3Pos_Locator, 0);
    for (int place = 0; place < m_cmpLocator->GetLocatesLength(); ++place)
        m_cmpLocator->AddIngred(inTurn(m_resIngreds, place), place, m_resEfPowder, m_resEfSmoke13);

    claimItem(foodItem(m_iMgParameter), {m_objTool}, c_vec3ItemPosition, c_vec3ItemRotation, c_vec3ItemScale);
}

void MG007_Main::prepareStage()
{
    m_cmpMGNormalSmoke =
        eff_PT_MGNormalSmoke::Entry(m_resMGNormalSmoke, m_objMainParent, c_vec3Pos_NormalSmoke, _EFF_MG_NORMAL_SMOKE_MODE::_TOOL_NABE_03);
    m_cmpLinkedMGLine = MG_Line::EntryWithObject(m_objMainParent2D, MG_Line::Load(MG_LINE_PAT_TOUCH));
}

// ---- The opening

void MG007_Main::PreGameMain()
{
    // Called again until the items have landed; the smoke and the first step of play wait for
    // that.
    if (!haveItemsLanded()) return;

    m_cmpMGNormalSmoke->SetUseSingleSmoke(false);
    m_cmpMGNormalSmoke->SetStart();
    endOpening(c_iProc_Wait);
}

// ---- The play

void MG007_Main::JustStart() { m_cmpLinkedMGLine->Line_MdlPos(m_cmpLocator->GetIngred(0)->m_objTop, MG_LINE_PAT_TOUCH); }

void MG007_Main::playStep()
{
    switch (m_iProc) {
    case c_iProc_Wait:
        checkLevel();
        checkEnd();
        // checkEnd() may just have left this step, and a tap must not send a fist into the closing
        // scene.
        if (m_iProc == c_iProc_Wait) checkTap();
        break;
    case c_iProc_PreCompDirection: ProcPreCompDirection(); break;
    case c_iProc_CompDirection:
        if (countTo(m_fCounter, c_fFrm_CompDirection)) endAction(c_iProc_End);
        break;
    }
}

void MG007_Main::checkLevel()
{
    const int level = m_cmpLocator->GetNowMashLevelAll();
    // Levels only rise, so a larger sum means that at least one blow has been shown since the last
    // look. Two foods mashed in the same frame give one shake.
    if (level <= m_iNowMashLevelAll) return;

    m_iNowMashLevelAll = level;
    shakeTray();
    // The guide goes to the first unfinished food in the order of places, whichever food was
    // struck. With none left, checkEnd() takes the guide away.
    if (const int next = m_cmpLocator->GetNotEndIngredIndex(); next >= 0)
        m_cmpLinkedMGLine->LineWait_MdlPos(m_cmpLocator->GetIngred(next)->m_objTop, MG_LINE_PAT_TOUCH);
}

void MG007_Main::shakeTray()
{
    // Sine and cosine of one angle make a direction of length 1, so the push along the ground is
    // 0.2 whichever way it goes.
    const float angle = randomFloat(0, glm::two_pi<float>());
    const auto  shake = task_ModelWarning::EntryPlay(m_objTool, c_fLen_Warning * vec3(std::sin(angle), 0, std::cos(angle)));
    shake->Set_Frame(c_fFrm_Warning, c_fNum_Warning);
    shake->Set_SE(SE::SE_MAX);
}

void MG007_Main::checkEnd()
{
    if (!m_cmpLocator->IsAllIngredEnd()) return;

    m_cmpLinkedMGLine->Change(INST_OUT);
    beginAction(c_iProc_PreCompDirection);
}

void MG007_Main::checkTap()
{
    const TPData& finger = ktInput::GetTpDatJust();
    if (!finger.m_bTouchOn) return;

    const ScreenUtilResult tap = ktScreenUtil::ktGetPointOnSquare(p_Camera, finger.m_vec3Touch.x, finger.m_vec3Touch.y, m_objTpCollider);
    if (!tap.m_bResult) return;

    // The hit point is in world coordinates, but the fist becomes a child of m_objMainParent and
    // needs its local ones. It starts 4 above that point.
    const vec3 place = m_objMainParent->toLocal(tap.m_vec3HitPosition);
    const auto hand =
        MG007_MashHand::Entry(m_resMashHand, m_objMainParent, place + vec3(0, c_fPosY_MashHandInit, 0), place, c_fFrm_MashHandMove);
    // The fist knows nothing of the foods; this call is how a blow on the bare tray reaches all of
    // them.
    hand->onMiss = {m_cmpLocator, &MG007_Locator::leapAll};
    eff_EF_touch_00::SetInit(m_resEffectTouch, 0);
}

// ---- All is mash

void MG007_Main::ProcPreCompDirection()
{
    // The tray's place on the screen is read before the camera starts to move in.
    const vec3 place = ktModel_Matrix::Get_ScreenTranse(m_objTool) + c_vec3Adjust_EfCompDirection;
    eff_PT_CircleKira::Entry(m_resPtKira, place.x, place.y, c_fHeight_EfCompDirection, c_fWidth_EfCompDirection);
    ktMoveCamera::Entry_Kill(p_Camera, c_fLen_CameraComp, c_vec3Pos_CameraComp, c_vec3Rot_CameraComp, c_fFrm_CameraComp);
    m_cmpLocator->heapUp();

    // This step runs once and hands over to the waiting one with a fresh count. The 90 there must
    // outlast the heap: with four places the last hop starts at 15 and lands at 31, and the butter
    // lands at 47.
    m_fCounter = 0;
    m_iProc    = c_iProc_CompDirection;
}

void MG007_Main::ResultSet()
{
    _GameMainCommon::GameResult(gradeByThirds(m_cmpLocator->GetNowMashLevelAll(), m_cmpLocator->GetMaxMashLevelAll()));
}
