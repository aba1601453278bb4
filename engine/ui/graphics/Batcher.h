#pragma once
#include "engine/ui/graphics/CanvasLayer.h"
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

// Fills a layer's draw list. Graphics keep their vertices from one frame to the next, so one that has not changed
// is only copied; neighbours that are drawn alike become one batch.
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
    void Append(Graphic& graphic, std::span<const DrawList::Vertex> vertices, DrawList::State state);
    void AddBatch(const DrawList::State& state, std::span<const uint32_t> indices, uint32_t firstVertex);

    CanvasLayer& _layer;
    DrawList& _list;
    float _pixelsPerUnit;
};

} // namespace Engine
