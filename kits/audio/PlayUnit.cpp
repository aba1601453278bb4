/*
 * Runs one channel as tasks that wait for a clip, start the source and, for segments and sounds,
 * wait for the end. Music and segments loaded by handle share _handle, where a new one releases
 * the last, while renewing _segment or _sounds cancels the waits on their tokens. Pausing and
 * resuming go through Hold, which combines the wanted state with the background.
 */
#include "kits/audio/PlayUnit.h"
#include "engine/io/Application.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Orbel::Kit::OstrelSupport {
namespace {

int Milliseconds(const AudioClip& clip) { return int(clip.Length() * 1000); }

// The start is settled first because the end and the fades depend on it: on a 2000 ms clip, {1500,
// 9000, 9000, 9000} becomes {1500, 2000, 500, 500}.
Segment FitInto(Segment segment, int length) {
    if (segment.start < 1 || segment.start >= length) segment.start = 0;
    if (segment.end <= segment.start || segment.end > length) segment.end = length;
    for (int* fade : {&segment.fadeInTime, &segment.fadeOutTime})
        *fade = std::clamp(*fade, 0, segment.end - segment.start);
    return segment;
}

} // namespace

void PlayUnit::SetVolume(float volume) {
    _volume = volume;
    if (_source) _source->SetVolume(volume);
}

void PlayUnit::SetMute(bool mute) {
    _mute = mute;
    if (_source) _source->SetMute(mute);
}

void PlayUnit::SetPause(bool pause) {
    if (std::exchange(_pause, pause) != pause) Hold(pause);
}

void PlayUnit::Hold(bool isHeld) {
    // Kept apart from _pause: a segment on a paused unit runs with _pause true and _isHeld false,
    // and the return from the background must resume it.
    _isHeld = isHeld;
    if (_source) isHeld || Application::Paused().Value() ? _source->Pause() : _source->Resume();
}

void PlayUnit::Stop() {
    if (_source) _source->Stop();
    DropLoadingMusic();
    EndSegment();
    _sounds.Renew();
}

void PlayUnit::EnsureSource(Ref<SceneObject> owner) {
    if (_source) return;
    _source = owner->Add<AudioSource>();
    _source->SetVolume(_volume);
    _source->SetMute(_mute);
}

// Releasing a handle cancels the wait for it.
void PlayUnit::KeepMusic(AssetHandle handle) { std::exchange(_handle, std::move(handle)).Release(); }

void PlayUnit::DropLoadingMusic() {
    if (!_handle.Done()) KeepMusic({});
}

// Answers the token for the next one.
CancellationToken PlayUnit::EndSegment() {
    if (_source) {
        // The fade goes first, or it would overwrite the restored volume.
        Tweens::Kill(_source);
        _source->SetVolume(_volume);
    }
    return _segment.Renew();
}

Task<> PlayUnit::PlayLoop(Ref<SceneObject> owner, AssetHandle handle) {
    EnsureSource(owner);
    // Later music releases this handle and so cancels the wait below, which keeps an overtaken
    // request from starting.
    KeepMusic(handle);
    co_await handle.Completion();
    if (!_source) co_return;
    // Placed after the wait, so a running segment plays on until the new clip is there.
    EndSegment();
    _source->SetLoop(true);
    _source->SetClip(handle.Get<AudioClip>());
    _source->Play();
    Hold(_pause);
}

Task<> PlayUnit::PlayOneShot(Ref<SceneObject> owner, AssetHandle handle, Complete complete) {
    EnsureSource(owner);
    CancellationToken token = _sounds.Token();
    // Quiet reports a cancellation as a value, so the code below still releases the handle and
    // calls back with false.
    bool stopped = (co_await Quiet(Attach(handle.Completion(), token))).Cancelled;
    if (!stopped) {
        auto clip = handle.Get<AudioClip>();
        if (!clip || !_source) co_return handle.Release();
        if (!Application::Paused().Value()) _source->PlayOneShot(clip, _volume);
        stopped = (co_await Quiet(Wait::RealSeconds(Milliseconds(*clip) / 1000.0, token))).Cancelled;
    }
    handle.Release();
    if (complete) complete(!stopped);
}

Task<> PlayUnit::PlaySegment(Ref<SceneObject> owner, AssetHandle handle, Complete complete, Segment segment) {
    KeepMusic(handle);
    co_await handle.Completion();
    // Releases the handle however the task ends, also when the inner call is cancelled.
    Subscription releasing([handle] { handle.Release(); });
    if (auto clip = handle.Get<AudioClip>())
        co_await PlaySegment(owner, clip, std::move(complete), segment);
    else
        Log::Error("AudioManager", "PlaySegment not find AudioClip:" + handle.Address());
}

Task<> PlayUnit::PlaySegment(Ref<SceneObject> owner, Held<AudioClip> clip, Complete complete, Segment segment) {
    if (!clip) {
        Log::Error("AudioManager", "PlaySegment clip is null!");
        if (complete) complete(true);
        co_return;
    }
    EnsureSource(owner);
    DropLoadingMusic();
    CancellationToken token = EndSegment();
    _sounds.Renew();
    // If renewing _sounds runs a callback that stops the unit or starts another segment, this
    // token is cancelled and the source is left to the newer request.
    token.ThrowIfCancelled();

    auto [start, end, fadeIn, fadeOut] = FitInto(segment, Milliseconds(*clip));
    _source->SetClip(clip);
    _source->SetLoop(false);
    if (fadeIn > 0) Tweens::Volume(_source, _volume, fadeIn / 1000.0).From(0).SetEase(Ease::Linear);
    _source->Stop();
    _source->SetPosition(start / 1000.0);
    _source->Play();
    Hold(false);

    co_await Reach(end - fadeOut, token);
    if (fadeOut > 0) {
        Tweens::Volume(_source, 0, fadeOut / 1000.0).SetEase(Ease::Linear);
        co_await Reach(end, token);
    }
    // Stopping precedes EndSegment, so the restored volume is not heard; complete comes last
    // because it may start the next segment, which EndSegment would end.
    _source->Stop();
    EndSegment();
    if (complete) complete(true);
}

// Follows the position instead of a timer, so time spent paused in the background does not count.
Task<> PlayUnit::Reach(int milliseconds, CancellationToken token) {
    Ref<AudioSource> source = _source;
    co_await Wait::Until([=] { return !source || source->Position() >= milliseconds / 1000.0; }, token);
    // The source was destroyed; throwing keeps the caller from using it and from calling back.
    if (!source) throw CancelledError();
}

} // namespace Orbel::Kit::OstrelSupport
