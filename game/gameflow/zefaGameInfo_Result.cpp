// What a finished play leaves in the save record, and what the menus ask about it.
#include "game/Menu/Quest/Quest_PatternTbl.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood_Combi.hpp"
#include "game/core/ktDataBitCtl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/server/_KT_SYSINC.hpp"
#include "game/gameflow/CoinRewards.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"

#include <optional>

namespace {
using Save = zefaSaveData;

// As a second recipe, this value marks a dish cooked alone. It sends the calls below to the lists
// kept per recipe instead of those kept per pair.
constexpr RECIPE_NO_DEF NO_RECIPE   = RECIPE_NO_DEF::NONE;
// Recipe numbers run from 1 to this one, 86 at present. The pair numbering is built on it, so a
// change shifts the stored place of each pair whose lower recipe is 2 or more.
constexpr int           LAST_RECIPE = Save::RECIPE_SECRETMAX - 1;

ZEFA_SAVE_DATA& record() { return Save::getZefaSAVEdata(); }

// One entry of one of the record's packed lists.
struct Entry {
    // A reference into the live record, not a copy: set() changes the record in memory at once,
    // and nothing reaches storage until storeNow() is called.
    List<uint8_t>& list;
    int            bits, index;

    int  get() const { return ktDataBitCtl::GetDataBit(list, bits, index); }
    // The cast keeps the low eight bits, so the negative marks survive: -1 goes in as 255 and -2
    // as 254. The getters of the best scores turn them back.
    void set(int value) const { ktDataBitCtl::SetDataBit(list, uint8_t(value), bits, index); }
};

Entry opening(RECIPE_NO_DEF recipe) { return {record().m_strRecipeSecret.m_ucOpen_Array, Save::SAVE_RECIPE_OPEN_BIT, int(recipe)}; }
Entry recipeResult(RECIPE_NO_DEF recipe)
{
    return {record().m_strRecipeSecret.m_ucResult_Array, Save::SAVE_RECIPE_RESULT_BIT, int(recipe)};
}
Entry pairResult(int pair) { return {record().m_strCombiSecret.m_ucResult_Array, Save::SAVE_COMBI_RESULT_BIT, pair}; }
Entry recipeVerdict(int recipe) { return {record().m_strRecipeSecret.m_ucPapaResult_Array, Save::SAVE_RECIPE_PAPARESULT_BIT, recipe}; }
Entry pairVerdict(int pair) { return {record().m_strCombiSecret.m_ucPapaResult_Array, Save::SAVE_COMBI_PAPARESULT_BIT, pair}; }
}

// ---- Score and rank

int zefaGameInfo::getRecipeScore()
{
    const int steps = GET_MGCURMAX();
    // No recipe is set up, and the division below would be by zero.
    if (steps == 0) return 0;

    int stars = 0;
    // A grade counts the stars lost, 0 for the best, so a step brings three stars less its grade.
    for (int step = 0; step < steps; ++step) stars += MGRESULT_STAR_MAX - int(GET_GAME_SCORE(step));
    // Multiplied first, so that the whole-number divisions lose little. Three steps graded 0, 1
    // and 2 bring 3 + 2 + 1 = 6 stars, and 600 / 3 / 3 gives 66. Two stars in each step also come
    // to 66 and one star in each to 33, which are just the limits of GOOD and NORMAL.
    return stars * RECIPE_SCORE_PERFECT / steps / MGRESULT_STAR_MAX;
}

int zefaGameInfo::getRecipeScore_Save(RECIPE_NO_DEF eRecipeNo)
{
    const bool pair = eRecipeNo == RECIPE_NO_DEF::COMBI;
    // COMBI names no pair by itself, so the two recipes of the present play are used. The maximum
    // hides the marks -1 and -2 from callers who want a plain score.
    return std::max(pair ? GetCombi_SaveData(MG_GET_RECIPENO_MAIN(), MG_GET_RECIPENO_SUB()) : GetSave_RecipeResult(eRecipeNo), 0);
}

