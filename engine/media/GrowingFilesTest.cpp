/*
 * Builds files of less than half a megabyte that ask for far more memory once decoded, and checks
 * how much heap the decoders take for them. The helpers let the codec libraries write a tiny file,
 * or spell out the bytes, and then repeat a part or overwrite a size. An Error is as good an
 * outcome as a result there, since only the memory counts. The other tests check that whole songs
 * and large photos still come out right.
 */
#include "engine/core/Error.h"
#include "engine/media/AudioClip.h"
#include "engine/media/Pictures.h"
#include "engine/media/SvgaMovie.h"
#include "engine/testing/Folders.h"
#include "engine/testing/HeapWatch.h"
#include <fstream>
#include <gtest/gtest.h>
#include <jpeglib.h>
#include <png.h>
#include <sndfile.h>
#include <sstream>

using namespace Engine;
using namespace std::string_literals;

namespace {

std::string Repeated(std::string_view part, int times) {
    std::string all;
    while (times-- > 0) all += part;
    return all;
}

// Fifty packed texts of 7 MB each.
std::string PngOfTexts() {
    std::string title = "Note", text(7'000'000, ' '), bytes;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    auto append = [](png_structp png, png_bytep data, size_t size) {
        static_cast<std::string*>(png_get_io_ptr(png))->append(data, data + size);
    };
    png_set_write_fn(png, &bytes, append, nullptr);
    png_set_IHDR(png, info, 1, 1, 8, PNG_COLOR_TYPE_GRAY, PNG_INTERLACE_NONE, 0, 0);
    png_text note{.compression = PNG_TEXT_COMPRESSION_zTXt, .key = title.data(), .text = text.data()};
    png_set_text(png, info, &note, 1);
    png_write_info(png, info);
    png_write_row(png, reinterpret_cast<png_const_bytep>("x"));
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);

    // A chunk begins with four bytes of length before its name, so the slice runs from one length
    // to the next and takes the checksum along. Copies of it are valid as they stand.
    size_t begin = bytes.find("zTXt") - 4, end = bytes.find("IDAT") - 4;
    return bytes.insert(end, Repeated(bytes.substr(begin, end - begin), 49));
}

// Frames of one pixel, each on a canvas of 7 million.
std::string GifOfLargeFrames() {
    // Both sides are 0x0AA4, or 2724, which makes 7,420,176 pixels. One such canvas is within
    // AnimatedPicture::MaxPixels, but sixty at four bytes a pixel would take 1.8 GB.
    std::string header = "GIF89a\xA4\x0A\xA4\x0A\x80\0\0"s + std::string(6, 'x');
    return header + Repeated("\x2c\0\0\0\0\1\0\1\0\0\2\2\x44\1\0"s, 60);
}

// It is sent in passes, so the decoder must hold it whole. The header lies about its size.
std::string JpegInPasses() {
    jpeg_error_mgr errors;
    jpeg_compress_struct codec{.err = jpeg_std_error(&errors)};
    jpeg_create_compress(&codec);
    uint8_t buffer[4000], row[3] = {}, *bytes = buffer, *pixels = row;
    unsigned long size = sizeof buffer;
    jpeg_mem_dest(&codec, &bytes, &size);
    codec.image_width = codec.image_height = 1;
    codec.input_components = 3;
    codec.in_color_space = JCS_RGB;
    jpeg_set_defaults(&codec);
    jpeg_simple_progression(&codec);
    jpeg_start_compress(&codec, true);
    jpeg_write_scanlines(&codec, &pixels, 1);
    jpeg_finish_compress(&codec);
    jpeg_destroy_compress(&codec);
    std::string file(bytes, bytes + size);
    // Height and width come after two bytes of marker, two of length and one of precision. Both
    // become 0x1F00, or 7936: 63 million pixels, just under the 67 million that Detail::Reduction
    // lets pass.
    return file.replace(file.find("\xff\xc2") + 5, 4, "\x1f\x00\x1f\x00"s);
}

