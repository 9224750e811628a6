// Long ways through the real scenes, with a minder watching.
#include "engine/content/Files.hpp"
#include "engine/draw/Picture.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/shapes/Shape.hpp"
#include "game/Menu/Combi/RecipeStart.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "tests/game/MG/OmeletteSteps.hpp"
#include "tests/player/FairHands.hpp"
#include "tests/player/OwnProcess.hpp"
#include "tests/player/Walker.hpp"
#include <set>

namespace {

using enum eCOMBI_SELECT_BUTTON;

constexpr RECIPE_NO_DEF OMELETTE = RECIPE_NO_DEF::_003;
constexpr const char *  DISH = "Menu_RecipeResult", *KITCHEN = "Menu_GameSelect";

int coins() { return zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(); }

void haveTenCoins()
{
    zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(10);
    BookReader::haveVisitedToday();
}

void haveEverything()
{
    zefaGameInfo::setZefaDEBUGData(DEBUG_SAVE_MODE::FULLOPEN, true);
    haveTenCoins();
}

List<RECIPE_NO_DEF> allRecipes()
{
    List<RECIPE_NO_DEF> all;
    for (const RECIPE_TBL_INFO& recipe : zefaRecipeTbl::GetRecipeInfoTbl())
        if (recipe.m_eRecipeNo != RECIPE_NO_DEF::NONE && recipe.m_eRecipeNo != RECIPE_NO_DEF::COMBI) all.push_back(recipe.m_eRecipeNo);
    return all;
}

constexpr int SHARES = 4;    // of the recipes and of the scenes, to be gone through side by side

// Frying pans, pots, knives … wherever they stand.
void expectToolsInThePlayersColours()
{
    const std::set<std::string> tools{"frying pan", "pot", "knife", "cutting board", "mixing bowl", "tool cloth"};

    for (const Ref<Renderer>& part : findComponents<Renderer>()) {
        if (!part->shape || !part->enabled) continue;
        for (const auto& [word, shading] : part->shape->words)
            EXPECT_TRUE(!tools.contains(word) || (part->texture && part->texture->colours.contains(word)))
                << part->object->name << ": " << word;
    }
}

struct EveryRecipe : testing::TestWithParam<int> {};
struct EveryScene : testing::TestWithParam<int> {};

}

TEST_P(EveryRecipe, leadsFromTheBookToItsDishAndBack)
{
    Walker walker(haveEverything);

    const List<RECIPE_NO_DEF> recipes = allRecipes();
    ASSERT_EQ(recipes.size(), 46u);
    for (size_t i = GetParam(); i < recipes.size(); i += SHARES) {
        SCOPED_TRACE(nameOf(recipes[i]));
        walker.book.waitUntilReady();
        if (GameSecret::IsInBook(recipes[i])) walker.book.start(recipes[i]);
        else RecipeStart::Entry(recipes[i]);
        walker.goToDish();
        walker.waitFor(fmt::format("CombiOya_{:03}_000", Chg_RecipeNo::GetRecipeTrueNo(recipes[i])));
        walker.goFromDishToBook();
    }
}

INSTANTIATE_TEST_SUITE_P(, EveryRecipe, testing::Range(0, SHARES));

TEST(RecipesByFairHands, areAllCookedFromTheBookToTheGuestInOneRun)
{
    Walker walker(haveEverything, 60);

    const List<RECIPE_NO_DEF> recipes = allRecipes();
    for (size_t i = 0; i < recipes.size(); ++i) {
        const auto rank = MG_RANK_DEF(int(MG_RANK_DEF::EASY) + i % 3);
        SCOPED_TRACE(nameOf(recipes[i]) + nameOf(rank));
        zefaGameInfo::SET_MG_RANK(rank);
        walker.book.start(recipes[i]);
        walker.waitForScene(KITCHEN);

        const int steps = zefaGameInfo::GET_MGCURMAX();
        for (int step = 0; step < steps; ++step) {
            walker.chooseStep(step);
            walker.waitForPlay();
            const std::string game = sceneName();
            ASSERT_NE(game, "MG_Soon") << "step " << step;
            EXPECT_EQ(walker.play(fairHandFor(game, zefaGameInfo::MG_GET_GAMEPARANUM())), MINIGAMESCORE::GOOD) << game;
            walker.leaveResult();
        }
        walker.waitForScene(DISH);
        EXPECT_EQ(zefaGameInfo::GET_MG_RANK(), rank);
        EXPECT_EQ(zefaGameInfo::GetSave_RecipeResult(recipes[i]), 100);
        walker.serve();
    }
}

