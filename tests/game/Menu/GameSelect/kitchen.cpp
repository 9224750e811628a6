#include "engine/look/Renderer.hpp"
#include "engine/look/Text.hpp"
#include "engine/net/PackageCache.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Hand_Common.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Common/task_ServerError.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Icon.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Item.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Locator.hpp"
#include "game/core/SysText.hpp"
#include "game/core/ktFontText.hpp"
#include "game/core/server/ktFileIO_ServerTbl.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/services/ktDialog.hpp"
#include "tests/player/RecipeCook.hpp"
#include "tests/player/TestServer.hpp"
#include <set>

namespace {

using enum RECIPE_LC_MG_DEF;
using eCOMBI_SELECT_BUTTON::COMBI, eCOMBI_SELECT_BUTTON::MAKE, eCOMBI_SELECT_BUTTON::PARCTICE;
using Item    = Menu_GameSelect_Item;
using Locator = Menu_GameSelect_Locator;
using Names   = std::set<std::string>;

constexpr RECIPE_NO_DEF HAMBURGER = RECIPE_NO_DEF::_001, OMELETTE = RECIPE_NO_DEF::_003, GYOZA = RECIPE_NO_DEF::_005;

const std::string PREFIX = "MENU_GameSelect_";

Ref<Object> item(const std::string& name) { return Menu_GameSelect::GetList_Entry(PREFIX + name); }

bool isSeen(const Ref<Object>& object)
{
    return std::ranges::any_of(object->getAllBelow<Renderer>(Among::ACTIVE), [](const auto& shape) { return bool(shape->enabled); });
}

// Found in the scene, not in the kitchen's list: one that nobody keeps track of counts too.
Names itemsSeen()
{
    Names names;
    for (const auto& one : findComponents<Item>()) {
        const std::string name = one->object->name.substr(PREFIX.size());
        if (isSeen(one->object)) {
            EXPECT_TRUE(names.insert(name.substr(0, name.find('('))).second) << name << " is there twice";
        }
    }
    return names;
}

bool standsAt(const Ref<Object>& object, RECIPE_LC_MG_DEF place)
{
    const MENU_GAMESELECT_LOCATOR& record = Locator::GetLocatorObj(place);
    return object && isSeen(object) && object->position == record.m_vec3Pos && object->scale == record.m_vec3Sca;
}

// As a mini-game does it.
Ref<Object> claim(const std::string& name, vec3 place, Ref<Object> model = {})
{
    const Template<>  spare   = Item::LoadObjItem(_Vexa_Folder::MGSELECT_ITEM + (PREFIX + name));
    const Ref<Object> claimed = Item::EntryObjItem(PREFIX + name, 1, spare);
    Item::SetObjItem_Start(claimed, 0, model);
    Item::RunObjItem(claimed, place, {0, 30, 0}, vec3(2));
    return claimed;
}

// The states that a mini-game and its result go through.
void playThrough(Player& player, MG_STATE_END_DEF end)
{
    player.waitFor("the items to land", &Menu_GameSelect::Is_End);
    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::END);
    player.frames(2);
    zefaGameInfo::SET_MG_END_STATE(end);
    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::FINISH);
    player.frames(3);
}

}

// ---- A whole recipe

TEST(KitchenSteps, theOmeletteIsCookedFromItsFirstStepToItsLast)
{
    const Names BEFORE_STEP[] = {
        {"Manaita00", "Frypan00", "141_00", "016_00", "353_00", "018_00"},
        {"Manaita00", "Frypan00", "016_00", "353_00", "018_00"},
        {"Manaita00", "Frypan00", "353_00", "018_00"},
        {"Manaita00", "Frypan00", "005_06", "018_00"},
        {"Manaita00", "Frypan00", "018_00"},
        {"Manaita00", "Frypan00", "230_00"},
    };
    RecipeCook cook(OMELETTE, MAKE, RECIPE_NO_DEF::NONE, {.hand = Hand::child()});
    for (int step = 0; step < 6; ++step) {
        if (step < 2) cook.strip(fmt::format("step-{}", step), 0.7f);
        cook.waitForChoice();
        EXPECT_EQ(zefaGameInfo::GET_MGCURNO(), step);
        EXPECT_EQ(itemsSeen(), BEFORE_STEP[step]) << "before step " << step;
        EXPECT_TRUE(standsAt(item("Frypan00"), TOOL_LC01));
        if (step == 2) cook.strip("rest", 30);
        cook.picture(fmt::format("before-{}", step));
        cook.skipStep(step);
    }
    cook.waitFor("the next scene", [] { return !_MenuSystem::IS_MENU_SELECT_FLG(); });
    EXPECT_EQ(itemsSeen().count("230_00"), 0u);
    EXPECT_EQ(sceneName(), "Menu_RecipeResult");
}

