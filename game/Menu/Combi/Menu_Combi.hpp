// The recipe book's scene: the book on the left, Zefa beside it, and the buttons that lead to the other menus. README.md is the map.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/Menu/Combi/COMBI_RECIPELIST_DATA.hpp"
#include "game/Menu/Combi/eCOMBI_SELECT_BUTTON.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"
#include "game/gameflow/zefaGameDef.hpp"
#include "game/kitchen/eZEFACOMMENT.hpp"

class Quest_Main;
class ZefaMessageEx;
class ktDialog;
class ktMenu_Root;
class task_CellFade;
class task_CombiMenu;
class task_Download;
class task_PrefabBuff;
class task_SpriteButton;
class zefaControl;
class zefaMGName;
struct COMBI_DATA;

class Menu_Combi : public Component {
public:
    // The menu system's slots in which the book is remembered from visit to visit.
    enum : int { PAGE_NO_00, PAGE_NO_01, PAGE_NO_RECIPEMAIN, PAGE_NO_RECIPESUB, PAGE_NO_TYPE };
    enum : int { QUEST_DUE, QUEST_BROWSE };    // why the quest window is asked for

    // Given by the scene.
    Ref<ktMenu_Root>          m_compMenuRoot;
    Ref<zefaMGName>           m_comp_zefaMGName;
    Ref<Object>               m_objAnchor_TopRight;
    Ref<task_SpriteButton>    m_compSpButtonJisseki, m_compSpButtonChallenge, m_compSpButtonDesign, m_compSpButtonQuest;
    Template<>                m_objRecipeBook, m_prefabError, m_prefabLoading;
    Template<>                m_prefab_Quest;    // without one there are no quests
    Template<>                m_prefab_Stamps, m_prefab_DailyPresent;
    Template<task_PrefabBuff> m_prefab_DiffIcon;
    List<Sprite>              m_sprite_DiffIcon_Array;          // cleared on NORMAL, on HARD
    List<Sprite>              m_sprite_PapaResultIcon_Array;    // by RESULT_PAPA

    void created() override;
    void start() override;
    void frame() override;
    void destroyed() override;

    bool IsWaitingForPlayer() const { return m_clsProc.m_sProc == CHOOSING; }

    // ---- For the book, its pages and its sub-menu (Menu_Combi_Services.cpp)

    void SetZefaMessage(eZEFACOMMENT eComment);
    void SetButtonTouchOn_Com(bool bTouch);    // the side buttons

    Ref<zefaControl> GetZefaControl() const { return m_compZefaControl; }
    COMBI_DATA*      GetCombiData() const { return m_clsCombiData; }
    Ref<Object>      GetAnchor_TopRight() const { return m_objAnchor_TopRight; }

    // The first visit of a day brings a stamp, or a few coins once the stamps have nothing more to give.
    void EntryNewDay();
    bool IsNewDayEnd() const { return !m_greeting; }

    // None when it has nothing to show.
    Ref<Quest_Main> EntryQuest(int bPapaButton, RECIPE_NO_DEF eLoginBonusNewRecipe = RECIPE_NO_DEF::NONE);

    Ref<Object> EntryDiff_Local(Ref<Object> objOya, vec3 vec3Pos = vec3(0), vec3 vec3Sca = vec3(1));
    void        ReleaseDiff_Local(Ref<Object> obj) { ReleaseDiff(obj); }

    // For a pair, or with NONE as the second for one recipe. Only a perfect dish has the first; the second is the customer's face.
    Ref<Object> EntryDiffClearIcon(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01, Ref<Object> objOya, vec3 vec3Pos, vec3 vec3Sca);
    Ref<Object> EntryPapaResultIcon(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01, Ref<Object> objOya, vec3 vec3Pos, vec3 vec3Sca);

    // ---- What is played next (Menu_Combi_Play.cpp)

    // Writes the book's choice into the game's state. True: mini-games follow.
    static bool setGameInfo(eCOMBI_SELECT_BUTTON eChoice, RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub = RECIPE_NO_DEF::NONE);

    // Both fill the scratch recipe COMBI: with the chief steps of two recipes, or with all steps of one.
    static void MakeRecipeKoutei(RECIPE_NO_DEF eRecipeNo00, RECIPE_NO_DEF eRecipeNo01);
    static void MakeRecipeKoutei_Hakken(RECIPE_NO_DEF eRecipeNo_Hakken);

