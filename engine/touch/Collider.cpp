/*
 * Fits colliders to what their object draws and tests rays and flat points against them. On
 * creation, a collider without a size takes one from the bounds of the object's renderer and shown
 * parts, then enters the register for space or the flat one. Queries walk a register or a tree and
 * ask hit or contains, which turn away what is not there or is squashed flat and leave the
 * geometry to distanceTo or covers of each kind. Boxes and meshes are tested in the object's own
 * space, balls and capsules in the world, where they stay round.
 */
#include "engine/touch/Collider.hpp"
#include "engine/look/Renderer.hpp"
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <map>

template <> struct Reads<MeshCollider::Shared> : ReadsPlain<MeshCollider::Shared> {
    static std::string wants() { return "nothing: the object's shape gives them"; }
    static bool        read(MeshCollider::Shared&, const Yaml&, Reader&) { return false; }
};

CONTENT(PhysicsMaterial, friction, bounce);
CONTENT(Box, size, centre, margin, withParts, isTrigger, material);
CONTENT(Ball, radius, centre, margin, withParts, isTrigger, material);
CONTENT(Capsule, radius, height, axis, centre, margin, withParts, isTrigger, material);
CONTENT(MeshCollider, isConvex, centre, withParts, isTrigger, material, m_triangles);
CONTENT(FlatBox, size, centre, margin, withParts);
CONTENT(FlatCircle, radius, centre, margin, withParts);
CONTENT(FlatPolygon, points, centre, margin, withParts);

namespace {
// In order of creation. Those that have gone are dropped whenever the list has doubled.
template <class T> struct Register {
    std::vector<Ref<T>> all;
    size_t              limit = 64;

    void add(T* one)
    {
        // Between two clearings the list keeps empty references, so whoever walks it must test
        // each one. With 50 left of 64 the next clearing comes at 100 entries; with 10 left, at 64
        // again. Erasing keeps the order of creation.
        if (all.size() >= limit) {
            std::erase_if(all, [](const Ref<T>& known) { return !known; });
            limit = std::max<size_t>(64, all.size() * 2);
        }
        all.push_back(one);
    }
};
}

static Register<Collider>     s_colliders;
static Register<FlatCollider> s_flatColliders;

// Lengths carry no sign, so a mirrored axis counts like a plain one.
static vec3  scaleOf(const Axes& axes) { return {glm::length(axes.x), glm::length(axes.y), glm::length(axes.z)}; }
static float largest(vec3 v) { return std::max({v.x, v.y, v.z}); }

// ---- Sizes from shapes

namespace {
struct Piece {
    const Shape* shape;    // none: a picture or a text
    Bounds       bounds;
    Pose         pose;    // in the space of the object that was asked
};
}

// By the parts' own values: the object itself may be of scale 0 just now.
static void gather(Object& object, const Pose& pose, bool withParts, std::vector<Piece>& pieces)
{
    const auto renderer = object.get<Renderer>();
    if (renderer && renderer->rendererKind() != RendererKind::PARTICLES) {
        const auto [low, high] = renderer->extent();
        // An extent without any size adds nothing, but a flat picture still counts, as it differs
        // in x or y.
        if (low != high) pieces.push_back({renderer->shape, {low, high}, pose});
    }
    // Stops at the object's own shape unless parts are wanted. The recursion below passes true, so
    // once a part is entered, everything shown beneath it counts, whether or not that part has a
    // shape.
    if (!withParts && !pieces.empty()) return;
    for (Object* part = object.firstChild(); part; part = part->next()) {
        const Axes turn = turned(part->angles);
        const Pose local{{turn.x * part->scale.x, turn.y * part->scale.y, turn.z * part->scale.z}, part->position};
        if (part->shown()) gather(*part, pose * local, true, pieces);
    }
}

static std::vector<Piece> piecesOf(Object& object, bool withParts)
{
    std::vector<Piece> pieces;
    gather(object, {}, withParts, pieces);
    return pieces;
}

std::optional<Bounds> shapeBounds(Object& object, bool withParts)
{
    std::optional<Bounds> all;
    for (const Piece& piece : piecesOf(object, withParts)) {
        const Bounds one = piece.bounds.placed(piece.pose);
        all              = all ? all->with(one) : one;
    }
    return all;
}

