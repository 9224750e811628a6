#include "engine/draw/Facets.hpp"
#include "engine/draw/Folds.hpp"
#include <glm/geometric.hpp>

namespace {
struct Point {
    vec2  pixel;
    float facing;    // 1: it looks at the camera
    bool  isBehind, isOnTop;
};
}

bool isMirrored(const Pose& pose) { return glm::dot(pose.axes.x, glm::cross(pose.axes.y, pose.axes.z)) < 0; }

static const std::vector<Point>& project(const Shape& shape, const Pose& pose, const View& view, bool withFacing)
{
    static std::vector<Point> points;
    points.resize(shape.corners.size());
    const glm::mat4 all  = view.matrix * matrixOf(pose);
    const vec2      half = vec2(view.size) / 2.f;
    const vec3      eye  = inverse(pose) * (view.flat ? pose.at + view.eye() * 1e5f : view.pose.at);

    const vec3 upwards = glm::normalize(vec3(pose.axes.x.y, pose.axes.y.y, pose.axes.z.y));

    Point* point = points.data();
    for (const Shape::Corner& corner : shape.corners) {
        const auto [x, y, z] = std::tuple(corner.at.x, corner.at.y, corner.at.z);
        const float w        = all[0].w * x + all[1].w * y + all[2].w * z + all[3].w;
        const float across   = all[0].x * x + all[1].x * y + all[2].x * z + all[3].x;
        const float up       = all[0].y * x + all[1].y * y + all[2].y * z + all[3].y;
        point->pixel         = {(across / w + 1) * half.x, (up / w + 1) * half.y};
        point->isBehind      = !(w > 0.01f && std::abs(point->pixel.x) + std::abs(point->pixel.y) < 1e7f);
        if (withFacing) {
            const vec3 toEye = eye - corner.at;
            point->facing    = glm::dot(corner.normal, toEye) / glm::length(toEye);
            point->isOnTop   = glm::dot(corner.normal, upwards) > 0.8f;
        }
        ++point;
    }
    return points;
}

static Area areaOf(const Point& a, const Point& b, const Point& c, int margin, const Area& port)
{
    if (a.isBehind || b.isBehind || c.isBehind) return a.isBehind && b.isBehind && c.isBehind ? Area() : port;
    const vec2 low = glm::min(glm::min(a.pixel, b.pixel), c.pixel), high = glm::max(glm::max(a.pixel, b.pixel), c.pixel);
    return Area{int(low.x) - margin, int(low.y) - margin, int(high.x) + margin + 1, int(high.y) + margin + 1}.within(port);
}

// Above 0 when it is seen from its front; 0 when that cannot be told.
static float turnOf(const Point& a, const Point& b, const Point& c)
{
    if (a.isBehind || b.isBehind || c.isBehind) return 0;
    return (b.pixel.x - a.pixel.x) * (c.pixel.y - a.pixel.y) - (b.pixel.y - a.pixel.y) * (c.pixel.x - a.pixel.x);
}

void Facets::clear()
{
    m_facets.clear();
    m_area   = {};
    m_passes = 0;
}

void Facets::add(const Triangle& corners, const Area& area, int passes)
{
    if (!passes || area.isEmpty()) return;
    m_facets.push_back({corners, int16_t(area.left), int16_t(area.bottom), int16_t(area.right), int16_t(area.top), uint8_t(passes)});
    m_area = m_area.with(area);
    m_passes |= passes;
}

void Facets::findSeen(const Shape& shape, const Pose& pose, const View& view, int lines)
{
    constexpr float EDGE_ON = 0.15f;    // pushing out may tip these over to the other side
    constexpr float HEAD_ON = 0.96f;
    constexpr float NO_EDGE = 0.85f;    // a sliver that has tipped over in the middle of a side

    const Point* const    points = project(shape, pose, view, lines != 0).data();
    const uint32_t* const order  = shape.order.data();
    const float           side   = isMirrored(pose) ? -1 : 1;
    const float           fine   = view.fineness();

    static std::vector<char> looksAway;    // of each triangle
    looksAway.resize(shape.order.size() / 3);
    for (size_t i = 0; i + 2 < shape.order.size(); i += 3) {
        const Point &a = points[order[i]], &b = points[order[i + 1]], &c = points[order[i + 2]];
        const float  line = (lines & FOOT) && i < shape.solid ? shape.corners[order[i]].line * fine : 0;
        looksAway[i / 3]  = turnOf(a, b, c) * side < 0;
        int passes        = looksAway[i / 3] ? 0 : i < shape.solid ? BODY : DRAWING;
        if (line > 0) {
            // What looks at you or at the ceiling stands on nothing, and its line would blacken thin things that lie on it.
            const auto [least, most] = std::minmax({a.facing, b.facing, c.facing});
            if (most > -EDGE_ON && least < HEAD_ON && !(a.isOnTop && b.isOnTop && c.isOnTop)) passes |= FOOT;
        }
        if (passes) add({order[i], order[i + 1], order[i + 2]}, areaOf(a, b, c, int(line) + 2, view.port), passes);
    }
    if (!(lines & RIM)) return;

    const uint32_t unpushed = uint32_t(shape.corners.size());    // from here on GL holds all corners once more, without a line
    for (const auto& [from, to, one, other] : foldsOf(shape)) {
        if (looksAway[one] == looksAway[other]) continue;
        if (std::min(std::abs(points[from].facing), std::abs(points[to].facing)) > NO_EDGE) continue;
        const Area area = areaOf(points[from], points[to], points[to], int(shape.corners[from].line * fine) + 2, view.port);
        add({from, to, from + unpushed}, area, RIM);
        add({to, to + unpushed, from + unpushed}, area, RIM);
    }
}

// The sides that look away from the light throw the shadow: so no lit side can darken itself.
void Facets::findShadow(const Shape& shape, const Pose& pose, const View& sun)
{
    const Point* const    points = project(shape, pose, sun, false).data();
    const uint32_t* const order  = shape.order.data();
    const float           side   = isMirrored(pose) ? -1 : 1;
    for (size_t i = 0; i + 2 < shape.solid; i += 3) {
        const Point &a = points[order[i]], &b = points[order[i + 1]], &c = points[order[i + 2]];
        if (turnOf(a, b, c) * side < 0) add({order[i], order[i + 1], order[i + 2]}, areaOf(a, b, c, 1, sun.port), SHADOW);
    }
}

void Facets::gather(Pass pass, const Area& area, std::vector<uint32_t>& order) const
{
    if (!(m_passes & pass) || !m_area.touches(area)) return;
    const size_t before = order.size();
    order.resize(before + m_facets.size() * 3);
    uint32_t* to = order.data() + before;
    for (const Facet& facet : m_facets)
        if ((facet.passes & pass) && facet.left < area.right && facet.right > area.left && facet.bottom < area.top &&
            facet.top > area.bottom)
            to = std::copy_n(facet.corners.data(), 3, to);
    order.resize(size_t(to - order.data()));
}
