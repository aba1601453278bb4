/*
 * Checks the picture codecs from outside, by decoding bytes and comparing pixels, sizes, delays
 * and errors. Samples come from the engine's own encoders where these can write what is needed;
 * interlaced, printed and oddly disposed pictures are made with the libraries or byte by byte.
 * Many tests run over one file of each format, so a rule is checked alike for all four. Others
 * patch sizes, cut the files short or flip bits to see that the decoders answer with an Error.
 */
#include "engine/media/Pictures.h"
#include "engine/core/Error.h"
#include <gtest/gtest.h>
#include <jpeglib.h>
#include <png.h>
#include <random>

using namespace Engine;
using namespace std::string_literals;

namespace {

constexpr Pixel Red{255, 0, 0, 255}, Green{0, 255, 0, 255}, Blue{0, 0, 255, 255}, Clear{};

// Higher than wide and different above and below, so that swapped sides or rows from the bottom
// would show.
Bitmap Flag(Pixel top, Pixel bottom) {
    Bitmap bitmap(24, 32, bottom);
    bitmap.Paste(Bitmap(24, 16, top), 0, 0);
    return bitmap;
}

// The delays are multiples of ten because GIF counts in hundredths of a second. The second frame
// is clear below, where the first one must not shine through.
AnimatedPicture Movie() { return {{{Flag(Red, Blue), 40}, {Flag(Green, Clear), 120}, {Flag(Blue, Red), 70}}, 3}; }

std::vector<std::string> OneOfEach() {
    return {EncodePng(Flag(Red, Blue)), EncodeJpeg(Flag(Red, Blue)), EncodeGif(Movie()), EncodeWebP(Movie())};
}

TEST(Pictures, EveryFormatGivesItsFirstFrameWithRowsFromTheTop) {
    for (auto& bytes : OneOfEach()) {
        SCOPED_TRACE(EnumName(DetectPictureFormat(bytes)));
        Bitmap bitmap = DecodePicture(bytes);
        ASSERT_EQ(std::pair(bitmap.Width(), bitmap.Height()), std::pair(24, 32));
        // JPEG loses a little, hence the tolerance.
        EXPECT_NEAR(bitmap.At(3, 0).r, 255, 4);
        EXPECT_NEAR(bitmap.At(3, 31).b, 255, 4);
        EXPECT_EQ(bitmap.At(3, 31).a, 255);
    }
}

TEST(Pictures, PngKeepsStraightAlpha) {
    // With so low an alpha, colours multiplied by it would not survive: 200 * 3 / 255 is 2, which
    // would come back as 170.
    Bitmap glass = Flag({200, 100, 50, 3}, Clear);
    EXPECT_EQ(DecodePicture(EncodePng(glass)), glass);
}

// Each pixel's red and green tell its place.
std::string InterlacedDeepPng(int side) {
    std::string bytes;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    auto append = [](png_structp png, png_bytep data, size_t size) {
        static_cast<std::string*>(png_get_io_ptr(png))->append(data, data + size);
    };
    png_set_write_fn(png, &bytes, append, nullptr);
    png_set_IHDR(png, info, side, side, 16, PNG_COLOR_TYPE_RGB, PNG_INTERLACE_ADAM7, 0, 0);
    png_write_info(png, info);
    // The library picks the pixels of each pass itself, so it must be given all full rows every
    // time.
    for (int passes = png_set_interlace_handling(png); passes > 0; --passes) {
        // The counters are bytes, so a side must stay below 256 for the loops to end.
        for (uint8_t y = 0; y < side; ++y) {
            std::vector<uint8_t> row;
            // Both bytes of a sample are equal, which makes it x * 257. Scaled to eight bits it is
            // exactly x again.
            for (uint8_t x = 0; x < side; ++x) row.insert(row.end(), {x, x, y, y, 128, 128});
            png_write_row(png, row.data());
        }
    }
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);
    return bytes;
}

TEST(Pictures, AnInterlacedPngOfSixteenBitsHasEveryRowRight) {
    // Interlacing works in tiles of eight, so nine reaches into a second one in both directions.
    Bitmap bitmap = DecodePicture(InterlacedDeepPng(9));
    for (uint8_t y = 0; y < 9; ++y)
        for (uint8_t x = 0; x < 9; ++x) ASSERT_EQ(bitmap.At(x, y), (Pixel{x, y, 128, 255}));
}

