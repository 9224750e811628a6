// Plays the game as a person would, in simulated time: waits, looks where things are shown, and touches them. See README.md.
#pragma once
#include "engine/Component.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Chance.hpp"
#include "game/core/startGame.hpp"
#include "tests/player/Album.hpp"
#include "tests/player/Spot.hpp"
#include <functional>
#include <gtest/gtest.h>
#include <map>

// Pixels are those of a screen 640 high.
struct Hand {
    float slowest, fastest;    // pixels a second: a stroke that is given no speed has one between them
    float circleSeconds;
    float beside;           // pixels from the mark, in a direction that chance picks for each touch
    float answerSeconds;    // from seeing what was waited for to the next touch
    float tapSeconds;       // from one touch to the next, at least
    bool  touches = true;

    // clang-format off
    static constexpr Hand sure()  { return {1500, 1500, 0.5f,  0, 0,    0.15f}; }
    static constexpr Hand child() { return { 800, 3000, 1,    40, 0.7f, 0.5f}; }
    static constexpr Hand idle()  { return {1500, 1500, 1,     0, 0,    0.5f, false}; }    // takes the time and does nothing
    // clang-format on
};

struct PlayerSetUp {
    Hand     hand      = Hand::sure();
    uint64_t seed      = 1;    // of the hand's chance and of the game's
    int      fps       = 60;
    vec2     screen    = {1136, 640};
    bool     withMouse = false;    // in place of finger 0
    bool     withRoot  = true;     // no: the engine alone

    GameOptions           game   = {};    // its language is English unless one is given
    std::function<void()> before = {};    // after the root object is made, before the scene opens
};

class Player {
public:
    using Condition = std::function<bool()>;

    // The scene is open when this returns; without a name there is none. The records are new and stay in memory.
    explicit Player(std::string_view scene = "", const PlayerSetUp& playing = {});
    static Player bare(std::string_view scene = "", PlayerSetUp playing = {});    // without the root object
    Player(const Player&) = delete;

    Hand                  hand;
    std::function<void()> eachFrame;    // to watch what happens meanwhile

    // ---- Time

    void  frames(int count = 1);
    void  wait(float seconds);
    float seconds() const { return float(m_frames) / m_fps; }    // since the start, pauses too

    // When it does not come in time, the test ends, telling what was waited for and in which scene.
    void        waitFor(std::string_view what, const Condition& condition, float limit = 30);
    Ref<Object> waitFor(std::string_view objectName, float limit = 30);    // until it is shown
    void        waitForScene(std::string_view name, float limit = 30);
    bool        waitUpTo(float limit, const Condition& condition);    // did it come?

    // ---- Whole gestures. Angles are degrees counter-clockwise from the right; speed 0 is the hand's own.

    void tap(const Spot& spot);
    void hold(const Spot& spot, float seconds);
    void drag(const Spot& from, const Spot& to, float speed = 0);
    void trace(const List<Spot>& spots, float speed = 0);
    void stroke(const Spot& from, float angle, float length, float speed = 0);         // exactly so long
    void swipe(const Spot& from, float angle, float speed = 0, float length = 160);    // exactly so fast, and at least so long
    void circle(const Spot& centre, float radius, float turns = 1);                    // below 0: clockwise
    void circleUntil(std::string_view what, const Condition& condition, const Spot& centre, float radius, bool clockwise = false,
                     float limit = 60);

    // ---- Piece by piece; each takes at least a frame

    void touch(const Spot& spot, int finger = 0);
    void moveTo(const Spot& spot, float speed = 0, int finger = 0);    // follows a spot that moves
    void moveBy(vec2 way, float speed = 0, int finger = 0);
    void moveAround(const Spot& centre, float radius, float turns, int finger = 0);
    void moveTogether(const List<vec2>& ways, float seconds);    // finger 0 the first way, finger 1 the second ...
    void lift(int finger = 0);
    void cancel(int finger = 0);    // the system takes the touch away

    bool isTouching(int finger = 0) const { return m_fingers.contains(finger); }
    vec2 fingerAt(int finger = 0) const { return m_fingers.at(finger).at; }

    // ---- The device

    void press(Key which);
    void holdKey(Key which, bool down = true);
    void tilt(vec3 down);    // (0, 0, -1): flat on a table

    // ---- Pictures: only when the environment's PICTURES names a folder

    void picture(std::string_view name) { Album::save(name); }
    void strip(std::string_view name, float everySeconds = 0.5f) { m_album.begin(name, everySeconds); }    // to the next, or the end
    void stripGoesOn(float everySeconds) { m_album.goOn(everySeconds); }

private:
    struct Finger {
        vec2 at, beside;
    };

    [[noreturn]] void giveUp(const std::string& why);
    float             speedOr(float speed);
    int               framesIn(float seconds) const;
    void              feed(int finger, TouchPhase phase, vec2 at);
    void              leave(int finger, TouchPhase phase);
    void              turnOn(const Spot& centre, float radius, float degrees, int finger);

    const int             m_fps;
    const bool            m_withMouse;
    Dice                  m_dice;
    Album                 m_album;
    std::map<int, Finger> m_fingers;
    int                   m_frames = 0, m_readyAt = 0;    // the second: the frame before which no new touch comes
};
