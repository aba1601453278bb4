/*
 * Changes the volume of an audio type or a remote user, at once or through a tween that feeds the
 * same function value by value. Each value is stored as it is passed on, so a later smooth change
 * sets out from where an unfinished one has got to.
 */
#include "GameLauncher/Service/TRTCControlService.h"
#include "engine/motion/Tweens.h"

namespace GameLauncher {

void TRTCControlService::SetAudioTypeVolume(const std::string& audioType, int volume, int smoothTime) {
    if (!CheckType(audioType)) return;
    auto apply = [this, audioType](int value) { ApplyTypeVolume(audioType, value); };
    auto& data = _types[audioType];
    data.change.Kill();
    if (smoothTime < 1) return apply(volume);
    data.change = ChangeSmoothly(data.volume, volume, smoothTime, apply);
}

void TRTCControlService::SetAudioTypeMute(const std::string& audioType, bool isMute) {
    if (!CheckType(audioType)) return;
    auto& data = _types[audioType];
    data.isMute = isMute;
    // The stored volume stays as it was and is only sent again: a type at 50 is heard at 0 when
    // muted and at 50 once unmuted.
    ApplyTypeVolume(audioType, data.volume);
}

void TRTCControlService::ApplyTypeVolume(const std::string& type, int volume) {
    _types[type].volume = volume;
    int heard = _types[type].HeardVolume();
    for (auto& audio : AllPlaying())
        if (audio->type == type) _trtcService->SetAudioVolume(audio->aid, heard);
}

void TRTCControlService::SetRemoteAudioVolume(int userId, int volume, int smoothTime) {
    auto apply = [this, userId](int value) {
        _userVolumes[userId] = value;
        _trtcService->SetRemoteAudioVolume(userId, value);
    };
    if (smoothTime < 1) return apply(volume);
    _userVolumeChange.Kill();
    _userVolumeChange = ChangeSmoothly(_userVolumes.ValueOr(userId, FullVolume), volume, smoothTime, apply);
}

// Every value is a call to the host, so one that repeats the last is left out.
Tween TRTCControlService::ChangeSmoothly(int from, int to, int seconds, std::function<void(int)> apply) {
    // `last` starts empty, so the first value passes even if it is the current one: going from 20
    // to 22 makes three calls, 20, 21 and 22, however many frames it takes.
    auto applyChanged = [apply, last = std::optional<int>()](int value) mutable {
        if (std::exchange(last, value) != value) apply(value);
    };
    return Tweens::Value(this, from, to, seconds, applyChanged).SetEase(Ease::Linear);
}

} // namespace GameLauncher
