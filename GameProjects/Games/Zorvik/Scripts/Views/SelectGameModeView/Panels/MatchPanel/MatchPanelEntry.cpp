#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Command/TRTCCommand/Audio/AudioControlCommands.h"
#include "GameLauncher/Common/BasePanel/Seen.h"
#include "GameLauncher/UpdateRes/CheckResVersionCommand.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/EnterFightCommand.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Common/ShowCatImage.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Patience.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace Zorvik {

namespace {

// In seconds, between two tries of a step.
constexpr double _FAIL_REQUEST_INTERVAL = 0.5;

} // namespace

void MatchPanel::WaitForFight() {
    Model()->ShowLoadSaveLoading();
    LimitTheWait();
}

Task<> MatchPanel::ShowMatchSuccessPanel() {
    ViewHelper::Remove<PopupOptionsMediator>();
    LimitTheWait();
    if (Model()->IsHaveMember() || MatchSuccessBg->Owner()->ActiveSelf()) co_return;

    MatchSuccessBg->Owner()->SetActive(true);
    if (auto* self = Model()->GetMatchUserData(EMatchSeat::Host))
        MatchSuccessCat->Show(self->outfits.catId, true, CatAnimFrameTimer);
    Tweens::Fade(MatchSuccessBg, 1, 0.18).From(0);
    Tweens::Scale(MatchSuccessTitle, 1, 0.45).From(Vec3{0.2f, 0.2f, 1}).SetEase(Ease::OutBack);
    Game::Command<SetVibrateCommand>()->Execute(3);
    co_await Game::Command<PlayTRTCLocalSoundCommand>(_screen->RoomToken())
        ->Execute(Format("{}", ELocalAudioName::MatchSuccess));
}

// The server waits ten seconds for the players, and then says that it has failed. That message is lost off line.
void MatchPanel::LimitTheWait() {
    constexpr int LongestWait = 15;
    _waitLimit = Patience(LongestWait, [this] {
        if (!ZorvikFightModel::HasBegun()) OnConnectionLost();
    });
}

Task<> MatchPanel::OnMatchSuccess() {
    auto model = Model();
    auto fight = model->MatchSuccessData();
    // The host app brings outdated resources up to date by itself.
    if (!Game::Command<CheckResVersionCommand>()->Execute("", fight.GetGameResourceUrl(), true)) co_return LeaveRoom();
    if (!IsMatch() && !model->IsHaveMember()) Game::Model<SeatModel>()->SetSearching(true);

    ZorvLobbyController::ExecuteCloseAllLobbyViewCommand();
    // The first turns must not run out behind the backpack or a friend's page.
    AppBridgeService::CloseAllDialogs();
    _switchLevelToastMediator->SetVisible(false);
    co_await Greet();
    // A newer match has a way of its own, and a start that has failed meanwhile has none.
    auto isOpen = [&] {
        return model->MatchSuccessData().roomId == fight.roomId && !model->IsClosedFight(fight.roomId);
    };
    if (!isOpen()) co_return;
    if (co_await EnterFight(fight)) co_await AwaitStart(fight.roomId);
    if (ZorvikFightModel::HasBegun() || !isOpen()) co_return;
    // The server's message of the failure, should it still come, finds the fight closed.
    CallOffEntry();
    if (IsTeamUp()) Game::Toast(LanguageKey::TeamCouldNotStart);
    // Whether it still searches, or the room is gone, is for the server to say.
    co_await SyncMatch();
}

Task<> MatchPanel::Greet() {
    constexpr double LongestFanfare = 3;
    auto token = _screen->RoomToken();
    auto fanfare = ShowMatchSuccessPanel();
    auto limit = Wait::RealSeconds(LongestFanfare, token);
    co_await Wait::Until([=] { return fanfare.Finished() || limit.Finished(); }, token);
}

Task<bool> MatchPanel::EnterFight(IM_MatchSuccess fight) {
    _isVoiceRefused = false;
    if (Model()->IsHaveMember()) Model()->ShowLoadSaveLoading();
    FightRoom room{fight.roomId, fight.imGroupId, fight.trtcRoomId, Model()->MatchData().trtcConfig};
    return Game::Command<EnterFightCommand>()->Execute(
        {room, [this](std::string step) { return TryAgain(step); },
         [this, roomId = fight.roomId](CancellationToken token) { return ReportEntry(roomId, token); }});
}

