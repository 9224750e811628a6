/*
 * Places two trembling waves on either side of a point and can keep them on a moving object.
 * SetTask() spawns the copy and sets up the waves, start() rewinds their animations and has them
 * watched, and frame() follows the target if SetScreenTransObj() has named one.
 */
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModel_Matrix.hpp"

CONTENT(eff_EF_BuruBuru, p_EffectLeft, p_EffectRight);

Ref<eff_EF_BuruBuru> eff_EF_BuruBuru::SetTask(Ref<Object> in_AddObj, Template<> in_EffData, vec3 in_Pos, float in_SetDiv, float in_SetAngle)
{
    const Ref<Object> made = spawnEffect(in_EffData, in_AddObj, in_Pos);
    if (!made) return {};
    made->angles = {0, 0, in_SetAngle};

    const auto waves   = made->getBelow<eff_EF_BuruBuru>();
    waves->s_ObjData   = made;
    // The component may sit on the copy's root or below it. This decides how follow() works, and
    // s_ObjData keeps the root so that the whole copy is moved and destroyed.
    waves->s_MultiFlag = waves->object != made.get();

    waves->p_EffectLeft->position.x  = -in_SetDiv;
    // Half a turn makes the left wave mirror the right one. With in_SetDiv 50 they stand at x -50
    // and 50.
    waves->p_EffectLeft->angles      = {0, 0, 180};
    waves->p_EffectRight->position.x = in_SetDiv;
    waves->p_EffectRight->angles     = {};
    return waves;
}

void eff_EF_BuruBuru::SetScale(vec3 in_Scale)
{
    p_EffectLeft->scale  = in_Scale;
    p_EffectRight->scale = in_Scale;
}

void eff_EF_BuruBuru::SetScreenTransObj(Ref<Camera> in_Camera, Ref<Object> in_Parent3DObj, Ref<Object> in_ScreenTransObj, vec3 in_OffsetPos)
{
    s_Camera         = in_Camera;
    s_Parent3DObj    = in_Parent3DObj;
    s_ScreenTransObj = in_ScreenTransObj;
    s_OffsetPos      = in_OffsetPos;
}

void eff_EF_BuruBuru::start()
{
    for (const Ref<Object>& wave : {p_EffectLeft, p_EffectRight}) {
        const Ref<Animator> animator = wave->getBelow<Animator>();
        ktModelAnim_Mecanim::SetTime(animator, ktModelAnim_Mecanim::GetStateHashID(animator, 0, "EFS_BrBr_00_00__a00"), 0, 0, 0);
        watch(animator);
    }
}

void eff_EF_BuruBuru::frame()
{
    if (s_ScreenTransObj) follow();
    // This override hides the base's frame(), so it has to be called here.
    AnimatedEffect::frame();
}

void eff_EF_BuruBuru::follow()
{
    const vec3 place = s_ScreenTransObj->worldPosition();
    if (s_MultiFlag) {
        // Here the place is turned into the parent's own space; camera and offset play no part.
        s_ObjData->position = s_Parent3DObj->toLocal(place);
        return;
    }
    const vec3 onLastCamera = ktModel_Matrix::Get_ScreenTranse(s_Camera, place);
    // Only x changes sign before the offset is added: (30, 20, 5) with offset (0, 10, 0) gives
    // (-30, 30, 5).
    s_ObjData->position     = onLastCamera * vec3(-1, 1, 1) + s_OffsetPos;
}
