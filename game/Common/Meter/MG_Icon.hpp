// A round marker on the common 2D layer that opens, waits for a tap and closes. What the tap means is the mini-game's business.
#pragma once
#include "engine/Component.hpp"
#include "game/core/defineApl.hpp"

class Animator;
class MG_Line;

// clang-format off
NAMED_ENUM(_MG_ICON_TYPE_DEF,
    _MG_ICON_TYPE_PUSH_TO_CLOSE,
    _MG_ICON_TYPE_ONLY_PUSH,          // wobbles, then waits again
    _MG_ICON_TYPE_NOT_PUSH,
    _MG_ICON_TYPE_PUSH_AND_WAIT,      // stays pressed
    _MG_ICON_TYPE_SWITCH,             // answers once, until it is restarted
    _MG_ICON_TYPE_SWITCH_CONTINUE,    // the same, but a pulse that has begun runs to its end
    _MG_ICON_TYPE_TIMER,              // its picture grows; a tap closes it
    _MG_ICON_TYPE_MAX)

enum class _MG_ICON_PROC_DEF {
    _MG_ICON_PROC_OPEN_DELAY, _MG_ICON_PROC_OPEN, _MG_ICON_PROC_WAIT, _MG_ICON_PROC_FREEZE, _MG_ICON_PROC_TOUCH, _MG_ICON_PROC_CLOSE,
    _MG_ICON_PROC_END, _MG_ICON_PROC_MAX };

// Each is named like its file: whole icons, other looks for their base, and pictures to put in.
NAMED_ENUM(eRES_MG_ICON_BASE_PROP, MG_Icon, MG_Icon_01, MG_Icon_02, MG_UpperIcon, MG_UpperIcon_01, MG_UpperIcon_02, _MAX)
NAMED_ENUM(eRES_MG_ICON_MODEL_PROP, MG_info_02_00, MG_info_02_01, MG_info_03_00, _MAX)
NAMED_ENUM(eRES_MG_ICON,
    iconMG_yaji,
    icon_MG003_01_00, icon_MG003_02_00, icon_MG003_04_00, icon_MG003_05_00, icon_MG003_08_00, icon_MG003_09_00, icon_MG003_10_00,
    icon_MG003_17_00, icon_MG003_21_00, icon_MG003_22_00, icon_MG003_23_00, icon_MG003_24_00, icon_MG003_25_00, icon_MG003_26_00,
    iconMG059_00, iconMG059_01, iconMG059_02, iconMG059_04, iconMG059_05, iconMG059_06, iconMG059_07, iconMG059_08, iconMG059_23,
    iconMG059_30, iconMG059_31, iconMG059_32, _MAX)
// clang-format on

using enum _MG_ICON_TYPE_DEF;    // the names tell their family themselves

class MG_Icon : public Component {
public:
    static constexpr int  sc_iIconMax = 16;
    static constexpr vec3 s_EndSwitchPos{-350, -210, defineApl::Z_MG_ICON};
    static constexpr vec3 c_vec3IntoIconPosition{0, 0, -1};

    // In 60ths of a second.
    static constexpr float c_fIconAppFrame     = 8;    // opening and closing
    static constexpr float c_fIconExpandFrame2 = 8;    // the answer to a tap
    static constexpr float c_fIconTimerMin     = 5;
    static constexpr float c_fIconExpand       = 0.125f;    // how much of its size a pulse takes

    // Given by the template.
    Template<>        m_resBaseIcon, m_resIntoIcon;
    vec3              m_vec3InitPosition{0};
    _MG_ICON_TYPE_DEF m_eType           = _MG_ICON_TYPE_PUSH_TO_CLOSE;
    float             m_fDelayFrame     = 0;
    float             m_fMaxExpandScale = 1;
    float             m_fMaxExpandFrame = 15;    // of one pulse
    int               m_ifreepassF      = 0;     // 1: opens and answers also while no game is being played
    bool              m_bTpJustOnly     = false;

    static Template<> LoadMGIconBase(eRES_MG_ICON_BASE_PROP e);
    static Template<> LoadMGIconModel(eRES_MG_ICON_MODEL_PROP e);
    static Template<> LoadMGIconResource(eRES_MG_ICON e);

    // The position counts in the world.
    static Ref<Object>  Entry(Template<> in_resIconObject, Ref<Object> in_objParent, vec3 in_vec3Position, float frm = 0);
    static Ref<Object>  Entry(Template<> in_resIconObject, vec3 in_vec3Position, float frm = 0);
    static Ref<MG_Icon> GetComponent(Ref<Object> obj) { return obj->get<MG_Icon>(); }
    static vec3         GetEndSwitchPos() { return s_EndSwitchPos; }

