#pragma once
#include "engine/core/Color.h"
#include "engine/render/Texture.h"
#include <span>

namespace Engine {

struct Vertex {
    // In the graphic's own space.
    Vec2 position;
    Vec2 uv;
    // The graphic's colour is multiplied in later.
    Color color;
};

ENUM(BlendMode, Normal, Additive)

// The triangles of one graphic, drawn in the order in which they were added, whichever way they face.
class MeshBuilder {
public:
    struct Section {
        Held<Texture> texture;
        BlendMode blend;
        uint32_t firstIndex, indexCount;
    };

    void Clear();
    // For the triangles that follow. Without a texture they are plain colour, as they are at first.
    void Use(const Held<Texture>& texture, BlendMode blend = BlendMode::Normal);
    // Answers its index.
    uint32_t AddVertex(const Vertex& vertex);
    void AddTriangle(uint32_t a, uint32_t b, uint32_t c);
    // The corners go round the quad.
    void AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d);
    // Its vertices are lower left, upper left, upper right, lower right.
    void AddQuad(Rect area, Rect uv, Color color = {});

    std::span<Vertex> Vertices() { return _vertices; }
    std::span<const Vertex> Vertices() const { return _vertices; }
    std::span<const uint32_t> Indices() const { return _indices; }
    std::span<const Section> Sections() const { return _sections; }
    // Around all vertices.
    Rect Bounds() const;

private:
    Section& Current();

    std::vector<Vertex> _vertices;
    std::vector<uint32_t> _indices;
    std::vector<Section> _sections;
};

} // namespace Engine
