#include "engine/core/Error.h"
#include "engine/core/Subscription.h"
#include "engine/media/Codecs.h"
#include <cstring>
#include <memory>
#include <webp/demux.h>
#include <webp/encode.h>
#include <webp/mux.h>

namespace Engine {

namespace {

void Check(bool succeeded) {
    if (!succeeded) throw Error("WebP: the picture is damaged");
}

void AddToEncoder(WebPAnimEncoder& encoder, const Bitmap& bitmap, int milliseconds) {
    WebPConfig config;
    WebPPicture frame;
    Check(WebPConfigInit(&config) && WebPConfigLosslessPreset(&config, 1) && WebPPictureInit(&frame));
    Subscription cleanUp([&] { WebPPictureFree(&frame); });
    frame.use_argb = true;
    frame.width = bitmap.Width();
    frame.height = bitmap.Height();
    Check(WebPPictureImportRGBA(&frame, bitmap.Bytes(), bitmap.Width() * sizeof(Pixel)));
    Check(WebPAnimEncoderAdd(&encoder, &frame, milliseconds, &config));
}

} // namespace

AnimatedPicture Detail::DecodeWebP(std::string_view bytes, size_t maxFrames) {
    WebPData data{reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()};
    int width = 0, height = 0;
    Check(WebPGetInfo(data.bytes, data.size, &width, &height));
    // Before the decoder takes memory for it.
    Bitmap canvas(width, height);

    std::unique_ptr<WebPAnimDecoder, decltype(&WebPAnimDecoderDelete)> decoder(WebPAnimDecoderNew(&data, nullptr),
                                                                               WebPAnimDecoderDelete);
    WebPAnimInfo info;
    Check(decoder && WebPAnimDecoderGetInfo(decoder.get(), &info));
    Check(int(info.canvas_width) == width && int(info.canvas_height) == height);

    AnimatedPicture picture{.plays = int(info.loop_count)};
    for (int64_t start = 0; picture.frames.size() < maxFrames && WebPAnimDecoderHasMoreFrames(decoder.get());) {
        uint8_t* pixels;
        int end;
        Check(WebPAnimDecoderGetNext(decoder.get(), &pixels, &end));
        std::memcpy(canvas.Bytes(), pixels, canvas.Pixels().size_bytes());
        AddFrame(picture, canvas, int(end - std::exchange(start, end)));
    }
    CheckFrames(picture);
    return picture;
}

std::string EncodeWebP(const AnimatedPicture& picture) {
    const Bitmap& first = Detail::CheckFrames(picture);
    WebPAnimEncoderOptions options;
    Check(WebPAnimEncoderOptionsInit(&options));
    options.anim_params.loop_count = picture.plays;
    std::unique_ptr<WebPAnimEncoder, decltype(&WebPAnimEncoderDelete)> encoder(
        WebPAnimEncoderNew(first.Width(), first.Height(), &options), WebPAnimEncoderDelete);
    Check(bool(encoder));

    int milliseconds = 0;
    for (auto& frame : picture.frames) {
        AddToEncoder(*encoder, frame.bitmap, milliseconds);
        milliseconds += frame.delayMilliseconds;
    }
    WebPData data{};
    Subscription cleanUp([&] { WebPDataClear(&data); });
    Check(WebPAnimEncoderAdd(encoder.get(), nullptr, milliseconds, nullptr));
    Check(WebPAnimEncoderAssemble(encoder.get(), &data));
    return {reinterpret_cast<const char*>(data.bytes), data.size};
}

} // namespace Engine
