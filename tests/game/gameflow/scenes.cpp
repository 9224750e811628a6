/*
 * Drives a running game through its scene changes and checks which scenes are entered, in which
 * order, and what state they leave behind. The fixture fills the content with empty rooms, starts
 * the game in one of them, and then advances it in steps of a thirtieth of a second while noting
 * each new scene name. Requests go in through static menu functions, and the play in progress is
 * held in static game info, so a test sets mode and recipe before it asks for a change. Later
 * steps of a test build on the scene and the static state that earlier ones left. One test works
 * through a simulated player instead, because it has to see and tap the error box.
 */
#include "game/core/SysText.hpp"
#include "game/core/ktFontText.hpp"
#include "game/core/startGame.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameContorl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaRecipeCntl.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/model/ktModel_CameraCenter.hpp"
#include "game/services/ktDialog.hpp"
#include "tests/player/Player.hpp"

#include <gtest/gtest.h>

namespace {
using enum MENUCHOICE_MODE;
using Menu  = _MenuSystem;
using Info  = zefaGameInfo;
using Names = std::vector<std::string>;

// The scene passed through on the way to a requested one. Expected lists name it before the
// target, while a preloaded scene is entered without it.
constexpr const char* TRANSIT = "_SceneChangeScene";

// Every scene is an empty room here, so that only the way between them is tested.
struct Scenes : testing::Test {
    // Adding a scene again under the same name undoes remove(), which is how the cases below
    // restore what they took away.
    static void build(std::string_view scene) { addContent("scenes/" + std::string(scene), "room: {}"); }
    static void remove(std::string_view scene)
    {
        addContent("scenes/" + std::string(scene), "");    // an empty file is no scene, and is told as such
        // One complaint about the emptied file is accepted, and so is none; a second one would
        // fail the calling test.
        EXPECT_LE(takeFaults().size(), 1u);
    }

    // The rooms have to be there before startGame(), which opens one of them at once.
    void SetUp() override
    {
        // Choices whose table row names no scene are passed over, since there is nothing to build
        // for them.
        for (int choice = 0; choice < int(MAX); ++choice)
            if (const std::string_view scene = Menu::GetMenuInfoTbl(MENUCHOICE_MODE(choice)).m_strFunc; !scene.empty()) build(scene);
        // The six games of recipe _003 come from the recipe table, so their scenes are built
        // separately from those of the menu choices.
        for (int step = 0; step < 6; ++step) build(sceneOfStep(step));
        build("MG_Soon");
        build("Start");
        startGame({.scene = "Start"});
        play(0.1f);
    }

    // Goes from the recipe's row to its game number, and from that to the game's row, which names
    // the scene. Neither lookup is tested for null, so the step must be one the recipe has, 0 to
    // 5.
    static std::string sceneOfStep(int step)
    {
        return std::string(zefaGameFunc::GetGameFuncTbl(zefaRecipeTbl::GetRecipeTbl(RECIPE_NO_DEF::_003, step)->m_eGameNo)->m_strGameLevel);
    }

    // Gives the scenes that were entered.
    static Names play(float seconds)
    {
        Names entered;
        // A remainder counts as a whole frame: 0.05 s runs two frames, as 0.05 - 0.033 is still
        // above zero.
        for (; seconds > 0; seconds -= 1 / 30.f) {
            const std::string before = sceneName();
            runFrame(1 / 30.f);
            // Names are compared once per frame, so loading a scene again under the same name
            // leaves no entry, and of two changes within one frame just the last would show.
            if (sceneName() != before) entered.push_back(sceneName());
        }
        return entered;
    }

    // The request alone is not enough; the second of play gives the curtain time to close.
    static void closeCurtain()
    {
        Menu::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        play(1);
    }

    // Takes recipe _003 because SetUp() has built the scenes of its steps.
    static void beginOmelette(MENU_MODE_SUB_DEF how = MENU_MODE_SUB_DEF::RECIPE)
    {
        Info::SET_MENU_MODE(MENU_MODE_DEF::RECIPE);
        Info::SET_MENU_MODE_SUB(how);
        Info::setGameInfo_Recipe(RECIPE_NO_DEF::_003);
    }

