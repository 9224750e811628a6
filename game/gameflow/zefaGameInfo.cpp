/*
 * Keeps the present play in one shared GAME_INFO: the recipe's rows, the mini-game, its state and
 * its grades. For a recipe, setGameInfo_Recipe fills in the rows and setGameInfo_MiniGame takes
 * the game from the current one; otherwise setGameInfo names the game itself. When a game ends,
 * setGameScore stores the grade and, in a challenge, may write a new record to the save data.
 */
#include "game/gameflow/zefaGameInfo.hpp"

#include "engine/touch/Touch.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/Table/zefaChallenge_Tbl.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaSaveData.hpp"

void zefaGameInfo::clearGameInfo(bool bAll)
{
    if (!bAll) ktDebug::Warning("not support bAll");
    s_strGameInfo = {};
}

bool zefaGameInfo::CHK_MENU_MODE_RECIPE()
{
    // The main mode is asked first, so a sub mode under another main mode does not count.
    if (GET_MENU_MODE() != MENU_MODE_DEF::RECIPE) return false;
    return GET_MENU_MODE_SUB() == MENU_MODE_SUB_DEF::RECIPE || CHK_MENU_MODE_PRACTICE() || CHK_MENU_MODE_COMBI();
}

// ---- The recipe and its steps

void zefaGameInfo::setGameInfo_Recipe(RECIPE_NO_DEF eRecipeNo)
{
    // Clearing comes first, or it would wipe the rows set below; setGameInfo_MiniGame comes last
    // because it reads them.
    clearGameInfo();
    s_strGameInfo.m_eRecipeNo          = eRecipeNo;
    s_strGameInfo.m_clsRecipeTbl_Array = zefaRecipeTbl::GetRecipeTbl(eRecipeNo);
    s_strGameInfo.m_sMGCnt             = GetRecipeMGCnt(eRecipeNo);
    setGameInfo_MiniGame();
}

int zefaGameInfo::GetRecipeMGCnt(RECIPE_NO_DEF eRecipeNo)
{
    const List<RECIPE_TBL>* const rows = zefaRecipeTbl::GetRecipeTbl(eRecipeNo);
    // Counts the rows before the first NONE: two games and then NONE give 2. Without a NONE row
    // all rows count, and a recipe without a table gives 0.
    return rows ? int(std::ranges::find(*rows, GAME_NO_DEF::NONE, &RECIPE_TBL::m_eGameNo) - rows->begin()) : 0;
}

bool zefaGameInfo::IsRecipeBuilt(RECIPE_NO_DEF eRecipeNo)
{
    const int steps = GetRecipeMGCnt(eRecipeNo);
    for (int step = 0; step < steps; ++step) {
        const RECIPE_TBL* const row = zefaRecipeTbl::GetRecipeTbl(eRecipeNo, step);
        if (!zefaGameFunc::IsBuilt(row->m_eGameNo, row->m_sGameParaNo)) return false;
    }
    // With no steps the loop finds nothing to refuse, so an empty recipe is turned down here.
    return steps > 0;
}

static int rowCount()
{
    const List<RECIPE_TBL>* const rows = zefaGameInfo::getGameInfo().m_clsRecipeTbl_Array;
    return rows ? int(rows->size()) : 0;
}

static const RECIPE_TBL* rowAt(int step)
{
    // The limit is the number of rows, not of steps, so a closing NONE row can be returned: with
    // two games and NONE, step 2 gives that row and step 3 gives null.
    return step >= 0 && step < rowCount() ? &(*zefaGameInfo::getGameInfo().m_clsRecipeTbl_Array)[step] : nullptr;
}

static const RECIPE_TBL* neighbourRow(int step)
{
    const RECIPE_TBL* const row = rowAt(step);
    // The row before the first step and the one after the last row are null too, with a warning;
    // GET_RECIPETBL_NOW gives null silently.
    if (!row) ktDebug::Warning("Over Cnt:{}[{}]", zefaGameInfo::GET_MGCURNO(), rowCount());
    return row;
}

