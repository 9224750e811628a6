/*
 * Works out the free gaps of both shelves and, from them, whether the dish fits, where a thing
 * comes to rest and which move would help. The gaps are measured anew from m_Things at each
 * question, so no second record has to be kept in step. The limits must be set before. Of the
 * methods here only AdjustTools changes a place, and helpfulMove lets it do so on copies.
 */
#include "game/MG/MG118/MG118_Shelves.hpp"
#include <algorithm>

namespace {

constexpr float OVERHANG = 3;    // so far a thing may stand beyond the end of its shelf

}

std::optional<MG118_Place> MG118_Shelves::CheckPutEnable(float width) const
{
    for (const Gap& gap : gaps())
        if (gap.width > width) return gap.middle;
    return {};
}

List<MG118_Shelves::Gap> MG118_Shelves::gaps() const
{
    List<Gap>       found = CheckNeighbor(true);
    const List<Gap> below = CheckNeighbor(false);
    found.insert(found.end(), below.begin(), below.end());
    return found;
}

// All gaps of one shelf, from the left end on.
List<MG118_Shelves::Gap> MG118_Shelves::CheckNeighbor(bool up) const
{
    List<Thing> row;
    for (const Thing& thing : m_Things)
        if (thing.place.up == up) row.push_back(thing);
    std::ranges::sort(row, std::greater(), [](const Thing& thing) { return thing.place.x; });
    // Goes in after the sorting and ends the last gap. Without it the room at the right end would
    // be missed, and an empty shelf would have no gap at all.
    row.push_back({{m_fLimX_Min - OVERHANG, up}, 0});    // the wall

    List<Gap> found;
    float     edge = m_fLimX_Max + OVERHANG;
    for (const Thing& thing : row) {
        // With the edge at 48, a thing at 30 with half 5 leaves 48 - 35 = 13, its middle at 41.5.
        // The next edge is 25.
        const float width = edge - (thing.place.x + thing.half);
        found.push_back({{edge - width / 2, up}, width});
        edge = thing.place.x - thing.half;
    }
    return found;
}

// Of gaps that are as wide together, one counts more than two. One that is wide enough beats all others.
float MG118_Shelves::spareRoom(float width) const
{
    constexpr float ENOUGH = 10000;

    float sum = 0;
    // Two gaps of 4 give 32, a single one of 8 gives 64.
    for (const Gap& gap : gaps()) sum += gap.width * gap.width + (gap.width > width ? ENOUGH : 0);
    return sum;
}

List<int> MG118_Shelves::inTheWayOf(int thing) const
{
    // Things pushed together may overlap by a rounding error, which must not count as being in the
    // way.
    constexpr float TOUCHING = 0.001f;

    const Thing& moved = m_Things[thing];
    List<int>    found;
    for (int number = 0; number < std::ssize(m_Things); ++number) {
        const Thing& other = m_Things[number];
        const float  apart = std::abs(moved.place.x - other.place.x) - moved.half - other.half;
        if (number != thing && other.place.up == moved.place.up && apart < -TOUCHING) found.push_back(number);
    }
    return found;
}

int MG118_Shelves::AdjustTools(int thing, MG118_Place wish)
{
    Thing&            moved  = m_Things[thing];
    const MG118_Place before = moved.place;
    // With half 5 the middle stays 2 inside the end, so 3 stand out. Up to half 3 it may go right
    // to the end.
    const float       inside = std::max(moved.half - OVERHANG, 0.f);

    moved.place             = {std::clamp(wish.x, m_fLimX_Min + inside, m_fLimX_Max - inside), wish.up};
    const List<int> inWay   = inTheWayOf(thing);
    int             leansOn = -1;
    if (inWay.size() == 1) {
        leansOn            = inWay.front();
        const Thing& other = m_Things[leansOn];
        const float  side  = other.place.x < moved.place.x ? 1.f : -1.f;
        // Next to one at 20 with half 5, a thing with half 4 and the wish 23 ends at 29.
        moved.place.x      = other.place.x + side * (moved.half + other.half);
        if (moved.place.x - moved.half < m_fLimX_Min || moved.place.x + moved.half > m_fLimX_Max) moved.place = before;
    }
    // Catches two in the way from the start as well as a third one met by the push.
    if (!inTheWayOf(thing).empty()) moved.place = before;
    return leansOn;
}

std::optional<MG118_Shelves::Move> MG118_Shelves::helpfulMove(float width) const
{
    constexpr float STEP = 2.5f, WORTH_IT = 1;

    std::optional<Move> best;
    float               most = spareRoom(width) + WORTH_IT;
    for (int thing = 0; thing < std::ssize(m_Things); ++thing)
        for (const bool up : {m_Things[thing].place.up, !m_Things[thing].place.up})    // along its own shelf is easier
            for (float x = m_fLimX_Min; x <= m_fLimX_Max; x += STEP) {
                MG118_Shelves tried = *this;
                tried.AdjustTools(thing, {x, up});
                const float room = tried.spareRoom(width);
                // Only a strictly better try replaces the best, so among equals the earlier one
                // stays, first of all that on its own shelf.
                if (room <= most) continue;

                most = room;
                best = Move{thing, tried.m_Things[thing].place};
            }
    return best;
}
