// What the quests ask for, how a play is counted, and what is won.
#include "game/Common/tool/ToolColorTbl.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Menu/Quest/Quest_Main.hpp"
#include "game/Menu/Quest/Quest_PatternTbl.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/CoinRewards.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include <algorithm>

namespace {

using Quests = Quest_PatternTbl;
using Recipe = RECIPE_NO_DEF;
using Tool   = eTOOL_CHG_COLOR_DEF;

constexpr int TOOLS = int(Tool::MAX);

// A quest that asks for anything else would hold up its set, and all after it, for ever.
bool canBeCooked(Recipe recipe)
{
    return zefaGameInfo::IsRecipeOpenCntlEx(recipe) && GameSecret::IsInBook(recipe) && zefaGameInfo::IsRecipeBuilt(recipe);
}

// When there are too few recipes for each quest to have its own: the two that everyone knows, or else any that can be cooked.
List<Recipe> spareRecipes()
{
    // Both are in the list from the start, so that spares[0] and spares[1] exist and differ
    // whatever can be cooked.
    List<Recipe> spares{Recipe::_001, Recipe::_003};
    for (int no = 1; no < zefaSaveData::RECIPE_SECRETMAX; ++no)
        if (std::ranges::count(spares, Recipe(no)) == 0) spares.push_back(Recipe(no));
    // Moves what can be cooked to the front and keeps the order otherwise. If the first of the two
    // is closed and the second open, the second becomes spares[0] and the lowest other open number
    // spares[1].
    std::ranges::stable_partition(spares, canBeCooked);
    return spares;
}

bool presentIsRecipe() { return Quests::GetQuestPresentTbl(Quests::GetSaveNowQuest()).m_iIsGetRecipe >= 1; }

Template<> loadDish(Recipe recipe)
{
    List<Template<>> dish(1);
    // The loader fills the one slot of the list. For NONE it stays empty, which callers take as no
    // present.
    if (recipe != Recipe::NONE) Menu_RecipeFood::Load_RecipeFood(recipe, dish);
    return dish[0];
}

Template<> loadTool(Tool tool)
{
    switch (tool) {
    case Tool::_FRYPAN: return Tool_Common::Load(eRES_TOOL_COMMON::tool_frypan_00_00);
    case Tool::_NABE: return Tool_Common::Load(eRES_TOOL_COMMON::tool_nabe_00_00);
    case Tool::_HOUCHOU: return Tool_Common::Load(eRES_TOOL_COMMON::tool_hotyo_00);
    case Tool::_MANAITA: return Tool_Common::Load(eRES_TOOL_COMMON::tool_manaita_00);
    case Tool::_BOWL: return Tool_Common::Load(eRES_TOOL_COMMON::tool_bowl);
    case Tool::_MAT: return Tool_Common::Load(eRES_TOOL_COMMON::tool_cloth_00_00);
    // MAX ends here: no tool was won, so there is nothing to load.
    default: return {};
    }
}

int fulfilledQuests()
{
    int count = 0;
    // Each finished quest adds 1. SetQuestClear takes the difference of two such counts.
    for (int idx = 0; idx < Quests::c_iQuestInfoMax; ++idx) count += Quests::IsClear(idx);
    return count;
}

// Did it count for any quest?
bool countPlay()
{
    if (_MenuSystem::GET_NEW_PLAY_RECIPENO_MAIN() == Recipe::NONE) return false;

    bool counted = false;
    for (int idx = 0; idx < Quests::c_iQuestInfoMax; ++idx) {
        // A finished quest is passed over, so this play neither marks it nor adds to it.
        if (Quests::IsClear(idx)) continue;
        const bool matches = Quests::CheckClear(idx);
        _MenuSystem::SET_NEW_QUEST_CHILD_CLEARNO(idx, matches);
        // The check has already been made in its own line, so one play can count for several
        // quests; the loop does not stop at the first match.
        counted |= matches;
    }
    return counted;
}

void grantPresent()
{
    // The row of the present set decides: a recipe, or else a new colour for a tool. The unused
    // one of the two is noted as NONE or MAX.
    const bool   isRecipe = presentIsRecipe();
    const Recipe recipe   = isRecipe ? GameSecret::Get_Quest_RecipeOpen() : Recipe::NONE;
    const Tool   tool     = isRecipe ? Tool::MAX : Quest_Main::SearchTool();

    GameSecret::Set_Quest_RecipeOpen(recipe);
    if (tool != Tool::MAX) GameSecret_Item::SetItem_ToolColor(tool);
    _MenuSystem::SET_NEW_QUEST_RECIPENO(recipe);
    // The choice must be remembered, since SearchTool draws by chance and could name another tool
    // when the board opens.
    _MenuSystem::SET_NEW_QUEST_TOOLTYPE(tool);
    zefaGAI::LogEvent(ZEFA_GAI_CATEGORY::eCATEGORY_QUEST, ZEFA_GAI_ACTION::eACTION_COMPLETE,
                      isRecipe ? ZEFA_GAI_LABEL::eLABEL_RECIPE : ZEFA_GAI_LABEL::eLABEL_COLOR, isRecipe ? int(recipe) : int(tool));
}

}

