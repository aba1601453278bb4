#pragma once
#include "engine/media/Bitmap.h"
#include <optional>
#include <string_view>

// A camera stores a picture as its sensor lay, and notes how to turn it.
namespace Engine::Exif {

constexpr int Upright = 1;

// From 1 to 8. None when the block is no EXIF data, is damaged, or does not say.
std::optional<int> Orientation(std::string_view block);
Bitmap TurnUpright(Bitmap stored, int orientation);

} // namespace Engine::Exif