static RECIPE_RANK_DEF rankOfScore(int score)
{
    if (score == zefaGameInfo::RECIPE_SCORE_PERFECT) return RECIPE_RANK_DEF::PERFECT;
    if (score >= zefaGameInfo::RECIPE_SCORE_GOOD) return RECIPE_RANK_DEF::GOOD;
    if (score >= zefaGameInfo::RECIPE_SCORE_NORMAL) return RECIPE_RANK_DEF::NORMAL;
    return RECIPE_RANK_DEF::BAD;
}

static RECIPE_RANK_DEF savedRank(RECIPE_NO_DEF recipe)
{
    // From 0 up the result is a real score, and even a 0 has been cooked. Below that, the mark and
    // the opening number decide between NEW and NOPLAY.
    const int result = zefaGameInfo::GetSave_RecipeResult(recipe);
    if (result >= 0) return rankOfScore(result);

    // The recipes with which every player begins are never news.
    const bool isNew = GameSecret::Is_HakkennRecipe(recipe)
                           ? result == zefaGameInfo::RECIPE_RESULT_HAKKEN_NEW
                           : zefaGameInfo::GetSave_RecipeOpen(recipe) > GameSecret::Get_SecretTblMax_Def(GAME_SECRET_PACK::_000);
    return isNew ? RECIPE_RANK_DEF::NEW : RECIPE_RANK_DEF::NOPLAY;
}

static RECIPE_RANK_DEF savedRank(RECIPE_NO_DEF one, RECIPE_NO_DEF other)
{
    const int result = zefaGameInfo::GetCombi_SaveData(one, other);
    return result >= 0 ? rankOfScore(result) : RECIPE_RANK_DEF::NOPLAY;
}

RECIPE_RANK_DEF zefaGameInfo::getRecipeRankNo(GRRANK_MODE_DEF mode, RECIPE_NO_DEF iRecipeNo, RECIPE_NO_DEF eRecipeNo00,
                                              RECIPE_NO_DEF eRecipeNo01)
{
    using enum RECIPE_RANK_DEF;
    // Only RMENU reads the save record, and only there do the recipes matter. The other modes
    // grade the present play, on scales of four, three and two ranks. A score of 50 is NORMAL in
    // MODE_R4, GOOD in MODE_R3 and NORMAL in MODE_R2.
    switch (mode) {
    case GRRANK_MODE_DEF::RMENU: return iRecipeNo == RECIPE_NO_DEF::COMBI ? savedRank(eRecipeNo00, eRecipeNo01) : savedRank(iRecipeNo);
    case GRRANK_MODE_DEF::MODE_R4: return rankOfScore(getRecipeScore());
    case GRRANK_MODE_DEF::MODE_R3:
        if (getRecipeScore() >= RECIPE_SCORE_PERFECT) return PERFECT;
        return getRecipeScore() >= RECIPE_SCORE_NORMAL ? GOOD : NORMAL;
    case GRRANK_MODE_DEF::MODE_R2: return getRecipeScore() >= RECIPE_SCORE_GOOD ? PERFECT : NORMAL;
    }
    return BAD;
}

RECIPE_RANK_DEF zefaGameInfo::getRecipeRankNo(GRRANK_MODE_DEF mode, RECIPE_NO_DEF iRecipeNo)
{
    return getRecipeRankNo(mode, iRecipeNo, MG_GET_RECIPENO_MAIN(), MG_GET_RECIPENO_SUB());
}

RECIPE_RANK_DEF zefaGameInfo::getRecipeRankNo(GRRANK_MODE_DEF mode, RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01)
{
    return getRecipeRankNo(mode, eRecipeNo01 == NO_RECIPE ? eRecipeNo00 : RECIPE_NO_DEF::COMBI, eRecipeNo00, eRecipeNo01);
}

// ---- Recording a play

