/*
 * Walks each tree depth first by calling itself on the sub views from last to first, and passes a
 * true result up to end the whole walk.
 */
#include "GameLauncher/Common/BasePanel/AndroidBackPressedCommand.h"
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include <algorithm>

namespace GameLauncher {
namespace {

bool HandleBackEvent(const Held<BaseMediator>& mediator) {
    if (!mediator) return false;
    auto subViews = mediator->SubViews();
    if (std::any_of(subViews.rbegin(), subViews.rend(), HandleBackEvent)) return true;

    auto handler = mediator.As<IMediatorAndroidBackPressedEvent>();
    if (handler && mediator->Visible() && handler->OnAndroidBackPressed()) return true;
    // Asked even of a hidden view or one without a handler, so a fullscreen view keeps the press
    // from whatever comes after it.
    return mediator->IsFullscreenView();
}

} // namespace

void AndroidBackPressedCommand::ExecuteCore(std::vector<Held<BaseMediator>> mediators) {
    // Guard stands outside the loop, so a handler that throws ends the walk instead of passing the
    // press on.
    Guard([&] {
        for (auto& mediator : mediators)
            if (HandleBackEvent(mediator)) return;
    });
}

} // namespace GameLauncher
