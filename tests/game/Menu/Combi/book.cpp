// The recipe book, as a player meets it.
#include "engine/look/Renderer.hpp"
#include "engine/touch/Collider.hpp"
#include "engine/world/Clock.hpp"
#include "engine/world/Scenes.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Combi/task_BookYaji.hpp"
#include "game/Menu/Combi/task_CombiMenu.hpp"
#include "game/Menu/Combi/task_CombiPage.hpp"
#include "game/Menu/Combi/task_CombiSubMenu.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/Menu/Quest/Quest_PatternTbl.hpp"
#include "game/core/ktCard.hpp"
#include "game/core/ktFontText.hpp"
#include "game/core/ktTextManager.hpp"
#include "game/core/server/ktFileIO_ServerTbl.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/kitchen/ZefaMessage.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include "tests/player/BookReader.hpp"
#include "tests/player/TestServer.hpp"

namespace {

using enum eZEFACOMMENT;
using Button = eCOMBI_SELECT_BUTTON;
using Recipe = RECIPE_NO_DEF;

constexpr Recipe STEAK = Recipe::_001, PIZZA = Recipe::_002, OMELETTE = Recipe::_003, CUPCAKES = Recipe::_008;
constexpr Recipe PUDDING = Recipe::_055;    // a discovery, on the second page
constexpr Recipe RAMEN   = Recipe::_059;    // on the sixth

PlayerSetUp visit(std::function<void()> record, PlayerSetUp playing)
{
    playing.before = [record] {
        BookReader::haveVisitedToday();
        if (record) record();
    };
    return playing;
}

// A player who has the book before him.
struct AtBook : Player, BookReader {
    explicit AtBook(std::function<void()> record = {}, PlayerSetUp playing = {})
        : Player(SCENE, visit(record, playing)), BookReader(static_cast<Player&>(*this))
    {
        waitUntilReady();
    }

    using BookReader::press;

    void waitToLeaveFor(MENUCHOICE_MODE scene)
    {
        waitFor(
            fmt::format("the way to {}", nameOf(scene)), [=] { return _MenuSystem::GET_MENU_CHOICE_MODE() == scene; }, 6);
    }

    void comeBack()
    {
        const auto before = scene();
        waitFor("the book to be left", [&] { return !before && !_MenuSystem::IS_MENU_SELECT_FLG(); });
        _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::MGSELECT, MENUCHOICE_MODE::MN_COMBI);
        waitFor("the book", [] { return book() && page(); });
    }
};

void twoCooked()
{
    BookReader::haveCooked(OMELETTE, 100);
    BookReader::haveCooked(STEAK, 70);
}

void muchCooked()
{
    const struct {
        Recipe      recipe;
        int         score;
        RESULT_PAPA verdict;
    } dishes[] = {
        {STEAK, 100, RESULT_PAPA::GOOD},  {OMELETTE, 100, RESULT_PAPA::GOOD},       {CUPCAKES, 100, RESULT_PAPA::NORMAL},
        {PIZZA, 70, RESULT_PAPA::NORMAL}, {Recipe::_013, 40, RESULT_PAPA::BAD},     {Recipe::_024, 10, RESULT_PAPA::BAD_ZERO},
        {RAMEN, 70, RESULT_PAPA::GOOD},   {Recipe::_007, 100, RESULT_PAPA::NORMAL},
    };
    for (const auto& dish : dishes) {
        BookReader::haveCooked(dish.recipe, dish.score);
        zefaGameInfo::SetSave_PapaResult(dish.recipe, Recipe::NONE, dish.verdict);
    }
    for (const Recipe recipe : {STEAK, OMELETTE}) zefaGameInfo::SetSave_DifficultyClear(MG_RANK_DEF::NORMAL, recipe, Recipe::NONE);
    zefaGameInfo::SetSave_DifficultyClear(MG_RANK_DEF::HARD, STEAK, Recipe::NONE);
    zefaGameInfo::SetCombi_SaveData(OMELETTE, STEAK, 100);
    zefaGameInfo::SetSave_PapaResult(OMELETTE, STEAK, RESULT_PAPA::NORMAL);
    zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(27);
}

