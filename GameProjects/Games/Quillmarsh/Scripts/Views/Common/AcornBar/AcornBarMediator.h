#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarView.h"

namespace Quillmarsh {

// Shows the player's acorns. Its host connects it to a view in its own layout.
class AcornBarMediator : public ScreenOf<AcornBarView> {
public:
    // May be left empty.
    std::function<void()> OnClickBtnEvent;

    void ShowAcorn(int64_t acorns);
    // Counts up, ahead of the model's change; never down. Cancelling jumps to the target and ends normally.
    Task<> ShowNumberTween(int64_t current, int64_t target, CancellationToken token);
    void OnClickAcornBtn();

private:
    void OnLoaded() override;
};

} // namespace Quillmarsh
