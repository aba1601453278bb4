#pragma once
#include "engine/ui/graphics/CanvasLayer.h"

// Keeps the layers of all canvases, and their draw lists, in step with the scene. Work is done only after a change.
namespace Engine::CanvasLayers {

// Joins the frame and the compositor; harmless again.
void Start();
// For a change of the order that is not one of the tree.
void OrderChanged();
// The layers of the present tree, by their sorting order, whatever their cameras.
const std::vector<std::unique_ptr<CanvasLayer>>& Sorted();
// Layout, meshes and draw lists.
void Update();

} // namespace Engine::CanvasLayers
