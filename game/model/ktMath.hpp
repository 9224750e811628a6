// Angles, directions and crossings. A form with a result pointer answers false when it is given none.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktMath_Def.hpp"

class Camera;

NAMED_ENUM(eMATH_PLANE_DEF, eMATH_PLANE_NONE, eMATH_PLANE_XY, eMATH_PLANE_XZ, eMATH_PLANE_YZ, eMATH_PLANEMAX)
NAMED_ENUM(eMATH_VEC_DEF, eMATH_VEC_NONE, eMATH_VEC_PLUS, eMATH_VEC_MINUS, eMATH_VECMAX)

struct ktMath {
    // Room for a result, for callers that have none of their own.
    static inline vec3 g_vec3Ret_Arry[1] = {};
    static inline vec2 g_vec2Ret_Arry[1] = {};
    static vec3*       Get_VectorBuff() { return g_vec3Ret_Arry; }
    static vec2*       Get_Vector2Buff() { return g_vec2Ret_Arry; }

    static constexpr int ktMath_Roundup(int x, int base) { return (x + base - 1) & -base; }    // base: a power of two

    static float ktMath_RoundDeg(float fRot);    // into 0 to 360
    static vec3  ktMath_RoundDeg(vec3 vec3Rot);
    static float ktMath_GetDeg_Rad_Round(float fRot);
    static float ktMath_RoundDeg_180(float fRot);    // 270 gives -90; what is negative already stays as it is

    static bool ktMath_GetMtx(Pose* pmtx34_Ret, vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca);
    static bool ktMath_GetMtxTransform(const Pose& pmtx34, vec3 pvec3Pos, vec3* pvec3Pos_Ret);
    static bool ktMath_GetMtxTransformScale(vec3* pvec3_Ret, const Pose& pmtx34);
    static bool ktMath_GetMtxScale(Pose* pmtx34_Ret, const Pose& pmtx34);
    static bool ktMath_GetMtxTrans(Pose* pmtx34_Ret, const Pose& pmtx34);
    static bool ktMath_GetMtxRotate(Pose* pmtx34_Ret, const Pose& pmtx34);

    // Which way a move goes round a centre. PLUS is clockwise with the plane's first axis to the right and its second one up.
    static eMATH_VEC_DEF ktMath_IsRotateVec(vec3 pvec3_Center, vec3 pvec3_Before, vec3 pvec3_After, eMATH_PLANE_DEF ePlane);
    static eMATH_VEC_DEF ktMath_IsRotateVec_Rot(vec3 pvec3_Before, vec3 pvec3_After, vec3 pvec3Rot_Now, eMATH_PLANE_DEF ePlane);

    // A positive pitch points down; yaw turns from +z towards +x.
    static vec3 ktMath_GetRotToVec(float fRotX, float fRotY, float fLen);
    static bool ktMath_GetRotToVec(vec3* pvec3pos, float fRotX, float fRotY, float fLen);
    static vec3 ktMath_GetRotToVecZ(float fRot, float fLen);    // in the XY plane, from +x towards +y

    // x: the angle from the plane's second axis towards its first; y: the distance on the plane.
    static vec2 ktMath_GetPosToRotPlane(vec3 pvec3Pos, vec3 pvec3Tag, eMATH_PLANE_DEF ePlane);
    static bool ktMath_GetPosToRotPlane(vec3 pvec3Pos, vec3 pvec3Tag, vec2* pvec2Ret, eMATH_PLANE_DEF ePlane);

    // x: pitch, y: yaw, z: distance.
    static vec3 ktMath_GetPosToRot(vec3 pvec3Pos, vec3 pvec3Tag);
    static bool ktMath_GetPosToRot(vec3 pvec3Pos, vec3 pvec3Tag, vec3* pvec3Ret);

    // The scale at which a model looks as large as before the standard camera. The 2D forms give its inverse.
    static void ktMath_GetCameraToScale(vec3 vec3Pos_Camera, float fLen_Camera, float fFovy, vec3 vec3Pos_Model, vec3* pvec3Sca);
    static void ktMath_GetCameraToScale(vec3 vec3Pos_Camera, float fFovy, vec3 vec3Pos_Model, vec3* pvec3Sca);
    static void ktMath_GetCameraToScale(Ref<Camera> camera, vec3 vec3Pos_Model, vec3* pvec3Sca);
    static void ktMath_GetCameraToScale2D(vec3 vec3Pos_Camera, float fFovy, vec3 vec3Pos_Model, vec3* pvec3Sca);
    static void ktMath_GetCameraToScale2D(Ref<Camera> camera, vec3 vec3Pos_Model, vec3* pvec3Sca);

    static float VECDotProduct_Normalize(vec3 vecPos0, vec3 vecPos1);

    // Where a segment crosses the plane of a triangle. The second form says yes only inside the triangle or on its edges.
    // The last pointer takes the plane's normal.
    static bool ktMath_GetCrossPos_Triangle(vec3 pvecPlane0, vec3 pvecPlane1, vec3 pvecPlane2, vec3 pvecLine0, vec3 pvecLine1,
                                            vec3* pvecRet, vec3* pvecOut = nullptr);
    static bool ktMath_GetCrossPos_TrianglePlane(vec3 pvecPlane0, vec3 pvecPlane1, vec3 pvecPlane2, vec3 pvecLine0, vec3 pvecLine1,
                                                 vec3* pvecRet, vec3* pvecOut_tri = nullptr);

    // More than half a view beyond an edge.
    static bool ktMath_IsScreenOut(vec3 vec3Pos, Ref<Camera> camera);
    static bool ktMath_IsScreenOut(Ref<Object> obj, Ref<Camera> camera);
};
