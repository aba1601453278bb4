/*
 * Brings a list of packages up to date, one run at a time. Run first initializes every package and
 * adds up what is missing, then downloads package by package, so the progress covers the whole
 * list. Each asset operation goes through Step, which logs a fault and turns it into false, and
 * the first false ends the run. _progress and the one listener are shared by the run's methods,
 * and _state keeps a second run out.
 */
#include "GameLauncher/UpdateRes/UpdateResManager.h"
#include "engine/assets/Assets.h"
#include "foundation/Log.h"

namespace GameLauncher {
namespace {

// Sees to it that the failure of what nobody waits for any more is not logged.
template <class T> Task<> GiveUp(Task<T> operation) { co_await Attempt(operation); }

// Waits for one step of a run, and logs why it did not succeed.
template <class T> Task<bool> Step(std::string name, std::string failure, Task<T> operation, CancellationToken token) {
    auto result = co_await Attempt(Attach(operation, token));
    // Being cancelled is no fault and is not logged, but it gives false as well.
    if (result.Status == TaskStatus::Faulted) Log::Error(name, failure, ErrorMessage(result.Exception));
    if (result.Status == TaskStatus::Cancelled) Forget(GiveUp(operation));
    co_return result.Status == TaskStatus::Succeeded;
}

} // namespace

Task<bool> UpdateResManager::CheckUpdateRes(std::vector<UpdateResConfig> data, CancellationToken token) {
    // A call during a run is refused without a word to the listener, and leaves that run as it is.
    if (_state != EUpdateResState::Idle || data.empty()) co_return false;
    _state = EUpdateResState::Initialize;
    // Run only adds to the totals, so they have to start from zero.
    _progress = {};
    auto run = co_await Attempt(Run(std::move(data), token));
    // When Run has raised there is no value, and the exception's message takes its place. Either
    // way OnUpdateResDone is reached, without which the state would never be Idle again.
    auto [isSuccess, msg] = run.Value.value_or(Outcome{false, ErrorMessage(run.Exception)});
    if (!isSuccess && !token.IsCancelled()) Log::Error(this, "资源更新结束！  msg：" + msg);
    OnUpdateResDone(isSuccess, msg);
    co_return isSuccess;
}

Subscription UpdateResManager::RegisterDownloadListener(UpdateResCallback callback) {
    auto listener = std::make_shared<UpdateResCallback>(std::move(callback));
    // There is one listener at a time: a new one replaces the last.
    _listener = listener;
    // The capture is what keeps the listener alive, for _listener is weak. The callbacks end with
    // the subscription.
    return Subscription([listener] {});
}

Task<UpdateResManager::Outcome> UpdateResManager::Run(std::vector<UpdateResConfig> data, CancellationToken token) {
    std::vector<Held<PackageDownloader>> downloaders;
    // No download starts in this loop. The totals must be complete before the first progress is
    // reported, or the bar would jump back at the next package.
    for (auto& config : data) {
        if (!config.IsComplete()) {
            Log::Error("UpdateResManager Params Exception ...");
            co_return {false, "资源包初始化参数异常，packageName：" + config.packageName};
        }
        if (!co_await InitializePackage(config, token))
            co_return {false, "资源包初始化失败，packageName：" + config.packageName};

        auto downloader = GetDownloader(config.packageName, config.resTag);
        // A package with nothing to download gets no cache clearing either.
        if (downloader->TotalCount() == 0) continue;
        _progress.TotalDownloadCount += downloader->TotalCount();
        _progress.TotalDownloadBytes += downloader->TotalBytes();
        downloaders.push_back(downloader);
    }
    if (downloaders.empty()) co_return {true, "没有需要下载的资源 !"};

    for (auto& downloader : downloaders) {
        if (!co_await DownloadPackageFiles(downloader, token))
            co_return {false, "资源包下载失败，packageName：" + downloader->PackageName()};
    }
    co_return {true, "资源包下载成功 !"};
}

Task<bool> UpdateResManager::InitializePackage(UpdateResConfig config, CancellationToken token) {
    // Stops before the package is created or an initialized one is destroyed.
    if (token.IsCancelled()) co_return false;
    auto* step = "InitializePackage";
    auto package = Assets::GetOrCreatePackage(config.packageName);
    // Also one that an earlier run has left half-way.
    if (package->InitializeStatus() != PackageStatus::None) {
        if (!co_await Step(step, "Destroy Failed ! " + config.packageName, package->Destroy(), token)) co_return false;
    }
    if (!co_await Step(step, "Initialize Failed !", package->Initialize(config.Setup()), token)) co_return false;

    auto version = co_await RequestPackageVersion(config.packageName, token);
    if (!version) co_return false;
    co_return co_await UpdatePackageManifest(config.packageName, *version, token);
}

Task<std::optional<std::string>> UpdateResManager::RequestPackageVersion(std::string packageName,
                                                                         CancellationToken token) {
    auto version = Assets::FindPackage(packageName)->RequestVersion();
    if (!co_await Step("RequestPackageVersion", "Request Failed !", version, token)) co_return std::nullopt;
    // Step has already waited for this task, so its result is there.
    co_return version.Result();
}

Task<bool> UpdateResManager::UpdatePackageManifest(std::string packageName, std::string version,
                                                   CancellationToken token) {
    return Step("UpdatePackageManifest", "Update Failed !", Assets::FindPackage(packageName)->UpdateManifest(version),
                token);
}

Held<PackageDownloader> UpdateResManager::GetDownloader(const std::string& packageName,
                                                        const std::vector<std::string>& resTag) {
    return Assets::FindPackage(packageName)->CreateDownloader(resTag);
}

Task<bool> UpdateResManager::DownloadPackageFiles(Held<PackageDownloader> downloader, CancellationToken token) {
    // `before` is a copy of the progress as this package starts, since the downloader counts only
    // its own files. Both subscriptions last until the method ends.
    auto progress = downloader->Progressed.Subscribe(
        [this, before = _progress, &current = *downloader] { OnDownloadUpdateFunction(before, current); });
    auto errors =
        downloader->Failed.Subscribe([this](const PackageDownloadError& error) { OnDownloadErrorFunction(error); });
    if (!co_await Step("DownloadPackageFiles", "Download Failed !", downloader->Start(token), token)) co_return false;
    // Unused files are cleared only after the new ones have all arrived.
    co_return co_await ClearCacheBundle(downloader->PackageName(), token);
}

Task<bool> UpdateResManager::ClearCacheBundle(std::string packageName, CancellationToken token) {
    return Step("ClearCacheBundle", "Clear Failed !", Assets::FindPackage(packageName)->ClearUnusedCache(), token);
}

void UpdateResManager::OnDownloadErrorFunction(const PackageDownloadError& error) {
    // Works on a copy of the callback, which stays valid even if the call ends its own
    // subscription.
    if (auto call = Listener().OnErrorCallback) call(error);
}

void UpdateResManager::OnDownloadUpdateFunction(const UpdateResProgress& before, const PackageDownloader& downloader) {
    _progress.CurrentDownloadCount = before.CurrentDownloadCount + downloader.CurrentCount();
    _progress.CurrentDownloadBytes = before.CurrentDownloadBytes + downloader.CurrentBytes();
    // Counts files, not bytes. With packages of 3 and 5 files, the first file of the second gives
    // (3 + 1) / 8 = 0.5. The max keeps a total of 0 from being the divisor.
    _progress.Progress = float(_progress.CurrentDownloadCount) / float(std::max(_progress.TotalDownloadCount, 1));
    if (auto call = Listener().OnUpdateCallback) call(_progress);
}

void UpdateResManager::OnUpdateResDone(bool isSuccess, const std::string& msg) {
    // Comes before the callback, so that the callback can start the next run.
    _state = EUpdateResState::Idle;
    if (auto call = Listener().OnUpdateResDoneCallback) Guard([&] { call(isSuccess, msg); });
}

UpdateResCallback UpdateResManager::Listener() const {
    auto listener = _listener.lock();
    // Without a listener the callbacks are empty, and the callers skip them.
    return listener ? *listener : UpdateResCallback();
}

} // namespace GameLauncher
