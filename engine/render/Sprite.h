#pragma once
#include "engine/render/Texture.h"

namespace Engine {

struct SpriteShape {
    // In the texture's pixels, with x and y counted from its top left. Without a size: the whole texture.
    Rect region;
    // The edges that a sliced image does not stretch, in layout units.
    Margins border;
    Vec2 pivot{0.5, 0.5};
    // Pixels to the layout unit: 2 for art that is rasterised at twice its size.
    float density = 1;
};

// A part of a texture, which it keeps alive.
class Sprite : public Asset {
public:
    static Held<Sprite> Create(Held<Texture> texture, SpriteShape shape = {});
    // The cells of a sheet, left to right and then downwards.
    static std::vector<Held<Sprite>> CutSheet(Held<Texture> sheet, int columns, int rows);

    const Held<Texture>& GetTexture() const { return _texture; }
    Rect Region() const { return _shape.region; }
    // The region in the texture's coordinates.
    Rect Uv() const { return _uv; }
    // In layout units.
    Vec2 Size() const { return _shape.region.Size() / _shape.density; }
    Margins Border() const { return _shape.border; }
    Vec2 Pivot() const { return _shape.pivot; }

private:
    Sprite() = default;

    Held<Texture> _texture;
    SpriteShape _shape;
    Rect _uv;
};

} // namespace Engine
