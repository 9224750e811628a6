/*
 * One generator for the whole game, with throws that can be laid down beforehand and are used up
 * before it goes on.
 */
#include "engine/world/Chance.hpp"
#include <algorithm>
#include <cmath>

Dice& gameDice()
{
    static Dice dice;
    return dice;
}

// 0 to 1, by SplitMix64. The standard library's distributions differ from one machine to the next.
double Dice::share()
{
    if (!m_supplied.empty()) {
        const float next = m_supplied.back();
        m_supplied.pop_back();
        return std::clamp(next, 0.f, 1.f);
    }
    uint64_t bits = m_state += 0x9E3779B97F4A7C15;
    bits          = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
    bits          = (bits ^ bits >> 27) * 0x94D049BB133111EB;
    // The upper 32 bits over their maximum, so both 0 and 1 can come.
    return double((bits ^ bits >> 31) >> 32) / UINT32_MAX;
}

int Dice::whole(int low, int high)
{
    if (high <= low) return low;
    // A share of 1 in 0 to 6 would give 6, so it is held at 5. Doubles keep the difference from
    // overflowing.
    return int(std::min(low + std::floor(share() * (double(high) - low)), high - 1.));
}

float Dice::fraction(float low, float high) { return float(low + share() * (double(high) - low)); }

void Dice::supply(std::vector<float> throws) { m_supplied.assign(throws.rbegin(), throws.rend()); }