// Only these are open, in this order, and the login bonus has nothing to give.
void onlyOpen(const List<Recipe>& recipes)
{
    for (int recipe = 1; recipe < int(Recipe::MAX); ++recipe) zefaGameInfo::SetSave_RecipeOpen(Recipe(recipe), 0);
    for (int order = 0; const Recipe recipe : recipes) zefaGameInfo::SetSave_RecipeOpen(recipe, ++order);
}

bool says(eZEFACOMMENT comment)
{
    const auto bubble = findComponent<ZefaMessage>();
    return bubble && bubble->object->getBelow<ktFontText>()->text == ktTextManager::GetTextZefaMessage(int(comment));
}

List<Ref<Renderer>> pictures(const Ref<Object>& tree, std::string_view name)
{
    List<Ref<Renderer>> found = tree->getAllBelow<Renderer>(Among::ACTIVE);
    std::erase_if(found, [&](const Ref<Renderer>& one) { return !one->sprite || !one->sprite->name.starts_with(name); });
    return found;
}

int count(const Ref<Object>& tree, std::string_view name) { return int(pictures(tree, name).size()); }

}

// ---- Pages

TEST(RecipeBook, pagesTurnBothWaysAndStopAtTheCovers)
{
    AtBook player;
    EXPECT_TRUE(says(MESS_ZEFA_U010));
    EXPECT_EQ(count(player.book()->object, "page-"), 7);
    player.wait(1);
    player.picture("fresh");

    player.turn(-1);
    EXPECT_EQ(player.book()->GetPageNo(), 0);

    player.strip("turn", 0.05f);
    player.turn();
    player.strip("further");
    EXPECT_TRUE(player.card(PUDDING));
    EXPECT_TRUE(says(MESS_ZEFA_U640));
    EXPECT_EQ(findComponents<task_CombiPage>().size(), 1u);
    EXPECT_EQ(pictures(player.book()->object, "page-here")[0]->object->position.x, -60);

    player.turn(6);
    EXPECT_EQ(player.book()->GetPageNo(), 6);
    EXPECT_EQ(player.page()->GetIcons().size(), 2u);

    player.stroke(player.book()->m_objTouch_C, 90, 100);
    player.waitUntilReady();
    EXPECT_EQ(player.book()->GetPageNo(), 5) << "straight up leads back";
}

TEST(RecipeBook, theHintArrowComesBackTenSecondsAfterATouch)
{
    AtBook     player;
    const auto arrow = player.book()->m_compYaji->m_objYaji;
    EXPECT_TRUE(arrow->active());

    player.turn();
    player.wait(9);
    EXPECT_FALSE(arrow->active());
    player.wait(1.5f);
    EXPECT_TRUE(arrow->active());
}

TEST(RecipeBook, itsArrowsTurnThePagesToo)
{
    AtBook     player;
    const auto pageAfter = [&](const Ref<Object>& arrow) {
        player.tap(arrow);
        player.frames(3);
        player.waitUntilReady();
        return player.book()->GetPageNo();
    };
    const auto arrows = player.book()->m_compYaji;
    EXPECT_EQ(pageAfter(arrows->m_objOn), 1);
    EXPECT_EQ(pageAfter(arrows->m_objOn), 2);
    EXPECT_EQ(pageAfter(arrows->m_objBack), 1);
    EXPECT_EQ(pageAfter(arrows->m_objBack), 0);
    EXPECT_EQ(pageAfter(arrows->m_objBack), 0);
}

struct BookSize {
    List<Recipe> open;
    int          pages, onFirstPage;
};
class RecipeBookOf : public testing::TestWithParam<int> {};

