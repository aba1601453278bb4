/*
 * Keeps a graphic's mesh and material up to date and decides whether it takes a touch. The setters
 * only note what is out of date; the work waits until Mesh() is called, which also notices a
 * changed rectangle by itself. A touch has to get past the canvas groups, the masks and the holes,
 * in that order.
 */
#include "engine/ui/graphics/Graphic.h"
#include "engine/render/Screen.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/graphics/Hole.h"
#include "engine/ui/graphics/Mask.h"
#include "engine/ui/graphics/MeshEffect.h"
#include <algorithm>

namespace Engine {

namespace {

template <class T> bool HasEnabled(const SceneObject& object) {
    auto component = object.Get<T>();
    return component && component->Enabled();
}

bool LeavesMasks(const SceneObject& object) {
    return HasEnabled<Canvas>(object) && object.Get<Canvas>()->OverrideSorting();
}

// Walks from the object itself upward. A canvas that overrides sorting ends the walk, but only
// after a mask on that same object has been tested.
bool IsMaskedOut(const SceneObject& object, Vec2 screenPoint) {
    for (auto* above = &object; above; above = above->RawParent()) {
        bool masks = HasEnabled<RectMask>(*above) || HasEnabled<Mask>(*above);
        if (masks && !HitTest::Contains(above->RawTransform(), screenPoint)) return true;
        if (LeavesMasks(*above)) break;
    }
    return false;
}

} // namespace

void Graphic::Changed() {
    _placed.stale = true;
    if (ActiveAndEnabled()) Screen::Invalidate();
}

void Graphic::SetColor(Color color) {
    if (color == _color) return;
    // Only the placed vertices go stale, so a new tint does not run BuildMesh unless
    // OnColorChanged asks for it.
    Changed();
    OnColorChanged(std::exchange(_color, color));
}

void Graphic::SetMaterial(Held<Material> material) {
    if (material == _material) return;
    _material = std::move(material);
    MarkMaterialDirty();
}

bool Graphic::Raycast(Vec2 screenPoint) {
    if (!_raycastTarget || !CanvasGroup::AllowsRaycasts(*Owner()) || IsMaskedOut(*Owner(), screenPoint)) return false;
    return std::ranges::none_of(Hole::In(*this),
                                [&](Hole* hole) { return HitTest::Contains(*hole->GetTransform(), screenPoint); });
}

float Graphic::PixelsPerUnit() const {
    auto canvas = Canvas::RootOf(*Owner());
    return canvas ? canvas->ScaleFactor() : 1;
}

void Graphic::MarkVerticesDirty() {
    _verticesDirty = true;
    Changed();
}

void Graphic::MarkMaterialDirty() {
    _materialDirty = true;
    Changed();
}

const MeshBuilder& Graphic::Mesh() {
    Rect rect = LocalRect();
    if (std::exchange(_meshRect, rect) != rect) _verticesDirty = _materialDirty = true;
    // The flag is cleared before the call, so a mark made during UpdateMaterial lasts until the
    // next call. Vertices marked dirty there are still rebuilt below, as their flag is read
    // afterwards.
    if (std::exchange(_materialDirty, false)) Guard([&] { UpdateMaterial(); });
    if (!std::exchange(_verticesDirty, false)) return _mesh;

    _mesh.Clear();
    _placed.stale = true;
    bool built = Guard([&] {
        BuildMesh(_mesh);
        auto& components = Owner()->RawComponents();
        // The first is the transform, and most objects have nothing else beside their graphic.
        if (components.size() <= 2) return;
        for (auto& effect : Owner()->GetAll<MeshEffect>())
            if (effect && effect->Enabled()) effect->ModifyMesh(_mesh);
    });
    // A half-built mesh is dropped. Its flag is already cleared, so it stays empty until something
    // marks it again.
    if (!built) _mesh.Clear();
    return _mesh;
}

} // namespace Engine
