/*
 * Swipes at the twist between sausages and follows the count of snips, the way the scissors come
 * back after a mishap, and the string's return from the table. The tests reach into the game's
 * tool and string for their places, and waitForSwipe measures whether the scissors return without
 * a jump.
 */
#include "game/Common/tool/tool_scissors_00.hpp"
#include "game/MG/MG306/MG306_Ingred.hpp"
#include "game/MG/MG306/MG306_Main.hpp"
#include "tests/game/MG/MG306_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG306_CutSausage";

// Until the next swipe may come; tells how far the scissors hung from the twist just before.
static float waitForSwipe(Cook& cook)
{
    const auto game = cook.game<MG306_Main>();
    // Rewritten in each frame that still waits, so the last value before the game is ready
    // remains. It stays 0 if the game is ready at once.
    float      gap  = 0;
    cook.waitFor(
        "the next swipe",
        [&] {
            if (game->isWaitingForPlayer()) return true;
            gap = std::abs(game->m_cmpTool->object->worldPosition().y - game->m_cmpIngred->GetCutPointPosition().y);
            return false;
        },
        2.5f);
    return gap;
}

TEST(SausageString, isFair) { expectFairGame(SCENE, 0, snipSausage); }

TEST(SausageString, aSausageKnocksTheScissorsAway)
{
    Cook cook(SCENE);
    cook.strip("mishap", 0.25f);
    cook.waitForPlay();
    const auto game = cook.game<MG306_Main>();
    // Starts 90 off the twist in height and runs level, so it meets a sausage and never the twist.
    cook.stroke(Spot(game->m_cmpIngred->m_objCutPoint) + vec2(-80, -90), 0, 160);
    // The mishap has to begin first, or waitForSwipe could return at once with a gap of 0 and
    // prove nothing.
    cook.waitFor(
        "the scissors", [&] { return !game->isWaitingForPlayer(); }, 1);
    EXPECT_LT(waitForSwipe(cook), 3) << "the scissors jump";
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
    snipSausage(cook);
    cook.waitFor(
        "a snip", [] { return MG_Count::getMgCntNow() == 1; }, 1);
}

TEST(SausageString, aFingerThatPassesOverTheTwistSnipsWhateverElseItTouched)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    cook.touch(Spot(cook.game<MG306_Main>()->m_cmpIngred->m_objCutPoint) + vec2(0, -90));
    // Begins at the same height as the stroke that fails above, but turns at the twist and crosses
    // it.
    cook.moveBy({0, 90}, 600);
    cook.moveBy({120, 0}, 600);
    cook.lift();
    cook.waitFor(
        "a snip", [] { return MG_Count::getMgCntNow() == 1; }, 1);
}

TEST(SausageString, springsUpAgainFromTheTable)
{
    Cook cook(SCENE);
    cook.strip("low", 0.25f);
    cook.waitForPlay();
    const auto game   = cook.game<MG306_Main>();
    const auto height = [&] { return game->m_cmpIngred->GetCutPointPosition().y; };
    cook.waitFor(
        "the table", [&] { return height() < game->c_fLimitPosition - 2; }, 10);
    EXPECT_LT(waitForSwipe(cook), 3) << "the scissors jump";
    EXPECT_NEAR(height(), game->c_fInitPosition, 3);
}
