// The trophy case. From the recipe book, the player looks round in it. After each dish it is passed on the way back to the book:
// it counts that dish for the quests and shows the trophies just won, if there are any.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/Menu/Jisseki/Menu_JissekiTbl.hpp"
#include "game/core/ktSysDef.hpp"

class Menu_JissekiButton;
class Menu_JissekiWindow;
class eff_PT_AreaKira;
class ktFontText;
class ktMenu_Root;
class task_SpriteButton;

enum class eJISSEKI_MENU_PROC {
    _PRE_READY,
    _BROWSE_READY,
    _BROWSE_WAIT_CURTAIN_OPEN,
    _BROWSE_WAIT,
    _BROWSE_WAIT_OPEN_WINDOW,
    _BROWSE_WAIT_APP_WINDOW,
    _BROWSE_WAIT_CLOSE_WINDOW,
    _GET_READY,
    _GET_WAIT_CURTAIN_OPEN,
    _GET_WAIT,
    _GET_WAIT_OPEN_WINDOW,
    _GET_WAIT_OPEN_DIRECTION,
    _GET_WAIT_APP_WINDOW,
    _GET_WAIT_CLOSE_WINDOW,
    _PRE_CURTAIN_CLOSE,
    _WAIT_CURTAIN_CLOSE,
    _END,
};

class Menu_JissekiMenu : public Component {
public:
    // The case, filled row by row from the top left.
    static constexpr int   c_iNum_PutYoko = 5, c_iNum_PutTate = 4;
    static constexpr float c_fPosX_Start = -240, c_fPosY_Start = 120;
    static constexpr float c_fSpaceX = 120, c_fSpaceY = 90;
    static constexpr vec3  c_vec3Pos_SpInit{0, 0, -1};
    static constexpr vec3  c_vec3Pos_Window{0, 0, -5};

    // In 60ths of a second.
    static constexpr float c_fFrm_AreaKira       = 16;                               // between two sparkles
    static constexpr float c_fFrm_SeIntervalInit = ktSysDef::_FPS_UPDATE * 1.25f;    // before the first new trophy
    static constexpr float c_fFrm_SeInterval     = ktSysDef::_FPS_UPDATE * 2;        // its fanfare
    static constexpr float c_fFrm_NextInterval   = ktSysDef::_FPS_UPDATE;            // after that, until the next comes by itself

    // Given by the scene.
    Template<>             m_resButton, m_resWindow;
    Ref<ktFontText>        m_cmpFontTitle;
    Ref<Object>            m_objLinkedTitleIcon;
    Ref<task_SpriteButton> m_cmpGoButton;
    Ref<eff_PT_AreaKira>   m_cmpLinkedAreaKira;
    Ref<ktMenu_Root>       m_cmpLinkedMenuRoot;

    eJISSEKI_MENU_PROC      GetProc() const { return m_eProc; }
    Ref<Menu_JissekiButton> GetButton(eJISSEKI_LIST e) const { return m_cmpLinkedButtons[int(e)]; }

    void created() override;
    void frame() override;

private:
    using enum eJISSEKI_MENU_PROC;

    void preReady();
    void browse();
    void getReady();
    void celebrate();
    void waitForNext();

    void CountingBrowseJisseki();
    void CountingGetJisseki();
    void AppCheckToIcon();
    void DisAppCheck_GetNow();
    void AppCheckOne(eJISSEKI_LIST e);

    void openWindow(eJISSEKI_LIST e, bool isWon);
    void setTouch(bool bOn);
    bool isLastShown() const { return m_iAppGetWindow == std::ssize(m_eList_GetJisseki); }

    eJISSEKI_MENU_PROC            m_eProc = _PRE_READY;
    List<Sprite>                  m_resSpIcons;
    List<Ref<Menu_JissekiButton>> m_cmpLinkedButtons;
    Ref<Menu_JissekiWindow>       m_cmpWindow;
    List<eJISSEKI_LIST>           m_eList_BrowseJisseki;    // all that are won
    List<eJISSEKI_LIST>           m_eList_GetJisseki;       // with the last dish
    int                           m_iAppGetWindow = 0;      // so many of those have been shown
    float                         m_fCounter      = 0;
};
