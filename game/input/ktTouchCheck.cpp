/*
 * Answers whether a finger lies in a direction, a circle or a band, and places arrows in the
 * picture. The band checks end in ktCheckTouchAngleMain, which has GetCheckTouchRect build four
 * corners and tries the finger against two triangles. Nothing is kept between calls: the touches
 * come from ktInput or from the caller. The arrow methods ask the arrow for its dimension first,
 * as 0 takes the flat calls and other values those in space.
 */
#include "game/input/ktTouchCheck.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/model/ktModel_Matrix.hpp"

#include <glm/geometric.hpp>

using enum eMATH_PLANE_DEF;

constexpr float TURN = ktSysDef::KT_ROT_ONE;

float ktTouchCheck::angleOf(vec2 way) { return ktMath::ktMath_RoundDeg(ktMath_Def::ATAN2_DEG(way.y, way.x)); }

bool ktTouchCheck::IsInnerTriangle(vec3 a, vec3 b, vec3 c, vec3 p)
{
    // Two equal corners make the normal zero. Each product below would then be 0 and pass, and
    // every point would count as inside.
    if (a == b || a == c || b == c) return false;

    const vec3 normal     = getNormalVector(a, b, c);
    // The point forms a triangle with each edge, which must wind the same way as the whole. The
    // corners may come in either order, since the normal flips with them.
    const auto isInsideOf = [&](vec3 from, vec3 to) { return VecDot(normal, getNormalVector(p, from, to)) >= 0; };
    return isInsideOf(a, b) && isInsideOf(b, c) && isInsideOf(c, a);
}

bool ktTouchCheck::ktCheckAngle(float NowR, float CheckR, float CheckDivR)
{
    // The remainder takes the short way round: 350 against 10 differs by 340, which becomes -20,
    // so a CheckDivR of 20 still accepts it.
    return std::abs(std::remainder(NowR - CheckR, TURN)) <= CheckDivR;
}

int ktTouchCheck::ktCheckTpLine(int cx, int cy, int r, float rmin, float rmax)
{
    const TPData& finger = ktInput::GetTpDat();
    if (!finger.m_bTouchOn) return -1;

    const vec2 way = vec2(finger.m_vec3Touch) - vec2(cx, cy);
    if (glm::dot(way, way) <= float(r * r)) return 0;

    const float angle = angleOf(way);
    // With rmin above rmax the window runs across 0, so one bound is enough: from 350 to 20, both
    // 355 and 10 are in.
    return (rmin > rmax ? angle >= rmin || angle <= rmax : angle >= rmin && angle <= rmax) ? 1 : -1;
}

bool ktTouchCheck::ktCheckTouchAngleMain(const TPData& tpd, int x1, int y1, float CheckR, int wid)
{
    if (!tpd.m_bTouchOn) return false;

    vec3 corners[4]{};
    // The band begins wid behind the point, so taking wid off the front makes it as long as the
    // screen's longer side.
    GetCheckTouchRect(x1, y1, CheckR, wid, int(std::max(ktSysDef::GetScreenWidth(), ktSysDef::GetScreenHeight())) - wid, corners);

    const vec3 finger(vec2(tpd.m_vec3Touch), 0);
    // Corners 1 and 2 are the diagonal that both triangles share; together they cover the band.
    return IsInnerTriangle(corners[0], corners[1], corners[2], finger) || IsInnerTriangle(corners[1], corners[2], corners[3], finger);
}

bool ktTouchCheck::ktCheckTouchAngle(int tpdNo, int x1, int y1, float CheckR, int wid)
{
    return ktCheckTouchAngleMain(ktInput::GetTpDat(tpdNo), x1, y1, CheckR, wid);
}

void ktTouchCheck::GetCheckTouchRect(int BaseX, int BaseY, float CheckR, int wid, int CheckLen, vec3* Ret_Vec)
{
    const vec2 base(BaseX, BaseY), ahead = towards(CheckR);
    const vec2 aside = wholePixels(vec2(-ahead.y, ahead.x) * float(wid));
    const vec2 back  = wholePixels(base - ahead * float(wid));
    const vec2 front = wholePixels(base + ahead * float(CheckLen));

    const vec2 corners[] = {back - aside, back + aside, front - aside, front + aside};
    // The old z is read back, so the caller must hand in four vectors that are already set. For
    // base (100, 100), CheckR 0, wid 60 and CheckLen 500 the corners are (40, 40), (40, 160),
    // (600, 40) and (600, 160).
    for (int i = 0; i < 4; ++i) Ret_Vec[i] = vec3(corners[i], Ret_Vec[i].z);
}

bool ktTouchCheck::ktCheckTpPointMain(int x, int y, int r, const TPData& tpd)
{
    const vec2 way    = wholePixels(vec2(tpd.m_vec3Touch) - vec2(x, y));
    const int  radius = ktInputLength::Conv(r);
    return tpd.m_bTouchOn && glm::dot(way, way) < float(radius * radius);
}

void ktTouchCheck::SetCommandYaji(Ref<Camera> CameraInfo, MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask, float YajiX2D, float YajiY2D,
                                  float Rot)
{
    if (YajiTask->getDimension() == 0) {
        const vec3 at = ktModel_Matrix::Get_ScreenTranse(YajiX2D, YajiY2D);
        return YajiTask->Line360(at.x, at.y, YajiKindNo, Rot);
    }

    // It stands on the plane z = 0. A camera that looks straight down does not meet that in sight; any point of its ray looks the same.
    const Ray  ray     = CameraInfo->ray({YajiX2D, YajiY2D});
    const auto hit     = hitPlane(ray, {1000, 1000, 0}, {-1000, -1000, 0}, {-1000, 1000, 0});
    // A hit beyond half the camera's range counts as a miss, and the arrow goes a fixed length
    // along the ray instead.
    const bool inSight = hit && glm::distance(*hit, ray.from) < CameraInfo->farEnd / 2;
    const vec3 at      = inSight ? *hit : ray.at(ktSysDef::CAMERA_LENGTH);
    YajiTask->Line360_3D(at.x, at.y, at.z, YajiKindNo, {0, Rot, 0}, eMATH_PLANE_XZ);
}

void ktTouchCheck::SetCommandYaji_Model(MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask, Ref<Object> ModelObj, float Rot, vec3 OffsetPos)
{
    if (YajiTask->getDimension() == 0) YajiTask->Line360_MdlPosOfs(ModelObj, OffsetPos, YajiKindNo, Rot);
    else YajiTask->Line360_MdlPosOfs_3D(ModelObj, OffsetPos, YajiKindNo, {0, Rot, 0});
}

void ktTouchCheck::SetCommandYaji_ModelRot(Ref<Camera> CameraInfo, MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask, Ref<Object> ModelObj,
                                           Ref<Object> AfterModelObj, vec3 OffsetPos)
{
    if (YajiTask->getDimension() == 0) return YajiTask->Line_MdlPosOfsRot(ModelObj, OffsetPos, YajiKindNo, AfterModelObj);

    const float pitch     = ktModel_Camera::GetCamera_Rot(CameraInfo, false).x;
    // A pitch from 45 to 90 degrees looks down, so the arrow lies flat; otherwise it stands
    // upright.
    const bool  fromAbove = pitch >= TURN / 8 && pitch <= TURN / 4;
    YajiTask->Line_MdlPosOfsRot_3D(ModelObj, OffsetPos, YajiKindNo, AfterModelObj, fromAbove ? eMATH_PLANE_XZ : eMATH_PLANE_XY);
}
