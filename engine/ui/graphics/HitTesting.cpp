/*
 * Converts points between the screen and rectangles, and finds which graphics a touch reaches. A
 * screen point becomes a world point through the canvas, then a local point through the
 * rectangle's matrix. The searches walk the canvas layers from the bottom up with a cheap
 * rectangle test, and only then ask the remaining graphics through their own Raycast.
 */
#include "engine/render/Screen.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasLayers.h"
#include "engine/ui/graphics/Extent.h"
#include "engine/ui/graphics/HitTest.h"

namespace Engine::HitTest {

namespace {

// The point of the rectangle's plane that lies straight behind the world point.
std::optional<Vec2> WorldToLocal(const Transform& rectangle, Vec2 worldPoint) {
    // Solves offset = right * x + up * y by Cramer's rule. With right (2, 0), up (0, 2) and offset
    // (4, 6) the determinant is 4 and the result (2, 3). A determinant near zero means that the
    // rectangle has collapsed to a line or a point in this view, where no single answer exists.
    auto& toWorld = rectangle.LocalToWorld();
    Vec2 right = toWorld.Column(0).XY(), up = toWorld.Column(1).XY();
    Vec2 offset = worldPoint - toWorld.Translation().XY();
    float determinant = right.x * up.y - right.y * up.x;
    if (std::abs(determinant) < 1e-10f) return std::nullopt;
    return Vec2{offset.x * up.y - offset.y * up.x, right.x * offset.y - right.y * offset.x} / determinant;
}

// The layers on the screen, from the bottom up.
std::vector<const CanvasLayer*> Layers() {
    std::vector<const CanvasLayer*> layers;
    auto addThoseOf = [&](const Camera* camera) {
        for (auto& layer : CanvasLayers::Sorted())
            if (layer->root->GetCamera().Get() == camera) layers.push_back(layer.get());
    };
    // Cameras that render into a target are left out. Layers without a camera are added last and
    // so count as topmost.
    for (auto& camera : Camera::All())
        if (!camera->Target()) addThoseOf(camera.Get());
    addThoseOf(nullptr);
    return layers;
}

bool MayTakeTouchAt(const CanvasLayer::Entry& entry, Vec2 worldPoint) {
    // Mask shapes are entries too, but never take a touch themselves.
    if (entry.role == CanvasLayer::Role::MaskShape || !entry.graphic->RaycastTarget()) return false;
    auto local = WorldToLocal(*entry.transform, worldPoint);
    return local && entry.transform->LocalRect().Contains(*local);
}

bool TakesTouchAt(const Ref<Graphic>& graphic, Vec2 screenPoint) {
    bool hit = false;
    // A graphic that is gone, or whose Raycast fails, counts as not hit, and the others are still
    // asked.
    if (graphic) Guard([&] { hit = graphic->Raycast(screenPoint); });
    return hit;
}

} // namespace

std::vector<Ref<Graphic>> All(Vec2 screenPoint) {
    std::vector<Ref<Graphic>> found;
    for (auto* layer : Layers()) {
        Vec2 worldPoint = layer->root->ScreenToWorld(screenPoint).XY();
        for (auto& entry : layer->entries)
            if (MayTakeTouchAt(entry, worldPoint)) found.push_back(entry.graphic);
    }
    std::ranges::reverse(found);
    // Raycast is virtual and may run any code, so it is called after the walk over the layers and
    // not during it.
    std::erase_if(found, [&](const Ref<Graphic>& graphic) { return !TakesTouchAt(graphic, screenPoint); });
    return found;
}

bool IsUncovered(const SceneObject& object) {
    // What reaches this far fills the screen, also when it keeps to the safe area.
    Vec2 corner = Screen::Size() * 0.1f, opposite = Screen::Size() * 0.9f;
    bool isDrawn = false;
    std::vector<Ref<Graphic>> above;
    for (auto* layer : Layers()) {
        Vec2 from = layer->root->ScreenToWorld(corner).XY(), to = layer->root->ScreenToWorld(opposite).XY();
        for (auto& entry : layer->entries) {
            // The first entry below the object that is not collapsed marks it as drawn; the point
            // need not lie inside. Later entries lie over that one, and only those that are not
            // the object's own can cover it.
            if (!isDrawn)
                isDrawn = entry.graphic->Owner()->IsBelow(object) && WorldToLocal(*entry.transform, from);
            else if (MayTakeTouchAt(entry, from) && MayTakeTouchAt(entry, to) &&
                     !entry.graphic->Owner()->IsBelow(object))
                above.push_back(entry.graphic);
        }
    }
    // Reaching both points is taken as filling the screen: on 1000 x 500 these are (100, 50) and
    // (900, 450). A graphic with an empty mesh takes touches but hides nothing, so it does not
    // count.
    return isDrawn && std::ranges::none_of(above, [&](const Ref<Graphic>& graphic) {
               return TakesTouchAt(graphic, corner) && TakesTouchAt(graphic, opposite) &&
                      !graphic->Mesh().Indices().empty();
           });
}

std::optional<Vec2> ScreenToLocal(const Transform& rectangle, Vec2 screenPoint) {
    auto canvas = Canvas::RootOf(*rectangle.Owner());
    return canvas ? WorldToLocal(rectangle, canvas->ScreenToWorld(screenPoint).XY()) : std::nullopt;
}

Vec2 LocalToScreen(const Transform& rectangle, Vec2 localPoint) {
    Vec3 worldPoint = rectangle.ToWorld(Vec3::From(localPoint));
    if (auto canvas = Canvas::RootOf(*rectangle.Owner())) return canvas->WorldToScreen(worldPoint);
    auto camera = Camera::Main();
    return camera ? camera->WorldToScreen(worldPoint) : worldPoint.XY();
}

bool Contains(const Transform& rectangle, Vec2 screenPoint) {
    auto local = ScreenToLocal(rectangle, screenPoint);
    return local && rectangle.LocalRect().Contains(*local);
}

Rect ScreenRect(const Transform& rectangle) {
    Rect rect = rectangle.LocalRect();
    Extent extent;
    // All four corners are needed, since the extremes of a turned rectangle may lie at any of
    // them.
    for (Vec2 corner : {rect.Min(), rect.Max(), Vec2{rect.x, rect.Max().y}, Vec2{rect.Max().x, rect.y}})
        extent.Add(LocalToScreen(rectangle, corner));
    return extent.Box();
}

} // namespace Engine::HitTest
