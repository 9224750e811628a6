// One double page of the recipe book: up to six cards, each with its dish and what was earned with it.
// With a main recipe, each card stands for that one together with its own.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/Menu/Combi/COMBI_RECIPELIST_DATA.hpp"

class BookLeaf;
class Menu_Combi;
class task_CombiMenu;
class task_SpriteButton;
class zefaControl;

enum class eCM_PAGE_ANIM_DEF { NONE, RIGHT, LEFT, MAX };               // RIGHT: on to the next page
enum class eCM_TOUCH_STATE_DEF { NONE, STAY, SELECT, KETTEI, MAX };    // still, swaying, squashing, chosen

struct COMBI_INFO {
    RECIPE_NO_DEF m_eRecipe = RECIPE_NO_DEF::NONE;
    Ref<Object>   m_objRIcon_Oya;       // the card: a button
    Ref<Object>   m_objRIcon;           // the picture on it
    bool          m_bHakken = false;    // a covered dish or a box: it cannot be chosen
};

class task_CombiPage : public Component {
public:
    static constexpr int RECIPE_ONE_PAGE_MAX = 6;
    static constexpr int NO_ICON = -1, PLACEHOLDER = -2;

    // Given by the template, which is turned half round: +x is on the left, larger z nearer.
    Ref<Object> m_objLeft, m_objRight;    // the top card's place on each leaf
    Template<>  m_prefabBoard, m_prefabBoard_Combi;
    Template<>  m_prefabBoard_MGClear, m_prefabBoard_MGClear_Combi;    // the card's picture once its dish was made
    Template<>  m_prefabBoard_Closed;                                  // ... and while it cannot be
    Template<>  m_prefab_BonusBox, m_prefab_CircleKira;
    Sprite      m_sprite_Question;

    // The page of a recipe just found or received is shown in place of iPage. The icon of eRecipeEffect pops.
    // With ePageAnim it lies ready below the page before it, until SetTurnIn().
    static Ref<task_CombiPage> EntryPage(Ref<Menu_Combi> compMenuCombi, Ref<task_CombiMenu> compCombiMenu, Ref<zefaControl> compZefaControl,
                                         Template<> objPrefab, const List<Sprite>& sprReciprIcon_Array, Ref<Object> objOya, int iPage,
                                         eCM_PAGE_ANIM_DEF ePageAnim, RECIPE_NO_DEF eRecipeMain, RECIPE_NO_DEF eRecipeHakken,
                                         RECIPE_NO_DEF eRecipeEffect, RECIPE_NO_DEF eRecipeLoginBonus);
    static int                 GetPage_IconMax() { return RECIPE_ONE_PAGE_MAX; }

    void ReleaseCombiPage() { destroy(object); }
    void StartPage();    // with its discovery or its pop, if it has one
    int  GetPage() const { return m_iPage; }

    const List<COMBI_INFO>& GetIcons() const { return m_listCombieInfo; }

    // ---- Touches

    int           GetTask_TouchNo_Select() const;    // the icon on which a touch ended in this frame
    int           GetTask_TouchNo() const { return m_eState == eCM_TOUCH_STATE_DEF::KETTEI ? GetTask_TouchNo_Select() : NO_ICON; }
    RECIPE_NO_DEF GetTask_TouchNo_RecipeNo(int iTouchNo) const { return m_listCombieInfo[iTouchNo].m_eRecipe; }
    void          SetTouchIcon_Select(int iIconNo, eCM_TOUCH_STATE_DEF eState) { setAnim(iIconNo, eState); }
    void          SetTouchIcon_Select_All(eCM_TOUCH_STATE_DEF eState);
    void          SetTouchIcon_NonSelect(int iIconNo, eCM_TOUCH_STATE_DEF eState);
    void          SetTouchOn(bool bTouch_On);
    void          RestartButton();

    // ---- Coming and going

    void SetMoveAnim(eCM_PAGE_ANIM_DEF ePageAnim);                                      // one leaf rises
    void SetTurnIn();                                                                   // the leaf that stands comes down
    bool IsMoveAnim() const { return m_iProc == WAITING || m_iProc == TURNED_AWAY; }    // true when it is over
    void SetAnimIn();
    void SetAnimOut();
    bool IsAnimEnd() const { return m_iProc == WAITING || m_iProc == FADED_OUT; }

    void frame() override;

private:
    enum : int {
        MADE          = 0,
        WAITING       = 10,
        TURNING_IN    = 21,
        TURNING_AWAY  = 31,
        WAIT_FADE_IN  = 41,
        WAIT_FADE_OUT = 51,
        DISCOVERING   = 60,
        POPPING       = 70,
        FADED_OUT     = 80,
        TURNED_AWAY   = 99,
    };

    int                    getRecipeToPage(RECIPE_NO_DEF eRecipe) const;
    void                   entryIcons();
    void                   entryIcon(const COMBI_RECIPELIST_DATA& entry);
    Ref<task_SpriteButton> entryBoard(const COMBI_RECIPELIST_DATA& entry, bool hasResult);
    Ref<Object>            entryDish(RECIPE_NO_DEF eRecipe, Ref<Object> holder, vec3 position) const;
    Ref<Object>            entryPlaceholder(const COMBI_RECIPELIST_DATA& entry, Ref<Object> holder) const;
    void                   prepareShow(const COMBI_RECIPELIST_DATA& entry, Ref<Object> icon);

    Routine discover();
    Routine pop();
    void    endShow();

    void          setAnim(int iIconNo, eCM_TOUCH_STATE_DEF eState);
    void          fadeBoards(bool isIn);
    Ref<BookLeaf> leaf(bool isLeft) const;

    Ref<Menu_Combi>     m_compMenuCombi;
    Ref<task_CombiMenu> m_compCombiMenu;
    Ref<zefaControl>    m_compZefaControl;
    List<Sprite>        m_sprReciprIcon_Array;
    int                 m_iPage         = 0;
    RECIPE_NO_DEF       m_eRecipeMain   = RECIPE_NO_DEF::NONE;
    RECIPE_NO_DEF       m_eRecipeEffect = RECIPE_NO_DEF::NONE;
    bool                m_bCombiMode    = false;

    int                 m_iProc  = MADE;
    float               m_fFrame = 0;
    eCM_TOUCH_STATE_DEF m_eState = eCM_TOUCH_STATE_DEF::NONE;
    List<COMBI_INFO>    m_listCombieInfo;
    Ref<BookLeaf>       m_compLeaf_Turn;

    // A double plays the discovery or the pop, while the real icon sways unseen.
    Ref<Object> m_objSprite_RecipeIcon;
    Ref<Object> m_objSprite_Question, m_objSprite_Hakken;
    Ref<Object> m_objRecipeIconEffect;
};
