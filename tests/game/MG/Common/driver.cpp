#include "engine/world/Scenes.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/Common/MG_NumberScore.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSystem.hpp"
#include "game/core/server/ktFileIO_Server.hpp"
#include "game/core/server/ktFileIO_ServerTbl.hpp"
#include "game/core/server/ktSceneLoad_Bundle.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "tests/game/MG/Common/Trial.hpp"
#include "tests/player/TestServer.hpp"

#include <gtest/gtest.h>

using enum MINIGAMESCORE;
constexpr auto EASY = MG_RANK_DEF::EASY, HARD = MG_RANK_DEF::HARD;
using Driver = _GameMainCommon;

namespace {

constexpr const char* RESULT = "MG_MiniGameResult";
constexpr SE          SIZZLE = SE::SE_KYOTSU_LOOP_NIRU_KYOU;
const vec2            MIDDLE{568, 320};

int first(const char* phase) { return Trial::ranIn.at(phase).front(); }
int last(const char* phase) { return Trial::ranIn.at(phase).back(); }
int times(const char* phase) { return int(Trial::ranIn[phase].size()); }

void giveLimit(int limit)
{
    Trial::does["StartSet"] = [=](Trial&) { TimeSystem::setLimit(limit); };
}

TEST(Driver, callsThePhasesInTheirOrder)
{
    Trial::does["StartSet"]    = [](Trial&) { Driver::SetGameStartWait(); };
    Trial::does["PreMainFunc"] = [](Trial&) {
        if (times("PreMainFunc") == 50) Driver::ReleaseGameStartWait();
    };
    Cook cook = Trial::open(HARD, {.fps = 25});    // two physics steps in each frame
    cook.waitForPlay();
    Driver::GameEndInit();
    Driver::GameEndInit();
    const int end = frameCount();
    cook.waitForScene(RESULT);

    for (const char* phase : {"Load", "InitSet", "StartSet", "JustStart", "ResultSet", "Release"}) EXPECT_EQ(times(phase), 1) << phase;
    for (const std::string phase : {"InitSet", "StartSet", "JustStart"})
        EXPECT_EQ(Trial::ranIn[phase + "_Fixed"], List<int>(2, first(phase.c_str()) + 1)) << phase;

    EXPECT_EQ(first("InitSet"), first("Load") + 1);
    EXPECT_EQ(first("StartSet"), first("InitSet")) << "the kitchen had nothing to hand over";
    EXPECT_EQ(first("PreMainFunc"), first("StartSet") + 2);
    EXPECT_EQ(first("MainFunc"), last("PreMainFunc") + 1);
    EXPECT_GT(first("JustStart"), first("MainFunc") + 20) << "the countdown waits for the opening";
    EXPECT_EQ(last("MainFunc"), end);
    EXPECT_EQ(first("EndWait"), end + 1);
    EXPECT_EQ(last("MainFunc_Fixed"), end + 1);
    EXPECT_EQ(first("EndWait_Fixed"), end + 2);
}

TEST(Driver, countsDownIn46FramesForEachPicture)
{
    Cook cook = Trial::open();
    cook.waitFor("the countdown", [] { return zefaGameInfo::GET_MG_STATE() == MG_STATE_DEF::START; });
    const int began = frameCount();
    cook.waitFor("the play", &MG_Main::isPlaying);
    EXPECT_EQ(frameCount() - began + 1, 47);
}

TEST(Driver, gradesByQuotaThenByNormaBarThenAsTheGameSays)
{
    const struct {
        int           quota, hits, barMax, bar;
        MINIGAMESCORE grade;
    } cases[] = {
        {3, 3, 0, 0, GOOD},   {3, 2, 0, 0, NORMAL},      {3, 1, 0, 0, BAD},    {3, 0, 0, 0, BAD_ZERO},  {4, 1, 0, 0, BAD_ZERO},
        {5, 3, 0, 0, BAD},    {11, 7, 0, 0, BAD},        {4, 3, 9, 9, NORMAL}, {0, 0, 100, 66, NORMAL}, {0, 0, 100, 65, BAD},
        {0, 0, 100, 33, BAD}, {1, 0, 100, 32, BAD_ZERO}, {0, 0, 40, 41, GOOD}, {1, 0, 0, 0, NORMAL},
    };
    Player player;
    for (const auto& c : cases) {
        MG_Count::Load({});
        MG_Count::SetInit(c.quota);
        for (int i = 0; i < c.hits; ++i) MG_Count::plusMgCnt();
        MG_Count::plusNormalMgCnt();
        MG_Count::missMgCnt();
        MG_Meter::NormaBarMax    = c.barMax;
        MG_Meter::NormaBarTarget = c.bar;

        Driver::GameResult(NORMAL);
        EXPECT_EQ(zefaGameInfo::GET_GAME_SCORE(), c.grade) << c.hits << " of " << c.quota << ", bar " << c.bar << " of " << c.barMax;
    }

    for (const auto& [count, halves, thirds] : {std::tuple{5, GOOD, GOOD}, {3, NORMAL, NORMAL}, {2, NORMAL, BAD}, {0, BAD, BAD_ZERO}}) {
        EXPECT_EQ(MG_Main::gradeByHalves(count, 5), halves) << count;
        EXPECT_EQ(MG_Main::gradeByThirds(count, 5), thirds) << count;
    }
    EXPECT_EQ(MG_Main::gradeByHalves(0, 1), BAD) << "nothing is not half of one";
}

TEST(Driver, aNewRecordIsNotSpoiltByASecondEnd)
{
    Trial::does["ResultSet"] = [](Trial&) {
        zefaGameInfo::SET_CHALLENGE_SCORE(500);
        Driver::GameResult(BAD);
        Driver::GameResult(BAD);
    };
    Cook cook = Trial::open(HARD, {.before = [] {
                                chooseChallenge();
                                zefaGameInfo::setGameInfo(GAME_NO_DEF::_016, 1);
                            }});
    cook.waitForPlay();
    Driver::GameEndInit();
    Driver::GameEndInit();
    EXPECT_EQ(cook.waitForGrade(), GOOD);
}

TEST(Driver, aChallengeDoesNotEndBurntBecauseTheLastDishDid)
{
    Cook cook = Trial::open(HARD, {.before = [] {
                                chooseChallenge();
                                zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
                                zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::FINISH);
                                zefaGameInfo::setGameInfo(GAME_NO_DEF::_016, 1);
                            }});
    cook.waitForPlay();
    EXPECT_EQ(zefaGameInfo::GET_MG_ENDCOND(), MINIGAME_ENDCOND_DEF::GOOD);
}

