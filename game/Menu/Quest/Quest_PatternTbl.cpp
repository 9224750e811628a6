/*
 * Decides which set of three quests the player has, whether the last play counts towards them and
 * when the next set may follow. One constant table lists each set's quests as kind and level;
 * another turns kind and level into a number of plays and a recipe rule. Progress lives in the
 * save record behind saved(), while the facts of the last play come from _MenuSystem. CheckClear
 * reads those facts without clearing them, so ClearTempRecipeParameter belongs after the last
 * quest's check.
 */
#include "game/Menu/Quest/Quest_PatternTbl.hpp"

#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaSaveData.hpp"

// QUEST_TBL holds three quests and IsClear() names 0, 1 and 2, so another number of quests needs
// changes there too, not only in the two constants compared here.
static_assert(Quest_PatternTbl::c_iQuestInfoMax == MAINMENU_INFO::QUESTS);

namespace {

using enum Quest_PatternTbl::Kind;
using enum Quest_PatternTbl::UseRecipe;
// Values for m_iIsGetRecipe, so the order matters: COLOUR must be 0 and RECIPE 1.
enum : int { COLOUR, RECIPE };

// Quests and present share one row, so a single set number finds both.
struct QuestSet {
    QUEST_TBL         quests;
    QUEST_PRESENT_TBL present;
};

// clang-format off
constexpr QUEST_INFO_DETAIL c_clsQuestInfoDetailTbl[] = {
    // kind level text                  plays
    {COOK,  1, eZEFA_TEXT::REQ_TEXT_00, 1, ONE_RECIPE},
    {COOK,  2, eZEFA_TEXT::REQ_TEXT_00, 2, ANY_RECIPE},
    {COOK,  3, eZEFA_TEXT::REQ_TEXT_00, 3, ANY_RECIPE},
    {COOK,  4, eZEFA_TEXT::REQ_TEXT_00, 4, ANY_RECIPE},
    {COOK,  5, eZEFA_TEXT::REQ_TEXT_00, 5, ANY_RECIPE},
    {SERVE, 1, eZEFA_TEXT::REQ_TEXT_01, 1, ONE_RECIPE},
    {SERVE, 2, eZEFA_TEXT::REQ_TEXT_01, 2, ANY_RECIPE},
    {SERVE, 3, eZEFA_TEXT::REQ_TEXT_01, 3, ANY_RECIPE},
    {SERVE, 4, eZEFA_TEXT::REQ_TEXT_01, 4, ANY_RECIPE},
    {SERVE, 5, eZEFA_TEXT::REQ_TEXT_01, 5, ANY_RECIPE},
    {PAIR,  1, eZEFA_TEXT::REQ_TEXT_02, 1, ONE_RECIPE},
    {PAIR,  2, eZEFA_TEXT::REQ_TEXT_02, 1, TWO_RECIPES},
    {PAIR,  3, eZEFA_TEXT::REQ_TEXT_02, 2, ANY_RECIPE},
    {PAIR,  4, eZEFA_TEXT::REQ_TEXT_02, 3, ANY_RECIPE},
    {PAIR,  5, eZEFA_TEXT::REQ_TEXT_02, 4, ANY_RECIPE},
    {STARS, 1, eZEFA_TEXT::REQ_TEXT_03, 1, ONE_RECIPE},
    {STARS, 2, eZEFA_TEXT::REQ_TEXT_04, 1, ANY_RECIPE},
    {STARS, 3, eZEFA_TEXT::REQ_TEXT_04, 2, ANY_RECIPE},
    {STARS, 4, eZEFA_TEXT::REQ_TEXT_04, 3, ANY_RECIPE},
    {STARS, 5, eZEFA_TEXT::REQ_TEXT_04, 1, ONE_RECIPE},
};

// The row number is what the save record keeps, so inserting or moving a row changes the set an
// existing save points to. Pack counts never fall down the table: sets 0 to 12 need none, then
// each group of seven needs one more, up to 5 for sets 41 to 47.
constexpr QuestSet c_clsQuestTbls[Quest_PatternTbl::c_iQuestSetMax] = {
    // kind and level of each quest   present, packs
    {{{{1, 1}, {2, 1}, {4, 1}}},   {RECIPE, 0}},    // 0
    {{{{2, 1}, {3, 1}, {1, 1}}},   {COLOUR, 0}},    // 1
    {{{{1, 1}, {3, 1}, {4, 2}}},   {COLOUR, 0}},    // 2
    {{{{2, 1}, {4, 1}, {3, 2}}},   {COLOUR, 0}},    // 3
    {{{{4, 2}, {1, 1}, {2, 1}}},   {COLOUR, 0}},    // 4
    {{{{3, 2}, {4, 1}, {1, 1}}},   {COLOUR, 0}},    // 5
    {{{{2, 2}, {3, 1}, {4, 2}}},   {COLOUR, 0}},    // 6
    {{{{3, 2}, {1, 2}, {2, 1}}},   {COLOUR, 0}},    // 7
    {{{{1, 1}, {2, 2}, {4, 2}}},   {COLOUR, 0}},    // 8
    {{{{1, 2}, {3, 1}, {4, 3}}},   {COLOUR, 0}},    // 9
    {{{{2, 1}, {2, 1}, {3, 3}}},   {COLOUR, 0}},    // 10
    {{{{3, 4}, {1, 1}, {4, 2}}},   {COLOUR, 0}},    // 11
    {{{{1, 3}, {2, 1}, {4, 1}}},   {COLOUR, 0}},    // 12
    {{{{3, 2}, {3, 2}, {3, 2}}},   {COLOUR, 1}},    // 13
    {{{{2, 3}, {1, 1}, {3, 1}}},   {COLOUR, 1}},    // 14
    {{{{1, 2}, {3, 3}, {4, 2}}},   {RECIPE, 1}},    // 15
    {{{{3, 4}, {1, 1}, {2, 1}}},   {COLOUR, 1}},    // 16
    {{{{3, 3}, {1, 3}, {4, 2}}},   {COLOUR, 1}},    // 17
    {{{{2, 3}, {3, 3}, {4, 3}}},   {COLOUR, 1}},    // 18
    {{{{1, 3}, {3, 2}, {4, 1}}},   {COLOUR, 1}},    // 19
    {{{{2, 4}, {4, 2}, {3, 1}}},   {COLOUR, 2}},    // 20
    {{{{3, 1}, {3, 2}, {1, 3}}},   {COLOUR, 2}},    // 21
    {{{{3, 2}, {3, 2}, {4, 3}}},   {RECIPE, 2}},    // 22
    {{{{1, 1}, {4, 1}, {3, 4}}},   {COLOUR, 2}},    // 23
    {{{{1, 3}, {2, 1}, {3, 1}}},   {COLOUR, 2}},    // 24
    {{{{2, 4}, {1, 1}, {4, 1}}},   {COLOUR, 2}},    // 25
    {{{{3, 2}, {1, 3}, {3, 1}}},   {COLOUR, 2}},    // 26
    {{{{3, 4}, {1, 1}, {2, 1}}},   {COLOUR, 3}},    // 27
    {{{{2, 1}, {2, 1}, {1, 3}}},   {COLOUR, 3}},    // 28
    {{{{1, 1}, {3, 1}, {4, 4}}},   {RECIPE, 3}},    // 29
    {{{{3, 2}, {4, 1}, {2, 4}}},   {COLOUR, 3}},    // 30
    {{{{3, 2}, {3, 4}, {1, 2}}},   {COLOUR, 3}},    // 31
    {{{{4, 1}, {4, 1}, {3, 4}}},   {COLOUR, 3}},    // 32
    {{{{1, 4}, {4, 2}, {3, 1}}},   {COLOUR, 3}},    // 33
    {{{{3, 4}, {1, 1}, {2, 1}}},   {COLOUR, 4}},    // 34
    {{{{1, 3}, {3, 3}, {4, 1}}},   {COLOUR, 4}},    // 35
    {{{{3, 5}, {2, 1}, {2, 1}}},   {RECIPE, 4}},    // 36
    {{{{3, 2}, {3, 2}, {1, 4}}},   {COLOUR, 4}},    // 37
    {{{{3, 2}, {2, 4}, {4, 3}}},   {COLOUR, 4}},    // 38
    {{{{3, 4}, {1, 2}, {4, 5}}},   {COLOUR, 4}},    // 39
    {{{{1, 4}, {4, 5}, {3, 2}}},   {COLOUR, 4}},    // 40
    {{{{2, 1}, {1, 3}, {3, 3}}},   {COLOUR, 5}},    // 41
    {{{{1, 5}, {4, 5}, {3, 1}}},   {COLOUR, 5}},    // 42
    {{{{1, 1}, {4, 5}, {4, 4}}},   {RECIPE, 5}},    // 43
    {{{{1, 4}, {2, 1}, {4, 3}}},   {COLOUR, 5}},    // 44
    {{{{4, 1}, {1, 1}, {3, 5}}},   {COLOUR, 5}},    // 45
    {{{{3, 2}, {3, 2}, {4, 4}}},   {COLOUR, 5}},    // 46
    {{{{1, 3}, {3, 4}, {2, 3}}},   {COLOUR, 5}},    // 47
};
// clang-format on

ZEFA_SAVE_QUEST_INFO& saved() { return zefaSaveData::getZefaSAVEdata().m_strQuestInfo; }

// The saved set may also be -1 (none yet) or 48 (all done). Neither is a row, and this test keeps
// both away from the table.
bool isSet(int no) { return no >= 0 && no < Quest_PatternTbl::c_iQuestSetMax; }

// Indexes the table without a check, so callers test isSet(no) first in the same condition.
bool hasPacksFor(int no) { return GameSecret::Get_PackOpenCnt() >= c_clsQuestTbls[no].present.m_iNeedPackNum; }

// Writes the whole record at once, so no count or recipe choice from before survives.
void resetQuests(int8_t set, bool accepted, int16_t chosenRecipe)
{
    saved().m_sbNow     = set;
    saved().m_sbIsOrder = accepted;
    saved().m_sbQuestClearCnt.assign(Quest_PatternTbl::c_iQuestInfoMax, 0);
    saved().m_sSelectRecipeMain.assign(Quest_PatternTbl::c_iQuestInfoMax, chosenRecipe);
    saved().m_sSelectRecipeSub.assign(Quest_PatternTbl::c_iQuestInfoMax, chosenRecipe);
}

bool wasPair() { return _MenuSystem::GET_NEW_PLAY_RECIPENO_SUB() != RECIPE_NO_DEF::NONE; }

bool wasInPlay(int recipe)
{
    // Either slot will do: a chosen recipe matches whether it was cooked as the main or the second
    // dish.
    return recipe == int(_MenuSystem::GET_NEW_PLAY_RECIPENO_MAIN()) || recipe == int(_MenuSystem::GET_NEW_PLAY_RECIPENO_SUB());
}

// A chosen recipe counts only when it was cooked alone.
bool wasWantedDish(int idx, const QUEST_INFO_DETAIL& detail)
{
    // Without a chosen recipe a pair counts as well, as one play.
    if (detail.m_iUseRecipe == ANY_RECIPE) return true;
    return !wasPair() && int(_MenuSystem::GET_NEW_PLAY_RECIPENO_MAIN()) == Quest_PatternTbl::GetSaveSelectRecipeMain(idx);
}

}

