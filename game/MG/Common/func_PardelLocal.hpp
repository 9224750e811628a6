// Small sums and tree work that many mini-games share.
#pragma once
#include "engine/Component.hpp"

class Box;
class MeshCollider;

struct func_PardelLocal {
    static constexpr float ONE_WAVE_MOVE_CNT = 8;

    static float GetWaveMoveDiv(float in_Cnt, float in_Width);    // a quick shiver, so far to each side
    static float GetFloatSurplus(float in_Base, float in_Div);    // the remainder by the divisor's whole part, with the base's fraction
    static int   GetNumSign(float in_Num) { return in_Num >= 0 ? 1 : -1; }
    static float GetNowCntRot(float in_StartRot, float in_EndRot, float in_Cnt, float in_CntMax);    // the shorter way round

    // To the parent, or to its part of that name or path; the object stays where it is.
    static void SetObj_Attach(Ref<Object> in_Obj, Ref<Object> in_OyaObj, std::string_view in_LocatorName = {});
    static vec3 GetObj_ParentWorldTrans(Ref<Object> in_Obj, Ref<Object> in_OyaObj);

    // On the first mesh of the model; none when it has no mesh. Of a model made of groups that is only the first group.
    static Ref<Box>          SetObj_MeshBoxCollider(Ref<Object> in_Model);
    static Ref<MeshCollider> SetObj_MeshPosMeshCollider(Ref<Object> in_Model);
};
