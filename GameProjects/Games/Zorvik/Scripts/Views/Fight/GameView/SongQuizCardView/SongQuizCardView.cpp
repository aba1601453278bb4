/*
 * Shows or hides the submit mark and keeps it turning while it is shown.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardView.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void SongQuizCardView::ShowLoading(bool isShow) {
    // The tween loops for ever, so the old one must end before another starts or the mark is
    // hidden.
    _loadingTween.Kill();
    SubmitLoading->Owner()->SetActive(isShow);
    if (isShow)
        _loadingTween =
            Tweens::RotateZ(SubmitLoading, -360, 1).SetRelative().SetEase(Ease::Linear).SetLoops(Tween::Forever);
}

} // namespace Zorvik