static void recordPair(RECIPE_NO_DEF main, RECIPE_NO_DEF sub, int score)
{
    // Asked before the score is written, since afterwards the pair no longer reads as never
    // cooked. Two recipes that are no pair read as 0, so they are not counted here, and the calls
    // below change nothing for them.
    if (zefaGameInfo::GetCombi_SaveData(main, sub) == zefaGameInfo::RECIPE_RESULT_NONE) Save::ADD_SAVE_PLAY_COMBITYPE();
    zefaGameInfo::SetCombi_SaveData(main, sub, score);
    // The call does nothing on a difficulty without marks, so the rank needs no check here.
    if (score >= zefaGameInfo::RECIPE_SCORE_PERFECT) zefaGameInfo::SetSave_DifficultyClear(zefaGameInfo::GET_MG_RANK(), main, sub);
}

// Gives the difficulty that this play has opened.
static MG_RANK_DEF recordRecipe(RECIPE_NO_DEF recipe, int score)
{
    const bool  perfect = score >= zefaGameInfo::RECIPE_SCORE_PERFECT;
    const int   best    = zefaGameInfo::GetSave_RecipeResult(recipe);
    MG_RANK_DEF opened  = MG_RANK_DEF::NONE;
    // The marks for never cooked are negative, so a first play is recorded even with a score of 0.
    // Later plays must beat the best one.
    if (score > best) {
        // Takes in both -1 and -2: a discovered recipe is still a new kind when it is first
        // cooked.
        if (best <= zefaGameInfo::RECIPE_RESULT_NONE) Save::ADD_SAVE_PLAY_RECIPETYPE();
        // Reached only by the first perfect score, since a second 100 does not beat the stored
        // 100.
        if (perfect) opened = MG_RANK_DEF::NORMAL;
        zefaGameInfo::SetSave_RecipeResult(recipe, score);
    }

    // The first perfect play on NORMAL or HARD opens the difficulty above it.
    const MG_RANK_DEF rank = zefaGameInfo::GET_MG_RANK();
    // The test is for 0 exactly, because a difficulty without marks answers -1. A first perfect
    // score on EASY thus keeps the NORMAL opened above, while one on NORMAL replaces it with HARD.
    if (perfect && zefaGameInfo::GetSave_DifficultyClear(rank, recipe, NO_RECIPE) == 0) {
        zefaGameInfo::SetSave_DifficultyClear(rank, recipe, NO_RECIPE);
        // Relies on the difficulties being numbered in rising order without gaps.
        opened = MG_RANK_DEF(int(rank) + 1);
    }
    return opened;
}

void zefaGameInfo::setRecipeResult(int score)
{
    // In any other menu mode the play leaves no trace: no score, no counts and no store.
    if (GET_MENU_MODE() != MENU_MODE_DEF::RECIPE) return ktDebug::Error("not support {}", nameOf(GET_MENU_MODE()));

    MG_RANK_DEF opened = MG_RANK_DEF::NONE;
    // A pair earns its score and its mark but opens no difficulty, so it brings no coins here.
    if (MG_GET_RECIPENO() == RECIPE_NO_DEF::COMBI) recordPair(MG_GET_RECIPENO_MAIN(), MG_GET_RECIPENO_SUB(), score);
    else opened = recordRecipe(MG_GET_RECIPENO(), score);

    // Counts each perfect play, repeats and pairs included, unlike the counts of kinds, which grow
    // only with a first play.
    if (score >= RECIPE_SCORE_PERFECT) Save::ADD_SAVE_PLAY_RECIPEGOLD();
    Save::ADD_SAVE_PLAY_RECIPEMAKE();

    // Last, so that the coins and all that earned them are stored in one piece.
    if (opened != MG_RANK_DEF::NONE) {
        _MenuSystem::SET_MM_NEW_DIFFOPEN(opened);
        Save::ADD_SAVE_PLAY_ZEFACOIN(CoinRewards::forOpening(opened));
    }
    Save::storeNow();
}

// ---- Best scores, stored as signed bytes

