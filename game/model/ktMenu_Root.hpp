// A menu's fixed buttons. The first press locks them all and sends them away; the menu asks Get_ButtonTouch which it was.
#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

class task_SpriteButton;
class zefaButton;

enum class KT_MENU_ROOT_BUTTON { NONE, KETTEI, MODORU, RENSYU, RETURN, END };    // decide, back, practise; the return button or back key
enum class KT_MENU_ROOT_BUTTON_SP { RETURN, END };

struct CLS_MENU_ROOT {
    List<Ref<zefaButton>>        m_compZefaButton_Array;      // decide, back, practise
    List<Ref<task_SpriteButton>> m_compSpriteButton_Array;    // the first is the return button and must be there
    bool                         m_bAutoClose = false;
};

class ktMenu_Root : public Component {
public:
    CLS_MENU_ROOT m_clsButton;

    KT_MENU_ROOT_BUTTON Get_ButtonTouch() const { return m_eButton_Select; }    // stays until the buttons come in again
    void                Set_ButtonAnimIn();
    void                Set_ButtonAnimIn(KT_MENU_ROOT_BUTTON_SP eButtonSp);
    void                Set_ButtonAnimOut();
    bool                Is_ButtonAnimEnd();
    void                SetButtonTouch(bool bOn);
    void                SetLayer(eSYS_LAYER_DEF eLayer);    // of the sprite buttons

    void frame() override;

private:
    enum : int { WATCHING = 0, APPEARING = 20, LEAVING = 80, FINISHED = 99 };

    template <class Visit> void forButtons(Visit visit);
    bool                        takeCaptionPress();
    bool                        takeSpritePress();
    bool                        takeBackKey();

    KT_MENU_ROOT_BUTTON m_eButton_Select = KT_MENU_ROOT_BUTTON::NONE;
    int                 m_sProc          = WATCHING;
};
