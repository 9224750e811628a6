// The program itself, by what it answers to a script that takes pictures.
#include "tests/engine/records/RecordsFolder.hpp"
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <fmt/core.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

struct Program : testing::Test {
    const std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();    // it is built beside the tests

    std::string said;

    // Its exit code. The words are the shell's, in that folder.
    int run(std::string_view before, std::string_view options, std::string_view name = "quimbarello")
    {
        std::filesystem::current_path(folder);
        std::FILE* const program = popen(fmt::format("{} ./{} {} 2>&1", before, name, options).c_str(), "r");
        for (int letter; (letter = std::fgetc(program)) != EOF;) said += char(letter);
        const int status = pclose(program);
        return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }

    int playWithoutDisplay(const std::string& records)
    {
        constexpr std::string_view NO_DISPLAY = "env -u SDL_VIDEODRIVER -u XDG_RUNTIME_DIR DISPLAY=none WAYLAND_DISPLAY=none";
        return run(fmt::format("{} QUIMBARELLO_RECORDS={} timeout 60", NO_DISPLAY, records), "");
    }
};

}    // namespace

TEST_F(Program, savesAPicture)
{
    std::filesystem::remove(folder / "program-test-title.png");
    EXPECT_EQ(run("", "--scene Menu_Title --size 852x640 --language en --after 1 --picture program-test-title.png"), 0) << said;
    EXPECT_TRUE(std::filesystem::exists(folder / "program-test-title.png"));
}

TEST_F(Program, showsAModelWithoutTheGame)
{
    EXPECT_EQ(run("", "--model egg --picture program-test-model.png", "model"), 0) << said;
    EXPECT_GT(run("", "--model nonsense --picture program-test-model.png", "model"), 0);
    EXPECT_NE(said.find("nonsense"), said.npos) << said;
}

TEST_F(Program, failsAfterAFault)
{
    EXPECT_GT(run("", "--scene Nowhere --picture program-test-fault.png"), 0);
    EXPECT_NE(said.find("Nowhere"), said.npos) << said;
}

TEST_F(Program, refusesAWrongOption)
{
    EXPECT_GT(run("", "--size 852 --picture program-test-option.png"), 0);
    EXPECT_NE(said.find("--size"), said.npos) << said;
}

TEST_F(Program, tellsOfAMissingDisplay)
{
    playWithoutDisplay("program-test-records");
    EXPECT_NE(said.find("finds no display"), said.npos) << said;
}

TEST_F(Program, isNotStartedTwiceUnlessTheFirstHasCrashed)
{
    const RecordsFolder records;
    const pid_t         first = fork();
    if (first == 0) pause();
    Preferences::letGoOfFolder();    // now it is the other process's alone

    EXPECT_EQ(playWithoutDisplay(records.path), 1);
    EXPECT_NE(said.find("already running"), said.npos) << said;

    kill(first, SIGKILL);
    waitpid(first, nullptr, 0);
    playWithoutDisplay(records.path);
    EXPECT_NE(said.find("finds no display"), said.npos) << said;
}
