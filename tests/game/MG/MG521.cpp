#include "tests/game/MG/MG521_Hand.hpp"
#include "tests/player/Cook.hpp"

TEST(CodFilleting, isFair) { expectFairGame("MG521_Tara", 0, filletCod); }

TEST(CodFilleting, theGradeTellsHowFarItCame)
{
    struct {
        const char*   done;
        int           stages;
        MINIGAMESCORE grade;
    } cases[] = {
        {"the head is off", 1, MINIGAMESCORE::BAD},
        {"the upper fillet is cut", 5, MINIGAMESCORE::BAD},
        {"... and taken off", 6, MINIGAMESCORE::NORMAL},
        {"the bone is loose", 9, MINIGAMESCORE::NORMAL},
    };
    for (const auto& c : cases) {
        Cook cook("MG521_Tara");
        cook.strip(c.done, 1);
        cook.waitForPlay();
        for (int stage = 0; stage < c.stages; ++stage) filletCod(cook);
        EXPECT_EQ(cook.waitForGrade(), c.grade) << c.done;
    }
}
