#pragma once
#include "GameLauncher/Views/Loading/LoadingView.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

// Shows the LoadingModel: LoadingCommand opens it, and it hides itself with the last tag. Inside the host app the
// spinner is the host's.
class LoadingMediator : public MediatorOf<LoadingView> {
public:
    // Not while a game's loading screen is there: that says itself that the player waits, and has a key to leave by.
    static void ShowIfHeld();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnLoadingStateChanged(int count);
    void ShowLoading();
    void ShowLoadingRotate(bool isShow);
    void ShowTips(const std::string& tips);

    Subscription _tipsChanged, _countChanged, _delay;
};

} // namespace GameLauncher
