/*
 * Steps the game's flat screens frame by frame and compares the results with numbers worked out by
 * hand. Objects are made from short YAML texts, time passes through play or a Player, and
 * positions, colours, flags and pictures are read back. Some of the state is shared and outlives a
 * single call, such as the screen size, the ways the screen may turn and the picture of the last
 * scene, so the order of steps inside a test matters.
 */
#include "engine/device/Device.hpp"
#include "game/core/ktFontText.hpp"
#include "game/kitchen/zefaButton.hpp"
#include "game/model/Common/Screen/ktOrientation.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/button_white_00.hpp"
#include "game/model/ktMenu_Root.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/model/ktScreenShot.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/game/model/Stage.hpp"
#include "tests/player/Player.hpp"

using namespace stage;

// The layout is 640 units high on both screens and its width follows their shape: 1136 by 640 has
// a half width of 568, while 1704 by 1280 shrinks to 852 by 640 and has 426. With bHalfX that
// becomes 284 and 213, and a relativeOffset of 0.25 of the whole width comes to the same. A
// depthOffset of 20 turns the usual z of -50 into -30. On the last 2D camera the left side has a
// positive x.
TEST(FlatLayout, anAnchorHangsFromItsSideAtEverySizeOfScreen)
{
    // clang-format off
    const struct { const char* fields; vec3 wide, narrow; } cases[] = {
        {"side: TopRight, bHalfX: yes",                               { 284,  320, -50}, { 213,  320, -50}},
        {"side: Left, depthOffset: 20",                               {-568,    0, -30}, {-426,    0, -30}},
        {"side: BottomLeft, bCamera_Use2DLast: yes, bPosZ_Zero: yes", { 568, -320,   0}, { 426, -320,   0}},
        {"relativeOffset: [0.25, -0.25]",                             { 284, -160, -50}, { 213, -160, -50}},
    };
    // clang-format on
    putUpCameras();
    for (const auto& c : cases) {
        const Ref<Object> pinned = make(fmt::format("ktAnchor: {{{}}}", c.fields));
        screenSize               = {1136, 640};
        play(1);
        EXPECT_TRUE(near(pinned->position, c.wide)) << c.fields;
        screenSize = {1704, 1280};
        play(1);
        EXPECT_TRUE(near(pinned->position, c.narrow)) << c.fields;

        // The size is the same as in the step before, so the anchor must not write the position
        // again. Zero differs from the narrow place of each case, so a rewrite would show.
        pinned->position = vec3(0);
        play(1);
        EXPECT_EQ(pinned->position, vec3(0)) << "left alone meanwhile";
    }
}

TEST(FlatLayout, aSpriteReadsTheRightWayRoundOnEveryLayer)
{
    putUpCameras();
    // The empty first entry puts the tick at index 1, so a lookup that merely fell back to 0 would
    // be noticed.
    const List<Sprite> sheet{{}, loadSprite("marks/tick")};
    EXPECT_EQ(ktSprite::GetSpriteNo(sheet, "tick"), 1);
    EXPECT_TRUE(ktSprite::Load("no/such sheet").empty());

    for (const int layer : {30, 8, 9, 10, 13, 11, 12, 31, 29}) {
        const Ref<Object> tick = ktSprite::EntrySprite(sheet, "tick");
        ktSprite::SetSpriteLayer(tick, eSYS_LAYER_DEF(layer));
        EXPECT_EQ(tick->layer, layer);
        // A point one unit to the right of the sprite's middle must lie to the right in the
        // camera's view too. A sprite left unturned before a camera that looks from behind would
        // give a negative x and read mirrored.
        EXPECT_GT(ktModel_Camera::GetCamera(eSYS_LAYER_DEF(layer))->toView(tick->toWorld({1, 0, 0})).x, 0.5f) << layer;
    }

    // Indices start at 0, so 2 is just past the end of the sheet. A bad index and an unknown name
    // both yield no object, and two faults must be on record afterwards.
    EXPECT_FALSE(ktSprite::EntrySprite(sheet, 2));
    EXPECT_FALSE(ktSprite::EntrySprite(sheet, "cross"));
    EXPECT_EQ(takeFaults().size(), 2u);
}

TEST(FlatLayout, theScreenTurnsOnlyTheWaysThatAreAllowed)
{
    ktOrientation::Set(eORIENTATION::YOKO_BOTTOM);
    EXPECT_TRUE(allowedWaysUp.upsideDown && !allowedWaysUp.upright && !allowedWaysUp.left && !allowedWaysUp.right);
    // MAX is not a way up of its own: setting it must leave the previous choice in force.
    ktOrientation::Set(eORIENTATION::MAX);
    EXPECT_TRUE(allowedWaysUp.upsideDown && !allowedWaysUp.upright);
}

namespace {

// Counts its calls, which shows that a button sent its message exactly once. Elsewhere it merely
// serves as the owner of a running task.
class Bell : public Component {
public:
    int  rung = 0;
    void Ring() { ++rung; }
};

}

