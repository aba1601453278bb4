/*
 * Plays sounds through the voice room under integer audio ids and keeps their volumes up to date.
 * Every play passes through Run, which enters it in _plays until it ends; the calls for a type or
 * for all sounds walk that map and reach nothing outside it. The switches, the background state
 * and the fades of a type all end in ApplyVolumes, which computes each volume afresh with
 * VolumeOf. OnStart fetches the room and the table, so it has to come before any play.
 */
#include "Tovrin/Scripts/GameContext/Audio/PlayTRTCAudioService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/OptionModel.h"
#include "Tovrin/Scripts/GameContext/TovrinContext.h"
#include "engine/io/Random.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

void PlayTRTCAudioService::OnStart() {
    _room = Context()->GetService<TRTCService>();
    _audioConfig = AudioConfig::Load();

    // The flag is a member passed by reference, so the handler may keep referring to it after
    // `follow` has returned, for as long as the service lives.
    auto follow = [this](bool& flag) {
        return [this, &flag](bool value) {
            flag = value;
            ApplyVolumes();
        };
    };
    auto switches = Context()->GetModel<OptionModel>();
    Keep(switches->SubscribeIsOn(OptionType::Music, follow(_isMusicOn)));
    Keep(switches->SubscribeIsOn(OptionType::Sound, follow(_isSoundOn)));
    Keep(Context().As<TovrinContext>()->IsIOSBackground.Subscribe(follow(_isIOSBackground)));
    Keep(Launcher::Service<HostMusicService>()->IsPlaying().Subscribe(follow(_isMusicWanted)));
}

// The fades call back into this service and must end with it. With _plays empty IsCurrent is
// false, so a Run that wakes from its pause returns without starting its sound again.
void PlayTRTCAudioService::OnDestroy() {
    Tweens::Kill(this);
    _plays = {};
}

Task<int> PlayTRTCAudioService::PlayLocalSound(const std::string& soundName, PlayOptions options) {
    return PlayPackaged(_audioConfig.Find(soundName), options);
}

Task<int> PlayTRTCAudioService::PlayRandomSkillSound(const std::string& elfCode, PlayOptions options) {
    auto sounds = _audioConfig.SkillSounds(elfCode);
    return PlayPackaged(sounds.empty() ? nullptr : sounds[Random::Common().Range(0, int(sounds.size()))], options);
}

Task<int> PlayTRTCAudioService::PlayPackaged(const AudioData* sound, PlayOptions options) {
    if (!sound) return CompletedTask(0);
    // The volume stays 0 here without effect: a play that has a type gets its volume from that
    // type in VolumeOf.
    return Run(sound->AudioId, {++_playCount, sound->Type()}, AudioConfig::Folder() + sound->GetAudioPath(), options,
               0);
}

Task<int> PlayTRTCAudioService::PlayNetSound(std::string url, PlayOptions options, int volume, int intervalTime) {
    auto id = NetAudioId(url);
    return id ? Run(*id, {.serial = ++_playCount, .volume = volume}, url, options, intervalTime) : CompletedTask(0);
}

Task<int> PlayTRTCAudioService::Run(int audioId, Play play, std::string source, PlayOptions options, int intervalTime) {
    auto token = Token();
    // Replaces the entry of an earlier play under this id, which ends the repeats of that one.
    _plays[audioId] = play;
    // Runs however the coroutine ends. If play 5 has replaced play 4, the late end of 4 finds
    // serial 5 in the map and leaves the entry alone.
    Subscription forget([&] {
        if (IsCurrent(audioId, play)) _plays.Remove(audioId);
    });

    // With an interval the repeats are counted here and the host gets a loop count of 0. A count
    // of 3 falls to 2, 1 and 0, which makes three plays with two pauses. Without an interval
    // `repeats` is 0 and the first end returns, the host having done the looping.
    int repeats = intervalTime > 0 && options.loopCount > 0 ? std::exchange(options.loopCount, 0) : 0;
    while (true) {
        int code = co_await _room->StartPlayAudio(source, audioId, VolumeOf(play), options, {});
        if (--repeats < 1 || !IsCurrent(audioId, play)) co_return code;
        co_await Wait::Seconds(intervalTime / 1000.0, token);
        // Asked again after the pause, since the sound may have been stopped or started anew
        // during it.
        if (!IsCurrent(audioId, play)) co_return code;
    }
}

bool PlayTRTCAudioService::IsCurrent(int audioId, const Play& play) const {
    auto* current = _plays.Find(audioId);
    return current && current->serial == play.serial;
}

