#pragma once
#include "kits/data/IDownloadCollectionProvider.h"

namespace Orbel::Kit::DownloadCollection {

ENUM(EDownloadState, Free, Download, Success, Fail, Wait)

// One file of a batch: what is wanted, and what came of it.
class DownloadData {
public:
    // The caller's label.
    std::string Name;
    std::string Url;
    // Where a provider has saved it; empty when the resource manager fetched it.
    std::string SavePath;
    EDownloadState State = EDownloadState::Free;
    // Whether Clear deletes the file at SavePath.
    bool IsDisposeDeleteLocalFile;

    DownloadData(std::string url, ResourceType fileType, std::string name = {}, bool isDisposeDeleteLocalFile = true);
    DownloadData(const DownloadData&) = delete;
    ~DownloadData();

    ResourceType FileType() const { return _fileType; }
    bool IsSuccess() const { return State == EDownloadState::Success; }
    const DownloadedFile& File() const { return _file; }
    // GetFile<Texture>, GetFile<AudioClip> or GetFile<std::string>; empty when it has none of that kind.
    template <class T> auto GetFile() const {
        using Stored = std::conditional_t<std::is_same_v<T, std::string>, T, Held<T>>;
        auto* file = std::get_if<Stored>(&_file);
        return file ? *file : Stored();
    }
    void SetResult(bool isSuccess, DownloadedFile file);

    // Ends the download and lets go of the file. Only the first call counts.
    void Clear();

    // The last piece of the path, decoded. Empty, and logged, for a text that is no URL.
    static std::string GetFileNameByUrl(const std::string& url);
    std::string GetFileNameByUrl() const { return GetFileNameByUrl(Url); }
    std::string ToString() const;

private:
    friend class CollectionData;

    ResourceType _fileType;
    Held<IDownloadCollectionHandle> _handle;
    DownloadedFile _file;
    int _connectCount = 0, _percent = 0;
    bool _isClear = false;
};

using Downloads = std::vector<Held<DownloadData>>;

} // namespace Orbel::Kit::DownloadCollection
