#include "engine/device/Device.hpp"
#include "engine/touch/Touch.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/_MainSystem.hpp"
#include "game/core/ktCard.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/core/ktSystem.hpp"
#include "game/core/ktTextManager.hpp"
#include "game/core/startGame.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaKitchen.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/services/ktAchieveIF.hpp"
#include "tests/engine/records/RecordsFolder.hpp"
#include <gtest/gtest.h>

using enum MENUCHOICE_MODE;

namespace {

void runFrames(int count)
{
    for (int i = 0; i < count; ++i) runFrame(1 / 60.f);
}

void start(const std::string& language = "", const std::string& locale = "")
{
    GameOptions options;
    options.language     = language;
    options.deviceLocale = locale;
    startGame(options);
}

void storeRecordWith(LANGUAGE_CODE language)
{
    zefaSaveData::InitZefaSAVEdata();
    zefaSaveData::SET_SAVE_LANGUAGE(language);
    zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(12);
    ktCard::CardSave();
    ktSaveData::reMakeZefaSAVEdata();
}

int storedCoins(const RecordsFolder& folder)
{
    folder.reopen();
    const std::optional<ZEFA_SAVE_DATA> stored = ktCard::Load(ktCard::PLAYER_PREFS_NAME, true);
    return stored ? int(stored->m_strPlaySecret.m_uiZefaCoin) : -1;
}

// The running game in a kitchen, with bare scenes in place of the real menus.
struct Transit : testing::Test {
    const RecordsFolder folder;

    Transit()
    {
        for (const char* scene : {"Menu_TopMenu", "Menu_GameSelect", "MG_MiniGameResult", "MG_Soon"})
            addContent(fmt::format("scenes/{}", scene), "Thing: {}\n");
        addContent("scenes/Trial", "Scene_3D_Camera: {like: common/main_camera}\nThing: {}\n");
        start();
        loadScene("Trial");
        runFrames(2);
        keep(zefaKitchen::s_ObjKitchen_Main = newObject("Kitchen"));
        keep(zefaControl::s_objZefaControl = newObject("Zefa"));
    }

    // The scenes that open on the way.
    static std::string change(MENUCHOICE_MODE to)
    {
        _MenuSystem::SetMenuChoiceMode(MGSELECT, to);
        std::string way;
        for (int frame = 0; frame < 30; ++frame) {
            const std::string before = sceneName();
            runFrames(1);
            if (sceneName() != before) way += " > " + sceneName();
        }
        return way;
    }
};

}    // namespace

TEST(Root, startsANewPlayerInTheDevicesLanguage)
{
    start("", "de_DE");
    EXPECT_TRUE(_MenuSystem::GET_MM_FIRSTEVENT());
    EXPECT_TRUE(_MenuSystem::CHK_MM_SAVE_ON());
    EXPECT_EQ(ktTextManager::GetTextIngredName(9), "Ei");

    EXPECT_FALSE(_MainSystem::ktGetFadeTask());
    runFrames(1);
    EXPECT_EQ(_MainSystem::ktGetFadeTask()->object->parent(), Ref<Object>(_MainSystem::s_clsMainSystem->object));
}

TEST(Root, loadsTheRecordBeforeTheTextsSoThatTheChosenLanguageIsKept)
{
    storeRecordWith(LANGUAGE_CODE::ENGLISH);
    start("", "de_DE");
    EXPECT_FALSE(_MenuSystem::GET_MM_FIRSTEVENT());
    EXPECT_EQ(zefaSaveData::GET_SAVE_PLAY_ZEFACOIN(), 12);
    EXPECT_EQ(ktTextManager::GetTextIngredName(9), "Egg");
}

TEST(Root, speaksAGivenLanguageWithoutForgettingThePlayers)
{
    storeRecordWith(LANGUAGE_CODE::KOREAN);
    start("de");
    EXPECT_EQ(ktTextManager::GetTextIngredName(9), "Ei");
    EXPECT_EQ(zefaSaveData::GET_SAVE_LANGUAGE(), LANGUAGE_CODE::KOREAN);
}

TEST(Root, isThereOnlyOnce)
{
    start();
    runFrames(1);
    const Ref<_MainSystem> first   = _MainSystem::s_clsMainSystem;
    const size_t           cameras = Camera::all().size();

    const Ref<Object> second = copy(loadTemplate("common/_MainSystem"));
    runFrames(2);
    EXPECT_FALSE(second);
    EXPECT_TRUE(first && first == _MainSystem::s_clsMainSystem);
    EXPECT_EQ(Camera::all().size(), cameras);
    EXPECT_TRUE(ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM));
}

