/*
 * Registers the device for push messages through an object that lives for one try. Init makes it,
 * and its start runs registerDevice, which waits until the device's callbacks have put a token or
 * an error into ktNoticeResult. A token is then posted to the server, and the object destroys
 * itself whatever the outcome.
 */
#include "game/services/ktNotification.hpp"
#include "engine/device/Device.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include "game/services/CommitDeviceToken.hpp"
#include "game/services/ktSnsIF.hpp"

CONTENT(ktNotification, &ktNotification::OnRegistration, &ktNotification::OnRegistrationError);

static DeviceAnswer registrationToken() { return callDevice("registrationToken"); }    // empty until the device is registered

void ktNoticeResult::clear()
{
    deviceToken.clear();
    m_Error = false;
}

Template<> ktNotification::LoadPrefab() { return ktFileIO::Load(_Yl_Folder::NATIVE + "PushNotification"); }

bool ktNotification::isRun() { return bool(s_running); }

void ktNotification::Init(Ref<Object> at_Obj, bool bForce, Template<> in_Obj)
{
    // This comes before the checks below, so a try still running ends even when no new one is
    // started.
    if (s_running) destroy(s_running->object);
    ktNoticeResult::clear();

    // Tests whether there is an answer, not what it says: an empty token still means that the
    // device can register.
    if (!registrationToken()) return ktDebug::Report("ktNotification.Init() Not Android Platform");
    if (lastSend == localDate().dayNumber() && !bForce) return;
    if (!_KT_SYSINC::_SERVER_LOAD || !ktSnsIF::isNetOn()) return;

    s_running               = copy(in_Obj ? in_Obj : LoadPrefab(), at_Obj)->need<ktNotification>();
    s_running->object->name = "PushNotification";
}

void ktNotification::start() { run(this, registerDevice()); }

Routine ktNotification::registerDevice()
{
    // A refused call brings no callback, so the error is set here to end the wait below.
    if (!callDevice("registerDevice")) ktNoticeResult::setNotifyError();
    co_await until([] { return ktNoticeResult::isHaveDeviceToken() || ktNoticeResult::getNotifyError(); });

    if (ktNoticeResult::getNotifyError()) ktDebug::Report("ktNotification.ErrorEnd()");
    else {
        ktDebug::Report("Send Token");
        // Taken before the post, so one that runs past midnight counts for the day it began.
        const int  today  = localDate().dayNumber();
        const auto commit = CommitDeviceToken::Commit(object, ktServerPath_Def::GetGMCPath(), ktNoticeResult::getDeviceToken(),
                                                      ktLanguage::GetSysLanguage_FileName(), ktLanguageBinding::CurrentLanguage_base());
        co_await until([commit] { return commit->GetResult() != DeviceTokenSendResult::SENDING; });
        // A failed post leaves lastSend alone, so another Init on the same day may try again.
        if (commit->GetResult() == DeviceTokenSendResult::OK) lastSend = today;
        ktDebug::Report("ktNotification.Destroy()");
    }
    destroy(object);
}

void ktNotification::OnRegistration() { ktNoticeResult::setDeviceToken(registrationToken().value_or("")); }
void ktNotification::OnRegistrationError() { ktNoticeResult::setNotifyError(); }
