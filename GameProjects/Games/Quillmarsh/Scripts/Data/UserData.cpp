/*
 * Carries out the changes to the player's record: currencies, items, tutorials and the progress in
 * each style. The functions work on the record in memory, and those that must keep a change call
 * GameDataHander::Save themselves or reach it through LevelSuccess. Level functions look a style
 * up in levelInfos first and have an answer for one that isn't there. UpdateLevelConfig brings the
 * record in line with the configuration, so LevelConfigHelper must have its styles by then.
 */
#include "Quillmarsh/Scripts/Data/UserData.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/Data/items/PageShowToolsDataHelper.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Quillmarsh {

// Writes the record and tells the model. Alter assigns recoveryPowerTime.Value directly and so
// bypasses this.
void BaseData::SetRecoveryPowerTime(int64_t time) {
    recoveryPowerTime.Value = time;
    UserGameModel::Ins()->SetRecoveryPowerTime(time);
}

void BaseData::SetPowerInfinite(int64_t time) {
    powerInfinite.Value = time;
    UserGameModel::Ins()->SetPowerInfinite(time);
}

// Gold and acorns stop at 0, so a price that is too high empties the balance rather than failing;
// check the balance before. Energy may exceed MaxEnergy, up to MostEnergy.
void BaseData::Alter(EconomyType type, int64_t change, bool isRefreshTime) {
    constexpr int64_t MostEnergy = 9999999;
    if (type == EconomyType::Gold) GoldN = std::max<int64_t>(GoldN + change, 0);
    if (type == EconomyType::Acorn) AcornN = std::max<int64_t>(AcornN + change, 0);
    if (type != EconomyType::Power) return;

    // `old` is the energy before the change; both tests below need it beside the new amount.
    int64_t old = std::exchange(PowerN, std::clamp<int64_t>(PowerN + change, 0, MostEnergy));
    // While energy is full, the stored time is stale. It restarts from now, before the line below
    // adds to it.
    if (PowerN >= MaxEnergy || old >= MaxEnergy) recoveryPowerTime.Value = SystemClock::UnixSeconds();
    // Moves the time of full energy by one unit for each point. From 30, a change of -5 gives now
    // + 5 units; another -5 makes it 10 units after that same start. A gain of 3 from 20 takes 3
    // units off. Energy above 30 doesn't count: from 35 to 25 adds 5 units, not 10.
    if (PowerN < MaxEnergy && isRefreshTime)
        recoveryPowerTime.Value += (std::min<int64_t>(old, MaxEnergy) - PowerN) * GlobalConfig::Ins()->PowerRecoverUnit;
}

// Items and Version are replaced even when `items` has no BaseData; the currencies then stay as
// they are. TotalDataVersion isn't touched.
void UserData::SetKeyItems(const KeyItemsData& items) {
    // Put aside because the assignment below replaces the whole of BaseData, coins included.
    int64_t gold = BaseData.GoldN;
    if (items.BaseData) BaseData = *items.BaseData;
    BaseData.GoldN = gold;
    GameData.Items = items.Items;
    Version = items.Version;
}

// Without isPostServer the step is only in memory until something else saves.
void GameData::AlterGuide(bool isPostServer) {
    Guide++;
    if (isPostServer) GameDataHander::Ins()->Save();
}

void GameData::GuideFinish() {
    guidePostcardId = -1;
    GameDataHander::Ins()->Save();
}

void GameData::GetRewards() {
    // A copy, so the rewards and LevelSuccess use the same style, whatever changes in between.
    auto level = GameDataHander::Ins()->CurEnterLevel();
    for (auto& [type, count] : LevelConfigHelper::Ins()->GetLevelRewardItemIDs(level.styleType, level.LevelId))
        GameDataEx::AddItem(*this, type, count);
    GameDataHander::Ins()->LevelSuccess(level.styleType);
}

