#include "game/core/_MainSystem_ExeInEditMode.hpp"
#include "engine/world/Scenes.hpp"
#include "game/model/ktModel_Render.hpp"

CONTENT(_MainSystem_ExeInEditMode, m_objCamera_Array, m_objCamera_Parent_Array);

static Ref<Object> slotOf(const List<Ref<Object>>& slots, eMODEL_CAMERA_DEF kind)
{
    return size_t(kind) < slots.size() ? slots[size_t(kind)] : Ref<Object>();
}

Ref<Object> _MainSystem_ExeInEditMode::GetObj_Camera(eMODEL_CAMERA_DEF eCamera)
{
    return s_compMainSystemExeEdit ? slotOf(s_compMainSystemExeEdit->m_objCamera_Array, eCamera) : Ref<Object>();
}

Ref<Object> _MainSystem_ExeInEditMode::GetObj_CameraParent(eMODEL_CAMERA_DEF eCamera)
{
    return s_compMainSystemExeEdit ? slotOf(s_compMainSystemExeEdit->m_objCamera_Parent_Array, eCamera) : Ref<Object>();
}

void _MainSystem_ExeInEditMode::created()
{
    if (s_compMainSystemExeEdit) {
        destroy(object);
        return;
    }
    s_compMainSystemExeEdit = this;
    keep(object);
    ktModel_Render::SetLight();
}
