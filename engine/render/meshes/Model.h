#pragma once
#include "engine/scene/Template.h"

namespace Engine {

// Reads a glTF file, binary or text, that holds all its data itself. The template has an object for each node, with a
// MeshRenderer and a MeshCollider where there is a mesh, and a NodeAnimation on its root when there are clips. Skins
// and morph targets are left out. The model keeps its look: its front, glTF's +z, is our -z.
// Raises an Error for a damaged file and for one that refers to other files.
Held<Template> LoadModel(std::string name, std::string_view bytes);

} // namespace Engine
