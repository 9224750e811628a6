#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"
#include <cmath>
#include <glm/trigonometric.hpp>

struct Hold {
    const char* what;
    const char* scene;
    int         variant;
    vec2        fromRing;    // of the guide, in pixels
};

static void PrintTo(const Hold& hold, std::ostream* to) { *to << hold.what; }

// clang-format off
static constexpr Hold HOLDS[] = {
    {"the hands on the dough",      "MG120_koneru",          0, {-130, 20}},
    {"a vegetable knife's handle",  "MG160_Vegetables",      0, {25, -230}},
    {"a ham knife's handle",        "MG241_NamaHam",         0, {-10, -200}},
    {"a spot beside a small piece", "MG262_Piece2",          2, {50, 40}},
    {"the rope of dough",           "MG326_RollInStick",     0, {300, 10}},
    {"the arm with the skewer",     "MG334_SoakingTare",     0, {220, -20}},
    {"the end of a noodle knife",   "MG366_NoodleCut",       0, {40, -260}},
    {"a palette knife's handle",    "MG389_Kirikabu",        0, {90, 150}},
    {"the tip of a crab's leg",     "MG511_Crab",            1, {190, -60}},
    {"a shrimp's feelers",          "MG520_Ebi",             0, {-130, 0}},
};
// clang-format on

class TakingHold : public testing::TestWithParam<Hold> {};

// What the guide shows counts there, too: while one does it, the guide has gone.
TEST_P(TakingHold, worksWhereAChildWouldTry)
{
    constexpr float LENGTH = 130, SPEED = 900;

    Cook         cook(GetParam().scene, GetParam().variant, MG_RANK_DEF::EASY, {.screen = {852, 640}});
    Ref<MG_Line> guide;
    cook.waitForPlay();
    cook.waitFor("the guide", [&] {
        for (const auto& arrow : findComponents<MG_Line>())
            if (arrow->getLineStatus() == INST_IN) guide = arrow;
        return bool(guide);
    });
    cook.wait(0.3f);
    const float angle = glm::radians(270 - vec3(guide->object->worldAngles()).y);
    cook.touch(Spot::inWorld(guide->object->worldPosition(), guide->object->layer) + GetParam().fromRing);
    cook.moveBy(LENGTH * vec2(std::cos(angle), std::sin(angle)), SPEED);
    cook.picture("held");
    EXPECT_TRUE(!guide || guide->getLineStatus() != INST_IN);
}

INSTANTIATE_TEST_SUITE_P(Of, TakingHold, testing::ValuesIn(HOLDS));
