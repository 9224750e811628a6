#include "engine/touch/Touch.hpp"
#include "engine/touch/Gestures.hpp"
#include <algorithm>
#include <array>
#include <glm/geometric.hpp>
#include <map>
#include <utility>

namespace {
// Takes one edge a frame, so that no click is too short to be seen.
struct Latch {
    ButtonState now;
    int         edges = 0;    // fed and not yet told

    bool feed(bool down)
    {
        const bool isNews = down != (now.held != (edges % 2 == 1));
        edges += isNews;
        return isNews;
    }
    bool take()
    {
        const bool flips = edges > 0;
        edges -= flips;
        now = {flips && !now.held, now.held != flips, flips && now.held};
        return flips;
    }
};
}

static List<Touch>        s_touches;
static std::vector<Touch> s_fed;

static Mouse                s_mouse;
static vec2                 s_pointer{0};
static std::array<Latch, 2> s_buttons;
static std::vector<vec2>    s_clicks;    // where the first button's edges took place

static std::array<Latch, size_t(Key::COUNT)> s_keys;

static vec3  s_down{0, 0, -1};
static float s_density = 0;

const List<Touch>& touches() { return s_touches; }
const Mouse&       mouse() { return s_mouse; }
ButtonState        key(Key which) { return s_keys.at(size_t(which)).now; }

float screenDensity() { return s_density > 0 ? s_density : std::min(screenSize.x, screenSize.y) / 2; }

vec3 tilt()
{
    const vec3 arrows(key(Key::RIGHT).held - key(Key::LEFT).held, key(Key::UP).held - key(Key::DOWN).held, 0);
    return arrows == vec3(0) ? s_down : glm::normalize(arrows + vec3(0, 0, -1));
}

// ---- Feeding

void Feed::finger(int64_t finger, TouchPhase phase, vec2 at) { s_fed.push_back({finger, at, phase}); }
void Feed::mouseMoved(vec2 at) { s_pointer = at; }
void Feed::key(Key which, bool down) { s_keys.at(size_t(which)).feed(down); }
void Feed::tilt(vec3 down) { s_down = down; }
void Feed::density(float dotsAnInch) { s_density = dotsAnInch; }

void Feed::mouseButton(int button, bool down, vec2 at)
{
    s_pointer = at;
    if (s_buttons.at(button).feed(down) && button == 0) s_clicks.push_back(at);
}

void Feed::letGo()
{
    s_fed.clear();
    for (const Touch& touch : s_touches) finger(touch.finger, TouchPhase::CANCELED, touch.at);
    for (int button : {0, 1}) mouseButton(button, false, s_pointer);
    for (Latch& one : s_keys) one.feed(false);
}

// ---- Taking in

// Whoever holds the device in both hands has a thumb on the screen's edge. It gives way to the finger that plays.
static float s_edgeSeconds = 0;    // for so long the only touch has been there

static void watchEdge(float seconds)
{
    const vec2 edge(0.05f * std::min(screenSize.x, screenSize.y));
    const bool isThere = s_touches.size() == 1 && glm::clamp(s_touches[0].at, edge, screenSize - edge) != s_touches[0].at;
    s_edgeSeconds      = isThere ? s_edgeSeconds + seconds : 0;
}

static bool isThumb(const Touch& touch) { return s_edgeSeconds > 0.5f && touch.isDown(); }

namespace {
// A touch screen may report a finger less often than there are pictures. It glides from one report to the next: if it stood still and then
// leapt, whoever measures its way in a frame would take it for several times as fast.
struct Glide {
    vec2  to{0};
    int   left = 0, frames = 0;    // until it is there, and since the last report
    float seconds = 0;             // since then
};
}

static constexpr float WOBBLE = 10;    // pixels: less is no way

static std::map<int64_t, Glide> s_glides;
static std::array<int, 3>       s_gaps{1, 1, 1};       // frames between the latest reports
static float                    s_frameSeconds = 0;    // of the last one

