// From the window's events to touches, keys and gestures.
#include "engine/device/Senses.hpp"
#include "engine/touch/Gestures.hpp"
#include "tests/player/Player.hpp"
#include <SDL.h>
#include <fmt/core.h>
#include <glm/geometric.hpp>
#include <utility>

using enum TouchPhase;

// Writes down what it is told.
class GestureEar : public Component {
public:
    // One word and a space for each thing told, so comparing the whole string checks the order and
    // that nothing was told twice.
    std::string diary;
    List<Swipe> swipes;
    // Sums of the steps, so they come out as the whole way however many frames it was spread over.
    vec2        dragged{0}, draggedTogether{0};
    float       pinched = 0;

    void created() override
    {
        // The listener itself is the key of its sign-ups; signOff with the same pointer takes one
        // of them back later.
        Gestures::down.signUp(this, [this](const Press&) { diary += "down "; });
        Gestures::up.signUp(this, [this](const Press&) { diary += "up "; });
        Gestures::swipeStart.signUp(this, [this](const Swipe&) { diary += "start "; });
        Gestures::swipeEnd.signUp(this, [this](const Swipe&) { diary += "end "; });
        Gestures::swipe.signUp(this, &GestureEar::onSwipe);
        Gestures::drag.signUp(this, [this](const Drag& drag) { dragged += drag.step; });
        Gestures::multiDrag.signUp(this, [this](const Drag& drag) { draggedTogether += drag.step; });
        Gestures::pinch.signUp(this, [this](const Pinch& pinch) { pinched += pinch.magnitude; });
    }
    void onSwipe(const Swipe& swipe)
    {
        diary += "swipe ";
        swipes.push_back(swipe);
    }
    // These come from the window and not from a finger, but share the diary so that their order
    // among the presses can be checked.
    void paused(bool isPaused) override { diary += isPaused ? "away " : "back "; }
    void focused(bool hasFocus) override { diary += hasFocus ? "front " : "behind "; }
};
CONTENT(GestureEar);

static Ref<GestureEar> listen()
{
    // The signals belong to the class Gestures and not to an object, but it takes a living
    // Gestures component to send them. It is added first, on the same object as the ear.
    const auto object = newObject("ear");
    object->add<Gestures>();
    return object->add<GestureEar>();
}

// The next frame's touches.
static std::string next()
{
    // Indexed by the number of the phase, so the words must stand in the order of TouchPhase.
    static constexpr const char* PHASES[] = {"began", "moved", "stays", "ended", "canceled"};
    runFrame(1 / 60.f);
    std::string all;
    for (const Touch& touch : touches()) all += fmt::format("{} {} {}, ", touch.finger, PHASES[int(touch.phase)], touch.at.x);
    return all;
}

TEST(Touches, haveOnePhaseAFrameAndKeepTheirOrder)
{
    // Finger 7 lands first and stays first in the list: the order is that of landing, not of the
    // fingers' numbers.
    Feed::finger(7, BEGAN, {10, 0});
    Feed::finger(3, BEGAN, {20, 0});
    EXPECT_EQ(next(), "7 began 10, 3 began 20, ");
    // Two moves within one frame become one, with the last place. The other finger did nothing and
    // is listed as staying.
    Feed::finger(3, MOVED, {21, 0});
    Feed::finger(3, MOVED, {22, 0});
    EXPECT_EQ(next(), "7 stays 10, 3 moved 22, ");
    // An ended touch is listed for one more frame, at the place where it was lifted, and is gone
    // in the next.
    Feed::finger(7, ENDED, {11, 0});
    EXPECT_EQ(next(), "7 ended 11, 3 stays 22, ");
    Feed::finger(3, CANCELED, {22, 0});
    EXPECT_EQ(next(), "3 canceled 22, ");

    // A touch has one phase a frame, so four reports taken in at once are dealt out over four
    // frames. Were they merged, a quick tap would be lost.
    for (const float x : {1.f, 2.f}) {    // two taps within one frame
        Feed::finger(5, BEGAN, {x, 0});
        Feed::finger(5, ENDED, {x, 0});
    }
    for (const char* told : {"5 began 1, ", "5 ended 1, ", "5 began 2, ", "5 ended 2, ", ""}) EXPECT_EQ(next(), told);

    // The beginning, the move and the end get a frame each too, so even a stroke made within one
    // frame shows its way of 90.
    for (const auto& [phase, x] : {std::pair{BEGAN, 0.f}, {MOVED, 90}, {ENDED, 90}}) Feed::finger(5, phase, {x, 0});    // a stroke
    for (const char* told : {"5 began 0, ", "5 moved 90, ", "5 ended 90, ", ""}) EXPECT_EQ(next(), told);

    for (int finger = 1; finger <= 5; ++finger) Feed::finger(finger, BEGAN, {0, 0});
    EXPECT_EQ(next(), "1 began 0, 2 began 0, 3 began 0, 4 began 0, 5 began 0, ") << "a whole hand";
    // Two frames go by so that these five touches are over before the next fingers land.
    Feed::letGo();
    next();
    next();

    // With only one finger allowed, the second one's landing and its move leave no trace in the
    // list.
    severalFingers = false;
    for (const int finger : {1, 2}) Feed::finger(finger, BEGAN, {0, 0});
    Feed::finger(2, MOVED, {9, 0});
    EXPECT_EQ(next(), "1 began 0, ");
}

