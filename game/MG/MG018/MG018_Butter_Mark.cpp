/*
 * Keeps one point of the pan, which gets a model only when it is first touched and then fades it
 * in frame by frame.
 */
#include "game/MG/MG018/MG018_Butter_Mark.hpp"
#include "engine/look/Renderer.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG018_Butter_Mark);

Ref<MG018_Butter_Mark> MG018_Butter_Mark::SetTask(Ref<Object> in_AddObj, Template<> in_MarkData, float x, float y, float z)
{
    const auto mark  = newObject("MarkPoint", in_AddObj)->add<MG018_Butter_Mark>();
    mark->s_MarkData = in_MarkData;
    mark->s_Pos = mark->object->position = {x, y, z};
    return mark;
}

void MG018_Butter_Mark::SetModel()
{
    // The butter calls this on each frame it is near; without the early return every call would
    // add another copy and restart at alpha 0.
    if (std::exchange(s_HitFlag, true)) return;

    s_comRenders = copy(s_MarkData, object, vec3(0))->getAllBelow<Renderer>();
    ktModel_Material::SetAlpha_AllRenders(object, s_comRenders, 0);
}

void MG018_Butter_Mark::frame()
{
    if (!s_HitFlag || s_AnimEndFlag) return;

    s_AnimEndFlag = countTo(s_Cnt, IN_ANIM_CNT);
    ktModel_Material::SetAlpha_AllRenders(object, s_comRenders, s_Cnt / IN_ANIM_CNT);
}
