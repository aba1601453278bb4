#pragma once
#include "kits/downloads/DownloadData.h"

namespace Orbel::Kit::DownloadCollection {

struct ProgressData {
    // The files that have succeeded, and all of them.
    int downloadCompletedCount = 0, totalCount = 0;
    // Percent.
    int progress = 0;
    FIELDS(downloadCompletedCount, totalCount, progress)

    std::string ToString() const;
};

using ProgressCallback = std::function<void(const ProgressData&)>;

// One batch of downloads. Whoever receives it clears it when its files are not needed any more.
class CollectionData : public Shared {
public:
    // Whenever the batch's whole percentage changes. Its error is logged.
    ProgressCallback ProgressEvent;

    explicit CollectionData(const Downloads& downloads = {}, bool isSequence = false);

    const Downloads& DownloadList() const { return _downloads; }
    bool IsSequence() const { return _isSequence; }
    bool IsClear() const { return _isClear; }
    // Skips what is absent or there already.
    void AddDownload(Held<DownloadData> download);
    void AddDownloadRange(const Downloads& downloads);

    // Logs the first file that has not succeeded. An empty batch is no success, and is cleared in any case.
    bool IsAllSuccess(bool isAnyFailClear);
    // Whether each has succeeded or failed.
    bool IsAllFinish() const;
    int GetSuccessCount() const { return Count(EDownloadState::Success); }
    int GetTotalCount() const { return int(_downloads.size()); }
    // Percent, rounded down.
    int GetTotalProgress() const;

    // All that have not succeeded, also those that never started.
    Downloads GetAllDownloadFailDatas() const;
    Downloads GetAllDownloadingDatas() const;
    // The first that has not been started.
    Held<DownloadData> GetNextDownload() const;

    std::vector<DownloadedFile> GetAllFile() const;
    // An index out of range gives an empty file.
    DownloadedFile GetFile(int index) const { return Has(index) ? _downloads[index]->File() : DownloadedFile(); }
    template <class T> auto GetFile(int index) const {
        return Has(index) ? _downloads[index]->GetFile<T>() : decltype(_downloads[0]->GetFile<T>())();
    }

    // For the service. The task ends when the file's state is final; clearing the file cancels it.
    AnyTask DownloadOne(const Held<DownloadData>& download, IDownloadCollectionProvider& provider, int retry);

    // Clears its files and empties the list. Only the first call counts.
    void Clear();
    std::string ToString() const;

private:
    bool Has(int index) const { return size_t(index) < _downloads.size(); }
    int Count(EDownloadState state) const;
    void CallProgressEvent(DownloadData& download, int percent);

    Downloads _downloads;
    bool _isSequence, _isClear = false;
    int _progressLast = 0;
};

} // namespace Orbel::Kit::DownloadCollection
