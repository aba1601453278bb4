/*
 * Shows a countdown over the fight and lets a caller wait until it has gone.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/LoadSaveView/LoadSaveMediator.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void LoadSaveMediator::OnLoaded() {
    ShowCountdown();
    Keep(Timer::Every(1, [this] { ShowCountdown(); }));
}

void LoadSaveMediator::ShowCountdown() {
    // 3 shows at once, 2 after one second and 1 after two; the tick at three seconds finds 0 and
    // removes the view.
    if (_countdown == 0) return ViewHelper::Remove(Self());
    View()->Countdown->SetText(std::to_string(_countdown--));
    Tweens::Scale(View()->Countdown, 1, 0.35).From(1.8).SetEase(Ease::OutBack);
}

Task<> LoadSaveMediator::Show(CancellationToken token) {
    auto either = CancellationSource::Linked({token, Token()});
    co_await Wait::UntilCancelled(either.Token());
    // If the caller's token is not cancelled, the mediator's own token ended the wait.
    if (!token.IsCancelled()) co_return;
    ViewHelper::Remove(Self());
    throw CancelledError();
}

} // namespace Zorvik
