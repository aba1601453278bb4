#pragma once
#include "engine/render/Camera.h"

namespace Engine {

// Triangles in space. Like a texture it reaches the device only when it is first drawn.
class Mesh : public Asset {
public:
    struct Vertex {
        Vec3 position, normal;
        Vec2 uv;
    };

    // Raises an Error for an index without a vertex. Vertices without a normal get that of their triangles, whose
    // corners run clockwise seen from outside.
    Mesh(std::vector<Vertex> vertices, std::vector<uint32_t> indices);
    Mesh(const Mesh&) = delete;
    ~Mesh() override;

    // How many lengths of its direction the ray goes until it first meets a triangle, from either side.
    std::optional<float> Intersect(Ray ray) const;
    // With the program that is in use.
    void Draw();

private:
    void FillInNormals();
    void Upload();

    std::vector<Vertex> _vertices;
    std::vector<uint32_t> _indices;
    unsigned _layout = 0, _buffers[2] = {};
};

} // namespace Engine
