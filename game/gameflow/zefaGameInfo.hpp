// What the running game knows about itself from scene to scene (zefaGameInfo.cpp),
// and what a finished play leaves in the save record (zefaGameInfo_Result.cpp).
#pragma once
#include "game/gameflow/Table/zefaGameFunc.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include "game/input/MGMULTI_NO_DEF.hpp"

#include <string>

struct COMBI_DATA;

// One play: it starts afresh with each recipe.
struct GAME_INFO {
    static constexpr int STEPS = 7;

    RECIPE_NO_DEF           m_eRecipeNo          = RECIPE_NO_DEF::NONE;    // COMBI for two recipes in one
    RECIPE_NO_DEF           m_eRecipeNo_Main     = RECIPE_NO_DEF::NONE;    // those two
    RECIPE_NO_DEF           m_eRecipeNo_Sub      = RECIPE_NO_DEF::NONE;
    const List<RECIPE_TBL>* m_clsRecipeTbl_Array = nullptr;    // the steps and their closing row
    int                     m_sMGCurNo           = 0;
    int                     m_sMGCnt             = 0;

    GAME_NO_DEF          m_eGameNo = GAME_NO_DEF::NONE;
    std::string          m_strGameLevel;          // its scene
    int                  m_iGameParaNo    = 0;    // its variant
    const GAME_FUNC_TBL* m_clsGameFuncTbl = nullptr;
    MINIGAME_ENDCOND_DEF m_eEndCond       = MINIGAME_ENDCOND_DEF::GOOD;
    MG_STATE_DEF         m_eMGState       = MG_STATE_DEF::NONE;
    MG_STATE_END_DEF     m_eMGEndState    = MG_STATE_END_DEF::NONE;

    List<MINIGAMESCORE> m_MG_Score        = List<MINIGAMESCORE>(STEPS, MINIGAMESCORE::GOOD);
    int                 m_MG_Challenge    = 0;
    GAMECTRL_CENTER_DEF m_eMGCameraCenter = GAMECTRL_CENTER_DEF::NONE;
};

// What lasts for the whole run.
struct ZEFA_GLOBAL_INFO {
    MENU_MODE_DEF     m_eMenuMode    = MENU_MODE_DEF::DEBUG;
    MENU_MODE_SUB_DEF m_eMenuModeSub = MENU_MODE_SUB_DEF::NONE;
};

class zefaGameInfo {
public:
    static constexpr int RECIPE_PROCESS_MAX       = GAME_INFO::STEPS;
    static constexpr int CHALLENGE_SCORE_NONE     = -1;
    static constexpr int CHALLENGE_SCORE_MAX      = 9999999;
    static constexpr int CHALLENGE_SCORE_MAX_KETA = 8;    // digits
    static constexpr int ZEFACOIN_MAX             = 99;
    static constexpr int PAPARESULT_CNTMAX        = 3;     // points that fill the customer's gauge
    static constexpr int RECIPE_RESULT_NONE       = -1;    // never cooked
    static constexpr int RECIPE_RESULT_HAKKEN_NEW = -2;    // discovered, never cooked
    static constexpr int RECIPE_SCORE_PERFECT     = 100;
    static constexpr int RECIPE_SCORE_GOOD        = 66;
    static constexpr int RECIPE_SCORE_NORMAL      = 33;
    static constexpr int MGRESULT_STAR_MAX        = 3;

    static inline bool _DEBUG_LOG       = false;
    static inline bool _DEBUG_LOG_STATE = false;
    static inline bool _DEBUG_SOCRE     = false;    // F1 to F4 choose the grade; with Left Shift, that of every step

    static GAME_INFO& getGameInfo() { return s_strGameInfo; }
    static void       clearGameInfo(bool bAll = true);

    // ---- How play was entered

