/*
 * Computes a value from timed moments, with a pace for each way between two. finish() comes once
 * after the last add(): it closes a loop and works out the slopes that soft ways need. at() then
 * just reads, and needs at least one moment.
 */
#include "engine/movement/Curve.hpp"
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>

static float paced(Pace pace, float t)
{
    switch (pace) {
    case Pace::drop: return t * t;
    case Pace::rise: return 1 - (1 - t) * (1 - t);
    case Pace::snap: return 1 - std::pow(1 - t, 4.f);
    // Shoots past its goal and swings back: at t = 0.4 it stands at about 1.26.
    case Pace::spring: return 1 - std::pow(1 - t, 2.6f) * std::cos(t * 7.85f);
    case Pace::stay: return 0;
    default: return t;
    }
}

// Between two speeds of one sign their mean, weighted so that the curve never leaves the room between its moments; else rest.
static float slopeBetween(float before, float secondsBefore, float after, float secondsAfter)
{
    if (before * after <= 0) return 0;
    const float a = 2 * secondsAfter + secondsBefore, b = secondsAfter + 2 * secondsBefore;
    // Speeds 1 and 3 over one second each give 6 / (3 / 1 + 3 / 3) = 1.5, nearer to the slower
    // one.
    return (a + b) / (a / before + b / after);
}

void Curve::finish(float length, bool loop)
{
    if (!isMoving()) return;
    auto& all = m_moments;
    m_loop    = loop ? length : 0;
    if (loop && all.front().second > 0) all.insert(all.begin(), {0, all.front().value});
    const Pace pace = all.back().pace;
    // Moments at 0.5 and 1.5 in a 2 second loop become 0, 0.5, 1.5 and 2, the last with the first
    // one's value.
    if (loop && all.back().second < length)
        all.push_back({length, all.front().value, pace == Pace::stay || pace == Pace::even ? pace : Pace::soft});

    const int last = int(all.size()) - 1;
    for (int i = 0; i <= last; ++i) {
        // A loop's first and last moments are one and the same, so each borrows the other's
        // neighbour. Without a loop, 0 marks a missing side and the slope stays 0.
        const int in  = i > 0  ? i
                        : loop ? last
                               : 0,
                  out = i < last ? i + 1
                        : loop   ? 1
                                 : 0;    // the moments that end the ways to it and from it
        if (!in || !out || all[in].pace != Pace::soft || all[out].pace != Pace::soft) continue;
        const float before = all[in].second - all[in - 1].second, after = all[out].second - all[out - 1].second;
        const vec4  speedBefore = (all[in].value - all[in - 1].value) / before, speedAfter = (all[out].value - all[out - 1].value) / after;
        for (int n = 0; n < 4; ++n) all[i].slope[n] = slopeBetween(speedBefore[n], before, speedAfter[n], after);
    }
}

vec4 Curve::at(float second) const
{
    if (!isMoving()) return m_moments[0].value;
    second -= late;
    // Rounding down also wraps times below 0, which `late` can cause: -0.5 becomes 1.5 in a 2
    // second loop.
    if (m_loop > 0) second -= m_loop * std::floor(second / m_loop);
    if (second <= m_moments.front().second) return m_moments.front().value;
    if (second >= m_moments.back().second) return m_moments.back().value;

    const Moment* to = &m_moments[1];
    while (to->second <= second) ++to;
    const Moment& from    = to[-1];
    const float   seconds = to->second - from.second, t = (second - from.second) / seconds;
    if (to->pace != Pace::soft) return glm::mix(from.value, to->value, paced(to->pace, t));
    const float t2 = t * t, t3 = t2 * t;
    // Slopes are per second while t runs from 0 to 1, hence the factor.
    return from.value + (to->value - from.value) * (3 * t2 - 2 * t3) + (from.slope * (t3 - 2 * t2 + t) + to->slope * (t3 - t2)) * seconds;
}
