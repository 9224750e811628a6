// The food and tools of the kitchen: fetching them, setting them out and clearing them away.
#include "engine/content/Check.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Item.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Locator.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/server/ktFileIO_ServerTbl.hpp"
#include "game/core/server/ktSceneLoad_Bundle.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaKitchen.hpp"
#include "game/model/ktMath.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include <span>

namespace {

using Locator = Menu_GameSelect_Locator;

constexpr SE    SE_ITEM_IN    = SE::SE_1ST_FINGER_TEST;
constexpr float ENTRY_SECONDS = 0.5f;    // from one item to the next

constexpr std::string_view ITEM_PREFIX   = "MENU_GameSelect_";
constexpr std::string_view CUTTING_BOARD = "MENU_GameSelect_Manaita00";
constexpr std::string_view BASKET        = "covered-basket";

// Without the closing row.
std::span<const RECIPE_TBL> stepsOf(RECIPE_NO_DEF recipe = zefaGameInfo::MG_GET_RECIPENO())
{
    const List<RECIPE_TBL>* const rows = zefaRecipeTbl::GetRecipeTbl(recipe);
    if (!rows) return {};
    return {rows->begin(), std::ranges::find(*rows, GAME_NO_DEF::NONE, &RECIPE_TBL::m_eGameNo)};
}

bool hasTool(const RECIPE_TBL& step) { return step.m_strItem_Tool != "null"; }

// Neither another tool nor a pot full of food ever takes its place.
bool toolStays(const List<RECIPE_TBL>& rows, int index)
{
    const auto isTaken = [place = rows[index].m_eItemLc_Tool](const RECIPE_TBL& step) { return step.m_eItemLc_MG == place; };
    return zefaRecipeTbl::CheckToolLoc(rows, rows[index], index, false) == -1 && std::ranges::none_of(rows, isTaken);
}

// Food is named after its mini-game's number.
bool isFood(std::string_view name)
{
    return name.starts_with(ITEM_PREFIX) && name.find_first_not_of("0123456789_", ITEM_PREFIX.size()) == name.npos;
}

// Which of the player's tool colours an item wears: the same as the model that takes its place in the game.
eTOOL_CHG_COLOR_DEF colourOf(std::string_view name)
{
    constexpr std::string_view PIZZA_ON_BOARD = "MENU_GameSelect_115_00";
    constexpr std::string_view PASTA_IN_POT   = "MENU_GameSelect_034_";

    if (name == CUTTING_BOARD || name == PIZZA_ON_BOARD) return eTOOL_CHG_COLOR_DEF::_MANAITA;
    if (name == "MENU_GameSelect_Frypan00") return eTOOL_CHG_COLOR_DEF::_FRYPAN;
    if (name == "MENU_GameSelect_nabe00" || name.starts_with(PASTA_IN_POT)) return eTOOL_CHG_COLOR_DEF::_NABE;
    return eTOOL_CHG_COLOR_DEF::_BOWL;    // in which much of the food lies
}

Template<> namedIn(const List<Template<>>& templates, std::string_view name)
{
    for (const Template<>& one : templates)
        if (one && one->name == name) return one;
    return {};
}

KT_FILEIO_SERVER_STATE stateOf(const ServerResults& results)
{
    return results.empty() ? KT_FILEIO_SERVER_STATE::SUCCESS : ktFileIO_Server::IsFileIOServer_End(results);
}

Ref<Object> heard(Ref<Object> item)
{
    if (item) SoundManager::playSE(SE_ITEM_IN);
    return item;
}

bool heardIfSeen(Ref<Object> item) { return item && !ktMath::ktMath_IsScreenOut(item, ktModel_CameraMain::Get_clsCamera()) && heard(item); }

const AskedFor s_items(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths{_Vexa_Folder::MGSELECT_ITEM + BASKET, _Vexa_Folder::KITCHEN + "places"};
    for (int recipe = 1; recipe < int(RECIPE_NO_DEF::MAX); ++recipe) {
        for (const RECIPE_TBL& step : stepsOf(RECIPE_NO_DEF(recipe))) {
            paths.push_back(_Vexa_Folder::MGSELECT_ITEM + step.m_strItem_MG);
            if (hasTool(step)) paths.push_back(_Vexa_Folder::MGSELECT_ITEM + step.m_strItem_Tool);
        }
    }
    return paths;
});

}

bool Menu_GameSelect::IsRecipeModel() { return _MenuSystem::GET_MENU_MODE_CALLME() == MENUCHOICE_MODE::MN_COMBI; }

