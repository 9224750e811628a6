// From the 3D world onto the flat cameras and the screen, and from a touch back into the world.
// Every form returns its result; those with a pointer also store it there, when one is given.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktMath.hpp"
#include "game/model/ktModel_Camera.hpp"

struct TPData;

struct ktModel_Matrix {
    static vec3* Get_VectorBuff() { return ktMath::Get_VectorBuff(); }

    // An object as the main camera sees it: on the COMMON 2D camera (+x right), or in touch pixels with its depth.
    static vec3 Get_ScreenTranse(Ref<Object> obj, bool bTouch = false);

    // The same on a flat camera of choice. The Ex form leaves an object that lies on a flat layer where it is.
    static vec3 Get_ScreenTranse(Ref<Camera> targetCamera, Ref<Object> mdl, vec3* pvec3_Ret = nullptr, bool bTouch = false);
    static vec3 Get_ScreenTranseEx(Ref<Camera> targetCamera, Ref<Object> mdl, vec3* pvec3_Ret = nullptr, bool bTouch = false);

    // The same for an object of any layer: what lies flat on a mirrored one changes sides.
    static vec3 placeOn(Ref<Camera> flat, Ref<Object> mdl);

    // A point as a 3D camera sees it, on a flat camera. Any other pair of cameras leaves the point as it is.
    static vec3 Get_ScreenTranse(Ref<Camera> cameraMdl, Ref<Camera> cameraScreen, vec3 vec3_World);

    // A point as a camera sees it: on the LAST 2D camera (+x left), or in touch pixels with its depth.
    static vec3 Get_ScreenTranse(Ref<Camera> strModelCameraInfo, vec3 vec3_World, vec3* pvec3_Ret = nullptr, bool bTouch = false);
    static vec3 Get_ScreenTranse_Vector(vec3 vec3Pos);    // seen by the main rig

    // Touch pixels on the LAST 2D camera (+x left).
    static vec3 Get_ScreenTranse(float in_touchX, float in_touchY);

    // The point under a touch, at the height fZ as counted along the camera's own z. The touch keeps that depth as its z.
    static vec3 Get_ViewTranse_TPData(TPData& tpd, float fZ, Ref<Camera> camera);
    static vec3 Get_ViewTranse_TPData(TPData& tpd, float fZ, eMODEL_CAMERA_DEF eCamera = eMODEL_CAMERA_DEF::e2D_COM);
};
