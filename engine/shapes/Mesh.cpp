#include "engine/shapes/Mesh.hpp"
#include "engine/shapes/Spline.hpp"
#include <algorithm>
#include <array>
#include <utility>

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

namespace {
using Ear = std::array<int, 3>;    // three points of an outline

float turn(vec2 a, vec2 b, vec2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

// Turns the edge between two ears where that makes them plumper. A long thin one costs more to draw, and seen from the side it may tip
// over and leave a scratch.
void makePlump(std::vector<Ear>& ears, const std::vector<vec2>& flat)
{
    struct Edge {
        int from, to, ear;    // from: the lower one

        bool isLike(const Edge& other) const { return from == other.from && to == other.to; }
        auto operator<=>(const Edge&) const = default;
    };
    const auto isWorthTurning = [&](int a, int b, int c, int d) {    // from a-b to c-d
        if (turn(flat[a], flat[d], flat[c]) <= 0 || turn(flat[d], flat[b], flat[c]) <= 0) return false;
        const vec2 ca = flat[a] - flat[c], cb = flat[b] - flat[c], da = flat[a] - flat[d], db = flat[b] - flat[d];
        return (ca.x * cb.y - ca.y * cb.x) * glm::dot(da, db) + glm::dot(ca, cb) * (db.x * da.y - db.y * da.x) < -1e-7f;
    };

    bool hasTurned = true;
    for (int round = 0; round < 12 && std::exchange(hasTurned, false); ++round) {
        std::vector<Edge> edges;
        for (int i = 0; i < int(ears.size()); ++i)
            for (int side = 0; side < 3; ++side) {
                const auto [from, to] = std::minmax(ears[i][side], ears[i][(side + 1) % 3]);
                edges.push_back({from, to, i});
            }
        std::ranges::sort(edges);

        std::vector<char> isDone(ears.size());
        for (size_t i = 0; i + 1 < edges.size(); ++i) {
            const Edge &edge = edges[i], &twin = edges[i + 1];
            if (!edge.isLike(twin) || isDone[edge.ear] || isDone[twin.ear]) continue;

            Ear &one = ears[edge.ear], &other = ears[twin.ear];
            while (one[2] == edge.from || one[2] == edge.to) std::ranges::rotate(one, one.begin() + 1);
            const int a = one[0], b = one[1], c = one[2], d = other[0] + other[1] + other[2] - a - b;
            if (!isWorthTurning(a, b, c, d)) continue;
            one              = {a, d, c};
            other            = {d, b, c};
            isDone[edge.ear] = isDone[twin.ear] = hasTurned = true;
        }
    }
}
}

void untangle(std::vector<vec2>& outline)
{
    const int  count = int(outline.size()), longest = std::min(30, count / 2 - 1);    // points that one tip may have
    const auto at = [&](int i) -> vec2& { return outline[i % count]; };
    for (int i = 0; i < count; ++i)
        for (int j = i + longest; j > i + 1; --j) {
            const vec2  from = at(i), way = at(i + 1) - from, otherFrom = at(j), otherWay = at(j + 1) - otherFrom;
            const float across = way.x * otherWay.y - way.y * otherWay.x;
            const float share  = turn(vec2(0), otherFrom - from, otherWay) / across;
            const float other  = turn(vec2(0), otherFrom - from, way) / across;
            if (!(share > 0 && share < 1 && other > 0 && other < 1)) continue;
            for (int point = i + 1; point <= j; ++point) at(point) = from + way * share;
            break;
        }
}

// Takes off one ear after the other.
void Mesh::fill(const std::vector<int>& rim, const std::vector<vec2>& flat, bool isTurnedOver, int tone)
{
    std::vector<int> left;
    for (size_t i = 0; i < rim.size(); ++i)
        if (left.empty() || (rim[i] != rim[left.back()] && rim[i] != rim[left[0]])) left.push_back(int(i));
    if (left.size() < 3) return;

    const auto earAt  = [&](size_t i) { return Ear{left[(i + left.size() - 1) % left.size()], left[i], left[(i + 1) % left.size()]}; };
    const auto turnOf = [&](const Ear& ear) { return turn(flat[ear[0]], flat[ear[1]], flat[ear[2]]); };
    const auto liesIn = [&](int point, const Ear& ear) {
        const auto [a, b, c] = ear;
        return point != a && point != b && point != c && turnOf({a, b, point}) >= 0 && turnOf({b, c, point}) >= 0 &&
               turnOf({c, a, point}) >= 0;
    };

    std::vector<int> hollows;    // only where the outline turns inwards can a point lie in an ear
    for (size_t i = 0; i < left.size(); ++i)
        if (const Ear ear = earAt(i); turnOf(ear) <= 0) hollows.push_back(ear[1]);

    std::vector<Ear> ears;
    if (hollows.empty()) {    // from side to side
        for (size_t i = 0, j = left.size() - 1; j > i + 1; --j) {
            ears.push_back({left[i], left[i + 1], left[j]});
            if (j > ++i + 1) ears.push_back({left[i], left[j - 1], left[j]});
        }
        left.clear();
    }
    while (left.size() > 2) {
        size_t best     = 0;
        float  plumpest = 0;
        for (size_t i = 0; i < left.size(); ++i) {
            const Ear   ear   = earAt(i);
            const vec2  base  = flat[ear[2]] - flat[ear[0]];
            const float plump = turnOf(ear) / (glm::dot(base, base) + 1e-9f);
            if (plump <= plumpest || std::ranges::any_of(hollows, [&](int point) { return liesIn(point, ear); })) continue;
            best     = i;
            plumpest = plump;
        }
        ears.push_back(earAt(best));
        left.erase(left.begin() + long(best));
    }

    makePlump(ears, flat);
    for (const auto& [a, b, c] : ears) triangle(rim[a], rim[isTurnedOver ? c : b], rim[isTurnedOver ? b : c], tone);
}

}