bool Quest_Main::IsQuestLimitter() { return Quests::IsQuestLimitter() || Quests::IsClear(); }

bool Quest_Main::IsUpdate() { return Quests::IsUpdateOK(); }

// ---- The recipes of a new set

void Quest_Main::MakeQuestData()
{
    // Both lists live only for this call. m_eSelectedRecipeList grows over all quests of the set,
    // so that no dish is drawn twice.
    MakeNoPlayRecipeList();
    const List<Recipe> spares = spareRecipes();

    Quests::InitSaveIsOrder();
    for (int idx = 0; idx < Quests::c_iQuestInfoMax; ++idx) {
        Quests::InitSaveClearCnt(idx);
        Quests::InitSaveSelectRecipeMain(idx);
        Quests::InitSaveSelectRecipeSub(idx);

        const QUEST_INFO& quest  = *Quests::GetQuestInfo(Quests::GetSaveNowQuest(), idx);
        const int         chosen = Quests::GetDetail(quest.m_iCategory, quest.m_iLevel).m_iUseRecipe;
        if (chosen == Quests::ONE_RECIPE) {
            const Recipe recipe = GetQuestRecipe(quest.m_iCategory != Quests::PAIR);    // only what was cooked before goes into a pair
            Quests::SetSaveSelectRecipeMain(idx, int(recipe != Recipe::NONE ? recipe : spares[0]));
        }
        if (chosen == Quests::TWO_RECIPES) {
            const Recipe main  = GetQuestRecipe(false);
            const Recipe sub   = GetQuestRecipe(false);
            // If the second is found, the first was too, as both search the same recipes. With a
            // single free recipe left, main gets it and sub gets NONE; both are then replaced by
            // the spares, so that the pair still has two different dishes.
            const bool   found = sub != Recipe::NONE;
            Quests::SetSaveSelectRecipeMain(idx, int(found ? main : spares[0]));
            Quests::SetSaveSelectRecipeSub(idx, int(found ? sub : spares[1]));
        }
    }
    m_eSelectedRecipeList.clear();
    m_NoPlayRecipeList.clear();
}

void Quest_Main::MakeNoPlayRecipeList()
{
    for (int no = 0; no < zefaSaveData::RECIPE_SECRETMAX; ++no)
        if (canBeCooked(Recipe(no)) && zefaGameInfo::getRecipeRankNo(GRRANK_MODE_DEF::RMENU, Recipe(no)) > RECIPE_RANK_DEF::BAD)
            m_NoPlayRecipeList.push_back(Recipe(no));
}

RECIPE_NO_DEF Quest_Main::GetQuestRecipe(bool bNoPlay)
{
    // When no untried dish is left, the search goes on among all recipes without looking at their
    // ranks.
    if (const Recipe untried = bNoPlay ? SearchNoPlayRecipe() : Recipe::NONE; untried != Recipe::NONE) return untried;

    List<Recipe> numbers;    // from 0 to the highest that is open
    for (int no = 0; no < zefaSaveData::RECIPE_SECRETMAX; ++no) numbers.push_back(Recipe(no));
    while (!numbers.empty() && !zefaGameInfo::IsRecipeOpenCntlEx(numbers.back())) numbers.pop_back();
    // Only the closed tail is cut off: with 12 as the highest open number, 0 to 12 remain. Closed
    // ones in between stay in and are passed over by takeFirstFree.
    return takeFirstFree(numbers);
}

RECIPE_NO_DEF Quest_Main::SearchNoPlayRecipe() { return takeFirstFree(m_NoPlayRecipeList); }

// Goes once round the list, from a place that chance picks.
RECIPE_NO_DEF Quest_Main::takeFirstFree(const List<RECIPE_NO_DEF>& recipes)
{
    const int count = int(recipes.size());
    const int first = count > 1 ? randomInt(1, count) : 0;
    for (int step = 0; step < count; ++step) {
        // The remainder wraps the search: 5 recipes from place 3 are tried as 3, 4, 0, 1, 2. An
        // empty list does not enter the loop, so there is no division by 0.
        const Recipe recipe = recipes[(first + step) % count];
        if (!canBeCooked(recipe) || IsHaveBuffer(recipe)) continue;

        // Noted at once, so that the next quest or the other half of a pair does not get it too.
        m_eSelectedRecipeList.push_back(recipe);
        return recipe;
    }
    return Recipe::NONE;
}

bool Quest_Main::IsHaveBuffer(RECIPE_NO_DEF eRecipe) const { return std::ranges::count(m_eSelectedRecipeList, eRecipe) > 0; }

// ---- After a play

