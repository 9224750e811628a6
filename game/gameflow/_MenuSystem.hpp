// Takes the player from scene to scene. A scene never loads the next one itself: it names its own choice and the next,
// and Run does the rest. The notices that must outlive a scene are kept here too, and so is the curtain.
#pragma once
#include "engine/world/Scenes.hpp"
#include "game/Common/tool/eTOOL_CHG_COLOR_DEF.hpp"
#include "game/core/ktSaveData.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include "game/kitchen/ZefaCurtain.hpp"

#include <cstdint>
#include <string_view>

// GO_GAME and MGSELECT stay within the kitchen; their _SCENE twins reach the same scenes with a full change.
// clang-format off
NAMED_ENUM(MENUCHOICE_MODE,
    NONE, TITLE, MAIN, GO_GAME, GO_GAME_SCENE, RESULT, MN_COMBI, MGRESULT, MGSELECT, MGSELECT_SCENE, ORDER_RESULT, OPTION, MANUAL,
    INFORMATION, PPOLICY, SELECT_LANGUAGE = 16, JISSEKI, CHALLENGE, TOOL_COLOR_CHANGE, FIRST_PLAY_ANIM, RIYOU, DEBUGMENU, MAX)
// clang-format on

// SCENECHANG is a full change: what was kept is cleared, and a save that was asked for is written.
enum class MENUCHOICE_ATTR_DEF { NONE, SCENECHANG, NOCHANG_MENUMODE, NOCHANG_MENUMODESUB, SAVE_ON, MAX };

enum class CURTAIN_REQ { NONE, OPEN, CLOSE, MAX };
enum class CURTAIN_MODE { NONE, OPEN, CLOSE, MAX };    // NONE: it moves

struct MENU_INFO_TBL {
    MENUCHOICE_MODE     m_eMenuChoiceMode      = MENUCHOICE_MODE::NONE;
    MENUCHOICE_MODE     m_eMenuChoiceMode_Base = MENUCHOICE_MODE::NONE;    // whose row gives the scene and the modes; NONE: this one
    std::string_view    m_strFunc;                                         // the scene
    MENUCHOICE_ATTR_DEF m_eAttr        = MENUCHOICE_ATTR_DEF::NONE;
    MENU_MODE_DEF       m_eMenuMode    = MENU_MODE_DEF::NONE;
    MENU_MODE_SUB_DEF   m_eMenuModeSub = MENU_MODE_SUB_DEF::NONE;
};

// A notice stays until the scene that shows it clears it.
struct MAINMENU_INFO {
    static constexpr int PAGES = 6, QUESTS = 3;

    bool            m_bMenuSelectFlg       = false;
    MENUCHOICE_MODE m_eMenuChoiceMode      = MENUCHOICE_MODE::NONE;
    MENUCHOICE_MODE m_eMenuChoiceMode_Base = MENUCHOICE_MODE::NONE;
    MENUCHOICE_MODE m_eMenuMe              = MENUCHOICE_MODE::NONE;
    MENUCHOICE_MODE m_eMenuMe_Base         = MENUCHOICE_MODE::NONE;

    Template<>       m_prefabCurtain;
    Ref<ZefaCurtain> m_compCurtain;

    List<int> m_iMenuPageNo_Array = List<int>(PAGES);
    int       m_sDebugTblNo       = 0;
    int       m_iVersion_JSON     = 0;
    bool      m_bSaveOn           = false;
    bool      m_bSaveOn_Jisseki   = false;
    bool      m_bFirstEvent       = false;

    RECIPE_NO_DEF       newHakkenNo    = RECIPE_NO_DEF::NONE;
    eTOOL_CHG_COLOR_DEF m_eNewTool     = eTOOL_CHG_COLOR_DEF::MAX;
    MG_RANK_DEF         m_eNewDiffOpen = MG_RANK_DEF::NONE;
    PLAY_SECRET_TBL     m_strNewPlaySecret;

