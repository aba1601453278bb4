#pragma once
#include "Tovrin/Scripts/GameBridge/GameBridgeService.h"
#include "Tovrin/Scripts/GameBridge/SeasonLevelResource.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Tovrin {

// The calls of GameBridgeService for screens and battle: an error is logged, and without the service nothing happens.

// ResVersionTooLow after an error, and without the service. A ResourceResponseData will do as the argument.
class CheckResVersionCommand : public BaseCommandResult<ECheckVersionResult, const ResVersionStruct&> {
    ECheckVersionResult ExecuteCore(const ResVersionStruct& versions) override;
};

// Resumes in the frame after the host's answer, which may never come. None for an unknown level or a bad answer.
class GetSeasonLevelResourceCommand : public BaseCommandResultAsync<std::optional<SeasonLevelResource>, int> {
    Task<std::optional<SeasonLevelResource>> ExecuteCore(int levelId) override;
};

// The host closes its dialogs, sheets and panels.
class CloseAllPanelCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

class OpenDailyTaskPanelCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

class OpenSeasonRewardPanelCommand : public BaseCommand<int> {
    void ExecuteCore(int seasonId) override;
};

class OpenSeasonScheduleCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

// The handler gets the chosen emote as JSON.
class OpenEmotionPanelCommand : public BaseCommand<std::function<void(std::string)>> {
    void ExecuteCore(std::function<void(std::string)> handler) override;
};

// The handler gets the chosen phrase, and the name of its group.
class OpenShortcutPanelCommand : public BaseCommand<std::function<void(std::string, std::string)>> {
    void ExecuteCore(std::function<void(std::string, std::string)> handler) override;
};

class ShowTabMaskCommand : public BaseCommand<bool, int, int, int, int> {
    void ExecuteCore(bool isShow, int r, int g, int b, int a) override;
};

class SwitchToRankCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

class SwitchToRecordCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

// Takes the taps on the host's part of the screen.
class RegisterAreaClickCommand : public BaseCommand<std::function<void()>> {
    void ExecuteCore(std::function<void()> handler) override;
};

// Takes OnGameMainContrlChangedEvent away from the context.
class RegisterGameMainContrlChangedCommand : public BaseCommand<std::function<void(bool)>> {
    void ExecuteCore(std::function<void(bool)> handler) override;
};

} // namespace Tovrin
