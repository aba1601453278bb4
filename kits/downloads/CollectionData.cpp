#include "kits/downloads/CollectionData.h"
#include "foundation/Log.h"
#include "foundation/Resource/ResourceManager.h"
#include <algorithm>

namespace Orbel::Kit::DownloadCollection {

using enum EDownloadState;

namespace {

Downloads Where(Downloads downloads, bool (*fits)(EDownloadState)) {
    std::erase_if(downloads, [&](auto& download) { return !fits(download->State); });
    return downloads;
}

} // namespace

std::string ProgressData::ToString() const {
    return Format("DownloadProgress {0}/{1} progress:{2}", downloadCompletedCount, totalCount, progress);
}

CollectionData::CollectionData(const Downloads& downloads, bool isSequence) : _isSequence(isSequence) {
    AddDownloadRange(downloads);
}

void CollectionData::AddDownload(Held<DownloadData> download) {
    if (download && !std::ranges::count(_downloads, download)) _downloads.push_back(std::move(download));
}

void CollectionData::AddDownloadRange(const Downloads& downloads) {
    for (auto& download : downloads) AddDownload(download);
}

bool CollectionData::IsAllSuccess(bool isAnyFailClear) {
    auto failed = GetAllDownloadFailDatas();
    if (!_downloads.empty() && failed.empty()) return true;
    if (!failed.empty()) Log::Warning("DownloadCollectionService", "Download fail:", failed.front()->Url);
    if (isAnyFailClear || _downloads.empty()) Clear();
    return false;
}

bool CollectionData::IsAllFinish() const { return Count(Success) + Count(Fail) == GetTotalCount(); }

int CollectionData::GetTotalProgress() const {
    int sum = 0;
    for (auto& download : _downloads) sum += download->_percent;
    return std::clamp(sum / std::max(GetTotalCount(), 1), 0, 100);
}

Downloads CollectionData::GetAllDownloadFailDatas() const {
    return Where(_downloads, [](auto state) { return state != Success; });
}

Downloads CollectionData::GetAllDownloadingDatas() const {
    return Where(_downloads, [](auto state) { return state == Download; });
}

Held<DownloadData> CollectionData::GetNextDownload() const {
    auto found = std::ranges::find(_downloads, Free, &DownloadData::State);
    return found == _downloads.end() ? nullptr : *found;
}

std::vector<DownloadedFile> CollectionData::GetAllFile() const {
    std::vector<DownloadedFile> files;
    for (auto& download : _downloads) files.push_back(download->File());
    return files;
}

AnyTask CollectionData::DownloadOne(const Held<DownloadData>& download, IDownloadCollectionProvider& provider,
                                    int retry) {
    // It may have been part of an earlier batch.
    if (auto earlier = std::exchange(download->_handle, nullptr)) earlier->Dispose();
    download->_isClear = false;
    download->_percent = 0;
    download->_connectCount++;
    download->State = Download;
    auto handle = download->_handle = provider.Download(download->FileType(), download->Url, download->SavePath, retry);

    // A file's handle calls no more once the file is gone, but the file may outlast the batch.
    auto report = [batch = Weak(), file = download.get()](int percent) {
        if (auto self = batch.lock()) self->CallProgressEvent(*file, percent);
    };
    handle->SetOnProgress(report);
    handle->SetComplete([report, file = download.get()](IDownloadCollectionHandle& done) {
        file->SetResult(HasFile(done.File()), done.File());
        report(100);
    });
    return handle->ToTask();
}

void CollectionData::Clear() {
    if (std::exchange(_isClear, true)) return;
    ProgressEvent = nullptr;
    if (_downloads.empty()) return;
    for (auto& download : std::exchange(_downloads, {})) download->Clear();
    ResourceManager::Instance()->UnloadUnusedProviders();
}

std::string CollectionData::ToString() const {
    auto text = Format("CollectionData downloadCount:{0}\n", GetTotalCount());
    for (auto& download : _downloads) text += download->ToString() + "\n";
    return text;
}

int CollectionData::Count(EDownloadState state) const {
    return int(std::ranges::count(_downloads, state, &DownloadData::State));
}

void CollectionData::CallProgressEvent(DownloadData& download, int percent) {
    download._percent = percent;
    ProgressData now{GetSuccessCount(), GetTotalCount(), GetTotalProgress()};
    if (std::exchange(_progressLast, now.progress) == now.progress) return;
    // A copy, for the callback may clear the batch.
    if (auto callback = ProgressEvent) Guard([&] { callback(now); });
}

} // namespace Orbel::Kit::DownloadCollection
