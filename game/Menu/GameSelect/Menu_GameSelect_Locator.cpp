/*
 * Keeps one record for each kitchen place, holding its name, its transform and whether it is
 * taken, in a static table that all calls share. start() copies the scene's objects into the
 * table, and the lookups and the taking and releasing of places reach it through record(), which
 * fills an empty table first. A place is found by number or by name, or as the first free one, and
 * is then marked by EntryLocatorObj and given back by ReleaseLocatorObj.
 */
#include "game/Menu/GameSelect/Menu_GameSelect_Locator.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

CONTENT(Menu_GameSelect_Locator, m_objItem_Locator_Array);

namespace {

constexpr int PLACES = int(RECIPE_LC_MG_DEF::IN_MAX);

// Without a recipe table no place counts as meant for food, so the taken flag alone decides.
bool isMeantForFood(RECIPE_LC_MG_DEF place)
{
    const List<RECIPE_TBL>* const rows = zefaRecipeTbl::GetRecipeTbl(zefaGameInfo::MG_GET_RECIPENO());
    return rows && std::ranges::any_of(*rows, [&](const RECIPE_TBL& row) { return row.m_eItemLc_MG == place; });
}

// IN_LC00 is in sight from the table, the stove and the sink.
void warnOfFarCamera()
{
    using enum GAMECTRL_CENTER_DEF;
    const GAMECTRL_CENTER_DEF centre = zefaGameInfo::GET_MGCAMERA_CENTER();
    if (centre != _TABLE && centre != _CONRO && centre != _SINK) ktDebug::Warning("not Center : {}", centre);
}

}

void MENU_GAMESELECT_LOCATOR::put(Object& item) const
{
    item.position = m_vec3Pos;
    item.angles   = m_vec3Rot;
    item.scale    = m_vec3Sca;
}

void Menu_GameSelect_Locator::start()
{
    // Between two steps the items still stand at their places.
    if (Menu_GameSelect::IsRecipeModel()) fillTable();
}

void Menu_GameSelect_Locator::fillTable() const
{
    s_clsItem_Locator_Array.clear();
    for (const Ref<Object>& place : m_objItem_Locator_Array)
        s_clsItem_Locator_Array.push_back({false, place->name, place->position, place->angles, place->scale});
    // Pads a short list with blank records, or cuts a long one, so that each number below PLACES
    // can be indexed.
    s_clsItem_Locator_Array.resize(PLACES);
}

MENU_GAMESELECT_LOCATOR& Menu_GameSelect_Locator::record(RECIPE_LC_MG_DEF eLocatorNo)
{
    // A mini-game that is opened alone has had no kitchen scene before it.
    if (s_clsItem_Locator_Array.empty()) loadTemplate<Menu_GameSelect_Locator>(_Vexa_Folder::KITCHEN + "places")->fillTable();

    if (int(eLocatorNo) >= 0 && int(eLocatorNo) < PLACES) return s_clsItem_Locator_Array[int(eLocatorNo)];
    ktDebug::Warning("overNo :{}", eLocatorNo);
    return s_clsItem_Locator_Array[0];
}

const MENU_GAMESELECT_LOCATOR& Menu_GameSelect_Locator::GetLocatorObj(RECIPE_LC_MG_DEF eLocatorNo)
{
    if (eLocatorNo != RECIPE_LC_MG_DEF::IN_LCNN) return record(eLocatorNo);
    warnOfFarCamera();
    return record(RECIPE_LC_MG_DEF::IN_LC00);
}

RECIPE_LC_MG_DEF Menu_GameSelect_Locator::GetLocatorNo(std::string_view strName)
{
    // Asks through record() and not the table itself, so that a search by name also works before
    // anything has filled it.
    for (int no = 0; no < PLACES; ++no)
        if (record(RECIPE_LC_MG_DEF(no)).m_strName == strName) return RECIPE_LC_MG_DEF(no);
    ktDebug::Warning("not name :{}:{}:{}", strName, PLACES, PLACES);
    return RECIPE_LC_MG_DEF::NONE;
}

RECIPE_LC_MG_DEF Menu_GameSelect_Locator::GetLocator_Free()
{
    // Starts at 1, so place 0 is never given out as free.
    for (int no = 1; no < PLACES; ++no)
        if (const auto place = RECIPE_LC_MG_DEF(no); !IsLocator_Use(place) && !isMeantForFood(place)) return place;
    return RECIPE_LC_MG_DEF::NONE;
}

void Menu_GameSelect_Locator::EntryLocatorObj(RECIPE_LC_MG_DEF eLocatorNo) { record(eLocatorNo).m_bUseFlg = true; }

bool Menu_GameSelect_Locator::IsLocator_Use(RECIPE_LC_MG_DEF eLocatorNo) { return record(eLocatorNo).m_bUseFlg; }

void Menu_GameSelect_Locator::ReleaseLocatorObj(RECIPE_LC_MG_DEF eLocatorNo)
{
    // GetLocator_Free can answer NONE, so giving that back does nothing.
    if (eLocatorNo == RECIPE_LC_MG_DEF::NONE) return;
    if (!IsLocator_Use(eLocatorNo)) ktDebug::Warning("not Use :{}", eLocatorNo);
    record(eLocatorNo).m_bUseFlg = false;
}
