#include "engine/core/Error.h"
#include "engine/media/Codecs.h"

namespace Engine {

namespace {

constexpr size_t MaxFrames = 10'000;

AnimatedPicture Still(Bitmap bitmap) {
    AnimatedPicture picture;
    picture.frames.push_back({std::move(bitmap)});
    return picture;
}

AnimatedPicture Decode(std::string_view bytes, size_t maxFrames) {
    switch (DetectPictureFormat(bytes)) {
    case PictureFormat::Png: return Still(Detail::DecodePng(bytes));
    case PictureFormat::Jpeg: return Still(Detail::DecodeJpeg(bytes));
    case PictureFormat::Gif: return Detail::DecodeGif(bytes, maxFrames);
    case PictureFormat::WebP: return Detail::DecodeWebP(bytes, maxFrames);
    default: throw Error("The data is no PNG, JPEG, GIF or WebP picture");
    }
}

} // namespace

PictureFormat DetectPictureFormat(std::string_view bytes) {
    if (bytes.starts_with("\x89PNG\r\n\x1a\n")) return PictureFormat::Png;
    if (bytes.starts_with("\xff\xd8\xff")) return PictureFormat::Jpeg;
    if (bytes.starts_with("GIF87a") || bytes.starts_with("GIF89a")) return PictureFormat::Gif;
    if (bytes.size() >= 12 && bytes.starts_with("RIFF") && bytes.substr(8, 4) == "WEBP") return PictureFormat::WebP;
    return PictureFormat::Unknown;
}

Bitmap DecodePicture(std::string_view bytes) { return std::move(Decode(bytes, 1).frames.front().bitmap); }

AnimatedPicture DecodeAnimatedPicture(std::string_view bytes) { return Decode(bytes, SIZE_MAX); }

void Detail::AddFrame(AnimatedPicture& picture, Bitmap bitmap, int delayMilliseconds) {
    size_t count = picture.frames.size() + 1;
    if (count > MaxFrames || count * bitmap.Pixels().size() > AnimatedPicture::MaxPixels)
        throw Error("The animation has too many frames for its size");
    picture.frames.push_back({std::move(bitmap), delayMilliseconds});
}

const Bitmap& Detail::CheckFrames(const AnimatedPicture& picture) {
    if (picture.frames.empty() || picture.frames.front().bitmap.Empty()) throw Error("The picture is empty");
    const Bitmap& first = picture.frames.front().bitmap;
    for (auto& frame : picture.frames)
        if (frame.bitmap.Width() != first.Width() || frame.bitmap.Height() != first.Height())
            throw Error("The frames of the animation differ in size");
    return first;
}

} // namespace Engine
