#include "kits/svga/SvgaAtlasPlayerData.h"
#include "engine/io/Compression.h"
#include "foundation/Log.h"

namespace AOT::SvgaAtlasPlayer {
namespace {

// Movies have some hundred kilobytes, and more with pictures inside.
constexpr size_t ZlibHeaderSize = 2, MaxInflatedSize = 16 << 20;

} // namespace

SvgaAtlasPlayerData::SvgaAtlasPlayerData(std::string_view file, SvgaTextures textures)
    : SpriteTextures(std::move(textures)) {
    // As raw Deflate, so that a wrong checksum does not matter.
    std::string message = Inflate(file.substr(std::min(file.size(), ZlibHeaderSize)), Wrapping::Raw, MaxInflatedSize);
    try {
        MovieEntity = Svga::ReadMessage(message);
    } catch (const Error& error) {
        Log::Error("[SvgaData] GetMovieEntity() error:" + ErrorText(error));
    }
}

} // namespace AOT::SvgaAtlasPlayer