Task<bool> MatchPanel::TryAgain(std::string step) {
    Log::Warning(_LOG_TAG, step, "failed!");
    _isVoiceRefused = step == FightEntry::VoiceStep;
    co_await Wait::Seconds(_FAIL_REQUEST_INTERVAL);
    co_return true;
}

Task<bool> MatchPanel::ReportEntry(int roomId, CancellationToken token) {
    auto model = Model();
    _isVoiceRefused = false;
    model->ShowLoadSaveLoading();
    model->Status.Set(EMatchStatus::StartFight);
    while (!ZorvikFightModel::HasBegun()) {
        auto result = co_await Game::Command<PostMembersCommand>(token)->Execute(model->MatchId(), roomId);
        if (result.IsSuccess()) break;
        if (result.ErrorCode() == HttpErrorCode::FightRoomNotExist) co_return false;
        co_await Wait::Seconds(_FAIL_REQUEST_INTERVAL, token);
    }
    co_return true;
}

// A server that waits for the players sends nothing after its first message, which may be lost. Before that it refuses
// the snapshot, which ends nothing. Where it has called the fight off, it refuses the entry.
Task<> MatchPanel::AwaitStart(int roomId) {
    constexpr double PatienceSeconds = 5;
    auto token = Game::Model<SeatModel>()->FightToken();
    while (true) {
        co_await Wait::RealSeconds(PatienceSeconds, token);
        if (ZorvikFightModel::HasBegun()) co_return;
        auto entry = co_await Game::Command<PostMembersCommand>(token)->Execute(Model()->MatchId(), roomId);
        if (!entry.IsSuccess() && entry.ErrorCode() == HttpErrorCode::FightRoomNotExist) co_return;
        auto snapshot = co_await Quiet(Game::Command<GetSyncGameCommand>(token)->Execute(roomId));
        token.ThrowIfCancelled();
        if (snapshot.Value.IsSuccess() && !ZorvikFightModel::HasBegun()) FightManager::Ins()->Resync();
    }
}

// Uncovers the screen, and gives up an entry that is under way.
void MatchPanel::CallOffEntry() {
    _waitLimit.Dispose();
    Model()->CloseFight(Model()->MatchSuccessData().roomId);
    Model()->RemoveLoadSaveLoading();
    MatchSuccessBg->Owner()->SetActive(false);
    auto seat = Game::Model<SeatModel>();
    if (seat->Fight()) seat->LeaveFight(seat->Fight()->roomId);
}

void MatchPanel::OnMatchFail() {
    ViewHelper::Remove<PopupOptionsMediator>();
    CallOffEntry();
    Game::Model<SeatModel>()->SetSearching(false);
    Forget(_screen->BackToTeamUp());
    Forget(TellOfFailure(std::exchange(_isVoiceRefused, false) ? LanguageKey::VoiceRoomRefused
                                                               : LanguageKey::NobodyFound));
}

// The shop may lie over the search.
Task<> MatchPanel::TellOfFailure(std::string reason) {
    co_await UntilSeen(_screen, _screen->RoomToken());
    auto news = PopupOptionsData::SingleButton(Game::Text(reason), "", Game::Text(LanguageKey::GotIt), false);
    ZorvLobbyController::ExecutePopupOptionsViewCommand(true, news, _screen);
}

void MatchPanel::OnGameStartFail() {
    // One who is alone searches by now, but a team's member may have left on the way in.
    bool isEntering = Game::Model<SeatModel>()->Place() == ESeat::Fight;
    bool wasTeam = IsTeamUp() && (isEntering || Model()->IsHaveMember());
    bool isVoiceRefused = std::exchange(_isVoiceRefused, false);
    ViewHelper::Remove<PopupOptionsMediator>();
    CallOffEntry();
    if (wasTeam) {
        Game::Toast(isVoiceRefused ? LanguageKey::VoiceRoomRefused : LanguageKey::TeamCouldNotStart);
        Forget(_screen->BackToTeamUp());
    } else if (IsMatch()) {
        Game::Toast(isVoiceRefused ? LanguageKey::VoiceRoomRefused : LanguageKey::SearchGoesOn);
        StartMatchTime();
    }
}

} // namespace Zorvik
