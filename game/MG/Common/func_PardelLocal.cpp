#include "game/MG/Common/func_PardelLocal.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/touch/Collider.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

float func_PardelLocal::GetWaveMoveDiv(float in_Cnt, float in_Width)
{
    return in_Width * fullWave(GetFloatSurplus(in_Cnt, ONE_WAVE_MOVE_CNT) / ONE_WAVE_MOVE_CNT);
}

float func_PardelLocal::GetFloatSurplus(float in_Base, float in_Div)
{
    if (in_Base < in_Div) return in_Base;
    if (in_Div >= 1) return std::fmod(in_Base, std::trunc(in_Div));

    ktDebug::Warning("No remainder by {}.", in_Div);
    return in_Base;
}

float func_PardelLocal::GetNowCntRot(float in_StartRot, float in_EndRot, float in_Cnt, float in_CntMax)
{
    if (in_Cnt >= in_CntMax) return in_EndRot;

    float way = in_EndRot - in_StartRot;
    if (std::abs(way) > ktSysDef::KT_ROT_ONE / 2) way -= GetNumSign(way) * ktSysDef::KT_ROT_ONE;
    return in_StartRot + way * in_Cnt / in_CntMax;
}

void func_PardelLocal::SetObj_Attach(Ref<Object> in_Obj, Ref<Object> in_OyaObj, std::string_view in_LocatorName)
{
    const Ref<Object> holder = in_LocatorName.empty() ? in_OyaObj : in_OyaObj->find(in_LocatorName);
    if (!holder && !in_LocatorName.empty()) return ktDebug::Warning("{} not Find!!!", in_LocatorName);

    in_Obj->setParent(holder);
}

vec3 func_PardelLocal::GetObj_ParentWorldTrans(Ref<Object> in_Obj, Ref<Object> in_OyaObj)
{
    return in_Obj->worldPosition() - in_OyaObj->worldPosition();
}

template <class Kind> static Ref<Kind> addToFirstMesh(Ref<Object> model)
{
    for (const auto& part : model->getAllBelow<Renderer>())
        if (part->shape) return part->object->add<Kind>();
    return {};
}

Ref<Box> func_PardelLocal::SetObj_MeshBoxCollider(Ref<Object> in_Model) { return addToFirstMesh<Box>(in_Model); }

Ref<MeshCollider> func_PardelLocal::SetObj_MeshPosMeshCollider(Ref<Object> in_Model)
{
    const auto added = addToFirstMesh<MeshCollider>(in_Model);
    return added ? added->object->get<MeshCollider>() : nullptr;
}
