#pragma once
#include "engine/core/Subscription.h"
#include "engine/core/TypeRegistry.h"
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/im/TIMProcessErrorCommand.h"
#include <map>
#include <typeindex>

namespace Kesto::Kit::TIM {

// Runs the messages of a turn-based fight strictly by their numbers: early ones wait, repeated ones are dropped.
// Trouble goes to the game's error commands; this never asks the server for anything itself. Deadlines are stamps of
// TimeHelper::TimestampMs, looked at once a second of scaled time. Commands may call any of this while they run.
class TIMTBSProcessService : public BaseService, public ITIMMessageProcessor {
public:
    void OnStart() override;
    void OnDestroy() override;

    // Dotted paths into a message's content: "baseInfo.roomId", "baseInfo.msgSeq".
    void Register(std::string_view playIdFieldName, std::string_view msgIdFieldName);
    // Where a message may say how many milliseconds may pass until the next one.
    void SetNextTimeoutFieldName(std::string_view fieldName);
    // How long an early message waits for its gap to be filled; below 1, only until the next check.
    void SetBeforeTimeout(int timeoutMs) { _clientBeforeTimeoutMs = timeoutMs; }
    // Replaces the error commands with those that carry a TIMProcessErrorCommandAttribute; the first of a kind wins.
    // The message commands among the classes bring their NextTimeoutMs.
    void InjectCommands(const TypeList& types);

    // Expects msgId + 1 of this play next; with an empty play, no message is expected. A change, or any call during
    // a pause, forgets the waiting messages and the deadline, and ends the pause.
    void SetCurrentId(std::string playId, int msgId);
    // The deadline for the message after msgId, if that is still the current one. Running a message replaces the
    // deadline, so set it after that message's command has returned.
    void SetNextTimeout(int msgId, int64_t nextTimeoutStampMs, int64_t timeoutOffset);
    // Messages still run, but no deadline is watched and no error command runs.
    void SetPause() { _isPause = true; }

    void Process(Held<TIMCommand<>> command, const TIMServerMessage& message) override;

private:
    using FieldPath = std::vector<std::string>;

    struct Entry {
        Held<TIMCommand<>> command;
        TIMServerMessage message;
        int nextTimeoutMs = 0;
        // While it waits.
        int64_t arrival = 0;
        int64_t beforeTimeoutStampMs = 0;
    };

    std::optional<Json> ParseContent(const TIMServerMessage& message) const;
    std::optional<std::string> GetFieldValue(const Json& content, const FieldPath& path) const;
    int GetFieldValueAsInt(const Json& content, const FieldPath& path) const;
    bool CheckPlayId(const std::optional<Json>& content) const;
    int GetMsgId(const Json& content) const;
    int GetNextTimeoutMs(const Json& content, const TIMCommand<>& command) const;

    void RunInOrder(Entry entry);
    void CheckTimeout();
    void CheckBeforeTimeout();
    void RunErrorCommand(ETIMProcessErrorType type, Held<TIMCommand<>> command, const TIMServerMessage* message);

    FieldPath _playIdPath, _msgIdPath, _nextTimeoutPath;
    int _clientBeforeTimeoutMs = -1;
    std::map<ETIMProcessErrorType, const TypeInfo*> _errorCommands;
    std::map<std::type_index, int> _nextTimeoutsMs;
    Subscription _timer;

    std::string _currentPlayId;
    int _currentMsgId = 0;
    // By message id; a repeated message has an entry of its own.
    std::multimap<int64_t, Entry> _waiting;
    int64_t _arrivals = 0;
    std::optional<TIMServerMessage> _lastMessage;
    // Negative for none.
    int64_t _nextTimeoutStampMs = -1;
    bool _isPause = false;
};

} // namespace Kesto::Kit::TIM
