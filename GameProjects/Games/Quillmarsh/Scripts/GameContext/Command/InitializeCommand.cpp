/*
 * Runs the start-up as a chain of steps, each announced to the loading model and retried through
 * RunInitLoadStep. The steps share state, so their order matters: the user data brings the
 * resource that the configuration is fetched by, and the record that the last step reports passes
 * from. Both downloads run under one patience, which grows when it runs out. The last step sends
 * off what earlier runs left unsent, then loads the scene.
 */
#include "Quillmarsh/Scripts/GameContext/Command/InitializeCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Views/InitLoadingView/ProcessInitLoadStepCommand.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/GameContext/Service/TablesService.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "engine/tasks/Patience.h"
#include "foundation/Log.h"

namespace Quillmarsh {
namespace {

void ReportDownload(const ProgressData& download) {
    if (auto loading = InitLoadingModel::Ins()) loading->ReportProgress(download.progress / 100.f);
}

// Logs a result of false, once for each try; an exception passes through without this log.
Task<bool> LogIfFailed(Task<bool> work, ELoadingStep step) {
    bool isDone = co_await work;
    if (!isDone) Log::Error("InitializeCommand", Format("{} error!", step));
    co_return isDone;
}

// A text that cannot be read would fail every retry too, so the game starts without the postcard.
int64_t PostcardToOpen(const std::string& extraJson) {
    std::optional<GameEnterExtra> extra;
    Guard([&] { extra = ReadJson<std::optional<GameEnterExtra>>(extraJson); });
    // 0 stands for no postcard, whether the text could not be read or did not name one.
    return extra ? extra->postcardId : 0;
}

} // namespace

Task<bool> InitializeCommand::ExecuteCore() {
    using Step = ELoadingStep;
    // The first step that ends with false stops the chain, and those after it are not started.
    co_return co_await RunStep(Step::GetUserData, &InitializeCommand::GetUserData) &&
        co_await RunStep(Step::GetKeyItemsData, &InitializeCommand::GetKeyItemsData) &&
        co_await RunStep(Step::SetConfig, &InitializeCommand::SetConfig) &&
        co_await RunStep(Step::PreLoadingInitializeGuideLevel, &InitializeCommand::PreloadGuideLevels) &&
        co_await RunStep(Step::EnterGame, &InitializeCommand::EnterGame);
}

Task<bool> InitializeCommand::RunStep(ELoadingStep step, Task<bool> (InitializeCommand::*work)()) {
    Token().ThrowIfCancelled();
    InitLoadingModel::Ins()->StartStep(step);
    // The step is called inside the lambda, so that each try starts new work. A finished task
    // could not be run again.
    co_return co_await RunInitLoadStep([this, step, work] { return LogIfFailed((this->*work)(), step); }, Token());
}

Task<bool> InitializeCommand::GetUserData() {
    auto reply = co_await Context()->GetCommand<GetUserDataCommand>()->Execute();
    if (!reply.IsSuccess()) co_return false;
    auto& [userData, resource, canBuyToken] = reply.Value();
    GameDataHander::Ins()->InitUserData(userData, canBuyToken != 0);
    GameDataHander::Ins()->GameConfigVersion = resource.version;
    // Kept for SetConfig, which downloads by it.
    _resource = resource;
    co_return true;
}

Task<bool> InitializeCommand::GetKeyItemsData() {
    auto reply = co_await Context()->GetCommand<GetKeyItemsDataCommand>()->Execute();
    if (!reply.IsSuccess()) co_return false;
    // An open purchase is credited as a claim, on top of the device's key items, and must not come in here as well.
    auto& stored = reply.Value().userData;
    co_return GameDataHander::Ins()->InitKeyItemsData(Claims::IsOpenPurchase(stored) ? "" : stored);
}

Task<bool> InitializeCommand::SetConfig() {
    return WhileItGoesOn(
        [this](CancellationToken token) { return TablesService::Ins()->SetConfig(_resource, ReportDownload, token); });
}

Task<bool> InitializeCommand::PreloadGuideLevels() {
    return WhileItGoesOn([](CancellationToken token) {
        return GameMapDownloader::Ins()->PreLoadingInitializeGuideLevel(ReportDownload, token);
    });
}

// Each notice of progress replaces the running limit with a new one, so the time counts from the
// last notice and not from the start. Waits go 60, 120, 240 seconds as tries run out.
Task<bool> InitializeCommand::WhileItGoesOn(std::function<Task<bool>(CancellationToken)> download) {
    auto game = Token();
    // Linked one way: closing the game ends the attempt, but giving up the attempt leaves the
    // game's token alone.
    auto attempt = CancellationSource::Linked({game});
    Subscription limit;
    auto watching = InitLoadingModel::Ins()->LoadingProgress.Subscribe(
        [&](float) { limit = Patience(_patienceSeconds, [attempt] { attempt.Cancel(); }); });
    bool isDone = (co_await Quiet(download(attempt.Token()))).Value;
    // Comes before the check below, since a closing game cancels the attempt too, and that is no
    // sign of a slow download.
    game.ThrowIfCancelled();
    // The field belongs to the command, so if the configuration timed out once, the guide levels
    // begin with 120 seconds.
    if (attempt.IsCancelled()) _patienceSeconds *= 2;
    co_return isDone;
}

Task<bool> InitializeCommand::EnterGame() {
    auto& extraJson = Launcher::Model<GameStartParamsModel>()->ExtraJson();
    EventBlackboard::Ins()->SetEnterPostcard(PostcardToOpen(extraJson));
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::EnterGame,
                                                 extraJson.empty() ? "常规进入游戏" : "点击明信片进入游戏");
    if (PlayerInfoPrefs::PostcardData().GetNextFailPostcard() > 0) PostcardHelper::StartSendPostcardTimer();
    // Passes that an earlier run could not report are sent now; the start does not wait for the
    // answer.
    Forget(Game::Command<ReportPassesCommand>()->Execute(GameDataHander::Ins()->UserData()));
    // Before the scene is loaded, for its root may end the step inside that call.
    InitLoadingModel::Ins()->ReportProgress(0.5f);
    Assets::LoadScene("Start", LoadMode::Single);
    co_return true;
}

} // namespace Quillmarsh
