#pragma once
#include "engine/render/Camera.h"
#include "engine/ui/graphics/RawImage.h"

namespace Engine {

// Shows what a camera sees, such as a model, inside the interface. It gives the camera a target with as many pixels as
// its rectangle has on the screen.
class CameraImage : public RawImage {
public:
    // Into the camera's view, through what the image shows at that point; none without a camera.
    std::optional<Ray> RayThrough(Vec2 screenPoint) const;

    FIELDS_OF(RawImage, _camera)

protected:
    void Awake() override { FitTarget(); }
    void BuildMesh(MeshBuilder& mesh) override;

private:
    void FitTarget();

    Ref<Camera> _camera;
};

} // namespace Engine
