/*
 * Fills the bubble from a moon's config row, puts it at the tapped chip and plays it in and out.
 * Init has to run once before the first Show, as it hides the content and connects the closing
 * tap.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/BuffTipPanel/BuffTipPanel.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/core/Strings.h"

namespace Zorvik {

void BuffTipPanel::Init() {
    Keep(MaskImage->Clicked.Subscribe([this] { Hide(); }));
    SetShown(false);
}

void BuffTipPanel::Show(Ref<SceneObject> chip, const GameStageConfigData& moon) {
    using namespace LanguageKey;
    using ZorvikDefines::EnumSongType;
    // A song type that cannot be parsed leaves the lyrics' part empty; YC gives hidden lyrics, and
    // every other type shuffled ones.
    auto song = ParseEnum<EnumSongType>(moon.SongType);
    auto lyrics = !song ? "" : Game::Text(song == EnumSongType::YC ? LyricsHidden : LyricsShuffled);
    Text->SetText(
        Join({Game::Text(StageDamageBonus, moon.DamageBonus), Game::Text(StageLyrics, lyrics),
              Game::Text(StageQuizQuestions, moon.GuessSongNum1), Game::Text(StageSingerSongs, moon.SingerNum)},
             "\n"));
    BuffTipContent->SetPosition(chip->GetTransform()->Position());
    SetShown(true);
    ExpandDescriptionAnim->PlayShowAnimation();
}

void BuffTipPanel::Hide() {
    // Hidden only when the animation has ended, or nothing of it would be seen.
    ExpandDescriptionAnim->PlayHideAnimation([this] { SetShown(false); });
}

void BuffTipPanel::SetShown(bool isShown) { ShowContent(Content, isShown); }

} // namespace Zorvik