// Lets YAML create a Bell and lets Ring be found by its name, which the funcName in the next test
// depends on.
CONTENT(Bell, &Bell::Ring);

TEST(FlatLayout, aButtonSlidesInAndTellsItself)
{
    const Ref<Object> button = make("at: [10, 20, 3]\nBell:\nButtonInCenter: {startY: 1, endX: 5, delay: 0.5, target: ., funcName: Ring}");
    play(25);
    // Still above the top edge, which lies at 320. The end is the authored place plus endX, so x
    // becomes 10 + 5 = 15 while y returns to 20.
    EXPECT_TRUE(near(button->position, {0, 704, 3}));
    play(70);
    EXPECT_EQ(button->position, vec3(15, 20, 3));
    EXPECT_EQ(button->need<Bell>()->rung, 1);
}

TEST(LastPicture, outlivesItsSceneAndFadesAway)
{
    Player player;
    // No picture has been taken yet, so the fade has nothing to work on and must not count as a
    // picture on show.
    ktScreenShot::SetScreenFadeOut();
    EXPECT_FALSE(ktScreenShot::IsCompScreenIn());

    const Ref<Bell> game = make("Bell:")->need<Bell>();
    player.frames();
    run(game, ktScreenShot::WriteScreen());
    // Starting the task is not enough: the picture is finished only some frames later, so a caller
    // has to wait for IsScreenEnd before changing the scene.
    EXPECT_FALSE(ktScreenShot::IsScreenEnd());
    player.waitFor("the picture", ktScreenShot::IsScreenEnd, 0.05f);

    // Asking twice must do no harm, and the picture has to survive the scene change that follows.
    ktScreenShot::RenderScreen();
    ktScreenShot::RenderScreen();
    addContent("scenes/Next", "Pot: {}");
    loadScene("Next");
    player.frames(2);
    const Ref<Object> quad = findObject("MGResult_Screen_Quad");
    // The quad's corner at {0.5, 0.5} must land on the top right corner of the screen, otherwise
    // the picture would not cover the new scene exactly.
    EXPECT_TRUE(near(findObject("Scene_2D_Camera_MGResult")->need<Camera>()->toScreen(quad->toWorld({0.5f, 0.5f, 0})), {1136, 640, 50}));

    ktScreenShot::SetScreenFadeOut();
    // Half the alpha is left after 30 frames, which fits an even fade of 60. The 32 frames after
    // that pass its end, when flag, picture and quad must be gone together.
    player.frames(30);
    EXPECT_NEAR(ktModel_Material::GetColor(quad).a, 0.5, 0.02);
    player.frames(32);
    EXPECT_FALSE(ktScreenShot::IsCompScreenIn() || ktScreenShot::GetScreen() || findObject("MGResult_Screen_Quad"));
}

TEST(LastPicture, nobodyWaitsForOneWhoseTakerHasGone)
{
    const Ref<Bell> game = make("Bell:")->need<Bell>();
    play(1);
    run(game, ktScreenShot::WriteScreen());
    // The owner goes while its task is under way. The end must still be reported, or whoever waits
    // for IsScreenEnd would hang.
    destroy(game);
    play(2);
    EXPECT_TRUE(ktScreenShot::IsScreenEnd());
}

TEST(MenuRoot, returnsByItsButtonOrTheBackKey)
{
    using enum KT_MENU_ROOT_BUTTON;
    // On a screen of 852 by 640 the middle is {426, 320}, so the finger held down in the last case
    // rests on the box made below.
    Player                 player("", {.screen = {852, 640}});
    const Ref<ktMenu_Root> menu = copy(loadTemplate<ktMenu_Root>("menu/root"));
    make("layer: 13\nFlatBox: {size: [100, 100]}");

    const auto finish = [&] {
        player.waitFor(
            "the buttons", [&] { return menu->Is_ButtonAnimEnd(); }, 1);
    };
    // clang-format off
    const struct { const char* what; std::function<void()> act; KT_MENU_ROOT_BUTTON answer; } cases[] = {
        {"a tap in the corner",        [&] { finish(); player.picture("menu-root"); player.tap({56, 586}); },  RETURN},
        {"the back key",               [&] { finish(); player.frames(); player.press(Key::BACK); },            RETURN},
        {"the key, too early",         [&] { player.press(Key::BACK); },                                       NONE},
        {"the key, another one held",  [&] { finish(); player.touch({426, 320}); player.press(Key::BACK); },   NONE},
    };
    // clang-format on
    for (const auto& c : cases) {
        // The same menu serves all cases, so it has to be brought in and armed afresh, which must
        // also clear the answer of the case before.
        menu->Set_ButtonAnimIn();
        menu->SetButtonTouch(true);
        c.act();
        player.wait(1);
        EXPECT_EQ(menu->Get_ButtonTouch(), c.answer) << c.what;
        // The button waits for a finger again only where nothing was answered. After an answer it
        // must have left that state.
        EXPECT_EQ(menu->m_clsButton.m_compSpriteButton_Array[0]->IsButtonWait(), c.answer == NONE) << c.what;
    }
}

