#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Zorvik/Scripts/GameContext/Service/GameBridgeService.h"

// The calls of GameBridgeService, from any context.
namespace Zorvik {

class OpenRecordCommand : public ServiceCall<&GameBridgeService::OpenGameRecord> {};
class OpenRankCommand : public ServiceCall<&GameBridgeService::OpenGameRank> {};
class OpenAchievementCommand : public ServiceCall<&GameBridgeService::OpenAchievement> {};
class InviteFriendCommand : public ServiceCall<&GameBridgeService::InviteFriend> {};
class SendInviteMessageToUserCommand : public ServiceCall<&GameBridgeService::SendInviteMessageToUser> {};
// A panel that is dismissed answers nothing.
class OpenEmotionPanelCommand : public ServiceCall<&GameBridgeService::OpenEmotionPanel> {};
// It has no time limit.
class UploadAudioFileCommand : public ServiceCall<&GameBridgeService::UploadAudioFile> {};

} // namespace Zorvik
