#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/Command/TRTCCommand/User/RoomUserCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatRooms.h"
#include "Zorvik/Scripts/GameContext/TrtcMessaeDefine.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "foundation/Log.h"

namespace Zorvik {

Task<bool> MatchPanel::EnterTeamTrtcRoom() { co_return co_await Game::Service<SeatRooms>()->EnterVoiceRoom() == 0; }

Task<> MatchPanel::SetMicStatus(bool isOn) {
    auto token = _screen->RoomToken();
    auto tellServer = [token, matchId = Model()->MatchId()](bool on) {
        return Game::Command<PatchMatchVoiceCommand>(token)->Execute(matchId, on);
    };
    if (!(co_await tellServer(isOn)).IsSuccess()) co_return;
    // A match that has come meanwhile is on its way into another voice room.
    bool isSwitched = !Model()->IsMatched() && co_await EnterTeamTrtcRoom() &&
                      co_await Game::Command<SetTRTCOpenCommand>(token)->Execute(isOn, 0);
    token.ThrowIfCancelled();
    if (!isSwitched) co_return Forget(tellServer(!isOn));

    Model()->SetUserMicOn(Game::UserId(), isOn);
    Game::Command<SendTRTCCustomMsgCommand>()->Execute(TrtcMessaeDefine::MicChangedCmdId,
                                                       WriteJson(MicChangedMsg{Game::UserId(), isOn}));
}

// Anybody in the voice room can send anything, so only news of the partner is believed.
void MatchPanel::OnVoiceMessage(int cmdId, const std::string& data) {
    if (cmdId != TrtcMessaeDefine::MicChangedCmdId) return;
    if (data.empty())
        return Log::Error(_LOG_TAG, "onReceivedTrtcCustomMsgCommand cmdId:", cmdId, "data is null or empty!");
    try {
        auto message = ReadJson<MicChangedMsg>(data);
        auto* partner = Model()->GetMatchUserData(Model()->IsOwnerHost() ? EMatchSeat::Member : EMatchSeat::Host);
        if (partner && partner->user.userId == message.userId)
            Model()->SetUserMicOn(message.userId, message.voiceStatus == 1);
    } catch (const std::exception& error) {
        Log::Error(_LOG_TAG, "A microphone message is unreadable:", error);
    }
}

} // namespace Zorvik
