#pragma once
#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

// sRGB, not multiplied by its alpha.
struct Pixel {
    uint8_t r = 0, g = 0, b = 0, a = 0;

    bool operator==(const Pixel&) const = default;
};

// A picture in memory: RGBA8, rows from the top, no gaps between rows. Any thread may use its own.
class Bitmap {
public:
    static constexpr int MaxSide = 1 << 15;
    // 64 MB, which a phone can spare for one picture. A photo of 12 megapixels fits.
    static constexpr int64_t MaxPixels = 1 << 24;

    Bitmap() = default;
    // Raises an Error for a negative size and for one beyond the limits above.
    Bitmap(int width, int height, Pixel fill = {});

    int Width() const { return _width; }
    int Height() const { return _height; }
    bool Empty() const { return _pixels.empty(); }

    // Not checked.
    Pixel& At(int x, int y) { return _pixels[size_t(y) * _width + x]; }
    const Pixel& At(int x, int y) const { return _pixels[size_t(y) * _width + x]; }
    std::span<Pixel> Pixels() { return _pixels; }
    std::span<const Pixel> Pixels() const { return _pixels; }
    uint8_t* Bytes() { return reinterpret_cast<uint8_t*>(_pixels.data()); }
    const uint8_t* Bytes() const { return reinterpret_cast<const uint8_t*>(_pixels.data()); }

    // Replaces the pixels under `source`, whose top left corner lands on (x, y). What falls outside is left out.
    void Paste(const Bitmap& source, int x, int y);
    // What lies outside the bitmap comes out clear.
    Bitmap Cropped(int x, int y, int width, int height) const;
    // Averages when it shrinks and interpolates when it grows; clear pixels lend no colour.
    Bitmap Resized(int width, int height) const;

    bool operator==(const Bitmap&) const = default;

private:
    int _width = 0, _height = 0;
    std::vector<Pixel> _pixels;
};

} // namespace Engine
