// From the guest's wishes through the kitchen to the present, and on to the next day.
#include "engine/world/Clock.hpp"
#include "engine/world/Scenes.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include "tests/game/Menu/Quest/QuestRecord.hpp"
#include "tests/player/BookReader.hpp"
#include "tests/player/FrontDoor.hpp"
#include "tests/player/RecipeCook.hpp"

namespace {

using Quests = Quest_PatternTbl;

// The two visits are only sixteen hours apart, but midnight lies between them, and that makes the
// second a new day.
constexpr Date MONDAY{2024, 3, 11, 16}, TUESDAY{2024, 3, 12, 8};

int openColours()
{
    int colours = 0;
    for (int tool = 0; tool < int(eTOOL_CHG_COLOR_DEF::MAX); ++tool)
        colours += GameSecret_Item::GetItem_ToolColorMax(eTOOL_CHG_COLOR_DEF(tool));
    return colours;
}

// With three stars, and served: that fulfils any quest but those for a pair.
void cookAndServe(RecipeCook& cook, RECIPE_NO_DEF recipe)
{
    FrontDoor door(cook);
    BookReader(cook).start(recipe);
    // Skips through the steps in order, as many as the recipe has, so that the kitchen ends on the
    // result screen by itself.
    for (int step = 0; step < zefaGameInfo::GetRecipeMGCnt(recipe); ++step) cook.skipStep(step);

    cook.waitForScene("Menu_RecipeResult");
    door.choose("Buttons/Serve", "Menu_OrderResult");
    cook.wait(3);
    cook.tap("Cloche");
    door.press("Next");

    cook.waitFor("the way back", [] { return sceneName() != "Menu_OrderResult"; });
    while (!cook.waitUpTo(8, [] { return sceneName() == BookReader::SCENE; })) door.press("Go");    // a new trophy
}

}

// The first set gives a recipe, the fifth a colour.
struct ThreeWishes : testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(, ThreeWishes, testing::Values(0, 4));

TEST_P(ThreeWishes, comeTrueAndThePresentIsStillThereTomorrow)
{
    const int     set = GetParam();
    RecordsFolder folder;
    // The first day runs as an earlier game whose records stay in the folder. What the second day
    // finds must therefore have been saved, not just kept in memory.
    ASSERT_TRUE(inEarlierRun([&] {
        supplyDate(MONDAY);
        const auto haveDoneEarlierSets = [&] {
            // For set 4, set 3 is stored as done and the visit moves on from there. Set 0 needs no
            // record, as it comes first.
            if (set > 0) QuestRecord{set - 1, {5, 5, 5}}.write();
        };
        RecipeCook cook(BookReader::SCENE, {.before = haveDoneEarlierSets});
        BookReader(cook).answerQuests();

        for (int wish = 2; !Quests::IsClear(); --wish) {
            // One play can fulfil several quests at once, so a wish that is already clear is not
            // cooked again.
            if (Quests::IsClear(wish)) continue;
            cookAndServe(cook, RECIPE_NO_DEF(Quests::GetSaveSelectRecipeMain(wish)));
            // Each round must settle its wish. Otherwise the count would run below 0 while the set
            // is still open.
            ASSERT_TRUE(Quests::IsClear(wish));
        }
        cook.strip("ticks", 0.5f);
        cook.waitFor("Stage");
        cook.wait(1.6f);
        cook.picture("present");
        BookReader(cook).answerQuests();
        EXPECT_FALSE(findObject("Quests")->need<task_SpriteButton>()->IsStart()) << "nothing is left to wish for today";
    }));
    folder.reopen();

    supplyDate(TUESDAY);
    Player player(BookReader::SCENE);
    // The set decides the present: after set 0 recipe 52 is open and the colours are still the six
    // of the start; after set 4 there are seven colours and the recipe stays locked.
    EXPECT_EQ(zefaGameInfo::IsRecipeOpenCntlEx(RECIPE_NO_DEF::_052), set == 0);
    EXPECT_EQ(openColours(), set == 0 ? 6 : 7);
    // One coin for each of the three wishes; other coins may have been added.
    EXPECT_GE(zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(), 3);

    BookReader(player).receiveNewDay();
    player.waitFor("introduction(Clone)");
    EXPECT_EQ(Quests::GetSaveNowQuest(), set + 1);
}

TEST(QuestAnswer, aLateYesOutlivesTheGame)
{
    RecordsFolder folder;
    ASSERT_TRUE(inEarlierRun([] {
        supplyDate(MONDAY);
        Player     player(BookReader::SCENE);
        BookReader reader(player);
        reader.answerQuests(false);
        // The no has closed the board without accepting, so the button is the way back to the same
        // set on the same day.
        reader.press("Quests");
        reader.answerQuests(true);
    }));
    folder.reopen();

    // Still Monday, so no new day can offer the set again: the acceptance must come from the
    // records.
    supplyDate(MONDAY);
    Player player(BookReader::SCENE);
    EXPECT_TRUE(Quests::IsNeedCheck());
}
