#pragma once
#include "engine/render/Camera.h"

namespace Engine {

// Draws the graphics below it, in the order of the tree. Disabled, it hides them and they take no touches.
//
// A root canvas fills its camera's picture: it keeps its centre at the world's origin and 100 layout units to the world
// unit, takes its size from the screen and its scaler, and sets the camera's size to match. Without a camera it is an
// overlay, drawn over all cameras. A canvas inside another one can lift its part of the tree out of the order, and out
// of the masks above it.
class Canvas : public Component {
public:
    static constexpr float WorldUnitsPerUnit = 0.01f;

    // The outermost canvas at or above the object, active or not; absent when there is none.
    static Ref<Canvas> RootOf(const SceneObject& object);
    // Does now what is done before drawing: layout, meshes, batches.
    static void UpdateAll();

    Ref<Canvas> Root() const { return RootOf(*Owner()); }
    bool IsRoot() const { return Root().Get() == this; }
    // Camera, size and scale are the root's.
    Ref<Camera> GetCamera() const;
    Vec2 PixelSize() const;
    // Pixels to the layout unit.
    float ScaleFactor() const;
    void SetCamera(Ref<Camera> camera);

    // Among the canvases of one camera, higher orders are drawn later and touched first. That of an inner canvas
    // counts only while it overrides the sorting.
    int SortingOrder() const { return _sortingOrder; }
    void SetSortingOrder(int order);
    bool OverrideSorting() const { return _overrideSorting; }
    void SetOverrideSorting(bool overriding);

    // Of a root canvas.
    Vec2 WorldToScreen(Vec3 worldPoint) const;
    Vec3 ScreenToWorld(Vec2 screenPoint) const;
    // The part of the world that it covers.
    Rect WorldRect() const;
    // Brings a root's size and its camera up to date. It does so by itself when the screen or its scaler changes.
    void Fit();

    FIELDS(_camera, _sortingOrder, _overrideSorting)

protected:
    void Awake() override;
    void OnEnable() override { Fit(); }
    void OnParentChanged() override { Fit(); }

private:
    Ref<Camera> _camera;
    int _sortingOrder = 0;
    bool _overrideSorting = false, _wasRoot = false;
};

} // namespace Engine
