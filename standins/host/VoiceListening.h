#pragma once
#include "engine/core/Event.h"
#include "engine/interop/HostMethods.h"
#include "standins/StandInsModule.h"

namespace StandIns {

class HostApp;

// One pass of song recognition, as the game started it.
struct Recognition {
    std::string roomId, playId;
    int pipelineId = 0, singerTurn = 0;
    std::string target;
    // By the frame's real time.
    double startTime = 0;
};

struct Scoring {
    int snippetId = 0;
    std::string midi;
    double startTime = 0;
};

struct Score {
    int points = 0;
    std::string humming;
};

// The voice room's song recognition and pitch scoring. No microphone is listened to: the song pad or a test says what
// was sung, and the recordings are silent WAV files.
class VoiceListening {
public:
    VoiceListening(HostApp& host, HostMethods& methods);

    // Asked at each interval and at the stop; none means that nothing is reported at this interval.
    // At first every song is recognised as its target.
    std::function<std::optional<std::string>(const Recognition&)> recognise = [](auto& pass) { return pass.target; };
    // Asked at the stop.
    std::function<Score(const Scoring&)> score = [](auto&) { return Score{80}; };

    Event<const Recognition&> recognitionStarted;
    Event<const Scoring&> scoringStarted;
    // Either of the two, after its result.
    Event<> stopped;

    // Tells the game at once what has been recognised. Only during a pass.
    void Report(const std::string& humming);

    // What is under way.
    const std::optional<Recognition>& Recognising() const { return _recognition; }
    const std::optional<Scoring>& Scored() const { return _scoring; }
    // Ends both without a report.
    void Abandon();

private:
    void StartRecognition(std::string roomId, std::string playId, int pipelineId, int singerTurn, std::string target,
                          int64_t intervalMs, bool uploads);
    void StopRecognition();
    void StartScoring(int snippetId, std::string midi, bool);
    void StopScoring();
    std::string Recording(const std::string& name) const;

    HostApp& _host;
    std::optional<Recognition> _recognition;
    std::optional<Scoring> _scoring;
    bool _uploads = false;
    Subscription _interval;
};

} // namespace StandIns
