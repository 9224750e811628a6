/*
 * Covers the set of layered cameras, the main rig that survives scene changes, and the projections
 * between touch, flat cameras and the world. Most tests put up the cameras, change a pose, a
 * screen size or a scene, and compare places after a frame or at once. Two conventions run through
 * the numbers: on some cameras +x lies on the left, and flat places count from the middle of a
 * picture 640 units high. The kept rig and its modes are static state, so a scene or a call can
 * influence what a later one does.
 */
#include "engine/touch/Collider.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_CameraCenter.hpp"
#include "game/model/ktModel_CameraMain_2D_Com.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktModel_Render.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "tests/game/model/Stage.hpp"

using namespace stage;
using enum eMODEL_CAMERA_DEF;
using Main = ktModel_CameraMain;

static Ref<Camera> cameraOf(eMODEL_CAMERA_DEF kind) { return ktModel_Camera::GetCamera(kind); }

static void openSceneWithRig(const std::string& name, int x)
{
    // The pot is an ordinary thing beside the rig and shows whether the old scene was cleared.
    // Doubled braces are how fmt writes a single one.
    addContent("scenes/" + name,
               fmt::format(
                   "Game:\n  Rig: {{like: common/main_camera, at: [{}, 0, 0], Scene_3D_CameraChild: {{at: [0, 0, 80]}}}}\n  Pot: {{}}", x));
    loadScene(name);
    play(1);
}

TEST(CameraSet, eachLayerHasItsCameraInTheOrderOfDrawing)
{
    putUpCameras();
    ktModel_Render::ResetRender();

    const struct {
        int  layer;
        bool flat, plusXIsLeft;
    } cases[] = {{30, true, true},  {8, true, true},  {9, false, true}, {10, true, true}, {13, true, false},
                 {11, false, true}, {12, true, true}, {31, true, true}, {29, true, false}};

    const List<Ref<Camera>> drawn = Camera::all();
    // Stops the test on a different count, since the loop uses the position in cases as an index
    // into drawn.
    ASSERT_EQ(drawn.size(), std::size(cases));
    for (const auto& c : cases) {
        SCOPED_TRACE(c.layer);
        const auto        layer  = eSYS_LAYER_DEF(c.layer);
        const Ref<Camera> camera = ktModel_Camera::GetCamera(layer);
        // The cases stand in drawing order, so the third one, layer 9, has to be the third camera
        // drawn.
        ASSERT_EQ(camera, drawn[&c - cases]);
        EXPECT_TRUE(camera->layers.has(c.layer));
        EXPECT_EQ(ktModel_Camera::GetCamera_Layer(camera), layer);
        EXPECT_EQ(camera->flat, c.flat);
        EXPECT_EQ(ktModel_Camera::GetLayer_CameraType(layer), ktModel_Camera::GetCameraType(camera->object));
        // One unit along +x falls left of the middle on most of these cameras; layers 13 and 29
        // are the exceptions, and just these two count as the engine type.
        EXPECT_EQ(camera->toScreen({1, 0, 0}).x < screenSize.x / 2, c.plusXIsLeft);
        EXPECT_EQ(ktModel_Camera::IsCameraEngineType(layer), !c.plusXIsLeft);
    }
    EXPECT_TRUE(cameraOf(e3D)->layers.has(0));
    // Layer 0 is drawn by the camera of e3D, yet asking for a camera by that layer gives none.
    EXPECT_FALSE(ktModel_Camera::GetCamera(eSYS_LAYER_DEF::eL_LAYER00));
}