TEST(KitchenSteps, aRetryBringsTheSameFoodBackAndNothingNew)
{
    RecipeCook cook(HAMBURGER, MAKE, RECIPE_NO_DEF::NONE, {.before = [] { zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(3); }});
    for (int step = 0; step < 3; ++step) cook.skipStep(step);

    cook.chooseStep(3);
    const Names       before = itemsSeen();
    const Ref<Object> mince  = item("012_01");
    EXPECT_TRUE(standsAt(mince, IN_LC00)) << "it has no place of its own";
    cook.waitForPlay();
    EXPECT_FALSE(isSeen(mince));
    cook.endGame(MINIGAMESCORE::BAD);
    cook.buyRetry();

    cook.waitForChoice();
    EXPECT_EQ(zefaGameInfo::GET_MGCURNO(), 3);
    EXPECT_EQ(itemsSeen(), before);
    EXPECT_TRUE(standsAt(mince, IN_LC00));

    cook.skipStep(3);
    cook.waitForChoice();
    EXPECT_FALSE(mince);
    EXPECT_TRUE(standsAt(item("010_00"), IN_LC00));
}

TEST(KitchenSteps, aNewToolTakesThePlaceOfTheOneBefore)
{
    RecipeCook cook(GYOZA);
    cook.waitForChoice();
    EXPECT_TRUE(standsAt(item("Blender_00"), TOOL_LC02));

    cook.skipStep(0);
    cook.waitForChoice();
    EXPECT_FALSE(item("Blender_00"));
    EXPECT_TRUE(standsAt(item("hakari_00"), TOOL_LC02));
}

TEST(KitchenSteps, practiceOffersAnyStepAndKeepsOnlyLastingTools)
{
    RecipeCook cook(GYOZA, PARCTICE);
    cook.waitForChoice();
    cook.picture("practice");
    const Names tools{"Manaita00", "Frypan00"};
    EXPECT_EQ(itemsSeen(), tools) << "three machines share one place";

    for (const int step : {4, 1}) {
        cook.chooseStep(step);
        cook.waitForPlay();
        EXPECT_EQ(zefaGameInfo::GET_MGCURNO(), step);
        EXPECT_TRUE(Menu_GameSelect::GetList_Entry(zefaGameInfo::GET_RECIPETBL_NOW()->m_strItem_MG)) << "the game has made its food";
        cook.endGame(MINIGAMESCORE::GOOD);
        cook.leaveResult();
        cook.waitForChoice();
        EXPECT_EQ(itemsSeen(), tools);
    }
}

TEST(KitchenSteps, practiceHasNoEmptyPotWhereAFullOneWillStand)
{
    RecipeCook cook(Chg_RecipeNo::GetRecipeEnumNo(46), PARCTICE);    // its last step brings a pot of curry
    cook.waitForChoice();
    EXPECT_FALSE(item("nabe00"));
}

TEST(KitchenSteps, aCombinationHasOnlyTheCuttingBoardAndOnlyAtFirst)
{
    RecipeCook cook(OMELETTE, COMBI, HAMBURGER);
    cook.waitForChoice();
    EXPECT_EQ(itemsSeen(), Names{"Manaita00"});

    cook.skipStep(0);
    cook.waitForChoice();
    EXPECT_EQ(itemsSeen(), Names{});
    EXPECT_FALSE(Locator::IsLocator_Use(TOOL_LC00));
}

