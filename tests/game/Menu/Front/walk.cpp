#include "engine/content/Files.hpp"
#include "engine/look/PictureFile.hpp"
#include "engine/look/Text.hpp"
#include "game/Common/Web/MENU_WebDisp.hpp"
#include "game/Menu/Option/MENU_SelectLanguage.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include "tests/game/services/GamesService.hpp"
#include "tests/player/FrontDoor.hpp"
#include "tests/player/TestServer.hpp"

static std::string labelOf(std::string_view name) { return findObject(name)->getBelow<ktFontText>()->text; }

struct FrontDoorWalk : testing::TestWithParam<bool> {};

TEST_P(FrontDoorWalk, leadsThroughEveryScreenAndBack)
{
    Player    player("Consent", {.withMouse = GetParam()});
    FrontDoor door(player);
    player.strip("walk");

    EXPECT_TRUE(door.agreeIfAsked());
    EXPECT_EQ(door.hearIntroduction(), 7);
    door.choose("News", "Menu_WebDisp");
    EXPECT_EQ(labelOf("Heading"), "News");
    player.picture("news");
    door.goBack("Menu_TopMenu");

    door.choose("Options", "Menu_OptMenu");
    for (const auto& [button, heading] : {std::pair{"Help", "How to play"}, {"Policy", "Privacy"}, {"Terms", "Terms of use"}}) {
        door.choose(button, "Menu_WebDisp");
        EXPECT_EQ(labelOf("Heading"), heading);
        player.picture(button);
        door.goBack("Menu_OptMenu");
    }
    door.choose("Language", "Menu_SelectLanguage");
    player.press(Key::BACK);
    player.waitForScene("Menu_OptMenu");
    door.goBack("Menu_TopMenu");

    _MenuSystem::SET_MENU_PAGE_NO(2);
    door.choose("Cook", "Menu_Combi");
    EXPECT_EQ(_MenuSystem::GET_MENU_PAGE_NO(), 0);
}

INSTANTIATE_TEST_SUITE_P(FingerAndMouse, FrontDoorWalk, testing::Bool());

TEST(Introduction, zefaSpinsWhenSheComesToTheFront)
{
    Player player("Consent");
    bool   hasShownHerBack = false;
    player.eachFrame       = [&] {
        if (sceneName() == "Menu_FirstPlayAnim") hasShownHerBack |= std::abs(findObject("Stage/Zefa")->worldAngles().y - 180) < 30;
    };
    FrontDoor(player).walkToTopMenu();
    EXPECT_TRUE(hasShownHerBack);
}

TEST(SecondStart, skipsWhatIsAskedOnce)
{
    RecordsFolder folder;
    ASSERT_TRUE(inEarlierRun([] {
        Player player("Consent", {.hand = Hand::child()});
        player.hand.beside = 30;
        FrontDoor(player).walkToTopMenu();
    }));
    folder.reopen();

    Player    player("Consent");
    FrontDoor door(player);
    EXPECT_FALSE(door.agreeIfAsked());
    EXPECT_LT(player.seconds(), 2.2f);
    EXPECT_EQ(door.hearIntroduction(), 0);
}

TEST(Languages, canAllBeChosenAndTheLastIsKept)
{
    RecordsFolder folder;
    ASSERT_TRUE(inEarlierRun([] {
        Player    player("Menu_OptMenu");
        FrontDoor door(player);

        // Backwards from English, so round both ends, and on to traditional Chinese once more.
        for (const int language : {0, 9, 8, 7, 6, 5, 4, 3, 2, 1, 0, 9}) {
            const std::string before = labelOf("Help");
            door.choose("Language", "Menu_SelectLanguage");
            door.press("Back");
            EXPECT_EQ(labelOf("Name"), MENU_SelectLanguage_Tbl::LANGUAGE_DISP_FONT_TBL[language].Font_LangName);
            EXPECT_EQ(missingCharacters(labelOf("Name") + labelOf("Decide")), U"");
            player.picture(fmt::format("language-{}", language));

            door.choose("Decide", "Menu_OptMenu");
            EXPECT_EQ(int(ktLanguage::GetSysLanguage()), language);
            EXPECT_NE(labelOf("Help"), before);
        }
    }));
    folder.reopen();

    Player    player("Menu_SelectLanguage");
    FrontDoor door(player);
    EXPECT_EQ(labelOf("Heading"), "語言");
    door.press("Forward");
    EXPECT_EQ(labelOf("Name"), "にほんご");
    door.goBack("Menu_OptMenu");
    EXPECT_EQ(ktLanguage::GetSysLanguage(), LANGUAGE_CODE::TRAD_CHINESE) << "leafing is not choosing";
}

