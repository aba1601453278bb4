#pragma once
#include "engine/media/Voice.h"
#include "engine/scene/Component.h"
#include <list>

namespace Engine {

// Plays a clip, and any number of one-shots over it. Switching it off or destroying it stops them all.
class AudioSource : public Component {
public:
    const Held<AudioClip>& Clip() const { return _clip; }
    // Another clip stops the old one.
    void SetClip(Held<AudioClip> clip);
    // 0 to 1. Volume and mute reach the one-shots too.
    float Volume() const { return _volume; }
    void SetVolume(float volume);
    bool Mute() const { return _mute; }
    void SetMute(bool mute);
    bool Loop() const { return _loop; }
    void SetLoop(bool loop);

    // From the position set since the last stop, else from the start. Does nothing without a clip.
    void Play();
    void PlayOneShot(Held<AudioClip> clip, float volumeScale = 1);
    // Stop, Pause and Resume reach the one-shots too.
    void Stop();
    void Pause();
    void Resume();
    // The clip or a one-shot.
    bool IsPlaying() const;

    // Seconds into the clip: its length once it has run out, 0 after Stop.
    double Position() const;
    void SetPosition(double seconds);

    FIELDS(_clip, _volume, _mute, _loop)

protected:
    void OnDisable() override { Stop(); }

private:
    struct OneShot {
        Voice voice;
        float volumeScale = 1;
    };

    float HeardVolume() const { return _mute ? 0 : _volume; }
    void ApplyVolume();

    Held<AudioClip> _clip;
    float _volume = 1;
    bool _mute = false, _loop = false;

    Voice _voice;
    std::list<OneShot> _oneShots;
    // Where the next Play starts; none once it has.
    std::optional<double> _cue = 0;
};

} // namespace Engine