    // Gives the scene that follows.
    static std::string finishGame(MG_STATE_END_DEF leaving = MG_STATE_END_DEF::NONE)
    {
        // Score and way of leaving go in first, because recipeProcCntl() picks the next scene by
        // them: on the last step RETRY leads to the selection, NONE to the result. The game's own
        // scene need not be running.
        Info::setGameScore(MINIGAMESCORE::NORMAL);
        Info::SET_MG_END_STATE(leaving);
        zefaRecipeCntl::recipeProcCntl();
        play(1);
        return sceneName();
    }
};
}

TEST_F(Scenes, eachChoiceLeadsToItsSceneAndMode)
{
    using Mode = MENU_MODE_DEF;
    // clang-format off
    const struct { MENUCHOICE_MODE choice; const char* scene; Mode mode; bool full; } ways[] = {
        {MN_COMBI,       "Menu_Combi",           Mode::RECIPE,    true},
        {MGSELECT_SCENE, "Menu_GameSelect",      Mode::RECIPE,    true},
        {MGRESULT,       "MG_MiniGameResult",    Mode::RECIPE,    false},
        {CHALLENGE,      "Menu_SelectChallenge", Mode::CHALLENGE, true},
        {GO_GAME_SCENE,  "MG_Soon",              Mode::CHALLENGE, true},
        {RIYOU,          "Menu_WebDisp",         Mode::NONE,      true},
    };
    // clang-format on
    for (const auto& way : ways) {
        SCOPED_TRACE(nameOf(way.choice));
        // The first argument is the menu that asks. GO_GAME_SCENE is remembered as GO_GAME, as the
        // last check of this loop shows. Each row starts from the scene in which the row above
        // ended.
        Menu::SetMenuChoiceMode(GO_GAME_SCENE, way.choice);
        EXPECT_TRUE(Menu::IS_MENU_SELECT_FLG());
        // A change that is not full passes through the transit scene as well, so the list of
        // scenes cannot tell the two kinds apart; IS_MENU_SCENECHANGE() does.
        EXPECT_EQ(play(1), (Names{TRANSIT, way.scene}));
        EXPECT_FALSE(Menu::IS_MENU_SELECT_FLG());
        EXPECT_EQ(Info::GET_MENU_MODE(), way.mode);
        EXPECT_EQ(Menu::IS_MENU_SCENECHANGE(), way.full);
        EXPECT_EQ(Menu::GET_MENU_MODE_CALLME(), GO_GAME);
    }
    // The table is indexed by the enum's value, so each row must carry its own choice; a row out
    // of order would send a menu to the wrong scene. MAX is the bound and is let off.
    for (const auto& choice : allMembers<MENUCHOICE_MODE>())
        EXPECT_TRUE(choice.name == "MAX" || int(Menu::GetMenuInfoTbl(MENUCHOICE_MODE(choice.value)).m_eMenuChoiceMode) == choice.value)
            << choice.name;
}

TEST_F(Scenes, onlyAFullChangeFreesWhatNobodyHolds)
{
    for (const auto& [choice, stays] : {std::pair{MGRESULT, true}, {MN_COMBI, false}}) {
        // The Template handle keeps its model loaded through both kinds of change, whereas the Ref
        // below merely watches and turns empty once its model is freed. Both are loaded anew for
        // each choice.
        const Template<>  held = loadTemplate("models/egg");
        const Ref<Object> left = loadTemplate("models/butter");
        Menu::SetMenuChoiceMode(GO_GAME_SCENE, choice);
        play(1);
        EXPECT_TRUE(held);
        EXPECT_EQ(bool(left), stays) << nameOf(choice);
    }
}

