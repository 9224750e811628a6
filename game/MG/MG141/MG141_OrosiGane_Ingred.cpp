/*
 * Places the heap of gratings and shows how far it has grown. The copy's animation is frozen when
 * it starts, and from then on moves only when SetAnimFrameRatio() picks one of its steps.
 */
#include "game/MG/MG141/MG141_OrosiGane_Ingred.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(MG141_OrosiGane_Ingred, TIME_LIMIT, p_CameraNo, p_ToolModelData, p_MainModelObj, p_FallModelObj, p_BasePosDev, p_IngredRY,
        p_IngredSizeW, p_BowlModelObj, p_AnimName, p_BowlIngredY, p_ModelChangeAnimFlag, p_YajiNo, p_YajiPosDev, p_YajiRollZeroFlag,
        p_FallAnimFlag, p_FuttobiNGFlag);

Ref<MG141_OrosiGane_Ingred> MG141_OrosiGane_Ingred::SetTask(Ref<Object> in_AddObj, Ref<Object> in_AddToolObj,
                                                            Template<MG141_OrosiGane_Ingred> IngredData)
{
    // Where portions fall, the heap belongs to in_AddObj; otherwise it hangs on the grater itself
    // and moves with it.
    const auto heap      = copy(IngredData, IngredData->p_FallAnimFlag ? in_AddObj : in_AddToolObj, {0, IngredData->p_BowlIngredY, 0});
    heap->object->angles = {};
    return heap;
}

void MG141_OrosiGane_Ingred::start()
{
    if (p_BowlModelObj) s_AnimData = p_BowlModelObj->getBelow<Animator>();
    if (!s_AnimData) return;

    s_AnimID = ktModelAnim_Mecanim::GetStateHashID(s_AnimData, 0, p_AnimName);
    ktModelAnim_Mecanim::SetTime(s_AnimData, s_AnimID, 0, 0, 0);
    ktModelAnim_Mecanim::SetStop(s_AnimData);
}

void MG141_OrosiGane_Ingred::SetAnimFrameRatio(float FlameNum)
{
    // Cutting off the fraction holds each step back until its share is complete: 0.49 gives
    // int(1.96) = 1, 0.5 gives 2.
    const int step = std::min(int(ANIM_NUM_MAX * FlameNum), ANIM_NUM_MAX);    // the last stroke may grate more than is asked for
    ktModelAnim_Mecanim::ChangeAnim_Second(s_AnimData, s_AnimID, 0, 0, float(step), ANIM_NUM_MAX);
}
