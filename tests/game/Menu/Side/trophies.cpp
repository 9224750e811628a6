#include "game/Menu/Common/MenuScene.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/services/GCRegist.hpp"
#include "tests/game/Menu/Result/Diner.hpp"
#include "tests/game/services/GamesService.hpp"
#include "tests/player/BookReader.hpp"
#include "tests/player/SideMenus.hpp"

namespace {

using enum eJISSEKI_LIST;
using Trophies = List<eJISSEKI_LIST>;

std::string wordsOf(eJISSEKI_LIST trophy) { return zefaTextTable::Get(int(eZEFA_TEXT::GMC_TEXT01) + int(trophy)); }

void repeat(int times, void (*raise)())
{
    for (int i = 0; i < times; ++i) raise();
}

void goOnFromTheDish(Diner& diner)
{
    BookReader::haveVisitedToday();
    diner.pressButton("Buttons/Next");
    diner.waitForScene(TrophyVisitor::SCENE);
    diner.frames();
}

TEST(Trophies, canBeReadBeforeAnyIsWon)
{
    Player        player(BookReader::SCENE, {.screen = {852, 640}, .withMouse = true, .before = BookReader::haveVisitedToday});
    TrophyVisitor visitor(player);
    visitor.enter();
    player.picture("fresh");
    EXPECT_TRUE(visitor.ticked().empty());

    for (int no = 0; no < int(_MAX); ++no) {
        EXPECT_EQ(visitor.open(eJISSEKI_LIST(no)), wordsOf(eJISSEKI_LIST(no)));
        EXPECT_FALSE(findObject("window(Clone)/won", Among::ACTIVE));
        visitor.close();
    }

    visitor.open(_RECIPETYPE_01);
    player.hold(screenSize / 2.f, 1);
    player.wait(0.5f);
    EXPECT_FALSE(findObject("window(Clone)")) << "a slow finger closes the window, and opens no other";

    visitor.leave();
    EXPECT_FALSE(_MenuSystem::CHK_MM_SAVE_JISSEKI_ON());
}

TEST(Trophies, areTickedFromTheirThresholdOn)
{
    Player        player(BookReader::SCENE, {.before = [] {
                      BookReader::haveVisitedToday();
                      repeat(40, zefaSaveData::ADD_SAVE_PLAY_RECIPETYPE);
                      repeat(10, zefaSaveData::ADD_SAVE_PLAY_RECIPEGOLD);
                      repeat(9, zefaSaveData::ADD_SAVE_PLAY_RECIPEMAKE);
                      repeat(49, zefaSaveData::ADD_SAVE_PLAY_COMBITYPE);
                      repeat(15, zefaSaveData::ADD_SAVE_PLAY_PAPAGOCHISOU);
                  }});
    TrophyVisitor visitor(player);
    visitor.enter();
    player.wait(0.5f);
    player.picture("rich");
    EXPECT_EQ(visitor.ticked(), (Trophies{_RECIPETYPE_01, _RECIPETYPE_05, _RECIPETYPE_15, _RECIPETYPE_30, _RECIPEGOLD_01, _RECIPEGOLD_10,
                                          _COMBITYPE_001, _COMBITYPE_010, _COMBITYPE_025, _HAKKENCLEAR_01, _HAKKENCLEAR_03}));

    visitor.open(_RECIPETYPE_30);
    player.picture("window");
    EXPECT_TRUE(findObject("window(Clone)/won", Among::ACTIVE));
}

TEST(Trophies, ofTheFirstPerfectDishAreAnnouncedOneByOne)
{
    Diner diner("Menu_RecipeResult", {.before = zefaSaveData::ADD_SAVE_PLAY_PAPAGOCHISOU}, {.screen = {852, 640}});
    goOnFromTheDish(diner);
    diner.waitFor("the curtain", MenuScene::isCurtainOpen);
    EXPECT_TRUE(TrophyVisitor::ticked().empty()) << "each gets its tick when it has been shown";

    Trophies ticked;
    bool     wasSendAsked = false;
    diner.eachFrame       = [&] {
        if (sceneName() == TrophyVisitor::SCENE) ticked = TrophyVisitor::ticked();
        wasSendAsked = wasSendAsked || _MenuSystem::CHK_MM_SAVE_JISSEKI_ON();
    };
    EXPECT_EQ(TrophyVisitor(diner).receive(),
              (List<std::string>{wordsOf(_RECIPETYPE_01), wordsOf(_RECIPEGOLD_01), wordsOf(_HAKKENCLEAR_01)}));
    EXPECT_EQ(ticked, (Trophies{_RECIPETYPE_01, _RECIPEGOLD_01, _HAKKENCLEAR_01}));
    EXPECT_TRUE(wasSendAsked);
    diner.eachFrame = {};

    diner.wait(2);
    _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::RESULT, MENUCHOICE_MODE::JISSEKI);
    diner.waitForScene(TrophyVisitor::SCENE);
    EXPECT_TRUE(TrophyVisitor(diner).receive().empty()) << "none is announced twice";
}

TEST(Trophies, areLeftToTheGamesServiceWhenSomebodyIsSignedIn)
{
    GamesService service;
    const auto   progress = [&](eJISSEKI_LIST which) { return service.achievements[ktAchieve::getItem(int(which))].current; };
    Diner        diner("Menu_RecipeResult", {});
    goOnFromTheDish(diner);

    diner.eachFrame = [] { EXPECT_TRUE(sceneName() != TrophyVisitor::SCENE || MenuScene::isCurtainClosed()); };
    EXPECT_TRUE(TrophyVisitor(diner).receive().empty());

    diner.waitFor("it to be sent", [&] { return progress(_RECIPETYPE_01) == 100; });
    EXPECT_EQ(progress(_RECIPETYPE_05), 20);
    EXPECT_EQ(progress(_HAKKENCLEAR_05), 0);
    EXPECT_EQ(GCRegist::acDscTbl[2].start(), 15);
}

}
