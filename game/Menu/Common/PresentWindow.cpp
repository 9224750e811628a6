#include "game/Menu/Common/PresentWindow.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(PresentWindow, inherited<Menu_Window>, m_resBlackBoard, m_resSmoke_Bofun, m_resAreaKira, m_cmpLinkedButton_Present,
        m_objLinkedGlory, c_fLen_Stage);

using enum eSYS_LAYER_DEF;

namespace {

constexpr vec3  c_vec3Pos_BlackBoard{0, 0, 1}, c_vec3Pos_BlackBoardSub{0, 0, -30}, c_vec3Pos_AreaKira{0, 0, 0};
constexpr float c_fAlpha_BlackBoardSub = 0.25f;
constexpr float c_fAlpha_BlackBoardAf  = 0.33f;    // with the second board, the scene stays as dark as it was

constexpr float c_fFrm_Fade          = 7.2f;
constexpr float c_fScl_Pulse         = 1.5f;
constexpr float c_fSec_SecondPulse   = 0.25f;
constexpr float c_fFrm_AppRecipeIcon = 30;

constexpr vec3  c_vec3Pos_RecipeIconInit{0, -4, -3}, c_vec3Pos_RecipeIcon{0, -2, -3}, c_vec3Rot_RecipeIcon{26, 0, 0};
constexpr vec3  c_vec3Scl_RecipeIconInit{0}, c_vec3Scl_RecipeIcon{0.4f};
constexpr vec3  c_vec3Scl_Squash{0.1f, -0.1f, 0.1f};
constexpr float c_fHeight_RecipeIcon    = 5;
constexpr float c_fDuration_RecipeIcon  = 0.2f;    // seconds
constexpr float c_fSpd_RecipeIconYureru = 10, c_fPara_RecipeIconYureru = 10;

constexpr SE c_seFade             = SE::SE_CF1_KYOTSU_BOFUN;
constexpr SE c_seGet              = SE::SE_GOCHISOU_DRUM_CRASH;
constexpr SE c_seBofun_RecipeIcon = SE::SE_CF1_KYOTSU_BOFUN;
constexpr SE c_seGetAf            = SE::SE_JYOUCHU_ALL_RECOPE;

// Each scene has its own view, so the stage goes where the camera looks.
Ref<Object> entryStage(Ref<Object> parent, float distance)
{
    const Ref<Object> eye   = ktModel_Camera::GetCameraObj(eMODEL_CAMERA_DEF::e3D_01);
    const Ref<Object> stage = newObject("Stage", eye);
    stage->layer            = int(eL_3D_01);
    stage->position         = {0, 0, distance};
    stage->angles           = vec3(0, 180, 0);
    stage->setParent(parent);
    return stage;
}

}

// ---- The cover

void PresentWindow::dimScene()
{
    if (!m_resBlackBoard) return;
    m_objBlackBoard =
        zefaFunc_Menu::EntryZefa_BlackBoard(m_resBlackBoard, object->parent(), object->position + c_vec3Pos_BlackBoard, eL_2D_COM);
}

void PresentWindow::dimWindow()
{
    if (!m_resBlackBoard) return;
    m_objBlackBoardSub = zefaFunc_Menu::EntryZefa_BlackBoard(m_resBlackBoard, object->parent(), object->position + c_vec3Pos_BlackBoardSub,
                                                             eL_2D_COM, c_fAlpha_BlackBoardSub);
    task_CellFade::EntryTask_Kill(m_objBlackBoard, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, zefaFunc_Menu::FRAME_BLACK_ANIM, 1,
                                  zefaFunc_Menu::F_FADE_ALPHA, c_fAlpha_BlackBoardAf, false);
}

void PresentWindow::pulse(Ref<Object> cover, float size)
{
    m_cmpChildFade =
        task_CellFade::EntryTask(cover, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::INOUT, c_fFrm_Fade, 2, size * c_fScl_Pulse, size, false);
    SoundManager::playSE(c_seFade);
    SoundManager::playSE(c_seFade, false, 1, 1, c_fSec_SecondPulse);
}

