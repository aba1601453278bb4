/*
 * Makes sure that an OpenGL ES 3 context is current and reads the device's limit for textures. A
 * context that already answers is kept; otherwise EGL opens a device and makes one without a
 * surface. The EGL steps build on each other, so the first that fails raises an Error with its
 * name.
 */
#include "engine/render/gpu/Context.h"
#include "engine/core/Format.h"
#define EGL_NO_X11
#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES3/gl3.h>

namespace Engine::Context {

namespace {

void Require(bool done, std::string_view step) {
    if (!done)
        throw Error(Format("No OpenGL ES 3 without a display: {} failed (EGL error {:#x})", step, eglGetError()));
}

void MakeSurfaceless() {
    EGLDisplay display = eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
    Require(display != EGL_NO_DISPLAY && eglInitialize(display, nullptr, nullptr), "opening the device");
    Require(eglBindAPI(EGL_OPENGL_ES_API), "choosing the interface");
    const EGLint attributes[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
    // Without a surface there is no default framebuffer, so pictures have to go into framebuffer
    // objects.
    EGLContext context = eglCreateContext(display, EGL_NO_CONFIG_KHR, EGL_NO_CONTEXT, attributes);
    Require(context != EGL_NO_CONTEXT, "creating the context");
    Require(eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, context), "making the context current");
}

} // namespace

void Ensure() {
    // Asked of OpenGL itself, for a window's context need not come from EGL.
    if (!glGetString(GL_VERSION)) MakeSurfaceless();
}

int MaxTextureSide() {
    GLint side = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &side);
    return side;
}

} // namespace Engine::Context
