#include "engine/movement/Animator.hpp"
#include "game/MG/MG007/MG007_Ingred.hpp"
#include "game/MG/MG007/MG007_Locator.hpp"
#include "game/MG/MG007/MG007_Main.hpp"
#include "game/MG/MG007/MG007_MashHand.hpp"
#include "tests/game/MG/MG007_Hand.hpp"
#include "tests/player/Cook.hpp"
#include "tests/player/OwnProcess.hpp"

namespace {

constexpr const char* SCENE = "MG007_Mash";

struct MashCook : Cook {
    MashCook() : Cook(SCENE) { waitForPlay(); }

    Ref<MG007_Locator> tray() const { return game<MG007_Main>()->GetLocator(); }
    Ref<MG007_Ingred>  slice(int number) const { return tray()->GetIngred(number); }
    void               strike(const Spot& spot)
    {
        tap(spot);
        wait(0.4f);
    }
};

}

TEST(Mashing, isFair) { expectFairGame(SCENE, 0, mashSlices); }

TEST(Mashing, threeBlowsMakeMashAndAFourthOnlyScaresTheOthers)
{
    MashCook cook;
    for (const int level : {1, 2, 3, 3}) {
        cook.strike(cook.slice(0)->m_objTop);
        EXPECT_EQ(cook.slice(0)->GetMashLevel(), level);
        EXPECT_EQ(cook.tray()->GetNowMashLevelAll(), level) << "its neighbours are untouched";
        EXPECT_EQ(cook.slice(0)->IsEnd(), level == 3);
    }
    cook.wait(0.5f);
    EXPECT_FALSE(findComponent<MG007_MashHand>()) << "no fist stays behind";
}

TEST(Mashing, quickBlowsLeaveTheMashNoHigherThanSlowOnes)
{
    MashCook cook;
    while (!cook.slice(0)->IsEnd()) cook.tap(cook.slice(0)->m_objTop);
    cook.wait(0.5f);
    EXPECT_EQ(cook.slice(0)->m_cmpAnimator->object->scale, vec3(1));
}

TEST(Mashing, twoFistsAtOnceCountAsOne)
{
    MashCook          cook;
    const auto        game  = cook.game<MG007_Main>();
    const Ref<Object> stage = game->m_objTpCollider->parent();
    const vec3        place = stage->toLocal(cook.slice(0)->object->worldPosition()) + vec3(0, 2, 0);
    for (int number = 0; number < 2; ++number) MG007_MashHand::Entry(game->m_resMashHand, stage, place + vec3(0, 4, 0), place, 9);
    cook.wait(0.5f);
    EXPECT_EQ(cook.slice(0)->GetMashLevel(), 1);
}

TEST(Mashing, aBlowOnTheBareTrayMakesAllSlicesLeap)
{
    MashCook    cook;
    Ref<Object> look    = cook.slice(4)->m_cmpAnimator->object;
    const vec3  place   = look->position;
    float       highest = 0;
    cook.eachFrame      = [&] { highest = std::max(highest, look->position.y - place.y); };

    cook.strike(Spot::inWorld({12, 2.4f, 0}));
    cook.wait(0.5f);
    EXPECT_GT(highest, 4);
    EXPECT_EQ(look->position, place);
    EXPECT_EQ(cook.tray()->GetNowMashLevelAll(), 0);
}

TEST(Mashing, theGradeIsTheShareOfAllBlows)
{
    constexpr struct {
        int           blows;
        MINIGAMESCORE grade;
    } cases[] = {{5, MINIGAMESCORE::BAD_ZERO}, {6, MINIGAMESCORE::BAD}, {12, MINIGAMESCORE::NORMAL}, {18, MINIGAMESCORE::GOOD}};

    for (const auto& c : cases) {
        const auto grade = inOwnProcess([&c] {
            MashCook cook;
            for (int blow = 0; blow < c.blows; ++blow) cook.strike(cook.slice(blow / 3)->m_objTop);
            MoveClock::EndClock();    // the mash is heaped up all the same
            return int(cook.waitForGrade());
        });
        EXPECT_EQ(grade, int(c.grade)) << c.blows << " blows";
    }
}
