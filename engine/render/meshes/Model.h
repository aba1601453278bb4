#pragma once
#include "engine/core/Json.h"
#include "engine/scene/Template.h"

namespace Engine {

struct ModelFile {
    Held<Template> scene;
    std::string sceneName;
    // What the file's maker has added at its top level.
    Json extras;
};

// Reads a glTF file, binary or text, that holds all its data itself. The template has an object for each node, with a
// MeshRenderer and a MeshCollider where there is a mesh, and a NodeAnimation on its root when there are clips. An
// emissive texture becomes the material's _EmissionMap. Skins, morph targets, points and lines are left out, with a
// warning. The model keeps its look: its front, glTF's +z, is our -z.
// Raises an Error for a damaged file, for one that refers to other files, and for one that unfolds into too much.
ModelFile ReadModel(std::string name, std::string_view bytes);

inline Held<Template> LoadModel(std::string name, std::string_view bytes) {
    return ReadModel(std::move(name), bytes).scene;
}

} // namespace Engine
