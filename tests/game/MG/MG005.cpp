#include "engine/look/Renderer.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG005/MG005_Roll.hpp"
#include "game/MG/MG005/MG005_Roll_Data.hpp"
#include "game/MG/MG005/MG005_Roll_Ingred.hpp"
#include "game/gameflow/Table/zefaGameFunc.hpp"
#include "game/tasks/task_ModelDispChange.hpp"
#include "tests/game/MG/MG005_Hand.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE    = "MG005_Roll";
constexpr int         OMELETTE = 6;

struct StirCook : Cook {
    explicit StirCook(PlayerSetUp playing = {}) : Cook(SCENE, OMELETTE, MG_RANK_DEF::HARD, playing) { waitForPlay(); }

    Ref<Object> bowl() const { return game<MG005_Roll>()->p_Bowl; }
    int         circles() const { return game<MG005_Roll>()->p_MeterTask->GetTarget(); }
    float       spin() const { return bowl()->getBelow<MG005_Roll_Ingred>()->GetSpd(); }

    void stirTo(int count, bool clockwise = true)
    {
        circleUntil(
            "the circles", [&] { return circles() >= count; }, bowl(), 140, clockwise);
    }

    // The names of all that are seen, once the fading is over.
    std::string looks()
    {
        wait(0.8f);
        std::string seen;
        for (const Ref<Object>& look : bowl()->getBelow<task_ModelDispChange>()->p_ModelObj)
            if (look->getBelow<Renderer>()->colour.a > 0) seen += look->name;
        return seen;
    }
};

Ref<MG005_Roll_Data> omeletteData() { return loadTemplate("MG/005/MG005_06")->need<MG005_Roll_Data>(); }

}

TEST(MG005_Roll, isFair) { expectFairGame(SCENE, OMELETTE, stirBowl); }

TEST(MG005_Roll, allElseCanBeStirredOnHard)
{
    for (const int variant : {0, 1, 2, 3, 5}) expectSureHandExcels(SCENE, variant, stirBowl);
}

TEST(MG005_Roll, theFoodGetsSmootherUpToTheLastCircle)
{
    StirCook cook;
    EXPECT_EQ(cook.looks(), "pepper") << "all four have been poured in";
    cook.stirTo(9);
    EXPECT_EQ(cook.looks(), "marbled");
    cook.stirTo(17, false);
    EXPECT_EQ(cook.looks(), "nearly");

    cook.stirTo(18);
    MoveClock::EndClock();
    EXPECT_EQ(cook.looks(), "beaten");
    EXPECT_FALSE(cook.isOver()) << "the clock does not cut the tick short";
    EXPECT_EQ(cook.waitForGrade(0.4f), GOOD);
}

TEST(MG005_Roll, aSmallCircleCountsInTheMiddleOfTheFood)
{
    StirCook cook;
    cook.circle("pepper", 18, -1);
    EXPECT_EQ(cook.circles(), 1);
}

TEST(MG005_Roll, theGaugeGradesWhatIsDoneInTime)
{
    StirCook cook;
    cook.stirTo(11);
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(0.1f), BAD) << "more than half, but short of the second notch";
}

TEST(MG005_Roll, withNothingToPourTheToolDropsAtOnce)
{
    StirCook cook({.before = [] { omeletteData()->p_InIngredData.clear(); }});
    EXPECT_LT(cook.seconds(), 5);
    EXPECT_EQ(cook.looks(), "eggs");
    cook.stirTo(3);
    EXPECT_EQ(cook.looks(), "cheese") << "every further look is a stage of the mixing";
}

TEST(MG005_Roll, anIngredientCanBeLaidOverTheLastLook)
{
    StirCook cook({.before = [] { omeletteData()->p_InIngredAnimType[3] = MG005_IN_ANIM_TYPE::PLUS; }});
    EXPECT_EQ(cook.looks(), "milkpepper");
    cook.stirTo(1);
    EXPECT_EQ(cook.looks(), "pepper");
}

