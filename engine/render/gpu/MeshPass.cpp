/*
 * Draws the scene's meshes for one camera into a multisampled framebuffer and resolves that into a
 * texture. Draw clears the surface, collects the light once, and then draws the renderers one by
 * one in an order that suits depth testing and blending. The surface is shared by all calls, so
 * each one overwrites the picture of the last. The first call already needs a current context, and
 * the depth and culling states have to be off again afterwards for flat drawing.
 */
#include "engine/render/gpu/MeshPass.h"
#include "engine/render/gpu/Program.h"
#include "engine/render/meshes/Light.h"
#include "engine/render/meshes/MeshRenderer.h"
#include "engine/scene/Scenes.h"
#include <GLES3/gl3.h>
#include <algorithm>

namespace Engine::MeshPass {

namespace {

// Every OpenGL ES 3 device has at least this many.
constexpr int Samples = 4;

// Colour and depth with several samples a pixel, and the picture that they are boiled down to.
class Surface {
public:
    Surface() {
        glGenFramebuffers(1, &_framebuffer);
        glGenRenderbuffers(1, &_color);
        glGenRenderbuffers(1, &_depth);
    }

    void Begin(Vec2 pixels) {
        // Bound first, because Allocate attaches its buffers to whatever is the draw framebuffer.
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, _framebuffer);
        // Samples and picture change size together, since a multisampled blit needs the same
        // rectangle on both sides.
        if (!_picture || _picture->Size() != pixels) {
            _picture = Texture::CreateTarget(pixels.x, pixels.y);
            Allocate(_color, GL_RGBA8, GL_COLOR_ATTACHMENT0);
            Allocate(_depth, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
        }
        glViewport(0, 0, _picture->Width(), _picture->Height());
        // Clearing obeys the scissor, and a painter may have left one on.
        glDisable(GL_SCISSOR_TEST);
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    }

    Texture& Resolve() {
        int width = _picture->Width(), height = _picture->Height();
        _picture->DrawInto();
        // Bound after DrawInto, so that the samples are the source whatever framebuffers that call
        // binds.
        glBindFramebuffer(GL_READ_FRAMEBUFFER, _framebuffer);
        glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
        return *_picture;
    }

private:
    void Allocate(GLuint buffer, GLenum format, GLenum attachment) {
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, Samples, format, _picture->Width(), _picture->Height());
        glFramebufferRenderbuffer(GL_DRAW_FRAMEBUFFER, attachment, GL_RENDERBUFFER, buffer);
    }

    GLuint _framebuffer = 0, _color = 0, _depth = 0;
    Held<Texture> _picture;
};

Vec4 Uniform(Vec3 vector) { return {vector.x, vector.y, vector.z}; }
Vec4 Uniform(Color color) { return {color.r, color.g, color.b, color.a}; }

// What all meshes of a picture have in common.
struct Lighting {
    Matrix projection;
    // Without an enabled light the constructor returns early, and this still points straight up.
    Vec4 eye, ambient, light, toLight{0, 1, 0};

    explicit Lighting(const Camera& camera)
        : projection(camera.Projection()),
          eye(Uniform(camera.GetTransform()->Position())),
          ambient(Uniform(Light::Ambient())) {
        auto lights = Scenes::FindAll<Light>();
        // Only the first enabled light counts.
        auto shining = std::ranges::find_if(lights, [](auto& light) { return light->Enabled(); });
        if (shining == lights.end()) return;
        light = Uniform((*shining)->GetColor() * (*shining)->Intensity());
        // A light shines along its own z axis, so the way back to it is the turned (0, 0, -1).
        toLight = Uniform((*shining)->GetTransform()->Rotation() * Vec3{0, 0, -1});
    }

    void Apply(Program& program) const {
        program.Set("projection", projection);
        program.Set("eye", eye);
        program.Set("ambient", ambient);
        program.Set("light", light);
        program.Set("toLight", toLight);
    }
};

// Opaque ones first, then those that show what is behind them, from the farthest.
std::vector<Ref<MeshRenderer>> InDrawingOrder(const Camera& camera) {
    auto renderers = Scenes::FindAll<MeshRenderer>();
    // DrawMesh relies on this: it uses the mesh and the material without checking them for null.
    std::erase_if(renderers, [](auto& renderer) {
        auto& material = renderer->SharedMaterial();
        return !renderer->Enabled() || !renderer->GetMesh() || !material || material->ShaderName() != Shaders::Lit;
    });
    Vec3 eye = camera.GetTransform()->Position();
    // Only the stable sort stays inside its range when a distance has overflowed into no number.
    std::ranges::stable_sort(renderers, {}, [&](const Ref<MeshRenderer>& renderer) {
        float distance = (renderer->GetTransform()->Position() - eye).Length();
        bool transparent = renderer->SharedMaterial()->GetColor("_Color").a < 1;
        // False sorts before true, and the minus turns the order round. Opaque meshes at 5 and 2
        // and transparent ones at 3 and 7 come out as 2, 5, 7, 3. With the near opaque ones first,
        // the depth test can drop what they hide.
        return std::pair(transparent, transparent ? -distance : distance);
    });
    return renderers;
}

void DrawMesh(const MeshRenderer& renderer, const Lighting& lighting) {
    auto& material = *renderer.SharedMaterial();
    auto own = renderer.PropertyBlock().ValueOr(Material::MainTexture);
    // With no texture from either source, a variant of the shader that reads none will do.
    bool plain = !own && !material.GetTexture(Material::MainTexture) && !material.GetTexture("_EmissionMap");
    auto& program =
        Program::Use(material.GetShader(), false, plain ? Program::Reading::Nothing : Program::Reading::Colors);
    lighting.Apply(program);
    program.Apply(&material, nullptr);
    // Has to follow Apply, which puts the material's texture or plain white on the same unit.
    if (own) own->Bind(Program::PictureUnit);

    const Matrix& toWorld = renderer.GetTransform()->LocalToWorld();
    program.Set("toWorld", toWorld);
    program.Set("toLocal", toWorld.Inverse());
    // A mirrored mesh shows its triangles the other way round.
    glFrontFace(toWorld.Scale().x < 0 ? GL_CW : GL_CCW);
    material.HasKeyword("_TWO_SIDED") ? glDisable(GL_CULL_FACE) : glEnable(GL_CULL_FACE);
    renderer.GetMesh()->Draw();
}

} // namespace

Texture& Draw(const Camera& camera, Vec2 pixels) {
    // Never deleted, so no destructor calls into a context that is already gone at exit.
    static auto& surface = *new Surface;
    surface.Begin(pixels);
    glEnable(GL_DEPTH_TEST);
    Subscription flatAgain([] {
        glDisable(GL_DEPTH_TEST);
        // The painter does not set this itself, and culling would drop flat triangles that wind
        // the other way.
        glDisable(GL_CULL_FACE);
    });
    glEnable(GL_BLEND);
    // Expects colours that are already multiplied by their alpha.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    Lighting lighting(camera);
    // A shader that does not compile raises an Error, which then costs one mesh and not the whole
    // picture.
    for (auto& renderer : InDrawingOrder(camera)) Guard([&] { DrawMesh(*renderer, lighting); });
    return surface.Resolve();
}

} // namespace Engine::MeshPass
