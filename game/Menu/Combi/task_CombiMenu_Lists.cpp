// Which recipes the book lists, and the marks and dishes that it shows for its pages and its sub-menu.
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Combi/task_CombiMenu.hpp"
#include "game/Menu/Combi/task_CombiPage.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"

namespace {

constexpr RECIPE_NO_DEF NO_RECIPE = RECIPE_NO_DEF::NONE;

constexpr float RESULE_OFF           = 35;       // from mark to mark
constexpr float RESULE_OFF_DOWN      = 25;       // on a card the hearts run down its left edge,
constexpr float RESULE_SCA_DOWN      = 0.75f;    // and are smaller
constexpr float YURAYURA_SPEED_ROT_Z = 22.5f, YURAYURA_PARA_ROT_Z_START = -22.5f, YURAYURA_PARA_ROT_Z_END = 22.5f;

constexpr vec3  RECIPEICON_MAIN_POS{-108, 280, -1}, RECIPEICON_MAIN_SCA{0.72f, 0.72f, 1};
constexpr vec3  BUTTON_END_POS{-36, 276, -1};
constexpr vec3  RECIPEICON_SUB_POS{36, 280, -1}, RECIPEICON_SUB_SCA{0.72f, 0.72f, 1};
constexpr float FRAME_COMBI_FADE = 5;

// A rank of the pair if sub is given, else of the dish alone. Ranks are compared by value here:
// BAD is the last one that counts as made, and smaller values earn more stars.
RECIPE_RANK_DEF rankOf(RECIPE_NO_DEF main, RECIPE_NO_DEF sub = NO_RECIPE)
{
    return zefaGameInfo::getRecipeRankNo(GRRANK_MODE_DEF::RMENU, main, sub);
}

// A recipe that is not a found one gets a plain entry with both marks off. A found one is news
// only while it is the one just found and its rank is still NEW; it keeps m_bHakken without the
// news at rank NOPLAY, and loses both marks at other ranks.
COMBI_RECIPELIST_DATA entryOf(RECIPE_NO_DEF recipe, RECIPE_NO_DEF justFound)
{
    if (!GameSecret::Is_HakkennRecipe(recipe)) return {recipe};

    const bool isNews = recipe == justFound && rankOf(recipe) == RECIPE_RANK_DEF::NEW;
    return {.m_eRecipe = recipe, .m_bHakken = isNews || rankOf(recipe) == RECIPE_RANK_DEF::NOPLAY, .m_bHakkenNew = isNews};
}

// Takes an empty reference too, since a pair may have no second dish yet.
void fade(const Ref<Object>& shown, eCELLFADE_MODE mode)
{
    if (shown) task_CellFade::EntryTask_Kill(shown, eCELLFADE_TYPE::SCALE, mode, FRAME_COMBI_FADE);
}

}

// ---- Lists

// In the order in which they opened: all recipes, or those that were made and so can go with eRecipeNoCombi.
void task_CombiMenu::makeRecipeTable(RECIPE_NO_DEF eRecipeNoCombi)
{
    const bool  forPartners = eRecipeNoCombi != NO_RECIPE;
    RecipeList& list        = forPartners ? m_listRecipeNo_Combie : m_listRecipeNo;
    // The empty entry stays at index 0, so recipes count from 1 and GetPageCount has to take one
    // off.
    list.assign(1, {});

    for (int order = 1; order <= zefaSaveData::RECIPE_SECRETMAX; ++order) {
        const RECIPE_NO_DEF recipe = zefaGameInfo::searchRecipeOpenFlgNo(order);
        if (!GameSecret::IsInBook(recipe)) continue;

        // A dish is no partner for itself, and one that was not made yet is left out.
        if (!forPartners) list.push_back(entryOf(recipe, m_eNewRecipe));
        else if (recipe != eRecipeNoCombi && HasResult(recipe)) list.push_back({recipe});
    }
    // The bonus box goes last, and only among all recipes, until reMakeRecipeTable has marked it
    // as gone.
    if (!forPartners && !m_bLoginBonusFirst) addLoginBonus();
    // One count serves both lists, so it belongs to the list that was built last.
    m_iPageMax = GetPageCount(list);
}

void task_CombiMenu::addLoginBonus()
{
    const RECIPE_NO_DEF next  = GameSecret::Get_LoginBonus_RecipeOpen();
    const bool          isNew = next != NO_RECIPE && next == m_eRecipe_LoginBonus_Get;
    // A bonus recipe that was just received gets its box even if IsInBook does not hold for it.
    if (isNew || GameSecret::IsInBook(next))
        m_listRecipeNo.push_back({.m_eRecipe = next, .m_bLoginBonus = true, .m_bLoginBonusNew = isNew});
}

// The news has been shown.
void task_CombiMenu::reMakeRecipeTable()
{
    m_eRecipeNo_Effect = NO_RECIPE;
    // The icon's effect ends in any case, but without news the list is still right and is not
    // built again.
    if (m_eNewRecipe == NO_RECIPE && m_eRecipe_LoginBonus_Get == NO_RECIPE) return;

    _MenuSystem::CLR_MM_NEW_HAKKEN();
    // Both must be cleared before the table is built, because entryOf and addLoginBonus compare
    // against them and would mark the news again. The same goes for m_bLoginBonusFirst below.
    m_eNewRecipe = m_eRecipe_LoginBonus_Get = NO_RECIPE;
    if (std::exchange(m_bLoginBonusOn, false)) m_bLoginBonusFirst = true;
    makeRecipeTable(NO_RECIPE);
}

