#include "engine/draw/Tiles.hpp"
#include <span>

Tiles::Tiles(glm::ivec2 pixels) : m_whole{0, 0, pixels.x, pixels.y}, m_columns(tilesOf(m_whole).right)
{
    m_belongs.resize(size_t(tilesOf(m_whole).pixels()));
}

void Tiles::clear()
{
    std::fill(m_belongs.begin() + m_around.bottom * m_columns, m_belongs.begin() + m_around.top * m_columns, false);
    m_around = {};
}

void Tiles::add(const Area& area)
{
    const Area tiles = tilesOf(area);
    m_around         = m_around.with(tiles);
    for (int y = tiles.bottom; y < tiles.top; ++y)
        for (int x = tiles.left; x < tiles.right; ++x) m_belongs[y * m_columns + x] = true;
}

// Calls visit(from, to) for each run of tiles in a row; a gap of up to `bridged` tiles does not end one.
static void forEachRun(std::span<const uint8_t> row, int bridged, auto visit)
{
    for (int from = 0; from < std::ssize(row); ++from) {
        if (!row[from]) continue;
        int to = from + 1;
        for (int next = to; next < std::ssize(row) && next <= to + bridged; ++next)
            if (row[next]) to = next + 1;
        visit(from, to);
        from = to;
    }
}

// Rows are joined into bands for as long as that is cheaper than beginning a new band; each run of a band is one rectangle.
std::vector<Area> Tiles::areas(int price) const
{
    const int  worth  = price / (SIDE * SIDE);
    const auto rowAt  = [&](int y) { return std::span(m_belongs).subspan(y * m_columns + m_around.left, m_around.right - m_around.left); };
    const auto costOf = [&](std::span<const uint8_t> band, int rows) {
        int cost = 0;
        forEachRun(band, worth / rows, [&](int from, int to) { cost += worth + (to - from) * rows; });
        return cost;
    };

    std::vector<Area>    all;
    std::vector<uint8_t> band, wider;
    for (int bottom = m_around.bottom, top; bottom < m_around.top; bottom = top) {
        band.assign(rowAt(bottom).begin(), rowAt(bottom).end());
        int least = costOf(band, 1) - worth;    // were each row covered exactly, and no rectangle but the first had a price
        for (top = bottom + 1; top < m_around.top; ++top) {
            wider = band;
            std::ranges::transform(wider, rowAt(top), wider.begin(), std::bit_or());
            least += int(std::ranges::count(rowAt(top), true));
            int runs = 0;
            forEachRun(wider, 0, [&](int, int) { ++runs; });
            if (costOf(wider, top + 1 - bottom) > least + 2 * worth * runs) break;
            band = wider;
        }
        forEachRun(band, worth / (top - bottom), [&](int from, int to) {
            all.push_back(pixelsOf({m_around.left + from, bottom, m_around.left + to, top}));
        });
    }
    return all;
}

std::vector<Area> Tiles::roundOff(int price)
{
    const std::vector<Area> all = areas(price);
    for (const Area& area : all) add(area);
    return all;
}
