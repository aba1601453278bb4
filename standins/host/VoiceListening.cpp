/*
 * Plays the part of song recognition and pitch scoring for the game, with at most one pass of each
 * at a time. The constructor registers the four methods that the game calls. A start stores its
 * pass and raises an event; a stop takes the pass out, asks `recognise` or `score` for the result,
 * tells the game through the voice plug-in and raises `stopped`. During a recognition a timer also
 * asks for results on the way.
 */
#include "standins/host/VoiceListening.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "standins/host/HostApp.h"
#include <cmath>

namespace StandIns {
namespace {

// Rounded to the nearest: 1.2346 seconds give 1235.
int64_t MillisecondsSince(double time) { return std::llround((frame.RealTime() - time) * 1000); }

} // namespace

VoiceListening::VoiceListening(HostApp& host, HostMethods& methods) : _host(host) {
    methods.Add("startAcrRecognition", this, &VoiceListening::StartRecognition);
    methods.Add("stopAcrRecognition", this, &VoiceListening::StopRecognition);
    methods.Add("startMidiRecognition", this, &VoiceListening::StartScoring);
    methods.Add("stopMidiRecognition", this, &VoiceListening::StopScoring);
}

void VoiceListening::Abandon() {
    _interval.Dispose();
    _recognition.reset();
    _scoring.reset();
    // Raised even when nothing was under way, unlike in the two stops.
    stopped();
}

void VoiceListening::StartRecognition(std::string roomId, std::string playId, int pipelineId, int singerTurn,
                                      std::string target, int64_t intervalMs, bool uploads) {
    // A start during a pass replaces it, and no result is told for the old one.
    _recognition = {std::move(roomId), std::move(playId), pipelineId, singerTurn, std::move(target), frame.RealTime()};
    _uploads = uploads;
    auto listen = [this] {
        // The pass is read unchecked, because StopRecognition and Abandon dispose of the timer
        // whenever they clear it.
        if (auto humming = recognise(*_recognition)) Report(*humming);
    };
    // 250 gives 0.25 seconds; zero or less gives one second.
    _interval = Timer::Every(intervalMs > 0 ? intervalMs / 1000.0 : 1, listen, Clock::Real);
    recognitionStarted(*_recognition);
}

void VoiceListening::Report(const std::string& humming) {
    // value() throws when no pass is under way.
    auto& pass = _recognition.value();
    _host.voice.Tell("onRealtimeDetect",
                     {pass.roomId, pass.playId, pass.pipelineId, pass.singerTurn, pass.target,
                      MillisecondsSince(pass.startTime), humming},
                     "startAcrRecognition");
}

void VoiceListening::StopRecognition() {
    // Taken out before anything is told, so a second stop returns silently and listeners to
    // `stopped` find no pass.
    auto pass = std::exchange(_recognition, std::nullopt);
    if (!pass) return;
    _interval.Dispose();
    // Unlike at an interval, no result does not mean silence here: the game is told of the stop
    // with an empty text.
    auto humming = recognise(*pass).value_or("");
    _host.voice.Tell("onSingingSingerWorksStopped",
                     {_uploads, Recording("recognition"), humming, pass->roomId, pass->playId, pass->pipelineId,
                      int(_host.settings.user.userId), pass->singerTurn, MillisecondsSince(pass->startTime), humming},
                     "stopAcrRecognition");
    stopped();
}

void VoiceListening::StartScoring(int snippetId, std::string midi, bool) {
    _scoring = {snippetId, std::move(midi), frame.RealTime()};
    _host.voice.Tell("onMidiScoreStarted", {}, "startMidiRecognition");
    // Follows at once, as nothing has to warm up; the score itself is asked for only at the stop.
    _host.voice.Tell("onMidiScoreDetecting", {}, "startMidiRecognition");
    scoringStarted(*_scoring);
}

void VoiceListening::StopScoring() {
    auto scoring = std::exchange(_scoring, std::nullopt);
    if (!scoring) return;
    auto [points, humming] = score(*scoring);
    // Snippet 7 is written to recordings/snippet-7.wav, and scoring it again uses the same path.
    auto recording = Recording(Format("snippet-{}", scoring->snippetId));
    _host.voice.Tell("onMidiScoreStopped", {scoring->snippetId, recording, points, humming}, "stopMidiRecognition");
    stopped();
}

// The empty text when the disk takes nothing.
std::string VoiceListening::Recording(const std::string& name) const {
    constexpr int SampleRate = 8000;
    try {
        auto path = Format("{}/recordings/{}.wav", _host.common.TempFolder(), name);
        // 8000 zero samples in one channel at 8000 a second make one second of silence.
        Files::Write(path, AudioClip(std::vector<int16_t>(SampleRate), 1, SampleRate).Encode(AudioFormat::Wav));
        return path;
    } catch (const FileError&) {
        // A failed write costs only the path; the caller still tells the game its result.
        return {};
    }
}

} // namespace StandIns