TEST(Pictures, AJpegIsTurnedAsItsCameraSays) {
    Bitmap stored(32, 16, Blue);
    stored.Paste(Bitmap(8, 8, {255, 255, 255, 255}), 0, 0);
    auto exif = [](char orientation, bool bigEndian) {
        // The length of 30 counts itself, the six bytes of the name and 22 of directory. The
        // literal is split before the E, which would otherwise be read as a further hex digit.
        return "\xff\xe1\0\x1e"s + "Exif\0\0"s +
               (bigEndian ? "MM\0*\0\0\0\x08\0\1\1\x12\0\3\0\0\0\1\0"s + orientation + "\0\0"s
                          : "II*\0\x08\0\0\0\1\0\x12\1\3\0\1\0\0\0"s + orientation + "\0\0\0"s);
    };
    // Where the white corner lands. 9 is no orientation.
    struct {
        char orientation;
        int width, x, y;
    } cases[] = {{1, 32, 0, 0},  {2, 32, 31, 0},  {3, 32, 31, 15}, {4, 32, 0, 15}, {5, 16, 0, 0},
                 {6, 16, 15, 0}, {7, 16, 15, 31}, {8, 16, 0, 31},  {9, 32, 0, 0}};
    for (auto [orientation, width, x, y] : cases) {
        for (bool bigEndian : {false, true}) {
            // The block goes right behind the two bytes that open a JPEG. Orientations 5 to 8 swap
            // the sides, so 32 by 16 is shown 16 wide.
            Bitmap shown = DecodePicture(EncodeJpeg(stored).insert(2, exif(orientation, bigEndian)));
            ASSERT_EQ(shown.Width(), width) << int(orientation);
            EXPECT_GT(shown.At(x, y).g, 200) << int(orientation);
        }
    }
    // Bytes 14 to 17 say where the directory begins. Pointing far beyond the data, they must leave
    // the picture upright and not cause a read there.
    std::string pointsOutside = exif(6, true).replace(14, 4, "\xff\xff\xff\xfe");
    EXPECT_EQ(DecodePicture(EncodeJpeg(stored).insert(2, pointsOutside)).Width(), 32);
}

std::string JpegOfInks(std::array<uint8_t, 4> inks, J_COLOR_SPACE storedAs, bool markedInverted) {
    jpeg_error_mgr errors;
    jpeg_compress_struct codec{.err = jpeg_std_error(&errors)};
    jpeg_create_compress(&codec);
    uint8_t buffer[2000], *bytes = buffer, *row = inks.data();
    unsigned long size = sizeof buffer;
    jpeg_mem_dest(&codec, &bytes, &size);
    codec.image_width = codec.image_height = 1;
    codec.input_components = 4;
    codec.in_color_space = JCS_CMYK;
    jpeg_set_defaults(&codec);
    jpeg_set_colorspace(&codec, storedAs);
    // Choosing the colour space sets this flag too, so it has to be overwritten afterwards.
    codec.write_Adobe_marker = markedInverted;
    jpeg_start_compress(&codec, true);
    jpeg_write_scanlines(&codec, &row, 1);
    jpeg_finish_compress(&codec);
    jpeg_destroy_compress(&codec);
    return {bytes, bytes + size};
}

TEST(Pictures, AJpegForPrintGivesItsColours) {
    // All three are the same dark red. Inverted inks are light already: 255 * 128 / 255 is 128.
    // The others are turned round first: 255 - 0 and 255 - 127 give the same product.
    for (auto& darkRed : {JpegOfInks({255, 0, 0, 128}, JCS_CMYK, true), JpegOfInks({255, 0, 0, 128}, JCS_YCCK, true),
                          JpegOfInks({0, 255, 255, 127}, JCS_CMYK, false)}) {
        Pixel pixel = DecodePicture(darkRed).At(0, 0);
        EXPECT_NEAR(pixel.r, 128, 4);
        EXPECT_NEAR(pixel.g + pixel.b, 0, 4);
        EXPECT_EQ(pixel.a, 255);
    }
}

TEST(Pictures, AnimationsKeepFramesDelaysAndPlays) {
    for (auto& bytes : {EncodeGif(Movie()), EncodeWebP(Movie())}) {
        auto movie = DecodeAnimatedPicture(bytes);
        EXPECT_EQ(movie.plays, 3);
        ASSERT_EQ(movie.frames.size(), 3u);
        EXPECT_EQ(movie.frames[1].delayMilliseconds, 120);
        EXPECT_EQ(movie.frames[1].bitmap.At(0, 0), Green);
        EXPECT_EQ(movie.frames[1].bitmap.At(0, 31).a, 0);
        EXPECT_EQ(movie.frames[2].bitmap, Flag(Blue, Red));
    }
}

// One pixel at (x, 0), in a palette of four colours.
std::string GifDot(char x, int color, int disposal) {
    // Three codes of three bits, lowest first: clear the table, the colour, the end. Colour 1
    // gives 332, stored as the bytes 0x4C and 0x01.
    int codes = 4 | color << 3 | 5 << 6;
    return "\x21\xf9\x04"s + char(disposal << 2) + "\0\0\0\0\x2c"s + x + "\0\0\0\1\0\1\0\0\2\2"s + char(codes) +
           char(codes >> 8) + '\0';
}

