#pragma once
#include "engine/Component.hpp"
#include "game/input/ktInput.hpp"

class Camera;
class ktFontText;
class task_CellFade;
enum class SE;
enum class FONTTEXT_COLOR;
enum class eMODEL_CAMERA_DEF;
enum class eSYS_LAYER_DEF;

NAMED_ENUM(BUTTON_MODE_DEF, NONE, IN, OUT, WAIT, TOUCH, MAX)    // hidden, growing, shrinking, shown
NAMED_ENUM(BUTTON_TYPE_DEF, ON, OFF, NOTOUCH, MAX)              // looks pressed, released, switched off
NAMED_ENUM(BUTTON_SE_DEF, NONE, KETTEI, CANCEL, ERROR, MAX)     // sounds like nothing, yes, back, "not now"

// The touch button of every menu; its own object carries the collider. Its owner asks in each frame whether it was touched:
// an answer holds until the button's next frame. A new button is hidden and takes no touches: SetButtonAnimIn(), SetButtonTouchOn(true).
class task_SpriteButton : public Component {
public:
    vec4  COL_SELECT_ON{0.7f, 0.7f, 0.7f, 1};    // pressed, when there is no picture for that
    vec4  COL_SELECT_OFF{1};
    vec4  COL_SELECT_NOTOUCH{0.5f, 0.5f, 0.5f, 1};
    vec4  COL_SELECT_ERROR{0.7f, 0.7f, 0.7f, 1};
    float FRAME_ANIM_IN     = 10;
    float FRAME_ANIM_OUT    = 10;
    float FRAME_ANIM_ACTION = 15;    // half a breath

    // Given by the template; only the first is needed.
    Ref<Object>     m_objSprite, m_objSprite_On;    // released, pressed
    Ref<Object>     m_objIcon, m_objIcon_On;
    Ref<ktFontText> m_compFontText, m_compFontText_On;

    bool              m_bOpne_Start      = false;    // comes by itself once the curtain is open, and takes touches
    bool              m_bStart_InputOff  = false;    // ... but not those
    bool              m_bDef_Open        = false;    // is there from the start, without growing
    bool              m_bDef_TouchOn     = false;    // takes touches from the start
    bool              m_bTouchEndAnim    = false;    // stays when it was touched
    bool              m_bFreeTouch       = false;    // ... and can be touched again
    bool              m_bColorOff        = false;    // is never tinted
    bool              m_bCol_ErrorColOff = false;    // not grey, though it sounds like an error
    BUTTON_SE_DEF     m_eButton_SeNo     = BUTTON_SE_DEF::KETTEI;
    eMODEL_CAMERA_DEF m_eCamera;    // that it is touched through; eMAX: the one that draws it

    task_SpriteButton();

    // Without a layer: on eL_2D_LAST.
    static Ref<task_SpriteButton> EntrySpriteButton(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vecPos, vec3 vecSca = vec3(1));
    static Ref<task_SpriteButton> EntrySpriteButton(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vecPos, vec3 vecSca,
                                                    eSYS_LAYER_DEF eLayer, Ref<Object> objSprite = {}, Ref<Object> objSprite_On = {});
    static Ref<task_SpriteButton> EntrySpriteButton_AddComp(Ref<Object> objIcon, Ref<Object> objSprite);
    static int                    GetSpriteButtonTouch() { return s_iTouch_SpAll; }
    void                          ReleaseSpriteButton() { destroy(object); }

    // Touches
    bool            IsButtonTouch() const;           // the finger was lifted on it
    bool            IsButtonTouch_Select() const;    // a finger is on it, or was lifted there
    bool            IsButtonTouchError() const;      // lifted on a button that says "not now"; the two above stay false then
    bool            IsButtonTouch_SetOff() const;    // lifted on it while it takes no touches
    TOUCH_STATE_DEF GetButtonTouchStatus() const { return m_eTouchOn; }
    bool            GetButtonTouchOn() const { return m_bTouchProcOn; }
    void            SetButtonTouchOn(bool bTouchProcOn);
    void            SetButtonTouchOn_Col(bool bTouchProcOn);    // and grey while off
    void            SetButtonTouchOn_Lock(bool bTouchProcOn_Lock) { m_bTouchProcOn_Lock = bTouchProcOn_Lock; }
    void            SetMultiTouchOff(bool bMultiTouchOff) { m_bMultiTouchOff = bMultiTouchOff; }    // not where buttons overlap
    void            SetPauseUseOn(bool in_bPauseUseOn) { m_bPauseUseOn = in_bPauseUseOn; }
    void            SetPara_TouchEndAnim(bool bTouchEndAnim) { m_bTouchEndAnim = bTouchEndAnim; }
    void            SetButtonFreeTouch(bool bFreeTouch) { m_bFreeTouch = bFreeTouch; }
    void            RestartButton();

