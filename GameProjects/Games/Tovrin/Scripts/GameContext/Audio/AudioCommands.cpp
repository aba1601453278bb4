#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "GameLauncher/Common/OrDefault.h"
#include "Tovrin/Scripts/GameContext/Audio/PlayTRTCAudioService.h"
#include "Tovrin/Scripts/GameContext/Game.h"

namespace Tovrin {
namespace {

using Sounds = PlayTRTCAudioService;

template <class Method, class... A> void TellSounds(Method method, A... arguments) {
    if (auto sounds = Game::Service<Sounds>()) Guard([&] { std::invoke(method, *sounds, arguments...); });
}

template <class Method, class... A> Task<int> PlayThrough(Method method, A... arguments) {
    auto sounds = Game::Service<Sounds>();
    if (!sounds) return CompletedTask(0);
    return OrDefaultAsync(0, [=] { return std::invoke(method, *sounds, arguments...); });
}

} // namespace

void PlaySound(EAudioName name) { PlaySound(EnumName(name)); }

void PlaySound(const std::string& soundName) { Forget(PlayThrough(&Sounds::PlayLocalSound, soundName, PlayOptions())); }

void StopSound(EAudioName name) { TellSounds(&Sounds::StopLocalSound, EnumName(name)); }

Task<int> PlayTRTCLocalSoundCommand::ExecuteCore(std::string soundName, PlayOptions options) {
    return PlayThrough(&Sounds::PlayLocalSound, soundName, options);
}

bool IsPlayTRTCLocalSoundCommand::ExecuteCore(const std::string& audioName) {
    auto sounds = Game::Service<Sounds>();
    return sounds && sounds->IsPlayLoadSound(audioName);
}

void PauseTRTCLocalSoundByNameCommand::ExecuteCore(const std::string& soundName) {
    TellSounds(&Sounds::PauseLocalSound, soundName);
}

void ResumeTRTCLocalSoundByNameCommand::ExecuteCore(const std::string& soundName) {
    TellSounds(&Sounds::ResumeLocalSound, soundName);
}

void StopTRTCLocalSoundCommand::ExecuteCore(const std::string& soundName) {
    TellSounds(&Sounds::StopLocalSound, soundName);
}

void StopTRTCLocalSoundByTypeCommand::ExecuteCore(EAudioType type) { TellSounds(&Sounds::StopSoundByType, type); }

Task<int> PlayTRTCNetSoundCommand::ExecuteCore(std::string url, PlayOptions options, int volume, int intervalTime) {
    return PlayThrough(&Sounds::PlayNetSound, url, options, volume, intervalTime);
}

void StopTRTCNetSoundCommand::ExecuteCore(const std::string& url) { TellSounds(&Sounds::StopNetSound, url); }

Task<int> PlayTRTCRandomSkillSoundCommand::ExecuteCore(std::string elfCode, PlayOptions options) {
    return PlayThrough(&Sounds::PlayRandomSkillSound, elfCode, options);
}

void StopTRTCSkillSoundCommand::ExecuteCore() { TellSounds(&Sounds::StopSkillSound); }

void SetTRTCLocalAudioTypeVolumeCommand::ExecuteCore(EAudioType type, int volume, int smoothTime) {
    TellSounds(&Sounds::SetLocalAudioVolume, type, volume, smoothTime);
}

void SetTRTCRemoteSpeakVolumeCommand::ExecuteCore(int userId, int volume, int smoothTime) {
    TellSounds(&Sounds::SetRemoteAudioVolume, userId, volume, smoothTime);
}

} // namespace Tovrin