void zefaGameInfo::SetSave_RecipeResult(RECIPE_NO_DEF eRecipeNo, int iResult) { recipeResult(eRecipeNo).set(iResult); }
// Without the cast a recipe never cooked would read as 255, better than any score, and no play
// could beat it.
int  zefaGameInfo::GetSave_RecipeResult(RECIPE_NO_DEF eRecipeNo) { return int8_t(recipeResult(eRecipeNo).get()); }
void zefaGameInfo::SetSave_CombiResult(int iIndex, int iResult) { pairResult(iIndex).set(iResult); }
int  zefaGameInfo::GetSave_CombiResult(int iIndex) { return int8_t(pairResult(iIndex).get()); }

int zefaGameInfo::GetRecipeClearCnt()
{
    int count = 0;
    // A comparison adds 0 or 1. Starting from 0 leaves out both negative marks, so recipes merely
    // discovered do not count.
    for (int recipe = 1; recipe <= LAST_RECIPE; ++recipe) count += GetSave_RecipeResult(RECIPE_NO_DEF(recipe)) >= 0;
    return count;
}

// Pairs are counted by their lower recipe, then by the higher: (1, 2), (1, 3) ... (1, 86), (2, 3) ...
int zefaGameInfo::getCombiSaveNo(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01)
{
    // Sorting the two numbers gives a pair the same place whichever recipe comes first.
    const int low  = int(std::min(eRecipeNo00, eRecipeNo01));
    const int high = int(std::max(eRecipeNo00, eRecipeNo01));
    // Keeps the index inside the lists: a missing recipe, or COMBI if it lies beyond the last one,
    // must not reach the formula.
    if (low < 1 || high > LAST_RECIPE) {
        ktDebug::Warning("レシピー番号が入っていません。{}:{}", nameOf(eRecipeNo00), nameOf(eRecipeNo01));
        return -1;
    }
    if (low == high) {
        ktDebug::Warning("同じレシピー番号です。{}:{}", nameOf(eRecipeNo00), nameOf(eRecipeNo01));
        return -1;
    }
    // Recipe k leads 86 - k pairs, and this sums them for all k below the lower one. For (2, 3) it
    // is 86 - 1 = 85, and 85 + 3 - 2 - 1 = 85, the place right after (1, 86) at 84. The last pair,
    // (85, 86), gets 3654.
    const int pairsOfLowerRecipes = (low - 1) * LAST_RECIPE - low * (low - 1) / 2;
    return pairsOfLowerRecipes + high - low - 1;
}

void zefaGameInfo::SetCombi_SaveData(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01, int iScore, bool bHighScore)
{
    const int pair = getCombiSaveNo(eRecipeNo00, eRecipeNo01);
    // An equal score is not written again. With bHighScore off, any score replaces the old one,
    // even a better one.
    if (pair < 0 || (bHighScore && iScore <= GetSave_CombiResult(pair))) return;
    SetSave_CombiResult(pair, iScore);
}

int zefaGameInfo::GetCombi_SaveData(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01)
{
    const int pair = getCombiSaveNo(eRecipeNo00, eRecipeNo01);
    // What is no pair reads as 0, while a real pair that was never cooked reads as -1.
    // recordPair() depends on the difference.
    return pair < 0 ? 0 : GetSave_CombiResult(pair);
}

// ---- Which recipes are open

void zefaGameInfo::SetSave_RecipeOpen(RECIPE_NO_DEF eRecipeNo, int iOpenFlg) { opening(eRecipeNo).set(iOpenFlg); }
int  zefaGameInfo::GetSave_RecipeOpen(RECIPE_NO_DEF eRecipeNo) { return opening(eRecipeNo).get(); }

bool zefaGameInfo::IsRecipeOpenCntlEx(RECIPE_NO_DEF eRecipeNo)
{
    if (!IsRecipeOpenCntl(eRecipeNo)) return false;
    // A recipe to be discovered is NOPLAY only while its result is -1. Once recipeOpenCntl_Quest()
    // has made that -2 it is NEW, and once cooked it has a real rank.
    return !GameSecret::Is_HakkennRecipe(eRecipeNo) || savedRank(eRecipeNo) != RECIPE_RANK_DEF::NOPLAY;
}

