#pragma once
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

// A texture, or a part of it, stretched over the rectangle; without a texture, plain colour. It asks nothing of layout.
class RawImage : public Graphic {
public:
    const Held<Texture>& GetTexture() const { return _texture; }
    void SetTexture(Held<Texture> texture);
    // In the texture's coordinates, from its lower left.
    Rect UvRect() const { return _uvRect; }
    void SetUvRect(Rect uv);
    // Gives the rectangle a unit for each pixel shown; nothing without a texture.
    void SetNativeSize();

    FIELDS_OF(Graphic, _texture, _uvRect)

protected:
    void BuildMesh(MeshBuilder& mesh) override;
    Rect PictureRegion() const override { return _uvRect; }

private:
    Held<Texture> _texture;
    Rect _uvRect{0, 0, 1, 1};
};

} // namespace Engine
