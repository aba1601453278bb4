#include "GameProjects/Games/Zorvik/Scripts/GameContext/VoiceRoom.h"
#include "GameProjects/GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameProjects/GameLauncher/Model/TRTCModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"

namespace Zorvik {

Task<int> EnterVoiceRoom(std::string roomId, TrtcConfig account, CancellationToken token, bool isMicOn) {
    auto listening = Band::Model<TRTCModel>();
    return Band::Command<EnterTRTCCommand>(token)->Execute(
        {roomId, account.userSig, account.sdkAppId, listening->AcrConfigStr, listening->ScoreConfigStr, isMicOn});
}

} // namespace Zorvik