TEST_P(RecipeBookOf, hasAPageForEverySixRecipesThatItPrints)
{
    using enum RECIPE_NO_DEF;
    const BookSize books[] = {
        {{}, 0, 0},
        {{_001, _002, _003, _004, _005, _006}, 1, 6},
        {{_001, _002, _003, _004, _005, _006, _007}, 2, 6},
        // One is printed only when it has been found, one never: nobody knows its dish. They make no empty page.
        {{_001, _052, _061, _002, _003, _004, _005, _006}, 1, 6},
    };
    const BookSize& size = books[GetParam()];
    AtBook          player([&] { onlyOpen(size.open); });

    EXPECT_EQ(count(player.book()->object, "page-"), size.pages);
    EXPECT_EQ(std::ssize(player.page()->GetIcons()), size.onFirstPage);
    EXPECT_EQ(player.book()->m_compYaji->m_objYaji->active(), size.pages > 1);
}

INSTANTIATE_TEST_SUITE_P(Sizes, RecipeBookOf, testing::Range(0, 4));

TEST(RecipeBook, cardsShowWhatWasEarned)
{
    AtBook player(muchCooked);
    player.wait(1);
    player.picture("rich");

    const struct {
        Recipe      recipe;
        int         stars, hearts;
        const char *card, *badge;
    } cards[] = {
        {STEAK, 3, 3, "card-made", "cleared-hard"}, {OMELETTE, 3, 3, "card-made", "cleared-normal"}, {PIZZA, 2, 2, "card-made", nullptr},
        {Recipe::_013, 1, 1, "card-made", nullptr}, {Recipe::_036, 0, 0, "card-new", nullptr},
    };
    for (const auto& c : cards) {
        SCOPED_TRACE(nameOf(c.recipe));
        const Ref<Object> card = player.card(c.recipe);
        EXPECT_EQ(count(card, "star-full"), c.stars);
        EXPECT_EQ(count(card, "heart-full"), c.hearts);
        EXPECT_EQ(count(card, "card-"), 1);
        EXPECT_EQ(count(card, c.card), 1);
        EXPECT_EQ(count(card, c.badge ? c.badge : "cleared"), c.badge != nullptr);
    }
    EXPECT_LT(pictures(player.card(CUPCAKES), "cleared-normal")[0]->colour.r, 1) << "perfect on EASY only";
    EXPECT_EQ(player.book()->m_compFontTex_ZefaCoin->text, "27");
}

TEST(RecipeBook, aCoveredDishCannotBePicked)
{
    AtBook player;
    player.pick(PUDDING);
    EXPECT_FALSE(player.subMenu());
    EXPECT_TRUE(says(MESS_ZEFA_U420));
    player.wait(1);
    player.picture("covered");
}

// ---- News

TEST(RecipeBook, aDiscoveryIsShownOnItsPageAndOnlyOnce)
{
    // The sixth that is printed, though the seventh in the order of opening.
    Player     player(BookReader::SCENE, {.before = [] {
                      onlyOpen({STEAK, Recipe::_052, PIZZA, OMELETTE, CUPCAKES, RAMEN, PUDDING, Recipe::_004});
                      GameSecret::Set_Quest_RecipeOpen(PUDDING);
                      _MenuSystem::SET_NEW_QUEST_RECIPENO(PUDDING);
                      _MenuSystem::SET_MENU_PAGE_NO_EX(Menu_Combi::PAGE_NO_00, 1);
                  }});
    BookReader reader(player);
    player.waitFor("covered-dish");
    player.strip("discovery");
    ASSERT_TRUE(reader.card(PUDDING));
    EXPECT_EQ(count(reader.card(PUDDING), "icon_RCP"), 0);

    player.waitFor("Zefa's joy", [] { return says(MESS_ZEFA_U190); });
    reader.waitUntilReady();
    EXPECT_EQ(count(reader.card(PUDDING), "icon_RCP"), 1);

    reader.turn();
    reader.turn(-1);
    EXPECT_EQ(count(reader.card(PUDDING), "covered-dish"), 0);
    reader.pick(PUDDING);
    EXPECT_TRUE(reader.subMenu());
}

