// What the player does to the device, as of this frame: fingers, mouse, keys, tilt. Screen points are pixels from the bottom left.
#pragma once
#include "engine/touch/Ray.hpp"
#include "engine/world/List.hpp"
#include "engine/world/Object.hpp"
#include <cstdint>

inline vec2 screenSize{1136, 640};
float       screenDensity();    // dots an inch; without a touch screen half the short side, so that a mouse's swipes count like a finger's

enum class TouchPhase { BEGAN, MOVED, STATIONARY, ENDED, CANCELED };

struct Touch {
    int64_t    finger = 0;    // the same from its coming to its leaving
    vec2       at{0};
    TouchPhase phase = TouchPhase::BEGAN;

    bool isDown() const { return phase < TouchPhase::ENDED; }
};
// In the order in which they came down. A lifted finger keeps its place for one frame; a tap shorter than a frame is told over two.
const List<Touch>& touches();
inline bool        severalFingers = true;    // off: a finger that comes beside another one is not told

struct ButtonState {
    bool pressed = false, held = false, released = false;    // the first and the last for one frame each
};

// A finger never moves the mouse, and the mouse makes no touch.
struct Mouse {
    vec2        at{0};
    ButtonState first, second;
};
const Mouse& mouse();

enum class Key { BACK, Z, F1, F2, F3, F4, LEFT_SHIFT, PAD_1, PAD_2, PAD_3, SPACE, M, C, LEFT, RIGHT, UP, DOWN, COUNT };
ButtonState key(Key which);

// Where down is, in units of gravity: x to the screen's right, y to its top, z out of it. (0, 0, -1) on a table; the arrow keys tip it.
vec3 tilt();

// From the window or from a test's player. What is fed counts from the next frame on.
struct Feed {
    static void finger(int64_t finger, TouchPhase phase, vec2 at);
    static void mouseMoved(vec2 at);
    static void mouseButton(int button, bool down, vec2 at);    // 0 or 1
    static void key(Key which, bool down);
    static void tilt(vec3 down);
    static void density(float dotsAnInch);    // of a touch screen
    static void letGo();                      // of everything: the window will hear of no lifting while it is in the back
};

// For the engine: the first thing in a frame. Real seconds, as fingers move in a pause too.
void takeTouches(float seconds);
