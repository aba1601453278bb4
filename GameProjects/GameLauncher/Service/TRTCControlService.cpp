/*
 * Keeps the audios by url and turns wishes about a url, a type or everything that plays into calls
 * by id on the voice service. PlayAudio enters a numbered play in the url's entry and waits until
 * the host has answered or Stop has taken that play out. Background music is held in _nowBgm, one
 * at a time, and is silent unless the host's music service reports that it is playing. When the
 * voice room goes idle, everything playing is stopped and the loops are started again.
 */
#include "GameLauncher/Service/TRTCControlService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "engine/io/Url.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"

namespace GameLauncher {
namespace {

// A "file" url counts as none here, so OnEnded keeps its entry, and with it the id, for the next
// play.
bool IsUrl(const std::string& text) {
    auto url = Url::Parse(text);
    return url && url->scheme != "file";
}

} // namespace

void TRTCControlService::OnStart() {
    _localAudioConfig = AudioConfig::Load();
    _trtcService = Context()->GetService<TRTCService>();
    Keep(_trtcService->Status().SubscribeChanges([this](ERoomStatus status) {
        if (status == ERoomStatus::Idle) OnRoomIdle();
    }));
    _hostMusic = Launcher::Service<HostMusicService>();
    Keep(_hostMusic->IsPlaying().SubscribeChanges([this](bool) {
        if (auto music = _nowBgm.empty() ? nullptr : Playing(_nowBgm)) PauseOrResume(*music);
    }));
    CheckConfig();
}

// Nothing is stopped here: the host's player goes with the TRTCService.
void TRTCControlService::OnDestroy() {
    for (auto& [type, data] : _types) data.change.Kill();
    _userVolumeChange.Kill();
    _audios.clear();
    _types.clear();
    _userVolumes.clear();
    _localAudioConfig = {};
    _nowBgm.clear();
    _onStopLocalAudio.Clear();
}

// Gives 0 if nothing had to be started: the url is empty, or this background music already plays
// and is resumed. It gives -1 if the play throws or is stopped before the host has answered,
// otherwise the host's result.
Task<int> TRTCControlService::PlayAudio(std::string url, std::string type, PlayOptions options,
                                        CancellationToken token) {
    if (url.empty()) {
        Log::Warning(this, "PlayAudio url is null or empty!");
        co_return 0;
    }
    CheckType(type);
    auto audio = Track(url, type);
    if (audio->IsBgm()) {
        // Starting "b" while "a" plays stops "a"; starting "a" again goes on to the resume below.
        if (!_nowBgm.empty() && _nowBgm != url) StopAudio(_nowBgm);
        if (audio->IsPlay()) {
            SetPaused(*audio, false);
            co_return 0;
        }
        _nowBgm = url;
    }

    audio->isPaused = false;
    audio->options = options;
    audio->token = token;
    auto play = ++_lastPlay;
    // Linked, so that Stop can cancel this play without touching the caller's token.
    audio->plays[play] = CancellationSource::Linked({token});
    Subscription ending([&] {
        // erase finds nothing if Stop has already taken the play out, so OnEnded does not run a
        // second time. With overlapping plays of one url, the entry stays until the last has
        // ended.
        if (audio->plays.erase(play) && !audio->IsPlay()) OnEnded(*audio);
    });
    try {
        co_return co_await Play(audio, play);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return -1;
    }
}

Held<TRTCControlService::AudioData> TRTCControlService::Track(const std::string& url, const std::string& type) {
    // A known url keeps its id, while its type is replaced by the latest one.
    auto& audio = _audios[url];
    if (!audio) audio = std::make_shared<AudioData>(AudioData{.aid = _nowAudioId++, .url = url});
    audio->type = type;
    return audio;
}

Task<int> TRTCControlService::Play(Held<AudioData> audio, int64_t play) {
    auto isStopped = [audio, play] { return !audio->plays.contains(play); };
    auto token = audio->plays.at(play).Token();
    int volume = _types[audio->type].HeardVolume();
    auto playing = _trtcService->StartPlayAudio(audio->url, audio->aid, volume, audio->options, token);
    // A new play does not know of the silence, so background music is paused right after its start
    // if the host's music is not playing.
    if (IsSilent(*audio)) PauseOrResume(*audio);
    // Waits under the service's token instead of the play's, which Stop cancels: a stopped play
    // must still get to its result.
    auto noticed = Wait::Until([=] { return playing.Finished() || isStopped(); }, Token());
    co_await Wait::Any({playing, noticed});
    // A host may answer inside the call that stops: the caller's code must not run in the middle of that.
    if (isStopped()) co_await noticed;
    co_return playing.Finished() ? playing.Result() : -1;
}

// The plays are emptied before the host is called, so an answer from inside that call finds them
// stopped. The entry is held by value, because OnEnded may remove it from the map.
void TRTCControlService::Stop(Held<AudioData> audio) {
    // The id may go to another play, which the tokens of these must not stop.
    for (auto& [play, link] : std::exchange(audio->plays, {})) link.Dispose();
    OnEnded(*audio);
    _trtcService->StopPlayAudio(audio->aid);
}

void TRTCControlService::OnEnded(const AudioData& audio) {
    if (_nowBgm == audio.url) _nowBgm.clear();
    if (IsUrl(audio.url)) _audios.Remove(audio.url);
}

void TRTCControlService::OnRoomIdle() {
    for (auto& audio : AllPlaying()) {
        Stop(audio);
        if (!audio->IsLoop()) continue;
        // Saved because PlayAudio sets isPaused back to false; the loop is paused again once it
        // has restarted.
        bool isPaused = audio->isPaused;
        Forget(PlayAudio(audio->url, audio->type, audio->options, audio->token));
        if (isPaused) PauseAudio(audio->url);
    }
}

Held<TRTCControlService::AudioData> TRTCControlService::Playing(const std::string& url) const {
    if (url.empty()) Log::Warning(this, "getAudioData url is null or empty!");
    auto audio = _audios.ValueOr(url);
    return audio && audio->IsPlay() ? audio : nullptr;
}

// Returns a list of its own, so callers may stop audios, and thereby change the map, while going
// through it.
std::vector<Held<TRTCControlService::AudioData>> TRTCControlService::AllPlaying() const {
    auto all = _audios.Values();
    std::erase_if(all, [](auto& audio) { return !audio->IsPlay(); });
    return all;
}

bool TRTCControlService::CheckType(const std::string& type) const {
    if (type.empty()) Log::Warning(this, "checkTypeValid audioType is null or empty!");
    return !type.empty();
}

void TRTCControlService::StopAudio(const std::string& url) {
    if (auto audio = Playing(url)) Stop(audio);
}

void TRTCControlService::PauseAudio(const std::string& url) {
    if (auto audio = Playing(url)) SetPaused(*audio, true);
}

void TRTCControlService::ResumeAudio(const std::string& url) {
    if (auto audio = Playing(url)) SetPaused(*audio, false);
}

void TRTCControlService::SetPaused(AudioData& audio, bool isPaused) {
    audio.isPaused = isPaused;
    PauseOrResume(audio);
}

// The two reasons are kept apart: music paused by a caller stays paused when the host's music
// starts, and resuming it does not make it heard while that is off.
bool TRTCControlService::IsSilent(const AudioData& audio) const {
    return audio.isPaused || (audio.IsBgm() && !_hostMusic->IsPlaying().Value());
}

void TRTCControlService::PauseOrResume(const AudioData& audio) {
    IsSilent(audio) ? _trtcService->PauseAudio(audio.aid) : _trtcService->ResumeAudio(audio.aid);
}

void TRTCControlService::StopAudioByType(const std::string& type) {
    if (!CheckType(type)) return;
    for (auto& audio : AllPlaying())
        if (audio->type == type) Stop(audio);
}

void TRTCControlService::StopAllAudio() {
    for (auto& audio : AllPlaying()) Stop(audio);
}

void TRTCControlService::PauseAllAudio() {
    for (auto& audio : AllPlaying()) SetPaused(*audio, true);
}

void TRTCControlService::ResumeAllAudio() {
    for (auto& audio : AllPlaying()) SetPaused(*audio, false);
}

void TRTCControlService::PauseBgm() {
    // Having no background music is normal, and without this check Playing would log a warning
    // about the empty url.
    if (!_nowBgm.empty()) PauseAudio(_nowBgm);
}

void TRTCControlService::ResumeBgm() {
    if (!_nowBgm.empty()) ResumeAudio(_nowBgm);
}

} // namespace GameLauncher
