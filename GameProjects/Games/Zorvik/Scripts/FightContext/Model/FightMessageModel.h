#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "engine/tasks/Cancellation.h"
#include "framework/mvs/ContextItem.h"

namespace Zorvik {

// How far the fight has got in the server's ordered messages, and what it tells the server of them.
class FightMessageModel : public BaseModel {
public:
    // The running fight's; empty outside one.
    static Held<FightMessageModel> Ins();

    // How long after the end of a phase, or of a pause, the next message may take.
    static constexpr int64_t GraceMs = 5000;

    // The newest that has been handled, shown or not.
    int NewestMsgSeq() const { return _newestMsgSeq; }
    void NoteMessage(int msgSeq);
    // Also for messages that came as a snapshot.
    Event<> MessageNoted;
    // They go on after this one.
    void ExpectMessagesAfter(int msgSeq);
    // Unless the message after this one comes soon after that time, a snapshot is taken.
    void ExpectNextMessageBy(int msgSeq, int64_t stampMs);

    // The last message, from its arrival on.
    const std::optional<IM_GameOverInfo>& GameOverInfo() const { return _gameOverInfo; }
    void NoteGameOver(IM_GameOverInfo info) { _gameOverInfo = std::move(info); }
    // For when the server says that the fight is over: its last message may still be on its way. Whether it has come.
    Task<bool> WaitForGameOver(CancellationToken token);

    // Tells a server that waits for it that the event has been shown: once, though a snapshot may show it again.
    void ReportShown(std::string callbackParams);

private:
    int _newestMsgSeq = 0;
    std::optional<IM_GameOverInfo> _gameOverInfo;
    std::string _reportedShow;
};

} // namespace Zorvik
