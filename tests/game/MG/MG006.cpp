#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/MG006/MG006_PutInBowl.hpp"
#include "game/MG/MG006/scr006_Food.hpp"
#include "game/MG/MG006/scr006_panel.hpp"
#include "tests/game/MG/MG006_Hand.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG006_PutInBowl";
constexpr int         MINCE = 0, CHICKEN = 2;

struct BowlCook : Cook {
    BowlCook() : Cook(SCENE, MINCE)
    {
        waitForPlay();
        waitFor("the flower's wish", [] { return bool(wishOfFlower()); });
    }

    Ref<Object>       bowl() const { return game<MG006_PutInBowl>()->OBJ_BOWL; }
    Ref<scr006_panel> flower() const { return game<MG006_PutInBowl>()->m_scrPanel; }

    static Ref<scr006_Food> unwanted()
    {
        const Ref<scr006_Food> wanted = wishOfFlower();
        for (const Ref<scr006_Food>& food : findComponents<scr006_Food>())
            if (food != wanted) return food;
        return {};
    }
};

}

TEST(BowlFilling, isFair) { expectFairGame(SCENE, MINCE, fillBowl); }

TEST(BowlFilling, chickenIsFair) { expectFairGame(SCENE, CHICKEN, fillBowl); }

TEST(BowlFilling, theBowlSpitsOutWhatIsNotItsTurn)
{
    BowlCook cook;
    cook.strip("mishap", 0.25f);
    const std::string      wish  = wishOfFlower()->object->name;
    const Ref<scr006_Food> food  = BowlCook::unwanted();
    const vec3             place = food->object->position;

    cook.drag(food->Get_Middle(), cook.bowl());
    cook.wait(0.2f);
    EXPECT_FALSE(wishOfFlower());
    cook.waitFor(
        "the same wish", [] { return bool(wishOfFlower()); }, 3);
    EXPECT_EQ(wishOfFlower()->object->name, wish);
    EXPECT_EQ(food->object->position, place);
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(1), BAD_ZERO);
}

TEST(BowlFilling, aWishThatWaitsTooLongComesAgain)
{
    BowlCook          cook;
    const std::string wish = wishOfFlower()->object->name;
    cook.wait(12);
    EXPECT_TRUE(wishOfFlower()) << "it is still warning";
    EXPECT_TRUE(std::ranges::any_of(findComponents<MG_Line>(), [](const auto& arrow) { return arrow->getLineStatus() != INST_OUT; }))
        << "nobody tells what it means";
    cook.touch(BowlCook::unwanted()->Get_Middle());
    cook.moveTo(cook.bowl());
    cook.waitFor(
        "the flower to leave, whatever else is held over the bowl", [] { return !wishOfFlower(); }, 2);
    cook.waitFor(
        "the flower", [] { return bool(wishOfFlower()); }, 3);
    EXPECT_EQ(wishOfFlower()->object->name, wish);
}

TEST(BowlFilling, theEndOfTheTimeWaitsForAFlowerThatLeaves)
{
    BowlCook cook;
    cook.waitFor(
        "its warning", [&] { return cook.flower()->IsLeaving(); }, 13);
    MoveClock::EndClock();
    cook.wait(0.5f);
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(3), BAD_ZERO);
}

TEST(BowlFilling, theFlowerWaitsWhileSomethingIsHeldOverTheBowl)
{
    BowlCook cook;
    cook.touch(wishOfFlower()->Get_Middle());
    cook.moveTo(cook.bowl());
    cook.wait(15);
    EXPECT_TRUE(wishOfFlower());
    cook.moveBy({-300, 0});
    cook.lift();
    cook.wait(1);
    EXPECT_TRUE(wishOfFlower()) << "let go beside the bowl, it returns to its place";
    fillBowl(cook);
}

TEST(BowlFilling, whatIsInTheBowlCountsWhenTheTimeIsUp)
{
    BowlCook cook;
    for (int i = 0; i < 3; ++i) fillBowl(cook);
    cook.waitFor("the next wish", [] { return bool(wishOfFlower()); });
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(1), NORMAL) << "three of five";
}
