/*
 * Fetches a list of files in several lanes that share one position in the list. Start creates a
 * single Run, which starts the lanes and, when they have ended, decides between success,
 * cancellation and error. A file passes through FetchWithRetries and Fetch, and is counted when it
 * has been verified and moved to its final name. The caller's token, the end of the package and a
 * failed file all act through _stop, which ends the other lanes.
 */
#include "engine/assets/PackageDownloader.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/io/Web.h"
#include "engine/tasks/Background.h"
#include "engine/tasks/Wait.h"

namespace Engine {

namespace {

// Trying again would not help.
class DiskFullError : public Error {
public:
    using Error::Error;
};

// The final name appears only after the check. A bad partial file is deleted, else the next try
// would resume behind its wrong bytes.
void MoveIfGood(const PackedFile& file, const std::string& partial, const std::string& path) {
    try {
        file.Verify(Files::Read(partial));
    } catch (const Error&) {
        Files::Delete(partial);
        throw;
    }
    Files::Move(partial, path);
}

} // namespace

PackageDownloader::PackageDownloader(std::string packageName, std::vector<PackedFile> files, std::string folder,
                                     std::shared_ptr<IRemoteServices> remote, DownloadLimits limits,
                                     CancellationToken packageLife)
    : _packageName(std::move(packageName)),
      _files(std::move(files)),
      _folder(std::move(folder)),
      _remote(std::move(remote)),
      _limits(limits),
      _stop(CancellationSource::Linked({packageLife})) {}

int64_t PackageDownloader::TotalBytes() const {
    int64_t bytes = 0;
    for (auto& file : _files) bytes += file.size;
    return bytes;
}

Task<> PackageDownloader::Start(CancellationToken token) {
    // A token that comes with a later call is ignored.
    if (!_run) _run = Run(std::move(token));
    return _run;
}

Task<> PackageDownloader::Run(CancellationToken token) {
    auto stopping = token.Register([this] { _stop.Cancel(); });
    // Handlers that are attached right after Start still hear of the first file.
    co_await Wait::NextFrame();
    std::vector<AnyTask> lanes;
    // A limit of 0 or less still gives one lane.
    for (int lane = 0; lane < std::max(_limits.filesAtOnce, 1); ++lane) lanes.push_back(FetchRemaining());
    co_await Quiet(Wait::All(std::move(lanes)));

    bool complete = _currentCount == TotalCount();
    // Cancelled by the caller, the run ends without Finished. After a failed file or the end of
    // the package, _stop is set but the token is not, so Finished(false) comes before the error.
    // If all files arrived, a late cancellation changes nothing.
    if (!complete && (token.IsCancelled() || !_stop.IsCancelled())) throw CancelledError();
    Finished(complete);
    if (_error) throw Error(Format("Cannot download {}: {}", _error->FileName, _error->ErrorText));
    if (!complete) throw Error(Format("The package '{}' was destroyed", _packageName));
}

Task<> PackageDownloader::FetchRemaining() {
    while (_next < _files.size() && !_stop.IsCancelled()) {
        // The position moves on before anything is awaited, so no two lanes take the same file.
        auto& file = _files[_next++];
        FileBegun(file);
        try {
            co_await FetchWithRetries(file);
        } catch (const std::exception& error) {
            // What the other lanes raise after the stop is no news; _error keeps the first
            // failure.
            if (_stop.IsCancelled()) co_return;
            _error = {_packageName, file.name, error.what()};
            Failed(*_error);
            _stop.Cancel();
            co_return;
        }
        ++_currentCount;
        _currentBytes += file.size;
        Progressed();
    }
}

Task<> PackageDownloader::FetchWithRetries(PackedFile file) {
    for (int failures = 0;; ++failures) {
        // With 3 retries there are at most four tries: main, fallback, main, fallback.
        auto url = failures % 2 ? _remote->GetRemoteFallbackURL(file.name) : _remote->GetRemoteMainURL(file.name);
        try {
            co_return co_await Fetch(file, url);
        } catch (const DiskFullError&) {
            throw;
        } catch (const std::exception&) {
            if (failures >= _limits.retries) throw;
        }
        co_await Wait::RealSeconds(_limits.retryDelaySeconds, _stop.Token());
    }
}

Task<> PackageDownloader::Fetch(PackedFile file, std::string url) {
    auto path = Paths::Inside(_folder, file.name), partial = path + PartialExtension;
    // A partial file of full size has nothing left to resume, for instance when the program ended
    // before the move.
    if (Files::Exists(partial) && Files::Size(partial) >= file.size) Files::Delete(partial);

    WebRequest request{
        .url = url, .stallSeconds = _limits.timeoutSeconds, .toFile = partial, .resume = true, .mostBytes = file.size};
    auto response = co_await Web::Send(std::move(request), _stop.Token());
    if (response.diskFull) throw DiskFullError(response.error);
    if (!response.Ok()) throw Error(response.error);
    co_await RunInBackground([=] { MoveIfGood(file, partial, path); });
    // A stop during the check leaves the file in place but uncounted.
    _stop.Token().ThrowIfCancelled();
}

} // namespace Engine
