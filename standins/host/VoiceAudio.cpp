/*
 * Loads clips from files or the web and plays one at a time under each id. Play enters a Track at
 * once and starts its voice when the clip is there, so pause and volume can be set while it loads.
 * A track leaves the map before its onEnd runs, which keeps the end from being told twice and lets
 * onEnd start another sound. Clips are cached by source as tasks, so plays of one source can share
 * a load.
 */
#include "standins/host/VoiceAudio.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/core/Geometry.h"
#include "engine/io/Files.h"
#include "engine/io/Url.h"
#include "engine/tasks/Background.h"
#include "standins/host/HostRequests.h"

namespace StandIns {
namespace {

// Gives nothing for what cannot be played.
Task<Held<AudioClip>> Load(std::string source, CancellationToken token) {
    try {
        auto url = Url::Parse(source);
        if (!url || !url->IsWeb()) {
            // The path of a file URL is decoded; whatever else is not a web address is taken as a
            // path unchanged.
            auto path = url && url->scheme == "file" ? Url::Decode(url->path) : source;
            // A pipe or a device would never end.
            if (!Files::Exists(path)) throw Error("There is no such file");
            co_return co_await RunInBackground([path] { return AudioClip::Load(path); });
        }
        WebRequest request{.url = source, .stallSeconds = 30, .mostBytes = HostRequests::MostFileBytes};
        auto response = co_await Web::Send(std::move(request), token);
        if (!response.Ok()) throw Error(response.error);
        co_return co_await RunInBackground([bytes = std::move(response.body)] { return AudioClip::Decode(bytes); });
    } catch (const Error& error) {
        EngineLog::Warning(Format("The voice room cannot play {}: {}", source, error.what()));
        // Null stands for failure: Play turns it into Unplayable, and Clip loads the source anew
        // when next asked.
        co_return nullptr;
    }
}

Task<> WhenLoaded(Task<Held<AudioClip>> clip, CancellationToken token, std::function<void(Held<AudioClip>)> then) {
    then(co_await Attach(clip, token));
}

} // namespace

void VoiceAudio::Play(int id, const std::string& source, Playback playback, int volume, std::function<void()> onStart,
                      std::function<void(int)> onEnd) {
    // The end of one play may start another under this id.
    while (_tracks.contains(id)) Stop(id);
    // Entries of a map do not move when others come or go, so the pointer holds until this track
    // ends. The wait below uses the track's own token, which ~Track cancels.
    auto* track = &_tracks[id];
    track->source = source;
    track->onEnd = std::move(onEnd);
    SetVolume(id, volume);

    Forget(WhenLoaded(Clip(source), track->waiting.Token(), [=, this](Held<AudioClip> clip) {
        if (!clip) return End(id, Unplayable);
        track->voice.Play(clip, playback, [this, id](bool finished) { End(id, finished ? Finished : Stopped); });
        // A pause during loading was only noted in the track, and takes effect here.
        if (track->paused) track->voice.Pause();
        onStart();
    }));
}

void VoiceAudio::SetPaused(int id, bool paused) {
    auto found = _tracks.find(id);
    if (found == _tracks.end()) return;
    found->second.paused = paused;
    paused ? found->second.voice.Pause() : found->second.voice.Resume();
}

void VoiceAudio::SetVolume(int id, int volume) {
    auto found = _tracks.find(id);
    if (found == _tracks.end()) return;
    found->second.volume = volume;
    ApplyVolume(found->second);
}

void VoiceAudio::SetMuted(bool muted) {
    _muted = muted;
    for (auto& [id, track] : _tracks) ApplyVolume(track);
}

// 50 becomes 0.5 and 150 is held at 1. Muting leaves track.volume alone, so unmuting brings back
// the last volume set, even one set in silence.
void VoiceAudio::ApplyVolume(Track& track) const { track.voice.SetVolume(_muted ? 0 : Clamp01(track.volume / 100.f)); }

void VoiceAudio::StopAll() {
    // The map is emptied first, so a sound that an onEnd starts goes into the new map and is not
    // stopped by this loop.
    for (auto& [id, track] : std::exchange(_tracks, {})) track.onEnd(Stopped);
}

void VoiceAudio::Preload(const std::string& source) { Forget(Clip(source)); }

const Voice* VoiceAudio::Find(const std::string& source) const {
    for (auto& [id, track] : _tracks)
        if (track.source == source && track.voice.Active()) return &track.voice;
    return nullptr;
}

std::vector<std::string> VoiceAudio::Sources() const {
    std::vector<std::string> sources;
    for (auto& [id, track] : _tracks) sources.push_back(track.source);
    return sources;
}

Task<Held<AudioClip>> VoiceAudio::Clip(const std::string& source) {
    auto& clip = _clips[source];
    // Finished without a clip, whether by an exception or by null. A load still under way is not
    // failed, and is shared.
    bool failed = clip.Finished() && !(clip.Succeeded() && clip.Result());
    if (!clip || failed) clip = Load(source, _loading.Token());
    return clip;
}

void VoiceAudio::End(int id, int code) {
    auto found = _tracks.find(id);
    if (found == _tracks.end()) return;
    // Moved out first, because erasing destroys the track and the function with it.
    auto onEnd = std::move(found->second.onEnd);
    _tracks.erase(found);
    onEnd(code);
}

} // namespace StandIns
