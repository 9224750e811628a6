/*
 * Computes the repeating pictures of wood and tiles as one byte of ink strength per pixel. A
 * sample pairs its measures with a function from a place to a strength, and paint() runs that
 * function over the pixels. Chance comes from a hash of whole numbers, so the same place gives the
 * same value each time and no state is kept.
 */
#include "engine/draw/Patterns.hpp"
#include <glm/common.hpp>
#include <glm/geometric.hpp>

static float scatter(int x, int y)
{
    // Unsigned on purpose: the products may overflow and simply wrap round.
    uint32_t bits = uint32_t(x) * 374761393u + uint32_t(y) * 668265263u;
    bits          = (bits ^ bits >> 13) * 1274126177u;
    return float((bits ^ bits >> 16) & 0xFFFF) / 0xFFFF;
}

// Soft hills from 0 to 1: so many of them along x, where they repeat, and one for each whole y.
static float hills(float x, int count, float y)
{
    x *= float(count);
    // The last column leans on column 0, which closes the seam: with count 3, x = 0.9 becomes 2.7,
    // between columns 2 and 0. Needs x from 0 to below 1 and no negative y, as int() cuts towards
    // zero.
    const int   column = int(x), row = int(y), next = (column + 1) % count;
    const float across = glm::smoothstep(0.f, 1.f, x - float(column)), up = glm::smoothstep(0.f, 1.f, y - float(row));
    return glm::mix(glm::mix(scatter(column, row), scatter(next, row), across),
                    glm::mix(scatter(column, row + 1), scatter(next, row + 1), across), up);
}

// The year rings of one board, cut lengthwise: they wander, close to eyes, swell and thin out.
static float rings(float along, float across, int board)
{
    const float row   = across + float(board) * 17;
    // Five rings to each unit across, before the hills push them about.
    const float year  = across * 5 + hills(along, 3, row * 2.2f) * 3.4f + hills(along, 9, row * 4) * 0.55f;
    const float width = hills(along, 6, row * 7 + 90) * 0.34f - 0.03f;
    const float line  = 1 - glm::smoothstep(width - 0.07f, width + 0.07f, std::abs(glm::fract(year) - 0.5f));
    return line * 0.3f + glm::smoothstep(0.45f, 0.6f, hills(along, 2, row * 3 + 40)) * 0.09f;
}

static float planks(vec2 at)
{
    constexpr float PLANKS = 4;
    const int       plank  = int(at.y * PLANKS);
    const float     across = glm::fract(at.y * PLANKS);
    // Ink is full within the outer hundredth of a board on either side, so two neighbours make one
    // dark joint.
    const float     joint  = glm::smoothstep(0.478f, 0.49f, std::abs(across - 0.5f));
    return std::max(rings(at.x, across, plank) + scatter(plank, 3) * 0.14f, joint);
}

static float onePiece(vec2 at)
{
    const float fromBorder = std::min(at.y, 1 - at.y);    // no ring is cut where the sample repeats
    return rings(at.x, at.y * 3, 5) * glm::smoothstep(0.f, 0.03f, fromBorder);
}

static float tiles(vec2 at)
{
    constexpr float CORNER = 0.09f, HALF = 0.475f;
    const vec2      inTile  = glm::fract(at * 4.f) - 0.5f;
    const float     outside = glm::length(glm::max(glm::abs(inTile) - (HALF - CORNER), 0.f)) - CORNER;
    // The edges of this smoothstep run backwards: it is 1 below -0.42 and 0 above -0.37, a darker
    // strip along one side of the tile.
    const float     glaze   = scatter(int(at.x * 4), int(at.y * 4) + 7) * 0.14f + glm::smoothstep(-0.37f, -0.42f, inTile.y) * 0.16f;
    return glm::mix(glaze, 1.f, glm::smoothstep(-0.008f, 0.008f, outside));
}

// Needs WOOD or a later pattern; an earlier one would give a negative index.
const PatternSample& sampleOf(Pattern pattern)
{
    // clang-format off
    static const PatternSample samples[] = {    // in the order of Pattern, from WOOD on
        {{256, 1024}, {130, 52}, {0.20f, 0.36f, 0.50f}, planks},
        {{128, 512},  {70, 34},  {0.12f, 0.27f, 0.44f}, onePiece},
        {{512, 512},  {28, 28},  {0.05f, 0.12f, 0.16f}, tiles},
    };
    // clang-format on
    return samples[int(pattern) - int(Pattern::WOOD)];
}

std::vector<uint8_t> paint(const PatternSample& sample)
{
    std::vector<uint8_t> rows;
    rows.reserve(size_t(sample.size.x) * size_t(sample.size.y));
    for (int y = 0; y < sample.size.y; ++y)
        for (int x = 0; x < sample.size.x; ++x)
            rows.push_back(uint8_t(std::min(sample.strength((vec2(x, y) + 0.5f) / vec2(sample.size)), 1.f) * 255));
    return rows;
}
