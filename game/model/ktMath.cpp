/*
 * Helpers for angles, poses, camera-dependent sizes and hits on triangles. Directions share one
 * convention: angles are in degrees, zero looks along +Z, yaw turns towards +X and a positive
 * pitch looks down. Forms with a result pointer pass through store(), so a null pointer gives
 * false and nothing is written.
 */
#include "game/model/ktMath.hpp"

#include "engine/look/Camera.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"

#include <algorithm>

using Def = ktMath_Def;
using enum eMATH_PLANE_DEF;
using enum eMATH_VEC_DEF;

namespace {

constexpr float TURN = ktSysDef::KT_ROT_ONE;

template <class T> bool store(T* result, const T& value)
{
    if (result) *result = value;
    return result != nullptr;
}

// Lengths have no sign, so an axis mirrored by a scale of -2 reads as 2.
vec3 scaleOf(const Pose& pose) { return {Def::LEN(pose.axes.x), Def::LEN(pose.axes.y), Def::LEN(pose.axes.z)}; }

Axes scaledBy(vec3 scale) { return {{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}}; }

// Half the height of what a camera sees at a distance.
float halfView(float distance, float fovy) { return distance * Def::TAN_DEG(fovy * 0.5f); }

}

float ktMath::ktMath_RoundDeg(float fRot)
{
    // fmod keeps the sign of its input: -30 leaves -30 and needs a turn added to become 330, while
    // 750 gives 30 directly.
    const float rest = std::fmod(fRot, TURN);
    return rest < 0 ? rest + TURN : rest;
}

vec3 ktMath::ktMath_RoundDeg(vec3 vec3Rot) { return {ktMath_RoundDeg(vec3Rot.x), ktMath_RoundDeg(vec3Rot.y), ktMath_RoundDeg(vec3Rot.z)}; }

float ktMath::ktMath_GetDeg_Rad_Round(float fRot) { return Def::DEG_TO_RAD(ktMath_RoundDeg(fRot)); }

float ktMath::ktMath_RoundDeg_180(float fRot)
{
    // The upper half becomes negative: 270 gives -90 and 450 gives 90, while exactly 180 stays
    // 180.
    if (fRot >= TURN) fRot = ktMath_RoundDeg(fRot);
    return fRot > TURN / 2 ? fRot - TURN : fRot;
}

bool ktMath::ktMath_GetMtx(Pose* pmtx34_Ret, vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca)
{
    // The scale acts before the turn, so it lies along the object's own axes and scaleOf() can
    // read it back from their lengths.
    return store(pmtx34_Ret, {turned(Angles(vec3Rot)) * scaledBy(vec3Sca), vec3Pos});
}

bool ktMath::ktMath_GetMtxTransform(const Pose& pmtx34, vec3 pvec3Pos, vec3* pvec3Pos_Ret)
{
    return store(pvec3Pos_Ret, pmtx34 * pvec3Pos);
}

bool ktMath::ktMath_GetMtxTransformScale(vec3* pvec3_Ret, const Pose& pmtx34) { return store(pvec3_Ret, scaleOf(pmtx34)); }

bool ktMath::ktMath_GetMtxScale(Pose* pmtx34_Ret, const Pose& pmtx34) { return store(pmtx34_Ret, {scaledBy(scaleOf(pmtx34)), vec3(0)}); }

bool ktMath::ktMath_GetMtxTrans(Pose* pmtx34_Ret, const Pose& pmtx34) { return store(pmtx34_Ret, {Axes(), pmtx34.at}); }

bool ktMath::ktMath_GetMtxRotate(Pose* pmtx34_Ret, const Pose& pmtx34)
{
    const Axes& axes = pmtx34.axes;
    return store(pmtx34_Ret, {{Def::VEC3_NORMALIZE(axes.x), Def::VEC3_NORMALIZE(axes.y), Def::VEC3_NORMALIZE(axes.z)}, vec3(0)});
}

eMATH_VEC_DEF ktMath::ktMath_IsRotateVec(vec3 pvec3_Center, vec3 pvec3_Before, vec3 pvec3_After, eMATH_PLANE_DEF ePlane)
{
    // After comes first in the product, which sets the sign: around the centre, going from +X to
    // +Y on XY, or from +X to +Z on XZ, is MINUS. Points in line with the centre, and the YZ
    // plane, give NONE.
    const vec3 cross = Def::VEC3_CROSS(pvec3_After - pvec3_Center, pvec3_Before - pvec3_Center);

    float sense = 0;
    if (ePlane == eMATH_PLANE_XY) sense = cross.z;
    if (ePlane == eMATH_PLANE_XZ) sense = -cross.y;

    if (sense > 0) return eMATH_VEC_PLUS;
    return sense < 0 ? eMATH_VEC_MINUS : eMATH_VEC_NONE;
}

