/*
 * Plays the scene in which the customer tastes a meal, and checks what he shows, what is stored
 * and what is paid. A Diner opens the scene with prepared grades and save data, a tap on the
 * cloche starts the meal, and the results are read back from zefaGameInfo and zefaSaveData. The
 * table-driven test watches whole meals from the first bite to the way out; the others try a pair,
 * a recipe that is not built and a dish without its pop-up.
 */
#include "engine/look/Text.hpp"
#include "game/Menu/OrderResult/Menu_OrderResult_Papa.hpp"
#include "game/Menu/OrderResult/Menu_RResult_Mask.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"
#include "game/kitchen/Menu_Window.hpp"
#include "game/tasks/task_ResultHeart.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include "tests/game/Menu/Result/Diner.hpp"

namespace {

constexpr const char*   SCENE    = "Menu_OrderResult";
constexpr RECIPE_NO_DEF OMELETTE = RECIPE_NO_DEF::_003, ALONE = RECIPE_NO_DEF::NONE;

eMENU_PAPA_STATUS customer() { return findComponent<Menu_OrderResult_Papa>()->GetOkyakuStatus(); }

void liftLid(Diner& diner)
{
    diner.waitFor("the curtain", [] { return _MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::OPEN; });
    diner.wait(1.6f);
    diner.picture("covered");
    diner.tap("Cloche");
}

// The same object is tapped twice: first to lift the lid, then to skip the eating. Without the
// wait for a bite mask, the second tap could come before the meal has begun.
void skipMeal(Diner& diner)
{
    liftLid(diner);
    diner.waitFor("the first bite", [] { return bool(findComponent<Menu_RResult_Mask>()); });
    diner.tap("Cloche");
    diner.waitFor(
        "the hearts", [] { return bool(findComponent<task_ResultHeart>()); }, 1);
}

struct Tasting {
    const char*       name;
    MINIGAMESCORE     grade;
    // Kept for the omelette cooked alone. The better verdict wins, so a stored GOOD outlives a
    // NORMAL meal.
    RESULT_PAPA       storedBefore, storedAfter;
    eMENU_PAPA_STATUS reaction, lastPose;
    // Three hearts turn into a coin and the rest stays in the gauge: 2 and the 3 hearts of GOOD
    // make 5, which pays 1 and leaves 2. With no heart it stays at 2 and pays nothing.
    int               gaugeAfter, coins;    // from a gauge at 2
};
class OrderResultTasting : public testing::TestWithParam<Tasting> {};

TEST_P(OrderResultTasting, eatsTenBitesJudgesAndPays)
{
    const Tasting tasting = GetParam();
    Diner         diner(SCENE,
                        {.grades = allSteps(tasting.grade),
                         .before =
                             [&] {
                         zefaGameInfo::SetSave_PapaResult(OMELETTE, ALONE, tasting.storedBefore);
                         zefaSaveData::ADD_SAVE_PLAY_PAPARESULT_CNT(RESULT_PAPA::NORMAL);
                     }},
                        {.fps = 30, .withMouse = tasting.coins == 0});
    const int     coins = zefaSaveData::GET_SAVE_PLAY_ZEFACOIN();
    size_t        bites = 0;
    // Keeps the highest number of masks seen in one frame, so the check does not depend on how
    // many are left at the end. Set before the lid is lifted, so that no bite is missed.
    diner.eachFrame     = [&] { bites = std::max(bites, findComponents<Menu_RResult_Mask>().size()); };

    liftLid(diner);
    diner.strip("meal", 1);
    diner.waitFor("his reaction", [&] { return customer() == tasting.reaction; });
    diner.waitForButton("Next");
    diner.picture("verdict");

    EXPECT_EQ(bites, 10u);
    EXPECT_EQ(customer(), tasting.lastPose);
    EXPECT_FALSE(findComponent<Menu_RecipeFood>()->GetObj_Food()->shown());
    EXPECT_EQ(zefaGameInfo::GetSave_PapaResult(OMELETTE, ALONE), tasting.storedAfter);
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_PAPARESULT_CNT(), tasting.gaugeAfter);
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(), coins + tasting.coins);
    EXPECT_TRUE(SoundManager::loopsOnAir().empty());

    addContent("scenes/Menu_JissekiMenu", "Nothing: {}");
    diner.pressButton("Next");
    diner.waitForScene("Menu_JissekiMenu");
    // Counts meals and not hearts: it is 1 for the row without a heart too.
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_PAPAGOCHISOU(), 1);
    EXPECT_TRUE(_MenuSystem::GET_NEW_QUEST_PAPAGOCHISOU());
}

