#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "engine/tasks/Task.h"

namespace GameLauncher {
struct MidiResult;
}

namespace Zorvik {

// The own player's singing of one snippet, which the voice room scores. It reports one score at most, to the server
// or to the guide, and has its recording uploaded once, however late that comes.
class SingingTake : public Shared {
public:
    explicit SingingTake(const IM_StartSingInfo& turn);

    // Whether that record, in the fight as it stands, is of the same turn.
    bool IsOf(const IM_StartSingInfo& turn) const;
    void Start();
    // The host answers with the score. Harmless twice.
    void Stop();
    bool IsStopped() const { return _stopTime.has_value(); }
    // Real seconds since the start.
    double Age() const;

    bool IsScoreDue() const { return _isScoreDue; }
    // The host has not answered: the take counts for nothing.
    void TimeOut(float waitedSeconds);
    // The turn is over, and no score is reported any more.
    void Abandon() { _isScoreDue = false; }

private:
    static constexpr auto LogTag = "SingingMediator";

    Task<> OnResult(MidiResult result);
    void ReportScore(int score, const std::string& humming);
    Task<> Upload(MidiResult result);
    // 0 for a take that somebody else has stopped.
    int PassTimeMs() const;
    std::string ToString() const;

    int _roomId, _round, _snippetId, _cardId;
    int64_t _challengePlayerId;
    std::string _playId, _midi;
    bool _isNewGuide, _isScoreDue = true;
    // The host may answer twice.
    bool _hasResult = false;
    double _startTime = 0;
    std::optional<double> _stopTime;
};

} // namespace Zorvik
