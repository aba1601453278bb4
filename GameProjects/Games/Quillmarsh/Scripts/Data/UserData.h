#pragma once
#include "Quillmarsh/Scripts/Data/Enums.h"
#include "engine/core/Property.h"
#include "engine/io/SystemClock.h"
#include <map>

namespace Quillmarsh {

// The player's record, as it is kept on the device and on the server. GameDataHander has the one in use.
// "Saves" below means GameDataHander::Save, which nobody waits for.

struct LongClass {
    int64_t Value = 0;
    FIELDS(Value)
};

// The currencies. Change them through GameDataEx, so that the screens hear of it.
struct BaseData {
    // Energy comes back by itself up to here.
    static constexpr int MaxEnergy = 30;

    // Energy, acorns, and the host's coins as last reported.
    int64_t PowerN = MaxEnergy, AcornN = 0, GoldN = 0;
    LongClass recoveryPowerTime{SystemClock::UnixSeconds()}, powerInfinite{SystemClock::UnixSeconds()};
    FIELDS(PowerN, AcornN, GoldN, (recoveryPowerTime, "RecoveryPowerTime"), (powerInfinite, "PowerInfinite"))

    // Unix seconds by the device's clock: when energy is full again, and until when it is unlimited.
    int64_t RecoveryPowerTime() const { return recoveryPowerTime.Value; }
    int64_t PowerInfinite() const { return powerInfinite.Value; }
    // Setting a time tells UserGameModel.
    void SetRecoveryPowerTime(int64_t time);
    void SetPowerInfinite(int64_t time);

    // The arithmetic of GameDataEx::AlterCurrency, of which nobody is told.
    void Alter(EconomyType type, int64_t change, bool isRefreshTime = true);
};

struct ItemDataCount {
    ItemTypeEnum itemType = ItemTypeEnum::None;
    int64_t count = 0;
    FIELDS(itemType, count)
};

// The owned items, and how far the tutorials are.
struct GameData {
    std::vector<ItemTypeEnum> UnlockItems;
    // The props that need no tutorial any more.
    std::vector<ItemTypeEnum> toolsGuide;
    // The steps of the first tutorial that are done.
    int16_t Guide = 0;
    // The card that the postcard tutorial is about: 0 before it, -1 after.
    int64_t guidePostcardId = 0;
    std::vector<ItemDataCount> Items;
    FIELDS(UnlockItems, toolsGuide, Guide, guidePostcardId, Items)

    // One step more; saves if asked to.
    void AlterGuide(bool isPostServer);
    // Whether the postcard tutorial is pending. GuideFinish ends it, and saves.
    bool IsNeedGuide() const { return guidePostcardId > 0; }
    void GuideFinish();
    // Adds the current level's reward items, then GameDataHander::LevelSuccess, which saves. So credit the level's
    // acorns and energy and set its state before, and they are in the same save.
    void GetRewards();
    // Enters into toolsGuide the props whose level is behind the player.
    void AddItemUnlockSuccess();
    // The minutes of unlimited energy that are held as items.
    int64_t GetInfinitTime() const;
};

// Where the player is in one style.
struct LevelInfos {
    StyleType styleType = StyleType::T_00;
    // From 1.
    int LevelId = 1;
    // 0 while none is chosen.
    int MapId = 0;
    LevelCompleteState LeveState = LevelCompleteState::New;
    FIELDS(styleType, LevelId, MapId, LeveState)

    bool IsPassed() const { return LeveState >= LevelCompleteState::Succeed; }
};

struct LevelData {
    Property<int> GameStyleRemind;
    // The selected style; change it with SelectStyle.
    Property<StyleType> LevelStyle{StyleType::T_00};
    std::map<StyleType, LevelInfos> levelInfos;
    FIELDS(GameStyleRemind, LevelStyle, levelInfos)

    // Null for an unknown style.
    LevelInfos* GetLevelState(StyleType style);
    // The number of its current level; 1 for an unknown style.
    int GetLevelIDByStyle(StyleType style) const;
    int GetPassLevelCount(StyleType style) const;
    int GetTotalClearLevelNum() const;

    // A style that began locked becomes New. It does not save.
    void SelectStyle(StyleType style);
    // Unless its style is there.
    void AddLevelState(const LevelInfos& level) { levelInfos.emplace(level.styleType, level); }
    // Saves.
    void EnterNextLevel(StyleType style);
    // Saves when it becomes Failed.
    void UpdataLevelState(StyleType style, LevelCompleteState state);
    // Adds the configuration's new styles, and moves on those whose level is passed. A selected style that is
    // unknown gives way to the first.
    void UpdateLevelConfig();
    // Notes the downloader's map in the current level, so that the next try has the same.
    void SetLevelMapId();
};

struct SettingData {
    Property<bool> AudioMute, ShakeMute;
    FIELDS(AudioMute, ShakeMute)
};

// Passes by week. The key is DateTimeUtils::GetWeekStart_yyyyMMdd.
struct WeekRecordData {
    static constexpr auto Key = "WeekRecordData", File = "weekrecord";

    OrderedMap<int64_t, int64_t> WeekLevelClearNum;
    FIELDS(WeekLevelClearNum)

    int64_t GetWeekLevelClearNum(int64_t week) const { return WeekLevelClearNum.ValueOr(week); }
    void AddWeekLevelClearNum(int64_t week) { WeekLevelClearNum[week]++; }
};

// The currencies and items, which are also saved by themselves, and more often.
struct KeyItemsData {
    static constexpr auto Key = "KeyItemsData", File = "KeyItemsData";

    std::optional<Quillmarsh::BaseData> BaseData;
    std::vector<ItemDataCount> Items;
    int64_t Version = 0;
    FIELDS(BaseData, Items, Version)
};

struct UserData {
    static constexpr auto Key = "UserData", File = "UserData";

    Quillmarsh::BaseData BaseData;
    Quillmarsh::GameData GameData;
    Quillmarsh::LevelData LevelData;
    Quillmarsh::SettingData SettingData;
    Quillmarsh::WeekRecordData WeekRecordData;
    // Of the key items, and of the whole. A player may have several devices, and of two copies the higher is the newer,
    // wherever it was made. So a version grows only with something that the player has changed, when that is noted.
    // What is sent again, refused, or not sent at all, leaves it as it is; else it would one day outdo what was won
    // elsewhere.
    int64_t Version = 0, TotalDataVersion = 0;
    FIELDS(BaseData, GameData, LevelData, SettingData, WeekRecordData, Version, TotalDataVersion)

    // A copy.
    KeyItemsData KeyItems() const { return {BaseData, GameData.Items, Version}; }
    // All but the host's coins.
    void SetKeyItems(const KeyItemsData& items);
};

} // namespace Quillmarsh