    RECIPE_NO_DEF   m_eNewRecipeNo_Main   = RECIPE_NO_DEF::NONE;
    RECIPE_NO_DEF   m_eNewRecipeNo_Sub    = RECIPE_NO_DEF::NONE;
    RECIPE_RANK_DEF m_eNewRecipeResult    = RECIPE_RANK_DEF::PERFECT;
    bool            m_bRecipeResultViwer  = false;
    bool            m_bChallengeHighScore = false;

    int                 m_iQuestClearNo          = -1;
    RECIPE_NO_DEF       m_eQuestClearGetRecipeNo = RECIPE_NO_DEF::NONE;
    eTOOL_CHG_COLOR_DEF m_eQuestClearTool        = eTOOL_CHG_COLOR_DEF::MAX;
    List<int>           m_iQuestClearChildNo     = List<int>(QUESTS);
    bool                m_bQuestPapaGochisou     = false;
};

class _MenuSystem {
public:
    static constexpr int MENU_PAGE_MAX = MAINMENU_INFO::PAGES;
    static inline bool   _KT_DEBUG_LOG = false;

    // ---- For the root object

    static void LoadMenu();
    static void EntryMenu(Ref<Object> objOya);
    static void Run();

    // ---- Changing the scene

    // What is asked for during a change follows it; of several, the newest. A scene that is missing or does not arrive
    // leads back to the calling menu, with the curtain opened.
    static void SetMenuChoiceMode(MENUCHOICE_MODE eMenuMe, MENUCHOICE_MODE eMenuChoiceMode);

    // Loads the next scene while this one still plays, and enters it once it is let go. No transit scene comes between.
    // Any other request cancels it.
    static void LoadMenuChoiceMode(MENUCHOICE_MODE eMenuMe, MENUCHOICE_MODE eMenuChoiceMode);
    static void RunMenuChoiceMode(MENUCHOICE_MODE eMenuMe, MENUCHOICE_MODE eMenuChoiceMode);

    // For a scene that finds that it cannot be played: the same way back as if it were missing.
    static void ReturnToCaller();

    static void            SET_MENU_CHOICE_MODE(MENUCHOICE_MODE eMenuChoiceMode);
    static MENUCHOICE_MODE GET_MENU_CHOICE_MODE() { return s_clsMenuInfo.m_eMenuChoiceMode; }
    static void            SET_MENU_MODE_CALLME(MENUCHOICE_MODE eMenuChoiceMode);
    static MENUCHOICE_MODE GET_MENU_MODE_CALLME() { return s_clsMenuInfo.m_eMenuMe_Base; }
    static bool            IS_MENU_SELECT_FLG() { return s_clsMenuInfo.m_bMenuSelectFlg; }    // a change was asked for and is not done
    static bool            IS_MENU_SCENECHANGE();                                             // the choice is a full change
    static void            setMenuChoice();                                                   // gives the game the menu mode of the choice
    static SceneLoad       RunLoadLevel();                                                    // of the choice's scene, held back

    static const MENU_INFO_TBL& GetMenuInfoTbl(MENUCHOICE_MODE eMenuChoiceMode);
    static bool                 IsBuilt(MENUCHOICE_MODE eMenuChoiceMode);    // its scene is there

    // ---- The curtain

    static Ref<ZefaCurtain> GetComp_Curtain() { return s_clsMenuInfo.m_compCurtain; }
    static void             SET_CURTAIN_REQUEST(CURTAIN_REQ eMode);
    static CURTAIN_MODE     GET_CURTAIN_STATUS();

    // ---- Wishes and places to remember

    // The record is to be stored at the next full change.
    static void SET_MM_SAVE_ON() { s_clsMenuInfo.m_bSaveOn = true; }
    static bool CHK_MM_SAVE_ON() { return s_clsMenuInfo.m_bSaveOn; }
    static void CLR_MM_SAVE_ON() { s_clsMenuInfo.m_bSaveOn = false; }

