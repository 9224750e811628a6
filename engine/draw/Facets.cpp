/*
 * Sorts out which triangles and edges of one shape matter to one view, with a pixel area and a
 * depth range for each. A Finder does the work of one call: its constructor projects every corner,
 * then addPiece() and addTriangles() each open a patch, add facets and close it. The facets first
 * go into memory that the thread keeps; the destructor copies them into the Facets object and
 * redirects the patches to it. It redirects every patch there, so clear() has to come between two
 * shapes.
 */
#include "engine/draw/Facets.hpp"
#include "engine/draw/Pieces.hpp"
#include <atomic>
#include <glm/geometric.hpp>

// The triple product of the axes: with x = (-1, 0, 0) and the others plain it is -1. Mirroring
// reverses the order in which a triangle's corners run on the screen.
bool isMirrored(const Pose& pose) { return glm::dot(pose.axes.x, glm::cross(pose.axes.y, pose.axes.z)) < 0; }

// Where the part of a triangle is seen that is not too near for the camera.
static Area clippedArea(const std::array<vec4, 3>& points, const Area& whole)
{
    vec2 low(1e9f), high(-1e9f);
    for (int i = 0; i < 3; ++i) {
        const vec4 &from = points[i], &to = points[(i + 1) % 3];
        const float here = from.z + from.w, there = to.z + to.w;    // below 0: too near
        const auto  take = [&](vec4 point) {
            low  = glm::min(low, vec2(point) / point.w);
            high = glm::max(high, vec2(point) / point.w);
        };
        if (!std::isfinite(here + from.x + from.y)) return {};
        if (here > 0) take(from);
        // Where a side crosses the near plane, z + w is 0: with here 1 and there -3 that is a
        // quarter of the way. It does not matter that some corners are already divided by their w:
        // the crossing still lands on the same pixel.
        if ((here > 0) != (there > 0)) take(glm::mix(from, to, here / (here - there)));
    }
    // A point close to the near plane can land anywhere, and the clamp keeps it fit for an int.
    // Conversion cuts towards zero, so -0.5 becomes 0; the extra pixel on each side makes up for
    // that.
    const glm::ivec2 first(glm::clamp(low, -1e4f, 1e4f)), last(glm::clamp(high, -1e4f, 1e4f));
    return Area{first.x - 1, first.y - 1, last.x + 2, last.y + 2}.within(whole);
}

// One shape in one view.
class Facets::Finder {
public:
    Finder(Facets& into, const Shape& shape, const Pose& pose, const View& view);
    ~Finder();

    void findWays();    // before pieces with lines
    void addPiece(const Piece& piece, int model, int lines);
    void addTriangles(size_t first, size_t end, bool lookingAway, Pass pass);

private:
    struct Point {
        int16_t x, y;    // its pixel, or one a little outside the picture
        bool    isTooNear;
    };

    bool looksAway(const uint32_t* corners) const;
    bool mayStand(const uint32_t* corners) const;
    void beginPatch(int model, float line);
    void add(uint32_t a, uint32_t b, uint32_t c, int passes);
    void endPatch();

    struct Way {          // how a corner looks
        float facing;     // 1: at the camera
        bool  isOnTop;    // at the ceiling
    };
    struct Room {    // kept from one shape to the next, for its memory
        std::vector<Point> points;
        std::vector<Facet> found;
        std::vector<char>  looksAway;
        std::vector<Way>   ways;
    };
    static Room& room()
    {
        // One per thread, so threads can sort shapes side by side, but a thread may have only one
        // Finder alive at a time.
        thread_local Room own;
        return own;
    }

    Facets&      m_into;
    const Shape& m_shape;
    const View&  m_view;
    float        m_side;
    vec3         m_eye, m_upwards;    // in the shape's space
    vec4*        m_places;
    Point*       m_points;
    char*        m_looksAway;    // of each triangle
    Way*         m_ways = nullptr;
    Facet*       m_found;
    bool         m_isWhole = true;    // no corner is too near
    Patch        m_patch{};
    Area         m_reach;    // what lies outside it is not seen, nor is its line
    Facet *      m_first, *m_next;
};