TEST(Title, showsTheServersSignOrElseItsOwn)
{
    Player                player;
    const Ref<TestServer> server = TestServer::open();

    const struct {
        const char*                       what;
        const char*                       language;
        std::optional<TestServer::Answer> answer;
        const char*                       sign;
    } cases[] = {
        {"no server", "en", {}, "Sign"},
        {"an error", "ko", {{.status = 404}}, "Sign"},
        {"a false package", "ko", {{"QPK1"}}, "Sign"},
        {"silence", "ko", {{.body = "QPK1", .bytesPerFrame = 0}}, "Sign"},
        {"Korean", "ko", {}, "prefab_Title_kr(Clone)"},
        {"Japanese", "ja", {}, "prefab_Title_jp(Clone)"},
        {"simplified Chinese", "zh-Hans", {}, "prefab_Title_ck(Clone)"},
        {"traditional Chinese", "zh-Hant", {}, "prefab_Title_cn(Clone)"},
        {"French", "fr", {}, "prefab_Title_us(Clone)"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        ktTextManager::Initialize(ktLanguage::getLanguageCode(c.language));
        server->answers.clear();
        if (c.answer) server->answers[".pack"] = *c.answer;
        loadScene("Menu_Title");
        player.frames();

        const Ref<Object> sign = player.waitFor(c.sign, 1);
        EXPECT_EQ(sign->position.y, 430);

        player.waitFor("the spoken name", [] { return SoundManager::IsPlay(SE::VOICE_TITLE); });
        player.picture(c.what);
        EXPECT_EQ(sign->position, vec3(0, 20, 10));
        EXPECT_NEAR(sign->scale.x, 1.28f, 0.001f);
        EXPECT_EQ(findObject("Sign")->shown(), sign->name == "Sign");
        player.wait(4);
        ktServerPath_Def::SetServerTop(server->address());
    }
}

TEST(Title, hangsALateSignInPlaceOfItsOwn)
{
    Player                player;
    const Ref<TestServer> server = TestServer::open();
    ktServerPath_Def::SetServerTop(server->address());

    std::string       package;
    const std::string path = ktServerPath_Def::GetServerPath_AssetBundle_Title().substr(server->address().size());
    ASSERT_TRUE(readFile("server/" + path + "prefab_Title_us.pack", package));
    server->answers[".pack"] = {.body = package, .bytesPerFrame = 1};    // two seconds and more

    loadScene("Menu_Title");
    player.frames();
    const auto start = findObject("Start")->getBelow<task_SpriteButton>();
    EXPECT_TRUE(player.waitUpTo(2, [&] { return start->GetButtonTouchOn(); }));
    EXPECT_TRUE(findObject("Sign")->shown());

    const Ref<Object> late = player.waitFor("prefab_Title_us(Clone)", 5);
    EXPECT_FALSE(findObject("Sign")->shown());
    EXPECT_EQ(late->position, vec3(0, 20, 10));
}

TEST(TopMenu, marksNewsUntilItIsRead)
{
    Player     player("Menu_TopMenu");
    FrontDoor  door(player);
    const auto isMarked = [&] {
        player.wait(1);
        return findObject("New")->shown();
    };

    EXPECT_FALSE(isMarked());
    _MenuSystem::SET_MM_VERSION_JSON(12);    // a slow server has answered
    EXPECT_TRUE(isMarked());
    door.choose("Options", "Menu_OptMenu");
    door.choose("Help", "Menu_WebDisp");
    door.goBack("Menu_OptMenu");
    door.goBack("Menu_TopMenu");
    EXPECT_TRUE(isMarked());

    door.choose("News", "Menu_WebDisp");
    door.goBack("Menu_TopMenu");
    EXPECT_FALSE(isMarked());
    EXPECT_EQ(zefaSaveData::GET_SAVE_VERSION_JSON(), 12);
}

TEST(News, comeFromTheServerAndStayNewUntilTheyHaveArrived)
{
    Player                player("Menu_TopMenu");
    FrontDoor             door(player);
    const Ref<TestServer> server = TestServer::open();
    ktServerPath_Def::SetServerTop(server->address());
    _MenuSystem::SET_MM_VERSION_JSON(12);

    const struct {
        std::optional<TestServer::Answer> answer;    // none: the page that the build has made
        const char*                       words;
        int                               version;    // that counts as read; 0: a box says that nothing has come
    } cases[] = {
        {{{.status = 404}}, "cheese omelette", 0},
        {{{"<html></html>"}}, "cheese omelette", 0},
        {{{"<h1>News</h1><p data-picture=\"menu/icon-cook\">Fish\n&amp; chips</p><ul><li><b>Yum</b>, <a href=\"more.html\">read on</a></ul>"
           "<img src=\"dish.png\">"}},
         "Fish & chips",
         12},
        {{}, "cheese omelette", 12},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.words);
        zefaSaveData::getZefaSAVEdata().m_iVersion_JSON = 0;
        server->answers.clear();
        if (c.answer) server->answers["_INFO/information_us.html"] = *c.answer;
        server->answers["_INFO/dish.png"] = {pngOf(captureFrame())};

        door.choose("News", "Menu_WebDisp");
        player.wait(2);
        player.picture(fmt::format("{} {}", c.words, c.version));
        std::string read;
        for (const Ref<Text>& text : findObject("sheet")->getAllBelow<Text>()) read += text->text + ' ';
        EXPECT_NE(read.find(c.words), std::string::npos) << read;
        EXPECT_EQ(bool(findObject("answer")), c.version == 0);
        if (c.version == 0) {
            player.press(Key::BACK);
            player.wait(1);
            EXPECT_EQ(sceneName(), "Menu_WebDisp") << "the key has closed the box alone";
        }
        door.goBack("Menu_TopMenu");
        EXPECT_EQ(zefaSaveData::GET_SAVE_VERSION_JSON(), c.version);
    }
}

