/*
 * Gathers vertices and indices in two flat lists and divides the indices into sections, one for
 * each run of triangles with the same texture and blend. Use opens a section, and the triangles
 * added after it lengthen the last one. Sections therefore follow each other without gaps.
 */
#include "engine/ui/graphics/MeshBuilder.h"
#include "engine/ui/graphics/Extent.h"
#include <numeric>

namespace Engine {

void MeshBuilder::Clear() {
    _vertices.clear();
    _indices.clear();
    _sections.clear();
}

void MeshBuilder::Use(const Held<Texture>& texture, BlendMode blend) {
    // A section that got no triangles is dropped first, so Use(A), Use(B), Use(A) without
    // triangles after B carries on with A's section.
    if (!_sections.empty() && _sections.back().indexCount == 0) _sections.pop_back();
    if (!_sections.empty() && _sections.back().texture == texture && _sections.back().blend == blend) return;
    _sections.push_back({texture, blend, uint32_t(_indices.size()), 0});
}

MeshBuilder::Section& MeshBuilder::Current() {
    if (_sections.empty()) Use(nullptr);
    return _sections.back();
}

uint32_t MeshBuilder::AddVertex(const Vertex& vertex) {
    _vertices.push_back(vertex);
    return _vertices.size() - 1;
}

void MeshBuilder::AddTriangle(uint32_t a, uint32_t b, uint32_t c) {
    // Checked before anything changes, so a refused triangle leaves the mesh as it was.
    if (std::max(a, std::max(b, c)) >= _vertices.size()) throw Error("A triangle names a vertex that was not added");
    Current().indexCount += 3;
    for (uint32_t index : {a, b, c}) _indices.push_back(index);
}

void MeshBuilder::AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d) {
    uint32_t first = _vertices.size();
    // Current comes before the indices are pushed, because a section that it opens takes their
    // present number as its start.
    Current().indexCount += 6;
    for (auto* vertex : {&a, &b, &c, &d}) _vertices.push_back(*vertex);
    for (uint32_t corner : {0, 1, 2, 2, 3, 0}) _indices.push_back(first + corner);
}

void MeshBuilder::AddQuad(Rect area, Rect uv, Color color) {
    Vec2 min = area.Min(), max = area.Max(), uvMin = uv.Min(), uvMax = uv.Max();
    AddQuad({min, uvMin, color}, {{min.x, max.y}, {uvMin.x, uvMax.y}, color}, {max, uvMax, color},
            {{max.x, min.y}, {uvMax.x, uvMin.y}, color});
}

Rect MeshBuilder::Bounds() const {
    Extent extent;
    for (auto& vertex : _vertices) extent.Add(vertex.position);
    return extent.Box();
}

} // namespace Engine
