#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO_ASync.hpp"
#include "game/core/server/ktSceneLoad_Bundle.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "tests/player/Player.hpp"
#include <gtest/gtest.h>

static const KT_FILE_PARA LABEL(_Vexa_Folder::COMMON + "label"), MISSING("nowhere"), ICON(_Vexa_Folder::MG_ICON_IMAGE + "iconMG_oj_001");

TEST(Files, areLoadedRowForRowUpToOneWithoutAName)
{
    const Template<> before = loadTemplate("common/label-paper");
    List<Template<>> slots(4, before);
    ktFileIO::LoadObject({LABEL, MISSING, {}, LABEL}, slots);
    EXPECT_EQ(slots, (List<Template<>>{loadTemplate("common/label"), {}, before, before}));

    List<Sprite> sprites;
    ktFileIO::LoadObject_Sprite({MISSING, ICON}, sprites);
    EXPECT_FALSE(sprites[0]);
    EXPECT_EQ(sprites[1]->name, "iconMG_oj_001");
}

TEST(Files, areNamedWithAtLeastSoManyDigits)
{
    for (const auto& [game, name] :
         {std::pair{GAME_NO_DEF::_005, "iconMG_oj_005"}, {GAME_NO_DEF::_016, "iconMG_oj_016"}, {GAME_NO_DEF::_353, "iconMG_oj_353"}})
        EXPECT_EQ(zefaFunc_Menu::ReadZefa_MGIcon(game)->name, name);
}

TEST(Files, inTheBackgroundComeOneAfterTheOtherWhileTheLoaderIsBusy)
{
    Player player = Player::bare();
    ktFileIO_ASync::InitFileIOASync();
    const LoadedList<Template<>> templates = ktFileIO_ASync::LoadObject({LABEL, MISSING, LABEL, {}});
    const LoadedList<Sprite>     sprites   = ktFileIO_ASync::LoadObject_Sprite({ICON});
    ktFileIO_ASync::LoadObject({});

    player.frames(4);
    EXPECT_TRUE((*sprites)[0] && (*templates)[0] && !(*templates)[2]);
    EXPECT_TRUE(ktFileIO_ASync::IsFileIOASync_End());

    player.frames(5);
    EXPECT_TRUE(!(*templates)[1] && (*templates)[2]);
    EXPECT_FALSE(ktFileIO_ASync::IsFileIOASync_End());
}

TEST(Files, inTheBackgroundLeaveNobodyWaitingWhenTheirSceneEnds)
{
    Player player = Player::bare();
    addContent("scenes/Next", "Thing: {}\n");
    ktFileIO_ASync::InitFileIOASync();
    ktFileIO_ASync::LoadObject(List<KT_FILE_PARA>(50, LABEL));
    player.frames(3);
    ktFileIO_ASync::LoadObject({LABEL});    // this one never starts
    loadScene("Next");
    player.frames(1);
    EXPECT_FALSE(ktFileIO_ASync::IsFileIOASync_End());
}

TEST(Files, ofAMiniGameComeFromItsOwnSceneUnlessThereIsAServer)
{
    Player player = Player::bare();
    addContent("scenes/MG999_Trial", "Thing: {}\n");
    addContent("scenes/ktSceneLoad_Bundle", "Thing: {}\n");
    for (const auto& [server, scene] : {std::pair{"", "MG999_Trial"}, {"https://example.org/", "ktSceneLoad_Bundle"}}) {
        ktServerPath_Def::SetServerTop(server);
        const SceneLoad load = ktFileIO::LoadLevelAsync_Server("MG999_Trial");
        player.frames(5);
        ASSERT_TRUE(ktFileIO::IsLoadLevelAsync_End(load));
        EXPECT_NE(sceneName(), scene);

        EXPECT_FALSE(ktFileIO::SetLoadLevelAsync_Change(load));
        player.frames(1);
        EXPECT_EQ(sceneName(), scene);
    }
    EXPECT_EQ(ktSceneLoad_Bundle::s_strFileName, "MG999_Trial");
}

TEST(DebugMessages, areSilentUnlessAskedForButAnErrorIsAFault)
{
    enum class Pot { SMALL, LARGE };
    testing::internal::CaptureStderr();
    ktDebug::Warning("pot {}", Pot::SMALL);
    ktDebug::s_bVerbose = true;
    ktDebug::Warning("pot {} of {}", Pot::LARGE, "soup");
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "Warning: pot 1 of soup\n");

    ktDebug::Error("Over Cnt:{}", 7);
    EXPECT_EQ(takeFaults().size(), 1u);
}
