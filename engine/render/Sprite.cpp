/*
 * Makes sprites as parts of a texture. Create fills in a missing region and works out the texture
 * coordinates once, and CutSheet calls it for each cell.
 */
#include "engine/render/Sprite.h"
#include "engine/core/Format.h"

namespace Engine {

Held<Sprite> Sprite::Create(Held<Texture> texture, SpriteShape shape) {
    Vec2 whole = texture->Size();
    if (shape.region.Size() == Vec2{}) shape.region = {0, 0, whole.x, whole.y};
    // Written as a negation so that NaN is refused as well.
    if (!(shape.density > 0)) throw Error(Format("A sprite cannot have the density {}", shape.density));

    Held<Sprite> sprite(new Sprite);
    Rect region = shape.region;
    // Regions count y from the top, texture coordinates from the bottom: in a texture 100 high, a
    // region at y 20 with height 30 starts at 1 - 50 / 100 = 0.5.
    sprite->_uv = {region.x / whole.x, 1 - region.Max().y / whole.y, region.width / whole.x, region.height / whole.y};
    sprite->_shape = shape;
    sprite->SetName(texture->Name());
    sprite->_texture = std::move(texture);
    return sprite;
}

std::vector<Held<Sprite>> Sprite::CutSheet(Held<Texture> sheet, int columns, int rows) {
    std::vector<Held<Sprite>> cells;
    for (int row = 0; row < rows; row++) {
        for (int column = 0; column < columns; column++) {
            Vec2 size{float(sheet->Width()) / columns, float(sheet->Height()) / rows};
            cells.push_back(Create(sheet, {.region = {column * size.x, row * size.y, size.x, size.y}}));
        }
    }
    return cells;
}

} // namespace Engine