std::optional<int> PlayTRTCAudioService::NetAudioId(const std::string& url) {
    constexpr int FirstNetAudioId = 100000;
    // The first url gets 100000, the next 100001. A known url keeps its id, and as entries are not
    // removed, the size never yields an id twice.
    if (!url.empty()) return _netAudioIds.try_emplace(url, FirstNetAudioId + int(_netAudioIds.size())).first->second;
    Log::Error("TRTCPlayAudioService", "getNetAudioId url is null or empty!");
    return std::nullopt;
}

void PlayTRTCAudioService::Stop(int audioId) {
    // First, for the host may report the end inside the call.
    _plays.Remove(audioId);
    _room->StopPlayAudio(audioId);
}

void PlayTRTCAudioService::StopLocalSound(const std::string& soundName) {
    if (auto* sound = _audioConfig.Find(soundName)) Stop(sound->AudioId);
}

void PlayTRTCAudioService::PauseLocalSound(const std::string& soundName) {
    if (auto* sound = _audioConfig.Find(soundName)) _room->PauseAudio(sound->AudioId);
}

void PlayTRTCAudioService::ResumeLocalSound(const std::string& soundName) {
    if (auto* sound = _audioConfig.Find(soundName)) _room->ResumeAudio(sound->AudioId);
}

bool PlayTRTCAudioService::IsPlayLoadSound(const std::string& soundName) const {
    auto* sound = _audioConfig.Find(soundName);
    return sound && _plays.Contains(sound->AudioId);
}

void PlayTRTCAudioService::StopNetSound(const std::string& url) {
    if (auto id = NetAudioId(url)) Stop(*id);
}

void PlayTRTCAudioService::StopSoundByType(EAudioType type) {
    // Walks a copy, because Stop removes entries from _plays. Network sounds have no type and are
    // not matched.
    for (auto& [id, play] : OrderedMap(_plays))
        if (play.type == type) Stop(id);
}

void PlayTRTCAudioService::StopAllAudio() {
    for (int id : _plays.Keys()) Stop(id);
}

void PlayTRTCAudioService::PauseAllAudio() {
    for (int id : _plays.Keys()) _room->PauseAudio(id);
}

void PlayTRTCAudioService::ResumeAllAudio() {
    for (int id : _plays.Keys()) _room->ResumeAudio(id);
}

// The background silences everything, network sounds included, so it is tested first. A switch
// that is off gives 0 but leaves _typeVolumes untouched, so the former volume returns with the
// switch. A type without an entry counts as 100.
int PlayTRTCAudioService::VolumeOf(const Play& play) const {
    if (_isIOSBackground) return 0;
    if (!play.type) return play.volume;
    bool isOn = play.type == EAudioType::Music ? _isMusicOn && _isMusicWanted : _isSoundOn;
    return isOn ? _typeVolumes.ValueOr(*play.type, FullVolume) : 0;
}

void PlayTRTCAudioService::ApplyVolumes(std::optional<EAudioType> only) {
    for (auto& [id, play] : _plays)
        if (!only || play.type == only) _room->SetAudioVolume(id, VolumeOf(play));
}

void PlayTRTCAudioService::SetLocalAudioVolume(EAudioType audioType, int volume, int smoothTime) {
    // The old fade is killed first, or both would write the same volume. The new one starts from
    // the value reached: a fade from 100 to 20 that is broken off at 60 goes on from 60.
    _typeFades[audioType].Kill();
    _typeFades[audioType] =
        Fade(_typeVolumes.ValueOr(audioType, FullVolume), volume, smoothTime, [this, audioType](int now) {
            _typeVolumes[audioType] = now;
            ApplyVolumes(audioType);
        });
}

void PlayTRTCAudioService::SetRemoteAudioVolume(int userId, int volume, int smoothTime) {
    // A call for another user also ends the running fade, and leaves the earlier user at the last
    // value set.
    _userFade.Kill();
    _userFade = Fade(_userVolumes.ValueOr(userId, FullVolume), volume, smoothTime, [this, userId](int now) {
        _userVolumes[userId] = now;
        _room->SetRemoteAudioVolume(userId, now);
    });
}

// Every value is a call to the host, so one that repeats the last is left out.
Tween PlayTRTCAudioService::Fade(int from, int to, int seconds, std::function<void(int)> set) {
    // `last` starts empty, so the first value goes out even if nothing changes: a fade from 100 to
    // 100 makes one call.
    auto setChanged = [set, last = std::optional<int>()](int now) mutable {
        if (std::exchange(last, now) != now) set(now);
    };
    if (seconds >= 1) return Tweens::Value(this, from, to, seconds, setChanged).SetEase(Ease::Linear);
    set(to);
    return {};
}

} // namespace Tovrin
