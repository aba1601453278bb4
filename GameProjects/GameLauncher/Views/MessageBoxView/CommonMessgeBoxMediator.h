#pragma once
#include "GameLauncher/Views/MessageBoxView/CommonMessgeBoxView.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

// Asks whether to leave or to try again, with a view that is there before any package is.
class CommonMessgeBoxMediator : public MediatorOf<CommonMessgeBoxView> {
public:
    struct Data {
        std::string Title, Tip;
    };
    enum class EClickType { None, ExitBtn, RetryBtn };

    // Ends in the frame after the click, and removes the dialog, as does `ct`. A later call takes the dialog over and
    // cancels this one.
    Task<EClickType> Show(Data data, CancellationToken ct);

protected:
    void OnLoaded() override;
    void OnDestroy() override { Destroy(ViewObject()); }

private:
    void Close();

    EClickType _clickType = EClickType::None;
    CancellationSource _linkCts;
};

} // namespace GameLauncher
