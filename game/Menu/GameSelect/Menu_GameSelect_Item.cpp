#include "game/Menu/GameSelect/Menu_GameSelect_Item.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Locator.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Colider.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(Menu_GameSelect_Item, m_objItem_MG_Array);

namespace {

// The mini-games come to these; they never fly.
constexpr std::string_view FIXED_ITEM_TBL[] = {
    "MENU_GameSelect_Frypan00",    "MENU_GameSelect_nabe00",    "MENU_GameSelect_mushiki_10",
    "MENU_GameSelect_crepepan_00", "MENU_GameSelect_reizou_00", "MENU_GameSelect_oven_00",
};

constexpr float DEBUG_START_Z = -30;    // outside a recipe it comes from behind its target

Ref<Menu_GameSelect_Item> claimed(const Ref<Object>& objItem)
{
    return objItem && !zefaGameInfo::CHK_MENU_MODE_CHALLENGE() ? objItem->get<Menu_GameSelect_Item>() : nullptr;
}

// The merged steps of a combination have lost some tools: its two recipes still know their places.
RECIPE_LC_MG_DEF placeInRecipe(std::string_view name)
{
    const RECIPE_NO_DEF recipe = zefaGameInfo::MG_GET_RECIPENO();
    if (recipe != RECIPE_NO_DEF::COMBI) return zefaRecipeTbl::Get_LocatorNo(recipe, name);

    const RECIPE_LC_MG_DEF place = zefaRecipeTbl::Get_LocatorNo(zefaGameInfo::MG_GET_RECIPENO_MAIN(), name);
    return place != RECIPE_LC_MG_DEF::NONE ? place : zefaRecipeTbl::Get_LocatorNo(zefaGameInfo::MG_GET_RECIPENO_SUB(), name);
}

void hideShapes(const Ref<Object>& object, List<Ref<Renderer>>& hidden)
{
    for (const Ref<Renderer>& shape : object->getAllBelow<Renderer>(Among::ACTIVE)) {
        if (shape->enabled) hidden.push_back(shape);
        shape->enabled = false;
    }
}

void showShapes(List<Ref<Renderer>>& hidden)
{
    for (const Ref<Renderer>& shape : std::exchange(hidden, {}))
        if (shape) shape->enabled = true;
}

bool popsAt(RECIPE_LC_MG_DEF place)
{
    using enum RECIPE_LC_MG_DEF;
    return place != NONE && place != IN_LC00 && place != IN_LC09 && place != IN_LC10 && place != IN_LCNN;
}

}

// ---- What a mini-game calls

Template<> Menu_GameSelect_Item::LoadObjItem(std::string_view strFileName)
{
    if (zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) return {};

    const std::string_view name = strFileName.substr(strFileName.rfind('/') + 1);
    if (zefaGameInfo::CHK_MENU_MODE_RECIPE() && Menu_GameSelect::GetList_Entry(name)) return {};

    const Template<> loaded = Menu_GameSelect::GetLoadGameSelect(name);
    return loaded ? loaded : Menu_GameSelect::loadItemFile(strFileName);
}

Ref<Object> Menu_GameSelect_Item::EntryObjItem(std::string_view strName, int iObjItemMax, Ref<Object> objPrefab)
{
    if (zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) return {};

    Ref<Object> objItem = Menu_GameSelect::GetList_Entry(strName);
    const bool  isMade  = !objItem;
    if (isMade && !objPrefab) {
        if (!zefaGameInfo::CHK_MENU_MODE_RECIPE()) ktDebug::Warning("not load ObjItem");
        return {};
    }
    if (isMade) objItem = Menu_GameSelect::makeItem(objPrefab, strName);

    const auto item = objItem->need<Menu_GameSelect_Item>();
    if (isMade) item->Init(zefaGameInfo::MG_GET_GAMENUM(), zefaGameInfo::MG_GET_GAMEPARANUM(), false);
    if (iObjItemMax > 0) item->m_objItem_MG_Array.assign(iObjItemMax, {});
    item->m_bMakeOn = isMade;
    return objItem;
}

void Menu_GameSelect_Item::SetObjItem_Start(Ref<Object> objItem, int iIndex, Ref<Object> objModel)
{
    const auto item = claimed(objItem);
    if (!item) return;

    if (iIndex >= 0 && iIndex < std::ssize(item->m_objItem_MG_Array)) item->m_objItem_MG_Array[iIndex] = objModel;
    else ktDebug::Error("m_objItem_MG_Arrayのバッファが足りません！EntryObjItem()のiObjItemMaxを設定してください！！ ");
}

