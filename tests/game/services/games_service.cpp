/*
 * Plays the game's side of achievements, leaderboards and signing in against a pretended device.
 * Calls from the game arrive at a handler as operation names with words, and the device's replies
 * come back as events sent to the manager object. The tests follow how these two directions depend
 * on each other: increments wait for earlier confirmations, and a login must reach an end whatever
 * the device does. The handler and the identifier tables are global, so a test sets up its device
 * before it uses the service.
 */
#include "game/core/ktSaveData.hpp"
#include "game/services/GCRegist.hpp"
#include "game/services/func_GCButton.hpp"
#include "tests/game/services/GamesService.hpp"
#include "tests/player/Player.hpp"

using enum ktAchieve::eLoginState;

TEST(GamesService, hearsOfProgressOnlyWhileConnectedAndWhenTheLastHasArrived)
{
    GamesService service(false);
    ASSERT_TRUE(ktAchieveIF::Init({}));
    // One round of reports: progress on achievements and three scores. Only the score of 40 on
    // board 1 can go out, since a score of 0 is not sent and board 3 lies beyond the boards 0 to
    // 2.
    const auto tell = [&] {
        service.asked.clear();
        GCRegist::Regist(7, 0, 0, 0, 99);
        ktAchieveIF::RegistLB(1, 40);
        ktAchieveIF::RegistLB(1, 0);
        ktAchieveIF::RegistLB(3, 40);
        return service.asked;
    };
    EXPECT_EQ(tell(), List<std::string>{});

    service.sign(true);
    // From here on increments remain unconfirmed, so the seven of the next round stay on their
    // way.
    service.isConfirming = false;
    EXPECT_EQ(tell(), (List<std::string>{"increment achievement 0 100", "increment achievement 1 100", "increment achievement 2 46",
                                         "increment achievement 3 23", "increment achievement 17 100", "increment achievement 18 100",
                                         "increment achievement 19 100", "submitScore board 1 40"}));

    // Gives achievement 0 something to report again. That it is still held back shows the lock,
    // which does not apply to scores.
    service.achievements["achievement 0"].current = 0;
    EXPECT_EQ(tell(), List<std::string>{"submitScore board 1 40"});
    // One confirmation for each of the seven increments. Afterwards only achievement 0 is sent, as
    // the others already have their steps.
    for (int arrived = 0; arrived < 7; ++arrived) service.tell("OnAchievmnetsLoadedInfoListner");
    EXPECT_EQ(tell(), (List<std::string>{"increment achievement 0 100", "submitScore board 1 40"}));

    service.asked.clear();
    service.tell("OnScoreUpdated");
    EXPECT_EQ(service.asked, (List<std::string>{"loadLeaderboard board 0", "loadLeaderboard board 1", "loadLeaderboard board 2"}));

    // The increment of achievement 0 from the last round is still open. Losing the connection has
    // to drop that wait, or sending would stay blocked after the next login.
    service.sign(false);
    EXPECT_TRUE(ktAchieve::isSendEnable()) << "what was on its way is never confirmed";
}

// The wanted steps are the percentage of the total, and only the difference to the current ones is
// sent: 50 percent of 10 is 5, so 3 steps grow by 2. A broken step is dropped, as 4.67 becomes 4,
// but 12 of 15 turned into percent and back must still give 12 despite float rounding.
TEST(GamesService, turnsPercentIntoSteps)
{
    GamesService service;
    ktAchieveIF::Init({});

    // clang-format off
    const struct { const char* what; float percent; int current, total, wanted; } cases[] = {
        {"half way",             50,             3, 10,  5},
        {"nothing new",          50,             5, 10,  5},
        {"all of it",            100,            3, 10, 10},
        {"never backwards",      0,              3, 10,  3},
        {"a broken step",        46.666668f,     0, 10,  4},
        {"one step, rounded",    12 / 15.f * 100, 11, 15, 12},
        {"no steps are known",   50,             0,  0,  0},
    };
    // clang-format on
    for (const auto& c : cases) {
        // The reference stays bound to the stored record, so it shows what the increment did to
        // it.
        GamesService::Steps& steps = service.achievements["achievement 4"] = {c.current, c.total};
        ktAchieveIF::Regist(4, c.percent);
        EXPECT_EQ(steps.current, c.wanted) << c.what;
    }
    // Achievement 4 loses its identifier, and 20 is one past the last of the twenty, so neither
    // may reach the device.
    AITEM::items[4].clear();
    service.asked.clear();
    ktAchieveIF::Regist(4, 100);
    ktAchieveIF::Regist(20, 100);
    EXPECT_EQ(service.asked, List<std::string>{}) << "without an identifier";
}