bool Menu_GameSelect::is_End()
{
    return ktModel_CameraMain::s_bCameraEnd && zefaKitchen::Is_MoveEnd() &&
           std::ranges::all_of(s_listItem_Entry, &Menu_GameSelect_Item::IsObjItem_End);
}

bool Menu_GameSelect::Is_End()
{
    if (!is_End()) return false;
    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::MG_SELECT_END);
    return true;
}

// ---- Files

void Menu_GameSelect::LoadGameSelect()
{
    List<KT_FILE_SERVER_PARA> packed;
    List<KT_FILE_PARA>        own;
    for (const RECIPE_TBL& step : stepsOf()) {
        const std::string scene(zefaGameFunc::GetGameFuncTbl(step.m_eGameNo)->m_strGameLevel);
        if (ktFileIO_ServerTbl::Is_UseAssetBundle(scene))
            packed.emplace_back(scene, step.m_strItem_MG, KT_FILEIO_SERVER_TYPE::ASSETBUNDLE_MG);
        else own.emplace_back(_Vexa_Folder::MGSELECT_ITEM + step.m_strItem_MG);
    }

    s_clsFileAssetBundleItem_Array.clear();
    s_clsFileDataItem_Array.clear();
    if (!packed.empty()) ktFileIO_Server::LoadServer(packed, s_clsFileAssetBundleItem_Array);
    ktFileIO::LoadObject(own, s_clsFileDataItem_Array);
}

KT_FILEIO_SERVER_STATE Menu_GameSelect::IsLoadGameSelect_End() { return stateOf(s_clsFileAssetBundleItem_Array); }

void Menu_GameSelect::LoadItem()
{
    List<KT_FILE_PARA> tools;
    for (const RECIPE_TBL& step : stepsOf())
        if (hasTool(step)) tools.emplace_back(_Vexa_Folder::MGSELECT_ITEM + step.m_strItem_Tool);
    s_clsFileData_Array = ktFileIO_ASync::LoadObject(tools);
}

bool Menu_GameSelect::LoadMGScene()
{
    s_clsFileAssetBundleMG_Array.clear();
    const std::string& scene = zefaGameInfo::MG_GET_GAMELEVEL();
    if (scene.empty() || !ktFileIO_ServerTbl::Is_UseAssetBundle(scene)) return false;

    ktFileIO_Server::LoadServer({{scene, scene, KT_FILEIO_SERVER_TYPE::ASSETBUNDLE_MG}}, s_clsFileAssetBundleMG_Array);
    return true;
}

KT_FILEIO_SERVER_STATE Menu_GameSelect::IsLoadMGScene() { return stateOf(s_clsFileAssetBundleMG_Array); }

void Menu_GameSelect::SetLoadMGScene()
{
    if (!s_clsFileAssetBundleMG_Array.empty()) ktSceneLoad_Bundle::LoadMG(s_clsFileAssetBundleMG_Array[0]->m_objAssetBundle_One);
}

Template<> Menu_GameSelect::GetLoadGameSelect(std::string_view strName)
{
    for (const auto& result : s_clsFileAssetBundleItem_Array) {
        const bool hasArrived = result && result->m_eLoadState == KT_FILEIO_SERVER_STATE::SUCCESS && result->m_objAssetBundle_One;
        if (hasArrived && result->m_objAssetBundle_One->name == strName) return result->m_objAssetBundle_One;
    }
    if (const Template<> food = namedIn(s_clsFileDataItem_Array, strName)) return food;
    if (const Template<> tool = GetResItem(strName, true)) return tool;

    ktDebug::Warning("Menu_GameSelect:GetLoadGameSelect():Error\nデータがありません。{}", strName);
    return {};
}

Template<> Menu_GameSelect::GetResItem(std::string_view strName, bool bTool)
{
    if (bTool) return s_clsFileData_Array ? namedIn(*s_clsFileData_Array, strName) : Template<>();

    const Template<> loaded = GetLoadGameSelect(strName);
    return loaded ? loaded : loadItemFile(_Vexa_Folder::MGSELECT_ITEM + strName);
}

// A food that has no model comes in a covered basket.
Template<> Menu_GameSelect::loadItemFile(std::string_view strPath)
{
    const Template<> item = ktFileIO::Load(strPath);
    return item || !isFood(strPath.substr(strPath.rfind('/') + 1)) ? item : ktFileIO::Load(_Vexa_Folder::MGSELECT_ITEM + BASKET);
}