eMATH_VEC_DEF ktMath::ktMath_IsRotateVec_Rot(vec3 pvec3_Before, vec3 pvec3_After, vec3 pvec3Rot_Now, eMATH_PLANE_DEF ePlane)
{
    // The centre is put 10 units behind the old position, so a sidestep reads as a turn: facing +Z
    // on the XZ plane, a step towards +X is PLUS.
    const vec3 behind = pvec3_Before + ktMath_GetRotToVec(pvec3Rot_Now.x, pvec3Rot_Now.y, -10);
    return ktMath_IsRotateVec(behind, pvec3_Before, pvec3_After, ePlane);
}

vec3 ktMath::ktMath_GetRotToVec(float fRotX, float fRotY, float fLen)
{
    // The pitch is negated so that 90 points straight down, matching ktMath_GetPosToRot, whose
    // angles and distance fed in here give the way back. A negative length points backwards.
    const float pitch = ktMath_RoundDeg(-fRotX);
    const float yaw   = ktMath_RoundDeg(fRotY);
    return vec3(Def::COS_DEG(pitch) * Def::SIN_DEG(yaw), Def::SIN_DEG(pitch), Def::COS_DEG(pitch) * Def::COS_DEG(yaw)) * fLen;
}

bool ktMath::ktMath_GetRotToVec(vec3* pvec3pos, float fRotX, float fRotY, float fLen)
{
    return store(pvec3pos, ktMath_GetRotToVec(fRotX, fRotY, fLen));
}

vec3 ktMath::ktMath_GetRotToVecZ(float fRot, float fLen) { return {Def::COS_DEG(fRot) * fLen, Def::SIN_DEG(fRot) * fLen, 0}; }

vec2 ktMath::ktMath_GetPosToRotPlane(vec3 pvec3Pos, vec3 pvec3Tag, eMATH_PLANE_DEF ePlane)
{
    vec2 result(0);
    ktMath_GetPosToRotPlane(pvec3Pos, pvec3Tag, &result, ePlane);
    return result;
}

bool ktMath::ktMath_GetPosToRotPlane(vec3 pvec3Pos, vec3 pvec3Tag, vec2* pvec2Ret, eMATH_PLANE_DEF ePlane)
{
    const vec3 way = pvec3Tag - pvec3Pos;

    vec2 flat;
    switch (ePlane) {
    case eMATH_PLANE_XY: flat = {way.x, way.y}; break;
    case eMATH_PLANE_XZ: flat = {way.x, way.z}; break;
    case eMATH_PLANE_YZ: flat = {way.y, way.z}; break;
    default: ktDebug::Warning("not support {}", nameOf(ePlane)); return false;
    }
    // x is the angle and y the length. The angle runs from the plane's second axis towards its
    // first, so on XY a way along +Y is 0 and along +X is 90, unlike ktMath_GetRotToVecZ, where +X
    // is 0.
    return store(pvec2Ret, {Def::ATAN2_DEG(flat.x, flat.y), Def::SQRT(Def::VEC2_SQUARE_LEN(flat))});
}

vec3 ktMath::ktMath_GetPosToRot(vec3 pvec3Pos, vec3 pvec3Tag)
{
    const vec3  way      = pvec3Tag - pvec3Pos;
    const float distance = Def::LEN(way);
    // Two equal points have no direction, and the divisions below need a distance. A way of (0,
    // -3, 4) gives a pitch of about 36.9, a yaw of 0 and a distance of 5.
    if (distance == 0) return vec3(0);

    // Rounding can carry the sine of a straight fall just past 1.
    const float pitch = Def::ASIN_DEG(Def::CLAMP(-way.y / distance, -1, 1));
    return {pitch, Def::ATAN2_DEG(way.x / distance, way.z / distance), distance};
}

bool ktMath::ktMath_GetPosToRot(vec3 pvec3Pos, vec3 pvec3Tag, vec3* pvec3Ret)
{
    return store(pvec3Ret, ktMath_GetPosToRot(pvec3Pos, pvec3Tag));
}

void ktMath::ktMath_GetCameraToScale(vec3 vec3Pos_Camera, float fLen_Camera, float fFovy, vec3 vec3Pos_Model, vec3* pvec3Sca)
{
    const float seen = halfView(Def::DIST(vec3Pos_Model, vec3Pos_Camera), fFovy);
    // Keeps the size on screen: with equal view angles, a model twice as far away as fLen_Camera
    // gets scale 2.
    store(pvec3Sca, vec3(seen / halfView(fLen_Camera, ktSysDef::CAMERA_FOVY)));
}

void ktMath::ktMath_GetCameraToScale(vec3 vec3Pos_Camera, float fFovy, vec3 vec3Pos_Model, vec3* pvec3Sca)
{
    ktMath_GetCameraToScale(vec3Pos_Camera, ktSysDef::CAMERA_LENGTH, fFovy, vec3Pos_Model, pvec3Sca);
}

// A given camera is its own measure: only its distance counts.
void ktMath::ktMath_GetCameraToScale(Ref<Camera> camera, vec3 vec3Pos_Model, vec3* pvec3Sca)
{
    ktMath_GetCameraToScale(camera->object->worldPosition(), ktSysDef::CAMERA_FOVY, vec3Pos_Model, pvec3Sca);
}

