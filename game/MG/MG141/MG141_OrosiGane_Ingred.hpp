// What one variant grates, and how. Its template is the heap of gratings, which grows in the bowl or on the grater.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Yaji/MG_LINE_PAT_NO.hpp"

class Animator;

class MG141_OrosiGane_Ingred : public Component {
public:
    static constexpr int ANIM_NUM_MAX = 4;    // steps from empty to full

    float TIME_LIMIT = 10800;    // 60ths of a second
    int   p_CameraNo = 0;

    Template<> p_ToolModelData;    // the grater
    Template<> p_MainModelObj;     // the food; with a func_SaveAnimID its animation wears it down
    Template<> p_FallModelObj;     // one portion

    // The food on the grater.
    vec3  p_BasePosDev{0};
    float p_IngredRY    = 0;
    float p_IngredSizeW = 0.5f;

    // The heap.
    Ref<Object> p_BowlModelObj;
    std::string p_AnimName;
    float       p_BowlIngredY         = 0;
    bool        p_ModelChangeAnimFlag = false;    // it grows through the looks of a task_ModelDispChange, not by its animation

    MG_LINE_PAT_NO p_YajiNo = MG_LINE_PAT_YAJI_S;
    vec3           p_YajiPosDev{0};
    bool           p_YajiRollZeroFlag = false;    // the guide does not turn with the grater

    bool p_FallAnimFlag  = true;    // no: there is no bowl, and juice squirts instead
    bool p_FuttobiNGFlag = true;    // haste makes the food fly off

    static Ref<MG141_OrosiGane_Ingred> SetTask(Ref<Object> in_AddObj, Ref<Object> in_AddToolObj,
                                               Template<MG141_OrosiGane_Ingred> IngredData);

    Template<>     GetMainModelData() const { return p_MainModelObj; }
    Template<>     GetFallModelData() const { return p_FallModelObj; }
    Ref<Object>    GetBowlModelObj() const { return p_BowlModelObj; }
    MG_LINE_PAT_NO GetYajiNo() const { return p_YajiNo; }
    bool           GetYajiRollZeroFlag() const { return p_YajiRollZeroFlag; }
    vec3           GetBasePosDev() const { return p_BasePosDev; }
    vec3           GetYajiPosDev() const { return p_YajiPosDev; }

    void SetAnimFrameRatio(float FlameNum);    // the share of the work, 0 to 1

    void start() override;

private:
    Ref<Animator> s_AnimData;
    int           s_AnimID = 0;
};
