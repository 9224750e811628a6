#include "game/MG/MG043/MG043_Tool.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG043_Tool, c_fFrm_Slap, c_fFrm_Down, c_fFrm_Home, c_fFrm_Shake, c_vec3Pos_Up, c_vec3Rot_Up, c_vec3Rot_Home, RES_EFF_BURU);

void MG043_Tool::created()
{
    m_vec3Pos_Init = object->position;
    object->angles = m_vec3Rot = c_vec3Rot_Home;
}

void MG043_Tool::Set_Slap(vec3 place, bool in_bKill) { act(func_Slap(object->parent()->toLocal(place), in_bKill)); }

Routine MG043_Tool::func_Slap(vec3 place, bool kill)
{
    co_await swingTo(place, vec3(0), c_fFrm_Slap);
    co_await frames(c_fFrm_Down);
    co_await swingTo(m_vec3Pos_Init, c_vec3Rot_Home, c_fFrm_Home);
    if (kill) destroy(object);
}

void MG043_Tool::Set_Shake() { act(func_Shake()); }

Routine MG043_Tool::func_Shake()
{
    constexpr float WAVES_BESIDE = 80;    // pixels

    const auto tremble = task_ModelWarning::EntryPlay(object, task_ModelWarning::WARNING_MOVE_LEN, c_fFrm_Shake);
    tremble->Set_EffDisp(RES_EFF_BURU);
    tremble->Set_EffParent(object->parent());
    tremble->Set_EffWhidth(WAVES_BESIDE);
    co_await until([tremble] { return !tremble || tremble->IsEnd(); });
    co_await swingTo(m_vec3Pos_Init, c_vec3Rot_Home, c_fFrm_Home);
}

// Up and down again.
Routine MG043_Tool::swingTo(vec3 place, vec3 angles, float length)
{
    const vec3 fromPlace = object->position, fromAngles = m_vec3Rot;
    for (float count = 0;; co_await nextFrame()) {
        const bool  hasArrived = countTo(count, length);
        const float share = progress(count, length), height = halfWave(share);
        object->position = glm::mix(fromPlace, place, share) + c_vec3Pos_Up * height;
        object->angles = m_vec3Rot = glm::mix(fromAngles, angles, share) + c_vec3Rot_Up * height;
        if (hasArrived) co_return;
    }
}
