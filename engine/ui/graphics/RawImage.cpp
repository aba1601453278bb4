#include "engine/ui/graphics/RawImage.h"
#include <cmath>

namespace Engine {

void RawImage::SetTexture(Held<Texture> texture) {
    if (texture == _texture) return;
    _texture = std::move(texture);
    MarkVerticesDirty();
    // The mesh of one that is not drawn any more would hold the old texture for ever.
    if (!_texture) Mesh();
}

void RawImage::SetUvRect(Rect uv) {
    if (std::exchange(_uvRect, uv) != uv) MarkVerticesDirty();
}

void RawImage::SetNativeSize() {
    if (!_texture) return;
    Vec2 pixels = _texture->Size() * _uvRect.Size();
    GetTransform()->SetSize({std::round(std::abs(pixels.x)), std::round(std::abs(pixels.y))});
}

void RawImage::BuildMesh(MeshBuilder& mesh) {
    mesh.Use(_texture);
    mesh.AddQuad(LocalRect(), _uvRect);
}

} // namespace Engine
