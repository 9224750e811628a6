#include "game/core/ktCard.hpp"
#include "game/core/ktDataBitCtl.hpp"
#include "game/core/ktJSONFx.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include <csignal>
#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/time.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

struct SaveRecord : testing::Test {
    const RecordsFolder folder;
    ZEFA_SAVE_DATA&     record = ktSaveData::getZefaSAVEdata();

    SaveRecord() { zefaSaveData::InitZefaSAVEdata(); }

    std::string text() const { return ktJSONFx::Serialize(record).value(); }

    CARDCHK restart() const
    {
        folder.reopen();
        zefaSaveData::InitZefaSAVEdata();
        return ktCard::CardLoad();
    }

    CARDCHK startWith(const std::string& stored) const
    {
        Preferences::setText(ktCard::PLAYER_PREFS_NAME, stored);
        Preferences::flush();
        return restart();
    }
};

}    // namespace

TEST_F(SaveRecord, isWrittenInTheOrderOfItsFieldsWithoutWhiteSpace)
{
    ktSaveData::reMakeZefaSAVEdata();
    record.m_strVersion_Zefa                  = "1.0.0";
    record.m_strRecipeSecret.m_ucResult_Array = {0, 255};
    record.m_strChallengeSecret               = {{-1}};
    record.m_strQuestInfo.m_sbNow             = -1;

    EXPECT_EQ(
        text(),
        R"({"m_strVersion_Zefa":"1.0.0","m_strRecipeSecret":{"m_ucOpen_Array":[],"m_ucResult_Array":[0,255],"m_ucPapaResult_Array":[]},)"
        R"("m_strCombiSecret":{"m_ucResult_Array":[],"m_ucPapaResult_Array":[]},"m_strChallengeSecret":[{"m_iScore":-1}],)"
        R"("m_strPlaySecret":{"m_usRecipeType":0,"m_usRecipeGold":0,"m_usRecipeMake":0,"m_usCombiType":0,"m_usPapaGochisou":0,)"
        R"("m_usPapaResultCnt":0,"m_uiZefaCoin":0},"m_eLanguage":0,"m_iVersion_JSON":0,"m_bGoogleLogin":true,)"
        R"("m_strLoginBonus":{"m_iStampCnt":0,"m_iYear":0,"m_cMonth":0,"m_cDay":0,"m_cHour":0},"m_strUseItemInfo":{"m_usItemTool":[]},)"
        R"("m_strSecretItemData":{"m_ucTool_OpneColorCnt":[]},"m_strQuestInfo":{"m_sbIsOrder":0,"m_sbNow":-1,"m_sbQuestClearCnt":[],)"
        R"("m_sSelectRecipeMain":[],"m_sSelectRecipeSub":[]},"m_strDifficulty":{"m_ucClearNormal_Recipe_Array":[],)"
        R"("m_ucClearNormal_Combie_Array":[],"m_ucClearHard_Recipe_Array":[],"m_ucClearHard_Combie_Array":[]},"m_ucMGRank":0})");
}

TEST_F(SaveRecord, comesBackUnchangedAndIsWrittenOnlyWhenItHasChanged)
{
    EXPECT_EQ(ktCard::CardLoad(), CARDCHK::ERROR);

    record.m_strRecipeSecret.m_ucResult_Array[3]   = 100;
    record.m_strRecipeSecret.m_ucResult_Array[4]   = 254;
    record.m_strCombiSecret.m_ucResult_Array[3654] = 66;
    record.m_strChallengeSecret[15].m_iScore       = 9999999;
    record.m_strPlaySecret.m_uiZefaCoin            = 99;
    record.m_strLoginBonus                         = {6, 2031, 12, 31, 23};
    record.m_strUseItemInfo.m_usItemTool[5]        = 7;
    record.m_strQuestInfo                          = {1, 48, {1, 2, 3}, {86, -1, 0}, {-1, 5, 6}};
    record.m_bGoogleLogin                          = false;
    const std::string before                       = text();
    EXPECT_EQ(ktCard::Save(ktCard::PLAYER_PREFS_NAME, record), CARD_STATUS::OK);

    ASSERT_EQ(restart(), CARDCHK::OK);
    EXPECT_EQ(text(), before);
    EXPECT_EQ(ktCard::Save(ktCard::PLAYER_PREFS_NAME, record), CARD_STATUS::SAVE_SKIP);
    EXPECT_EQ(ktCard::Save(ktCard::PLAYER_PREFS_NAME, record, true), CARD_STATUS::OK);

    ktCard::CardDelete();
    EXPECT_EQ(ktCard::Save(ktCard::PLAYER_PREFS_NAME, record), CARD_STATUS::OK);
}

TEST_F(SaveRecord, isCompletedAfterReading)
{
    ZEFA_SAVE_DATA wanted = record;
    ASSERT_EQ(startWith(R"({"m_strVersion_Zefa":"0.9", "from a later game":[1], "m_strCombiSecret":null,
        "m_strRecipeSecret":{"m_ucResult_Array":[0,80,101,254,200]},
        "m_strChallengeSecret":[{"m_iScore":1e30},{"m_iScore":-5},{"m_iScore":7}],
        "m_strPlaySecret":{"m_uiZefaCoin":5000,"m_usRecipeMake":-3,"m_usPapaResultCnt":3},
        "m_strUseItemInfo":{"m_usItemTool":[3,8,-1,0,0,0,1,1,1]},
        "m_strSecretItemData":{"m_ucTool_OpneColorCnt":[0,200]},
        "m_strLoginBonus":{"m_cMonth":13},
        "m_eLanguage":77})"),
              CARDCHK::OK);

    wanted.m_strVersion_Zefa                            = "0.9";
    wanted.m_strRecipeSecret.m_ucResult_Array[1]        = 80;
    wanted.m_strRecipeSecret.m_ucResult_Array[3]        = 254;
    wanted.m_strChallengeSecret[0].m_iScore             = 9999999;
    wanted.m_strChallengeSecret[2].m_iScore             = 7;
    wanted.m_strPlaySecret.m_uiZefaCoin                 = 99;
    wanted.m_strUseItemInfo.m_usItemTool[0]             = 3;
    wanted.m_strSecretItemData.m_ucTool_OpneColorCnt[1] = 8;
    wanted.m_ucMGRank                                   = 0;    // the text names none
    EXPECT_EQ(text(), ktJSONFx::Serialize(wanted));
}