bool zefaGameInfo::recipeOpenCntl(RECIPE_NO_DEF eRecipeNo, int iNo)
{
    // An open recipe keeps its number and its best score. Without this check, opening it twice
    // would wipe the score below.
    if (IsRecipeOpenCntl(eRecipeNo)) return false;
    SetSave_RecipeOpen(eRecipeNo, iNo);
    SetSave_RecipeResult(eRecipeNo, RECIPE_RESULT_NONE);
    return true;
}

void zefaGameInfo::recipeOpenCntl_Quest(RECIPE_NO_DEF eRecipeNo)
{
    const int result = GetSave_RecipeResult(eRecipeNo);
    // Only -1 may turn into -2, so a real score is never lost to a late discovery.
    if (result == RECIPE_RESULT_NONE) SetSave_RecipeResult(eRecipeNo, RECIPE_RESULT_HAKKEN_NEW);
    else ktDebug::Warning("取得済みレシピです。{}:{}", nameOf(eRecipeNo), result);
}

int zefaGameInfo::getRecipeOpenCnt()
{
    int highest = 0;
    // Takes the highest opening number and does not count recipes, so it equals the count only
    // while the numbers are given without gaps: 1, 2 and 5 give 5.
    for (int recipe = 0; recipe <= LAST_RECIPE; ++recipe) highest = std::max(highest, GetSave_RecipeOpen(RECIPE_NO_DEF(recipe)));
    return highest;
}

RECIPE_NO_DEF zefaGameInfo::searchRecipeOpenFlgNo(int no)
{
    // If two recipes share a number, the lower recipe is found. A search for 0 stops at the first
    // closed one.
    for (int recipe = 0; recipe <= LAST_RECIPE; ++recipe)
        if (GetSave_RecipeOpen(RECIPE_NO_DEF(recipe)) == no) return RECIPE_NO_DEF(recipe);
    return NO_RECIPE;
}

// ---- Perfect plays on NORMAL and HARD

static bool hasClearMarks(MG_RANK_DEF rank) { return rank == MG_RANK_DEF::NORMAL || rank == MG_RANK_DEF::HARD; }

// Picks one of four lists, by difficulty and by single dish or pair. The result is empty where no
// mark can exist, and the three functions below rely on that instead of checking for themselves.
static std::optional<Entry> clearMark(MG_RANK_DEF rank, RECIPE_NO_DEF main, RECIPE_NO_DEF sub)
{
    if (!hasClearMarks(rank)) return {};

    ZEFA_SAVE_DIFFICULTY& marks = record().m_strDifficulty;
    const bool            hard  = rank == MG_RANK_DEF::HARD;
    // A single dish is filed under its recipe number, unchecked, while a pair goes by its pair
    // number, which may be refused.
    if (sub == NO_RECIPE)
        return Entry{hard ? marks.m_ucClearHard_Recipe_Array : marks.m_ucClearNormal_Recipe_Array, Save::SAVE_DIFF_BIT, int(main)};

    const int pair = zefaGameInfo::getCombiSaveNo(main, sub);
    if (pair < 0) return {};
    return Entry{hard ? marks.m_ucClearHard_Combie_Array : marks.m_ucClearNormal_Combie_Array, Save::SAVE_DIFF_BIT, pair};
}

void zefaGameInfo::SetSave_DifficultyClear(MG_RANK_DEF eMGRank, RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub)
{
    if (const auto mark = clearMark(eMGRank, eRecipe_Main, eRecipe_Sub)) mark->set(1);
}

int zefaGameInfo::GetSave_DifficultyClear(MG_RANK_DEF eMGRank, RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub)
{
    const auto mark = clearMark(eMGRank, eRecipe_Main, eRecipe_Sub);
    // Three answers: 1 for cleared, 0 for not yet, and -1 where there is no mark to read.
    return mark ? mark->get() : -1;
}

// What is no pair has nothing left to clear.
bool zefaGameInfo::IsSave_DifficultyClear(MG_RANK_DEF eMGRank, RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub)
{
    // The difficulty is checked first, because the -1 it would give on EASY differs from 0 and
    // would pass for cleared.
    return hasClearMarks(eMGRank) && GetSave_DifficultyClear(eMGRank, eRecipe_Main, eRecipe_Sub) != 0;
}