TEST(Driver, leavesTheKitchenAsItFoundIt)
{
    Trial::does["JustStart"] = [](Trial& game) {
        TimeSystem::setLimit(600);
        SoundManager::playLoopSE(SIZZLE);
        MG_Main::setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_HIGH);
        ktMoveCamera::Entry_Follow(game.p_Camera, game.object);
        Driver::SetGameStartWait();
    };
    Cook cook = Trial::open();
    cook.waitForPlay();
    const Ref<Object> camera = cook.game<Trial>()->p_Camera->object;
    cook.wait(1);

    Driver::GameEndInit();
    cook.wait(0.5f);
    EXPECT_FALSE(SoundManager::IsPlay(SIZZLE));
    EXPECT_TRUE(SoundManager::IsPlay(SE::SE_JYOUCHU_LOOP_COUNT)) << "the clock ticks until the banner";

    cook.waitForScene("_SceneChangeScene");
    EXPECT_EQ(MG_Main::stove()->GetNowPower(), _EFF_CONRO_POW_DEF::_EFF_CONRO_POW_NONE);
    EXPECT_FALSE(camera->get<ktMoveCamera>());
    EXPECT_FALSE(Driver::CheckGameStartWait());
    EXPECT_EQ(TimeSystem::getLimit(), 0);
}

TEST(Driver, theFinishBannerWaitsForTheBadges)
{
    Cook cook = Trial::open();
    cook.waitForPlay();
    Driver::SetBouns();
    Driver::GameEndInit();
    cook.waitFor("the badge to go", &Driver::CheckBonusAnimEnd);
    EXPECT_FALSE(findObject("finish(Clone)"));
    cook.frames(2);
    EXPECT_TRUE(findObject("finish(Clone)"));
}