TEST(TopMenu, showsNothingThatIsNotConnected)
{
    Player player("Menu_TopMenu");
    player.wait(1);
    EXPECT_EQ(findComponents<task_SpriteButton>().size(), 3u);
    EXPECT_FALSE(findObject("New")->shown());
}

TEST(TopMenu, servesAGamesServiceAndASocialPageWhereThereAreAny)
{
    GamesService service(false);
    MENU_WebDisp::s_SnsPages[true] = {"https://example.org/ja", "https://example.org/en"};

    Player    player("Menu_TopMenu");
    FrontDoor door(player);
    player.wait(1);
    const auto trophies = findObject("service-trophies(Clone)")->getBelow<task_SpriteButton>();
    EXPECT_FALSE(trophies->IsButtonWait());
    EXPECT_FALSE(findObject("Short messages")->shown());

    service.sign(true);
    door.press("service-trophies(Clone)");
    player.picture("connected");
    door.press("Fan page");
    ASSERT_EQ(service.asked.size(), 2u);
    EXPECT_TRUE(service.asked[0].starts_with("showAchivmentsUI"));
    EXPECT_EQ(service.asked[1], "openInBrowser https://example.org/en");

    door.press("sign-in(Clone)");
    EXPECT_FALSE(service.isSignedIn || trophies->IsButtonWait());
    door.choose("Options", "Menu_OptMenu");
}