const RECIPE_TBL* zefaGameInfo::GET_RECIPETBL_NOW() { return rowAt(GET_MGCURNO()); }
const RECIPE_TBL* zefaGameInfo::GET_RECIPETBL_NEXT() { return neighbourRow(GET_MGCURNO() + 1); }
const RECIPE_TBL* zefaGameInfo::GET_RECIPETBL_BACK() { return neighbourRow(GET_MGCURNO() - 1); }

GAME_NO_DEF zefaGameInfo::GET_MGNO_NOW()
{
    const RECIPE_TBL* const row = GET_RECIPETBL_NOW();
    return row ? row->m_eGameNo : GAME_NO_DEF::NONE;
}

int zefaGameInfo::GetKouteiNo(GAME_NO_DEF eGameNo, int iGameParaNo)
{
    const int step = zefaRecipeTbl::GetGameNoToIndex(MG_GET_RECIPENO(), eGameNo, iGameParaNo);
    // A game that the recipe lacks gets the number just past the last row, for which rowAt gives
    // null.
    return step < 0 ? rowCount() : step;
}

// ---- The mini-game

void zefaGameInfo::setGameInfo_MiniGame()
{
    GAME_INFO& play = s_strGameInfo;
    // Outside RECIPE the game and its parameter stay as setGameInfo left them.
    if (GET_MENU_MODE() == MENU_MODE_DEF::RECIPE) {
        const RECIPE_TBL* const row = GET_RECIPETBL_NOW();
        play.m_eGameNo              = row ? row->m_eGameNo : GAME_NO_DEF::NONE;
        play.m_iGameParaNo          = row ? row->m_sGameParaNo : 0;
    }
    play.m_clsGameFuncTbl = zefaGameFunc::GetGameFuncTbl(play.m_eGameNo);
    if (play.m_clsGameFuncTbl) play.m_strGameLevel = play.m_clsGameFuncTbl->m_strGameLevel;
    // Each game starts as GOOD, so the end of the one before is not carried over.
    play.m_eEndCond = MINIGAME_ENDCOND_DEF::GOOD;
}

void zefaGameInfo::setGameInfo(GAME_NO_DEF eGameNo, int iGameParaNo)
{
    const GAME_FUNC_TBL* const game = zefaGameFunc::GetGameFuncTbl(eGameNo);
    // An unknown game leaves the play untouched. For a known one, the function table and the end
    // condition are left to setGameInfo_MiniGame.
    if (!game) return;
    if (_DEBUG_LOG) ktDebug::Report("GameSystem.setGameInfo( {}, para: {} )", nameOf(eGameNo), iGameParaNo);

    s_strGameInfo.m_eGameNo      = eGameNo;
    s_strGameInfo.m_strGameLevel = game->m_strGameLevel;
    s_strGameInfo.m_iGameParaNo  = iGameParaNo;
    s_strGameInfo.m_MG_Challenge = 0;    // or the last challenge's score could become this one's record
}

void zefaGameInfo::setGameInfo(int iGameNo_True, int iGameParaNo)
{
    if (const GAME_FUNC_TBL* const game = zefaGameFunc::GetGameFuncTbl(iGameNo_True)) setGameInfo(game->m_eGameNo, iGameParaNo);
}

int zefaGameInfo::MG_GET_GAMENUM_TRUE(GAME_NO_DEF eGameNo)
{
    const GAME_FUNC_TBL* const game = zefaGameFunc::GetGameFuncTbl(eGameNo);
    return game ? game->m_sGameTrueNo : 0;
}

bool zefaGameInfo::MG_IS_GAMELEVEL() { return zefaGameFunc::IsBuilt(MG_GET_GAMENUM(), MG_GET_GAMEPARANUM()); }

std::string zefaGameInfo::MG_GET_PLAYLEVEL() { return MG_IS_GAMELEVEL() ? MG_GET_GAMELEVEL() : "MG_Soon"; }

static void logState(MG_STATE_DEF eState)
{
    if (zefaGameInfo::_DEBUG_LOG_STATE) ktDebug::Report("State:{}:{}", nameOf(eState), eState);
}

void zefaGameInfo::SET_MG_STATE(MG_STATE_DEF eState)
{
    logState(eState);
    s_strGameInfo.m_eMGState = eState;
}

