/*
 * Puts the numbered messages of one play in order. Process reads play and number from the content,
 * then drops the message, runs it through RunInOrder, or keeps it in the waiting list. Meanwhile a
 * timer calls CheckTimeout, which reports an overdue next message or a gap that stayed open too
 * long through RunErrorCommand. Both paths share the current number, the waiting list and the
 * deadline. Register and SetCurrentId have to come before the first message, or it ends as a
 * RoundError.
 */
#include "kit/bridge/im/TIMTBSProcessService.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/tasks/Timer.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include "framework/mvs/BaseContext.h"

namespace Kesto::Kit::TIM {

using enum ETIMProcessErrorType;

namespace {

// Empty segments are dropped: "a..b" gives a and b, and an empty text gives an empty path, which
// GetFieldValue treats as not set.
std::vector<std::string> SplitPath(std::string_view path) {
    auto segments = Split(path, '.');
    std::erase(segments, "");
    return segments;
}

} // namespace

void TIMTBSProcessService::OnStart() {
    _timer = Timer::Every(1, [this] { Self()->CheckTimeout(); });
}

void TIMTBSProcessService::OnDestroy() {
    _timer.Dispose();
    _errorCommands.clear();
    _waiting.clear();
    _lastMessage.reset();
    _currentPlayId.clear();
    _currentMsgId = 0;
}

void TIMTBSProcessService::Register(std::string_view playIdFieldName, std::string_view msgIdFieldName) {
    _playIdPath = SplitPath(playIdFieldName);
    _msgIdPath = SplitPath(msgIdFieldName);
}

void TIMTBSProcessService::SetNextTimeoutFieldName(std::string_view fieldName) {
    _nextTimeoutPath = SplitPath(fieldName);
}

void TIMTBSProcessService::InjectCommands(const TypeList& types) {
    _errorCommands.clear();
    _nextTimeoutsMs.clear();
    for (auto& declared : types) {
        if (auto* route = declared.Find<TIMCommandAttribute>())
            _nextTimeoutsMs.emplace(declared.type->native, route->NextTimeoutMs);
        auto* attribute = declared.Find<TIMProcessErrorCommandAttribute>();
        if (!attribute || !declared.type->DerivesFrom<TIMProcessErrorCommand>()) continue;
        if (!_errorCommands.try_emplace(attribute->ErrorType, declared.type).second) {
            Log::Warning(this, "Duplicate error command for type:", attribute->ErrorType, "ignoring",
                         declared.type->FullName());
        }
    }
}

void TIMTBSProcessService::SetCurrentId(std::string playId, int msgId) {
    // Repeating the current position outside a pause changes nothing, so waiting messages and a
    // running deadline survive it.
    if (playId == _currentPlayId && msgId == _currentMsgId && !_isPause) return;
    _currentPlayId = std::move(playId);
    _currentMsgId = msgId;
    _waiting.clear();
    _lastMessage.reset();
    _nextTimeoutStampMs = -1;
    _isPause = false;
}

void TIMTBSProcessService::SetNextTimeout(int msgId, int64_t nextTimeoutStampMs, int64_t timeoutOffset) {
    if (msgId == _currentMsgId)
        _nextTimeoutStampMs =
            TimeHelper::TimestampMs() + TimeHelper::MillisecondsUntil(nextTimeoutStampMs) + timeoutOffset;
    else
        Log::Warning(this, "SetNextTimeout msgId:", msgId, "not equal current:", _currentMsgId, "!");
}

void TIMTBSProcessService::Process(Held<TIMCommand<>> command, const TIMServerMessage& message) {
    auto content = ParseContent(message);
    if (!CheckPlayId(content)) return RunErrorCommand(RoundError, command, &message);

    int msgId = GetMsgId(*content);
    // With 5 as the current number, 5 and below are dropped, 6 runs at once and 8 waits. A number
    // that cannot be read is -1 and is dropped here as long as the current one is not negative.
    if (msgId <= _currentMsgId) {
        Log::Warning(this, "Process msgId", msgId, " less than current msgId", _currentMsgId, WriteJson(message));
        return;
    }
    Entry entry{command, message, GetNextTimeoutMs(*content, *command)};
    if (msgId == _currentMsgId + 1) return RunInOrder(std::move(entry));

    entry.arrival = ++_arrivals;
    // Without a waiting time the stamp stays 0, so the next check already counts the entry as
    // expired.
    if (_clientBeforeTimeoutMs >= 1) entry.beforeTimeoutStampMs = TimeHelper::TimestampMs() + _clientBeforeTimeoutMs;
    _waiting.emplace(msgId, std::move(entry));
}

std::optional<Json> TIMTBSProcessService::ParseContent(const TIMServerMessage& message) const {
    if (message.content.empty()) {
        Log::Error(this, "getPlayId: imMsg or content is null");
        return std::nullopt;
    }
    try {
        return Json::Parse(message.content);
    } catch (const JsonError& error) {
        Log::Error(this, "GetFieldValue failed:", Join(_playIdPath, "."), error.what());
        return std::nullopt;
    }
}

std::optional<std::string> TIMTBSProcessService::GetFieldValue(const Json& content, const FieldPath& path) const {
    if (path.empty()) return std::nullopt;
    const Json* value = &content;
    for (auto& key : path) {
        // A value in the middle of the path that holds no fields is logged, as with
        // "baseInfo.roomId" when baseInfo is a number. A key that is merely absent gives nothing,
        // without a log line.
        if (!value->IsObject()) {
            Log::Error(this, "GetFieldValue failed:", Join(path, "."), Format("no object holds \"{}\"", key));
            return std::nullopt;
        }
        value = value->Members().Find(key);
        if (!value) return std::nullopt;
    }
    return value->AsText();
}

int TIMTBSProcessService::GetFieldValueAsInt(const Json& content, const FieldPath& path) const {
    return ParseInt(GetFieldValue(content, path).value_or("")).value_or(-1);
}

bool TIMTBSProcessService::CheckPlayId(const std::optional<Json>& content) const {
    if (_currentPlayId.empty()) {
        Log::Warning(this, "checkPlayId: No current playId set");
        return false;
    }
    if (_playIdPath.empty()) Log::Error(this, "getPlayId: playIdFieldName not registered");
    auto playId = content ? GetFieldValue(*content, _playIdPath) : std::nullopt;
    if (!playId) Log::Error(this, "checkPlayId failed to get playId from message");
    // Compared as text, so a room id sent as the number 77 matches the play "77". A missing id
    // equals no play.
    return playId == _currentPlayId;
}

int TIMTBSProcessService::GetMsgId(const Json& content) const {
    if (_msgIdPath.empty()) Log::Error(this, "getMsgId: msgIdFieldName not registered");
    return GetFieldValueAsInt(content, _msgIdPath);
}

int TIMTBSProcessService::GetNextTimeoutMs(const Json& content, const TIMCommand<>& command) const {
    // A time in the message itself goes before the one declared for its command class; values
    // below 1 count as none.
    if (int own = GetFieldValueAsInt(content, _nextTimeoutPath); own >= 1) return own;
    auto declared = _nextTimeoutsMs.find(typeid(command));
    return declared == _nextTimeoutsMs.end() ? 0 : declared->second;
}

// Runs the next message, and after it all that have only waited for it.
void TIMTBSProcessService::RunInOrder(Entry entry) {
    while (true) {
        // Counted before the command runs, so a repeat that arrives meanwhile is dropped, and a
        // SetCurrentId made by the command is not overwritten afterwards.
        ++_currentMsgId;
        _lastMessage = entry.message;
        if (!Guard([&] { entry.command->Execute(entry.message); }))
            return RunErrorCommand(ExecuteError, entry.command, &entry.message);
        _nextTimeoutStampMs = entry.nextTimeoutMs >= 1 ? TimeHelper::TimestampMs() + entry.nextTimeoutMs : -1;

        // Looked up afresh after each command, which may have moved the number or emptied the
        // list. If 6 arrives while 7, 7 and 9 wait, 6 and one 7 run; the other 7 is left for
        // CheckBeforeTimeout to remove, and 9 waits for 8. The wider type keeps the addition from
        // overflowing.
        auto [next, end] = _waiting.equal_range(int64_t(_currentMsgId) + 1);
        if (next == end) return;
        entry = std::move(_waiting.extract(next).mapped());
    }
}

void TIMTBSProcessService::CheckTimeout() {
    if (_isPause) return;
    if (_nextTimeoutStampMs >= 0 && TimeHelper::TimestampMs() >= _nextTimeoutStampMs) {
        // A copy, for the error command may call SetCurrentId, which resets the original while the
        // pointer is still in use.
        auto last = _lastMessage;
        RunErrorCommand(NextImTimeout, nullptr, last ? &*last : nullptr);
        _nextTimeoutStampMs = -1;
    }
    CheckBeforeTimeout();
}

void TIMTBSProcessService::CheckBeforeTimeout() {
    // The list is sorted by number, so outdated entries are all at its front.
    while (!_waiting.empty() && _waiting.begin()->first <= _currentMsgId) {
        auto stale = _waiting.extract(_waiting.begin());
        Log::Warning(this, "checkBeforeTimeout:  msgId = ", stale.key(), " less than _currentMsgId = ", _currentMsgId,
                     WriteJson(stale.mapped().message));
    }

    int64_t now = TimeHelper::TimestampMs();
    const Entry* newestExpired = nullptr;
    for (auto& [msgId, entry] : _waiting) {
        // Of several expired messages only the one that arrived last is reported, which need not
        // be the one with the highest number.
        if (now >= entry.beforeTimeoutStampMs && (!newestExpired || entry.arrival > newestExpired->arrival))
            newestExpired = &entry;
    }
    if (!newestExpired) return;
    // A copy, for the error command may empty the list.
    Entry reported = *newestExpired;
    RunErrorCommand(BeforeTimeout, reported.command, &reported.message);
    // Entries that have not expired go as well, so whatever followed the gap runs only if it
    // arrives again.
    _waiting.clear();
}

void TIMTBSProcessService::RunErrorCommand(ETIMProcessErrorType type, Held<TIMCommand<>> command,
                                           const TIMServerMessage* message) {
    if (_isPause) return Log::Warning(this, "processErrorCommand pause!");
    auto found = _errorCommands.find(type);
    if (found == _errorCommands.end())
        return Log::Warning(this, "processErrCommand: No error command registered for type:", type);
    if (!Context()) return Log::Error(this, "processErrCommand: Context is null");

    Guard([&] {
        Context()->GetCommand(*found->second).As<TIMProcessErrorCommand>()->Execute(type, command, message);
        Log::Warning(this, "processErrCommand: Executed error command for type:", type);
    });
}

} // namespace Kesto::Kit::TIM
