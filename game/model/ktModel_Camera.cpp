/*
 * Finds the scene's cameras by kind or layer, changes their settings and poses their rigs. A layer
 * is turned into a kind by a table, and the kind into an object held by ktModel_CameraMain for the
 * main 3D rig or by _MainSystem_ExeInEditMode for the others. Posing goes through
 * SetCamera_Transform, which also pulls the second 3D rig along when the main pivot is moved. As a
 * component, the class fits its camera's viewport whenever the screen size changes, and copies its
 * pose to follower rigs at the start and, if asked, late in each frame.
 */
#include "game/model/ktModel_Camera.hpp"

#include "game/core/_MainSystem_ExeInEditMode.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModel_CameraMain.hpp"

#include <algorithm>

CONTENT(KT_CAMERA_INFO, m_vec3Pos, m_vec3Rot, m_fLen, m_orthographicSize);
CONTENT(MOVE_CAMERA_PARA, m_fDistance, m_Vec3Pos, m_Vec3Rot);
CONTENT(ktModel_Camera, m_bCopy_3D_01, m_bCopy_Update, m_objCameraCopy_Array, m_x_aspect, m_y_aspect);

using enum eMODEL_CAMERA_DEF;
using enum eSYS_LAYER_DEF;

namespace {

// The table is read from layer to camera only: two layers can share a kind, as eL_2D and
// eL_2D_MGRESULT do, so it has no clear inverse.
struct LayerRow {
    eSYS_LAYER_DEF    layer;
    eMODEL_CAMERA_DEF camera;
};

// clang-format off
constexpr LayerRow LAYER_TBL[] = {
    {eL_2D_BEFORE,     e2D_BEFORE},
    {eL_3D,            e3D},
    {eL_2D,            e2D},
    {eL_3D_01,         e3D_01},
    {eL_2D_LAST,       e2D_LAST},
    {eL_2D_COM,        e2D_COM},
    {eL_2D_MGRESULT,   e2D},    // these two have cameras of their own in the result's content; the kind is only their like
    {eL_3D_MGRESULT,   e3D},
    {eL_2D_DEBUG,      e2D_DEBUG},
    {eL_2D_SYS_BEFORE, e2D_Sys_BEFORE},
    {eL_2D_SYS_LAST,   e2D_Sys_LAST},
};

struct NameRow {
    std::string_view camera, parent;
};

// Not by kind: the debug camera is not among them.
constexpr NameRow NAME_TBL[] = {
    {"Scene_2D_Sys_BEFORE_Camera", ""},
    {"Scene_2D_BEFORE_Camera",     ""},
    {"Scene_2D_Camera_Com",        ""},
    {"Scene_3D_01_CameraChild",    "Scene_3D_01_Camera"},
    {"Scene_2D_LAST_Camera",       ""},
    {"Scene_2D_Sys_LAST_Camera",   ""},
    {"Scene_3D_CameraChild",       ktModel_Camera::MAIN_PIVOT_NAME},
    {"Scene_2D_Camera",            ""},
    {"Scene_2D_Camera_Engine",     ""},
};
// clang-format on

NameRow namesOf(int no) { return no >= 0 && no < std::ssize(NAME_TBL) ? NAME_TBL[no] : NameRow(); }

// A layer without a row, such as eL_DEFALUT, gives eMAX, which GetCameraObj answers with an empty
// Ref.
eMODEL_CAMERA_DEF kindOfLayer(eSYS_LAYER_DEF layer)
{
    const auto row = std::ranges::find(LAYER_TBL, layer, &LayerRow::layer);
    return row != std::end(LAYER_TBL) ? row->camera : eMAX;
}

// The first one on the object or below it; warns when there is none.
Ref<Camera> cameraUnder(Ref<Object> obj)
{
    const Ref<Camera> camera = obj ? obj->getBelow<Camera>() : nullptr;
    if (!camera) ktDebug::Warning(obj ? "not clsCamera" : "not clsGameObj");
    return camera;
}

void leadSecondRig(Ref<Object> pivot, Ref<Object> eye)
{
    // The main pivot is known by its name alone. Without this test, posing any other rig would
    // drag the second one along.
    if (pivot->name != ktModel_Camera::MAIN_PIVOT_NAME) return;

    const Ref<Object> secondPivot = ktModel_Camera::GetCameraObjParent(e3D_01);
    if (!secondPivot) return;

    secondPivot->position                          = pivot->position;
    secondPivot->angles                            = pivot->angles;
    // Only the camera's place below the pivot is taken over; its own turn and the scales stay as
    // they are.
    ktModel_Camera::GetCameraObj(e3D_01)->position = eye->position;
}

// Expects the camera of that kind to exist. It is limited to its one layer and shows 640 units of
// height, twice DEFAULT_2D_SIZE; its turn is left alone.
void resetFlat(eMODEL_CAMERA_DEF kind, eSYS_LAYER_DEF layer, float z)
{
    const Ref<Camera> camera = ktModel_Camera::GetCamera(kind);
    camera->layers           = LayerMask::only(int(layer));
    camera->halfHeight       = ktModel_Camera::DEFAULT_2D_SIZE;
    camera->object->position = {0, 0, z};
}

// The largest part of the screen with these proportions, in its middle.
vec4 calcAspect_Sub(float w, float h)
{
    // Above 1 the screen is wider than wanted and the bars go left and right. A 1600x900 screen at
    // 4:3 gives 1.333, so a size of (0.75, 1) starting at (0.125, 0). A 600x800 screen gives
    // 0.5625, so a size of (1, 0.5625) starting at (0, 0.21875).
    const float ratio = (screenSize.x / screenSize.y) / (w / h);
    const vec2  size  = ratio >= 1 ? vec2(1 / ratio, 1) : vec2(1, ratio);
    return {(1.f - size) / 2.f, size};
}

}

