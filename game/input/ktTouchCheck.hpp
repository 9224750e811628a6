// The geometry under all recognisers. Places are touch pixels; angles are degrees, counter-clockwise from the right.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Yaji/MG_LINE_PAT_NO.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktMath_Def.hpp"

class Camera;
class MG_Line;

struct ktTouchCheck {
    // For a screen 640 high.
    static constexpr int   ZEFA_LINE_DIST                  = 80;
    static constexpr int   ZEFA_TOUCH_R                    = 60;
    static constexpr float CHECK_LINE_COMMAND_WID_DEF      = ZEFA_TOUCH_R;
    static constexpr float CHECK_LINE_COMMAND_WID_LONG_DEF = ZEFA_TOUCH_R;

    static vec3  VecAdd(vec3 a, vec3 b) { return a + b; }
    static vec3  VecSub(vec3 a, vec3 b) { return a - b; }
    static vec3  VecCross(vec3 a, vec3 b) { return ktMath_Def::VEC3_CROSS(a, b); }
    static float VecDot(vec3 a, vec3 b) { return ktMath_Def::VEC3_DOT(a, b); }
    static bool  isSameVec(vec3 a, vec3 b) { return a != b; }    // despite its name: true when they differ
    static vec3  getNormalVector(vec3 p1, vec3 p2, vec3 p3) { return VecCross(p2 - p1, p3 - p1); }

    static vec2  wholePixels(vec2 way) { return {std::trunc(way.x), std::trunc(way.y)}; }
    static vec2  towards(float angle) { return {ktMath_Def::COS_DEG(angle), ktMath_Def::SIN_DEG(angle)}; }
    static float angleOf(vec2 way);    // 0 up to 360

    // Edges count as inside.
    static bool IsInnerTriangle(vec3 a, vec3 b, vec3 c, vec3 p);
    static bool IsInnerTriangle(float ax, float ay, float az, float bx, float by, float bz, float cx, float cy, float cz, float px,
                                float py, float pz)
    {
        return IsInnerTriangle({ax, ay, az}, {bx, by, bz}, {cx, cy, cz}, {px, py, pz});
    }

    static bool ktCheckAngle(float NowR, float CheckR, float CheckDivR);    // at most CheckDivR from CheckR, either way round

    // 0: the finger is within r of the centre. 1: beyond that, in a direction from rmin to rmax (0 to 360). -1: elsewhere, or up.
    static int ktCheckTpLine(int cx, int cy, int r, float rmin, float rmax);

    // Is the finger in the band that begins wid behind a point, reaches wid to either side and runs on across the screen?
    static bool ktCheckTouchAngleMain(const TPData& tpd, int x1, int y1, float CheckR, int wid);
    static bool ktCheckTouchAngle(int tpdNo, int x1, int y1, float CheckR, int wid);
    static bool ktCheckTouchAngle(int x1, int y1, float CheckR, int wid) { return ktCheckTouchAngle(0, x1, y1, CheckR, wid); }

    // The x and y of four corners of such a band, which ends CheckLen before the point: behind right and left, then ahead.
    static void GetCheckTouchRect(int BaseX, int BaseY, float CheckR, int wid, int CheckLen, vec3* Ret_Vec);

    // Is the finger nearer to a point than r, which is written for a screen 640 high? Just: it came down there in this frame.
    static bool ktCheckTpPointMain(int x, int y, int r, const TPData& tpd);
    static bool ktCheckTpPoint(int tpdNo, int x, int y, int r) { return ktCheckTpPointMain(x, y, r, ktInput::GetTpDat(tpdNo)); }
    static bool ktCheckTpPoint(int x, int y, int r) { return ktCheckTpPoint(0, x, y, r); }
    static bool ktCheckTpPointJust(int tpdNo, int x, int y, int r) { return ktCheckTpPointMain(x, y, r, ktInput::GetTpDatJust(tpdNo)); }
    static bool ktCheckTpPointJust(int x, int y, int r) { return ktCheckTpPointJust(0, x, y, r); }

    // Show an arrow: under a pixel, on a model, or from one model to another. Rot turns it about y.
    static void SetCommandYaji(Ref<Camera> CameraInfo, MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask, float YajiX2D, float YajiY2D,
                               float Rot);
    static void SetCommandYaji_Model(MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask, Ref<Object> ModelObj, float Rot, vec3 OffsetPos);
    static void SetCommandYaji_ModelRot(Ref<Camera> CameraInfo, MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask, Ref<Object> ModelObj,
                                        Ref<Object> AfterModelObj, vec3 OffsetPos);
};
