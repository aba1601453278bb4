/*
 * Shows the time that each event brings, and counts nothing itself. An event is infinite, frozen
 * or running, and that decides which text is written. The freeze cover fades only when the frozen
 * state changes, which curIsFrozen remembers.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/TopPanel/CountDownUI.h"
#include "Quillmarsh/Scripts/Utils/Helper.h"
#include "engine/core/Format.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void CountDownUI::Init() {
    Tweens::Kill(FreezeNode);
    FreezeNode->SetAlpha(0);
    // Must agree with the alpha of 0, or the next frozen event would look like no change and bring
    // up no cover.
    curIsFrozen = false;
}

void CountDownUI::UpdateShowTimeView(const CountdownTimeEvent& time) {
    constexpr int WarningTime = 20;
    constexpr Color WarningTimeColor = Color::Rgb(0xFFE168);
    // The flag serves as the target alpha, 1 or 0. This stands before the return for infinite
    // time, so a freeze is lifted there too.
    if (std::exchange(curIsFrozen, time.isFrozen) != time.isFrozen) Tweens::Fade(FreezeNode, time.isFrozen, 0.25);
    CountTimeText->Owner()->SetActive(!time.isInfinite);
    InfiniteTimeText->Owner()->SetActive(time.isInfinite);
    if (time.isInfinite) return;

    if (time.isFrozen) {
        FreezeTimeText->SetText(Format("{}s", time.frozenTime));
    } else {
        CountTimeText->SetText(Helper::ScendsTo_mmss(time.nowTime));
        CountTimeText->SetColor(time.nowTime <= WarningTime ? WarningTimeColor : Color::Rgb(0xFFFFFF));
    }
    // The swing starts below 20 and stops at 0, while the digits already change colour at 20.
    if (time.nowTime > 0 && time.nowTime < WarningTime) TimeCountDownTween();
}

Tween CountDownUI::TimeCountDownTween() {
    constexpr double Swing = 0.1875;
    // An interrupted swing would leave the icon tilted, so it is straightened first. A whole swing
    // takes 4 x 0.1875 = 0.75 seconds.
    Tweens::Kill(IconImage);
    IconImage->GetTransform()->SetLocalEulerAngles({});
    return Sequence::Create(IconImage)
        .Append(Tweens::RotateZ(IconImage, 15, Swing).SetEase(Ease::OutSine))
        .Append(Tweens::RotateZ(IconImage, 0, Swing).SetEase(Ease::InSine))
        .Append(Tweens::RotateZ(IconImage, -15, Swing).SetEase(Ease::OutSine))
        .Append(Tweens::RotateZ(IconImage, 0, Swing).SetEase(Ease::InSine));
}

Tween CountDownUI::GetAddTimeTween() {
    // Two loops there and back make one bounce of 0.5 seconds that ends at the normal size.
    return Tweens::Scale(this, 1.3f, 0.25).From(1.f).SetEase(Ease::InOutQuad).SetLoops(2, LoopType::Yoyo);
}

} // namespace Quillmarsh