// ---- The choice

TEST(KitchenChoice, onlyATapOnThePresentStepBeginsIt)
{
    RecipeCook cook(OMELETTE);
    const auto hasBegun = [&] { return cook.waitUpTo(6, [] { return sceneName() != "Menu_GameSelect"; }); };
    cook.touch({60, 300});
    cook.waitForChoice();
    cook.lift();
    EXPECT_FALSE(hasBegun()) << "a finger that rested beside the icons before they came";

    cook.tap(cook.icon(1));
    EXPECT_FALSE(hasBegun()) << "a later step";
    cook.stroke(cook.icon(0), 90, 200);
    EXPECT_FALSE(hasBegun()) << "dragged away";

    cook.tap(cook.icon(0));
    cook.wait(0.8f);
    cook.tap({500, 400});
    EXPECT_TRUE(cook.waitUpTo(1, [] { return sceneName() != "Menu_GameSelect"; })) << "a touch cuts Zefa short";
}

TEST(KitchenChoice, theReturnButtonClearsTheTableAndLeadsToTheBook)
{
    RecipeCook cook(OMELETTE);
    cook.waitForChoice();
    cook.tap("Return");
    cook.waitFor("the way to the book", [] { return _MenuSystem::GET_MENU_CHOICE_MODE() == MENUCHOICE_MODE::MN_COMBI; });
    EXPECT_EQ(itemsSeen(), Names{});
    EXPECT_EQ(_MenuSystem::GET_CURTAIN_STATUS(), CURTAIN_MODE::CLOSE);
}

TEST(KitchenChoice, theSceneOpensAlone)
{
    Player player("Menu_GameSelect");
    player.waitFor("MGIcon_Mark");
    EXPECT_TRUE(standsAt(item("141_00"), IN_LC00));
}

// ---- Items and mini-games

TEST(KitchenItems, flyToTheGamesModelAndComeBackOrGo)
{
    RecipeCook cook(OMELETTE);
    cook.waitForChoice();

    const Ref<Object> bowl = newObject("bowl"), eggs = claim("016_00", {0, 0, 10}, bowl);
    const Ref<Object> board = claim("Manaita00", {0, 0, 0}), pan = claim("Frypan00", {0, 0, 0});
    bowl->add<Renderer>();
    EXPECT_FALSE(bowl->shown());
    const float shelf = eggs->position.y;
    cook.frames(32);
    EXPECT_NEAR(eggs->position.y, shelf / 2 + Item::JUMP_Y, 1);
    EXPECT_FALSE(Menu_GameSelect::Is_End());
    EXPECT_TRUE(Item::IsObjItem_End(pan));
    EXPECT_EQ(pan->position, Locator::GetLocatorObj(TOOL_LC01).m_vec3Pos) << "the game comes to the stove";

    cook.waitFor(
        "the game's model", [&] { return bowl->shown(); }, 0.6f);
    EXPECT_LT(glm::distance(eggs->position, vec3(0, 0, 10)), 0.01f);
    EXPECT_TRUE(isSeen(eggs) && !isSeen(bowl)) << "for two frames more: both at one place would flicker";
    EXPECT_FALSE(eggs->getBelow<Collider>()->enabled) << "it would knock away what falls or swings there";
    cook.frames(2);
    EXPECT_TRUE(isSeen(bowl) && !isSeen(eggs));

    playThrough(cook, MG_STATE_END_DEF::RETRY);
    EXPECT_TRUE(standsAt(eggs, IN_LC01));

    claim("016_00", {0, 0, 10});
    claim("Manaita00", {0, 0, 0});
    playThrough(cook, MG_STATE_END_DEF::NONE);
    EXPECT_FALSE(eggs);
    EXPECT_FALSE(Locator::IsLocator_Use(IN_LC01));
    EXPECT_TRUE(standsAt(board, TOOL_LC00));
    EXPECT_TRUE(standsAt(item("353_00"), IN_LC02)) << "nobody claimed it";
}

