#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

// The base of what shows one thing at a time on a player's seat, where the latest show wins.
class LatestShowMediator : public BaseMediator {
protected:
    // Cancels the running show. The new one's token is also cancelled with the caller's and with the mediator.
    CancellationToken BeginShow(const CancellationToken& caller) { return _show.Renew({caller, Token()}); }
    void CancelShow() { _show.Cancel(); }

    // For the show's coroutine to hold: hides the mediator however that ends, unless a later show has begun.
    Subscription HideAfter(CancellationToken show) {
        return Subscription([this, show] {
            if (show == _show.Token()) SetVisible(false);
        });
    }

private:
    CancellationSource _show;
};

} // namespace GameLauncher
