/*
 * Pairs up the triangles on either side of an edge, for edges whose first corner has a line.
 * findFolds() first matches edges that share corner numbers, and joinByPlace() then matches the
 * rest by position and normal. An edge that finds no partner either way gives no fold.
 */
#include "engine/draw/Folds.hpp"
#include <algorithm>
#include <tuple>
#include <unordered_map>

namespace {
constexpr uint32_t NONE = ~0u;

struct Edge {
    uint32_t from, to, triangle;
    uint32_t next = NONE;    // that begins at the same corner
};
}

// Where two colours meet, each has corners of its own: there the places tell which edges belong together.
static void joinByPlace(const Shape& shape, std::vector<Edge>& edges, std::vector<Fold>& folds)
{
    const auto placeOf = [&](uint32_t number) {
        const Shape::Corner& corner = shape.corners[number];
        return std::tuple(corner.at.x, corner.at.y, corner.at.z, corner.normal.x, corner.normal.y, corner.normal.z);
    };
    // All edges are turned the same way round, so that sorting brings partners side by side.
    for (Edge& edge : edges)
        if (placeOf(edge.to) < placeOf(edge.from)) std::swap(edge.from, edge.to);
    const auto ends = [&](const Edge& edge) { return std::pair(placeOf(edge.from), placeOf(edge.to)); };
    std::ranges::sort(edges, {}, ends);
    for (size_t i = 0; i + 1 < edges.size(); ++i)
        if (ends(edges[i]) == ends(edges[i + 1])) folds.push_back({edges[i].from, edges[i].to, edges[i].triangle, edges[i + 1].triangle});
}

static std::vector<Fold> findFolds(const Shape& shape)
{
    std::vector<Fold>     folds;
    std::vector<Edge>     edges;    // each waits for the one that runs the other way
    std::vector<uint32_t> firstAt(shape.corners.size(), NONE);
    folds.reserve(shape.solid / 2);
    for (uint32_t i = 0; i < shape.solid; ++i) {
        const uint32_t from = shape.order[i], to = shape.order[i % 3 == 2 ? i - 2 : i + 1];
        if (shape.corners[from].line <= 0) continue;
        // With triangles 0-1-2 and 2-1-3, edge 1-2 of the first waits at corner 1, and edge 2-1 of
        // the second finds it there. A matched edge stays in the chain with triangle NONE, so that
        // it is not matched twice.
        uint32_t back = firstAt[to];
        while (back != NONE && (edges[back].to != from || edges[back].triangle == NONE)) back = edges[back].next;
        if (back != NONE) folds.push_back({from, to, i / 3, std::exchange(edges[back].triangle, NONE)});
        else edges.push_back({from, to, i / 3, std::exchange(firstAt[from], uint32_t(edges.size()))});
    }
    std::erase_if(edges, [](const Edge& edge) { return edge.triangle == NONE; });
    joinByPlace(shape, edges, folds);
    return folds;
}

const std::vector<Fold>& foldsOf(const Shape& shape)
{
    // Keyed by address: a shape must not change, nor another take its place in memory.
    static std::unordered_map<const Shape*, std::vector<Fold>> known;
    const auto [place, isNew] = known.try_emplace(&shape);
    if (isNew) place->second = findFolds(shape);
    return place->second;
}
