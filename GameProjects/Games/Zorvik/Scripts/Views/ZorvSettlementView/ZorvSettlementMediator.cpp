/*
 * Fills the settlement screen from the game over message, runs its entrance and serves its keys
 * for sharing and going back. Show comes first and keeps the play id, link and reason that the
 * keys use later. Until the entrance ends, _isTween makes both keys do nothing. A winner without a
 * camp is asked to choose one after the entrance in challenge mode, while in other modes the rank
 * popups follow one another. The task in _leaving keeps a second press from leaving twice.
 */
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/ShareCommands.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/GameAudioCommand/GameAudioCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/LeaveSettlementCommand.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementRankUpMediator.h"
#include "engine/assets/Assets.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/layout/Layout.h"

namespace Zorvik {

void ZorvSettlementMediator::OnLoaded() {
    View()->BackBtn->OnClick([this] { GoBack(); });
    View()->ShareBtn->OnClickAwait([this] { return Share(); });
}

void ZorvSettlementMediator::Show(const IM_GameOverInfo& info) {
    if (auto fight = FightManager::Ins()) fight->ResumeGame();
    auto home = Game::Model<ZorvHomeModel>();
    home->ReEnterFightRoomId = 0;
    _playId = info.baseInfo.play.playId;
    _qrCodeLink = info.qrCodeLink;
    _reason = info.reason;

    // A fight without level data counts as not being in challenge mode.
    auto level = ZorvikFightModel::Ins()->LevelData;
    bool isChallengeMode = level && level->LevelMode == ZorvikDefines::EnumLevelMoodType::challenge;
    // The boss's music ends with him.
    Game::Command<PauseBgmCommand>()->Execute();
    PlaySound(info.IsSuccess() ? ELocalAudioName::ResultWin : ELocalAudioName::ResultFail);
    Fill(info, isChallengeMode);
    auto status = View()->StatusPanel;
    // The first win's grade is seen before the choice covers it.
    bool asksForCamp =
        isChallengeMode && info.IsSuccess() && home->UserInfoData().SelfCampType() == ZorvikDefines::EnumMBTIType::None;
    // Must run after Fill, because the entrance reads the places the layout gave the panels and
    // skips tables that are inactive by now. The flag is cleared before the choice of a camp is
    // opened.
    View()->FadeIn(status->GetScoreGroup(), status->GetNewRecord(), [this, asksForCamp] {
        _isTween = false;
        if (asksForCamp) ZorvLobbyController::ExecuteChooseCampViewCommand(true, Self());
    });
    // Not awaited, so the popups come up over the running entrance.
    if (!isChallengeMode) Forget(ShowRankUps());
}

void ZorvSettlementMediator::Fill(const IM_GameOverInfo& info, bool isChallengeMode) {
    auto view = View();
    auto model = ZorvikFightModel::Ins();
    // Inside the call, for the fight's hall goes with it: the screen must not begin in the dark.
    auto hall = model->BossData ? Assets::Load<Sprite>(model->BossData->ConfigData().BossBG).Get<Sprite>() : nullptr;
    view->BackgroundImage->SetSprite(hall);
    view->BackgroundImage->SetEnabled(bool(hall));
    if (model->LevelData)
        view->DifficultyText->SetText(model->LevelData->ConfigData().GetModeAndDifficultyLanguageColorText());
    // The picture is as wide as a phone, and grows to cover a wider screen.
    auto background = view->BackgroundImage->GetTransform();
    // On a view 1500 wide, a picture 1000 wide is scaled by 1.5 in both directions and keeps its
    // shape. On a view 800 wide the factor stays 1, so the picture never shrinks.
    float zoom = std::max(1.f, view->GetTransform()->Size().x / background->Size().x);
    background->SetLocalScale({zoom, zoom, 1});
    view->Celebration->SetActive(info.IsSuccess());
    view->StatusPanel->Show(isChallengeMode, info);
    view->TeamStatusPanel->Show(info);
    view->ClearStatusPanel->Show(info);
    // The layout is settled now, since FadeIn reads the panels' positions later in the same call
    // to Show.
    Layout::Rebuild(view->ListContent->GetTransform());
}

// The place on everybody's board comes first, and the friends' popup is loaded only after the
// first has been tapped away. Both wait on this screen's token, not their own.
Task<> ZorvSettlementMediator::ShowRankUps() {
    using enum PlayRankType;
    auto token = Token();
    auto model = ZorvikFightModel::Ins();
    auto layer = ViewHelper::GetMediator<BlurSceneMediator>();
    if (model->IsInRank(TotalRank))
        co_await ViewHelper::LoadSubView<ZorvSettlementRankUpMediator>(layer)->Show(
            model->GetRankNum(TotalRank), model->LevelData->ConfigData().LevelDifficulty, token);
    // This step is waited for even when there was no first popup.
    co_await Wait::FixedStep(token);
    if (model->IsInRank(FriendsRank))
        co_await ViewHelper::LoadSubView<ZorvSettlementFriendRankUpMediator>(layer)->Show(
            model->GetRankNum(FriendsRank), model->LevelData->ConfigData().LevelDifficulty, token);
}

Task<> ZorvSettlementMediator::Share() {
    if (_isTween) co_return;
    // The picture is taken before the command starts, as one of its arguments. The sharing itself
    // is not awaited; the key's task lasts just for the KeyRests interval, counted in real
    // seconds.
    Forget(Game::Command<ShareRecordImageCommand>()->Execute(View()->CaptureScreen(), _playId, _qrCodeLink, ""));
    co_await Wait::RealSeconds(ShareRecordImageCommand::KeyRests, Token());
}

bool ZorvSettlementMediator::OnAndroidBackPressed() {
    GoBack();
    // True even when GoBack ignored the press.
    return true;
}

void ZorvSettlementMediator::GoBack() {
    // An empty task means nobody has tried to leave yet. A finished one lets the player try again
    // if the screen is still there.
    if (_isTween || (_leaving && !_leaving.Finished())) return;
    _leaving = Game::Command<LeaveSettlementCommand>()->Execute(_reason, Token());
    Forget(_leaving);
}

} // namespace Zorvik