static void learnGap(const Glide& glide)
{
    constexpr float REST = 0.055f;    // after that long it has rested

    if (glide.frames == 0 || glide.seconds > REST) return;
    std::ranges::rotate(s_gaps, s_gaps.begin() + 1);
    s_gaps.back() = glide.frames;
}

static void followReports(Touch& touch, float seconds)
{
    Glide& glide = s_glides[touch.finger];
    ++glide.frames;
    glide.seconds += seconds;
    if (glide.left == 0) return;
    touch.phase = TouchPhase::MOVED;
    touch.at    = glm::mix(touch.at, glide.to, 1.f / float(glide.left--));
}

// With a slow picture, a quick rub is seen at its full width: one turn a frame.
static bool turnsRound(const Glide& glide, vec2 from, vec2 to)
{
    const vec2 way = glide.to - from;
    return glide.frames == 0 && glm::length(way) > WOBBLE && glm::dot(way, to - glide.to) < 0;
}

// False: its finger has come, turned or left in this frame already, so it has to wait for the next.
static bool take(const Touch& fed, bool mayWait)
{
    const auto known = std::ranges::find(s_touches, fed.finger, &Touch::finger);
    if (known == s_touches.end()) {
        if (fed.phase != TouchPhase::BEGAN) return true;
        if (!s_touches.empty() && isThumb(s_touches.front())) {
            s_touches.front().phase = TouchPhase::CANCELED;
            return false;
        }
        if (severalFingers || s_touches.empty()) s_touches.push_back(fed);
        else if (!s_touches.front().isDown()) return false;
        s_glides[fed.finger] = {fed.at};
        return true;
    }
    Glide& glide = s_glides[fed.finger];
    if (known->phase == TouchPhase::BEGAN || !known->isDown()) return false;
    const float way = glm::distance(fed.at, glide.to);
    if (fed.isDown() ? way > 0 : fed.phase == TouchPhase::ENDED && way > WOBBLE) {
        if (mayWait && turnsRound(glide, known->at, fed.at)) return false;
        if (fed.isDown()) learnGap(glide);
        glide = {fed.at, std::ranges::min(s_gaps)};
    }
    if (fed.isDown()) return true;
    if (fed.phase == TouchPhase::ENDED && glide.left > 0) return false;    // a quick stroke is seen to its end before the finger leaves
    known->phase = fed.phase;
    known->at    = fed.at;
    return true;
}

static void takeFingers(float seconds)
{
    constexpr size_t LONGEST_QUEUE = 12;    // reports: a fifth of a second on most screens

    const bool isSteady = seconds < 1.5f * std::exchange(s_frameSeconds, seconds);    // or what waits would be a leap in a short frame
    for (const Touch& touch : s_touches)
        if (!touch.isDown()) s_glides.erase(touch.finger);
    std::erase_if(s_touches, [](const Touch& touch) { return !touch.isDown(); });
    for (Touch& touch : s_touches) touch.phase = TouchPhase::STATIONARY;
    size_t left = s_fed.size();
    for (const Touch& fed : std::exchange(s_fed, {})) {
        const bool isBehind = std::ranges::find(s_fed, fed.finger, &Touch::finger) != s_fed.end();
        const bool mayWait  = isSteady && left-- <= LONGEST_QUEUE;
        if (isBehind || !take(fed, mayWait)) s_fed.push_back(fed);
    }
    for (Touch& touch : s_touches)
        if (touch.isDown()) followReports(touch, seconds);
}

static void takeMouse()
{
    s_mouse.at = s_pointer;
    if (s_buttons[0].take()) {
        s_mouse.at = s_clicks.front();    // a quick hand is far away by the end of the frame
        s_clicks.erase(s_clicks.begin());
    }
    s_buttons[1].take();
    s_mouse.first  = s_buttons[0].now;
    s_mouse.second = s_buttons[1].now;
}

void takeTouches(float seconds)
{
    takeFingers(seconds);
    watchEdge(seconds);
    takeMouse();
    for (Latch& one : s_keys) one.take();
    tellGestures(seconds);
}