TEST_F(Scenes, theNewestLateRequestFollowsTheChangeWheneverItComes)
{
    for (const MENUCHOICE_MODE first : {MN_COMBI, MGSELECT})
        for (int frames = 1; frames < 15; ++frames) {
            SCOPED_TRACE(frames);
            Menu::SetMenuChoiceMode(MAIN, first);
            // Half a frame is taken off so that rounding cannot add or drop one: for 3 frames, 2.5
            // / 30 s runs exactly three.
            Names entered = play((float(frames) - 0.5f) / 30);
            Menu::SetMenuChoiceMode(first, TITLE);
            // Replaces the request for TITLE made just before it, with no frame between them, so
            // the title scene must not turn up in the list.
            Menu::SetMenuChoiceMode(first, OPTION);
            // What was entered before the late requests and what came after are joined, so the
            // whole route is compared however the frames were split.
            std::ranges::copy(play(2), std::back_inserter(entered));
            EXPECT_EQ(entered, (Names{TRANSIT, std::string(Menu::GetMenuInfoTbl(first).m_strFunc), TRANSIT, "Menu_OptMenu"}));
        }
}

TEST_F(Scenes, askingInEveryFrameUntilTheSceneGoesChangesOnce)
{
    // The loop ends in the frame that enters the transit scene. That is why the list below has
    // just the target: a second change would add the transit scene and the target again.
    while (sceneName() == "Start") {
        Menu::SetMenuChoiceMode(TITLE, MAIN);
        runFrame(1 / 60.f);
    }
    EXPECT_EQ(play(2), Names{"Menu_TopMenu"});
}

TEST_F(Scenes, aPreloadWaitsToBeLetInOrIsCancelled)
{
    beginOmelette();
    Menu::LoadMenuChoiceMode(MGSELECT, GO_GAME);
    // Loading alone changes no scene, even with a full second to finish; RunMenuChoiceMode() has
    // to let it in.
    EXPECT_EQ(play(1), Names{});
    Menu::RunMenuChoiceMode(MGSELECT, GO_GAME);
    EXPECT_EQ(play(1), Names{sceneOfStep(0)});

    remove(sceneOfStep(0));
    Menu::LoadMenuChoiceMode(MGSELECT, GO_GAME);
    // No frame runs between the two calls, so the permission arrives before the preload can be
    // ready and must be remembered. The step's scene is gone, and MG_Soon takes its place.
    Menu::RunMenuChoiceMode(MGSELECT, GO_GAME);
    EXPECT_EQ(play(1), Names{"MG_Soon"}) << "let in before it has loaded, and not built";

    Menu::LoadMenuChoiceMode(MGSELECT, GO_GAME);
    play(1);
    // An ordinary request drops the waiting preload. The RunMenuChoiceMode() after it then has
    // nothing to let in and must not disturb the change to Menu_Combi.
    Menu::SetMenuChoiceMode(MGSELECT, MN_COMBI);
    Menu::RunMenuChoiceMode(MGSELECT, GO_GAME);
    EXPECT_EQ(play(1), (Names{TRANSIT, "Menu_Combi"}));
}

TEST_F(Scenes, whatIsMissingLeadsBackWithTheCurtainOpen)
{
    // clang-format off
    const struct { const char* what; Names missing; void (*ask)(); const char* endsIn; } cases[] = {
        {"to the calling menu",   {"Menu_OptMenu"},      [] { Menu::SetMenuChoiceMode(MAIN, OPTION); }, "Menu_TopMenu"},
        {"a choice of nothing",   {},                    [] { Menu::SetMenuChoiceMode(OPTION, NONE); }, "Menu_OptMenu"},
        {"a play to its book",    {"MG_MiniGameResult"}, [] { Menu::SetMenuChoiceMode(GO_GAME, MGRESULT); }, "Menu_Combi"},
        {"a preload too",         {"MG_Soon", "MG141_OrosiGane"},
                                  [] { Menu::LoadMenuChoiceMode(MGSELECT, GO_GAME); Menu::RunMenuChoiceMode(MGSELECT, GO_GAME); }, "Menu_Combi"},
        {"or further up",         {"Menu_Combi"},        [] { Menu::SetMenuChoiceMode(JISSEKI, MN_COMBI); }, "Menu_TopMenu"},
        {"with no menu, nowhere", {"Menu_TopMenu", "Menu_Title", "Menu_Combi"}, [] { Menu::SetMenuChoiceMode(RESULT, MAIN); }, "Start"},
        {"gone on the way",       {},
                                  [] { Menu::SetMenuChoiceMode(MAIN, RIYOU); play(0.05f); remove("Menu_WebDisp"); play(1); takeFaults(); }, "Menu_TopMenu"},
    };
    // clang-format on
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // Each case starts from the same scene, recipe and curtain, whatever the case before it
        // ended in.
        loadScene("Start");
        beginOmelette();
        // With the curtain closed beforehand, finding it open at the end proves that the way back
        // opened it.
        closeCurtain();
        for (const std::string& scene : c.missing) remove(scene);
        c.ask();
        // Long enough for a change that fails and falls back more than once, as when the calling
        // menu is missing too.
        play(3);
        EXPECT_EQ(sceneName(), c.endsIn);
        EXPECT_EQ(Menu::GET_CURTAIN_STATUS(), CURTAIN_MODE::OPEN);
        EXPECT_FALSE(Menu::IS_MENU_SELECT_FLG());
        // The rooms are put back for the next case. The one removed inside the last case's own
        // function is not listed here and stays away.
        for (const std::string& scene : c.missing) build(scene);
    }
}

