/*
 * Turns a screen point into a ray of the given camera and reports where that ray meets something.
 * The plane forms end in hitPlane, the collider forms in a hit test of limited reach. Each path
 * answers with a ScreenUtilResult, so a caller handles a miss in the same way whichever form it
 * used.
 */
#include "game/model/ktScreenUtil.hpp"

#include "engine/look/Camera.hpp"
#include "engine/touch/Collider.hpp"
#include "game/core/ktDebug.hpp"

static ScreenUtilResult resultOf(const std::optional<Hit>& hit) { return hit ? ScreenUtilResult{true, hit->at} : ScreenUtilResult{}; }

ScreenUtilResult ktScreenUtil::ktGetPointOfWorld(Ref<Camera> CameraInfo, float in_fScreenX, float in_fScreenY, vec3 in_vec3BasePosition)
{
    const vec3      base = in_vec3BasePosition;
    constexpr float W    = DEF_KT_SCRN_UTIL_RAY_WIDTH;
    // The corners differ from the base only in x and z and are not on one line, so they fix the
    // level plane through it. A base of (0, 5, 0) gives (1000, 5, 1000), (-1000, 5, -1000) and
    // (-1000, 5, 1000).
    return ktGetPointOnSquare(CameraInfo, in_fScreenX, in_fScreenY, base + vec3(W, 0, W), base + vec3(-W, 0, -W), base + vec3(-W, 0, W));
}

ScreenUtilResult ktScreenUtil::ktGetPointOnSquare(Ref<Camera> CameraInfo, float in_fScreenX, float in_fScreenY, vec3 in_vec3PointA,
                                                  vec3 in_vec3PointB, vec3 in_vec3PointC)
{
    return ktFuncScreenUtil_GetPointOnPlane_Vec3(CameraInfo->ray({in_fScreenX, in_fScreenY}), in_vec3PointA, in_vec3PointB, in_vec3PointC);
}

ScreenUtilResult ktScreenUtil::ktGetPointOnSquare(Ref<Camera> CameraInfo, float in_fScreenX, float in_fScreenY, Ref<Object> in_objPlane)
{
    // An object without a collider is not an error here: the mesh form warns and answers with a
    // miss.
    return ktFuncScreenUtil_GetPointOnPlane_Mesh(CameraInfo->ray({in_fScreenX, in_fScreenY}), in_objPlane->get<Collider>());
}

ScreenUtilResult ktScreenUtil::ktGetPointOnSquares(Ref<Camera> CameraInfo, float in_fScreenX, float in_fScreenY, Ref<Object> in_objPlane)
{
    return resultOf(hitTree(*in_objPlane, CameraInfo->ray({in_fScreenX, in_fScreenY}), DEF_KT_SCRN_UTIL_RAY_WIDTH));
}

ScreenUtilResult ktScreenUtil::ktGetPointOnSquares(Ref<Camera> CameraInfo, float in_fScreenX, float in_fScreenY,
                                                   const List<Ref<Object>>& in_objPlanes)
{
    for (const Ref<Object>& plane : in_objPlanes) {
        const ScreenUtilResult result = ktGetPointOnSquares(CameraInfo, in_fScreenX, in_fScreenY, plane);
        // Stops at the first tree that is hit, so the order of the list is a priority. An empty
        // list ends as a miss.
        if (result.m_bResult) return result;
    }
    return {};
}

ScreenUtilResult ktScreenUtil::ktFuncScreenUtil_GetPointOnPlane_Vec3(const Ray& in_clsRay, vec3 in_vec3PointA, vec3 in_vec3PointB,
                                                                     vec3 in_vec3PointC)
{
    const std::optional<vec3> point = hitPlane(in_clsRay, in_vec3PointA, in_vec3PointB, in_vec3PointC);
    return {point.has_value(), point.value_or(vec3(0))};
}

ScreenUtilResult ktScreenUtil::ktFuncScreenUtil_GetPointOnPlane_Mesh(const Ray& in_clsRay, Ref<Collider> in_cmpCollider)
{
    if (in_cmpCollider) return resultOf(in_cmpCollider->hit(in_clsRay, DEF_KT_SCRN_UTIL_RAY_WIDTH));

    ktDebug::Warning("in_cmpCollider is null!!!");
    return {};
}

ScreenUtilResult ktScreenUtil::ktGetScreenToWorld(Ref<Camera> CameraInfo3D, Ref<Camera> CameraInfo2D, vec3 in_Vec3,
                                                  vec3 in_vec3BasePosition)
{
    // The flat camera gives the pixel of the point, and the other camera sends its ray through
    // that same pixel. Only x and y are passed on; the depth seen by the flat camera plays no
    // part.
    const vec3 pixel = CameraInfo2D->toScreen(in_Vec3);
    return ktGetPointOfWorld(CameraInfo3D, pixel.x, pixel.y, in_vec3BasePosition);
}
