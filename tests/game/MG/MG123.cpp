#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/MG123/MG123_Catcher.hpp"
#include "game/MG/MG123/MG123_Ingred.hpp"
#include "game/MG/MG123/MG123_Main.hpp"
#include "tests/game/MG/MG123_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG123_HotDog";

TEST(CatchingSausages, isFair) { expectFairGame(SCENE, 0, catchSausage); }

TEST(CatchingSausages, theGuideComesBackForWhoeverLetsGo)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto isGuideShown = [] { return findObject("Yaji03_3D(Clone)")->need<MG_Line>()->getLineStatus() == INST_IN; };
    cook.touch(cook.game<MG123_Main>()->GetCatcher());
    cook.moveBy({60, 0});
    EXPECT_FALSE(isGuideShown());
    cook.lift();
    cook.wait(2.2f);
    EXPECT_TRUE(isGuideShown());
}

TEST(CatchingSausages, bounceOffAFullBun)
{
    Cook cook(SCENE, 1);
    cook.strip("mishap", 0.25f);
    cook.waitForPlay();
    const auto game = cook.game<MG123_Main>();
    const auto tray = game->GetCatcher();
    for (const Ref<Object> bun : tray->m_objLinkedCatchIngreds) bun->setActive(true);
    tray->m_objLinkedCatchIngreds.front()->setActive(false);

    // The empty one is the farthest to the left: the tray goes so far to the left that only full ones can be hit.
    Ref<MG123_Ingred> next;
    cook.waitFor("a sausage", [&] { return bool(next = game->GetIngred()); });
    tray->object->position.x = next->object->worldPosition().x + 6;
    cook.waitFor(
        "the bounce", [&] { return game->GetIngred() != next; }, 5);
    cook.wait(0.5f);
    EXPECT_FALSE(tray->IsSetAll());
    cook.wait(0.5f);
    EXPECT_TRUE(game->isWaitingForPlayer());
}