    static void              SET_MENU_MODE(MENU_MODE_DEF eMenuMode) { s_strGlobalInfo.m_eMenuMode = eMenuMode; }
    static MENU_MODE_DEF     GET_MENU_MODE() { return s_strGlobalInfo.m_eMenuMode; }
    static void              SET_MENU_MODE_SUB(MENU_MODE_SUB_DEF eMenuModeSub) { s_strGlobalInfo.m_eMenuModeSub = eMenuModeSub; }
    static MENU_MODE_SUB_DEF GET_MENU_MODE_SUB() { return s_strGlobalInfo.m_eMenuModeSub; }

    static bool CHK_MENU_MODE_RECIPE();    // cooking, practising or combining
    static bool CHK_MENU_MODE_PRACTICE() { return GET_MENU_MODE_SUB() == MENU_MODE_SUB_DEF::PRACTICE; }
    static bool CHK_MENU_MODE_COMBI() { return GET_MENU_MODE_SUB() == MENU_MODE_SUB_DEF::COMBI; }
    static bool CHK_MENU_MODE_CHALLENGE() { return GET_MENU_MODE() == MENU_MODE_DEF::CHALLENGE; }

    // One player cooks at a time.
    static bool           CHK_MENU_MODE_MULTIRECIPE() { return false; }
    static MGMULTI_NO_DEF GET_MULTI_NO_SELECT() { return MGMULTI_NO_DEF::NONE; }
    static int            MGMULTI_GET_GAMEPARANUM(MGMULTI_NO_DEF /*eMultiNo*/) { return 0; }
    static void           MGMULTI_SET_GAMEPARANUM(MGMULTI_NO_DEF /*eMultiNo*/, int /*iGameParaNo*/) {}

    // ---- The recipe and its steps

    static void setGameInfo_Recipe(RECIPE_NO_DEF eRecipeNo);    // a fresh play at its first step; set the menu mode before
    static int  GetRecipeMGCnt(RECIPE_NO_DEF eRecipeNo);

    // Whether each step has its own mini-game. Otherwise "MG_Soon" stands in, and the play brings no score, count, quest,
    // verdict or coin: only its dish can be looked at.
    static bool IsRecipeBuilt(RECIPE_NO_DEF eRecipeNo = MG_GET_RECIPENO());

    static RECIPE_NO_DEF MG_GET_RECIPENO() { return s_strGameInfo.m_eRecipeNo; }
    static void          MG_SET_RECIPENO_MAIN(RECIPE_NO_DEF eRecipe) { s_strGameInfo.m_eRecipeNo_Main = eRecipe; }
    static RECIPE_NO_DEF MG_GET_RECIPENO_MAIN() { return s_strGameInfo.m_eRecipeNo_Main; }
    static void          MG_SET_RECIPENO_SUB(RECIPE_NO_DEF eRecipe) { s_strGameInfo.m_eRecipeNo_Sub = eRecipe; }
    static RECIPE_NO_DEF MG_GET_RECIPENO_SUB() { return s_strGameInfo.m_eRecipeNo_Sub; }

    static void SET_MGCURNO(int sMGCurNo) { s_strGameInfo.m_sMGCurNo = sMGCurNo; }
    static int  GET_MGCURNO() { return s_strGameInfo.m_sMGCurNo; }
    static void ADD_MGCURNO() { ++s_strGameInfo.m_sMGCurNo; }
    static int  GET_MGCURMAX() { return s_strGameInfo.m_sMGCnt; }

    // None without a recipe and outside its rows. The row after the last step is the closing row, whose game is NONE.
    static const RECIPE_TBL* GET_RECIPETBL_NOW();
    static const RECIPE_TBL* GET_RECIPETBL_NEXT();
    static const RECIPE_TBL* GET_RECIPETBL_BACK();
    static GAME_NO_DEF       GET_MGNO_NOW();
    static int               GetKouteiNo(GAME_NO_DEF eGameNo, int iGameParaNo);    // its step; the number of rows when it is none

    // ---- The mini-game

    static void setGameInfo_MiniGame();    // that of the present step
    static void setGameInfo(GAME_NO_DEF eGameNo, int iGameParaNo);
    static void setGameInfo(int iGameNo_True, int iGameParaNo);

