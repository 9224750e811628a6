#include "engine/movement/Tween.hpp"
#include "engine/look/Renderer.hpp"
#include <algorithm>
#include <cmath>
#include <deque>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>

float eased(Ease ease, float t)
{
    constexpr float PI = std::numbers::pi_v<float>;
    switch (ease) {
    case Ease::LINEAR: return t;
    case Ease::SINE_IN: return 1 - std::cos(t * PI / 2);
    case Ease::SINE_OUT: return std::sin(t * PI / 2);
    case Ease::SINE_IN_OUT: return (1 - std::cos(t * PI)) / 2;
    case Ease::CUBIC_OUT: return 1 - std::pow(1 - t, 3.f);
    case Ease::QUINT_IN: return std::pow(t, 5.f);
    case Ease::CIRC_IN: return 1 - std::sqrt(1 - t * t);
    case Ease::CIRC_OUT: return std::sqrt(1 - (1 - t) * (1 - t));
    case Ease::BACK_IN: return t * t * (2.70158f * t - 1.70158f);
    case Ease::ELASTIC_OUT: return t >= 1 ? 1 : std::pow(2.f, -10 * t) * std::sin((t - 0.075f) * 2 * PI / 0.3f) + 1;
    }
    return t;
}

namespace {
struct Tween {
    enum Step { RUNNING, ARRIVED, OVER };    // arrived: its end is still to be told
    struct Tinted {
        Ref<Renderer> renderer;
        vec4          from;
    };

    Movement    what;
    Ref<Object> object;
    vec4        to;
    float       seconds;
    Ease        ease;
    Call<>      end;
    bool        reachesOut = false;    // a place in the world; a colour for the whole tree

    uint64_t            number = 0;
    std::string         name;
    float               delay = 0, speed = 0, passed = 0;
    vec4                from{0};
    std::vector<Tinted> tinted;
    Call<void(float)>   report;
    Step                step = RUNNING;

    void setOut();
    void advance(float time);
    void show(float share) const;
    vec4 between(vec4 start, float share) const { return share == 1 ? to : glm::mix(start, to, eased(ease, share)); }
};
std::deque<Tween> s_running;    // a step may start others: none moves in memory for that
uint64_t          s_started = 0;

// In whole turns from `angle`, the start from which `target` is nearest.
float nearestStart(float angle, float target)
{
    const float way = std::fmod(target - angle, 360.f);
    return target - (way > 180 ? way - 360 : way < -180 ? way + 360 : way);
}

void Tween::setOut()
{
    switch (what) {
    case Movement::PLACE: from = vec4(reachesOut ? object->worldPosition() : object->position, 0); break;
    case Movement::SCALE: from = vec4(object->scale, 0); break;
    case Movement::TURN:
        from = vec4(vec3(object->angles), 0);
        for (int axis = 0; axis < 3; ++axis)
            if (!std::isnan(to[axis])) from[axis] = nearestStart(from[axis], to[axis]);
        break;
    case Movement::COLOUR:
        tinted.clear();
        for (const Ref<Renderer>& renderer : reachesOut ? object->getAllBelow<Renderer>() : object->getAll<Renderer>())
            tinted.push_back({renderer, renderer->colour});
        if (!tinted.empty()) from = tinted[0].from;
        break;
    default: break;
    }
}

void Tween::advance(float time)
{
    if (delay > 0) {
        delay -= time;
        if (delay > 0) return;
        time = -delay;
        setOut();
    }
    if (speed > 0) seconds = glm::distance(keeping(to, from), vec3(from)) / speed;
    passed += time;
    const bool arrives = passed >= seconds - 1e-5f;    // thirty sixtieths are half a second, whatever the last digit says
    if (arrives) step = ARRIVED;
    show(arrives ? 1 : passed / seconds);
}

void Tween::show(float share) const
{
    const vec4 now = between(from, share);
    switch (what) {
    case Movement::PLACE:
        if (reachesOut) object->setWorldPosition(now);
        else object->position = keeping(now, object->position);
        break;
    case Movement::TURN: object->angles = keeping(now, object->angles); break;
    case Movement::SCALE: object->scale = keeping(now, object->scale); break;
    case Movement::COLOUR:
        for (const auto& [renderer, start] : tinted) {
            const vec4 colour = between(start, share);
            for (int i = 0; i < 4 && renderer; ++i)
                if (!std::isnan(colour[i])) renderer->colour[i] = colour[i];
        }
        break;
    default: report(now.x);
    }
}

Tweening begin(Tween tween)
{
    tween.setOut();
    if (tween.what != Movement::VALUE) stopMoving(tween.object, tween.what);
    tween.number = ++s_started;
    s_running.push_back(std::move(tween));
    return Tweening(s_started);
}

template <class Change> void change(uint64_t number, Change apply)
{
    const auto found = std::ranges::lower_bound(s_running, number, {}, &Tween::number);
    if (found != s_running.end() && found->number == number) apply(*found);
}

bool isOf(const Tween& tween, Movement which) { return which == Movement::ANY || which == tween.what; }
bool isOf(const Tween& tween, std::string_view name) { return tween.name == name; }

template <class Which> bool runs(const Ref<Object>& object, Which which)
{
    const auto fits = [&](const Tween& tween) { return tween.step == Tween::RUNNING && tween.object == object && isOf(tween, which); };
    return object && std::ranges::any_of(s_running, fits);
}

template <class Which> void stop(const Ref<Object>& object, Which which)
{
    for (Tween& tween : s_running)
        if (tween.object == object && isOf(tween, which)) tween.step = Tween::OVER;
}
}

