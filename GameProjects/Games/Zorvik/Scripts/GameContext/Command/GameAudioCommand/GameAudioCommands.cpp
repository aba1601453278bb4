/*
 * Runs the sound commands on the GameAudioService of the running Game. They all go through
 * CallGameAudio, which takes a pointer to the service's method and the arguments for it.
 */
#include "Zorvik/Scripts/GameContext/Command/GameAudioCommand/GameAudioCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Service/GameAudioService.h"

namespace Zorvik {

namespace {

// Without a service the call is dropped without a word. The arguments must stand in the method's
// own order, for std::invoke hands them on as they come.
template <class Operation, class... A> void CallGameAudio(Operation operation, const A&... arguments) {
    if (auto audio = Game::Service<GameAudioService>()) Guard([&] { std::invoke(operation, *audio, arguments...); });
}

} // namespace

void PlayBgmCommand::ExecuteCore(const std::string& audioName) { CallGameAudio(&GameAudioService::PlayBgm, audioName); }

void PauseBgmCommand::ExecuteCore() { CallGameAudio(&GameAudioService::PauseBgm); }

void ResumeBgmCommand::ExecuteCore() { CallGameAudio(&GameAudioService::ResumeBgm); }

void PlayCountdownSoundCommand::ExecuteCore(float seconds, const void* owner) {
    CallGameAudio(&GameAudioService::PlayCountdownSound, seconds, owner);
}

void StopCountdownSoundCommand::ExecuteCore(const void* owner) {
    CallGameAudio(&GameAudioService::StopCountdownSound, owner);
}

} // namespace Zorvik
