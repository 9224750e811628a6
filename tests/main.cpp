// A fault that the engine told fails the test in which it happened, unless the test took it.
#include "engine/world/Fault.hpp"
#include <gtest/gtest.h>

struct Faults : testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override
    {
        for (const std::string& fault : takeFaults()) ADD_FAILURE() << fault;
    }
};

int main(int count, char** words)
{
    testing::InitGoogleTest(&count, words);
    testing::UnitTest::GetInstance()->listeners().Append(new Faults);
    return RUN_ALL_TESTS();
}
