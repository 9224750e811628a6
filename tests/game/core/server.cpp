#include "engine/content/Files.hpp"
#include "engine/look/PictureFile.hpp"
#include "engine/records/Preferences.hpp"
#include "game/core/server/ktFileIO_Server.hpp"
#include "game/core/server/ktFileIO_ServerTbl.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include "tests/player/TestServer.hpp"
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

using enum KT_FILEIO_SERVER_TYPE;
using State = KT_FILEIO_SERVER_STATE;

class AssetServer : public testing::Test {
protected:
    const std::string     folder = testing::TempDir() + "quimbarello-cache-" + std::to_string(getpid());
    const std::string     soup   = packageOf({{"MG900_Soup", "pot: {}"}, {"leek", "tag: food"}});
    const Ref<TestServer> server = TestServer::open();
    ServerResults         results;

    AssetServer()
    {
        Preferences::open(folder);
        ktServerPath_Def::SetServerTop(server->address());
        ktFileIO_Server::InitFileIOServer();
        ktFileIO_ServerTbl::getFileServerTbl().emplace_back("MG900_Soup", Checksum{soup.size(), digestOf(soup)});
        server->answers["/0001/MG900_Soup.pack"] = {soup};
    }
    ~AssetServer() override { std::filesystem::remove_all(folder); }

    State waitForEnd()
    {
        for (int frame = 0; frame < 6000 && !ktFileIO_Server::IsFileIOServer_End(); ++frame) runFrame(0.1f);
        return ktFileIO_Server::IsFileIOServer_End(results);
    }

    State load(const List<KT_FILE_SERVER_PARA>& rows)
    {
        ktFileIO_Server::LoadServer(rows, results);
        return waitForEnd();
    }
};

TEST_F(AssetServer, givesEachKindOfFileAndKeepsPackages)
{
    server->answers["dish.png"] = {pngOf(Texture(TextureData{.pixels = {0xFF0000FF}, .width = 1, .height = 1}))};
    ASSERT_EQ(load({{"MG900_Soup", ASSETBUNDLE_MG},
                    {"MG900_Soup", "leek", ASSETBUNDLE_MG},
                    {ktServerPath_Def::SERVER_COMMON_JSON + "zefaVersion.json", JSON},
                    {server->address() + "dish.png", TEXTURE},
                    {}}),
              State::SUCCESS);
    EXPECT_EQ(results[0]->m_objAssetBundle_One->name, "MG900_Soup");
    EXPECT_EQ(results[1]->m_objAssetBundle_One->tag, "food");
    EXPECT_TRUE(results[2]->m_clsJSONObject);
    EXPECT_EQ(results[3]->m_texData->width, 1);
    EXPECT_EQ(server->asked.size(), 3u) << "the second row comes from the cache";
    EXPECT_EQ(cacheSpace().used, soup.size());

    EXPECT_EQ(load({{"MG900_Soup", "onion", ASSETBUNDLE_MG}}), State::ERROR);
    EXPECT_EQ(cacheSpace().used, 0u) << "a package that let us down is dropped";
}

TEST_F(AssetServer, givesEveryPackageThatTheBuildHasMade)
{
    List<KT_FILE_SERVER_PARA> rows;
    for (const FILE_SERVER_TBL& title : ktFileIO_ServerTbl::getFileServerTbl_Title())
        rows.emplace_back(ktServerPath_Def::GetServerPath_AssetBundle_Title() + title.m_strFileName, ASSETBUNDLE);
    EXPECT_EQ(rows.size(), 5u);
    for (const FILE_SERVER_TBL& game : ktFileIO_ServerTbl::getFileServerTbl())
        rows.emplace_back(game.m_strFileName, game.m_strFileName, ASSETBUNDLE_MG);

    EXPECT_EQ(load(rows), State::SUCCESS);
}

TEST_F(AssetServer, isNotAskedForAPackageThatCameWithTheGame)
{
    addFile("packages/stock.pack", soup);
    ASSERT_EQ(load({{"stock", "leek", ASSETBUNDLE_STREAM}}), State::SUCCESS);
    EXPECT_EQ(results[0]->m_objAssetBundle_One->tag, "food");
    EXPECT_EQ(load({{"broth", ASSETBUNDLE_STREAM}}), State::ERROR);
    EXPECT_TRUE(server->asked.empty());
}