// ---- Setting out

Ref<Object> Menu_GameSelect::makeItem(Template<> objPrefab, std::string_view strName)
{
    const Ref<Object> objItem = copy(objPrefab);
    objItem->name             = fmt::format("{}(Clone)", strName);
    if (!objItem->get<Menu_GameSelect_Item>()) objItem->add<Menu_GameSelect_Item>();    // most items are just a model of the cast
    Tool_Common::WearColor(objItem, colourOf(strName));

    s_listItem_Entry.push_back(objItem);
    return objItem;
}

Ref<Object> Menu_GameSelect::entryItemCom(const RECIPE_TBL& clsRecipeTbl, bool bTool)
{
    // Two steps may name the same tool.
    const std::string& name = bTool ? clsRecipeTbl.m_strItem_Tool : clsRecipeTbl.m_strItem_MG;
    if (GetList_Entry(name)) return {};

    const Template<> res = GetResItem(name, bTool);
    if (!res) {
        ktDebug::Warning("not ResItem : {}", name);
        return {};
    }

    const Ref<Object> objItem = makeItem(res, name);
    if (!objItem->getBelow<Collider>()) objItem->add<Ball>()->radius = MG_SELECT_COLIDER_LEN;

    const auto item = objItem->need<Menu_GameSelect_Item>();
    item->Init(clsRecipeTbl.m_eGameNo, clsRecipeTbl.m_sGameParaNo, bTool);

    RECIPE_LC_MG_DEF place = bTool ? clsRecipeTbl.m_eItemLc_Tool : clsRecipeTbl.m_eItemLc_MG;
    if (place == RECIPE_LC_MG_DEF::IN_LCNN) place = Locator::GetLocator_Free();
    Locator::GetLocatorObj(place).put(*objItem);
    Locator::EntryLocatorObj(place);
    SetItemLocator_MG(objItem, place);

    // After it has its place's size: the pop goes back to that.
    if (zefaGameInfo::GET_MGCURNO() < 1) item->pop(true);
    return objItem;
}

Ref<Object> Menu_GameSelect::EntryItem(const RECIPE_TBL& clsRecipeTbl) { return heard(entryItemCom(clsRecipeTbl, false)); }

Ref<Object> Menu_GameSelect::EntryItem(const RECIPE_TBL& clsRecipeTbl, vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca)
{
    const Ref<Object> objItem = EntryItem(clsRecipeTbl);
    if (objItem) MENU_GAMESELECT_LOCATOR{false, "", vec3Pos, vec3Rot, vec3Sca}.put(*objItem);
    return objItem;
}

Ref<Object> Menu_GameSelect::EntryItem_Tool(const RECIPE_TBL& clsRecipeTbl) { return heard(entryItemCom(clsRecipeTbl, true)); }

bool Menu_GameSelect::EntryItem_SeChk(const RECIPE_TBL& clsRecipeTbl) { return heardIfSeen(entryItemCom(clsRecipeTbl, false)); }

bool Menu_GameSelect::EntryItem_Tool_SeChk(const RECIPE_TBL& clsRecipeTbl) { return heardIfSeen(entryItemCom(clsRecipeTbl, true)); }

// A recipe begins with all that is there from the start, one after the other. Practice has only the tools that never give up their
// place, a combination only the cutting board: the mini-games make the rest.
Routine Menu_GameSelect::entryItem_ASync()
{
    const List<RECIPE_TBL>&           rows  = *zefaRecipeTbl::GetRecipeTbl(zefaGameInfo::MG_GET_RECIPENO());
    const std::span<const RECIPE_TBL> steps = stepsOf();

    for (int index = 0; index < std::ssize(steps); ++index) {
        const RECIPE_TBL& step = steps[index];

        bool toolEnters = step.m_eItemIn_Tool == RECIPE_IN_DEF::TIM00;
        if (m_bCombiMode) toolEnters = toolEnters && step.m_strItem_Tool == CUTTING_BOARD;
        else if (m_bPractice) toolEnters = toolStays(rows, index);
        if (toolEnters && EntryItem_Tool_SeChk(step)) co_await seconds(ENTRY_SECONDS);

        const bool foodEnters = !m_bCombiMode && !m_bPractice && step.m_eItemIn_MG == RECIPE_IN_DEF::TIM00;
        if (foodEnters && EntryItem_SeChk(step)) co_await seconds(ENTRY_SECONDS);
    }
    m_bEntryItem_ASync = false;
}

