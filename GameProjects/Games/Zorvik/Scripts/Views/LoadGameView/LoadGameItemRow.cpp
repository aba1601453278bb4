/*
 * Fills one row of the list of saved fights with its mode, difficulty, users, time and boss. Init
 * connects the portraits, the nicknames and the click, and must run before SetData, which writes
 * through them. SetData copies the save into _save, from which ShowUsers reads and which the click
 * hands on. The boss's health is reckoned from the total damage and the bars in the tables.
 */
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameItemRow.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/HpNumbers.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

namespace {

using BossBars = std::map<int, const BossStageConfigData*>;

// Keyed by BOOSStage, so the bars are in order and the next one can be looked up. Of two rows with
// the same number the first stays. The map points at the tables' rows and does not copy them.
BossBars BarsOfGroup(const std::string& groupBossStageId) {
    BossBars bars;
    for (auto& row : Game::Model<Tables>()->TbBossStageConfig.DataList())
        if (row.GroupBossStageID == groupBossStageId) bars.emplace(row.BOOSStage, &row);
    return bars;
}

// An endless boss fills its last bar again and again.
int64_t HpLeftInBar(const BossBars& bars, const BossStageConfigData& bar, int64_t totalDamage, bool isEndless) {
    // Bars with a lower number are emptied first. With bars of 100 and 200 and a damage of 150,
    // the second bar has taken 50 and has 150 left.
    int64_t damage = totalDamage;
    for (auto& [number, row] : bars)
        if (number < bar.BOOSStage) damage -= row->StageBlood;
    // In an endless level, 250 damage on a bar of 100 leaves a remainder of 50, and so 50 health.
    // The test for a positive StageBlood keeps the remainder from dividing by zero.
    if (isEndless && bar.StageBlood > 0 && damage > bar.StageBlood) damage %= bar.StageBlood;
    return bar.StageBlood - damage;
}

} // namespace

void LoadUserItem::Init(Held<BaseMediator> screen) {
    _portrait = ViewHelper::ConnectMediator<CommonUserPortraitMediator>(screen, CommonUserPortraitView);
    _nickname = ViewHelper::ConnectMediator<UserNicknameMediator>(screen, UserNicknameView);
}

void LoadUserItem::SetData(const User& user) {
    // An earlier save with fewer users may have hidden this slot through ResetView.
    Owner()->SetActive(true);
    _portrait->Show(user.portrait, {}, true);
    _nickname->Show(user);
}

void LoadBossInfo::SetData(int64_t totalDamage, bool isEndless, const BossConfigData& boss,
                           const BossStageConfigData& stage) {
    MethodExtension::UpdateImageSprite(BossStaticSkin, boss.BossImage);
    auto bars = BarsOfGroup(stage.GroupBossStageID);
    int64_t hp = HpLeftInBar(bars, stage, totalDamage, isEndless);
    // An endless level shows the damage done in place of the health, though the bar below is still
    // filled from hp.
    BloodText->SetText(isEndless ? Game::Text(LanguageKey::TotalDamage) + HpNumber(totalDamage)
                                 : HpNumber(hp) + "/" + HpNumber(stage.StageBlood));
    // Counts the bars left, the present one included: the second of three gives 3 - 2 + 1, shown
    // as ×2.
    BossStageText->SetText(isEndless ? "×∞" : Format("×{}", int(bars.size()) - stage.BOOSStage + 1));
    // A colour that cannot be parsed falls back to opaque red.
    BloodTop->SetColor(Color::Parse(stage.HPColor).value_or(Color{1, 0, 0, 1}));
    BloodTop->SetFillAmount(HpShare(hp, stage.StageBlood));

    auto next = bars.find(stage.BOOSStage + 1);
    // On the last bar, or when the next has no colour, nothing is shown behind.
    bool hasNext = next != bars.end() && !next->second->HPColor.empty();
    BloodNextTop->Owner()->SetActive(hasNext);
    if (hasNext) BloodNextTop->SetColor(Color::Parse(next->second->HPColor).value_or(Color{}));
}

void LoadGameItemRow::Init(Held<BaseMediator> screen, std::function<void(const ArchiveListItem&)> onClick) {
    // Reads _save at the moment of the click, so a row that has been filled again hands on its
    // latest save.
    Content->Get<ZorvUIButton>()->OnClick([this, onClick] { onClick(_save); });
    for (auto& item : LoadUserItem) item->Init(screen);
}

void LoadGameItemRow::SetData(const ArchiveListItem& save) {
    _save = save;
    auto tables = Game::Model<Tables>();
    auto* level = tables->TbLevelConfig.GetOrDefault(save.levelId);
    auto* boss = tables->TbBossConfig.GetOrDefault(save.boss.bossId);
    auto* stage = tables->TbBossStageConfig.GetOrDefault(save.boss.stageId);
    // Set before the checks below, so that a bad save blanks the row and a later good one brings
    // it back. Past both returns, all three pointers are set.
    Content->Owner()->SetActive(level && boss && stage);
    if (!level) return Log::Error("查找关卡配置表错误 _itemData.levelId:" + save.levelId);
    if (!boss || !stage)
        return Log::Error("LoadGameItemRow", "Unknown boss ", save.boss.bossId, " or stage ", save.boss.stageId);

    using Mood = ZorvikDefines::EnumLevelMoodType;
    auto mood = ParseEnum<Mood>(level->LevelMood);
    ModeNameText->SetText(Game::Text(level->LevelName));
    // A mood that cannot be parsed gives white, and further down counts as not endless.
    ModeNameText->SetColor(*Color::Parse(!mood ? "#FFFFFF" : mood == Mood::endless ? "#FF644B" : "#EBE2D4"));
    auto difficulty = level->GetDifficultyLanguageText();
    Difficulty->Owner()->SetActive(!difficulty.empty());
    Difficulty->SetColor(level->GetGetDifficultyColor());
    DifficultyText->SetText(difficulty);
    ShowUsers();
    TimeText->SetText(TimeHelper::GetLocalTimeDisplayText(save.updateTime));
    LoadBossInfo->SetData(save.totalDamage, mood == Mood::endless, *boss, *stage);
}

void LoadGameItemRow::ShowUsers() {
    // Too many users are only logged, and the row is still filled.
    if (_save.users.size() > LoadUserItem.size()) Log::Error("LoadGameItemRow", "异常用户数量>2");
    // With two slots and one user, the second slot is hidden; users beyond the last slot are not
    // shown.
    for (size_t i = 0; i < LoadUserItem.size(); i++)
        i < _save.users.size() ? LoadUserItem[i]->SetData(_save.users[i]) : LoadUserItem[i]->ResetView();
}

} // namespace Zorvik
