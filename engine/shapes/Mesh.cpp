#include "engine/shapes/Mesh.hpp"
#include "engine/shapes/Spline.hpp"

using glm::mat3, glm::mat4, glm::vec2, glm::vec3;

namespace shapes {

float spread(const std::vector<float>& values, float share)
{
    return values.size() < 2 ? values[0] : Spline<float>{values}.at(share * float(values.size() - 1));
}

int piecesAround(float radius, float sag)
{
    return std::clamp(int(std::ceil(PI / std::acos(std::clamp(1 - sag / std::max(radius, 1e-3f), 0.7f, 0.9999f)))), 6, 60);
}

int Mesh::add(vec3 at, vec3 normal, float along)
{
    const float length = glm::length(normal);
    points.push_back({at, length > 0 ? normal / length : vec3(0, 1, 0), along});
    return int(points.size()) - 1;
}

void Mesh::triangle(int a, int b, int c, int tone)
{
    if (a != b && b != c && c != a) triangles.push_back({a, b, c, tone});
}

vec3 Mesh::across(int a, int b, int c) const { return glm::cross(points[b].at - points[a].at, points[c].at - points[a].at); }

void Mesh::place(const mat4& pose)
{
    const mat3 axes(pose);
    if (axes != mat3(1)) {
        const mat3 forNormals = glm::transpose(glm::inverse(axes));
        for (Point& point : points) {
            point.at     = axes * point.at;
            point.normal = glm::normalize(forNormals * point.normal);
        }
    }
    for (Point& point : points) point.at += vec3(pose[3]);
}

void Mesh::turnOver()
{
    for (Triangle& triangle : triangles) std::swap(triangle.a, triangle.b);
}

// Takes off one ear after the other.
void Mesh::fill(const std::vector<int>& rim, const std::vector<vec2>& flat, bool isTurnedOver, int tone)
{
    std::vector<int> left;
    for (size_t i = 0; i < rim.size(); ++i)
        if (left.empty() || (rim[i] != rim[left.back()] && rim[i] != rim[left[0]])) left.push_back(int(i));
    if (left.size() < 3) return;

    const auto earAt = [&](size_t i) {
        return std::array{left[(i + left.size() - 1) % left.size()], left[i], left[(i + 1) % left.size()]};
    };
    const auto close = [&](int a, int b, int c) { triangle(rim[a], rim[isTurnedOver ? c : b], rim[isTurnedOver ? b : c], tone); };
    const auto turn  = [&](int a, int b, int c) {
        const vec2 one = flat[b] - flat[a], other = flat[c] - flat[a];
        return one.x * other.y - one.y * other.x;
    };
    const auto liesIn = [&](int point, int a, int b, int c) {
        return point != a && point != b && point != c && turn(a, b, point) >= 0 && turn(b, c, point) >= 0 && turn(c, a, point) >= 0;
    };

    std::vector<int> hollows;    // only where the outline turns inwards can a point lie in an ear
    for (size_t i = 0; i < left.size(); ++i)
        if (const auto ear = earAt(i); turn(ear[0], ear[1], ear[2]) <= 0) hollows.push_back(ear[1]);
    if (hollows.empty()) {    // from side to side
        for (size_t i = 0, j = left.size() - 1; j > i + 1; --j) {
            close(left[i], left[i + 1], left[j]);
            if (j > ++i + 1) close(left[i], left[j - 1], left[j]);
        }
        return;
    }
    while (left.size() > 2) {
        size_t best     = 0;
        float  plumpest = 0;
        for (size_t i = 0; i < left.size(); ++i) {
            const auto  ear   = earAt(i);
            const vec2  base  = flat[ear[2]] - flat[ear[0]];
            const float plump = turn(ear[0], ear[1], ear[2]) / (glm::dot(base, base) + 1e-9f);
            if (plump <= plumpest || std::ranges::any_of(hollows, [&](int point) { return liesIn(point, ear[0], ear[1], ear[2]); }))
                continue;
            best     = i;
            plumpest = plump;
        }
        const auto ear = earAt(best);
        close(ear[0], ear[1], ear[2]);
        left.erase(left.begin() + long(best));
    }
}

}
