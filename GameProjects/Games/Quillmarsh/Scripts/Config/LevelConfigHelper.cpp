/*
 * Looks up levels and maps in the SQLite database and keeps just the sorted styles in memory,
 * which Init must supply first. Choosing a map starts with the level's preset; failing that,
 * DrawMap tries SearchDownwards, which runs DrawFreshMap level by level, and at last settles for a
 * known map. What was played is kept in GameDataHander's MapFilterData. Drawing only reads it, so
 * a drawn map counts as played once AddNewFitlerInfo is called for it.
 */
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/io/Random.h"
#include "foundation/Log.h"
#include "kits/sqlite/SqliteService.h"
#include <algorithm>
#include <set>

namespace Quillmarsh {
namespace {

constexpr auto StyleTable = "style", LevelTable = "level", MapTable = "map_part";

// A style under the names of its columns; the cache has other keys.
struct StyleRow : StyleConfig {
    FIELDS((Id, "id"), (CN, "name_cn"), (TW, "name_tw"), (HK, "name_hk"), (EN, "name_en"), (Weight, "weight"),
           (isNew, "is_new"), (UnlockWay, "unlock_way"))
};

// A select without a result counts as no rows, so callers can't tell damage from an empty table.
// Init relies on that when it throws for either. The values fill the question marks in order.
template <class Row>
std::vector<Row> Rows(const char* table, const char* condition = "", const SqlValues& values = {}) {
    auto database = Game::Service<Orbel::Kit::Sqlite::SqliteService>();
    return database->Select<Row>(table, condition, values).value_or(std::vector<Row>());
}

// When several rows match, the first one counts; no order is asked for.
template <class Row> std::optional<Row> FirstRow(const char* table, const char* condition, const SqlValues& values) {
    auto rows = Rows<Row>(table, condition, values);
    return rows.empty() ? std::nullopt : std::optional(rows[0]);
}

std::optional<int> DrawFrom(const std::vector<MapConfig>& maps) {
    if (maps.empty()) return std::nullopt;
    // Relies on Range leaving out its upper end: three maps give index 0, 1 or 2. An empty list
    // has no index to draw and is answered above.
    return maps[Random::Common().Range(0, int(maps.size()))].Id;
}

} // namespace

std::vector<StyleConfig> LevelConfigHelper::ReadStyles() const {
    auto rows = Rows<StyleRow>(StyleTable);
    // Copies the StyleConfig part of each row; StyleRow adds nothing but the column names.
    return {rows.begin(), rows.end()};
}

void LevelConfigHelper::Init(std::vector<StyleConfig> styles) {
    // The styles may be the cache's, so the file is read through here, where damage still leads to a new download.
    if (styles.empty() || Rows<LevelConfigle>(LevelTable).empty() || Rows<MapConfig>(MapTable).empty())
        throw Error("风格或地图或关卡配置表为空");
    // Past the check nothing throws on purpose, so a refused Init leaves the former styles in
    // place.
    std::ranges::sort(styles, [](auto& a, auto& b) { return a.CompareTo(b) < 0; });
    _styleConfigs = std::move(styles);
    GameDataHander::Ins()->InitLocalFilter(_styleConfigs);
}

// The pointer leads into _styleConfigs and is good until the next Init replaces the list.
const StyleConfig* LevelConfigHelper::GetStyleConfig(StyleType style) const {
    auto found = std::ranges::find(_styleConfigs, style, &StyleConfig::Style);
    return found == _styleConfigs.end() ? nullptr : &*found;
}

std::string LevelConfigHelper::GetStyleConfigLanguage(StyleType style) const {
    auto* row = GetStyleConfig(style);
    if (!row) return {};
    switch (LanguageHelper::Ins()->languageType) {
    case LanguageType::ZH_HK: return row->HK;
    case LanguageType::ZH_TW: return row->TW;
    case LanguageType::EN: return row->EN;
    default: return row->CN;
    }
}

std::optional<LevelConfigle> LevelConfigHelper::GetLevelConfigle(StyleType style, int level) const {
    return FirstRow<LevelConfigle>(LevelTable, "style_id = ? and level_number = ?", {int64_t(style), int64_t(level)});
}

int LevelConfigHelper::GetRequiredPower(StyleType style, int level) const {
    auto row = GetLevelConfigle(style, level);
    // A missing level must not look free, as it would with 0.
    return row ? row->SpendStamina : std::numeric_limits<int>::max();
}

ItemCounts LevelConfigHelper::GetLevelRewardItemIDs(StyleType style, int level) const {
    return GetItemsDictionaryByString(GetStringLevelRewardItem(style, level));
}

std::string LevelConfigHelper::GetStringLevelRewardItem(StyleType style, int level) const {
    auto row = GetLevelConfigle(style, level);
    return row ? row->RewardItem : "";
}

// Pieces after the second are ignored, so "1,2,9" reads as two of item 1. Which items are known is
// ItemDataHelper's to say, so it has to be set up before.
ItemCounts LevelConfigHelper::GetItemsDictionaryByString(std::string_view text) {
    ItemCounts items;
    for (auto& pair : Split(text, ';')) {
        auto pieces = Split(pair, ',');
        if (pieces.size() < 2) continue;
        auto item = ParseInt(pieces[0]), count = ParseInt(pieces[1]);
        if (item && count && ItemDataHelper::Ins()->IsItemValid(ItemTypeEnum(*item)))
            items[ItemTypeEnum(*item)] += *count;
    }
    return items;
}

bool LevelConfigHelper::IsEnableChangeMusic(StyleType style, int level) const {
    auto prop = ItemDataHelper::Ins()->GetItemData(ItemTypeEnum::ChangeMusic);
    // Asked first, so the teaching level passes even with a map of its own. Otherwise a level that
    // does not exist gives false.
    if (prop && prop->UnlockLevel == level) return true;
    auto row = GetLevelConfigle(style, level);
    return row && row->GetMapId(ELevelSong::Own) < 1;
}

// Both must match: an id that belongs to another style finds nothing.
std::optional<MapConfig> LevelConfigHelper::GetMapConfig(StyleType style, int mapId) const {
    return FirstRow<MapConfig>(MapTable, "style_id = ? and id = ?", {int64_t(style), int64_t(mapId)});
}

int LevelConfigHelper::GetMapID(StyleType style, int level) const {
    auto row = GetLevelConfigle(style, level);
    if (!row) {
        Log::Warning(this, "GetMapID 关卡风格闯关结束，没有找到对应关卡的数据style = ", style, "level = ", level);
        return -1;
    }
    // A preset is returned as it stands, without looking it up in the map table or asking whether
    // it was played.
    if (int preset = row->GetMapId(ELevelSong::Own); preset > 0) return preset;
    return DrawMap(*row, {"GetMapID", "进关卡"}).value_or(-1);
}

int LevelConfigHelper::GetChangeMusicId(StyleType style, int level, bool isGuide, int playedMap) const {
    if (auto row = GetLevelConfigle(style, level)) {
        // Outside the tutorial the replacement counts as 0 and the draw decides.
        if (int preset = isGuide ? row->GetMapId(ELevelSong::Replacement) : 0; preset > 0) return preset;
        Search search{"GetChangeMusicId", "使用换歌道具"};
        // If the played map is not found, playedSong stays -1 and the draw goes on without knowing
        // which song to avoid.
        if (auto played = GetMapConfig(style, playedMap)) search.playedSong = played->BeatId;
        if (auto map = DrawMap(*row, search)) return *map;
    }
    Log::Error(this, "GetChangeMusicId 没有找到换歌关卡，数据style = ", style, "level = ", level);
    return 0;
}

// Played maps are never forgotten, so a song that is known is better than none, and best it is not one of the last.
std::optional<int> LevelConfigHelper::DrawMap(const LevelConfigle& level, const Search& search) const {
    constexpr int LastSongs = 4;
    if (auto fresh = SearchDownwards(level, search)) return fresh;
    auto& recent = GameDataHander::Ins()->MapFilterData().FilterOf(level.StyleId);
    // The fallback stays within this level's own band and does not go down again. If three of five
    // maps have a recent song, the draw is between the other two; if all five have, it is among
    // all five. Just an empty band gives none.
    auto maps = MapsInBand(level, search), older = maps;
    std::erase_if(older, [&](auto& map) { return recent.FilterdMusicName(map.BeatName, LastSongs); });
    return DrawFrom(older.empty() ? maps : older);
}

// A hard level lends no maps to those above it.
std::optional<int> LevelConfigHelper::SearchDownwards(LevelConfigle level, const Search& search) const {
    auto style = StyleType(level.StyleId);
    auto failed = Format("{} failed:  style = ", search.name);
    // Goes from 12 to 11 to 10 and so on until a level has no row, so a gap in the numbers would
    // end the search there.
    for (std::optional row = level; row; row = GetLevelConfigle(style, row->LevelNumber - 1)) {
        int number = row->LevelNumber;
        // The level asked for is exempt, so a hard level can still draw from its own band.
        if (number != level.LevelNumber && row->DifficultyLabel > 0) {
            Log::Warning(this, failed, style, "level = ", number, "DifficultyLabel > 0, ready find before level!");
            continue;
        }
        if (auto map = DrawFreshMap(*row, search)) return map;
        Log::Warning(this, failed, style, "level = ", number, "suitList.Count = ", 0, "ready find before level!");
        // Tracked for levels that were searched in vain, not for the hard ones passed over.
        EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::FindMapFail, search.source, style, number);
    }
    return std::nullopt;
}