TEST(RecipeBook, aNewDayBringsAStampAndTheSeventhOpensTheBoxOnThePage)
{
    constexpr Recipe CHOWDER = Recipe::_014;
    supplyDate(Date{2025, 3, 10});
    AtBook player([] { GameSecret::Set_LoginBonus_RecipeOpen(Recipe::_011); });
    player.pick(CHOWDER);
    EXPECT_EQ(count(player.card(CHOWDER), "gift"), 1);
    player.picture("gift");

    zefaSaveData::getZefaSAVEdata().m_strLoginBonus.m_iStampCnt = 6;
    Quest_PatternTbl::SetFullOpenData();
    supplyDate(Date{2025, 3, 11});
    player.start(STEAK);
    player.comeBack();
    EXPECT_EQ(count(player.card(CHOWDER), "gift"), 1);
    player.strip("seventh", 0.8f);
    player.waitFor(
        "Zefa's joy", [] { return says(MESS_ZEFA_U190); }, 60);
    EXPECT_EQ(count(player.card(CHOWDER), "icon_RCP"), 1);

    player.pick(CHOWDER);
    EXPECT_TRUE(player.subMenu());
}

TEST(RecipeBook, aNewDayBringsCoinsToThePoorWhenAllStampsAreGiven)
{
    for (const auto& [coins, afterwards] : {std::pair{9, 12}, {10, 10}}) {
        supplyDate(Date{2025, 3, 10});
        Player player(BookReader::SCENE, {.before = [coins] {
                          GameSecret::Set_RecipeOpen(GameSecret::LOGINBONUS_PACK);
                          Quest_PatternTbl::SetFullOpenData();
                          zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(coins);
                      }});
        if (coins == 9) player.strip("present", 0.4f);
        BookReader(player).waitUntilReady();
        EXPECT_EQ(BookReader::book()->m_compFontTex_ZefaCoin->text, std::to_string(afterwards));
    }
}

// ---- The sub-menu

class RecipeBookByHand : public testing::TestWithParam<int> {};

TEST_P(RecipeBookByHand, startsTheOmelette)
{
    const struct {
        PlayerSetUp       playing;
        Button            button;
        MENU_MODE_SUB_DEF mode;
    } walks[] = {
        {{}, Button::MAKE, MENU_MODE_SUB_DEF::RECIPE},
        {{.withMouse = true}, Button::PARCTICE, MENU_MODE_SUB_DEF::PRACTICE},
        {{.hand = Hand::child(), .fps = 30, .screen = {852, 640}}, Button::MAKE, MENU_MODE_SUB_DEF::RECIPE},
    };
    const auto& walk = walks[GetParam()];
    AtBook      player({}, walk.playing);
    player.turn();
    player.pick(OMELETTE);
    EXPECT_TRUE(says(MESS_ZEFA_U690));
    player.wait(0.6f);
    player.picture("sub-menu");

    player.choose(walk.button);
    player.wait(0.7f);
    EXPECT_TRUE(says(MESS_ZEFA_U520));
    player.picture("loading");
    player.waitForScene("Menu_GameSelect", 5);
    EXPECT_EQ(zefaGameInfo::MG_GET_RECIPENO(), OMELETTE);
    EXPECT_EQ(zefaGameInfo::GET_MENU_MODE_SUB(), walk.mode);
    EXPECT_TRUE(Menu_GameSelect::IsRecipeModel());
}

INSTANTIATE_TEST_SUITE_P(Hands, RecipeBookByHand, testing::Range(0, 3));

class RecipeBookWithMouse : public testing::TestWithParam<bool> {};

TEST_P(RecipeBookWithMouse, everyButtonIsLargeAndGivesWayAtOnce)
{
    AtBook     player(muchCooked, {.screen = {852, 640}, .withMouse = GetParam()});
    const auto tryAll = [&](const List<Ref<task_SpriteButton>>& buttons) {
        for (const auto& button : buttons) {
            if (!button->object->active() || !button->GetObj_Off()->active()) continue;
            const vec2 size = button->object->need<FlatBox>()->size * abs(vec2(button->object->worldScale()));
            EXPECT_GE(std::min(size.x, size.y), 80) << button->object->name;

            player.touch(button);
            EXPECT_EQ(button->GetButtonTouchStatus(), TOUCH_STATE_DEF::BEGAN) << button->object->name;
            player.moveTo({800, 250}, 60000);    // off it in one leap, so that nothing is chosen and no page turns
            player.lift();
            player.frames(2);
        }
    };
    tryAll(player.scene()->object->getAllBelow<task_SpriteButton>());
    player.pick(OMELETTE);
    tryAll(player.scene()->object->getAllBelow<task_SpriteButton>());
}

