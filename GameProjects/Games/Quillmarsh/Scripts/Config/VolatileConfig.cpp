/*
 * Works out what the database's rows only hold as numbers and text: the order of styles, whether
 * one is open, which map a level gets, and the id in an audio address. Conditions and map ids are
 * JSON within a string, parsed anew on each call.
 */
#include "Quillmarsh/Scripts/Config/VolatileConfig.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "engine/io/Random.h"
#include "foundation/Log.h"
#include "kits/json/JsonExtension.h"

namespace Quillmarsh {

using Orbel::Kit::JsonExtension::ToObject;

int StyleConfig::CompareTo(const StyleConfig& other) const {
    // The weights are compared the other way round: 5 against 3 gives -1, so the heavier style
    // comes first.
    auto order = Weight != other.Weight ? other.Weight <=> Weight : Id <=> other.Id;
    return (order > 0) - (order < 0);
}

std::optional<int64_t> StyleConfig::PassesToUnlock() const {
    if (UnlockWay.empty()) return 0;
    auto condition = ToObject<UnlockCondition>(UnlockWay);
    return condition.Type == "CompleteLevels" ? std::optional(condition.Val) : std::nullopt;
}

bool StyleConfig::IsUnlock() const {
    auto needed = PassesToUnlock();
    return needed && GameDataHander::Ins()->LevelData().GetTotalClearLevelNum() >= *needed;
}

std::vector<int> LevelConfigle::MapIds() const { return ToObject<std::vector<int>>(MapIdsStr); }

int LevelConfigle::GetMapId(ELevelSong song) const {
    auto ids = MapIds();
    if (ids.empty()) return 0;
    if (song == ELevelSong::Own) return ids[0];
    // Starts at 1, since index 0 is the level's own map.
    if (ids.size() > 1) return ids[Random::Common().Range(1, int(ids.size()))];
    Log::Error(this, "GetMapId StyleId:", StyleId, "LevelNumber:", LevelNumber,
               "isChangeMusic failed: MapIds.Count == 1");
    return 0;
}

std::string MapConfig::GetUUID() const {
    // "a/b/song.mp3" gives "song"; a ".mp3" that stands only before the last slash gives an empty
    // id.
    size_t slash = AudioUrl.rfind('/'), extension = AudioUrl.find(".mp3");
    if (slash == std::string::npos || extension == std::string::npos || extension < slash) return {};
    return AudioUrl.substr(slash + 1, extension - slash - 1);
}

} // namespace Quillmarsh
