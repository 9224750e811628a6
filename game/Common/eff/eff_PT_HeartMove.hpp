#pragma once
#include "engine/Component.hpp"

class Camera;
class eff_PT_LightEx;
class task_ModelCircleJump;
struct TPData;

// One heart on its way: it leaves flashes behind and goes where its flight ends.
class EFF_HEART_DATA : public Component {
public:
    Ref<eff_PT_LightEx>       m_compEffLightEx;
    Ref<task_ModelCircleJump> m_compCircleJump_Heart;
    float                     m_fFrame      = 0;
    float                     m_fFrame_Kira = 0;    // between two flashes

    void frame() override;
};

// Hearts fly out from a touch or an object. Its template: effects/pPT_HeartMove.
class eff_PT_HeartMove : public Component {
public:
    Template<>          m_objSpHeart;
    Ref<eff_PT_LightEx> m_compEffLightEx;
    bool                m_b2D_Last = false;    // on the last 2D camera, not on the common one
    Ref<Camera>         m_camera2D;

    // One heart, in any direction. No flight depends on the last object.
    void EntryHeartMove(Ref<Object> in_obj, Ref<Object>);
    void EntryHeartMove(TPData& in_tp, Ref<Object> in_objTarget) { EntryHeartMove_Se(in_tp, in_objTarget, true); }
    void EntryHeartMove_Se(TPData& in_tp, Ref<Object>, bool in_bSe);

    // Four, as a cross.
    void EntryHeartMove_Spread(TPData& in_tp, Ref<Object> in_objTarget) { EntryHeartMove_Spread_Se(in_tp, in_objTarget, true); }
    void EntryHeartMove_Spread_Se(TPData& in_tp, Ref<Object>, bool in_bSe);

    void start() override;

private:
    Ref<Camera> camera();
    void        throwHeart(vec3 from, float degrees, float length, bool withSound);
};