// Has to run before the other steps, which use s_camera unchecked. Despite its prefix it belongs
// to this one component and is not shared.
void ktModel_Camera::created() { s_camera = object->need<Camera>(); }

void ktModel_Camera::start()
{
    calcAspect();
    // Followers are posed once here even when m_bCopy_Update is off.
    copyCamera();
}

void ktModel_Camera::frame() { calcAspect(); }

// After everything that moves a camera, or the copies would be a frame behind.
void ktModel_Camera::lateFrame()
{
    if (m_bCopy_Update) copyCamera();
}

void ktModel_Camera::SetCopyCamera(Ref<Object> obj)
{
    // A shorter list is filled up with empty slots, so that there is something to find below; a
    // longer one keeps its length.
    if (m_objCameraCopy_Array.size() < COPY_CAMERA_MAX) m_objCameraCopy_Array.resize(COPY_CAMERA_MAX);

    // The first empty slot is taken. Duplicates are not looked for, and when no slot is free the
    // object is dropped with a warning.
    const auto free = std::ranges::find_if(m_objCameraCopy_Array, [](const Ref<Object>& slot) { return !slot; });
    if (free != m_objCameraCopy_Array.end()) *free = obj;
    else ktDebug::Warning("over buffer {}", COPY_CAMERA_MAX);
}

// Takes effect at once on a screen of any shape. calcAspect decides again at the next change of
// size, and on a wide screen that brings back the full view.
void ktModel_Camera::SetAspect(float fx, float fy)
{
    m_x_aspect         = fx;
    m_y_aspect         = fy;
    s_camera->viewport = calcAspect_Sub(fx, fy);
}

void ktModel_Camera::calcAspect()
{
    // Makes the call in every frame cheap. The remembered size starts at -1, which no real screen
    // has, so the first call always goes through.
    if (screenSize == vec2(s_fCamera_W_Bk, s_fCamera_H_Bk)) return;

    // No screen is laid out for less: in a window that is nearly square, its buttons would be cut off.
    constexpr float NARROWEST = 850 / 640.f;

    s_fCamera_W_Bk     = screenSize.x;
    s_fCamera_H_Bk     = screenSize.y;
    // The limit is 1.328, just under 4:3, so an 800x600 screen still gets the full view. At
    // 850x640 or narrower the stored proportions apply.
    s_camera->viewport = screenSize.x > NARROWEST * screenSize.y ? vec4(0, 0, 1, 1) : calcAspect_Sub(m_x_aspect, m_y_aspect);
}

