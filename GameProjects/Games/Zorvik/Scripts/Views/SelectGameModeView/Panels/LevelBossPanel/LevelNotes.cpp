/*
 * Fills the small notes beside a boss: the moons of an endless page, the state of the daily first
 * win, and the condition that opens a locked level. Each SetData writes its texts and colours from
 * scratch, so it can be called with every redraw. The moon chips are different: they are copied
 * from a template, and a new Init replaces them as a set.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelNotes.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void LevelStageBuffItem::SetData(const GameStageConfigData& moon, GameStageClick onClick) {
    // Whatever is not a lunar eclipse is drawn as a blood moon. LevelStageInfo::Init drops the
    // type None beforehand; a further type would need a case here.
    bool isEclipse = EnumNamed<ZorvikGameStageType>(moon.GameStageType) == ZorvikGameStageType::LunarEclipse;
    MethodExtension::UpdateImageSprite(IconImage, isEclipse ? "marrow_beck_pve_icon_lunar_eclipse"
                                                            : "marrow_beck_pve_icon_blood_moon");
    BuffText->SetText(Game::Text(isEclipse ? LanguageKey::LunarEclipse : LanguageKey::BloodMoon));
    BuffText->SetColor(Color::Rgb(isEclipse ? 0x9CBBFF : 0xFF9595));
    // The row is captured by reference, so it must outlive the chip. The callback gets the chip's
    // own object along with the row.
    BackGroundButton->OnClick([this, &moon, onClick] { onClick(Owner(), moon); });
}

void LevelStageInfo::Init(const std::vector<const GameStageConfigData*>& moons, GameStageClick onClick) {
    // Empties the list before the old chips are destroyed, so a repeated Init neither doubles them
    // nor keeps references to dead ones.
    for (auto& chip : std::exchange(_activeItems, {})) Destroy(chip->Owner());
    for (auto* moon : moons) {
        if (EnumNamed<ZorvikGameStageType>(moon->GameStageType) == ZorvikGameStageType::None) continue;
        auto chip = MethodExtension::CopyTargetComponent(LevelStageBuffItemTemplate);
        chip->SetData(*moon, onClick);
        _activeItems.push_back(chip);
    }
}

void LevelPassInfo::SetData(EDailyFirstClean state) {
    using namespace LanguageKey;
    // Three looks come of this. A reward that is due has a full icon and golden text; a claimed
    // one has the icon at 0.5 and the text at 0.3; any other state has 0.5 and 0.7 and reads as in
    // progress.
    bool isDue = state == EDailyFirstClean::pendingClaim, isClaimed = state == EDailyFirstClean::claimed;
    IconImage->SetAlpha(isDue ? 1 : 0.5f);
    PassInfoText->SetColor(isDue ? Color::Rgb(0xFFC157) : Color{1, 1, 1, isClaimed ? 0.3f : 0.7f});
    auto standing = isDue ? Claimable : isClaimed ? Completed : InProgress;
    PassInfoText->SetText(Game::Text(DailyFirstClear) + Game::Text(standing));
}

void UnLockTipInfo::SetData(const LevelConfigData& level) {
    // A level without an unlock text shows its ID in red instead, so that the gap in the table can
    // be traced to its row.
    UnLockDesText->SetText(level.UnlockText.empty()
                               ? "<color=red>LevelID:" + level.LevelID + "未填写解锁条件,但关卡状态为未解锁</color>"
                               : Game::Text(LanguageKey::UnlockCondition) + Game::Text(level.UnlockText));
}

} // namespace Zorvik
