// One achievement as the games service knows it.
#pragma once
#include "game/Menu/Jisseki/Menu_JissekiTbl.hpp"
#include <cstddef>

class AchieveTable {
public:
    enum class _ACHIEVE_TARGET { NONE, RECIPE, GOLD, COOK, COMBI, DISCOVER, MAX };

    constexpr AchieveTable() = default;
    constexpr AchieveTable(int idx, int start, int max, _ACHIEVE_TARGET kind)
        : AchieveIdx(idx), StartSteps(start), MaxSteps(max), Kind(kind)
    {}

    // The rows of a family, from its first achievement on.
    template <size_t N> static constexpr auto family(eJISSEKI_LIST first, const std::array<int, N>& thresholds, _ACHIEVE_TARGET kind)
    {
        std::array<AchieveTable, N> rows;
        for (size_t i = 0; i < N; ++i) rows[i] = {int(first) + int(i), i > 0 ? thresholds[i - 1] : 0, thresholds[i], kind};
        return rows;
    }

    constexpr int             index() const { return AchieveIdx; }
    constexpr int             start() const { return StartSteps; }
    constexpr int             max() const { return MaxSteps; }
    constexpr _ACHIEVE_TARGET kind() const { return Kind; }

private:
    int             AchieveIdx = -1;    // an eJISSEKI_LIST
    int             StartSteps = 0;     // the threshold before its own
    int             MaxSteps   = 0;
    _ACHIEVE_TARGET Kind       = _ACHIEVE_TARGET::NONE;
};
