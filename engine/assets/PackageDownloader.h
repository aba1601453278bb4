#pragma once
#include "engine/assets/Manifest.h"
#include "engine/assets/PackageSetup.h"
#include "engine/core/Event.h"
#include "engine/tasks/Cancellation.h"

namespace Engine {

struct DownloadLimits {
    int filesAtOnce = 10;
    // Of each file, after its first try.
    int retries = 3;
    // How long a transfer may stay silent.
    double timeoutSeconds = 60;
    double retryDelaySeconds = 0.5;
};

struct PackageDownloadError {
    std::string PackageName, FileName, ErrorText;
    FIELDS(PackageName, FileName, ErrorText)
};

// Fetches the files that a package's cache lacks. A file counts only once its size and checksum are right; one that
// was cut off goes on where it stopped, in a later run of the program too.
class PackageDownloader : public Shared {
public:
    // Of a file that has not arrived completely.
    static constexpr const char* PartialExtension = ".part";

    PackageDownloader(std::string packageName, std::vector<PackedFile> files, std::string folder,
                      std::shared_ptr<IRemoteServices> remote, DownloadLimits limits, CancellationToken packageLife);

    const std::string& PackageName() const { return _packageName; }
    int TotalCount() const { return int(_files.size()); }
    int64_t TotalBytes() const;
    // Of the files that are complete.
    int CurrentCount() const { return _currentCount; }
    int64_t CurrentBytes() const { return _currentBytes; }

    Event<const PackedFile&> FileBegun;
    // After each complete file.
    Event<> Progressed;
    // Once, for the file whose last retry failed; the other transfers stop.
    Event<const PackageDownloadError&> Failed;
    // With whether all files are there, just before the task ends.
    Event<bool> Finished;

    // Fails with the first file that cannot be had, and when the package is destroyed. The token cancels it, transfers
    // included. Asking again gives the same task.
    Task<> Start(CancellationToken token = {});

private:
    Task<> Run(CancellationToken token);
    Task<> FetchRemaining();
    Task<> FetchWithRetries(PackedFile file);
    Task<> Fetch(PackedFile file, std::string url);

    std::string _packageName;
    std::vector<PackedFile> _files;
    std::string _folder;
    std::shared_ptr<IRemoteServices> _remote;
    DownloadLimits _limits;
    CancellationSource _stop;
    Task<> _run;
    std::optional<PackageDownloadError> _error;
    size_t _next = 0;
    int _currentCount = 0;
    int64_t _currentBytes = 0;
};

} // namespace Engine
