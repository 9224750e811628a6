// The recipe book itself. The player turns its pages, picks a recipe, perhaps a second one to go with it, and says in the sub-menu
// what is to be done. Its scene reads that choice at the end.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/Common/tool/eTOOL_CHG_COLOR_DEF.hpp"
#include "game/Menu/Combi/COMBI_RECIPELIST_DATA.hpp"
#include "game/Menu/Combi/eCOMBI_SELECT_BUTTON.hpp"

class Menu_Combi;
class Quest_Main;
class ktFontText;
class ktMenu_Root;
class task_BookYaji;
class task_CellFade;
class task_CombiPage;
class task_CombiSubMenu;
class task_SpriteButton;
class zefaMGName;
enum class eCM_PAGE_ANIM_DEF;

class task_CombiMenu : public Component {
public:
    using RecipeList = List<COMBI_RECIPELIST_DATA>;    // begins with an empty entry

    // Given by the template.
    Template<>         m_prefabCombiSubMenu, m_prefabRecipeBook_PageOya, m_prefab_ButtonClose;
    Template<>         m_prefabBatu;                                 // the sign between the two dishes of a pair
    List<Template<>>   m_prefab_Heart_Array, m_prefab_Star_Array;    // earned, not yet
    Ref<Object>        m_objTouch_C, m_objPageMarkOya;
    List<Sprite>       m_spPageIcon_Array;    // another page, this one
    Ref<task_BookYaji> m_compYaji;
    Ref<ktFontText>    m_compFontTex_ZefaCoin;

    // A book may have a button for the customer's own pair.
    Ref<task_SpriteButton> m_compSpButtonPapa;
    RECIPE_NO_DEF          m_eRecipeNo_Main_Papa = RECIPE_NO_DEF::NONE, m_eRecipeNo_Sub_Papa = RECIPE_NO_DEF::NONE;

    // The pages, recipes and mode are those of the last visit; the rest is the news of this one.
    static Ref<task_CombiMenu> EntryRecipeBook(Template<> objPrefab, const List<Sprite>& sprReciprIcon_Array, Ref<Object> objOya,
                                               int iPage00, int iPage01, RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub,
                                               RECIPE_NO_DEF eNewRecipe, eTOOL_CHG_COLOR_DEF eNewTool, bool bLoginBonusOn,
                                               RECIPE_NO_DEF eRecipe_LoginBonus_Get, eCM_TYPE eCombieMode, Ref<ktMenu_Root> compMenuRoot,
                                               Ref<Menu_Combi> compMenuCombi);

    void ReleaseRecipeBook() { destroy(object); }
    void SetTouchOn(bool bTouch_On);
    void SetRecipeName(Ref<zefaMGName> comp_zefaMGName) { m_comp_zefaMGName = comp_zefaMGName; }
    void SetRecipeBookAnimOut() { m_iProc = SLIDE_OUT; }
    bool IsRecipeBookAnimEnd() const { return m_iProc == BROWSING || m_iProc == ENDED; }
    bool IsWaitingForPlayer() const { return m_iProc == BROWSING || m_iProc == IN_SUBMENU; }
    void StartPage();

    eCOMBI_SELECT_BUTTON GetNextScene() const { return m_eSubMenu_Next; }    // NONE until the end
    eCM_TYPE             IsCombiMode() const { return m_eCombieMode; }
    int                  GetPageNo() const { return m_iPage; }
    RECIPE_NO_DEF        GetRecipeMain() const { return m_eRecipeNo_Main; }
    RECIPE_NO_DEF        GetRecipeSub() const { return m_eRecipeNo_Sub; }
    bool                 GetPapaMode() const { return m_bPapaButton; }

    void start() override;
    void frame() override;

    // ---- Lists and marks, for the pages and the sub-menu too (task_CombiMenu_Lists.cpp)

    const RecipeList& GetRecipeTabl() const { return m_listRecipeNo; }
    const RecipeList& GetRecipeTabl_Combie() const { return m_listRecipeNo_Combie; }    // the main recipe's partners
    int               GetPage_RecipeMax() const { return int(m_listRecipeNo_Combie.size()); }

    static int  GetPageCount(const RecipeList& list);
    static bool HasResult(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub = RECIPE_NO_DEF::NONE);    // it was made
    static void SwayIcon(Ref<Object> objIcon, bool bRand);

    // Three stars, or the customer's three hearts, in a parent that is turned half round.
    void EntryResult(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub, Ref<Object> objOya, vec3 vec3Pos, bool bPapaMode,
                     bool bSubMenu);

