#pragma once
#include "Quillmarsh/Scripts/Data/Enums.h"
#include "engine/core/Fields.h"
#include <vector>

namespace Quillmarsh {

// The rows of the downloaded database. LevelConfigHelper asks for them.

struct UnlockCondition {
    std::string Type;
    int64_t Val = 0;
    FIELDS(Type, Val)
};

struct StyleConfig {
    int Id = 0;
    // Its names.
    std::string CN, TW, HK, EN;
    int Weight = 0;
    // Above 0: marked as new until the player has looked at it.
    int isNew = 0;
    // An UnlockCondition as JSON; empty for a style that is open from the start.
    std::string UnlockWay;
    FIELDS(Id, CN, TW, HK, EN, Weight, isNew, UnlockWay)

    StyleType Style() const { return StyleType(Id); }
    // Below 0 when this one is shown first: heavier ones, then lower ids.
    int CompareTo(const StyleConfig& other) const;
    // How many levels must be passed in all; none when no number of them opens it.
    std::optional<int64_t> PassesToUnlock() const;
    // By the player's passes.
    bool IsUnlock() const;
};

struct LevelConfigle {
    int Id = 0, StyleId = 0, LevelNumber = 0;
    // The band in which the difficulty of its map lies.
    double UpperLimitScore = 0, LowerLimitScore = 0, PopularityUpperLimitScore = 0;
    // Seconds.
    int LevelTime = 0;
    int LevelType = 0;
    // Energy.
    int SpendStamina = 0;
    // The rule for its stars, 1 to 3.
    int SettlementLogic = 0;
    // Acorns.
    int FirstPassRewardTokens = 0, NotFirstPassRewardTokens = 0;
    // For LevelConfigHelper::GetItemsDictionaryByString.
    std::string RewardItem;
    int RewardPostcard = 0;
    int64_t RewardStamina = 0;
    // Above 0 for a hard level.
    int DifficultyLabel = 0;
    std::string MapIdsStr;
    FIELDS((Id, "id"), (StyleId, "style_id"), (LevelNumber, "level_number"), (UpperLimitScore, "upper_limit_score"),
           (LowerLimitScore, "lower_limit_score"), (PopularityUpperLimitScore, "popularity_upper_limit_score"),
           (LevelTime, "level_time"), (LevelType, "level_type"), (SpendStamina, "spend_stamina"),
           (SettlementLogic, "settlement_logic"), (FirstPassRewardTokens, "first_pass_reward_tokens"),
           (NotFirstPassRewardTokens, "not_first_pass_reward_tokens"), (RewardItem, "reward_item"),
           (RewardPostcard, "reward_postcard"), (RewardStamina, "reward_stamina"),
           (DifficultyLabel, "difficulty_label"), (MapIdsStr, "map_ids"))

    // No clock, no pause, no cost, and the next follows at once.
    bool IsGuide() const { return LevelType == 1; }
    // Its own map, then those for a change of song; empty when the map is drawn by difficulty.
    std::vector<int> MapIds() const;
    // The first of those, or one of the others at random; 0 for none.
    int GetMapId(ELevelSong song) const;
};

struct MapConfig {
    int Id = 0, StyleId = 0, BeatId = 0;
    std::string BeatName, AudioUrl;
    // Of the MusicData.
    std::string Url;
    double Difficulty = 0;
    FIELDS((Id, "id"), (StyleId, "style_id"), (BeatId, "beat_id"), (BeatName, "beat_name"), (AudioUrl, "audio_url"),
           (Url, "url"), (Difficulty, "difficulty"))

    // The audio's id: its file's name before ".mp3"; empty for an address of another form.
    std::string GetUUID() const;
};

// What is kept in memory of the database.
struct VolatileConfig {
    std::vector<StyleConfig> Styles;
    FIELDS(Styles)
};

} // namespace Quillmarsh
