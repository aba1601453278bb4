/*
 * Turns a press and its release into a click. OnPointerDown stores the key's scale, OnPressLost
 * drops it, and OnPointerUp clicks only if it is still there, the key reacts and the finger lifts
 * within the key at that scale. The animation and audio beside the key are optional.
 */
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsComClickAnim.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsComClickAudio.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/graphics/HitTest.h"
#include "foundation/Log.h"
#include "kits/touch/InputHelper.h"

namespace Quillmarsh {

void LyricsPointerHandler::SetInteractable(bool isInteractable, bool isEnableAnim, bool isEnableAudio) {
    Control::SetInteractable(isInteractable);
    if (auto anim = Get<LyricsComClickAnim>()) anim->IsEnableAnim = isEnableAnim;
    if (auto audio = Get<LyricsComClickAudio>()) audio->IsEnableAudio = isEnableAudio;
}

void LyricsPointerHandler::Awake() {
    if (!Owner()->GetInChildren<Graphic>(Search::IncludeInactive))
        Log::Error(this, "no graphic takes the touches of", Owner()->Name());
}

void LyricsPointerHandler::OnPointerDown(const PointerEvent& event) {
    Control::OnPointerDown(event);
    _originScale = GetTransform()->LocalScale();
}

void LyricsPointerHandler::OnPressLost(const PointerEvent& event) {
    Control::OnPressLost(event);
    _originScale.reset();
}

void LyricsPointerHandler::OnPointerUp(const PointerEvent& event) {
    Control::OnPointerUp(event);
    if (!InputHelper::IsTouchUp()) return;
    // Taken out before the checks, so a release that fails one leaves no scale behind for the
    // next.
    auto scale = std::exchange(_originScale, std::nullopt);
    if (!scale || !Reacts() || !ContainsAtScale(event.position, *scale)) return;
    if (OnPointerClickEvent.Count() == 0) Log::Error(this, "未设置按钮回调:" + Owner()->Name());
    OnPointerClickEvent();
}

bool LyricsPointerHandler::ContainsAtScale(Vec2 screenPoint, Vec3 scale) const {
    auto rect = GetTransform();
    Vec3 pressed = rect->LocalScale();
    // The scale is changed just for the test and put back before returning. At 0.95 a key 400 wide
    // measures 380, so its rim would otherwise miss.
    rect->SetLocalScale(scale);
    bool inside = HitTest::Contains(*rect, screenPoint);
    rect->SetLocalScale(pressed);
    return inside;
}

} // namespace Quillmarsh
