#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG001/MG001_Humburg.hpp"
#include "game/MG/MG001/MG001_Main.hpp"
#include "game/core/ktSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "tests/game/MG/MG001_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

using enum MINIGAMESCORE;

constexpr const char* SCENE = "MG001_Burn";
enum : int { PATTY = 0, FISH = 1, STEAK = 2, CHICKEN = 3 };

// The patty's steps.
enum : int { SLIDE = 0, PRESS = 1, FIRST_TOSS = 2, SECOND_TOSS = 4, LAST_TOSS = 7, DONE = 8 };

struct PattyCook : Cook {
    explicit PattyCook(MG_RANK_DEF rank = MG_RANK_DEF::NORMAL) : Cook(SCENE, PATTY, rank) { waitForPlay(); }

    Ref<MG001_Main>    main() const { return game<MG001_Main>(); }
    Ref<MG001_Humburg> patty() const { return main()->m_cmpHumburg; }
    int                step() const { return main()->GetNowOrder(); }

    void cookUpTo(int wanted)
    {
        while (step() < wanted) {
            const int now = step();
            fryInPan(*this);
            waitUpTo(3, [&] { return step() != now; });
        }
    }
    float up() const { return patty()->object->directionToWorld({0, 1, 0}).y; }
    float offMiddle() const { return glm::length(vec2(patty()->object->position.x, patty()->object->position.z)); }
};

struct Neglect {
    const char*   name;
    int           step;
    MINIGAMESCORE grade;
};
class MG001_Neglected : public testing::TestWithParam<Neglect> {};

struct Press {
    const char* name;
    float       seconds;
    bool        isOver, bursts;
};
class MG001_Pressed : public testing::TestWithParam<Press> {};

const auto nameOfRow = [](const auto& row) { return row.param.name; };

}

TEST(MG001_Burn, pattyIsFair) { expectFairGame(SCENE, PATTY, fryInPan); }

TEST(MG001_Burn, fishIsFair) { expectFairGame(SCENE, FISH, fryInPan); }

TEST(MG001_Burn, steakIsFair) { expectFairGame(SCENE, STEAK, fryInPan); }

TEST(MG001_Burn, chickenIsFair) { expectFairGame(SCENE, CHICKEN, fryInPan); }

TEST_P(MG001_Neglected, burnsAndKeepsWhatWasFried)
{
    PattyCook cook(MG_RANK_DEF::HARD);
    cook.cookUpTo(GetParam().step);
    EXPECT_EQ(cook.waitForGrade(12), GetParam().grade);
    EXPECT_EQ(zefaGameInfo::GET_MG_ENDCOND(), MINIGAME_ENDCOND_DEF::KOGE);
}

INSTANTIATE_TEST_SUITE_P(, MG001_Neglected,
                         testing::Values(Neglect{"raw", SLIDE, BAD_ZERO}, Neglect{"unturned", FIRST_TOSS, BAD_ZERO},
                                         Neglect{"turnedOnce", SECOND_TOSS, BAD}, Neglect{"turnedTwice", LAST_TOSS, NORMAL}),
                         nameOfRow);

TEST_P(MG001_Pressed, isJudgedByWhenTheFingerLeaves)
{
    PattyCook cook;
    cook.cookUpTo(PRESS);
    cook.waitFor("the arrow", [] { return isArrowShown("press arrow"); });
    cook.hold(cook.patty(), GetParam().seconds);
    cook.wait(1.5f);
    EXPECT_EQ(cook.step() > PRESS, GetParam().isOver);
    EXPECT_EQ(cook.patty()->object->need("burst")->active(), GetParam().bursts);
    EXPECT_EQ(cook.main()->m_objLinkedMeter_Press->IsMax(), GetParam().bursts);
    if (GetParam().bursts) {
        EXPECT_EQ(cook.waitForGrade(5), BAD_ZERO);
    }
}

INSTANTIATE_TEST_SUITE_P(, MG001_Pressed,
                         testing::Values(Press{"tooShort", 1.6f, false, false}, Press{"right", 2, true, false},
                                         Press{"untilItTrembles", 3.5f, true, false}, Press{"tooLong", 4.2f, false, true}),
                         nameOfRow);