MG_STATE_DEF zefaGameInfo::GET_MG_STATE()
{
    // Reading is logged as well as setting, so polling the state with _DEBUG_LOG_STATE on fills
    // the log.
    logState(s_strGameInfo.m_eMGState);
    return s_strGameInfo.m_eMGState;
}

void zefaGameInfo::mgBgmPlayer() { SoundManager::playBGM(BGM::GAME1); }

// ---- Grades, difficulty and challenges

static MINIGAMESCORE gradeOfHeldKey(MINIGAMESCORE otherwise)
{
    // The worst grade is asked first and wins: F1 and F3 held together give BAD.
    if (key(Key::F4).held) return MINIGAMESCORE::BAD_ZERO;
    if (key(Key::F3).held) return MINIGAMESCORE::BAD;
    if (key(Key::F2).held) return MINIGAMESCORE::NORMAL;
    if (key(Key::F1).held) return MINIGAMESCORE::GOOD;
    return otherwise;
}

void zefaGameInfo::SET_GAME_SCORE(int sMGCurNo, MINIGAMESCORE eScore)
{
    List<MINIGAMESCORE>& grades = s_strGameInfo.m_MG_Score;
    if (_DEBUG_SOCRE) {
        eScore = gradeOfHeldKey(eScore);
        // With shift held, one finished game grades every step, with or without an F key.
        if (key(Key::LEFT_SHIFT).held) std::ranges::fill(grades, eScore);
    }
    grades[sMGCurNo] = eScore;
}

MINIGAMESCORE zefaGameInfo::GET_GAME_SCORE(int iMGCurNo) { return s_strGameInfo.m_MG_Score[iMGCurNo]; }

void zefaGameInfo::setGameScore(MINIGAMESCORE eScore)
{
    // Set before any return below, so a challenge without a table row ends too, though it gets no
    // grade.
    SET_MG_STATE(MG_STATE_DEF::END);
    if (!CHK_MENU_MODE_CHALLENGE()) return SET_GAME_SCORE(eScore);

    const int row = getChallengTblIdx(MG_GET_GAMENUM());
    if (row < 0) return;

    int32_t&   record    = zefaSaveData::getZefaSAVEdata().m_strChallengeSecret[row].m_iScore;
    // A negative stored score counts as 0, and a tie is no record: with -1 stored, 0 fails and 1
    // succeeds; with 500 stored, 501 is needed.
    const bool newRecord = GET_CHALLENGE_SCORE() > std::max(record, 0);
    SET_GAME_SCORE(newRecord ? MINIGAMESCORE::GOOD : MINIGAMESCORE::BAD);
    if (!newRecord) return;

    // record refers into the save data, so this line must come before storeNow or the old score
    // would be stored.
    record = GET_CHALLENGE_SCORE();
    _MenuSystem::SET_CHALLENGE_HIGH_SCORE();
    zefaSaveData::storeNow();
}

// The difficulty lives in the save data, so clearGameInfo does not reset it.
void        zefaGameInfo::SET_MG_RANK(MG_RANK_DEF eMGRank) { zefaSaveData::SET_SAVE_MGRANK(eMGRank); }
MG_RANK_DEF zefaGameInfo::GET_MG_RANK() { return zefaSaveData::GET_SAVE_MGRANK(); }

// Only the upper end is limited. Once a record stands at CHALLENGE_SCORE_MAX, no score set here
// can beat it.
void zefaGameInfo::SET_CHALLENGE_SCORE(int iScore) { s_strGameInfo.m_MG_Challenge = std::min(iScore, CHALLENGE_SCORE_MAX); }

int zefaGameInfo::getChallengTblIdx(GAME_NO_DEF eGameNo)
{
    const int row = zefaChallenge_Tbl::GetTblNo(eGameNo);
    // The negative row is still returned after the warning; callers must test it before using it
    // as an index.
    if (row < 0) ktDebug::Warning("おかしなMG番号です。{}", nameOf(eGameNo));
    return row;
}

int zefaGameInfo::GetChallengScore(GAME_NO_DEF eGameNo)
{
    const int row = getChallengTblIdx(eGameNo);
    return row < 0 ? 0 : zefaSaveData::getZefaSAVEdata().m_strChallengeSecret[row].m_iScore;
}
