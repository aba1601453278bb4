/*
 * Moves the home's panels in and out and keeps count of who blocks its touches. Awake records each
 * panel's resting place and its way out, and all later movement is worked out from these, so
 * repeated or interrupted slides do not add up to a drift. The awaited slides finish at once when
 * their token ends.
 */
#include "Tovrin/Scripts/Views/HomeView/HomeView.h"
#include "engine/motion/Tweens.h"

namespace Tovrin {

namespace {

constexpr float PanelTravel = 450;
constexpr double SlideSeconds = 0.3, SecondWave = 0.2, SkipFadeSeconds = 0.24;

} // namespace

HomeView::Panel HomeView::Panel::Of(Ref<Transform> rect, Vec2 direction) {
    // Reads the present position as home, so it must run before anything has moved the panel.
    return {rect, rect->Owner()->GetOrAdd<CanvasGroup>(), rect->AnchoredPosition(), direction * PanelTravel};
}

Sequence HomeView::Panel::Slide(bool isIn, Ease ease) const {
    return Sequence::Create()
        .Append(Tweens::Slide(rect, isIn ? home : home + way, SlideSeconds).SetEase(ease))
        .Join(Tweens::Fade(group, isIn ? 1 : 0, SlideSeconds).SetEase(Ease::InQuad));
}

void HomeView::Awake() {
    BaseView::Awake();
    _sides = {Panel::Of(LeftRectTrans, {-1, 0}), Panel::Of(RightRectTrans, {1, 0})};
    _ends = {Panel::Of(TopRectTrans, {0, 1}), Panel::Of(BottomRectTrans, {0, -1}), Panel::Of(NavigationBar, {0, -1})};
    _eyeKey = Panel::Of(ShowDressBtn, {-1, 0});
}

Subscription HomeView::HoldMask() {
    ++_maskHolds;
    DressUpTweenMask->SetActive(true);
    // The holder may outlive the view, hence the test. With two holds, the first release leaves 1
    // and the mask stays.
    return Subscription([view = Ref<HomeView>(this)] {
        if (view && --view->_maskHolds == 0) view->DressUpTweenMask->SetActive(false);
    });
}

void HomeView::SetLeftAreaFolded(bool isFolded) {
    HideBtnArea->SetActive(!isFolded);
    Btn_LeftBtnExpand->GetTransform()->SetLocalEulerAngles({0, 0, isFolded ? 180.f : 0.f});
    // Kept in the panel too, so that ShowAllUI and ShowUI bring the key back to the place that
    // fits the fold.
    _eyeKey.home.y = isFolded ? -188 : -380;
    ShowDressBtn->SetAnchoredPosition(_eyeKey.home);
}

void HomeView::SetShowOrHideBtn(bool isShow) {
    for (auto* panels : {&_sides, &_ends})
        for (auto& panel : *panels) {
            panel.rect->SetAnchoredPosition(isShow ? panel.home : panel.home + panel.way);
            panel.group->SetAlpha(isShow ? 1 : 0);
        }
}

void HomeView::ResetPanel() {
    SetShowOrHideBtn(true);
    Btn_SkipTween->Owner()->SetActive(false);
    SkipTweenCanvasGroup->SetAlpha(0);
}

Sequence HomeView::SlideAll(const std::vector<Panel>& panels, bool isIn) {
    auto together = Sequence::Create();
    for (auto& panel : panels) together.Insert(0, panel.Slide(isIn, isIn ? Ease::OutBack : Ease::InBack));
    return together;
}

// The sides are the first to leave and the last to come back.
Sequence HomeView::SlidePanels(bool isIn) {
    // The waves overlap: one runs from 0 to 0.3 s, the other from 0.2 to 0.5 s.
    return Sequence::Create(this)
        .Insert(isIn ? SecondWave : 0, SlideAll(_sides, isIn))
        .Insert(isIn ? 0 : SecondWave, SlideAll(_ends, isIn));
}

Task<> HomeView::HideAllUI(CancellationToken token) {
    // Near the lower edge, where it covers nothing.
    float restY = -GetTransform()->Size().y / 2 + 146 - ShowDressBtn->Parent()->LocalPosition().y;
    return SlidePanels(false)
        .Insert(0.3, Tweens::SlideY(ShowDressBtn, restY, SlideSeconds))
        .Wait(token, OnCancel::Finish);
}

Task<> HomeView::ShowAllUI(CancellationToken token) {
    return SlidePanels(true)
        .Insert(0, Tweens::SlideY(ShowDressBtn, _eyeKey.home.y, SlideSeconds))
        .Wait(token, OnCancel::Finish);
}

Task<bool> HomeView::HideUI(CancellationToken token, bool isShowSkipBtn) {
    auto leaving = SlidePanels(false).Insert(0, _eyeKey.Slide(false, Ease::InBack));
    if (isShowSkipBtn) {
        SkipTweenCanvasGroup->SetAlpha(0);
        Btn_SkipTween->Owner()->SetActive(true);
        // Appended after the slides, so the key appears 1 s after the last panel has gone.
        leaving.AppendInterval(1).Append(Tweens::Fade(SkipTweenCanvasGroup, 1, SkipFadeSeconds));
    }
    co_await leaving.Wait(token, OnCancel::Finish);
    co_return token.IsCancelled();
}

Task<bool> HomeView::ShowUI(CancellationToken token, bool isShowSkipBtn) {
    auto coming = Sequence::Create(this).AppendInterval(0.5);
    if (isShowSkipBtn) coming.Append(Tweens::Fade(SkipTweenCanvasGroup, 0, SkipFadeSeconds));
    // The key slides with the second wave, beside the sides. With a skip key to fade, the whole
    // return takes 0.5 + 0.24 + 0.5 = 1.24 s.
    coming.Append(SlidePanels(true).Insert(SecondWave, _eyeKey.Slide(true, Ease::InBack)));
    co_await coming.Wait(token, OnCancel::Finish);
    co_return token.IsCancelled();
}

} // namespace Tovrin
