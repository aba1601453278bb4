#include "engine/render/RenderTypes.h"
#include "engine/render/Camera.h"
#include "engine/render/meshes/Light.h"
#include "engine/render/meshes/MeshCollider.h"
#include "engine/render/meshes/MeshRenderer.h"
#include "engine/render/meshes/NodeAnimation.h"

namespace Engine {

const TypeList& RenderTypes() {
    static const TypeList types{Declare<Camera>(), Declare<Light>(), Declare<MeshRenderer>(), Declare<MeshCollider>(),
                                Declare<NodeAnimation>()};
    return types;
}

} // namespace Engine
