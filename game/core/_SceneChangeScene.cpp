#include "game/core/_SceneChangeScene.hpp"
#include "game/MG/Common/_GameSystem.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaKitchen.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/model/ktModel_Render.hpp"
#include "game/model/ktScreenShot.hpp"
#include "game/services/ktAchieveIF.hpp"

CONTENT(_SceneChangeScene);

SceneLoad _SceneChangeScene::LoadScene()
{
    const MENUCHOICE_MODE choice = _MenuSystem::GET_MENU_CHOICE_MODE();
    const bool            isGame = choice == MENUCHOICE_MODE::GO_GAME || choice == MENUCHOICE_MODE::GO_GAME_SCENE;
    return isGame ? _GameSystem::RunLoadLevel() : _MenuSystem::RunLoadLevel();
}

Routine _SceneChangeScene::changeScene()
{
    // Opened alone, it has been told no way.
    if (_MenuSystem::GET_MENU_CHOICE_MODE() == MENUCHOICE_MODE::NONE) _MenuSystem::SET_MENU_CHOICE_MODE(MENUCHOICE_MODE::TITLE);

    SceneChangeClear();
    if (_MenuSystem::IS_MENU_SCENECHANGE()) {
        co_await nextFrame();    // what was destroyed holds its files until the end of the frame
        ktFileIO::UnloadUnusedAssets();
        co_await until([] { return !isFreeingUnused(); });
        if (_MenuSystem::CHK_MM_SAVE_ON()) storeRecord();
    }

    // When the scene is missing nothing comes; _MenuSystem sees that, and leads back to the calling menu.
    const SceneLoad load = LoadScene();
    while (!ktFileIO::IsLoadLevelAsync_End(load)) co_await nextFrame();
    s_bEnd = true;
    ktFileIO::SetLoadLevelAsync_Change(load);
}

void _SceneChangeScene::SceneChangeClear()
{
    if (!_MenuSystem::IS_MENU_SCENECHANGE()) {
        ktModel_Camera::ResetCamera();
        return;
    }
    Menu_GameSelect::ReleaseAll();
    ktModel_CameraMain::Destroy_CameraMain();
    zefaKitchen::Destroy_Kitchen();
    zefaControl::Destroy_ZefaControl();
    ktScreenShot::ReleaseScreen();
    ktModel_Material::DestroyInstanceMaterialAll();
    SoundManager::ktClearSoundHeap();
    ktModel_Render::ResetRender();
}

void _SceneChangeScene::storeRecord()
{
    // After a failure the request stays, and the next full change tries again.
    if (zefaSaveData::memCardChkWrite() == 0) _MenuSystem::CLR_MM_SAVE_ON();
    if (!_MenuSystem::GET_CHALLENGE_HIGH_SCORE()) return;

    const int challenge = zefaGameInfo::getChallengTblIdx(zefaGameInfo::MG_GET_GAMENUM());
    if (challenge >= 0) ktAchieveIF::RegistLB(challenge, zefaSaveData::getZefaSAVEdata().m_strChallengeSecret[challenge].m_iScore);
    _MenuSystem::CLR_CHALLENGE_HIGH_SCORE();
}
