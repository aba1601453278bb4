#include "engine/render/meshes/MeshCollider.h"
#include "engine/scene/Scenes.h"

namespace Engine {

std::optional<MeshCollider::Hit> MeshCollider::Pick(Ray ray) {
    ray.direction = ray.direction.Normalized();
    std::optional<Hit> nearest;
    for (auto& collider : Scenes::FindAll<MeshCollider>()) {
        if (!collider->Enabled() || !collider->Shape) continue;
        // The direction is scaled along with the mesh, so distances stay those of the world.
        Matrix toLocal = collider->GetTransform()->LocalToWorld().Inverse();
        auto distance = collider->Shape->Intersect({toLocal.Point(ray.origin), toLocal.Direction(ray.direction)});
        if (distance && (!nearest || *distance < nearest->distance))
            nearest = {collider, ray.origin + ray.direction * *distance, *distance};
    }
    return nearest;
}

} // namespace Engine
