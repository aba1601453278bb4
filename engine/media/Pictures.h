#pragma once
#include "engine/core/Enum.h"
#include "engine/media/Bitmap.h"
#include <optional>

// Picture files, as bytes. All of this may run on any thread.
namespace Engine {

ENUM(PictureFormat, Unknown, Png, Jpeg, Gif, WebP)

// Every frame is the whole picture as it is to be shown: blending and disposal are done.
struct AnimatedPicture {
    struct Frame {
        Bitmap bitmap;
        // As the file says; may be 0.
        int delayMilliseconds = 0;
    };

    // All frames together.
    static constexpr int64_t MaxPixels = 2 * Bitmap::MaxPixels;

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

// Both raise an Error for bytes that are no picture, damaged or too large.
// Of an animation, the first frame.
Bitmap DecodePicture(std::string_view bytes);
// At least one frame; a still picture has exactly one.
AnimatedPicture DecodeAnimatedPicture(std::string_view bytes);

// All raise an Error for an empty picture.
std::string EncodePng(const Bitmap& bitmap);
// Alpha is ignored. The quality is 1 to 100.
std::string EncodeJpeg(const Bitmap& bitmap, int quality = 90);
// With a fixed palette of 216 colours and a clear one.
std::string EncodeGif(const AnimatedPicture& picture);
// Without loss.
std::string EncodeWebP(const AnimatedPicture& picture);

} // namespace Engine
