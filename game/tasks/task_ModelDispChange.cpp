/*
 * Cross-fades the models of one object by number. The fading setters only note in s_Looks what is
 * wanted; frame() then moves the alphas and hands them to the materials through show(), while
 * SetDispModelNo_OnOff() does both at once. Until created() has sized s_Looks, has() turns every
 * number away. The looks share s_OutStartCnt, which holds back any fade-out, even one asked for
 * through SetDispAnimModelNo_OnOff().
 */
#include "game/tasks/task_ModelDispChange.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/model/ktShader.hpp"
#include <algorithm>

CONTENT(task_ModelDispChange, p_ModelObj, p_BaseNotDispFlag, p_SaveDefShader);

static Shader spriteShader() { return findShader(SPRITE_SHADER); }

void task_ModelDispChange::created()
{
    s_Looks.resize(GetModelNum());
    if (!p_BaseNotDispFlag && has(0)) s_Looks[0] = {.s_DispFlag = true, .s_NowAlpha = 1};

    for (int number = 0; has(number); ++number) {
        const Ref<Object> model = modelOf(number);
        // With p_SaveDefShader the look shown first keeps the shader it came with. Without it,
        // every model gets the sprite shader here, since local_SetShader() will change nothing
        // later.
        if (!model || (s_Looks[number].s_DispFlag && p_SaveDefShader)) continue;

        ktModel_Material::SetShaderAuto_Alpha(model, spriteShader());
        ktModel_Material::SetAlpha_AllRenders(model, s_Looks[number].s_NowAlpha);
    }
}

int task_ModelDispChange::GetRatioModelNo(float in_Ratio) const
{
    const int last = GetLastModelNo();
    if (in_Ratio >= 1) return last;
    // With four looks last is 3: 0.5 gives int(1.5) = 1, 0.99 gives 2, and 1 was answered above
    // with 3.
    return std::min(int(in_Ratio * float(last)), last - 1);
}

Ref<Object> task_ModelDispChange::modelOf(int number) const
{
    const int index = GetUseModelNo(number);
    return index >= 0 && index < int(p_ModelObj.size()) ? p_ModelObj[index] : nullptr;
}

// With 0, frame() does a whole fade in one step.
void task_ModelDispChange::SetChangeCnt(float in_ChangeCnt) { s_ChangeCnt = std::max(in_ChangeCnt, 0.f); }

void task_ModelDispChange::SetDispAnimModelNo(int in_InModelNo)
{
    if (!has(in_InModelNo)) return;

    bool changes = false;
    for (int number = 0; has(number); ++number) {
        // Compared before the call below, which overwrites s_DispFlag.
        changes = changes || s_Looks[number].s_DispFlag != (number == in_InModelNo);
        SetDispAnimModelNo_OnOff(number, number == in_InModelNo);
    }
    // Owners may ask for the same one in every frame; were the wait begun anew each time, the old look would never go.
    if (changes) s_OutStartCnt = s_ChangeCnt;
}

void task_ModelDispChange::SetDispAnimModelNo_OnOff(int in_InModelNo, bool in_DispFlag)
{
    if (!has(in_InModelNo) || s_Looks[in_InModelNo].s_DispFlag == in_DispFlag) return;

    // s_NowAlpha stays, so a look turned round in mid-fade goes on from there.
    s_Looks[in_InModelNo].s_DispFlag = in_DispFlag;
    s_Looks[in_InModelNo].s_MoveFlag = true;
}

void task_ModelDispChange::SetDispModelNo_OnOff(int in_InModelNo, bool in_DispFlag)
{
    if (!has(in_InModelNo)) return;

    // The fresh Look has s_MoveFlag off, which ends a fade under way.
    s_Looks[in_InModelNo] = {.s_DispFlag = in_DispFlag, .s_NowAlpha = in_DispFlag ? 1.f : 0.f};
    show(in_InModelNo, in_DispFlag ? spriteShader() : ktShader::GetShader(eSHADER_TYPE_DEF::eKT_UNLIT_TRANSPARENT));
}

void task_ModelDispChange::frame()
{
    const float frames = ktSysDef::ktCOUNT_UP();
    const float step   = s_ChangeCnt > 0 ? frames / s_ChangeCnt : 1;
    s_OutStartCnt      = std::max(s_OutStartCnt - frames, 0.f);

    for (int number = 0; has(number); ++number) {
        Look& look = s_Looks[number];
        if (!look.s_MoveFlag || (!look.s_DispFlag && s_OutStartCnt > 0)) continue;

        // With s_ChangeCnt 10 and one frame a call, the new look gains 0.1 and an old one loses
        // 0.2. The wait runs out in the tenth call, just as the new look is full, and the old one
        // is gone after five steps. The clamp ends on exactly 0 or 1, so the comparison below can
        // be exact.
        look.s_NowAlpha = std::clamp(look.s_NowAlpha + (look.s_DispFlag ? step : -2 * step), 0.f, 1.f);
        look.s_MoveFlag = look.s_NowAlpha != (look.s_DispFlag ? 1 : 0);
        show(number, spriteShader());
    }
}

void task_ModelDispChange::show(int number, Shader shader)
{
    const Ref<Object> model = modelOf(number);
    if (!model) return;

    local_SetShader(model, shader);
    ktModel_Material::SetAlpha_AllRenders(model, s_Looks[number].s_NowAlpha);
}

void task_ModelDispChange::local_SetShader(Ref<Object> in_Obj, Shader in_Shader) const
{
    if (p_SaveDefShader) ktModel_Material::SetShaderAuto_Alpha(in_Obj, in_Shader);
}
