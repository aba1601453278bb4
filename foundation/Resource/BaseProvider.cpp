/*
 * Moves a file through checking, downloading and loading, as far as each InternalUpdate gets
 * without waiting. FollowDownload starts and watches one download at a time, and LoadResource of
 * the derived class sets the final status. SetComplete and Dispose then tell the handlers.
 */
#include "foundation/Resource/BaseProvider.h"
#include "engine/core/Geometry.h"
#include "foundation/Log.h"
#include "foundation/Resource/ResourceManager.h"
#include <cmath>

namespace AOT::Resource {
namespace {

// The progress once the cache has been looked at, and once the file is there.
constexpr float Checked = 0.1f, Fetched = 0.9f;
constexpr double ReportedStep = 0.05;

} // namespace

BaseProvider::BaseProvider(Request request) : _request(std::move(request)) {
    // Without a URL there is nothing to fetch, so a failed load is final at once.
    if (Info().Url.empty())
        _step = LoadStep::LoadResource;
    else if (IsSkipVerify())
        _step = LoadStep::Downloading;
}

void BaseProvider::InternalUpdate(ResourceManager& manager) {
    if (!IsCompleted() && _step == LoadStep::Verify) {
        // A check up to Size makes no digest and ends inside the call, so Result does not hold up
        // the update.
        _step =
            FileManager::Verify(Info(), VerifyLevel::Size).Result() ? LoadStep::LoadResource : LoadStep::Downloading;
        SetProgress(Checked);
    }
    // Progress handlers may have disposed it meanwhile.
    if (!IsCompleted() && _step == LoadStep::Downloading) FollowDownload(manager);
    if (!IsCompleted() && _step == LoadStep::LoadResource) {
        _status = LoadResource();
        // The cached copy did not load, so the next update downloads the file. FollowDownload
        // clears _isCopy, which makes a second failure final.
        if (_status == OperationStatus::Failed && _isCopy) {
            _status = OperationStatus::Executing;
            _step = LoadStep::Downloading;
            return;
        }
        SetProgress(IsCompleted() ? 1 : Fetched);
    }
}

void BaseProvider::FollowDownload(ResourceManager& manager) {
    _isCopy = false;
    if (!_downloader) {
        // Counted at the start: with 2, the first download leaves 1 and may be followed by
        // another; the second leaves 0 and its failure is final.
        _request.retryCount--;
        _downloader = manager.StartDownloader(Info(), VerifyLevel::Size);
    }
    float progress = Lerp(Checked, Fetched, _downloader->Progress());
    if (_downloader->IsCompleted()) {
        if (std::exchange(_downloader, nullptr)->Succeeded()) {
            _step = LoadStep::LoadResource;
        } else {
            if (!CanRetry()) _status = OperationStatus::Failed;
            return;
        }
    }
    // Comes last, since a handler may dispose the provider.
    SetProgress(progress);
}

void BaseProvider::SetComplete() {
    SetProgress(1);
    _complete();
    _complete.Clear();
}

void BaseProvider::Dispose() {
    // Ends the steps still open in InternalUpdate when a handler disposes it midway.
    if (!IsCompleted()) _status = OperationStatus::Failed;
    _downloader = nullptr;
    _complete.Clear();
    _onProgress.Clear();
    _disposed();
}

OperationStatus BaseProvider::LoadFailed(std::string_view kind, std::string_view reason) const {
    if (!_isCopy) Log::Error(TypeName(typeid(*this)), Format("Load {} Failed At:", kind), Info().FilePath, reason);
    return OperationStatus::Failed;
}

void BaseProvider::SetProgress(float progress) {
    // The new value is stored before the handlers run, so they read it from Progress.
    if (std::abs(progress - std::exchange(_progress, progress)) >= ReportedStep) _onProgress();
}

} // namespace AOT::Resource
