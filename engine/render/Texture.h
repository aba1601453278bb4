#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Geometry.h"
#include "engine/core/Shared.h"
#include "engine/media/Bitmap.h"

namespace Engine {

ENUM(FilterMode, Point, Bilinear)
ENUM(WrapMode, Clamp, Repeat)

struct Sampling {
    FilterMode filter = FilterMode::Bilinear;
    WrapMode wrap = WrapMode::Clamp;
    // Keeps the picture clean where it is drawn at less than half its size. Leave it off for one that often changes.
    bool mipmaps = true;
};

// A picture that can be drawn. Its coordinates run from (0, 0) at the lower left to (1, 1). The pixels go to the
// graphics device when they are first drawn, and are freed with the last holder. Any thread may make one,
// and another than the main one does all the work on the pixels at once.
class Texture : public Asset {
public:
    // Raises an Error for an empty bitmap.
    static Held<Texture> Create(Bitmap pixels, Sampling sampling = {});
    // The picture of a file; raises an Error for what is none. For the main thread another one decodes a PNG, and
    // whoever first needs its pixels waits for them.
    static Held<Texture> Decode(std::string bytes, Sampling sampling = {});
    // Clear at first: for a camera to draw into.
    static Held<Texture> CreateTarget(int width, int height);
    // Empty at first. It has one byte for each pixel, the distance from the edge of a shape: 128 on it, and 255 from
    // DistanceSpread pixels inside. Graphics draw the shape in white, with a clean edge at any magnification.
    static Held<Texture> CreateDistanceField(int width, int height);
    static constexpr int DistanceSpread = 5;
    Texture(const Texture&) = delete;
    ~Texture() override;

    int Width() const { return _width; }
    int Height() const { return _height; }
    Vec2 Size() const { return {float(_width), float(_height)}; }
    // On the graphics device, with its mipmaps.
    size_t Bytes() const;
    Sampling GetSampling() const { return _sampling; }
    void SetSampling(Sampling sampling);

    // Replaces the pixels under `patch`, whose top left corner lands on (x, y), counted from the top left.
    // Raises an Error when it does not fit.
    void Write(const Bitmap& patch, int x = 0, int y = 0);
    Bitmap ToBitmap();

    bool IsDistanceField() const { return _isDistanceField; }
    // A distance field's Write: rows of `width` bytes, from the top.
    void WriteDistances(std::span<const uint8_t> patch, int width, int x, int y);

    // For the code that talks to the device, which holds the top row first.
    void Bind(int unit);
    void DrawInto();

private:
    struct Decoding;

    Texture(int width, int height, Sampling sampling);

    unsigned Framebuffer();
    void Upload();
    void CheckFit(int width, int height, int x, int y) const;

    int _width, _height;
    Sampling _sampling;
    // Until the upload.
    Bitmap _pixels;
    std::vector<uint8_t> _distances;
    std::shared_ptr<Decoding> _decoding;
    unsigned _handle = 0, _framebuffer = 0;
    bool _samplingStale = true, _mipmapsStale = true, _isDistanceField = false;
};

} // namespace Engine
