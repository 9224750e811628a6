// Zefa asks what the player would like: to cook, the news or the options.
// The buttons of the games service and of the social pages are there only where something stands behind them.
#pragma once
#include "engine/Component.hpp"

class ktFontText;
class task_SpriteButton;
class zefaControl;
class ZefaMessageEx;

enum class eTOP_SELECT_BUTTON { NONE, OSHIRASE, ORYOURI, OPTION, GAMECENTER, GOOGLE };    // news, cooking, options, trophies, sign-in
enum class eTOP_SELECT_BUTTON_SNS { NONE, TWITTER, FACEBOOK, MAX };

class Menu_TopMenu : public Component {
public:
    static constexpr float FRAME_WAIT_END = 60;    // Zefa's joy over the choice
    static constexpr float FRAME_ANIM_NEW = 15;
    static constexpr float ZEFA_MESSAGE_X = -240, ZEFA_MESSAGE_Y = -215;

    // Given by the scene. The lists go by their enumerations; caption 0 is the heading.
    List<Ref<task_SpriteButton>> m_compSpButton_Array, m_compSpButtonSNS_Array;
    List<Ref<ktFontText>>        m_compFontText_Array;
    Ref<Object>                  m_objAnchor_TopRight;
    Template<>                   m_prefabButton_Google, m_prefabButton_GC;
    Ref<Object>                  m_objNew;

    void created() override;
    void start() override;
    void frame() override;

private:
    enum : int {
        OPEN           = 0,
        WAIT_OPEN      = 1,
        BUTTONS_IN     = 2,
        WAIT_BUTTONS   = 3,
        CHOOSE         = 10,
        SHOW_TROPHIES  = 20,
        AFTER_TROPHIES = 21,
        SIGN_IN        = 30,
        WAIT_SIGN_IN   = 31,
        AFTER_SIGN_IN  = 32,
        SHOW_SOCIAL    = 50,
        AFTER_SOCIAL   = 51,
        WAIT_TROPHY_IN = 60,
        CLOSE          = 80,
        WAIT_CLOSED    = 81,
        LEAVE          = 99,
        DONE           = 100,
    };

    void bringButtonsIn();
    void entryNew();
    bool areButtonsAtRest() const;
    void setZefaMessage();
    void choose();
    void take(eTOP_SELECT_BUTTON eChoice);
    void chooseAgain();
    void setTouch(bool bOn);
    void leave();
    void goTo(int step);

    eTOP_SELECT_BUTTON     isTouchButton() const;
    eTOP_SELECT_BUTTON_SNS isTouchButton_SNS() const;

    int                    m_iProc         = OPEN;
    float                  m_fFrame        = 0;
    eTOP_SELECT_BUTTON     m_eButtonSelect = eTOP_SELECT_BUTTON::NONE;
    eTOP_SELECT_BUTTON_SNS m_eButton_SNS   = eTOP_SELECT_BUTTON_SNS::NONE;
    bool                   m_bGooleCheck   = false;    // the trophy button waits for a sign-in

    Ref<zefaControl>       m_compZefaControl;
    Ref<ZefaMessageEx>     m_compZefaMessage;
    Ref<task_SpriteButton> m_compSpButton_GC, m_compSpButton_Google;
};
