// The touch record, the hit tests on it, and the tilt.
#include "engine/look/Camera.hpp"
#include "engine/touch/Gestures.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/core/ktSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktGesture.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktInput_Acc.hpp"
#include "game/input/ktInput_Swing.hpp"
#include "tests/player/Player.hpp"
#include <fmt/core.h>

using enum MGMULTI_NO_DEF;

// Slot 0: its status, then x of each set in which a flag is up.
static std::string record()
{
    // Three records of the same slot: the state now, what changed in this frame, and the state of
    // the frame before. Reading them together shows whether they agree.
    const TPData &held = ktInput::GetTpDat(), &edge = ktInput::GetTpDatJust(), &before = ktInput::GetTpDatBf();
    std::string   text = nameOf(held.m_eStatus);
    if (held.m_bTouchOn) text += fmt::format(" held {}", held.m_vec3Touch.x);
    if (held.m_bTouchOn_Ended) text += fmt::format(" let go {}", held.m_vec3Touch.x);
    if (edge.m_bTouchOn) text += fmt::format(" came {}", edge.m_vec3Touch.x);
    if (edge.m_bTouchOn_Ended) text += fmt::format(" left {}", edge.m_vec3Touch.x);
    if (before.m_bTouchOn) text += fmt::format(" was {}", before.m_vec3Touch.x);
    return text;
}

TEST(TouchRecord, followsAFingerAndWithoutOneTheMouse)
{
    using enum TouchPhase;
    // Each row is one frame and goes on from the row above, so their order matters. The mouse is
    // ignored while a finger is down. When the mouse is released, the held record keeps the old
    // place, 60, and the edge record has the new one, 70.
    const struct {
        void (*act)();
        const char* record;
    } frames[] = {
        // clang-format off
        {[] { Feed::finger(1, BEGAN, {10, 0}); },       "BEGAN held 10 came 10"},
        {[] { Feed::finger(1, MOVED, {20, 0}); },       "MOVED held 20 was 10"},
        {[] { Feed::mouseButton(0, true, {99, 0}); },   "STATIONARY held 20 was 20"},
        {[] { Feed::mouseButton(0, false, {99, 0}); },  "STATIONARY held 20 was 20"},
        {[] { Feed::finger(1, ENDED, {30, 0}); },       "ENDED left 30 was 20"},
        {[] {},                                         "NONE"},
        {[] { Feed::finger(1, BEGAN, {40, 0}); },       "BEGAN held 40 came 40"},
        {[] { Feed::finger(1, CANCELED, {40, 0}); },    "CANCELED left 40 was 40"},
        {[] {},                                         "NONE"},
        {[] { Feed::mouseButton(0, true, {50, 0}); },   "BEGAN held 50 came 50"},
        {[] {},                                         "STATIONARY held 50 was 50"},
        {[] { Feed::mouseMoved({60, 0}); },             "MOVED held 60 was 50"},
        {[] { Feed::mouseButton(0, false, {70, 0}); },  "ENDED let go 60 left 70 was 60"},
        {[] { Feed::mouseButton(0, true, {80, 0}); },   "BEGAN held 80 came 80"},
        // clang-format on
    };
    Player player;
    for (const auto& frame : frames) {
        // The input is fed before the frame runs, since the record is brought up to date within
        // the frame.
        frame.act();
        player.frames();
        EXPECT_EQ(record(), frame.record);
    }
}