void Quest_Main::SetQuestClear()
{
    const bool isWatching = Quests::IsNeedCheck();
    // Has to be read before countPlay, which changes the counts.
    const int  doneBefore = isWatching ? fulfilledQuests() : 0;
    const bool counted    = isWatching && countPlay();

    // A dish that is only looked at leaves no notice of its own, and would be taken for this play again.
    _MenuSystem::CLR_NEW_PLAY_RECIPENO_MAIN();

    if (!isWatching) return _MenuSystem::CLR_NEW_QUEST_ALL();
    // The marks of the single quests may stay, for Entry and GetNewCoins read them only when the
    // set's notice is there.
    if (!counted) {
        _MenuSystem::CLR_NEW_QUEST_CLEARNO();
        _MenuSystem::CLR_NEW_QUEST_RECIPENO();
        _MenuSystem::CLR_NEW_QUEST_TOOLTYPE();
        return;
    }
    _MenuSystem::SET_NEW_QUEST_CLEARNO(Quests::GetSaveNowQuest());
    // When all quests are done countPlay returns false, so a later play does not get here and win
    // the present again.
    if (Quests::IsClear()) grantPresent();
    // Pays by quests finished, not by matches: from 1 finished to 2 is one reward, while a play
    // that only raises a count pays 0.
    zefaSaveData::ADD_SAVE_PLAY_ZEFACOIN((fulfilledQuests() - doneBefore) * CoinRewards::c_iAddCoinNum);
    zefaSaveData::storeNow();
}

int Quest_Main::GetNewCoins()
{
    if (_MenuSystem::GET_NEW_QUEST_CLEARNO() < 0) return 0;

    int coins = 0;
    // Marks go only to quests that were still open before the play, so a marked and finished one
    // was finished by it. This is the sum that SetQuestClear has booked, and must not be added to
    // the save again.
    for (int idx = 0; idx < Quests::c_iQuestInfoMax; ++idx)
        if (_MenuSystem::GET_NEW_QUEST_CHILD_CLEARNO(idx) && Quests::IsClear(idx)) coins += CoinRewards::c_iAddCoinNum;
    return coins;
}

void Quest_Main::CheckQuest(List<int>& results)
{
    if (results.size() != Quests::c_iQuestInfoMax) return ktDebug::Warning("results size is invalid!!!");

    // Unlike countPlay this also checks quests that are finished already, and it grants, pays and
    // notes nothing.
    for (int idx = 0; idx < Quests::c_iQuestInfoMax; ++idx) results[idx] = Quests::CheckClear(idx);
    Quests::ClearTempRecipeParameter();
}

// ---- Presents

eTOOL_CHG_COLOR_DEF Quest_Main::SearchTool()
{
    Tool      poorest = Tool::MAX;
    // One above the highest count, so that the first tool with a colour left is accepted.
    int       fewest  = ToolColorTbl::c_iHaveColorMax + 1;
    // The start decides between equals, since a later tool must have fewer colours to win. With
    // counts 2, 1, 1, 3, 2, 1 a start at 0 gives tool 1, and a start at 4 gives tool 5.
    const int first   = randomInt(0, TOOLS);
    for (int step = 0; step < TOOLS; ++step) {
        const Tool tool    = Tool((first + step) % TOOLS);
        const int  colours = GameSecret_Item::GetItem_ToolColorMax(tool);
        if (colours == GameSecret_Item::SECRET_ITEM_END || colours >= fewest) continue;

        poorest = tool;
        fewest  = colours;
    }
    if (poorest == Tool::MAX) ktDebug::Warning("color is all open!!!");
    return poorest;
}

Template<> Quest_Main::LoadPresent()
{
    // Reads only what grantPresent has noted and draws nothing anew.
    if (_MenuSystem::GET_NEW_QUEST_CLEARNO() < 0) return {};
    if (const Recipe recipe = _MenuSystem::GET_NEW_QUEST_RECIPENO(); recipe != Recipe::NONE) return loadDish(recipe);

    const Tool tool = _MenuSystem::GET_NEW_QUEST_TOOLTYPE();
    // MAX is usual while the set is unfinished. Only a cleared set without any present is worth a
    // warning.
    if (tool == Tool::MAX && Quests::IsClear()) ktDebug::Warning("Quest is cleared but present is nothing!!!");
    return loadTool(tool);
}

Template<> Quest_Main::LoadPresent(RECIPE_NO_DEF& eRecipe, eTOOL_CHG_COLOR_DEF& eTool, int& iColor)
{
    const bool isRecipe = presentIsRecipe();
    eRecipe             = isRecipe ? GameSecret::Get_Quest_RecipeOpen() : Recipe::NONE;
    eTool               = isRecipe ? Tool::MAX : SearchTool();
    // Nothing is granted yet, so the index lies beyond the present count: a count of 2 asks for
    // index 3. Without a tool the colour is -1.
    iColor = eTool == Tool::MAX ? -1 : ToolColorTbl::GetColorNumberFromIndex(eTool, GameSecret_Item::GetItem_ToolColorMax(eTool) + 1);
    return isRecipe ? loadDish(eRecipe) : loadTool(eTool);
}
