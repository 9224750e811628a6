// The quest board in the recipe book, as a player meets it.
#include "engine/content/Files.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/world/Clock.hpp"
#include "engine/world/Scenes.hpp"
#include "game/Common/tool/ToolColorTbl.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Combi/task_CombiMenu.hpp"
#include "game/Menu/DailyPresent/DailyPresent_Main.hpp"
#include "game/Menu/Quest/Quest_Child.hpp"
#include "game/Menu/Quest/Quest_Face.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/Table/zefaGameFunc.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/tasks/task_DispCoin.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/game/Menu/Quest/QuestRecord.hpp"
#include "tests/game/Menu/Result/Diner.hpp"
#include "tests/player/BookReader.hpp"
#include <set>

namespace {

using enum RECIPE_RANK_DEF;
using Quests = Quest_PatternTbl;
using Recipe = RECIPE_NO_DEF;
using Tool   = eTOOL_CHG_COLOR_DEF;

// Five plays for each of the three quests, enough for the sets used here to count as cleared.
const List<int> DONE{5, 5, 5};

Ref<Quest_Main>  board() { return findComponent<Quest_Main>(); }
Ref<Quest_Child> card(int idx) { return board()->object->getAllBelow<Quest_Child>()[idx]; }
int              coins() { return zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(); }

// Opens the board directly, without pressing through the book. With pat 0 it opens by itself as on
// a visit, with pat 1 as if by the button. The result may be empty when the board has nothing to
// show, so callers that can meet this case have to check it.
Ref<Quest_Main> open(int pat, bool isNewDay, Recipe loginRecipe = Recipe::NONE)
{
    return Quest_Main::Entry(loadTemplate("menu/quests/board"), findObject("Scene_2D_Com"), pat, zefaFunc_Menu::ReadZefa_RecipeIcon(), 0, 0,
                             0, Quest_Main::LoadPresent(), isNewDay, loginRecipe);
}

// The recipes that the set asks for when it is offered.
List<int> wishesOf(Player& player, int set)
{
    // Storing the set before this one as cleared makes the board move on when it opens on a new
    // day, and that is when the recipes are drawn. For set 0 the stored number is -1, the state
    // before the first set.
    QuestRecord{set - 1, DONE}.write();
    const Ref<Quest_Main> window = open(0, true);
    player.frames();
    window->Release();

    List<int> wishes;
    // A negative number means that the quest names no recipe in that place, so the list holds
    // between none and six entries.
    for (int idx = 0; idx < 3; ++idx)
        for (const int recipe : {Quests::GetSaveSelectRecipeMain(idx), Quests::GetSaveSelectRecipeSub(idx)})
            if (recipe >= 0) wishes.push_back(recipe);
    return wishes;
}

// Prepares a book whose daily news has already been seen. The record is written after
// haveVisitedToday, so it has the last word over what that leaves behind. A function that was
// already in playing.before is replaced.
PlayerSetUp today(std::function<void()> record, PlayerSetUp playing = {})
{
    playing.before = [record] {
        BookReader::haveVisitedToday();
        record();
    };
    return playing;
}

void waitForBoard(Player& player)
{
    // The board exists before it can be used: it must also be running, and the introduction must
    // have gone. The extra frames let it settle before a test looks or touches.
    player.waitFor("the quest board", [] { return board() && board()->IsExe() && !findComponent<Quest_Face>(); });
    player.frames(3);
}

}

