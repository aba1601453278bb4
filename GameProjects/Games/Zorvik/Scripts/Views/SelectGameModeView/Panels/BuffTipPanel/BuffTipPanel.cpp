#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/BuffTipPanel/BuffTipPanel.h"
#include "GameProjects/GameLauncher/Common/View/CanvasGroups.h"
#include "GameProjects/Games/Zorvik/Scripts/Config/LevelRows.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/LanguageKey.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikDefines.h"
#include "engine/core/Strings.h"

namespace Zorvik {

void BuffTipPanel::Init() {
    Keep(MaskImage->Clicked.Subscribe([this] { Hide(); }));
    SetShown(false);
}

void BuffTipPanel::Show(Ref<SceneObject> chip, const GameStageConfigData& moon) {
    using namespace LanguageKey;
    using ZorvikDefines::EnumSongType;
    auto song = ParseEnum<EnumSongType>(moon.SongType);
    auto lyrics = !song ? "" : Band::Text(song == EnumSongType::YC ? LyricsHidden : LyricsShuffled);
    Text->SetText(
        Join({Band::Text(StageDamageBonus, moon.DamageBonus), Band::Text(StageLyrics, lyrics),
              Band::Text(StageQuizQuestions, moon.GuessSongNum1), Band::Text(StageSingerSongs, moon.SingerNum)},
             "\n"));
    BuffTipContent->SetPosition(chip->GetTransform()->Position());
    SetShown(true);
    ExpandDescriptionAnim->PlayShowAnimation();
}

void BuffTipPanel::Hide() {
    ExpandDescriptionAnim->PlayHideAnimation([this] { SetShown(false); });
}

void BuffTipPanel::SetShown(bool isShown) { ShowContent(Content, isShown); }

} // namespace Zorvik