Bounds Touchable::fitted() const
{
    // With nothing drawn, a cube of side 1 around the origin stands in; a margin of 0.1 makes it
    // 1.2 wide.
    const Bounds around = shapeBounds(*object, withParts).value_or(Bounds{vec3(-0.5f), vec3(0.5f)});
    return {around.low - margin, around.high + margin};
}

// ---- In space

void Collider::created()
{
    fit();
    s_colliders.add(this);
}

std::optional<Hit> Collider::hit(const Ray& ray, float far) const
{
    const float length = glm::length(ray.along);
    // Written as a negation so that a length that is not a number is turned away too, as is the
    // distance below.
    if (!isThere() || !(length > 0)) return {};
    const Axes& axes = object->world().axes;
    // The volume spanned by the axes is 0 when a scale is 0. Such a pose has no inverse, which
    // seenFrom needs.
    if (glm::dot(axes.x, glm::cross(axes.y, axes.z)) == 0) return {};
    const Ray  unit{ray.from, ray.along / length};
    const auto distance = distanceTo(unit);
    if (!distance || !(*distance <= far)) return {};
    return Hit{const_cast<Collider*>(this), object, *distance, unit.at(*distance)};
}

// Distances along it stay those of the world.
static Ray seenFrom(const Collider& collider, const Ray& ray)
{
    // The direction must not be made unit length again. In an object of scale 2 a unit direction
    // becomes 0.5 long, so a surface 3 away in its own space is met at 3 / 0.5 = 6, the distance
    // in the world.
    const Pose back = inverse(collider.object->world());
    return {back * ray.from - collider.centre, back.axes * ray.along};
}

void Box::fit()
{
    // One side other than 0 is enough to count as a given size. Once fitted, a further call ends
    // here and does not shift the centre a second time.
    if (size != vec3(0)) return;
    const Bounds around = fitted();
    size                = around.size();
    centre += around.centre();
}

Bounds               Box::bounds() const { return Bounds{centre - size * 0.5f, centre + size * 0.5f}.placed(object->world()); }
std::optional<float> Box::distanceTo(const Ray& ray) const { return distanceToBox(seenFrom(*this, ray), {size * -0.5f, size * 0.5f}); }

void Ball::fit()
{
    if (radius != 0) return;
    const Bounds around = fitted();
    // Half the longest side, not half the diagonal: a cube of side 2 gets radius 1, and its
    // corners stick out.
    radius              = largest(around.size()) / 2;
    centre += around.centre();
}

float Ball::worldRadius() const { return std::abs(radius) * largest(scaleOf(object->world().axes)); }

Bounds Ball::bounds() const
{
    const vec3 middle = object->world() * centre;
    return {middle - worldRadius(), middle + worldRadius()};
}

// Tested in the world, because in the object's own space an uneven scale would turn the round ball
// into an ellipsoid.
std::optional<float> Ball::distanceTo(const Ray& ray) const { return distanceToBall(ray, object->world() * centre, worldRadius()); }

void Capsule::fit()
{
    if (radius != 0) return;
    const Bounds around = fitted();
    const vec3   size   = around.size();
    // On equal sides y wins, then x, so a cube gets an upright capsule. Sides of 2, 6 and 1 give
    // axis 1, height 6 and radius 1, half the wider of the other two.
    axis                = size.y == largest(size) ? 1 : size.x == largest(size) ? 0 : 2;
    height              = size[axis];
    radius              = std::max(size[(axis + 1) % 3], size[(axis + 2) % 3]) / 2;
    centre += around.centre();
}

Capsule::InWorld Capsule::inWorld() const
{
    const Pose& pose  = object->world();
    const vec3  scale = scaleOf(pose.axes);
    // The axis is a plain number that content can set, and it serves as an index below, so it is
    // held within 0 to 2.
    const int   along = std::clamp(axis, 0, 2);
    const float round = std::abs(radius) * std::max(scale[(along + 1) % 3], scale[(along + 2) % 3]);
    vec3        half(0);
    // The round ends belong to the height, so they are taken off, brought back from world to own
    // units. Height 6 and radius 1 at scale 2 give round 2 and half 3 - 2 / 2 = 2: the end centres
    // lie 4 from the middle in the world, and the tips 6. If the ends need more than the height,
    // half is 0 and a ball remains.
    if (scale[along] > 0) half[along] = std::max(height / 2 - round / scale[along], 0.f);
    return {pose * (centre - half), pose * (centre + half), round};
}

