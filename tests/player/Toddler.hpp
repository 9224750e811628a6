// A player who does all that hands and a device can do, at any moment and without a plan. The same seed gives the same play.
#pragma once
#include "engine/touch/Touch.hpp"
#include "engine/world/Chance.hpp"
#include <array>
#include <functional>

class Toddler {
public:
    explicit Toddler(uint64_t seed, bool withMouse = false) : m_dice(seed), m_withMouse(withMouse) {}

    // Runs the frames too, which are uneven; `watch` is told how long each was.
    void play(float seconds, const std::function<void(float)>& watch);

private:
    enum Gesture { NONE, HOLD, STROKE, SCRUB, CIRCLE };

    struct Finger {
        Gesture gesture = NONE;
        vec2    from{0}, way{0}, at{0};
        float   age = 0, lasts = 0, rate = 0;    // seconds; turns or rubs a second
    };

    // Kept up for some seconds.
    struct Mood {
        float touchesASecond = 0, frameSeconds = 0, left = 0;
        int   fingers  = 1;
        bool  stutters = false;
    };

    bool  chance(float share) { return m_dice.fraction(0, 1) < share; }
    void  changeMood();
    float nextFrameSeconds();
    void  disturb(float seconds);
    void  begin(int finger);
    void  move(int finger, float seconds);
    void  feed(int finger, TouchPhase phase);
    void  letGo();
    vec2  aim();

    Dice                  m_dice;
    const bool            m_withMouse;    // in place of finger 0
    Mood                  m_mood;
    std::array<Finger, 4> m_fingers;
    vec2                  m_lastAim{0};
};
