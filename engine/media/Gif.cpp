/*
 * Reads and writes animated GIFs through giflib, in memory. The reader takes extensions and images
 * in file order: an extension may set the loop count or the control for the next image, and an
 * image is drawn over what the previous ones left and stored as a full picture. The writer maps
 * the pixels to one fixed palette and writes whole frames. Both turn library errors into
 * exceptions.
 */
#include "engine/core/Format.h"
#include "engine/core/Subscription.h"
#include "engine/media/Codecs.h"
#include <algorithm>
#include <cstring>
#include <gif_lib.h>

namespace Engine {

namespace {

constexpr std::string_view LoopExtension = "NETSCAPE2.0";

[[noreturn]] void ThrowGifError(int code) {
    const char* text = GifErrorString(code);
    throw Error(Format("GIF: {}", text ? text : "the file is damaged"));
}

void Check(const GifFileType* file, int result) {
    if (result == GIF_ERROR) ThrowGifError(file->Error);
}

// Reads record by record, so that no more is ever held than the limits allow.
class GifReader {
public:
    // giflib keeps the address of _unread and already reads the header here, so the reader must
    // not be copied or moved.
    GifReader(std::string_view bytes, PictureFit fit) : _unread(bytes), _fit(fit) {
        int error = 0;
        _file = DGifOpen(&_unread, Read, &error);
        if (!_file) ThrowGifError(error);
    }
    ~GifReader() { DGifCloseFile(_file, nullptr); }

    AnimatedPicture ReadFrames(size_t maxFrames) {
        _canvas = Detail::Canvas(_file->SWidth, _file->SHeight);
        // Some writers leave out the closing record.
        while (_mayGrow && _picture.frames.size() < maxFrames && !_unread.empty()) {
            GifRecordType record;
            Check(_file, DGifGetRecordType(_file, &record));
            if (record == TERMINATE_RECORD_TYPE) break;
            record == IMAGE_DESC_RECORD_TYPE ? ReadFrame() : ReadExtension();
        }
        Detail::CheckFrames(_picture);
        return std::move(_picture);
    }

private:
    static constexpr GraphicsControlBlock NoControl{.TransparentColor = NO_TRANSPARENT_COLOR};

    static int Read(GifFileType* file, GifByteType* into, int wanted) {
        auto& unread = *static_cast<std::string_view*>(file->UserData);
        size_t count = unread.copy(reinterpret_cast<char*>(into), wanted);
        unread.remove_prefix(count);
        return int(count);
    }

    // A block's first byte is its length.
    void ReadExtension() {
        int kind;
        GifByteType* block;
        Check(_file, DGifGetExtension(_file, &kind, &block));
        if (block && kind == GRAPHICS_EXT_FUNC_CODE) DGifExtensionToGCB(block[0], block + 1, &_control);
        bool loops = block && kind == APPLICATION_EXT_FUNC_CODE &&
                     std::string_view(reinterpret_cast<char*>(block + 1), block[0]) == LoopExtension;
        // Runs through all sub-blocks even when none is of use, since the next record begins after
        // the last one.
        while (block) {
            Check(_file, DGifGetExtensionNext(_file, &block));
            if (!loops || !block || block[0] != 3) continue;
            // The repeats follow an identifying byte, low byte first, and do not count the first
            // showing: 3, 1, 4, 0 means 4 repeats and 5 plays. Zero repeats means forever, which
            // is 0 plays.
            int repeats = block[2] | block[3] << 8;
            _picture.plays = repeats ? repeats + 1 : 0;
        }
    }

    void ReadFrame() {
        // Unlike DGifGetImageDesc, this keeps no list of all frames, which it would copy for each new one.
        Check(_file, DGifGetImageHeader(_file));
        const GifImageDesc& area = _file->Image;
        if (area.Width > _canvas.Width() || area.Height > _canvas.Height())
            throw Error("GIF: a frame is larger than the picture");
        Bitmap shown = _canvas;
        if (area.Interlace) {
            // Interlaced rows are stored in four passes: 0, 8, 16, then 4, 12, then 2, 6, 10, then
            // 1, 3, 5 and so on.
            for (auto [first, step] : {std::pair(0, 8), {4, 8}, {2, 4}, {1, 2}}) DrawRows(shown, first, step);
        } else {
            DrawRows(shown, 0, 1);
        }
        // Decides what the next frame is drawn on: the canvas as it was, the frame just drawn, or
        // that frame with its area cleared. This must come before shown is moved away.
        if (_control.DisposalMode != DISPOSE_PREVIOUS) _canvas = shown;
        if (_control.DisposalMode == DISPOSE_BACKGROUND)
            _canvas.Paste(Bitmap(area.Width, area.Height), area.Left, area.Top);
        _mayGrow = Detail::AddFrame(_picture, std::move(shown), _control.DelayTime * 10, _fit);
        // A control holds for one image, so a later image without one must not inherit its
        // transparency or delay.
        _control = NoControl;
    }

