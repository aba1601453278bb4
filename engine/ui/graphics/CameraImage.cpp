/*
 * Turns points on the image into rays of the camera it shows, and resizes that camera's target
 * whenever the mesh is built, before the texture is drawn.
 */
#include "engine/ui/graphics/CameraImage.h"
#include "engine/ui/graphics/HitTest.h"
#include <cmath>

namespace Engine {

std::optional<Ray> CameraImage::RayThrough(Vec2 screenPoint) const {
    auto point = HitTest::ScreenToLocal(*GetTransform(), screenPoint);
    Rect area = LocalRect();
    if (!_camera || !point || area.width <= 0 || area.height <= 0) return std::nullopt;
    // A fraction fits a target of whatever size: 50 units into an area 200 wide is 0.25, or pixel
    // 100 of 400.
    Vec2 share{(point->x - area.x) / area.width, (point->y - area.y) / area.height};
    return _camera->RayThrough(share * _camera->PixelSize());
}

void CameraImage::BuildMesh(MeshBuilder& mesh) {
    FitTarget();
    if (GetTexture()) RawImage::BuildMesh(mesh);
}

void CameraImage::FitTarget() {
    if (!_camera) return;
    Vec2 exact = LocalRect().Size() * PixelsPerUnit();
    // One pixel is the least, so an empty rectangle still gets a target.
    Vec2 pixels{std::max(std::round(exact.x), 1.f), std::max(std::round(exact.y), 1.f)};
    if (!_camera->Target() || _camera->PixelSize() != pixels)
        _camera->SetTarget(Texture::CreateTarget(pixels.x, pixels.y));
    SetTexture(_camera->Target());
}

} // namespace Engine
