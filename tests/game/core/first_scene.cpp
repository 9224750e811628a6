#include "game/core/server/ktServerPath_Def.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "tests/player/Player.hpp"
#include "tests/player/TestServer.hpp"
#include <gtest/gtest.h>

TEST(FirstScene, neverWaitsWithoutAServer)
{
    Player player("First");
    player.waitFor("the next scene", [] { return sceneName() != "First"; });
    EXPECT_LT(gameTime(), 0.2f);
}

TEST(FirstScene, goesOnWhateverTheServerSays)
{
    Player                player;
    const Ref<TestServer> server = TestServer::open();
    ktServerPath_Def::SetServerTop(server->address());

    const struct {
        const char*        what;
        TestServer::Answer answer;
        int                version;
    } cases[] = {
        {"news", {R"({"version":[12]})"}, 12}, {"no number", {R"({"version":"new"})"}, 0},         {"a sign-in page", {"<html>"}, 0},
        {"an error", {.status = 503}, 0},      {"silence", {.body = "{}", .bytesPerFrame = 0}, 0},
    };
    for (const auto& c : cases) {
        _MenuSystem::SET_MM_VERSION_JSON(0);
        server->answers["zefaVersion.json"] = c.answer;
        loadScene("First");
        player.waitFor("the first scene", [] { return sceneName() == "First"; });
        player.waitFor(
            "the next scene", [] { return sceneName() != "First"; }, 65);
        EXPECT_EQ(_MenuSystem::GET_MM_VERSION_JSON(), c.version) << c.what;
    }
}
