/*
 * Finds or creates the map of a level, downloads its song and lyrics, and holds it in _mapInfos by
 * style and level. Loading runs from GetOrAdd through RealDownloadLevelMap, which shares the tasks
 * in _loads, to Load, which settles the map's id, and Download, which takes the files in.
 * Postcards load beside this and do not hold it up. A replacement song goes through Download too
 * but is kept apart in _changeMusicMap, while the guide levels are fetched in one parallel batch.
 */
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/LanguageKey.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "engine/core/Format.h"
#include "engine/tasks/Patience.h"
#include "foundation/Log.h"
#include "foundation/Resource/ResourceManager.h"
#include "kits/downloads/DownloadCollectionService.h"
#include <algorithm>

namespace Quillmarsh {
namespace {

constexpr int LastGuideLevel = 3;
constexpr size_t MostMapsOfAStyle = 3;

// The downloads that one map needs, and the way into it.
struct MapFiles {
    // Also gives the map its names.
    MapFiles(Held<MapStruct> target, const MapConfig& row)
        : map(target),
          audio(std::make_shared<DownloadData>(row.AudioUrl, ResourceType::AudioClip)),
          lyrics(std::make_shared<DownloadData>(row.Url, ResourceType::Text)) {
        // The names are set before any file arrives, so Cached lists a map as soon as its download
        // is prepared.
        map->beats = row.GetUUID();
        map->beatsName = row.BeatName;
    }

    Downloads All() const { return {audio, lyrics}; }

    bool TakeIn() const {
        map->SetDownloadClip(audio);
        map->SetDownloadLyrics(lyrics);
        // Files that have arrived are not enough: the map itself decides whether it is complete
        // with them.
        return map->IsAllLoad();
    }

