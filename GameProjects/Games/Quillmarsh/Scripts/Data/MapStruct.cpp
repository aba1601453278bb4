/*
 * Takes the downloaded lyrics into a level's map, releases its downloads together with the
 * postcard's, and describes it as text.
 */
#include "Quillmarsh/Scripts/Data/MapStruct.h"
#include "engine/core/Format.h"
#include "engine/media/AudioClip.h"

namespace Quillmarsh {

void MapStruct::SetDownloadLyrics(Held<DownloadData> download) {
    if (!download) return;
    // lyrics is assigned only after parsing has succeeded, so a bad file leaves it as it was.
    Guard([&] { lyrics = std::make_shared<MusicData>(MusicData::Parse(download->GetFile<std::string>())); });
    download->Clear();
}

void MapStruct::ClearAllDownloadData() {
    ClearDownloadData();
    pcInfo->ClearDownloadData();
}

std::string MapStruct::ToString() const {
    return Format("style: {}, level: {}, mapid: {}, rewardPostcard: {}, pcInfo: {}, lyrics: {}, audio: {}, beats: {}, "
                  "beatsName: {}",
                  style, level, mapid, rewardPostcard, pcInfo->postcardId, lyrics ? lyrics->ToString() : "",
                  audio ? audio->Name() : "", beats, beatsName);
}

} // namespace Quillmarsh