int zefaGameInfo::DelSave_DifficultyClear(MG_RANK_DEF eMGRank, RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub)
{
    const auto mark = clearMark(eMGRank, eRecipe_Main, eRecipe_Sub);
    if (!mark) return -1;
    mark->set(0);
    return 0;
}

// ---- The customer's verdict

// Between the two orders only the best and the third change places, so one table leads both ways.
static int inOtherOrder(int verdict)
{
    // 1 becomes 3, 3 becomes 1, and 2 and 4 stay, so applying it twice gives back the start.
    // Anything else becomes 0.
    constexpr int OTHER[] = {3, 2, 1, 4};
    return verdict >= 1 && verdict <= 4 ? OTHER[verdict - 1] : 0;
}

RESULT_PAPA_EX zefaGameInfo::getPapaResultToEx(RESULT_PAPA eResultPapa) { return RESULT_PAPA_EX(inOtherOrder(int(eResultPapa))); }
RESULT_PAPA    zefaGameInfo::getPapaResultExTo(RESULT_PAPA_EX eResultPapaEx) { return RESULT_PAPA(inOtherOrder(int(eResultPapaEx))); }

static int stepsEarnedByDifficulty(MG_RANK_DEF rank)
{
    switch (rank) {
    case MG_RANK_DEF::EASY: return 0;
    case MG_RANK_DEF::NORMAL: return 1;
    case MG_RANK_DEF::HARD: return 2;
    default: ktDebug::Warning("ありえない難易度です。{}", nameOf(rank)); return 0;
    }
}

// Counted from the best verdict down. The dish is as good as the worse of cooking and match; only a perfect play gets above its match.
RESULT_PAPA zefaGameInfo::judgeDish(RESULT_PAPA eMatch)
{
    constexpr int         BEST = int(RESULT_PAPA_EX::GOOD);
    const RECIPE_RANK_DEF rank = rankOfScore(getRecipeScore());

    // In this order a higher number is a worse verdict, so the maximum picks the worse of the two.
    // It needs the ranks to be numbered from PERFECT downwards in quality.
    int verdict = std::max(BEST + int(rank), int(getPapaResultToEx(eMatch)));
    // A perfect play climbs one place on EASY, two on NORMAL and three on HARD. A match in third
    // place thus ends second on EASY and best on NORMAL.
    if (rank == RECIPE_RANK_DEF::PERFECT) verdict -= 1 + stepsEarnedByDifficulty(GET_MG_RANK());
    // The climb can overshoot: a best match on HARD comes to 1 - 3 = -2, which the conversion
    // would turn into 0, no verdict at all. So it stops at the best.
    return getPapaResultExTo(RESULT_PAPA_EX(std::max(verdict, BEST)));
}

RESULT_PAPA zefaGameInfo::getRecipeRankNo_PapaTbl(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub, COMBI_DATA* clsCombiData)
{
    Menu_RecipeFood_Combi::Get_CombiTable(clsCombiData, eRecipeNo_Main, eRecipeNo_Sub);
    // A dish served alone has nothing to clash with. GOOD is the best match, so in judgeDish() the
    // cooking alone decides.
    return eRecipeNo_Sub == NO_RECIPE ? RESULT_PAPA::GOOD : clsCombiData->m_eResult;
}

RESULT_PAPA zefaGameInfo::getRecipeRankNo_Papa(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub, COMBI_DATA* clsCombiData,
                                               bool bView)
{
    // Done even when only the saved verdict is wanted, because the lookup goes through
    // clsCombiData, which the last line and the callers may read.
    const RESULT_PAPA match = getRecipeRankNo_PapaTbl(eRecipeNo_Main, eRecipeNo_Sub, clsCombiData);
    if (bView) return GetSave_PapaResult(eRecipeNo_Main, eRecipeNo_Sub);
    // With COMBI as the main recipe, the second may be NONE and the match would then be GOOD, so
    // the table's own result is taken.
    return judgeDish(eRecipeNo_Main == RECIPE_NO_DEF::COMBI ? clsCombiData->m_eResult : match);
}