TEST(QuestBoard, opensWhenItHasSomethingToTell)
{
    Player player;
    // clang-format off
    const struct { const char* what; QuestRecord record; int pat; bool isNewDay; Recipe login; const char* shows; } cases[] = {
        {"the first day",                  {.set = -1},         0, true,  {},           "introduction"},
        {"a new day after a cleared set",  {3, DONE},           0, true,  Recipe::_014, "introduction"},
        {"the same day",                   {3, DONE},           0, false, {},           "nothing"},
        {"a new day, the set still open",  {3},                 0, true,  {},           "close"},
        {"a new day, the set put off",     {.accepted = false}, 0, true,  {},           "answers"},
        {"the stamp card's news go first", {3},                 0, true,  Recipe::_014, "nothing"},
        {"a new day after the last set",   {47, DONE},          0, true,  {},           "nothing"},
        {"the button",                     {3},                 1, false, {},           "close"},
        {"the button without a set",       {.set = -1},         1, false, {},           "nothing"},
    };
    // clang-format on
    for (const auto& c : cases) {
        // Every case writes its own record first, because opening the board can move the saved set
        // on and would otherwise change the next case.
        c.record.write();
        const Ref<Quest_Main> window = open(c.pat, c.isNewDay, c.login);
        player.wait(1.5f);

        // The parts are joined without a gap, so a board that shows two things at once, such as
        // the introduction and the close button, matches none of the expected words.
        std::string shows = window ? "" : "nothing";
        if (findComponent<Quest_Face>()) shows += "introduction";
        if (window && window->m_cmpLinkedButton_Close->GetButtonTouchOn()) shows += "close";
        if (window && window->m_cmpLinkedButton_Yes->GetButtonTouchOn()) shows += "answers";
        EXPECT_EQ(shows, c.shows) << c.what;
        if (window) window->Release();
    }
}

TEST(QuestBoard, aNewSetBeginsUnansweredAndWishesForDifferentUntriedDishes)
{
    Player              player;
    const std::set<int> untried{int(Recipe::_002), int(Recipe::_019), int(Recipe::_059)};
    // Cooks what the table lists except three recipes and the rows marked m_bHakken, so that those
    // three are the ones a set for untried dishes has to find.
    for (const GAME_SECRET_TBL& row : GameSecret::getSecretTbl()) {
        if (row.m_eRecipeNo == Recipe::NONE) continue;
        if (!row.m_bHakken && !untried.contains(int(row.m_eRecipeNo))) BookReader::haveCooked(row.m_eRecipeNo, 80);
    }

    // The draw may differ from round to round, so one good result would prove little.
    for (int round = 0; round < 20; ++round) {
        const List<int> singles = wishesOf(player, 0);
        // Set 0 has three quests for single dishes, so the three untried recipes must appear,
        // whatever their order.
        EXPECT_EQ(std::set(singles.begin(), singles.end()), untried);

        // Set 13 asks for three pairs. Six different numbers show that no dish is used twice,
        // neither within a pair nor across the quests.
        const List<int> pairs = wishesOf(player, 13);
        EXPECT_EQ(std::set(pairs.begin(), pairs.end()).size(), 6);
        for (const int recipe : pairs) EXPECT_TRUE(zefaGameInfo::IsRecipeOpenCntlEx(Recipe(recipe))) << recipe;
    }
    // The records written by wishesOf were accepted and done; the set that follows must have taken
    // over neither the answer nor the counts.
    EXPECT_EQ(Quests::GetSaveIsOrder(), 0);
    EXPECT_FALSE(Quests::IsClear(0) || Quests::IsClear(1) || Quests::IsClear(2));
}

TEST(QuestBoard, wishesOnlyForWhatCanBeCooked)
{
    Player player;
    // Marks recipe 2 as not yet made. It must then stay out of the single dishes of set 0 as well
    // as the pairs of set 13.
    Diner::unmake(Recipe::_002);
    for (int round = 0; round < 20; ++round)
        for (const int set : {0, 13})
            for (const int recipe : wishesOf(player, set))
                EXPECT_TRUE(zefaGameInfo::IsRecipeBuilt(Recipe(recipe))) << set << ": " << recipe;
}