// ---- A game that goes wrong never traps the player

struct Mishap {
    const char* name;
    void (*cause)();
    float seconds;    // until the result, at most
    bool  isFault = false;
};
void PrintTo(const Mishap& mishap, std::ostream* to) { *to << mishap.name; }

void stumble(Trial&) { Ref<Object>()->name.clear(); }
void endAtOnce(Trial&) { Driver::GameEndInit(); }

const Mishap MISHAPS[] = {
    {"noGameInTheScene", [] { Trial::addScene("{like: MG/common/frame}", "{}"); }, 15},
    {"openingNeverEnds", [] { Trial::does["StartSet"] = [](Trial&) { Driver::SetGameStartWait(); }; }, 65},
    {"endsWhileLoading", [] { Trial::does["Load"] = endAtOnce; }, 5},
    {"endsInTheCountdown",
     [] {
         Trial::does["MainFunc"] = [](Trial& game) {
             if (times("MainFunc") == 30) endAtOnce(game);
         };
     },
     6},
    {"neverEnds", [] { giveLimit(60); }, 70},
    {"failsInEveryFrame", [] { Trial::does["MainFunc"] = stumble; }, 15, true},
    {"countdownHasNoPictures",
     [] {
         addContent("MG/141/no-count", "MG_CountDown:");
         Trial::addScene("{like: MG/common/frame, System: {_GameMainCommon: {s_clsMGCountDown: MG/141/no-count}}}");
         Trial::does["JustStart"] = endAtOnce;
     },
     6},
    {"bannerNeverEnds",
     [] {
         Trial::addScene("{like: MG/common/frame, System: {_GameSystem: {m_clsEndPrefab: MG/common/nothing}}}");
         Trial::does["JustStart"] = endAtOnce;
     },
     16},
    {"lacksATemplate",
     [] {
         Trial::does = {{"Load", [](Trial&) { EXPECT_TRUE(copy(Trial::needTemplate("MG/141/lost"))); }}, {"JustStart", endAtOnce}};
     },
     8, true},
    {"failsToGrade",
     [] {
         Trial::does = {{"JustStart", endAtOnce}, {"ResultSet", stumble}};
     },
     8, true},
    {"givesNoGrade",
     [] {
         Trial::does = {{"JustStart", endAtOnce}, {"ResultSet", [](Trial&) {}}};
     },
     68},
};

class BrokenGame : public testing::TestWithParam<Mishap> {};
INSTANTIATE_TEST_SUITE_P(Driver, BrokenGame, testing::ValuesIn(MISHAPS), [](const auto& row) { return row.param.name; });

TEST_P(BrokenGame, leadsToTheResult)
{
    GetParam().cause();
    Cook cook = Trial::open(HARD, {.fps = 20});
    _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);    // as after a full change of scene

    cook.waitForScene(RESULT, GetParam().seconds);
    EXPECT_EQ(zefaGameInfo::GET_GAME_SCORE(), BAD_ZERO);
    EXPECT_EQ(_MenuSystem::GET_CURTAIN_STATUS(), CURTAIN_MODE::OPEN);
    EXPECT_EQ(!takeFaults().empty(), GetParam().isFault);
}

TEST(Driver, beginsAlsoWhenTheKitchenNeverHandsOver)
{
    Trial::does["InitSet"] = [](Trial&) { ktModel_CameraMain::s_bCameraEnd = false; };

    Cook cook = Trial::open(HARD, {.fps = 20});
    cook.waitForPlay();
    EXPECT_NEAR(cook.seconds(), 11, 1);
}

// ---- The clock

TEST(Clock, easierRanksGetMoreTime)
{
    const struct {
        MG_RANK_DEF rank;
        int         asked, given;
    } cases[] = {{MG_RANK_DEF::NONE, 10800, 10800},
                 {EASY, 10800, 21600},
                 {MG_RANK_DEF::NORMAL, 10800, 13500},
                 {HARD, 10800, 10800},
                 {MG_RANK_DEF::NORMAL, 1, 1}};

    Player player;
    for (const auto& c : cases) {
        zefaGameInfo::SET_MG_RANK(c.rank);
        TimeSystem::setLimit(c.asked);
        EXPECT_EQ(TimeSystem::getLimit(), c.given) << nameOf(c.rank);
    }
    chooseChallenge();
    TimeSystem::setLimit(3600);
    EXPECT_EQ(TimeSystem::getLimit(), 3600);
}

