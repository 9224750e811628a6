/*
 * Moves the player through the scenes before the title by timers and buttons. A yes is stored in
 * the preferences, and a later start of the consent scene reads it back and goes the same way
 * without asking.
 */
#include "game/services/consent/Health.hpp"
#include "engine/look/Text.hpp"
#include "engine/records/Preferences.hpp"
#include "engine/widgets/Widget.hpp"
#include "game/core/ktDebug.hpp"
#include "game/services/publisher/AdManager.hpp"

CONTENT(Health, UserKnown, text, &Health::Agree, &Health::DisAgree, &Health::LoadScene);
CONTENT(HealthManager, &HealthManager::LoadScene);
CONTENT(YinSi, button);
CONTENT(ComebackMain, &ComebackMain::Back);
CONTENT(Privacy, text);

namespace {
// The stored answer is found by this text; with another key, players who had agreed would be asked
// again.
constexpr const char* CONSENT_KEY = "同意隐私";
constexpr int         AGREED      = 1;
constexpr int         FIRST_SCENE = 1;    // of content/scenes/numbers.list.yaml

constexpr float WELCOME_SECONDS = 2, NOTICE_SECONDS = 1;
}    // namespace

void Health::created()
{
    AdManager::instance()->InitData();
    // A stored yes runs through Agree as well, so the panel is hidden and the welcome still stays
    // for its two seconds.
    if (Preferences::number(CONSENT_KEY) == AGREED) Agree();
}

void Health::start() { AdManager::instance()->InitData(); }

void Health::Agree()
{
    UserKnown->setActive(false);
    Preferences::setNumber(CONSENT_KEY, AGREED);
    // Written out before the wait begins, so the answer does not hang on the scene change that
    // follows.
    Preferences::flush();
    callAfter(WELCOME_SECONDS, {this, &Health::LoadScene});
}

void Health::LoadScene() { loadScene(FIRST_SCENE); }

void HealthManager::start() { callAfter(NOTICE_SECONDS, {this, &HealthManager::LoadScene}); }

void HealthManager::LoadScene() { loadScene("Menu_Title"); }

void YinSi::start()
{
    button = object->need<PushButton>();
    button->addListener(+[] {
        AdManager::instance()->YinSi();
        ktDebug::Report("1");
    });
}

void ComebackMain::Back() { loadScene(FIRST_SCENE); }