    void DrawRows(Bitmap& target, int first, int step) {
        const GifImageDesc& area = _file->Image;
        const ColorMapObject* palette = area.ColorMap ? area.ColorMap : _file->SColorMap;
        if (!palette || area.Width == 0) throw Error("GIF: a frame has no colours or no width");
        std::vector<GifPixelType> indices(area.Width);
        for (int row = first; row < area.Height; row += step) {
            Check(_file, DGifGetLine(_file, indices.data(), area.Width));
            // The row has been read all the same, since rows come in sequence and the data of the
            // whole image must be consumed.
            if (area.Top + row >= target.Height()) continue;
            for (int column = 0; column < std::min(area.Width, target.Width() - area.Left); ++column) {
                int index = indices[column];
                if (index == _control.TransparentColor || index >= palette->ColorCount) continue;
                auto [red, green, blue] = palette->Colors[index];
                target.At(area.Left + column, area.Top + row) = {red, green, blue, 255};
            }
        }
    }

    std::string_view _unread;
    PictureFit _fit;
    GifFileType* _file;
    GraphicsControlBlock _control = NoControl;
    Bitmap _canvas;
    AnimatedPicture _picture{.plays = 1};
    bool _mayGrow = true;
};

// The palette has six levels of each channel, then the clear colour.
constexpr int LevelStep = 51, ClearIndex = 216;

// Rounds to the nearest multiple of 51: 128 gives (128 + 25) / 51 = 3, which is shown as 153.
// White is 5 * 36 + 5 * 6 + 5 = 215, just below the clear index. Alpha is cut at half, as GIF has
// no partial transparency.
GifPixelType PaletteIndex(Pixel pixel) {
    auto level = [](int channel) { return (channel + LevelStep / 2) / LevelStep; };
    return pixel.a < 128 ? ClearIndex : level(pixel.r) * 36 + level(pixel.g) * 6 + level(pixel.b);
}

void WriteHeader(GifFileType* file, const Bitmap& first, int plays) {
    GifColorType colors[256] = {};
    for (int index = 0; index < ClearIndex; ++index) {
        // The inverse of PaletteIndex: entry 100 has levels 2, 4 and 4, hence 102, 204 and 204.
        auto channel = [](int level) { return GifByteType(level % 6 * LevelStep); };
        colors[index] = {channel(index / 36), channel(index / 6), channel(index)};
    }
    ColorMapObject palette{.ColorCount = 256, .BitsPerPixel = 8, .Colors = colors};
    EGifSetGifVersion(file, true);
    Check(file, EGifPutScreenDesc(file, first.Width(), first.Height(), 8, ClearIndex, &palette));
    if (plays == 1) return;
    // Zero plays stays 0, which means forever; 5 plays are written as 4 repeats, as ReadExtension
    // expects.
    int repeats = std::max(plays - 1, 0);
    GifByteType loop[] = {1, GifByteType(repeats), GifByteType(repeats >> 8)};
    Check(file, EGifPutExtensionLeader(file, APPLICATION_EXT_FUNC_CODE));
    Check(file, EGifPutExtensionBlock(file, LoopExtension.size(), LoopExtension.data()));
    Check(file, EGifPutExtensionBlock(file, sizeof loop, loop));
    Check(file, EGifPutExtensionTrailer(file));
}

void WriteFrame(GifFileType* file, const AnimatedPicture::Frame& frame) {
    // Clear pixels let the picture below show through, so a frame is cleared away before the next.
    // Delays are cut to hundredths of a second: 45 ms becomes 4.
    GraphicsControlBlock control{
        .DisposalMode = DISPOSE_BACKGROUND, .DelayTime = frame.delayMilliseconds / 10, .TransparentColor = ClearIndex};
    GifByteType block[4];
    Check(file, EGifPutExtension(file, GRAPHICS_EXT_FUNC_CODE, int(EGifGCBToExtension(&control, block)), block));
    Check(file, EGifPutImageDesc(file, 0, 0, frame.bitmap.Width(), frame.bitmap.Height(), false, nullptr));
    std::vector<GifPixelType> indices;
    for (Pixel pixel : frame.bitmap.Pixels()) indices.push_back(PaletteIndex(pixel));
    Check(file, EGifPutLine(file, indices.data(), int(indices.size())));
}

int Append(GifFileType* file, const GifByteType* bytes, int count) {
    static_cast<std::string*>(file->UserData)->append(reinterpret_cast<const char*>(bytes), count);
    return count;
}

} // namespace

AnimatedPicture Detail::DecodeGif(std::string_view bytes, size_t maxFrames, PictureFit fit) {
    return GifReader(bytes, fit).ReadFrames(maxFrames);
}

std::string EncodeGif(const AnimatedPicture& picture) {
    const Bitmap& first = Detail::CheckFrames(picture);
    std::string bytes;
    int error = 0;
    GifFileType* file = EGifOpen(&bytes, Append, &error);
    if (!file) ThrowGifError(error);
    Subscription closing([&] { EGifCloseFile(file, nullptr); });
    WriteHeader(file, first, picture.plays);
    for (auto& frame : picture.frames) WriteFrame(file, frame);
    // Closing writes the record that ends the GIF, so it has to happen before the string is
    // returned.
    closing.Dispose();
    return bytes;
}

} // namespace Engine