TEST(MG005_Roll, eggMilkAndCakeBatterTakeTheSpatula)
{
    Player     player;
    const auto data = omeletteData();
    for (const int variant : {0, 1, 2, OMELETTE}) {
        const bool spatula = variant == 0 || variant == 2;
        data->Load(variant);

        const Ref<Object> tool = data->SetToolObj(newObject("bowl"))->childAt(0);
        EXPECT_EQ(tool->name, spatula ? "tool_hera_00(Clone)" : "tool_saibasi_00(Clone)") << variant;
        EXPECT_EQ(tool->position, spatula ? data->HERA_POS : vec3(0)) << variant;
    }
}

TEST(MG005_Roll, theToolFollowsTheFinger)
{
    StirCook cook;
    for (const vec2 side : {vec2(140, 0), vec2(0, 140), vec2(-140, 0)}) {
        const Spot middle = Spot::inWorld(cook.bowl()->position);
        cook.touch(middle + side);
        cook.frames(2);

        const vec3 tool = cook.bowl()->need("ToolObj")->position;
        const vec2 way  = Spot::inWorld({tool.x, 0, tool.z}).pixel() - middle.pixel();
        EXPECT_GT(glm::dot(glm::normalize(way), glm::normalize(side)), 0.95f);
        cook.lift();
    }
}

TEST(MG005_Roll, aFastSpinWobblesTheBowlUntilItHasRunDown)
{
    StirCook   cook;
    const auto game = cook.game<MG005_Roll>();
    game->p_MeterTask->SetMaxAndBlink(game->ROLL_PLAY_MAX = 50);    // long enough for a wild spin

    float farthest = 0;
    cook.eachFrame = [&] { farthest = std::max(farthest, glm::length(cook.bowl()->position)); };

    cook.stirTo(3);
    EXPECT_EQ(cook.spin(), 3);
    EXPECT_EQ(farthest, 0);

    cook.stirTo(40);
    EXPECT_GT(farthest, game->WAVE_DIV_MAX * 0.8f);

    cook.wait(1.1f);
    cook.stirTo(41, false);
    EXPECT_GT(cook.spin(), 10);
    const float before = cook.spin();
    cook.frames(4);
    EXPECT_LT(cook.spin(), before) << "a late circle the other way counts, but does not hold the spin up";

    cook.wait(4);
    EXPECT_EQ(cook.spin(), 0);
    EXPECT_EQ(cook.bowl()->position, vec3(0));
}

TEST(MG005_Roll, wobbleSpeedsThatAreLeftOutAreToldAndTheBowlStays)
{
    Cook       cook(SCENE, OMELETTE);
    const auto game      = cook.game<MG005_Roll>();
    game->WAVE_START_SPD = game->WAVE_OUT_SPD = 0;
    cook.waitForPlay();
    EXPECT_EQ(takeFaults().size(), 1u);

    cook.circle(game->p_Bowl, 140, 3);
    EXPECT_LT(glm::length(game->p_Bowl->position), 1);
}

TEST(MG005_Roll, aVariantWithoutItsFoodCountsAsNotBuilt)
{
    for (const int variant : {0, 1, 2, 3, 5, 6}) {
        const bool hasFood = bool(loadTemplate<MG005_Roll_Data>(fmt::format("MG/005/MG005_{:02}", variant)));
        EXPECT_EQ(zefaGameFunc::IsBuilt(GAME_NO_DEF::_005, variant), hasFood) << variant;
    }
}

TEST(MG005_Roll_Ingred, holdsItsSpeedThenRunsDownQuicklyAndAtLastSlowly)
{
    auto              player = Player::bare();
    const Ref<Object> food   = newObject("food");
    food->angles             = vec3(10, 0, 20);
    const auto spin          = food->add<MG005_Roll_Ingred>();
    player.frames();

    spin->SetAddSpd(-5);
    player.frames();
    EXPECT_NEAR(food->angles.y, 340, 0.1f);

    const struct {
        int   frame;
        float speed;
    } moments[] = {{31, -5}, {32, -4.75f}, {47, -1}, {56, -1}, {57, -0.75f}, {86, -0.25f}, {87, 0}};
    int now     = 1;
    for (const auto& moment : moments) {
        for (; now < moment.frame; ++now) player.frames();
        EXPECT_EQ(spin->GetSpd(), moment.speed) << "in frame " << moment.frame;
    }
    EXPECT_EQ(float(food->angles.x), 10);
    EXPECT_EQ(float(food->angles.z), 20);
}