TEST(Touches, glideFromReportToReportOfASlowScreen)
{
    // A report comes on every third frame, so 30 a report has to be spread as 10 a frame, not as
    // 30 and then twice nothing.
    constexpr float WAY = 30;

    Feed::finger(1, BEGAN, {0, 0});
    next();
    float x = 0;
    for (int report = 1; report <= 8; ++report) {
        Feed::finger(1, MOVED, {WAY * float(report), 0});
        for (int frame = 0; frame < 3; ++frame) {
            next();
            // Puts the new place into x and hands back the old one, which leaves the way made in
            // this frame.
            const float way = touches()[0].at.x - std::exchange(x, touches()[0].at.x);
            if (report > 3) EXPECT_NEAR(way, WAY / 3, 0.01f) << report;    // by then it is known
        }
    }
}

TEST(Touches, areSeenWhereTheyTurnRoundHoweverSlowThePicture)
{
    const auto slowFrame = [] {
        runFrame(1 / 12.f);
        return touches()[0].at.x;
    };
    Feed::finger(1, BEGAN, {0, 0});
    slowFrame();
    for (int rub = 0; rub < 4; ++rub) {
        // Four reports fall into one slow frame. The turning point 80 must be shown although the
        // finger is back at 0 by then, so one frame shows 80 and the next 0. The places at 40,
        // passed on the way, are left out. After two frames nothing is left over for the next
        // round.
        for (const float x : {40, 80, 40, 0}) Feed::finger(1, MOVED, {x, 0});
        EXPECT_EQ(slowFrame(), 80);
        EXPECT_EQ(slowFrame(), 0);
    }
}

TEST(Touches, areNotHeldUpByAThumbThatRestsOnTheScreensEdge)
{
    // Only one finger counts, so the question is which. The first gives way to a new one only if
    // it lies at the edge and has been there for a while: 60 frames at x 5 are enough, 10 are not,
    // and 60 frames at x 200 don't help.
    severalFingers = false;
    const struct {
        const char* what;
        vec2        at;
        int         frames;
        const char* told;
    } cases[] = {
        {"a thumb", {5, 300}, 60, "2 began 500, "},
        {"a finger that has just come there", {5, 300}, 10, "1 stays 5, "},
        {"a finger that holds something", {200, 300}, 60, "1 stays 200, "},
    };
    for (const auto& c : cases) {
        Feed::finger(1, BEGAN, c.at);
        for (int frame = 0; frame < c.frames; ++frame) next();
        Feed::finger(2, BEGAN, {500, 300});
        // The first frame after the second finger lands goes unread; the answer is that of the
        // frame after it.
        next();
        EXPECT_EQ(next(), c.told) << c.what;
        Feed::letGo();
        next();
        next();
    }
}

