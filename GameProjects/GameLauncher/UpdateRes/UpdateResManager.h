#pragma once
#include "GameLauncher/UpdateRes/UpdateResConfig.h"
#include "engine/assets/AssetPackage.h"
#include "foundation/Common/Singleton.h"

namespace GameLauncher {

ENUM(EUpdateResState, Idle, Initialize, Download)

struct UpdateResProgress {
    // A share of the files, not of the bytes.
    float Progress = 0;
    int TotalDownloadCount = 0, CurrentDownloadCount = 0;
    int64_t TotalDownloadBytes = 0, CurrentDownloadBytes = 0;
};

// Any of them may be left out.
struct UpdateResCallback {
    std::function<void(const PackageDownloadError&)> OnErrorCallback;
    std::function<void(const UpdateResProgress&)> OnUpdateCallback;
    std::function<void(bool isSuccess, const std::string& msg)> OnUpdateResDoneCallback;
};

// Makes asset packages ready, downloading what they lack. One run at a time.
class UpdateResManager : public Singleton<UpdateResManager> {
public:
    // Initialize for the whole of a run.
    EUpdateResState CurrentUpdateState() const { return _state; }

    // Initialises all the packages, then downloads; the first failure, or the token, ends the run with false. The
    // listener hears of the end just before the task does. False at once while another run is going.
    Task<bool> CheckUpdateRes(std::vector<UpdateResConfig> data, CancellationToken token);

    // Takes the place of any earlier listener, for as long as the subscription lasts.
    Subscription RegisterDownloadListener(UpdateResCallback callback);

    // The steps of a run. Each logs why it has failed; the token ends it with false.
    // Includes the next two.
    Task<bool> InitializePackage(UpdateResConfig config, CancellationToken token);
    // None after a failure.
    static Task<std::optional<std::string>> RequestPackageVersion(std::string packageName, CancellationToken token);
    static Task<bool> UpdatePackageManifest(std::string packageName, std::string version, CancellationToken token);
    // For the files that the package lacks: those of the tags, or all without tags.
    static Held<PackageDownloader> GetDownloader(const std::string& packageName,
                                                 const std::vector<std::string>& resTag);
    // Includes the last.
    Task<bool> DownloadPackageFiles(Held<PackageDownloader> downloader, CancellationToken token);
    static Task<bool> ClearCacheBundle(std::string packageName, CancellationToken token);

protected:
    void OnDestroy() override {}

private:
    struct Outcome {
        bool isSuccess;
        std::string msg;
    };

    Task<Outcome> Run(std::vector<UpdateResConfig> data, CancellationToken token);
    void OnDownloadErrorFunction(const PackageDownloadError& error);
    void OnDownloadUpdateFunction(const UpdateResProgress& before, const PackageDownloader& downloader);
    void OnUpdateResDone(bool isSuccess, const std::string& msg);
    UpdateResCallback Listener() const;

    EUpdateResState _state = EUpdateResState::Idle;
    UpdateResProgress _progress;
    std::weak_ptr<UpdateResCallback> _listener;
};

} // namespace GameLauncher
