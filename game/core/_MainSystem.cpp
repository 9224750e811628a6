#include "game/core/_MainSystem.hpp"
#include "engine/look/Camera.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO_ASync.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/core/ktTextManager.hpp"
#include "game/core/server/_KT_SYSINC.hpp"
#include "game/core/server/ktFileIO_Server.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/input/ktGesture.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/kitchen/ZefaMessage.hpp"
#include "game/model/Common/Screen/ktAnchor.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktScreenShot.hpp"
#include "game/model/ktShader.hpp"
#include "game/services/ktAchieveIF.hpp"

CONTENT(_MainSystem, _KT_DEBUG_LOG);

Ref<ZefaCurtain> _MainSystem::ktGetFadeTask() { return _MenuSystem::GetComp_Curtain(); }

void _MainSystem::created()
{
    if (isLoad) {
        destroy(object);
        return;
    }
    ktDebug::Report("Quimbarello {}", _KT_SYSINC::ZEFA_VERSION_APL);
    ktDebug::Report("Screen Width {}: Height {}: dpi {}", screenSize.x, screenSize.y, screenDensity());

    isLoad          = true;
    s_clsMainSystem = this;
    keep(object);

    ktInitKtSystem();
    zefaSaveData::firstCardLoad();
    ktInitApplication();    // after the record: it holds the player's language
}

void _MainSystem::ktInitKtSystem()
{
    ktFileIO_ASync::InitFileIOASync();
    ktFileIO_Server::InitFileIOServer();
    s_clsKtInput = object->add<ktInput>();
    ktShader::Initialize();
    zefaGAI::Load();
    ktModel_Camera::InitCamera(object);
    ktInputLength::Initialize();
    ktGesture::LoadGesture();
    zefaSaveData::InitZefaSAVEdata();
    debug_System();
}

void _MainSystem::debug_System()
{
    object->add<ktDebug>();
    if (!_KT_DEBUG_LOG) return;

    s_clsDebugFont = object->add<ktDebug_Font>();
    ktDebug_Font::_Init();

    const Ref<Object> display = ktModelUtil::GetObjectByName_All(object, "Scene_2D_Debug");
    if (!display) return;
    const Ref<Camera> camera = display->getBelow<Camera>();
    display->forEach<ktAnchor>([&](ktAnchor& anchor) { anchor.uiCamera = camera; });
}

void _MainSystem::ktInitApplication()
{
    ktLanguage::InitSysLanguage();
    if (!s_strLanguage.empty()) ktLanguage::useLanguage(s_strLanguage);
    ktTextManager::Initialize(ktLanguage::m_eLanguage);

    ktScreenShot::ReadScreen();
    ZefaMessage::Load();
    _MenuSystem::LoadMenu();
}

void _MainSystem::start()
{
    _MenuSystem::EntryMenu(object);
    ktAchieveIF::Init(object);
}

void _MainSystem::frame()
{
    s_clsKtInput->Run();
    _MenuSystem::Run();
}
