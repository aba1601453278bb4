/*
 * Turns between world points, screen pixels and the device's cube, and keeps the enabled cameras
 * in one list that All sorts by depth. The conversions rest on HalfView, half of what is seen in
 * world units, and on Pose, the camera's place and turn. The setters here invalidate the screen,
 * so that the next Present draws.
 */
#include "engine/render/Camera.h"
#include "engine/render/Compositor.h"
#include "engine/render/Screen.h"
#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

std::vector<Camera*>& EnabledCameras() {
    // Allocated and not deleted, so a camera that is disabled while the program's statics are
    // destroyed still finds the list.
    static auto& cameras = *new std::vector<Camera*>;
    return cameras;
}

// A camera's own scale does not count.
Matrix Pose(const Transform& transform) {
    return Matrix::Compose(transform.Position(), transform.Rotation(), Vec3::All(1));
}

} // namespace

std::vector<Ref<Camera>> Camera::All() {
    std::vector<Ref<Camera>> cameras;
    for (auto* camera : EnabledCameras()) {
        if (camera->IsDestroyed()) continue;
        auto depthOf = [](const Ref<Camera>& other) { return other->_depth; };
        // An upper bound puts a camera after others of the same depth: of the depths 1, 0, 1 the 0
        // comes first, and the two 1s stay in the order in which they were enabled.
        cameras.insert(std::ranges::upper_bound(cameras, camera->_depth, {}, depthOf), camera);
    }
    return cameras;
}

Ref<Camera> Camera::Main() {
    for (auto& camera : All())
        if (!camera->_target) return camera;
    return nullptr;
}

void Camera::OnEnable() { EnabledCameras().push_back(this); }
void Camera::OnDisable() { std::erase(EnabledCameras(), this); }

void Camera::SetDepth(int depth) {
    _depth = depth;
    Screen::Invalidate();
}

void Camera::SetBackground(std::optional<Color> background) {
    _background = background;
    Screen::Invalidate();
}

void Camera::SetPerspective(bool perspective) {
    _perspective = perspective;
    Screen::Invalidate();
}

void Camera::SetTarget(Held<Texture> target) {
    _target = std::move(target);
    Screen::Invalidate();
}

Vec2 Camera::PixelSize() const { return _target ? _target->Size() : Screen::Size(); }

// With perspective: one unit ahead.
Vec2 Camera::HalfView() const {
    float height = _perspective ? std::tan(Radians(_fieldOfView / 2)) : _orthographicSize;
    Vec2 pixels = PixelSize();
    // With 750 x 1624 pixels and an orthographic size of 8.12, half the width is 8.12 * 750 / 1624
    // = 3.75.
    return {height * pixels.x / pixels.y, height};
}

Vec2 Camera::WorldToScreen(Vec3 worldPoint) const {
    Vec3 seen = Pose(*GetTransform()).Inverse().Point(worldPoint);
    // With perspective the view widens with the distance, so the extent one unit ahead is
    // multiplied by the depth.
    Vec2 half = HalfView() * (_perspective ? seen.z : 1);
    return Vec2{seen.x / half.x + 1, seen.y / half.y + 1} * PixelSize() / 2;
}

Ray Camera::RayThrough(Vec2 screenPoint) const {
    Vec2 pixels = PixelSize();
    // The reverse of WorldToScreen: pixel 0 becomes -1, the middle 0 and the full size 1.
    Vec2 offset = Vec2{2 * screenPoint.x / pixels.x - 1, 2 * screenPoint.y / pixels.y - 1} * HalfView();
    Matrix pose = Pose(*GetTransform());
    if (_perspective) return {pose.Translation(), pose.Direction(Vec3::From(offset, 1)).Normalized()};
    return {pose.Point(Vec3::From(offset)), pose.Direction({0, 0, 1})};
}

Vec3 Camera::ScreenToWorld(Vec2 screenPoint) const {
    Ray ray = RayThrough(screenPoint);
    return _perspective ? ray.origin + ray.direction : Vec3::From(ray.origin.XY());
}

Matrix Camera::Projection() const {
    Vec2 half = HalfView();
    float depth = _far - _near;
    Matrix lens;
    lens.m[0] = 1 / half.x;
    lens.m[5] = 1 / half.y;
    // The depth entries take _near to -1 and _far to 1; with perspective that holds after the
    // division by w, which m[11] sets to the depth.
    lens.m[10] = _perspective ? (_far + _near) / depth : 2 / depth;
    lens.m[14] = _perspective ? -2 * _far * _near / depth : -(_far + _near) / depth;
    lens.m[11] = _perspective;
    lens.m[15] = !_perspective;
    return lens * Pose(*GetTransform()).Inverse();
}

Bitmap Camera::Capture(int width, int height) {
    auto picture = Texture::CreateTarget(width, height);
    // Declared before the target changes, so the old one returns after the result is read. The
    // second Prepare lets canvases fit themselves to the old size again.
    Subscription restore([self = Self(), before = _target] {
        self->SetTarget(before);
        Compositor::Prepare();
    });
    SetTarget(picture);
    Compositor::Prepare();
    Compositor::DrawTarget(*this);
    return picture->ToBitmap();
}

} // namespace Engine
