// The developers' menu, where  ./play --debug  begins: pages of buttons that open other pages, menus and mini-games.
// The variant is chosen with the scene's plus and minus buttons. The left Shift key starts a game through the curtain.
#pragma once
#include "engine/Component.hpp"
#include <string_view>

class task_SpriteButton;

class zefaDBMenu : public Component {
public:
    static constexpr int   DEBUG_MENU_HEIGHT = 7;    // buttons in a column
    static constexpr float BUTTON_TOP_X = 320, BUTTON_TOP_Y = -45;
    static constexpr float BUTTON_TOP_W = 480, BUTTON_TOP_H = 90;
    static constexpr float BUTTON_SCALE_X = 1.5f, BUTTON_SCALE_Y = 3, BUTTON_SCALE_Z = 1;

    Template<>             s_obj_Button_Res;
    Ref<Object>            s_obj_Anchor;
    Ref<task_SpriteButton> m_compButtonChallenge;

    void start() override;
    void frame() override;
    void OnButton(Ref<Object> obj);    // told by the page's buttons

    static int chgStrToNumber(std::string_view scene);    // the mini-game's true number; 0: it is none

private:
    enum : int { BUILD = 0, OPEN_CURTAIN = 1, WAIT_CURTAIN = 2, CHOOSE = 10, CHANGE_PAGE = 20, START = 90, RUN = 91, ENDED = 100 };
    enum class eDEBUG_MENU_MODE { NONE, MENU, JUMP };

    struct DEBUG_MENU_PROC {
        int              m_sProc = BUILD;
        eDEBUG_MENU_MODE m_eMode = eDEBUG_MENU_MODE::NONE;
        std::string      m_strScene;
        int              m_iTblIndex = 0;
    };

    void entryButton(int iPage);
    void choose();
    bool startScene();

    DEBUG_MENU_PROC   m_clsProc;
    List<Ref<Object>> m_listButton;
};
