#pragma once
#include "Quillmarsh/Scripts/Data/RequestStruct.h"
#include <algorithm>

namespace Quillmarsh {

// The records that only this device keeps. Each writes its file whenever it changes.

// The passes that the server has yet to confirm.
struct TobeUploadLevelData {
    static constexpr auto Key = "TobeUploadLevelData", File = "tobeuploadlevel";

    std::vector<HttpStageData> TobeUploadHttpStageDataList;
    FIELDS(TobeUploadHttpStageDataList)

    const std::vector<HttpStageData>& GetDataList() const { return TobeUploadHttpStageDataList; }
    // Unless that level is waiting already.
    void AddClearStageData(int64_t style, int64_t level, int64_t time);
    void RemoveClearStageData(int64_t style, int64_t level);
    void RemoveAllStageData();
};

namespace GlobalDefine {
inline constexpr int MAX_MUSIC_FILTER_COUNT = 50, MAX_BEAT_FILTER_COUNT = 100;
}

// The songs and recordings that were played lately in one style, the oldest first.
struct MusicFilter {
    int style = 0;
    std::vector<std::string> preBeatsName, preBeats;
    FIELDS(style, preBeatsName, preBeats)

    void AddMusicAndBeat(const std::string& name, const std::string& audioId);
    // Whether a new map should avoid it: it is among so many recent ones, or the downloader holds it.
    bool FilterdMusicName(const std::string& name, int recent = GlobalDefine::MAX_MUSIC_FILTER_COUNT) const;
    bool FilteredBeatsID(const std::string& audioId) const;
};

struct MapFilterData {
    static constexpr auto Key = "MapFilterData", File = "mapfilter";

    std::vector<MusicFilter> musicFilter;
    // All that were ever played.
    std::vector<int> mapIds;
    FIELDS(musicFilter, mapIds)

    // Added when it is missing.
    MusicFilter& FilterOf(int style);
    void AddNewLevelInfo(int mapId, int style, const std::string& name, const std::string& audioId);
    // Whether it was played, or the downloader holds it.
    bool FilteredMapId(int mapId) const;
};

// The styles that the player has looked at, and those whose unlocking was shown.
struct OptionTipsData {
    static constexpr auto Key = "OptionTipsData", File = "optiontips";

    std::vector<int> IsLookStyleList, IsUnlockStyleList;
    FIELDS(IsLookStyleList, IsUnlockStyleList)

    bool IsLookedStyle(int style) const { return std::ranges::count(IsLookStyleList, style); }
    bool IsUnlockStyle(int style) const { return std::ranges::count(IsUnlockStyleList, style); }
    void AddLookStyle(int style);
    void AddUnlockStyle(int style);
};

// The won postcards that the server has yet to hear of, the oldest first.
struct PostcardData {
    static constexpr auto Key = "PostcardData", File = "postcarddata";

    std::vector<int64_t> failPostcards;
    // Of the first: how many copies the player had before it was reported; none while that is unknown.
    std::optional<int64_t> copiesBefore;
    FIELDS(failPostcards, copiesBefore)

    // 0 for none.
    int64_t GetNextFailPostcard() const { return failPostcards.empty() ? 0 : failPostcards.front(); }
    void AddFailPostcard(int64_t postcardId);
    void SetCopiesBefore(std::optional<int64_t> copies);
    // Removes one copy of that card.
    void RemoveFailPostcard(int64_t postcardId);
    // The server has refused it, and may still take the others.
    void PutLast(int64_t postcardId);
};

} // namespace Quillmarsh
