// Is it worth going online?
#pragma once

// Each writes to the log how the device is connected. The asset server is all that the game talks to: with none there is nothing to go
// online for, and one on this very machine needs no network.
struct ktSnsIF {
    static bool isNetOn();
    static bool isWifiOn();
};
