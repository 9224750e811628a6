/*
 * Tests the cod filleting game by making a set number of gestures and then letting the time run
 * out, so the grade shows how far they led.
 */
#include "tests/game/MG/MG521_Hand.hpp"
#include "tests/player/Cook.hpp"

TEST(CodFilleting, isFair) { expectFairGame("MG521_Tara", 0, filletCod); }

TEST(CodFilleting, theGradeTellsHowFarItCame)
{
    // gestures counts from the start of a new game: 9 and 10 differ by the one that takes the
    // fillet off, which raises BAD to NORMAL.
    struct {
        const char*   done;
        int           gestures;
        MINIGAMESCORE grade;
    } cases[] = {
        {"the head is off", 1, MINIGAMESCORE::BAD},
        {"the upper fillet is cut", 9, MINIGAMESCORE::BAD},
        {"... and taken off", 10, MINIGAMESCORE::NORMAL},
        {"the bone is loose", 17, MINIGAMESCORE::NORMAL},
    };
    for (const auto& c : cases) {
        Cook cook("MG521_Tara");
        cook.strip(c.done, 1);
        cook.waitForPlay();
        for (int gesture = 0; gesture < c.gestures; ++gesture) filletCod(cook);
        EXPECT_EQ(cook.waitForGrade(), c.grade) << c.done;
    }
}
