#pragma once
#include "GameLauncher/Service/TRTCService.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

// Audio by URL or by name, through the TRTCControlService of the command's own context. An error, such as a missing
// service, is logged and gives 0 or false. Cancelling a play stops its audio.

namespace GameLauncher {

class PlayTRTCAudioCommand : public BaseCommandResultAsync<int, std::string, std::string, PlayOptions> {
    Task<int> ExecuteCore(std::string url, std::string type, PlayOptions options) override;
};

class PlayTRTCLocalAudioCommand : public BaseCommandResultAsync<int, std::string, PlayOptions> {
    Task<int> ExecuteCore(std::string audioName, PlayOptions options) override;
};

// Once and whole, for this player alone.
class PlayTRTCLocalSoundCommand : public BaseCommandResultAsync<int, std::string> {
    Task<int> ExecuteCore(std::string soundName) override;
};

class StopTRTCLocalAudioCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& audioName) override;
};

class PauseTRTCLocalAudioCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& audioName) override;
};

class ResumeTRTCLocalAudioCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& audioName) override;
};

class IsPlayTRTCLocalAudioCommand : public BaseCommandResult<bool, const std::string&> {
    bool ExecuteCore(const std::string& audioName) override;
};

class SetTRTCAudioTypeMuteCommand : public BaseCommand<const std::string&, bool> {
    void ExecuteCore(const std::string& audioType, bool isMute) override;
};

} // namespace GameLauncher
