#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/GameEventMessages.h"
#include "engine/core/Shared.h"
#include "engine/core/Subscription.h"
#include <functional>
#include <map>

namespace Tovrin {

// Hands game events on in the order of their numbers. Early ones wait, repeats are dropped, and a number that stays
// missing is reported, once.
class OrderedMessageProcessor : public Shared {
public:
    using Handler = std::function<void(const IM_EventsData&)>;

    void Init(int expectedNum, Handler onMessageProcessed, std::function<void()> onErrorOccurred,
              double gapTimeoutSeconds);
    // The handler runs inside the call for all whose turn has come. Its error reaches the caller.
    void PushMessage(int curSeqNum, const IM_EventsData& message);
    // Out of turn.
    void ProcessMessage(const IM_EventsData& message) const;

    int64_t ExpectedSeqNum() const { return _expectedSeqNum; }
    // Forgets the waiting events and the gaps.
    void SetExpectedSeqNum(int64_t expectedNum);
    void Reset() { SetExpectedSeqNum(1); }
    // Has the next check give up on every gap.
    void ForceTimeoutCheck();
    std::string GetStatus() const;

private:
    void CheckCache();
    void CheckAndStartGapTimer(int arrived);
    void CheckTimeouts();

    // After a message with the highest number there is, this is one more.
    int64_t _expectedSeqNum = 1;
    double _gapTimeoutSeconds = 1;
    std::map<int64_t, IM_EventsData> _messageCache;
    // The real time since which each number has been missed.
    std::map<int64_t, double> _gapTimers;
    Subscription _timeoutCheck;
    Handler _onMessageProcessed;
    std::function<void()> _onErrorOccurred;
};

} // namespace Tovrin
