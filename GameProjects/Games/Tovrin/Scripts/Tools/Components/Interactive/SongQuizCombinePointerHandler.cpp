/*
 * Turns the press and release events of the click animation into clicks. A press records the scale
 * and size of the object, and the release is tested against the rectangle that these give. A
 * release counts only while the key is interactable.
 */
#include "Tovrin/Scripts/Tools/Components/Interactive/SongQuizCombinePointerHandler.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/graphics/HitTest.h"
#include "foundation/Log.h"

namespace Tovrin {

void SongQuizCombinePointerHandler::Awake() {
    if (!Get<Graphic>()) Log::Error(this, "Binding failed, the object has no graphic:", Owner()->Name());
    Keep(ComAnim()->DownEvent.Subscribe([this](const PointerEvent&) { OnPress(); }));
    Keep(ComAnim()->UpEvent.Subscribe([this](const PointerEvent& event) { OnRelease(event); }));
}

void SongQuizCombinePointerHandler::SetInteractable(bool isInteractable, bool isEnableAnim, bool isEnableAudio) {
    _isInteractable = isInteractable;
    ComAnim()->IsEnableAnim = isEnableAnim;
    ComAudio()->IsEnableAudio = isEnableAudio;
}

void SongQuizCombinePointerHandler::OnPress() {
    _originScale = GetTransform()->LocalScale();
    _originSize = GetTransform()->SizeDelta();
}

void SongQuizCombinePointerHandler::OnRelease(const PointerEvent& event) {
    if (!_isInteractable || !UnpressedContains(event.position)) return;
    if (OnPointerClickEvent.Count() == 0) Log::Error(this, "未设置按钮回调:", Owner()->Name());
    OnPointerClickEvent();
}

bool SongQuizCombinePointerHandler::UnpressedContains(Vec2 screenPoint) const {
    auto rectangle = GetTransform();
    Vec3 scale = rectangle->LocalScale();
    Vec2 size = rectangle->SizeDelta();
    // The hit test reads the live transform, so the recorded values are put in for the test and
    // the present ones restored before the call ends. A centred key 100 wide reaches 45 to each
    // side at a scale of 0.9, but is tested with 50.
    rectangle->SetLocalScale(_originScale);
    rectangle->SetSizeDelta(_originSize);
    bool inside = HitTest::Contains(*rectangle, screenPoint);
    rectangle->SetLocalScale(scale);
    rectangle->SetSizeDelta(size);
    return inside;
}

} // namespace Tovrin
