// The main road, touching only what a player sees. With PICTURES set it leaves a picture of every screen on the way.
#include "game/Menu/Common/MenuScene.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include "tests/game/MG/OmeletteSteps.hpp"
#include "tests/player/BookReader.hpp"
#include "tests/player/FrontDoor.hpp"
#include "tests/player/RecipeCook.hpp"
#include "tests/player/SideMenus.hpp"

namespace {

using enum eCOMBI_SELECT_BUTTON;

constexpr RECIPE_NO_DEF OMELETTE = RECIPE_NO_DEF::_003, NEXT_RECIPE = RECIPE_NO_DEF::_001;
constexpr Date          MONDAY{2027, 3, 1, 16}, TUESDAY{2027, 3, 2, 9};

int coins() { return zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(); }

void look(Player& player, std::string_view screen)
{
    player.wait(1.5f);
    player.picture(screen);
}

void cookOmelette(RecipeCook& cook)
{
    BookReader(cook).start(OMELETTE);
    cook.waitForChoice();
    cook.picture("kitchen");
    for (int step = 0; step < std::ssize(OMELETTE_STEPS); ++step)
        EXPECT_EQ(cook.cookStep(step, OMELETTE_STEPS[step].hand), MINIGAMESCORE::GOOD) << "step " << step;
    cook.waitForScene("Menu_RecipeResult");
}

// From the dish over the guest and the trophies back to the book. Answers how many trophies were won.
size_t serve(RecipeCook& cook)
{
    FrontDoor door(cook);
    cook.wait(20);
    cook.picture("dish");
    door.choose("Buttons/Serve", "Menu_OrderResult");
    cook.wait(2);
    cook.tap("Cloche");
    cook.waitFor("Next", 60);
    look(cook, "guest");
    door.press("Next");
    return TrophyVisitor(cook).receive().size();
}

void firstDay()
{
    supplyDate(MONDAY);
    RecipeCook cook("Consent");
    FrontDoor  door(cook);
    BookReader book(cook);

    look(cook, "consent");
    EXPECT_TRUE(door.agreeIfAsked());
    cook.wait(2);
    look(cook, "title");
    EXPECT_GT(door.hearIntroduction(), 0);
    look(cook, "top-menu");
    door.choose("Cook", BookReader::SCENE);
    book.answerQuests();
    look(cook, "book");

    const int purse = coins();
    cookOmelette(cook);
    EXPECT_GT(serve(cook), 0u);
    EXPECT_GT(coins(), purse);
    book.waitUntilReady();
    Preferences::setNumber("coins on Monday", coins());
    Preferences::flush();

    // The window is closed over a half-cooked dish.
    book.start(NEXT_RECIPE);
    cook.skipStep(0);
    cook.waitForChoice();
}

}

TEST(WholeDay, whatWasEarnedIsThereTomorrow)
{
    const RecordsFolder folder;
    ASSERT_TRUE(inEarlierRun(firstDay));
    folder.reopen();

    supplyDate(TUESDAY);
    RecipeCook cook("Consent");
    FrontDoor  door(cook);
    BookReader book(cook);
    EXPECT_FALSE(door.agreeIfAsked());
    EXPECT_EQ(door.hearIntroduction(), 0);
    EXPECT_EQ(coins(), Preferences::number("coins on Monday"));
    EXPECT_EQ(zefaGameInfo::getRecipeScore_Save(OMELETTE), 100);
    EXPECT_EQ(zefaGameInfo::GetSave_PapaResult(OMELETTE, RECIPE_NO_DEF::NONE), RESULT_PAPA::GOOD);
    EXPECT_EQ(zefaGameInfo::getRecipeScore_Save(NEXT_RECIPE), 0);

    door.choose("Cook", BookReader::SCENE);
    book.pick(OMELETTE);
    look(cook, "sub-menu");

    // Practice: any step, and it counts for nothing.
    book.choose(PARCTICE);
    EXPECT_EQ(cook.cookStep(1, crackEggs), MINIGAMESCORE::GOOD);
    cook.waitForChoice();
    door.goBack(BookReader::SCENE);
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_RECIPEMAKE(), 1);

    cookOmelette(cook);
    serve(cook);
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_RECIPEMAKE(), 2);

    book.start(NEXT_RECIPE);
    cook.waitForChoice();
    EXPECT_EQ(zefaGameInfo::GET_MGCURNO(), 0) << "a half-cooked dish starts anew";
}
