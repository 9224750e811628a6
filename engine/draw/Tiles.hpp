// Some of a picture's places, as small squares: those to draw again, or those where a thing is seen.
#pragma once
#include "engine/draw/Area.hpp"
#include <cstdint>
#include <glm/vec2.hpp>
#include <vector>

class Tiles {
public:
    static constexpr int SHIFT = 4, SIDE = 1 << SHIFT;    // in pixels

    explicit Tiles(glm::ivec2 pixels = {0, 0});    // none of a picture of this size

    void clear();
    void add(const Area& area);    // all that it touches

    bool isEmpty() const { return m_around.isEmpty(); }
    Area around() const { return pixelsOf(m_around); }
    bool touches(const Area& area) const { return hasAny(tilesOf(area).within(m_around), true); }
    bool holds(const Area& area) const { return !hasAny(tilesOf(area), false); }

    // Rectangles that cover them all and do not overlap. One more of them is worth as much as `price` pixels covered in vain.
    std::vector<Area> areas(int price) const;
    std::vector<Area> roundOff(int price);    // the same, and what they cover in vain belongs to the tiles from now on

    // Call visit(square) for the tiles that an area touches: those that belong, or those that do not.
    void forEachIn(const Area& area, auto visit) const { forEach(tilesOf(area).within(m_around), true, visit); }
    void forEachMissingIn(const Area& area, auto visit) const { forEach(tilesOf(area), false, visit); }
    bool has(const Area& square) const { return m_belongs[(square.bottom >> SHIFT) * m_columns + (square.left >> SHIFT)]; }

private:
    Area tilesOf(const Area& area) const
    {
        const Area inside = area.within(m_whole);
        if (inside.isEmpty()) return {};
        return {inside.left >> SHIFT, inside.bottom >> SHIFT, (inside.right + SIDE - 1) >> SHIFT, (inside.top + SIDE - 1) >> SHIFT};
    }
    Area pixelsOf(const Area& tiles) const
    {
        return Area{tiles.left * SIDE, tiles.bottom * SIDE, tiles.right * SIDE, tiles.top * SIDE}.within(m_whole);
    }
    void forEach(const Area& tiles, bool belongs, auto visit) const
    {
        for (int y = tiles.bottom; y < tiles.top; ++y)
            for (int x = tiles.left; x < tiles.right; ++x)
                if (m_belongs[y * m_columns + x] == belongs) visit(pixelsOf({x, y, x + 1, y + 1}));
    }
    bool hasAny(const Area& tiles, bool belongs) const
    {
        for (int y = tiles.bottom; y < tiles.top; ++y)
            for (int x = tiles.left; x < tiles.right; ++x)
                if (m_belongs[y * m_columns + x] == belongs) return true;
        return false;
    }

    Area                 m_whole;     // in pixels
    Area                 m_around;    // in tiles
    int                  m_columns;
    std::vector<uint8_t> m_belongs;
};
