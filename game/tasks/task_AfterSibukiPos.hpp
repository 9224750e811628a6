#pragma once
#include "engine/Component.hpp"

// After some frames, moves a splash to a place and lets it spray, or stops it. Lives on an object of its own and goes with it.
class task_AfterSibukiPos : public Component {
public:
    static constexpr int MAX_PART_NUM = 10;

    static Ref<task_AfterSibukiPos> SetInit(Ref<Object> SibukiObj, Ref<Object> ParentObj, vec3 SibukiPos, bool PlayFlag, float InCnt);

    void frame() override;

private:
    Ref<Object> s_SibukiObj;
    float       s_Cnt = 0, s_InCnt = 0;
    vec3        s_SibukiPos{0};
    bool        s_PlayFlag = false;
};