// ---- The tables

const QUEST_INFO* Quest_PatternTbl::GetQuestInfo(int no, int sub)
{
    // The pointer leads into the constant table and stays valid. The null result for sets -1 and
    // 48 is what IsClear(idx) and CheckClear rely on.
    return isSet(no) && sub >= 0 && sub < c_iQuestInfoMax ? &c_clsQuestTbls[no].quests.GetInfo(sub) : nullptr;
}

QUEST_INFO_DETAIL Quest_PatternTbl::GetDetail(int category, int level)
{
    for (const QUEST_INFO_DETAIL& row : c_clsQuestInfoDetailTbl)
        if (row.m_iCategory == category && row.m_iLevel == level) return row;
    // The empty detail has m_iPlayNum 0, so IsClear(idx) would take such a quest as done at a
    // count of 0.
    return {};
}

QUEST_PRESENT_TBL Quest_PatternTbl::GetQuestPresentTbl(int idx) { return isSet(idx) ? c_clsQuestTbls[idx].present : QUEST_PRESENT_TBL{}; }

// ---- The save record

void Quest_PatternTbl::MakeSaveBuff() { resetQuests(-1, false, -1); }
// 48 is one past the last row, which IsClear() reads as everything done.
void Quest_PatternTbl::SetFullOpenData() { resetQuests(c_iQuestSetMax, true, 0); }

