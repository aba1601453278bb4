/*
 * Guards the stored records against older posts, and builds a ready-made record for a user at a
 * given level. A post is parsed only to find its version, and the text itself is kept unchanged.
 * The built record carries both version fields, so it can be stored like one that the game has
 * posted.
 */
#include "standins/games/quillmarsh/rules/SavedGame.h"
#include "engine/core/Json.h"
#include "standins/games/quillmarsh/rules/Items.h"
#include <algorithm>

namespace StandIns::Marsh {
namespace {

int64_t VersionOf(RecordKey key, const std::string& text) {
    auto record = Json::Parse(text);
    if (!record.IsObject()) throw JsonMismatchError("The data are no record");
    return record[key == RecordKey::BaseData ? "TotalDataVersion" : "Version"].As<int64_t>();
}

Json Boxed(Json value) { return Json::Object{{"Value", std::move(value)}}; }

// Props count as taught only below the level: at level 5, one taught at 5 is still to be
// introduced, yet its three pieces are there already.
Json GuidesAndItems(int level) {
    constexpr int PastTheStyleGuide = 4, PastThePostcardGuide = -1;
    Json::Array taught, items;
    for (auto& prop : Props()) {
        if (prop.taughtAt < level) taught.push_back(int(prop.item));
        items.push_back(Json::Object{{"itemType", int(prop.item)}, {"count", 3}});
    }
    return Json::Object{{"UnlockItems", taught},
                        {"toolsGuide", taught},
                        {"Guide", PastTheStyleGuide},
                        {"guidePostcardId", PastThePostcardGuide},
                        {"Items", items}};
}

Json EveryStyleAt(int level) {
    Json styles;
    // The order of the names sets the style numbers, from 1 for T_00 to 4 for T_tiktok.
    for (int style = 1; auto name : {"T_00", "T_90", "T_7080", "T_tiktok"})
        styles.Set(name, Json::Object{{"styleType", style++}, {"LevelId", level}, {"MapId", 0}, {"LeveState", 0}});
    return Json::Object{{"GameStyleRemind", Boxed(0)}, {"LevelStyle", Boxed(1)}, {"levelInfos", styles}};
}

} // namespace

bool SavedGame::Store(RecordKey key, const std::string& text) {
    // Read before anything is changed, so a broken text raises its error and leaves the stored one
    // in place.
    auto version = VersionOf(key, text);
    auto& stored = key == RecordKey::BaseData ? _baseData : _keyItems;
    // An equal version passes and replaces the stored text; only a lower one is refused.
    if (!stored.empty() && version < VersionOf(key, stored)) return false;
    stored = text;
    return true;
}

// With energy ten short of full and 300 seconds for each, the time written is 3000 seconds after
// `unixSeconds`. At or above full energy it is `unixSeconds` itself.
std::string RecordAtLevel(int level, int energy, int acorns, int64_t unixSeconds, int secondsForEnergy) {
    // The game works the energy out from the time at which it will be full.
    int64_t fullAt = unixSeconds + int64_t(std::max(0, FullEnergy - energy)) * secondsForEnergy;
    Json currencies = Json::Object{{"PowerN", energy},
                                   {"AcornN", acorns},
                                   {"GoldN", 0},
                                   {"RecoveryPowerTime", Boxed(fullAt)},
                                   {"PowerInfinite", Boxed(0)}};
    Json record = Json::Object{{"BaseData", currencies},
                               {"GameData", GuidesAndItems(level)},
                               {"LevelData", EveryStyleAt(level)},
                               {"Version", 1},
                               {"TotalDataVersion", 1}};
    return record.Write();
}

} // namespace StandIns::Marsh
