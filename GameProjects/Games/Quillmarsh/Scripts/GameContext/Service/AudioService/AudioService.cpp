/*
 * Hands the game's sounds and song pieces to the shared AudioManager, and ties the music's pause
 * to whether the game is in front. OnStart subscribes to two signals that both end in PauseMusic,
 * and PlayMusicSegment sets the same state itself for a piece that begins later.
 */
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "Quillmarsh/Scripts/GameContext/QuillmarshContext.h"
#include "engine/tasks/Frame.h"
#include "kits/audio/AudioManager.h"

namespace Quillmarsh {

using Orbel::Kit::OstrelSupport::AudioManager;

void AudioService::OnStart() {
    // The signal's own value is ignored: either one alone may say too little, so Game::IsInFront
    // is asked afresh.
    auto wait = [this](bool) { PauseMusic(!Game::IsInFront()); };
    Keep(Context().As<QuillmarshContext>()->IsIOSBackground.SubscribeChanges(wait));
    Keep(Launcher::Model<ApplicationFocusModel>()->IsFocus().Subscribe(wait));
}

// The channel outlasts the game, so it is not left paused.
void AudioService::OnDestroy() {
    StopAll();
    PauseMusic(false);
}

void AudioService::PlaySound(ESoundName sound) {
    constexpr double ShortestInterval = 0.05;
    auto settings = SettingModel::Ins();
    double now = frame.RealTime();
    // A sound not played yet has 0 here and passes. After a play at 10.00 the same sound is
    // dropped until 10.05; a dropped one does not lengthen that.
    if (!settings || !settings->IsSound.Value() || now < _silentUntil[sound]) return;
    _silentUntil[sound] = now + ShortestInterval;
    AudioManager::PlaySound(EnumName(sound));
}

void AudioService::PlayMusicSegment(Held<AudioClip> clip, int start, int end, std::function<void(bool)> complete,
                                    int fadeIn, int fadeOut) {
    // A piece sounds even on a channel that is paused already.
    PauseMusic(false);
    AudioManager::PlayMusicSegmentOnce(std::move(clip), {}, std::move(complete), {start, end, fadeIn, fadeOut});
    PauseMusic(!Game::IsInFront());
}

void AudioService::PauseMusic(bool isPaused) { AudioManager::SetPause(isPaused, AudioManager::DEFAULT_MUSIC); }
void AudioService::StopMusic() { AudioManager::Stop(AudioManager::DEFAULT_MUSIC); }
void AudioService::StopAll() { AudioManager::StopAll(); }

} // namespace Quillmarsh
