// An old machine, whose picture comes seldom.
#include "tests/player/FairHands.hpp"
#include "tests/player/OwnProcess.hpp"

TEST(SlowMachineByFairHands, isNoHindrance)
{
    const struct {
        const char* game;
        int         variant, fps;
    } cases[] = {
        {"MG115_PaintPaste", 0, 12},
        {"MG160_Vegetables", 12, 12},
        {"MG161_Ajituke", 0, 15},
    };
    for (const auto& c : cases) {
        const auto grade = inOwnProcess([&] {
            Cook cook(c.game, c.variant, MG_RANK_DEF::HARD, {.fps = c.fps});
            return int(cook.play(fairHandFor(c.game, c.variant)));
        });
        EXPECT_LE(MINIGAMESCORE(grade.value_or(99)), MINIGAMESCORE::NORMAL) << c.game << " at " << c.fps << " frames a second";
    }
}
