/*
 * Plays the screen that shows how well a recipe was cooked: the stars of its steps, the score, the
 * coins for a perfect dish and the buttons that lead on. A Diner opens it with chosen grades, or
 * as the book does to look up an old result, and litStarsOfStep and isWritten read what is on the
 * screen. Sharing the picture is tried with a folder, without one and with a device that answers.
 * The last tests arrive by cooking, to check when this screen follows and when it does not.
 */
#include "engine/device/Device.hpp"
#include "engine/look/PictureFile.hpp"
#include "engine/look/Text.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeResult_Hyouka2.hpp"
#include "game/core/SysText.hpp"
#include "game/services/ktDialog.hpp"
#include "game/tasks/task_Number.hpp"
#include "game/tasks/task_ResultStar.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include "tests/game/Menu/Result/Diner.hpp"
#include "tests/player/RecipeCook.hpp"

namespace {

constexpr const char* SCENE = "Menu_RecipeResult";

// A star counts as lit only in pure white, so a tinted one adds 0. The step's object has to be on
// the screen already, because the result of findObject is used unchecked.
int litStarsOfStep(int step)
{
    int lit = 0;
    findObject(fmt::format("MG_{:03}", step))->forEach<Renderer>([&](Renderer& star) { lit += star.colour == vec4(1); });
    return lit;
}

// Part of a text is enough, so a path or a name is also found inside a longer message.
bool isWritten(std::string_view words)
{
    return std::ranges::any_of(findComponents<Text>(), [&](const Ref<Text>& text) { return text->text.find(words) != std::string::npos; });
}

TEST(RecipeResult, showsEachStepsStarsAndLeadsToTheCustomer)
{
    using enum MINIGAMESCORE;
    Diner diner(SCENE, {.grades = {GOOD, NORMAL, BAD_ZERO, GOOD, BAD, GOOD}}, {.hand = Hand::child(), .fps = 30, .screen = {852, 640}});
    diner.hand.beside = 30;
    diner.waitForButton("Buttons/Serve");
    diner.picture("board");

    // GOOD lights three stars, NORMAL two, BAD one and BAD_ZERO none, in the order of the grades
    // above.
    const int expected[] = {3, 2, 0, 3, 1, 3};
    for (int step = 0; step < 6; ++step) EXPECT_EQ(litStarsOfStep(step), expected[step]) << step;
    // One entry for each figure: this score has two, while the 100 in the pair's test below has
    // three.
    EXPECT_EQ(findComponent<task_Number>()->GetObj_NumberArray().size(), 2u);
    // The way back belongs to a result opened from the book; after cooking, the way leads on.
    EXPECT_FALSE(Diner::isOffered("Menu/Return"));

    diner.pressButton("Buttons/Serve");
    diner.waitForScene("Menu_OrderResult");
    diner.wait(3);
    diner.tap("Cloche");
    diner.waitForButton("Next");
    EXPECT_EQ(zefaGameInfo::GetSave_PapaResult(RECIPE_NO_DEF::_003, RECIPE_NO_DEF::NONE), RESULT_PAPA::NORMAL);
}

TEST(RecipeResult, aFingerOnTheScreenBringsAllStarsAtOnce)
{
    Diner diner(SCENE, {.grades = allSteps(MINIGAMESCORE::NORMAL)});
    diner.waitFor("MG_000");
    // The finger goes down when only the first step has been waited for, and stays there. Five
    // frames after the second step comes, the sixth must be there with its stars lit, which it
    // would not be if the steps still came one by one.
    diner.touch(vec2(200, 200));
    diner.waitFor("MG_001");
    diner.frames(5);
    ASSERT_TRUE(findObject("MG_005"));
    EXPECT_EQ(litStarsOfStep(5), 2);

    diner.lift();
    diner.waitForButton("Buttons/Serve");
}

struct Opening {
    MG_RANK_DEF rank;
    const char* shown;
    // Grows with the rank, from 1 for EASY to 3 for HARD. The diner starts with none, so this is
    // the payment and also the whole purse.
    int         coins;
};
class RecipeResultOpening : public testing::TestWithParam<Opening> {};

TEST_P(RecipeResultOpening, paysForWhatAPerfectDishOpens)
{
    const Opening opening = GetParam();
    Diner         diner(SCENE, {.rank = opening.rank}, {.withMouse = true});
    // The coins are paid as the scene opens, so that they are not lost if the player leaves before
    // the show. What follows only displays them, and the second check makes sure that it pays
    // nothing more.
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(), opening.coins) << "before anything is shown";

