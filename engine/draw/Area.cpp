#include "engine/draw/Area.hpp"

void Changes::add(Area area)
{
    constexpr size_t MOST  = 6;
    constexpr int    PRICE = 4000;    // of one more area, in pixels

    if (area.isEmpty()) return;
    const auto waste = [&](const Area& other) { return other.with(area).pixels() - other.pixels() - area.pixels(); };
    while (!areas.empty()) {
        const auto nearest = std::ranges::min_element(areas, {}, waste);
        if (waste(*nearest) > PRICE && areas.size() < MOST) break;
        area = area.with(*nearest);
        areas.erase(nearest);
    }
    areas.push_back(area);
}
