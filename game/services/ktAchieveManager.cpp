/*
 * Carries requests to the device and turns its answers into the state kept in ktAchieve. A login
 * or logout starts with beginLogin, goes on through connecet or disConncet, and ends when a
 * callback, a failed call or the timer sets OK or ERROR. Progress goes out as steps, and each
 * increment counts as unconfirmed until the device tells of its arrival.
 */
#include "game/services/ktAchieveManager.hpp"
#include "game/core/ktSaveData.hpp"
#include "game/services/askNumber.hpp"
#include "game/services/ktAchieve.hpp"

CONTENT(ktAchieveManager, &ktAchieveManager::OnPlayerConnected, &ktAchieveManager::OnPlayerDisconnected,
        &ktAchieveManager::ActionConnectionResultReceived, &ktAchieveManager::OnAchivmentsLoaded,
        &ktAchieveManager::OnAchievmnetsLoadedInfoListner, &ktAchieveManager::OnScoreUpdated, &ktAchieveManager::onMessageClose);

using enum ktAchieve::eLoginState;

static bool isConnectedThere() { return callDevice("isConnected") == "yes"; }

void ktAchieveManager::init()
{
    object->name = NAME;
    if (isConnectedThere()) OnPlayerConnected();    // the device may have signed the player in by itself
}

void ktAchieveManager::beginLogin()
{
    ktAchieve::setLoginState(ING);
    // Without this, the timer of an earlier try could end the new one too soon.
    m_giveUp.stop();
    m_giveUp = callAfter(LONGEST_LOGIN, {this, &ktAchieveManager::giveUp});
}

void ktAchieveManager::giveUp()
{
    // The timer is not stopped when a login ends well, so only a state that is still ING may
    // become ERROR.
    if (ktAchieve::getLoginState() == ING) ktAchieve::setLoginState(ERROR);
}

void ktAchieveManager::connecet()
{
    if (isConnectedThere()) {
        OnPlayerConnected();
        ktAchieve::setLoginState(OK);
    } else if (!callDevice("connecet")) ktAchieve::setLoginState(ERROR);
}

void ktAchieveManager::disConncet()
{
    if (!isConnectedThere()) OnPlayerDisconnected();
    else if (!callDevice("disConncet")) ktAchieve::setLoginState(ERROR);
}

void ktAchieveManager::show(std::string_view screen)
{
    const DeviceWords notice{ktAchieve::getNotLoginTitle(), ktAchieve::getNotLoginText(), ktAchieve::getNotLoginBtn()};
    // The notice counts as open only if the device took the request and nobody is signed in;
    // onMessageClose clears the flag again.
    if (callDevice(screen, notice) && !ktAchieve::isConnect()) ktAchieve::setDialogShow();
}

void ktAchieveManager::loadAchievements() { callDevice("loadAchievements"); }

void ktAchieveManager::regist(const std::string& id, float reg)
{
    if (id.empty()) return;
    const std::optional<int> cur = askNumber("currentSteps", {id}), tot = askNumber("totalSteps", {id});
    if (!cur || !tot || *tot < 1) return;

    constexpr float ROUNDING = 0.001f;    // 12 of 15 is a little less than 80 percent, and must not stay at 11
    // The missing percentage, turned back into steps: with 3 of 10 steps done and reg at 50, 50 -
    // 30 leaves 20 percent, so 2 more are due.
    const float     steps    = (reg - *cur * 100.f / *tot) * *tot / 100;
    // From 100 percent on, the rest is taken in whole numbers, so rounding cannot cost the last
    // step.
    const int       more     = reg >= 100 ? *tot - *cur : int(steps + ROUNDING);
    if (more < 1) return;

    ktAchieve::addSendCnt();    // first: the answer may come within the call
    if (!callDevice("increment", {id, std::to_string(more)})) ktAchieve::subSendCnt();
}

void ktAchieveManager::submitScore(const std::string& id, int score)
{
    if (!id.empty()) callDevice("submitScore", {id, std::to_string(score)});
}

void ktAchieveManager::OnPlayerConnected()
{
    ktAchieve::setConnect(true);
    ktSaveData::SET_SAVE_GOOGLE_LOGIN(true);
}

void ktAchieveManager::OnPlayerDisconnected()
{
    // OK means here that signing out went through, not that someone is signed in.
    ktAchieve::setLoginState(OK);
    ktAchieve::setConnect(false);
    ktAchieve::clrSendCnt();    // what was on its way will never be confirmed
    ktSaveData::SET_SAVE_GOOGLE_LOGIN(false);
}

void ktAchieveManager::ActionConnectionResultReceived(int result)
{
    if (result == SIGN_IN_REQUIRED) return;    // the device asks the player, and tells the result of that too
    // A result of 0 ends the login at once if the service already counts achievements; otherwise
    // they are loaded first, and OnAchivmentsLoaded sets OK.
    if (result != 0) ktAchieve::setLoginState(ERROR);
    else if (askNumber("achievementCount").value_or(0) > 0) ktAchieve::setLoginState(OK);
    else loadAchievements();
}

void ktAchieveManager::OnAchivmentsLoaded() { ktAchieve::setLoginState(OK); }
void ktAchieveManager::OnAchievmnetsLoadedInfoListner() { ktAchieve::subSendCnt(); }
void ktAchieveManager::onMessageClose() { ktAchieve::clrDialogShow(); }

void ktAchieveManager::UpdateBoardInfo()
{
    for (const std::string& id : LITEM::items)
        if (!id.empty()) callDevice("loadLeaderboard", {id});
}
