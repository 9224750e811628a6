// Posts the device's token to the game's server, once.
#pragma once
#include "engine/Component.hpp"

// Tracks one post for a caller that polls GetResult: SENDING from Commit on, then OK or ERROR.
enum class DeviceTokenSendResult { NONE, SENDING, OK, ERROR };

class CommitDeviceToken : public Component {
public:
    static Ref<CommitDeviceToken> Commit(Ref<Object> atObj, std::string url, std::string token, std::string lang, std::string slang = "");

    DeviceTokenSendResult GetResult() const { return isEnd; }
    // Does not stop a post under way, whose outcome will still replace NONE.
    void                  ResetResult() { isEnd = DeviceTokenSendResult::NONE; }
    void                  Release() { destroy(this); }

private:
    Routine send(std::string url, std::string token, std::string lang, std::string slang);

    DeviceTokenSendResult isEnd = DeviceTokenSendResult::NONE;
};
