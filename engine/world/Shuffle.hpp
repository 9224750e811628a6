// Chance for several things: draw one, or all in any order.
#pragma once
#include "engine/world/Chance.hpp"
#include "engine/world/List.hpp"
#include <iterator>
#include <numeric>
#include <utility>

template <class Things> auto& oneOf(Things& things) { return things[size_t(randomInt(0, int(std::size(things))))]; }

template <class Things> void shuffle(Things& things)
{
    for (size_t left = std::size(things); left > 1; --left) std::swap(things[left - 1], things[size_t(randomInt(0, int(left)))]);
}

// The numbers from 0 on, so many.
inline List<int> anyOrder(int count)
{
    List<int> numbers(static_cast<size_t>(count));
    std::iota(numbers.begin(), numbers.end(), 0);
    shuffle(numbers);
    return numbers;
}