TEST_F(SaveRecord, thatCannotBeReadIsKeptBesideTheNewOne)
{
    const std::string fresh    = text();
    const std::string broken[] = {fresh.substr(0, 900),    "", "[1]", R"({"m_strPlaySecret":7})", R"({"m_ucMGRank":"hard"})",
                                  std::string(100000, '[')};
    for (const std::string& stored : broken) {
        EXPECT_EQ(startWith(stored), CARDCHK::ERROR) << stored.substr(0, 40);
        EXPECT_EQ(restart(), CARDCHK::ERROR);    // makes no second copy
        EXPECT_EQ(text(), fresh);
        EXPECT_EQ(ktCard::CardSave(), CARDCHK::OK);
        EXPECT_EQ(restart(), CARDCHK::OK);
    }
    EXPECT_EQ(Preferences::text("Quimbarello_unreadable"), broken[0]);
    EXPECT_EQ(Preferences::text("Quimbarello_unreadable_6"), broken[5]);
    EXPECT_FALSE(Preferences::has("Quimbarello_unreadable_7"));
}

TEST_F(SaveRecord, thatFailedToBeWrittenLeavesTheOldOneAndIsTriedAgain)
{
    ktCard::CardSave();
    folder.refuse(ktCard::PLAYER_PREFS_NAME);
    record.m_strPlaySecret.m_uiZefaCoin = 4;
    EXPECT_EQ(ktCard::CardSave(), CARDCHK::ERROR);
    EXPECT_EQ(ktCard::CardSave(), CARDCHK::ERROR);

    folder.allow(ktCard::PLAYER_PREFS_NAME);
    EXPECT_EQ(ktCard::CardSave(), CARDCHK::OK);
    restart();
    EXPECT_EQ(record.m_strPlaySecret.m_uiZefaCoin, 4u);
}

// A copy of the game saves again and again, each time with a higher number, until it is struck down: in every other round at a chosen byte
// of the file, in the others at whatever it is doing after some microseconds.
TEST_F(SaveRecord, outlivesAGameThatIsKilledWhileItSaves)
{
    volatile int& confirmed = *static_cast<int*>(mmap(nullptr, sizeof(int), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    const auto    saveNext  = [&] {
        record.m_strChallengeSecret[0].m_iScore = ++record.m_iVersion_JSON;
        if (ktCard::CardSave() != CARDCHK::OK) _exit(1);
        confirmed = record.m_iVersion_JSON;
    };
    saveNext();
    const size_t size = text().size();

    constexpr int ROUNDS = 300;
    for (int round = 0; round < ROUNDS; ++round) {
        const pid_t game = fork();
        ASSERT_GE(game, 0);
        if (game == 0) {
            const rlimit    bytes{size * round / ROUNDS, size * round / ROUNDS};
            const itimerval time{{}, {0, 1 + round * 40}};
            std::signal(SIGXFSZ, [](int) { raise(SIGKILL); });
            std::signal(SIGALRM, [](int) { raise(SIGKILL); });
            if (round % 2) setrlimit(RLIMIT_FSIZE, &bytes);
            else setitimer(ITIMER_REAL, &time, nullptr);
            for (;;) saveNext();
        }
        int status = 0;
        waitpid(game, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "round " << round;

        ASSERT_EQ(restart(), CARDCHK::OK) << "round " << round;
        ASSERT_GE(record.m_iVersion_JSON, int(confirmed)) << "round " << round;
        ASSERT_EQ(record.m_strChallengeSecret[0].m_iScore, record.m_iVersion_JSON) << "round " << round;
    }
}

TEST(BitList, packsFromTheHighestBitDownAndRefusesWhatDoesNotFit)
{
    using Bytes = std::vector<uint8_t>;
    struct {
        const char* what;
        Bytes       before;
        int         width, element, value;
        Bytes       after;
        int         read;
    } cases[] = {
        // clang-format off
        {"first of 2 bits",    {0, 0},     2,  0,   3, {192, 0},   3},
        {"last of its byte",   {192, 0},   2,  3,   1, {193, 0},   1},
        {"across two bytes",   {0, 0},     3,  2,   7, {3, 128},   7},
        {"clears its old one", {255, 255}, 3,  2,   2, {253, 127}, 2},
        {"a whole byte",       {1, 2},     8,  1, 255, {1, 255},   255},
        {"too large",          {64, 0},    2,  0,   4, {64, 0},    1},
        {"half outside",       {9, 255},   3,  5,   0, {9, 255},   0},
        {"before the list",    {255, 255}, 2, -1,   0, {255, 255}, 0},
        // clang-format on
    };
    for (auto& c : cases) {
        ktDataBitCtl::SetDataBit(c.before, uint8_t(c.value), c.width, c.element);
        EXPECT_EQ(c.before, c.after) << c.what;
        EXPECT_EQ(ktDataBitCtl::GetDataBit(c.before, c.width, c.element), c.read) << c.what;
    }
}