    Held<MapStruct> map;
    Held<DownloadData> audio, lyrics;
};

} // namespace

Task<bool> GameMapDownloader::LoadCurrentLevel(StyleType style, CancellationToken token) {
    auto* level = GameDataHander::Ins()->LevelData().GetLevelState(style);
    // The record's MapId counts only if the level is not held yet; GetOrAdd returns a held map as
    // it is.
    auto map = level ? GetOrAdd(style, level->LevelId, level->MapId) : nullptr;
    return map ? RealDownloadLevelMap(map, token) : CompletedTask(false);
}

Task<bool> GameMapDownloader::RealDownloadLevelMap(Held<MapStruct> map, CancellationToken token) {
    // Stands before the check, so that a map that is complete still gets what its postcard lacks.
    LoadPostcard(map);
    if (map->IsAllLoad()) return CompletedTask(true);
    auto& [source, task] = _loads[map.get()];
    // A running task is joined, and a finished one that left the map incomplete is replaced, so a
    // failed load can be tried again. Its source is tied to the game's token and not to the
    // caller's, which goes to Attach alone; otherwise one caller who leaves would end the download
    // for the rest.
    if (!task || task.Finished()) task = Load(map, source.Renew({Token()}));
    return Attach(task, token);
}

void GameMapDownloader::AbandonCurrentLevel(StyleType style) {
    // The entry is taken out before the cancel, so a waiter who calls again at once finds no old
    // task to join. The extracted node keeps the source alive until then. A level that is not held
    // gives a null key, which finds nothing.
    if (auto load = _loads.extract(GetCurrentLevel(style).get())) load.mapped().source.Cancel();
}

void GameMapDownloader::PreloadingPostcard(StyleType style, int levelId, int mapid) {
    if (auto map = GetOrAdd(style, levelId, mapid)) return Forget(RealDownloadLevelMap(map));
    Log::Error(Format("查找配置表下{}的levelId:{}为null", style, levelId));
}

Task<bool> GameMapDownloader::Load(Held<MapStruct> map, CancellationToken token) {
    try {
        auto levels = LevelConfigHelper::Ins();
        // An id that the style does not have, such as -1, is replaced in the map itself, so later
        // calls keep the choice. The next line checks again, since the id chosen may be missing
        // too.
        if (!levels->HasStyleMapID(map->style, map->mapid)) map->mapid = levels->GetMapID(map->style, map->level);
        if (levels->HasStyleMapID(map->style, map->mapid)) co_return co_await Download(map, token);
        Log::Error(this, "DownloadLevelMap 找不到关卡地图 style = ", map->style, ", level = ", map->level,
                   "的mapid = ", map->mapid);
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return false;
}

Task<bool> GameMapDownloader::Download(Held<MapStruct> map, CancellationToken token) {
    auto row = LevelConfigHelper::Ins()->GetMapConfig(map->style, map->mapid);
    if (!row) co_return false;
    MapFiles files(map, *row);
    auto batch = co_await Game::Service<DownloadCollectionService>()->DownloadSequence(files.All(), {}, token);
    // Nothing is taken in unless both files have arrived.
    co_return batch->IsAllSuccess(true) && files.TakeIn();
}

void GameMapDownloader::LoadPostcard(Held<MapStruct> map) {
    auto& card = *map->pcInfo;
    // One that is under way is not begun twice, and one that failed is tried again at the next
    // call.
    if (card.NeedDownloadResource() && card.loading.Finished()) card.loading = DownloadPostcard(map, Token());
}

Task<> GameMapDownloader::DownloadPostcard(Held<MapStruct> map, CancellationToken token) {
    // This handle keeps the card alive over the waits below.
    auto card = map->pcInfo;
    if (card->NeedRequest()) {
        auto reply = co_await Context()->GetCommand<GetPostcardInfoCommand>(token)->Execute(map);
        if (reply.IsSuccess()) card->info = reply.Value();
    }
    // Asked again because the request may have failed, and without its info there are no addresses
    // to download from.
    if (card->NeedRequest()) co_return;
    auto picture = std::make_shared<DownloadData>(card->info->postcardPic, ResourceType::Texture);
    auto snippet = std::make_shared<DownloadData>(card->info->beat.snippetUrl, ResourceType::AudioClip);
    Downloads files{picture, snippet};
    auto batch = co_await Game::Service<DownloadCollectionService>()->DownloadSequence(files, {}, token);
    // Picture and snippet are set together or not at all.
    if (!batch->IsAllSuccess(true)) co_return;
    card->SetDownloadTexture(picture);
    card->SetDownloadClip(snippet);
}

Task<bool> GameMapDownloader::ReplaceCurrentLevel(Held<MapStruct> played, bool isGuide) {
    auto levels = LevelConfigHelper::Ins();
    int mapid = levels->GetChangeMusicId(played->style, played->level, isGuide, played->mapid);
    // Kept out of _mapInfos, so the level's own map stays as it is.
    auto map = std::make_shared<MapStruct>(played->style, played->level, mapid, 0);
    auto game = Token();
    TimeLimit limit(LongestWait, game);
    bool isLoaded = (co_await Quiet(Download(map, limit.Token()))).Value;
    // Quiet turns both the time limit and the end of the game into false. This line tells them
    // apart, so that the message is shown only while the game still runs.
    game.ThrowIfCancelled();
    // A failure also drops an earlier replacement, and GetCurrentLevel falls back to the level's
    // own song.
    _changeMusicMap = isLoaded ? map : nullptr;
    if (isLoaded)
        levels->AddNewFitlerInfo(map->mapid, map->style);
    else
        Game::Toast(LanguageKey::SongNotChanged);
    co_return isLoaded;
}

Task<bool> GameMapDownloader::PreLoadingInitializeGuideLevel(ProgressCallback progress, CancellationToken token) {
    auto levels = LevelConfigHelper::Ins();
    auto current = GameDataHander::Ins()->CurEnterLevel();
    auto style = current.styleType;
    // With no guide level ahead there is nothing to fetch, and that counts as success.
    if (auto row = levels->GetLevelConfigle(style, current.LevelId); !row || !row->IsGuide()) co_return true;

    std::vector<MapFiles> maps;
    Downloads all;
    // A player at level 2 gets levels 2 and 3.
    for (int level = current.LevelId; level <= LastGuideLevel; level++) {
        int mapid = levels->GetMapID(style, level);
        auto row = levels->GetMapConfig(style, mapid);
        if (!row) {
            Log::Error(Format("[LoadingInitializedMaps], 找不到关卡地图,style = {0}, level = {1}的mapid = {2}", style,
                              level, mapid));
            co_return false;
        }
        // Takes the place of a map already held for this level.
        auto map = _mapInfos[style][level] = std::make_shared<MapStruct>(style, level, mapid, 0);
        std::ranges::copy(maps.emplace_back(map, *row).All(), std::back_inserter(all));
    }
    if (all.empty()) co_return true;
    auto batch = co_await Game::Service<DownloadCollectionService>()->DownloadParallel(all, progress, token);
    // Clears the batch on every way out from here, an exception included, until Detach calls it
    // off after success.
    Subscription clearing([batch] { batch->Clear(); });
    // The maps stay in _mapInfos even when this gives false, and LoadCurrentLevel can then fetch
    // what they lack.
    if (!batch->IsAllSuccess(false) || !std::ranges::all_of(maps, &MapFiles::TakeIn)) co_return false;
    clearing.Detach();
    co_return true;
}

Held<MapStruct> GameMapDownloader::GetOrAdd(StyleType style, int level, int mapid) {
    // A held map wins over the id asked for: if level 7 is held with map 31, a call with 40 still
    // gets 31.
    if (auto held = GetLevel(style, level)) return held;
    auto row = LevelConfigHelper::Ins()->GetLevelConfigle(style, level);
    if (!row) return nullptr;
    return _mapInfos[style][level] = std::make_shared<MapStruct>(style, level, mapid, row->RewardPostcard);
}

Held<MapStruct> GameMapDownloader::GetCurrentLevel(StyleType style, ELevelSong song) const {
    int level = GameDataHander::Ins()->LevelData().GetLevelIDByStyle(style);
    // The replacement counts only for the style and level it was made for, so it stops matching by
    // itself once the player moves on.
    bool isReplaced = _changeMusicMap && _changeMusicMap->style == style && _changeMusicMap->level == level;
    return song == ELevelSong::Replacement && isReplaced ? _changeMusicMap : GetLevel(style, level);
}

Held<MapStruct> GameMapDownloader::GetLevel(StyleType style, int level) const {
    auto maps = _mapInfos.find(style);
    // Looks up without the [] operator, which would add an empty entry for a level that is not
    // held.
    return maps != _mapInfos.end() && maps->second.contains(level) ? maps->second.at(level) : nullptr;
}

bool GameMapDownloader::IsStyleLevelDownloadSuccess(StyleType style) const {
    auto map = GetCurrentLevel(style);
    return map && map->IsAllLoad();
}

int GameMapDownloader::GetMapIdByStyle(StyleType style) const {
    auto map = GetCurrentLevel(style);
    return map ? map->mapid : 0;
}

bool GameMapDownloader::IsStyleLevelOver(StyleType style, int level) const {
    return !LevelConfigHelper::Ins()->GetLevelConfigle(style, level);
}

void GameMapDownloader::PassCurrentLevel(StyleType style) {
    auto& maps = _mapInfos[style];
    if (maps.size() <= MostMapsOfAStyle) return;
    // The map is ordered by level, so the first is the lowest: of 4, 5, 6 and 7, level 4 goes. One
    // goes per call, and it must go before the unloading, which passes over what is still in use.
    maps.erase(maps.begin());
    ResourceManager::Instance()->UnloadUnusedProviders();
}

bool GameMapDownloader::CachedMapID(int mapid) const {
    for (auto& [style, maps] : _mapInfos)
        for (auto& [level, map] : maps)
            if (map->mapid == mapid) return true;
    return false;
}

std::vector<std::string> GameMapDownloader::Cached(StyleType style, std::string MapStruct::* name) const {
    std::vector<std::string> names;
    if (!_mapInfos.contains(style)) return names;
    for (auto& [level, map] : _mapInfos.at(style))
        if (auto& text = (*map).*name; !text.empty()) names.push_back(text);
    return names;
}

void GameMapDownloader::OnDestroy() {
    // Goes first, since its keys are the addresses of maps that _mapInfos holds.
    _loads.clear();
    _mapInfos.clear();
    _changeMusicMap = nullptr;
}

} // namespace Quillmarsh
