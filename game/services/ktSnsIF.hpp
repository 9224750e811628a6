// Is it worth going online?
#pragma once
#include "engine/device/Device.hpp"
#include "game/core/server/_KT_SYSINC.hpp"

struct ktSnsIF {
    // The asset server is all that the game talks to, and it may be on this very machine: the time-out finds out the rest.
    static bool isNetOn() { return _KT_SYSINC::_SERVER_LOAD; }
    static bool isWifiOn() { return isNetOn() && networkReach() == Reach::LOCAL_NETWORK; }
};