TEST(CameraSet, theSecondRigSeesWhatTheMainOneSeesUntilItIsReset)
{
    const Ref<Camera> main     = putUpCameras();
    const Ref<Object> follower = make("eye: {Camera: }");
    ktModel_Camera::GetComponent(main->object)->SetCopyCamera(follower);

    const vec3 point(3, 1, 2);
    ktModel_Camera::SetCamera_Transform(main, {5, 2, 0}, {300, 20, 0}, 140);
    // A pose set through SetCamera_Transform() reaches the second rig without a frame, while the
    // angle written directly into the camera below arrives with the next one.
    EXPECT_TRUE(near(cameraOf(e3D_01)->toScreen(point), main->toScreen(point))) << "at once";

    main->fieldOfView = 30;
    play(1);
    EXPECT_TRUE(near(cameraOf(e3D_01)->toScreen(point), main->toScreen(point))) << "also its angle";
    EXPECT_TRUE(near(follower->need("eye")->worldPosition(), main->object->worldPosition()));

    ktModel_Camera::SetCamera_Transform(follower, {9, 9, 9}, vec3(0), 10);
    // Moving the follower changes the follower alone; the second rig keeps the pose it had from
    // the main one.
    EXPECT_TRUE(near(ktModel_Camera::GetCameraObjParent(e3D_01)->position, {5, 2, 0})) << "no other rig leads it";

    ktModel_Camera::SetCamera_ClearFlag(cameraOf(e3D_01), eMODEL_CAMERA_CLEARFLAG_DEF::NOTHING);
    ktModel_Camera::ResetCamera();
    EXPECT_TRUE(near(cameraOf(e3D_01)->object->worldPosition(), {0, 0, 50}));
    EXPECT_EQ(ktModel_Camera::GetCamera_ClearFlag(cameraOf(e3D_01)), eMODEL_CAMERA_CLEARFLAG_DEF::DEPTH);
}

TEST(CameraSet, anUprightScreenGetsBars)
{
    const Ref<Camera> main = putUpCameras();
    screenSize             = {640, 1136};
    play(1);
    // On 640 pixels of width the picture is 480 high, four to three. That is 0.4225 of 1136, and
    // the rest is split into equal bars of 0.2887.
    EXPECT_TRUE(near(main->viewport, {0, 0.2887f, 1, 0.4225f}, 0.001f));

    screenSize = {1280, 640};
    play(1);
    // A screen twice as wide as it is high is filled completely, without bars.
    EXPECT_EQ(main->viewport, vec4(0, 0, 1, 1));

    ktModel_Camera::SetAspect({}, "Scene_3D_CameraChild", 1, 1);
    play(1);
    // A square of 640 pixels takes half of the 1280, with a quarter left free on either side.
    EXPECT_TRUE(near(main->viewport, {0.25f, 0, 0.5f, 1}));
}

TEST(CameraSet, aCentreMovesOnlyWhenThePlaceChanges)
{
    const std::string sink = "ktModel_CameraCenter: {m_eCenter: _SINK}";
    EXPECT_TRUE(near(make(sink)->position, {-78.105f, 0, 0}));
    // The place is already the sink, so a second centre asking for it does not move.
    EXPECT_EQ(make(sink)->position, vec3(0));
    // With m_bKeep the centre neither moves nor changes the current place, which is still the sink
    // afterwards.
    EXPECT_EQ(make("ktModel_CameraCenter: {m_eCenter: _OVEN, m_bKeep: yes}")->position, vec3(0));
    EXPECT_EQ(ktModel_CameraCenter::GetCenterMode(), GAMECTRL_CENTER_DEF::_SINK);
}

TEST(MainRig, outlivesItsSceneAndTakesTheNextOnesPose)
{
    openSceneWithRig("One", 10);
    const Ref<Camera> kept = Main::Get_clsCamera();
    const Ref<Object> pot  = findObject("Pot");

    openSceneWithRig("Two", 70);
    play(1);
    EXPECT_FALSE(pot) << "only the rig stays";
    EXPECT_EQ(Camera::all().size(), 1u);
    EXPECT_EQ(Camera::main(), kept);
    // Without gliding, the kept rig takes the new pose in one go: x 70 from the rig and z 80 from
    // its child.
    EXPECT_TRUE(near(kept->object->worldPosition(), {70, 0, 80})) << "jumps";

    Main::s_bMoveCamera = true;
    openSceneWithRig("Three", 10);
    // The way from 70 to 10 takes about 60 frames, roughly one unit each, so half of it is done
    // near 40. The slack covers the frame played while the scene was opened.
    play(31);
    EXPECT_NEAR(Main::Get_CameraInfo().m_vec3Pos.x, 40, 1.1) << "glides";
    EXPECT_FALSE(Main::Is_MoveEnd());
    play(33);
    EXPECT_TRUE(Main::Is_MoveEnd());

    Main::Set_MoveCamera(false);
    // The next scene's rig is then ignored: x stays at 10 although that scene asks for 99.
    Main::Set_NoneSet(true);
    openSceneWithRig("Four", 99);
    play(2);
    EXPECT_EQ(Main::Get_CameraInfo().m_vec3Pos.x, 10) << "stays";

    // Gives up the kept rig, so the following scene's own rig takes its place instead of handing
    // over its pose.
    Main::Destroy_CameraMain();
    openSceneWithRig("Five", 5);
    EXPECT_FALSE(kept);
    EXPECT_EQ(Main::Get_CameraInfo().m_vec3Pos.x, 5) << "the next one is kept";
}

