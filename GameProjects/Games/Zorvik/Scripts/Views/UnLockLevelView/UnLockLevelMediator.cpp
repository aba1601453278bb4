/*
 * Fills and shows the pop-up for a newly opened level, and closes it through the lobby's command.
 * ReLoadStageData looks up the level's boss, sets the texts and the key, and lets the boss's
 * picture start the animation when its loading ends. The mask closes the pop-up at once, while the
 * key first calls the callback and then waits in CloseWhenLoaded.
 */
#include "Zorvik/Scripts/Views/UnLockLevelView/UnLockLevelMediator.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelStanding.h"
#include "engine/assets/Assets.h"
#include "engine/tasks/Wait.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void UnLockLevelMediator::OnLoaded() {
    Keep(View()->CloseMaskButton->Clicked.Subscribe([] { ZorvLobbyController::ExecuteUnLockLevelViewCommand(false); }));
    View()->PopupAnim->Init();
}

void UnLockLevelMediator::ReLoadStageData(const LevelConfigData& level,
                                          std::function<void(const LevelConfigData&)> onClickEnterNewLevel) {
    auto* boss = Game::Model<SelectGameModel>()->GetBossConfigByLevelConfig(level);
    // Thrown before the view is touched, so a level without a boss leaves the pop-up as it was.
    if (!boss) throw Error("The tables lack the boss of the level " + level.LevelID);
    auto view = View();
    view->ContinueButton->Owner()->SetActive(bool(onClickEnterNewLevel));
    // The level is captured by reference, so it must live for as long as the key can be tapped.
    view->ContinueButton->OnClickAwait([this, &level, onClickEnterNewLevel] {
        onClickEnterNewLevel(level);
        return CloseWhenLoaded(Token());
    });
    // So that it is there when the news goes.
    _hall = Assets::LoadAsync<Sprite>(boss->BossBG);
    view->LevelText->SetText(level.GetModeAndDifficultyLanguageColorText());
    view->BossNameText->SetText(Game::Text(boss->BossName));
    view->BossNameText->SetColor(Color::Rgb(IsEndless(level) ? 0xFFC157 : 0xEBE2D4));
    // The callback ignores whether the picture came, so a failed load still brings up the pop-up.
    MethodExtension::UpdateImageSprite(view->BossImage, boss->BossImage, [view](bool) { view->PopupAnim->PlayShow(); });
    PlaySound(ELocalAudioName::Congrats);
}

Task<> UnLockLevelMediator::CloseWhenLoaded(CancellationToken token) {
    // The callback has run by now, so loading that it began holds the pop-up open.
    co_await Wait::Until([] { return Launcher::Model<LoadingModel>()->IsCanClose(); }, token);
    ZorvLobbyController::ExecuteUnLockLevelViewCommand(false);
}

void UnLockLevelMediator::SetDisable(Showing state) { ShowContent(View()->Content, state.isShow); }

} // namespace Zorvik
