#include "game/MG/Common/MG_MiniGameResult.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/tasks/task_ResultStar.hpp"
#include "tests/game/MG/Common/Trial.hpp"

#include <gtest/gtest.h>

using enum MINIGAMESCORE;

namespace {

// The result of the omelette's first step.
class GameResult : public testing::Test {
protected:
    static inline const vec2 BESIDE{150, 150};

    Cook cook = Trial::open(MG_RANK_DEF::HARD, {.before = [] {
                                zefaGameInfo::SET_MENU_MODE(MENU_MODE_DEF::RECIPE);
                                zefaGameInfo::SET_MENU_MODE_SUB(MENU_MODE_SUB_DEF::RECIPE);
                                zefaGameInfo::setGameInfo_Recipe(RECIPE_NO_DEF::_003);
                            }});

    void earn(MINIGAMESCORE grade, int purse = 3)
    {
        while (coins() > 0) zefaSaveData::SUB_SAVE_PLAY_ZEFACOIN();
        zefaSaveData::ADD_SAVE_PLAY_ZEFACOIN(purse);

        Trial::does["JustStart"] = [](Trial&) { _GameMainCommon::GameEndInit(); };
        Trial::does["ResultSet"] = [=](Trial&) { _GameMainCommon::GameResult(grade); };
        cook.waitForScene("MG_MiniGameResult");
    }

    static int  coins() { return zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(); }
    static bool hasLeft() { return zefaGameInfo::GET_MG_STATE() == MG_STATE_DEF::FINISH; }

    // The step that the player goes to.
    int leave(float within = 5)
    {
        cook.waitFor("the result to be left", hasLeft, within);
        return zefaGameInfo::GET_MGCURNO();
    }
};

TEST_F(GameResult, aRetryCostsOneCoinHoweverOftenItIsPressed)
{
    earn(BAD);
    cook.wait(5);
    const vec2 button = Spot("again").pixel();
    for (int i = 0; i < 8; ++i) cook.tap(button);

    EXPECT_EQ(leave(), 0);
    EXPECT_EQ(zefaGameInfo::GET_MG_END_STATE(), MG_STATE_END_DEF::RETRY);
    EXPECT_EQ(coins(), 2);
}

TEST_F(GameResult, aRetryInTheLastMomentIsHonoured)
{
    earn(NORMAL, 1);
    cook.wait(19.8f);
    cook.tap("again");
    EXPECT_EQ(leave(), 0);
    EXPECT_EQ(coins(), 0);
}

TEST_F(GameResult, withoutACoinTheButtonOnlyShakes)
{
    earn(BAD_ZERO, 0);
    cook.wait(5);
    for (int i = 0; i < 2; ++i) {
        cook.tap("again");
        cook.wait(2);
    }
    EXPECT_FALSE(hasLeft());
    cook.tap(BESIDE);
    EXPECT_EQ(leave(), 1);
    EXPECT_EQ(coins(), 0);
}

TEST_F(GameResult, leavesByItselfAfterTwentySeconds)
{
    earn(BAD);
    cook.wait(19.9f);
    EXPECT_FALSE(hasLeft());
    EXPECT_EQ(leave(2), 1);
    EXPECT_EQ(coins(), 3);
}

TEST_F(GameResult, aGoodOneOffersNoRetryAndCanBeSkippedAfterThreeSeconds)
{
    earn(GOOD);
    cook.wait(2.5f);
    cook.tap(BESIDE);
    cook.wait(2);
    EXPECT_FALSE(hasLeft());
    cook.tap("again");
    EXPECT_EQ(leave(1), 1);
    EXPECT_EQ(coins(), 3);
}

TEST_F(GameResult, practiceOffersNoRetry)
{
    zefaGameInfo::SET_MENU_MODE_SUB(MENU_MODE_SUB_DEF::PRACTICE);
    earn(BAD);
    cook.wait(5);
    cook.tap("again");
    leave(1);
    EXPECT_EQ(coins(), 3);
}

TEST_F(GameResult, aChallengeHasNoStarsAndEndsBehindTheCurtain)
{
    chooseChallenge();
    zefaGameInfo::setGameInfo(GAME_NO_DEF::_016, 1);
    earn(BAD);
    cook.wait(6);
    cook.picture("end");
    EXPECT_FALSE(findComponent<task_ResultStar>());
    cook.tap("again");
    leave();
    EXPECT_EQ(_MenuSystem::GET_CURTAIN_STATUS(), CURTAIN_MODE::CLOSE);
    EXPECT_EQ(coins(), 3);
}

struct Reaction {
    const char*          name;
    MINIGAMESCORE        grade;
    MINIGAME_ENDCOND_DEF end;
    std::string          heard;    // in this order
};
void PrintTo(const Reaction& reaction, std::ostream* to) { *to << reaction.name; }

class Zefa : public GameResult, public testing::WithParamInterface<Reaction> {};
INSTANTIATE_TEST_SUITE_P(GameResult, Zefa,
                         testing::Values(Reaction{"good", GOOD, MINIGAME_ENDCOND_DEF::GOOD, "star praise fanfare "},
                                         Reaction{"fair", NORMAL, MINIGAME_ENDCOND_DEF::GOOD, "star nod "},
                                         Reaction{"fairButBurnt", NORMAL, MINIGAME_ENDCOND_DEF::KOGE, "wipe star comfort "},
                                         Reaction{"poorAndBurnt", BAD, MINIGAME_ENDCOND_DEF::KOGE, "star comfort wipe cheer "},
                                         Reaction{"nothing", BAD_ZERO, MINIGAME_ENDCOND_DEF::GOOD, "sigh cheer "}),
                         [](const auto& row) { return row.param.name; });

TEST_P(Zefa, reactsToTheGrade)
{
    zefaGameInfo::SET_MG_ENDCOND(GetParam().end);
    earn(GetParam().grade);
    cook.strip("reaction", 0.75f);

    std::string heard;
    const auto  note = [&](const std::string& word, bool sounds) {
        if (sounds && heard.find(word) == std::string::npos) heard += word + ' ';
    };
    cook.eachFrame = [&] {
        note("star", SoundManager::IsPlay(SE::SE_JYOUCHU_MARU_HYOUJI));
        note("wipe", SoundManager::IsPlay(SE::ZEFA4_MGCOM_FUKU));
        note("fanfare", SoundManager::IsPlay(SE::SE_HYOUKA_TOTEMOJYOUZU));
        note("praise", SoundManager::IsPlayVOICE(VOICE::VOICE_02));
        note("nod", SoundManager::IsPlayVOICE(VOICE::VOICE_03));
        note("sigh", SoundManager::IsPlayVOICE(VOICE::VOICE_04));
        note("cheer", SoundManager::IsPlayVOICE(VOICE::VOICE_08));
        note("comfort", SoundManager::IsPlayVOICE(VOICE::VOICE_12));
    };
    cook.wait(12);
    cook.picture("end");
    EXPECT_EQ(heard, GetParam().heard);
}

}
