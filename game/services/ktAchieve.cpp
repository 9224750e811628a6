/*
 * Looks up the service's identifiers by index and tells whether the device has the service; an
 * index outside the table gives an empty string.
 */
#include "game/services/ktAchieve.hpp"
#include "engine/device/Device.hpp"
#include <algorithm>

static std::string itemOf(const auto& items, int idx) { return idx >= 0 && idx < int(items.size()) ? items[size_t(idx)] : ""; }

// Any answer counts here, also one that says nobody is connected.
bool        ktAchieve::isThere() { return callDevice("isConnected").has_value(); }
std::string ktAchieve::getItem(int idx) { return itemOf(AITEM::items, idx); }
std::string ktLB::getItem(int idx) { return itemOf(LITEM::items, idx); }

int ktAchieve::getIndexFromName(std::string_view name)
{
    const auto found = std::ranges::find(AITEM::items, name);
    return found == AITEM::items.end() ? 0 : int(found - AITEM::items.begin());
}