INSTANTIATE_TEST_SUITE_P(OrFinger, RecipeBookWithMouse, testing::Bool());

TEST(RecipeBook, refusesToShowOrCombineWhatWasNeverMade)
{
    AtBook     player([] { BookReader::haveCooked(STEAK, 70); });
    const auto zefa = zefaControl::Get_compZefaControl();
    player.pick(OMELETTE);
    const auto eyes = zefa->GetAnim_ZefaControl_Eye();

    for (const Button closed : {Button::LOOK, Button::COMBI}) {
        player.choose(closed);
        EXPECT_EQ(player.subMenu()->GetSelectButton(), Button::NONE);
        EXPECT_EQ(zefa->GetAnim_ZefaControl_Eye(), eZEFA_ANIM_EYE_DEF::MG_FAIL);
    }
    player.wait(3.2f);
    EXPECT_EQ(zefa->GetAnim_ZefaControl_Eye(), eyes) << "also after two refusals";

    player.stepBack();
    player.start(STEAK, Button::COMBI);
    EXPECT_EQ(player.subMenu()->GetSelectButton(), Button::NONE) << "one dish makes no pair";

    player.choose(Button::LOOK);
    player.waitToLeaveFor(MENUCHOICE_MODE::RESULT);
    EXPECT_EQ(zefaGameInfo::MG_GET_RECIPENO(), STEAK);
    EXPECT_EQ(zefaGameInfo::GET_MENU_MODE_SUB(), MENU_MODE_SUB_DEF::NONE);
}

TEST(RecipeBook, offersTheDifficultiesThatARecipeHasEarned)
{
    using enum MG_RANK_DEF;
    AtBook player(muchCooked);

    const struct {
        Recipe            recipe;
        List<MG_RANK_DEF> ranks;    // on opening, and after each touch
    } cases[] = {
        {OMELETTE, {HARD, EASY, NORMAL, HARD}},
        {CUPCAKES, {NORMAL, EASY, NORMAL}},
        {PIZZA, {EASY, EASY}},
    };
    for (const auto& c : cases) {
        zefaGameInfo::SET_MG_RANK(HARD);
        player.pick(c.recipe);
        for (const MG_RANK_DEF rank : c.ranks) {
            EXPECT_EQ(zefaGameInfo::GET_MG_RANK(), rank) << nameOf(c.recipe);
            EXPECT_EQ(count(player.subMenu()->object, fmt::format("difficulty-{}-on", int(rank))), 1);
            player.changeDifficulty();
        }
        player.stepBack();
    }
}

// ---- Pairs

TEST(RecipeBook, putsTwoCookedRecipesTogetherAndComesBackToThem)
{
    AtBook player(twoCooked);
    player.start(OMELETTE, Button::COMBI);
    player.waitUntilReady();
    player.frames();
    EXPECT_TRUE(says(MESS_ZEFA_U400));
    EXPECT_EQ(player.page()->GetIcons().size(), 1u) << "neither itself nor what was never made";

    player.stepBack();
    EXPECT_TRUE(says(MESS_ZEFA_U510));
    player.choose(Button::COMBI);
    player.pick(STEAK);
    player.stepBack();
    EXPECT_EQ(count(player.book()->object, "difficulty-1"), 1);

    player.start(STEAK);
    player.waitForScene("Menu_GameSelect");
    EXPECT_TRUE(zefaGameInfo::CHK_MENU_MODE_COMBI());
    EXPECT_EQ(zefaGameInfo::MG_GET_RECIPENO_MAIN(), OMELETTE);
    EXPECT_EQ(zefaGameInfo::MG_GET_RECIPENO_SUB(), STEAK);

    player.comeBack();
    EXPECT_EQ(player.book()->IsCombiMode(), eCM_TYPE::PAGE01);
    player.stepBack();
    player.stepBack();
    player.press("Return");
    player.waitToLeaveFor(MENUCHOICE_MODE::MAIN);
}

