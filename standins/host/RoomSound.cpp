/*
 * Plays one sound per user through VoiceAudio, and tells the voice plug-in that the user speaks
 * while that sound has started and is not paused.
 */
#include "standins/host/RoomSound.h"
#include "standins/host/VoicePlugin.h"

namespace StandIns {

bool RoomSound::Play(int userId, const std::string& source, Playback playback) {
    if (_voice.RoomId().empty()) return false;
    Stop(userId);
    // VoiceAudio begins each play unpaused, so a pause left from the last sound must not linger
    // here.
    _sounds[userId].paused = false;
    auto onStart = [this, userId] { Change(userId, &Sound::started, true); };
    auto onEnd = [this, userId](int) { Change(userId, &Sound::started, false); };
    _audio.Play(userId, source, playback, _voice.RemoteVolume(userId), onStart, onEnd);
    return true;
}

void RoomSound::SetPaused(int userId, bool paused) {
    _audio.SetPaused(userId, paused);
    Change(userId, &Sound::paused, paused);
}

void RoomSound::Change(int userId, bool Sound::* what, bool value) {
    auto& sound = _sounds[userId];
    sound.*what = value;
    bool speaks = userId != Server && sound.started && !sound.paused;
    // Only a change is told: pausing a sound that is still loading reports nothing.
    if (std::exchange(sound.toldSpeaking, speaks) != speaks) _voice.UserSpeaks(userId, speaks);
}

} // namespace StandIns
