/*
 * Multiplies colours by their alpha, divides them again, and halves bitmaps for mipmaps.
 * NextMipmap first works out for each axis which two pixels to mix and in what shares, then blends
 * four pixels into one in whole numbers. It expects multiplied colours, so Premultiplied comes
 * before it.
 */
#include "engine/render/gpu/Pixels.h"
#include <algorithm>

namespace Engine {

namespace {

// Along one axis, the two pixels on either side of a smaller pixel's centre. The second weighs `share` in 256.
struct Neighbours {
    int first, second, share;
};

std::vector<Neighbours> NeighboursAlong(int larger, int smaller) {
    std::vector<Neighbours> all;
    for (int64_t index = 0; index < smaller; index++) {
        // The smaller pixel's centre in 256ths of a larger pixel, less half a pixel. From 5 to 2,
        // index 0 gives 320 - 128 = 192: pixels 0 and 1, the second with 192 of 256. The 64-bit
        // index keeps the product from overflowing.
        int centre = (2 * index + 1) * larger * 128 / smaller - 128;
        // A side of 1 has no second pixel, so the first is taken twice.
        all.push_back({centre / 256, std::min(centre / 256 + 1, larger - 1), centre % 256});
    }
    return all;
}

} // namespace

Bitmap Premultiplied(Bitmap bitmap) {
    for (auto& pixel : bitmap.Pixels()) {
        if (pixel.a == 255) continue;
        pixel.r = (pixel.r * pixel.a + 127) / 255;
        pixel.g = (pixel.g * pixel.a + 127) / 255;
        pixel.b = (pixel.b * pixel.a + 127) / 255;
    }
    return bitmap;
}

void DivideByAlpha(Bitmap& bitmap) {
    for (auto& pixel : bitmap.Pixels()) {
        // With an alpha of 0 the colour is already lost, and there is nothing to divide by.
        if (pixel.a == 255 || pixel.a == 0) continue;
        for (auto* channel : {&pixel.r, &pixel.g, &pixel.b})
            *channel = std::min(255, (*channel * 255 + pixel.a / 2) / pixel.a);
    }
}

Bitmap NextMipmap(const Bitmap& larger) {
    Bitmap smaller(std::max(larger.Width() / 2, 1), std::max(larger.Height() / 2, 1));
    auto columns = NeighboursAlong(larger.Width(), smaller.Width());
    size_t rowBytes = larger.Width() * sizeof(Pixel);
    uint8_t* next = smaller.Bytes();
    for (auto [top, bottom, down] : NeighboursAlong(larger.Height(), smaller.Height())) {
        const uint8_t *upper = larger.Bytes() + top * rowBytes, *lower = larger.Bytes() + bottom * rowBytes;
        for (auto [left, right, across] : columns) {
            for (int channel = 0; channel < 4; channel++) {
                // The shares of each axis add up to 256, so both together are divided by 65536,
                // with half of that added for rounding.
                int above = upper[4 * left + channel] * (256 - across) + upper[4 * right + channel] * across;
                int below = lower[4 * left + channel] * (256 - across) + lower[4 * right + channel] * across;
                *next++ = (above * (256 - down) + below * down + 32768) / 65536;
            }
        }
    }
    return smaller;
}

} // namespace Engine