TEST(MainRig, takesThePartsOfAPoseThatTheModesChoose)
{
    using enum eMODEL_CAMERA_MOVE_MODE_POS;
    const struct {
        eMODEL_CAMERA_MOVE_MODE_POS mode;
        bool                        withLength;
        vec3                        position;
        float                       length;
    } cases[] = {{_XYZ, true, {1, 2, 3}, 90}, {_X, false, {1, 0, 0}, 50}, {_YZ, true, {0, 2, 3}, 90}, {NONE, false, {0, 0, 0}, 50}};

    const Ref<Camera> camera = putUpCameras();
    for (const auto& c : cases) {
        // Puts the rig back first, so a part that the mode leaves out must still be 0, or 50 for
        // the length.
        ktModel_Camera::SetCamera_Transform(camera, vec3(0), vec3(0), 50);
        Main::Set_MoveCameraInfo({{1, 2, 3}, {300, 0, 0}, 90}, c.mode, eMODEL_CAMERA_MOVE_MODE_ROT::_XYZ, c.withLength, 4);
        // Two frames more than the glide of four, so the values are final and can be compared for
        // equality.
        play(6);
        const KT_CAMERA_INFO now = Main::Get_CameraInfo();
        EXPECT_EQ(now.m_vec3Pos, c.position) << nameOf(c.mode);
        EXPECT_EQ(now.m_vec3Rot, vec3(300, 0, 0));
        EXPECT_EQ(now.m_fLen, c.length);
    }
}

TEST(MainRig, everyGlideEndsAlsoOneWithoutLength)
{
    // The automatic length allows 60 frames per 100 units: a way of 50 takes 30. A way of 5 would
    // take 3 and is raised to the least of 10. No way with a least of 0, or a skipped glide, ends
    // at once.
    const struct {
        const char* glide;
        float       way, least;
        bool        skip;
        int         frames;
    } cases[] = {
        {"by its way", 50, 10, false, 30}, {"at least", 5, 10, false, 10}, {"no way at all", 0, 0, false, 0}, {"skipped", 50, 10, true, 0}};

    const Ref<Camera> camera = putUpCameras();
    for (const auto& c : cases) {
        ktModel_Camera::SetCamera_Transform(camera, vec3(0), vec3(0), 50);
        // Mode and skip are set before the pose, whose entry decides how the glide will run.
        Main::Set_MoveMode_AutoFrame(true, 60, 100, c.least);
        Main::Set_MoveCameraInfo_Skip(c.skip);
        Main::Set_MoveCameraInfo({{c.way, 0, 0}, vec3(0), 50});

        int frames = 0;
        // The limit keeps a glide that never ends from blocking the test; it then fails on the
        // count instead.
        for (; !Main::Is_MoveEnd() && frames < 100; ++frames) play(1);
        // The end of a real glide is seen one frame after its last step, while one of no length
        // has ended before any frame.
        EXPECT_EQ(frames, c.frames > 0 ? c.frames + 1 : 0) << c.glide;
        EXPECT_EQ(Main::Get_CameraInfo().m_vec3Pos.x, c.way) << c.glide;
    }
}

