/*
 * Tests the shrimp peeling game, and that a shell pulled only part of the way keeps its state
 * between two touches. The shell's x scale shows how much of it is still on, as it shrinks under
 * the pull.
 */
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/MG520/MG520_00.hpp"
#include "game/MG/MG520/MG520_Ebi.hpp"
#include "tests/game/MG/MG520_Hand.hpp"
#include "tests/player/Cook.hpp"

TEST(ShrimpPeeling, isFair) { expectFairGame("MG520_Ebi", 0, peelShrimp); }

TEST(ShrimpPeeling, aShellThatWasLetGoStaysHalfOffAndIsTakenUpAgain)
{
    Cook cook("MG520_Ebi");
    cook.strip("letGo");
    cook.waitForPlay();
    peelShrimp(cook);    // the head is loose
    peelShrimp(cook);    // ... and off

    const auto   shell = cook.game<MG520_Ebi>()->shrimp()->back;
    Ref<MG_Grip> grip;
    cook.waitFor("the shell's turn", [&] { return bool(grip = findComponent<MG_Grip>()); });
    const vec2 before = Spot(grip).pixel();
    // Leaves the finger down, so that the caller can still move back before lifting.
    const auto pull   = [&](float way) {
        cook.touch(grip);
        cook.moveBy({way, 0});
    };
    pull(120);
    const float width = shell->scale.x;
    EXPECT_LT(width, 0.9f);
    cook.moveBy({-100, 0});
    EXPECT_FLOAT_EQ(shell->scale.x, width) << "it does not slip back on";
    cook.lift();
    // Long enough for a shell that slips back after the finger has gone to show it.
    cook.wait(3);
    EXPECT_FLOAT_EQ(shell->scale.x, width);
    EXPECT_GT(Spot(grip).pixel().x, before.x + 60) << "the place to touch has gone with it";

    // Starts from where the shell was left, so this pull has only the rest of the way to go.
    pull(200);
    cook.lift();
    cook.waitFor("the shell to come off", [&] { return !shell->active(); });
}
