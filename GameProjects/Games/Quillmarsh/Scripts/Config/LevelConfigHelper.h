#pragma once
#include "Quillmarsh/Scripts/Config/VolatileConfig.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"

namespace Quillmarsh {

// Answers for styles, levels and maps from the downloaded database, which it asks anew each time.
class LevelConfigHelper : public GameService<LevelConfigHelper> {
public:
    // In the order in which they are shown.
    const std::vector<StyleConfig>& GetStyleConfig() const { return _styleConfigs; }
    // Null for an unknown one.
    const StyleConfig* GetStyleConfig(StyleType style) const;
    bool HaveStyleConfig(int id) const { return GetStyleConfig(StyleType(id)); }
    // Its name in the player's language; empty for an unknown one.
    std::string GetStyleConfigLanguage(StyleType style) const;

    // None beyond the style's last level.
    std::optional<LevelConfigle> GetLevelConfigle(StyleType style, int level) const;
    // The largest int for a level that does not exist.
    int GetRequiredPower(StyleType style, int level) const;
    // Empty for a level that does not exist.
    ItemCounts GetLevelRewardItemIDs(StyleType style, int level) const;
    std::string GetStringLevelRewardItem(StyleType style, int level) const;
    // Reads "1,2;18,100": items and their counts. Repeats add up; unknown items and broken pairs are left out.
    static ItemCounts GetItemsDictionaryByString(std::string_view text);
    // Not where the level has a map of its own, unless it is the level that teaches the prop.
    bool IsEnableChangeMusic(StyleType style, int level) const;

    std::optional<MapConfig> GetMapConfig(StyleType style, int mapId) const;
    bool HasStyleMapID(StyleType style, int mapId) const { return GetMapConfig(style, mapId).has_value(); }
    // The level's own map, else one of its band that the player has not met lately, else such a one of the levels
    // below, else any of its band; -1 for none.
    int GetMapID(StyleType style, int level) const;
    // In the prop's tutorial one of the level's alternatives, else as above, but with another song than that map's; 0
    // for none.
    int GetChangeMusicId(StyleType style, int level, bool isGuide, int playedMap) const;
    // Notes the map as played, so that it is not drawn again.
    void AddNewFitlerInfo(int mapid, StyleType style) const;

    // For GlobalConfig. Init raises an Error for no styles, and when the levels or the maps are missing or damaged.
    std::vector<StyleConfig> ReadStyles() const;
    void Init(std::vector<StyleConfig> styles);

private:
    struct Search {
        // Who searches, for the log and for the tracking.
        const char *name, *source;
        // The BeatId that is left out.
        int playedSong = -1;
    };

    // The level's own map, if it has one, is not meant.
    std::optional<int> DrawMap(const LevelConfigle& level, const Search& search) const;
    std::vector<MapConfig> MapsInBand(const LevelConfigle& level, const Search& search) const;
    std::optional<int> DrawFreshMap(const LevelConfigle& level, const Search& search) const;
    std::optional<int> SearchDownwards(LevelConfigle level, const Search& search) const;

    std::vector<StyleConfig> _styleConfigs;
};

} // namespace Quillmarsh
