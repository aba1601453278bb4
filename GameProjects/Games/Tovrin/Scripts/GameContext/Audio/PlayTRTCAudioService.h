#pragma once
#include "GameLauncher/Service/TRTCService.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioConfig.h"
#include "engine/core/OrderedMap.h"
#include "engine/motion/Tween.h"
#include <map>

namespace Tovrin {

// All of the game's sounds, played by the voice room so that they mix with the players' voices. It follows the
// player's two switches, and is silent while the app is in the background; music also while the host has paused it.
// Volumes run from 0 to 100.
//
// A play resumes where the host reports its end, with the host's code, which is not 0 for one that was stopped. What
// cannot be found is logged, and gives 0 at once. Playing what plays already starts it over.
class PlayTRTCAudioService : public BaseService {
public:
    // By the names of AudioConfig.
    Task<int> PlayLocalSound(const std::string& soundName, PlayOptions options = {});
    void StopLocalSound(const std::string& soundName);
    void PauseLocalSound(const std::string& soundName);
    void ResumeLocalSound(const std::string& soundName);
    bool IsPlayLoadSound(const std::string& soundName) const;

    // One of the skill sounds whose names begin with the sprite's code.
    Task<int> PlayRandomSkillSound(const std::string& elfCode, PlayOptions options = {});
    void StopSkillSound() { StopSoundByType(EAudioType::ElfSkillSound); }

    // The switches do not silence these. With an interval in milliseconds it is played `loopCount` times, that far
    // apart, until it is stopped or played anew.
    Task<int> PlayNetSound(std::string url, PlayOptions options = {}, int volume = FullVolume, int intervalTime = 0);
    void StopNetSound(const std::string& url);

    void StopSoundByType(EAudioType type);
    void StopAllAudio();
    void PauseAllAudio();
    void ResumeAllAudio();

    // At once, or over `smoothTime` whole seconds. Each type fades by itself; of the users only one at a time.
    void SetLocalAudioVolume(EAudioType audioType, int volume, int smoothTime = 0);
    void SetRemoteAudioVolume(int userId, int volume, int smoothTime = 0);

    static constexpr int FullVolume = 100;

private:
    // A sound that has been started, and has not ended or been stopped.
    struct Play {
        // Tells it from an earlier play under the same audio id, whose end may still be on its way.
        int64_t serial;
        // None for a network sound, which has a volume of its own.
        std::optional<EAudioType> type;
        int volume = 0;
    };

    void OnStart() override;
    void OnDestroy() override;

    Task<int> PlayPackaged(const AudioData* sound, PlayOptions options);
    Task<int> Run(int audioId, Play play, std::string source, PlayOptions options, int intervalTime);
    bool IsCurrent(int audioId, const Play& play) const;
    void Stop(int audioId);
    std::optional<int> NetAudioId(const std::string& url);

    int VolumeOf(const Play& play) const;
    void ApplyVolumes(std::optional<EAudioType> only = {});
    Tween Fade(int from, int to, int seconds, std::function<void(int)> set);

    AudioConfig _audioConfig;
    Held<TRTCService> _room;
    // By audio id.
    OrderedMap<int, Play> _plays;
    int64_t _playCount = 0;
    std::map<std::string, int> _netAudioIds;
    OrderedMap<EAudioType, int> _typeVolumes;
    OrderedMap<int, int> _userVolumes;
    std::map<EAudioType, Tween> _typeFades;
    Tween _userFade;
    bool _isMusicOn = true, _isMusicWanted = true, _isSoundOn = true, _isIOSBackground = false;
};

} // namespace Tovrin
