// Talking: the mouth flaps in bursts, with a breath between them.
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/kitchen/ZefaAnimations.hpp"

class zefaControl;

class zefaControl_Mouth : public Component {
public:
    static constexpr int   PAKU_CNT_MAX  = 3;     // flaps of a burst, at least
    static constexpr int   PAKU_CNT_RAND = 3;     // and fewer than so many on top
    static constexpr int   PAKU_GO_ON    = 51;    // in 100: the chance of each further one
    static constexpr float PAKU_WAIT_MAX = ktSysDef::ktCHG_FPS60(30);

    void SetZefaControl(Ref<zefaControl> compZefaControl) { m_compZefaControl = compZefaControl; }
    bool SetTask_ZefaControl_Mouth(float fFrame);    // or one of zefaControl's ZEFA_MOUTH_FRAME_ values

    // Without effect: talking ends only with its time.
    bool SetTask_ZefaControl_Mouth_Absolute(float, bool) { return false; }
    bool DelTask_ZefaControl_Mouth() { return false; }
    bool GetTask_ZefaControl_MouthNoAgo(eZEFA_ANIM_MOUTH_DEF) { return false; }

    void frame() override;

private:
    enum : int { IDLE = 0, START = 1, FLAP = 10, END = 99 };

    bool goesOn();
    void flap();
    void beginBurst(float afterFrames);

    Ref<zefaControl> m_compZefaControl;
    int              m_iProc     = IDLE;
    float            m_fFrame    = 0;
    float            m_fFrameMax = 0;
    float            m_fPakuWait = 0;
    int              m_sPaku_Cnt = 0;
    int              m_iPaku_Max = 0;
};
