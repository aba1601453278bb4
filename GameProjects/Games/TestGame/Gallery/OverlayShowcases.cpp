/*
 * Shows the launcher's overlays one at a time, each as a coroutine that the gallery can start from
 * the list at the end. The toast and the spinner first switch the shared bridge setting off and
 * put it back when they finish; the message boxes leave it alone.
 */
#include "TestGame/Gallery/OverlayShowcases.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"

namespace TestGame {
namespace {

using namespace ELanguageKey;

// Inside the host app, toasts and spinners are the host's. While this lasts they are the launcher's own.
Subscription UseOwnOverlays() {
    // The old value is captured before the setting is changed, so the restore brings back what was
    // there, even if that was already false.
    auto config = Launcher::Model<GameConfigModel>();
    Subscription restore([config, isBridge = config->IsBridge()] { config->SetIsBridge(isBridge); });
    config->SetIsBridge(false);
    return restore;
}

Task<> ShowToast(Held<BaseContext> game, Held<BaseMediator>) {
    auto own = UseOwnOverlays();
    game->GetCommand<ToastCommand>()->Execute(CommonLanguages::Get(MatchReconnected));
    co_return;
}

// A warning covers an ordinary question, which comes back afterwards.
Task<> ShowQueue(Held<BaseContext> game, Held<BaseMediator> home) {
    // Starts before the question is awaited, so the warning can arrive 1.5 seconds into it. The
    // lambda refers to game, which stays alive in the coroutine's frame during that wait.
    auto warning = Timer::After(1.5, [&] {
        Forget(game->GetCommand<MessageBoxCommand>()->OpenOneBtnBoxHaveDisconnectIcon(
            CommonLanguages::Get(WeakNetwork), CommonLanguages::Get(Confirm), nullptr, EMessageBoxBtnStyle::Light,
            EMessageBoxPriority::Warning));
    });
    // The question is tied to the home's token, while the warning is opened without one.
    co_await game->GetCommand<MessageBoxCommand>(home->Token())
        ->OpenTwoBtnBox(CommonLanguages::Get(AskRetry), CommonLanguages::Get(Back), CommonLanguages::Get(Retry));
}

Task<> ShowLoading(Held<BaseContext>, Held<BaseMediator> home) {
    // Leaves at once if something else is already loading, before any shared setting is touched.
    if (!Launcher::Model<LoadingModel>()->IsCanClose()) co_return;
    auto own = UseOwnOverlays();
    // Declared after own, so it is destroyed first: the spinner goes while the launcher's overlays
    // are still in use.
    LoadingHold loading("Gallery", LoadingModel::DefaultDelay, CommonLanguages::Get(Loading));
    co_await Wait::Seconds(2.5, home->Token());
}

} // namespace

std::vector<Showcase> OverlayShowcases() {
    return {
        {"Queue", ShowQueue, "icon_swap"}, {"Toast", ShowToast, "icon_flag"}, {"Loading", ShowLoading, "icon_record"}};
}

} // namespace TestGame
