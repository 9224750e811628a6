/*
 * Holds the first 2D camera created and glides it to a whole pose in MOVE_FRAME frames; Is_MoveEnd
 * turns true through the callback.
 */
#include "game/model/ktModel_CameraMain_2D_Com.hpp"

#include "game/model/ktMoveCamera.hpp"

CONTENT(ktModel_CameraMain_2D_Com);

void ktModel_CameraMain_2D_Com::created()
{
    if (!s_objCamera) s_objCamera = object;
}

Ref<Camera> ktModel_CameraMain_2D_Com::Get_clsCamera() { return s_objCamera ? s_objCamera->get<Camera>() : nullptr; }

Ref<ktModel_CameraMain_2D_Com> ktModel_CameraMain_2D_Com::Get_Comp()
{
    return s_objCamera ? s_objCamera->get<ktModel_CameraMain_2D_Com>() : nullptr;
}

void ktModel_CameraMain_2D_Com::Set_MoveCameraInfo(const KT_CAMERA_INFO& info)
{
    const Ref<Camera> camera = Get_clsCamera();
    ktMoveCamera::releaseAll(camera);

    // Cleared before the glide is entered, so that the callback cannot be overwritten.
    s_bCameraEnd = false;
    ktMoveCamera::Entry_Kill(camera, info, MOVE_FRAME, &callback_MoveCamera);
}
