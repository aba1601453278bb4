/*
 * The whole row hangs on two numbers, _currentIndex and the _dragOffset from that page's place of
 * rest. Drags and tweens both go through LayoutPanels, which turns the two into a fractional index
 * and derives the places, the focus and the backgrounds from it. A swipe lets the focus follow the
 * row, while a jump locks it until FinishPosition hands it to the target.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Pager/StageSwipeController.h"
#include "engine/motion/Tweens.h"
#include <algorithm>
#include <cmath>
#include <utility>

namespace Zorvik {

void StageSwipeController::InitSwipeArea(std::vector<Ref<Transform>> pages, Ref<BackGroundLands> lands,
                                         std::function<void(EnumSwipeState)> onSwipeStateChanged) {
    _panels = std::move(pages);
    _lands = lands;
    _onSwipeStateChanged = std::move(onSwipeStateChanged);
    for (auto& page : _panels) page->SetSize(cellSize);
    // This already gives the first page the focus and asks it for its camp, so the pages must be
    // ready for both, and _lands must be set.
    LayoutPanels(0);
    _onSwipeStateChanged(EnumSwipeState::LeftLimit);
}

void StageSwipeController::JumpToPage(int targetIndex) {
    if (_panels.empty()) return;
    // Also for the page at hand: a finger that stopped this jump would leave its new camp without the focus.
    _isFocusLocked = true;
    AnimateTo(std::clamp(targetIndex, 0, LastIndex())).OnComplete([this] { FinishPosition(true); });
}

void StageSwipeController::FinishPosition(bool forceFocus) {
    if (_panels.empty()) return;
    _offsetTween.Kill();
    _finger.reset();
    // The lock keeps LayoutPanels from moving the focus, so that the last line alone decides and a
    // forced page hears of it once.
    _isFocusLocked = true;
    LayoutPanels(0);
    _isFocusLocked = false;
    if (forceFocus || _lastFocusedIndex != _currentIndex) MoveFocusTo(_currentIndex);
}

bool StageSwipeController::SlideToPrevious() {
    if (_currentIndex > 0) JumpToPage(_currentIndex - 1);
    // JumpToPage has already moved _currentIndex, so the answer is about the target.
    return _currentIndex == 0;
}

bool StageSwipeController::SlideToNext() {
    if (_currentIndex < LastIndex()) JumpToPage(_currentIndex + 1);
    return _currentIndex == LastIndex();
}

void StageSwipeController::OnBeginDrag(const PointerEvent& event) {
    if (_isFocusLocked || _finger || _panels.empty()) return;
    _offsetTween.Kill();
    _finger = event.finger;
    // Drags add to this, so a row caught in motion does not leap to the finger.
    _dragOffsetAtPointerDown = _dragOffset;
}

void StageSwipeController::OnDrag(const PointerEvent& event) {
    auto start = event.PressPositionIn(*GetTransform()), now = event.PositionIn(*GetTransform());
    if (_finger == event.finger && start && now) LayoutPanels(_dragOffsetAtPointerDown + now->x - start->x);
}

// With the default sizes a step is 1205, and a page turns beyond 241. If a row on its way to page
// 1 is caught at 905 and pushed left to 700, it is still beyond 241, but the finger moved towards
// page 1, so the turn back to page 0 is dropped.
void StageSwipeController::OnEndDrag(const PointerEvent& event) {
    if (_finger != event.finger) return;
    float threshold = 0.2f * Step();
    int turn = _dragOffset > threshold ? -1 : _dragOffset < -threshold ? 1 : 0;
    // A row that was caught on its way to this page does not turn back against the finger.
    if (turn * (_dragOffset - _dragOffsetAtPointerDown) > 0) turn = 0;
    AnimateTo(std::clamp(_currentIndex + turn, 0, LastIndex()));
}

// The target is the current page at once, so that a second swipe before the row rests turns a second page.
Tween StageSwipeController::AnimateTo(int targetIndex) {
    _offsetTween.Kill();
    // A finger that is still down loses its hold, and its further events are ignored.
    _finger.reset();
    // The offset is now measured from the new page, so nothing jumps: -300 at page 0 becomes 905
    // at page 1.
    _dragOffset += Step() * (targetIndex - _currentIndex);
    _currentIndex = targetIndex;
    _offsetTween = Tweens::Value(this, _dragOffset, 0, SlideDuration, [this](float offset) { LayoutPanels(offset); });
    using enum EnumSwipeState;
    _onSwipeStateChanged(targetIndex == 0 ? LeftLimit : targetIndex == LastIndex() ? RightLimit : Freedom);
    return _offsetTween.SetEase(Ease::OutCubic);
}

void StageSwipeController::LayoutPanels(float offset) {
    if (_panels.empty()) return;
    _dragOffset = offset;
    // Pulling the row right goes back: at page 2, an offset of 301.25 gives 1.75.
    float virtualIndex = _currentIndex - offset / Step();
    for (int i = 0; i <= LastIndex(); i++) PlacePage(_panels[i], i - virtualIndex);
    if (!_isFocusLocked) FollowFocus(virtualIndex);
    UpdateBackgrounds(virtualIndex);
}

void StageSwipeController::PlacePage(Ref<Transform> page, float distance) {
    // At rest the neighbours are 1 step away and stay on; those 2 steps away are off.
    bool isInSight = std::abs(distance) < 1.9f;
    page->Owner()->SetActive(isInSight);
    if (!isInSight) return;
    float aside = std::clamp(distance, -1.f, 1.f);
    page->SetAnchoredPosition({Step() * distance, verticalOffset});
    page->SetLocalEulerAngles({0, 0, -RotationAngle * aside});
    page->GetOrAdd<CanvasGroup>()->SetAlpha(1 - 0.55f * aside * aside);
    bool isInFront = page->Owner()->SiblingIndex() == Owner()->ChildCount() - 1;
    if (std::abs(distance) < 0.5f && !isInFront) page->Owner()->SetAsLastSibling();
}

void StageSwipeController::FollowFocus(float virtualIndex) {
    int nearest = std::clamp(int(std::lround(virtualIndex)), 0, LastIndex());
    // With the threshold at 0.8, a page gains the focus within 0.2 of a step and keeps it until
    // 0.8. Between the two nothing changes, so a finger that wavers halfway does not switch it
    // back and forth.
    if (std::abs(nearest - virtualIndex) < 1 - unfocusThreshold) {
        if (nearest != _lastFocusedIndex) MoveFocusTo(nearest);
    } else if (std::abs(_lastFocusedIndex - virtualIndex) >= unfocusThreshold) {
        MoveFocusTo(NoPage);
    }
}

void StageSwipeController::MoveFocusTo(int index) {
    // If the index is the same as before, the page loses the focus and gets it again, which starts
    // it afresh.
    if (int last = std::exchange(_lastFocusedIndex, index); last != NoPage) Page(last)->OnPageUnFocus();
    if (index != NoPage) Page(index)->OnPageFocus();
}

void StageSwipeController::UpdateBackgrounds(float virtualIndex) {
    virtualIndex = std::clamp(virtualIndex, 0.f, float(LastIndex()));
    int low = int(virtualIndex);
    auto left = Page(low)->CurrentMBTIType(), right = Page(int(std::ceil(virtualIndex)))->CurrentMBTIType();
    // Two camps on the same land need no blend; a share would leave that land half faded.
    float share = LandName(left) == LandName(right) ? 0 : virtualIndex - low;
    // The left land goes first because it clears the others. At 1.25, page 1's land gets 0.75 and
    // page 2's then 0.25.
    _lands->SetLand(left, 1 - share, true);
    if (share > 0) _lands->SetLand(right, share, false);
}

} // namespace Zorvik
