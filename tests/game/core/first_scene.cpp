#include "game/core/server/ktServerPath_Def.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "tests/player/Player.hpp"
#include "tests/player/TestServer.hpp"
#include <gtest/gtest.h>

TEST(FirstScene, waitsForNoServerAndTakesTheNewsWhenTheyCome)
{
    Player                player;
    const Ref<TestServer> server = TestServer::open();

    const struct {
        const char*        what;
        TestServer::Answer answer;
        int                version;
    } cases[] = {
        {"no server", {}, 0},
        {"news", {R"({"version":[12]})"}, 12},
        {"news, a letter at a time", {.body = R"({"version":[13]})", .bytesPerFrame = 1}, 13},
        {"no number", {R"({"version":"new"})"}, 0},
        {"a sign-in page", {"<html>"}, 0},
        {"an error", {.status = 503}, 0},
        {"silence", {.body = "{}", .bytesPerFrame = 0}, 0},
    };
    for (const auto& c : cases) {
        _MenuSystem::SET_MM_VERSION_JSON(0);
        server->answers["zefaVersion.json"] = c.answer;
        loadScene("First");
        player.frames(3);
        EXPECT_EQ(sceneName(), "Menu_Title") << c.what;
        player.wait(1);
        EXPECT_EQ(_MenuSystem::GET_MM_VERSION_JSON(), c.version) << c.what;
        ktServerPath_Def::SetServerTop(server->address());
    }
}
