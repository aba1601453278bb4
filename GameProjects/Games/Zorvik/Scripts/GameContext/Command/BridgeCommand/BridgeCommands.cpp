#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/BridgeCommand/BridgeCommands.h"
#include "GameProjects/GameLauncher/Common/OrDefault.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "foundation/Log.h"

namespace Zorvik {

void OpenRecordCommand::ExecuteCore() {
    Guard([] { Band::Service<GameBridgeService>()->OpenGameRecord(); });
}

void OpenRankCommand::ExecuteCore() {
    Guard([] { Band::Service<GameBridgeService>()->OpenGameRank(); });
}

void OpenAchievementCommand::ExecuteCore() {
    Guard([] { Band::Service<GameBridgeService>()->OpenAchievement(); });
}

void InviteFriendCommand::ExecuteCore(const std::string& matchId) {
    Guard([&] { Band::Service<GameBridgeService>()->InviteFriend(matchId); });
}

void SendInviteMessageToUserCommand::ExecuteCore(const std::string& matchId, const std::string& userInfo) {
    Guard([&] { Band::Service<GameBridgeService>()->SendInviteMessageToUser(matchId, userInfo); });
}

Task<EmotionChoice> OpenEmotionPanelCommand::ExecuteCore() {
    auto bridge = Band::Service<GameBridgeService>();
    if (!bridge) {
        Log::Error("OpenEmotionPanelCommand", "bridgeService is null");
        return CompletedTask(EmotionChoice{});
    }
    return OrDefaultAsync(EmotionChoice{}, [bridge, token = Token()] { return bridge->OpenEmotionPanel(token); });
}

Task<AudioUpload> UploadAudioFileCommand::ExecuteCore(std::string filePath, int snippetId) {
    return OrDefaultAsync(AudioUpload{}, [filePath, snippetId, token = Token()] {
        return Band::Service<GameBridgeService>()->UploadAudioFile(filePath, snippetId, token);
    });
}

} // namespace Zorvik