    // The dishes of the pair that is being put together, above the book.
    void EntryCombiRecipe(RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub);
    void SetCombiRecipe_Out();
    bool IsCombiRecipe_End() const;
    void ReleaseCombiRecipe();

private:
    enum : int {
        SLIDING_IN        = 1,
        NEW_DAY           = 50,
        WAIT_NEW_DAY      = 51,
        ASK_QUEST         = 60,
        WAIT_QUEST_ANSWER = 61,
        WAIT_QUEST_CLOSED = 62,
        WAIT_TOOL_PRAISE  = 65,
        OPEN              = 5,
        WAIT_OPEN         = 6,
        BROWSING          = 10,
        TOUCHED           = 11,
        WAIT_FINGER_UP    = 15,
        WAIT_TURN_AWAY    = 20,
        WAIT_TURN_IN      = 21,
        TAKE_RECIPE       = 26,
        OPEN_SUBMENU      = 30,
        WAIT_SUBMENU_OPEN = 31,
        IN_SUBMENU        = 32,
        STEP_BACK         = 35,
        WAIT_SUBMENU_GONE = 36,
        WAIT_PAGE_IN      = 40,
        SLIDE_OUT         = 80,
        SLIDING_OUT       = 81,
        WAIT_NAME_GONE    = 82,
        REPORT            = 90,
        ENDED             = 99,
    };

    void resume(eCM_TYPE eLastMode, int iPage01, RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub);
    void placeSliding(float out);
    void praiseNewTool();
    void open();
    void beginBrowsing();

    bool takeButtons();
    void waitForTouch();
    void followTouch();
    void turnPage(int step);
    void takeRecipe();

    void openSubMenu();
    void beginSubMenu();
    void watchSubMenu();
    void stepBack();
    void reopenPage();
    void resumeBrowsing();
    void report();

    void entryPage(int iPage, eCM_PAGE_ANIM_DEF ePageAnim);
    void entryPageMark(int iPageMax, int iPage);
    void setPageMark(int iPage);
    void releasePageMark();
    void showCoins(int stillToCome = 0);    // what a window will bring is not counted yet
    void fadeDiff(bool isIn);
    void setButtonsTouchOn(bool bTouch);    // the close button and the scene's side buttons
    bool isAtRest() const;                  // no button, page or window is coming or going
    bool isFingerOnBook() const;
    bool hasMain() const { return m_eRecipeNo_Main != RECIPE_NO_DEF::NONE; }
    bool hasSub() const { return m_eRecipeNo_Sub != RECIPE_NO_DEF::NONE; }

    void        makeRecipeTable(RECIPE_NO_DEF eRecipeNoCombi);
    void        addLoginBonus();
    void        reMakeRecipeTable();
    Ref<Object> entryCombiIcon(RECIPE_NO_DEF eRecipeNo, vec3 position, vec3 scale);

    Ref<Menu_Combi>  m_compMenuCombi;
    Ref<ktMenu_Root> m_compMenuRoot;
    Ref<zefaMGName>  m_comp_zefaMGName;
    List<Sprite>     m_sprReciprIcon_Array;

    int   m_iProc     = SLIDING_IN;
    float m_fFrame    = 0;
    float m_fBookOutX = 0;
    bool  m_bTouchOn  = false;
    vec3  m_vec3Touch{0};    // where the finger came down

    eCM_TYPE             m_eCombieMode    = eCM_TYPE::PAGE00;
    RECIPE_NO_DEF        m_eRecipeNo_Main = RECIPE_NO_DEF::NONE, m_eRecipeNo_Sub = RECIPE_NO_DEF::NONE;
    RECIPE_NO_DEF        m_iSelect_RecipeNo = RECIPE_NO_DEF::NONE;    // just picked
    bool                 m_bPapaButton      = false;
    eCOMBI_SELECT_BUTTON m_eSubMenu_Ret = eCOMBI_SELECT_BUTTON::NONE, m_eSubMenu_Next = eCOMBI_SELECT_BUTTON::NONE;

    RecipeList m_listRecipeNo, m_listRecipeNo_Combie;
    int        m_iPage = 0, m_iPageMax = 0;
    int        m_iPage_Main = 0, m_iPage_Sub = -1;    // to come back to: among the recipes, among the partners

    // The news, until it has been shown.
    RECIPE_NO_DEF       m_eNewRecipe             = RECIPE_NO_DEF::NONE;
    RECIPE_NO_DEF       m_eRecipeNo_Effect       = RECIPE_NO_DEF::NONE;    // was cooked or looked at: its icon pops
    RECIPE_NO_DEF       m_eRecipe_LoginBonus_Get = RECIPE_NO_DEF::NONE;
    eTOOL_CHG_COLOR_DEF m_eNewTool               = eTOOL_CHG_COLOR_DEF::MAX;
    bool                m_bLoginBonusOn          = false;
    bool                m_bLoginBonusFirst       = false;    // its box has left the list

    Ref<task_CombiPage>    m_compPage_Base, m_compPage_Old;    // the second only while a leaf turns
    Ref<task_CombiSubMenu> m_compSubMenu;
    Ref<task_SpriteButton> m_compSpButtonClose;
    Ref<Quest_Main>        m_compQuestMain;
    List<Ref<Object>>      m_listObjPageMark;
    Ref<Object>            m_objDiffIcon;
    Ref<task_CellFade>     m_compCellFade_Diff;
    Ref<Object>            m_objRecipeIcon_Main, m_objRecipeIcon_Sub, m_objBatu;
    Ref<task_CellFade>     m_compCellFade_CombiRecipe;
};
