/*
 * Keeps a list of the cameras created and converts places between the world, a camera's view and
 * the pixels of the screen. The conversions both ways share pose(), which rids the object's axes
 * of scale, and halfSizeAt(), so they agree with each other. Layer masks are read from Yaml lists
 * here too.
 */
#include "engine/look/Camera.hpp"
#include "engine/content/Yaml.hpp"
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

CONTENT(Camera, layers, order, clears, background, flat, fieldOfView, halfHeight, farEnd, viewport);

static List<Ref<Camera>> s_cameras;    // in order of creation

// The Ref is tested first, because the list keeps empty ones until the next camera is created.
static bool works(const Ref<Camera>& camera) { return camera && camera->enabled && camera->object->active(); }

void Camera::created()
{
    std::erase_if(s_cameras, [](const Ref<Camera>& camera) { return !camera; });
    s_cameras.push_back(this);
}

Ref<Camera> Camera::main()
{
    for (const Ref<Camera>& camera : s_cameras)
        if (works(camera) && camera->object->tag == "MainCamera") return camera;
    return {};
}

Ref<Camera> Camera::drawing(int layer)
{
    // The last match wins: the one with the highest order, and among equals the one created
    // latest.
    Ref<Camera> last;
    for (const Ref<Camera>& camera : all())
        if (camera->layers.has(layer)) last = camera;
    return last;
}

List<Ref<Camera>> Camera::all()
{
    List<Ref<Camera>> working;
    std::ranges::copy_if(s_cameras, std::back_inserter(working), works);
    std::ranges::stable_sort(working, {}, [](const Ref<Camera>& camera) { return camera->order; });
    return working;
}

bool Camera::isMirrored() const { return pose().axes.x.x < 0; }

vec4 Camera::pixelRect() const { return viewport * vec4(screenSize, screenSize); }

float Camera::aspect() const
{
    const vec4 rect = pixelRect();
    return rect.w > 0 ? rect.z / rect.w : 1;
}

Pose Camera::pose() const
{
    const Pose& world = object->world();
    // Only y and z are used, so an object scaled by -1 in x does not mirror its camera. If the two
    // are parallel or one is zero, nothing can be normalized and the default axes are given.
    const vec3  right = glm::cross(world.axes.y, world.axes.z);
    if (glm::dot(right, right) == 0) return {{}, world.at};
    const vec3 x = glm::normalize(right);
    const vec3 z = glm::normalize(world.axes.z);
    return {{x, glm::cross(z, x), z}, world.at};
}

vec2 Camera::halfSizeAt(float depth) const
{
    return vec2(aspect(), 1) * (flat ? halfHeight : depth * std::tan(glm::radians(fieldOfView / 2)));
}

vec3 Camera::toView(vec3 place) const
{
    const vec3 seen = inverse(pose()) * place;
    const vec2 half = halfSizeAt(seen.z);
    // With perspective the sight shrinks to nothing at depth 0; the middle is given rather than a
    // division by zero.
    if (half.x == 0) return {0.5f, 0.5f, seen.z};
    return {vec2(seen) / half * 0.5f + 0.5f, seen.z};
}

vec3 Camera::toScreen(vec3 place) const
{
    const vec3 point = toView(place);
    const vec4 rect  = pixelRect();
    return {rect.x + point.x * rect.z, rect.y + point.y * rect.w, point.z};
}

vec3 Camera::fromView(vec3 point) const { return pose() * vec3((vec2(point) * 2.f - 1.f) * halfSizeAt(point.z), point.z); }

vec3 Camera::fromScreen(vec3 pixel) const
{
    const vec4 rect = pixelRect();
    return fromView({(pixel.x - rect.x) / std::max(rect.z, 1.f), (pixel.y - rect.y) / std::max(rect.w, 1.f), pixel.z});
}

Ray Camera::ray(vec2 pixel) const
{
    // Two points under the same pixel give the direction, so rays of a flat camera come out
    // parallel.
    const vec3 from = fromScreen({pixel, nearEnd()});
    return {from, glm::normalize(fromScreen({pixel, 1000}) - from)};
}

bool Reads<LayerMask>::read(LayerMask& field, const Yaml& value, Reader&)
{
    if (value.what != Yaml::LIST) return false;
    // The list [0, 3] gives 1 + 8 = 9. The field is set only after the loop, so a bad item leaves
    // it as it was.
    uint32_t bits = 0;
    for (const Yaml& item : value.items) {
        double layer = 0;
        if (!readNumber(layer, item) || layer < 0 || layer > 31 || layer != std::floor(layer)) return false;
        bits |= 1u << int(layer);
    }
    field = bits;
    return true;
}
