#include "tests/player/Player.hpp"
#include "tests/player/Ears.hpp"
#include <algorithm>
#include <cmath>
#include <fmt/core.h>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

static vec2  towards(float degrees) { return {std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees))}; }
static float screenScale() { return std::min(screenSize.x, screenSize.y) / 640; }

Player::Player(std::string_view scene, const PlayerSetUp& playing)
    : hand(playing.hand), m_fps(playing.fps), m_withMouse(playing.withMouse), m_dice(playing.seed + 1000)
{
    screenSize = playing.screen;
    gameDice().seed(playing.seed);
    Album::open();
    Ears::open();
    if (playing.withRoot) {
        GameOptions options = playing.game;
        if (!scene.empty()) options.scene = scene;
        if (options.language.empty() && options.deviceLocale.empty()) options.deviceLocale = "en";
        startGame(options);
    } else if (!scene.empty()) loadScene(scene);
    if (playing.before) playing.before();
    frames();
}

Player Player::bare(std::string_view scene, PlayerSetUp playing)
{
    playing.withRoot = false;
    return Player(scene, playing);
}

// ---- Time

void Player::frames(int count)
{
    for (int i = 0; i < count; ++i) {
        runFrame(1.f / m_fps);
        ++m_frames;
        m_album.pass(1.f / m_fps);
        Ears::pass(1.f / m_fps);
        if (eachFrame) eachFrame();
    }
}

int  Player::framesIn(float seconds) const { return int(std::ceil(seconds * m_fps - 1e-3f)); }
void Player::wait(float seconds) { frames(framesIn(seconds)); }

// Thrown, because all that would follow in the test is noise.
void Player::giveUp(const std::string& why)
{
    Album::save("gave-up");
    throw std::runtime_error(fmt::format("{} (scene \"{}\", {:.1f} s after the start)", why, sceneName(), seconds()));
}

bool Player::waitUpTo(float limit, const Condition& condition)
{
    if (condition()) return true;
    for (int left = framesIn(limit); left > 0; --left) {
        frames();
        if (!condition()) continue;
        m_readyAt = std::max(m_readyAt, m_frames + framesIn(hand.answerSeconds));
        return true;
    }
    return false;
}

void Player::waitFor(std::string_view what, const Condition& condition, float limit)
{
    if (!waitUpTo(limit, condition)) giveUp(fmt::format("waited {} s in vain for {}", limit, what));
}

Ref<Object> Player::waitFor(std::string_view objectName, float limit)
{
    const auto shown = [&] { return findObject(objectName, Among::ACTIVE); };
    waitFor(
        fmt::format("\"{}\" to be shown", objectName), [&] { return bool(shown()); }, limit);
    return shown();
}

void Player::waitForScene(std::string_view name, float limit)
{
    waitFor(
        fmt::format("the scene \"{}\"", name), [&] { return sceneName() == name; }, limit);
}

// ---- Piece by piece

void Player::feed(int finger, TouchPhase phase, vec2 at)
{
    m_fingers.at(finger).at = at;
    if (!hand.touches) return;
    if (phase != TouchPhase::MOVED) Ears::note(phase == TouchPhase::BEGAN ? "touch" : "lift");
    if (!m_withMouse || finger != 0) Feed::finger(finger, phase, at);
    else Feed::mouseButton(0, phase < TouchPhase::ENDED, at);
}

float Player::speedOr(float speed) { return speed > 0 ? speed : m_dice.fraction(hand.slowest, hand.fastest) * screenScale(); }

void Player::touch(const Spot& spot, int finger)
{
    if (isTouching(finger)) lift(finger);
    spot.pixel();    // seen now; it may move, or go, before the hand is there
    if (m_fingers.empty()) frames(m_readyAt - m_frames);

    const vec2 mark = spot.pixel();
    if (glm::clamp(mark, vec2(0), screenSize) != mark) giveUp(fmt::format("{} is not on the screen", spot.describe()));
    const vec2 beside = towards(m_dice.fraction(0, 360)) * hand.beside * screenScale();
    m_fingers[finger] = {mark, beside};
    m_readyAt         = m_frames + framesIn(hand.tapSeconds);
    feed(finger, TouchPhase::BEGAN, glm::clamp(mark + beside, vec2(0), screenSize));
    frames();
}