    // The achievements are to be sent.
    static void SET_MM_SAVE_JISSEKI_ON() { s_clsMenuInfo.m_bSaveOn_Jisseki = true; }
    static bool CHK_MM_SAVE_JISSEKI_ON() { return s_clsMenuInfo.m_bSaveOn_Jisseki; }
    static void CLR_MM_SAVE_JISSEKI_ON() { s_clsMenuInfo.m_bSaveOn_Jisseki = false; }

    // This is the very first start.
    static void SET_MM_FIRSTEVENT() { s_clsMenuInfo.m_bFirstEvent = true; }
    static bool GET_MM_FIRSTEVENT() { return s_clsMenuInfo.m_bFirstEvent; }
    static void CLR_MM_FIRSTEVENT() { s_clsMenuInfo.m_bFirstEvent = false; }

    // The dish on the result screens is only looked at again.
    static void SET_RECIPERESULT_VIWER() { s_clsMenuInfo.m_bRecipeResultViwer = true; }
    static bool GET_RECIPERESULT_VIWER() { return s_clsMenuInfo.m_bRecipeResultViwer; }
    static void CLR_RECIPERESULT_VIWER() { s_clsMenuInfo.m_bRecipeResultViwer = false; }

    // The number of the server's news; 0: none.
    static void SET_MM_VERSION_JSON(int iVersion_JSON) { s_clsMenuInfo.m_iVersion_JSON = iVersion_JSON; }
    static int  GET_MM_VERSION_JSON() { return s_clsMenuInfo.m_iVersion_JSON; }

    static void SET_MENU_DEBUG_NO(int sDebugTblNo) { s_clsMenuInfo.m_sDebugTblNo = sDebugTblNo; }
    static int  GET_MENU_DEBUG_NO() { return s_clsMenuInfo.m_sDebugTblNo; }

    // Slots 0 to 4 are the recipe book's, 5 is the challenge menu's.
    static void SET_MENU_PAGE_NO_EX(int iPageBuffNo, int iPara) { s_clsMenuInfo.m_iMenuPageNo_Array[iPageBuffNo] = iPara; }
    static int  GET_MENU_PAGE_NO_EX(int iPageBuffNo) { return s_clsMenuInfo.m_iMenuPageNo_Array[iPageBuffNo]; }
    static void CLR_MENU_PAGE_NO_EX(int iPageBuffNo) { SET_MENU_PAGE_NO_EX(iPageBuffNo, 0); }
    static void SET_MENU_PAGE_NO(int iPara) { SET_MENU_PAGE_NO_EX(0, iPara); }
    static int  GET_MENU_PAGE_NO() { return GET_MENU_PAGE_NO_EX(0); }
    static void CLR_MENU_PAGE_NO() { s_clsMenuInfo.m_iMenuPageNo_Array.assign(MENU_PAGE_MAX, 0); }

    // ---- What was just won

    static void          SET_MM_NEW_HAKKEN(RECIPE_NO_DEF eRecipe) { s_clsMenuInfo.newHakkenNo = eRecipe; }
    static RECIPE_NO_DEF GET_MM_NEW_HAKKEN() { return s_clsMenuInfo.newHakkenNo; }
    static void          CLR_MM_NEW_HAKKEN() { SET_MM_NEW_HAKKEN(RECIPE_NO_DEF::NONE); }

    static void                SET_MM_NEW_TOOL(eTOOL_CHG_COLOR_DEF eTool) { s_clsMenuInfo.m_eNewTool = eTool; }
    static eTOOL_CHG_COLOR_DEF GET_MM_NEW_TOOL() { return s_clsMenuInfo.m_eNewTool; }
    static void                CLR_MM_NEW_TOOL() { SET_MM_NEW_TOOL(eTOOL_CHG_COLOR_DEF::MAX); }

    // MAX: every difficulty is mastered.
    static void        SET_MM_NEW_DIFFOPEN(MG_RANK_DEF eMGRank) { s_clsMenuInfo.m_eNewDiffOpen = eMGRank; }
    static MG_RANK_DEF GET_MM_NEW_DIFFOPEN() { return s_clsMenuInfo.m_eNewDiffOpen; }
    static void        CLR_MM_NEW_DIFFOPEN() { SET_MM_NEW_DIFFOPEN(MG_RANK_DEF::NONE); }

