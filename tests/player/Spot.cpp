/*
 * Turns a spot into a pixel at the moment it is aimed at. For an object it gathers the bounds of
 * its colliders, takes their middle through the camera of their layer, and searches outwards until
 * a point hits the object. The result is remembered, so a spot whose object has gone still has a
 * place, and the offset is added only at the end.
 */
#include "tests/player/Spot.hpp"
#include "engine/look/Camera.hpp"
#include "engine/touch/Collider.hpp"
#include <cmath>
#include <fmt/core.h>
#include <glm/gtc/constants.hpp>

static Ref<Camera> cameraOf(int layer)
{
    const auto camera = Camera::drawing(layer);
    if (!camera) throw std::runtime_error(fmt::format("no camera draws layer {} in scene \"{}\"", layer, sceneName()));
    return camera;
}

static vec2 shownAt(Object& object)
{
    std::optional<Bounds> around;
    int                   layer = object.layer;
    const auto            add   = [&](const Touchable& collider, const Bounds& bounds) {
        if (!collider.isThere()) return;
        // The first collider that is there decides the layer, and so the camera; without one the
        // object's own layer stays.
        if (!around) layer = collider.object->layer;
        around = around ? around->with(bounds) : bounds;
    };
    object.forEach<Collider>([&](Collider& collider) { add(collider, collider.bounds()); });
    object.forEach<FlatCollider>([&](FlatCollider& collider) {
        const vec3 middle = collider.object->toWorld(vec3(collider.centre, 0));
        // A flat collider adds only its centre, not its extent: two of them at x = 1 and x = 3
        // give a middle at x = 2.
        add(collider, {middle, middle});
    });
    const auto camera = cameraOf(layer);
    if (!around) return camera->toScreen(object.toWorld(shapeBounds(object, true).value_or(Bounds()).centre()));

    // The middle of a ring, or of two handles, is not on them: outwards from there, like the seeds of a sunflower.
    const vec2 middle = camera->toScreen(around->centre());
    // Seed 0 is the middle itself. The distance grows with the root of the seed: seed 4 lies 20
    // pixels out, the last about 316. If none hits, the middle is returned.
    for (int seed = 0; seed < 1000; ++seed) {
        const float angle = float(seed) * glm::two_pi<float>() / glm::golden_ratio<float>();
        const vec2  pixel = middle + vec2(std::cos(angle), std::sin(angle)) * 10.f * std::sqrt(float(seed));
        if (hitTree(object, camera->ray(pixel), camera->farEnd) || flatColliderIn(object, camera->fromScreen({pixel, 0}))) return pixel;
    }
    return middle;
}

Spot::Spot(const std::string& objectName) : m_object(findObject(objectName, Among::ACTIVE)), m_name(objectName)
{
    if (!m_object) throw std::runtime_error(fmt::format("no \"{}\" is shown in scene \"{}\"", objectName, sceneName()));
}

Spot Spot::inWorld(vec3 place, int layer) { return vec2(cameraOf(layer)->toScreen(place)); }

Spot Spot::operator+(vec2 pixels) const
{
    Spot moved = *this;
    moved.m_offset += pixels;
    return moved;
}

vec2 Spot::pixel() const
{
    // A spot made from a pixel has no object and keeps the m_last it was made with. One made from
    // an object has none until its first aim, so it throws if the object goes before that.
    if (m_object) m_last = shownAt(*m_object);
    if (!m_last) throw std::runtime_error(fmt::format("\"{}\" had gone before it was aimed at", m_name));
    return *m_last + m_offset;
}

std::string Spot::describe() const
{
    const vec2 at = pixel();
    return fmt::format("{} at ({:.0f}, {:.0f})", m_name.empty() ? "the point" : '"' + m_name + '"', at.x, at.y);
}