TEST(TouchRecord, hasFiveSlotsAndIsWithheldInAPause)
{
    Player player;
    for (int finger = 0; finger < 6; ++finger) player.touch({100.f * finger, 100}, finger);
    EXPECT_EQ(ktInput::GetTpDatUse(), 5);
    EXPECT_FALSE(ktInput::IsTpDatJust()) << "the sixth is not read";
    player.lift(1);
    // In the frame of the lift the slot still belongs to finger 1 and carries its end; the slots
    // close up one frame later.
    EXPECT_TRUE(ktInput::IsTpDatJust_Ended() && ktInput::IsTpDatJust_Ended(1) && !ktInput::IsTpDat(1));
    player.frames();
    // Finger 2 came down at x = 200 and has moved from slot 2 to slot 1, so a slot's number does
    // not identify a finger for long.
    EXPECT_EQ(ktInput::GetTpDat(1).m_vec3Touch.x, 200) << "the others move up";
    EXPECT_TRUE(ktInput::GetTpDat_Multi(NONE).m_bTouchOn);
    EXPECT_FALSE(ktInput::GetTpDat_Multi(_01).m_bTouchOn);

    ktSystem::StopPause();
    player.frames();
    // Writes into the record handed out during a pause. The next call must give zeros again, so
    // that one caller cannot spoil it for another.
    ktInput::GetTpDat().m_vec3Touch.z = 5;
    EXPECT_EQ(ktInput::GetTpDat().m_vec3Touch, vec3(0));
    EXPECT_FALSE(ktInput::IsTpDat());
    // The real record goes on underneath and can be read by code that has to work in a pause.
    EXPECT_TRUE(ktInput::GetTpDat_NotPauseCheck().m_bTouchOn);
}

TEST(TouchRecord, tellsInWhichDirectionTheFingerIs)
{
    // The answer is 1 if the finger lies outside the dead circle and between the two angles, and
    // -1 otherwise. (60, 30) lies at about 27 degrees and fits -45 to 45. A lower limit above the
    // upper one wraps past 180, so 135 to -135 takes in the left side. Limits are not reduced by a
    // full turn: 315 to 45 accepts a finger on the left, where -45 to 45 would not.
    const struct {
        const char* about;
        vec2        away;
        float       rmin, rmax;
        int         answer;
    } cases[] = {
        {"within", {60, 30}, -45, 45, 1},     {"on the dead circle", {50, 0}, -45, 45, -1},
        {"outside", {30, 60}, -45, 45, -1},   {"across the wrap", {-60, -9}, 135, -135, 1},
        {"opposite", {60, 0}, 135, -135, -1}, {"beyond 180", {-60, -9}, 315, 45, 1},
    };
    Player player;
    // With no finger down even the full circle gives -1.
    EXPECT_EQ(ktInput::ktCheckTpLine(300, 300, 50, -180, 180), -1);
    for (const auto& c : cases) {
        player.touch(vec2(300) + c.away);
        EXPECT_EQ(ktInput::ktCheckTpLine(300, 300, 50, c.rmin, c.rmax), c.answer) << c.about;
    }
}

TEST(InputLength, followsTheScreen)
{
    EXPECT_EQ(ktInputLength::Conv(80), 80);
    // Fed before the player is made, so the game starts with this density.
    Feed::density(480);
    Player player("", {.screen = {1920, 1080}});
    // 1080 rows in place of the usual 640 turn 80 into 80 * 1080 / 640 = 135.
    EXPECT_EQ(ktInputLength::Conv(80), 135);
    EXPECT_FLOAT_EQ(ktInputLength::ConvSameSpeedF(3000), 2000);

    screenSize = {320, 568};
    // The new size is taken up in a frame, so one has to pass before converting again.
    player.frames();
    EXPECT_EQ(ktInputLength::ConvSame(-3), -1);
}

TEST(Gesture, isPlacedOnceAndGoesWithItsScene)
{
    addContent("scenes/Empty", "nothing: {at: [0, 0, 0]}");
    Player player("Empty");
    ktGesture::SetDragDetector(true);
    // Asked for twice, yet just one Gestures component may exist, or each gesture would be told
    // twice.
    ktGesture::EntryGesture();
    ktGesture::EntryGesture();
    ktGesture::SetDragDetector(false);
    EXPECT_EQ(findComponents<Gestures>().size(), 1u);
    EXPECT_FALSE(findComponent<DragDetector>()->enabled);

    loadScene("Empty");
    player.frames();
    ktGesture::EntryGesture();
    // The detector was switched off in the scene before. Being on here shows that the setting went
    // away with that scene's gestures.
    EXPECT_TRUE(findComponent<DragDetector>()->enabled);
    ktGesture::ReleaseGesture();
    // No frame runs in between, so the release must take effect at once.
    EXPECT_FALSE(findComponent<Gestures>());
}

