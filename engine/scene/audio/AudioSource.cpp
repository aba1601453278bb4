/*
 * Plays one main clip through a voice of its own and each one-shot through another, kept in a list
 * until it ends. Volume, mute, pause and stop are passed on to all of them. A start position set
 * while the main voice is inactive waits in the cue, which Play takes and hands to the voice.
 */
#include "engine/scene/audio/AudioSource.h"
#include "engine/core/Geometry.h"
#include <algorithm>

namespace Engine {

void AudioSource::SetClip(Held<AudioClip> clip) {
    if (clip == _clip) return;
    _voice.Stop();
    _cue = 0;
    _clip = std::move(clip);
}

void AudioSource::SetVolume(float volume) {
    _volume = Clamp01(volume);
    ApplyVolume();
}

void AudioSource::SetMute(bool mute) {
    _mute = mute;
    ApplyVolume();
}

void AudioSource::SetLoop(bool loop) {
    _loop = loop;
    _voice.SetRepeats(loop ? Playback::Endless : 0);
}

void AudioSource::Play() {
    if (!_clip) return;
    _voice.SetVolume(HeardVolume());
    _voice.Play(_clip, {.repeats = _loop ? Playback::Endless : 0});
    // Taking the cue leaves none, so Position reads the voice from here on. An empty cue compares
    // as not above 0.
    if (auto cue = std::exchange(_cue, std::nullopt); cue > 0) _voice.Seek(*cue);
}

void AudioSource::PlayOneShot(Held<AudioClip> clip, float volumeScale) {
    if (!clip) return;
    // A list, because the callback keeps an iterator to its own entry, which must stay valid while
    // other shots come and go.
    auto shot = _oneShots.emplace(_oneShots.end());
    shot->volumeScale = volumeScale;
    shot->voice.SetVolume(HeardVolume() * volumeScale);
    shot->voice.Play(std::move(clip), {}, [this, shot](bool) { _oneShots.erase(shot); });
}

void AudioSource::Stop() {
    _voice.Stop();
    _oneShots.clear();
    _cue = 0;
}

void AudioSource::Pause() {
    _voice.Pause();
    for (auto& shot : _oneShots) shot.voice.Pause();
}

void AudioSource::Resume() {
    _voice.Resume();
    for (auto& shot : _oneShots) shot.voice.Resume();
}

bool AudioSource::IsPlaying() const {
    return _voice.Playing() || std::ranges::any_of(_oneShots, [](auto& shot) { return shot.voice.Playing(); });
}

double AudioSource::Position() const { return _cue.value_or(_voice.Position()); }

void AudioSource::SetPosition(double seconds) {
    // A running voice is moved at once; otherwise the cue is limited to the clip's length, or to 0
    // without a clip.
    if (_voice.Active())
        _voice.Seek(seconds);
    else
        _cue = std::clamp(seconds, 0.0, _clip ? _clip->Length() : 0);
}

void AudioSource::ApplyVolume() {
    _voice.SetVolume(HeardVolume());
    for (auto& shot : _oneShots) shot.voice.SetVolume(HeardVolume() * shot.volumeScale);
}

} // namespace Engine
