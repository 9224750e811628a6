// A menu's button with a caption. It pops in once the curtain is open, and leaves when it has been pressed.
#pragma once
#include "engine/Component.hpp"
#include "game/core/eZEFA_TEXT.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModel_Camera.hpp"

class ktFontText;
class task_CellFade;
enum class eCELLFADE_MODE;

enum class ZEFA_BUTTON_BD_DEF { WAIT, TOUCH, MAX };                     // which picture is shown
enum class ZEFA_BUTTON_MODE_DEF { NONE, IN, OUT, WAIT, TOUCH, MAX };    // NONE: away. WAIT: there

class zefaButton : public Component {
public:
    static constexpr float FRAME_ANIM_IN  = ktSysDef::ktCHG_FPS60(10);
    static constexpr float FRAME_ANIM_OUT = ktSysDef::ktCHG_FPS60(5);

    // Given by the template.
    bool              m_bZefaButtonUse = false;    // the caption is the following text
    eZEFA_TEXT        m_eZefaButton{};
    bool              m_bOpne_Start  = true;
    bool              m_bTouch_Start = false;
    bool              m_bDirectOpne  = false;    // is simply there
    bool              m_bNoneClose   = false;    // stays when pressed
    Ref<Object>       target;                    // who is told of a press; none: its own object
    std::string       functionName;              // the operation, which is given the button's object
    bool              m_bIncludeChildren = false;
    eMODEL_CAMERA_DEF m_eCamera          = eMODEL_CAMERA_DEF::e2D_LAST;
    List<Ref<Object>> m_objSprite_BD_Arrary;    // at rest, touched
    Ref<ktFontText>   m_compText;

    void SetButtonAnimIn();
    void SetButtonAnimOut();
    void SetButtonTouchOn(bool bOn) { m_bTouchProcOn = bOn; }
    void ReleaseZefaButton() { destroy(object); }

    bool                 IsButtonAnimEnd() const { return m_eMode == ZEFA_BUTTON_MODE_DEF::NONE || m_eMode == ZEFA_BUTTON_MODE_DEF::WAIT; }
    bool                 IsButtonTouch() const { return m_bTouchOn; }    // for one frame after a press
    ZEFA_BUTTON_MODE_DEF GetButtonMode() const { return m_eMode; }

    void created() override;
    void start() override;
    void frame() override;

private:
    enum : int { IDLE = 0, WAIT_CURTAIN = 5, APPEAR = 10, APPEARING = 11, LEAVE = 20, LEAVING = 21, STAY = 25, ACTIVE = 30 };

    Ref<Object> shownSprite() const { return m_objSprite_BD_Arrary[int(m_eBGMode)]; }
    void        showSprite(ZEFA_BUTTON_BD_DEF which);
    void        beginFade(eCELLFADE_MODE mode, float frames);
    void        endFade();

    void appear();
    void waitUntilThere();
    void leave();
    void waitUntilGone();
    void followFinger();
    void press();

    int                  m_sProc        = IDLE;
    bool                 m_bTouchProcOn = false, m_bTouchOn = false;
    ZEFA_BUTTON_MODE_DEF m_eMode   = ZEFA_BUTTON_MODE_DEF::NONE;
    ZEFA_BUTTON_BD_DEF   m_eBGMode = ZEFA_BUTTON_BD_DEF::WAIT;
    Ref<task_CellFade>   m_clsCellFade_Button;
};
