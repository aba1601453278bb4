/*
 * Recognises a picture file by its first bytes, hands it to the decoder of its format and brings
 * the frames to the wanted size. Still pictures become animations of one frame, so they pass
 * through Detail::AddFrame as well, which fits a frame, keeps it and answers whether another may
 * follow. The remaining Detail functions are checks and sums for the codecs: they refuse sizes
 * before memory is taken for them, and frames that do not match.
 */
#include "engine/core/Format.h"
#include "engine/media/Codecs.h"
#include <algorithm>

namespace Engine {

namespace {

// More than the cameras of phones take, unless they are asked for it.
constexpr int64_t MaxPhotoPixels = 1 << 26;
// Each frame takes its time at its full size, however little of it is kept.
constexpr int64_t MaxDrawnPixels = 1 << 28;

// Cuts before it shrinks, so that the limit applies to the side that is left. 4000 by 3000 with a
// square of 128 is cut to 3000 by 3000 from column 500, then resized.
Bitmap Fitted(Bitmap picture, PictureFit fit) {
    int width = picture.Width(), height = picture.Height();
    if (fit.isSquare && width != height) {
        int side = std::min(width, height);
        picture = picture.Cropped((width - side) / 2, (height - side) / 2, side, side);
        width = height = side;
    }
    int longest = std::max(width, height);
    if (longest <= fit.maxSide) return picture;
    // The product is taken in 64 bits, and a very thin picture keeps at least one pixel: 10000 by
    // 10 at 128 would otherwise get a height of 0.
    auto shrunk = [&](int64_t side) { return std::max(int(side * fit.maxSide / longest), 1); };
    return picture.Resized(shrunk(width), shrunk(height));
}

AnimatedPicture Still(Bitmap bitmap, PictureFit fit) {
    AnimatedPicture picture;
    Detail::AddFrame(picture, std::move(bitmap), 0, fit);
    return picture;
}

AnimatedPicture Decode(std::string_view bytes, size_t maxFrames, PictureFit fit) {
    switch (DetectPictureFormat(bytes)) {
    case PictureFormat::Png: return Still(Detail::DecodePng(bytes), fit);
    // The fit is used twice: the decoder shrinks roughly by a power of two, and Still does the cut
    // and the exact size.
    case PictureFormat::Jpeg: return Still(Detail::DecodeJpeg(bytes, fit), fit);
    case PictureFormat::Gif: return Detail::DecodeGif(bytes, maxFrames, fit);
    case PictureFormat::WebP: return Detail::DecodeWebP(bytes, maxFrames, fit);
    default: throw Error("The data is no PNG, JPEG, GIF or WebP picture");
    }
}

} // namespace

PictureFormat DetectPictureFormat(std::string_view bytes) {
    if (bytes.starts_with("\x89PNG\r\n\x1a\n")) return PictureFormat::Png;
    if (bytes.starts_with("\xff\xd8\xff")) return PictureFormat::Jpeg;
    if (bytes.starts_with("GIF87a") || bytes.starts_with("GIF89a")) return PictureFormat::Gif;
    // The length is checked first because substr throws when it starts beyond the end. Bytes 4 to
    // 7 hold the file's size and may be anything.
    if (bytes.size() >= 12 && bytes.starts_with("RIFF") && bytes.substr(8, 4) == "WEBP") return PictureFormat::WebP;
    return PictureFormat::Unknown;
}

Bitmap DecodePicture(std::string_view bytes, PictureFit fit) {
    return std::move(Decode(bytes, 1, fit).frames.front().bitmap);
}

AnimatedPicture DecodeAnimatedPicture(std::string_view bytes, PictureFit fit) { return Decode(bytes, SIZE_MAX, fit); }

int Detail::Reduction(int width, int height, PictureFit fit) {
    if (int64_t(width) * height > MaxPhotoPixels)
        throw Error(Format("A photo of {} by {} pixels is too large", width, height));
    // The shorter side is what a square cut leaves. For 3000 and a limit of 128 the result is 8,
    // as 375 is still enough; for 4000 and 2048 it is 1, as 2000 would be too small.
    int side = fit.isSquare ? std::min(width, height) : std::max(width, height), by = 1;
    while (by < 8 && side / (2 * by) >= fit.maxSide) by *= 2;
    return by;
}

Bitmap Detail::Canvas(int width, int height) {
    if (int64_t(width) * height > AnimatedPicture::MaxPixels)
        throw Error(Format("An animation of {} by {} pixels is too large", width, height));
    return {width, height};
}

bool Detail::AddFrame(AnimatedPicture& picture, Bitmap drawn, int delayMilliseconds, PictureFit fit) {
    auto& frames = picture.frames;
    // Counted before the move below empties the bitmap.
    size_t drawnPixels = drawn.Pixels().size();
    frames.push_back({Fitted(std::move(drawn), fit), delayMilliseconds});
    // The answer is about the frame to come, taken to be as large as this one; the frame just
    // added stays in any case. On a canvas of 2724 by 2724 shown at 128, the kept pixels would
    // allow 512 frames, but the drawn ones end it at 36.
    size_t next = frames.size() + 1;
    return next <= AnimatedPicture::MaxFrames && next * drawnPixels <= MaxDrawnPixels &&
           next * frames.front().bitmap.Pixels().size() <= AnimatedPicture::MaxPixels;
}

// The result refers into the picture, so it must not outlive it.
const Bitmap& Detail::CheckFrames(const AnimatedPicture& picture) {
    if (picture.frames.empty() || picture.frames.front().bitmap.Empty()) throw Error("The picture is empty");
    const Bitmap& first = picture.frames.front().bitmap;
    for (auto& frame : picture.frames)
        if (frame.bitmap.Width() != first.Width() || frame.bitmap.Height() != first.Height())
            throw Error("The frames of the animation differ in size");
    return first;
}

} // namespace Engine
