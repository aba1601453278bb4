/*
 * Fills the keys of the level list, one row at a time. The group works out a status for each slot
 * and passes it to the item, which turns it into colours, a lock icon and a click handler.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/LevelItems.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelStanding.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

namespace {

// The lock is tested first, so a locked level with no challenges left still counts as Lock. For a
// null level the result does not matter, because the item hides before reading it.
ELevelStatus ListStatusOf(const LevelConfigData* level) {
    auto standing = level ? StandingOf(*level) : GameModeLevelData{};
    if (!standing.IsUnlocked()) return ELevelStatus::Lock;
    return standing.surplusChallengeTimes == 0 ? ELevelStatus::NoPlayCount : ELevelStatus::Unlock;
}

} // namespace

void BaseLevelItem::SetData(const LevelConfigData* level, ELevelStatus status, Click onClick) {
    Owner()->SetActive(level);
    if (!level) return;
    // The handler keeps the pointer, so the level's data must outlive the item. It is set whatever
    // the status, so locked levels report clicks too.
    Get<ZorvUIButton>()->OnClick([level, onClick] { onClick(*level); });

    auto* boss = Game::Model<SelectGameModel>()->GetBossConfigByLevelConfig(*level);
    // A level without a boss is logged but still shown, with an empty name and no picture.
    if (!boss)
        Log::Error("BaseLevelItem", "SetData LevelConfigData Id:", level->LevelID, "find BossId:", level->BOSSID,
                   "failed!");
    // NoPlayCount makes both flags false: name and picture are dimmed, but the tag keeps its
    // difficulty colour and no lock appears.
    bool isOpen = status == ELevelStatus::Unlock, isLocked = status == ELevelStatus::Lock;
    _levelName->SetText(boss ? Game::Text(boss->BossName) : "");
    _levelName->SetColor(isOpen ? Color{1, 1, 1, 1} : Color{235 / 255.f, 226 / 255.f, 212 / 255.f, 77 / 255.f});
    _bossImage->SetEnabled(boss);
    _bossImage->SetColor(Color::Rgb(isOpen ? 0xFFFFFF : 0x55506A));
    if (boss) MethodExtension::UpdateImageSprite(_bossImage, "boss_small_" + boss->BossRes1);

    _levelDifficulty->SetText(level->GetDifficultyLanguageText());
    _difficultyTag->SetColor(isLocked ? Color::Rgb(0x8C84A0) : level->GetGetDifficultyColor());
    _lockIcon->SetActive(isLocked);
}

void LevelItemGroup::SetData(std::span<const LevelConfigData* const> levels, BaseLevelItem::Click onClick) {
    // Runs over the keys, not the levels: with three keys and two levels, the third gets null and
    // hides.
    for (size_t slot = 0; slot < _levelItemList.size(); ++slot) {
        auto* level = slot < levels.size() ? levels[slot] : nullptr;
        _levelItemList[slot]->SetData(level, ListStatusOf(level), onClick);
    }
}

} // namespace Zorvik
