#include "engine/core/Format.h"
#include "engine/core/Subscription.h"
#include "engine/media/Codecs.h"
#include "engine/media/Exif.h"
#include <csetjmp>
#include <cstdio>
#include <jpeglib.h>

#include <jerror.h>

namespace Engine {

namespace {

// A file can ask for thousands of passes over a large picture with a few bytes each. Common ones have ten.
constexpr int MaxScans = 100;
// A picture in passes is held whole meanwhile. One of 12 megapixels takes 75 MB.
constexpr long MaxWorkingBytes = 100 << 20;

// The library reports errors by a call that must not return, and exceptions cannot be relied on to cross it.
class JpegErrors : public jpeg_error_mgr {
public:
    JpegErrors() {
        jpeg_std_error(this);
        error_exit = Leave;
        emit_message = [](j_common_ptr codec, int) {
            auto& self = *static_cast<JpegErrors*>(codec->err);
            if (self.msg_code == JWRN_JPEG_EOF) self._isAtEnd = true;
            // Without its closing bytes a picture is whole; here it lacks some of itself.
            if (self.msg_code == JWRN_HIT_MARKER && self._isAtEnd) Leave(codec);
        };
    }

    // `step` is left by a long jump, so it must own nothing.
    template <class Step> void Run(Step step) {
        if (setjmp(_exit)) throw Error(Format("JPEG: {}", std::string_view(_message)));
        step();
    }

private:
    static void Leave(j_common_ptr codec) {
        auto& self = *static_cast<JpegErrors*>(codec->err);
        self.format_message(codec, self._message);
        std::longjmp(self._exit, 1);
    }

    std::jmp_buf _exit;
    bool _isAtEnd = false;
    char _message[JMSG_LENGTH_MAX] = {};
};

void LimitScans(j_common_ptr codec) {
    if (reinterpret_cast<j_decompress_ptr>(codec)->input_scan_number > MaxScans) ERREXIT(codec, JERR_BAD_SCAN_SCRIPT);
}

constexpr int ExifMarker = JPEG_APP0 + 1;

int OrientationOf(const jpeg_decompress_struct& codec) {
    for (auto* marker = codec.marker_list; marker; marker = marker->next)
        if (auto found = Exif::Orientation({reinterpret_cast<const char*>(marker->data), marker->data_length}))
            return *found;
    return Exif::Upright;
}

// The pixels hold cyan, magenta, yellow and black. Most programs store them inverted, and mark the file so.
void ConvertInks(Bitmap& bitmap, bool inverted) {
    auto light = [&](uint8_t ink) { return inverted ? ink : 255 - ink; };
    for (Pixel& pixel : bitmap.Pixels()) {
        auto channel = [&](uint8_t ink) { return uint8_t(light(ink) * light(pixel.a) / 255); };
        pixel = {channel(pixel.r), channel(pixel.g), channel(pixel.b), 255};
    }
}

} // namespace

Bitmap Detail::DecodeJpeg(std::string_view bytes, PictureFit fit) {
    JpegErrors errors;
    jpeg_progress_mgr progress{.progress_monitor = LimitScans};
    jpeg_decompress_struct codec{.err = &errors};
    Subscription cleanUp([&] { jpeg_destroy_decompress(&codec); });
    errors.Run([&] {
        jpeg_create_decompress(&codec);
        codec.progress = &progress;
        codec.mem->max_memory_to_use = MaxWorkingBytes;
        jpeg_mem_src(&codec, reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size());
        jpeg_save_markers(&codec, ExifMarker, 0xFFFF);
        jpeg_read_header(&codec, true);
    });
    codec.scale_num = 1;
    codec.scale_denom = Reduction(int(codec.image_width), int(codec.image_height), fit);
    errors.Run([&] { jpeg_calc_output_dimensions(&codec); });
    Bitmap bitmap(int(codec.output_width), int(codec.output_height));
    bool inInks = codec.out_color_space == JCS_CMYK;
    errors.Run([&] {
        if (!inInks) codec.out_color_space = JCS_EXT_RGBA;
        jpeg_start_decompress(&codec);
        while (codec.output_scanline < codec.output_height) {
            JSAMPROW row = &bitmap.At(0, int(codec.output_scanline)).r;
            jpeg_read_scanlines(&codec, &row, 1);
        }
    });
    if (inInks) ConvertInks(bitmap, codec.saw_Adobe_marker);
    return Exif::TurnUpright(std::move(bitmap), OrientationOf(codec));
}

std::string EncodeJpeg(const Bitmap& bitmap, int quality) {
    if (bitmap.Empty()) throw Error("The picture is empty");
    JpegErrors errors;
    jpeg_compress_struct codec{.err = &errors};
    uint8_t* bytes = nullptr;
    unsigned long size = 0;
    Subscription cleanUp([&] {
        jpeg_destroy_compress(&codec);
        std::free(bytes);
    });
    errors.Run([&] {
        jpeg_create_compress(&codec);
        jpeg_mem_dest(&codec, &bytes, &size);
        codec.image_width = bitmap.Width();
        codec.image_height = bitmap.Height();
        codec.input_components = 4;
        codec.in_color_space = JCS_EXT_RGBA;
        jpeg_set_defaults(&codec);
        jpeg_set_quality(&codec, quality, true);
        jpeg_start_compress(&codec, true);
        for (int y = 0; y < bitmap.Height(); ++y) {
            auto* row = const_cast<JSAMPROW>(&bitmap.At(0, y).r);
            jpeg_write_scanlines(&codec, &row, 1);
        }
        jpeg_finish_compress(&codec);
    });
    return {reinterpret_cast<const char*>(bytes), size};
}

} // namespace Engine
