/*
 * Finds the outermost canvas, takes camera, pixel size and scale from it, and converts between its
 * world rectangle and the screen. Fit is where the results meet: it sizes the root's transform and
 * its camera, and runs on waking, on enabling, under a new parent, with a new camera and after a
 * screen change. The conversions read the rectangle that Fit left.
 */
#include "engine/ui/graphics/Canvas.h"
#include "engine/render/Screen.h"
#include "engine/ui/graphics/CanvasLayers.h"
#include "engine/ui/graphics/CanvasScaler.h"

namespace Engine {

Ref<Canvas> Canvas::RootOf(const SceneObject& object) {
    auto* parent = object.RawParent();
    // The search goes up first and looks at this object last, so the highest canvas wins.
    if (auto above = parent ? RootOf(*parent) : nullptr) return above;
    return object.Get<Canvas>();
}

void Canvas::UpdateAll() { CanvasLayers::Update(); }

void Canvas::Awake() {
    CanvasLayers::Start();
    Keep(Screen::Changed().Subscribe([this] { Fit(); }));
    Fit();
}

Ref<Camera> Canvas::GetCamera() const {
    auto root = Root();
    return root && root->_camera ? root->_camera : nullptr;
}

void Canvas::SetCamera(Ref<Camera> camera) {
    _camera = camera;
    Screen::Invalidate();
    Fit();
}

Vec2 Canvas::PixelSize() const {
    auto camera = GetCamera();
    return camera ? camera->PixelSize() : Screen::Size();
}

float Canvas::ScaleFactor() const {
    auto root = Root();
    auto scaler = root ? root->Get<CanvasScaler>() : nullptr;
    return scaler && scaler->Enabled() ? scaler->ScaleFactorFor(PixelSize()) : 1;
}

void Canvas::SetSortingOrder(int order) {
    _sortingOrder = order;
    CanvasLayers::OrderChanged();
}

void Canvas::SetOverrideSorting(bool overriding) {
    _overrideSorting = overriding;
    CanvasLayers::OrderChanged();
}

Rect Canvas::WorldRect() const {
    auto& transform = Owner()->RawTransform();
    Rect rect = transform.LocalRect();
    return Rect::Between(transform.ToWorld(Vec3::From(rect.Min())).XY(),
                         transform.ToWorld(Vec3::From(rect.Max())).XY());
}

Vec2 Canvas::WorldToScreen(Vec3 worldPoint) const {
    Rect view = WorldRect();
    return Vec2{(worldPoint.x - view.x) / view.width, (worldPoint.y - view.y) / view.height} * PixelSize();
}

Vec3 Canvas::ScreenToWorld(Vec2 screenPoint) const {
    Rect view = WorldRect();
    Vec2 pixels = PixelSize();
    return Vec3::From(view.Min() + view.Size() * Vec2{screenPoint.x / pixels.x, screenPoint.y / pixels.y});
}

void Canvas::Fit() {
    if (IsDestroyed()) return;
    auto transform = GetTransform();
    // Remembered so that only a canvas that has just stopped being a root is made to fill its
    // parent; one that was not a root before keeps its own layout.
    bool wasRoot = std::exchange(_wasRoot, IsRoot());
    if (!_wasRoot) {
        if (!wasRoot) return;
        transform->SetLocalScale(Vec3::All(1));
        transform->FillParent();
        return;
    }

    // A picture of 1536 by 2048 pixels at a factor of 1.261 makes 1218 by 1624 units, and the
    // camera's size half of 16.24, so 8.12.
    Vec2 size = PixelSize() / ScaleFactor(), centre{0.5, 0.5};
    if (_camera) _camera->SetOrthographicSize(size.y * WorldUnitsPerUnit / 2);
    transform->SetLocalScale(Vec3::All(WorldUnitsPerUnit));
    transform->SetAnchors(centre, centre);
    transform->SetPivot(centre);
    transform->SetAnchoredPosition({});
    transform->SetSizeDelta(size);
}

} // namespace Engine
