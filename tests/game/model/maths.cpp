/*
 * Checks the geometry helpers against values worked out by hand, mostly from tables of cases run
 * in a loop. Helpers that return a value are compared directly; those that write through a pointer
 * are also checked for what they leave in it when they fail. Results of trigonometry go through
 * near, since they are not exact. The last test needs cameras from the stage, while the others
 * work on plain numbers.
 */
#include "game/model/ktMath.hpp"
#include "tests/game/model/Stage.hpp"

using namespace stage;
using enum eMATH_PLANE_DEF;
using enum eMATH_VEC_DEF;

// RoundDeg brings an angle into 0 up to but not including 360: 725 - 720 = 5, and -90 + 360 = 270.
// RoundDeg_180 does the same for positive angles and then takes 360 off anything above 180, so 190
// becomes -170 and 180 stays. Negative angles pass through it untouched, even -720.
TEST(ModelMaths, wrapsAndFoldsAngles)
{
    const struct {
        float angle, wrapped, folded;
    } cases[] = {{360, 0, 0},      {-90, 270, -90}, {725, 5, 5},     {-720, 0, -720},
                 {190, 190, -170}, {180, 180, 180}, {540, 180, 180}, {-350, 10, -350}};
    for (const auto& c : cases) {
        EXPECT_EQ(ktMath::ktMath_RoundDeg(c.angle), c.wrapped) << c.angle;
        EXPECT_EQ(ktMath::ktMath_RoundDeg_180(c.angle), c.folded) << c.angle;
    }
}

TEST(ModelMaths, smallHelpersKeepTheirEdges)
{
    EXPECT_EQ(ktMath::ktMath_Roundup(13, 8), 16);
    EXPECT_EQ(ktMath::ktMath_Roundup(16, 8), 16);
    // The limits are crossed on purpose: 5 is below the low limit 10 and above the high limit 0,
    // and the low one wins.
    EXPECT_EQ(ktMath_Def::KT_MATH_CLAMP(5, 10, 0), 10);
    // A vector this short gives zero rather than a unit vector along z.
    EXPECT_EQ(ktMath_Def::VEC3_NORMALIZE({0, 0, 0.000001f}), vec3(0));
    EXPECT_FALSE(ktMath_Def::TO_BOOLEAN(std::string()));
    EXPECT_TRUE(ktMath_Def::KT_MATH_TO_BOOLEAN(2));
}

TEST(ModelMaths, aimsAtATargetAndFindsItAgain)
{
    const struct {
        const char* where;
        vec3        target, aim;
    } cases[] = {
        {"on the spot", {0, 0, 0}, {0, 0, 0}},
        {"below", {0, -10, 0}, {90, 0, 10}},
        {"along x", {10, 0, 0}, {0, 90, 10}},
        {"up and behind", {0, 3, -3}, {-45, 180, 4.243f}},
    };
    for (const auto& c : cases) {
        const vec3 from(1, 2, 3);
        // The aim packs pitch, yaw and distance into x, y and z. Positive pitch looks down, so a
        // target straight below gives 90; for (0, 3, -3) the distance is the root of 18, about
        // 4.243. GetRotToVec turns the three back into the offset from the start, not into the
        // target's position.
        const vec3 aim = ktMath::ktMath_GetPosToRot(from, from + c.target);
        EXPECT_TRUE(near(aim, c.aim)) << c.where;
        EXPECT_TRUE(near(ktMath::ktMath_GetRotToVec(aim.x, aim.y, aim.z), c.target)) << c.where;
    }

    // The 7 is a marker: with no plane the call returns false and must leave the output as it was.
    vec2 flat(7);
    EXPECT_TRUE(near(ktMath::ktMath_GetPosToRotPlane(vec3(0), {2, 9, 0}, eMATH_PLANE_XZ), {90, 2}));
    EXPECT_FALSE(ktMath::ktMath_GetPosToRotPlane(vec3(0), vec3(1), &flat, eMATH_PLANE_NONE));
    EXPECT_EQ(flat, vec2(7));
}