void ktMath::ktMath_GetCameraToScale2D(vec3 vec3Pos_Camera, float fFovy, vec3 vec3Pos_Model, vec3* pvec3Sca)
{
    const float seen = halfView(Def::DIST(vec3Pos_Model, vec3Pos_Camera), fFovy);
    // The inverse ratio: at twice the reference distance and the same view angle the scale is 0.5.
    store(pvec3Sca, vec3(halfView(ktSysDef::CAMERA_LENGTH, ktSysDef::CAMERA_FOVY) / seen));
}

void ktMath::ktMath_GetCameraToScale2D(Ref<Camera> camera, vec3 vec3Pos_Model, vec3* pvec3Sca)
{
    ktMath_GetCameraToScale2D(camera->object->worldPosition(), ktSysDef::CAMERA_FOVY, vec3Pos_Model, pvec3Sca);
}

float ktMath::VECDotProduct_Normalize(vec3 vecPos0, vec3 vecPos1)
{
    const auto direction = [](vec3 v) {
        // Normalizing a vector near zero would divide by almost nothing; left as it is, it makes
        // the product practically 0.
        const bool isTiny = std::max({std::abs(v.x), std::abs(v.y), std::abs(v.z)}) < 0.0000001f;
        return isTiny ? v : Def::VEC3_NORMALIZE(v);
    };
    return Def::VEC3_DOT(direction(vecPos0), direction(vecPos1));
}

bool ktMath::ktMath_GetCrossPos_Triangle(vec3 pvecPlane0, vec3 pvecPlane1, vec3 pvecPlane2, vec3 pvecLine0, vec3 pvecLine1, vec3* pvecRet,
                                         vec3* pvecOut)
{
    const vec3 normal = Def::VEC3_NORMALIZE(Def::VEC3_CROSS(pvecPlane1 - pvecPlane0, pvecPlane2 - pvecPlane0));
    // Written before the side test, so the caller gets the normal even when the line misses.
    store(pvecOut, normal);

    const float side0 = VECDotProduct_Normalize(pvecLine0 - pvecPlane1, normal);
    const float side1 = VECDotProduct_Normalize(pvecLine1 - pvecPlane1, normal);
    // Only the plane is tested here, not the triangle's bounds. An end lying on the plane has side
    // 0 and counts as a hit.
    if ((side0 < 0 && side1 < 0) || (side0 > 0 && side1 > 0)) return false;

    // A segment that lies in the plane meets it where it starts.
    const vec3  way    = pvecLine1 - pvecLine0;
    const float across = Def::VEC3_DOT(way, normal);
    // The share of the way up to the plane: from 1 above to 3 below it is -1 / -4 = 0.25.
    const float share  = across != 0 ? Def::VEC3_DOT(pvecPlane1 - pvecLine0, normal) / across : 0;
    return store(pvecRet, pvecLine0 + way * share);
}

bool ktMath::ktMath_GetCrossPos_TrianglePlane(vec3 pvecPlane0, vec3 pvecPlane1, vec3 pvecPlane2, vec3 pvecLine0, vec3 pvecLine1,
                                              vec3* pvecRet, vec3* pvecOut_tri)
{
    vec3 normal;
    // A null pvecRet also ends here, before sideOf() reads through it.
    if (!ktMath_GetCrossPos_Triangle(pvecPlane0, pvecPlane1, pvecPlane2, pvecLine0, pvecLine1, pvecRet, &normal)) return false;
    store(pvecOut_tri, normal);

    // Inside, the point lies on the same side of all three edges.
    const auto sideOf = [&](vec3 from, vec3 to) {
        return VECDotProduct_Normalize(Def::VEC3_CROSS(from - *pvecRet, to - *pvecRet), normal);
    };
    const auto [least, most] =
        std::minmax({sideOf(pvecPlane0, pvecPlane1), sideOf(pvecPlane1, pvecPlane2), sideOf(pvecPlane2, pvecPlane0)});
    constexpr float ON_EDGE = 0.000001f;
    // All three sides may be positive or all negative. A point on an edge or corner gives about 0
    // there and still counts as inside; outside, the hit point and normal stay written although
    // the result is false.
    return most < ON_EDGE || least > -ON_EDGE;
}

bool ktMath::ktMath_IsScreenOut(vec3 vec3Pos, Ref<Camera> camera)
{
    if (!camera) return false;

    const vec2 view = camera->toView(vec3Pos);
    // Leaves half a view of margin around 0 to 1, so 1.4 is still in and 1.6 is out. Depth plays
    // no part in the test.
    return view.x < -0.5f || view.x > 1.5f || view.y < -0.5f || view.y > 1.5f;
}

bool ktMath::ktMath_IsScreenOut(Ref<Object> obj, Ref<Camera> camera) { return ktMath_IsScreenOut(obj->worldPosition(), camera); }
