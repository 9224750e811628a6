#include "game/MG/Common/MG_PotFood.hpp"
#include "game/MG/MG002/MG002_Ageru.hpp"
#include "game/MG/MG002/MG002_Ageru_Food.hpp"
#include "game/MG/MG002/MG002_Ageru_Sub.hpp"
#include "tests/game/MG/MG002_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE   = "MG002_Ageru";
constexpr int         CUTLETS = 0, TEMPURA = 1;

struct FryingCook : Cook {
    explicit FryingCook(int variant = CUTLETS) : Cook(SCENE, variant) { waitForPlay(); }

    Ref<MG002_Ageru_Sub>  frying() const { return game<MG002_Ageru>()->m_compMGSub; }
    Ref<MG002_Ageru_Food> food(int number) const { return frying()->GetFoods()[size_t(number)]; }
    void                  putIntoOil(int number) { drag(food(number), frying()->m_cmpPotFood); }
    void                  waitForDoneness(int number, float done)
    {
        waitFor("the food to fry", [&] { return food(number)->GetDone() >= done; });
    }
};

}

TEST(DeepFrying, isFair) { expectFairGame(SCENE, CUTLETS, fryInOil); }
TEST(DeepFrying, tempuraIsFair) { expectFairGame(SCENE, TEMPURA, fryInOil); }

TEST(DeepFrying, eachFoodCoolsTheOil)
{
    constexpr float SPEEDS[] = {1, 1, 0.3f, 0.3f, 0.1f};

    FryingCook cook;
    cook.strip("mishap");
    for (int number = 0; number < 5; ++number) {
        cook.putIntoOil(number);
        cook.frames(5);
        EXPECT_FALSE(isArrowShown("drag arrow")) << "while it falls";
        cook.waitForDoneness(number, 1);
        EXPECT_EQ(cook.frying()->GetFrameAdd_Nabe(), SPEEDS[number]) << number + 1 << " in the oil";
    }
    cook.wait(3);
    EXPECT_LT(cook.food(0)->GetDone(), MG002_Ageru_Food::SUCCESS) << "it still shivers";
    for (const int number : {4, 3, 2}) cook.drag(cook.food(number), cook.frying()->m_objBat_Base);
    cook.waitForDoneness(0, MG002_Ageru_Food::SUCCESS);
    cook.waitFor("the way into the empty oil", [&] { return cook.frying()->GetFoodNabeCnt() == 0 && isArrowShown("drag arrow"); });
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD_ZERO) << "and burns, if it is forgotten then";
}

TEST(DeepFrying, onlyGoldenFoodMayLieOnTheRackAndNoneBesideIt)
{
    FryingCook cook;
    const auto marks = [] { return std::pair(MG_Count::getMgCntNow(), MG_Count::getMgCntMaru()); };
    cook.drag(cook.food(0), cook.frying()->m_objBat_Base);
    cook.wait(1);
    EXPECT_EQ(marks(), std::pair(0, 0)) << "back on its tray";
    cook.drag(cook.food(0), Spot::inWorld(cook.frying()->m_cmpPotFood->object->worldPosition() + vec3(13, 0, 0)));
    cook.wait(1);
    EXPECT_EQ(cook.food(0)->GetState(), MG002_Ageru_Food::State::LIES) << "on the pot's rim";
    EXPECT_EQ(marks(), std::pair(0, 0));
    cook.drag(cook.food(0), cook.frying()->m_objBat_Success);
    cook.wait(1);
    EXPECT_EQ(marks(), std::pair(1, 0)) << "raw on the rack";
    cook.drag(cook.food(1), Spot::inWorld({30, 0, 28}));
    cook.wait(1);
    EXPECT_EQ(marks(), std::pair(2, 0)) << "on the worktop";
    cook.drag(cook.food(3), Spot::inWorld({30, 0, 8}));
    cook.drag(cook.food(3), cook.frying()->m_objBat_Base);
    cook.wait(1);
    EXPECT_EQ(marks(), std::pair(2, 0)) << "caught on its way there";
    cook.putIntoOil(2);
    cook.waitForDoneness(2, MG002_Ageru_Food::SUCCESS);
    cook.tap(cook.food(2));
    EXPECT_TRUE(cook.food(2)->IsInOil()) << "it still rises";
    cook.waitFor("the food to float", [&] { return cook.food(2)->IsFloating(); });
    cook.drag(cook.food(2), cook.frying()->m_objBat_Success);
    cook.wait(1);
    EXPECT_EQ(marks(), std::pair(3, 1)) << "golden on the rack";
}

TEST(DeepFrying, whatIsHeldWhenTheTimeEndsStaysInTheHand)
{
    for (const bool anotherFalls : {false, true}) {    // and is seen to its end
        FryingCook cook;
        if (anotherFalls) cook.drag(cook.food(1), Spot::inWorld({30, 0, 28}));
        cook.touch(cook.food(0));
        cook.moveTo(cook.frying()->m_objBat_Success);
        EXPECT_EQ(cook.frying()->IsFalling(), anotherFalls);
        MoveClock::EndClock();
        EXPECT_EQ(cook.waitForGrade(1.5f), MINIGAMESCORE::BAD_ZERO);
        EXPECT_EQ(MG_Count::getMgCntNow(), anotherFalls);
    }
}
