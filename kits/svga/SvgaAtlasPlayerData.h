#pragma once
#include "engine/media/SvgaMovie.h"
#include "kits/svga/SvgaLoadHandle.h"

namespace AOT::SvgaAtlasPlayer {

// A movie, read from its file, and its pictures.
struct SvgaAtlasPlayerData {
    // Raises an Error for bytes that cannot be inflated, or only to an absurd size. A message that cannot be read is
    // logged, and leaves no movie.
    SvgaAtlasPlayerData(std::string_view file, SvgaTextures textures);

    Svga::MovieEntity MovieEntity;
    SvgaTextures SpriteTextures;
};

} // namespace AOT::SvgaAtlasPlayer
