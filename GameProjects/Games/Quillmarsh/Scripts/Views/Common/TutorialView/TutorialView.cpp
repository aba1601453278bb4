/*
 * Sizes and places the tutorial's bubble and animates its entrance and exit. SetTip has to run
 * before SetTipPos, which reads the bubble's size to work out its place and its tail. ShowAtOnce
 * sets the values that PlayShowAnimate ends on.
 */
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialView.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Quillmarsh {

namespace {

constexpr float MaskAlpha = 0.8f, MaxTipWidth = 606, TipGap = 30, ScreenMargin = 16;
constexpr Vec2 TipPadding{56, 55};
// Keeps the tail off the bubble's round corners.
constexpr float TailInset = 54;
constexpr double TutorialFadeSeconds = 0.4;

// A reach of zero or less gives 0, the middle; std::clamp must not get a lower bound above its
// upper one.
float Within(float value, float reach) { return reach > 0 ? std::clamp(value, -reach, reach) : 0; }

} // namespace

void TutorialView::SetTip(const std::string& tip) {
    TipContent->Owner()->SetActive(!tip.empty());
    Tip->SetText(tip);
    // A short tip gets a bubble as narrow as its text; a longer one stops at 606 and its height is
    // measured for that width.
    float width = std::min(std::ceil(Tip->PreferredWidth()), MaxTipWidth);
    Vec2 size{width, Tip->PreferredSize(tip, width).y};
    Tip->GetTransform()->SetSize(size);
    TipContent->SetSize(size + TipPadding);
}

void TutorialView::SetTipPos(Vec3 point, bool isFurtherAway, bool isArcOuter, EShowTipCorner corner) {
    using enum EShowTipCorner;
    // Putting the bubble on the point itself first turns the world position into anchored
    // coordinates, which the rest works in.
    TipContent->SetPosition(point);
    Vec2 at = TipContent->AnchoredPosition(), size = TipContent->Size();
    bool left = corner == Auto ? at.x < 0 : corner == TopLeft || corner == BottomLeft;
    bool bottom = corner == Auto ? at.y < 0 : corner == BottomLeft || corner == BottomRight;
    auto tail = bottom ? (left ? TipBottomLeft : TipBottomRight) : (left ? TipTopLeft : TipTopRight);

    float gap = tail->Size().y + TipGap;
    // A bubble of 400 by 200 with a tail 40 high has a gap of 70 and moves by 155 and 135, or by
    // 155 and 205 when further away.
    Vec2 away{(size.x / 2 + 110) / 2, (size.y + gap) / 2 + (isFurtherAway ? gap : 0)};
    Vec2 place = at + away * Vec2{left ? 1.f : -1.f, bottom ? 1.f : -1.f};
    // In a view 1080 wide, a bubble of 400 may lie up to 324 from the middle.
    place.x = Within(place.x, (GetTransform()->Size().x - size.x) / 2 - ScreenMargin);
    TipContent->SetAnchoredPosition(place);

    for (auto& each : {TipBottomLeft, TipBottomRight, TipTopLeft, TipTopRight}) each->Owner()->SetActive(each == tail);
    // The tail makes up for the sideways shift, so that it still points at the place.
    tail->SetAnchoredPosition({Within(at.x - place.x, size.x / 2 - TailInset), tail->AnchoredPosition().y});
    tail->SetLocalScale({left == isArcOuter ? 1.f : -1.f, tail->LocalScale().y, 1});
}

Task<> TutorialView::PlayShowAnimate(CancellationToken token) {
    return Sequence::Create(this)
        .Append(Tweens::Fade(Mask, MaskAlpha, TutorialFadeSeconds).From(0.f))
        .Join(Tweens::Fade(TipContent->Get<CanvasGroup>(), 1, TutorialFadeSeconds).From(0.f))
        .Join(Tweens::Scale(TipContent, 1, TutorialFadeSeconds).From(0.f).SetEase(Ease::OutBack))
        .AppendInterval(0.5)
        .Wait(token, OnCancel::StopAndCancel);
}

Task<> TutorialView::PlayHideAnimate(CancellationToken token) {
    Hand->Owner()->SetActive(false);
    Pointers->SetOverrideSorting(false);
    return Sequence::Create(this)
        .Append(Tweens::Fade(Mask, 0, TutorialFadeSeconds))
        .Join(Tweens::Fade(TipContent->Get<CanvasGroup>(), 0, TutorialFadeSeconds))
        .Join(Tweens::Scale(TipContent, 0, TutorialFadeSeconds).SetEase(Ease::InBack))
        .Wait(token, OnCancel::StopAndCancel);
}

void TutorialView::ShowAtOnce() {
    Mask->SetAlpha(MaskAlpha);
    TipContent->Get<CanvasGroup>()->SetAlpha(1);
    TipContent->SetLocalScale({1, 1, 1});
}

} // namespace Quillmarsh