namespace {
// A shelf for trying hits: the pot's collider sits on its child, the cloth hangs in front of it on
// the same layer, and another collider lies behind on a layer of its own. The button has a flat
// circle around its middle and a small box 40 units to the right of it.
class HitTests : public testing::Test {
protected:
    static const char* scene()
    {
        addContent("scenes/Shelf", R"(
Scene_3D_Camera: {like: common/main_camera, Scene_3D_CameraChild: {at: [0, 0, 140]}}
pot:    {layer: 9, lid: {Box: {size: [6, 6, 6]}}}
cloth:  {at: [0, 0, 20], layer: 9, Box: {size: [9, 9, 1]}}
behind: {at: [0, 0, -20], lid: {Ball: {radius: 3}}}
button: {at: [300, 200, 0], layer: 13, face: {FlatCircle: {radius: 50}}, Box: {size: [9, 9, 9], centre: [40, 0, 0]}}
)");
        return "Shelf";
    }
    // Declared first because members are initialised in this order: the player loads the scene in
    // which the ones below look up their objects.
    Player      player{scene()};
    Ref<Object> pot = findObject("pot"), button = findObject("button");
    Ref<Camera> flat = Camera::drawing(13);
};
}

TEST_F(HitTests, seeTheFingerOnAModelWhateverCoversIt)
{
    player.touch(pot);
    EXPECT_TRUE(ktCommon::chkTPcell(pot) && ktCommon::chkTPcellJust(pot));
    // A finger that is not down and an object that is not there both count as no hit.
    EXPECT_FALSE(ktCommon::chkTPcell(pot, 1) || ktCommon::chkTPcell(nullptr));
    EXPECT_EQ(ktCommon::chkTPcellJustSort_Multi("lid", Camera::main(), NONE), pot->child("lid"));
    // The lid and the cloth count, though one covers the other; the ball behind them is on another
    // layer.
    EXPECT_EQ(ktCommon::chkTPCellCnt(eSYS_LAYER_DEF::eL_3D), 2);

    player.touch({100, 100});
    EXPECT_FALSE(ktCommon::chkTPcell(pot));
    player.moveTo(pot);
    EXPECT_TRUE(ktCommon::chkTPcell(pot));
    // The finger is on the pot but came down elsewhere, so it is held there without having just
    // arrived.
    EXPECT_FALSE(ktCommon::chkTPcellJust(pot)) << "it slid there";

    ktSystem::StopPause();
    EXPECT_FALSE(ktCommon::chkTPcell(pot));
    // Must come before the next check, or the pause would be the reason for its answer.
    ktSystem::ResumePause();

    zefaGameInfo::SET_MENU_MODE_SUB(MENU_MODE_SUB_DEF::MULTI);
    // In this mode the plain test always says no here, and the variant that takes a number has to
    // be asked.
    EXPECT_FALSE(ktCommon::chkTPcell(pot));
    EXPECT_TRUE(ktCommon::chkTPcell_Camera_Multi(pot, Camera::main(), MAX) && ktCommon::chkTPcell_Camera_Multi(pot, Camera::main(), _02));
}

TEST_F(HitTests, askFlatCollidersWhenNoOtherIsHit)
{
    // The button's middle is at pixel (868, 520). This point is 40 above it, inside the circle of
    // 50 but clear of the box, so just the flat collider can answer. The core test below does not
    // ask flat colliders.
    player.touch({868, 560});
    EXPECT_TRUE(ktCommon::chkTPcellJust_Camera(button, flat));
    EXPECT_FALSE(ktCommon::chkTPcellCore_Common(button, flat, {868, 560, 0}));
    EXPECT_FALSE(ktCommon::chkTPcellJustEnded_Camera_Multi(button, flat, NONE));

    // The middle of the box, still within the circle, so both colliders are under the finger when
    // it lifts and the count is 2.
    player.moveTo({908, 520});
    player.lift();
    EXPECT_TRUE(ktCommon::chkTPcellJustEnded_Camera_Multi(button, flat, NONE));
    EXPECT_EQ(ktCommon::chkTPCellCnt(eSYS_LAYER_DEF::eL_2D_COM), 2);
    // The release lasts one frame; after that there is no finger left to count.
    player.frames();
    EXPECT_EQ(ktCommon::chkTPCellCnt(eSYS_LAYER_DEF::eL_2D_COM), 0);
}