// In XY, a turn from x towards y is minus and its reverse plus. Moving outwards along the same
// direction is no turn, and the quarter turn in YZ is expected to give none either.
TEST(ModelMaths, tellsWhichWayRoundAMoveGoes)
{
    const struct {
        vec3            before, after;
        eMATH_PLANE_DEF plane;
        eMATH_VEC_DEF   sense;
    } cases[] = {
        {{1, 0, 0}, {0, 1, 0}, eMATH_PLANE_XY, eMATH_VEC_MINUS}, {{0, 1, 0}, {1, 0, 0}, eMATH_PLANE_XY, eMATH_VEC_PLUS},
        {{1, 0, 0}, {2, 0, 0}, eMATH_PLANE_XY, eMATH_VEC_NONE},  {{0, 0, 1}, {1, 0, 0}, eMATH_PLANE_XZ, eMATH_VEC_PLUS},
        {{0, 1, 0}, {0, 0, 1}, eMATH_PLANE_YZ, eMATH_VEC_NONE},
    };
    for (const auto& c : cases) EXPECT_EQ(ktMath::ktMath_IsRotateVec(vec3(0), c.before, c.after, c.plane), c.sense) << &c - cases;
}

TEST(ModelMaths, crossesATriangle)
{
    const struct {
        const char* segment;
        vec3        from, to;
        bool        plane, inside;
        vec3        at;
    } cases[] = {
        {"through it", {1, 1, 1}, {1, -3, 1}, true, true, {1, 0, 1}}, {"through an edge", {2, -1, 0}, {2, 1, 0}, true, true, {2, 0, 0}},
        {"beside it", {3, 1, 3}, {3, -1, 3}, true, false, {3, 0, 3}}, {"ends on it", {1, 5, 1}, {1, 0, 2}, true, true, {1, 0, 2}},
        {"lies in it", {1, 0, 1}, {9, 0, 1}, true, true, {1, 0, 1}},  {"stays above", {1, 5, 1}, {1, 1, 1}, false, false, {0, 0, 0}},
    };
    for (const auto& c : cases) {
        vec3 at(0);
        // The first call tells whether the segment meets the triangle's plane, the second whether
        // it does so inside the triangle, borders included. At (3, 0, 3), x + z is 6, beyond the
        // slanting edge at 4, so they differ there. A segment lying in the plane reports its
        // start.
        EXPECT_EQ(ktMath::ktMath_GetCrossPos_Triangle(vec3(0), {4, 0, 0}, {0, 0, 4}, c.from, c.to, &at), c.plane) << c.segment;
        EXPECT_EQ(ktMath::ktMath_GetCrossPos_TrianglePlane(vec3(0), {4, 0, 0}, {0, 0, 4}, c.from, c.to, &at), c.inside) << c.segment;
        EXPECT_TRUE(near(at, c.at)) << c.segment;
    }
}

TEST(ModelMaths, buildsAMatrixAndTakesItApart)
{
    Pose whole, turn;
    vec3 point, scale;
    ktMath::ktMath_GetMtx(&whole, {1, 2, 3}, {0, 90, 0}, {2, 3, 4});
    ktMath::ktMath_GetMtxTransform(whole, {0, 0, 1}, &point);
    ktMath::ktMath_GetMtxTransformScale(&scale, whole);
    ktMath::ktMath_GetMtxRotate(&turn, whole);

    // Scale comes first, then the turn, then the move: (0, 0, 1) grows to (0, 0, 4), turns to (4,
    // 0, 0) and lands on (5, 2, 3).
    EXPECT_TRUE(near(point, {5, 2, 3}));
    EXPECT_TRUE(near(scale, {2, 3, 4}));
    EXPECT_TRUE(near(turn * vec3(0, 0, 1), {1, 0, 0}));
    EXPECT_FALSE(ktMath::ktMath_GetMtxTrans(nullptr, whole));
}

TEST(ModelMaths, measuresByTheCamera)
{
    const Ref<Camera> camera = putUpCameras();
    // A point may stray past the 0 to 1 view by some margin before it counts as out: 1.4 is still
    // in, 1.6 and -0.6 are not.
    EXPECT_FALSE(ktMath::ktMath_IsScreenOut(camera->fromView({1.4f, 0.5f, 50}), camera));
    EXPECT_TRUE(ktMath::ktMath_IsScreenOut(camera->fromView({1.6f, 0.5f, 50}), camera));
    EXPECT_TRUE(ktMath::ktMath_IsScreenOut(camera->fromView({0.5f, -0.6f, 50}), camera));

    vec3 scale;
    camera->fieldOfView = 40;
    ktMath::ktMath_GetCameraToScale(camera, {0, 0, -50}, &scale);
    // For the same point the two scales are reciprocal: 2 here and 0.5 from the 2D form.
    EXPECT_TRUE(near(scale, vec3(2)));
    ktMath::ktMath_GetCameraToScale2D(camera, {0, 0, -50}, &scale);
    EXPECT_TRUE(near(scale, vec3(0.5f)));
}
