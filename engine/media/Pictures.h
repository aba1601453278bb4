#pragma once
#include "engine/core/Enum.h"
#include "engine/media/Bitmap.h"
#include <optional>

// Picture files, as bytes. All of this may run on any thread.
namespace Engine {

ENUM(PictureFormat, Unknown, Png, Jpeg, Gif, WebP)

// How a picture is wanted. It never grows.
struct PictureFit {
    // No side comes out longer.
    int maxSide = Bitmap::MaxSide;
    // Only the middle, as high as it is wide.
    bool isSquare = false;

    auto operator<=>(const PictureFit&) const = default;
};

// Every frame is the whole picture as it is to be shown: blending and disposal are done.
struct AnimatedPicture {
    struct Frame {
        Bitmap bitmap;
        // As the file says; may be 0.
        int delayMilliseconds = 0;
    };

    // Of all frames together, as they are kept: 32 MB, for a phone shows several at once. What follows is left out.
    static constexpr int64_t MaxPixels = 1 << 23;
    // Each is a texture of its own.
    static constexpr size_t MaxFrames = 1000;

    std::vector<Frame> frames;
    // How often it plays; 0 for ever.
    int plays = 0;
};

// By the first bytes, whatever the file is called.
PictureFormat DetectPictureFormat(std::string_view bytes);

struct PictureSize {
    int width, height;
};
// A PNG tells it before it is decoded. None for other formats, and for a file that is cut off.
std::optional<PictureSize> PngSize(std::string_view bytes);

// Decoding raises an Error for bytes that are no picture, damaged or too large. The limits count what is kept, so a
// large photo can still be had small.
// Of an animation, the first frame.
Bitmap DecodePicture(std::string_view bytes, PictureFit fit = {});
// At least one frame; a still picture has exactly one.
AnimatedPicture DecodeAnimatedPicture(std::string_view bytes, PictureFit fit = {});

// All raise an Error for an empty picture.
std::string EncodePng(const Bitmap& bitmap);
// Alpha is ignored. The quality is 1 to 100.
std::string EncodeJpeg(const Bitmap& bitmap, int quality = 90);
// With a fixed palette of 216 colours and a clear one.
std::string EncodeGif(const AnimatedPicture& picture);
// Without loss.
std::string EncodeWebP(const AnimatedPicture& picture);

} // namespace Engine
