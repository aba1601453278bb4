#pragma once
#include "engine/media/Pictures.h"
#include "engine/render/Texture.h"
#include "engine/tasks/Cancellation.h"
#include "kits/KitsModule.h"

namespace Orbel::Kit::GifExtension {

struct GifTexture {
    Held<Texture> texture;
    // In seconds.
    float delay = 0;
};

struct DecodedGif {
    std::vector<GifTexture> gifTexList;
    int width = 0, height = 0;
    bool isOnlyShowFirstTexture = false;
};

struct GifOptions {
    FilterMode filterMode = FilterMode::Point;
    WrapMode wrapMode = WrapMode::Clamp;
    // Lays the frames over white.
    bool isRemoveTransparency = true;
    bool isOnlyShowFirstTexture = false;
    PictureFit fit;
};

// Decodes a GIF, or an animated WebP, on another thread; resumes on the main one, or inside the call that cancels.
// Raises an Error for bytes that are no picture.
Task<DecodedGif> DecodeGif(std::string bytes, GifOptions options = {}, CancellationToken token = {});

} // namespace Orbel::Kit::GifExtension
