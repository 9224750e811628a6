// A point of the pan's bottom. Nothing is seen of it until it is buttered.
#pragma once
#include "engine/Component.hpp"

class Renderer;

class MG018_Butter_Mark : public Component {
public:
    static constexpr float IN_ANIM_CNT = 30;    // 60ths of a second to fade in

    static Ref<MG018_Butter_Mark> SetTask(Ref<Object> in_AddObj, Template<> in_MarkData, float x, float y, float z);

    bool GetHitFlag() const { return s_HitFlag; }
    vec3 GetPos() const { return s_Pos; }    // in the pan
    void SetModel();                         // butters it

    void frame() override;

private:
    Template<>          s_MarkData;
    List<Ref<Renderer>> s_comRenders;
    vec3                s_Pos{0};
    float               s_Cnt     = 0;
    bool                s_HitFlag = false, s_AnimEndFlag = false;
};
