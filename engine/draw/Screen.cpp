#include "engine/draw/Screen.hpp"
#include "engine/device/Senses.hpp"
#include "engine/draw/Picture.hpp"
#include "engine/look/Camera.hpp"
#include "engine/world/Fault.hpp"
#include "engine/world/Scenes.hpp"
#include <SDL.h>
#include <epoxy/gl.h>
#include <fmt/core.h>
#include <utility>

static SDL_Window* s_window;

// Where there is no display, SDL falls back on windows that nobody sees. Who wants one says so in SDL_VIDEODRIVER.
static bool isUnseen()
{
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return (driver == "offscreen" || driver == "dummy") && !SDL_getenv("SDL_VIDEODRIVER");
}

void openWindow(const char* title)
{
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    if (SDL_Init(SDL_INIT_VIDEO) != 0 || isUnseen()) throw Fault(fmt::format("{} finds no display to open its window on.", title));
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    s_window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(screenSize.x), int(screenSize.y),
                                SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!s_window || !SDL_GL_CreateContext(s_window))
        throw Fault(fmt::format("{} cannot open a window with OpenGL ES 3: {}", title, SDL_GetError()));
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
        if (event.type == SDL_RENDER_DEVICE_RESET) openPicture();    // the context was lost
        takeDeviceEvent(event);
    }
    return true;
}

// Pictures are drawn beside the program, and a browser lets nobody wait for them: the game goes on, and the next one is begun when the
// last is done. Without a graphics chip the program draws them itself, and the time passes in here.
void showWindow()
{
    if (isSceneNew()) return;    // the last picture holds until the new scene has set itself up

    constexpr float    FRAME = 1 / 60.f;
    static PicturePace pace(isDrawnInSoftware());
    static GLsync      drawing = nullptr;
    static float       took    = 0;    // the last picture, in seconds

    if (drawing) {
        GLint state = GL_SIGNALED;
        glGetSynciv(drawing, GL_SYNC_STATUS, 1, nullptr, &state);
        if (state != GL_SIGNALED) {
            took += FRAME;
            return;
        }
        glDeleteSync(std::exchange(drawing, nullptr));
    }
    pace.count(std::exchange(took, 0));

    const Uint64                 begun   = SDL_GetPerformanceCounter();
    const std::optional<Quality> quality = pace.next();
    if (!quality || !drawPicture(int(screenSize.x), int(screenSize.y), *quality)) return;    // the last one still holds
    showPicture();
    took    = float(SDL_GetPerformanceCounter() - begun) / float(SDL_GetPerformanceFrequency());
    drawing = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
    SDL_GL_SwapWindow(s_window);
}
