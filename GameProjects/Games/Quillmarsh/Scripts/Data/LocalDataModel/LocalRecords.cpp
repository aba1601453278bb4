/*
 * Changes the records that stay on this device and writes each one back within the same call.
 * MusicFilter is the exception: it is part of MapFilterData, which writes it along with the map
 * ids. The questions about repeats join this history with what GameMapDownloader holds at the
 * moment, so a map that is fetched but not yet played counts too.
 */
#include "Quillmarsh/Scripts/Data/LocalDataModel/LocalRecords.h"
#include "Quillmarsh/Scripts/Data/LocalDataModel/PlayerInfoPrefs.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include <algorithm>

namespace Quillmarsh {
namespace {

using Names = std::vector<std::string>;

// Tells whether the value was added. One that is there already keeps its old place, so playing a
// song again does not make it more recent.
template <class T> bool AddOnce(std::vector<T>& list, const T& value) {
    if (std::ranges::count(list, value)) return false;
    list.push_back(value);
    return true;
}

// Drops from the front, where the oldest are. The count can be negative when more is held than the
// window allows; without the clamp, the iterator would then run past the end.
void KeepLast(Names& names, int count) {
    if (std::ssize(names) > count) names.erase(names.begin(), names.end() - std::max(count, 0));
}

// What is held counts as the most recent, and takes its share of the window.
bool IsAmongRecent(const std::string& name, const Names& held, Names recent, int window) {
    // Held names leave the history first, so none takes two places. With a window of 3, held {c,
    // d} and recent {a, b, c}, one place is left for {a, b}: b is still avoided, and a may come
    // again.
    std::erase_if(recent, [&](auto& entry) { return std::ranges::count(held, entry); });
    KeepLast(recent, window - int(held.size()));
    return std::ranges::count(held, name) || std::ranges::count(recent, name);
}

auto IsStage(int64_t style, int64_t level) {
    return [=](const HttpStageData& stage) { return stage.styleId == style && stage.id == level; };
}

} // namespace

void TobeUploadLevelData::AddClearStageData(int64_t style, int64_t level, int64_t time) {
    // A second pass of a waiting level changes nothing, and the first time stays.
    if (std::ranges::any_of(TobeUploadHttpStageDataList, IsStage(style, level))) return;
    TobeUploadHttpStageDataList.push_back({level, style, time});
    PlayerInfoPrefs::Write(*this);
}

void TobeUploadLevelData::RemoveClearStageData(int64_t style, int64_t level) {
    std::erase_if(TobeUploadHttpStageDataList, IsStage(style, level));
    PlayerInfoPrefs::Write(*this);
}

void TobeUploadLevelData::RemoveAllStageData() {
    TobeUploadHttpStageDataList.clear();
    PlayerInfoPrefs::Write(*this);
}

void MusicFilter::AddMusicAndBeat(const std::string& name, const std::string& audioId) {
    AddOnce(preBeatsName, name);
    AddOnce(preBeats, audioId);
    KeepLast(preBeatsName, GlobalDefine::MAX_MUSIC_FILTER_COUNT);
    KeepLast(preBeats, GlobalDefine::MAX_BEAT_FILTER_COUNT);
}

bool MusicFilter::FilterdMusicName(const std::string& name, int recent) const {
    auto held = GameMapDownloader::Ins()->CachedMusicName(StyleType(style));
    return IsAmongRecent(name, held, preBeatsName, recent);
}

bool MusicFilter::FilteredBeatsID(const std::string& audioId) const {
    auto held = GameMapDownloader::Ins()->CachedUUID(StyleType(style));
    return IsAmongRecent(audioId, held, preBeats, GlobalDefine::MAX_BEAT_FILTER_COUNT);
}

MusicFilter& MapFilterData::FilterOf(int style) {
    auto found = std::ranges::find(musicFilter, style, &MusicFilter::style);
    // The reference points into the vector, so adding another style may invalidate it.
    return found == musicFilter.end() ? musicFilter.emplace_back(style) : *found;
}

void MapFilterData::AddNewLevelInfo(int mapId, int style, const std::string& name, const std::string& audioId) {
    AddOnce(mapIds, mapId);
    FilterOf(style).AddMusicAndBeat(name, audioId);
    PlayerInfoPrefs::Write(*this);
}

bool MapFilterData::FilteredMapId(int mapId) const {
    return std::ranges::count(mapIds, mapId) || GameMapDownloader::Ins()->CachedMapID(mapId);
}

void OptionTipsData::AddLookStyle(int style) {
    // A style that is listed already causes no write.
    if (AddOnce(IsLookStyleList, style)) PlayerInfoPrefs::Write(*this);
}

void OptionTipsData::AddUnlockStyle(int style) {
    if (AddOnce(IsUnlockStyleList, style)) PlayerInfoPrefs::Write(*this);
}

void PostcardData::AddFailPostcard(int64_t postcardId) {
    // Duplicates are meant to stay: each entry stands for one won copy.
    failPostcards.push_back(postcardId);
    PlayerInfoPrefs::Write(*this);
}

void PostcardData::SetCopiesBefore(std::optional<int64_t> copies) {
    copiesBefore = copies;
    PlayerInfoPrefs::Write(*this);
}

// How many copies there were is then asked anew: another device may win the same card meanwhile.
void PostcardData::PutLast(int64_t postcardId) {
    // With [7, 8], putting off 7 gives [8, 7]. The removal also clears copiesBefore, which was
    // counted for the old first card.
    RemoveFailPostcard(postcardId);
    AddFailPostcard(postcardId);
}

void PostcardData::RemoveFailPostcard(int64_t postcardId) {
    // Finds the first match alone, so [7, 7] becomes [7]. An unknown card returns before anything
    // is cleared or written.
    auto found = std::ranges::find(failPostcards, postcardId);
    if (found == failPostcards.end()) return;
    failPostcards.erase(found);
    copiesBefore.reset();
    PlayerInfoPrefs::Write(*this);
}

} // namespace Quillmarsh
