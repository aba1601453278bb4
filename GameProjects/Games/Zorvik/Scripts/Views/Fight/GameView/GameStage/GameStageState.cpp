/*
 * Shows a badge for the moon that is up and, on a tap, a bubble with its rules. Both take the
 * stage from ZorvikFightModel when they are called, so the badge needs another ShowTween after the
 * stage changes, while the rules are built anew at each opening.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameStage/GameStageState.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

namespace {

// Empty for no moon, and for one that the table lacks.
std::string RulesOf(ZorvikGameStageType moon) {
    namespace Key = ZorvikDefines::LanguageKey;
    if (moon == ZorvikGameStageType::None) return {};
    auto* row = Game::Model<Tables>()->TbGameStageConfig.GetOrDefault(
        moon == ZorvikGameStageType::LunarEclipse ? "S_001" : "S_002");
    if (!row) return {};
    // Only LX gives the text for shuffled lyrics; other song types give the one for hidden lyrics.
    bool isShuffled = ParseEnum<ZorvikDefines::EnumSongType>(row->SongType) == ZorvikDefines::EnumSongType::LX;
    auto lyrics = Game::Text(isShuffled ? Key::LyricsShuffled : Key::LyricsHidden);
    return Format("{}\n{}\n{}\n{}", Game::Text(Key::StageDamageBonus, row->DamageBonus),
                  Game::Text(Key::StageLyrics, lyrics), Game::Text(Key::StageQuizQuestions, row->GuessSongNum1),
                  Game::Text(Key::StageSingerSongs, row->SingerNum));
}

} // namespace

void GameStageState::Awake() {
    Btn_ShowDesc->OnClick([this] { ShowDesc(true); });
    Keep(Btn_CloseGameStageDescBubble->Clicked.Subscribe([this] { CloseDesc(); }));
}

void GameStageState::ShowTween() {
    // Ends a fade still under way, so that two do not work on the same group.
    Tweens::Complete(this);
    auto moon = ZorvikFightModel::Ins()->GameStage;
    bool isUp = moon != ZorvikGameStageType::None;
    BloodMoon->SetActive(moon == ZorvikGameStageType::BloodMoon);
    LunarEclipse->SetActive(moon == ZorvikGameStageType::LunarEclipse);
    auto group = GetOrAdd<CanvasGroup>();
    // A group faded to 0 could still catch taps, so this is switched at once and does not wait for
    // the fade.
    group->SetBlocksRaycasts(isUp);
    Tweens::Fade(group, isUp ? 1 : 0, 0.2).SetEase(Ease::OutCubic).SetTarget(this);
}

void GameStageState::ShowDesc(bool isShow) {
    if (isShow) TextText_GameStageDesc->SetText(RulesOf(ZorvikFightModel::Ins()->GameStage));
    // Goes on and off with the bubble, so it takes taps only while there is something to close.
    Btn_CloseGameStageDescBubble->Owner()->SetActive(isShow);
    GameStageDesc->SetActive(isShow);
}

} // namespace Zorvik
