// The developers' menu.
#include "engine/look/Camera.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Scenes.hpp"
#include "engine/world/World.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFontText.hpp"
#include "game/debug/debugMenuTable.hpp"
#include "game/debug/ktDebug_Camera.hpp"
#include "game/debug/zefaDBMenu.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/player/RecipeCook.hpp"

namespace {

struct Developer : RecipeCook {
    explicit Developer(PlayerSetUp playing = {}) : RecipeCook("zefaDBMenu", std::move(playing)) {}

    void press(std::string_view title)
    {
        const auto button = [&]() -> Ref<Object> {
            for (const auto& caption : findObject("Buttons")->getAllBelow<ktFontText>())
                if (caption->text == title) return caption->object->parent();
            return {};
        };
        waitFor(std::string(title), [&] { return bool(button()); });
        wait(0.1f);
        tap(button());
        frames(3);
    }
};

}

TEST(DebugMenu, leadsOverItsPagesToAGameAndComesBackToThem)
{
    ktDebug::s_bMenus = true;
    Developer player;
    player.wait(1);
    player.picture("first");
    player.press("たんとう");
    player.picture("developers");
    player.press("Pardel");
    player.press("000～");
    player.picture("games");
    player.press("016 たまごわり");
    player.waitForScene("MG016_EggCrack");
    player.waitForPlay();
    player.endGame(MINIGAMESCORE::GOOD);
    player.leaveResult();
    player.waitForScene("zefaDBMenu");

    // As a challenge it has no end of its own, and leads to the challenges.
    player.wait(1.5f);    // the curtain opens
    player.tap("Challenge");
    player.wait(0.5f);
    EXPECT_TRUE(zefaGameInfo::CHK_MENU_MODE_CHALLENGE());
    player.press("018 バターぬる");
    player.waitForPlay();
    player.picture("challenge");
    player.endGame(MINIGAMESCORE::GOOD);
    player.waitForScene("Menu_SelectChallenge", 60);
}

TEST(DebugMenu, aGameForTwoIsPlayedByOne)
{
    ktDebug::s_bMenus = true;
    Developer player;
    for (const char* title : {"たんとう", "Orlundi", "マルチ000～", "マルチ014_きる"}) player.press(title);
    player.waitForPlay();
    player.endGame(MINIGAMESCORE::GOOD);
    player.leaveResult();
    player.waitForScene("zefaDBMenu");
}

TEST(DebugCamera, turnsMovesAndZoomsOnlyForDevelopers)
{
    for (const bool isDeveloper : {false, true}) {
        ktDebug::s_bMenus = isDeveloper;
        Player player("Kitchen_Look");
        ktDebug_Camera::Set_DebugButton(true);
        player.frames(2);
        const Ref<Object> pivot = findTagged("MainCamera_Parent"), eye = pivot->getBelow<Camera>()->object;
        const vec3        turn = pivot->angles, place = pivot->position, distance = eye->position;

        player.drag(vec2(600, 500), vec2(700, 500));
        EXPECT_EQ(pivot->angles.y != turn.y, isDeveloper);
        if (!isDeveloper) continue;

        player.tap("camera-mode(Clone)/face");
        player.picture("turned");
        player.drag(vec2(600, 500), vec2(700, 500));
        player.picture("moved");
        EXPECT_GT(pivot->position.x, place.x) << "the scene follows the finger to the right";

        Feed::key(Key::Z, true);
        player.drag(vec2(600, 400), vec2(600, 500));
        Feed::key(Key::Z, false);
        EXPECT_NE(eye->position, distance);
    }
}

TEST(DebugMenu, readsAGamesNumberFromItsScene)
{
    for (const auto& [scene, number] : {std::pair{"MG121_Hikiniku", 121},
                                        {"MGMulti_025_SupereChop", 25},
                                        {"MG_MiniGameResult", 0},
                                        {"Menu_Combi", 0},
                                        {"MG", 0},
                                        {"MG1x2_", 0}})
        EXPECT_EQ(zefaDBMenu::chgStrToNumber(scene), number) << scene;
}