TEST(KitchenItems, leapOverTheSinkOnTheirWayToTheRefrigerator)
{
    RecipeCook cook(OMELETTE);
    cook.waitForChoice();

    const Ref<Object> eggs = claim("016_00", {-177, -46, 46});
    cook.frames(32);
    EXPECT_GT(eggs->position.y, Item::JUMP_Y);
}

TEST(KitchenItems, madeOnesTakeOffTogetherEvenWhenOneIsLostWhileItPops)
{
    RecipeCook cook(OMELETTE, PARCTICE);
    cook.waitForChoice();

    const Ref<Object> eggs = claim("016_00", vec3(0)), milk = claim("353_00", vec3(0)), cheese = claim("141_00", {30, 0, 0});
    cook.frames(10);
    EXPECT_EQ(cheese->position, Locator::GetLocatorObj(IN_LC00).m_vec3Pos) << "it has no pop, and waits for theirs";
    EXPECT_EQ(cheese->scale, vec3(2));

    destroy(milk);
    cook.waitFor("the others to land", &Menu_GameSelect::Is_End, 2);
    EXPECT_LT(glm::length(eggs->position), 0.01f);
}

TEST(KitchenItems, aMadeOneServesAgainAfterARetryAndMakesWayForAnotherStep)
{
    RecipeCook cook(OMELETTE, PARCTICE);
    cook.waitForChoice();

    const Ref<Object> eggs = claim("016_00", vec3(0));
    playThrough(cook, MG_STATE_END_DEF::RETRY);
    EXPECT_TRUE(standsAt(eggs, IN_LC01));
    EXPECT_EQ(claim("016_00", vec3(0)), eggs);
    playThrough(cook, MG_STATE_END_DEF::RETRY);

    cook.chooseStep(3);
    cook.frames(3);
    EXPECT_FALSE(eggs);
}

TEST(KitchenItems, flyAheadOfTheGamesHands)
{
    const auto handsSeen = [] {
        return std::ranges::count_if(findComponents<Hand_Common>(), [](const auto& hand) { return isSeen(hand->object); });
    };

    RecipeCook cook(Chg_RecipeNo::GetRecipeEnumNo(2));    // its dough is kneaded
    cook.chooseStep(0);
    cook.waitForScene("MG120_koneru");
    cook.frames(20);
    EXPECT_EQ(handsSeen(), 0) << "arms without a body hover in the kitchen";
    cook.waitForPlay();
    EXPECT_EQ(handsSeen(), 2);
}

TEST(KitchenItems, aToolThatTwoStepsNameEntersOnce)
{
    RecipeCook cook(OMELETTE);
    cook.waitForChoice();
    const Names before = itemsSeen();

    EXPECT_FALSE(Menu_GameSelect::EntryItem_Tool(*zefaRecipeTbl::GetRecipeTbl(OMELETTE, 0)));
    cook.wait(1.5f);
    EXPECT_EQ(itemsSeen(), before);
    EXPECT_TRUE(standsAt(item("Manaita00"), TOOL_LC00));
}

TEST(KitchenItems, aScenesOwnCopyTellsTheKitchensWhereToLand)
{
    addContent("trials/MENU_GameSelect_016_00", "{at: [20, 0, 5], Menu_GameSelect_Item: {m_objItem_MG_Array: [eggs]}, eggs: {}}");
    RecipeCook cook(OMELETTE);
    cook.waitForChoice();

    EXPECT_FALSE(copy(loadTemplate("trials/MENU_GameSelect_016_00")));
    EXPECT_FALSE(Menu_GameSelect::Is_End());
    cook.waitFor("the eggs to land", &Menu_GameSelect::Is_End, 1.2f);
    EXPECT_LT(glm::distance(item("016_00")->position, vec3(20, 0, 5)), 0.01f);
}