TEST(MainRig, aMiniGamesPoseWaitsAFrameAfterAMenu)
{
    putUpCameras();
    Main::Set_MoveCameraInfo_MG(1, 0, 0, 0, 0, 0, 70);
    EXPECT_EQ(Main::Get_CameraInfo().m_fLen, 70);

    // In this menu mode the new pose is held back: the length still reads 70 until a frame has
    // run.
    _MenuSystem::SET_MENU_MODE_CALLME(MENUCHOICE_MODE::MGSELECT);
    Main::Set_MoveCameraInfo_MG(1, 0, 0, 0, 0, 0, 90);
    EXPECT_EQ(Main::Get_CameraInfo().m_fLen, 70);
    play(1);
    EXPECT_EQ(Main::Get_CameraInfo().m_fLen, 90);
}

TEST(MainRig, theCommonFlatCameraGlidesToo)
{
    putUpCameras();
    ktModel_CameraMain_2D_Com::Set_MoveCameraInfo({{100, 0, -50}, vec3(0), 7});
    play(62);
    EXPECT_TRUE(ktModel_CameraMain_2D_Com::Is_MoveEnd());
    // The z of the place is used as it stands, and the length of 7 leaves no trace in it.
    EXPECT_EQ(cameraOf(e2D_COM)->object->position, vec3(100, 0, -50));
}

TEST(Projection, aTouchGoesThroughTheCommonAndTheLastCameraAndBack)
{
    const struct {
        // Places count from the middle, in units of 640 to the height of the picture. On 852 by
        // 640 a touch at (100, 40) gives 100 - 426 = -326 and 40 - 320 = -280; on 1704 by 1280 two
        // pixels make one unit. Upright, the band is 480 pixels high, so 320 pixels from the
        // middle become 320 / 0.75 = 426.67.
        vec2 screen, touch, common;
    } cases[] = {
        {{1136, 640}, {1136, 640}, {568, 320}},  {{1136, 640}, {568, 320}, {0, 0}},         {{852, 640}, {100, 40}, {-326, -280}},
        {{1704, 1280}, {1278, 960}, {213, 160}}, {{640, 1136}, {640, 808}, {426.67f, 320}},    // the corner of the band between the bars
    };
    putUpCameras();
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        screenSize = c.screen;
        play(1);

        TPData     touch{.m_bTouchOn = true, .m_vec3Touch = {c.touch, 0}};
        // Returns the place at the depth asked for and also writes into the touch: its z becomes
        // 50 - 7 = 43.
        const vec3 common = ktModel_Matrix::Get_ViewTranse_TPData(touch, -7);
        EXPECT_TRUE(near(common, {c.common, -7}));
        EXPECT_EQ(touch.m_vec3Touch.z, 43);
        EXPECT_TRUE(near(vec2(ktModel_Matrix::Get_ScreenTranse(cameraOf(e2D_COM), common, nullptr, true)), c.touch));

        const vec3 last = ktModel_Matrix::Get_ScreenTranse(c.touch.x, c.touch.y);
        // The last camera is mirrored against the common one, so the same touch has the opposite x
        // there.
        EXPECT_TRUE(near(last, {-c.common.x, c.common.y, 0}));
        EXPECT_TRUE(near(ktModel_Matrix::Get_ViewTranse_TPData(touch, 0, e2D_LAST), last));
        EXPECT_TRUE(near(vec2(ktModel_Matrix::Get_ScreenTranse(cameraOf(e2D_LAST), last, nullptr, true)), c.touch));
    }

    TPData noTouch;
    // Without a touch the data passed in must be left alone.
    ktModel_Matrix::Get_ViewTranse_TPData(noTouch, 0);
    EXPECT_EQ(noTouch.m_vec3Touch, vec3(0));
}