void GameData::AddItemUnlockSuccess() {
    auto data = GameDataHander::Ins();
    int passed = data->LevelData().GetPassLevelCount(data->CurEnterLevel().styleType);
    auto* slots = PageShowToolsDataHelper::Ins();
    // GetProp raises an Error for a gap, so the slots of the page must be numbered 1 to PropCount
    // without one.
    for (int position = 1; position <= slots->PropCount(slots->LevelPage); position++) {
        auto prop = ItemDataHelper::Ins()->GetItemData(slots->GetProp(slots->LevelPage, position));
        // With 4 levels passed, a prop with UnlockLevel 4 is entered and one with 5 is not. The
        // count keeps a prop from being entered twice when this runs again.
        if (prop && prop->UnlockLevel <= passed && !std::ranges::count(toolsGuide, prop->PropId))
            toolsGuide.push_back(prop->PropId);
    }
}

int64_t GameData::GetInfinitTime() const {
    int64_t minutes = 0;
    for (auto& item : Items) {
        if (!IsInfinitePowerItem(item.itemType)) continue;
        // An item without a configuration row adds nothing. Two items whose PropParameter is 30
        // add 60.
        if (auto config = ItemDataHelper::Ins()->GetItemData(item.itemType))
            minutes += item.count * config->PropParameter;
    }
    return minutes;
}

// The pointer leads into the map, so changes through it change the record. It stays valid when
// other styles are added.
LevelInfos* LevelData::GetLevelState(StyleType style) {
    auto found = levelInfos.find(style);
    return found == levelInfos.end() ? nullptr : &found->second;
}

int LevelData::GetLevelIDByStyle(StyleType style) const {
    return levelInfos.contains(style) ? levelInfos.at(style).LevelId : 1;
}

int LevelData::GetPassLevelCount(StyleType style) const {
    bool isPassed = levelInfos.contains(style) && levelInfos.at(style).IsPassed();
    // The current level counts only once it is passed: at level 5 the result is 4 before and 5
    // after. An unknown style gives 1 - 1 = 0.
    return GetLevelIDByStyle(style) - (isPassed ? 0 : 1);
}

int LevelData::GetTotalClearLevelNum() const {
    int total = 0;
    for (auto& [style, level] : levelInfos) total += GetPassLevelCount(style);
    return total;
}

void LevelData::SelectStyle(StyleType style) {
    auto* level = GetLevelState(style);
    // Done before the style is selected, so that whatever Set sets off finds it open.
    if (level && level->LeveState == LevelCompleteState::Lock) level->LeveState = LevelCompleteState::New;
    LevelStyle.Set(style);
}

void LevelData::EnterNextLevel(StyleType style) {
    auto* level = GetLevelState(style);
    if (!level) return;
    level->LevelId++;
    level->LeveState = LevelCompleteState::New;
    GameDataHander::Ins()->Save();
}

void LevelData::UpdataLevelState(StyleType style, LevelCompleteState state) {
    auto* level = GetLevelState(style);
    if (!level) return Log::Warning("GameDataHander", Format("StyleType = {} 没有找到关卡", style));
    // The exchange yields the former state, so reporting Failed twice saves once. Other states are
    // left for the caller to save.
    if (std::exchange(level->LeveState, state) != state && state == LevelCompleteState::Failed)
        GameDataHander::Ins()->Save();
}

void LevelData::UpdateLevelConfig() {
    auto& styles = LevelConfigHelper::Ins()->GetStyleConfig();
    // AddLevelState leaves a style that is already there alone, so progress survives, and so does
    // its state if IsUnlock has changed.
    for (auto& style : styles)
        AddLevelState({.styleType = style.Style(),
                       .LeveState = style.IsUnlock() ? LevelCompleteState::New : LevelCompleteState::Lock});
    // Comes after the loop, so the first style has its entry and SelectStyle can open it if it is
    // locked.
    if (!levelInfos.contains(LevelStyle.Value())) SelectStyle(styles.at(0).Style());
    // A level still marked as passed was finished without moving on. EnterNextLevel changes only
    // the values of the map, so the iteration stays valid; it saves once for each such style.
    for (auto& [style, level] : levelInfos)
        if (level.IsPassed()) EnterNextLevel(style);
}

void LevelData::SetLevelMapId() {
    if (auto* level = GetLevelState(LevelStyle.Value()))
        level->MapId = GameMapDownloader::Ins()->GetMapIdByStyle(level->styleType);
}

} // namespace Quillmarsh
