#pragma once
#include "GameLauncher/Service/TRTCService.h"
#include "framework/mvs/BaseCommand.h"

// Recognising which song is being sung, through the TRTCService of the command's own context.

namespace GameLauncher {

// The callback gets every result for this turn. The interval is in milliseconds.
class StartAcrRecognitionCommand
    : public BaseCommand<const SingingTurn&, const std::string&, int64_t, bool, TRTCBridge::OnRecognised> {
    void ExecuteCore(const SingingTurn& turn, const std::string& targetWorkSinger, int64_t pkSingRecognizeInterval,
                     bool acrResultSwitch, TRTCBridge::OnRecognised callback) override;
};

// The callback gets the host's report once.
class StopAcrRecognitionCommand : public BaseCommand<std::function<void(const SingerWorks&)>> {
    void ExecuteCore(std::function<void(const SingerWorks&)> callback) override;
};

} // namespace GameLauncher