TEST(MG001_Burn, aPauseIsNoFingerThatLeaves)
{
    PattyCook cook;
    cook.cookUpTo(PRESS);
    cook.waitFor("the arrow", [] { return isArrowShown("press arrow"); });
    cook.touch(cook.patty());
    cook.waitFor("the full gauge", [&] { return cook.main()->m_objLinkedMeter_Press->GetTarget() >= 50; });
    ktSystem::StopPause();
    cook.frames(10);
    ktSystem::ResumePause();
    cook.frames(10);
    EXPECT_TRUE(isArrowShown("press arrow"));
}

TEST(MG001_Burn, anyFlickOutOfATippedPanTurnsTheFoodOver)
{
    PattyCook cook;
    for (const auto& [step, speed] : {std::pair(FIRST_TOSS, 500.f), {SECOND_TOSS, 2000.f}, {LAST_TOSS, 12000.f}}) {
        cook.cookUpTo(step);
        cook.waitFor("the first arrow", [] { return isArrowShown("tip arrow"); });
        const float before = cook.up();

        cook.swipe(ringOf("tip arrow"), 270, speed);
        cook.wait(1);
        EXPECT_NEAR(cook.up(), before, 0.02f) << "out of a level pan";

        cook.touch(ringOf("tip arrow"));
        cook.moveBy({0, 200});
        cook.waitFor("the second arrow", [] { return isArrowShown("flick arrow"); });
        cook.moveBy({0, -200}, speed);
        cook.lift();
        cook.waitFor(
            "the next step", [&] { return cook.step() > step; }, 5);
        EXPECT_NEAR(cook.up(), -before, 0.02f) << speed;
        EXPECT_LT(cook.offMiddle(), 1.5f) << speed;
    }
    EXPECT_EQ(cook.waitForGrade(3), GOOD);
}

// Lifted out of the pan, turned over, and back again.
TEST(MG001_Burn, inTheLastTossItIsEnoughToHaveShownTheOtherSide)
{
    PattyCook cook;
    for (const auto& [step, isEnough] : {std::pair(FIRST_TOSS, false), {LAST_TOSS, true}}) {
        cook.cookUpTo(step);
        cook.waitFor("the first arrow", [] { return isArrowShown("tip arrow"); });
        const auto food   = cook.patty()->object;
        const vec3 before = food->angles;
        food->position    = vec3(0, 16, 0);
        food->angles      = before + vec3(180, 0, 0);
        cook.frames(4);
        food->angles = before;
        cook.wait(2);
        EXPECT_EQ(cook.step() > step, isEnough) << step;
    }
}

TEST(MG001_Burn, aFreeTossMayLandAnyhowAndBeTriedAgain)
{
    PattyCook cook;
    cook.main()->c_bSureFlight = false;
    cook.cookUpTo(FIRST_TOSS);
    for (int tries = 0; tries < 3 && !cook.isOver(); ++tries) fryInPan(cook);
    EXPECT_TRUE(cook.isOver() || cook.step() >= FIRST_TOSS);
}

TEST(MG001_Burn, foodThatLeansOnTheRimHopsBack)
{
    PattyCook cook;
    cook.patty()->object->angles   = vec3(120, 0, 0);
    cook.patty()->object->position = vec3(0, 5.6f, 7);
    cook.wait(2);
    EXPECT_LT(cook.up(), -0.98f);
    EXPECT_LT(cook.offMiddle(), 1.5f);
    EXPECT_EQ(cook.play(fryInPan), GOOD);
}

TEST(MG001_Burn, foodBesideThePanEndsTheGame)
{
    PattyCook cook;
    cook.patty()->object->position = vec3(0, 12, 18);
    cook.wait(1);
    EXPECT_FALSE(cook.isOver()) << "before it or behind it food comes back";
    cook.patty()->object->position = vec3(-18, 8, 0);
    EXPECT_EQ(cook.waitForGrade(3), BAD_ZERO);
}

TEST(MG001_Burn, isCookedInAKitchenWithoutAStoveSwitch)
{
    Cook cook(SCENE);
    cook.waitFor("the kitchen", [] { return bool(MG_Main::stove()); });
    destroy(MG_Main::stove());
    EXPECT_EQ(cook.play(fryInPan), GOOD);
}