TEST(KitchenItems, inAGameOpenedAloneTheyAppearAtTheirPlacesAndGoWithIt)
{
    Player player("Kitchen_Room", {.before = [] { zefaGameInfo::setGameInfo_Recipe(OMELETTE); }});

    const Ref<Object> pan = claim("Frypan00", vec3(0)), unknown = claim("999_00", vec3(0));
    ASSERT_TRUE(unknown) << "a food without a model comes in a basket";
    EXPECT_TRUE(isSeen(unknown));
    EXPECT_FALSE(claim("no_such_tool", vec3(0)));
    player.waitFor("the items to land", &Menu_GameSelect::Is_End, 2);
    EXPECT_EQ(pan->position, Locator::GetLocatorObj(TOOL_LC01).m_vec3Pos);

    Menu_GameSelect::ReleaseAll();
    EXPECT_FALSE(pan || unknown);
}

TEST(KitchenItems, wearTheColourOfTheToolInThem)
{
    Player player("Kitchen_Room", {.before = [] { zefaGameInfo::setGameInfo_Recipe(OMELETTE); }});
    for (const auto& [name, colour] : {std::pair{"Frypan00", "tex_tool_frypan_00_01"},
                                       {"005_06", "tex_bowl_00_03"},
                                       {"115_00", "tex_tool_manaita_00_01"},
                                       {"034_00", "tex_tool_nabe_00_00"}})
        EXPECT_EQ(claim(name, vec3(0))->getBelow<Renderer>()->texture->name, colour) << name;
}

TEST(KitchenItems, aChallengeHasNone)
{
    Player player("Kitchen_Room", {.before = [] { zefaGameInfo::SET_MENU_MODE(MENU_MODE_DEF::CHALLENGE); }});

    const Ref<Object> bowl = newObject("bowl"), eggs = claim("016_00", vec3(0), bowl);
    EXPECT_FALSE(eggs);
    EXPECT_TRUE(bowl->shown());
    EXPECT_TRUE(Item::IsObjItem_End(eggs));
}

// ---- Places

TEST(KitchenPlaces, aFreeOneIsNeitherTakenNorMeantForOtherFood)
{
    Player player("", {.before = [] { zefaGameInfo::setGameInfo_Recipe(OMELETTE); }});
    EXPECT_EQ(Locator::GetLocator_Free(), IN_LC04);

    for (int place = int(IN_LC04); place <= int(IN_LC10); ++place) Locator::EntryLocatorObj(RECIPE_LC_MG_DEF(place));
    EXPECT_EQ(Locator::GetLocator_Free(), TOOL_LC00);
    for (int place = int(TOOL_LC00); place <= int(TOOL_LC05); ++place) Locator::EntryLocatorObj(RECIPE_LC_MG_DEF(place));
    EXPECT_EQ(Locator::GetLocator_Free(), RECIPE_LC_MG_DEF::NONE);

    for (int place = 0; place < int(IN_MAX); ++place)
        EXPECT_EQ(int(Locator::GetLocatorNo(nameOf(RECIPE_LC_MG_DEF(place)))), place) << "the scene lists them in order";
}

class KitchenOfRecipe : public testing::TestWithParam<int> {};

TEST_P(KitchenOfRecipe, hasAllThatWaitsInSightOnTheNarrowestScreen)
{
    RecipeCook cook(RECIPE_NO_DEF(GetParam()), MAKE, RECIPE_NO_DEF::NONE, {.screen = {852, 640}});
    cook.waitForChoice();
    cook.picture("narrow");

    for (const auto& one : findComponents<Item>()) {
        const vec3 pixel = ktModel_CameraMain::Get_clsCamera()->toScreen(one->object->position);
        EXPECT_TRUE(pixel.x > 40 && pixel.x < 812 && pixel.y > 100 && pixel.y < 560)
            << one->object->name << " at " << pixel.x << ", " << pixel.y;
    }
}

// One for each view and for each kind of thing beside the board.
INSTANTIATE_TEST_SUITE_P(Some, KitchenOfRecipe, testing::Values(1, 2, 3, 7, 9));

// ---- Packages