TEST(SceneThatDoesNotArrive, isToldInTheErrorBoxWhichLeadsBack)
{
    Player     player("Menu_TopMenu", {.fps = 30});
    // Follows the box from its appearance to the tap on its answer and back to the top menu. It is
    // shared by both failures, so each has to leave the curtain open, no request pending and no
    // dialog.
    const auto closeErrorBox = [&] {
        player.waitFor("answer", 2);
        player.wait(1);
        player.picture("error");
        EXPECT_EQ(findComponent<ktDialogIF>()->m_compTitle->text, SysText::Get(eZEFA_SYS_TEXT::SYS_ERROR_TITLE));
        EXPECT_EQ(Menu::GET_CURTAIN_STATUS(), CURTAIN_MODE::OPEN);
        player.tap("answer");
        player.waitForScene("Menu_TopMenu", 3);
        player.wait(1);
        EXPECT_EQ(Menu::GET_CURTAIN_STATUS(), CURTAIN_MODE::OPEN);
        EXPECT_FALSE(Menu::IS_MENU_SELECT_FLG() || findComponent<ktDialogIF>());
    };

    // A change that stalls is given up after a minute.
    Menu::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
    Menu::SetMenuChoiceMode(MAIN, OPTION);
    player.waitForScene(TRANSIT);
    // Without this object the change cannot finish, which is how the stall is brought about.
    destroy(findObject("Transit"));
    // No box may come within 59 s. closeErrorBox() then waits at most 2 s more, which pins the
    // limit to about a minute from both sides.
    EXPECT_FALSE(player.waitUpTo(59, [] { return bool(findComponent<ktDialogIF>()); }));
    closeErrorBox();

    // A game that finds nothing to start from gives up by itself.
    addContent("scenes/MG_Soon", "room: {}");
    Menu::SetMenuChoiceMode(MAIN, GO_GAME_SCENE);
    player.waitForScene("MG_Soon");
    player.frames(2);
    // Called from outside in place of a game, since the empty room has none that could do it.
    Menu::ReturnToCaller();
    closeErrorBox();

    // What comes after all takes the box away, and is played.
    Menu::SetMenuChoiceMode(MAIN, OPTION);
    player.waitForScene(TRANSIT);
    destroy(findObject("Transit"));
    player.waitFor("answer", 62);
    // Loads the awaited scene directly while the box is up, as a late arrival would.
    loadScene("Menu_OptMenu");
    player.wait(2);
    EXPECT_EQ(sceneName(), "Menu_OptMenu");
    EXPECT_FALSE(Menu::IS_MENU_SELECT_FLG());
}

