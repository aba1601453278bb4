/*
 * Draws the top panel for the level on show, with "in a room" meaning the search as well as the
 * team. A call sets the state anew from its arguments and the models, except for the difficulty's
 * alpha, which fades may own. Init has to run first, as it records where the left keys stand.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeInfoPanel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelStanding.h"
#include "foundation/Log.h"

namespace Zorvik {

void ModeInfoPanel::SetDataWithUpdateView(const LevelConfigData& level, const LevelConfigData* second,
                                          SelectGameModel::EStatus status) {
    bool isInRoom = status != ESelectGameStatus::SelectLevel;
    ModeNameText->SetText(Game::Text(level.LevelName));
    ModeNameText->SetColor(TitleColorOf(level));
    ShowDifficulty(level, isInRoom);
    ShowRecords(level, second, isInRoom);

    // Both are fixed positions, not offsets, so repeated updates don't make the column drift.
    LeftButtonGroup->SetAnchoredPosition(IsEndless(level) ? LeftButtonGroupTopPoint->AnchoredPosition()
                                                          : _buttonGroupPosition);
    RankButton->Owner()->SetActive(IsEndless(level));
    SwitchLevelButton->Owner()->SetActive(status == ESelectGameStatus::TeamUp &&
                                          Game::Model<MatchModel>()->IsOwnerHost());
}

// An endless page has the moons' chips in its place, until the room opens.
void ModeInfoPanel::ShowDifficulty(const LevelConfigData& level, bool isInRoom) {
    DifficultyNode->Owner()->SetActive(isInRoom || !IsEndless(level));
    // SetAlpha would cut off a running fade, so in a room the alpha is left to PlayShow and
    // PlayHide.
    if (!isInRoom) DifficultyNode->SetAlpha(!IsEndless(level));
    DifficultyText->SetText(Game::Text(LanguageKey::Difficulty) + level.GetDifficultyLanguageText());
    DifficultyText->SetColor(level.GetGetDifficultyColor());
}

void ModeInfoPanel::ShowRecords(const LevelConfigData& level, const LevelConfigData* second, bool isInRoom) {
    auto standing = StandingOf(level);
    bool isEndless = IsEndless(level), isConquest = DifficultyOf(level) == ZorvikDefines::EnumLevelDifficulty::conquer;
    // This covers a locked level, whatever is chosen for the nodes below.
    BestRecordNode->SetActive(standing.IsUnlocked());
    BestScoreNode->Owner()->SetActive(!isEndless);
    BestAllDamageNode->Owner()->SetActive(isEndless && !isInRoom);
    BestAliveDamageNode->Owner()->SetActive(isEndless && isInRoom && !isConquest);
    BestConguestDamageNode->Owner()->SetActive(isEndless && isInRoom && isConquest);
    if (!isEndless) return BestScoreNode->SetDataWithUpdateView(standing.maxScore);
    if (!second) return Log::Error("ModeInfoPanel", "无尽模式下,需要2个关卡的配置数据");

    int survival = standing.maxDamage, conquer = StandingOf(*second).maxDamage;
    // The nodes want survival first, whichever level is on show. With conquest shown at 300 and
    // survival at 500, survival starts as 300 and the swap puts 500 there.
    if (isConquest) std::swap(survival, conquer);
    for (auto& node : {BestAllDamageNode, BestAliveDamageNode, BestConguestDamageNode})
        node->SetDataWithUpdateView(survival, conquer);
}

} // namespace Zorvik
