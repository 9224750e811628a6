// The geometry behind the shape words: each function makes one closed mesh, or a flat drawing that looks along +z.
// "sag" is how far a straight piece may stray from the true curve, in units.
#pragma once
#include <functional>
#include <glm/glm.hpp>
#include <vector>

namespace shapes {

struct Mesh {
    struct Point {
        glm::vec3 p, n;
        float     s;
    };    // s: how far up or along, for stripes
    struct Triangle {
        int a, b, c, tone;
    };    // tone: which of the part's colours
    std::vector<Point>    points;
    std::vector<Triangle> triangles;

    int  add(glm::vec3 p, glm::vec3 n, float s = 0);
    void triangle(int a, int b, int c, int tone = 0);
    void place(const glm::mat4& m);
};

Mesh ball(glm::vec3 half, float sag);
Mesh turned(std::vector<glm::vec2> profile, int folds, float foldDepth, float sag);
Mesh tube(const std::vector<glm::vec3>& middle, const std::vector<float>& radius, bool closed, float sag);

struct Rim {
    glm::vec2 p, out;
};    // a point of an outline in x and z, and where it looks
std::vector<Rim> smoothOutline(std::vector<glm::vec2> points, float sag);
std::vector<Rim> corneredOutline(std::vector<glm::vec2> corners, float corner, float edge, float sag);
Mesh             pressed(const std::vector<Rim>& outline, float halfHeight, float edge, float sag);

Mesh disc(glm::vec2 half, float sag);
Mesh line(const std::vector<glm::vec2>& middle, const std::vector<float>& radius, float sag);
Mesh between(const std::vector<glm::vec2>& upper, const std::vector<glm::vec2>& lower, float sag);

// What other things are laid on: x and y run along it as a tape measure would.
using Surface = std::function<glm::vec3(float x, float y)>;
Surface ballSurface(glm::vec3 half);
Surface turnedSurface(const std::vector<glm::vec2>& profile);
void    lay(Mesh& m, const Surface& on, float sag);

// Divides every edge that is longer.
void divide(Mesh& m, float longest);
// Gives another tone to all that lies where value(point) is below 0, with a clean border.
void paint(Mesh& m, int tone, const std::function<float(const Mesh::Point&)>& value);
// Takes out points in the middle of flat places of one tone.
void thin(Mesh& m);
void stripe(Mesh& m, float width, int tone);
// Takes away what lies more than "far" in a direction and closes the cut with another tone.
void cut(Mesh& m, glm::vec3 direction, float far, int tone);
// Small marks scattered evenly over a mesh.
Mesh marks(const Mesh& on, float size, float lift);

// Smooth through all points, at any number of places from start to end.
float spread(const std::vector<float>& values, float share);

}    // namespace shapes
