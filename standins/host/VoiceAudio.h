#pragma once
#include "engine/media/Voice.h"
#include "engine/tasks/Cancellation.h"
#include "standins/StandInsModule.h"
#include <map>

namespace StandIns {

// The voice room's player of files and URLs, each under the id that the game gives it. Volumes are 0 to 100.
class VoiceAudio {
public:
    // How a play ends.
    static constexpr int Finished = 0, Stopped = -1, Unplayable = -2;

    ~VoiceAudio() { _loading.Cancel(); }

    // Stops what had this id. `onStart` runs when the sound is loaded, `onEnd` exactly once.
    void Play(int id, const std::string& source, Playback playback, int volume, std::function<void()> onStart,
              std::function<void(int code)> onEnd);
    // What follows also counts for a sound that is still loading, and does nothing for an id that has ended.
    void Stop(int id) { End(id, Stopped); }
    void SetPaused(int id, bool paused);
    void SetVolume(int id, int volume);
    void StopAll();
    // All go on in silence: whoever waits for an end must hear of it.
    void SetMuted(bool muted);

    // Loaded sounds are kept until the cache is cleared.
    void Preload(const std::string& source);
    void ClearCache() { _clips.clear(); }

    // The voice that plays the source, for its position and volume. Null while there is none.
    const Voice* Find(const std::string& source) const;
    // What is loading, playing or paused.
    std::vector<std::string> Sources() const;

private:
    struct Track {
        std::string source;
        std::function<void(int)> onEnd;
        Voice voice;
        bool paused = false;
        int volume = 0;
        CancellationSource waiting;

        ~Track() { waiting.Cancel(); }
    };

    Task<Held<AudioClip>> Clip(const std::string& source);
    void End(int id, int code);
    void ApplyVolume(Track& track) const;

    std::map<int, Track> _tracks;
    bool _muted = false;
    std::map<std::string, Task<Held<AudioClip>>> _clips;
    CancellationSource _loading;
};

} // namespace StandIns
