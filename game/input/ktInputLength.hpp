// The game's distances are written for a screen whose short side has 640 pixels, its speeds for 320 dots an inch.
#pragma once
#include "engine/Component.hpp"

struct ktInputLength {
    static constexpr float PC_DPI = 96, baseLength = 640, baseDPI = 320;

    static inline float sameMoveSpeed = 1, sameDist = 1, sameScreen = 1;
    static inline bool  isLoaded = false;

    static void Initialize();                 // only the first call counts
    static void Initialize(float setDpi);     // the density to take when the device tells none
    static void InitializeForce(float setDpi) { Initialize(setDpi); }
    static void FollowScreen();               // a window can change its size at any time

    // From the game's tables to this screen.
    static float ConvF(float length) { return length * sameDist; }
    static int   Conv(int length) { return int(ConvF(float(length))); }
    static float ConvSameF(float length) { return length * sameScreen; }
    static int   ConvSame(int length) { return int(ConvSameF(float(length))); }

    // From this screen to the game's tables.
    static float ConvSameSpeedF(float length) { return length * sameMoveSpeed; }
    static int   ConvSameSpeed(int length) { return int(ConvSameSpeedF(float(length))); }

private:
    static inline vec2 s_measuredScreen{0};
};
