/*
 * Puts numbered events back in order. PushMessage drops what is behind the expected number and
 * stores the rest; the expected event sets off a run through the cache, while an early one stamps
 * the numbers missing before it. A repeating check reports stamps that have grown too old. Cache,
 * stamps and check all hang on the expected number, and are dropped together when it is set from
 * outside.
 */
#include "Tovrin/Scripts/FightContext/OrderedMessageProcessor.h"
#include "engine/core/Format.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "foundation/Log.h"

namespace Tovrin {

namespace {
constexpr double GapCheckSeconds = 0.1;
// One gap is enough for a resync, so a wild number need not cost a timer for each that it skips.
constexpr size_t MaxGapTimers = 100;
} // namespace

void OrderedMessageProcessor::Init(int expectedNum, Handler onMessageProcessed, std::function<void()> onErrorOccurred,
                                   double gapTimeoutSeconds) {
    _gapTimeoutSeconds = gapTimeoutSeconds;
    _onMessageProcessed = std::move(onMessageProcessed);
    _onErrorOccurred = std::move(onErrorOccurred);
    SetExpectedSeqNum(expectedNum);
}

void OrderedMessageProcessor::PushMessage(int curSeqNum, const IM_EventsData& message) {
    if (curSeqNum < _expectedSeqNum) return;
    _messageCache[curSeqNum] = message;
    // It has arrived, so the check must not report it while it waits behind another gap.
    _gapTimers.erase(curSeqNum);
    if (curSeqNum == _expectedSeqNum)
        CheckCache();
    else
        CheckAndStartGapTimer(curSeqNum);
}

void OrderedMessageProcessor::ProcessMessage(const IM_EventsData& message) const {
    if (_onMessageProcessed) _onMessageProcessed(message);
}

void OrderedMessageProcessor::SetExpectedSeqNum(int64_t expectedNum) {
    _messageCache.clear();
    _gapTimers.clear();
    _timeoutCheck.Dispose();
    _expectedSeqNum = expectedNum;
}

void OrderedMessageProcessor::ForceTimeoutCheck() {
    // Only backdates the stamps: the reports come from the timer's next run, not from inside this
    // call.
    for (auto& [number, since] : _gapTimers) since = frame.RealTime() - 1 - _gapTimeoutSeconds;
}

std::string OrderedMessageProcessor::GetStatus() const {
    return Format("期望序号: {0}, 缓存数量: {1}, 间隔数量: {2}", _expectedSeqNum, int(_messageCache.size()),
                  int(_gapTimers.size()));
}

void OrderedMessageProcessor::CheckCache() {
    // A handler may end the battle that owns this.
    auto self = Self();
    // The event is out of the cache and the number has moved on before the handler runs, so a
    // handler may push or reset, and one that throws does not get the event again.
    while (auto next = _messageCache.extract(_expectedSeqNum)) {
        ++_expectedSeqNum;
        ProcessMessage(next.mapped());
    }
}

void OrderedMessageProcessor::CheckAndStartGapTimer(int arrived) {
    // With 4 expected and 6 arriving, 4 and 5 are stamped. A number already stamped keeps its
    // earlier time.
    for (int64_t number = _expectedSeqNum; number < arrived && _gapTimers.size() < MaxGapTimers; ++number)
        if (!_messageCache.contains(number)) _gapTimers.try_emplace(number, frame.RealTime());
    if (!_timeoutCheck) _timeoutCheck = Timer::Every(GapCheckSeconds, [this] { Self()->CheckTimeouts(); }, Clock::Real);
}

void OrderedMessageProcessor::CheckTimeouts() {
    // Walks a copy, for the error handler may reset the processor. The erase then finds nothing,
    // and the rest is skipped.
    for (auto [number, since] : std::map(_gapTimers)) {
        if (frame.RealTime() - since < _gapTimeoutSeconds || !_gapTimers.erase(number)) continue;
        Log::ErrorWithLastInfo(
            Format("<color=red>消息序号间隔超时: 缺失序号={0}, 期望={1}</color>", number, _expectedSeqNum));
        if (_onErrorOccurred) _onErrorOccurred();
    }
    if (_gapTimers.empty()) _timeoutCheck.Dispose();
}

} // namespace Tovrin