TEST(Ways, pairsAreCookedToTheirDish)
{
    Walker walker(haveEverything);

    List<RECIPE_NO_DEF> recipes = allRecipes();
    std::erase_if(recipes, [](RECIPE_NO_DEF recipe) { return !GameSecret::IsInBook(recipe); });
    Dice dice;
    for (int i = 0; i < 3; ++i) {
        const int main = dice.whole(0, std::ssize(recipes)), second = (main + dice.whole(1, std::ssize(recipes))) % recipes.size();
        SCOPED_TRACE(nameOf(recipes[main]) + nameOf(recipes[second]));
        walker.book.startPair(recipes[main], recipes[second]);
        walker.goToDish();
        walker.goFromDishToBook();
        walker.book.partPair();
    }
}

TEST(Ways, eachGameIsTriedAgainAndTheGuestBringsTrophies)
{
    Walker walker(haveTenCoins);
    walker.book.start(OMELETTE);

    for (int step = 0; step < std::ssize(OMELETTE_STEPS); ++step) {
        SCOPED_TRACE(OMELETTE_STEPS[step].food);
        walker.chooseStep(step);
        walker.waitForPlay();
        walker.picture(fmt::format("{}-first", step));
        walker.waitForGrade();
        walker.buyRetry();
        walker.waitForChoice();
        walker.picture(fmt::format("{}-kitchen", step));
        walker.chooseStep(step);
        walker.waitForPlay();
        walker.picture(fmt::format("{}-again", step));
        EXPECT_EQ(walker.play(OMELETTE_STEPS[step].hand), MINIGAMESCORE::GOOD);
        walker.leaveResult();
    }
    walker.waitForScene(DISH);
    EXPECT_EQ(coins(), 10 - 6 + 1) << "six retries, and the first perfect dish";
    EXPECT_EQ(zefaGameInfo::GetSave_RecipeResult(OMELETTE), 100);

    EXPECT_EQ(walker.serve(), 3u) << "first recipe, first gold, first guest";
}

TEST(Ways, lookingAtADishChangesNothing)
{
    Walker walker(haveEverything);

    walker.book.start(OMELETTE, LOOK);
    walker.lookAndReturn();
    walker.book.startPair(OMELETTE, RECIPE_NO_DEF::_002, LOOK);
    walker.lookAndReturn();
    EXPECT_EQ(coins(), 10);
}

TEST(Ways, aRecipeOrPracticeThatIsGivenUpLeavesNothingBehind)
{
    Walker walker(haveTenCoins);

    for (const eCOMBI_SELECT_BUTTON choice : {PARCTICE, MAKE, PARCTICE, MAKE}) {
        walker.book.start(OMELETTE, choice);
        walker.waitForChoice();
        EXPECT_EQ(zefaGameInfo::GET_MGCURNO(), 0);
        walker.skipStep(0);
        walker.skipStep(choice == MAKE ? 1 : 5);
        walker.waitForChoice();
        walker.press(Key::BACK);
        walker.waitForScene(BookReader::SCENE);
    }
    EXPECT_EQ(zefaGameInfo::GetSave_RecipeResult(OMELETTE), zefaGameInfo::RECIPE_RESULT_NONE);
    EXPECT_EQ(coins(), 10);
}

TEST_P(EveryScene, opensAloneAndCanBeDrawn)
{
    const std::vector<std::string> files = filesBelow("scenes/");
    ASSERT_GT(files.size(), 30u);
    for (size_t i = GetParam(); i < files.size(); i += SHARES) {
        const std::string& file  = files[i];
        const std::string  scene = file.substr(0, file.find('.'));
        if (file != scene + ".yaml") continue;

        EXPECT_TRUE(inOwnProcess([&] {
            openNowhere();
            Player player(scene, {.fps = 30, .screen = {426, 320}});
            player.wait(3);
            drawPicture(426, 320);
            if (!scene.ends_with("_Look")) expectToolsInThePlayersColours();    // those show models as they are made
            return 0;
        })) << scene;
    }
}

INSTANTIATE_TEST_SUITE_P(, EveryScene, testing::Range(0, SHARES));
