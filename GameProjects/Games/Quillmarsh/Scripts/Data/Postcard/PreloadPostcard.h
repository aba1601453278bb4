#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "Quillmarsh/Scripts/Utils/KeptDownload.h"

namespace Quillmarsh {

// The postcard that a level wins. It is fetched beside the level's map, to be shown at once after the pass.
class PreloadPostcard {
public:
    explicit PreloadPostcard(int64_t id = 0) : postcardId(id) {}

    // Below 1 when the level wins none.
    int64_t postcardId;
    // Each is there once it has been fetched.
    std::optional<HttpPostcardInfoResponse> info;
    Held<AudioClip> clip;
    Held<Texture> texture;
    // Two downloads of one file would delete each other's.
    Task<> loading = CompletedTask();

    bool NeedRequest() const { return postcardId > 0 && (!info || info->beat.snippetUrl.empty()); }
    bool NeedDownloadResource() const { return postcardId > 0 && (!clip || !texture); }

    void SetDownloadClip(Held<DownloadData> download) { _downloadClip.Take(download, clip); }
    void SetDownloadTexture(Held<DownloadData> download) { _downloadTexture.Take(download, texture); }
    void ClearDownloadData() {
        _downloadClip.Drop(clip);
        _downloadTexture.Drop(texture);
    }

private:
    KeptDownload _downloadClip, _downloadTexture;
};

} // namespace Quillmarsh