TEST_F(AssetServer, aBadFileEndsItsOwnListAndNoOther)
{
    std::string lie = soup;
    lie.back()      = 'x';
    const KT_FILE_SERVER_PARA package{"MG900_Soup", ASSETBUNDLE_MG}, version{ktServerPath_Def::SERVER_APL + "zefaVersion.json", JSON};

    const struct {
        const char*         what;
        KT_FILE_SERVER_PARA row;
        TestServer::Answer  answer;
    } cases[] = {
        {"failing", package, {.status = 500}},
        {"stalled", package, {.body = soup, .bytesPerFrame = 0}},
        {"lying", package, {lie}},
        {"not in the table", {"MG901_Stew", ASSETBUNDLE_MG}, {soup}},
        {"a record without end", {server->address() + "news", JSON}, {R"({"version":[12]})" + std::string(64 << 10, ' ')}},
        {"a record of nothing but lists", {server->address() + "news", JSON}, {R"({"version":[[[[[[[[[[[[]]]]]]]]]]]]})"}},
        {"a sign-in page for a record", {server->address() + "news", JSON}, {"<html>"}},
        {"a sign-in page for a picture", {server->address() + "news", TEXTURE}, {"<html>"}},
    };
    for (const auto& c : cases) {
        server->answers = {{".pack", c.answer}, {"news", c.answer}};
        ServerResults others;
        ktFileIO_Server::LoadServer({version, version, version}, others);

        EXPECT_EQ(load({c.row, version}), State::ERROR) << c.what;
        EXPECT_EQ(results[1]->m_eLoadState, State::NONE) << c.what;
        EXPECT_EQ(ktFileIO_Server::IsFileIOServer_End(others), State::SUCCESS) << c.what;
        EXPECT_EQ(cacheSpace().used, 0u) << c.what;
    }
}

TEST_F(AssetServer, waitsForASlowFileWhileItMovesButNotForEver)
{
    server->answers["slow"]     = {.body = std::string(900, ' ') + "{}", .bytesPerFrame = 1};
    server->answers["trickles"] = {.body = std::string(9000, ' ') + "{}", .bytesPerFrame = 1};
    EXPECT_EQ(load({{server->address() + "slow", JSON}}), State::SUCCESS);
    EXPECT_GT(gameTime(), 90);
    EXPECT_EQ(load({{server->address() + "trickles", JSON}}), State::ERROR);
}

TEST_F(AssetServer, fetchesAnewWhatWasSpoiltInTheCache)
{
    load({{"MG900_Soup", ASSETBUNDLE_MG}});
    Preferences::writeFile("packages/1-" + digestOf(soup) + ".pack", packageOf({{"MG900_Soup", "tag: spoilt"}}));
    ASSERT_EQ(load({{"MG900_Soup", ASSETBUNDLE_MG}}), State::SUCCESS);
    EXPECT_TRUE(results[0]->m_objAssetBundle_One->child("pot"));
}

TEST_F(AssetServer, nobodyWaitsForALoadThatWasCancelledOrLeftBehind)
{
    addContent("scenes/Elsewhere", "thing: {}");
    server->answers = {{".pack", {.body = soup, .bytesPerFrame = 0}}};
    for (const auto interrupt : {ktFileIO_Server::CancelFileIOServer, +[] { loadScene("Elsewhere"); }}) {
        const float begun = gameTime();
        ktFileIO_Server::LoadServer({{"MG900_Soup", ASSETBUNDLE_MG}}, results);
        runFrame(0.1f);
        interrupt();
        EXPECT_EQ(waitForEnd(), State::ERROR);
        EXPECT_LT(gameTime() - begun, 1);
    }
}

TEST_F(AssetServer, knowsPackagesByTheEndOfTheirAddress)
{
    EXPECT_EQ(ktFileIO_ServerTbl::Get_CRC("a/b/MG900_Soup"), std::stoul(digestOf(soup).substr(0, 8), nullptr, 16));
    EXPECT_EQ(ktFileIO_ServerTbl::Get_CRC("MG121_Hikiniku"), 0u);
    EXPECT_EQ(ktFileIO_ServerTbl::Get_CRC(""), 0u);
    EXPECT_TRUE(ktFileIO_ServerTbl::Is_UseAssetBundle("MG900_Soup"));
    ktServerPath_Def::SetServerTop("");
    EXPECT_FALSE(ktFileIO_ServerTbl::Is_UseAssetBundle("MG900_Soup"));
}
