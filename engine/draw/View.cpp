#include "engine/draw/View.hpp"
#include "engine/look/Camera.hpp"
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

// The 2D cameras see 640 units upwards. Those marked so look along +z; all others are turned like the main one.
static constexpr struct {
    int  layer, view;
    bool unturned;
} LAYERS[] = {{30, 0, false}, {8, 1, false},  {0, MAIN, false}, {9, MAIN, false}, {10, 3, false}, {13, 4, true},
              {11, 5, false}, {12, 6, false}, {17, 7, true},    {18, 7, true},    {31, 8, false}, {29, 9, true}};

int viewOf(int layer)
{
    for (const auto& row : LAYERS)
        if (row.layer == layer) return row.view;
    return -1;
}

glm::mat4 matrixOf(const Pose& pose) { return {vec4(pose.axes.x, 0), vec4(pose.axes.y, 0), vec4(pose.axes.z, 0), vec4(pose.at, 1)}; }

// A camera hangs below the point that it looks at.
static vec3 aim(const Camera& camera)
{
    const Ref<Object> pivot = camera.object->parent();
    return pivot ? pivot->worldPosition() : camera.object->world() * vec3(0, 0, 150);
}

View mainView(glm::ivec2 size)
{
    View view;
    view.size                  = size;
    const Camera* const camera = Camera::main().get();
    if (!camera) return view;
    const Pose& pose = camera->object->world();
    const float far = std::max(glm::distance(pose.at, aim(*camera)), 20.f), from = far * 0.3f, to = far * 5;
    view.matrix =
        glm::perspectiveLH_NO(glm::radians(camera->fieldOfView), float(size.x) / float(size.y), from, to) * glm::inverse(matrixOf(pose));
    view.eye   = -glm::normalize(pose.axes.z);
    view.pixel = 2 * std::tan(glm::radians(camera->fieldOfView / 2)) * far / 640;
    view.lens  = {(to + from) / (to - from), -2 * to * from / (to - from), 0};
    return view;
}

View flatView(int view, glm::ivec2 size)
{
    constexpr float   HALF = 320, DEEP = 2000;
    const auto* const row = std::ranges::find(LAYERS, view, [](const auto& row) { return row.view; });
    const float       way = row->unturned ? 1 : -1, wide = HALF * float(size.x) / float(size.y);
    View              made;
    made.size   = size;
    made.matrix = glm::scale(glm::mat4(1), {way / wide, 1 / HALF, way / DEEP});
    made.eye    = {0, 0, -way};
    made.lens.z = 1 / DEEP;
    return made;
}

View sunView(int size)
{
    View view;
    view.size                  = glm::ivec2(size);
    const Camera* const camera = Camera::main().get();
    if (!camera) return view;
    // The ground that the camera sees, and what stands on it.
    const vec3      middle = aim(*camera), look = glm::normalize(camera->object->world().axes.z);
    const float     high = std::tan(glm::radians(camera->fieldOfView / 2)) * glm::distance(camera->object->worldPosition(), middle);
    const float     wide = high * screenSize.x / screenSize.y, deep = high / std::max(std::abs(look.y), 0.4f);
    const vec3      ahead = glm::normalize(vec3(look.x, 0, look.z) + vec3(0, 0, -1e-4f)), right(-ahead.z, 0, ahead.x);
    const glm::mat4 turn  = glm::lookAtLH(middle + TO_LIGHT, middle, ahead);
    vec2            low(1e9f), top(-1e9f);
    for (int i = 0; i < 8; ++i) {
        const vec2 seen(turn * vec4(middle + right * (i & 1 ? wide : -wide) + ahead * (i & 2 ? deep : -deep) +
                                        vec3(0, i & 4 ? high * 0.4f : -high * 0.4f, 0),
                                    1));
        low = glm::min(low, seen);
        top = glm::max(top, seen);
    }
    view.matrix = glm::orthoLH_NO(low.x, top.x, low.y, top.y, -400.f, 400.f) * turn;
    return view;
}

Area View::around(const Pose& pose, vec3 low, vec3 high, vec3 sweep) const
{
    const glm::mat4 all = matrix * matrixOf(pose);
    const vec4      way = matrix * vec4(sweep, 0);
    vec2            least(1e9f), most(-1e9f);
    for (int i = 0; i < 16; ++i) {
        vec4 place = all * vec4(i & 1 ? high.x : low.x, i & 2 ? high.y : low.y, i & 4 ? high.z : low.z, 1);
        if (i & 8) place += way;
        if (place.w <= 0.01f) return {0, 0, size.x, size.y};    // beside or behind the camera
        least = glm::min(least, vec2(place) / place.w);
        most  = glm::max(most, vec2(place) / place.w);
    }
    const vec2 from    = (glm::clamp(least, -1.f, 1.f) + 1.f) * 0.5f * vec2(size),
               to      = (glm::clamp(most, -1.f, 1.f) + 1.f) * 0.5f * vec2(size);
    constexpr int ROOM = 4;    // for outlines
    if (least.x > 1 || least.y > 1 || most.x < -1 || most.y < -1) return {};
    return {std::max(int(from.x) - ROOM, 0), std::max(int(from.y) - ROOM, 0), std::min(int(to.x) + ROOM + 1, size.x),
            std::min(int(to.y) + ROOM + 1, size.y)};
}
