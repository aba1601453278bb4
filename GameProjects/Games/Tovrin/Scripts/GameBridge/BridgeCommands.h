#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Tovrin/Scripts/GameBridge/GameBridgeService.h"
#include "Tovrin/Scripts/GameBridge/SeasonLevelResource.h"

namespace Tovrin {

// The calls of GameBridgeService for screens and battle, with their errors logged.

class OpenDailyTaskPanelCommand : public ServiceCall<&GameBridgeService::OpenDailyTaskPanel> {};
class OpenSeasonRewardPanelCommand : public ServiceCall<&GameBridgeService::OpenSeasonRewardPanel> {};
class OpenSeasonScheduleCommand : public ServiceCall<&GameBridgeService::OpenSeasonSchedule> {};
// The handler gets the chosen emote as JSON.
class OpenEmotionPanelCommand : public ServiceCall<&GameBridgeService::OpenEmotionPanel> {};
// The handler gets the chosen phrase, and the name of its group.
class OpenShortcutPanelCommand : public ServiceCall<&GameBridgeService::OpenShortcutPanel> {};
class ShowTabMaskCommand : public ServiceCall<&GameBridgeService::ShowTabMask> {};
class SwitchToRankCommand : public ServiceCall<&GameBridgeService::SwitchToRank> {};
class SwitchToRecordCommand : public ServiceCall<&GameBridgeService::SwitchToRecord> {};
// Takes OnGameMainContrlChangedEvent away from the context.
class RegisterGameMainContrlChangedCommand
    : public ServiceCall<&GameBridgeService::RegisterGameMainContrlChangedListener> {};

// ResVersionTooLow after an error. A ResourceResponseData will do as the argument.
class CheckResVersionCommand : public BaseCommandResult<ECheckVersionResult, const ResVersionStruct&> {
    ECheckVersionResult ExecuteCore(const ResVersionStruct& versions) override;
};

// None for an unknown level or a bad answer. Cancelled when the host is silent.
class GetSeasonLevelResourceCommand : public BaseCommandResultAsync<std::optional<SeasonLevelResource>, int> {
    Task<std::optional<SeasonLevelResource>> ExecuteCore(int levelId) override;
};

// The host closes its dialogs, sheets and panels.
class CloseAllPanelCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

// Takes the taps on the host's part of the screen.
class RegisterAreaClickCommand : public BaseCommand<std::function<void()>> {
    void ExecuteCore(std::function<void()> handler) override;
};

} // namespace Tovrin