// A flat view has no eye point, so one is set very far out along view.eye(), which makes the rays
// all but parallel. The eye goes into the shape's space, where the corners' normals are.
Facets::Finder::Finder(Facets& into, const Shape& shape, const Pose& pose, const View& view)
    : m_into(into), m_shape(shape), m_view(view), m_side(isMirrored(pose) ? -1 : 1),
      m_eye(inverse(pose) * (view.flat ? pose.at + view.eye() * 1e5f : view.pose.at)),
      m_upwards(glm::normalize(vec3(pose.axes.x.y, pose.axes.y.y, pose.axes.z.y)))
{
    constexpr float OUTSIDE = 200, FARTHEST = 16000;

    auto& [points, found, looksAway, ways] = room();
    points.resize(std::max(points.size(), shape.corners.size()));
    looksAway.resize(std::max(looksAway.size(), shape.order.size() / 3));
    // add() writes here without a check, so there is a place for every triangle and every side: 12
    // indices make 4 triangles and 12 sides, 16 places.
    found.resize(std::max(found.size(), shape.order.size() * 4 / 3));
    m_points    = points.data();
    m_looksAway = looksAway.data();
    m_found = m_first = m_next = found.data();
    into.m_points.resize(shape.corners.size());

    const glm::mat4 all   = view.toPixels() * matrixOf(pose);
    // OUTSIDE is added before the cut so that negative values round down too: -0.5 becomes 199,
    // then -1. The limits keep the result from -200 to 15800, which fits 16 bits.
    const auto      whole = [=](float at) { return int16_t(int(std::min(std::max(at + OUTSIDE, 0.f), FARTHEST)) - int(OUTSIDE)); };
    Point*          point = m_points;
    vec4*           place = m_places = into.m_points.data();
    for (const Shape::Corner& corner : shape.corners) {
        const vec4 seen      = all[0] * corner.at.x + all[1] * corner.at.y + all[2] * corner.at.z + all[3];
        const vec4 flat      = seen * (1 / seen.w);
        // Written as a negation so that NaN also counts as too near.
        const bool isTooNear = !(seen.z > -seen.w && std::abs(flat.x) + std::abs(flat.y) < 1e6f);
        *place++             = isTooNear ? seen : flat;
        *point++             = isTooNear ? Point{0, 0, true} : Point{whole(flat.x), whole(flat.y), false};
        m_isWhole &= !isTooNear;
    }
}

Facets::Finder::~Finder()
{
    m_into.m_facets.assign(m_found, m_next);
    for (Patch& patch : m_into.m_patches) {
        patch.facets = {m_into.m_facets.data() + (patch.facets.data() - m_found), patch.facets.size()};
        patch.points = m_into.m_points.data();
    }
}

