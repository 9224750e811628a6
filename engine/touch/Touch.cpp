#include "engine/touch/Touch.hpp"
#include "engine/touch/Gestures.hpp"
#include <algorithm>
#include <array>
#include <glm/geometric.hpp>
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

// False: its finger has come or left in this frame already, so it has to wait for the next.
static bool take(const Touch& fed)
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
        return true;
    }
    if (known->phase == TouchPhase::BEGAN || !known->isDown()) return false;
    if (!fed.isDown()) known->phase = fed.phase;
    else if (fed.at != known->at) known->phase = TouchPhase::MOVED;
    known->at = fed.at;
    return true;
}

static void takeFingers()
{
    std::erase_if(s_touches, [](const Touch& touch) { return !touch.isDown(); });
    for (Touch& touch : s_touches) touch.phase = TouchPhase::STATIONARY;
    for (const Touch& fed : std::exchange(s_fed, {})) {
        const bool isBehind = std::ranges::find(s_fed, fed.finger, &Touch::finger) != s_fed.end();
        if (isBehind || !take(fed)) s_fed.push_back(fed);
    }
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
    takeFingers();
    watchEdge(seconds);
    takeMouse();
    for (Latch& one : s_keys) one.take();
    tellGestures(seconds);
}
