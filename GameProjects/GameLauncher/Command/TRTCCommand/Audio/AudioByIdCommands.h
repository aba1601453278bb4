#pragma once
#include "GameLauncher/Service/TRTCService.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

// For a game that numbers its audio itself, through the TRTCService of the command's own context.

namespace GameLauncher {

// The host's code at the end of the audio, or -1. Cancelling it stops the audio.
class StartPlayTRTCAudio : public BaseCommandResultAsync<int, std::string, int, int, PlayOptions> {
    Task<int> ExecuteCore(std::string url, int aid, int volume, PlayOptions options) override;
};

class StopPlayTRTCAudioCommand : public BaseCommand<int> {
    void ExecuteCore(int aid) override;
};

class PauseTRTCAudioCommand : public BaseCommand<int> {
    void ExecuteCore(int aid) override;
};

class ResumeTRTCAudioCommand : public BaseCommand<int> {
    void ExecuteCore(int aid) override;
};

class SetTRTCAudioVolumeCommand : public BaseCommand<int, int> {
    void ExecuteCore(int aid, int volume) override;
};

// Takes a JSON list of URLs.
class PreloadTRTCAudiosCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& urlsJson) override;
};

// Forgets all that was preloaded.
class ClearTRTCPreloadAudiosCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

} // namespace GameLauncher
