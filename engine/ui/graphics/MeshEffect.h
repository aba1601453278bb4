#pragma once
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

// Changes the mesh of the graphic on its object each time that is built, while it is enabled.
class MeshEffect : public Component {
public:
    virtual void ModifyMesh(MeshBuilder& mesh) = 0;

protected:
    // Call it when a setting has changed.
    void MarkVerticesDirty();
    void OnEnable() override { MarkVerticesDirty(); }
    void OnDisable() override { MarkVerticesDirty(); }
};

} // namespace Engine
