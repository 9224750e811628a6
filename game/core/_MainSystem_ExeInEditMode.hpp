// Holds the cameras that outlive every scene, by their kind. Ask ktModel_Camera for them.
#pragma once
#include "engine/Component.hpp"

enum class eMODEL_CAMERA_DEF;

class _MainSystem_ExeInEditMode : public Component {
public:
    List<Ref<Object>> m_objCamera_Array;           // in the order of eMODEL_CAMERA_DEF; a kind may be left empty
    List<Ref<Object>> m_objCamera_Parent_Array;    // their pivots

    static Ref<Object> GetObj_Camera(eMODEL_CAMERA_DEF eCamera);
    static Ref<Object> GetObj_CameraParent(eMODEL_CAMERA_DEF eCamera);

    void created() override;

private:
    static inline Ref<_MainSystem_ExeInEditMode> s_compMainSystemExeEdit;
};