    // ---- The window with the difficulty's three lamps (Menu_Combi_Diff.cpp)

    static Ref<Object> EntryDiff(MG_RANK_DEF eRank, Ref<task_PrefabBuff> resDiffIcon, Ref<Object> objOya, vec3 vec3Pos_Base,
                                 vec3 vec3Sca_Base);
    static void        ReleaseDiff(Ref<Object> obj) { destroy(obj); }

    static Ref<task_CellFade> SetDiffAnimIn(Ref<Object> obj);
    static Ref<task_CellFade> SetDiffAnimOut(Ref<Object> obj);
    static bool               IsDiffAnimEnd(Ref<task_CellFade> compCellFade);

private:
    enum : int {
        OPEN_CURTAIN       = 0,
        WAIT_CURTAIN_OPEN  = 1,
        WAIT_BOOK_IN       = 2,
        WAIT_BUTTONS_IN    = 3,
        TELL_UNSAVED       = 4,
        GREET              = 5,
        CHOOSING           = 10,
        SERVICE_SCREEN     = 30,
        SERVICE_SCREEN_END = 31,
        QUEST_HUSH         = 40,
        QUEST_WAIT_BUBBLE  = 41,
        QUEST_WAIT_ANSWER  = 42,
        QUEST_WAIT_CLOSED  = 43,
        QUEST_END          = 45,
        CHOSEN             = 50,
        PREPARE            = 51,
        WAIT_DOWNLOAD      = 53,
        WAIT_BOOK_OUT      = 71,
        WAIT_ERROR_CLOSED  = 72,
        FAREWELL           = 80,
        WAIT_FAREWELL      = 81,
        CLOSE_CURTAIN      = 90,
        WAIT_CURTAIN_CLOSE = 91,
        LEAVE              = 99,
        ENDED              = 100,
    };

    struct MENU_COMBI_PROC {
        int                  m_sProc      = OPEN_CURTAIN;
        float                m_fFrame     = 0;
        eCOMBI_SELECT_BUTTON m_eNextScene = eCOMBI_SELECT_BUTTON::NONE;
        Ref<task_CombiMenu>  m_compRecipeBook;
        int                  m_iPage_Kettei00 = -1;    // the page looked at last: of the recipes,
        int                  m_iPage_Kettei01 = -1;    // and of the partners
        Ref<ZefaMessageEx>   m_clsZefaMessage;
        eZEFACOMMENT         m_eComment = eZEFACOMMENT::MESS_ZEFA_NONE;
    };

    void takeNews();
    void placeButtons();
    void entryBook();
    void bookHasArrived();
    void tellUnsaved();
    void greet();
    void watchChoice();
    bool isButtonTouch_Com();
    void commentOnBook();
    void commentOnNewMode(eCM_TYPE mode, int page);
    void takeChoice();
    void prepare();
    void watchDownload();
    void sayFarewell();
    void leave();

    List<Ref<task_SpriteButton>> sideButtons() const;    // those that are offered
    void                         setTouchOn(bool bTouch);
    void                         setPageData();
    void                         closeZefaMessage();
    bool                         isZefaMessageBusy() const;

    MENU_COMBI_PROC    m_clsProc;
    Ref<zefaControl>   m_compZefaControl;
    List<Sprite>       m_sprReciprIcon_Array;
    COMBI_DATA*        m_clsCombiData = nullptr;
    Ref<task_Download> m_compDownload;
    Ref<ktDialog>      m_compDialog;
    eCM_TYPE           m_eCombieMode     = eCM_TYPE::NONE;    // in the last frame
    bool               m_bFirstCombiMess = false;
    bool               m_bGameStart      = false;

    bool m_bButtonOn_Jisseki = false, m_bButtonOn_Challenge = false, m_bButtonOn_Design = false, m_bButtonOn_Quest = false;

    Routine greetStamps(RECIPE_NO_DEF eRecipe);
    Routine greetCoins();

    Running         m_greeting;
    bool            m_bNextDay               = false;
    bool            m_bLoginBonusOn          = false;
    RECIPE_NO_DEF   m_eRecipe_LoginBonus_Get = RECIPE_NO_DEF::NONE;
    bool            m_bQuestLimitter         = false;
    Template<>      m_file_QuestPresent;
    Ref<Quest_Main> m_compQuestMain;
};
