/*
 * Carries points between the world, the flat cameras and the screen. The forms that take an object
 * or a point lead either to toScreen(), for touch pixels, or to the form with two cameras, which
 * asks the 3D camera for the place within its view and spreads that over the flat camera's plane.
 * Touches come in the same way through onPlane(), or go back into the world through fromScreen().
 * Nothing is kept here between calls; the cameras are looked up afresh.
 */
#include "game/model/ktModel_Matrix.hpp"

#include "game/core/ktDebug.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_CameraMain.hpp"

using enum eMODEL_CAMERA_DEF;

namespace {

vec3 alsoInto(vec3* slot, vec3 result)
{
    if (slot) *slot = result;
    return result;
}

// A point of the view, 0 to 1, from the flat camera's middle.
vec3 onPlane(Ref<Camera> flat, vec2 view)
{
    // With an aspect of 0.5 and a halfHeight of 10 the plane is 10 wide and 20 high. The view
    // point (1, 0.5) then lands on (5, 0), or on (-5, 0) if the camera is mirrored.
    const vec2 size  = vec2(flat->aspect(), 1) * (2 * flat->halfHeight);
    const vec2 point = (view - 0.5f) * size;
    return {flat->isMirrored() ? -point.x : point.x, point.y, 0};
}

}

vec3 ktModel_Matrix::Get_ScreenTranse(Ref<Object> obj, bool bTouch)
{
    return Get_ScreenTranse(ktModel_Camera::GetCamera(e2D_COM), obj, nullptr, bTouch);
}

vec3 ktModel_Matrix::Get_ScreenTranse(Ref<Camera> targetCamera, Ref<Object> mdl, vec3* pvec3_Ret, bool bTouch)
{
    const Ref<Camera> eye   = Camera::main();
    const vec3        place = mdl->worldPosition();
    return alsoInto(pvec3_Ret, bTouch ? eye->toScreen(place) : Get_ScreenTranse(eye, targetCamera, place));
}

vec3 ktModel_Matrix::Get_ScreenTranseEx(Ref<Camera> targetCamera, Ref<Object> mdl, vec3* pvec3_Ret, bool bTouch)
{
    const bool isFlat = ktModel_Camera::GetLayer_CameraType(eSYS_LAYER_DEF(mdl->layer)) == eMODEL_CAMERA_TYPE_DEF::_2D;
    return isFlat ? alsoInto(pvec3_Ret, mdl->worldPosition()) : Get_ScreenTranse(targetCamera, mdl, pvec3_Ret, bTouch);
}

vec3 ktModel_Matrix::placeOn(Ref<Camera> flat, Ref<Object> mdl)
{
    const vec3           place = Get_ScreenTranseEx(flat, mdl);
    const eSYS_LAYER_DEF layer = eSYS_LAYER_DEF(mdl->layer);
    if (ktModel_Camera::GetLayer_CameraType(layer) != eMODEL_CAMERA_TYPE_DEF::_2D) return place;

    // The sign turns only if exactly one of the two cameras is mirrored; between two mirrored ones
    // x already means the same side.
    const bool changesSides = ktModel_Camera::GetCamera(layer)->isMirrored() != flat->isMirrored();
    return changesSides ? vec3(-place.x, place.y, place.z) : place;
}

vec3 ktModel_Matrix::Get_ScreenTranse(Ref<Camera> cameraMdl, Ref<Camera> cameraScreen, vec3 vec3_World)
{
    // After a warning the point still comes back unchanged, so a result alone does not tell that
    // it was converted.
    if (!cameraMdl) ktDebug::Warning("Get_ScreenTranse() model camera is null!");
    else if (!cameraScreen) ktDebug::Warning("Get_ScreenTranse() 2D camera is null!");
    else if (!cameraMdl->flat && cameraScreen->flat) return onPlane(cameraScreen, cameraMdl->toView(vec3_World));
    return vec3_World;
}

vec3 ktModel_Matrix::Get_ScreenTranse(Ref<Camera> strModelCameraInfo, vec3 vec3_World, vec3* pvec3_Ret, bool bTouch)
{
    if (bTouch) return alsoInto(pvec3_Ret, strModelCameraInfo->toScreen(vec3_World));
    return alsoInto(pvec3_Ret, Get_ScreenTranse(strModelCameraInfo, ktModel_Camera::GetCamera(e2D_LAST), vec3_World));
}

vec3 ktModel_Matrix::Get_ScreenTranse_Vector(vec3 vec3Pos)
{
    if (const Ref<Camera> camera = ktModel_CameraMain::Get_clsCamera()) return Get_ScreenTranse(camera, vec3Pos);

    ktDebug::Warning("CAMERAがないです！！");
    return vec3(0);
}

vec3 ktModel_Matrix::Get_ScreenTranse(float in_touchX, float in_touchY)
{
    const Ref<Camera> camera = ktModel_Camera::GetCamera(e2D_LAST);
    if (!camera->flat) return vec3(0);

    // On an upright screen the view is only a band across it.
    const vec4 rect = camera->pixelRect();
    // The band's corner comes off before the division: with a band from x = 100 that is 400 wide,
    // a touch at 300 gives 0.5, the middle.
    return onPlane(camera, {(in_touchX - rect.x) / rect.z, (in_touchY - rect.y) / rect.w});
}

vec3 ktModel_Matrix::Get_ViewTranse_TPData(TPData& tpd, float fZ, Ref<Camera> camera)
{
    // The depth is a distance, whichever side of the camera fZ lies on: a camera at z = -10 and an
    // fZ of 5 give 15. Only x and y are read from the touch, so a depth stored by an earlier call
    // does no harm.
    const vec3 pixel(vec2(tpd.m_vec3Touch), std::abs(camera->object->position.z - fZ));

    // The record of no touch is shared by everyone and has to stay empty.
    const bool isTouch = tpd.m_bTouchOn || tpd.m_bTouchOn_Ended || tpd.m_eStatus != TOUCH_STATE_DEF::NONE;
    if (isTouch) tpd.m_vec3Touch = pixel;

    return camera->fromScreen(pixel);
}

vec3 ktModel_Matrix::Get_ViewTranse_TPData(TPData& tpd, float fZ, eMODEL_CAMERA_DEF eCamera)
{
    return Get_ViewTranse_TPData(tpd, fZ, ktModel_Camera::GetCamera(eCamera));
}
