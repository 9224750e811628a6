#include "engine/draw/Screen.hpp"
#include "engine/device/Senses.hpp"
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
    openSenses(s_window);
}

static void fitScreen()
{
    int wide, high;
    SDL_GL_GetDrawableSize(s_window, &wide, &high);
    screenSize = {wide, high};
}

bool takeInput()
{
    for (SDL_Event event; SDL_PollEvent(&event);) {
        if (event.type == SDL_QUIT) return false;
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_EXPOSED) redrawPicture();
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) fitScreen();
        takeDeviceEvent(event);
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
