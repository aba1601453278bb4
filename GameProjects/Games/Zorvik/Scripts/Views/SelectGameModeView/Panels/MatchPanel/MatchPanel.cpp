/*
 * Runs the room and search part of the select screen. Init subscribes to the match model, the
 * microphone, the voice room, the app's focus and the message connection; their news leads to a
 * redraw of the room, a message to the partner or a fresh fetch from the server.
 * SetDataWithUpdateView brings visibility, keys and the search clock in line with the screen's
 * status. As messages can be lost, a timer also compares the room with the server's. The
 * subscriptions and timers end with the screen's token.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/Command/TRTCCommand/User/RoomUserCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "GameLauncher/Service/Microphone.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/BridgeCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchSyncCommand.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPlayerUI.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include <limits>

namespace Zorvik {

Held<MatchModel> MatchPanel::Model() { return Game::Model<MatchModel>(); }

void MatchPanel::Init(Held<SelectGameModeMediator> screen) {
    _screen = screen;
    _switchLevelToastMediator = ViewHelper::ConnectMediator<ToastMediator>(screen, SwitchLevelToast, false, false);
    HostPlayerUI->Init(screen, CatAnimFrameTimer);
    MemberPlayerUI->Init(screen, CatAnimFrameTimer);
    InitKeys();
    Watch();
    // Ties the cleanup to the screen's token; without it the watches and timers would go on
    // calling into a panel whose screen is gone.
    Keep(screen->Token().Register([this] { Stop(); }));
}

void MatchPanel::InitKeys() {
    // The grey key does the same as the bright one, so what a click means while the partner is not
    // ready is decided in the screen's handler.
    for (auto key : {MatchBtn, NotReadyMatchBtn}) key->OnClickAwait([this] { return _screen->OnMatchButtonClick(); });
    CancelMatchBtn->OnClickAwait([this] { return _screen->BackToTeamUp(); });
    for (auto key : {MicOnBtn, MicOffBtn}) key->OnClick([] { Game::Service<Microphone>()->Switch(); });
}

void MatchPanel::Watch() {
    auto model = Model();
    _watches += model->Status.SubscribeChanges([this](auto status) { OnMatchStatusChanged(status); });
    _watches += model->UserMicOnChanged.Subscribe([this] { UpdateRoom(); });
    _watches += Game::Service<Microphone>()->IsOn().SubscribeChanges([this](bool) { TellPartnerOfMicrophone(); });
    // What has been said while the voice room was out of reach is lost.
    _watches += Game::Command<AddTRTCStatusChangedEvent>()->Execute([this](int status) {
        if (status == TRTCStatus::Connected) TellPartnerOfMicrophone();
    });
    _watches += model->MemberPrepareChanged.Subscribe([this] {
        // The news that somebody has joined was lost, or is still on its way.
        if (IsTeamUp() && !Model()->GetMatchUserData(EMatchSeat::Member)) Forget(SyncMatch());
        UpdateRoom();
    });
    _watches += Game::Model<SkinGalleryModel>()->DressUpCatId().SubscribeChanges(
        [this](auto& catId) { OnOwnCatIdChanged(catId); });
    // The host's backpack changes outfits too.
    _watches += Launcher::Model<ApplicationFocusModel>()->IsFocus().SubscribeChanges([](bool isFocus) {
        if (isFocus) TellRoomOfOutfits();
    });
    _watches += Game::Model<NetStatusModel>()->GetIsConnectProperty(ENetChannel::IM)->SubscribeChanges([this](bool) {
        CheckConnection();
    });
    constexpr double LooksEvery = 10;
    // Not awaited, so a slow answer does not hold up the timer. It counts in real time, apart from
    // the game's clock.
    _watches += Timer::Every(LooksEvery, [this] { Forget(LookForLostNews()); }, Clock::Real);
    _watches += Game::Command<AddOrRemoveReceivedCustomMsgCommand>()->Execute(
        [this](int cmdId, int64_t, const std::string& data) { OnVoiceMessage(cmdId, data); });
}

void MatchPanel::Stop() {
    _watches.Dispose();
    // These are held apart from the watches because they are started and stopped on their own
    // while the panel lives. Each captures this panel, so none may outlast it.
    for (auto* held : {&_matchClock, &_connectionCheck, &_waitLimit, &_microphone}) held->Dispose();
    if (auto model = Model()) model->RemoveLoadSaveLoading();
}

void MatchPanel::SetDataWithUpdateView() {
    auto model = Model();
    OpenMicrophone();
    bool isInRoom = IsTeamUp() || IsMatch();
    auto group = GetOrAdd<CanvasGroup>();
    // Becomes 0 or 1. The panel is hidden by its alpha and lets touches through, while its object
    // stays active.
    group->SetAlpha(isInRoom);
    group->SetBlocksRaycasts(isInRoom);
    PlayerArea->SetInteractable(IsTeamUp());
    RoomKeys->SetInteractable(IsTeamUp());
    UpdateRoom();
    // A redraw during a search leaves a running clock alone; starting it each time would throw the
    // shown time back to zero.
    if (!IsMatch())
        StopMatchTime();
    else if (!_matchClock)
        StartMatchTime();
    // Once a match is found, the backdrop of the greeting and the limit on the wait have to
    // survive a redraw, so the resets below are not reached.
    if (model->IsMatched()) return;
    if (isInRoom && model->TakeOutdated()) Forget(SyncMatch());
    if (IsMatch()) return;

    MatchSuccessBg->Owner()->SetActive(false);
    // WaitForFight sets this limit while the status is still TeamUp. As long as its loading panel
    // shows, the limit has to stay, for it is what ends a wait that gets no answer.
    if (!model->IsShowLoadSaveLoading()) _waitLimit.Dispose();
    if (!IsTeamUp()) return;
    if (auto target = model->InviteTargetInfo(); !target.empty()) {
        // Cleared before the invitation is sent, so that another redraw does not send it twice.
        model->SetInviteTargetInfo({});
        Game::Command<SendInviteMessageToUserCommand>()->Execute(model->MatchId(), target);
    }
    // Not from within the redraw, which it may start anew.
    _connectionCheck = Timer::After(0, [this] { CheckConnection(); });
}

void MatchPanel::UpdateRoom() {
    auto model = Model();
    // Without a host there is no room to draw, and the last picture stays. A missing member is
    // fine: the null goes to MemberPlayerUI, and the button then offers to find a partner.
    if (!model->GetMatchUserData(EMatchSeat::Host)) return;
    HostPlayerUI->SetData(model->GetMatchUserData(EMatchSeat::Host));
    MemberPlayerUI->SetData(model->GetMatchUserData(EMatchSeat::Member));
    MicOnBtn->Owner()->SetActive(IsMicOn());
    MicOffBtn->Owner()->SetActive(!IsMicOn());
    UpdateMatchBtn();
}

void MatchPanel::UpdateMatchBtn() {
    auto model = Model();
    auto* member = model->GetMatchUserData(EMatchSeat::Member);
    bool isReady = member && member->isPrepare;
    // True only on the host's side, with a partner who has not yet prepared.
    bool isHostWaiting = member && model->IsOwnerHost() && !isReady;
    auto caption = !member                 ? LanguageKey::FindPartner
                   : !model->IsOwnerHost() ? (isReady ? LanguageKey::NotReadyYet : LanguageKey::GetReady)
                   : model->IsLoadSave()   ? LanguageKey::ContinueTogether
                                           : LanguageKey::StartTogether;
    // A saved game keeps the bright key even while the host waits; only its caption is dimmed, by
    // the 0.5 below.
    bool isGrey = isHostWaiting && !model->IsLoadSave();
    MatchBtn->Owner()->SetActive(!isGrey);
    NotReadyMatchBtn->Owner()->SetActive(isGrey);
    MatchBtnText->SetText(Game::Text(caption));
    MatchBtnText->GetOrAdd<CanvasGroup>()->SetAlpha(isHostWaiting ? 0.5f : 1);
}

void MatchPanel::StartMatchTime() {
    StopMatchTime();
    ShowMatchTime(0);
    // Without the table's entry the limit is infinite, which no count of seconds reaches, so the
    // tip stays away.
    float longWait = Game::Model<Tables>()->TbGlobalConfig.ValueOr("G_037", std::numeric_limits<float>::infinity());
    // The time is measured from the start and not added up tick by tick, so late ticks cause no
    // drift. The flag lives in the closure: the tip comes once in each search, and a new clock
    // starts with a fresh one.
    _matchClock = Timer::Every(0.2, [this, longWait, start = frame.RealTime(), hasTipped = false]() mutable {
        int seconds = int(frame.RealTime() - start);
        ShowMatchTime(seconds);
        if (seconds >= longWait && !std::exchange(hasTipped, true))
            _switchLevelToastMediator->Show(Game::Text(LanguageKey::LongWait), false);
    });
}

void MatchPanel::StopMatchTime() {
    _matchClock.Dispose();
    _switchLevelToastMediator->SetVisible(false);
}

void MatchPanel::ShowMatchTime(int seconds) {
    // 125 seconds give 02:05. Minutes stop at 99 to keep to two digits while the seconds run on:
    // 6010 seconds would be 100:10 and read 99:10.
    MatchText->SetText(
        Format("{}{:02}:{:02}", Game::Text(LanguageKey::Searching), std::min(seconds / 60, 99), seconds % 60));
}

void MatchPanel::OnOwnCatIdChanged(const std::string& catId) {
    // Outside a room there is nobody to tell. Within one, the own entry is changed at once and the
    // others are told after it.
    if (!IsTeamUp()) return;
    Model()->SetNewCatId(Game::UserId(), catId);
    TellRoomOfOutfits();
}

bool MatchPanel::IsConnected() { return Game::Model<NetStatusModel>()->GetIsConnectProperty(ENetChannel::IM)->Value(); }

// Once a fight is near, the connection may yet come back in time.
void MatchPanel::CheckConnection() {
    // A search is not given up here: only a team's room is left when the message connection is
    // gone.
    if (!IsTeamUp() || IsConnected()) return;
    if (Model()->IsMatched())
        return Log::Warning(_LOG_TAG, "onIMStatusChanged already matchSuccess, status:", Model()->Status.Value());
    if (Model()->IsShowLoadSaveLoading())
        return Log::Warning(_LOG_TAG, "onIMStatusChanged already load save, status:", Model()->Status.Value());
    OnConnectionLost();
}

void MatchPanel::OnConnectionLost() {
    Game::Toast(LanguageKey::ConnectionLost);
    LeaveRoom();
}

Task<> MatchPanel::SyncMatch() {
    // The request carries the room's token, which binds it to the room it was made for.
    auto result = co_await Game::Command<MatchSyncCommand>(_screen->RoomToken())
                      ->Execute(Model()->MatchId(), ESyncAction::status);
    // Only the answer that the match no longer exists gives the room up. Other errors, such as a
    // passing network fault, change nothing, and a later look can try again.
    if (result.IsSuccess() || result.ErrorCode() != HttpErrorCode::MatchDoesNotExist) co_return;
    Game::ToastText(result.Error());
    OnRoomGone();
}

// Whoever misses a kick would stay in the voice room, and be heard there.
Task<> MatchPanel::LookForLostNews() {
    auto model = Model();
    // Nothing to look for without a room, and no use in asking without a connection. On the way
    // into a fight the entry does its own asking, and a sync from here could cross it.
    if (model->MatchId().empty() || !IsConnected() || model->IsMatched() || model->IsShowLoadSaveLoading()) co_return;
    // A search is not compared with the server's copy; the screen renews it instead.
    if (IsMatch()) co_return co_await _screen->KeepSearching();
    auto room =
        co_await Game::Command<GetSyncCommand>(_screen->RoomToken())->Execute(model->MatchId(), ESyncAction::status);
    // Compares the whole room in its text form, so a change in any field counts. A failed request
    // counts only if the match is gone. This answer is used for the comparison alone; SyncMatch
    // then fetches again and deals with the result.
    bool isNews = room.IsSuccess() ? room.Value().ToString() != model->MatchData().ToString()
                                   : room.ErrorCode() == HttpErrorCode::MatchDoesNotExist;
    if (isNews) co_await SyncMatch();
}

void MatchPanel::OnMatchStatusChanged(MatchModel::EStatus status) {
    // A status that arrives after the room was left belongs to no match and must not start an
    // entry or show a failure.
    if (Model()->MatchId().empty()) return;
    switch (status) {
    case EMatchStatus::MatchSuccess: return Forget(OnMatchSuccess());
    case EMatchStatus::MatchFail: return OnMatchFail();
    case EMatchStatus::SwitchMatchLevel: return Forget(OnSwitchMatchLevel());
    case EMatchStatus::GameStartFail: return OnGameStartFail();
    // The other statuses ask for nothing here, among them StartFight, which ReportEntry sets
    // itself while this watch is listening.
    default: return;
    }
}

} // namespace Zorvik