TEST(Clock, growsUrgentAndThenWithholdsTouches)
{
    giveLimit(240);
    Cook cook = Trial::open(EASY, {.fps = 30});
    cook.waitForPlay();
    const float began = cook.seconds();
    cook.touch(MIDDLE);

    for (const auto& [loop, from] : {std::pair{SE::SE_JYOUCHU_LOOP_COUNT_BEFORE_END1, 4}, {SE::SE_JYOUCHU_LOOP_COUNT_BEFORE_END2, 6}}) {
        cook.waitFor("a more urgent tick", [loop = loop] { return SoundManager::IsPlay(loop); });
        EXPECT_NEAR(cook.seconds() - began, from, 0.1);
        EXPECT_EQ(SoundManager::loopsOnAir().size(), 1u);
    }
    EXPECT_TRUE(ktInput::IsTpDat());

    MG_Main::holdTimeUp(true);
    cook.waitFor("the end of the time", &TimeSystem::isLimitEnd);
    EXPECT_NEAR(cook.seconds() - began, 8, 0.1);
    EXPECT_FALSE(ktInput::IsTpDat());
    EXPECT_FALSE(MG_Main::isTimeUp());
    MG_Main::holdTimeUp(false);
    EXPECT_TRUE(MG_Main::isTimeUp());
}

TEST(Clock, aHiddenOneNeverRunsOut)
{
    Trial::addScene("{like: MG/common/frame}", "{Trial: {GameStatusFlag: 1}}");
    giveLimit(30);
    Cook cook = Trial::open();
    cook.waitForPlay();
    cook.wait(2);
    EXPECT_FALSE(TimeSystem::isLimitEnd());
}

TEST(Clock, aChallengeWinsTimeBack)
{
    giveLimit(600);
    Trial::does["Load"] = [](Trial& game) { MG_NumberScore::LoadAndEntry(game.m_objMainParent2D); };
    Cook cook           = Trial::open(EASY, {.before = chooseChallenge});
    cook.waitForPlay();
    const float began = cook.seconds();
    cook.wait(4);
    cook.picture("gauge");
    MoveClock::AddTime(300);    // 30 hundredths of the gauge
    cook.waitFor("the end of the time", &TimeSystem::isLimitEnd);
    EXPECT_NEAR(cook.seconds() - began, 13, 0.1);
}

// ---- The pause

void pause(Cook& cook)
{
    cook.tap("pause-button(Clone)");
    cook.frames();
    ASSERT_TRUE(ktSystem::GetPause());
    cook.wait(0.5f);
}

void resume(Cook& cook)
{
    cook.tap("pause-board(Clone)");
    cook.frames();
    ASSERT_FALSE(ktSystem::GetPause());
    cook.wait(0.5f);
}

TEST(Pause, stopsEverythingAndNothingIsLost)
{
    float began              = 0;
    Trial::does["InitSet"]   = [](Trial& game) { game.setQuota(3); };
    Trial::does["JustStart"] = [&](Trial&) { began = gameTime(); };
    giveLimit(300);
    Cook cook = Trial::open();

    cook.waitFor("go");
    cook.wait(0.3f);    // the pause button comes in at the same time
    pause(cook);
    cook.wait(10);
    EXPECT_FALSE(MG_Main::isPlaying()) << "the countdown stands too";
    resume(cook);

    cook.waitForPlay();
    MG_Count::plusMgCnt();
    SoundManager::playSE(SE::SE_JIN_EVENT_SUCCESS);
    pause(cook);

    const int   steps = times("MainFunc_Fixed");
    const float hand  = findComponent<MoveClock>()->object->angles.z;
    cook.touch(vec2(200, 200));
    cook.wait(30);
    EXPECT_FALSE(ktInput::IsTpDat());
    cook.lift();
    EXPECT_EQ(times("MainFunc_Fixed"), steps);
    EXPECT_EQ(findComponent<MoveClock>()->object->angles.z, hand);
    EXPECT_TRUE(SoundManager::IsPlay(SE::SE_JIN_EVENT_SUCCESS)) << "it waits to be heard";
    resume(cook);

    cook.waitFor("the end of the time", &TimeSystem::isLimitEnd);
    EXPECT_NEAR(gameTime() - began, 5, 0.05);
    EXPECT_EQ(MG_Count::getMgCntMaru(), 1);

    pause(cook);
    Driver::GameEndInit();
    cook.waitForScene(RESULT, 5);
}

