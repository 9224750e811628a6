// A line that runs smoothly through all its points. A place on it counts them: 1.5 lies between the second and the third.
#pragma once
#include "engine/shapes/Mesh.hpp"
#include <algorithm>
#include <cmath>

namespace shapes {

template <class T> struct Spline {
    const std::vector<T>& points;
    bool                  closed = false;

    int spans() const { return int(points.size()) - !closed; }

    const T& point(int number) const
    {
        const int count = int(points.size());
        return points[closed ? (number % count + count) % count : std::clamp(number, 0, count - 1)];
    }

    T at(float place) const
    {
        const int   span = std::clamp(int(std::floor(place)), 0, spans() - 1);
        const float t    = place - float(span);
        const T     a = point(span - 1), b = point(span), c = point(span + 1), d = point(span + 2);
        return 0.5f * (2.f * b + (c - a) * t + (2.f * a - 5.f * b + 4.f * c - d) * t * t + (3.f * b - a - 3.f * c + d) * t * t * t);
    }

    T direction(float place) const
    {
        const float end = float(spans()), step = 0.01f;
        const float ahead  = closed ? std::fmod(place + step, end) : std::min(place + step, end);
        const float behind = closed ? std::fmod(place - step + end, end) : std::max(place - step, 0.f);
        const T     way    = at(ahead) - at(behind);
        const float length = glm::length(way);
        return length > 0 ? way / length : way;
    }

    // Where to cut it: each piece goes on as long as it strays no farther than `sag` and does not turn too much for soft light.
    // `shorter`: pieces of less than that may stray twice as far.
    std::vector<float> cuts(float sag, float straight = 0.72f, float shorter = 0) const
    {
        constexpr int  FINE  = 8;
        const int      count = spans() * FINE;
        std::vector<T> fine;
        for (int i = 0; i <= count; ++i) fine.push_back(at(closed && i == count ? 0 : float(i) / FINE));

        const auto fits = [&](int from, int to) {
            const T     whole = fine[to] - fine[from], first = fine[from + 1] - fine[from], last = fine[to] - fine[to - 1];
            const float length = glm::length(whole), agreement = glm::dot(first, last);
            const bool  turns = agreement < straight * (glm::length(first) * glm::length(last));
            if (length < 1e-5f || agreement < 0 || (turns && length > 7 * sag)) return false;
            return std::none_of(&fine[from + 1], &fine[to], [&](const T& point) {
                const T way = point - fine[from];
                return glm::length(way - whole * (glm::dot(way, whole) / (length * length))) > (length < shorter ? 2 * sag : sag);
            });
        };
        std::vector<float> places{0};
        for (int from = 0, to = 1; from < count; from = to++) {
            while (to < count && fits(from, to + 1)) ++to;
            places.push_back(float(to) / FINE);
        }
        if (closed) places.pop_back();
        return places;
    }
};

// A line with its thickness as one more number at each point; both bend it.
template <class T, class Point> std::vector<T> thickened(const std::vector<Point>& middle, const std::vector<float>& radius)
{
    std::vector<T> all;
    for (size_t i = 0; i < middle.size(); ++i) all.push_back(T(middle[i], spread(radius, float(i) / float(middle.size() - 1))));
    return all;
}

}
