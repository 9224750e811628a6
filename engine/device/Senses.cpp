/*
 * Translates SDL's events into calls of Feed, tellPaused and tellFocused. openSenses remembers the
 * window, sets SDL's hints and opens an accelerometer; afterwards takeDeviceEvent hands each event
 * to the function for its kind. Places of fingers and mouse both go through fromShare, so they
 * arrive in the units of screenSize, counted from the bottom. Without a window, screenSize stands
 * in for the window's own size.
 */
#include "engine/device/Senses.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/World.hpp"
#include <SDL.h>

static SDL_Window* s_window;

void openSenses(SDL_Window* window)
{
    s_window = window;
    // Otherwise SDL would also report a touch as a mouse event and a mouse press as a touch, and
    // one press would arrive twice. The third hint lets the click that brings the window to the
    // front count as a click as well.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");

    // A computer with a touch screen is mostly played with its mouse, in a window of any size: only phones and tablets tell their density.
    const std::string_view platform = SDL_GetPlatform();
    float                  density  = 0;
    if ((platform == "Android" || platform == "iOS") &&
        SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &density, nullptr, nullptr) == 0)
        Feed::density(density);

    // Without sensors the game simply gets no tilt. The first accelerometer that opens is enough,
    // and it stays open, since its events come only while it is.
    if (SDL_InitSubSystem(SDL_INIT_SENSOR) != 0) return;
    for (int i = 0; i < SDL_NumSensors(); ++i)
        if (SDL_SensorGetDeviceType(i) == SDL_SENSOR_ACCEL && SDL_SensorOpen(i)) return;
}

static vec2 fromShare(float x, float yFromTop) { return vec2(x, 1 - yFromTop) * screenSize; }

// A window counts in units of its own, which can be larger than pixels.
static vec2 underMouse(int x, int y)
{
    // In a window 400 units wide on a screen of 800 pixels, x = 100 is a share of 0.25 and so
    // pixel 200.
    int wide = int(screenSize.x), high = int(screenSize.y);
    if (s_window) SDL_GetWindowSize(s_window, &wide, &high);
    return fromShare(float(x) / wide, float(y) / high);
}

static void takeFinger(const SDL_TouchFingerEvent& event, TouchPhase phase)
{
    // Fingers on a touchpad don't point at a place on the screen, so they are left out, as are
    // touches that SDL made from the mouse.
    const SDL_TouchDeviceType device = s_window ? SDL_GetTouchDeviceType(event.touchId) : SDL_TOUCH_DEVICE_DIRECT;
    const bool                isPad  = device == SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE || device == SDL_TOUCH_DEVICE_INDIRECT_RELATIVE;
    if (!isPad && event.touchId != SDL_MOUSE_TOUCHID) Feed::finger(event.fingerId, phase, fromShare(event.x, event.y));
}

// Buttons other than left and right are passed over, and so are clicks that SDL made from a touch.
static void takeButton(const SDL_MouseButtonEvent& event)
{
    if (event.which == SDL_TOUCH_MOUSEID || (event.button != SDL_BUTTON_LEFT && event.button != SDL_BUTTON_RIGHT)) return;
    Feed::mouseButton(event.button == SDL_BUTTON_RIGHT, event.type == SDL_MOUSEBUTTONDOWN, underMouse(event.x, event.y));
}

// Escape and the back button of a phone both arrive as BACK. A key that isn't in the table is
// passed over.
static void takeKey(const SDL_KeyboardEvent& event)
{
    // clang-format off
    static constexpr std::pair<SDL_Keycode, Key> KEYS[] = {
        {SDLK_ESCAPE, Key::BACK},  {SDLK_AC_BACK, Key::BACK},  {SDLK_LSHIFT, Key::LEFT_SHIFT}, {SDLK_SPACE, Key::SPACE},
        {SDLK_F1,     Key::F1},    {SDLK_F2,      Key::F2},    {SDLK_F3,     Key::F3},         {SDLK_F4,    Key::F4},
        {SDLK_KP_1,   Key::PAD_1}, {SDLK_KP_2,    Key::PAD_2}, {SDLK_KP_3,   Key::PAD_3},
        {SDLK_z,      Key::Z},     {SDLK_m,       Key::M},     {SDLK_c,      Key::C},
        {SDLK_LEFT,   Key::LEFT},  {SDLK_RIGHT,   Key::RIGHT}, {SDLK_UP,     Key::UP},         {SDLK_DOWN,  Key::DOWN},
    };
    // clang-format on
    for (const auto& [code, which] : KEYS)
        if (code == event.keysym.sym) Feed::key(which, event.type == SDL_KEYDOWN);
}

