/*
 * Reads and writes PNG through libpng, by two different interfaces. Writing uses the simple one,
 * whose failures come back as a return value and a message. Reading uses the full one: PngReader
 * feeds it from the bytes in memory, has every kind of pixel turned into RGBA of 8 bits, and turns
 * its long jumps into an Error. PngSize needs neither and takes the size straight from the header.
 */
#include "engine/core/Format.h"
#include "engine/media/Codecs.h"
#include <png.h>

namespace Engine {

namespace {

struct PngImage : png_image {
    PngImage() : png_image{.version = PNG_IMAGE_VERSION} {}
    ~PngImage() { png_image_free(this); }

    void Check(int succeeded) const {
        if (!succeeded) throw Error(Format("PNG: {}", std::string_view(message)));
    }
};

// The library's simple reader garbles interlaced pictures of 16 bits. Its full one reports errors by a long jump.
class PngReader {
public:
    // The library keeps this address for its callbacks, so the reader must stay where it is while
    // it reads.
    explicit PngReader(std::string_view bytes) : _rest(bytes) { png_set_read_fn(_png, this, Supply); }
    ~PngReader() { png_destroy_read_struct(&_png, &_info, nullptr); }

    Bitmap Read() {
        Run([&] { ReadHeader(); });
        // The bitmap and the rows are made between the two steps, not inside one, because a long
        // jump would skip their destructors.
        Bitmap bitmap(int(png_get_image_width(_png, _info)), int(png_get_image_height(_png, _info)));
        std::vector<png_bytep> rows;
        for (int y = 0; y < bitmap.Height(); ++y) rows.push_back(&bitmap.At(0, y).r);
        Run([&] { png_read_image(_png, rows.data()); });
        return bitmap;
    }

private:
    // `step` is left by a long jump, so it must own nothing.
    template <class Step> void Run(Step step) {
        // Each step sets its own place to return to, since a jump into a function that has already
        // returned is undefined. Leave has stored the message by then.
        if (setjmp(png_jmpbuf(_png))) throw Error(Format("PNG: {}", _message));
        step();
    }

    void ReadHeader() {
        png_set_benign_errors(_png, true);
        // Packed texts can be a thousand times as long as they look, and nobody reads them.
        constexpr png_byte PackedTexts[] = "zTXt\0iTXt";
        // This has to come before png_read_info, which already reads such chunks. The list is two
        // names of five bytes, the second ended by the literal's own zero.
        png_set_keep_unknown_chunks(_png, PNG_HANDLE_CHUNK_NEVER, PackedTexts, 2);
        png_read_info(_png, _info);
        png_set_alpha_mode(_png, PNG_ALPHA_PNG, PNG_DEFAULT_sRGB);
        // From here on palettes, greys, 16 bits and missing alpha all become four bytes a pixel,
        // as the rows of the bitmap expect. Alpha of 255 is added only where the file has none.
        png_set_expand(_png);
        png_set_scale_16(_png);
        png_set_gray_to_rgb(_png);
        png_set_add_alpha(_png, 255, PNG_FILLER_AFTER);
        png_set_interlace_handling(_png);
    }

    static void Supply(png_structp png, png_bytep into, size_t size) {
        auto& rest = static_cast<PngReader*>(png_get_io_ptr(png))->_rest;
        // png_error does not return: it ends in Leave, so nothing is copied beyond the data.
        if (size > rest.size()) png_error(png, "The data ends too soon");
        rest.remove_prefix(rest.copy(reinterpret_cast<char*>(into), size));
    }

    static void Leave(png_structp png, const char* message) {
        static_cast<PngReader*>(png_get_error_ptr(png))->_message = message;
        png_longjmp(png, 1);
    }

    std::string_view _rest;
    std::string _message;
    png_structp _png = png_create_read_struct(PNG_LIBPNG_VER_STRING, this, Leave, [](png_structp, const char*) {});
    // Needs `_png`, so it must be declared after it.
    png_infop _info = png_create_info_struct(_png);
};

} // namespace

std::optional<PictureSize> PngSize(std::string_view bytes) {
    constexpr std::string_view End("IEND\xAE\x42\x60\x82");
    // Signature 8, header chunk 25, an empty data chunk 12 and the closing one 12. It also keeps
    // the reads below within the bytes.
    constexpr size_t SmallestFile = 57;
    bool isWhole = bytes.size() >= SmallestFile && bytes.ends_with(End);
    if (!isWhole || DetectPictureFormat(bytes) != PictureFormat::Png) return std::nullopt;
    auto number = [&](size_t at) {
        return int(uint8_t(bytes[at]) << 24 | uint8_t(bytes[at + 1]) << 16 | uint8_t(bytes[at + 2]) << 8 |
                   uint8_t(bytes[at + 3]));
    };
    // The width follows 8 bytes of signature, 4 of length and 4 of name; the height comes next.
    return PictureSize{number(16), number(20)};
}

Bitmap Detail::DecodePng(std::string_view bytes) { return PngReader(bytes).Read(); }

std::string EncodePng(const Bitmap& bitmap) {
    if (bitmap.Empty()) throw Error("The picture is empty");
    PngImage image;
    image.width = bitmap.Width();
    image.height = bitmap.Height();
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    // An upper bound, so one call is enough. The call then sets the true size, to which the string
    // is cut.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string bytes(size, 0);
    image.Check(png_image_write_to_memory(&image, bytes.data(), &size, false, bitmap.Bytes(), 0, nullptr));
    return bytes.substr(0, size);
}

} // namespace Engine
