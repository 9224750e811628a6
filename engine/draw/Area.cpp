/*
 * Gathers changed places as boxes and joins them into a few that cover them all. Changes::join
 * starts with one box round everything; divide cuts it in two wherever bestCut finds halves that
 * save enough pixels, and goes on with each half. PRICE weighs the pixels saved against the cost
 * of one more box.
 */
#include "engine/draw/Area.hpp"
#include <utility>

static constexpr int PRICE = 6000;    // of one more area, in pixels
static constexpr int STRIP = 16;      // areas are divided at every so many pixels

// Only a single box that holds the whole area counts, not several that cover it together.
bool Changes::holds(const Area& area) const
{
    return std::ranges::any_of(areas, [&](const Area& other) { return area.within(other) == area; });
}

void Changes::add(const Area& area)
{
    if (!area.isEmpty() && !holds(area)) areas.push_back(area);
}

namespace {
struct Halves {
    Area one, other;

    int pixels() const { return one.pixels() + other.pixels(); }
};
}

// The cut through `whole`, upright or level, after which the two boxes round its places are smallest.
static Halves bestCut(const std::vector<Area>& places, const Area& whole, bool isUpright)
{
    // The right and top edges lie just outside, hence the -1: from 10 to 32 are strips 0 and 1,
    // from 10 to 33 strips 0 to 2.
    const auto stripsOf = [&](const Area& area) {
        return isUpright ? std::pair(area.left / STRIP, (area.right - 1) / STRIP) : std::pair(area.bottom / STRIP, (area.top - 1) / STRIP);
    };
    const auto stripAt = [&](int i) {
        return isUpright ? Area{i * STRIP, whole.bottom, (i + 1) * STRIP, whole.top}
                         : Area{whole.left, i * STRIP, whole.right, (i + 1) * STRIP};
    };
    const auto [first, last] = stripsOf(whole);

    std::vector<Area> inStrip(size_t(last - first + 1));
    // Each place is clipped to every strip that it crosses, so a place may be cut through and
    // still be covered on both sides.
    for (const Area& place : places)
        if (const Area inside = place.within(whole); !inside.isEmpty())
            for (auto [i, end] = stripsOf(inside); i <= end; ++i) inStrip[i - first] = inStrip[i - first].with(inside.within(stripAt(i)));

    // Gathered from the end, fromStrip[i] is the box round all that lies in strip i and after it.
    // With `before` growing from the front, each cut is weighed in one step.
    std::vector<Area> fromStrip = inStrip;
    for (size_t i = inStrip.size() - 1; i > 0; --i) fromStrip[i - 1] = fromStrip[i - 1].with(fromStrip[i]);

    // Not cutting is the first candidate, and it stays when no cut is smaller or there is just one
    // strip.
    Halves best{whole, {}};
    Area   before;
    for (size_t i = 1; i < inStrip.size(); ++i) {
        before = before.with(inStrip[i - 1]);
        if (const Halves halves{before, fromStrip[i]}; halves.pixels() < best.pixels()) best = halves;
    }
    return best;
}

static void divide(const std::vector<Area>& places, const Area& whole, std::vector<Area>& into)
{
    if (whole.isEmpty()) return;
    const Halves best = std::ranges::min({bestCut(places, whole, true), bestCut(places, whole, false)}, {}, &Halves::pixels);
    // A box of 20000 pixels is cut when its halves have 14000 together, but not at 15000. Each cut
    // saves at least PRICE, so the dividing comes to an end.
    if (best.pixels() + PRICE > whole.pixels()) return into.push_back(whole);
    divide(places, best.one, into);
    divide(places, best.other, into);
}

void Changes::join()
{
    // The places are taken out first, because divide writes its boxes into areas while it still
    // reads them.
    const std::vector<Area> places = std::exchange(areas, {});
    Area                    whole;
    for (const Area& place : places) whole = whole.with(place);
    divide(places, whole, areas);
}