    // The last challenge set a record.
    static void SET_CHALLENGE_HIGH_SCORE() { s_clsMenuInfo.m_bChallengeHighScore = true; }
    static bool GET_CHALLENGE_HIGH_SCORE() { return s_clsMenuInfo.m_bChallengeHighScore; }
    static void CLR_CHALLENGE_HIGH_SCORE() { s_clsMenuInfo.m_bChallengeHighScore = false; }

    // ---- The value that a play counter has just reached

    static void SET_NEW_PLAY_RECIPETYPE(int iRecipeType) { s_clsMenuInfo.m_strNewPlaySecret.m_usRecipeType = uint16_t(iRecipeType); }
    static int  GET_NEW_PLAY_RECIPETYPE() { return s_clsMenuInfo.m_strNewPlaySecret.m_usRecipeType; }
    static void CLR_NEW_PLAY_RECIPETYPE() { SET_NEW_PLAY_RECIPETYPE(0); }

    static void SET_NEW_PLAY_RECIPEGOLD(int iRecipeGold) { s_clsMenuInfo.m_strNewPlaySecret.m_usRecipeGold = uint16_t(iRecipeGold); }
    static int  GET_NEW_PLAY_RECIPEGOLD() { return s_clsMenuInfo.m_strNewPlaySecret.m_usRecipeGold; }
    static void CLR_NEW_PLAY_RECIPEGOLD() { SET_NEW_PLAY_RECIPEGOLD(0); }

    static void SET_NEW_PLAY_RECIPEMAKE(int iRecipeMake) { s_clsMenuInfo.m_strNewPlaySecret.m_usRecipeMake = uint16_t(iRecipeMake); }
    static int  GET_NEW_PLAY_RECIPEMAKE() { return s_clsMenuInfo.m_strNewPlaySecret.m_usRecipeMake; }
    static void CLR_NEW_PLAY_RECIPEMAKE() { SET_NEW_PLAY_RECIPEMAKE(0); }

    static void SET_NEW_PLAY_COMBITYPE(int iCombiType) { s_clsMenuInfo.m_strNewPlaySecret.m_usCombiType = uint16_t(iCombiType); }
    static int  GET_NEW_PLAY_COMBITYPE() { return s_clsMenuInfo.m_strNewPlaySecret.m_usCombiType; }
    static void CLR_NEW_PLAY_COMBITYPE() { SET_NEW_PLAY_COMBITYPE(0); }

    static void SET_NEW_PLAY_PAPAGOCHISOU(int iPapaGochisou)
    {
        s_clsMenuInfo.m_strNewPlaySecret.m_usPapaGochisou = uint16_t(iPapaGochisou);
    }
    static int  GET_NEW_PLAY_PAPAGOCHISOU() { return s_clsMenuInfo.m_strNewPlaySecret.m_usPapaGochisou; }
    static void CLR_NEW_PLAY_PAPAGOCHISOU() { SET_NEW_PLAY_PAPAGOCHISOU(0); }

    // The achievements know the customer's treats by this name.
    static int  GET_NEW_PLAY_HAKKENCLEAR() { return GET_NEW_PLAY_PAPAGOCHISOU(); }
    static void CLR_NEW_PLAY_HAKKENCLEAR() { CLR_NEW_PLAY_PAPAGOCHISOU(); }

    // ---- The play that has just ended, for the quests

    static void          SET_NEW_PLAY_RECIPENO_MAIN(RECIPE_NO_DEF eRecipe) { s_clsMenuInfo.m_eNewRecipeNo_Main = eRecipe; }
    static RECIPE_NO_DEF GET_NEW_PLAY_RECIPENO_MAIN() { return s_clsMenuInfo.m_eNewRecipeNo_Main; }
    static void          CLR_NEW_PLAY_RECIPENO_MAIN() { SET_NEW_PLAY_RECIPENO_MAIN(RECIPE_NO_DEF::NONE); }