int zefaGameInfo::getRecipeRankNo_PapaStarNo(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub, COMBI_DATA* clsCombiData,
                                             bool bView)
{
    const RESULT_PAPA verdict = getRecipeRankNo_Papa(eRecipeNo_Main, eRecipeNo_Sub, clsCombiData, bView);
    // BAD gives 0 and GOOD gives 2. The other verdicts, BAD_ZERO among them, fall outside the
    // range and give -1.
    return verdict >= RESULT_PAPA::BAD && verdict <= RESULT_PAPA::GOOD ? int(verdict) - int(RESULT_PAPA::BAD) : -1;
}

// Four verdicts in two bits: NONE is never stored.
static void setVerdict(Entry entry, RESULT_PAPA verdict)
{
    // Verdicts 1 to 4 are stored as 0 to 3, and the getters add the 1 again. Zero bits therefore
    // read as verdict 1, not as NONE.
    if (verdict > RESULT_PAPA::NONE && verdict < RESULT_PAPA::MAX) entry.set(int(verdict) - 1);
    else ktDebug::Warning("おかしな値です。{}", nameOf(verdict));
}

void zefaGameInfo::setSave_PapaResultIndex_Recipe(int iIndex, RESULT_PAPA eResultPapa) { setVerdict(recipeVerdict(iIndex), eResultPapa); }
void zefaGameInfo::setSave_PapaResultIndex_Combi(int iIndex, RESULT_PAPA eResultPapa) { setVerdict(pairVerdict(iIndex), eResultPapa); }
RESULT_PAPA zefaGameInfo::getSave_PapaResultIndex_Recipe(int iIndex) { return RESULT_PAPA(recipeVerdict(iIndex).get() + 1); }
RESULT_PAPA zefaGameInfo::getSave_PapaResultIndex_Combi(int iIndex) { return RESULT_PAPA(pairVerdict(iIndex).get() + 1); }

// Changes the record in memory only, so that masterDish() can use it while a new record is being
// made. SetSave_PapaResult() is the same with a store added.
static void setVerdict(RECIPE_NO_DEF main, RECIPE_NO_DEF sub, RESULT_PAPA verdict)
{
    if (sub == NO_RECIPE) return setVerdict(recipeVerdict(int(main)), verdict);
    const int pair = zefaGameInfo::getCombiSaveNo(main, sub);
    if (pair >= 0) setVerdict(pairVerdict(pair), verdict);
}

void zefaGameInfo::SetSave_PapaResult(RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub, RESULT_PAPA eResultPapa)
{
    setVerdict(eRecipe_Main, eRecipe_Sub, eResultPapa);
    Save::storeNow();
}

RESULT_PAPA zefaGameInfo::GetSave_PapaResult(RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub)
{
    if (eRecipe_Sub == NO_RECIPE) return getSave_PapaResultIndex_Recipe(int(eRecipe_Main));
    const int pair = getCombiSaveNo(eRecipe_Main, eRecipe_Sub);
    // NONE can come only from here, as a stored verdict is never NONE.
    return pair < 0 ? RESULT_PAPA::NONE : getSave_PapaResultIndex_Combi(pair);
}

// ---- A new save record. Nothing here may store it: the defaults are made before the player's own record is read.