void Menu_GameSelect_Item::SetObjItem_End(Ref<Object> objItem, Ref<Object> objModel)
{
    if (const auto item = claimed(objItem)) item->m_objItem_MG_End = objModel;
}

void Menu_GameSelect_Item::RunObjItem(Ref<Object> objItem, vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca)
{
    const auto item = claimed(objItem);
    if (!item) return;

    item->m_bStartItemSkip = false;
    if (item->m_bMakeOn) item->appear(vec3Sca);
    else if (!zefaGameInfo::CHK_MENU_MODE_RECIPE()) objItem->position = vec3Pos + vec3(0, 0, DEBUG_START_Z);
    item->prepareFlight(vec3Pos, vec3Rot, vec3Sca);
}

bool Menu_GameSelect_Item::IsObjItem_End(Ref<Object> objItem)
{
    const auto item = claimed(objItem);
    return !item || item->Is_End();
}

// ---- In the kitchen

void Menu_GameSelect_Item::created()
{
    const Ref<Object> held = Menu_GameSelect::GetList_Entry(object->name);
    if (!held) {
        if (m_objItem_MG_Array.empty() && !object->parent()) keep(object);
        return;
    }

    // The kitchen has this item already: the copy only tells it where to land.
    if (_MenuSystem::GET_MENU_CHOICE_MODE() == MENUCHOICE_MODE::MGSELECT) {
        ktDebug::Warning("あれ、きちゃう？");
    } else {
        const auto item          = held->need<Menu_GameSelect_Item>();
        item->m_objItem_MG_Array = m_objItem_MG_Array;
        item->prepareFlight(object->position, object->angles, object->scale);
    }
    destroy(object);
}

// The others would wait for its pop for ever.
void Menu_GameSelect_Item::destroyed() { endPop(); }

void Menu_GameSelect_Item::Init(GAME_NO_DEF eGameNo, int sGameParaNo, bool bTypeTool)
{
    m_eGameNo     = bTypeTool ? GAME_NO_DEF::NONE : eGameNo;
    m_sGameParaNo = bTypeTool ? 0 : sGameParaNo;
    m_bTypeTool   = bTypeTool;
}

Ref<task_Bofun> Menu_GameSelect_Item::pop(bool bKill)
{
    return task_Bofun::Entry_Relative(object, object, {1.2f, 0.8f, 1.2f}, {0.8f, 1.2f, 0.8f}, 0.2f, SE::ZEFA4_MGCOM_BOYON, 1, bKill);
}

void Menu_GameSelect_Item::SetJump(const MENU_GAMESELECT_LOCATOR& clsLocator)
{
    object->position = clsLocator.m_vec3Pos;
    m_sProc          = SETTLE;
}

// ---- Into a mini-game and back

void Menu_GameSelect_Item::frame()
{
    const MG_STATE_DEF state = zefaGameInfo::GET_MG_STATE();

    switch (m_sProc) {
    case WAIT_POPS: waitForPops(); break;
    case FLY:
        if (hasLanded() && ktModel_CameraMain::s_bCameraEnd) m_sProc = SHOW_MODELS;
        break;
    case SHOW_MODELS:
        ktModel_Colider::SetActiveAll(object, false);    // it would knock away what falls or swings there
        dispChange();
        m_sCnt  = 0;
        m_sProc = HIDE_ITSELF;
        break;
    case HIDE_ITSELF:
        // The models need a frame to start: until then the item is seen in their place.
        if (++m_sCnt >= 2) hideItself();
        break;
    case WAIT_GAME_END:
        // Not FINISH: that may still be the game before this one.
        if (state >= MG_STATE_DEF::END && state < MG_STATE_DEF::FINISH) m_sProc = WAIT_RESULT_LEFT;
        break;
    case WAIT_RESULT_LEFT:
        if (state == MG_STATE_DEF::FINISH) leaveGame();
        break;
    case SETTLE:
        if (!hasLanded()) break;
        releaseFlight();
        m_sProc = IDLE;
        break;
    case REMOVE:
        m_sProc = GONE;
        Menu_GameSelect::ReleaseItem(object);
        break;
    }
}