    static void          SET_NEW_PLAY_RECIPENO_SUB(RECIPE_NO_DEF eRecipe) { s_clsMenuInfo.m_eNewRecipeNo_Sub = eRecipe; }
    static RECIPE_NO_DEF GET_NEW_PLAY_RECIPENO_SUB() { return s_clsMenuInfo.m_eNewRecipeNo_Sub; }
    static void          CLR_NEW_PLAY_RECIPENO_SUB() { SET_NEW_PLAY_RECIPENO_SUB(RECIPE_NO_DEF::NONE); }

    static void            SET_NEW_PLAY_RECIPE_RESULT(RECIPE_RANK_DEF eResult) { s_clsMenuInfo.m_eNewRecipeResult = eResult; }
    static RECIPE_RANK_DEF GET_NEW_PLAY_RECIPE_RESULT() { return s_clsMenuInfo.m_eNewRecipeResult; }
    static void            CLR_NEW_PLAY_RECIPE_RESULT() { SET_NEW_PLAY_RECIPE_RESULT(RECIPE_RANK_DEF::MAX); }

    // The customer has eaten it.
    static void SET_NEW_QUEST_PAPAGOCHISOU() { s_clsMenuInfo.m_bQuestPapaGochisou = true; }
    static bool GET_NEW_QUEST_PAPAGOCHISOU() { return s_clsMenuInfo.m_bQuestPapaGochisou; }
    static void CLR_NEW_QUEST_PAPAGOCHISOU() { s_clsMenuInfo.m_bQuestPapaGochisou = false; }

    // ---- The set of quests that has just been cleared, and its reward

    static void SET_NEW_QUEST_CLEARNO(int no) { s_clsMenuInfo.m_iQuestClearNo = no; }
    static int  GET_NEW_QUEST_CLEARNO() { return s_clsMenuInfo.m_iQuestClearNo; }
    static void CLR_NEW_QUEST_CLEARNO() { SET_NEW_QUEST_CLEARNO(-1); }

    static void          SET_NEW_QUEST_RECIPENO(RECIPE_NO_DEF eRecipe) { s_clsMenuInfo.m_eQuestClearGetRecipeNo = eRecipe; }
    static RECIPE_NO_DEF GET_NEW_QUEST_RECIPENO() { return s_clsMenuInfo.m_eQuestClearGetRecipeNo; }
    static void          CLR_NEW_QUEST_RECIPENO() { SET_NEW_QUEST_RECIPENO(RECIPE_NO_DEF::NONE); }

    static void                SET_NEW_QUEST_TOOLTYPE(eTOOL_CHG_COLOR_DEF eTool) { s_clsMenuInfo.m_eQuestClearTool = eTool; }
    static eTOOL_CHG_COLOR_DEF GET_NEW_QUEST_TOOLTYPE() { return s_clsMenuInfo.m_eQuestClearTool; }
    static void                CLR_NEW_QUEST_TOOLTYPE() { SET_NEW_QUEST_TOOLTYPE(eTOOL_CHG_COLOR_DEF::MAX); }

    // 1 for each quest of the set that is cleared.
    static void SET_NEW_QUEST_CHILD_CLEARNO(int idx, int no) { s_clsMenuInfo.m_iQuestClearChildNo[idx] = no; }
    static int  GET_NEW_QUEST_CHILD_CLEARNO(int idx) { return s_clsMenuInfo.m_iQuestClearChildNo[idx]; }
    static void CLR_NEW_QUEST_CHILD_CLEARNO() { s_clsMenuInfo.m_iQuestClearChildNo.assign(MAINMENU_INFO::QUESTS, 0); }

    static void CLR_NEW_QUEST_ALL();

private:
    friend class SceneMachine;

    static inline MAINMENU_INFO s_clsMenuInfo;
};
