/*
 * Joins the home page's view to its models. OnLoaded prepares the panels and then subscribes;
 * after that a full load runs OnLoadDataFinish, which fills the stages, jumps to one and shows the
 * view, while smaller changes only refill what is there. Each gain of focus runs ShowFocusedStage,
 * which asks for the camp's data before the cats appear. Work that waits takes the view's token
 * first, since the view may be gone when it resumes. Once the view is shown, LoadFinish picks at
 * most one follow-up, such as an invite or a return to a fight.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/AcceptInviteCommand.h"
#include "Zorvik/Scripts/GameContext/Command/ReEnterFightCommand.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/NoticeCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/NoticeView/NoticeMediator.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

Held<ZorvHomeModel> ZorvHomeMediator::Model() { return Game::Model<ZorvHomeModel>(); }

void ZorvHomeMediator::OnLoaded() {
    View()->MainStagesPanel->Init([this](auto state) { OnSwipeStateChanged(state); },
                                  [this](Camp) { OnStageFocusChanged(); },
                                  [this](const DB_StageData& stage, auto button) {
                                      if (button == MainStagePage::EnumStageButtonType::ChangeCamp)
                                          OnClickChangeCamp();
                                      else
                                          OnClickLocation(stage);
                                  });
    View()->SelfStagePanel->Init();
    View()->StageButtonsPanel->ResetView();
    BindKeys();
    View()->UiTransitionAnim->Init();
    // Subscribing comes last, so that the panels and keys are ready before any model's callback
    // can run.
    FollowModels();
}

void ZorvHomeMediator::FollowModels() {
    // Values of 0 and below are passed over; a positive one also decides the delay in
    // OnLoadDataFinish.
    _following += Model()->OnLoadHomeDataFinishDirty.Subscribe([this](int dirty) {
        if (dirty > 0) OnLoadDataFinish(dirty);
    });
    _following += Model()->OnCampDataUpdateDirty.Subscribe([this](int dirty) {
        if (dirty > 0) OnCampDataUpdate();
    });
    _following += Model()->OnSelfStageRefresh.SubscribeChanges([this](int) { OnOwnCatsChanged(); });
    _following += Game::Model<SkinGalleryModel>()->DressUpCatId().SubscribeChanges(
        [](auto& catId) { Model()->SetOwnCat(catId); });
    _following += Launcher::Model<GameStartParamsModel>()->IsOstrelPageCreated().Subscribe([](bool isCreated) {
        if (isCreated && Model()->IsPlayBgm()) PlayLobbyMusic();
    });
    _following += Launcher::Model<ApplicationFocusModel>()->IsFocus().SubscribeChanges([](bool isFocus) {
        // Red points are asked for on return to the game only when the page has been shown and its
        // enter animation has ended.
        if (isFocus && Model()->IsInitView && Model()->IsAnimateFinish)
            ZorvLobbyController::RequestHomeRedPointCommand();
    });
}

void ZorvHomeMediator::OnDestroy() {
    // The subscriptions end before the model is cleared, so that clearing cannot call back into
    // this page.
    _following.Dispose();
    if (auto model = Model()) model->Clear();
}

void ZorvHomeMediator::OnLoadDataFinish(int dirty) {
    auto model = Model();
    auto camp = model->CostUseNextLocationCamp();
    // The model's own target goes first. Without one, the player's camp is used when no faction
    // has a score yet; otherwise None remains, which LocationTargetStage turns into the first
    // page.
    if (camp == Camp::None && model->GetFactionIsAllZero()) camp = model->UserInfoData().SelfCampType();
    // The pages must hold the new camps before the jump, which looks its page up by camp.
    _hadSoundRanks = View()->MainStagesPanel->ReLoadData(model->StageDataList());
    View()->MainStagesPanel->LocationTargetStage(camp);
    RefillOwnCats();
    ChangeGuideView(model->IsNewbie() == ZorvikDefines::EnumNewbieType::Unfinished);
    View()->StageButtonsPanel->ReLoadData(model->IsNewbie());
    if (model->CostPopGuideFinishedTip()) {
        auto tip = PopupOptionsData::SingleButton("", Game::Text(LanguageKey::GuideComplete),
                                                  Game::Text(LanguageKey::StartJourney), true);
        Forget(ZorvLobbyController::ExecutePopupOptionsViewCommand(true, tip, Self()).first);
    }
    // A dirty value of 1 waits four frames before the view appears; 2 or more does not wait.
    Forget(AsyncShowView(dirty == 1 ? 4 : 0, false));
}

// The exchange lets one spell of unsound ranks cause one request: the first bad update finds
// _hadSoundRanks true, clears it and asks; later ones find it false and go on with the fallback
// order. Only OnLoadDataFinish sets it again.
void ZorvHomeMediator::OnCampDataUpdate() {
    auto model = Model();
    auto stages = View()->MainStagesPanel;
    // A camp's rank no longer fits the others': a new day has begun, and all must be asked for again.
    if (!stages->ReLoadData(model->StageDataList()) && std::exchange(_hadSoundRanks, false))
        return Forget(ZorvLobbyController::RequestHomeDataCommand(model->CurFocusCampType(), true));
    stages->SetNoRanksVisible(model->GetFactionIsAllZero());
}

void ZorvHomeMediator::RefillOwnCats() { View()->SelfStagePanel->ReLoadData(Model()->SelfStageDataList()); }

// The stages are reloaded before ShowCats, so that the page shows the changed cats. Only a focused
// page that holds the user's cat pops its cats in again.
void ZorvHomeMediator::OnOwnCatsChanged() {
    auto stages = View()->MainStagesPanel;
    stages->ReLoadData(Model()->StageDataList());
    RefillOwnCats();
    if (auto page = stages->FocusStage(); page && page->DbStageData().UserCatActorData) page->ShowCats();
}

void ZorvHomeMediator::FastUpdateStageView() {
    View()->MainStagesPanel->ReLoadData(Model()->StageDataList());
    RefillOwnCats();
    // ShowFocusedStage uses the focused page unchecked, so it is not called between two pages; the
    // next gain of focus starts it then.
    if (View()->MainStagesPanel->FocusStage()) Forget(ShowFocusedStage());
}

void ZorvHomeMediator::OnStageFocusChanged() {
    // The flag set by OnClickLocation serves for one change of focus: reading it clears it, and
    // the next change updates the keys again.
    if (!std::exchange(_skipNextButtonUpdate, false))
        View()->MainStagesPanel->UpdateLocationButtonView(Model()->UserInfoData().SelfCampType());
    PlaySound(ELocalAudioName::SwitchCampPage);
    Forget(ShowFocusedStage());
}

// Its keys work at once. Its cats come with the reply, or after a failure as they were last known.
Task<> ZorvHomeMediator::ShowFocusedStage() {
    auto token = Token();
    auto stages = View()->MainStagesPanel;
    auto page = stages->FocusStage();
    page->ShowKeys();
    co_await ZorvLobbyController::RequestGetFactionDataCommand(page->CurrentMBTIType(), true);
    // The player may have swiped on during the request, and then this page's cats are not shown.
    // The token is tested first, so the panel is not touched after cancellation.
    if (!token.IsCancelled() && stages->FocusStage() == page) page->ShowCats();
}

void ZorvHomeMediator::ChangeGuideView(bool isGuide) {
    View()->StageButtonsPanel->SetGuideView(isGuide);
    View()->MainStagesPanel->SetGuideView(isGuide);
}

void ZorvHomeMediator::SetDisable(Showing state) {
    if (!View()) return;
    // Hiding scales the view to 0 and showing scales it to 1, so its object is not deactivated.
    ViewTransform()->SetLocalScale(Vec3::All(state.isShow));
    if (state.isShow) return PlayLobbyMusic();
    // What was opened over it was for it alone.
    for (auto& popup : SubViews())
        if (!popup->MonoView()) ViewHelper::Remove(popup);
}

Task<> ZorvHomeMediator::AsyncShowView(int delayFrame, bool isFastUpdateView) {
    if (!View()) co_return;
    auto token = Token();
    if (delayFrame > 0) co_await Wait::Frames(delayFrame, token);
    if (isFastUpdateView) FastUpdateStageView();
    // The callback runs when the animation calls it, while the code below goes on at once.
    // IsAnimateFinish is what the focus subscription in FollowModels waits for.
    View()->PlayEnterAnimation([this] {
        Model()->IsAnimateFinish = true;
        View()->MainStagesPanel->SetNoRanksVisible(Model()->GetFactionIsAllZero());
    });
    // The notice opens by itself only on the first showing, and not over one that is already open.
    // The flag is set in either case, since the exchange comes first.
    if (!std::exchange(Model()->IsInitView, true) && !ViewHelper::GetMediator<NoticeMediator>())
        Forget(Game::Command<AutoOpenNoticeViewCommand>(token)->Execute());
    LoadFinish();
}

// The order is the priority, and one branch at most runs: with both an accepted match and a fight
// to re-enter, the invite is taken and the fight is left for a later call.
void ZorvHomeMediator::LoadFinish() {
    auto match = Game::Model<MatchModel>();
    auto model = Model();
    if (auto matchId = match->AcceptMatchId(); !matchId.empty()) {
        Forget(Game::Command<AcceptInviteCommand>(Token())->Execute(matchId));
        // Cleared so that the next showing of the page does not accept the same invite again.
        match->SetAcceptMatchId({});
    } else if (!match->InviteTargetInfo().empty()) {
        ZorvLobbyController::ExecuteSelectGameModeViewCommand(true);
    } else if (model->IsReEnterFightUpdateRes == 1) {
        // Both are zeroed, so the failure is told once and the last branch finds no room to
        // re-enter.
        model->IsReEnterFightUpdateRes = model->ReEnterFightRoomId = 0;
        Forget(Game::Command<OpenReEnterFightFailedCommand>(Token())->Execute(false));
    } else if (model->ReEnterFightRoomId > 0 && !_isReEntering) {
        Forget(ReEnterFight());
    }
}

// A home whose request has failed appears twice, and must go back into the fight only once.
Task<> ZorvHomeMediator::ReEnterFight() {
    auto token = Token();
    auto model = Model();
    // Raised before the first wait, so a second LoadFinish during it does not start another
    // return.
    _isReEntering = true;
    Subscription mayTryAgain([this] { _isReEntering = false; });
    co_await Wait::Until([model] { return model->IsRequestHomeSuccess; }, token);
    // The room is read only after the wait, because LoadFinish may have zeroed it meanwhile; 0
    // means there is no fight to go back to.
    if (int roomId = model->ReEnterFightRoomId)
        co_await Quiet(Game::Command<ReEnterFightCommand>(token)->Execute(roomId));
}

} // namespace Zorvik
