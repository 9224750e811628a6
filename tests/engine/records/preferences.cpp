#include "tests/engine/records/RecordsFolder.hpp"
#include <gtest/gtest.h>

namespace fs = std::filesystem;

TEST(Preferences, keepWhatWasFlushedAndNothingElse)
{
    const RecordsFolder folder;
    const std::string   odd("two\nlines\0and more", 18);
    Preferences::setText("note", odd);
    Preferences::setNumber("agreed", -7);
    ASSERT_TRUE(Preferences::flush());
    Preferences::setNumber("late", 1);

    folder.reopen();
    EXPECT_EQ(Preferences::text("note"), odd);
    EXPECT_EQ(Preferences::number("agreed"), -7);
    EXPECT_EQ(Preferences::number("note", 5), 5);
    EXPECT_FALSE(Preferences::has("late"));

    Preferences::deleteAll();
    folder.reopen();
    EXPECT_FALSE(Preferences::has("note"));
}

TEST(Preferences, stayInTheirFolderWhateverTheKey)
{
    const RecordsFolder folder;
    Preferences::open(folder.path / "not/made/yet");
    Preferences::setText("../escaped", "x");
    ASSERT_TRUE(Preferences::flush());

    EXPECT_EQ(std::distance(fs::directory_iterator(folder.path / "not/made"), {}), 1);
    Preferences::open(folder.path / "not/made/yet");
    EXPECT_EQ(Preferences::text("../escaped"), "x");
}

TEST(Preferences, writeNothingOnceTheFolderIsLetGo)
{
    const RecordsFolder folder;
    Preferences::setNumber("coins", 1);
    Preferences::flush();

    Preferences::letGoOfFolder();
    EXPECT_EQ(Preferences::number("coins"), 1);
    Preferences::setNumber("coins", 2);
    EXPECT_TRUE(Preferences::flush());
    Preferences::deleteAll();

    folder.reopen();
    EXPECT_EQ(Preferences::number("coins"), 1);
}

TEST(Preferences, tellOfAFailedWriteAndHoldBackWhatWasSetAfterIt)
{
    const RecordsFolder folder;
    folder.refuse("first");
    Preferences::setNumber("first", 1);
    Preferences::setNumber("a-second", 2);
    EXPECT_FALSE(Preferences::flush());
    EXPECT_FALSE(fs::exists(folder.path / "a-second.record"));

    folder.allow("first");
    EXPECT_TRUE(Preferences::flush());
    folder.reopen();
    EXPECT_EQ(Preferences::number("first") + Preferences::number("a-second"), 3);
}

TEST(Preferences, putAsideAFileThatTheSystemWillNotRead)
{
    const RecordsFolder folder;
    fs::create_symlink(folder.path / "unplugged disk", folder.path / "save.record");
    folder.reopen();
    EXPECT_FALSE(Preferences::has("save"));
    EXPECT_TRUE(fs::is_symlink(folder.path / "save.record.unread"));
}

TEST(Preferences, lieWhereTheSystemKeepsSuchThings)
{
    setenv("HOME", "/home/child", 1);
    setenv("XDG_DATA_HOME", "", 1);
    EXPECT_EQ(Preferences::playersFolder("game"), "/home/child/.local/share/game");
    setenv("XDG_DATA_HOME", "/data", 1);
    EXPECT_EQ(Preferences::playersFolder("game"), "/data/game");
}