    diner.waitFor(opening.shown);
    EXPECT_EQ(diner.waitFor("coin-amount(Clone)")->getBelow<Text>()->text, std::to_string(opening.coins));
    diner.picture("coins");
    diner.waitForButton("Buttons/Next");
    diner.picture("perfect");
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(), opening.coins) << "only once";
    // The news of the opened rank is used up by showing it, and would otherwise be told again.
    EXPECT_EQ(_MenuSystem::GET_MM_NEW_DIFFOPEN(), MG_RANK_DEF::NONE);

    addContent("scenes/Menu_JissekiMenu", "Nothing: {}");
    diner.pressButton("Buttons/Next");
    diner.waitForScene("Menu_JissekiMenu");
}

INSTANTIATE_TEST_SUITE_P(, RecipeResultOpening,
                         testing::Values(Opening{MG_RANK_DEF::EASY, "Notice", 1}, Opening{MG_RANK_DEF::NORMAL, "Notice", 2},
                                         Opening{MG_RANK_DEF::HARD, "Medal", 3}),
                         [](const auto& row) { return std::string(nameOf(row.param.rank)); });

TEST(RecipeResult, showsTheBookAPairsBestResultAndLeadsBack)
{
    constexpr RECIPE_NO_DEF PIZZA = RECIPE_NO_DEF::_002, FRIES = RECIPE_NO_DEF::_052;
    Diner                   diner(
                          SCENE, {.recipe = FRIES, .second = PIZZA, .isCooked = false, .before = [] { zefaGameInfo::SetCombi_SaveData(PIZZA, FRIES, 100); }});
    diner.waitForButton("Menu/Return");
    diner.wait(3);
    diner.picture("pair");

    // The plate is named with the smaller number first, 002 before 052, although the fries were
    // chosen first. The words keep the chosen order.
    EXPECT_TRUE(findObject("CombiOya_002_052"));
    EXPECT_TRUE(isWritten("French Fries\nStone-Oven Pizza"));
    EXPECT_EQ(findComponent<task_Number>()->GetObj_NumberArray().size(), 3u);
    // The book knows the pair's score but no single steps, so there are no stars to show.
    EXPECT_FALSE(findObject("MG_000"));
    EXPECT_FALSE(Diner::isOffered("Buttons/Serve") || Diner::isOffered("Buttons/Next"));

    addContent("scenes/Menu_Combi", "Nothing: {}");
    diner.pressButton("Menu/Return");
    diner.waitForScene("Menu_Combi");
}

TEST(RecipeResult, showsOnlyTheDishOfARecipeThatIsNotBuilt)
{
    constexpr RECIPE_NO_DEF PIZZA = RECIPE_NO_DEF::_002;
    Diner                   diner(SCENE, {.recipe = PIZZA, .isBuilt = false});
    diner.waitForButton("Buttons/Next");
    diner.picture("soon");
    EXPECT_TRUE(findObject("CombiOya_002_000", Among::ACTIVE));
    EXPECT_TRUE(isWritten(SysText::Get(eZEFA_SYS_TEXT::RECIPE_SOON)));
    EXPECT_FALSE(findComponent<task_Number>() || findComponent<task_ResultStar>() || findObject("MG_000"));
    EXPECT_FALSE(Diner::isOffered("Buttons/Serve"));
}

