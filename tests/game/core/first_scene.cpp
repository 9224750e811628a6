#include "game/core/server/ktServerPath_Def.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "tests/player/Player.hpp"
#include "tests/player/TestServer.hpp"
#include <gtest/gtest.h>

TEST(FirstScene, asksForNewsUnderTheMarkButNotForLong)
{
    Player                player;
    const Ref<TestServer> server = TestServer::open();

    const struct {
        const char*        what;
        TestServer::Answer answer;
        int                version;
        float              seconds;    // until the title, at most
    } cases[] = {
        {"no server", {}, 0, 0.1f},
        {"news", {R"({"version":[12]})"}, 12, 1},
        {"news, a letter at a time", {.body = R"({"version":[13]})", .bytesPerFrame = 1}, 13, 2},
        {"no number", {R"({"version":"new"})"}, 0, 1},
        {"a sign-in page", {"<html>"}, 0, 1},
        {"an error", {.status = 503}, 0, 1},
        {"silence", {.body = "{}", .bytesPerFrame = 0}, 0, 4},
        {"news after the title", {.body = R"({"version":[14]})" + std::string(300, ' '), .bytesPerFrame = 1}, 14, 4},
    };
    for (const auto& c : cases) {
        _MenuSystem::SET_MM_VERSION_JSON(0);
        server->answers["zefaVersion.json"] = c.answer;
        loadScene("First");
        player.frames(3);
        EXPECT_EQ(bool(findObject("loading(Clone)")), c.seconds >= 1) << c.what;
        EXPECT_TRUE(player.waitUpTo(c.seconds, [] { return sceneName() == "Menu_Title"; })) << c.what;
        player.wait(2);
        EXPECT_EQ(_MenuSystem::GET_MM_VERSION_JSON(), c.version) << c.what;
        ktServerPath_Def::SetServerTop(server->address());
    }
}
