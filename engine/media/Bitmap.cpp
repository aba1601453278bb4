/*
 * Holds the limits on a picture's size and the operations that copy and scale its pixels. Cropping
 * is a paste at a negated offset, so both share one clipping rule. Resizing computes the weights
 * for columns and rows once, then blends the source pixels under each target pixel, weighted by
 * alpha.
 */
#include "engine/media/Bitmap.h"
#include "engine/core/Format.h"
#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// The source pixels along one axis that make one target pixel.
struct Taps {
    int first;
    std::vector<float> weights;
};

// Pixel centres lie at half steps. Growing 2 to 4 gives step 0.5 and radius 1, so target 1 has its
// centre at 0.25 and takes 0.75 of pixel 0 and 0.25 of pixel 1. Shrinking widens the radius so
// that no source pixel is skipped.
std::vector<Taps> TentFilter(int from, int to) {
    float step = float(from) / to, radius = std::max(step, 1.f);
    std::vector<Taps> all;
    for (int target = 0; target < to; ++target) {
        float centre = (target + 0.5f) * step - 0.5f, sum = 0;
        Taps taps{std::max(0, int(std::ceil(centre - radius)))};
        for (int source = taps.first; source < from && source < centre + radius; ++source)
            sum += taps.weights.emplace_back(1 - std::abs(source - centre) / radius);
        // Brings the sum to 1, also at the edges, where part of the tent has no pixels.
        for (float& weight : taps.weights) weight /= sum;
        all.push_back(std::move(taps));
    }
    return all;
}

struct WeightedSum {
    float r = 0, g = 0, b = 0, a = 0;

    void Add(Pixel pixel, float weight) {
        // Half opaque red and half clear gives a red of 255 at alpha 128, not a darker red.
        float cover = pixel.a * weight;
        r += pixel.r * cover, g += pixel.g * cover, b += pixel.b * cover, a += cover;
    }
    Pixel Result() const {
        auto byte = [](float value) { return uint8_t(std::min(value + 0.5f, 255.f)); };
        return a > 0 ? Pixel{byte(r / a), byte(g / a), byte(b / a), byte(a)} : Pixel{};
    }
};

} // namespace

Bitmap::Bitmap(int width, int height, Pixel fill) : _width(width), _height(height) {
    if (width < 0 || height < 0 || width > MaxSide || height > MaxSide || int64_t(width) * height > MaxPixels)
        throw Error(Format("A picture cannot be {} by {} pixels", width, height));
    _pixels.assign(size_t(width) * height, fill);
}

void Bitmap::Paste(const Bitmap& source, int x, int y) {
    int left = std::max(x, 0), right = std::min(x + source._width, _width);
    // With no common column, the addresses below would lie outside the rows.
    if (left >= right) return;
    for (int row = std::max(y, 0); row < std::min(y + source._height, _height); ++row)
        std::copy_n(&source.At(left - x, row - y), right - left, &At(left, row));
}

Bitmap Bitmap::Cropped(int x, int y, int width, int height) const {
    Bitmap part(width, height);
    part.Paste(*this, -x, -y);
    return part;
}

Bitmap Bitmap::Resized(int width, int height) const {
    Bitmap result(width, height);
    if (Empty() || result.Empty()) return result;
    auto across = TentFilter(_width, width), down = TentFilter(_height, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            WeightedSum sum;
            for (int row = down[y].first; float rowWeight : down[y].weights) {
                const Pixel* source = &At(across[x].first, row++);
                for (float weight : across[x].weights) sum.Add(*source++, weight * rowWeight);
            }
            result.At(x, y) = sum.Result();
        }
    }
    return result;
}

} // namespace Engine
