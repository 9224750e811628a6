/*
 * Plays the menu of challenges, where a coin buys one try at a game and the best score is kept. A
 * Challenger walks through it: enter the menu, open the panel of a game, press OK, play, and come
 * back to the panel with the record. The coins are checked along the way, since one may be taken
 * only when a game really starts. Other tests refuse a player without coins, let a download fail
 * first, and sign a player in for the leaderboards.
 */
#include "engine/device/Device.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/net/PackageCache.hpp"
#include "game/Menu/SelectChallenge/MENU_SelectChallenge.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/server/ktFileIO_ServerTbl.hpp"
#include "game/gameflow/Table/zefaChallenge_Tbl.hpp"
#include "game/gameflow/Table/zefaGameFunc.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include "tests/game/MG/MG016_Hand.hpp"
#include "tests/player/BookReader.hpp"
#include "tests/player/Cook.hpp"
#include "tests/player/FrontDoor.hpp"
#include "tests/player/SideMenus.hpp"
#include "tests/player/TestServer.hpp"

namespace {

constexpr const char* EGG_SCENE = "MG016_EggCrack";

// Returns the preparation instead of doing it, as the player runs it later; the count is copied
// for that reason. It is set last, so the test starts with exactly this many.
std::function<void()> withCoins(int count)
{
    return [count] {
        BookReader::haveVisitedToday();
        zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(count);
    };
}

int coins() { return zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(); }

// Looks the menu up anew at each call, and so works only while the menu is there.
Ref<task_SpriteButton> leaderButton() { return findComponent<MENU_SelectChallenge>()->p_ButtonTask[MENU_SelectChallenge::LEADER]; }

void setARecord()
{
    Cook       cook(BookReader::SCENE, 0, MG_RANK_DEF::EASY, {.before = withCoins(2)});
    Challenger challenger(cook);
    challenger.enter();
    cook.picture("menu");
    challenger.open(Challenger::EGGS);
    EXPECT_EQ(challenger.recordShown(), 0);

    challenger.pressOk();
    EXPECT_EQ(coins(), 1);
    cook.waitForScene(EGG_SCENE);
    EXPECT_EQ(zefaGameInfo::MG_GET_GAMEPARANUM(), 1);
    cook.play(crackEggs);
    const int score = zefaGameInfo::GET_CHALLENGE_SCORE();

    challenger.comeBack();
    cook.picture("record");
    EXPECT_EQ(challenger.recordShown(), score);
    EXPECT_EQ(SoundManager::nowBGM(), BGM::TITLE);
}

TEST(Challenges, theEggsArePlayedForACoinAndTheRecordIsKept)
{
    const RecordsFolder folder;
    // The earlier run starts with 2 coins and spends one. Reopening the folder makes this run read
    // what that one left behind.
    ASSERT_TRUE(inEarlierRun(setARecord));
    folder.reopen();

    // No coins are set here: the try below is paid with the coin that was left, so 2 less 1 less 1
    // ends at 0.
    Cook       cook(BookReader::SCENE, 0, MG_RANK_DEF::EASY, {.before = BookReader::haveVisitedToday});
    Challenger challenger(cook);
    challenger.enter();
    challenger.open(Challenger::EGGS);
    const int record = challenger.recordShown();
    // The record must be above 0, or the idle try below could not show that a worse score leaves
    // it alone.
    EXPECT_GT(record, 0);

    // A try in which nothing is done.
    challenger.pressOk();
    cook.waitForScene(EGG_SCENE);
    cook.waitForPlay();
    cook.waitForGrade();
    challenger.comeBack();
    EXPECT_EQ(challenger.recordShown(), record);
    EXPECT_EQ(coins(), 0);

    challenger.leave();
    challenger.enter();
    EXPECT_FALSE(challenger.panel()) << "it is open only after a game";
}

TEST(Challenges, needACoinAndAGameThatIsBuilt)
{
    Player     player(BookReader::SCENE, {.screen = {852, 640}, .withMouse = true, .before = withCoins(0)});
    Challenger challenger(player);
    challenger.enter();
    player.picture("menu");
    EXPECT_TRUE(leaderButton()->object->getAllBelow<Renderer>(Among::ACTIVE).empty()) << "nobody is signed in";

    for (int row = 0; row < zefaChallenge_Tbl::GetTblMax(); ++row) {
        challenger.touch(row);
        // A row whose game is not built opens no panel, so closing is needed only after the
        // others. An open panel would be in the way of the next row.
        ASSERT_EQ(bool(challenger.panel()), zefaGameFunc::IsBuilt(zefaChallenge_Tbl::g_ChallengeMGTbl[row].m_eGameNo, 1)) << "row " << row;
        if (challenger.panel()) challenger.close();
    }

    challenger.open(Challenger::EGGS);
    // The second try shows that a refusal leaves the panel usable. The wait between them gives the
    // first sound time to end, so that it is not taken for the second.
    for (int tries = 0; tries < 2; ++tries) {
        challenger.pressOk();
        EXPECT_TRUE(SoundManager::IsPlay(SE::ZEFA4_MGCOM_FUKU));
        player.wait(3);
    }
    player.picture("no-coin");
    challenger.close();
    challenger.leave();
}

TEST(Challenges, costNothingUntilTheirGameHasArrived)
{
    // The tag marks the scene that came from the server, which tells it from the one the game
    // brings along.
    const std::string package = packageOf({{EGG_SCENE, "{like: MG/016/MG016_EggCrack, tag: fetched}"}});
    const auto        server  = TestServer::open();
    server->answers[".pack"]  = {"", 500};

    Player player(BookReader::SCENE, {.game = {.server = server->address()}, .before = withCoins(1)});
    // Size and digest are taken from the package itself, so that what the server sends in the end
    // matches its entry.
    ktFileIO_ServerTbl::getFileServerTbl() = {{EGG_SCENE, Checksum{package.size(), digestOf(package)}}};
    Challenger challenger(player);
    challenger.enter();
    challenger.open(Challenger::EGGS);
    challenger.pressOk();
    player.waitFor("answer");
    player.wait(0.5f);
    player.picture("error");
    player.tap("answer");
    EXPECT_EQ(coins(), 1);

    server->answers[".pack"] = {package};
    // The panel is still open after the error, and the same button now starts the game and takes
    // the coin.
    challenger.pressOk();
    player.waitFor("the eggs", [] { return zefaGameInfo::GET_MG_STATE() == MG_STATE_DEF::RUN; });
    EXPECT_EQ(findComponent<MG_Main>()->object->root()->tag, "fetched");
    EXPECT_EQ(coins(), 0);
}

TEST(Challenges, offerTheLeaderboardsToWhoIsSignedIn)
{
    int shown = 0;
    // Says yes to whatever is asked, which makes the player signed in, and counts the calls for
    // the leaderboards. Two are expected: one from the menu and one with a panel open.
    answerDeviceCalls([&](std::string_view operation, const DeviceWords&) -> DeviceAnswer {
        shown += operation == "showLeaderBoardsUI";
        return "yes";
    });
    Player     player(BookReader::SCENE, {.screen = {852, 640}, .before = withCoins(1)});
    Challenger challenger(player);
    challenger.enter();
    player.tap(leaderButton());
    challenger.open(Challenger::EGGS);
    player.frames(2);
    player.picture("signed-in");
    player.tap(leaderButton());
    challenger.close();
    challenger.leave();
    EXPECT_EQ(shown, 2);
    answerDeviceCalls({});
}

}