TEST_F(Scenes, aRecipeGoesStepByStepAndIsRecordedOnceAtItsEnd)
{
    beginOmelette();
    for (int step = 0; step < 5; ++step) {
        EXPECT_FALSE(zefaRecipeCntl::IsGameEnd());
        EXPECT_EQ(finishGame(), "Menu_GameSelect");
    }
    // RETRY on the sixth and last step neither ends the recipe nor records it, so the same step
    // can be finished again below.
    EXPECT_EQ(finishGame(MG_STATE_END_DEF::RETRY), "Menu_GameSelect");
    EXPECT_FALSE(zefaRecipeCntl::IsGameEnd());
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_RECIPEMAKE(), 0);

    // IsGameEnd() looks at the leaving state too: at the same step it is false while RETRY stands
    // and true once that is cleared.
    Info::CLR_MG_END_STATE();
    EXPECT_TRUE(zefaRecipeCntl::IsGameEnd());
    EXPECT_EQ(finishGame(), "Menu_RecipeResult");
    // Finishing once more after the result must not count the recipe twice, hence the 1 below.
    finishGame();
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_RECIPEMAKE(), 1);
    // Every step was scored NORMAL by finishGame(), which gives 66 and the rank GOOD.
    EXPECT_EQ(Info::getRecipeScore_Save(RECIPE_NO_DEF::_003), 66);
    EXPECT_EQ(Menu::GET_NEW_PLAY_RECIPENO_MAIN(), RECIPE_NO_DEF::_003);
    EXPECT_EQ(Menu::GET_NEW_PLAY_RECIPE_RESULT(), RECIPE_RANK_DEF::GOOD);
}

TEST_F(Scenes, aRecipeWithAGameThatIsNotBuiltShowsItsDishButCountsForNothing)
{
    // Step 2 lies in the middle, so the recipe begins and ends with games that exist and must
    // still notice the gap.
    remove(sceneOfStep(2));
    beginOmelette();
    EXPECT_FALSE(Info::IsRecipeBuilt());
    for (int step = 0; step < 6; ++step) finishGame();

    EXPECT_EQ(sceneName(), "Menu_RecipeResult");
    // Both counts are added so that one comparison with 0 covers the two records.
    EXPECT_EQ(Info::GetRecipeClearCnt() + zefaSaveData::GET_SAVE_PLAY_RECIPEMAKE(), 0);
    EXPECT_EQ(Menu::GET_NEW_PLAY_RECIPENO_MAIN(), RECIPE_NO_DEF::NONE);
}

TEST_F(Scenes, practiceChallengeAndALoneGameEachGoBackToTheirBeginning)
{
    // A lone game has no recipe to go on with. With zefaDBMenu removed, finishing it leads to its
    // own scene again.
    Info::setGameInfo(16, 0);
    remove("zefaDBMenu");
    EXPECT_EQ(finishGame(), "MG016_EggCrack");

    beginOmelette(MENU_MODE_SUB_DEF::PRACTICE);
    // 5 is the last of the six steps, counted from 0. In a recipe this would be the end, but in
    // practice it is not, and the number stays where it is.
    Info::SET_MGCURNO(5);
    EXPECT_FALSE(zefaRecipeCntl::IsGameEnd());
    EXPECT_EQ(finishGame(), "Menu_GameSelect");
    EXPECT_EQ(Info::GET_MGCURNO(), 5);

    // The step and the practice setting are left as they were, so the changed answer comes from
    // the mode alone.
    Info::SET_MENU_MODE(MENU_MODE_DEF::CHALLENGE);
    EXPECT_TRUE(zefaRecipeCntl::IsGameEnd());
    EXPECT_EQ(finishGame(), "Menu_SelectChallenge");
}

TEST_F(Scenes, aMiniGameMovesToWhereTheCameraLooks)
{
    addContent("farm/game", "at: [1, 2, 3]\nzefaGameContorl: {}");
    for (const auto place : {GAMECTRL_CENTER_DEF::_TABLE, GAMECTRL_CENTER_DEF::_CONRO, GAMECTRL_CENTER_DEF::NONE}) {
        // Set before the copy is made, because the new game object takes its place from it in the
        // following frame.
        ktModel_CameraCenter::s_eCenter = place;
        // A fresh copy stands at (1, 2, 3) again, so a move in one pass cannot pass for one in the
        // next.
        const Ref<Object> game          = copy(loadTemplate("farm/game"));
        runFrame(1 / 60.f);
        // Of the three places just _CONRO moves the game; the others leave it where its content
        // put it, though all three are reported to the game info.
        EXPECT_EQ(game->position, place == GAMECTRL_CENTER_DEF::_CONRO ? ktModel_CameraCenter::GetCenterPos(place) : vec3(1, 2, 3));
        EXPECT_EQ(Info::GET_MGCAMERA_CENTER(), place);
    }
}