int Quest_PatternTbl::GetSaveNowQuest() { return saved().m_sbNow; }
int Quest_PatternTbl::GetSaveIsOrder() { return saved().m_sbIsOrder; }
// idx goes to the list unchecked, here and in the accessors below, so it must be 0 to 2.
// IsClear(idx) and CheckClear get that from GetQuestInfo's null test.
int Quest_PatternTbl::GetSaveClearCnt(int idx) { return saved().m_sbQuestClearCnt[idx]; }
int Quest_PatternTbl::GetSaveSelectRecipeMain(int idx) { return saved().m_sSelectRecipeMain[idx]; }
int Quest_PatternTbl::GetSaveSelectRecipeSub(int idx) { return saved().m_sSelectRecipeSub[idx]; }

void Quest_PatternTbl::SetSaveNowQuest(int para) { saved().m_sbNow = int8_t(para); }
void Quest_PatternTbl::SetSaveIsOrder(int para) { saved().m_sbIsOrder = int8_t(para); }
void Quest_PatternTbl::SetSaveClearCnt(int idx, int para) { saved().m_sbQuestClearCnt[idx] = int8_t(para); }
void Quest_PatternTbl::SetSaveSelectRecipeMain(int idx, int para) { saved().m_sSelectRecipeMain[idx] = int16_t(para); }
void Quest_PatternTbl::SetSaveSelectRecipeSub(int idx, int para) { saved().m_sSelectRecipeSub[idx] = int16_t(para); }

