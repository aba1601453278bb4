/*
 * Tracks the newest message number of the fight, passes the expected order on to the message
 * service and reports shown events to the server. Handled messages raise MessageNoted, and so does
 * a jump ahead by snapshot. The final message is stored by NoteGameOver, and WaitForGameOver polls
 * for it.
 */
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "engine/tasks/Wait.h"
#include "kit/bridge/im/TIMTBSProcessService.h"

namespace Zorvik {

Held<FightMessageModel> FightMessageModel::Ins() { return Fight::Model<FightMessageModel>(); }

void FightMessageModel::NoteMessage(int msgSeq) {
    _newestMsgSeq = msgSeq;
    MessageNoted();
}

void FightMessageModel::ReportShown(std::string callbackParams) {
    if (callbackParams.empty() || callbackParams == _reportedShow) return;
    // Noted before the command starts, so that a repeated call meanwhile is dropped.
    _reportedShow = callbackParams;
    Forget(Fight::Command<EventCallbackCommand>()->Execute(callbackParams));
}

void FightMessageModel::ExpectMessagesAfter(int msgSeq) {
    // Compares the old number with the new while replacing it: from 5 to 8 is news, from 8 to 5 or
    // 8 to 8 is not.
    bool hasNews = std::exchange(_newestMsgSeq, msgSeq) < msgSeq;
    Game::Service<TIMTBSProcessService>()->SetCurrentId(std::to_string(ZorvikFightModel::Ins()->RoomId()), msgSeq);
    if (hasNews) MessageNoted();
}

void FightMessageModel::ExpectNextMessageBy(int msgSeq, int64_t stampMs) {
    Game::Service<TIMTBSProcessService>()->SetNextTimeout(msgSeq, stampMs, GraceMs);
}

Task<bool> FightMessageModel::WaitForGameOver(CancellationToken token) {
    constexpr double Patience = 10;
    // A fight that is being entered again has nothing to show of its end.
    if (ZorvikFightModel::Ins()->PlayId().empty()) co_return false;
    // The same limit is handed to the loading display and ends the wait below after 10 real
    // seconds, with false if no last message has come.
    auto limit = Wait::RealSeconds(Patience, token);
    LoadingHold loading(&limit);
    co_await Wait::Until([this, limit] { return _gameOverInfo || limit.Finished(); }, token);
    co_return _gameOverInfo.has_value();
}

} // namespace Zorvik
