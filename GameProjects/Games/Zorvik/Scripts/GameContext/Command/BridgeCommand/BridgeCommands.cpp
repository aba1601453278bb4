/*
 * Passes each bridge command on to the GameBridgeService of the running Game, which is looked up
 * anew for every call. The commands without a result run inside Guard. The two that answer go
 * through OrDefaultAsync with an empty value, and hand the command's token on to the service.
 */
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/BridgeCommands.h"
#include "GameLauncher/Common/OrDefault.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "foundation/Log.h"

namespace Zorvik {

void OpenRecordCommand::ExecuteCore() {
    Guard([] { Game::Service<GameBridgeService>()->OpenGameRecord(); });
}

void OpenRankCommand::ExecuteCore() {
    Guard([] { Game::Service<GameBridgeService>()->OpenGameRank(); });
}

void OpenAchievementCommand::ExecuteCore() {
    Guard([] { Game::Service<GameBridgeService>()->OpenAchievement(); });
}

void InviteFriendCommand::ExecuteCore(const std::string& matchId) {
    Guard([&] { Game::Service<GameBridgeService>()->InviteFriend(matchId); });
}

void SendInviteMessageToUserCommand::ExecuteCore(const std::string& matchId, const std::string& userInfo) {
    Guard([&] { Game::Service<GameBridgeService>()->SendInviteMessageToUser(matchId, userInfo); });
}

Task<EmotionChoice> OpenEmotionPanelCommand::ExecuteCore() {
    auto bridge = Game::Service<GameBridgeService>();
    // Tested before the lambda takes its copy of the bridge: without a service the caller gets a
    // finished task with an empty choice, not a failed one.
    if (!bridge) {
        Log::Error("OpenEmotionPanelCommand", "bridgeService is null");
        return CompletedTask(EmotionChoice{});
    }
    return OrDefaultAsync(EmotionChoice{}, [bridge, token = Token()] { return bridge->OpenEmotionPanel(token); });
}

Task<AudioUpload> UploadAudioFileCommand::ExecuteCore(std::string filePath, int snippetId) {
    // The lambda holds its own copy of the path, so it does not depend on the parameter.
    return OrDefaultAsync(AudioUpload{}, [filePath, snippetId, token = Token()] {
        return Game::Service<GameBridgeService>()->UploadAudioFile(filePath, snippetId, token);
    });
}

} // namespace Zorvik