class KitchenWithServer : public testing::Test {
protected:
    // The first game of the hamburger steak, and its onion.
    const std::string scene = std::string(zefaGameFunc::GetGameFuncTbl(GAME_NO_DEF::_160)->m_strGameLevel);
    const std::string package =
        packageOf({{scene, "{like: MG/soon/MG_Soon, tag: fetched}"}, {PREFIX + "160_00", "{cast: yes, tag: fetched}"}});

    Ref<TestServer> server = TestServer::open();
    PlayerSetUp     playing{.game = {.server = server->address()}};

    KitchenWithServer()
    {
        addContent("scenes/" + scene, "Game: {like: MG/soon/MG_Soon}");
        ktFileIO_ServerTbl::getFileServerTbl() = {{scene, Checksum{package.size(), digestOf(package)}}};
        server->answers[".pack"]               = {package};
    }

    static void closeErrorBox(Player& player)
    {
        player.waitFor("answer");
        player.wait(0.5f);
        player.picture("error");
        const auto box = findComponent<ktDialogIF>();
        EXPECT_EQ(box->m_compTitle->text, SysText::Get(eZEFA_SYS_TEXT::SYS_ERROR_TITLE));
        EXPECT_TRUE(box->m_compMessage->text.ends_with(SysText::Get(eZEFA_SYS_TEXT::NET_ERROR_CONNECT)));
        player.tap("answer");
        player.waitFor("the box to go", [&] { return !box; });
    }
};

TEST_F(KitchenWithServer, foodAndGameComeFromThePackage)
{
    RecipeCook cook(HAMBURGER, MAKE, RECIPE_NO_DEF::NONE, playing);
    cook.chooseStep(0);
    EXPECT_EQ(item("160_00")->tag, "fetched");
    EXPECT_TRUE(standsAt(item("160_00"), IN_LC00));
    EXPECT_TRUE(standsAt(item("121_00"), IN_LC09)) << "from our own content";

    cook.waitForPlay();
    EXPECT_EQ(findComponent<MG_Main>()->object->root()->tag, "fetched");
}

TEST_F(KitchenWithServer, aGameThatDoesNotArriveIsToldAndLeadsToTheBook)
{
    RecipeCook cook(HAMBURGER, MAKE, RECIPE_NO_DEF::NONE, playing);
    cook.waitForChoice();
    server->answers[".pack"] = {.status = 500};
    cook.chooseStep(0);

    closeErrorBox(cook);
    cook.waitFor("the way to the book", [] { return _MenuSystem::GET_MENU_CHOICE_MODE() == MENUCHOICE_MODE::MN_COMBI; });
}

TEST_F(KitchenWithServer, foodThatDoesNotArriveIsToldAndFetchedAgain)
{
    server->answers[".pack"] = {.status = 404};
    RecipeCook cook(HAMBURGER, MAKE, RECIPE_NO_DEF::NONE, playing);
    cook.waitFor("the failure", [] { return Menu_GameSelect::IsLoadGameSelect_End() == KT_FILEIO_SERVER_STATE::ERROR; });

    server->answers[".pack"] = {package};
    closeErrorBox(cook);
    cook.waitForChoice();
    EXPECT_EQ(item("160_00")->tag, "fetched");
}

TEST(ServerError, aBoxThatGoesWithItsSceneIsClosedAndNoBoxIsNoWait)
{
    Player           player;
    const Template<> task = loadTemplate("menu/server-error");

    const auto web = task_ServerError::EntryError(task, task_ServerError::LoadError(), {}, SERVER_ERROR_TYPE::WEB_ERROR);
    player.wait(1);
    EXPECT_FALSE(web->IsEnd());
    EXPECT_EQ(ktNativeDialog::getTitle(), SysText::Get(eZEFA_SYS_TEXT::NET_ERROR_TITLE));
    web->Release();
    player.frames();
    EXPECT_TRUE(ktNativeDialog::isClose());

    const auto boxless = task_ServerError::EntryError(task, {}, {});
    player.frames(4);
    EXPECT_TRUE(boxless->IsEnd());
}
