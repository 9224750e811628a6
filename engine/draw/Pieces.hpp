// The closed surfaces that a shape is made of, and the edges along which their outlines can run.
#pragma once
#include "engine/shapes/Shape.hpp"

struct Fold {
    static constexpr uint32_t NONE = ~0u;

    uint32_t from, to;      // corners
    uint32_t one, other;    // the triangles that meet there; where a surface is left open, the other is NONE
};

struct Piece {
    uint32_t          first, end;    // its triangles
    std::vector<Fold> folds;
};

const std::vector<Piece>& piecesOf(const Shape& shape);    // of its solid triangles; found once, by any core
