/*
 * Drives every shader and mask tile from one number between 0 and 1. The slider's change event
 * leads to Show, whether a tween or a finger moved it.
 */
#include "TestGame/Gallery/Studio/ShadersPage.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/input/PointerListener.h"

namespace TestGame {

void ShadersPage::Awake() {
    Keep(Amount->ValueChanged.Subscribe([this](float amount) { Show(amount); }));
    // The handler hears only changes, so the starting value is shown by hand.
    Show(Amount->Value());
    Tweens::SliderValue(Amount, 1, 2.4).SetEase(Ease::InOutSine).SetLoops(Tween::Forever, LoopType::Yoyo);
    auto& pressed = Amount->GetOrAdd<PointerListener>()->On(PointerAction::Down);
    // Stops the swing for good at the first press, or it would pull the slider from under the
    // finger.
    Keep(pressed.Subscribe([this](auto&) { Tweens::Kill(Amount); }));
}

void ShadersPage::Show(float amount) {
    // At 0.5 the radius is 46, the inset 0.15 and the swing 0, so the hole and the masked picture
    // are at their middle.
    float radius = Lerp(12.f, 80.f, amount), inset = amount * 0.3f, swing = amount * 2 - 1;
    Rounded->GetMaterial()->SetVector("_RoundedCorner", {12, radius, 12, radius});
    Grey->GetMaterial()->SetFloat("_Gamma", 0.6f + amount * 1.4f);
    Silhouette->GetMaterial()->SetFloat("_FillAmount", amount);
    Sweep->GetMaterial()->SetFloat("_SweepPos", Lerp(-0.3f, 1.3f, amount));
    Window->GetMaterial()->SetVector("_TopUV", {inset, 1, 1 - inset, 1});
    Blur->GetMaterial()->SetFloat("_Radius", amount * 20);
    Additive->SetAlpha(amount);
    Hole->SetAnchoredPosition({swing * 40, 16});
    Masked->SetLocalEulerAngles({0, 0, swing * 45});
    Filled->SetFillAmount(amount);
    Line->SetProgress(amount);
}

} // namespace TestGame