void Menu_GameSelect::entryNextFood()
{
    if (m_bPractice) return;
    if (m_bCombiMode) return ReleaseItem();
    if (m_bMGRetry || zefaGameInfo::GET_MGCURNO() >= zefaGameInfo::GET_MGCURMAX()) return;

    const auto now = RECIPE_IN_DEF(int(RECIPE_IN_DEF::TIM00) + zefaGameInfo::GET_MGCURNO());
    for (const RECIPE_TBL& step : stepsOf()) {
        if (step.m_eItemIn_Tool == now && !GetList_Entry(step.m_strItem_Tool)) {
            ReleaseItem_MG(step.m_eItemLc_Tool);
            EntryItem_Tool(step);
        }
        if (step.m_eItemIn_MG != now) continue;

        ReleaseItem_MG(step.m_eItemLc_MG);
        const Ref<Object> food = EntryItem(step);
        if (food && step.m_eItemLc_MG == RECIPE_LC_MG_DEF::IN_LCNN) {
            Locator::GetLocatorObj(RECIPE_LC_MG_DEF::IN_LCNN).put(*food);
            food->need<Menu_GameSelect_Item>()->SetLocator_MG_IN_LCNN(RECIPE_LC_MG_DEF::IN_LC00);
        }
    }
}

Ref<Object> Menu_GameSelect::GetList_Entry(std::string_view strName)
{
    const std::string copyName = fmt::format("{}(Clone)", strName);
    for (const Ref<Object>& objItem : s_listItem_Entry)
        if (objItem && (objItem->name == strName || objItem->name == copyName)) return objItem;
    return {};
}

// ---- Places

static Ref<Menu_GameSelect_Item> itemOf(const Ref<Object>& objItem)
{
    const auto item = objItem ? objItem->get<Menu_GameSelect_Item>() : nullptr;
    if (!item) ktDebug::Warning(objItem ? "compGameSelect_Item is null" : "objItem is null");
    return item;
}

void Menu_GameSelect::SetItemLocator_MG(Ref<Object> objItem, RECIPE_LC_MG_DEF eLocatorNo)
{
    const auto item = itemOf(objItem);
    if (!item) return;
    if (item->GetLocator_MG() != RECIPE_LC_MG_DEF::NONE) ktDebug::Warning("over enrty locator : {}", item->GetLocator_MG());
    item->SetLocator_MG(eLocatorNo);
}

void Menu_GameSelect::DeleteItemLocator(Ref<Object> objItem)
{
    const auto item = itemOf(objItem);
    if (!item) return;
    Locator::ReleaseLocatorObj(item->GetLocator_MG());
    item->SetLocator_MG(RECIPE_LC_MG_DEF::NONE);
}

// ---- Clearing away

void Menu_GameSelect::ReleaseItem(Ref<Object> objItem)
{
    DeleteItemLocator(objItem);
    std::erase(s_listItem_Entry, objItem);
    destroy(objItem);
}

void Menu_GameSelect::ReleaseItem()
{
    for (const Ref<Object>& objItem : std::exchange(s_listItem_Entry, {})) ReleaseItem(objItem);
}

void Menu_GameSelect::ReleaseItem_MG(RECIPE_LC_MG_DEF eLocatorNo)
{
    for (const Ref<Object>& objItem : s_listItem_Entry)
        if (objItem && itemOf(objItem)->GetLocator_MG() == eLocatorNo) return ReleaseItem(objItem);
}

// In practice a retry leaves the step's food on the table, and the player may well choose another step.
void Menu_GameSelect::releaseOtherStepsItems()
{
    for (const Ref<Object>& objItem : List<Ref<Object>>(s_listItem_Entry)) {
        const auto item = itemOf(objItem);
        if (item && !item->IsTypeTool() && !item->IsTouch(zefaGameInfo::MG_GET_GAMENUM(), zefaGameInfo::MG_GET_GAMEPARANUM()))
            ReleaseItem(objItem);
    }
}

void Menu_GameSelect::ReleaseAll(bool bFullDestroy, bool bFile_GameSelect)
{
    ReleaseItem();
    s_clsFileData_Array = nullptr;

    if (bFile_GameSelect) {
        s_clsFileAssetBundleMG_Array.clear();
        s_clsFileAssetBundleItem_Array.clear();
        s_clsFileDataItem_Array.clear();
    }
    if (bFullDestroy) {
        zefaKitchen::Destroy_Kitchen();
        zefaControl::Destroy_ZefaControl();
    }
}
