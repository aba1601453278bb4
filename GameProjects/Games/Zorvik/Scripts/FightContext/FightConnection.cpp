/*
 * Watches the IM and TRTC channels of a fight and decides when to wait, resync or give up. A
 * channel's change is recorded and passed to the model; a loss opens one reconnect box, and the
 * return of both channels closes it and asks for a snapshot. The growing length of an outage is
 * compared with a configured limit, past which the fight is paused and left. That step is final,
 * since _isReconnectTimeout is not reset. The microphone is tied to the same watch and closes with
 * it.
 */
#include "Zorvik/Scripts/FightContext/FightConnection.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/MessageBox/StandardMessageBoxes.h"
#include "GameLauncher/Service/Microphone.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/SwitchVoiceCommand.h"
#include "engine/core/Json.h"
#include "foundation/TimeHelper.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/bridge/im/TIMTBSProcessService.h"

namespace Zorvik {

namespace {

constexpr auto MaxDisconnectKey = "G_053";
// The first twenty changes are kept and later ones dropped, which bounds the report on a flapping
// connection.
constexpr size_t MaxConnectionRecords = 20;

} // namespace

FightConnection::FightConnection(Held<BaseContext> game) : _game(std::move(game)) {
    auto net = _game->GetModel<NetStatusModel>();
    for (auto channel : {ENetChannel::IM, ENetChannel::TRTC}) {
        // The callbacks hold a bare this, so the subscriptions must not outlive the object.
        _netListener += net->GetIsConnectProperty(channel)->SubscribeChanges(
            [this, channel](bool isConnected) { OnConnectionChanged(channel, isConnected); });
        _netListener += net->GetDisconnectDurationProperty(channel)->SubscribeChanges(
            [this](int seconds) { OnDisconnectedFor(seconds); });
    }
    // Without the row the limit stays at -1, which means the player is never given up on for a
    // long outage.
    if (auto* row = _game->GetModel<Tables>()->TbGlobalConfig.GetOrDefault(MaxDisconnectKey))
        _maxDisconnectDuration = row->Values;
    else
        ZorvikFightLog::Error("not find _MAX_DISCONNECT_KEY:", MaxDisconnectKey);
}

void FightConnection::OpenMicrophone() {
    auto model = ZorvikFightModel::Ins();
    auto match = _game->GetModel<MatchModel>();
    auto& rooms = _game->GetModel<SeatModel>()->Fight();
    auto voiceRoomId = rooms ? rooms->trtcRoomId : "";
    // The server does not know the guide's fight.
    bool isGuide = model->IsNewGuide;
    // Both callbacks take what they need by value, as they are handed to the microphone service
    // and may run after this method has returned.
    auto ask = [isGuide] {
        return isGuide ? CompletedTask(Success()) : Fight::Command<SwitchVoiceCommand>()->Execute(true);
    };
    auto tell = [isGuide, roomId = model->RoomId()](bool isOn) {
        return isGuide ? CompletedTask(Success()) : Fight::Command<TellVoiceCommand>()->Execute(roomId, isOn);
    };
    // Without a match id, the voice room's id stands in as the party.
    _microphone =
        _game->GetService<Microphone>()->Enter({.party = match->MatchId().empty() ? voiceRoomId : match->MatchId(),
                                                .voiceRoomId = voiceRoomId,
                                                .noVoiceRoom = Game::Text(LanguageKey::VoiceRoomRefused),
                                                .askServer = ask,
                                                .tellServer = tell});
}

void FightConnection::UnregisterNetListener() {
    _microphone.Dispose();
    // Has to come before the list is cleared. A single change is not reported, and a second call
    // finds the list empty and sends nothing twice.
    if (_recordNetConnnets.size() > 1) Guard([this] { ReportConnections(); });
    _recordNetConnnets.clear();
    _netListener.Dispose();
    CancelReconnectMsgBox();
    StopSound(ELocalAudioName::Countdown);
}

void FightConnection::OnConnectionChanged(ENetChannel channel, bool isConnected) {
    auto model = ZorvikFightModel::Ins();
    if (model->IsNewGuide) return;
    // Recorded before the timeout check below, so changes after giving up still reach the report.
    if (_recordNetConnnets.size() < MaxConnectionRecords)
        _recordNetConnnets.push_back({TimeHelper::LocalTime().Text("HH:mm:ss.fff"), channel, isConnected});

    auto net = _game->GetModel<NetStatusModel>();
    // Reads both channels, not just the one that changed: if IM returns while TRTC is still out,
    // this is false and the box stays open.
    bool areAllConnected =
        net->GetIsConnectProperty(ENetChannel::IM)->Value() && net->GetIsConnectProperty(ENetChannel::TRTC)->Value();
    model->SetNetStatus(true, areAllConnected);
    // After giving up, the model still learns the status, but there is no box, toast or resync.
    if (_isReconnectTimeout) return;

    if (areAllConnected) {
        Game::ToastText(CommonLanguages::Get("10020"));
        CancelReconnectMsgBox();
        // Messages may have been missed during the outage, so the state is taken from the server
        // again.
        FightManager::Ins()->Resync();
    } else if (!_reconnectMsgBox) {
        // The source is set before the command runs, so IsReconnecting() is already true then.
        // When the second channel drops too, it finds the box and opens no other.
        Forget(_game->GetCommand<OpenReconnectCommand>(_reconnectMsgBox.emplace().Token())->Execute());
    }
}

void FightConnection::OnDisconnectedFor(int seconds) {
    if (ZorvikFightModel::Ins()->IsNewGuide) return;
    // With a limit of 60, 59 seconds do nothing and 60 give up. Later ticks pass this test as
    // well, and GiveUpReconnecting ignores them.
    if (_maxDisconnectDuration >= 0 && float(seconds) >= _maxDisconnectDuration) Forget(GiveUpReconnecting());
}

Task<> FightConnection::GiveUpReconnecting() {
    // The flag is set before the first wait, so a call that comes meanwhile returns here.
    if (std::exchange(_isReconnectTimeout, true)) co_return;
    _microphone.Dispose();
    CancelReconnectMsgBox();
    // ResumeGame refuses once the flag above is set, so this pause cannot be undone by a late
    // message.
    FightManager::Ins()->PauseGame();
    _game->GetService<TIMTBSProcessService>()->SetCurrentId({}, 0);

    co_await Fight::Command<OpenReconnectTimeoutCommand>()->Execute();
    // Taken from the game's context, because the fight's own is about to close.
    Forget(_game->GetCommand<CloseZorvikFightCommand>()->Execute({}));
}

void FightConnection::CancelReconnectMsgBox() {
    // Emptied before the cancel, so whatever that sets off already sees IsReconnecting() as false.
    if (auto box = std::exchange(_reconnectMsgBox, std::nullopt)) box->Cancel();
}

void FightConnection::ReportConnections() {
    auto model = ZorvikFightModel::Ins();
    Json report(Json::Object{
        {"roomId", model->RoomId()}, {"playId", model->PlayId()}, {"netStatus", Json::From(_recordNetConnnets)}});
    AppBridgeService::ReportCairnel(report.Write());
}

} // namespace Zorvik
