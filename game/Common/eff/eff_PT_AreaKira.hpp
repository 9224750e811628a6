#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"
#include "game/core/ktSysDef.hpp"

class eff_PT_LightEx;

// Flashes round something that was won or can be touched, quarter after quarter. It can be started again and again.
class eff_PT_AreaKira : public Component {
public:
    static constexpr float c_fDefaultAppCountMax = ktSysDef::_FPS_UPDATE * 1.4f;
    static constexpr float c_fDefaultAppCountOne = ktSysDef::_FPS_UPDATE * 0.07f;

    Ref<eff_PT_LightEx> m_cmpPtLightEx;
    vec2                m_vec2Ring{0};    // half as wide and high as their ring, in pixels. 0: all over the screen
    Ref<Object>         m_objInRing;      // where the main camera shows it; none: they flash round their own place

    static Ref<eff_PT_AreaKira> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos);
    static void                 SetExecute(Ref<Object> in_objArea);

    // Frames between two flashes, and in all (0 or less: until SetStop). One that is running stays as it is.
    void SetExecute(float in_fCountOne = c_fDefaultAppCountOne, float in_fCountMax = c_fDefaultAppCountMax, bool in_bSe = true);
    void SetExecute_NoSe(float in_fCountOne = c_fDefaultAppCountOne, float in_fCountMax = c_fDefaultAppCountMax);
    void SetMugen() { m_fCounterMax = -1; }    // after SetExecute: until SetStop
    void SetStop() { m_iProc = c_iProcWait; }
    void SetLayer(eSYS_LAYER_DEF in_eLayer);

    void frame() override;

private:
    enum : int { c_iProcWait = 0, c_iProcExecute = 1 };

    void flashInNextQuarter();
    vec2 middle() const;

    int   m_iProc    = c_iProcWait;
    float m_fCounter = 0, m_fCounterOne = 0;
    float m_fCounterAll = 0, m_fCounterMax = 0;
    int   m_iAppCount = 0;
};
