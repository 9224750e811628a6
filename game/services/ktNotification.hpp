// Registers the device for push messages: asks its side for a token, and posts that to the game's server, at most once a day.
// The game never starts it by itself.
#pragma once
#include "engine/Component.hpp"

class ktNotification : public Component {
public:
    static Template<> LoadPrefab();
    static void       Init(Ref<Object> at_Obj, bool bForce = false, Template<> in_Obj = {});    // bForce: though it was done today
    static bool       isRun();

    void start() override;

    // The device's side tells these to the object "PushNotification".
    void OnRegistration();
    void OnRegistrationError();

private:
    Routine registerDevice();

    static inline Ref<ktNotification> s_running;
    static inline int                 lastSend = 0;    // the day of the last post that arrived; see Date::dayNumber
};

// What the device's side has answered to the present try.
struct ktNoticeResult {
    static void               setDeviceToken(std::string_view token) { deviceToken = token; }
    static const std::string& getDeviceToken() { return deviceToken; }
    static bool               isHaveDeviceToken() { return !deviceToken.empty(); }
    static void               setNotifyError() { m_Error = true; }
    static bool               getNotifyError() { return m_Error; }
    static void               clear();

private:
    static inline std::string deviceToken;
    static inline bool        m_Error = false;
};
