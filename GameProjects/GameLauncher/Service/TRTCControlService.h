#pragma once
#include "GameLauncher/Model/AudioConfig.h"
#include "GameLauncher/Service/TRTCService.h"
#include "engine/core/OrderedMap.h"
#include "engine/motion/Tween.h"

namespace GameLauncher {

// Plays a game's audio through the voice room, by URL or path, or by its name in the AudioConfig. The game adds it
// right after its TRTCService. When the room is left or lost, all audio stops and endless audio begins again.
class TRTCControlService : public BaseService {
public:
    // An audio's type is any text. Of Bgm, one plays at a time.
    struct EType {
        static constexpr auto Bgm = "Bgm", Sound = "Sound", Net = "Net";
    };

    Held<TRTCService> TrtcService() const { return _trtcService; }

    // Gives the host's code where it reports the end; 0 at once when there is nothing to start; -1 after a failure,
    // and in the frame after it was stopped here. Cancelling the token stops it.
    Task<int> PlayAudio(std::string url, std::string type, PlayOptions options = {}, CancellationToken token = {});
    // These do nothing to an audio that is not playing. A paused one counts as playing, and stays paused until it is
    // resumed or played again. Music is silent, too, while the host has paused it, also what begins meanwhile.
    void StopAudio(const std::string& url);
    void PauseAudio(const std::string& url);
    void ResumeAudio(const std::string& url);
    bool IsPlayAudio(const std::string& url) const { return bool(Playing(url)); }

    // The same by name, in the current language or else the default one. An unknown name is logged.
    Task<int> PlayLocalAudio(const std::string& soundName, PlayOptions options, CancellationToken token = {});
    Task<int> PlayLocalSound(const std::string& soundName, CancellationToken token = {});
    void StopLocalAudio(const std::string& soundName);
    void PauseLocalAudio(const std::string& soundName);
    void ResumeLocalAudio(const std::string& soundName);
    bool IsPlayLoadAudio(const std::string& soundName) const;
    // With the name, just before StopLocalAudio stops it, playing or not.
    const Event<const std::string&>& OnStopLocalAudioEvent() const { return _onStopLocalAudio; }

    void StopAudioByType(const std::string& type);
    void StopAllAudio();
    void PauseAllAudio();
    void ResumeAllAudio();
    void PauseBgm();
    void ResumeBgm();

    // Volumes are 0 to 100, and 100 at first. With a `smoothTime` they get there evenly in so many seconds.
    // A new volume ends the smooth change of its type.
    void SetAudioTypeVolume(const std::string& audioType, int volume, int smoothTime = 0);
    void SetAudioTypeMute(const std::string& audioType, bool isMute);
    // One user's volume changes smoothly at a time; only the next smooth change ends it.
    void SetRemoteAudioVolume(int userId, int volume, int smoothTime = 0);

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    static constexpr int FullVolume = 100;

    struct AudioData {
        int aid = 0;
        std::string url, type;
        // Of the latest play.
        PlayOptions options;
        CancellationToken token;
        bool isPaused = false;
        // The plays under way by number, each with its link to the caller's token.
        std::map<int64_t, CancellationSource> plays;

        bool IsPlay() const { return !plays.empty(); }
        bool IsLoop() const { return options.loopCount == PlayOptions::Endless; }
        bool IsBgm() const { return type == EType::Bgm; }
    };

    struct AudioTypeData {
        int volume = FullVolume;
        bool isMute = false;
        Tween change;

        int HeardVolume() const { return isMute ? 0 : volume; }
    };

    Held<AudioData> Track(const std::string& url, const std::string& type);
    Task<int> Play(Held<AudioData> audio, int64_t play);
    void Stop(Held<AudioData> audio);
    void SetPaused(AudioData& audio, bool isPaused);
    bool IsSilent(const AudioData& audio) const;
    void PauseOrResume(const AudioData& audio);
    void OnEnded(const AudioData& audio);
    void OnRoomIdle();
    Held<AudioData> Playing(const std::string& url) const;
    std::vector<Held<AudioData>> AllPlaying() const;

    bool CheckConfig() const;
    bool CheckType(const std::string& type) const;
    const LocalAudioData* FindLocal(const std::string& soundName) const;

    void ApplyTypeVolume(const std::string& type, int volume);
    Tween ChangeSmoothly(int from, int to, int seconds, std::function<void(int)> apply);

    Held<TRTCService> _trtcService;
    Held<HostMusicService> _hostMusic;
    AudioConfig _localAudioConfig;
    // A file keeps its entry, and so its id; a URL has one while it plays.
    OrderedMap<std::string, Held<AudioData>> _audios;
    int _nowAudioId = 1;
    int64_t _lastPlay = 0;
    std::string _nowBgm;
    std::map<std::string, AudioTypeData> _types;
    OrderedMap<int, int> _userVolumes;
    Tween _userVolumeChange;
    Event<const std::string&> _onStopLocalAudio;
};

} // namespace GameLauncher
