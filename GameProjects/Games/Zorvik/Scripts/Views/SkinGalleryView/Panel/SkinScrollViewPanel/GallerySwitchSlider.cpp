/*
 * Moves a row of pages by one shared offset, which is 0 when the current page is in place. A drag
 * changes the offset directly, and StartTransition brings it back to 0 at once or with a tween.
 * The interceptor decides which drags reach the slider and which the page's own scroll view.
 */
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/GallerySwitchSlider.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"
#include <cmath>

namespace Zorvik {

void GallerySwitchSlider::SwitchTo(int index, bool animate) {
    if (!HasPage(index)) return Log::Error(Format("[GallerySwitchSlider] 页面索引 {} 超出范围", index));
    if (!animate || !_currentTween.IsActive()) StartTransition(index, !animate);
}

void GallerySwitchSlider::HandleBeginDrag(const PointerEvent& event) {
    // A drag begun during a move leaves _dragStartX empty, so the rest of it is ignored.
    if (!_currentTween.IsActive()) _dragStartX = FingerX(event);
}

void GallerySwitchSlider::HandleDrag(const PointerEvent& event) {
    constexpr float FollowAtTheEnds = 0.3f;
    if (!_dragStartX) return;
    float offset = (FingerX(event) - *_dragStartX) * dragFollowFactor;
    // A finger moving right uncovers the page on the left. Where there is none, the pages follow
    // at 0.3 of the way: 100 becomes 30.
    int next = _currentPageIndex + (offset > 0 ? -1 : 1);
    SetOffset(HasPage(next) ? offset : offset * FollowAtTheEnds);
    // The turn clears _dragStartX, so one drag turns one page at most.
    if (HasPage(next) && std::abs(offset) > dragTriggerThreshold) StartTransition(next, false);
}

void GallerySwitchSlider::HandleEndDrag() {
    if (_dragStartX) StartTransition(_currentPageIndex, false);
}

void GallerySwitchSlider::StartTransition(int target, bool immediate) {
    _dragStartX.reset();
    _currentTween.Kill();
    int turned = target - std::exchange(_currentPageIndex, target);
    // The offset is shifted along with the index, so nothing jumps. With pages 700 wide, a drag of
    // -160 to the next page becomes 540, just where that page already stood.
    SetOffset(immediate ? 0 : _currentDragOffset + GetTransform()->Size().x * turned);
    if (!immediate)
        _currentTween = Tweens::Value(this, _currentDragOffset, 0, SnapDuration, [this](float x) {
                            SetOffset(x);
                        }).SetEase(Ease::OutCubic);
    // Comes last, when index and tween are already set. A return to the same page is not reported.
    if (turned != 0) OnPageChanged(target);
}

void GallerySwitchSlider::SetOffset(float offset) {
    _currentDragOffset = offset;
    for (int i = 0; HasPage(i); i++)
        Pages[i]->SetAnchoredPosition(
            {offset + GetTransform()->Size().x * (i - _currentPageIndex), Pages[i]->AnchoredPosition().y});
}

void GallerySwipeInterceptor::OnBeginDrag(const PointerEvent& event) {
    Vec2 moved = event.position - event.pressPosition;
    // Decided once for the whole drag, so that its start, moves and end reach the same receiver.
    // An exact diagonal goes to the scroll view.
    _isSideways = std::abs(moved.x) > std::abs(moved.y);
    _isSideways ? Slider()->HandleBeginDrag(event) : Scroll()->OnBeginDrag(event);
}

void GallerySwipeInterceptor::OnDrag(const PointerEvent& event) {
    _isSideways ? Slider()->HandleDrag(event) : Scroll()->OnDrag(event);
}

void GallerySwipeInterceptor::OnEndDrag(const PointerEvent& event) {
    _isSideways ? Slider()->HandleEndDrag() : Scroll()->OnEndDrag(event);
}

} // namespace Zorvik
