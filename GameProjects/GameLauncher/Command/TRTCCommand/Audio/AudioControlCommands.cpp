/*
 * Steers audio by URL or name through the TRTCControlService of the command's own context. The
 * plays hand on the command's token, so that a cancel reaches the running audio, and fall back to
 * 0 on an error. The other commands run under Guard, apart from the query, which falls back to
 * false.
 */
#include "GameLauncher/Command/TRTCCommand/Audio/AudioControlCommands.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/Service/TRTCControlService.h"

namespace GameLauncher {
namespace {

// Call this inside the wrapper's lambda: a missing service then ends in the default as well,
// instead of an error for the caller.
Held<TRTCControlService> ControlOf(const ICommand* command) {
    return command->Context()->GetService<TRTCControlService>();
}

} // namespace

// A failed call gives 0 here, whereas StartPlayTRTCAudio gives -1.
Task<int> PlayTRTCAudioCommand::ExecuteCore(std::string url, std::string type, PlayOptions options) {
    return OrDefaultAsync(0, [&] { return ControlOf(this)->PlayAudio(url, type, options, Token()); });
}

Task<int> PlayTRTCLocalAudioCommand::ExecuteCore(std::string audioName, PlayOptions options) {
    return OrDefaultAsync(0, [&] { return ControlOf(this)->PlayLocalAudio(audioName, options, Token()); });
}

Task<int> PlayTRTCLocalSoundCommand::ExecuteCore(std::string soundName) {
    return OrDefaultAsync(0, [&] { return ControlOf(this)->PlayLocalSound(soundName, Token()); });
}

void StopTRTCLocalAudioCommand::ExecuteCore(const std::string& audioName) {
    Guard([&] { ControlOf(this)->StopLocalAudio(audioName); });
}

void PauseTRTCLocalAudioCommand::ExecuteCore(const std::string& audioName) {
    Guard([&] { ControlOf(this)->PauseLocalAudio(audioName); });
}

void ResumeTRTCLocalAudioCommand::ExecuteCore(const std::string& audioName) {
    Guard([&] { ControlOf(this)->ResumeLocalAudio(audioName); });
}

bool IsPlayTRTCLocalAudioCommand::ExecuteCore(const std::string& audioName) {
    return OrDefault(false, [&] { return ControlOf(this)->IsPlayLoadAudio(audioName); });
}

void SetTRTCAudioTypeMuteCommand::ExecuteCore(const std::string& audioType, bool isMute) {
    Guard([&] { ControlOf(this)->SetAudioTypeMute(audioType, isMute); });
}

} // namespace GameLauncher
