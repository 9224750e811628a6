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

    Reach best = Reach::NONE;
    for (const ifaddrs* one = all; one; one = one->ifa_next) {
        if (!(one->ifa_flags & IFF_RUNNING) || one->ifa_flags & IFF_LOOPBACK) continue;
        best = std::max(best, one->ifa_flags & IFF_POINTOPOINT ? Reach::CARRIER : Reach::LOCAL_NETWORK);
    }
    freeifaddrs(all);
    return best;
}

bool openInBrowser(std::string_view address)
{
    if (!address.starts_with("https://") && !address.starts_with("http://")) return false;
    const std::string page(address);
    return callDevice("openInBrowser", {page}) || SDL_OpenURL(page.c_str()) == 0;
}

static std::function<DeviceAnswer(std::string_view, const DeviceWords&)> s_side;

DeviceAnswer callDevice(std::string_view operation, const DeviceWords& arguments)
{
    return s_side ? s_side(operation, arguments) : std::nullopt;
}

void answerDeviceCalls(std::function<DeviceAnswer(std::string_view, const DeviceWords&)> side) { s_side = std::move(side); }

size_t memoryInUse()
{
    size_t reserved = 0, resident = 0;    // pages
    std::ifstream("/proc/self/statm") >> reserved >> resident;
    return resident * size_t(sysconf(_SC_PAGESIZE));
}
