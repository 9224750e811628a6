// For tests and pictures; a browser has no use for it.
#include "engine/draw/Picture.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/world/Fault.hpp"
#include <epoxy/egl.h>

// Both surfaces are null, so the context has no default framebuffer and everything must be drawn
// into framebuffer objects. openPicture() comes last, when a context is current.
void openNowhere()
{
    const EGLDisplay display  = eglGetPlatformDisplayEXT(EGL_PLATFORM_SURFACELESS_MESA, nullptr, nullptr);
    const EGLint     wanted[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
    eglInitialize(display, nullptr, nullptr);
    eglBindAPI(EGL_OPENGL_ES_API);
    if (!eglMakeCurrent(display, nullptr, nullptr, eglCreateContext(display, nullptr, nullptr, wanted)))
        throw Fault("there is no OpenGL ES 3 here");
    openPicture();
}
