/*
 * Draws lists of triangles and whole pictures into a texture through OpenGL ES. Draw uploads a
 * list once and takes its batches in order; for each, DrawBatch picks the target or a mask, sets
 * the scissor, the program and the blending, and draws a range of indices. Masks and the steps of
 * a blur live in pools shared by all painters, so their contents last only until the next use.
 * Colours are multiplied by their alpha, and rows count from the top while y in a list points up.
 */
#include "engine/render/gpu/Painter.h"
#include "engine/render/gpu/Context.h"
#include "engine/render/gpu/Program.h"
#include <GLES3/gl3.h>
#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

using Action = DrawList::Action;

// The spread of the Gauss shader at a stride of one pixel, and the most it can be stretched to without gaps.
constexpr float GaussSigma = 1.7f, MaxGaussSigma = 2.6f;

// What all painters share, for as long as the context lasts.
struct Tools {
    GLuint listLayout = 0, emptyLayout = 0, vertices = 0, indices = 0;
    // Mask number n lies at n - 1. There is one shrunk picture for each halving, and blurred holds
    // the pass across and then the finished blur.
    std::vector<Held<Texture>> masks, shrunk, blurred;

    Tools() {
        // Has no attributes, so a strip over the viewport reads nothing from the buffers of a
        // list.
        glGenVertexArrays(1, &emptyLayout);
        glGenVertexArrays(1, &listLayout);
        glGenBuffers(1, &vertices);
        glGenBuffers(1, &indices);
        glBindVertexArray(listLayout);
        glBindBuffer(GL_ARRAY_BUFFER, vertices);
        // This binding belongs to the vertex array, so listLayout has to be bound here. The one of
        // GL_ARRAY_BUFFER does not, which is why Draw binds it again.
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
        Describe(0, 2, GL_FLOAT, offsetof(DrawList::Vertex, position));
        Describe(1, 2, GL_FLOAT, offsetof(DrawList::Vertex, uv));
        Describe(2, 2, GL_FLOAT, offsetof(DrawList::Vertex, local));
        Describe(3, 4, GL_UNSIGNED_BYTE, offsetof(DrawList::Vertex, color));
    }

    static void Describe(GLuint location, int count, GLenum type, size_t offset) {
        glEnableVertexAttribArray(location);
        // Bytes are normalized, so a colour's 255 reaches the shader as 1; floats go through
        // unchanged.
        glVertexAttribPointer(location, count, type, type != GL_FLOAT, sizeof(DrawList::Vertex),
                              reinterpret_cast<void*>(offset));
    }
};

Tools& SharedTools() {
    // The first call makes OpenGL objects and so needs a current context.
    static auto& tools = *new Tools;
    return tools;
}

// The texture in that place of the pool, made anew when its size is another.
Texture& Scratch(std::vector<Held<Texture>>& pool, size_t place, int width, int height) {
    if (pool.size() <= place) pool.resize(place + 1);
    auto& texture = pool[place];
    if (!texture || texture->Width() != width || texture->Height() != height)
        texture = Texture::CreateTarget(width, height);
    // The texture and not its holder: the pool may grow and move its holders while a caller still
    // uses this one, as Blurred does with its first pass.
    return *texture;
}