Bounds Capsule::bounds() const
{
    const auto [one, other, round] = inWorld();
    return {glm::min(one, other) - round, glm::max(one, other) + round};
}

std::optional<float> Capsule::distanceTo(const Ray& ray) const
{
    const auto [one, other, round] = inWorld();
    return distanceToCapsule(ray, one, other, round);
}

static std::shared_ptr<const Triangles> trianglesOf(const std::vector<Piece>& pieces)
{
    auto made = std::make_shared<Triangles>();
    for (const auto& [shape, bounds, pose] : pieces) {
        if (shape) {
            // Shared corners are written out for each triangle, as the readers take them three at
            // a time without an index.
            for (const uint32_t corner : shape->order) made->corners.push_back(pose * shape->corners[corner].at);
            continue;
        }
        // A piece without a shape becomes a rectangle of two triangles. From (0, 0) to (2, 1), b
        // is (2, 0) and d is (0, 1), and both triangles share the diagonal from a to c.
        const vec3 a = bounds.low, c = bounds.high, b(c.x, a.y, a.z), d(a.x, c.y, a.z);
        for (const vec3 corner : {a, b, c, a, c, d}) made->corners.push_back(pose * corner);
    }
    if (made->corners.empty()) return {};
    // Starts from a real corner, so that no point outside the mesh widens the bounds.
    made->bounds = {made->corners[0], made->corners[0]};
    for (const vec3 corner : made->corners) made->bounds = made->bounds.with({corner, corner});
    return made;
}

void MeshCollider::setShape(const Shape* shape)
{
    static std::map<const Shape*, std::weak_ptr<const Triangles>> inUse;    // twenty fries have one mesh
    // The map holds weak pointers and the colliders own the triangles. When the last owner lets
    // go, lock gives null and the next collider with this shape builds them anew.
    m_triangles.shared = shape ? inUse[shape].lock() : nullptr;
    if (shape && !m_triangles.shared) inUse[shape] = m_triangles.shared = trianglesOf({{shape, {}, {}}});
}

void MeshCollider::fit()
{
    if (triangles()) return;
    const auto pieces = piecesOf(*object, withParts);
    // Only a single shape in the object's own pose can be shared, since setShape builds triangles
    // without any pose. A turned or moved part, or several pieces, get triangles of their own with
    // the poses worked in.
    if (pieces.size() == 1 && pieces[0].shape && pieces[0].pose == Pose()) setShape(pieces[0].shape);
    else m_triangles.shared = trianglesOf(pieces);
}

Bounds MeshCollider::meshBounds() const
{
    const Bounds around = triangles() ? triangles()->bounds : Bounds();
    return {around.low + centre, around.high + centre};
}

Bounds MeshCollider::bounds() const { return meshBounds().placed(object->world()); }

std::optional<float> MeshCollider::distanceTo(const Ray& ray) const
{
    const Ray seen = seenFrom(*this, ray);
    // The box is a cheap first test that spares going through the triangles. Both it and the
    // corners leave out the centre, which seenFrom has already taken off the ray.
    if (!triangles() || !distanceToBox(seen, triangles()->bounds)) return {};
    std::optional<float> nearest;
    const auto&          corners = triangles()->corners;
    for (size_t i = 0; i + 2 < corners.size(); i += 3) {
        const auto distance = distanceToTriangle(seen, corners[i], corners[i + 1], corners[i + 2]);
        if (distance && (!nearest || *distance < *nearest)) nearest = distance;
    }
    return nearest;
}

// ---- Flat

void FlatCollider::created()
{
    fit();
    s_flatColliders.add(this);
}

bool FlatCollider::contains(vec2 worldPoint) const
{
    if (!isThere()) return false;
    const Pose& pose = object->world();
    // Solves x * u + y * v = from for the point's own coordinates. With x = (2, 0), y = (0, 2) and
    // from = (3, 1), area is 4 and the result (1.5, 0.5). An area of 0 means scale 0 or an object
    // seen edge-on, where there is no answer.
    const vec2  x = pose.axes.x, y = pose.axes.y, from = worldPoint - vec2(pose.at);
    const float area = x.x * y.y - x.y * y.x;
    return area != 0 && covers(vec2(from.x * y.y - from.y * y.x, x.x * from.y - x.y * from.x) / area - centre);
}

