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

} // namespace

Bitmap Detail::DecodePng(std::string_view bytes) {
    PngImage image;
    image.Check(png_image_begin_read_from_memory(&image, bytes.data(), bytes.size()));
    image.format = PNG_FORMAT_RGBA;
    image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
    Bitmap bitmap(int(image.width), int(image.height));
    image.Check(png_image_finish_read(&image, nullptr, bitmap.Bytes(), 0, nullptr));
    return bitmap;
}

std::string EncodePng(const Bitmap& bitmap) {
    if (bitmap.Empty()) throw Error("The picture is empty");
    PngImage image;
    image.width = bitmap.Width();
    image.height = bitmap.Height();
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string bytes(size, 0);
    image.Check(png_image_write_to_memory(&image, bytes.data(), &size, false, bitmap.Bytes(), 0, nullptr));
    return bytes.substr(0, size);
}

} // namespace Engine
