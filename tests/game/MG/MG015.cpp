#include "game/MG/MG015/scr015_Food.hpp"
#include "tests/game/MG/MG015_Hand.hpp"
#include "tests/player/GentleHand.hpp"

namespace {

constexpr const char* SCENE   = "MG015_TakeLettuce";
constexpr int         CABBAGE = 0, LETTUCE = 1;

}

TEST(LeafTearing, isFair) { expectFairGame(SCENE, CABBAGE, tearLeaf); }
TEST(LeafTearing, lettuceIsFair) { expectFairGame(SCENE, LETTUCE, tearLeaf); }
TEST(LeafTearing, isEasyForAGentleHand)
{
    for (const int variant : {CABBAGE, LETTUCE}) expectGentleHandDoesWell(SCENE, variant, tearLeaf);
}

TEST(LeafTearing, theOtherHalfOfALeafSwingsBack)
{
    Cook cook(SCENE, LETTUCE);
    cook.waitForPlay();
    const auto head = findComponent<scr015_Food>();
    tearLeaf(cook);
    cook.frames(2);
    cook.waitFor("the head at rest", [&] { return !head->IsDirection(); });
    EXPECT_EQ(head->Get_LeavesNo(), 0);
    EXPECT_EQ(head->OBJ_LEAVES.front()->angles.z, 0);
}

TEST(LeafTearing, onlyAGoodSpeedTearsALeafOff)
{
    Cook cook(SCENE, CABBAGE);
    cook.strip("speeds");
    cook.waitForPlay();
    TimeSystem::setLimit(0);
    const auto head = findComponent<scr015_Food>();
    const vec3 home = head->OBJ_FOOD->position;

    struct {
        const char* swipe;
        float       way, speed;
        int         torn;
        bool        isKnockedAside;
    } cases[] = {
        {"slow", 0, 500, 0, false},          {"very fast", 0, 9000, 0, true},           {"the wrong way", 180, 3000, 0, false},
        {"to the right", 0, 3000, 1, false}, {"then to the left", 180, 3000, 2, false},
    };
    for (const auto& c : cases) {
        float farthest = 0;
        cook.eachFrame = [&] { farthest = std::min(farthest, head->OBJ_FOOD->position.x - home.x); };
        cook.waitFor("the next leaf", [&] { return !head->IsDirection(); });
        cook.swipe(head->OBJ_LOCATER, c.way, c.speed);
        cook.frames(2);
        cook.waitFor("its effect", [&] { return !head->IsDirection(); });
        EXPECT_EQ(head->Get_LeavesNo(), c.torn) << c.swipe;
        EXPECT_EQ(farthest < -8, c.isKnockedAside) << c.swipe;
        EXPECT_EQ(head->OBJ_FOOD->position, home) << c.swipe;
    }
}