TEST(Root, measuresTheScreenThroughTheCommonCamera)
{
    EXPECT_EQ(ktSysDef::GetScreenRect_2D().width, 0);

    screenSize = {1704, 1280};
    start();
    runFrames(1);
    const ScreenRect seen = ktSysDef::GetScreenRect_2D();
    EXPECT_LT(glm::length(vec4(seen.x, seen.y, seen.width, seen.height) - vec4(-426, -320, 852, 640)), 0.01f);
    EXPECT_EQ(ktSysDef::GetScreenPer_Vector({1, 1, 1}), vec3(2, 1, 1));
    EXPECT_EQ(ktSysDef::GetMargin(100, 80, {2, 0, 9}), vec3(800, 600, 0));
}

TEST(Root, holdsCountersAndSoundsInAPause)
{
    start();
    SoundManager::playSE(SE::MENU_TOUCH);
    ktSystem::StopPause();
    runFrames(600);
    EXPECT_TRUE(ktSystem::GetPause());
    EXPECT_EQ(ktSysDef::ktCOUNT_UP(), 0);
    EXPECT_TRUE(SoundManager::IsPlay(SE::MENU_TOUCH));

    ktSystem::ResumePause();
    runFrames(600);
    runFrame(1 / 30.f);
    EXPECT_FLOAT_EQ(ktSysDef::ktCOUNT_UP(), 2);
    EXPECT_FALSE(SoundManager::IsPlay(SE::MENU_TOUCH));
}

TEST_F(Transit, withinTheKitchenKeepsItAndStoresNothing)
{
    const Ref<Object> thing = findObject("Thing");
    SoundManager::playLoopSE(SE::MENU_TOUCH);

    EXPECT_EQ(change(MGRESULT), " > _SceneChangeScene > MG_MiniGameResult");
    EXPECT_FALSE(thing);
    for (const char* kept : {"_MainSystem", "Kitchen", "Zefa", "Scene_3D_Camera"}) EXPECT_TRUE(findObject(kept)) << kept;
    EXPECT_TRUE(SoundManager::IsPlay(SE::MENU_TOUCH));
    EXPECT_TRUE(_MenuSystem::CHK_MM_SAVE_ON());
    EXPECT_EQ(storedCoins(folder), -1);
}

TEST_F(Transit, ofAFullChangeLeavesOnlyTheRootAndStoresTheRecordWhenAsked)
{
    SoundManager::playLoopSE(SE::MENU_TOUCH);
    zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(3);

    EXPECT_EQ(change(MAIN), " > _SceneChangeScene > Menu_TopMenu");
    for (const char* gone : {"Kitchen", "Zefa", "Scene_3D_Camera"}) EXPECT_FALSE(findObject(gone)) << gone;
    EXPECT_TRUE(_MainSystem::s_clsMainSystem && _MainSystem::ktGetFadeTask() && ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM));
    EXPECT_FALSE(SoundManager::IsPlay(SE::MENU_TOUCH));
    EXPECT_EQ(storedCoins(folder), 3);

    zefaSaveData::SET_SAVE_PLAY_ZEFACOIN(4);    // and nobody asks
    EXPECT_EQ(change(GO_GAME_SCENE), " > _SceneChangeScene > MG_Soon");
    EXPECT_EQ(storedCoins(folder), 3);
}

TEST_F(Transit, triesAFailedSaveAgainAtTheNextFullChange)
{
    folder.refuse(ktCard::PLAYER_PREFS_NAME);
    EXPECT_EQ(change(MAIN), " > _SceneChangeScene > Menu_TopMenu");
    EXPECT_TRUE(_MenuSystem::CHK_MM_SAVE_ON());

    folder.allow(ktCard::PLAYER_PREFS_NAME);
    change(MAIN);
    EXPECT_FALSE(_MenuSystem::CHK_MM_SAVE_ON());
    EXPECT_EQ(storedCoins(folder), 0);
}

TEST_F(Transit, offersANewChallengeRecordOnceItIsStored)
{
    List<DeviceWords> offers;
    answerDeviceCalls([&](std::string_view operation, const DeviceWords& words) -> DeviceAnswer {
        if (operation == "submitScore") offers.push_back({words.at(0), words.at(1), storedCoins(folder) < 0 ? "not stored" : "stored"});
        return "yes";
    });
    LITEM::items[1] = "skewers";
    ktAchieveIF::Init(_MainSystem::s_clsMainSystem->object);
    _MenuSystem::CLR_MM_SAVE_ON();
    zefaGameInfo::setGameInfo(GAME_NO_DEF::_093, 1);
    zefaSaveData::getZefaSAVEdata().m_strChallengeSecret[1].m_iScore = 4200;
    _MenuSystem::SET_CHALLENGE_HIGH_SCORE();

    change(MAIN);
    _MenuSystem::SET_MM_SAVE_ON();
    change(MAIN);
    EXPECT_EQ(offers, (List<DeviceWords>{{"skewers", "4200", "stored"}}));
}
