// What is done to a finished mesh: dividing, bending, painting and cutting it. It stays closed throughout.
#include "engine/shapes/Mesh.hpp"
#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <utility>

using glm::vec2, glm::vec3;

namespace shapes {

namespace {
using Triangle = Mesh::Triangle;

// Remembers a number for each edge of a mesh, many times quicker than a standard map.
class Edges {
public:
    explicit Edges(const Mesh& mesh) : m_first(mesh.points.size(), -1) {}

    int& operator()(int a, int b)    // 0 at first; valid until the next is asked for
    {
        if (a > b) std::swap(a, b);
        for (int i = m_first[a]; i >= 0; i = m_edges[i].next)
            if (m_edges[i].to == b) return m_edges[i].number;
        return m_edges.emplace_back(Edge{b, std::exchange(m_first[a], int(m_edges.size()))}).number;
    }

private:
    struct Edge {
        int to, next;    // next: from the same point
        int number = 0;
    };
    std::vector<int>  m_first;    // of each point's edges to higher ones
    std::vector<Edge> m_edges;
};

std::array<int, 3>                 cornersOf(const Triangle& t) { return {t.a, t.b, t.c}; }
std::array<std::pair<int, int>, 3> edgesOf(const Triangle& t) { return {{{t.a, t.b}, {t.b, t.c}, {t.c, t.a}}}; }
bool                               isLost(const Triangle& t) { return t.a == t.b || t.b == t.c || t.c == t.a; }
float                              lengthOf(const Mesh& mesh, int a, int b) { return glm::distance(mesh.points[a].at, mesh.points[b].at); }

// `middles`: the new point on the edge that begins at each corner, or -1.
void addPieces(Mesh& mesh, const Triangle& whole, std::array<int, 3> middles)
{
    const auto corners = cornersOf(whole);
    const auto add     = [&](int a, int b, int c) { mesh.triangle(a, b, c, whole.tone); };
    const auto count   = std::ranges::count_if(middles, [](int point) { return point >= 0; });

    int odd = 0;    // the edge that differs from the other two comes first
    while (count % 3 != 0 && (middles[odd] >= 0) != (count == 1)) ++odd;
    const int a = corners[odd], b = corners[(odd + 1) % 3], c = corners[(odd + 2) % 3];
    const int ab = middles[odd], bc = middles[(odd + 1) % 3], ca = middles[(odd + 2) % 3];
    if (count == 0) {
        add(a, b, c);
    } else if (count == 1) {
        add(a, ab, c);
        add(ab, b, c);
    } else if (count == 2) {
        add(bc, c, ca);
        add(a, b, bc);
        add(a, bc, ca);
    } else {
        add(a, ab, ca);
        add(ab, b, bc);
        add(ca, bc, c);
        add(ab, bc, ca);
    }
}

// Cuts edges at one place each; where(a, b) tells how far from a to b, or 0. Neighbours share the new points. False: none was cut.
bool split(Mesh& mesh, const auto& where)
{
    Edges      made(mesh);    // the new point plus 1
    const auto middle = [&](int a, int b) {
        if (a > b) std::swap(a, b);
        const float share = where(a, b);
        if (!(share > 0)) return -1;
        int& found = made(a, b);
        if (!found) {
            const Mesh::Point from = mesh.points[a], to = mesh.points[b];
            found = 1 + mesh.add(glm::mix(from.at, to.at, share), glm::mix(from.normal, to.normal, share),
                                 glm::mix(from.along, to.along, share));
        }
        return found - 1;
    };
    const std::vector<Triangle> old = std::exchange(mesh.triangles, {});
    mesh.triangles.reserve(old.size() * 3 / 2);
    for (const Triangle& t : old) addPieces(mesh, t, {middle(t.a, t.b), middle(t.b, t.c), middle(t.c, t.a)});
    return mesh.triangles.size() > old.size();
}

// The triangles a, b, c and b, a, d lie in one plane, and would be better with the edge c-d.
bool isWorthTurning(const Mesh& mesh, int a, int b, int c, int d)
{
    if (lengthOf(mesh, c, d) > 0.9f * lengthOf(mesh, a, b)) return false;
    const vec3 normal = mesh.across(a, b, c);
    const auto agrees = [&](vec3 other, float share, float least) {
        return glm::dot(normal, other) >= share * glm::length(normal) * glm::length(other) + least;
    };
    return agrees(mesh.across(b, a, d), 0.999f, 0) && agrees(mesh.across(a, d, c), 0.99f, 1e-6f) &&
           agrees(mesh.across(d, b, c), 0.99f, 1e-6f);
}

// In flat places, turns the edge between two triangles if that makes it shorter: long thin triangles would be cut into very many.
void relax(Mesh& mesh)
{
    bool hasTurned = true;
    for (int round = 0; round < 6 && std::exchange(hasTurned, false); ++round) {
        Edges             firstAt(mesh);    // the first triangle at each edge, plus 1
        std::vector<char> isDone(mesh.triangles.size());
        for (int i = 0; i < int(mesh.triangles.size()); ++i) {
            const Triangle one = mesh.triangles[i];
            for (const auto& [a, b] : edgesOf(one)) {
                const int j = firstAt(a, b) - 1;
                if (j < 0) {
                    firstAt(a, b) = i + 1;
                    continue;
                }
                const Triangle other = mesh.triangles[j];
                const int      c = one.a + one.b + one.c - a - b, d = other.a + other.b + other.c - a - b;
                if (isDone[j] || other.tone != one.tone || !isWorthTurning(mesh, a, b, c, d)) continue;
                mesh.triangles[i] = {a, d, c, one.tone};
                mesh.triangles[j] = {d, b, c, one.tone};
                isDone[i] = isDone[j] = hasTurned = true;
                break;
            }
        }
    }
}

// Halves the longest edge of each triangle that has an edge which is too coarse, until none is left.
void refine(Mesh& mesh, const auto& isCoarse)
{
    enum { UNKNOWN, FINE, COARSE, HALVE };
    for (int round = 0; round < 16 && mesh.points.size() < 20000; ++round) {
        Edges edges(mesh);
        bool  isDone = true;
        for (const Triangle& triangle : mesh.triangles) {
            bool hasCoarse = false;
            for (const auto& [a, b] : edgesOf(triangle)) {
                int& edge = edges(a, b);
                if (edge == UNKNOWN) edge = isCoarse(a, b) ? COARSE : FINE;
                hasCoarse |= edge == COARSE;
            }
            if (!hasCoarse) continue;
            const auto [a, b] = std::ranges::max(edgesOf(triangle), {}, [&](auto edge) { return lengthOf(mesh, edge.first, edge.second); });
            edges(a, b)       = HALVE;
            isDone            = false;
        }
        if (isDone) return;
        split(mesh, [&](int a, int b) { return edges(a, b) == HALVE ? 0.5f : 0.f; });
    }
}

// Until no edge is longer; from coarse to fine, so that the triangles stay plump.
void divide(Mesh& mesh, float longest)
{
    for (const float times : {8.f, 4.f, 2.f, 1.f, 1.f}) {
        relax(mesh);
        refine(mesh, [&](int a, int b) { return lengthOf(mesh, a, b) > longest * times; });
    }
}

float noise(float x, float y)
{
    const auto  corner = [](float i, float j) { return glm::fract(std::sin(i * 12.9898f + j * 78.233f) * 4375.85453f); };
    const float i = std::floor(x), j = std::floor(y), across = glm::smoothstep(0.f, 1.f, x - i), up = glm::smoothstep(0.f, 1.f, y - j);
    return glm::mix(glm::mix(corner(i, j), corner(i + 1, j), across), glm::mix(corner(i, j + 1), corner(i + 1, j + 1), across), up);
}

// The triangles at each point.
class Fans {
public:
    explicit Fans(const Mesh& mesh) : m_first(mesh.points.size() + 2), m_triangles(mesh.triangles.size() * 3)
    {
        for (const Triangle& triangle : mesh.triangles)
            for (const int corner : cornersOf(triangle)) ++m_first[corner + 2];
        for (size_t i = 2; i < m_first.size(); ++i) m_first[i] += m_first[i - 1];
        for (size_t i = 0; i < mesh.triangles.size(); ++i)
            for (const int corner : cornersOf(mesh.triangles[i])) m_triangles[m_first[corner + 1]++] = int(i);
    }
    std::span<const int> at(int point) const { return std::span(m_triangles).subspan(m_first[point], m_first[point + 1] - m_first[point]); }

private:
    std::vector<int> m_first, m_triangles;
};

// The neighbours onto which a point may move: any, or on a straight border between two tones the one along it.
std::array<int, 3> waysOf(const Mesh& mesh, int point, std::span<const int> fan)
{
    const auto after  = [&](const Triangle& t) { return t.a == point ? t.b : t.b == point ? t.c : t.a; };
    const auto before = [&](const Triangle& t) { return t.a == point ? t.c : t.b == point ? t.a : t.b; };
    int        ends[2], count = 0;
    for (const int i : fan)
        for (const int j : fan) {
            const Triangle &one = mesh.triangles[i], &other = mesh.triangles[j];
            if (one.tone == other.tone || after(one) != before(other)) continue;
            if (count == 2) return {point, point, point};
            ends[count++] = after(one);
        }
    if (count == 0) return cornersOf(mesh.triangles[fan[0]]);

    const auto wayTo      = [&](int end) { return glm::normalize(mesh.points[end].at - mesh.points[point].at); };
    const bool isStraight = count == 2 && glm::dot(wayTo(ends[0]), wayTo(ends[1])) < -0.999f;
    return isStraight ? std::array{ends[0], ends[1], point} : std::array{point, point, point};
}

// Moves a point in a flat place onto a neighbour, if no triangle turns over and the light stays as it is. What was changed is `busy` for
// this round.
bool dissolve(Mesh& mesh, int point, std::span<const int> fan, std::vector<char>& busy)
{
    const auto across  = [&](const Triangle& t) { return mesh.across(t.a, t.b, t.c); };
    const vec3 normal  = glm::normalize(across(mesh.triangles[fan[0]]));
    const auto differs = [&](int i) {
        const Triangle& t = mesh.triangles[i];
        return busy[t.a] || busy[t.b] || busy[t.c] || glm::dot(across(t), normal) < 0.9999f * glm::length(across(t));
    };
    if (std::ranges::any_of(fan, differs)) return false;

    for (const int neighbour : waysOf(mesh, point, fan)) {
        const auto moved = [&](int i) {
            Triangle t = mesh.triangles[i];
            for (int* const corner : {&t.a, &t.b, &t.c})
                if (*corner == point) *corner = neighbour;
            return t;
        };
        const auto staysUp = [&](int i) { return isLost(moved(i)) || glm::dot(across(moved(i)), normal) > 1e-3f; };
        const bool isAlike = glm::dot(mesh.points[neighbour].normal, mesh.points[point].normal) > 0.98f;
        if (neighbour == point || !isAlike || !std::ranges::all_of(fan, staysUp)) continue;
        for (const int i : fan) {
            for (const int corner : cornersOf(mesh.triangles[i])) busy[corner] = true;
            mesh.triangles[i] = moved(i);
        }
        return true;
    }
    return false;
}

// The lid begins a little inside the rim: so the edge is round and the outline closed.
void closeCut(Mesh& mesh, const std::vector<int>& rim, vec3 direction, int tone, Lid lid)
{
    const vec3 x = glm::normalize(std::abs(direction.y) < 0.9f ? glm::cross({0, 1, 0}, direction) : glm::cross(direction, {1, 0, 0}));
    const vec3 y = glm::cross(direction, x);

    const int         border = lid == Lid::FLUSH ? 0 : tone;    // else light flesh would shine through the crack
    std::vector<vec2> flat;
    for (const int i : rim) {
        const Mesh::Point point = mesh.points[i];
        const vec3        out   = point.normal - direction * glm::dot(point.normal, direction);
        const vec3        at    = glm::length(out) > 0.01f ? point.at - glm::normalize(out) * 0.1f : point.at;
        if (lid == Lid::ROUND) mesh.points[i].normal = glm::normalize(point.normal + direction);
        flat.push_back({glm::dot(at, x), glm::dot(at, y)});
    }
    untangle(flat);

    const float      far = glm::dot(mesh.points[rim[0]].at, direction);
    std::vector<int> inner;
    for (size_t i = 0; i < rim.size(); ++i) {    // points that fall together are one point
        const bool isSame = i > 0 && glm::distance(flat[i], flat[i - 1]) < 1e-4f;
        const vec3 at     = x * flat[i].x + y * flat[i].y + direction * far;
        inner.push_back(isSame ? inner.back() : mesh.add(at, direction, mesh.points[rim[i]].along));
    }
    for (size_t i = rim.size(); --i > 0 && glm::distance(flat[i], flat[0]) < 1e-4f;) inner[i] = inner[0];
    for (size_t i = 0; i < rim.size(); ++i) {
        const size_t next = (i + 1) % rim.size();
        mesh.triangle(rim[i], rim[next], inner[i], border);
        mesh.triangle(rim[next], inner[next], inner[i], border);
    }
    mesh.fill(inner, flat, false, tone);
}
}

void lay(Mesh& mesh, const Surface& on, float sag)
{
    std::vector<vec3> under;    // the points of the surface below those of the mesh
    const auto        strays = [&](int a, int b) {
        if (mesh.points[a].normal.z < -0.9f && mesh.points[b].normal.z < -0.9f) return false;    // nobody sees an underside
        for (size_t i = under.size(); i < mesh.points.size(); ++i) under.push_back(on(mesh.points[i].at.x, mesh.points[i].at.y));
        const vec3 middle = (mesh.points[a].at + mesh.points[b].at) / 2.f;
        return glm::distance(on(middle.x, middle.y), (under[a] + under[b]) / 2.f) > sag;
    };
    refine(mesh, strays);

    for (Mesh::Point& point : mesh.points) {
        const float x = point.at.x, y = point.at.y, step = 0.02f;
        const vec3  right = glm::normalize(on(x + step, y) - on(x - step, y));
        const vec3  out   = glm::normalize(glm::cross(right, on(x, y + step) - on(x, y - step)));
        point.at          = on(x, y) + out * point.at.z;
        point.normal      = glm::normalize(glm::mat3(right, glm::cross(out, right), out) * point.normal);
    }
}

void thin(Mesh& mesh)
{
    bool hasThinned = true;
    for (int round = 0; round < 5 && std::exchange(hasThinned, false); ++round) {
        const Fans        fans(mesh);
        std::vector<char> busy(mesh.points.size());
        for (int point = 0; point < int(mesh.points.size()); ++point)
            if (!busy[point] && !fans.at(point).empty()) hasThinned |= dissolve(mesh, point, fans.at(point), busy);
        std::erase_if(mesh.triangles, isLost);
    }
}

void paint(Mesh& mesh, int tone, const std::function<float(const Mesh::Point&)>& value)
{
    std::vector<float> at;
    for (const Mesh::Point& point : mesh.points) at.push_back(value(point));
    split(mesh, [&](int a, int b) { return (at[a] < 0) == (at[b] < 0) ? 0.f : std::clamp(at[a] / (at[a] - at[b]), 0.02f, 0.98f); });
    at.resize(mesh.points.size(), 0.f);    // the new points lie on the border
    for (Triangle& t : mesh.triangles)
        if (!t.tone && at[t.a] + at[t.b] + at[t.c] < 0) t.tone = tone;
}

void paintLining(Mesh& mesh, int tone)
{
    if (mesh.points.empty()) return;
    const auto [low, high] = std::ranges::minmax(mesh.points, {}, [](const Mesh::Point& point) { return point.at.y; });
    const float rim        = high.at.y - 0.08f * (high.at.y - low.at.y);
    paint(mesh, tone, [rim](const Mesh::Point& point) {
        const vec2  fromAxis(point.at.x, point.at.z);
        const float outwards = glm::dot({point.normal.x, point.normal.z}, fromAxis) / std::max(glm::length(fromAxis), 0.01f);
        return point.at.y > rim ? outwards + 0.5f : outwards - 0.3f * point.normal.y;
    });
}

void paintPatches(Mesh& mesh, float size, int tone, float sag)
{
    float area = 0;
    for (const Triangle& t : mesh.triangles) area += glm::length(mesh.across(t.a, t.b, t.c)) / 2;
    size = std::max(size, std::sqrt(area) / 11);    // small patches on a wide thing would cost thousands of triangles

    divide(mesh, std::max(size, 16 * sag));
    paint(mesh, tone, [size](const Mesh::Point& point) {    // aslant, or their borders would run along the thing's own sides
        const float x = (point.at.x * 0.87f - point.at.z * 0.5f) / size, z = (point.at.x * 0.5f + point.at.z * 0.87f) / size;
        return 0.54f - noise(x + 3, z + 3) * 0.82f - noise(x * 1.7f + point.at.y, z * 1.7f + point.at.y) * 0.18f;
    });
    thin(mesh);
}

void stripe(Mesh& mesh, float width, int tone)
{
    const auto atBorder = [&](int a, int b) {    // the one nearest to the edge's middle
        const float from = mesh.points[a].along / width - 0.5f, to = mesh.points[b].along / width - 0.5f;
        const float border = std::round((from + to) / 2);
        return std::min(from, to) < border - 0.06f && std::max(from, to) > border + 0.06f ? (border - from) / (to - from) : 0.f;
    };
    for (int round = 0; round < 6; ++round)
        if (!split(mesh, atBorder)) break;
    for (Triangle& t : mesh.triangles) {
        const float along = (mesh.points[t.a].along + mesh.points[t.b].along + mesh.points[t.c].along) / 3;
        if (!t.tone && int(std::floor(along / width + 0.5f)) % 2 != 0) t.tone = tone;
    }
    thin(mesh);
}

void cut(Mesh& mesh, vec3 direction, float far, int tone, Lid lid)
{
    direction = glm::normalize(direction);
    std::vector<float> beyond;
    for (const Mesh::Point& point : mesh.points) {
        const float distance = glm::dot(point.at, direction) - far;
        beyond.push_back(std::abs(distance) < 0.003f ? 0 : distance);
    }
    const auto lies = [&](int side) {
        return std::ranges::all_of(mesh.triangles, [&](const Triangle& t) {
            return std::ranges::all_of(cornersOf(t), [&](int corner) { return beyond[corner] * float(side) > 0; });
        });
    };
    if (lies(-1)) return;
    if (lies(1)) return mesh.triangles.clear();

    split(mesh, [&](int a, int b) { return beyond[a] * beyond[b] < 0 ? beyond[a] / (beyond[a] - beyond[b]) : 0; });
    beyond.resize(mesh.points.size(), 0.f);
    std::erase_if(mesh.triangles, [&](const Triangle& t) { return beyond[t.a] + beyond[t.b] + beyond[t.c] >= 0; });

    if (lid == Lid::OPEN) return;

    Edges sides(mesh);    // how many triangles each edge has: at the rim, one
    for (const Triangle& triangle : mesh.triangles)
        for (const auto& [a, b] : edgesOf(triangle)) ++sides(a, b);
    std::map<int, int> next;
    for (const Triangle& triangle : mesh.triangles)
        for (const auto& [a, b] : edgesOf(triangle))
            if (sides(a, b) == 1) next[b] = a;

    while (!next.empty()) {
        std::vector<int> rim;
        for (auto step = next.extract(next.begin()); step; step = next.extract(step.mapped())) rim.push_back(step.key());
        if (rim.size() >= 3) closeCut(mesh, rim, direction, tone, lid);
    }
}

}
