#pragma once
#include "GameProjects/GameLauncher/UpdateRes/UpdateResConfig.h"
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

protected:
    void OnDestroy() override {}

private:
    struct Outcome {
        bool isSuccess;
        std::string msg;
    };

    Task<Outcome> Run(std::vector<UpdateResConfig> data, CancellationToken token);
    Task<bool> InitializePackage(UpdateResConfig config, CancellationToken token);
    Task<bool> DownloadPackageFiles(Held<PackageDownloader> downloader, CancellationToken token);
    void OnDownloadUpdateFunction(const UpdateResProgress& before, const PackageDownloader& downloader);
    void OnUpdateResDone(bool isSuccess, const std::string& msg);
    UpdateResCallback Listener() const;

    EUpdateResState _state = EUpdateResState::Idle;
    UpdateResProgress _progress;
    std::weak_ptr<UpdateResCallback> _listener;
};

} // namespace GameLauncher
