#pragma once
#include "engine/Component.hpp"

// What sways. PUNYUPUNYU: wide and tall in turns.
NAMED_ENUM(eMODELEFFECT_MODE_DEF, NONE, TRANS_Y, ROT_X, ROT_Y, ROT_Z, SCALE, PUNYUPUNYU, MAX)

// Units or degrees a second, and the two ends of the swing. The ends are local values themselves, not distances from the model's pose.
struct EFF_YURERU_PARA {
    float m_fSpeed = 0, m_fPara_Start = 0, m_fPara_End = 0;
};

// An idle sway, to and fro. A model has one at most: entering it again takes the pose of that moment as the one to go back to.
class task_ModelEffect_Yureru : public Component {
public:
    using Sway = Ref<task_ModelEffect_Yureru>;

    // The Rand forms begin somewhere within the swing, so that neighbours do not sway in step.
    static Sway Entry(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode);
    static Sway Entry(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, float fSpeed, float fPara_Start, float fPara_End);
    static Sway Entry(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, float fSpeed, float fPara);    // from -fPara to fPara
    static Sway EntryRand(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode);
    static Sway EntryRand(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, float fSpeed, float fPara);

    // Leaves a running sway of this kind alone. bInit, here and below: back to the pose from before the sway.
    static Sway Change_Yureru(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, bool bRand, bool bInit);
    static Sway Change_Yureru(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, float fSpeed, float fPara_Start, float fPara_End,
                              bool bRand, bool bInit);
    static void Release(Ref<Object> objModel, bool bInit = true);

    static EFF_YURERU_PARA getPara(eMODELEFFECT_MODE_DEF eMode);

    void Releas_Yureru(bool bInit = true);    // stops every tween of the model
    bool Is_YureruEnd() const { return !m_bTweenRun; }
    void Set_YureCntMax(int iCnt_YureMax);    // so many full swings, then it settles at 0

    void frame() override;

private:
    enum : int { START = 0, SWAYING = 80, STOPPING = 81, ENDED = 99 };

    static Sway entry(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, EFF_YURERU_PARA para, bool bRand);

    void begin();
    void placeAtRandom();
    void stop(bool bInit);
    void swingTo(float value, Call<> next);
    void squashTo(float x, float y, Call<> next);

    void callBack_Yurayura_Fast();
    void callBack_Yurayura_Turn();
    void callBack_Yurayura_Last();
    void callBack_Yurayura_End();
    void callBack_Punyopunyo_Fast();
    void callBack_Punyopunyo_Turn();

    int                   m_sProc     = ENDED;    // the copy of a swaying model stands still
    int                   m_iCnt_Yure = 0, m_iCnt_YureMax = 0;
    float                 m_fSpeed = 0, m_fPara_Start = 0, m_fPara_End = 0;
    bool                  m_bStartRand = false;
    eMODELEFFECT_MODE_DEF m_eMode      = eMODELEFFECT_MODE_DEF::TRANS_Y;
    vec3                  m_vec3Pos_Init{0}, m_vec3Rot_Init{0}, m_vec3Sca_Init{1};
    bool                  m_bTweenRun = false, m_bTweenStop = false;
};
