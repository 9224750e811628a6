#include "game/tasks/Counting.hpp"
#include "game/core/ktSysDef.hpp"
#include <algorithm>
#include <cmath>
#include <numbers>

bool countTo(float& counter, float end)
{
    counter = std::min(counter + ktSysDef::ktCOUNT_UP(), end);
    return counter >= end;
}

bool countPast(float& counter, float end)
{
    counter += ktSysDef::ktCOUNT_UP();
    return counter > end;
}

bool countRound(float& counter, float period)
{
    counter += ktSysDef::ktCOUNT_UP();
    if (counter < period) return false;

    counter = period > 0 ? std::fmod(counter, period) : 0;
    return true;
}

float progress(float counter, float length) { return length > 0 ? std::clamp(counter / length, 0.f, 1.f) : 1; }

float halfWave(float t)
{
    // The sine of a rounded pi is not quite 0, and things are to end exactly where they began.
    return t == std::floor(t) ? 0 : std::sin(std::numbers::pi_v<float> * t);
}

float fullWave(float t) { return halfWave(2 * t); }
