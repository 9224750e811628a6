// A basket of wet noodles on the finger. Each jerk downwards throws water off, a strong one all of it; too wild a one upwards throws the
// noodles out.
#pragma once
#include "engine/Component.hpp"

class Animator;
class ParticleSystem;

class MG171_Ingred : public Component {
public:
    // The finger's way, and its speed: the way in a 60th of a second.
    List<float> c_fCnt_FuriSlow{2, 2, 2};    // the slowest jerk that counts, on each rank

    float c_fCnt_FuriOk     = 2;    // the shortest one, and what a gentle one counts
    float c_fCnt_FuriBetter = 3;    // from here on it counts triple: one such jerk is enough
    float c_fCnt_FuriNg     = 8;    // upwards: the noodles fly out
    float c_fCnt_FuriAll    = 9;    // all jerks together, and they are dry
    float c_fFrm_FuriStop   = 6;    // without a way down, and a jerk is over: only then it counts
    float c_fChargeMin      = 0.1f;

    float c_fLen_Finger = 25;                    // the way from the lowest place to the highest,
    float c_fPixels     = 280;                   // ... which is so long on a screen 640 high
    float c_fPosY_Min = 11, c_fPosY_Max = 21;    // of the basket

    Ref<Object>         m_objTool, m_objGuide;    // what is touched, and where the arrow lies
    Ref<Object>         m_objFood;                // where the noodles lie
    Ref<Object>         m_objShower;              // flies off at each jerk
    Ref<ParticleSystem> m_cmpDrips;

    void        SetNoodles(Ref<Object> noodles);
    Ref<Object> GetNoodles() const { return m_objIngred; }

    void swing(float slid);    // each frame in which it is held: the finger's way up, in pixels
    void letGo();              // ... or it isn't: the jerk that was not over is lost
    void settle();             // the noodles lag behind no longer
    bool IsSwingSuccess() const { return m_fMovePowerAll >= c_fCnt_FuriAll; }
    bool IsSwingFailure() const { return m_bFlung; }

    void SetDripping(bool isWet);
    void SetFlyAway();    // the noodles leave their water behind

private:
    void lag(float down);
    void loseStroke();
    void charge(float down);
    void endStroke();
    void showDry(float dry);

    Ref<Object> m_objIngred;
    float       m_fBounce  = 0;    // so far the noodles lag behind
    float       m_fStopFrm = 0, m_fFrm_Charge = 0, m_fLen_Charge = 0;
    float       m_fMovePower = 0, m_bCnt_Charge = 0;    // of this jerk: the sum of its speeds, and how many they are
    float       m_fMovePowerAll = 0;
    bool        m_bFlung        = false;
};
