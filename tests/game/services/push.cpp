/*
 * Follows a device's registration from the request for a token to the post that hands it to the
 * server. ktNotification::Init starts a run, an event from the device moves it on, and the run
 * ends after the post or an error. The fixture fixes the date and counts posts, since whether a
 * new try sends anything depends on the day of the last success.
 */
#include "engine/device/Device.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include "game/services/ktNotification.hpp"
#include "tests/player/Player.hpp"
#include "tests/player/TestServer.hpp"

namespace {

// A device that is registered when the test says so.
struct Push : testing::Test {
    // Static, so that the device handler can read it without capturing the fixture.
    static inline std::string token;

    Player                player;
    const Ref<TestServer> server = TestServer::open();

    Push()
    {
        answerDeviceCalls([](std::string_view operation, const DeviceWords&) { return operation == "registrationToken" ? token : ""; });
        ktServerPath_Def::SetServerTop(server->address());
        server->answers["regist.php"] = {"thanks"};
        // A fixed date keeps a test from crossing midnight between two tries.
        supplyDate(Date{2026, 3, 5, 12, 0, 0});
    }
    ~Push() override
    {
        answerDeviceCalls({});
        supplyDate({});
    }

    static void tell(std::string_view event) { findObject("PushNotification")->sendMessage(event); }

    // Posts that arrive through one try.
    size_t posts(bool isForced = false)
    {
        const size_t before = server->asked.size();
        ktNotification::Init({}, isForced);
        // Init may decline to start, for instance when the server has been told today, and then no
        // event is due.
        if (!ktNotification::isRun()) return 0;
        player.wait(0.5f);
        EXPECT_EQ(server->asked.size(), before) << "there is no token yet";

        // The & would split the form data if it went out as it is, so the post must carry it as
        // %26.
        token = "t&1";
        tell("OnRegistration");
        player.waitFor("the end", [] { return !ktNotification::isRun(); });
        return server->asked.size() - before;
    }
};

}

TEST_F(Push, tellsTheServerOnceADay)
{
    EXPECT_EQ(posts(), 1u);
    EXPECT_EQ(server->asked[0], "POST /GAME01/GCM/DeviceIF/regist.php token=t%261&lang=_us&slang=en");
    EXPECT_EQ(posts(), 0u);
    EXPECT_EQ(posts(true), 1u);

    // Both dates are the 5th, so comparing the day of the month alone would wrongly skip this
    // post.
    supplyDate(Date{2026, 4, 5, 12, 0, 0});
    EXPECT_EQ(posts(), 1u) << "the same day of another month";
}

TEST_F(Push, triesAgainAfterAFailure)
{
    ktNotification::Init({});
    player.frames(2);
    tell("OnRegistrationError");
    player.frames(2);
    EXPECT_FALSE(ktNotification::isRun());
    EXPECT_TRUE(server->asked.empty());

    server->answers["regist.php"].status = 500;
    // The post goes out but is answered with 500, which must not count as told. Only the success
    // after it silences the third try.
    EXPECT_EQ(posts(), 1u);
    server->answers["regist.php"].status = 200;
    EXPECT_EQ(posts(), 1u);
    EXPECT_EQ(posts(), 0u);
}

TEST_F(Push, needsAServerAndADeviceThatCanDoIt)
{
    // Without an address, or later without a device to answer, nothing arrives at the server.
    ktServerPath_Def::SetServerTop("");
    EXPECT_EQ(posts(), 0u);

    ktServerPath_Def::SetServerTop(server->address());
    answerDeviceCalls({});
    EXPECT_EQ(posts(), 0u);
}