TEST(QuestBoard, cardsShowDishesPlaysAndWhatIsDone)
{
    const QuestRecord record{.set = 30, .counts = {0, 1, 3}, .mains = {3, 2, -1}, .seconds = {8, -1, -1}};    // pair, stars, serve four
    Player            player(BookReader::SCENE, today([&] { record.write(); }));
    BookReader(player).press("Quests");
    waitForBoard(player);
    player.picture("cards");

    // Puts what a card shows into one line: dish numbers, the plus sign of a pair, the number of
    // times, tick, coin, and last the width of the level bar. The dish number is what follows the
    // ninth character of the icon's name, so "icon_RCP_003" would give "003".
    const auto tells = [](int idx) {
        const Ref<Quest_Child> shown = card(idx);
        std::string            told;
        for (const Ref<Object>& part : shown->object->children())
            if (part->name.starts_with("icon_RCP")) told += part->name.substr(9) + ' ';
        if (shown->m_cmpLinkedText_Plus->object->shown()) told += shown->m_cmpLinkedText_Plus->m_compText->text + ' ';
        if (shown->m_cmpLinkedText_Max->object->shown()) told += "times " + shown->m_cmpLinkedText_Max->text + ' ';
        if (shown->m_objCheckObject->shown()) told += "tick ";
        if (shown->object->getBelow<task_DispCoin>()) told += "coin ";
        return told + fmt::format("{:.2f}", shown->object->need("level")->scale.x);
    };
    EXPECT_EQ(tells(0), "003 008 + coin 0.00");
    // One play was enough here: the bar is full, the tick is on and the coin has gone from the
    // card.
    EXPECT_EQ(tells(1), "002 tick 1.00");
    // Three of four servings are done, so the bar stands at 3 / 4 = 0.75. The quest names no dish,
    // hence no number in front.
    EXPECT_EQ(tells(2), "times 4 coin 0.75");
}

TEST(QuestBoard, paysOnlyForWhatTheLastPlayHasFulfilled)
{
    Player player(BookReader::SCENE, today([] {
                      // The play serves recipe 3 with a bad result. That fulfils the second quest;
                      // the first rises from 1 to 2 of 3, and the third wants stars for recipe 8.
                      // One coin is due, and the set stays open.
                      QuestRecord{.set = 12, .counts = {1, 0, 1}, .mains = {-1, 3, 8}}.write();    // three dishes, serve, stars
                      FinishedPlay{3, 0, BAD, true}.count();
                  }));
    EXPECT_EQ(coins(), 1) << "before the board shows it";
    // Checked in every frame from here on, since a present that flashes up briefly would be missed
    // by a single look at the end.
    player.eachFrame = [] { ASSERT_FALSE(findObject("Question", Among::ACTIVE)) << "there is no present yet"; };
    waitForBoard(player);
    // The coin is saved as soon as the play is counted, while the number in the book waits for the
    // board to hand it over. The two differ until the board has been answered.
    EXPECT_EQ(BookReader::book()->m_compFontTex_ZefaCoin->text, "0") << "the board still has to hand it out";
    BookReader(player).answerQuests();
    EXPECT_EQ(BookReader::book()->m_compFontTex_ZefaCoin->text, "1");
    EXPECT_EQ(coins(), 1) << "only once";
    // The news of the cleared quest is used up, so opening the board again has nothing to pay.
    EXPECT_EQ(_MenuSystem::GET_NEW_QUEST_CLEARNO(), -1);
}

// Runs once with touches and once with a mouse, as the parameter goes into withMouse.
struct QuestBoardWithMouse : testing::TestWithParam<bool> {};
INSTANTIATE_TEST_SUITE_P(, QuestBoardWithMouse, testing::Bool());

TEST_P(QuestBoardWithMouse, aSetThatWasPutOffIsAcceptedLater)
{
    Player     player(BookReader::SCENE, {.hand = Hand::child(), .screen = {852, 640}, .withMouse = GetParam()});
    BookReader reader(player);
    reader.answerQuests(false);
    EXPECT_FALSE(Quests::IsNeedCheck());

    reader.press("Quests");
    waitForBoard(player);
    // Both answers are pressed but not chosen: the finger slides 200 away before it lifts. The
    // board has to stay open and unanswered, or the real answer below would find nothing to press.
    for (const auto& button : {board()->m_cmpLinkedButton_Yes, board()->m_cmpLinkedButton_No}) {
        player.touch(button);
        player.frames();
        EXPECT_TRUE(button->GetObj_On()->active()) << "it gives way at once";
        player.moveBy({0, 200});
        player.lift();
        player.wait(0.5f);
    }
    reader.answerQuests(true);
    EXPECT_TRUE(Quests::IsNeedCheck());

    reader.press("Quests");
    // The same negative answer that put the set off earlier must not take back an acceptance.
    reader.answerQuests(false);
    EXPECT_TRUE(Quests::IsNeedCheck()) << "an accepted set is only closed";
}

// One run for each tool, so that each must be able to come up as the present.
struct QuestPresent : testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(, QuestPresent, testing::Range(0, int(Tool::MAX)));