    void ChangeBaseIcon(Template<> in_resBaseIcon);    // before its first frame
    void SetIntoIcon(Template<> in_resIcon);
    void SetIntoIconBodyScale(float scl);
    void SetIntoIconScale(float x, float y) { object->scale = {x, y, object->scale.z}; }
    void SetColliderSize(float x, float y);
    void SetJustTouch() { m_bTpJustOnly = true; }
    void SetType(_MG_ICON_TYPE_DEF in_eType, bool restart = false);
    void SetIntoIconWaitExpandFrame(float in_fFrame) { m_fMaxExpandFrame = in_fFrame; }
    void SetIntoIconExpandEnable(bool in_bEnable) { m_bExpand = in_bEnable; }
    void SetTimerTime(float in_fTime) { m_fTimerMax = std::max(in_fTime, c_fIconTimerMin); }

    void DimWhileLocked();    // from now on it is dim for as long as it is NOT_PUSH

    void PointAt(Ref<MG_Line> hand);    // a tapping hand (MG_LINE_PAT_TOUCH) comes in beside the picture, and its ring counts as the icon

    _MG_ICON_TYPE_DEF GetIconType() const { return m_eType; }

    // Ask once in every frame: true when it has been tapped. An icon that a tap closes goes by itself.
    bool pCheckIntoIcon() { return pCheckIntoIcon_Com(0); }
    bool pCheckIntoIcon_FingerNo(int in_FingerNum) { return pCheckIntoIcon_Com(in_FingerNum); }
    bool pCheckIntoIcon_Com(int in_FingerNum);

    // The owner waits for the end, and releases.
    void CloseIntoIcon();
    bool IsCloseIntoIconEnd() const { return m_eProc == _MG_ICON_PROC_END; }
    void Release() { destroy(object); }

    // ---- The same for icons that go by the number of a slot

    static inline List<Ref<Object>> s_objIntoIcons = List<Ref<Object>>(sc_iIconMax);

    static void Initialize() { s_objIntoIcons.assign(sc_iIconMax, {}); }
    static void Finalize();

    static Ref<Object> Entry(int no, Template<> in_resIconObject, vec3 in_vec3Position, float frm = 0);    // closes the one before
    static bool        IsIntoIconBufferFree(int no) { return !s_objIntoIcons[no] || isLeaving(s_objIntoIcons[no].get()); }

    static void ChangeBaseIcon(int no, Template<> in_resBaseIcon);
    static void SetIntoIcon(int no, Template<> in_resIcon);
    static void SetIntoIconBodyScale(int no, float scl);
    static void SetIntoIconScale(int no, float x, float y);
    static void SetJustTouch(int no);
    static void SetType(int no, _MG_ICON_TYPE_DEF in_eType, bool restart = false);
    static void SetIntoIconWaitExpandFrame(int no, float in_fFrame);
    static void SetIntoIconExpandEnable(int no, bool in_bEnable);
    static void SetTimerTime(int no, float in_fTime);
    static void DimWhileLocked(int no);
    static void PointAt(int no, Ref<MG_Line> hand);
    static void CloseIntoIcon(int no);    // it goes by itself

    static _MG_ICON_TYPE_DEF GetIconType(int no);

    static bool CheckIntoIcon(int no = 0) { return CheckIntoIcon_Com(no, 0); }
    static bool CheckIntoIcon_FingerNo(int no, int in_FingerNum) { return CheckIntoIcon_Com(no, in_FingerNum); }
    static bool CheckIntoIcon_Com(int no, int in_FingerNum);
    static int  CheckIntoIcon_Finger(int in_FingerNum = 0);    // the first slot that is tapped, or -1

    void start() override;
    void frame() override;

private:
    using enum _MG_ICON_PROC_DEF;

    static Ref<MG_Icon> inSlot(int no);
    static Ref<MG_Icon> expectedInSlot(int no);

    void waitToOpen();
    void open();
    void growPicture();
    void waitForTap();
    void pulse();
    void answerTap();
    void shrink();

    bool isInPlay() const;
    bool isTouched(int finger) const;
    bool isClosing() const { return m_eProc == _MG_ICON_PROC_CLOSE || m_eProc == _MG_ICON_PROC_END; }
    void beginClose();
    void waitAgain();
    void hangPicture(float scale);
    void setSize(float share);
    void showWhetherLocked();

    Ref<Object>       m_objBaseIcon, m_objIntoIcon;
    Ref<Animator>     m_cmpAnimator;    // plays the press
    Ref<MG_Line>      m_cmpHand;        // points at it
    vec2              m_vec2Ring{0};    // ... from here
    _MG_ICON_PROC_DEF m_eProc  = _MG_ICON_PROC_OPEN_DELAY;
    float             m_fFrame = 0, m_fFrame2 = 0, m_fTimerMax = 0;
    float             m_fScl_IconBody = 1;
    bool              m_bCheckEnable = false, m_bExpand = true, m_bAutoRelease = true, m_bDimsLocked = false;
};
