/*
 * Moves a pop-up in and out, with its bars fading beside the panel. ShowTween stores the pieces it
 * moves, and CloseTween reuses that list, so an exit without an entrance before it has no pieces
 * to move.
 */
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpBaseView.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsCommonAnimate.h"

namespace Quillmarsh {

Task<> PopUpBaseView::ShowTween(CancellationToken token, Ref<Transform> extraPanel) {
    _tweenList = {Panel, Content};
    if (extraPanel) _tweenList.push_back(extraPanel);
    for (auto& bar : Bars()) Forget(LyricsCommonAnimate::ShowEnergyAndAcorn(bar, token));
    return LyricsCommonAnimate::ShowPanel(Mask, _tweenList, token);
}

Task<> PopUpBaseView::CloseTween(CancellationToken token) {
    for (auto& bar : Bars()) Forget(LyricsCommonAnimate::HideEnergyAndAcorn(bar, token));
    return LyricsCommonAnimate::HidePanel(Mask, _tweenList, token);
}

// Worked out anew for each call, so a bar set while the pop-up is open, as
// StartGameView::ShowEnergy does, fades out with it although it did not come in with it.
std::vector<Ref<Transform>> PopUpBaseView::Bars() const {
    std::vector<Ref<Transform>> bars;
    if (TakesPlaceOfBars) return bars;
    if (AcornBarView) bars.push_back(AcornBarView->GetTransform());
    if (EnergyBarView) bars.push_back(EnergyBarView->GetTransform());
    return bars;
}

} // namespace Quillmarsh
