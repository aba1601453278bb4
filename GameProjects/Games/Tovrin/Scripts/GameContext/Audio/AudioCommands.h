#pragma once
#include "GameLauncher/Service/TRTCService.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioConfig.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Tovrin {

// Plays a packaged sound once and waits for nothing: what most screens need.
void PlaySound(EAudioName name);
void PlaySound(const std::string& soundName);
void StopSound(EAudioName name);

// The operations of PlayTRTCAudioService, whose header says what they do. Here an error is logged and gives 0 or false,
// and once the game has closed nothing happens. Cancelling a play ends the wait, not the sound.

class PlayTRTCLocalSoundCommand : public BaseCommandResultAsync<int, std::string, PlayOptions> {
    Task<int> ExecuteCore(std::string soundName, PlayOptions options) override;
};

class IsPlayTRTCLocalSoundCommand : public BaseCommandResult<bool, const std::string&> {
    bool ExecuteCore(const std::string& audioName) override;
};

class PauseTRTCLocalSoundByNameCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& soundName) override;
};

class ResumeTRTCLocalSoundByNameCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& soundName) override;
};

class StopTRTCLocalSoundCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& soundName) override;
};

class StopTRTCLocalSoundByTypeCommand : public BaseCommand<EAudioType> {
    void ExecuteCore(EAudioType type) override;
};

class PlayTRTCNetSoundCommand : public BaseCommandResultAsync<int, std::string, PlayOptions, int, int> {
    Task<int> ExecuteCore(std::string url, PlayOptions options, int volume, int intervalTime) override;
};

class StopTRTCNetSoundCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& url) override;
};

class PlayTRTCRandomSkillSoundCommand : public BaseCommandResultAsync<int, std::string, PlayOptions> {
    Task<int> ExecuteCore(std::string elfCode, PlayOptions options) override;
};

class StopTRTCSkillSoundCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

class SetTRTCLocalAudioTypeVolumeCommand : public BaseCommand<EAudioType, int, int> {
    void ExecuteCore(EAudioType type, int volume, int smoothTime) override;
};

class SetTRTCRemoteSpeakVolumeCommand : public BaseCommand<int, int, int> {
    void ExecuteCore(int userId, int volume, int smoothTime) override;
};

} // namespace Tovrin
