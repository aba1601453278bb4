#pragma once
#include "standins/host/VoiceAudio.h"

namespace StandIns {

class VoicePlugin;

// What the user hears from the voice room: what others sing, and what the server plays into it. Each has one sound at a
// time. All stop when the user leaves the room.
class RoomSound {
public:
    // In place of a user's id.
    static constexpr int Server = 0;

    explicit RoomSound(VoicePlugin& voice) : _voice(voice) {}

    // A file or a URL. A user is heard at the volume that the game has set for them, and speaks for as long as it
    // sounds. Outside a room nothing is played, and the answer is false.
    bool Play(int userId, const std::string& source, Playback playback = {});
    void SetPaused(int userId, bool paused);
    void Stop(int userId) { _audio.Stop(userId); }
    void StopAll() { _audio.StopAll(); }
    void SetVolume(int userId, int volume) { _audio.SetVolume(userId, volume); }
    void SetMuted(bool muted) { _audio.SetMuted(muted); }
    void ClearCache() { _audio.ClearCache(); }

    // The voice that plays the source; null while there is none.
    const Voice* Find(const std::string& source) const { return _audio.Find(source); }

private:
    struct Sound {
        bool started = false, paused = false, toldSpeaking = false;
    };

    void Change(int userId, bool Sound::* what, bool value);

    VoicePlugin& _voice;
    std::map<int, Sound> _sounds;
    VoiceAudio _audio;
};

} // namespace StandIns
