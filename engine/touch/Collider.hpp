// What fingers touch and bodies bump into. All tests use this frame's places; what is hidden, switched off or of scale 0 is not met.
//
//     lid:  {model: tools-pots/lid, Box: }                       as large as its shape
//     knob: {at: [0, 3, 0], Ball: {radius: 2, isTrigger: yes}}
//     mark: {sprite: marks/tick, FlatCircle: {margin: 20}}       a little larger than it looks
#pragma once
#include "engine/content/Content.hpp"
#include "engine/touch/Ray.hpp"
#include <cstdint>
#include <memory>

struct Shape;
class Collider;

// Around what is drawn of an object, in its own space: its own shape or, when it has none or `withParts` is set, also its shown parts.
std::optional<Bounds> shapeBounds(Object& object, bool withParts = false);

// A collider without a size takes that of its object's shape when it is created; its centre then counts from the shape's middle.
class Touchable : public Component {
public:
    float margin    = 0;        // added all round to a size that is taken from the shape
    bool  withParts = false;    // see shapeBounds

    virtual void fit() = 0;    // takes the size now, if it has none: for one that is added to a hidden object and read at once
    bool         isThere() const { return enabled && !isLeaving(this) && object->active(); }

protected:
    Bounds fitted() const;
};

// ---- In space

// Two that meet take the mean of their values.
struct PhysicsMaterial {
    float friction = 0.6f;
    float bounce   = 0;    // the share of its speed with which a thing comes back

    bool operator==(const PhysicsMaterial&) const = default;
};

struct Hit {
    Ref<Collider> collider;
    Ref<Object>   object;    // the collider's
    float         distance = 0;
    vec3          at{0};
};

class Collider : public Touchable {
public:
    static constexpr float FAR = 1000;

    vec3            centre{0};            // like all sizes: in the object's own space, unscaled
    bool            isTrigger = false;    // is told of contacts, but nothing bounces off it
    PhysicsMaterial material;

    std::optional<Hit> hit(const Ray& ray, float far = FAR) const;
    virtual Bounds     bounds() const = 0;    // in the world

    void created() override;

private:
    virtual std::optional<float> distanceTo(const Ray& ray) const = 0;
};

class Box : public Collider {
public:
    vec3 size{0};

    void   fit() override;
    Bounds bounds() const override;

private:
    std::optional<float> distanceTo(const Ray& ray) const override;
};

// Stays round: of an uneven scale the largest counts.
class Ball : public Collider {
public:
    float radius = 0;

    float  worldRadius() const;
    void   fit() override;
    Bounds bounds() const override;

private:
    std::optional<float> distanceTo(const Ray& ray) const override;
};

class Capsule : public Collider {
public:
    float radius = 0, height = 0;    // with its round ends
    int   axis = 1;                  // 0 to 2: along x, y or z. One that takes its size from a shape lies along the longest side.

    struct InWorld {
        vec3  one, other;    // the centres of its ends
        float radius;
    };
    InWorld inWorld() const;
    void    fit() override;
    Bounds  bounds() const override;

private:
    std::optional<float> distanceTo(const Ray& ray) const override;
};

struct Triangles {
    std::vector<vec3> corners;    // three for each
    Bounds            bounds;
};

// Triangle by triangle. An unseen one is a shape with `Renderer: {enabled: no}`.
class MeshCollider : public Collider {
public:
    bool isConvex = false;    // to bodies it is its hull, without hollows; so is every mesh that moves freely or is a trigger

    void                                    setShape(const Shape* shape);                       // in place of its object's
    const std::shared_ptr<const Triangles>& triangles() const { return m_triangles.shared; }    // none: there was no shape
    Bounds                                  meshBounds() const;                                 // in the object's space

    void   fit() override;
    Bounds bounds() const override;

    struct Shared {    // goes along with a copy; content cannot write it
        std::shared_ptr<const Triangles> shared;
    };

protected:
    Shared m_triangles;

private:
    std::optional<float> distanceTo(const Ray& ray) const override;
};

// ---- Flat: they answer to a world point's x and y, whatever its z, and bodies do not know them

class FlatCollider : public Touchable {
public:
    vec2 centre{0};

    bool contains(vec2 worldPoint) const;

    void created() override;

private:
    virtual bool covers(vec2 point) const = 0;    // from its centre, in the object's own space
};

class FlatBox : public FlatCollider {
public:
    vec2 size{0};

    void fit() override;

private:
    bool covers(vec2 point) const override;
};

class FlatCircle : public FlatCollider {
public:
    float radius = 0;

    void fit() override;

private:
    bool covers(vec2 point) const override;
};

class FlatPolygon : public FlatCollider {
public:
    List<vec2> points;    // all round

    void fit() override;

private:
    bool covers(vec2 point) const override;
};

// ---- Asking

constexpr uint32_t onlyLayer(int layer) { return 1u << (layer & 31); }
constexpr uint32_t TOUCHED_LAYERS = ~onlyLayer(2);    // rays pass through layer 2

List<Hit>               castRay(const Ray& ray, float far, uint32_t layers = TOUCHED_LAYERS);    // all that it meets, nearest first
List<Ref<FlatCollider>> flatCollidersAt(vec2 worldPoint, uint32_t layers = TOUCHED_LAYERS);

// One tree alone, whatever stands in front of it. The first in the order of the tree wins, not the nearest.
std::optional<Hit> hitTree(Object& tree, const Ray& ray, float far = Collider::FAR, uint32_t layers = ~0u);
Ref<FlatCollider>  flatColliderIn(Object& tree, vec2 worldPoint, uint32_t layers = ~0u);

// For the physics: in order of creation, hidden ones too.
const std::vector<Ref<Collider>>& allColliders();
