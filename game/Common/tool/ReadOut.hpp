// The three digits of the scale and of its board.
#pragma once
#include <array>
#include <optional>

using ReadOut = std::array<std::optional<int>, 3>;    // the hundreds first; none: a zero in front, which is not shown

bool    fitsReadOut(int number);    // it warns if not
ReadOut readOutOf(int number);
