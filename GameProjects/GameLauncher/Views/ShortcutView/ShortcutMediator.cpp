/*
 * Runs the life of one phrase as a coroutine that sizes the bubble, shows it, holds it and hides
 * it, each wait under the token from BeginShow.
 */
#include "GameLauncher/Views/ShortcutView/ShortcutMediator.h"
#include "engine/tasks/Wait.h"

namespace GameLauncher {

Task<> ShortcutMediator::Show(std::string tip, CancellationToken token, bool isPlayAnimate, double holdDuration) {
    auto show = BeginShow(token);
    SetVisible(!tip.empty());
    if (tip.empty()) co_return;
    View()->RefreshSizeByText(tip);
    if (!isPlayAnimate) co_return View()->Settle();

    // This local lives until the coroutine ends, also when a wait below is cancelled.
    auto hiding = HideAfter(show);
    co_await View()->ShowAnim(show);
    co_await Wait::Seconds(holdDuration, show);
    co_await View()->HideAnim(show);
}

} // namespace GameLauncher
