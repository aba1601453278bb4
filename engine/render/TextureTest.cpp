/*
 * Checks that a texture decoded from PNG or WebP bytes has the size and pixels of its picture and
 * still takes a patch, and that a PNG damaged inside comes out clear with a log entry, while one
 * cut short raises an Error at once.
 */
#include "engine/render/Texture.h"
#include "engine/media/Pictures.h"
#include "engine/testing/LogCapture.h"
#include <gtest/gtest.h>

namespace Engine {
namespace {

constexpr Pixel Red{255, 0, 0, 255}, Glass{0, 80, 0, 128};

TEST(Texture, HasTheSizeAndThePixelsOfItsFile) {
    Bitmap flag(40, 30, Red);
    flag.Paste(Bitmap(40, 10, Glass), 0, 0);
    for (auto& bytes : {EncodePng(flag), EncodeWebP({{{flag}}})}) {
        auto texture = Texture::Decode(bytes);
        EXPECT_EQ(texture->Size(), (Vec2{40, 30}));
        EXPECT_EQ(texture->ToBitmap().At(5, 29), Red);
        EXPECT_NEAR(texture->ToBitmap().At(5, 0).g, Glass.g, 1);
        texture->Write(Bitmap(1, 1, Glass), 5, 29);
        EXPECT_EQ(texture->ToBitmap().At(5, 29), Glass);
        EXPECT_EQ(texture->ToBitmap().At(6, 29), Red);
    }
}

TEST(Texture, ComesOutClearWhenItsFileIsDamagedInside) {
    Testing::LogCapture log;
    auto bytes = EncodePng(Bitmap(40, 30, Red));
    // The header at the front of a PNG, which holds the size, stays whole; the flipped bit hits
    // what comes later.
    bytes[bytes.size() / 2] ^= 1;
    auto texture = Texture::Decode(bytes);
    EXPECT_EQ(texture->Size(), (Vec2{40, 30}));
    EXPECT_EQ(texture->ToBitmap().At(0, 0), Pixel());
    EXPECT_TRUE(log.Contains("PNG"));
    EXPECT_THROW(Texture::Decode(bytes.substr(0, 50)), Error);
}

} // namespace
} // namespace Engine