bool PresentWindow::hasFaded()
{
    if (!m_cmpChildFade->Get_End()) return false;
    m_cmpChildFade->ReleaseTask();
    return true;
}

// ---- The present

Ref<Object> PresentWindow::uncover(Ref<Object> cover, float size)
{
    SoundManager::playSE(c_seGet);
    task_CellFade::EntryTask_Kill(cover, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, c_fFrm_Fade, 1, size, 0, false);
    m_cmpLinkedButton_Present->SetButtonAnimIn();
    m_objLinkedGlory->setActive(true);

    m_objStage = entryStage(object->parent(), c_fLen_Stage);
    return m_objStage;
}

Ref<Object> PresentWindow::jumpOutDish(Ref<Object> stage, const List<Template<>>& dishFile)
{
    Ref<Object> dish = dishFile.empty() ? nullptr : Menu_RecipeFood::Entry_RecipeFood(dishFile, stage);
    if (!dish) dish = newObject("No dish", stage);    // the show runs to its end all the same

    dish->position = c_vec3Pos_RecipeIconInit;
    dish->angles   = c_vec3Rot_RecipeIcon;
    dish->scale    = c_vec3Scl_RecipeIconInit;
    jumpOut(dish, c_vec3Pos_RecipeIcon, c_fHeight_RecipeIcon, c_vec3Scl_RecipeIcon);
    return dish;
}

void PresentWindow::jumpOut(Ref<Object> present, vec3 place, float height, vec3 size)
{
    ktModelUtil::SetLayer(present, eL_3D_01, true);
    m_cmpMove = task_ModelCircleJump::Entry(present, place, height, c_fFrm_AppRecipeIcon);
    m_cmpMove->SetScale(size);
}

bool PresentWindow::hasLanded()
{
    if (!m_cmpMove->IsEnd()) return false;
    m_cmpMove->Release();
    return true;
}

void PresentWindow::pop(Ref<Object> present)
{
    m_cmpBofun = task_Bofun::Entry(object, present, present->scale + c_vec3Scl_Squash, present->scale - c_vec3Scl_Squash,
                                   c_fDuration_RecipeIcon, c_seBofun_RecipeIcon);

    m_cmpAreaKira = eff_PT_AreaKira::Entry(m_resAreaKira, object->parent(), c_vec3Pos_AreaKira);
    m_cmpAreaKira->SetLayer(eL_2D_LAST);
    m_cmpAreaKira->SetExecute_NoSe();
    m_cmpAreaKira->SetMugen();
}

void PresentWindow::puff(Ref<Object> present, vec3 place, eEFF_SMOKE_APP_PAT pattern)
{
    const Ref<Object> smoke =
        effPT_Smoke_EX::Entry(m_resSmoke_Bofun, present, eEFF_SMOKE_TYPE::_12_00, eEFF_SMOKE_APP_COLOR::_DEF, pattern, place);
    smoke->angles = vec3(0);
    ktModelUtil::SetLayer(smoke, eL_3D_01, true);
    ktModel_Material::SetSortingLayer(smoke, eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND);
}

bool PresentWindow::hasPopped()
{
    if (!m_cmpBofun->isEnd()) return false;
    m_cmpBofun->Release();
    return true;
}

void PresentWindow::sway(Ref<Object> present)
{
    task_ModelEffect_Yureru::Entry(present, eMODELEFFECT_MODE_DEF::ROT_Y, c_fSpd_RecipeIconYureru, c_fPara_RecipeIconYureru);
    SoundManager::playSE(c_seGetAf);
    m_fCounter = 0;
}

// ---- Leaving

void PresentWindow::ChildOut()
{
    for (const Ref<Object>& board : {m_objBlackBoard, m_objBlackBoardSub})
        if (board) zefaFunc_Menu::CloseZefa_BlackBoard(board);
    if (m_objStage) task_CellFade::EntryTask_Kill(m_objStage, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, c_fOutTime);
    if (m_cmpAreaKira) destroy(m_cmpAreaKira->object);
}

void PresentWindow::Delete()
{
    for (const Ref<Object>& part : {m_objBlackBoard, m_objBlackBoardSub, m_objStage}) destroy(part);
}