void ktModel_Camera::copyCamera()
{
    // The pose to copy lies on the pivot, so a camera without a parent has nothing to hand on.
    const Ref<Object> pivot = object->parent();
    if (!pivot) return;

    if (m_bCopy_3D_01) {
        leadSecondRig(pivot, object);
        // Unlike the pose, the angle of view is passed on whatever the pivot is called.
        if (const Ref<Camera> second = GetCamera(e3D_01)) second->fieldOfView = s_camera->fieldOfView;
    }
    for (const Ref<Object>& follower : m_objCameraCopy_Array)
        if (follower) CopyCamera(pivot, follower);
}

Ref<Object> ktModel_Camera::GetCameraObj(eMODEL_CAMERA_DEF eCamera)
{
    if (eCamera == eMAX) return {};
    return eCamera == e3D ? ktModel_CameraMain::Get_GameObj() : _MainSystem_ExeInEditMode::GetObj_Camera(eCamera);
}

// Unlike GetCameraObj, this warns when there is no result, for eMAX too.
Ref<Object> ktModel_Camera::GetCameraObjParent(eMODEL_CAMERA_DEF eCamera)
{
    Ref<Object> parent;
    if (eCamera == e3D) parent = ktModel_CameraMain::Get_GameObj_Parent();
    else if (eCamera != eMAX) parent = _MainSystem_ExeInEditMode::GetObj_CameraParent(eCamera);

    if (!parent) ktDebug::Warning("not clsGameObj");
    return parent;
}

Ref<Camera> ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF eCamera)
{
    const Ref<Object> obj = GetCameraObj(eCamera);
    // cameraUnder is asked only about an object that exists, so its warning here always means an
    // object without a camera.
    return obj ? cameraUnder(obj) : nullptr;
}

Ref<Camera> ktModel_Camera::GetCamera(eSYS_LAYER_DEF eLayer) { return GetCamera(GetLayer_Camera(eLayer)); }

eMODEL_CAMERA_DEF ktModel_Camera::GetLayer_Camera(eSYS_LAYER_DEF eLayer)
{
    // Only a warning: the kind returned for these two is that of the ordinary 2D or 3D camera.
    if (eLayer == eL_2D_MGRESULT || eLayer == eL_3D_MGRESULT) ktDebug::Warning("not support {}", nameOf(eLayer));
    return kindOfLayer(eLayer);
}

eMODEL_CAMERA_TYPE_DEF ktModel_Camera::GetLayer_CameraType(eSYS_LAYER_DEF eLayer)
{
    // Asks the table directly and not GetLayer_Camera, so the result layers get their type without
    // a warning.
    switch (kindOfLayer(eLayer)) {
    case eMAX: return eMODEL_CAMERA_TYPE_DEF::NONE;
    case e3D:
    case e3D_01: return eMODEL_CAMERA_TYPE_DEF::_3D;
    default: return eMODEL_CAMERA_TYPE_DEF::_2D;
    }
}

eMODEL_CAMERA_TYPE_DEF ktModel_Camera::GetCameraType(Ref<Object> objCamera)
{
    if (!objCamera) ktDebug::Error("not objCamera");

    const Ref<Camera> camera = cameraUnder(objCamera);
    if (!camera) return eMODEL_CAMERA_TYPE_DEF::NONE;
    // Decided by the camera itself, not by the layer table, so it also works for cameras that have
    // no row there.
    return camera->flat ? eMODEL_CAMERA_TYPE_DEF::_2D : eMODEL_CAMERA_TYPE_DEF::_3D;
}

bool ktModel_Camera::IsCameraEngineType(eSYS_LAYER_DEF eLayer, bool bDefaultEngine)
{
    return eLayer == eL_2D_COM || eLayer == eL_2D_MGRESULT || eLayer == eL_2D_DEBUG || (bDefaultEngine && eLayer == eL_DEFALUT);
}

eSYS_LAYER_DEF ktModel_Camera::GetCamera_Layer(Ref<Object> obj) { return GetCamera_Layer(cameraUnder(obj)); }

// The layer that the camera's object is on, not the mask of layers it draws.
eSYS_LAYER_DEF ktModel_Camera::GetCamera_Layer(Ref<Camera> camera) { return eSYS_LAYER_DEF(camera->object->layer); }

// Gives no warning of its own; the aspect setters that use it do that.
Ref<ktModel_Camera> ktModel_Camera::GetComponent(Ref<Object> obj) { return obj ? obj->getBelow<ktModel_Camera>() : nullptr; }

