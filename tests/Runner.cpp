#include "tests/Runner.hpp"
#include "tests/player/FairHands.hpp"
#include <algorithm>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <fmt/core.h>
#include <gtest/gtest.h>
#include <map>
#include <regex.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <system_error>
#include <thread>
#include <unistd.h>

namespace {

constexpr rlim_t   LONGEST_WORK = 900;     // seconds of a processor: a busy machine has as long as it needs
constexpr unsigned LONGEST_TEST = 3600;    // seconds by the clock, for a test that sleeps
constexpr int      SKIPPED      = 77;      // exit code

using Tests = std::vector<const testing::TestInfo*>;

std::string fullName(const testing::TestInfo& test) { return fmt::format("{}.{}", test.test_suite_name(), test.name()); }

bool matches(const std::string& name, const std::string& pattern)
{
    regex_t expression;
    if (regcomp(&expression, pattern.c_str(), REG_EXTENDED | REG_NOSUB) != 0) return false;
    const bool found = regexec(&expression, name.c_str(), 0, nullptr, 0) == 0;
    regfree(&expression);
    return found;
}

// The last first: the long walks through the game stand at the end, and one that began late would keep the other cores waiting.
Tests chosenBy(const std::vector<std::string>& patterns)
{
    const testing::UnitTest& all = *testing::UnitTest::GetInstance();
    Tests                    chosen;
    for (int i = 0; i < all.total_test_suite_count(); ++i) {
        const testing::TestSuite& suite = *all.GetTestSuite(i);
        for (int k = 0; k < suite.total_test_count(); ++k) {
            const testing::TestInfo* const test  = suite.GetTestInfo(k);
            const auto                     names = [&](const std::string& pattern) { return matches(fullName(*test), pattern); };
            if (patterns.empty() || std::ranges::any_of(patterns, names)) chosen.push_back(test);
        }
    }
    std::ranges::reverse(chosen);
    return chosen;
}

[[noreturn]] void runAlone(const testing::TestInfo& test, std::FILE* output)
{
    dup2(fileno(output), STDOUT_FILENO);
    dup2(fileno(output), STDERR_FILENO);
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    const rlimit work{LONGEST_WORK, RLIM_INFINITY};
    setrlimit(RLIMIT_CPU, &work);
    alarm(LONGEST_TEST);

    GTEST_FLAG_SET(filter, fullName(test));
    const int code = RUN_ALL_TESTS();
    std::fflush(nullptr);
    std::exit(code == 0 && (!test.should_run() || test.result()->Skipped()) ? SKIPPED : code);    // leaks are looked for on the way out
}

// Of a test that has passed only the lines that it began with "> ".
void show(std::FILE* output, bool hasPassed)
{
    std::rewind(output);
    char*  line = nullptr;
    size_t room = 0;
    while (getline(&line, &room, output) > 0)
        if (!hasPassed || std::strncmp(line, "> ", 2) == 0) fmt::print("{}", line);
    std::free(line);
}

double secondsOf(const timeval& time) { return time.tv_sec + time.tv_usec / 1e6; }

class Runner {
public:
    explicit Runner(Tests tests) : m_tests(std::move(tests)) {}

    bool run()
    {
        const char* const jobs = std::getenv("JOBS");
        const size_t      most = std::max(jobs ? std::atoi(jobs) : int(std::thread::hardware_concurrency()), 1);
        for (const testing::TestInfo* const test : m_tests) {
            if (m_running.size() == most) waitForOne();
            begin(*test);
        }
        while (!m_running.empty()) waitForOne();
        sumUp();
        return m_failed.empty();
    }

private:
    struct Running {
        std::string name;
        std::FILE*  output;
    };

    void begin(const testing::TestInfo& test)
    {
        std::fflush(nullptr);
        std::FILE* const output = std::tmpfile();
        const pid_t      child  = output ? fork() : -1;
        if (child < 0) throw std::system_error(errno, std::generic_category(), "a test cannot be started");
        if (child == 0) runAlone(test, output);
        m_running[child] = {fullName(test), output};
    }

    void waitForOne()
    {
        int         status = 0;
        rusage      used{};
        const pid_t child         = wait4(-1, &status, 0, &used);
        const auto [name, output] = m_running.at(child);
        m_running.erase(child);

        show(output, status == 0);

        const char* verdict = "       OK ";
        if (status == 0) ++m_passed;
        else if (WIFEXITED(status) && WEXITSTATUS(status) == SKIPPED) {
            verdict = "  SKIPPED ";
            ++m_skipped;
        } else {
            verdict = "  FAILED  ";
            m_failed.push_back(name);
            const int signal = WIFSIGNALED(status) ? WTERMSIG(status) : 0;
            if (signal) fmt::print("{}\n", signal == SIGALRM || signal == SIGXCPU ? "Out of time" : strsignal(signal));
        }
        std::fclose(output);

        const double seconds = secondsOf(used.ru_utime) + secondsOf(used.ru_stime);
        m_seconds += seconds;
        fmt::print("[{}] {} ({:.2f} s)\n", verdict, name, seconds);
        std::fflush(stdout);
    }

    void sumUp() const
    {
        fmt::print("[==========] {} tests ran. ({:.0f} s of processor time)\n", m_tests.size(), m_seconds);
        fmt::print("[  PASSED  ] {} tests.\n", m_passed);
        for (const std::string& name : m_failed) fmt::print("[  FAILED  ] {}\n", name);
        fmt::print("{} passed, {} failed, {} skipped\n", m_passed, m_failed.size(), m_skipped);
    }

    Tests                    m_tests;
    std::map<pid_t, Running> m_running;
    std::vector<std::string> m_failed;
    int                      m_passed = 0, m_skipped = 0;
    double                   m_seconds = 0;
};

}    // namespace

bool runSideBySide(const std::vector<std::string>& patterns)
{
    Tests tests = chosenBy(patterns);
    if (tests.empty()) fmt::print(stderr, "No test has such a name.\n");
    if (std::ranges::any_of(tests, [](auto* test) { return fullName(*test).find("ByFairHands") != std::string::npos; })) hearFairHands();
    return !tests.empty() && Runner(std::move(tests)).run();
}
