#include "engine/draw/Crew.hpp"
#include <gtest/gtest.h>

// Others are begun before the first ones are done, as a picture does it.
TEST(Errands, eachIsRunOnceHoweverManyHelp)
{
    constexpr size_t MANY = 100, EFFORT = 1'000'000;

    for (int round = 0; round < 300; ++round) {
        std::vector<int> one(MANY), other(MANY);
        Errands          first(MANY, EFFORT, [&](size_t number) { ++one[number]; });
        Errands          second(MANY, EFFORT, [&](size_t number) { ++other[number]; });
        second.await(7);
        ASSERT_EQ(other[7], 1);
        first.awaitAll();
        second.awaitAll();
        ASSERT_EQ(one, std::vector<int>(MANY, 1));
        ASSERT_EQ(other, one);
    }
}
