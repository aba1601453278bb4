#pragma once
#include "GameLauncher/Service/TRTCService.h"
#include "framework/mvs/BaseCommand.h"

// Scoring the pitch of a snippet against its notes, through the TRTCService of the command's own context.

namespace GameLauncher {

// The callback gets the score when scoring has stopped, up to twice.
class StartMidiRecognitionCommand
    : public BaseCommand<int, bool, const std::string&, std::function<void(const MidiResult&)>> {
    void ExecuteCore(int snippetId, bool acrScoreSwitch, const std::string& midi,
                     std::function<void(const MidiResult&)> callback) override;
};

class StopMidiRecognitionCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

} // namespace GameLauncher
