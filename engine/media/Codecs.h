#pragma once
#include "engine/media/Pictures.h"

// What stands behind Pictures.h, a source file for each format.
namespace Engine::Detail {

Bitmap DecodePng(std::string_view bytes);
Bitmap DecodeJpeg(std::string_view bytes);
AnimatedPicture DecodeGif(std::string_view bytes, size_t maxFrames);
AnimatedPicture DecodeWebP(std::string_view bytes, size_t maxFrames);

// Raises an Error when the animation would grow beyond its limits.
void AddFrame(AnimatedPicture& picture, Bitmap bitmap, int delayMilliseconds);
// The first frame; raises an Error unless there are frames, all of one size and not empty.
const Bitmap& CheckFrames(const AnimatedPicture& picture);

} // namespace Engine::Detail
