/*
 * Turns an outline of straight edges into bytes that tell how far each pixel centre lies inside or
 * outside it. Of finds the bounds, widens them and moves the edges so that the lower left pixel
 * centre is the origin. Samples then gathers two things from each edge, the squared distances near
 * it and the rows that it crosses. Values joins them into signed distances, so it must come after
 * all edges are noted.
 */
#include "engine/ui/text/DistanceField.h"
#include "engine/render/Texture.h"
#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// A damaged font may have outlines of any size.
constexpr float MaxExtent = 500;

// Pixel centres lie on whole numbers, with rows from the bottom.
class Samples {
public:
    // Squares start at the reach squared, so pixels far from every edge already hold the cap.
    Samples(int width, int height, float reach)
        : _width(width),
          _height(height),
          _reach(reach),
          _squares(width * height, reach * reach),
          _turns(width * height) {}

    void NoteDistances(Vec2 a, Vec2 b) {
        // The lower bound keeps the division finite for an edge without length, which then acts as
        // a point.
        float dx = b.x - a.x, dy = b.y - a.y, inverse = 1 / std::max(dx * dx + dy * dy, 1e-9f);
        int left = std::max(0, int(std::min(a.x, b.x) - _reach) + 1);
        int right = std::min(_width - 1, int(std::max(a.x, b.x) + _reach));
        int top = std::min(_height - 1, int(std::max(a.y, b.y) + _reach));
        for (int y = std::max(0, int(std::min(a.y, b.y) - _reach) + 1); y <= top; ++y) {
            float* row = &_squares[y * _width];
            for (int x = left; x <= right; ++x) {
                float px = x - a.x, py = y - a.y, along = Clamp01((px * dx + py * dy) * inverse);
                float ex = px - dx * along, ey = py - dy * along, square = ex * ex + ey * ey;
                row[x] = std::min(row[x], square);
            }
        }
    }

    // Marks the first pixel to the right of the edge in each row that it crosses.
    void NoteCrossings(Vec2 a, Vec2 b) {
        // The upper end is left out, so a corner shared by two rising edges counts once: 0 to 2
        // takes rows 0 and 1, and 2 to 5 takes 2 to 4. A level edge takes none, which also avoids
        // dividing by zero below.
        for (int y = int(std::ceil(std::min(a.y, b.y))); y < std::max(a.y, b.y); ++y) {
            int x = int(std::ceil(Lerp(a.x, b.x, (y - a.y) / (b.y - a.y))));
            _turns[y * _width + x] += b.y > a.y ? 1 : -1;
        }
    }

    std::vector<uint8_t> Values(float grow) const {
        std::vector<uint8_t> values;
        values.reserve(_squares.size());
        for (int y = _height - 1; y >= 0; --y) {
            for (int x = 0, winding = 0; x < _width; ++x) {
                // The sum of turns so far is the winding number; anything but zero is inside.
                winding += _turns[y * _width + x];
                float inside = std::sqrt(_squares[y * _width + x]) * (winding ? 1 : -1) + grow;
                values.push_back(uint8_t(255 * Clamp01(0.5f + inside / (2 * Texture::DistanceSpread)) + 0.5f));
            }
        }
        return values;
    }

private:
    int _width, _height;
    float _reach;
    std::vector<float> _squares;
    std::vector<int> _turns;
};

} // namespace

DistanceField DistanceField::Of(const std::vector<Edge>& outline, float grow) {
    if (outline.empty()) return {};
    Vec2 min = outline[0].from, max = min;
    for (auto& edge : outline) {
        for (Vec2 point : {edge.from, edge.to}) {
            min = {std::min(min.x, point.x), std::min(min.y, point.y)};
            max = {std::max(max.x, point.x), std::max(max.y, point.y)};
        }
    }
    if (max.x - min.x > MaxExtent || max.y - min.y > MaxExtent) return {};

    // Growing uses up part of the margin, so it is added to keep the full spread outside the grown
    // shape.
    float reach = Texture::DistanceSpread + grow;
    DistanceField field{.left = int(std::floor(min.x - reach)), .bottom = int(std::floor(min.y - reach))};
    field.width = int(std::ceil(max.x + reach)) - field.left;
    field.height = int(std::ceil(max.y + reach)) - field.bottom;

    Samples samples(field.width, field.height, reach);
    Vec2 firstCentre{field.left + 0.5f, field.bottom + 0.5f};
    for (auto& edge : outline) {
        samples.NoteDistances(edge.from - firstCentre, edge.to - firstCentre);
        samples.NoteCrossings(edge.from - firstCentre, edge.to - firstCentre);
    }
    field.values = samples.Values(grow);
    return field;
}

} // namespace Engine