TEST(RecipeResult, savesTheNewPictureOrSaysThatItCouldNot)
{
    const RecordsFolder folder;
    // This is no PNG, so textureFromPng below can succeed only if the old file was really
    // replaced.
    Preferences::writeFile("image.png", "yesterday's");
    Diner diner(SCENE, {.grades = allSteps(MINIGAMESCORE::NORMAL)});

    // With the board away.
    diner.pressButton("Buttons/Look");
    diner.waitForButton("Buttons/Board");
    diner.picture("alone");
    diner.pressButton("Buttons/Share");
    diner.waitFor("answer");
    diner.wait(0.5f);
    diner.picture("saved");
    EXPECT_TRUE(textureFromPng("shared", Preferences::readFile("image.png")));
    EXPECT_TRUE(isWritten(Preferences::pathOf("image.png")));
    EXPECT_FALSE(Diner::isOffered("Buttons/Next"));
    EXPECT_FALSE(findObject("guest", Among::ACTIVE)) << "his face belongs to a button, and was in the picture without it";
    diner.tap("answer");

    // With the board back, and nowhere to write.
    diner.pressButton("Buttons/Board");
    diner.waitForButton("Buttons/Look");
    // From here on there is no folder to write to, so the same button has to end in the message of
    // failure. It comes after the first half, which needs the folder.
    Preferences::letGoOfFolder();
    diner.pressButton("Buttons/Share");
    diner.waitFor("answer");
    diner.wait(0.5f);
    EXPECT_TRUE(isWritten(SysText::Get(eZEFA_SYS_TEXT::SHARE_FAILED)));
    diner.tap("answer");
    diner.waitForButton("Buttons/Look");
    EXPECT_TRUE(Diner::isOffered("Buttons/Next") && Diner::isOffered("Buttons/Serve") && Diner::isOffered("Buttons/Share"));
}

TEST(RecipeResult, handsThePictureToTheDevicesShareSheet)
{
    const RecordsFolder folder;
    DeviceWords         shared;
    // Stands for the device and keeps the words of the share call. It holds a reference to a local
    // variable, so it is taken away again at the end of the test.
    answerDeviceCalls([&](std::string_view operation, const DeviceWords& words) -> DeviceAnswer {
        if (operation == "share") shared = words;
        return "";
    });
    Diner diner(SCENE, {.grades = allSteps(MINIGAMESCORE::NORMAL)});
    diner.pressButton("Buttons/Share");
    diner.waitFor("the sheet", [&] { return !shared.empty(); });
    EXPECT_EQ(shared, (DeviceWords{SysText::Get(eZEFA_SYS_TEXT::ZEFA_SNS_TITLE), SysText::Get(eZEFA_SYS_TEXT::ZEFA_SNS_MSG),
                                   Preferences::pathOf("image.png")}));
    diner.waitForButton("Buttons/Share");
    // The sheet is the answer here. The box of the test before appears when the picture just goes
    // to the folder.
    EXPECT_FALSE(findObject("answer")) << "a box";
    answerDeviceCalls({});
}

TEST(RecipeResult, hasAJingleForEveryRank)
{
    // Compared as plain numbers, so the test also fails when the list of sounds shifts. A first
    // argument of -1 is allowed and has a sound of its own.
    EXPECT_EQ(int(Menu_RecipeResult_Hyouka2::GetResultSeNo(0, 0)), 196);
    EXPECT_EQ(int(Menu_RecipeResult_Hyouka2::GetResultSeNo(0, 1)), 49);
    EXPECT_EQ(int(Menu_RecipeResult_Hyouka2::GetResultSeNo(3, 2)), 48);
    EXPECT_EQ(int(Menu_RecipeResult_Hyouka2::GetResultSeNo(-1, 0)), 209);
}

TEST(RecipeResult, followsTheLastStepOfACookedRecipe)
{
    RecipeCook cook(RECIPE_NO_DEF::_003);
    for (int step = 0; step < 6; ++step) cook.skipStep(step);
    cook.waitForScene(SCENE);
    cook.waitFor(
        "the way on", [] { return Diner::isOffered("Buttons/Next"); }, 60);
    cook.picture("cooked");
    EXPECT_FALSE(_MenuSystem::GET_RECIPERESULT_VIWER());
    // Serving is offered only for a recipe that is built, while Next is there in either case.
    EXPECT_EQ(Diner::isOffered("Buttons/Serve"), zefaGameInfo::IsRecipeBuilt());
}

TEST(RecipeResult, doesNotFollowPractice)
{
    RecipeCook cook(RECIPE_NO_DEF::_003, eCOMBI_SELECT_BUTTON::PARCTICE);
    // Step 5 is the last of six, yet practice goes back to the choice and stores no result.
    cook.skipStep(5);
    cook.waitForChoice();
    EXPECT_EQ(zefaGameInfo::GetSave_RecipeResult(RECIPE_NO_DEF::_003), zefaGameInfo::RECIPE_RESULT_NONE);
}

}
