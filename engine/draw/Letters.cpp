/*
 * Turns glyphs into distance pictures and packs them in rows into one texture. cellOf() calls
 * draw() once for each font and glyph number; draw() has distancesTo() measure the glyph, which
 * runs spread() over columns and rows. A cell says where the glyph lies on the texture and where
 * to put it, in units of the letter size. forget() starts packing anew and ends every reference
 * that cellOf() gave out.
 */
#include "engine/draw/Letters.hpp"
#include "engine/draw/Store.hpp"
#include <algorithm>
#include <cmath>

static constexpr int   SIDE = 2048, LETTER_SIZE = 54;
static constexpr float FAR_AWAY = 1e9f;

// Along one row or column: each value becomes the least of (any value + the square of the way to it). The lower hull of parabolas.
static void spread(float* values, int count, int stride)
{
    struct Parabola {
        float at, value, from;
    };
    static std::vector<Parabola> hull;
    hull.clear();
    for (int i = 0; i < count; ++i) {
        Parabola next{float(i), values[i * stride], -FAR_AWAY};
        if (next.value >= FAR_AWAY) continue;
        for (; !hull.empty(); hull.pop_back()) {
            const Parabola& last = hull.back();
            // Where the new parabola sinks below the last one: values 0 at 0 and 0 at 4 cross at
            // (0 + 16) / 8 = 2. If that is no later than where the last one begins, the last is
            // nowhere the lowest and goes.
            next.from            = (next.value - last.value + next.at * next.at - last.at * last.at) / (2 * (next.at - last.at));
            if (next.from > last.from) break;
        }
        hull.push_back(next);
    }
    size_t lowest = 0;
    for (int i = 0; i < count && !hull.empty(); ++i) {
        while (lowest + 1 < hull.size() && hull[lowest + 1].from < float(i)) ++lowest;
        const float way    = float(i) - hull[lowest].at;
        values[i * stride] = hull[lowest].value + way * way;
    }
}

std::vector<uint8_t> distancesTo(const std::vector<uint8_t>& cover, int width, int height, float reach)
{
    std::vector<float> outside, inside;
    for (const uint8_t covered : cover) {    // a pixel that is partly covered knows how far it is from the border
        const float way = float(covered) / 255 - 0.5f;
        outside.push_back(covered == 0 ? FAR_AWAY : way < 0 ? way * way : 0);
        inside.push_back(covered == 255 ? FAR_AWAY : way > 0 ? way * way : 0);
    }
    for (std::vector<float>* const squares : {&outside, &inside}) {
        // The squares of both ways add up, so the rows can build on what the columns found.
        for (int x = 0; x < width; ++x) spread(squares->data() + x, height, width);
        for (int y = 0; y < height; ++y) spread(squares->data() + y * width, width, 1);
    }
    std::vector<uint8_t> distances;
    for (size_t i = 0; i < cover.size(); ++i) {
        // Above 0 inside, below 0 outside. With a reach of 4, the border is stored as 128, 2
        // pixels inside as 191, and 4 or more as 255.
        const float way = std::sqrt(inside[i]) - std::sqrt(outside[i]);
        distances.push_back(uint8_t(std::clamp(0.5f + way / (2 * reach), 0.f, 1.f) * 255 + 0.5f));
    }
    return distances;
}

// Measured at twice the size and then halved, or the border would be wavy.
Letters::Cell Letters::draw(const Glyph& glyph)
{
    const GlyphPicture large = pictureOf(glyph, LETTER_SIZE * 2);
    if (!glyph.number || large.cover.empty()) return {};
    const int            margin = int(REACH * LETTER_SIZE) + 1;
    const glm::ivec2     size((large.width + 1) / 2 + 2 * margin, (large.height + 1) / 2 + 2 * margin);
    const int            row = size.x * 2;
    std::vector<uint8_t> cover(size_t(row * size.y * 2));
    for (int y = 0; y < large.height; ++y)
        std::copy_n(large.cover.begin() + y * large.width, large.width, cover.begin() + (y + 2 * margin) * row + 2 * margin);

    // Twice the pixels need twice the reach, or the stored values would change twice as fast
    // across the border.
    const std::vector<uint8_t> fine = distancesTo(cover, row, size.y * 2, REACH * LETTER_SIZE * 2);
    std::vector<uint8_t>       halved;
    for (int y = 0; y < size.y; ++y)
        for (int x = 0; x < size.x; ++x) {
            const uint8_t* const four = fine.data() + 2 * y * row + 2 * x;
            halved.push_back(uint8_t((four[0] + four[1] + four[row] + four[row + 1] + 2) / 4));
        }

    if (m_x + size.x > SIDE) {
        m_x = 0;
        m_y += std::exchange(m_rowHeight, 0);
    }
    // A glyph that no longer fits gets an empty cell, and cellOf() keeps that until forget().
    if (m_y + size.y > SIDE) return {};
    glBindTexture(GL_TEXTURE_2D, texture());
    glTexSubImage2D(GL_TEXTURE_2D, 0, m_x, m_y, size.x, size.y, GL_RED, GL_UNSIGNED_BYTE, halved.data());

    // Half a pixel is left off all round, so that no neighbour shows.
    const vec2 topLeft(float(large.left) / 2 - float(margin), float(large.top) / 2 + float(margin));
    const vec2 inner = vec2(size) - 1.f;
    Cell       cell;
    cell.low           = (topLeft + vec2(0.5f, -0.5f - inner.y)) / float(LETTER_SIZE);
    cell.high          = cell.low + inner / float(LETTER_SIZE);
    // Letters are measured upwards but picture rows run down, so the low end takes the larger row.
    cell.lowOnPicture  = (vec2(m_x, m_y) + vec2(0.5f, 0.5f + inner.y)) / float(SIDE);
    cell.highOnPicture = cell.lowOnPicture + vec2(inner.x, -inner.y) / float(SIDE);
    m_x += size.x;
    m_rowHeight = std::max(m_rowHeight, size.y);
    return cell;
}

const Letters::Cell& Letters::cellOf(const Glyph& glyph)
{
    const auto [place, isNew] = m_cells.try_emplace({glyph.font, glyph.number});
    if (isNew) place->second = draw(glyph);
    return place->second;
}

unsigned Letters::texture()
{
    if (!m_texture) m_texture = newTexture(GL_R8, glm::ivec2(SIDE));
    return m_texture;
}

// From row 1366 on, while about a third is still free for glyphs to come.
bool Letters::isNearlyFull() const { return m_y > SIDE * 2 / 3; }

void Letters::forget()
{
    // The texture stays, and new glyphs are written over the old.
    m_cells.clear();
    m_x = m_y = m_rowHeight = 0;
}
