/*
 * Lists the renderer's component types in one TypeList, which is built at the first call and then
 * handed out by reference.
 */
#include "engine/render/RenderTypes.h"
#include "engine/render/Camera.h"
#include "engine/render/meshes/Light.h"
#include "engine/render/meshes/MeshCollider.h"
#include "engine/render/meshes/MeshRenderer.h"
#include "engine/render/meshes/NodeAnimation.h"

namespace Engine {

const TypeList& RenderTypes() {
    static const TypeList types{
        Types<Camera, Light, MeshRenderer, MeshCollider, NodeAnimation>(),
    };
    return types;
}

} // namespace Engine
