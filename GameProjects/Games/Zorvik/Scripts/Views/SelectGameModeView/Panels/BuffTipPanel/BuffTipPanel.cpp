#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/BuffTipPanel/BuffTipPanel.h"
#include "GameProjects/GameLauncher/Common/View/CanvasGroups.h"
#include "GameProjects/Games/Zorvik/Scripts/Config/LevelRows.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "engine/core/Strings.h"

namespace Zorvik {

void BuffTipPanel::Init() {
    Keep(MaskImage->Clicked.Subscribe([this] { Hide(); }));
    SetShown(false);
}

void BuffTipPanel::Show(Ref<SceneObject> chip, const GameStageConfigData& moon) {
    auto lyrics = moon.SongType == "YC" ? Band::Text("246") : moon.SongType == "LX" ? Band::Text("247") : "";
    Text->SetText(Join({Band::Text("091", moon.DamageBonus), Band::Text("092", lyrics),
                        Band::Text("093", moon.GuessSongNum1), Band::Text("094", moon.SingerNum)},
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
