#include "engine/movement/Tween.hpp"
#include "engine/world/Engine.hpp"
#include "engine/world/World.hpp"
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <numbers>
#include <utility>

namespace {
struct Tween {
    Movement          what;
    Ref<Object>       object;    // none for a plain value
    vec3              from, to;
    float             seconds;
    Ease              ease;
    Call<>            end;
    Call<void(float)> step   = {};
    float             passed = 0;
    bool              over   = false;
};
std::vector<Tween> s_running;
}

static float eased(Ease ease, float t)
{
    constexpr float PI = std::numbers::pi_v<float>;
    switch (ease) {
    case Ease::LINEAR: return t;
    case Ease::SINE_IN: return 1 - std::cos(t * PI / 2);
    case Ease::SINE_OUT: return std::sin(t * PI / 2);
    case Ease::SINE_IN_OUT: return (1 - std::cos(t * PI)) / 2;
    case Ease::CUBIC_OUT: return 1 - std::pow(1 - t, 3.f);
    case Ease::QUINT_IN: return std::pow(t, 5.f);
    case Ease::CIRC_OUT: return std::sqrt(1 - (1 - t) * (1 - t));
    case Ease::BACK_IN: return t * t * (2.70158f * t - 1.70158f);
    case Ease::ELASTIC_OUT: return std::pow(2.f, -10 * t) * std::sin((t - 0.075f) * 2 * PI / 0.3f) + 1;
    }
    return t;
}

static void begin(Movement what, Ref<Object> object, vec3 from, vec3 to, float seconds, Ease ease, Call<> end)
{
    stopMoving(object, what);
    s_running.push_back({what, object, from, to, seconds, ease, end});
}

void moveTo(Ref<Object> object, vec3 position, float seconds, Ease ease, Call<> end)
{
    begin(Movement::PLACE, object, object->position, position, seconds, ease, end);
}

void scaleTo(Ref<Object> object, vec3 scale, float seconds, Ease ease, Call<> end)
{
    begin(Movement::SCALE, object, object->scale, scale, seconds, ease, end);
}

void turnTo(Ref<Object> object, vec3 angles, float seconds, Ease ease, Call<> end)
{
    vec3 from = object->angles;
    for (int i = 0; i < 3; ++i) from[i] = angles[i] - std::remainder(angles[i] - from[i], 360.f);
    begin(Movement::TURN, object, from, angles, seconds, ease, end);
}

void slide(float from, float to, float seconds, Ease ease, Call<void(float)> step, Call<> end)
{
    s_running.push_back({Movement::ANY, {}, vec3(from), vec3(to), seconds, ease, end, step});
}

static bool moves(const Tween& tween, const Ref<Object>& object, Movement which)
{
    return !tween.over && !tween.step && tween.object == object && (which == Movement::ANY || which == tween.what);
}

bool isMoving(Ref<Object> object, Movement which)
{
    return std::ranges::any_of(s_running, [&](const Tween& tween) { return moves(tween, object, which); });
}

void stopMoving(Ref<Object> object, Movement which)
{
    for (Tween& tween : s_running)
        if (moves(tween, object, which)) tween.over = true;
}

static void place(const Tween& tween)
{
    const vec3 now =
        tween.passed < tween.seconds ? glm::mix(tween.from, tween.to, eased(tween.ease, tween.passed / tween.seconds)) : tween.to;
    if (!tween.object) return tween.step(now.x);
    Object& object = *tween.object;
    for (int i = 0; i < 3; ++i)
        if (std::isnan(now[i])) continue;
        else if (tween.what == Movement::PLACE) object.position[i] = now[i];
        else if (tween.what == Movement::SCALE) object.scale[i] = now[i];
        else object.angles[i] = now[i];
}

// All move first; then the ends are told.
void runTweens()
{
    if (frameTime() == 0) return;
    std::vector<Call<>> ends;
    for (size_t i = 0, count = s_running.size(); i < count; ++i) {
        if (!s_running[i].object && !s_running[i].step) s_running[i].over = true;    // what it moved has gone
        if (s_running[i].over) continue;
        s_running[i].passed += frameTime();
        const Tween tween = s_running[i];    // its step may start others
        place(tween);
        if (tween.passed < tween.seconds) continue;
        s_running[i].over = true;
        ends.push_back(tween.end);
    }
    std::erase_if(s_running, [](const Tween& tween) { return tween.over; });
    for (const Call<>& end : ends) end();
}