TEST_P(QuestPresent, isTheToolInItsNewColourAndLeavesNothingBehind)
{
    const Tool tool = Tool(GetParam());
    Player     player(BookReader::SCENE, today([&] {
                      // The other tools get one more colour beforehand. As colours are dealt
                      // evenly, the one left behind is the tool that must be won.
                      for (int other = 0; other < int(Tool::MAX); ++other)
                          if (Tool(other) != tool) GameSecret_Item::SetItem_ToolColor(Tool(other));
                      // Two quests of the set are done and the first is open, so a single perfect
                      // play clears the set and brings the present.
                      QuestRecord{.set = 4, .counts = {0, 1, 1}, .mains = {-1, 3, 8}}.write();
                      FinishedPlay{3, 0, PERFECT}.count();
                  }));
    if (GetParam() == 0) player.strip("show", 0.4f);
    player.waitFor("Stage");
    player.wait(1.6f);
    player.picture("tool");

    // Index 1 is the first colour beyond the one a tool starts with. Its number, in two digits,
    // ends the name of the texture to look for.
    const std::string colour = fmt::format("_{:02}", ToolColorTbl::GetColorNumberFromIndex(tool, 1));
    bool              isWorn = false;
    // One part in that colour is enough, as a tool can have parts that keep their own texture.
    findObject("Stage")->forEach<Renderer>([&](Renderer& part) { isWorn |= part.texture && part.texture->name.ends_with(colour); });
    EXPECT_TRUE(isWorn);

    // A touch this soon after the present appears must not close the board; answerQuests then
    // waits and closes it properly.
    player.tap(board());
    player.frames(3);
    EXPECT_FALSE(board()->IsProcEnd()) << "a hasty finger does not take it away";
    BookReader(player).answerQuests();
    // The present brings its own stage, white board and glitter, which have to leave the scene
    // together with the board.
    EXPECT_FALSE(findObject("Stage") || findObject("Com_WhiteBoard(Clone)") || findObject("pPT_PT_AreaKira(Clone)"));
}

struct QuestWordsIn : testing::TestWithParam<const char*> {};
INSTANTIATE_TEST_SUITE_P(, QuestWordsIn, testing::Values("en", "de", "fr", "it", "es", "pt", "ja", "ko", "zh-Hans", "zh-Hant"));

TEST_P(QuestWordsIn, stayLargeAndOnTheNarrowestScreen)
{
    Player     player(BookReader::SCENE, {.screen = {852, 640}, .game = {.language = GetParam()}});
    // Takes a picture of a window and measures its visible texts, after a wait that lets it finish
    // moving in.
    const auto look = [&](const char* name, Ref<Object> window) {
        player.wait(1.5f);
        player.picture(name);
        for (const Ref<Text>& text : window->getAllBelow<Text>(Among::ACTIVE)) {
            const Bounds box = text->worldExtent();
            // The screen is 852 wide with its middle at 0, so a text has to stay between -426 and
            // 426.
            EXPECT_TRUE(box.low.x > -426 && box.high.x < 426) << text->text;
            // This is the size after the layout, which can be smaller than the one set on the text
            // when a long translation has to be fitted in.
            EXPECT_GE(layOut(*text).size, 24) << text->text;
        }
    };
    look("stamps", player.waitFor("card(Clone)"));
    BookReader(player).receiveNewDay();
    look("introduction", player.waitFor("introduction(Clone)"));
    BookReader(player).answerQuests(false);

    // The longest sentences: beside a pair of dishes, and on one line.
    for (const QuestRecord& record : {QuestRecord{3, {0, 0, 0}, {1, 2, 3}, {-1, -1, 8}, false}, QuestRecord{18, {1, 0, 2}}}) {
        // The first record is not yet accepted and shows its dishes with the two answers; the
        // second is accepted and shows counts. Closing with a no leaves each as it was, so the
        // next record starts from a closed board.
        record.write();
        BookReader(player).press("Quests");
        waitForBoard(player);
        look(record.accepted ? "counts" : "dishes", board()->object);
        BookReader(player).answerQuests(false);
    }
    look("coins", DailyPresent_Main::Entry(loadTemplate("menu/daily-present"), BookReader::scene()->object, 0, 0, 0)->object);
}
