/*
 * Repeats a loading step until it succeeds or the player gives up. Succeeds turns both a false
 * answer and an exception into false, and UserGivesUp then asks in the host's dialog. Giving up
 * closes the game and ends the loop with false.
 */
#include "GameLauncher/Views/InitLoadingView/ProcessInitLoadStepCommand.h"
#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/Storage.h"
#include "GameLauncher/GameLauncherContext.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "kit/net/HttpRequestException.h"

namespace GameLauncher {
namespace {

constexpr double ShortestStep = 0.1;

Task<bool> Succeeds(std::function<Task<bool>()> step) {
    try {
        co_return co_await step();
    } catch (const HttpOperationCanceledException&) {
        // An error command has dealt with it, but the step is still not done.
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return false;
}

Task<bool> UserGivesUp(CancellationToken token) {
    // A step cut short by cancellation also counts as failed, so this stops the loop before a
    // dialog is opened for it.
    token.ThrowIfCancelled();
    auto why = IsStorageFull() ? ELanguageKey::StorageFull : ELanguageKey::LoadFailedRetry;
    auto dialog = Launcher::Command<ShowDialogCommand>()->Execute(CommonLanguages::Get(why), true,
                                                                  CommonLanguages::Get(ELanguageKey::QuitGame),
                                                                  CommonLanguages::Get(ELanguageKey::Retry));
    co_return (co_await Attach(dialog, token)).Value();
}

} // namespace

Task<bool> RunInitLoadStep(std::function<Task<bool>()> step, CancellationToken token) {
    double startTime = frame.RealTime();
    while (!co_await Succeeds(step)) {
        if (!co_await UserGivesUp(token)) continue;
        Launcher::Command<CloseGameCommand>()->Execute();
        co_return false;
    }
    // The wait is the full 0.1 seconds, not the rest of it: a step of 0.03 seconds ends after
    // about 0.13. Time spent on retries and dialogs counts too.
    if (frame.RealTime() - startTime < ShortestStep) co_await Wait::Seconds(ShortestStep, token);
    co_return true;
}

} // namespace GameLauncher