void DrawOverViewport(const Shader& shader, Texture& source, Vec2 stride = {}, bool flipped = false) {
    auto& program = Program::Use(shader);
    program.Apply(nullptr, &source);
    program.Set("stride", stride);
    program.Set("flip", Vec2{1, flipped ? -1.f : 1.f});
    // The scissor of an earlier batch would cut the picture off.
    glDisable(GL_SCISSOR_TEST);
    glBindVertexArray(SharedTools().emptyLayout);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

Texture& Filter(const Shader& shader, Texture& source, Texture& result, Vec2 stride = {}) {
    result.DrawInto();
    // The result replaces what the scratch texture held before, so that needs no clearing. Source
    // and result must be different textures.
    glDisable(GL_BLEND);
    DrawOverViewport(shader, source, stride);
    return result;
}

// One that needs no blending: a software renderer then leaves out all that lies below.
bool IsOpaquePlate(const DrawList& list, const DrawList::Batch& batch) {
    auto& state = batch.state;
    if (state.action != Action::Draw || state.texture || state.material || state.mask) return false;
    auto indices = std::span(list.indices).subspan(batch.firstIndex, batch.indexCount);
    // When all corners have full alpha, so has everything between them.
    return std::ranges::all_of(indices, [&](uint32_t index) { return list.vertices[index].color[3] == 255; });
}

void Blend(Action action) {
    glEnable(GL_BLEND);
    // Cutting adds nothing and only scales what is there: where the mask is 1, a shape with alpha
    // 0.25 leaves 0.75. The other actions lay the new colour over the old.
    glBlendFunc(action == Action::CutFromMask ? GL_ZERO : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

const Shader& CopyShader(const Texture& picture, Vec2 toSize) {
    return picture.Size() == toSize ? Shader::CopyUnfiltered() : Shader::Copy();
}

Program::Reading ReadingOf(const DrawList::State& state) {
    using enum Program::Reading;
    if (state.texture) return state.texture->IsDistanceField() ? Distances : Colors;
    return state.material && state.material->GetTexture(Material::MainTexture) ? Colors : Nothing;
}

} // namespace

Painter::Painter(Texture& target) : _target(target) { Context::Ensure(); }

void Painter::Clear(Color color) {
    _target.DrawInto();
    glDisable(GL_SCISSOR_TEST);
    // Half-transparent red, (1, 0, 0, 0.5), is stored as (0.5, 0, 0, 0.5).
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Painter::Cover(Texture& picture) {
    _target.DrawInto();
    Blend(Action::Draw);
    DrawOverViewport(CopyShader(picture, _target.Size()), picture);
}

void Painter::ShowInWindow(Texture& picture, int width, int height, int left) {
    // Framebuffer 0 is the window itself.
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(left, 0, width, height);
    glDisable(GL_BLEND);
    // A window has its lowest row first and a texture its top row, so the picture is turned over
    // here.
    DrawOverViewport(CopyShader(picture, {float(width), float(height)}), picture, {}, true);
}

void Painter::Draw(const DrawList& list) {
    if (list.batches.empty()) return;
    auto& tools = SharedTools();
    glBindVertexArray(tools.listLayout);
    glBindBuffer(GL_ARRAY_BUFFER, tools.vertices);
    glBufferData(GL_ARRAY_BUFFER, std::span(list.vertices).size_bytes(), list.vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, std::span(list.indices).size_bytes(), list.indices.data(), GL_STREAM_DRAW);
    for (auto& batch : list.batches) Guard([&] { DrawBatch(list, batch); });
}

// Any action but Draw works on the mask one deeper than the one in force: with state.mask at 1, it
// changes mask 2 while mask 1 still limits it.
void Painter::DrawBatch(const DrawList& list, const DrawList::Batch& batch) {
    auto& state = batch.state;
    // The backdrop is what the batches before have drawn. It is blurred first, because that
    // changes the framebuffer, viewport, blending and program, which are then set for the batch
    // itself.
    if (state.material && state.material->ShaderName() == Shaders::Blur) {
        // With a unit of 2, a target 800 pixels wide and a view 400 wide, this is 4, and a radius
        // of 5 becomes 20 pixels.
        float pixelsPerUnit = list.unit * _target.Width() / list.view.width;
        Blurred(state.material->GetFloat("_Radius") * pixelsPerUnit).Bind(Program::BackdropUnit);
    }

    (state.action == Action::Draw ? _target : Mask(state.mask + 1)).DrawInto();
    Clip(state.clip, list.view);
    // The scissor is already set, so the mask is wiped only inside the clip area.
    if (state.action == Action::ClearMask) {
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT);
        return;
    }
    UseProgram(list, state);
    IsOpaquePlate(list, batch) ? glDisable(GL_BLEND) : Blend(state.action);
    // Bound again, since a blur leaves the empty layout behind.
    glBindVertexArray(SharedTools().listLayout);
    glDrawElements(GL_TRIANGLES, batch.indexCount, GL_UNSIGNED_INT,
                   reinterpret_cast<void*>(batch.firstIndex * sizeof(uint32_t)));
}

void Painter::UseProgram(const DrawList& list, const DrawList::State& state) {
    auto& shader = state.material ? state.material->GetShader() : Shader::Default();
    if (shader.kind != Shader::Kind::Flat) throw Error("A graphic cannot be drawn with a material for meshes");

    // What is cut from a mask is gone whatever the mask around it lets through.
    bool masked = state.mask && state.action != Action::CutFromMask;
    auto& program = Program::Use(shader, masked, ReadingOf(state));
    if (masked) Mask(state.mask).Bind(Program::MaskUnit);
    program.Apply(state.material, state.texture);
    program.Set("view", Vec4{list.view.x, list.view.y, list.view.width, list.view.height});
    if (!state.material) return;
    program.Set("size", state.size);
    program.Set("targetSize", _target.Size());
    program.Set("region", Vec4{state.region.x, state.region.y, state.region.width, state.region.height});
}

// Each edge is rounded by itself and the size is the difference, so neighbouring areas meet
// without gap or overlap. In a view 100 wide on 64 pixels, areas from 0 to 33 and 33 to 66 take
// columns 0 to 21 and 21 to 42.
void Painter::Clip(Rect area, Rect view) const {
    auto column = [&](float x) { return int(std::lround((x - view.x) / view.width * _target.Width())); };
    // Counted from the top: in a view from 0 to 100 on 200 rows, y = 90 is row 20.
    auto row = [&](float y) { return int(std::lround((view.Max().y - y) / view.height * _target.Height())); };
    int left = column(area.x), top = row(area.Max().y);
    glEnable(GL_SCISSOR_TEST);
    glScissor(left, top, column(area.Max().x) - left, row(area.y) - top);
}

// Numbers start at 1, as 0 stands for no mask. Masks are as large as the target because the shader
// reads them at the very pixel it draws.
Texture& Painter::Mask(int number) const {
    return Scratch(SharedTools().masks, number - 1, _target.Width(), _target.Height());
}

// Halves the picture until a small blur is enough, which makes any radius cost about the same.
Texture& Painter::Blurred(float radiusInPixels) const {
    auto& tools = SharedTools();
    Texture* source = &_target;
    float sigma = radiusInPixels / 2;
    // A radius of 20 gives a sigma of 10, which two halvings bring to 2.5, within the limit. A
    // picture with a side of 8 or less is not halved further; the stride grows instead.
    for (size_t level = 0; sigma > MaxGaussSigma && std::min(source->Width(), source->Height()) > 8; level++) {
        // Rounded up, so an odd side keeps its last pixels.
        auto& half = Scratch(tools.shrunk, level, (source->Width() + 1) / 2, (source->Height() + 1) / 2);
        source = &Filter(Shader::Copy(), *source, half);
        sigma /= 2;
    }
    int width = source->Width(), height = source->Height();
    float stride = sigma / GaussSigma;
    // A Gauss blur splits into a pass across and one down, which takes far fewer samples than a
    // square. The stride is divided by the side because the shader works in texture coordinates.
    auto& across = Filter(Shader::Gauss(), *source, Scratch(tools.blurred, 0, width, height), {stride / width, 0});
    return Filter(Shader::Gauss(), across, Scratch(tools.blurred, 1, width, height), {0, stride / height});
}

} // namespace Engine