TEST(Touches, comeFromTheWindow)
{
    const auto ear  = listen();
    // Starts from an event of zeros, so that a field which isn't filled in has a known value.
    const auto send = [](Uint32 type, auto fill) {
        SDL_Event event{};
        event.type = type;
        fill(event);
        takeDeviceEvent(event);
    };
    const auto window = [&](SDL_WindowEventID what) { send(SDL_WINDOWEVENT, [&](SDL_Event& event) { event.window.event = what; }); };

    // A click shorter than a frame, and one that SDL has made from a finger.
    for (const Uint32 which : {0u, SDL_TOUCH_MOUSEID})
        for (const Uint32 type : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP})
            send(type, [&](SDL_Event& event) { event.button = {type, 0, 0, which, SDL_BUTTON_LEFT, 0, 1, 0, 284, 160}; });
    // The mouse isn't listed among the touches; its press reaches the gestures all the same, as
    // the diary shows below.
    EXPECT_EQ(next(), "");
    // Press and release both came before this frame. The press is shown now and the release in the
    // next frame, so code that looks once a frame sees both.
    EXPECT_TRUE(mouse().first.pressed && mouse().first.held);
    // SDL counts y from the top and the engine from the bottom: 640 - 160 is 480.
    EXPECT_EQ(mouse().at, vec2(284, 480));
    next();
    EXPECT_TRUE(mouse().first.released && !mouse().first.held);
    next();
    EXPECT_FALSE(mouse().first.released || mouse().first.held);

    // A device that stands upright reports one gravity upwards on y. Tilt is the direction of the
    // pull, in gravities, hence -1.
    send(SDL_SENSORUPDATE, [](SDL_Event& event) { event.sensor.data[1] = SDL_STANDARD_GRAVITY; });
    EXPECT_EQ(tilt(), vec3(0, -1, 0));
    // Escape stands in for the back key, and the left arrow for tilting the device to the left.
    for (const SDL_Keycode code : {SDLK_ESCAPE, SDLK_LEFT}) send(SDL_KEYDOWN, [&](SDL_Event& event) { event.key.keysym.sym = code; });
    // SDL gives a finger's place as a part of the window: half of 1136 is 568.
    send(SDL_FINGERDOWN, [](SDL_Event& event) { event.tfinger.x = 0.5f; });
    EXPECT_EQ(next(), "0 began 568, ");
    EXPECT_TRUE(key(Key::BACK).pressed);
    EXPECT_LT(tilt().x, -0.5f);
    next();
    EXPECT_TRUE(key(Key::BACK).held && !key(Key::BACK).pressed);

    // A window in the background may not hear of a lifted finger or key, so touches are cancelled
    // and keys let go at once. Restoring twice tells "back" only once.
    for (const auto what : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_RESTORED})
        window(what);
    EXPECT_EQ(next(), "0 canceled 568, ");
    EXPECT_FALSE(key(Key::BACK).held);
    // One "down up" for two clicks: the one SDL made from a finger is dropped, or a finger would
    // count twice. The window's news is told as it comes in, before the frame in which the
    // cancelled touch gives its "up".
    EXPECT_EQ(ear->diary, "down up down behind away back up ");

    // As long as no density has been fed, this screen counts as 450; after that the fed number
    // holds.
    screenSize = {1600, 900};
    EXPECT_EQ(screenDensity(), 450);
    Feed::density(260);
    EXPECT_EQ(screenDensity(), 260);
}

TEST(Keys, comeFromTheWindowEachAsItself)
{
    using enum Key;
    // clang-format off
    const std::pair<SDL_Keycode, Key> cases[] = {
        {SDLK_AC_BACK, BACK},  {SDLK_LSHIFT, LEFT_SHIFT}, {SDLK_SPACE, SPACE}, {SDLK_z, Z}, {SDLK_m, M}, {SDLK_c, C},
        {SDLK_F1,      F1},    {SDLK_F2,     F2},         {SDLK_F3,    F3},    {SDLK_F4, F4},
        {SDLK_KP_1,    PAD_1}, {SDLK_KP_2,   PAD_2},      {SDLK_KP_3,  PAD_3},
    };
    // clang-format on
    for (const auto& [code, which] : cases)
        for (const Uint32 type : {SDL_KEYDOWN, SDL_KEYUP}) {
            SDL_Event event{};
            event.type           = type;
            event.key.keysym.sym = code;
            takeDeviceEvent(event);
            // The frame is needed after each event: pressed and released are true for a single
            // frame, and press and release must not fall into the same one.
            next();
            EXPECT_TRUE(type == SDL_KEYDOWN ? key(which).pressed : key(which).released) << code;
        }
}

TEST(Gestures, tellASwipesDirectionAndSpeed)
{
    // The same swipes at the usual frame rate, at 30 frames a second and with the mouse: neither
    // the rate nor the device may change the measured angle and speed.
    for (const PlayerSetUp& playing : {PlayerSetUp{}, PlayerSetUp{.fps = 30}, PlayerSetUp{.withMouse = true}}) {
        auto       player = Player::bare("", playing);
        const auto ear    = listen();
        for (const auto& [angle, speed] : {std::pair{10.f, 500.f}, {90, 700}, {180, 2000}, {270, 5400}, {315, 8100}}) {
            player.swipe({500, 300}, angle, speed, 100);
            // Empties the diary while reading it, so the next swipe starts from a blank one.
            EXPECT_EQ(std::exchange(ear->diary, {}), "down start swipe end up ") << speed;
            EXPECT_NEAR(ear->swipes.back().angle(), angle, 0.1f);
            EXPECT_NEAR(ear->swipes.back().speed(), speed, 1);
        }
        // Otherwise this ear would still be listening during the next round.
        destroy(ear->object);
    }
}