TEST(Projection, aMarkOnAnyFlatCameraCoversItsModel)
{
    const Ref<Camera> main = putUpCameras();
    ktModel_Camera::SetCamera_Transform(main, {0, 7, 0}, {300, 10, 0}, 140);
    const Ref<Object> pan   = make("at: [12, 10, -4]\nlayer: 9");
    const vec2        pixel = ktModel_Matrix::Get_ScreenTranse(pan, true);
    // Makes sure that the pan is clearly off the middle, since a mirrored x would go unnoticed
    // there.
    ASSERT_LT(pixel.x, 500) << "+x is on the left";

    for (const eMODEL_CAMERA_DEF kind : {e2D_COM, e2D_LAST, e2D, e2D_BEFORE, e2D_DEBUG}) {
        vec3 mark;
        ktModel_Matrix::Get_ScreenTranseEx(cameraOf(kind), pan, &mark);
        EXPECT_TRUE(near(vec2(cameraOf(kind)->toScreen(mark)), pixel)) << nameOf(kind);

        // The way back needs a plane to hit. It lies at height 10, the height of the pan, so the
        // hit is the pan's own position.
        const ScreenUtilResult back = ktScreenUtil::ktGetScreenToWorld(main, cameraOf(kind), mark, {0, 10, 0});
        EXPECT_TRUE(near(back.m_vec3HitPosition, pan->position)) << nameOf(kind);
    }
    // Given a bare position instead of an object, the result has the opposite sign in x.
    EXPECT_TRUE(near(ktModel_Matrix::Get_ScreenTranse_Vector(pan->position), ktModel_Matrix::Get_ScreenTranse(pan) * vec3(-1, 1, 1)));

    // On this flat layer the pan already has a flat place, so it comes back unchanged. Only
    // placeOn() converts it for a camera that is mirrored against its own.
    pan->layer = 13;
    EXPECT_EQ(ktModel_Matrix::Get_ScreenTranseEx(cameraOf(e2D_LAST), pan), pan->position);
    for (const eMODEL_CAMERA_DEF kind : {e2D_COM, e2D_LAST})
        EXPECT_TRUE(near(vec2(cameraOf(kind)->toScreen(ktModel_Matrix::placeOn(cameraOf(kind), pan))),
                         vec2(cameraOf(e2D_COM)->toScreen(pan->position))))
            << nameOf(kind);
}

TEST(Projection, aRayFindsPlanesAndColliders)
{
    const Ref<Camera> main = putUpCameras();
    const auto [x, y]      = std::pair(screenSize.x / 2, screenSize.y / 2);
    // The camera looks level, so a ray above the middle rises and never meets a plane at -5.
    EXPECT_FALSE(ktScreenUtil::ktGetPointOfWorld(main, x, y + 100, {0, -5, 0}).m_bResult) << "it points away from the table";

    // The order matters: the one behind is listed ahead of the one before it. The camera stands on
    // the side of greater z, so a hit lies on the face one unit nearer to it than the box's
    // centre.
    const Ref<Object> boards = make(R"(
aside:  {at: [30, 0, 0], Box: {size: [2, 2, 2]}}
hidden: {at: [0, 0, 20], shown: no, Box: {size: [2, 2, 2]}}
behind: {at: [0, 0, -9], Box: {size: [2, 2, 2]}}
before: {at: [0, 0, 9], Box: {size: [2, 2, 2]}}
)");
    EXPECT_FALSE(ktScreenUtil::ktGetPointOnSquare(main, x, y, boards).m_bResult) << "it has none of its own";
    EXPECT_TRUE(near(ktScreenUtil::ktGetPointOnSquare(main, x, y, boards->need("before")).m_vec3HitPosition, {0, 0, 10}));
    // The one aside is missed and the hidden one skipped, so the search ends at the box behind,
    // whose face is at -9 + 1 = -8, although another box is nearer.
    EXPECT_TRUE(near(ktScreenUtil::ktGetPointOnSquares(main, x, y, boards).m_vec3HitPosition, {0, 0, -8})) << "the first, not the nearest";

    const List<Ref<Object>> some{boards->need("aside"), boards->need("before")};
    // A list is searched in its own order too: the first box is missed and the second is hit at 9
    // + 1 = 10.
    EXPECT_TRUE(near(ktScreenUtil::ktGetPointOnSquares(main, x, y, some).m_vec3HitPosition, {0, 0, 10}));
}
