#pragma once
#include "engine/scene/Transform.h"
#include "foundation/FoundationModule.h"

namespace AOT::Common {

// Each replaces one number and keeps the others. Nothing happens to an absent target.
void SetAnchoredPosX(Ref<RectTransform> target, float x);
void SetAnchoredPosY(Ref<RectTransform> target, float y);
// Of the size delta.
void SetWidth(Ref<RectTransform> target, float width);
void SetHeight(Ref<RectTransform> target, float height);
void SetLocalScaleX(Ref<Transform> target, float x);
void SetLocalAngleX(Ref<Transform> target, float degrees);
void SetLocalAngleY(Ref<Transform> target, float degrees);

// Scale one, and no offset or turn against its parent.
void Reset(Transform& target);

} // namespace AOT::Common
