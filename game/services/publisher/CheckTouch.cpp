/*
 * Drives one shared pop-up, which Show() loads on first use and reuses afterwards. TouchCheck()
 * raises the slider and physicsStep() lowers it, while CheckValue() compares it with the
 * threshold, requests the video and schedules Close(). Close() runs the caller's action and then
 * hides the object.
 */
#include "game/services/publisher/CheckTouch.hpp"
#include "engine/content/Check.hpp"
#include "engine/widgets/Widget.hpp"
#include "game/core/Folders.hpp"
#include "game/core/_MainSystem.hpp"
#include "game/services/publisher/AdManager.hpp"

CONTENT(CheckTouch, slider, &CheckTouch::TouchCheck, &CheckTouch::CheckValue, &CheckTouch::Close);

namespace {
// One tap outweighs 20 physics steps of draining: 0.1 / 0.005.
constexpr float FILL_PER_TAP = 0.1f, DRAIN_PER_STEP = 0.005f, FILL_FOR_GIFT = 0.6f;
constexpr float CLOSE_SECONDS = 1;

std::string    popUpPath() { return _Yl_Folder::NATIVE + "ChestTouch"; }
const AskedFor s_popUp(AskedFor::TEMPLATES, [] { return AskedFor::Paths{popUpPath()}; });
}    // namespace

void CheckTouch::Show(Call<> action)
{
    if (!Instance) Instance = copy(loadTemplate(popUpPath()))->getBelow<CheckTouch>();

    Instance->object->setActive(true);
    Instance->action = std::move(action);
    Instance->slider->setValue(0);
    // Without this reset a reused pop-up would not ask for a video again.
    Instance->isGet = false;
}

void CheckTouch::start()
{
    if (Instance && Instance.get() != this) Instance->object->setActive(false);
    Instance = this;
    keep(object);
}

void CheckTouch::TouchCheck() { slider->setValue(slider->value() + FILL_PER_TAP); }

void CheckTouch::physicsStep() { slider->setValue(slider->value() - DRAIN_PER_STEP); }

void CheckTouch::CheckValue()
{
    // The flag also stops further slider changes during the closing second from asking twice.
    if (isGet || slider->value() < FILL_FOR_GIFT) return;

    isGet = true;
    AdManager::instance()->ShowGiftVideo({});
    callAfter(CLOSE_SECONDS, {this, &CheckTouch::Close});
}

void CheckTouch::Close()
{
    action();
    object->setActive(false);
}

// Whoever showed the pop-up may have stopped the game beneath it.
void CheckTouch::switchedOff()
{
    if (_MainSystem::s_clsMainSystem) _MainSystem::s_clsMainSystem->enabled = true;
}