// no is a row of NAME_TBL, from 0 to 8: 6 gives "Scene_3D_CameraChild", whose parent is the main
// pivot. Outside that range the name is blank.
std::string_view ktModel_Camera::Get_CameraName(int no) { return namesOf(no).camera; }

std::string_view ktModel_Camera::Get_CameraNameParent(int no) { return namesOf(no).parent; }

bool ktModel_Camera::SetCamera_Enable(Ref<Camera> camera, bool bEnable)
{
    if (!camera) {
        ktDebug::Warning("not camera");
        return false;
    }
    camera->enabled = bEnable;
    return true;
}

bool ktModel_Camera::SetCamera_Enable(Ref<Object> obj, bool bEnable) { return SetCamera_Enable(cameraUnder(obj), bEnable); }

void ktModel_Camera::SetCamera_Depth(Ref<Object> obj, float fDepht)
{
    if (const Ref<Camera> camera = cameraUnder(obj)) camera->order = fDepht;
}

void ktModel_Camera::SetCamera_ClearFlag(Ref<Camera> camera, eMODEL_CAMERA_CLEARFLAG_DEF eFlag)
{
    using enum eMODEL_CAMERA_CLEARFLAG_DEF;
    switch (eFlag) {
    case SOLIDCOLOR: camera->clears = Clearing::COLOUR; break;
    case DEPTH: camera->clears = Clearing::DEPTH; break;
    case NOTHING: camera->clears = Clearing::NOTHING; break;
    // Takes SKYBOX and also MAX, so a camera set with MAX reads back as SKYBOX.
    default: camera->clears = Clearing::SKY; break;
    }
}

void ktModel_Camera::SetCamera_ClearFlag(Ref<Object> obj, eMODEL_CAMERA_CLEARFLAG_DEF eFlag)
{
    SetCamera_ClearFlag(obj->need<Camera>(), eFlag);
}

eMODEL_CAMERA_CLEARFLAG_DEF ktModel_Camera::GetCamera_ClearFlag(Ref<Camera> camera)
{
    using enum eMODEL_CAMERA_CLEARFLAG_DEF;
    switch (camera->clears) {
    case Clearing::COLOUR: return SOLIDCOLOR;
    case Clearing::DEPTH: return DEPTH;
    case Clearing::NOTHING: return NOTHING;
    default: return SKYBOX;
    }
}

void ktModel_Camera::SetCamera_FieldOfView(Ref<Object> obj, float fFieldOfView) { cameraUnder(obj)->fieldOfView = fFieldOfView; }

// The object passed in is not used; the camera is looked up by name.
void ktModel_Camera::SetAspect(Ref<Object>, std::string_view name, float fx, float fy)
{
    if (const Ref<ktModel_Camera> found = GetComponent(findObject(name))) found->SetAspect(fx, fy);
    else ktDebug::Warning("ktModel_Camera is Nothing!!!");
}

void ktModel_Camera::SetDefaultAspect(Ref<Object> obj)
{
    if (const Ref<ktModel_Camera> found = GetComponent(obj)) found->SetAspect(4, 3);
    else ktDebug::Warning("ktModel_Camera is Nothing!!!");
}

// Gives the object that the posing methods expect. For a perspective camera without a parent it is
// empty.
Ref<Object> ktModel_Camera::pivotOf(Ref<Camera> camera)
{
    if (!camera) return {};
    return camera->flat ? Ref<Object>(camera->object) : camera->object->parent();
}

// obj must be the pivot, because place and turn are written to it and not to the camera found
// below. Without a camera nothing is moved.
void ktModel_Camera::SetCamera_Transform(Ref<Object> obj, vec3 vec3Pos, vec3 vec3Rot, float fLen)
{
    const Ref<Camera> camera = cameraUnder(obj);
    if (!camera) return;

    obj->position = vec3Pos;
    obj->angles   = vec3Rot;
    // A flat camera is its own pivot, so writing fLen would overwrite the z just set.
    if (camera->flat) return;

    // Only z changes, so a sideways shift of the camera stays. As it hangs below the pivot,
    // turning the pivot swings it around the pivot's place.
    camera->object->position.z = fLen;
    leadSecondRig(obj, camera->object);
}

void ktModel_Camera::SetCamera_Transform(Ref<Camera> camera, vec3 vec3Pos, vec3 vec3Rot, float fLen)
{
    // A null camera gives an empty pivot, which ends in a warning and no move.
    SetCamera_Transform(pivotOf(camera), vec3Pos, vec3Rot, fLen);
}

