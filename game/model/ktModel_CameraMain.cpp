/*
 * Keeps one camera rig through scene changes and brings it to the poses that later scenes and
 * mini-games ask for. A new pose waits in s_clsCameraInfo, with s_bCameraMoveOn set, until the
 * kept rig's next frame() has UpdateCameraInfo glide to it, jump to it or drop it. A glide runs in
 * ktMoveCamera, whose callback sets s_bCameraEnd for those who poll Is_MoveEnd. The state is
 * static, so a rig must have been created before a glide is asked for.
 */
#include "game/model/ktModel_CameraMain.hpp"

#include "game/gameflow/_MenuSystem.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(ktModel_CameraMain, m_objCamera_Parent, m_objCamera);

namespace {

// The viewing distance counts in place of the depth.
float autoFrames(const MOVE_CAMERA_PARA& from, const MOVE_CAMERA_PARA& to)
{
    using Main = ktModel_CameraMain;
    // Without a positive LenMax there is nothing to divide by, so the lower limit alone decides.
    if (Main::s_fMoveModeAuto_LenMax <= 0) return Main::s_fMoveModeAuto_FrameMinLimit;

    // A shift of 3 in x and 4 in distance is a way of 5. FrameMax 60 and LenMax 20 make that 15
    // frames, while a way of 40 takes 120, as nothing caps it at FrameMax.
    const float way = ktMath_Def::DIST({vec2(to.m_Vec3Pos), to.m_fDistance}, {vec2(from.m_Vec3Pos), from.m_fDistance});
    return std::max(way * Main::s_fMoveModeAuto_FrameMax / Main::s_fMoveModeAuto_LenMax, Main::s_fMoveModeAuto_FrameMinLimit);
}

}

void ktModel_CameraMain::created()
{
    if (!m_objCamera) m_objCamera = object;
    // Comes second, because the camera it starts from may only just have been filled in.
    if (!m_objCamera_Parent) m_objCamera_Parent = m_objCamera->parent();

    // Read before the branch: a rig that is about to go must leave its pose behind for the kept
    // one.
    s_clsCameraInfo = {m_objCamera_Parent->position, m_objCamera_Parent->angles, m_objCamera->position.z};

    if (s_objCamera) {
        s_bCameraMoveOn = true;
        destroy(object);
        return;
    }

    s_objCamera_Parent = m_objCamera_Parent;
    s_objCamera        = m_objCamera;
    s_bCameraEnd       = true;

    // It is known by this name, also when it is a template's copy. And out of the scene's tree first: only the rig is to stay.
    m_objCamera_Parent->name = ktModel_Camera::MAIN_PIVOT_NAME;
    m_objCamera_Parent->moveInto({});
    keep(object);
}

void ktModel_CameraMain::frame()
{
    if (s_bCameraMoveOn) UpdateCameraInfo();
}

void ktModel_CameraMain::UpdateCameraInfo()
{
    // When neither branch applies the pose is dropped, since the request is cleared in any case.
    if (s_bMoveCamera) Set_MoveCameraInfo(s_clsCameraInfo);
    else if (!s_bCamera_NoneSet) ktModel_Camera::SetCamera_Transform(s_objCamera_Parent, s_clsCameraInfo);
    s_bCameraMoveOn = false;
}

void ktModel_CameraMain::Destroy_CameraMain()
{
    destroy(s_objCamera_Parent);
    // With these empty, the next rig created becomes the kept one.
    s_objCamera_Parent = nullptr;
    s_objCamera        = nullptr;
}

Ref<Camera> ktModel_CameraMain::Get_clsCamera() { return s_objCamera ? s_objCamera->get<Camera>() : nullptr; }

Ref<ktModel_CameraMain> ktModel_CameraMain::Get_Comp() { return s_objCamera ? s_objCamera->get<ktModel_CameraMain>() : nullptr; }

