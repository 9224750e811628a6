/*
 * Derives the factors for distance and speed from the screen's shorter side and its density, and
 * derives them again when the size changes after the first measurement.
 */
#include "game/input/ktInputLength.hpp"
#include "engine/touch/Touch.hpp"
#include "game/core/ktDebug.hpp"
#include <algorithm>

void ktInputLength::Initialize()
{
    if (isLoaded) return;
    if (screenDensity() == 0) ktDebug::Warning("the screen's density is 0: taking {}", PC_DPI);
    Initialize(PC_DPI);
}

void ktInputLength::Initialize(float setDpi)
{
    const float density = screenDensity() == 0 ? setDpi : screenDensity();
    const float fLen    = std::min(screenSize.x, screenSize.y);

    isLoaded         = true;
    s_measuredScreen = screenSize;
    sameDist = sameScreen = fLen / baseLength;
    // The factor shrinks as the density grows: at 640 dots an inch it is 320 / 640 = 0.5, so twice
    // the pixels count as the same speed.
    sameMoveSpeed         = baseDPI / density;
    ktDebug::Report("fLen: {}, baseLength: {}, dpi: {}, baseDPI: {}, Dist: {}, Screen: {}, MoveSpeed: {}", fLen, baseLength, density,
                    baseDPI, sameDist, sameScreen, sameMoveSpeed);
}

void ktInputLength::FollowScreen()
{
    if (isLoaded && s_measuredScreen != screenSize) Initialize(PC_DPI);
}
