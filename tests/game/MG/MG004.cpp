#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/MG/Common/MG_PotFood.hpp"
#include "game/MG/MG004/MG004_FireControl.hpp"
#include "game/MG/MG004/MG004_InNabe.hpp"
#include "game/MG/MG004/MG004_Main.hpp"
#include "game/MG/MG004/MG004_Put.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "tests/game/MG/MG004_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

using Game = MG004_Main;
using enum MINIGAMESCORE;

constexpr const char* SCENE = "MG004_Boil";
constexpr int         CURRY = 0, CHOWDER = 1, MEATBALLS = 2, NOODLES = 3, MEAT_SAUCE = 4;

struct Neglect {
    const char*   what;
    int           variant, misses;
    MINIGAMESCORE grade;
    bool          burns, boilsOver;
};
class MG004_Neglect : public testing::TestWithParam<Neglect> {};

}

TEST(MG004_Boil, isFair) { expectFairGame(SCENE, CURRY, simmer); }

TEST(MG004_Boil, aChildWinsEveryVariant)
{
    for (const int variant : {CHOWDER, MEATBALLS, NOODLES, MEAT_SAUCE}) {
        SCOPED_TRACE(variant);
        expectSureHandExcels(SCENE, variant, simmer);
        expectChildDoesWell(SCENE, variant, simmer);
    }
}

// Three seconds for a circle, and as slow with all else.
TEST(MG004_Boil, slowHandsKeepUpOnEasy)
{
    constexpr Hand SLOW{.slowest = 300, .fastest = 600, .circleSeconds = 3, .beside = 30, .answerSeconds = 1, .tapSeconds = 1};

    for (const int variant : {CURRY, CHOWDER, MEATBALLS, NOODLES, MEAT_SAUCE}) {
        SCOPED_TRACE(variant);
        Cook cook(SCENE, variant, MG_RANK_DEF::EASY, {.hand = SLOW});
        EXPECT_EQ(cook.play(simmer), GOOD);
    }
}

TEST_P(MG004_Neglect, costsAGradeEachTimeAndThenTheDish)
{
    const Neglect& neglect = GetParam();
    Cook           cook(SCENE, neglect.variant);
    const auto     game = cook.game<Game>();
    cook.waitForPlay();
    cook.waitFor("the misses", [&] { return game->GetFailCount() == neglect.misses; });
    while (!cook.isOver()) simmer(cook);
    EXPECT_EQ(cook.waitForGrade(), neglect.grade);
    EXPECT_EQ(zefaGameInfo::GET_MG_ENDCOND() == MINIGAME_ENDCOND_DEF::KOGE, neglect.burns);
    EXPECT_EQ(game->m_cmpNabe->IsEnd(), neglect.boilsOver);
}

INSTANTIATE_TEST_SUITE_P(, MG004_Neglect,
                         testing::Values(Neglect{"once", NOODLES, 1, NORMAL, false, false}, Neglect{"twice", NOODLES, 2, BAD, false, false},
                                         Neglect{"curryBurns", CURRY, 3, BAD_ZERO, true, false},
                                         Neglect{"noodlesBoilOver", NOODLES, 3, BAD_ZERO, false, true}),
                         [](const auto& neglect) { return neglect.param.what; });

TEST(MG004_Boil, theStovesSwitchIsPutDownAfterTheLastMiss)
{
    Cook cook(SCENE, NOODLES);
    cook.waitForPlay();
    while (MG_Main::stove()->GetNowPower() != _EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIDDLE) simmer(cook);
    EXPECT_EQ(cook.waitForGrade(60), BAD_ZERO);
    EXPECT_TRUE(cook.game<Game>()->GetCommand().as<MG004_FireControl>()) << "the third miss";
    EXPECT_TRUE(MG_Main::stove()->IsIdle());
}

static Ref<MG004_Put> simmerUntilChoice(Cook& cook)
{
    const auto choice = [&] { return cook.game<Game>()->GetCommand().as<MG004_Put>(); };
    cook.waitForPlay();
    while (!choice() || !choice()->GetIngred(0)) simmer(cook);
    return choice();
}

TEST(MG004_Boil, whatDoesNotBelongInItIsSneezedOut)
{
    Cook       cook(SCENE, CURRY, MG_RANK_DEF::EASY);
    const auto put = simmerUntilChoice(cook);

    cook.drag(put->GetIngred(1), ringOf("goal mark"));
    EXPECT_FALSE(put->IsDone());
    cook.waitFor(
        "a second choice", [&] { return bool(put->GetIngred(0)); }, 1.5f);
    EXPECT_TRUE(isArrowShown("question/a"));
    cook.drag(put->GetIngred(0), ringOf("goal mark"));
    EXPECT_TRUE(put->IsDone());
    EXPECT_EQ(cook.game<Game>()->GetFailCount(), 0);
}

TEST(MG004_Boil, whatNobodyChoseGoesIntoThePotByItself)
{
    Cook cook(SCENE, CURRY);
    simmerUntilChoice(cook);
    cook.waitFor("the miss", [&] { return cook.game<Game>()->GetFailCount() == 1; });
    cook.wait(0.7f);
    const auto pours = findComponents<MG_InIngredAnim>();
    EXPECT_EQ(std::ranges::count_if(pours, [](const auto& pour) { return pour->Get_InAnimStart(); }), 1);
    for (const auto& pour : pours)
        if (pour->Get_InAnimStart()) {
            const vec3 place = cook.game<Game>()->stage()->toLocal(pour->object->worldPosition());
            EXPECT_LT(glm::length(vec2(place.x, place.z)), 8);
        }
}

TEST(MG004_Boil, allThatFloatsStaysInThePot)
{
    Cook cook(SCENE, CURRY, MG_RANK_DEF::NORMAL, {.hand = Hand::child(), .fps = 15});
    cook.waitForPlay();
    cook.eachFrame = [&] {
        const auto food = cook.game<Game>()->m_cmpNabe->m_cmpFood;
        for (const Ref<Object>& piece : food->object->children()) {
            ASSERT_LE(glm::length(vec2(piece->position.x, piece->position.z)), food->m_fRadius + 0.1f);
            ASSERT_GT(piece->position.y, -3) << "sunk";
        }
    };
    cook.play(simmer);
}
