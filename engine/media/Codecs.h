#pragma once
#include "engine/media/Pictures.h"

// What stands behind Pictures.h, a source file for each format.
namespace Engine::Detail {

Bitmap DecodePng(std::string_view bytes);
// A photo may come out larger than it is wanted, but is never held at its full size for that.
Bitmap DecodeJpeg(std::string_view bytes, PictureFit fit);
AnimatedPicture DecodeGif(std::string_view bytes, size_t maxFrames, PictureFit fit);
AnimatedPicture DecodeWebP(std::string_view bytes, size_t maxFrames, PictureFit fit);

// 1, 2, 4 or 8: by how much a decoder is to shrink a picture on its way. Raises an Error for one that would keep it
// busy for seconds.
int Reduction(int width, int height, PictureFit fit);
// Clear, to draw an animation's frames on. Raises an Error when one of them alone would break its limit.
Bitmap Canvas(int width, int height);
// False when no other frame may follow.
bool AddFrame(AnimatedPicture& picture, Bitmap drawn, int delayMilliseconds, PictureFit fit);
// The first frame; raises an Error unless there are frames, all of one size and not empty.
const Bitmap& CheckFrames(const AnimatedPicture& picture);

} // namespace Engine::Detail
