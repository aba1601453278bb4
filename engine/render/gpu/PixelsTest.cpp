/*
 * Checks that NextMipmap gives exact values for small grey pictures with even and odd sides.
 */
#include "engine/render/gpu/Pixels.h"
#include <gtest/gtest.h>

namespace Engine {
namespace {

Bitmap Greys(int width, const std::vector<uint8_t>& values) {
    Bitmap bitmap(width, int(values.size()) / width);
    for (size_t index = 0; uint8_t value : values) bitmap.Pixels()[index++] = {value, value, value, 255};
    return bitmap;
}

TEST(Mipmap, HalvesAnySizeWithoutShiftingThePicture) {
    // 60 is the mean of 0, 40, 80 and 120.
    EXPECT_EQ(NextMipmap(Greys(4, {0, 40, 255, 255, 80, 120, 255, 255})), Greys(2, {60, 255}));
    // Of an odd side neither end is cut off.
    EXPECT_EQ(NextMipmap(Greys(5, {200, 0, 0, 0, 200})), Greys(2, {50, 50}));
    // The width stays at 1 while the height goes from 5 to 2.
    EXPECT_EQ(NextMipmap(Greys(1, {200, 0, 0, 0, 200})), Greys(1, {50, 50}));
}

} // namespace
} // namespace Engine
