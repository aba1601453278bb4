/*
 * Converts between WebP files and AnimatedPicture with libwebp. DecodeWebP reads the features
 * first and sends an animation to DecodeMovie and a still to DecodeStill, whose result becomes a
 * single frame with a delay of 0. EncodeWebP feeds the frames to one animation encoder and
 * assembles the file at the end. Check turns a failed library call into an Error, and the owners
 * set up along the way release what the library allocated.
 */
#include "engine/core/Error.h"
#include "engine/core/Subscription.h"
#include "engine/media/Codecs.h"
#include <algorithm>
#include <cstring>
#include <memory>
#include <webp/decode.h>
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
    // Set before the import, which fills either ARGB or YUV by this flag; lossless coding works on
    // ARGB.
    frame.use_argb = true;
    frame.width = bitmap.Width();
    frame.height = bitmap.Height();
    Check(WebPPictureImportRGBA(&frame, bitmap.Bytes(), bitmap.Width() * sizeof(Pixel)));
    Check(WebPAnimEncoderAdd(&encoder, &frame, milliseconds, &config));
}

Bitmap DecodeStill(const WebPData& data, const WebPBitstreamFeatures& features, PictureFit fit) {
    constexpr int Lossless = 2;
    // The decoder holds a lossless one at its full size anyway.
    int by = features.format == Lossless ? 1 : Detail::Reduction(features.width, features.height, fit);
    // Sides are rounded down but stay at least 1: reduced by 4, a picture of 1000 by 3 becomes 250
    // by 1.
    Bitmap bitmap(std::max(features.width / by, 1), std::max(features.height / by, 1));
    WebPDecoderConfig config;
    Check(WebPInitDecoderConfig(&config));
    config.options.use_scaling = by > 1;
    config.options.scaled_width = bitmap.Width();
    config.options.scaled_height = bitmap.Height();
    config.output.colorspace = MODE_RGBA;
    // The decoder writes straight into the bitmap, within the stride and size given below.
    config.output.is_external_memory = true;
    config.output.u.RGBA = {bitmap.Bytes(), int(bitmap.Width() * sizeof(Pixel)), bitmap.Pixels().size_bytes()};
    Check(WebPDecode(data.bytes, data.size, &config) == VP8_STATUS_OK);
    return bitmap;
}

AnimatedPicture DecodeMovie(const WebPData& data, Bitmap canvas, size_t maxFrames, PictureFit fit) {
    std::unique_ptr<WebPAnimDecoder, decltype(&WebPAnimDecoderDelete)> decoder(WebPAnimDecoderNew(&data, nullptr),
                                                                               WebPAnimDecoderDelete);
    WebPAnimInfo info;
    Check(decoder && WebPAnimDecoderGetInfo(decoder.get(), &info));
    // The copy below takes the canvas's full size out of the decoder's buffer, so the two must
    // agree.
    Check(int(info.canvas_width) == canvas.Width() && int(info.canvas_height) == canvas.Height());

    AnimatedPicture picture{.plays = int(info.loop_count)};
    bool mayGrow = true;
    for (int64_t start = 0;
         mayGrow && picture.frames.size() < maxFrames && WebPAnimDecoderHasMoreFrames(decoder.get());) {
        uint8_t* pixels;
        int end;
        Check(WebPAnimDecoderGetNext(decoder.get(), &pixels, &end));
        std::memcpy(canvas.Bytes(), pixels, canvas.Pixels().size_bytes());
        // The decoder gives the time at which a frame ends, and the exchange keeps it as the next
        // start: ends of 100 and 250 give delays of 100 and 150.
        mayGrow = Detail::AddFrame(picture, canvas, int(end - std::exchange(start, end)), fit);
    }
    return picture;
}

} // namespace

AnimatedPicture Detail::DecodeWebP(std::string_view bytes, size_t maxFrames, PictureFit fit) {
    WebPData data{reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()};
    WebPBitstreamFeatures features;
    Check(WebPGetFeatures(data.bytes, data.size, &features) == VP8_STATUS_OK);
    AnimatedPicture picture;
    if (features.has_animation)
        picture = DecodeMovie(data, Canvas(features.width, features.height), maxFrames, fit);
    else
        AddFrame(picture, DecodeStill(data, features, fit), 0, fit);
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
        // The encoder wants start times, not delays: delays of 100 and 150 put the frames at 0 and
        // 100.
        AddToEncoder(*encoder, frame.bitmap, milliseconds);
        milliseconds += frame.delayMilliseconds;
    }
    WebPData data{};
    Subscription cleanUp([&] { WebPDataClear(&data); });
    // A null frame closes the animation; its time, 250 for delays of 100 and 150, gives the last
    // frame its duration.
    Check(WebPAnimEncoderAdd(encoder.get(), nullptr, milliseconds, nullptr));
    Check(WebPAnimEncoderAssemble(encoder.get(), &data));
    // The bytes are copied into the string before cleanUp frees them.
    return {reinterpret_cast<const char*>(data.bytes), data.size};
}

} // namespace Engine