TEST(Pause, doesNotOutliveItsScene)
{
    Cook cook = Trial::open();
    cook.waitForPlay();
    pause(cook);
    loadScene("MG_Soon");
    cook.waitForScene("MG_Soon");
    EXPECT_FALSE(ktSystem::GetPause());
}

// ---- Ways into a game

TEST(Alone, aGameGetsAStepWithItsVariant)
{
    Cook cook = Trial::open(EASY, {}, 1);
    EXPECT_EQ(zefaGameInfo::MG_GET_GAMENUM(), GAME_NO_DEF::_141);
    EXPECT_EQ(zefaGameInfo::MG_GET_GAMEPARANUM(), 1);
    EXPECT_EQ(zefaGameInfo::GET_MG_RANK(), EASY);
    EXPECT_EQ(zefaGameInfo::GET_RECIPETBL_NOW()->m_strItem_MG, Trial::foodItem(1));
}

TEST(Alone, aClaimedItemTurnsIntoItsModel)
{
    Ref<Object> model;
    Trial::does["InitSet"] = [&](Trial& game) {
        model = newObject("bowl");
        EXPECT_TRUE(game.claimItem(Trial::foodItem(0), {model}, {10, 0, 0}));
        EXPECT_FALSE(model->shown());
    };
    Cook cook = Trial::open();
    cook.waitForPlay();
    EXPECT_TRUE(model->shown());
    EXPECT_LT(cook.seconds(), 6);
}

TEST(Soon, endsWellAtATouchAndBeginsAgain)
{
    Cook cook("MG_Soon");
    cook.strip("play");
    cook.waitFor("go");
    cook.tap(MIDDLE);
    cook.waitForPlay();
    cook.wait(1);
    cook.picture("card");
    pause(cook);
    resume(cook);
    EXPECT_FALSE(cook.isOver()) << "neither a touch in the countdown nor the pause ends it";

    cook.tap(MIDDLE);
    EXPECT_EQ(cook.waitForGrade(0), GOOD);
    cook.waitForScene(RESULT);
    cook.wait(5);
    cook.tap(MIDDLE);
    cook.waitForScene("MG_Soon");
    cook.waitForPlay();
}

TEST(Package, aGameFromTheServerPlaysInTheSameFrame)
{
    const std::string     package = packageOf({{"MG141_Sent", "like: MG/common/game\nStage: {Game: {Trial: }}"}});
    const Ref<TestServer> server  = TestServer::open();
    server->answers[".pack"]      = {package};

    Cook cook("", 0, HARD, {.game = {.server = server->address()}});
    ktFileIO_ServerTbl::getFileServerTbl().emplace_back("MG141_Sent", Checksum{package.size(), digestOf(package)});

    ServerResults results;
    ktFileIO_Server::LoadServer({{"MG141_Sent", KT_FILEIO_SERVER_TYPE::ASSETBUNDLE_MG}}, results);
    cook.waitFor("the package", [] { return ktFileIO_Server::IsFileIOServer_End(); });
    ktSceneLoad_Bundle::LoadMG(results[0]->m_objAssetBundle_One);
    _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::CHALLENGE, MENUCHOICE_MODE::GO_GAME_SCENE);

    cook.waitForPlay();
    EXPECT_EQ(sceneName(), "ktSceneLoad_Bundle");
    EXPECT_TRUE(cook.game<Trial>()->p_Camera);
    EXPECT_TRUE(MG_Main::stove());
    Driver::GameEndInit();
    cook.waitForScene(RESULT);
}

}
