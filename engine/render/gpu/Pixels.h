#pragma once
#include "engine/media/Bitmap.h"

// What is done to every pixel on its way to the graphics device and back.
namespace Engine {

// The device holds colours multiplied by their alpha: only so do filtering and blending leave no dark rims.
Bitmap Premultiplied(Bitmap bitmap);
void DivideByAlpha(Bitmap& bitmap);

// Half as wide and high, rounded down but at least 1, and filtered as a graphics device does it. The colours must be
// multiplied by their alpha.
Bitmap NextMipmap(const Bitmap& larger);

} // namespace Engine
