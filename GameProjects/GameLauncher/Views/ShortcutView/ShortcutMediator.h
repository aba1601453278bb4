#pragma once
#include "GameLauncher/Common/Emotion/LatestShowMediator.h"
#include "GameLauncher/Views/ShortcutView/ShortcutView.h"

namespace GameLauncher {

// Shows quick-chat phrases on a seat.
class ShortcutMediator : public MediatorOf<ShortcutView, LatestShowMediator> {
public:
    static constexpr double DefaultHoldDuration = 4;

    // Animated, the bubble comes, stays so many seconds and goes, and then the task ends. The token, a later show and
    // hiding the mediator cancel it. Otherwise the task ends at once and the bubble stays. An empty phrase hides it.
    Task<> Show(std::string tip, CancellationToken token = {}, bool isPlayAnimate = true,
                double holdDuration = DefaultHoldDuration);

private:
    void OnDisable() override { CancelShow(); }
};

} // namespace GameLauncher
