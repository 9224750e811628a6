/*
 * Turns a camera into the numbers that drawing needs: a matrix, a place in the picture, and the
 * aim, the distance at which its sight is measured. The light's view is built from the finished
 * view, by fitting a parallel lens round the sight near that aim. The other functions use matrix,
 * pose and port to tell where something is seen and how large.
 */
#include "engine/draw/View.hpp"
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

static constexpr vec3 TO_LIGHT{0.53f, 0.735f, 0.423f};    // from above, on the left of the main camera's screen

glm::mat4 matrixOf(const Pose& pose) { return {vec4(pose.axes.x, 0), vec4(pose.axes.y, 0), vec4(pose.axes.z, 0), vec4(pose.at, 1)}; }

// A camera hangs below the point that it looks at. One that does not is taken to look at the table's middle.
static float aimOf(const Camera& camera, const Pose& pose)
{
    // The aim is divided by later, so it must not come near 0. A parent 60 ahead along the view
    // axis gives 60; one only 5 ahead gives the distance to the world's origin instead, or 20 if
    // that is less.
    constexpr float   NEAREST = 20;
    const Ref<Object> pivot   = camera.object->parent();
    const float       away    = pivot ? glm::dot(pivot->worldPosition() - pose.at, pose.axes.z) : 0;
    return away >= NEAREST ? away : std::max(glm::length(pose.at), NEAREST);
}

View viewOf(const Camera& camera, glm::ivec2 size)
{
    View view;
    view.size       = size;
    view.layers     = camera.layers;
    view.clears     = camera.clears;
    view.background = camera.clears == Clearing::COLOUR ? vec4(vec3(camera.background), 1) : Camera::SKY;
    view.flat       = camera.flat;
    view.pose       = camera.pose();
    view.light      = view.eye().z < -0.5f ? TO_LIGHT * vec3(-1, 1, -1) : TO_LIGHT;
    view.aim        = view.flat ? 0 : aimOf(camera, view.pose);

    const float high = view.flat ? camera.halfHeight : view.aim * std::tan(glm::radians(camera.fieldOfView / 2));
    view.half        = vec2(camera.aspect(), 1) * std::max(high, 0.001f);

    const float     from = camera.nearEnd(), to = camera.farEnd;
    const vec2      half = view.flat ? view.half : view.half * (from / view.aim);
    const glm::mat4 lens = view.flat ? glm::orthoLH_NO(-half.x, half.x, -half.y, half.y, from, to)
                                     : glm::frustumLH_NO(-half.x, half.x, -half.y, half.y, from, to);
    // Read before `port` is applied, which leaves z and w alone. In perspective, ends at 1 and 3
    // give {2, -3}: z is -1 at depth 1 and 1 at depth 3.
    view.depthRule       = {lens[2][2], lens[3][2]};

    const vec2       low(camera.viewport), extent(camera.viewport.z, camera.viewport.w);
    const glm::mat4  port = glm::scale(glm::translate(glm::mat4(1), vec3(low * 2.f + extent - 1.f, 0)), vec3(extent, 1));
    // Both edges are rounded alike, so that cameras side by side meet without a gap: 5 pixels
    // halved become 0 to 3 and 3 to 5.
    const glm::ivec2 first(low * vec2(size) + 0.5f), last((low + extent) * vec2(size) + 0.5f);
    view.port   = Area{first.x, first.y, last.x, last.y}.within({0, 0, size.x, size.y});
    view.matrix = port * lens * matrixOf(inverse(view.pose));
    return view;
}

// The map covers the part of the camera's sight that lies round its aim, and is slanted so that little of it is wasted.
View sunOver(const View& view)
{
    // Needs a view with perspective: a flat one has aim 0, and the corners below are divided by
    // it.
    const vec3  middle = view.pose * vec3(0, 0, view.aim);
    const float deep   = view.half.y * 2.6f;

    View sun;
    sun.size         = glm::ivec2(SHADOW_MAP_SIZE);
    sun.port         = {0, 0, SHADOW_MAP_SIZE, SHADOW_MAP_SIZE};
    const vec3 right = glm::normalize(glm::cross(vec3(0, 1, 0), -view.light));
    sun.pose         = {{right, glm::cross(-view.light, right), -view.light}, middle};

    const glm::mat4 turn   = matrixOf(inverse(sun.pose));
    const vec2      across = turn * vec4(view.pose.axes.x, 0), along = turn * vec4(view.pose.axes.z, 0);
    // The inverse makes the camera's right and forward directions the axes of the map. Where the
    // light sees the two nearly in line, a right angle to the first replaces the second, since
    // inverting an almost singular matrix would stretch the map enormously.
    const glm::mat2 slant(across, std::abs(glm::determinant(glm::mat2(across, along))) > 0.3f ? along : vec2(-across.y, across.x));
    glm::mat4       toMap = std::abs(glm::determinant(slant)) > 0.05f ? glm::mat4(glm::inverse(slant)) : glm::mat4(1);
    if (glm::determinant(toMap) < 0) toMap = glm::scale(glm::mat4(1), {1, -1, 1}) * toMap;    // or fronts would be taken for backs

    vec2 low(1e9f), high(-1e9f);
    for (int i = 0; i < 8; ++i) {
        // With aim 50 and half height 10, `deep` is 26: the two slices lie at depths 24 and 76,
        // with half heights 4.8 and 15.2.
        const float depth  = view.aim + (i & 4 ? deep : -deep);
        const vec2  corner = vec2(i & 1 ? 1 : -1, i & 2 ? 1 : -1) * view.half * (depth / view.aim);
        const vec2  onMap  = toMap * turn * vec4(view.pose * vec3(corner, depth), 1);
        low                = glm::min(low, onMap);
        high               = glm::max(high, onMap);
    }
    const float reach = view.half.y * 5 + 150;
    sun.half          = (high - low) / 2.f;
    sun.matrix        = glm::orthoLH_NO(low.x, high.x, low.y, high.y, -reach, reach) * toMap * turn;
    return sun;
}

float texelOf(const View& sun) { return (sun.half.x + sun.half.y) / SHADOW_MAP_SIZE; }

glm::mat4 View::toPixels() const
{
    const vec3 half(vec2(size) / 2.f, 1);
    return glm::scale(glm::translate(glm::mat4(1), vec3(half.x, half.y, 0)), half) * matrix;
}

float View::depth(vec3 place) const { return glm::dot(place - pose.at, pose.axes.z); }

float View::pixelsPerUnit(vec3 place) const
{
    // A port 640 high with a half height of 10 has 32 pixels for a unit at the aim, and 16 at
    // twice that depth.
    const float atAim = float(port.top - port.bottom) / (2 * half.y);
    return flat ? atAim : atAim * aim / std::max(depth(place), 1.f);
}

Area View::around(vec4 seen) const
{
    // Negated so that a NaN in w ends here too. One such corner makes a whole box count as seen
    // all over the port.
    if (!(seen.w > 0.01f) || !std::isfinite(seen.x + seen.y)) return port;    // beside or behind the camera
    const glm::ivec2 at(glm::floor(glm::clamp(pixel(seen), -1e4f, 1e4f)));
    return {at.x, at.y, at.x + 1, at.y + 1};
}

Area View::around(const Pose& box, vec3 low, vec3 high) const
{
    const glm::mat4 all = matrix * matrixOf(box);
    Area            area;
    for (int i = 0; i < 8; ++i)
        area = area.with(around(all * vec4(i & 1 ? high.x : low.x, i & 2 ? high.y : low.y, i & 4 ? high.z : low.z, 1)));
    return area;
}
