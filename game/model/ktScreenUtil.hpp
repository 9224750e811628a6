// Where the ray under a screen point meets a plane or a collider. Screen points are touch pixels.
#pragma once
#include "engine/Component.hpp"

class Camera;
class Collider;
struct Ray;

struct ScreenUtilResult {
    bool m_bResult = false;
    vec3 m_vec3HitPosition{0};    // zero after a miss: ask the flag first
};

struct ktScreenUtil {
    static constexpr float DEF_KT_SCRN_UTIL_RAY_WIDTH = 1000;    // how far a ray looks for colliders

    // The level plane through a point.
    static ScreenUtilResult ktGetPointOfWorld(Ref<Camera> CameraInfo, float in_fScreenX, float in_fScreenY, vec3 in_vec3BasePosition);

    // The plane through three points; the object's own collider.
    static ScreenUtilResult ktGetPointOnSquare(Ref<Camera> CameraInfo, float in_fScreenX, float in_fScreenY, vec3 in_vec3PointA,
                                               vec3 in_vec3PointB, vec3 in_vec3PointC);
    static ScreenUtilResult ktGetPointOnSquare(Ref<Camera> CameraInfo, float in_fScreenX, float in_fScreenY, Ref<Object> in_objPlane);

    // All colliders of a tree, or of several. The first hit in their order counts, not the nearest.
    static ScreenUtilResult ktGetPointOnSquares(Ref<Camera> CameraInfo, float in_fScreenX, float in_fScreenY, Ref<Object> in_objPlane);
    static ScreenUtilResult ktGetPointOnSquares(Ref<Camera> CameraInfo, float in_fScreenX, float in_fScreenY,
                                                const List<Ref<Object>>& in_objPlanes);

    static ScreenUtilResult ktFuncScreenUtil_GetPointOnPlane_Vec3(const Ray& in_clsRay, vec3 in_vec3PointA, vec3 in_vec3PointB,
                                                                  vec3 in_vec3PointC);
    static ScreenUtilResult ktFuncScreenUtil_GetPointOnPlane_Mesh(const Ray& in_clsRay, Ref<Collider> in_cmpCollider);

    // What lies on the level plane behind a point of a flat camera.
    static ScreenUtilResult ktGetScreenToWorld(Ref<Camera> CameraInfo3D, Ref<Camera> CameraInfo2D, vec3 in_Vec3, vec3 in_vec3BasePosition);
};
