/*
 * Keeps triangles in memory, where rays are tested against them, and copies them to the device at
 * the first Draw. The constructor checks the indices before anything reads through them; the other
 * methods rely on that and do not check again. Nothing changes the vertices after construction, so
 * one upload is enough.
 */
#include "engine/render/meshes/Mesh.h"
#include <GLES3/gl3.h>
#include <algorithm>

namespace Engine {

namespace {

// Möller and Trumbore's test.
std::optional<float> HitTriangle(Ray ray, Vec3 a, Vec3 b, Vec3 c) {
    // u and v are the weights of b and c at the hit. A ray from (0.25, 0.25, -2) along z meets the
    // triangle (0, 0, 0), (1, 0, 0), (0, 1, 0) with both at 0.25 and a distance of 2.
    Vec3 ab = b - a, ac = c - a, across = Cross(ray.direction, ac);
    float determinant = Dot(ab, across);
    // Zero means a ray parallel to the triangle, or a triangle without area. Either sign is let
    // through, which is why both sides can be hit.
    if (determinant == 0) return std::nullopt;
    Vec3 offset = ray.origin - a, up = Cross(offset, ab);
    float u = Dot(offset, across) / determinant, v = Dot(ray.direction, up) / determinant;
    float distance = Dot(ac, up) / determinant;
    return u >= 0 && v >= 0 && u + v <= 1 && distance >= 0 ? std::optional(distance) : std::nullopt;
}

} // namespace

Mesh::Mesh(std::vector<Vertex> vertices, std::vector<uint32_t> indices)
    : _vertices(std::move(vertices)), _indices(std::move(indices)) {
    if (_indices.size() % 3 || std::ranges::any_of(_indices, [&](uint32_t index) { return index >= _vertices.size(); }))
        throw Error("A mesh's triangles do not match its vertices");
    FillInNormals();
}

Mesh::~Mesh() {
    // A mesh that was not drawn has nothing on the device, so it can go without a GL context.
    if (!_layout) return;
    glDeleteVertexArrays(1, &_layout);
    glDeleteBuffers(2, _buffers);
}

void Mesh::FillInNormals() {
    std::vector<Vec3> sums(_vertices.size());
    for (size_t first = 0; first < _indices.size(); first += 3) {
        auto corner = [&](int number) { return _vertices[_indices[first + number]].position; };
        // The cross product is as long as twice the triangle's area, so larger triangles count for
        // more in a shared vertex's normal.
        Vec3 normal = Cross(corner(1) - corner(0), corner(2) - corner(0));
        for (int number : {0, 1, 2}) sums[_indices[first + number]] += normal;
    }
    for (size_t index = 0; index < _vertices.size(); index++)
        if (_vertices[index].normal == Vec3{}) _vertices[index].normal = sums[index].Normalized();
}

std::optional<float> Mesh::Intersect(Ray ray) const {
    std::optional<float> nearest;
    for (size_t first = 0; first < _indices.size(); first += 3) {
        auto corner = [&](int number) { return _vertices[_indices[first + number]].position; };
        auto distance = HitTriangle(ray, corner(0), corner(1), corner(2));
        if (distance && (!nearest || *distance < *nearest)) nearest = distance;
    }
    return nearest;
}

void Mesh::Upload() {
    glGenVertexArrays(1, &_layout);
    glGenBuffers(2, _buffers);
    glBindVertexArray(_layout);
    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBufferData(GL_ARRAY_BUFFER, std::span(_vertices).size_bytes(), _vertices.data(), GL_STATIC_DRAW);
    // The vertex array remembers this binding, so Draw has to bind only the array.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, std::span(_indices).size_bytes(), _indices.data(), GL_STATIC_DRAW);
    auto describe = [](GLuint location, int count, size_t offset) {
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(location, count, GL_FLOAT, GL_FALSE, sizeof(Vertex), reinterpret_cast<void*>(offset));
    };
    describe(0, 3, offsetof(Vertex, position));
    describe(1, 3, offsetof(Vertex, normal));
    describe(2, 2, offsetof(Vertex, uv));
}

void Mesh::Draw() {
    if (!_layout) Upload();
    glBindVertexArray(_layout);
    glDrawElements(GL_TRIANGLES, _indices.size(), GL_UNSIGNED_INT, nullptr);
}

} // namespace Engine
