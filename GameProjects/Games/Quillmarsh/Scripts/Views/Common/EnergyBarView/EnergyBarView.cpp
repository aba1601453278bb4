/*
 * Plays a change of energy in two steps, meant to run in turn: the old state fades in, then the
 * bar runs to the new one.
 */
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarView.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsCommonAnimate.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

Task<> EnergyBarView::ShowEnergyTween(float oldFill, const std::string& oldText, CancellationToken token) {
    EnergyProgress->SetFillAmount(Clamp01(oldFill));
    ShowText(oldText);
    Owner()->SetActive(true);
    return LyricsCommonAnimate::ShowEnergyAndAcorn(GetTransform(), token);
}

Task<> EnergyBarView::PlayEnergyProgressTween(float newFill, const std::string& newText, CancellationToken token) {
    constexpr double FullSeconds = 0.7;
    ShowText(newText);
    float fill = Clamp01(newFill);
    // The time depends on the final fill, not on the distance: 0.5 takes 0.35 seconds, wherever
    // the bar starts.
    return Tweens::Fill(EnergyProgress, fill, fill * FullSeconds).Wait(token, OnCancel::Finish);
}

} // namespace Quillmarsh
