#include "GameProjects/Games/TestGame/Gallery/OverlayShowcases.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameProjects/GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameProjects/GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "GameProjects/GameLauncher/Common/MessageBox/StandardMessageBoxes.h"
#include "GameProjects/GameLauncher/Common/Toast/ToastCommand.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameConfigModel.h"
#include "GameProjects/GameLauncher/Views/InitLoadingView/OpenInitLoadingCommand.h"
#include "GameProjects/GameLauncher/Views/NetworkStateView/NetworkStateMediator.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"

namespace TestGame {
namespace {

using namespace ELanguageKey;

// Inside the host app, toasts and spinners are the host's. While this lasts they are the launcher's own.
Subscription UseOwnOverlays() {
    auto config = Launcher::Model<GameConfigModel>();
    Subscription restore([config, isBridge = config->IsBridge()] { config->SetIsBridge(isBridge); });
    config->SetIsBridge(false);
    return restore;
}

void Toast(Held<BaseContext> game, const char* key) {
    auto own = UseOwnOverlays();
    game->GetCommand<ToastCommand>()->Execute(CommonLanguages::Get(key));
}

Task<> ShowToast(Held<BaseContext> game, Held<BaseMediator>) {
    Toast(game, MatchReconnected);
    co_return;
}

Task<> ShowQuestion(Held<BaseContext> game, Held<BaseMediator>) {
    auto click = co_await game->GetCommand<OpenRequestFailCommand>()->Execute();
    Toast(game, click == EMessageBoxClickType::ClickBtn2 ? Retrying : LeaveGame);
}

Task<> ShowCountdown(Held<BaseContext> game, Held<BaseMediator>) {
    co_await game->GetCommand<OpenGameExceptionCommand>()->Execute();
}

Task<> ShowReconnect(Held<BaseContext> game, Held<BaseMediator> home) {
    auto lost = CancellationSource::Linked({home->Token()});
    // Copies, for cancelling ends this coroutine at once.
    auto backAgain = Timer::After(6, [lost, game] mutable {
        lost.Cancel();
        Toast(game, MatchReconnected);
    });
    co_await game->GetCommand<OpenReconnectCommand>(lost.Token())->Execute(true);
}

// A warning covers an ordinary question, which comes back afterwards.
Task<> ShowQueue(Held<BaseContext> game, Held<BaseMediator> home) {
    auto warning = Timer::After(1.5, [&] {
        Forget(game->GetCommand<MessageBoxCommand>()->OpenOneBtnBoxHaveDisconnectIcon(
            CommonLanguages::Get(WeakNetwork), CommonLanguages::Get(Confirm), nullptr, EMessageBoxBtnStyle::Light,
            EMessageBoxPriority::Warning));
    });
    co_await game->GetCommand<MessageBoxCommand>(home->Token())
        ->OpenTwoBtnBox(CommonLanguages::Get(AskRetry), CommonLanguages::Get(Back), CommonLanguages::Get(Retry));
}

Task<> ShowLoading(Held<BaseContext>, Held<BaseMediator> home) {
    if (!Launcher::Model<LoadingModel>()->IsCanClose()) co_return;
    auto own = UseOwnOverlays();
    LoadingHold loading("Gallery", LoadingModel::DefaultDelay, CommonLanguages::Get(Loading));
    co_await Wait::Seconds(2.5, home->Token());
}

// The first try fails, the second succeeds.
Task<> ShowBanner(Held<BaseContext>, Held<BaseMediator> home) {
    auto banner = ViewHelper::LoadSubView<NetworkStateMediator>(home, false);
    auto token = banner->Token();
    TaskSource<> retry;
    banner->SetPanel({0, -450}, {702, 660}, Color::Rgb(0xFFF8EA), Color::Rgb(0x2B1B45), 44, nullptr,
                     [retry] mutable { retry.Complete(); });
    co_await Wait::Seconds(1.6, token);
    banner->SetResult(false);
    co_await Attach(retry.Task(), token);
    co_await Wait::Seconds(1.6, token);
    ViewHelper::Remove(banner);
}

Task<> ShowStartScreen(Held<BaseContext> game, Held<BaseMediator> home) {
    auto leave = CancellationSource::Linked({home->Token()});
    InitLoadingData data{.ClickBackBtnEvent = [leave] mutable { leave.Cancel(); },
                         .BgColor = Color::Rgb(0x3B1A57),
                         .LoadingProgress = std::make_shared<Property<float>>(),
                         .LoadingTip =
                             std::make_shared<Property<std::string>>(CommonLanguages::Get(LoadingGameResources))};
    auto work = Timer::Every(0.25, [&] { data.LoadingProgress->Set(data.LoadingProgress->Value() + 0.0625f); });
    co_await game->GetCommand<OpenInitLoadingCommand<>>(leave.Token())->Execute("", home, data);
}

} // namespace

std::vector<Showcase> OverlayShowcases() {
    return {{"Question", ShowQuestion, "icon_tasks"}, {"Timer", ShowCountdown, "icon_clock"},
            {"Offline", ShowReconnect, "icon_bolt"},  {"Queue", ShowQueue, "icon_swap"},
            {"Toast", ShowToast, "icon_flag"},        {"Loading", ShowLoading, "icon_record"},
            {"Banner", ShowBanner, "icon_lens"},      {"Start-up", ShowStartScreen, "icon_cassette"}};
}

} // namespace TestGame