TEST(MenuRoot, tellsWhichCaptionWasPressedAndLocksTheOthers)
{
    using enum KT_MENU_ROOT_BUTTON;
    Player     player;
    // The order of m_compZefaButton_Array decides the answer: decide, back and practise yield
    // KETTEI, MODORU and RENSYU. The captions stand 300 units apart so that a tap on one misses
    // its neighbours.
    const auto menu = make(R"(
like: menu/root
ktMenu_Root: {m_clsButton: {m_compZefaButton_Array: [decide, back, practise], m_compSpriteButton_Array: [Return]}}
decide:   {like: buttons/caption, at: [300, 0, 0]}
back:     {like: buttons/caption}
practise: {like: buttons/caption, at: [-300, 0, 0]}
)")
                          ->need<ktMenu_Root>();

    for (const auto& [button, answer] : {std::pair{"decide", KETTEI}, {"back", MODORU}, {"practise", RENSYU}}) {
        menu->Set_ButtonAnimIn();
        menu->SetButtonTouch(true);
        player.wait(1);
        player.tap(button);
        // The second tap follows at once and must not replace the answer that the caption has
        // already given.
        player.tap("Return");
        player.wait(1);
        EXPECT_EQ(menu->Get_ButtonTouch(), answer) << button;
        for (const auto& caption : menu->m_clsButton.m_compZefaButton_Array)
            EXPECT_EQ(caption->GetButtonMode(), ZEFA_BUTTON_MODE_DEF::NONE) << button;
    }
}

TEST(MenuRoot, aWhiteButtonKeepsItsDyeWhenPressed)
{
    Player                       player;
    List<Ref<task_SpriteButton>> buttons;
    for (int row = 0; row < 3; ++row) {
        const auto button = task_SpriteButton::EntrySpriteButton(loadTemplate("buttons/button_white_00"), {}, {0, 120 - 120 * row, 0},
                                                                 vec3(1), eSYS_LAYER_DEF::eL_2D_COM);
        // The dye is set before the press, so it has to reach the pressed look as well, which is
        // still hidden at this moment.
        button_white_00::SetButtonColor(button->object, BUTTON_WHITE_00_COLOR_TYPE(row));
        button->SetText("Crack the eggs");
        button->SetButtonAnimIn();
        button->SetButtonTouchOn(true);
        buttons.push_back(button);
    }
    player.wait(0.5f);
    // The finger stays down, so the third button keeps its pressed look while picture and colours
    // are checked.
    player.touch(buttons[2]);
    player.frames(2);
    player.picture("white-buttons");

    EXPECT_TRUE(near(ktModel_Material::GetColor(buttons[0]->object->need("released/body")) * 255.f, {103, 242, 88, 255}));
    EXPECT_TRUE(buttons[2]->GetObj_On()->active());
    EXPECT_TRUE(near(ktModel_Material::GetColor(buttons[2]->object->need("pressed/body")) * 255.f, {255, 137, 179, 255}));
    EXPECT_TRUE(near(ktModel_Material::GetColor(buttons[2]->object->need("pressed/rim")) * 255.f, {229, 229, 229, 255}));
}

TEST(ScrollCamera, oneFingerDragsAndTwoZoom)
{
    Player            player;
    const Ref<Object> eye = make("Camera: {layers: []}\ncamera_Scroll: {SCROLL_CAMERA: [.]}");
    player.frames(2);

    player.touch({300, 100});
    // The finger goes from 100 up to 420, and these 320 pixels shift the eye by 2.5 along z.
    player.moveBy({0, 320});
    EXPECT_TRUE(near(eye->position, {0, 0, 2.5f}));

    player.touch({500, 420}, 1);
    // Only the second finger moves, which widens the gap between the two from 200 to 400 pixels
    // and takes 0.9375 off z.
    player.moveBy({200, 0}, 0, 1);
    EXPECT_TRUE(near(eye->position, {0, 0, 2.5f - 0.9375f}));

    // The first finger is still down at {300, 420}. Dragging must go on from there, not from a
    // point that the pair shared.
    player.lift(1);
    player.frames(3);
    EXPECT_TRUE(near(eye->position, {0, 0, 2.5f - 0.9375f})) << "no leap when the right one of the two leaves";
}

TEST(ScrollCamera, aSmoothOneTrailsItsTarget)
{
    const Ref<Object> scene = make("cart: {at: [10, 20, 0], turn: [0, 90, 0]}\neye: {ktSmoothFollowCamera: {target: cart}}");
    const Ref<Object> eye   = scene->need("eye");
    play(1);
    // The eye stands 150 behind the cart along the world's z with the same x, so it has not swung
    // round with the cart's turn of 90 degrees. It looks straight at its target: from {10, 4,
    // -150} to {10, 20, 0} is {0, 16, 150}.
    EXPECT_TRUE(near(eye->position, {10, 4, -150}));
    EXPECT_TRUE(near(eye->directionToWorld({0, 0, 1}), glm::normalize(vec3(0, 16, 150))));
}
