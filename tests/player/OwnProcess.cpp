#include "tests/player/OwnProcess.hpp"
#include "engine/world/Fault.hpp"
#include <csignal>
#include <cstdio>
#include <fmt/core.h>
#include <gtest/gtest.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

constexpr int WENT_WRONG = 1, FIRST_ANSWER = 100;    // exit codes; the sanitisers leave with small numbers

static int exitCodeOf(const std::function<int()>& run)
{
    const auto& tests    = *testing::UnitTest::GetInstance();
    const auto& result   = tests.current_test_info() ? *tests.current_test_info()->result() : tests.ad_hoc_test_result();
    const int   failures = result.total_part_count();    // from before: not this run's
    try {
        const int answer = run();
        for (const std::string& fault : takeFaults()) ADD_FAILURE() << fault;
        return result.total_part_count() == failures ? FIRST_ANSWER + answer : WENT_WRONG;
    } catch (const std::exception& failure) {
        fmt::print(stderr, "{}\n", failure.what());
        return WENT_WRONG;
    }
}

std::optional<int> inOwnProcess(const std::function<int()>& run)
{
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child == 0) {
        prctl(PR_SET_PDEATHSIG, SIGKILL);    // a test that is out of time takes it along
        const int code = exitCodeOf(run);
        std::fflush(nullptr);
        _exit(code);
    }

    int status = 0;
    if (child < 0 || waitpid(child, &status, 0) < 0 || !WIFEXITED(status) || WEXITSTATUS(status) < FIRST_ANSWER) return std::nullopt;
    return WEXITSTATUS(status) - FIRST_ANSWER;
}