int task_CombiMenu::GetPageCount(const RecipeList& list)
{
    const int recipes = int(list.size()) - 1;
    // Rounds up. If a page held 4, 9 recipes would give (9 + 3) / 4 = 3 pages; a list with just
    // its empty entry gives 0.
    return (recipes + task_CombiPage::RECIPE_ONE_PAGE_MAX - 1) / task_CombiPage::RECIPE_ONE_PAGE_MAX;
}

bool task_CombiMenu::HasResult(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub)
{
    return rankOf(eRecipeNo_Main, eRecipeNo_Sub) <= RECIPE_RANK_DEF::BAD;
}

// ---- Marks

void task_CombiMenu::SwayIcon(Ref<Object> objIcon, bool bRand)
{
    task_ModelEffect_Yureru::Change_Yureru(objIcon, eMODELEFFECT_MODE_DEF::ROT_Z, YURAYURA_SPEED_ROT_Z, YURAYURA_PARA_ROT_Z_START,
                                           YURAYURA_PARA_ROT_Z_END, bRand, true);
}

void task_CombiMenu::EntryResult(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub, Ref<Object> objOya, vec3 vec3Pos,
                                 bool bPapaMode, bool bSubMenu)
{
    // Stays 0 for a dish that was not made, so all its marks show as not yet earned.
    int earned = 0;
    if (HasResult(eRecipeNo_Main, eRecipeNo_Sub)) {
        // Hearts start from 1 once the dish is made, while stars count the steps above BAD: BAD
        // itself gives 0, the rank just before it 1.
        earned = bPapaMode
                     ? 1 + zefaGameInfo::getRecipeRankNo_PapaStarNo(eRecipeNo_Main, eRecipeNo_Sub, m_compMenuCombi->GetCombiData(), true)
                     : int(RECIPE_RANK_DEF::BAD) - int(rankOf(eRecipeNo_Main, eRecipeNo_Sub));
    }

    const List<Template<>>& marks    = bPapaMode ? m_prefab_Heart_Array : m_prefab_Star_Array;
    const bool              runsDown = bPapaMode && !bSubMenu;
    // Stars, and hearts in the sub-menu, go towards negative x because the parent is turned half
    // round.
    const vec3              step     = runsDown ? vec3(0, -RESULE_OFF_DOWN, 0) : vec3(-RESULE_OFF, 0, 0);
    for (int number = 0; number < zefaGameInfo::MGRESULT_STAR_MAX; ++number) {
        // The comparison picks the template: 0 is earned, 1 not yet. With earned = 2 the three
        // marks use 0, 0, 1.
        const Ref<Object> mark = copy(marks[number >= earned], objOya, vec3Pos + step * float(number));
        if (runsDown) mark->scale *= RESULE_SCA_DOWN;
    }
}

// ---- The pair above the book

void task_CombiMenu::EntryCombiRecipe(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub)
{
    // What is already shown is left alone, so this can be called with the main recipe first and
    // again with both, and then only the second dish is added. The sign comes with the main dish.
    if (eRecipeNo_Main != NO_RECIPE && !m_objRecipeIcon_Main) {
        m_objRecipeIcon_Main = entryCombiIcon(eRecipeNo_Main, RECIPEICON_MAIN_POS, RECIPEICON_MAIN_SCA);
        m_objBatu            = copy(m_prefabBatu, object, BUTTON_END_POS);
        fade(m_objBatu, eCELLFADE_MODE::IN);
    }
    if (eRecipeNo_Sub != NO_RECIPE && !m_objRecipeIcon_Sub)
        m_objRecipeIcon_Sub = entryCombiIcon(eRecipeNo_Sub, RECIPEICON_SUB_POS, RECIPEICON_SUB_SCA);
}

Ref<Object> task_CombiMenu::entryCombiIcon(RECIPE_NO_DEF eRecipeNo, vec3 position, vec3 scale)
{
    const Ref<Object> holder = zefaFunc_Menu::EntryZefa_RecipeIcon_Oya(m_sprReciprIcon_Array, eRecipeNo, eSYS_LAYER_DEF::eL_2D_COM, object);
    holder->position         = position;
    holder->scale            = scale;
    // The fade works on the scale, so the holder gets its size first.
    fade(holder, eCELLFADE_MODE::IN);
    return holder;
}

void task_CombiMenu::SetCombiRecipe_Out()
{
    // Only this fade is kept for IsCombiRecipe_End. All three run for the same number of frames,
    // so one can stand for the others.
    if (m_objRecipeIcon_Main)
        m_compCellFade_CombiRecipe =
            task_CellFade::EntryTask(m_objRecipeIcon_Main, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, FRAME_COMBI_FADE);
    fade(m_objRecipeIcon_Sub, eCELLFADE_MODE::OUT);
    fade(m_objBatu, eCELLFADE_MODE::OUT);
}

// Also true when no fade out was ever begun, so the answer means something only after
// SetCombiRecipe_Out.
bool task_CombiMenu::IsCombiRecipe_End() const { return !m_compCellFade_CombiRecipe || m_compCellFade_CombiRecipe->Get_End(); }

// Does not wait for the fade; ask IsCombiRecipe_End first if it is to be seen to its end.
void task_CombiMenu::ReleaseCombiRecipe()
{
    for (const auto& shown : {m_objRecipeIcon_Main, m_objBatu, m_objRecipeIcon_Sub}) destroy(shown);
}
