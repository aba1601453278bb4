/*
 * Works out where an object and its rectangle are, from values stored relative to the parent.
 * Setters go through Change, and a real change calls Moved, or Reshaped where the size may differ
 * too. Moved marks the world matrices of the subtree stale, and LocalToWorld rebuilds them when
 * somebody asks. Sizes are not cached: Size climbs to the parents on each call, and ReportSize
 * tells components when the result differs from the last one reported.
 */
#include "engine/scene/Transform.h"

namespace Engine {

namespace {

uint64_t changes = 0;

// Stores the value and tells whether it differs from the old one, so that setting an equal value
// marks nothing stale.
template <class T> bool Change(T& field, T value) { return std::exchange(field, value) != value; }

} // namespace

uint64_t Transform::Changes() { return changes; }

Ref<Transform> Transform::Parent() const { return RawParent(); }

Transform* Transform::RawParent() const { return _owner && _owner->_parent ? _owner->_parent->_transform : nullptr; }

// The anchors' point that the pivot is measured from, in the parent's space, where the parent's
// pivot is the origin. With a parent 200 wide and pivoted at 0.5, anchors 0 and 1 and an own pivot
// of 0.25 the share is 0.25 - 0.5 = -0.25, so x is -50.
Vec2 Transform::AnchorPoint() const {
    auto* parent = RawParent();
    if (!parent) return {};
    Vec2 share = _anchorMin + (_anchorMax - _anchorMin) * _pivot - parent->_pivot;
    // A zero share, as with all defaults, spares the climb for the parent's size.
    return share == Vec2{} ? share : parent->Size() * share;
}

Vec3 Transform::LocalPosition() const { return Vec3::From(AnchorPoint() + _position, _z); }

void Transform::SetLocalPosition(Vec3 position) {
    if (Change(_z, position.z)) Moved();
    SetAnchoredPosition(position.XY() - AnchorPoint());
}

Vec3 Transform::LocalEulerAngles() const {
    return {WrapDegrees(_rotation.x), WrapDegrees(_rotation.y), WrapDegrees(_rotation.z)};
}

void Transform::SetLocalEulerAngles(Vec3 degrees) {
    if (Change(_rotation, degrees)) Moved();
}

void Transform::SetLocalScale(Vec3 scale) {
    if (Change(_scale, scale)) Moved();
}

void Transform::SetPosition(Vec3 position) {
    auto* parent = RawParent();
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

// Multiplied up the parents rather than read from the matrix, so scales do not disturb it.
Quaternion Transform::Rotation() const {
    auto* parent = RawParent();
    return parent ? parent->Rotation() * LocalRotation() : LocalRotation();
}

void Transform::SetRotation(Quaternion rotation) {
    auto* parent = RawParent();
    SetLocalRotation(parent ? parent->Rotation().Inverse() * rotation : rotation);
}

Vec3 Transform::WorldScale() const {
    auto* parent = RawParent();
    return parent ? parent->WorldScale() * _scale : _scale;
}

void Transform::SetWorldPose(Vec3 position, Quaternion rotation, Vec3 scale) {
    // Under a parent of world scale 2, a wanted 6 becomes a local 3.
    Vec3 above = RawParent() ? RawParent()->WorldScale() : Vec3::All(1);
    // Under a parent that is scaled to nothing, no local scale gives the wanted one: keep the present.
    auto share = [](float wanted, float given, float present) { return given == 0 ? present : wanted / given; };
    SetLocalScale(
        {share(scale.x, above.x, _scale.x), share(scale.y, above.y, _scale.y), share(scale.z, above.z, _scale.z)});
    SetRotation(rotation);
    SetPosition(position);
}

const Matrix& Transform::LocalToWorld() const {
    if (!_stale) return _world;
    _world = Matrix::Compose(LocalPosition(), LocalRotation(), _scale);
    // Asking the parent first refreshes it too, so a fresh transform has no stale one above it.
    // Moved relies on that when it stops early.
    if (auto* parent = RawParent()) _world = parent->LocalToWorld() * _world;
    _stale = false;
    ++_version;
    return _world;
}

void Transform::SetAnchors(Vec2 min, Vec2 max) {
    bool changed = Change(_anchorMin, min);
    // The second Change stands before the ||, since it must store the maximum even when the
    // minimum has changed already.
    if (Change(_anchorMax, max) || changed) Reshaped();
}

void Transform::SetPivot(Vec2 pivot) {
    // The pivot has no part in Size, so there is no size to report.
    if (Change(_pivot, pivot)) Moved();
}

void Transform::SetAnchoredPosition(Vec2 position) {
    if (Change(_position, position)) Moved();
}

void Transform::SetSizeDelta(Vec2 delta) {
    if (Change(_sizeDelta, delta)) Reshaped();
}

void Transform::SetOffsets(Vec2 min, Vec2 max) {
    // With offsets of 10 and -10 and a pivot of 0.5, the position is 10 - 20 * 0.5 = 0 and the
    // size delta is -20.
    SetAnchoredPosition(min + (max - min) * _pivot);
    SetSizeDelta(max - min);
}

void Transform::FillParent() {
    SetAnchors({0, 0}, {1, 1});
    SetOffsets({}, {});
}

Vec2 Transform::Size() const {
    auto* parent = RawParent();
    if (!parent || _anchorMin == _anchorMax) return _sizeDelta;
    // Stretched from 0 to 1 in a parent 200 wide, a delta of -20 gives 180.
    return parent->Size() * (_anchorMax - _anchorMin) + _sizeDelta;
}

void Transform::SetSize(Vec2 size) {
    auto* parent = RawParent();
    SetSizeDelta(parent ? size - parent->Size() * (_anchorMax - _anchorMin) : size);
}

Rect Transform::LocalRect() const {
    Vec2 size = Size();
    return {-size.x * _pivot.x, -size.y * _pivot.y, size.x, size.y};
}

std::array<Vec3, 4> Transform::WorldCorners() const {
    Rect rect = LocalRect();
    Vec2 min = rect.Min(), max = rect.Max();
    return {ToWorld({min.x, min.y}), ToWorld({min.x, max.y}), ToWorld({max.x, max.y}), ToWorld({max.x, min.y})};
}

// Below a stale transform all are stale already: none is worked out without its parent.
void Transform::Moved() {
    // Counted before the early return, so a further change of a stale transform still shows in
    // Changes.
    if (_owner && _owner->_activeInScene) ++changes;
    if (std::exchange(_stale, true) || !_owner) return;
    for (auto& child : _owner->_children) child->_transform->Moved();
}

void Transform::Reshaped() {
    // Matrices are marked stale first, so a hook told of the size reads the new position.
    Moved();
    ReportSize();
}

void Transform::ReportSize() {
    auto* owner = _owner;
    // An inactive object keeps its old reported size, so the difference is still there for a call
    // once it is active. An unchanged size ends the walk, as the children's sizes then have not
    // changed through it.
    if (!owner || !owner->_activeInScene || !Change(_reportedSize, Size())) return;
    owner->Tell(&Component::OnRectSizeChanged);
    if (owner->_parent) owner->_parent->Tell(&Component::OnChildSizeChanged);
    // By index, with the count read anew, because the hooks just told may add or remove children.
    for (size_t i = 0; i < owner->_children.size(); ++i) owner->_children[i]->_transform->ReportSize();
}

} // namespace Engine