// A made item shows itself where the kitchen would have had it.
void Menu_GameSelect_Item::appear(vec3 vec3Sca)
{
    const RECIPE_LC_MG_DEF place = placeInRecipe(object->name);
    SetLocator_MG_IN_LCNN(place);
    if (place == RECIPE_LC_MG_DEF::NONE) object->position = vec3(0);
    else Menu_GameSelect_Locator::GetLocatorObj(place).put(*object);

    if (!popsAt(place)) {
        object->scale = vec3Sca;
        task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, FRAME_ANIM_ITEM_IN);
        m_bStartItemSkip = true;
    } else if (!m_bPopping) {
        m_compBofun = pop(false);
        m_bPopping  = true;
        ++s_iMakeItem;
    }
}

void Menu_GameSelect_Item::prepareFlight(vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca)
{
    m_vec3Pos_Jump = vec3Pos;
    m_vec3Rot_Jump = vec3Rot;
    m_vec3Sca_Jump = vec3Sca;

    s_listItem_MG = m_objItem_MG_Array;
    for (const Ref<Object>& model : s_listItem_MG) ktModelUtil::SetActive(model, false);
    showItself();
    m_sProc = WAIT_POPS;
}

void Menu_GameSelect_Item::waitForPops()
{
    if (!m_compBofun || m_compBofun->isEnd()) endPop();
    if (s_iMakeItem > 0) return;

    startFlight();
    m_sProc = FLY;
}

void Menu_GameSelect_Item::endPop()
{
    if (!std::exchange(m_bPopping, false)) return;
    if (m_compBofun) m_compBofun->Release();
    --s_iMakeItem;
}

bool Menu_GameSelect_Item::staysPut() const
{
    if (m_bTypeTool && m_eLocatorNo_Item == RECIPE_LC_MG_DEF::TOOL_LC01) return true;    // on the stove
    return std::ranges::any_of(FIXED_ITEM_TBL, [&](std::string_view name) { return object->name.find(name) != std::string::npos; });
}

void Menu_GameSelect_Item::startFlight()
{
    const vec3 angles = object->angles;
    if (staysPut()) {
        m_vec3Pos_Jump = object->position;
        m_vec3Rot_Jump = angles;
        m_vec3Sca_Jump = object->scale;
    }
    const bool isThere = glm::distance(object->position, m_vec3Pos_Jump) < ITEM_JUMP_SKIP_LEN;
    const vec3 turn    = glm::mod(m_vec3Rot_Jump - angles + 180.f, 360.f) - 180.f;    // the shorter way round

    // The stone oven comes from the floor, and a dish goes down to the refrigerator: they leap over the worktop's end.
    const float below  = std::max(-std::min(object->position.y, m_vec3Pos_Jump.y), 0.f);
    const float height = isThere ? 0 : JUMP_Y + below;

    releaseFlight();
    m_compCircleJump = task_ModelCircleJump::Entry(object, m_vec3Pos_Jump, height, isThere ? FRAME_MOVE_SKIP : FRAME_MOVE);
    m_compCircleJump->SetRotate(angles + turn);
    if (!m_bStartItemSkip) m_compCircleJump->SetScale(m_vec3Sca_Jump);
}

bool Menu_GameSelect_Item::hasLanded() const { return !m_compCircleJump || m_compCircleJump->IsEnd(); }

void Menu_GameSelect_Item::releaseFlight()
{
    if (m_compCircleJump) m_compCircleJump->Release();
}

void Menu_GameSelect_Item::dispChange()
{
    for (const Ref<Object>& model : s_listItem_MG) {
        ktModelUtil::SetActive(model, true);
        if (model) hideShapes(model, m_listStarting);
    }
}

// The object itself stays shown: it has to go on watching the game.
void Menu_GameSelect_Item::hideItself()
{
    releaseFlight();
    hideShapes(object, m_listHidden);
    showShapes(m_listStarting);
    s_listItem_MG.clear();
    m_sProc = WAIT_GAME_END;
}

void Menu_GameSelect_Item::showItself() { showShapes(m_listHidden); }

void Menu_GameSelect_Item::leaveGame()
{
    const bool isRetry   = zefaGameInfo::GET_MG_END_STATE() == MG_STATE_END_DEF::RETRY;
    const bool comesBack = isRetry ? !zefaGameInfo::CHK_MENU_MODE_COMBI() : m_bTypeTool;
    if (!comesBack) return ReleaseItem();

    const bool hasOwnPlace = m_eLocatorNo_Item_IN_LCNN == RECIPE_LC_MG_DEF::NONE;
    Menu_GameSelect_Locator::GetLocatorObj(hasOwnPlace ? m_eLocatorNo_Item : m_eLocatorNo_Item_IN_LCNN).put(*object);
    showItself();
    m_sProc = IDLE;
}