using Grade   = MINIGAMESCORE;
using Verdict = RESULT_PAPA;
using Status  = eMENU_PAPA_STATUS;

// clang-format off
INSTANTIATE_TEST_SUITE_P(, OrderResultTasting, testing::Values(
    Tasting{"betterReplaces",  Grade::GOOD,     Verdict::NORMAL,   Verdict::GOOD, Status::JUMP,     Status::RESULTGOOD,    2, 1},
    Tasting{"betterStays",     Grade::NORMAL,   Verdict::GOOD,     Verdict::GOOD, Status::R_GOOD,   Status::RESULTNORMAL,  1, 1},
    Tasting{"firstVerdict",    Grade::BAD,      Verdict::BAD_ZERO, Verdict::BAD,  Status::HIKITURI, Status::RESULTBAD,     0, 1},
    Tasting{"noHeartIsNotKept", Grade::BAD_ZERO, Verdict::BAD,     Verdict::BAD,  Status::FURUFURU, Status::RESULTBADZERO, 2, 0}),
    [](const auto& row) { return row.param.name; });
// clang-format on

TEST(OrderResult, storesAPairsVerdictAndItsCoinWhenItsHeartsCome)
{
    constexpr RECIPE_NO_DEF CAKE = RECIPE_NO_DEF::_042, CURRY = RECIPE_NO_DEF::_046;
    const RecordsFolder     folder;
    Diner                   diner(SCENE, {.recipe = CAKE, .second = CURRY}, {.screen = {852, 640}});
    // NORMAL puts the gauge at 2. The pair earns two more hearts, so 4 turns into one coin with 1
    // left over.
    zefaSaveData::ADD_SAVE_PLAY_PAPARESULT_CNT(RESULT_PAPA::NORMAL);
    skipMeal(diner);
    EXPECT_EQ(findObject("Card/Name")->getBelow<Text>()->text, "Strawberry Cake\nCurry Rice");

    // The window closes here. Cake on curry is no good match: even a perfect one earns two hearts.
    folder.reopen();
    zefaGameInfo::setZefaDefData_Com();
    zefaSaveData::firstCardLoad();
    // Cooked as cake with curry but asked for as curry with cake: a pair is stored without regard
    // to its order.
    EXPECT_EQ(zefaGameInfo::GetSave_PapaResult(CURRY, CAKE), RESULT_PAPA::NORMAL);
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_PAPAGOCHISOU(), 1);
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_PAPARESULT_CNT(), 1);
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(), 1);

    diner.waitFor("coin-amount(Clone)");
    diner.waitForButton("Next");
    diner.picture("pair");
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(), 1) << "only once";
}

TEST(OrderResult, keepsNothingOfARecipeThatIsNotBuilt)
{
    constexpr RECIPE_NO_DEF PIZZA = RECIPE_NO_DEF::_002;
    Diner                   diner(SCENE, {.recipe = PIZZA, .isBuilt = false});
    const int               coins = zefaSaveData::GET_SAVE_PLAY_ZEFACOIN();
    skipMeal(diner);
    diner.waitForButton("Next");
    // The table above starts its first verdict from BAD_ZERO too, so here it means that nothing
    // was stored.
    EXPECT_EQ(zefaGameInfo::GetSave_PapaResult(PIZZA, ALONE), RESULT_PAPA::BAD_ZERO);
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(), coins);
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_PAPAGOCHISOU(), 0);
    EXPECT_FALSE(_MenuSystem::GET_NEW_QUEST_PAPAGOCHISOU());
}

TEST(OrderResult, readiesTheFoodForBitesEvenWhenItsPopUpIsGone)
{
    Diner diner(SCENE, {}, {.fps = 10});
    liftLid(diner);
    destroy(findObject("CombiOya_003_000")->get<Menu_Window>());
    diner.wait(1);

    const Ref<Menu_RecipeFood> dish = findComponent<Menu_RecipeFood>();
    // The food gets a layer of its own for the bites while the tool stays on the default one, even
    // though the window was destroyed before the change.
    EXPECT_EQ(dish->GetObj_Food()->layer, int(eSYS_LAYER_DEF::eL_3D_MGRESULT));
    EXPECT_EQ(dish->GetObj_Tool()->layer, int(eSYS_LAYER_DEF::eL_DEFALUT));
}

}
