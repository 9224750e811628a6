// A piece on a skewer. It takes its sauce step by step as it goes under, and drips when it comes out again.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"

// Drops and splashes as brown as the sauce in the jar. They end by themselves.
Ref<Object> spillSauce(eEFF_SIBUKI_TYPE kind, vec3 at);

class MG334_SoakingTare_Ingred : public Component {
public:
    int   p_PicChangeMax   = 1;                       // steps until it is coated
    float p_DivTareEffectX = 0, p_TareEffectZ = 0;    // so far to either side, and before it, drops fall
    float SOAKING_TARE_EFFECT_CNT = 30;               // 60ths of a second from one to the next
    vec4  COATED{1};                                  // what sauce makes of its colours

    void SetInit(Ref<Object> in_SuimenObj, bool in_WaterFlag);    // from now on it may meet the sauce, and drip
    void SetCommandReset() { s_StatusOK = m_bWet = false; }       // the next dip. Steps that it has taken stay
    bool CheckOK() const { return s_StatusOK; }

    void frame() override;

private:
    void drip() const;

    Ref<Object> s_SuimenObj;                // the sauce's surface
    float       m_fLow = 0, m_fHigh = 0;    // how far it reaches below and above its zero
    float       s_Cnt       = 0;
    int         s_PutNum    = 1;    // the next step
    bool        s_WaterFlag = false, s_StatusOK = false, m_bDrips = false, m_bWet = false;
};