TEST(Tilt, isSmoothed)
{
    auto player = Player::bare();
    player.tilt({0, -1, 0});
    const auto filter = ktInput_Acc::SetTask();
    player.frames(3);
    EXPECT_FLOAT_EQ(filter->GetNowAcc().y, -1);
    player.tilt({1, -1, 0});
    player.frames();
    // The reading has gone 0.19 of the way from 0 to 1 and has not jumped, while the steady y
    // above had stayed at -1.
    EXPECT_FLOAT_EQ(filter->GetNowAcc().x, 0.19f);
    filter->Release();
    EXPECT_FALSE(findObject("InputAcc"));
}

TEST(Tilt, aSwingIsALittleBackAndThenForth)
{
    using enum ACC_SWING_TYPE;
    // A backward reading of 0.2 starts a swing and one of 0.05 does not. The forward part may
    // follow after 15 frames but not after 22, and its strength gives the speed.
    const struct {
        const char*    about;
        ACC_SWING_TYPE type;
        float          back;    // the smoothed readings on the type's axis
        int            rest;    // frames between the two
        float          forth;
        int            frames;    // to the command; 0: none comes
        eTPSPEED       speed;
    } cases[] = {
        // clang-format off
        {"hard",           YP, -0.2f,   0,  0.95f, 2, eTPSPEED::MAX},
        {"middling",       YP, -0.2f,   0,  0.4f,  3, eTPSPEED::NORMAL},
        {"the other way",  XP,  0.2f,  15, -0.25f, 3, eTPSPEED::MIN},
        {"feeble",         ZM,  0.2f,   0, -0.1f,  3, eTPSPEED::AVOID},
        {"not back first", YP, -0.05f,  0,  0.95f, 0, eTPSPEED::NONE},
        {"too late",       XM, -0.2f,  22,  0.7f,  0, eTPSPEED::NONE},
        // clang-format on
    };
    auto player = Player::bare();
    for (const auto& c : cases) {
        player.tilt(vec3(0));
        const auto swing = ktInput_Swing::SetTask(c.type);
        const auto show  = [&](float reading) {    // jerks the device so that the filter shows it at once
            // The filter moves a fixed share of the way to each new reading. Dividing the wanted
            // distance by that share exaggerates the tilt just enough for the filtered value to
            // land on the wanted one.
            const float now = swing->GetSwingAcc(c.type);
            player.tilt(vec3(now + (reading - now) / ktInput_Acc::ACC_CHANGE_RATIO));
        };
        player.frames();
        show(c.back);
        // A quarter of the first reading, 0.05 for 0.2, is too weak to count as a new backward
        // move, so the pause really lengthens the wait.
        for (int frame = 0; frame < c.rest; ++frame) show(c.back / 4);
        int frames = 0;
        // Stops at the first command and gives up after nine frames. Without a command the count
        // would be 9, so the check below turns it into 0.
        for (; frames < 9 && !swing->CheckCommand(); ++frames) show(c.forth);
        EXPECT_EQ(swing->CheckCommand() ? frames : 0, c.frames) << c.about;
        EXPECT_EQ(swing->GetCommandSpd(), c.speed) << c.about;
        // Each case needs a swing of its own; what one has gathered must not run on into the next.
        swing->Release();
    }
    // Releasing the swing must also remove the tilt filter it works with, not just its own object.
    EXPECT_FALSE(findObject("InputAcc") || findObject("InputSwing"));
}
