#pragma once
#include "engine/render/meshes/Mesh.h"

namespace Engine {

// Lets rays find its object while it is enabled, whether that is drawn or not.
class MeshCollider : public Component {
public:
    struct Hit {
        Ref<MeshCollider> collider;
        Vec3 point;
        float distance;
    };

    // The nearest in the whole scene, however far.
    static std::optional<Hit> Pick(Ray ray);

    Held<Mesh> Shape;
    FIELDS(Shape)
};

} // namespace Engine
