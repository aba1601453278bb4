#pragma once
#include "engine/core/Geometry.h"
#include "engine/scene/Component.h"

namespace Engine {

// Where an object is, and the rectangle it takes. Every object has exactly one.
//
// The anchors are two points of the parent's rectangle, from (0, 0) at its lower left to (1, 1). The size is their
// distance plus SizeDelta; the pivot, a point of the own rectangle, lies AnchoredPosition away from the same point of
// the anchors' rectangle. With the defaults, all centred and no size, it is a plain position in space.
class Transform final : public Component {
public:
    Ref<Transform> Parent() const;

    Vec3 LocalPosition() const;
    void SetLocalPosition(Vec3 position);
    // The angles last set, brought into 0..360.
    Vec3 LocalEulerAngles() const;
    void SetLocalEulerAngles(Vec3 degrees);
    Quaternion LocalRotation() const { return Quaternion::FromEuler(_rotation); }
    void SetLocalRotation(Quaternion rotation) { SetLocalEulerAngles(rotation.Euler()); }
    Vec3 LocalScale() const { return _scale; }
    void SetLocalScale(Vec3 scale);

    Vec3 Position() const { return LocalToWorld().Translation(); }
    void SetPosition(Vec3 position);
    Quaternion Rotation() const;
    void SetRotation(Quaternion rotation);
    // The product of the scales from the root down.
    Vec3 WorldScale() const;
    const Matrix& LocalToWorld() const;
    Vec3 ToWorld(Vec3 localPoint) const { return LocalToWorld().Point(localPoint); }
    Vec3 ToLocal(Vec3 worldPoint) const { return LocalToWorld().Inverse().Point(worldPoint); }

    Vec2 AnchorMin() const { return _anchorMin; }
    Vec2 AnchorMax() const { return _anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const { return _pivot; }
    void SetPivot(Vec2 pivot);
    Vec2 AnchoredPosition() const { return _position; }
    void SetAnchoredPosition(Vec2 position);
    Vec2 SizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vec2 delta);
    // The lower left and upper right corners, each measured from its anchor.
    Vec2 OffsetMin() const { return _position - _sizeDelta * _pivot; }
    Vec2 OffsetMax() const { return OffsetMin() + _sizeDelta; }
    void SetOffsets(Vec2 min, Vec2 max);
    void FillParent();

    Vec2 Size() const;
    // Whatever the anchors are.
    void SetSize(Vec2 size);
    // In its own space, where the pivot is the origin.
    Rect LocalRect() const;
    // Lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> WorldCorners() const;

    // Differs after this transform, or one above it, has moved or changed its size.
    uint32_t Version() const {
        if (_stale) LocalToWorld();
        return _version;
    }
    // Grows whenever the transform of an active object changes.
    static uint64_t Changes();

    FIELDS(_anchorMin, _anchorMax, _pivot, _position, _z, _sizeDelta, _rotation, _scale)

private:
    friend class SceneObject;

    Transform* RawParent() const;
    Vec2 AnchorPoint() const;
    void SetWorldPose(Vec3 position, Quaternion rotation, Vec3 scale);
    void Moved();
    void Reshaped();
    void ReportSize();

    Vec2 _anchorMin{0.5, 0.5}, _anchorMax{0.5, 0.5}, _pivot{0.5, 0.5}, _position, _sizeDelta;
    float _z = 0;
    Vec3 _rotation, _scale{1, 1, 1};

    Vec2 _reportedSize;
    mutable Matrix _world;
    mutable uint32_t _version = 0;
    mutable bool _stale = true;
};

// What a transform is called where it serves as a rectangle of the interface.
using RectTransform = Transform;

} // namespace Engine