    static GAME_NO_DEF        MG_GET_GAMENUM() { return s_strGameInfo.m_eGameNo; }
    static int                MG_GET_GAMENUM_TRUE(GAME_NO_DEF eGameNo = MG_GET_GAMENUM());
    static void               MG_SET_GAMEPARANUM(int iGameParaNo) { s_strGameInfo.m_iGameParaNo = iGameParaNo; }
    static int                MG_GET_GAMEPARANUM() { return s_strGameInfo.m_iGameParaNo; }
    static const std::string& MG_GET_GAMELEVEL() { return s_strGameInfo.m_strGameLevel; }
    static bool               MG_IS_GAMELEVEL();     // it has a scene, and that scene is built
    static std::string        MG_GET_PLAYLEVEL();    // the scene that plays it: its own, or "MG_Soon"

    static void                 SET_MG_STATE(MG_STATE_DEF eState);
    static MG_STATE_DEF         GET_MG_STATE();
    static void                 SET_MG_END_STATE(MG_STATE_END_DEF eState) { s_strGameInfo.m_eMGEndState = eState; }
    static MG_STATE_END_DEF     GET_MG_END_STATE() { return s_strGameInfo.m_eMGEndState; }
    static void                 CLR_MG_END_STATE() { SET_MG_END_STATE(MG_STATE_END_DEF::NONE); }
    static void                 SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF eEndCond) { s_strGameInfo.m_eEndCond = eEndCond; }
    static MINIGAME_ENDCOND_DEF GET_MG_ENDCOND() { return s_strGameInfo.m_eEndCond; }
    static void                 SET_MGCAMERA_CENTER(GAMECTRL_CENTER_DEF eCenter) { s_strGameInfo.m_eMGCameraCenter = eCenter; }
    static GAMECTRL_CENTER_DEF  GET_MGCAMERA_CENTER() { return s_strGameInfo.m_eMGCameraCenter; }

    static void mgBgmPlayer();

    // ---- Grades, difficulty and challenges

    static void          SET_GAME_SCORE(int sMGCurNo, MINIGAMESCORE eScore);
    static void          SET_GAME_SCORE(MINIGAMESCORE eScore) { SET_GAME_SCORE(GET_MGCURNO(), eScore); }
    static MINIGAMESCORE GET_GAME_SCORE(int iMGCurNo = GET_MGCURNO());
    static void          setGameScore(MINIGAMESCORE eScore);    // ends the mini-game; a challenge is graded by its record instead

    static void        SET_MG_RANK(MG_RANK_DEF eMGRank);
    static MG_RANK_DEF GET_MG_RANK();

    static void SET_CHALLENGE_SCORE(int iScore);
    static int  GET_CHALLENGE_SCORE() { return s_strGameInfo.m_MG_Challenge; }
    static int  getChallengTblIdx(GAME_NO_DEF eGameNo);    // -1: it is no challenge
    static int  GetChallengScore(GAME_NO_DEF eGameNo);     // the saved record, or CHALLENGE_SCORE_NONE

    // ---- Score and rank. Where two recipes are taken, a second one of NONE means the first alone.

    static int             getRecipeScore();                                                  // of the present play, 0 to 100
    static int             getRecipeScore_Save(RECIPE_NO_DEF eRecipeNo);                      // the best one; 0 when it was never cooked
    static RECIPE_RANK_DEF getRecipeRankNo(GRRANK_MODE_DEF mode, RECIPE_NO_DEF iRecipeNo);    // COMBI: the pair of the present play
    static RECIPE_RANK_DEF getRecipeRankNo(GRRANK_MODE_DEF mode, RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01);
    static RECIPE_RANK_DEF getRecipeRankNo(GRRANK_MODE_DEF mode, RECIPE_NO_DEF iRecipeNo, RECIPE_NO_DEF eRecipeNo00,
                                           RECIPE_NO_DEF eRecipeNo01);
    static void            setRecipeResult(int score);    // records the finished play, and stores it at once

    static void SetSave_RecipeResult(RECIPE_NO_DEF eRecipeNo, int iResult);
    static int  GetSave_RecipeResult(RECIPE_NO_DEF eRecipeNo);
    static int  GetRecipeClearCnt();

    static int  getCombiSaveNo(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01);    // in either order; -1: they are no pair
    static void SetSave_CombiResult(int iIndex, int iResult);
    static int  GetSave_CombiResult(int iIndex);
    static void SetCombi_SaveData(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01, int iScore, bool bHighScore = true);
    static int  GetCombi_SaveData(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01);

    // ---- Which recipes are open. Each has the number in which it opened, from 1; 0 is closed.

    static void          SetSave_RecipeOpen(RECIPE_NO_DEF eRecipeNo, int iOpenFlg);
    static int           GetSave_RecipeOpen(RECIPE_NO_DEF eRecipeNo);
    static bool          IsRecipeOpenCntl(RECIPE_NO_DEF eRecipeNo) { return GetSave_RecipeOpen(eRecipeNo) != 0; }
    static bool          IsRecipeOpenCntlEx(RECIPE_NO_DEF eRecipeNo);         // and no longer waits to be discovered
    static bool          recipeOpenCntl(RECIPE_NO_DEF eRecipeNo, int iNo);    // false: it was open already
    static void          recipeOpenCntl_Quest(RECIPE_NO_DEF eRecipeNo);       // discovers it
    static int           getRecipeOpenCnt();
    static RECIPE_NO_DEF searchRecipeOpenFlgNo(int no);

    // ---- Perfect plays on NORMAL and HARD

    static void SetSave_DifficultyClear(MG_RANK_DEF eMGRank, RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub);
    static int  GetSave_DifficultyClear(MG_RANK_DEF eMGRank, RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub);    // -1: no such mark
    static bool IsSave_DifficultyClear(MG_RANK_DEF eMGRank, RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub);
    static int  DelSave_DifficultyClear(MG_RANK_DEF eMGRank, RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub);

    // ---- The customer's verdict

    static RESULT_PAPA_EX getPapaResultToEx(RESULT_PAPA eResultPapa);
    static RESULT_PAPA    getPapaResultExTo(RESULT_PAPA_EX eResultPapaEx);

    // On the present play, or with bView the saved one. They look the pair up in clsCombiData.
    static RESULT_PAPA getRecipeRankNo_Papa(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub, COMBI_DATA* clsCombiData,
                                            bool bView);
    static int         getRecipeRankNo_PapaStarNo(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub, COMBI_DATA* clsCombiData,
                                                  bool bView);    // 0 to 2; -1: no star
    static RESULT_PAPA getRecipeRankNo_PapaTbl(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub, COMBI_DATA* clsCombiData);

    // On the present play, for dishes that go together as well as eMatch says.
    static RESULT_PAPA judgeDish(RESULT_PAPA eMatch);

    static void SetSave_PapaResult(RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub, RESULT_PAPA eResultPapa);    // stores at once
    static RESULT_PAPA GetSave_PapaResult(RECIPE_NO_DEF eRecipe_Main, RECIPE_NO_DEF eRecipe_Sub);
    static void        setSave_PapaResultIndex_Recipe(int iIndex, RESULT_PAPA eResultPapa);
    static RESULT_PAPA getSave_PapaResultIndex_Recipe(int iIndex);
    static void        setSave_PapaResultIndex_Combi(int iIndex, RESULT_PAPA eResultPapa);
    static RESULT_PAPA getSave_PapaResultIndex_Combi(int iIndex);

    // ---- A new save record

    static void setZefaDefData_Com();
    static void setZefaDefData();    // and asks for it to be stored
    static void setZefaDEBUGData(DEBUG_SAVE_MODE eSaveMode, bool bScore_Full);

private:
    static inline GAME_INFO        s_strGameInfo;
    static inline ZEFA_GLOBAL_INFO s_strGlobalInfo;
};