TEST(RecipeBook, showsAPairThatWasMade)
{
    AtBook player(muchCooked);
    player.startPair(OMELETTE, STEAK, Button::LOOK);
    player.waitToLeaveFor(MENUCHOICE_MODE::RESULT);
    EXPECT_EQ(zefaGameInfo::MG_GET_RECIPENO(), Recipe::COMBI);
    EXPECT_EQ(zefaGameInfo::GET_MENU_MODE_SUB(), MENU_MODE_SUB_DEF::NONE);
}

TEST(RecipeBook, withACustomersButtonOffersHisPairToBeCooked)
{
    AtBook     player(twoCooked);
    const auto book             = player.book();
    book->m_compSpButtonPapa    = copy(loadTemplate("buttons/round-help"), book->object, {-160, -280, 0})->need<task_SpriteButton>();
    book->m_eRecipeNo_Main_Papa = OMELETTE;
    book->m_eRecipeNo_Sub_Papa  = STEAK;
    book->m_compSpButtonPapa->SetButtonAnimIn();
    book->SetTouchOn(true);
    player.wait(0.5f);

    player.tap(book->m_compSpButtonPapa);
    player.wait(0.5f);
    EXPECT_FALSE(player.button(Button::LOOK)->object->active());
    player.stepBack();
    EXPECT_EQ(book->IsCombiMode(), eCM_TYPE::PAGE00);

    player.tap(book->m_compSpButtonPapa);
    player.wait(0.5f);
    player.choose(Button::MAKE);
    EXPECT_EQ(book->GetNextScene(), Button::COMBI);
}

// ---- Leaving and coming back

TEST(RecipeBook, opensAgainAtThePageThatWasLeft)
{
    AtBook player;
    player.start(RAMEN);
    player.comeBack();
    player.waitUntilReady();
    EXPECT_EQ(player.book()->GetPageNo(), 5);
    EXPECT_EQ(count(player.card(RAMEN), "icon_RCP"), 1) << "after its pop";
}

class RecipeBookButton : public testing::TestWithParam<int> {};

TEST_P(RecipeBookButton, leadsToItsMenu)
{
    const std::pair<const char*, MENUCHOICE_MODE> ways[] = {
        {"Trophies", MENUCHOICE_MODE::JISSEKI},
        {"Challenges", MENUCHOICE_MODE::CHALLENGE},
        {"Colours", MENUCHOICE_MODE::TOOL_COLOR_CHANGE},
    };
    AtBook player;
    player.press(ways[GetParam()].first);
    player.tap(player.card(OMELETTE));
    player.wait(0.5f);
    EXPECT_FALSE(player.subMenu()) << "the book no longer answers";
    player.waitToLeaveFor(ways[GetParam()].second);
}

INSTANTIATE_TEST_SUITE_P(Side, RecipeBookButton, testing::Range(0, 3));

TEST(RecipeBook, theReturnButtonCountsThoughAnotherFingerIsOnACard)
{
    AtBook player;
    player.touch("Return");
    player.touch(player.card(OMELETTE), 1);
    player.lift();
    player.frames(3);
    player.lift(1);
    player.wait(0.3f);
    EXPECT_FALSE(player.subMenu());
    player.waitToLeaveFor(MENUCHOICE_MODE::MAIN);
}

TEST(RecipeBook, tellsOnceThatNothingCanBeStored)
{
    const RecordsFolder folder;
    folder.refuse(ktCard::PLAYER_PREFS_NAME);
    Player     player(BookReader::SCENE, visit({}, {}));
    BookReader reader(player);

    player.waitFor("answer");
    player.wait(1);
    player.picture("box");
    player.tap("answer");
    reader.waitUntilReady();

    loadScene(BookReader::SCENE);
    player.frames(3);
    reader.waitUntilReady();
}

