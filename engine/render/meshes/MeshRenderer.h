#pragma once
#include "engine/render/Screen.h"
#include "engine/render/meshes/Mesh.h"
#include "engine/render/meshes/Renderer.h"

namespace Engine {

// Shows a mesh to the cameras that have perspective. Its material must be of the lit shader.
class MeshRenderer : public Renderer {
public:
    const Held<Mesh>& GetMesh() const { return _mesh; }
    void SetMesh(Held<Mesh> mesh) {
        _mesh = std::move(mesh);
        Screen::Invalidate();
    }

    FIELDS_OF(Renderer, _mesh)

private:
    Held<Mesh> _mesh;
};

} // namespace Engine
