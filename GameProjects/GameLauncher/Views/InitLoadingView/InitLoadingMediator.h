#pragma once
#include "GameLauncher/Views/InitLoadingView/InitLoadingData.h"
#include "GameLauncher/Views/InitLoadingView/InitLoadingView.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

// The screen that a game shows while it gets ready. A game may derive its own.
class InitLoadingMediator : public MediatorOf<InitLoadingView>, public IShowInitLoading {
public:
    // A later call takes the screen over and cancels this one.
    Task<> ShowInitLoading(InitLoadingData data, CancellationToken ct) override;

protected:
    void OnDestroy() override;

    virtual void SetBg(const InitLoadingData& data);
    virtual void SetTitleAndIcon(const InitLoadingData& data);
    virtual void SetProgressAndTip(const InitLoadingData& data);

private:
    AssetHandle _bgHandle;
    Subscriptions _loading;
    Subscription _back;
    CancellationSource _linkCts;
};

} // namespace GameLauncher
