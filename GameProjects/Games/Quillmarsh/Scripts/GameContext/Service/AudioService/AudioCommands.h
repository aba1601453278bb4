#pragma once
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioService.h"
#include "framework/mvs/BaseCommand.h"

namespace Quillmarsh {

// The short way to PlaySoundCommand, for screens. It does nothing while the game does not run.
void PlaySound(ESoundName sound);

// AudioService's operations as commands, whose errors are logged.

class PlaySoundCommand : public BaseCommand<ESoundName> {
    void ExecuteCore(ESoundName sound) override;
};

class PlayMusicSegmentCommand : public BaseCommand<Held<AudioClip>, int, int, std::function<void(bool)>, int, int> {
    void ExecuteCore(Held<AudioClip> clip, int start, int end, std::function<void(bool)> complete, int fadeIn,
                     int fadeOut) override;
};

class PauseMusicCommand : public BaseCommand<bool> {
    void ExecuteCore(bool isPaused) override;
};

class StopMusicCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

class StopAllAudioCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

} // namespace Quillmarsh
