#pragma once
#include "Quillmarsh/Scripts/Data/Enums.h"
#include "Quillmarsh/Scripts/Data/Postcard/PreloadPostcard.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/MusicData.h"

namespace Quillmarsh {

// All that one level is played with. GameMapDownloader makes and fills it; it stays whole for as long as anybody holds
// it, and its files go with it.
class MapStruct {
public:
    MapStruct(StyleType style, int level, int mapid, int64_t rewardPostcard)
        : style(style),
          level(level),
          mapid(mapid),
          rewardPostcard(rewardPostcard),
          pcInfo(std::make_shared<PreloadPostcard>(rewardPostcard)) {}

    StyleType style;
    int level;
    // Below 1 until one is chosen.
    int mapid;
    // Below 1 for none.
    int64_t rewardPostcard;
    // Never empty.
    Held<PreloadPostcard> pcInfo;
    Held<MusicData> lyrics;
    Held<AudioClip> audio;
    // The recording's id and the song's name, by which repeats are avoided.
    std::string beats, beatsName;

    // Whether the level can be played.
    bool IsAllLoad() const { return lyrics && audio; }

    void SetDownloadClip(Held<DownloadData> download) { _downloadClip.Take(download, audio); }
    // Clears the download. A map that cannot be played is logged, and not taken.
    void SetDownloadLyrics(Held<DownloadData> download);
    void ClearDownloadData() { _downloadClip.Drop(audio); }
    // The postcard's too.
    void ClearAllDownloadData();

    std::string ToString() const;

private:
    KeptDownload _downloadClip;
};

} // namespace Quillmarsh