std::vector<MapConfig> LevelConfigHelper::MapsInBand(const LevelConfigle& level, const Search& search) const {
    // Both limits belong to the band: 30 to 40 takes maps of difficulty 30 and of 40. playedSong
    // is matched against beat_id, not against the map's id.
    return Rows<MapConfig>(
        MapTable, "style_id = ? and difficulty >= ? and difficulty <= ? and beat_id <> ?",
        {int64_t(level.StyleId), level.LowerLimitScore, level.UpperLimitScore, int64_t(search.playedSong)});
}

// Best is a song that no played map of the band has, next best a recording that none has.
std::optional<int> LevelConfigHelper::DrawFreshMap(const LevelConfigle& level, const Search& search) const {
    auto& played = GameDataHander::Ins()->MapFilterData();
    auto& recent = played.FilterOf(level.StyleId);
    std::set<std::string> playedNames, playedAudio;
    std::vector<MapConfig> candidates;
    for (auto& map : MapsInBand(level, search)) {
        // A played map is no candidate, but its song and recording are noted, since the same song
        // may be in the band under another id.
        if (played.FilteredMapId(map.Id)) {
            playedNames.insert(map.BeatName);
            playedAudio.insert(map.GetUUID());
        } else if (!recent.FilterdMusicName(map.BeatName) && !recent.FilteredBeatsID(map.GetUUID())) {
            candidates.push_back(map);
        }
    }
    // Sifted after the loop, because a played map can come later in the band than an unplayed one
    // with the same song. Say a played map is "Sun" with recording a1. Of the candidates "Sun" a2
    // and "Moon" a3, "Moon" is drawn; with "Sun" a2 alone, the second list supplies it; with just
    // another "Sun" a1, the full list does.
    auto otherSongs = candidates, otherAudio = candidates;
    std::erase_if(otherSongs, [&](auto& map) { return playedNames.contains(map.BeatName); });
    std::erase_if(otherAudio, [&](auto& map) { return playedAudio.contains(map.GetUUID()); });
    return DrawFrom(!otherSongs.empty() ? otherSongs : !otherAudio.empty() ? otherAudio : candidates);
}

// Finds the map by its id alone and stores the name and audio id that later draws compare. An
// unknown id is not recorded.
void LevelConfigHelper::AddNewFitlerInfo(int mapid, StyleType style) const {
    if (auto map = FirstRow<MapConfig>(MapTable, "id = ?", {int64_t(mapid)}))
        GameDataHander::Ins()->MapFilterData().AddNewLevelInfo(mapid, int(style), map->BeatName, map->GetUUID());
}

} // namespace Quillmarsh
