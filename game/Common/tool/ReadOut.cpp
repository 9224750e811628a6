/*
 * Splits a number into three digits and leaves out leading zeros; fitsReadOut() has to be asked
 * first, as readOutOf() checks nothing.
 */
#include "game/Common/tool/ReadOut.hpp"

#include "game/core/ktDebug.hpp"

bool fitsReadOut(int number)
{
    const bool fits = number >= 0 && number <= 999;
    if (!fits) ktDebug::Warning("{} does not fit three digits", number);
    return fits;
}

// 305 gives 3, 0, 5; 45 gives none, 4, 5; and 0 still shows its last digit.
ReadOut readOutOf(int number)
{
    ReadOut digits;
    if (number >= 100) digits[0] = number / 100;
    if (number >= 10) digits[1] = number / 10 % 10;
    digits[2] = number % 10;
    return digits;
}
