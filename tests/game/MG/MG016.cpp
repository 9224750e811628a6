#include "game/MG/MG016/MG016_EggCrack.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/game/MG/MG016_Hand.hpp"
#include "tests/player/GentleHand.hpp"

using enum MG016_MOVE_FLAG;
using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE    = "MG016_EggCrack";
constexpr float       TOO_SLOW = 500, GENTLE = 1500, WELL_JUDGED = 6500, TOO_FAST = 9000;    // pixels a second

struct EggCook : Cook {
    explicit EggCook(int variant = 0, PlayerSetUp playing = {}) : Cook(SCENE, variant, MG_RANK_DEF::HARD, playing) { waitForPlay(); }

    Ref<MG016_EggCrack> eggs() const { return game<MG016_EggCrack>(); }
    void                waitForStep(MG016_MOVE_FLAG step)
    {
        waitFor("the next step", [&] { return eggs()->step() == step; });
    }

    // What the egg looks like once the knock has had its effect.
    std::string knock(float speed)
    {
        knockEgg(*this, speed);
        wait(0.5f);
        for (const char* look : {"mess", "whole", "one crack", "two cracks", "three cracks"})
            if (const Ref<Object> part = eggs()->egg()->find(look); part && part->active()) return look;
        return "nothing";
    }

    void crackAndOpen()
    {
        knockEgg(*this, WELL_JUDGED);
        open();
    }

    void open()
    {
        openEgg(*this);
        waitForStep(END_WEIT);
    }

    int yolksInBowl() const
    {
        const auto isYolk = [](const Ref<Object>& part) { return part->name.starts_with("yolk "); };
        return int(std::ranges::count_if(eggs()->p_Bowl->tree(Among::ACTIVE), isYolk));
    }
};

}

TEST(MG016_EggCrack, isFair) { expectFairGame(SCENE, 0, crackEggs); }
TEST(MG016_EggCrack, isEasyForAGentleHand) { expectGentleHandDoesWell(SCENE, 0, crackEggs); }

TEST(MG016_EggCrack, theSwipesSpeedDecidesTheKnock)
{
    const struct {
        const char* what;
        float       speed;
        const char* look;
    } knocks[] = {
        {"a nudge", TOO_SLOW, "whole"},
        {"the slowest knock", 700, "one crack"},
        {"the fastest plain knock", 5200, "two cracks"},
        {"a smash loses the cracked egg", 8200, "mess"},
        {"the next egg begins whole", GENTLE, "one crack"},
        {"a well-judged knock does the rest", 5500, "three cracks"},
    };
    EggCook cook;
    for (const auto& knock : knocks) EXPECT_EQ(cook.knock(knock.speed), knock.look) << knock.what;
    EXPECT_EQ(MG_Count::getMgCntNow(), 0) << "a smash is neither a mark nor a miss";

    cook.open();
    EXPECT_EQ(MG_Count::getMgCntMaru(), 1);
}

TEST(MG016_EggCrack, swipesAwayFromTheBowlOrBesideTheEggDoNothing)
{
    EggCook cook;
    cook.swipe(cook.eggs()->egg(), 20, GENTLE);
    cook.swipe(cook.eggs()->p_Bowl, 210, GENTLE);
    cook.wait(0.5f);
    EXPECT_EQ(cook.knock(GENTLE), "one crack");
}

TEST(MG016_EggCrack, fiveEggsGatherInTheBowlAndEndTheGame)
{
    EggCook cook;
    for (int egg = 1; egg <= 5; ++egg) {
        cook.crackAndOpen();
        cook.frames();
        EXPECT_EQ(cook.yolksInBowl(), egg);
    }
    EXPECT_EQ(cook.waitForGrade(2.2f), GOOD);
}

TEST(MG016_EggCrack, anEggThatIsOpenedAsTheTimeEndsStillCounts)
{
    EggCook cook;
    for (int egg = 0; egg < 3; ++egg) cook.crackAndOpen();
    knockEgg(cook, WELL_JUDGED);
    openEgg(cook);
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(4), NORMAL) << "four of five";
}

TEST(MG016_EggCrack, aCrackedEggThatStillWaitsDoesNotCount)
{
    EggCook cook;
    for (int egg = 0; egg < 3; ++egg) cook.crackAndOpen();
    knockEgg(cook, WELL_JUDGED);
    cook.waitForStep(BOWL_COMMAND);
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(0.1f), BAD) << "three of five";
}

TEST(MG016_EggCrack, aChallengeGoesOnAndRewardsWellJudgedKnocks)
{
    constexpr int MOST_FOR_SPEED = 100;

    const struct {
        const char* what;
        List<float> knocks;
        int         points;
    } eggs[] = {
        {"the combo begins", {WELL_JUDGED}, 800}, {"and grows", {WELL_JUDGED}, 1200},
        {"and grows again", {WELL_JUDGED}, 1600}, {"plain knocks", {GENTLE, GENTLE, GENTLE}, 400},
        {"have ended it", {WELL_JUDGED}, 800},    {"so does a smash; and a sixth egg comes", {TOO_FAST, WELL_JUDGED}, 800},
    };
    EggCook cook(1, {.before = chooseChallenge});
    for (const auto& egg : eggs) {
        const int before = std::max(zefaGameInfo::GET_CHALLENGE_SCORE(), 0);
        for (const float speed : egg.knocks) knockEgg(cook, speed);
        cook.open();

        const int forSpeed = zefaGameInfo::GET_CHALLENGE_SCORE() - before - egg.points;
        EXPECT_TRUE(forSpeed > MOST_FOR_SPEED / 2 && forSpeed < MOST_FOR_SPEED) << egg.what << ": " << forSpeed;
    }

    EXPECT_EQ(cook.waitForGrade(), GOOD) << "a first record";
    EXPECT_GT(cook.seconds(), 73) << "the minute, and the time that was won";
}
