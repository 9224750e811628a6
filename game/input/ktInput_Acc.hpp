// The device's tilt, smoothed so that a trembling hand does not show.
#pragma once
#include "engine/Component.hpp"

class ktInput_Acc : public Component {
public:
    static constexpr float ACC_CHANGE_RATIO = 0.1f;    // the weight of each frame's reading

    static Ref<ktInput_Acc> SetTask(Ref<Object> in_AddObj = {});    // on an object of its own, whatever is given
    static vec3             GetSwingVec();                          // not smoothed

    vec3 GetNowAcc() const { return s_NowAcc; }
    void Release();

    void start() override;
    void frame() override;

private:
    Ref<Object> s_GameObj;
    vec3        s_NowAcc{0};
};
