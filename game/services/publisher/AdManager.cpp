/*
 * Sends the game's requests to the device by name, through one AdManager on the object
 * "AndroidObj". A video request stores its callback, which runs when the device calls
 * GameVideoCallBack; the scene components use the same instance.
 */
#include "game/services/publisher/AdManager.hpp"
#include "engine/device/Device.hpp"
#include "game/core/ktDebug.hpp"
#include "game/services/consent/PolicyWindow.hpp"

CONTENT(AdManager, &AdManager::GameVideoCallBack);
CONTENT(FloatWindow);
CONTENT(BackMain);
CONTENT(GameStart);
CONTENT(GameOver);

Ref<AdManager> AdManager::instance()
{
    static Ref<AdManager> bridge;
    if (!bridge) {
        bridge = newObject("AndroidObj")->add<AdManager>();
        keep(bridge->object);
    }
    return bridge;
}

void AdManager::ShowVideo(Call<> callback)
{
    // Stored first, so an answer within the call finds it. Both kinds of video share this
    // callback, and a later request replaces it.
    actionCallBack = std::move(callback);
    callDevice("GameVideo");
}

void AdManager::ShowGiftVideo(Call<> callback)
{
    actionCallBack = std::move(callback);
    callDevice("ShowGiftVideo");
}

void AdManager::KeFu()
{
    ktDebug::Report("联系客服");
    callDevice("KeFu");
}

void AdManager::More()
{
    ktDebug::Report("更多精彩");
    callDevice("More");
}

void AdManager::YinSi()
{
    ktDebug::Report("隐私政策");
    if (!callDevice("YinSi")) PolicyWindow::Open();
}

void AdManager::ShowYuanSheng(bool isSheild) { callDevice(isSheild ? "ChaPing" : "OnPanelCha"); }

void AdManager::ShowYuanShengSelf() { ktDebug::Report("原生模版调用"); }

void GameStart::start()
{
    AdManager::instance()->ShowYuanSheng(true);
    AdManager::instance()->ShowBanner();
}