void ktModel_Camera::SetCamera_Transform(Ref<Object> obj, const KT_CAMERA_INFO& info)
{
    // m_orthographicSize is not applied.
    SetCamera_Transform(obj, info.m_vec3Pos, info.m_vec3Rot, info.m_fLen);
}

void ktModel_Camera::SetCamera_TransformRelative(Ref<Object> obj, vec3 vec3Pos, vec3 vec3Rot, float fLen)
{
    // Read, add, write: a distance of 200 with fLen -50 becomes 150. Angles are added axis by axis
    // and are not wrapped here.
    const KT_CAMERA_INFO now = GetCamera_Transform(obj);
    SetCamera_Transform(obj, now.m_vec3Pos + vec3Pos, now.m_vec3Rot + vec3Rot, now.m_fLen + fLen);
}

void ktModel_Camera::SetCamera_TransformRelative(Ref<Camera> camera, vec3 vec3Pos, vec3 vec3Rot, float fLen)
{
    SetCamera_TransformRelative(pivotOf(camera), vec3Pos, vec3Rot, fLen);
}

void ktModel_Camera::SetCamera_TransformRelative(Ref<Object> obj, const KT_CAMERA_INFO& info)
{
    SetCamera_TransformRelative(obj, info.m_vec3Pos, info.m_vec3Rot, info.m_fLen);
}

KT_CAMERA_INFO ktModel_Camera::GetCamera_Transform(Ref<Object> obj)
{
    const Ref<Camera> camera = cameraUnder(obj);
    if (!camera) return {};
    // m_orthographicSize is left at 0, for flat cameras too.
    return {obj->position, obj->angles, camera->flat ? 0 : camera->object->position.z};
}

vec3 ktModel_Camera::GetCamera_Rot(Ref<Object> obj, bool bLocal) { return GetCamera_Rot(cameraUnder(obj), bLocal); }

vec3 ktModel_Camera::GetCamera_Rot(Ref<Camera> camera, bool bLocal)
{
    if (!camera) {
        ktDebug::Warning("not clsCamera");
        return vec3(0);
    }
    // The local turn is relative to the pivot and leaves out the pivot's own; the world turn
    // includes it.
    return bLocal ? camera->object->angles : camera->object->worldAngles();
}

void ktModel_Camera::CopyCamera(Ref<Object> objCameraSrc, Ref<Object> objCameraDst)
{
    // The values are relative to each pivot's parent, so the views agree only if both parents are
    // placed alike.
    objCameraDst->position = objCameraSrc->position;
    objCameraDst->angles   = objCameraSrc->angles;

    const Ref<Camera> from = objCameraSrc->getBelow<Camera>();
    const Ref<Camera> to   = objCameraDst->getBelow<Camera>();
    // Copies the whole offset, not just the distance as SetCamera_Transform does. If either side
    // has no camera, the pivot's pose has still been copied.
    if (from && to) to->object->position = from->object->position;
}

// Needs the three flat cameras and the second 3D rig to exist already. The main 3D camera and the
// plain 2D one are not touched.
void ktModel_Camera::ResetCamera()
{
    resetFlat(e2D_BEFORE, eL_2D_BEFORE, 50);
    resetFlat(e2D_COM, eL_2D_COM, -50);
    resetFlat(e2D_LAST, eL_2D_LAST, 50);

    const Ref<Object> pivot = GetCameraObjParent(e3D_01);
    pivot->position         = VEC_POS_CAMERA_3D_TAG;
    pivot->angles           = VEC_ROT_CAMERA_3D_TAG;
    pivot->scale            = VEC_SCA_CAMERA_3D_TAG;

    const Ref<Camera> second = GetCamera(e3D_01);
    second->layers           = LayerMask::only(int(eL_3D_01));
    // Clearing depth alone keeps the picture drawn so far, so that this layer lies over it.
    second->clears           = Clearing::DEPTH;
    // The distance is the 50 made for this rig, while turn and scale come from the general POS
    // values.
    second->object->position = VEC_POS_CAMERA_3D_01_POS;
    second->object->angles   = VEC_ROT_CAMERA_3D_POS;
    second->object->scale    = VEC_SCA_CAMERA_3D_POS;
}
