// Glides the common 2D camera as ktModel_CameraMain does the main rig. It sits on that camera.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktModel_Camera.hpp"

class ktModel_CameraMain_2D_Com : public Component {
public:
    static constexpr float MOVE_FRAME = 60;

    static inline bool        s_bMoveCamera     = false;
    static inline bool        s_bCamera_NoneSet = false;
    static inline bool        s_bCameraEnd      = false;
    static inline Ref<Object> s_objCamera;

    void created() override;

    static void                           Destroy_CameraMain() {}    // the camera belongs to the root object
    static Ref<Object>                    Get_GameObj() { return s_objCamera; }
    static Ref<Camera>                    Get_clsCamera();
    static Ref<ktModel_CameraMain_2D_Com> Get_Comp();

    static void Set_MoveCamera(bool flag) { s_bMoveCamera = flag; }
    static void Set_NoneSet(bool flag) { s_bCamera_NoneSet = flag; }
    static void Set_MoveCameraInfo(const KT_CAMERA_INFO& info);
    static void callback_MoveCamera() { s_bCameraEnd = true; }
    static bool Is_MoveEnd() { return s_bCameraEnd; }
};
