/*
 * Asks the system about the network, the browser and memory, and passes calls on to the device's
 * own side. That side is one function in s_side, set through answerDeviceCalls; until then
 * callDevice gives none, and openInBrowser falls back on SDL.
 */
#include "engine/device/Device.hpp"
#include <SDL.h>
#include <fstream>
#include <ifaddrs.h>
#include <net/if.h>
#include <unistd.h>

Reach networkReach()
{
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return Reach::NONE;

    std::vector<unsigned> connections;
    for (const ifaddrs* one = all; one; one = one->ifa_next) connections.push_back(one->ifa_flags);
    freeifaddrs(all);
    return reachThrough(connections);
}

Reach reachThrough(const std::vector<unsigned>& connections)
{
    Reach best = Reach::NONE;
    // The order of Reach decides: a local network beats a carrier, which beats none. Loopback and
    // connections that aren't running don't count.
    for (const unsigned flags : connections)
        if (flags & IFF_RUNNING && !(flags & IFF_LOOPBACK))
            best = std::max(best, flags & IFF_POINTOPOINT ? Reach::CARRIER : Reach::LOCAL_NETWORK);
    return best;
}

bool openInBrowser(std::string_view address)
{
    if (!address.starts_with("https://") && !address.starts_with("http://")) return false;
    const std::string page(address);
    // Any answer counts as opened, even an empty one.
    return callDevice("openInBrowser", {page}) || SDL_OpenURL(page.c_str()) == 0;
}

static std::function<DeviceAnswer(std::string_view, const DeviceWords&)> s_side;

DeviceAnswer callDevice(std::string_view operation, const DeviceWords& arguments)
{
    return s_side ? s_side(operation, arguments) : std::nullopt;
}

void answerDeviceCalls(std::function<DeviceAnswer(std::string_view, const DeviceWords&)> side) { s_side = std::move(side); }

int framesASecond()
{
    constexpr int MOST = 60;
    // 30 gives 30, 120 gives 60, and so do 0 and -1.
    return wantedFrameRate > 0 ? std::min(wantedFrameRate, MOST) : MOST;
}

size_t memoryInUse()
{
    size_t reserved = 0, resident = 0;    // pages
    std::ifstream("/proc/self/statm") >> reserved >> resident;
    return resident * size_t(sysconf(_SC_PAGESIZE));
}
