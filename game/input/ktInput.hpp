// The touches of this frame, taken by the root object before anyone else looks. Without a finger, the mouse is slot 0.
#pragma once
#include "engine/Component.hpp"
#include "game/input/MGMULTI_NO_DEF.hpp"
#include <array>

enum class TouchPhase;

NAMED_ENUM(TOUCH_STATE_DEF, NONE, BEGAN, MOVED, STATIONARY, ENDED, CANCELED, MAX)

struct TPData {
    bool            m_bTouchOn       = false;    // held: the finger is down. Edge: it came in this frame
    bool            m_bTouchOn_Ended = false;    // edge: it left in this frame. Held: the mouse's button did
    vec3            m_vec3Touch{0};              // pixels from the bottom left; stays readable when the finger has left
    TOUCH_STATE_DEF m_eStatus = TOUCH_STATE_DEF::NONE;
};

class ktInput : public Component {
public:
    static constexpr int TOUCH_MAX = 5;
    static int           GetTpMax() { return TOUCH_MAX; }

    // A slot is a place in the list of touches, not a finger. The records are the live ones, and the next frame writes over them.
    // Nobody touches anything while the game is paused, nor once a mini-game's time or play is over.
    static TPData& GetTpDat(int iTouchNo = 0);        // held
    static TPData& GetTpDatJust(int iTouchNo = 0);    // edge
    static TPData& GetTpDatBf(int iTouchNo = 0);      // held, in the frame before
    static TPData& GetTpDat_Multi(MGMULTI_NO_DEF eMGMulti_No);

    static bool IsTpDat(int iTouchNo) { return GetTpDat(iTouchNo).m_bTouchOn; }
    static bool IsTpDatJust(int iTouchNo) { return GetTpDatJust(iTouchNo).m_bTouchOn; }
    static bool IsTpDatJust_Ended(int iTouchNo) { return GetTpDatJust(iTouchNo).m_bTouchOn_Ended; }
    static bool IsTpDat();    // these three: in any slot
    static bool IsTpDatJust();
    static bool IsTpDatJust_Ended();
    static int  GetTpDatUse();    // how many are down

    // For what answers in a pause too.
    static TPData& GetTpDat_NotPauseCheck() { return s_strTPData_Normal[0]; }
    static TPData& GetTpDatJust_NotPauseCheck() { return s_strTPData_Just[0]; }

    static void enableMultiTouchMode();
    static void disableMultiTouchMode();
    static bool getMultiTouchMode();

    // 1: the finger is farther than r from the centre, in a direction from rmin to rmax (degrees, -180 to 180); else -1.
    static int ktCheckTpLine(float cx, float cy, float r, float rmin, float rmax, int iTouchNo = 0);

    void created() override;
    void Run();

private:
    using Slots = std::array<TPData, TOUCH_MAX>;

    static TPData&         noTouch();
    static TPData&         gated(Slots& slots, int iTouchNo);
    static TOUCH_STATE_DEF getStatus(TouchPhase eStatus);
    static void            setStatus(Slots& strTPData_Array, bool bModeJust);
    static bool            Check_NotTouchTiming();

    static Slots  s_strTPData_Normal, s_strTPData_Just, s_strTPData_Bf;
    static TPData s_strTPData_NoTouch;
};
