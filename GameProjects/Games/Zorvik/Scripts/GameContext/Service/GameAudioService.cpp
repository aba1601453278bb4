/*
 * Mutes the channels of TRTCControlService by three flags that follow the player's options and the
 * background state, and runs one countdown that its callers share. A change of any flag works out
 * all the mutes again. The countdown runs while _countdown holds its timer, and ends when its time
 * is up, its last owner lets go, or its sound is stopped from elsewhere.
 */
#include "Zorvik/Scripts/GameContext/Service/GameAudioService.h"
#include "GameLauncher/Model/OptionModel.h"
#include "GameLauncher/Service/TRTCControlService.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "engine/tasks/Timer.h"
#include "foundation/Log.h"

namespace Zorvik {

void GameAudioService::OnStart() {
    auto follow = [this](bool& state) {
        return [this, &state](bool value) {
            state = value;
            ApplyMutes();
        };
    };
    auto options = Context()->GetModel<OptionModel>();
    Keep(options->IsMusicOn().Subscribe(follow(_isMusicOn)));
    Keep(options->IsSoundOn().Subscribe(follow(_isSoundOn)));
    Keep(Context().As<ZorvikContext>()->IsIOSBackground.Subscribe(follow(_isIOSBackground)));
    Keep(ControlService()->OnStopLocalAudioEvent().Subscribe([this](const std::string& soundName) {
        if (soundName == EnumName(ELocalAudioName::Countdown)) EndCountdown();
    }));
}

void GameAudioService::OnDestroy() { StopCountdown(); }

Held<TRTCControlService> GameAudioService::ControlService() const {
    auto context = Context();
    return context ? context->GetService<TRTCControlService>() : nullptr;
}

void GameAudioService::ApplyMutes() {
    auto audio = ControlService();
    audio->SetAudioTypeMute(TRTCControlService::EType::Bgm, !_isMusicOn || _isIOSBackground);
    audio->SetAudioTypeMute(TRTCControlService::EType::Sound, !_isSoundOn || _isIOSBackground);
    audio->SetAudioTypeMute(TRTCControlService::EType::Net, _isIOSBackground);
}

void GameAudioService::PlayBgm(const std::string& audioName) {
    if (audioName.empty()) return Log::Warning(this, "PlayBgm audioName is null or empty!");
    Forget(ControlService()->PlayLocalAudio(audioName, {.loopCount = PlayOptions::Endless}));
}

void GameAudioService::PauseBgm() {
    if (auto audio = ControlService()) audio->PauseBgm();
}

void GameAudioService::ResumeBgm() {
    if (auto audio = ControlService()) audio->ResumeBgm();
}

void GameAudioService::PlayCountdownSound(float seconds, const void* owner) {
    if (seconds <= 0) return;
    // Joining comes before the check for a running timer, so a late caller keeps the ticks going
    // although its own seconds are ignored.
    if (owner) _countdownOwners.insert(owner);
    if (_countdown) return;
    PlaySound(ELocalAudioName::Countdown);
    _secondsLeft = seconds;
    _countdown = Timer::Every(1, [this] { Tick(); });
}

void GameAudioService::Tick() {
    // With 3.5 seconds it ticks at 0, 1, 2 and 3; the fourth call gets to -0.5 and ends it.
    if (--_secondsLeft > 0)
        PlaySound(ELocalAudioName::Countdown);
    else
        EndCountdown();
}

void GameAudioService::StopCountdownSound(const void* owner) {
    _countdownOwners.erase(owner);
    // A countdown started without an owner stops at the first call, whoever makes it, since the
    // set is empty.
    if (_countdownOwners.empty()) StopCountdown();
}

// The last tick rings on.
void GameAudioService::EndCountdown() {
    _countdown.reset();
    // An owner left behind would keep the next countdown alive after its real owners had let go.
    _countdownOwners.clear();
}

void GameAudioService::StopCountdown() {
    // The timer goes first, so a stop event from the sound finds nothing left to end.
    EndCountdown();
    StopSound(ELocalAudioName::Countdown);
}

} // namespace Zorvik
