/*
 * Turns picture bytes into textures with delays on a background thread. Decode reads one frame or
 * the whole animation, lays the frames over white if asked, and creates the textures there too.
 * The token is tied to the wait for the result and is not passed to the decoding.
 */
#include "kits/gif/GifDecoder.h"
#include "engine/tasks/Background.h"

namespace Orbel::Kit::GifExtension {
namespace {

// Files that name next to no delay are made for browsers, which show such frames for a tenth of a second.
float Delay(int milliseconds) { return milliseconds <= 10 ? 0.1f : float(milliseconds) / 1000; }

void LayOverWhite(Bitmap& bitmap) {
    for (Pixel& pixel : bitmap.Pixels()) {
        // Channel 100 at alpha 51 gives 255 - 155 * 51 / 255 = 224, and alpha 0 gives pure white.
        for (uint8_t* channel : {&pixel.r, &pixel.g, &pixel.b}) *channel = 255 - (255 - *channel) * pixel.a / 255;
        pixel.a = 255;
    }
}

DecodedGif Decode(const std::string& bytes, GifOptions options) {
    AnimatedPicture picture;
    if (options.isOnlyShowFirstTexture)
        picture.frames.push_back({DecodePicture(bytes, options.fit)});
    else
        picture = DecodeAnimatedPicture(bytes, options.fit);

    // Width and height are read here, before the loop moves the bitmaps into textures.
    const Bitmap& first = picture.frames.front().bitmap;
    DecodedGif gif{{}, first.Width(), first.Height(), options.isOnlyShowFirstTexture};
    for (auto& [bitmap, milliseconds] : picture.frames) {
        if (options.isRemoveTransparency) LayOverWhite(bitmap);
        gif.gifTexList.push_back(
            {Texture::Create(std::move(bitmap), {options.filterMode, options.wrapMode}), Delay(milliseconds)});
    }
    return gif;
}

} // namespace

Task<DecodedGif> DecodeGif(std::string bytes, GifOptions options, CancellationToken token) {
    if (token.IsCancelled()) return CancelledTask<DecodedGif>();
    return Attach(RunInBackground([bytes = std::move(bytes), options] { return Decode(bytes, options); }), token);
}

} // namespace Orbel::Kit::GifExtension
