#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModel_Colider.hpp"

class Camera;

NAMED_ENUM(TOOL_HANDMIXER_SWITCH_, OFF, ON_B, ON_R)    // blue is slow, red is fast

// The hand mixer. It puts itself at its centre in every frame: move it by that.
class tool_handmixer_00 : public Tool<tool_handmixer_00> {
public:
    static constexpr float WAVE_CNT_MAX    = ktSysDef::ktCHG_FPS60(10);
    static constexpr float SWITCH_ON_FRAME = 0.9f;    // of a switch's animation: pressed

    Ref<Animator> p_AnimData_Locator;    // the beaters'
    Ref<Animator> p_AnimData_SwitchB, p_AnimData_SwitchR;
    Ref<Object>   p_Obj_SwitchB, p_Obj_SwitchR;
    Ref<Object>   p_Obj_RollLocator;

    static Ref<tool_handmixer_00> GetComp(Ref<Object> obj) { return GetComponent(obj); }

    Ref<Object> GetObj_SwitchB() const { return p_Obj_SwitchB; }
    Ref<Object> GetObj_SwitchR() const { return p_Obj_SwitchR; }
    Ref<Object> GetObj_RollLocator() const { return p_Obj_RollLocator; }

    void SetCenterPos(vec3 centre);
    void SetCenterPos(float x, float y, float z) { SetCenterPos({x, y, z}); }
    void SetCenterPosY(float y);
    void SetWaveFlag(bool in_WaveFlag);    // whether it waves to and fro while it runs
    void SetColliderActive(bool bOn) { ktModel_Colider::SetActive(object, eCOLIDER_TYPE_DEF::eBOX, bOn); }

    void SetSwitchChange(TOOL_HANDMIXER_SWITCH_ SwitchNo);
    void SetSwitchOnB() { switchOn(TOOL_HANDMIXER_SWITCH_::ON_B); }
    void SetSwitchOnR() { switchOn(TOOL_HANDMIXER_SWITCH_::ON_R); }
    void SetSwitchOFF();

    // In the frame in which the finger comes down on it.
    bool CheckTouchButtonB(Ref<Camera> in_Camera) const;
    bool CheckTouchButtonR(Ref<Camera> in_Camera) const;

    void created() override;
    void frame() override;

private:
    bool isOn() const { return s_SwitchFlag != TOOL_HANDMIXER_SWITCH_::OFF; }
    bool isWaving() const { return isOn() && s_WaveFlag; }
    void switchOn(TOOL_HANDMIXER_SWITCH_ which);
    void showSwitches();

    TOOL_HANDMIXER_SWITCH_ s_SwitchFlag = TOOL_HANDMIXER_SWITCH_::OFF;
    bool                   s_WaveFlag   = true;
    vec3                   s_WaveCenterPos{0};
    float                  s_WaveCnt = 0;
};
