// The recipe's steps as a row of icons, with marks that show how far it is cooked. A touch chooses a step, lifting the finger takes it.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"
#include "game/core/ktFileIO_ASync.hpp"

class Camera;
class task_CellFade;
struct Drag;

enum class eMGSI_TOUCH_STATE_DEF { NONE, STAY, SELECT, KETTEI, MAX };    // KETTEI: decided
enum class eMGSI_TOUCH_ANIM_INOUT_DEF { NONE, IN, OUT, MAX };
enum class eMGSI_MARK { NONE, BAR_OFF, BAR_ON, BASE_OFF, BASE_ON, MAX };

class Menu_GameSelect_Icon : public Component {
public:
    // Lengths within the row, which is enlarged as a whole.
    static constexpr float MG_SELECT_ICON_POS_Y       = -250;
    static constexpr float MG_SELECT_ICON_SCALE       = 2.1f;
    static constexpr float MG_SELECT_ICON_WIDTH       = 64;
    static constexpr float MG_SELECT_ICON_COLLIDE_LEN = 50;
    static constexpr vec3  VEC_SCA_MGICON{0.65f, 0.65f, 1};
    static constexpr float BAR_SIZE_X = 48;
    static constexpr vec3  MG_MARK_SCA{0.5f, 0.5f, 1};
    static constexpr float MG_MARK_BAR_Y = -20, MG_MARK_BASE_Y = -20;
    static constexpr float MG_MARK_BAR_Z = 10, MG_MARK_BASE_Z = 9, MG_MARK_BASE_SEL_Z = 3;

    // Times in 60ths of a second.
    static constexpr float FRAME_ANIM_IN         = 10;
    static constexpr float FRAME_ICON_INOUT      = 10;    // half a pulse of the chosen icon
    static constexpr float FRAME_ANIM_IN_MARK    = 30;    // half a blink of the cursor
    static constexpr float FRAME_ANIM_IN_MARKBAR = 60;    // the bar grows to the present step

    static constexpr float YURAYURA_SPEED_ROT_Z = 22.5f, YURAYURA_PARA_ROT_Z_START = -22.5f, YURAYURA_PARA_ROT_Z_END = 22.5f;

    // Given by the template.
    Template<>   m_objMGIconBase;    // its part "picture" gets the mini-game's sprite; "iced" shows while it can be touched
    Template<>   m_objCheck;
    List<Sprite> m_prefabMark;    // by eMGSI_MARK
    float        m_fRotXSpeedModifier = 1, m_fRotYSpeedModifier = 1;

    void LoadIcon();    // enter the icons when ktFileIO_ASync is done
    void EntryIcon(bool bPractice);
    void EntryIcon_Normal(vec3 vec3Pos, vec3 vec3Sca, eSYS_LAYER_DEF eLayer);    // only to look at: no marks, no touches
    void DestroyIcon();

    Ref<Object> GetMGIconObj(int iIndex) const;

    int  IsSelectIcon() const { return m_sTouchNo; }    // a step, or -1
    int  IsKetteiIcon() const { return m_eState == eMGSI_TOUCH_STATE_DEF::KETTEI ? m_sTouchNo : -1; }
    void RestartSelectIcon();
    void SetButtonTouchOn(bool bTouchProcOn) { m_bTouchProcOn = bTouchProcOn; }
    void EntryCursor(int iIndex);
    void ReleaseCursor(int iIndex);

    void SetTask_GSIcon_Out() { m_eAnimInOut = eMGSI_TOUCH_ANIM_INOUT_DEF::OUT; }
    bool IsAnimEnd() const { return m_eAnimInOut == eMGSI_TOUCH_ANIM_INOUT_DEF::NONE; }

    void start() override;
    void frame() override;
    void switchedOn() override;
    void switchedOff() override;

private:
    enum : int {
        WAIT_ENTRY = 0,
        COME_IN    = 1,
        BEGIN_BAR  = 2,
        GROW_BAR   = 3,
        OFFER      = 5,
        TAKE_TOUCH = 10,
        BEGIN_OUT  = 50,
        GO_OUT     = 51,
        GONE       = 52,
        ON_SHOW    = 80,
    };

    bool        isPlayed(int iIndex) const;
    bool        isOffered(int iIndex) const;
    void        setAnimIn();
    void        setAnimOut();
    void        endComingIn();
    void        entryMark();
    Ref<Object> newMark(eMGSI_MARK eMark, vec3 vec3Pos) const;
    void        growBar();
    void        offer();
    void        setIconAnim();
    void        pulse(int iIndex);
    void        stopPulse();
    void        sway(Ref<Object> objIcon) const;

    void OnDragging(const Drag& drag);
    bool isTouchMove() const;
    void takeTouch();
    void touchBegan();
    int  touchedIcon() const;
    void dropSelection();

    int   m_sProc    = WAIT_ENTRY;
    float m_fFrame   = 0;
    int   m_sTouchNo = -1;
    bool  m_bStart = false, m_bPractice = false, m_bNoraml = false, m_bTouchProcOn = false;
    vec2  m_vec2OrbitSpeed{0};    // of the last drag

    eMGSI_TOUCH_STATE_DEF      m_eState     = eMGSI_TOUCH_STATE_DEF::NONE;
    eMGSI_TOUCH_ANIM_INOUT_DEF m_eAnimInOut = eMGSI_TOUCH_ANIM_INOUT_DEF::NONE;

    LoadedList<Sprite> m_clsFileData_Array;
    List<Ref<Object>>  m_listItem_Entry, m_listMark;
    Ref<Object>        m_objOya, m_objMark_Oya, m_objCursor, m_objMark_Bar;
    Ref<task_CellFade> m_compCellFade_Select;
    Ref<Camera>        m_camera2D;
};
