#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/AnimatedEffect.hpp"

class Camera;

// Two waves tremble to the left and right of something that is handled too roughly.
class eff_EF_BuruBuru : public AnimatedEffect {
public:
    Ref<Object> p_EffectLeft, p_EffectRight;

    // in_SetDiv: from the middle to each wave.
    static Ref<eff_EF_BuruBuru> SetTask(Ref<Object> in_AddObj, Template<> in_EffData, vec3 in_Pos, float in_SetDiv, float in_SetAngle);

    void SetScale(vec3 in_Scale);
    void SetScreenTransObj(Ref<Camera> in_Camera, Ref<Object> in_Parent3DObj, Ref<Object> in_ScreenTransObj,
                           vec3 in_OffsetPos);    // to follow

    void start() override;
    void frame() override;

private:
    void finish() override { destroy(s_ObjData ? s_ObjData : object); }
    void follow();

    Ref<Object> s_ObjData;              // the whole copy
    bool        s_MultiFlag = false;    // this component sits below the copy's root, and follows among the food
    Ref<Camera> s_Camera;
    Ref<Object> s_Parent3DObj, s_ScreenTransObj;
    vec3        s_OffsetPos{0};
};