void zefaGameInfo::setZefaDefData_Com()
{
    // Must come first, since it would wipe whatever had been set before it.
    Save::clearZefaSAVEdata();
    record().m_strVersion_Zefa = _KT_SYSINC::ZEFA_VERSION_APL;

    for (int recipe = 1; recipe <= LAST_RECIPE; ++recipe) {
        SetSave_RecipeResult(RECIPE_NO_DEF(recipe), RECIPE_RESULT_NONE);
        setSave_PapaResultIndex_Recipe(recipe, RESULT_PAPA::BAD_ZERO);
    }
    // Each pair needs its -1: a 0 would read as a cooked dish with a score of 0. COMBI_RECIPE_MAX
    // has to match the numbering of getCombiSaveNo(), which gives 86 * 85 / 2 = 3655 pairs.
    for (int pair = 0; pair < Save::COMBI_RECIPE_MAX; ++pair) {
        SetSave_CombiResult(pair, RECIPE_RESULT_NONE);
        setSave_PapaResultIndex_Combi(pair, RESULT_PAPA::BAD_ZERO);
    }
    for (CHALLENGE_SECRET_TBL& challenge : record().m_strChallengeSecret) challenge.m_iScore = CHALLENGE_SCORE_NONE;

    GameSecret::InitSecret();
    GameSecret_Item::InitSecretItem();
    Save::SET_SAVE_MGRANK(MG_RANK_DEF::NORMAL);
    Save::SET_SAVE_LANGUAGE(LANGUAGE_CODE::MAX);
}

void zefaGameInfo::setZefaDefData()
{
    setZefaDefData_Com();
    _MenuSystem::SET_MM_SAVE_ON();
    // Builds the defaults a second time before filling them in, so nothing set in the record up to
    // here needs to last.
    if (_KT_SYSINC::_DEBUGDATA) setZefaDEBUGData(DEBUG_SAVE_MODE::FULLOPEN_PACK, true);
}

static void masterDish(RECIPE_NO_DEF main, RECIPE_NO_DEF sub)
{
    if (sub == NO_RECIPE) zefaGameInfo::SetSave_RecipeResult(main, zefaGameInfo::RECIPE_SCORE_PERFECT);
    else zefaGameInfo::SetCombi_SaveData(main, sub, zefaGameInfo::RECIPE_SCORE_PERFECT);
    zefaGameInfo::SetSave_DifficultyClear(MG_RANK_DEF::NORMAL, main, sub);
    zefaGameInfo::SetSave_DifficultyClear(MG_RANK_DEF::HARD, main, sub);
    setVerdict(main, sub, RESULT_PAPA::GOOD);
}

static void masterEverything()
{
    // Holds the open recipes already handled. Each new one is paired with these and joins them
    // only afterwards, so it never meets itself and each pair comes up once: four recipes make 0 +
    // 1 + 2 + 3 = 6 pairs.
    List<RECIPE_NO_DEF> mastered;
    for (const GAME_SECRET_TBL& row : GameSecret::getSecretTbl()) {
        if (!zefaGameInfo::IsRecipeOpenCntl(row.m_eRecipeNo)) continue;
        masterDish(row.m_eRecipeNo, NO_RECIPE);
        for (const RECIPE_NO_DEF other : mastered) masterDish(row.m_eRecipeNo, other);
        mastered.push_back(row.m_eRecipeNo);
    }

    // Replaces the whole structure, so a field not named here goes back to its default.
    record().m_strPlaySecret = {
        .m_usRecipeType = 20, .m_usRecipeGold = 5, .m_usRecipeMake = 128, .m_usCombiType = 255, .m_usPapaGochisou = 5};
    Save::SET_SAVE_PLAY_ZEFACOIN(zefaGameInfo::ZEFACOIN_MAX);
    ToolColorTbl::SetToolColorFullOpen();
    Quest_PatternTbl::SetFullOpenData();
}

void zefaGameInfo::setZefaDEBUGData(DEBUG_SAVE_MODE eSaveMode, bool bScore_Full)
{
    setZefaDefData_Com();    // all packs but that of the login bonus are open now
    // Has to come before the two steps below, as both pass over recipes that are still closed.
    if (bScore_Full) GameSecret::Set_RecipeOpen(GameSecret::LOGINBONUS_PACK);

    if (eSaveMode != DEBUG_SAVE_MODE::FULLOPEN_PACK)
        for (const GAME_SECRET_TBL& row : GameSecret::getSecretTbl())
            if (IsRecipeOpenCntl(row.m_eRecipeNo)) SetSave_RecipeOpen(row.m_eRecipeNo, int(row.m_eRecipeNo));

    if (bScore_Full) masterEverything();
}
