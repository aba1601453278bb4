#pragma once
#include "engine/core/Subscription.h"
#include "engine/media/SoundOutput.h"
#include <limits>

namespace Engine {

// Which part of a clip to play, and how. Times are seconds.
struct Playback {
    static constexpr int Endless = std::numeric_limits<int>::max();

    double start = 0;
    // At or before `start`, or beyond the clip: to the clip's end.
    double end = 0;
    // How often the part plays again after the first time.
    int repeats = 0;
    // At the start of the first time, and towards the end of the last.
    double fadeIn = 0, fadeOut = 0;
};

// Plays one clip at a time, on the main thread. Its position follows the frame's real time, with a device or without.
// Destroyed, it falls silent and reports nothing.
class Voice {
public:
    Voice() = default;
    Voice(const Voice&) = delete;

    // Stops what was playing. `onEnd` runs once: with true at the start of the first frame in which the time is up,
    // never inside this call; with false inside Stop, the next Play or the frame's shutdown. It may destroy the voice.
    void Play(Held<AudioClip> clip, Playback playback = {}, std::function<void(bool finished)> onEnd = {});
    void Stop();
    // Only what is playing can be paused.
    void Pause();
    void Resume();

    // From Play to its end, paused or not.
    bool Active() const { return bool(_clip); }
    bool Paused() const { return _paused; }
    bool Playing() const { return Active() && !_paused; }

    // In the clip. After the end it stays where playing ended.
    double Position() const { return _position; }
    // Kept inside the part that is playing.
    void Seek(double seconds);
    void SetRepeats(int repeats);

    // 0 to 1; it outlasts Play.
    float Volume() const { return _volume; }
    void SetVolume(float volume);
    // Linear, and stands still while the voice does. SetVolume ends it.
    void FadeTo(float volume, double seconds);
    // The volume with the playback's fades: what is heard.
    float Gain() const;

private:
    void Advance(double seconds);
    void Wrap();
    void Finish(bool finished);
    void Sound();

    Held<AudioClip> _clip;
    Playback _playback;
    std::function<void(bool)> _onEnd;
    SoundChannel _channel;
    Subscription _ticking, _shutdown;
    double _position = 0, _played = 0, _fadeLeft = 0;
    float _volume = 1, _fadeTarget = 1;
    bool _paused = false;
};

} // namespace Engine
