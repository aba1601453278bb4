#pragma once
#include "engine/ui/graphics/CanvasLayer.h"
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

// Fills a layer's draw list, writing over the last one. A graphic that has not changed keeps its vertices, and is not
// even copied while its place in the list is the same. Neighbours that are drawn alike become one batch.
class Batcher {
public:
    explicit Batcher(CanvasLayer& layer);
    void Run();

private:
    using Entry = CanvasLayer::Entry;
    using Scope = CanvasLayer::Scope;

    void ResolveScopes();
    void AddGraphic(const Entry& entry);
    void AddMaskShape(const Entry& entry);
    void CutHoles(const Graphic& graphic, DrawList::State state);
    void AddShape(Graphic& graphic, DrawList::State state);

    void Refresh(const Entry& entry, float opacity);
    static void Place(Graphic& graphic, Color tint, Graphic::Placed& placed);
    // It leaves the mesh's last texture in the state.
    void Append(const MeshBuilder& mesh, Graphic::Placed& placed, DrawList::State& state);
    void Write(std::span<const DrawList::Vertex> vertices, std::span<const uint32_t> indices);
    void AddBatch(const DrawList::State& state, uint32_t indexCount);

    CanvasLayer& _layer;
    DrawList& _list;
    float _pixelsPerUnit;
    uint64_t _lastRun;
    uint32_t _vertexCount = 0, _indexCount = 0;
};

} // namespace Engine