TEST(GamesService, signingInAlwaysEnds)
{
    // Static, so that the lambdas below can use them without capturing anything.
    static bool              isConnected = false, isAnswering = true;
    static std::string       achievements = "20";
    static List<std::string> asked;
    answerDeviceCalls([](std::string_view operation, const DeviceWords&) -> DeviceAnswer {
        if (operation == "isConnected") return isConnected ? "yes" : "no";
        if (operation == "achievementCount") return achievements;
        asked.emplace_back(operation);
        // An empty text means that the device took the call, while nullopt means that nobody was
        // there to take it.
        return isAnswering ? DeviceAnswer("") : std::nullopt;
    });
    Player player;
    ASSERT_TRUE(ktAchieveIF::instance) << "a game on a device with the service is ready for it";
    EXPECT_TRUE(func_GCButton::IsGoogleLogInOutEnd());

    const auto begin = [] {
        func_GCButton::SetGoogleLogInOut();
        return ktAchieve::getLoginState();
    };
    const auto result = [](int code) {
        GamesService::tell("ActionConnectionResultReceived", code);
        return ktAchieve::getLoginState();
    };
    EXPECT_EQ(begin(), ING);
    EXPECT_FALSE(func_GCButton::IsGoogleLogInOutEnd());
    // This code only says that the player still has to sign in, so the login goes on. Another code
    // that is not 0, here 8, ends it with an error.
    EXPECT_EQ(result(ktAchieveManager::SIGN_IN_REQUIRED), ING);
    EXPECT_EQ(result(8), ERROR);

    begin();
    EXPECT_EQ(result(0), OK);

    begin();
    // With no achievements known, success alone is not enough: the login first asks for the list
    // and stays at ING until that has arrived.
    achievements = "0";
    asked.clear();
    EXPECT_EQ(result(0), ING);
    EXPECT_EQ(asked, List<std::string>{"loadAchievements"});
    GamesService::tell("OnAchivmentsLoaded");
    EXPECT_EQ(ktAchieve::getLoginState(), OK);

    begin();
    // One second past the limit, so the login must have given up by itself.
    player.wait(ktAchieveManager::LONGEST_LOGIN + 1);
    EXPECT_EQ(ktAchieve::getLoginState(), ERROR) << "no answer comes";

    isAnswering = false;
    EXPECT_EQ(begin(), ERROR) << "nobody was there to ask";

    // The game still believes it is signed out. It has to take over the device's state at once,
    // without a call that would fail here, and store it in the save data.
    isConnected = true;
    EXPECT_EQ(begin(), OK) << "the device had signed in by itself";
    EXPECT_TRUE(func_GCButton::IsSignIn() && ktSaveData::GET_SAVE_GOOGLE_LOGIN());

    isConnected = false;
    EXPECT_EQ(begin(), OK) << "and out again";
    EXPECT_FALSE(func_GCButton::IsSignIn() || ktSaveData::GET_SAVE_GOOGLE_LOGIN());
    answerDeviceCalls({});
}

TEST(GamesService, isMissingOnADeskWhichNobodyNotices)
{
    Player player;
    EXPECT_FALSE(ktAchieveIF::instance || ktAchieveIF::Init({}));
    // With no instance behind them, these calls must do nothing, and the login must count as ended
    // so that no screen waits for it.
    func_GCButton::SetViwe();
    func_GCButton::SetGoogleLogInOut();
    ktAchieveIF::RegistLB(0, 5);
    EXPECT_TRUE(func_GCButton::IsGoogleLogInOutEnd());
    EXPECT_FALSE(func_GCButton::IsSignIn());
}