inline bool Facets::Finder::looksAway(const uint32_t* corners) const
{
    const vec4 &a = m_places[corners[0]], &b = m_places[corners[1]], &c = m_places[corners[2]];
    // With every w at 1 the determinant below shrinks to this: (0, 0), (10, 0), (0, 10) gives 100,
    // towards the camera, and -100 in a mirrored pose. The longer form also holds for corners left
    // undivided.
    if (m_isWhole) return ((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) * m_side < 0;
    return glm::dot(rayTo(a), glm::cross(rayTo(b), rayTo(c))) * m_side < 0;
}

void Facets::Finder::findWays()
{
    constexpr float ON_TOP = 0.8f;

    std::vector<Way>& ways = room().ways;
    ways.resize(std::max(ways.size(), m_shape.corners.size()));
    Way* way = m_ways = ways.data();
    for (const Shape::Corner& corner : m_shape.corners) {
        const vec3 toEye = m_eye - corner.at;
        *way++           = {glm::dot(corner.normal, toEye) / glm::length(toEye), glm::dot(corner.normal, m_upwards) > ON_TOP};
    }
}

// What looks at you or at the ceiling stands on nothing, and its line would blacken thin things that lie on it.
inline bool Facets::Finder::mayStand(const uint32_t* corners) const
{
    constexpr float EDGE_ON = 0.15f;    // pushing out may tip these over to the other side
    constexpr float HEAD_ON = 0.96f;

    const Way &a = m_ways[corners[0]], &b = m_ways[corners[1]], &c = m_ways[corners[2]];
    // A triangle with facings -0.1, -0.3 and -0.5 stays in, as its best corner is above -0.15; one
    // with 0.97, 0.98 and 0.99 drops out.
    return !(a.isOnTop && b.isOnTop && c.isOnTop) && std::max({a.facing, b.facing, c.facing}) > -EDGE_ON &&
           std::min({a.facing, b.facing, c.facing}) < HEAD_ON;
}

void Facets::Finder::beginPatch(int model, float line)
{
    static std::atomic<uint32_t> made = 0;
    m_patch                           = {
                                  .number = ++made, .model = uint8_t(model), .line = line > 0 ? int(line * m_view.fineness()) + 1 : 0, .area = {}, .facets = {}};
    // A facet just outside the picture may still send its line in, so it is kept: 2.3 pixels of
    // line count as 3, and the reach is 4 beyond the port.
    m_reach = m_view.port.grown(m_patch.line + 1);
    m_first = m_next;
}

inline void Facets::Finder::add(uint32_t first, uint32_t second, uint32_t third, int passes)
{
    const Point &a = m_points[first], &b = m_points[second], &c = m_points[third];
    Area         area{std::min({a.x, b.x, c.x}), std::min({a.y, b.y, c.y}), std::max({a.x, b.x, c.x}) + 1, std::max({a.y, b.y, c.y}) + 1};
    const float  one = m_places[first].z, two = m_places[second].z, three = m_places[third].z;
    float        nearest = std::min(std::min(one, two), three), farthest = std::max(std::max(one, two), three);
    // The depth of such a corner is not divided by its w and cannot be compared, so the facet
    // takes the full range from -1 to 1.
    if (!m_isWhole && (a.isTooNear || b.isTooNear || c.isTooNear)) {
        m_patch.isWhole = false;
        area            = clippedArea({m_places[first], m_places[second], m_places[third]}, m_reach);
        nearest         = -1;
        farthest        = 1;
    }
    area = area.within(m_reach);
    if (area.isEmpty()) return;
    *m_next++ = {
        {first, second, third}, int16_t(area.left), int16_t(area.bottom), int16_t(area.right), int16_t(area.top), nearest, farthest,
        uint8_t(passes)};
}

void Facets::Finder::endPatch()
{
    if (m_next == m_first) return;
    m_patch.facets = {m_first, m_next};
    Area all       = m_first->area();
    for (const Facet& facet : m_patch.facets) {
        all = {std::min<int>(all.left, facet.left), std::min<int>(all.bottom, facet.bottom), std::max<int>(all.right, facet.right),
               std::max<int>(all.top, facet.top)};
        m_patch.passes |= facet.passes;
        m_patch.nearest = std::min(m_patch.nearest, facet.nearest);
    }
    m_patch.area  = all.grown(m_patch.line).within(m_view.port);
    m_into.m_area = m_into.m_area.with(m_patch.area);
    m_into.m_patches.push_back(m_patch);
}

void Facets::Finder::addPiece(const Piece& piece, int model, int lines)
{
    constexpr float NO_EDGE = 0.85f;    // a sliver that has tipped over in the middle of a side

    const uint32_t* const order = m_shape.order.data();
    const float           line  = lines ? m_shape.corners[order[piece.first * 3]].line : 0;
    if (line <= 0) lines = 0;
    beginPatch(model, line);

    char* const away = m_looksAway;
    // The folds below compare both of their triangles, so the whole piece has to be judged first;
    // the array may still hold answers for another shape.
    for (uint32_t i = piece.first; i < piece.end; ++i) away[i] = looksAway(order + i * 3);
    for (const auto& [from, to, one, other] : piece.folds) {
        const bool isOpen = other == Fold::NONE;
        // A border has one side seen and the other not. A missing neighbour counts as looking
        // away, so an open edge is a border only where its one triangle is seen.
        if (away[one] == (isOpen || away[other])) continue;
        const bool hasLine = (lines & RIM) && !isOpen && std::min(std::abs(m_ways[from].facing), std::abs(m_ways[to].facing)) <= NO_EDGE;
        add(from, to, to, BORDER | (hasLine ? RIM : 0));
    }
    for (uint32_t i = piece.first; i < piece.end; ++i) {
        const uint32_t* const corners = order + i * 3;
        // FOOT does not depend on looksAway(): a triangle just past edge-on can be taken for its
        // line alone.
        const int             passes  = (away[i] ? 0 : BODY) | ((lines & FOOT) && mayStand(corners) ? FOOT : 0);
        if (passes) add(corners[0], corners[1], corners[2], passes);
    }
    endPatch();
}

// Here first and end count indices, not triangles as in a Piece.
void Facets::Finder::addTriangles(size_t first, size_t end, bool lookingAway, Pass pass)
{
    beginPatch(0, 0);
    for (const uint32_t* corners = m_shape.order.data() + first; corners < m_shape.order.data() + end; corners += 3)
        if (looksAway(corners) == lookingAway) add(corners[0], corners[1], corners[2], pass);
    endPatch();
}

void Facets::clear()
{
    m_patches.clear();
    m_area = {};
}

void Facets::findSeen(const Shape& shape, const Pose& pose, const View& view, int model, int lines)
{
    Finder finder(*this, shape, pose, view);
    if (lines) finder.findWays();
    for (const Piece& piece : piecesOf(shape)) finder.addPiece(piece, model, lines);
    finder.addTriangles(shape.solid, shape.order.size(), false, DRAWING);
}

// The sides that look away from the light throw the shadow: so no lit side can darken itself.
void Facets::findShadow(const Shape& shape, const Pose& pose, const View& sun)
{
    Finder(*this, shape, pose, sun).addTriangles(0, shape.solid, true, SHADOW);
}