// ---- Packages

class RecipeBookWithServer : public testing::Test {
protected:
    // The first game of the hamburger steak, and its onion.
    const std::string scene   = std::string(zefaGameFunc::GetGameFuncTbl(GAME_NO_DEF::_160)->m_strGameLevel);
    const std::string package = packageOf({{scene, "{like: MG/soon/MG_Soon}"}, {"MENU_GameSelect_160_00", "{cast: yes}"}});

    Ref<TestServer> server = TestServer::open();
    PlayerSetUp     playing{.game = {.server = server->address()}};

    RecipeBookWithServer() { ktFileIO_ServerTbl::getFileServerTbl() = {{scene, Checksum{package.size(), digestOf(package)}}}; }

    static void closeErrorBox(AtBook& player, float limit)
    {
        player.waitFor("answer", limit);
        player.wait(0.5f);
        player.picture("error");
        player.tap("answer");
        player.waitUntilReady();
    }
};

TEST_F(RecipeBookWithServer, aFailedDownloadLeavesNothingBehind)
{
    server->answers[".pack"] = {.status = 500};
    AtBook player({}, playing);
    player.start(STEAK);
    closeErrorBox(player, 10);
    EXPECT_EQ(findComponents<task_CombiMenu>().size(), 1u);

    const size_t asked = server->asked.size();
    player.press("Return");
    player.waitToLeaveFor(MENUCHOICE_MODE::MAIN);
    EXPECT_EQ(server->asked.size(), asked) << "leaving is not the start of a play";
}

TEST_F(RecipeBookWithServer, aStalledDownloadIsGivenUpAndCanBeTriedAgain)
{
    server->answers[".pack"] = {.body = package, .bytesPerFrame = 0};
    AtBook player({}, playing);
    player.start(STEAK);
    player.wait(30);
    EXPECT_TRUE(says(MESS_ZEFA_U520));
    closeErrorBox(player, 40);

    server->answers[".pack"] = {package};
    player.start(STEAK);
    player.waitForScene("Menu_GameSelect");
}

TEST_F(RecipeBookWithServer, aDownloadCanBeLeftByKeyAndByButton)
{
    server->answers[".pack"] = {.body = package, .bytesPerFrame = 0};
    AtBook     player({}, playing);
    const auto leaveBy = [&](const std::function<void()>& way) {
        player.start(STEAK);
        player.wait(1);
        const float began = player.seconds();
        way();
        player.waitUntilReady();
        EXPECT_LT(player.seconds() - began, 10);
    };
    leaveBy([&] { player.Player::press(Key::BACK); });
    leaveBy([&] {
        player.waitFor("round-close(Clone)", 4);
        player.wait(0.5f);
        player.picture("close");
        player.tap("round-close(Clone)");
    });
}

// ---- Looks

class RecipeBookIn : public testing::TestWithParam<const char*> {};

TEST_P(RecipeBookIn, staysOnTheNarrowestScreen)
{
    AtBook     player(muchCooked, {.screen = {852, 640}, .game = {.language = GetParam()}});
    const auto look = [&](const char* name) {
        player.wait(0.8f);
        player.picture(name);
        for (const auto& text : findComponents<Text>()) {
            if (!text->object->active()) continue;
            const Bounds box = text->worldExtent();
            EXPECT_TRUE(box.low.x > -426 && box.high.x < 426) << name << ": " << text->text;
        }
    };
    look("pages");
    player.pick(CUPCAKES);
    look("recipe");
    player.stepBack();
    player.start(OMELETTE, Button::COMBI);
    player.waitUntilReady();
    look("partners");
    player.pick(STEAK);
    look("pair");
}

INSTANTIATE_TEST_SUITE_P(Language, RecipeBookIn, testing::Values("en", "de", "fr", "it", "es", "pt", "ja", "ko", "zh-Hans", "zh-Hant"));
