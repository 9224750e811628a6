#include "engine/draw/Screen.hpp"
#include "engine/draw/Picture.hpp"
#include "engine/look/Camera.hpp"
#include "engine/world/Fault.hpp"
#include <SDL.h>
#include <epoxy/gl.h>
#include <utility>

static SDL_Window* s_window;

void openWindow(const char* title)
{
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_Init(SDL_INIT_VIDEO);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    s_window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(screenSize.x), int(screenSize.y),
                                SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!s_window || !SDL_GL_CreateContext(s_window)) throw Fault(SDL_GetError());
    SDL_GL_SetSwapInterval(1);
    openPicture();
}

// A finger that came and left since the last frame stays for one: else a slow machine would miss quick taps.
static bool s_isNew[std::size(fingers)], s_leaves[std::size(fingers)];

static void touch(int finger, bool down, vec2 fromTop)
{
    s_isNew[finger] |= down && !fingers[finger].down;
    s_leaves[finger] = !down && s_isNew[finger];
    fingers[finger]  = {down || s_leaves[finger], {fromTop.x, screenSize.y - fromTop.y}};
}

static void touch(const SDL_TouchFingerEvent& event)
{
    static SDL_FingerID ids[std::size(fingers)];    // a system numbers fingers as it likes
    const auto          known = [&](size_t i) { return fingers[i].down && ids[i] == event.fingerId; };
    size_t              i     = 0;
    while (i < std::size(fingers) && !known(i)) ++i;
    if (i == std::size(fingers))
        for (i = 0; i < std::size(fingers) && fingers[i].down;) ++i;
    if (i == std::size(fingers)) return;
    ids[i] = event.fingerId;
    touch(int(i), event.type != SDL_FINGERUP, vec2(event.x, event.y) * screenSize);
}

static vec2 underMouse(int x, int y)    // a window counts in units of its own, larger than pixels on a phone
{
    int wide, high;
    SDL_GetWindowSize(s_window, &wide, &high);
    return vec2(x, y) * screenSize / vec2(wide, high);
}

static void fitScreen()
{
    int wide, high;
    SDL_GL_GetDrawableSize(s_window, &wide, &high);
    screenSize = {wide, high};
}

bool takeInput()
{
    for (size_t i = 0; i < std::size(fingers); ++i) {
        if (s_leaves[i]) fingers[i].down = false;
        s_isNew[i] = s_leaves[i] = false;
    }
    for (SDL_Event event; SDL_PollEvent(&event);) switch (event.type) {
        case SDL_QUIT: return false;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: touch(0, event.type == SDL_MOUSEBUTTONDOWN, underMouse(event.button.x, event.button.y)); break;
        case SDL_MOUSEMOTION: touch(0, event.motion.state != 0, underMouse(event.motion.x, event.motion.y)); break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: touch(event.tfinger); break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_EXPOSED) redrawPicture();
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) fitScreen();
            break;
        }
    return true;
}

// A slow machine draws fewer pixels: they give way before the frame rate does. Where all is calm, it tries more again.
static float s_share = 1;
static void  adapt(bool isLate)
{
    constexpr float STEP = 0.125f, LEAST = 0.5f;
    static float    late = 0;
    static int      calm = 0, patience = 100;
    late += (float(isLate) - late) * 0.05f;
    calm = isLate ? 0 : calm + 1;
    if (late > 0.5f && s_share > LEAST) s_share -= STEP, late = 0, patience *= 2;
    if (calm > patience && s_share < 1) s_share += STEP, calm = 0;
}

// Pictures are drawn beside the program, and a browser lets nobody wait for them: the game goes on, and the next one is begun when the last is done.
void showWindow()
{
    static GLsync drawing;
    static int    frames = 0;    // since it was begun
    ++frames;
    if (drawing) {
        GLint state = GL_SIGNALED;
        glGetSynciv(drawing, GL_SYNC_STATUS, 1, nullptr, &state);
        if (state != GL_SIGNALED) return;
        glDeleteSync(std::exchange(drawing, nullptr));
        adapt(frames > 1);
    }
    if (!drawPicture(int(screenSize.x), int(screenSize.y), s_share)) return;    // the last one still holds
    showPicture();
    drawing = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
    frames  = 0;
    SDL_GL_SwapWindow(s_window);
}
