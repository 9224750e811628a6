#include "game/core/ktFirstScene.hpp"
#include "engine/net/PackageCache.hpp"
#include "engine/world/Clock.hpp"
#include "engine/world/Scenes.hpp"
#include "game/core/_MainSystem.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/server/_KT_SYSINC.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/gameflow/zefaJSON.hpp"
#include "game/services/ktSnsIF.hpp"
#include "game/tasks/task_Loading.hpp"

CONTENT(ktFirstScene, SECONDS_FOR_NEWS, m_prefabLoading);

static void reportCache()
{
    if (!isCacheReady()) return;
    const CacheSpace space = cacheSpace();
    ktDebug::Report("Package cache, bytes\nallocatable: {}\nfree: {}\nin use: {}", space.allowed, space.free, space.used);
}

// When that fails there is no news, and the player hears nothing of it.
static Routine askForVersion(Ref<Object> root)
{
    ZEFA_JSON_DATA record = zefaJSON::LoadJSON_Version(root);
    while (zefaJSON::IsLoadEnd(record) == KT_FILEIO_SERVER_STATE::NONE) co_await nextFrame();
    if (zefaJSON::IsLoadEnd(record) == KT_FILEIO_SERVER_STATE::ERROR) co_return;

    zefaJSON::SetJSON_Version(record);
    const int version = zefaJSON::GetVersion(record);
    _MenuSystem::SET_MM_VERSION_JSON(version);
    zefaGAI::LogEvent(ZEFA_GAI_CATEGORY::eCATEGORY_PROCESS, ZEFA_GAI_ACTION::eACTION_START, version, 0);
    ktDebug::Report("JSON Version {}", version);
}

void ktFirstScene::start()
{
    if (_KT_SYSINC::_SERVER_LOAD && ktSnsIF::isNetOn()) run(this, askForNews());
    else loadScene("Menu_Title");
}

Routine ktFirstScene::askForNews()
{
    const Ref<task_Loading> mark = task_Loading::EntryLoading(m_prefabLoading, object);
    while (!mark->IsEnd()) co_await nextFrame();
    reportCache();

    const Ref<_MainSystem> root  = _MainSystem::s_clsMainSystem;    // the answer may come in any later scene
    const Running          asked = run(root, askForVersion(root->object));
    const float            last  = gameTime() + SECONDS_FOR_NEWS;
    while (asked && (SECONDS_FOR_NEWS == 0 || gameTime() < last)) co_await nextFrame();

    mark->SetFadeOut();
    while (!mark->IsEnd()) co_await nextFrame();
    loadScene("Menu_Title");
}