TEST(Gestures, knowWhereASwipeBeginsAndEnds)
{
    auto       player = Player::bare();
    const auto ear    = listen();
    const auto told   = [&] { return std::exchange(ear->diary, {}); };

    // A stroke of 20 is too short for a swipe, and one of 100 at a speed of 60 is too slow. Both
    // still tell the press and its end.
    player.stroke({500, 300}, 0, 20);
    EXPECT_EQ(told(), "down up ") << "a wobble";
    player.stroke({500, 300}, 0, 100, 60);
    EXPECT_EQ(told(), "down up ") << "a creep";

    player.touch({500, 300});
    // The move takes a thirtieth of a second. Were the two seconds of rest counted in, the speed
    // would come out near 49 instead of 3000. Standing still for 0.1 seconds ends the swipe while
    // the finger stays down, so there is no "up" yet.
    player.wait(2);
    player.moveBy({0, 100}, 3000);
    player.wait(0.1f);
    EXPECT_EQ(told(), "down start swipe end ") << "the finger rests";
    EXPECT_NEAR(ear->swipes.back().speed(), 3000, 1) << "no rest counts";

    // The finger is still down from before, hence no "down". Turning back ends one swipe and
    // starts another, each with its own speed.
    player.moveBy({0, 100}, 1000);
    player.moveBy({0, -200}, 6000);
    player.lift();
    EXPECT_EQ(told(), "start swipe end start swipe end up ") << "there and back";
    EXPECT_NEAR(ear->swipes.back().speed(), 6000, 1);

    player.touch({100, 300});
    // Over the whole way the speed would be about 1029: 240 in 0.233 seconds. Only the fast middle
    // part is measured.
    player.moveBy({20, 0}, 300);
    player.moveBy({200, 0}, 2000);
    player.moveBy({20, 0}, 300);
    player.lift();
    EXPECT_EQ(told(), "down start swipe end up ");
    EXPECT_NEAR(ear->swipes.back().speed(), 2000, 1) << "a hand sets out slowly, and slows down at the end";

    // A long swipe is told while the finger is still moving, and what follows starts a new one.
    // Being cancelled, that one gets its "end" but no "swipe".
    player.touch({100, 300});
    player.moveBy({320, 0}, 800);
    player.cancel();
    EXPECT_EQ(told(), "down start swipe end start end up ") << "a long one, then taken away";

    Gestures::down.signOff(ear.get());
    player.tap({100, 300});
    EXPECT_EQ(told(), "up ");
    // Once the component is gone nothing is told, though the ear is still signed up.
    destroy(ear->object->get<Gestures>());
    player.swipe({100, 300}, 0);
    EXPECT_EQ(told(), "");
}

TEST(Gestures, tellDragsAndPinchesWhileTheirDetectorIsOn)
{
    auto       player   = Player::bare();
    const auto ear      = listen();
    const auto detector = ear->object->add<DragDetector>();

    // A stroke of 5 is too little for a drag and adds nothing to the sum.
    player.stroke({500, 300}, 0, 5);
    // The sum below is the full (100, -50), so what the finger moves before it counts as a drag
    // isn't lost. The drag made while the detector is off adds nothing.
    player.drag({500, 300}, {600, 250});
    detector->enabled = false;
    player.drag({500, 300}, {900, 300});
    detector->enabled = true;

    player.touch({400, 300}, 0);
    player.touch({600, 300}, 1);
    // Both fingers going up by 80 count as 80, not 160. Then each moves 50 towards the other,
    // which brings them from 200 to 100 apart: a pinch of 100 and no common drag. Neither move
    // counts as a drag with one finger.
    player.moveTogether({{0, 80}, {0, 80}}, 0.2f);
    player.moveTogether({{50, 0}, {-50, 0}}, 0.2f);
    EXPECT_LT(glm::distance(ear->dragged, vec2(100, -50)), 0.01f);
    EXPECT_LT(glm::distance(ear->draggedTogether, vec2(0, 80)), 0.01f);
    EXPECT_NEAR(ear->pinched, 100, 0.01f);
}

TEST(Gestures, takeTheMousesSecondButtonForDragsAlone)
{
    const auto ear = listen();
    ear->object->add<DragDetector>();

    // Button 1 is the second one. It moves things by dragging, but the empty diary shows that it
    // is no press and no swipe.
    Feed::mouseButton(1, true, {500, 300});
    next();
    Feed::mouseMoved({600, 300});
    next();
    Feed::mouseButton(1, false, {600, 300});
    next();
    EXPECT_EQ(ear->dragged, vec2(100, 0));
    EXPECT_EQ(ear->diary, "");
}