void FlatBox::fit()
{
    if (size != vec2(0)) return;
    const Bounds around = fitted();
    size                = around.size();
    centre += vec2(around.centre());
}

bool FlatBox::covers(vec2 point) const { return std::abs(point.x) <= std::abs(size.x) / 2 && std::abs(point.y) <= std::abs(size.y) / 2; }

void FlatCircle::fit()
{
    if (radius != 0) return;
    const Bounds around = fitted();
    radius              = std::max(around.size().x, around.size().y) / 2;
    centre += vec2(around.centre());
}

// Stays round, like a ball.
bool FlatCircle::covers(vec2 point) const
{
    const vec2 scale = scaleOf(object->world().axes);
    // Both sides are measured at world size. With scale (2, 1) and radius 1, the point (0, 1.5) is
    // 1.5 away and the limit is 2, so it is covered.
    return glm::length(point * scale) <= radius * std::max(scale.x, scale.y);
}

void FlatPolygon::fit()
{
    if (!points.empty()) return;
    const auto [low, high] = fitted();
    // The corners must go round in order, because covers joins each to the next; swapping two
    // would make a bow tie.
    points                 = {{low.x, low.y}, {high.x, low.y}, {high.x, high.y}, {low.x, high.y}};
}

// From inside, the way out to the right crosses an odd number of edges.
bool FlatPolygon::covers(vec2 point) const
{
    bool isInside = false;
    for (size_t i = 0; i < points.size(); ++i) {
        const vec2 a = points[i], b = points[(i + 1) % points.size()];
        // An edge counts only if its ends lie on different sides of the point's height. That
        // leaves out level edges, so b.y - a.y is never 0 here, and a corner passed at its exact
        // height is not counted twice. For (1, 1) in a square from (0, 0) to (2, 2), only the edge
        // at x = 2 lies to the right: one crossing, inside.
        if ((a.y > point.y) != (b.y > point.y) && point.x < glm::mix(a.x, b.x, (point.y - a.y) / (b.y - a.y))) isInside = !isInside;
    }
    return isInside;
}

// ---- Asking

const std::vector<Ref<Collider>>& allColliders() { return s_colliders.all; }

// Each layer is one bit of the mask, and layer numbers wrap at 32, so 33 shares the bit of 1.
static bool isOn(uint32_t layers, const Component& collider) { return layers & onlyLayer(collider.object->layer); }

List<Hit> castRay(const Ray& ray, float far, uint32_t layers)
{
    List<Hit> hits;
    for (const auto& collider : s_colliders.all)
        if (collider && isOn(layers, *collider))
            if (const auto hit = collider->hit(ray, far)) hits.push_back(*hit);
    // Stable, so that hits at equal distance stay in order of creation.
    std::ranges::stable_sort(hits, {}, &Hit::distance);
    return hits;
}

List<Ref<FlatCollider>> flatCollidersAt(vec2 worldPoint, uint32_t layers)
{
    // Stays in order of creation; nothing here sorts by depth.
    List<Ref<FlatCollider>> found;
    for (const auto& collider : s_flatColliders.all)
        if (collider && isOn(layers, *collider) && collider->contains(worldPoint)) found.push_back(collider);
    return found;
}

std::optional<Hit> hitTree(Object& tree, const Ray& ray, float far, uint32_t layers)
{
    std::optional<Hit> first;
    tree.forEach<Collider>([&](Collider& collider) {
        // After the first hit the rest of the walk tests nothing more, even if a later collider is
        // nearer.
        if (!first && isOn(layers, collider)) first = collider.hit(ray, far);
    });
    return first;
}

Ref<FlatCollider> flatColliderIn(Object& tree, vec2 worldPoint, uint32_t layers)
{
    Ref<FlatCollider> first;
    tree.forEach<FlatCollider>([&](FlatCollider& collider) {
        if (!first && isOn(layers, collider) && collider.contains(worldPoint)) first = &collider;
    });
    return first;
}
