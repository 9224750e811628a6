#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"
#include "game/core/ktSysDef.hpp"

// Twinkles run once round a point, clockwise from below. It goes with the last of them.
class eff_PT_CircleKira : public Component {
public:
    static constexpr float c_fMaxFrame = ktSysDef::_FPS_UPDATE * 0.5f;
    static constexpr int   c_iMaxApp   = 15;

    Template<> m_resPtKira;
    Template<> m_resFace;
    float      m_fHeight = 300, m_fWidth = 300;    // radii
    float      m_fMaxFrame = c_fMaxFrame;          // for the whole round
    int        m_iMaxApp   = c_iMaxApp;
    float      m_fScale    = 1;    // of each twinkle
    bool       m_bDisp     = true;
    bool       m_bDispFace = false;

    static Ref<eff_PT_CircleKira> Entry(Template<> in_objPtKiraPrefab, float in_fX, float in_fY, float in_fHeight, float in_fWidth,
                                        float in_fMaxFrame = c_fMaxFrame, int in_iMaxApp = c_iMaxApp, bool in_bDisp = true);

    // With twinkles of the caller's choice; none: the template's.
    static Ref<eff_PT_CircleKira> Entry(Template<> in_objPtKiraPrefab, Template<> in_resPtKira, float in_fX, float in_fY, float in_fHeight,
                                        float in_fWidth, float in_fMaxFrame, int in_iMaxApp);
    static Ref<eff_PT_CircleKira> Entry(Template<> in_objPtKiraPrefab, Template<> in_resPtKira, float in_fX, float in_fY, float in_fZ,
                                        float in_fHeight, float in_fWidth, float in_fMaxFrame, int in_iMaxApp, bool in_bDisp);
    static Ref<eff_PT_CircleKira> GetComponent(Ref<Object> in_obj) { return in_obj->get<eff_PT_CircleKira>(); }

    void SetDispStart() { m_bDisp = true; }
    void SetDispFace() { m_bDispFace = true; }    // an OK mark comes with the first twinkle
    void SetLayer(eSYS_LAYER_DEF in_eLayer);

    void frame() override;

private:
    enum _eEFF_CIRCLE_KIRA_PROC_DEF { eEFF_CIRCLE_KIRA_PROC_APP, eEFF_CIRCLE_KIRA_PROC_LAST_APP, eEFF_CIRCLE_KIRA_PROC_END };

    void addTwinkleWhenDue();
    void announce();
    void waitForLastTwinkle();

    _eEFF_CIRCLE_KIRA_PROC_DEF m_eProc   = eEFF_CIRCLE_KIRA_PROC_APP;
    float                      m_fFrame  = 0;
    int                        m_iAppNum = 0;
    Ref<Object>                m_objLastOne;
};
