#include "foundation/Common/TransformExtension.h"

namespace AOT::Common {
namespace {

template <class Vector> Vector With(Vector vector, float Vector::* axis, float value) {
    vector.*axis = value;
    return vector;
}

} // namespace

void SetAnchoredPosX(Ref<RectTransform> target, float x) {
    if (target) target->SetAnchoredPosition(With(target->AnchoredPosition(), &Vec2::x, x));
}

void SetAnchoredPosY(Ref<RectTransform> target, float y) {
    if (target) target->SetAnchoredPosition(With(target->AnchoredPosition(), &Vec2::y, y));
}

void SetWidth(Ref<RectTransform> target, float width) {
    if (target) target->SetSizeDelta(With(target->SizeDelta(), &Vec2::x, width));
}

void SetHeight(Ref<RectTransform> target, float height) {
    if (target) target->SetSizeDelta(With(target->SizeDelta(), &Vec2::y, height));
}

void SetLocalScaleX(Ref<Transform> target, float x) {
    if (target) target->SetLocalScale(With(target->LocalScale(), &Vec3::x, x));
}

void SetLocalAngleX(Ref<Transform> target, float degrees) {
    if (target) target->SetLocalEulerAngles(With(target->LocalEulerAngles(), &Vec3::x, degrees));
}

void SetLocalAngleY(Ref<Transform> target, float degrees) {
    if (target) target->SetLocalEulerAngles(With(target->LocalEulerAngles(), &Vec3::y, degrees));
}

void Reset(Transform& target) {
    target.SetLocalScale(Vec3::All(1));
    target.SetLocalPosition({});
    target.SetLocalEulerAngles({});
}

} // namespace AOT::Common