Tweening Tweening::after(float seconds) const
{
    change(m_number, [&](Tween& tween) { tween.delay = seconds; });
    return *this;
}

Tweening Tweening::named(std::string_view name) const
{
    change(m_number, [&](Tween& tween) { tween.name = name; });
    return *this;
}

Tweening Tweening::atSpeed(float perSecond) const
{
    change(m_number, [&](Tween& tween) { tween.speed = perSecond; });
    return *this;
}

Tweening moveTo(Ref<Object> object, vec3 position, float seconds, Ease ease, Call<> end)
{
    return begin({Movement::PLACE, object, vec4(position, 0), seconds, ease, end});
}

Tweening moveInWorldTo(Ref<Object> object, vec3 place, float seconds, Ease ease, Call<> end)
{
    return begin({Movement::PLACE, object, vec4(place, 0), seconds, ease, end, true});
}

Tweening turnTo(Ref<Object> object, vec3 angles, float seconds, Ease ease, Call<> end)
{
    return begin({Movement::TURN, object, vec4(angles, 0), seconds, ease, end});
}

Tweening scaleTo(Ref<Object> object, vec3 scale, float seconds, Ease ease, Call<> end)
{
    return begin({Movement::SCALE, object, vec4(scale, 0), seconds, ease, end});
}

Tweening tintTo(Ref<Object> object, vec4 colour, float seconds, Ease ease, Call<> end)
{
    return begin({Movement::COLOUR, object, colour, seconds, ease, end});
}

Tweening tintTreeTo(Ref<Object> object, vec4 colour, float seconds, Ease ease, Call<> end)
{
    return begin({Movement::COLOUR, object, colour, seconds, ease, end, true});
}

Tweening fadeTo(Ref<Object> object, float alpha, float seconds, Ease ease, Call<> end)
{
    return tintTo(object, {KEEP, KEEP, KEEP, alpha}, seconds, ease, end);
}

Tweening fadeTreeTo(Ref<Object> object, float alpha, float seconds, Ease ease, Call<> end)
{
    return tintTreeTo(object, {KEEP, KEEP, KEEP, alpha}, seconds, ease, end);
}

Tweening slide(Ref<Object> object, float from, float to, float seconds, Ease ease, Call<void(float)> step, Call<> end)
{
    Tween tween{Movement::VALUE, object, {to, 0, 0, 0}, seconds, ease, end};
    tween.from   = {from, 0, 0, 0};
    tween.report = step;
    return begin(std::move(tween));
}

Tweening slide(float from, float to, float seconds, Ease ease, Call<void(float)> step, Call<> end)
{
    return slide(step ? Ref<Object>(step.owner()->object) : Ref<Object>(), from, to, seconds, ease, step, end);
}

bool isMoving(Ref<Object> object, Movement which) { return runs(object, which); }
bool isMoving(Ref<Object> object, std::string_view name) { return runs(object, name); }
void stopMoving(Ref<Object> object, Movement which) { stop(object, which); }
void stopMoving(Ref<Object> object, std::string_view name) { stop(object, name); }

// All move first; then the ends are told. What a step or an end starts sets out in the next frame.
void runTweens()
{
    const size_t count = frameTime() > 0 ? s_running.size() : 0;
    for (size_t i = 0; i < count; ++i)
        if (Tween& tween = s_running[i]; tween.step == Tween::RUNNING && tween.object && tween.object->active()) tween.advance(frameTime());
    for (size_t i = 0; i < count; ++i)
        if (Tween& tween = s_running[i]; tween.step == Tween::ARRIVED) {
            tween.step = Tween::OVER;
            if (tween.object) tween.end();
        }
    std::erase_if(s_running, [](const Tween& tween) { return tween.step == Tween::OVER || !tween.object; });
}