    // Coming and going
    void            SetOpne_Start(bool bOpne_Start) { m_bOpne_Start = bOpne_Start; }    // these two before its first frame
    void            SetDef_Open(bool in_bDef_Open) { m_bDef_Open = in_bDef_Open; }
    void            SetButtonAnimIn();
    void            SetButtonAnimOut();
    void            SetAnimSkip();
    void            SetButtonAnimAction();    // it breathes from its next coming on
    void            SetButtonAnimActionStop();
    bool            IsStart() const { return m_sProc != HIDDEN; }
    bool            IsButtonAnimEnd() const { return IsButtonWait() || m_eMode == BUTTON_MODE_DEF::NONE; }
    bool            IsButtonWait() const { return m_eMode == BUTTON_MODE_DEF::WAIT; }
    BUTTON_MODE_DEF GetButtonMode() const { return m_eMode; }

    // Looks
    Ref<Object>     GetObj_On() const { return m_objSprite_On; }
    Ref<Object>     GetObj_Off() const { return m_objSprite; }
    Ref<ktFontText> GetFontText() const { return m_compFontText; }
    Ref<ktFontText> GetFontText_On() const { return m_compFontText_On; }
    void            SetButtonTex(Ref<Object> objSprite, Ref<Object> objSprite_On);    // an empty one stays as it is
    void            SetText(std::string_view strName);
    void            SetTextColor(FONTTEXT_COLOR eCol);
    void            SetColor(vec4 col);
    void            SetLayer(eSYS_LAYER_DEF eLayer);
    void            SetButtonTouch_DirectOnOff(bool bOnOff);
    void            SetPara_ColorOff(bool bColorOff) { m_bColorOff = bColorOff; }

    // Sounds: one when it has been held for a moment, one when the finger is lifted (kettei)
    void SetButtonSE(BUTTON_SE_DEF eButton_SeNo, bool bCol_ErrorColOff = false);
    void SetButtonSE(BUTTON_SE_DEF eButton_SeNo, bool bCol_ErrorColOff, SE eSENoSelect, SE eSENoKettei);
    void SetButtonSeTouchOnly(bool bSeTouchOnly) { m_bSeTouchOnly = bSeTouchOnly; }
    void PlayButtonSE(bool bKettei);

    void created() override;
    void start() override;
    void frame() override;

private:
    enum : int {
        HIDDEN         = 0,
        WAIT_CURTAIN   = 5,
        SCALE_IN       = 10,
        WAIT_SCALE_IN  = 11,
        SCALE_OUT      = 20,
        WAIT_SCALE_OUT = 21,
        ACTIVE         = 30,
        WAIT_CHATTER   = 31,
        DECIDED        = 80,
    };

    void beginScaleIn();
    void beginScaleOut();
    void scale(bool isIn);
    bool hasScaled();
    void beginAction();
    void checkTouch();
    void hold(TOUCH_STATE_DEF phase);
    void decide();
    bool isHit(const TPData& tpd) const;
    void showPressed(bool isPressed);
    void setColor(BUTTON_TYPE_DEF eType);
    void setColorReleased();
    void setColorBase();

    static inline int s_iTouch_SpAll = 0;    // frames that any button has been held

    int             m_sProc       = HIDDEN;
    BUTTON_MODE_DEF m_eMode       = BUTTON_MODE_DEF::NONE;
    BUTTON_TYPE_DEF m_eButtonType = BUTTON_TYPE_DEF::OFF;
    TOUCH_STATE_DEF m_eTouchOn{}, m_eTouchOn_SetOff{};    // of this frame
    float           m_fFrame_Wait = 0;

    bool m_bStartFunc = false, m_bTouchProcOn = false, m_bTouchProcOn_Lock = false;
    bool m_bActionOn = false, m_bPauseUseOn = false, m_bMultiTouchOff = false, m_bSeTouchOnly = false;

    BUTTON_SE_DEF m_eButton_SeNo_Wk = BUTTON_SE_DEF::NONE;
    SE            m_eSeNo_Select, m_eSeNo;

    Ref<Camera>        m_camera2D;
    Ref<task_CellFade> m_clsCellFade_Button, m_clsCellFade_Action;
    vec3               m_vec3Sca_Base{1};
};
