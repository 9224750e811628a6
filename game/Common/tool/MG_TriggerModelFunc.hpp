#pragma once
#include "engine/Component.hpp"

// Remembers whether its model has touched anything, and in which direction it last bumped into something.
class MG_TriggerModelFunc : public Component {
public:
    static Ref<MG_TriggerModelFunc> SetInit(Ref<Object> in_AddObj) { return in_AddObj->add<MG_TriggerModelFunc>(); }

    bool CheckHit() const { return s_HitFlag; }
    vec3 GetNormalVec() const { return s_HitNormalVec; }    // from the model to the other; a trigger leaves it as it is
    void ResetHitData();

    void contactBegan(const Contact& contact) override;

private:
    bool s_HitFlag = false;
    vec3 s_HitNormalVec{0};
};
