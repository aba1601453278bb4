/*
 * Turns pages by moving them all with one offset, measured from the current page's place. A press
 * starts a drag, OnDrag moves the pages, and either crossing the threshold or the release leads to
 * Transition, which slides the offset back to 0. Place is the one method that moves pages, so
 * _currentDragOffset matches what is seen.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/BossSwitchSlider.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"

namespace Zorvik {

void BossSwitchSlider::Initialize(std::vector<Ref<Transform>> pages) {
    _characters = std::move(pages);
    _currentPageIndex = 0;
    Place(0);
}

void BossSwitchSlider::SwitchTo(int index, bool animate) {
    if (!HasPage(index)) return Log::Error(Format("BOSS切换页面索引 {} 超出范围", index));
    if (!animate || !_currentTween.IsPlaying()) Transition(index, animate);
}

void BossSwitchSlider::SwitchBy(int pages) {
    if (HasPage(_currentPageIndex + pages)) SwitchTo(_currentPageIndex + pages, true);
}

// A room may open under a finger that is still down, and no release will come.
void BossSwitchSlider::OnDisable() {
    if (std::exchange(_isDragging, false)) Place(0);
}

void BossSwitchSlider::OnPointerDown(const PointerEvent&) {
    if (_currentTween.IsPlaying() || _characters.empty()) return;
    _isDragging = true;
    OnFocusLost(_currentPageIndex);
}

void BossSwitchSlider::OnDrag(const PointerEvent& event) {
    constexpr float BeyondTheEnds = 0.3f;
    auto from = event.PressPositionIn(*GetTransform()), to = event.PositionIn(*GetTransform());
    if (!_isDragging || !from || !to) return;
    float offset = (to->x - from->x) * dragFollowFactor;
    // A finger moving right pulls in the page before, one moving left the page after.
    int towards = _currentPageIndex + (offset > 0 ? -1 : 1);
    // With no page on that side the pages follow at 30 percent, so a drag of 100 moves them by 30,
    // and no length of it turns a page.
    if (!HasPage(towards)) return Place(offset * BeyondTheEnds);
    Place(offset);
    if (std::abs(offset) > dragTriggerThreshold) Transition(towards, true);
}

void BossSwitchSlider::OnPointerUp(const PointerEvent&) {
    // Also after a mere tap: the transition to the same page brings the OnFocusGained that follows
    // the OnFocusLost of the press.
    if (_isDragging) Transition(_currentPageIndex, true);
}

void BossSwitchSlider::Transition(int target, bool animate) {
    constexpr double Seconds = 0.3;
    // Keeps the pages where they are seen while the index changes. With a width of 750 and a drag
    // of -160 from page 1 to 2, page 2 stands at 590; the new offset is -160 + 750 = 590, and
    // slides to 0 from there.
    float offset = _currentDragOffset + PageWidth() * (target - _currentPageIndex);
    // The finger may still be down; with this cleared, the rest of its drag does nothing, so a
    // swipe turns one page.
    _isDragging = false;
    _currentPageIndex = target;
    _currentTween.Kill();
    Place(animate ? offset : 0);
    if (animate)
        _currentTween = Tweens::Value(this, offset, 0, Seconds, [this](float now) { Place(now); })
                            .SetEase(SlideEase)
                            .OnComplete([this] { OnFocusGained(_currentPageIndex); });
    OnPageChanged(target);
    if (!animate) OnFocusGained(target);
}

void BossSwitchSlider::Place(float offset) {
    _currentDragOffset = offset;
    for (int index = 0; index < std::ssize(_characters); ++index) {
        float x = offset + PageWidth() * (index - _currentPageIndex);
        _characters[index]->SetAnchoredPosition({x, 0});
        // At rest the neighbours stand exactly one width away and are off; the slightest offset
        // brings one of them into view and switches it on.
        _characters[index]->Owner()->SetActive(index == _currentPageIndex || std::abs(x) < PageWidth());
    }
}

} // namespace Zorvik