std::string WebPOfLargeSize() {
    std::string file = EncodeWebP({{{Bitmap(8, 8)}}});
    // Behind the name are four bytes of length and one of signature, then 14 bits each for width
    // and height, less one. The 24 set bits make 16384 by 1024, twice AnimatedPicture::MaxPixels.
    return file.replace(file.find("VP8L") + 9, 3, "\xff\xff\xff");
}

std::string Silence(int minutes) {
    Testing::TempFolder folder;
    std::string path = folder / "silence.flac";
    SF_INFO info{.samplerate = 44100, .channels = 2, .format = SF_FORMAT_FLAC | SF_FORMAT_PCM_16};
    SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
    std::vector<int16_t> second(44100 * 2);
    // The count is in frames of two samples. Thirteen minutes come to 137 MB of stereo samples,
    // more than the test allows.
    for (int seconds = 0; seconds < 60 * minutes; ++seconds) sf_writef_short(file, second.data(), 44100);
    sf_close(file);
    std::ostringstream bytes;
    bytes << std::ifstream(path, std::ios::binary).rdbuf();
    return bytes.str();
}

TEST(GrowingFiles, ASmallFileTakesNoMoreMemoryThanAPhoneCanSpare) {
    constexpr int64_t Megabyte = 1 << 20;
    // A plain pointer to the function would lose its default fit, so it could not be called with
    // the bytes alone.
    auto picture = [](const std::string& bytes) { DecodeAnimatedPicture(bytes); };
    struct {
        const char* name;
        std::string bytes;
        std::function<void(const std::string&)> read;
    } files[] = {{"PNG with texts", PngOfTexts(), picture},
                 {"GIF with large frames", GifOfLargeFrames(), picture},
                 {"JPEG in passes", JpegInPasses(), picture},
                 {"WebP", WebPOfLargeSize(), picture},
                 {"SVGA", Repeated("\x22\0"s, 100'000), Svga::ReadMessage},
                 {"FLAC", Silence(13), AudioClip::Decode}};
    for (auto& [name, bytes, read] : files) {
        EXPECT_LT(bytes.size(), Megabyte / 2) << name;
        Testing::HeapWatch heap;
        try {
            read(bytes);
        } catch (const Error&) {
        }
        EXPECT_LT(heap.MostBytes(), 100 * Megabyte) << name;
    }
}

TEST(GrowingFiles, AWholeSongIsStillASoundAndALongOneIsMono) {
    for (auto [minutes, channels] : {std::pair(5, 2), std::pair(12, 1)}) {
        auto song = AudioClip::Decode(Silence(minutes));
        EXPECT_EQ(song->Length(), 60 * minutes);
        EXPECT_EQ(song->Channels(), channels);
    }
}

TEST(GrowingFiles, ALargePhotoIsHadSmallForLittle) {
    Bitmap photo(4000, 3000, {0, 0, 255, 255});
    // The middle square spans columns 500 to 3499, so the red strip fills its left third. At 128
    // pixels the edge falls at 42.7, between the columns 40 and 46 looked at below.
    photo.Paste(Bitmap(1000, 3000, {255, 0, 0, 255}), 500, 0);
    for (auto& bytes : {EncodeJpeg(photo), EncodePng(photo)}) {
        Bitmap portrait = DecodePicture(bytes, {.maxSide = 128, .isSquare = true});
        EXPECT_EQ(std::pair(portrait.Width(), portrait.Height()), std::pair(128, 128));
        EXPECT_GT(portrait.At(40, 64).r, 250);
        EXPECT_GT(portrait.At(46, 64).b, 250);
        EXPECT_EQ(DecodePicture(bytes, {.maxSide = 2048}).Height(), 1536);
    }
    std::string jpeg = EncodeJpeg(photo);
    Testing::HeapWatch heap;
    DecodePicture(jpeg, {.maxSide = 128, .isSquare = true});
    // Decoded at an eighth, the photo is 500 by 375 pixels or 750 kB; at full size it would be 48
    // MB.
    EXPECT_LT(heap.MostBytes(), 2 << 20);
}

} // namespace
