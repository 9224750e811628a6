/*
 * Finds which triangles of a shape share an edge, and cuts the list of its solid triangles into
 * pieces that no shared edge crosses. Edges are matched by corner number first, and those left
 * over by place and normal. The result is kept for each shape and may be asked for by several
 * cores at once.
 */
#include "engine/draw/Pieces.hpp"
#include <algorithm>
#include <mutex>
#include <tuple>
#include <unordered_map>

namespace {
constexpr uint32_t NONE = Fold::NONE;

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
    // Each edge is turned to run from the lesser place to the greater, so twins become equal and
    // sorting brings them side by side. The normal counts as well: edges that share a place but
    // not their normals stay apart. Of three equal edges the third is left open.
    for (Edge& edge : edges)
        if (placeOf(edge.to) < placeOf(edge.from)) std::swap(edge.from, edge.to);
    const auto ends = [&](const Edge& edge) { return std::pair(placeOf(edge.from), placeOf(edge.to)); };
    std::ranges::sort(edges, {}, ends);
    for (size_t i = 0; i < edges.size(); ++i) {
        const Edge& edge    = edges[i];
        const bool  hasTwin = i + 1 < edges.size() && ends(edge) == ends(edges[i + 1]);
        folds.push_back({edge.from, edge.to, edge.triangle, hasTwin ? edges[++i].triangle : NONE});
    }
}

static std::vector<Fold> findFolds(const Shape& shape)
{
    std::vector<Fold>     folds;
    std::vector<Edge>     edges;    // each waits for the one that runs the other way
    std::vector<uint32_t> firstAt(shape.corners.size(), NONE);
    // A closed surface has half as many edges as corners in its order: 12 triangles, 36 corners,
    // 18 folds.
    folds.reserve(shape.solid / 2);
    edges.reserve(shape.solid * 2 / 3);
    for (uint32_t i = 0; i < shape.solid; ++i) {
        // Neighbours with the same winding run along a shared edge in opposite directions.
        // Triangles 0 1 2 and 2 1 3: 1 to 2 waits, then 2 to 1 finds it and the fold joins
        // triangles 1 and 0. A matched edge is marked with NONE, so it is not used twice.
        const uint32_t from = shape.order[i], to = shape.order[i % 3 == 2 ? i - 2 : i + 1];
        uint32_t       back = firstAt[to];
        while (back != NONE && (edges[back].to != from || edges[back].triangle == NONE)) back = edges[back].next;
        if (back != NONE) folds.push_back({from, to, i / 3, std::exchange(edges[back].triangle, NONE)});
        else edges.push_back({from, to, i / 3, std::exchange(firstAt[from], uint32_t(edges.size()))});
    }
    std::erase_if(edges, [](const Edge& edge) { return edge.triangle == NONE; });
    joinByPlace(shape, edges, folds);
    return folds;
}

// A piece ends with a triangle when no fold leads from it, or from one before it, to a later one.
static std::vector<Piece> findPieces(const Shape& shape)
{
    const std::vector<Fold> folds = findFolds(shape);
    std::vector<uint32_t>   reach(shape.solid / 3), pieceOf(shape.solid / 3);
    for (const Fold& fold : folds)
        if (const auto [low, high] = std::minmax(fold.one, fold.other); high != NONE) reach[low] = std::max(reach[low], high);

    std::vector<Piece> pieces;
    // With folds 0-3, 1-2 and 4-5 the pieces are 0 to 3 and 4 to 5. So a piece is a run of
    // triangles and may hold surfaces that do not touch.
    for (uint32_t triangle = 0; triangle < reach.size(); ++triangle) {
        if (pieces.empty() || pieces.back().end == triangle) pieces.push_back({triangle, triangle + 1, {}});
        pieces.back().end = std::max(pieces.back().end, reach[triangle] + 1);
        pieceOf[triangle] = uint32_t(pieces.size() - 1);
    }
    for (Piece& piece : pieces) piece.folds.reserve((piece.end - piece.first) * 3 / 2);
    for (const Fold& fold : folds) pieces[pieceOf[fold.one]].folds.push_back(fold);
    return pieces;
}

const std::vector<Piece>& piecesOf(const Shape& shape)
{
    struct Known {
        std::once_flag     isFound;
        std::vector<Piece> pieces;
    };
    // The address is the key and nothing is ever erased, so a shape must stay as it is once it was
    // asked for.
    static std::unordered_map<const Shape*, Known> all;
    static std::mutex                              mutex;

    std::unique_lock lock(mutex);
    Known&           known = all[&shape];
    // References into the map outlast later insertions, so the search runs unlocked. Only cores
    // that want the same shape wait for it, in call_once.
    lock.unlock();
    std::call_once(known.isFound, [&] { known.pieces = findPieces(shape); });
    return known.pieces;
}
