// Particles, painted like all else: the colour, a shade below right, a darker edge, a white spot above left.
#pragma once
#include "engine/draw/Store.hpp"
#include "engine/draw/View.hpp"

class ParticleSystem;

Area areaOfDabs(const ParticleSystem& system, const View& view);
void drawDabs(Store& store, const ParticleSystem& system, const View& view);

GLuint newDistancePicture(const Silhouette& silhouette);    // for the Store, which keeps it
