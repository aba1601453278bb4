/*
 * Ties the room's microphone to the shared Microphone service and exchanges its state with the
 * partner through custom messages in the voice room. OpenMicrophone follows the model's current
 * room, TellPartnerOfMicrophone sends the own state, and OnVoiceMessage writes the partner's into
 * the model.
 */
#include "GameLauncher/Command/TRTCCommand/User/RoomUserCommands.h"
#include "GameLauncher/Service/Microphone.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/TrtcMessaeDefine.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "foundation/Log.h"

namespace Zorvik {

// Once for each room and its voice room, and for none among the levels.
void MatchPanel::OpenMicrophone() {
    auto& room = Model()->MatchData();
    std::pair place(room.matchId, room.trtcRoomId);
    // Stores the new place and compares the old one in a single step. A change from ("a", "x") to
    // ("a", "y") enters again, while a repeated call does nothing.
    if (std::exchange(_microphonePlace, place) == place) return;
    if (room.matchId.empty()) return _microphone.Dispose();
    // The match id is copied, as the model may hold another room by the time this runs.
    auto ask = [matchId = room.matchId] { return Game::Command<PatchMatchVoiceCommand>()->Execute(matchId, true); };
    auto tell = [matchId = room.matchId](bool isOn) {
        return Game::Command<TellMatchVoiceCommand>()->Execute(matchId, isOn);
    };
    _microphone = Game::Service<Microphone>()->Enter({.party = room.matchId,
                                                      .voiceRoomId = room.trtcRoomId,
                                                      .noVoiceRoom = Game::Text(LanguageKey::VoiceRoomRefused),
                                                      .askServer = ask,
                                                      .tellServer = tell});
}

void MatchPanel::SetMicStatus(bool isOn) { Game::Service<Microphone>()->Set(isOn); }

// It is the partner's only news of it.
void MatchPanel::TellPartnerOfMicrophone() {
    MicChangedMsg news{Game::UserId(), Game::Service<Microphone>()->IsOn().Value()};
    Game::Command<SendTRTCCustomMsgCommand>()->Execute(TrtcMessaeDefine::MicChangedCmdId, WriteJson(news));
}

// Anybody in the voice room can send anything, so only news of the partner is believed.
void MatchPanel::OnVoiceMessage(int cmdId, const std::string& data) {
    if (cmdId != TrtcMessaeDefine::MicChangedCmdId) return;
    if (data.empty())
        return Log::Error(_LOG_TAG, "onReceivedTrtcCustomMsgCommand cmdId:", cmdId, "data is null or empty!");
    try {
        auto message = ReadJson<MicChangedMsg>(data);
        // The partner sits in the seat opposite: the host looks at Member, a member at Host. An
        // empty seat gives null, and the message is dropped.
        auto* partner = Model()->GetMatchUserData(Model()->IsOwnerHost() ? EMatchSeat::Member : EMatchSeat::Host);
        if (partner && partner->user.userId == message.userId)
            Model()->SetUserMicOn(message.userId, message.voiceStatus == 1);
    } catch (const std::exception& error) {
        // Broken JSON from another user ends in the log and leaves the model as it was.
        Log::Error(_LOG_TAG, "A microphone message is unreadable:", error);
    }
}

} // namespace Zorvik
