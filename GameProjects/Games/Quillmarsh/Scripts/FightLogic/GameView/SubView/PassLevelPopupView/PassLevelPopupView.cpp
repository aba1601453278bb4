/*
 * Times the motions of the popup: the panel comes first, then the cheer and the stars, and shortly
 * after them the content and the continue key together. The methods return tasks, so the mediator
 * can run one motion after another.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PassLevelPopupView/PassLevelPopupView.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsCommonAnimate.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

Task<> PassLevelPopupView::ShowTween(int rating, CancellationToken token) {
    std::array<Ref<CanvasGroup>, 2> latecomers{Content, ContinueButton->GetOrAdd<CanvasGroup>()};
    // Shrunk to nothing beforehand, or they would come in with the panel.
    for (auto& part : latecomers) part->GetTransform()->SetLocalScale({});
    co_await LyricsCommonAnimate::ShowPanel(Mask, {Panel}, token);

    Cheer->SetActive(true);
    StarRow->Play(rating);
    auto timeline = Sequence::Create(this);
    for (auto& part : latecomers) {
        // Each part grows to 1.03 between 0.4 and 0.61 seconds, then settles to 1 between 0.7 and
        // 0.79. As the times are counted from the start of the timeline, both parts move at once.
        timeline.Insert(0.4, Tweens::Scale(part, 1.03f, 0.21).SetEase(Ease::OutCubic))
            .Join(Tweens::Fade(part, 1, 0.3).From(0.f))
            .Insert(0.7, Tweens::Scale(part, 1, 0.09));
    }
    co_await timeline.Wait(token, OnCancel::FinishAndCancel);
}

Task<> PassLevelPopupView::ShowBarTween(CancellationToken token) {
    Bars->Owner()->SetActive(true);
    return LyricsCommonAnimate::ShowEnergyAndAcorn(Bars, token);
}

Task<> PassLevelPopupView::HideBarTween(CancellationToken token) {
    return LyricsCommonAnimate::HideEnergyAndAcorn(Bars, token);
}

} // namespace Quillmarsh
