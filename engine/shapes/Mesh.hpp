// The geometry behind the shape words: each function makes one closed mesh, or a flat drawing that looks along +z.
// `sag` is how far a straight piece may stray from the true curve, in units.
#pragma once
#include <functional>
#include <glm/glm.hpp>
#include <span>
#include <vector>

namespace shapes {

constexpr float PI = 3.14159265f;

struct Mesh {
    struct Point {
        glm::vec3 at, normal;
        float     along;    // how far up or along the shape, for stripes
    };
    struct Triangle {
        int a, b, c;
        int tone;    // which of the part's colours
    };
    std::vector<Point>    points;
    std::vector<Triangle> triangles;

    int       add(glm::vec3 at, glm::vec3 normal, float along = 0);
    void      triangle(int a, int b, int c, int tone = 0);    // unless two of its corners are one
    glm::vec3 across(int a, int b, int c) const;              // stands upright on them, twice as long as their area
    void      place(const glm::mat4& pose);
    void      turnOver();

    // Closes a flat outline. `flat`: where the points of `rim` lie in its plane.
    void fill(const std::vector<int>& rim, const std::vector<glm::vec2>& flat, bool isTurnedOver, int tone = 0);
};

// ---- Solids.cpp

struct Rim {    // a point of an outline in x and z, and where it looks
    glm::vec2 at, out;
};
std::vector<Rim> smoothOutline(std::vector<glm::vec2> points, float sag);
std::vector<Rim> corneredOutline(std::vector<glm::vec2> corners, float corner, float edge, float sag);

Mesh ball(glm::vec3 half, float sag);
struct Edging {    // what keeps a turned shape from being round
    int   folds      = 0;
    float foldDepth  = 0.1f;    // a share of its radius
    int   teeth      = 0;       // along its upper rim
    float toothDepth = 1;
};
Mesh turned(std::vector<glm::vec2> profile, const Edging& edging, float sag);
Mesh tube(const std::vector<glm::vec3>& middle, const std::vector<float>& radius, bool closed, float sag);
Mesh pressed(const std::vector<Rim>& outline, float halfHeight, float edge, float sag);

// ---- Drawings.cpp

Mesh disc(glm::vec2 half, float sag);
Mesh line(const std::vector<glm::vec2>& middle, const std::vector<float>& radius, float sag);
Mesh between(const std::vector<glm::vec2>& upper, const std::vector<glm::vec2>& lower, float sag);
Mesh marks(const Mesh& on, float size, float lift);    // small strokes, scattered evenly

// What other things are laid on: x and y run along it as a tape measure would.
using Surface = std::function<glm::vec3(float x, float y)>;
Surface ballSurface(glm::vec3 half);
Surface turnedSurface(const std::vector<glm::vec2>& profile);

// ---- Carving.cpp

void lay(Mesh& mesh, const Surface& on, float sag);
// Takes away what lies beyond, and closes the cut in another tone. ROUND: with a soft edge. FLUSH: the surface keeps its light, so that
// two pieces look whole while they touch. OPEN: a drawing has nothing to close.
enum class Lid { ROUND, FLUSH, OPEN };
void cut(Mesh& mesh, glm::vec3 direction, float far, int tone, Lid lid = Lid::ROUND);
void thin(Mesh& mesh);    // takes out points that flat places do not need

// Gives another tone to all that lies where value(point) is below 0, with a clean border.
void paint(Mesh& mesh, int tone, const std::function<float(const Mesh::Point&)>& value);
void paintLining(Mesh& mesh, int tone);    // a vessel's inside, from just below its rim
void paintPatches(Mesh& mesh, float size, int tone, float sag);
void stripe(Mesh& mesh, float width, int tone);

// ---- Mesh.cpp

// An outline that was drawn in crosses itself where a tip is too narrow. There its sides now meet.
void  untangle(std::vector<glm::vec2>& outline);
float spread(const std::vector<float>& values, float share);    // smooth through all of them, from 0 to 1
int   piecesAround(float radius, float sag);

}
