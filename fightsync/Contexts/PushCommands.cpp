/*
 * Passes the game's frames on to the queue of RemoteModel, after asking FightModel whether the
 * fight is still open. A completed fight gives no queue, and the command then answers FightOver
 * itself.
 */
#include "fightsync/Contexts/PushCommands.h"
#include "fightsync/Contexts/FightModel.h"
#include "foundation/Log.h"

namespace Orbel::Kit::TBSFight::Contexts {

namespace {

// Absent, with an error in the log, once the fight has completed.
Held<RemoteModel> OpenQueue(const ICommand& command) {
    // Without a processor IsCompleted is false, so frames pushed before StartCommand reach the
    // queue too.
    if (!command.Context()->GetModel<FightModel>()->IsCompleted()) return command.Context()->GetModel<RemoteModel>();
    Log::Error(FightLogTag, TypeName(typeid(command)), "状态无法再添加数据");
    return nullptr;
}

} // namespace

int PushRemoteCommand::ExecuteCore(int num, int code, RawData rawData, bool isIgnoreOutofQueue) {
    auto queue = OpenQueue(*this);
    return queue ? queue->PushRemoteData(num, code, std::move(rawData), isIgnoreOutofQueue) : PushResult::FightOver;
}

int PushRemoteOverCommand::ExecuteCore(int num, int code, RawData rawData) {
    auto queue = OpenQueue(*this);
    return queue ? queue->PushRemoteOverData(num, code, std::move(rawData)) : PushResult::FightOver;
}

int PushLocalCommand::ExecuteCore(int code, RawData rawData, bool isIgnoreOutofQueue) {
    auto queue = OpenQueue(*this);
    // No number is passed, as the queue derives it from the newest frame handed out.
    return queue ? queue->PushLocalData(code, std::move(rawData), isIgnoreOutofQueue) : PushResult::FightOver;
}

} // namespace Orbel::Kit::TBSFight::Contexts
