#include "engine/ui/graphics/LineGraphic.h"
#include <cmath>

namespace Engine {

namespace {

constexpr int ArcSteps = 6;
// How many half thicknesses the inside of a sharp corner may lie from its point.
constexpr float MitreLimit = 4;

Vec2 LeftOf(Vec2 direction) { return {-direction.y, direction.x}; }
Vec2 Heading(Vec2 from, Vec2 to) { return (to - from) / (to - from).Length(); }

// A strip that grows by cross-sections, and fades out over one pixel at each side.
struct Ribbon {
    MeshBuilder& mesh;
    float radius, pixel;

    void Add(Vec2 centre, Vec2 left, Vec2 right) {
        float inner = std::max(radius - pixel / 2, 0.f), outer = radius + pixel / 2;
        Color solid, clear{1, 1, 1, 0};
        uint32_t first = mesh.AddVertex({centre + left * outer, {}, clear});
        mesh.AddVertex({centre + left * inner, {}, solid});
        mesh.AddVertex({centre + right * inner, {}, solid});
        mesh.AddVertex({centre + right * outer, {}, clear});
        for (uint32_t at = first; first > 0 && at < first + 3; at++) {
            mesh.AddTriangle(at - 4, at - 3, at);
            mesh.AddTriangle(at - 3, at + 1, at);
        }
    }

    // A quarter of the way round an end, from `degrees` off the heading.
    void AddCap(Vec2 centre, Vec2 heading, float degrees) {
        for (int step = 0; step <= ArcSteps; step++) {
            float angle = Radians(degrees - 90.f * step / ArcSteps);
            Vec2 along = heading * std::cos(angle), aside = LeftOf(heading) * std::sin(angle);
            Add(centre, along + aside, along - aside);
        }
    }

    // The outside swings round while the inside stays, so that nothing is covered twice.
    void AddJoint(Vec2 centre, Vec2 before, Vec2 after) {
        float turn = std::atan2(before.x * after.y - before.y * after.x, before.x * after.x + before.y * after.y);
        auto leftAt = [&](float share) {
            return LeftOf(before) * std::cos(turn * share) - before * std::sin(turn * share);
        };
        Vec2 mitre = leftAt(0.5) / std::max(std::cos(turn / 2), 1 / MitreLimit);
        for (int step = 0; step <= ArcSteps; step++) {
            Vec2 left = leftAt(float(step) / ArcSteps);
            turn > 0 ? Add(centre, mitre, -left) : Add(centre, left, -mitre);
        }
    }
};

} // namespace

void LineGraphic::SetPoints(std::vector<Vec2> points) {
    _points = std::move(points);
    MarkVerticesDirty();
}

void LineGraphic::SetProgress(float progress) {
    _progress = Clamp01(progress);
    MarkVerticesDirty();
}

// No two neighbours in it are the same.
std::vector<Vec2> LineGraphic::DrawnPoints() const {
    if (_points.empty()) return {};
    float left = 0;
    for (size_t index = 1; index < _points.size(); index++) left += (_points[index] - _points[index - 1]).Length();
    left *= _progress;

    constexpr float Negligible = 0.01f;
    std::vector<Vec2> drawn{_points.front()};
    for (Vec2 point : _points) {
        float length = (point - drawn.back()).Length();
        if (std::min(length, left) < Negligible) continue;
        drawn.push_back(Lerp(drawn.back(), point, std::min(1.f, left / length)));
        left -= length;
    }
    return drawn;
}

void LineGraphic::BuildMesh(MeshBuilder& mesh) {
    auto points = DrawnPoints();
    if (points.size() < 2) return;
    size_t last = points.size() - 1;
    Ribbon ribbon{mesh, _thickness / 2, 1 / PixelsPerUnit()};
    ribbon.AddCap(points[0], Heading(points[0], points[1]), 180);
    for (size_t at = 1; at < last; at++)
        ribbon.AddJoint(points[at], Heading(points[at - 1], points[at]), Heading(points[at], points[at + 1]));
    ribbon.AddCap(points[last], Heading(points[last - 1], points[last]), 90);
}

} // namespace Engine
