// What lies around the game: the network, the browser, the device's own services.
#pragma once
#include <cstddef>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

enum class Reach { NONE, CARRIER, LOCAL_NETWORK };
Reach networkReach();
Reach reachThrough(const std::vector<unsigned>& connections);    // by the flags that the system gives each

// Only http and https addresses; false when nothing was opened.
bool openInBrowser(std::string_view address);

// Which ways up the screen may turn. A window on a desk never does.
struct WaysUp {
    bool upright = false, upsideDown = false, left = true, right = true;
};
inline WaysUp allowedWaysUp;

// A phone's own side (its games service, analytics, share sheet) is called by name. Where nothing answers, a call gives none.
using DeviceWords  = std::vector<std::string>;
using DeviceAnswer = std::optional<std::string>;
DeviceAnswer callDevice(std::string_view operation, const DeviceWords& arguments = {});
void         answerDeviceCalls(std::function<DeviceAnswer(std::string_view operation, const DeviceWords& arguments)> side);

inline int wantedFrameRate = 60;    // -1: as many as can be
int        framesASecond();         // as wanted, and never more than 60: some steps move by a fixed amount in each
size_t     memoryInUse();           // bytes; 0 where the device doesn't tell