// The turn goes round the axis through the screen, so z stays. In LANDSCAPE a pull along the
// device's -x, {-1, 0, 0}, becomes {0, -1, 0}: down on the screen. An unknown orientation is taken
// as upright.
vec3 onScreen(vec3 down, int orientation)
{
    switch (orientation) {
    case SDL_ORIENTATION_LANDSCAPE: return {-down.y, down.x, down.z};
    case SDL_ORIENTATION_LANDSCAPE_FLIPPED: return {down.y, -down.x, down.z};
    case SDL_ORIENTATION_PORTRAIT_FLIPPED: return {-down.x, -down.y, down.z};
    default: return down;
    }
}

// The sensor feels the push that holds the device up, in the axes that the device has when it stands upright.
static void takeTilt(const SDL_SensorEvent& event)
{
    // Flat on a table, face up, the sensor tells about {0, 0, 9.8}; the negative divisor turns
    // that into {0, 0, -1}, which points down with length 1.
    const vec3 down = vec3(event.data[0], event.data[1], event.data[2]) / -SDL_STANDARD_GRAVITY;
    Feed::tilt(onScreen(down, SDL_GetDisplayOrientation(s_window ? SDL_GetWindowDisplayIndex(s_window) : 0)));
}

// Minimizing and going into the background share one state, so whichever comes second changes
// nothing, and a window restored from full size resumes nothing.
static void setPaused(bool isPaused)
{
    static bool wasPaused = false;    // a phone tells it twice, and a window is also "restored" from full size
    if (isPaused == wasPaused) return;
    wasPaused = isPaused;
    if (isPaused) Feed::letGo();
    tellPaused(isPaused);
}

// Losing the focus lets go of the input but doesn't pause; minimizing does both, through
// setPaused.
static void takeWindow(const SDL_WindowEvent& event)
{
    switch (event.event) {
    case SDL_WINDOWEVENT_FOCUS_GAINED: return tellFocused(true);
    case SDL_WINDOWEVENT_FOCUS_LOST: Feed::letGo(); return tellFocused(false);
    case SDL_WINDOWEVENT_MINIMIZED: return setPaused(true);
    case SDL_WINDOWEVENT_MAXIMIZED:
    case SDL_WINDOWEVENT_RESTORED: return setPaused(false);
    }
}

void takeDeviceEvent(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_FINGERDOWN: return takeFinger(event.tfinger, TouchPhase::BEGAN);
    case SDL_FINGERMOTION: return takeFinger(event.tfinger, TouchPhase::MOVED);
    case SDL_FINGERUP: return takeFinger(event.tfinger, TouchPhase::ENDED);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: return takeButton(event.button);
    case SDL_MOUSEMOTION:
        if (event.motion.which != SDL_TOUCH_MOUSEID) Feed::mouseMoved(underMouse(event.motion.x, event.motion.y));
        return;
    case SDL_KEYDOWN:
    case SDL_KEYUP: return takeKey(event.key);
    case SDL_SENSORUPDATE: return takeTilt(event.sensor);
    case SDL_WINDOWEVENT: return takeWindow(event.window);
    // The pause is told while the app is still in front, its end only once it is there again.
    case SDL_APP_WILLENTERBACKGROUND: return setPaused(true);
    case SDL_APP_DIDENTERFOREGROUND: return setPaused(false);
    }
}
