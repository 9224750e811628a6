// tests [NAME…]                     those whose names match one of these regular expressions, side by side
// tests --gtest_filter=Suite.test   that one in this very process, for a debugger
// tests --look …                    pictures of mini-games: see look.hpp
#include "engine/world/Fault.hpp"
#include "tests/Runner.hpp"
#include "tests/look.hpp"
#include "tests/player/FairHands.hpp"
#include <gtest/gtest.h>

// A fault that the engine told fails the test in which it happened, unless the test took it.
struct Faults : testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override
    {
        for (const std::string& fault : takeFaults()) ADD_FAILURE() << fault;
    }
};

// Freed memory waits for this long before it is used again. The usual 256 MB make a long test spend a third of its time on new pages.
extern "C" const char* __asan_default_options() { return "quarantine_size_mb=32"; }
extern "C" const char* __ubsan_default_options() { return "print_stacktrace=1"; }

int main(int count, char** words)
{
    testing::InitGoogleTest(&count, words);    // takes out the words that it knows
    testing::UnitTest::GetInstance()->listeners().Append(new Faults);
    if (GTEST_FLAG_GET(filter).find("ByFairHands") != std::string::npos) hearFairHands();
    if (GTEST_FLAG_GET(list_tests) || GTEST_FLAG_GET(filter) != "*") return RUN_ALL_TESTS();
    if (count > 2 && words[1] == std::string("--look")) return look({words + 2, words + count}) ? EXIT_SUCCESS : EXIT_FAILURE;
    return runSideBySide({words + 1, words + count}) ? EXIT_SUCCESS : EXIT_FAILURE;
}
