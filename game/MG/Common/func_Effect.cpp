#include "game/MG/Common/func_Effect.hpp"
#include "engine/movement/Animator.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModelUtil.hpp"

CONTENT(func_Effect);

Ref<Object> func_Effect::Entry_TRS(Template<> in_Data, vec3 in_Pos, vec3 in_Rot, vec3 in_Scale)
{
    const Ref<Object> holder    = newObject("Effect");
    const auto        animators = copy(in_Data, holder)->getAllBelow<Animator>(Among::ACTIVE);

    for (const auto& animator : animators)
        for (int layer = 0; layer < animator->layers(); ++layer)
            if (ktModelAnim_Mecanim::IsNowStateLoop(animator, layer)) ktDebug::Warning("WARNING!! Animation is Loop!!");

    holder->add<func_Effect>()->m_comAll = animators;
    holder->position                     = in_Pos;
    holder->angles                       = in_Rot;
    holder->scale                        = in_Scale;
    return holder;
}

void func_Effect::Set_Layer(Ref<Object> in_Obj, eSYS_LAYER_DEF in_eLayer) { ktModelUtil::SetLayer(in_Obj, in_eLayer); }

void func_Effect::frame()
{
    for (const auto& animator : m_comAll)
        for (int layer = 0; layer < ktModelAnim_Mecanim::GetLayerCount(animator); ++layer)
            if (ktModelAnim_Mecanim::IsEnd(animator, layer)) return destroy(object);
}