void Player::moveTo(const Spot& spot, float speed, int finger)
{
    const auto aim = [&] { return spot.pixel() + m_fingers.at(finger).beside; };
    for (int left = std::max(framesIn(glm::distance(fingerAt(finger), aim()) / speedOr(speed)), 1); left > 0; --left) {
        feed(finger, TouchPhase::MOVED, glm::mix(fingerAt(finger), aim(), 1.f / left));
        frames();
    }
}

void Player::moveBy(vec2 way, float speed, int finger) { moveTo(fingerAt(finger) - m_fingers.at(finger).beside + way, speed, finger); }

// One frame's worth, from wherever the finger is.
void Player::turnOn(const Spot& centre, float radius, float degrees, int finger)
{
    const vec2 middle = centre.pixel() + m_fingers.at(finger).beside, away = fingerAt(finger) - middle;
    feed(finger, TouchPhase::MOVED, middle + radius * towards(glm::degrees(std::atan2(away.y, away.x)) + degrees));
    frames();
}

void Player::moveAround(const Spot& centre, float radius, float turns, int finger)
{
    const int count = std::max(framesIn(std::abs(turns) * hand.circleSeconds), 1);
    for (int i = 0; i < count; ++i) turnOn(centre, radius, turns * 360 / count, finger);
}

void Player::moveTogether(const List<vec2>& ways, float seconds)
{
    const int count = std::max(framesIn(seconds), 1);
    for (int i = 0; i < count; ++i) {
        for (int finger = 0; finger < std::ssize(ways); ++finger)
            feed(finger, TouchPhase::MOVED, fingerAt(finger) + ways[finger] / float(count));
        frames();
    }
}

void Player::leave(int finger, TouchPhase phase)
{
    if (isTouching(finger)) feed(finger, phase, fingerAt(finger));
    m_fingers.erase(finger);
    frames();
    m_readyAt = std::max(m_readyAt, m_frames + 2);    // no finger is back in the very next frame
}

void Player::lift(int finger) { leave(finger, TouchPhase::ENDED); }
void Player::cancel(int finger) { leave(finger, TouchPhase::CANCELED); }

// ---- Whole gestures

void Player::tap(const Spot& spot) { hold(spot, 0.05f); }

void Player::hold(const Spot& spot, float seconds)
{
    touch(spot);
    frames(framesIn(seconds) - 1);
    lift();
}

void Player::drag(const Spot& from, const Spot& to, float speed) { trace({from, to}, speed); }

void Player::trace(const List<Spot>& spots, float speed)
{
    touch(spots.front());
    frames();
    for (size_t i = 1; i < spots.size(); ++i) moveTo(spots[i], speed);
    lift();
}

void Player::stroke(const Spot& from, float angle, float length, float speed)
{
    touch(from);
    frames();
    moveBy(towards(angle) * length, speed);
    lift();
}

void Player::swipe(const Spot& from, float angle, float speed, float length)
{
    speed = speedOr(speed);
    stroke(from, angle, speed * framesIn(length / speed) / m_fps, speed);    // whole frames of it
}

void Player::circle(const Spot& centre, float radius, float turns)
{
    touch(centre + vec2(radius, 0));
    moveAround(centre, radius, turns);
    lift();
}

void Player::circleUntil(std::string_view what, const Condition& condition, const Spot& centre, float radius, bool clockwise, float limit)
{
    touch(centre + vec2(radius, 0));
    for (int left = framesIn(limit); !condition(); --left) {
        if (left == 0) giveUp(fmt::format("circled {} s in vain for {}", limit, what));
        turnOn(centre, radius, (clockwise ? -360 : 360) / (hand.circleSeconds * m_fps), 0);
    }
    lift();
}

// ---- The device

void Player::press(Key which)
{
    holdKey(which);
    holdKey(which, false);
}

void Player::holdKey(Key which, bool down)
{
    if (hand.touches) Feed::key(which, down);
    frames();
}

void Player::tilt(vec3 down)
{
    if (hand.touches) Feed::tilt(down);
    frames();
}
