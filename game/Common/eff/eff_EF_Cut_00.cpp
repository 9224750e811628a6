/*
 * Spawns a cut effect, puts a copy of its blade under it and watches the blade's animator. When
 * finish() is called, the cut is marked as ended, and one made by SetInit_Kill() is destroyed as
 * well.
 */
#include "game/Common/eff/eff_EF_Cut_00.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/model/ktModelUtil.hpp"

CONTENT(eff_EF_Cut_00, p_EffectData);

Ref<eff_EF_Cut_00> eff_EF_Cut_00::SetInit(Template<> in_res, Ref<Object> in_OyaData, EF_CUT_PATTERN in_Pattern, vec3 in_Pos)
{
    const auto cut = spawnEffect<eff_EF_Cut_00>(in_res, in_OyaData, in_Pos);
    if (!cut) return {};

    const Ref<Object> blade = copy<Object>(cut->p_EffectData, cut->object, vec3(0));
    // The copy is moved to the 2D layer.
    ktModelUtil::SetLayer(blade, eSYS_LAYER_DEF::eL_2D_COM);
    cut->watch(blade->getBelow<Animator>());
    if (in_Pattern == EF_CUT_PATTERN::NORMAL) cut->object->scale = vec3(100);
    return cut;
}

Ref<eff_EF_Cut_00> eff_EF_Cut_00::SetInit_Kill(Template<> in_res, Ref<Object> in_OyaData, EF_CUT_PATTERN in_Pattern, vec3 in_Pos)
{
    const auto cut = SetInit(in_res, in_OyaData, in_Pattern, in_Pos);
    if (cut) cut->s_bKill = true;
    return cut;
}

void eff_EF_Cut_00::finish()
{
    s_bEnd = true;
    // A cut from plain SetInit() stays until its owner calls Release().
    if (s_bKill) Release();
}
