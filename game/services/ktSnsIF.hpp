// Is there a network?
#pragma once

// Each writes to the log how the device is connected. An asset server on this very machine needs no network.
struct ktSnsIF {
    static bool isNetOn();
    static bool isWifiOn();
};
