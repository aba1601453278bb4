/*
 * Passes the room, the account's fields and the two config strings held by TRTCModel to
 * EnterTRTCCommand, and hands its task straight back to the caller.
 */
#include "Zorvik/Scripts/GameContext/VoiceRoom.h"
#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/Model/TRTCModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"

namespace Zorvik {

Task<int> EnterVoiceRoom(std::string roomId, TrtcConfig account, CancellationToken token, bool isMicOn) {
    auto listening = Game::Model<TRTCModel>();
    return Game::Command<EnterTRTCCommand>(token)->Execute(
        {roomId, account.userSig, account.sdkAppId, listening->AcrConfigStr, listening->ScoreConfigStr, isMicOn});
}

} // namespace Zorvik
