// What the menus ask of the games service, and its two buttons: the trophies (GC) and signing in.
// Where there is no service there are no buttons; every operation takes an empty one.
#pragma once
#include "engine/Component.hpp"
#include "game/services/ktAchieveIF.hpp"

class task_SpriteButton;

struct func_GCButton {
    using Button = Ref<task_SpriteButton>;

    // From the top right corner.
    static constexpr vec3 VEC_POS_GOOGLE{-48, -48, 0};
    static constexpr vec3 VEC_POS_GC{-150, -48, 0};

    static inline bool m_DebLogOn       = false;    // reports what the buttons do
    static inline bool m_bDebLog_SignIn = false;    // as last reported

    static bool IsSignIn();
    static void SetViwe();
    static void SetGoogleLogInOut();
    static bool IsGoogleLogInOutEnd();

    static Button EntryButton_GC(Ref<Object> objPrefab, Ref<Object> objOya);
    static bool   SetButtonAnim_GC(Button button);    // it comes while someone is signed in, else it goes; true: it comes
    static bool   IsButtonAnimEnd_GC(Button button);
    static void   SetButtonTouchOn_GC(Button button, bool bOn);
    static bool   IsButtonTouch_GC(Button button);

    static Button EntryButton_Google(Ref<Object> objPrefab, Ref<Object> objOya);
    static void   SetButtonAnimIn_Google(Button button);
    static bool   IsButtonAnimEnd_Google(Button button) { return IsButtonAnimEnd_GC(button); }
    static void   SetButtonTouchOn_Google(Button button, bool bOn) { SetButtonTouchOn_GC(button, bOn); }
    static bool   IsButtonTouch_Google(Button button) { return IsButtonTouch_GC(button); }
};
