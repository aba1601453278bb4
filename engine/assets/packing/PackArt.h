#pragma once
#include "engine/assets/packing/PackageWriter.h"
#include "engine/core/Geometry.h"

namespace Engine {

// The details of a sprite in a manifest. Its texture is the one asset that it uses.
struct PackedSprite {
    Rect region;
    Margins border;
    Vec2 pivot{0.5, 0.5};
    float density = 1;
    FIELDS(region, border, pivot, density)
};

// Each SVG file directly in the folder, and each folder in it, becomes an atlas of that name.
void PackArt(const std::vector<SourceFile>& files, PackageWriter& package);
// Each picture gets a texture of its own, and a sprite with the same address that shows all of it.
void PackTextures(const std::vector<SourceFile>& files, PackageWriter& package);

// For other kinds that bring pictures along: packs the sprites and an atlas of them.
struct SvgSprite;
void PackAtlas(const std::string& name, const std::string& source, std::vector<SvgSprite> sprites,
               PackageWriter& package);

} // namespace Engine
