#pragma once
#include "Zorvik/Scripts/GameContext/Service/GameBridgeService.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// The calls of GameBridgeService, from any context. An error is logged and gives an empty result; a cancellation
// passes.

class OpenRecordCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

class OpenRankCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

class OpenAchievementCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

class InviteFriendCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& matchId) override;
};

class SendInviteMessageToUserCommand : public BaseCommand<const std::string&, const std::string&> {
    void ExecuteCore(const std::string& matchId, const std::string& userInfo) override;
};

// A panel that is dismissed answers nothing.
class OpenEmotionPanelCommand : public BaseCommandResultAsync<EmotionChoice> {
    Task<EmotionChoice> ExecuteCore() override;
};

// It has no time limit.
class UploadAudioFileCommand : public BaseCommandResultAsync<AudioUpload, std::string, int> {
    Task<AudioUpload> ExecuteCore(std::string filePath, int snippetId) override;
};

} // namespace Zorvik
