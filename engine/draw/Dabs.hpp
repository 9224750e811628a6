// Particles, painted like all else: the colour, a shade below right, a darker edge, a white spot above left.
#pragma once
#include "engine/draw/Store.hpp"
#include "engine/draw/View.hpp"
#include <array>

class ParticleSystem;

struct SeenDab {
    std::array<CardCorner, 4> corners;
    Area                      area;
    float                     nearest;    // as the depth buffer counts
};
void findDabs(const ParticleSystem& system, const View& view, std::vector<SeenDab>& found);    // from far to near
void drawDabs(Store& store, const ParticleSystem& system, const View& view, std::span<const CardCorner> triangles);

GLuint newDistancePicture(const Silhouette& silhouette);    // for the Store, which keeps it