KT_CAMERA_INFO ktModel_CameraMain::Get_CameraInfo() { return ktModel_Camera::GetCamera_Transform(s_objCamera_Parent); }

void ktModel_CameraMain::Set_MoveCamera(bool bMoveCamera)
{
    s_bMoveCamera = bMoveCamera;
    // Switching on also asks for the waiting pose again, even if it was taken before.
    if (bMoveCamera) s_bCameraMoveOn = true;
}

void ktModel_CameraMain::Set_MoveMode_AutoFrame(bool bMoveModeAuto_Frame, float fMoveModeAuto_FrameMax, float fMoveModeAuto_LenMax,
                                                float fMoveModeAuto_FrameMinLimit)
{
    s_bMoveModeAuto_Frame         = bMoveModeAuto_Frame;
    s_fMoveModeAuto_FrameMax      = fMoveModeAuto_FrameMax;
    s_fMoveModeAuto_LenMax        = fMoveModeAuto_LenMax;
    s_fMoveModeAuto_FrameMinLimit = fMoveModeAuto_FrameMinLimit;
}

void ktModel_CameraMain::Set_MoveCameraInfo(const KT_CAMERA_INFO& info, eMODEL_CAMERA_MOVE_MODE_POS eMoveModePos,
                                            eMODEL_CAMERA_MOVE_MODE_ROT eMoveModeRot, bool bMoveMode_Len, float fMoveFrame)
{
    const Ref<Camera> camera = Get_clsCamera();
    // The old glide is let go before the present pose is read, so the new one starts from there.
    ktMoveCamera::releaseAll(camera);

    const MOVE_CAMERA_PARA now    = ktMoveCamera::GetCameraData(camera);
    // Parts that no mode chooses keep their present value and so stand still during the glide.
    MOVE_CAMERA_PARA       target = now;
    switch (eMoveModePos) {
    case eMODEL_CAMERA_MOVE_MODE_POS::_XYZ: target.m_Vec3Pos = info.m_vec3Pos; break;
    case eMODEL_CAMERA_MOVE_MODE_POS::_X: target.m_Vec3Pos.x = info.m_vec3Pos.x; break;
    case eMODEL_CAMERA_MOVE_MODE_POS::_YZ: target.m_Vec3Pos = {now.m_Vec3Pos.x, info.m_vec3Pos.y, info.m_vec3Pos.z}; break;
    default: break;
    }
    if (eMoveModeRot == eMODEL_CAMERA_MOVE_MODE_ROT::_XYZ) target.m_Vec3Rot = info.m_vec3Rot;
    if (bMoveMode_Len) target.m_fDistance = info.m_fLen;
    // Overrides the caller's frame count, and needs the finished target to measure the way.
    if (s_bMoveModeAuto_Frame) fMoveFrame = autoFrames(now, target);

    // Placing at once tells no end, and the kitchen waits for one.
    s_bCameraEnd = s_bMoveCameraInfo_SkipOn || fMoveFrame == 0;

    if (s_bMoveCameraInfo_SkipOn) ktModel_Camera::SetCamera_Transform(camera, target.m_Vec3Pos, target.m_Vec3Rot, target.m_fDistance);
    else if (s_bCameraEnd) ktMoveCamera::Entry_Kill(camera, target);
    else ktMoveCamera::Entry_Kill(camera, target, fMoveFrame, &callback_MoveCamera);
}

void ktModel_CameraMain::Set_MoveCameraInfo_MG(const KT_CAMERA_INFO& info)
{
    // Stored in both cases, so a request still pending from a scene's rig ends at this same pose.
    s_clsCameraInfo = info;

    const MENUCHOICE_MODE caller = _MenuSystem::GET_MENU_MODE_CALLME();
    if (caller == MENUCHOICE_MODE::NONE || caller == MENUCHOICE_MODE::DEBUGMENU)
        ktModel_Camera::SetCamera_Transform(s_objCamera_Parent, info);
    else s_bCameraMoveOn = true;
}
