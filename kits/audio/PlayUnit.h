#pragma once
#include "engine/assets/AssetHandle.h"
#include "engine/scene/audio/AudioSource.h"
#include "kits/KitsModule.h"

namespace Orbel::Kit::OstrelSupport {

// A part of a clip, in milliseconds. A start beyond the clip is 0; an end that is not after the start is the clip's.
struct Segment {
    int start = 0, end = 0, fadeInTime = 0, fadeOutTime = 0;
};

// One channel of the AudioManager: one music or segment at a time, and any number of sounds over it.
class PlayUnit : public Shared {
public:
    // True after playing to the end; false for a sound that was stopped. A stopped segment does not call back.
    using Complete = std::function<void(bool)>;

    explicit PlayUnit(std::string name) : _name(std::move(name)) {}

    const std::string& Name() const { return _name; }
    // In 0..1.
    float Volume() const { return _volume; }
    void SetVolume(float volume);
    bool Mute() const { return _mute; }
    void SetMute(bool mute);
    bool Pause() const { return _pause; }
    // Music that is started on a paused unit waits for it; a segment plays all the same.
    void SetPause(bool pause);
    // Music and segments stand still in the background, and sounds that begin there are not heard.
    void OnApplicationPause() { Hold(_isHeld); }
    // Absent until something is played.
    Ref<AudioSource> Source() const { return _source; }

    // Also what is still loading.
    void Stop();

    // The source is made on `owner`. These take the handle over, and wait for its load.
    Task<> PlayLoop(Ref<SceneObject> owner, AssetHandle handle);
    Task<> PlayOneShot(Ref<SceneObject> owner, AssetHandle handle, Complete complete);
    // A segment ends the waits of the unit's sounds too.
    Task<> PlaySegment(Ref<SceneObject> owner, AssetHandle handle, Complete complete, Segment segment);
    Task<> PlaySegment(Ref<SceneObject> owner, Held<AudioClip> clip, Complete complete, Segment segment);

private:
    void EnsureSource(Ref<SceneObject> owner);
    // Pauses or resumes the source, which stays paused in the background in any case.
    void Hold(bool isHeld);
    void KeepMusic(AssetHandle handle);
    void DropLoadingMusic();
    CancellationToken EndSegment();
    Task<> Reach(int milliseconds, CancellationToken token);

    std::string _name;
    float _volume = 1;
    bool _mute = false, _pause = false, _isHeld = false;
    Ref<AudioSource> _source;
    AssetHandle _handle;
    CancellationSource _segment, _sounds;
};

} // namespace Orbel::Kit::OstrelSupport