TEST(Pictures, GifFramesAreLaidOverWhatDisposalLeaves) {
    constexpr int Keep = 1, Erase = 2, Restore = 3;
    std::string header = "GIF89a\2\0\1\0\x81\0\0"s + "\xff\0\0\0\xff\0\0\0\xff\0\0\0"s;
    // Green covers red and is taken back, blue is erased after its turn, and the last dot lies
    // outside the canvas of two pixels. So the fourth frame shows red alone.
    auto movie = DecodeAnimatedPicture(header + GifDot(0, 0, Keep) + GifDot(0, 1, Restore) + GifDot(1, 2, Erase) +
                                       GifDot(9, 1, Keep));
    std::vector<std::pair<Pixel, Pixel>> shown;
    for (auto& frame : movie.frames) shown.emplace_back(frame.bitmap.At(0, 0), frame.bitmap.At(1, 0));
    EXPECT_EQ(shown, (decltype(shown){{Red, Clear}, {Green, Clear}, {Red, Blue}, {Red, Clear}}));
}

TEST(Pictures, WhatIsCutShortOrNoPictureIsRefused) {
    // Thirteen bytes still hold the signature of each format, so there the decoder itself has to
    // refuse. Taking 25 off a PNG removes its closing chunk of 12 bytes and a part of the pixels.
    for (auto& bytes : OneOfEach())
        for (size_t length : {size_t(0), size_t(13), bytes.size() - 25})
            EXPECT_THROW(DecodeAnimatedPicture(bytes.substr(0, length)), Error) << bytes.substr(0, 4) << length;
    EXPECT_THROW(DecodePicture("<html>Not found</html>"), Error);
}

TEST(Pictures, AJpegIsShownWithoutItsClosingBytesAndWithPaddingBehindThem) {
    std::string jpeg = EncodeJpeg(Flag(Red, Blue));
    // The last two bytes are the closing marker.
    EXPECT_EQ(DecodePicture(jpeg.substr(0, jpeg.size() - 2)), DecodePicture(jpeg));
    EXPECT_EQ(DecodePicture(jpeg + std::string(100, 0)), DecodePicture(jpeg));
}

TEST(Pictures, TheMiddleSquareIsCutOutOfEveryFrame) {
    for (auto& bytes : OneOfEach()) {
        for (auto& [bitmap, delay] : DecodeAnimatedPicture(bytes, {.maxSide = 12, .isSquare = true}).frames) {
            EXPECT_EQ(std::pair(bitmap.Width(), bitmap.Height()), std::pair(12, 12));
            // The square keeps rows 4 to 27 of 32 and is halved, so the colours meet between rows
            // 5 and 6. Rows 4 and 7 keep clear of any blending there.
            EXPECT_NE(bitmap.At(5, 4), bitmap.At(5, 7));
        }
    }
}

TEST(Pictures, HostileSizesAreRefused) {
    std::string gif = EncodeGif(Movie()), jpeg = EncodeJpeg(Flag(Red, Blue));
    // Each side becomes 32767, over a billion pixels together.
    EXPECT_THROW(DecodePicture(gif.replace(6, 4, "\xff\x7f\xff\x7f")), Error);
    EXPECT_THROW(DecodePicture(jpeg.replace(jpeg.find("\xff\xc0") + 5, 4, "\x7f\xff\x7f\xff")), Error);

    std::string endless = "GIF89a\2\0\1\0\x81\0\0"s + std::string(12, 0);
    // With two pixels a frame the limits on pixels are far off, so it is the number of frames that
    // ends this.
    for (int frame = 0; frame < 20'000; ++frame) endless += GifDot(0, 0, 1);
    EXPECT_EQ(DecodeAnimatedPicture(endless).frames.size(), AnimatedPicture::MaxFrames);
}

TEST(Pictures, RandomDamageGivesAPictureOrAnError) {
    std::mt19937 random(1);
    for (auto& bytes : OneOfEach()) {
        for (int round = 0; round < 200; ++round) {
            std::string damaged = bytes;
            // One bit is flipped behind the first 12 bytes, so the format is still recognised. The
            // fixed seed makes a failure repeatable.
            damaged[12 + random() % (bytes.size() - 12)] ^= char(1 << random() % 8);
            try {
                // Without frames, at() throws something other than an Error, which fails the test.
                EXPECT_FALSE(DecodeAnimatedPicture(damaged).frames.at(0).bitmap.Empty());
            } catch (const Error&) {
            }
        }
    }
}

TEST(Bitmap, ResizingTakesNoColourFromClearPixels) {
    // Colours must be weighted by alpha: a plain mean would give half red and half green.
    Bitmap dot = Flag(Red, {0, 255, 0, 0}).Resized(1, 1);
    EXPECT_EQ(dot.At(0, 0).r, 255);
    EXPECT_EQ(dot.At(0, 0).g, 0);
    EXPECT_NEAR(dot.At(0, 0).a, 128, 1);
}

TEST(Bitmap, CroppingBeyondTheEdgeGivesClearPixels) {
    Bitmap part = Flag(Red, Blue).Cropped(-1, 31, 2, 2);
    // Row by row: only the second pixel, column 0 of the last row, lies inside the flag.
    EXPECT_EQ(std::vector(part.Pixels().begin(), part.Pixels().end()), (std::vector{Clear, Blue, Clear, Clear}));
}

} // namespace
