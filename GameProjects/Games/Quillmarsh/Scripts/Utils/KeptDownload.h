#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "kits/downloads/DownloadData.h"

namespace Quillmarsh {

// Keeps the download that a sound or a picture came from, and clears it, file and all, when it is replaced or goes.
class KeptDownload {
public:
    KeptDownload() = default;
    KeptDownload(const KeptDownload&) = delete;
    ~KeptDownload() { Keep(nullptr); }

    // Does nothing without a download.
    template <class T> void Take(Held<DownloadData> download, Held<T>& file) {
        if (!download) return;
        file = download->GetFile<T>();
        Keep(download);
    }
    template <class T> void Drop(Held<T>& file) {
        file = nullptr;
        Keep(nullptr);
    }

private:
    void Keep(Held<DownloadData> download) {
        if (auto earlier = std::exchange(_download, download); earlier && earlier != download) earlier->Clear();
    }

    Held<DownloadData> _download;
};

} // namespace Quillmarsh