// ---- The rules

bool Quest_PatternTbl::IsUpdateOK()
{
    const int  now     = GetSaveNowQuest();
    const bool isFirst = now < 0;
    // From -1 the first set follows without conditions. Otherwise the present set must be accepted
    // and done, and the next must exist and have its packs: going from 12 to 13 takes one open
    // pack. After set 47 isSet(48) fails, so 47 stays the present set.
    if (!isFirst && !(isSet(now + 1) && hasPacksFor(now + 1) && GetSaveIsOrder() > 0 && IsClear())) return false;

    // Only the set number moves. The counts and the accepted flag are still the old set's, and
    // counts left as they are would be credited to the new quests.
    SetSaveNowQuest(isFirst ? 0 : now + 1);
    return true;
}

bool Quest_PatternTbl::IsClear(int idx)
{
    const QUEST_INFO* const quest = GetQuestInfo(GetSaveNowQuest(), idx);
    // Quest 0 of set 15 is {1, 2}: COOK level 2 wants 2 plays, so a count of 1 is not enough and 2
    // is.
    return quest && GetSaveClearCnt(idx) >= GetDetail(quest->m_iCategory, quest->m_iLevel).m_iPlayNum;
}

// 48 is tested first because it has no quests to ask about. At -1 there are none either, so the
// result is false.
bool Quest_PatternTbl::IsClear() { return GetSaveNowQuest() >= c_iQuestSetMax || (IsClear(0) && IsClear(1) && IsClear(2)); }

bool Quest_PatternTbl::IsNeedCheck() { return GetSaveIsOrder() > 0 && !IsClear(); }

bool Quest_PatternTbl::IsQuestLimitter()
{
    const int now = GetSaveNowQuest();
    // False at -1, true at 48, and true for a saved set 13 while no pack is open.
    return now >= 0 && !(isSet(now) && hasPacksFor(now));
}

bool Quest_PatternTbl::CheckClear(int idx)
{
    const QUEST_INFO* const quest = GetQuestInfo(GetSaveNowQuest(), idx);
    if (!quest) return false;

    constexpr bool (*CHECKS[])(int, int) = {CheckCategory01, CheckCategory02, CheckCategory03, CheckCategory04};
    // Kinds start at 1, hence the subtraction: kind 3 calls CHECKS[2], CheckCategory03. The array
    // must keep the order of Kind, and a new kind needs its entry here.
    if (!CHECKS[quest->m_iCategory - COOK](idx, quest->m_iLevel)) return false;

    // A second call for the same idx would count the same play again.
    SetSaveClearCnt(idx, GetSaveClearCnt(idx) + 1);
    return true;
}

bool Quest_PatternTbl::CheckCategory01(int idx, int lv) { return wasWantedDish(idx, GetDetail(COOK, lv)); }

bool Quest_PatternTbl::CheckCategory02(int idx, int lv)
{
    return wasWantedDish(idx, GetDetail(SERVE, lv)) && _MenuSystem::GET_NEW_QUEST_PAPAGOCHISOU();
}

bool Quest_PatternTbl::CheckCategory03(int idx, int lv)
{
    const int chosen = GetDetail(PAIR, lv).m_iUseRecipe;
    if (!wasPair()) return false;
    // Level 1 wants the main choice somewhere in the pair, level 2 both choices, higher levels
    // just any pair. With 5 and 9 chosen, a play of 9 with 5 passes level 2.
    if (chosen >= ONE_RECIPE && !wasInPlay(GetSaveSelectRecipeMain(idx))) return false;
    return chosen < TWO_RECIPES || wasInPlay(GetSaveSelectRecipeSub(idx));
}

bool Quest_PatternTbl::CheckCategory04(int idx, int lv)
{
    const QUEST_INFO_DETAIL detail = GetDetail(STARS, lv);
    // The text selects the rank: level 1 alone has REQ_TEXT_03 and accepts GOOD, levels 2 to 5 ask
    // for PERFECT. The comparison below treats smaller rank values as better.
    const RECIPE_RANK_DEF   worst  = detail.m_eText == eZEFA_TEXT::REQ_TEXT_03 ? RECIPE_RANK_DEF::GOOD : RECIPE_RANK_DEF::PERFECT;
    return wasWantedDish(idx, detail) && _MenuSystem::GET_NEW_PLAY_RECIPE_RESULT() <= worst;
}

void Quest_PatternTbl::ClearTempRecipeParameter()
{
    _MenuSystem::CLR_NEW_PLAY_RECIPENO_MAIN();
    _MenuSystem::CLR_NEW_PLAY_RECIPENO_SUB();
    _MenuSystem::CLR_NEW_PLAY_RECIPE_RESULT();
    _MenuSystem::CLR_NEW_PLAY_PAPAGOCHISOU();
}
