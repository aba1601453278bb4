/*
 * Commands that start, stop and restart a fight's frame processor. StartCommand creates the
 * processor and stores it in FightModel, where the stop and restart commands find it. Starting and
 * restarting both pass through AdoptSnapshot, which brings the local model and the queue's
 * snapshot numbers into line before frames run. Errors are logged and mostly become a false
 * result.
 */
#include "fightsync/Contexts/ControlCommands.h"
#include "engine/tasks/Wait.h"
#include "fightsync/Contexts/FightConfigModel.h"
#include "fightsync/Contexts/FightModel.h"
#include "fightsync/Contexts/RemoteModel.h"
#include "foundation/Log.h"

namespace Orbel::Kit::TBSFight::Contexts {

namespace {

constexpr int MaxQueueSize = 2;

// Returns false so that a caller can log and give up in one statement.
template <class... A> bool Refuse(const A&... parts) {
    Log::Error(FightLogTag, parts...);
    return false;
}

void AdoptSnapshot(const BaseContext& context, int num, bool isOver) {
    // A negative number means no rebuild, though the queue is still given it. The rebuild comes
    // first: if it raises, the queue's numbers stay as they were.
    if (num >= 0) context.GetModel<FightConfigModel>()->RuntimeSnapshotCommand()->OnBuildLocalModel();
    auto queue = context.GetModel<RemoteModel>();
    queue->SetRemoteSnapshotNum(num, isOver);
    queue->SetLocalSnapshotNum(num);
}

} // namespace

Task<bool> StartCommand::ExecuteCore(int num, bool isOver) {
    auto queue = Context()->GetModel<RemoteModel>();
    auto config = Context()->GetModel<FightConfigModel>();
    try {
        // The queue is passed twice, as it fills two of the processor's roles.
        auto processor = std::make_shared<FightProcessor>(
            queue, queue, std::bind_front(&FightConfigModel::GetRuntimeFrameCmd, config),
            config->RuntimeSnapshotCommand(), MaxQueueSize);
        AdoptSnapshot(*Context(), num, isOver);
        // Stored before the run is awaited, so the other commands can reach the processor while it
        // works. If the snapshot raises, it is not stored at all.
        Context()->GetModel<FightModel>()->FightProcessor = processor;
        co_await Quiet(processor->RunAsync(Context()->Token()));
        // Read from the processor once the wait is over, so a run that failed or was cancelled
        // gives false.
        co_return processor->Succeeded();
    } catch (const std::exception& error) {
        co_return Refuse("StartCommand", "战斗运行异常", error);
    }
}

bool StartFrameProsstorCommand::ExecuteCore() { return Context()->GetModel<FightModel>()->StartUp(); }

bool StopFrameProsstorCommand::ExecuteCore() {
    auto processor = Context()->GetModel<FightModel>()->FightProcessor;
    if (!processor) return Refuse("FightModel", "当前没有FightProcessor, 无法取消");
    if (processor->IsCompleted()) return Refuse("CancelFrameProcessorRunningCmd", "状态错误, 不该调用");
    return processor->UserCustomBreak();
}

Task<bool> StopCommand::ExecuteCore() {
    auto fight = Context()->GetModel<FightModel>();
    // An already finished fight is logged as an error but still gives true.
    if (fight->IsCompleted()) {
        Log::Error(FightLogTag, "StopCommand", "对战任务已完成");
        co_return true;
    }
    // Attached, so that the context's end gives true before it cancels this command's callers.
    auto token = Context()->Token();
    co_await Quiet(Attach(Wait::Until([fight] { return fight->IsCompleted(); }, token), token));
    co_return true;
}

bool RestartWithSnapshotCommand::ExecuteCore(int remoteSnapshotNum, bool isOver,
                                             std::function<bool(const FrameData&)> funcCheck) {
    if (remoteSnapshotNum < 0) return Refuse("RestartCmd", "远端快照序列号不能小于0");
    if (!Context()->GetModel<FightModel>()->FightProcessor)
        return Refuse("TBSFight", "RestartCmd", "状态错误,无法进入恢复状态");
    try {
        auto queue = Context()->GetModel<RemoteModel>();
        // A snapshot other than the newest local one always asks for a restart; the frame is
        // compared only when the numbers agree.
        if (remoteSnapshotNum != queue->LocalCompetedNewestNum()) return Restart(remoteSnapshotNum, isOver);
        auto newest = queue->LocalCompetedNewesFrameData();
        // The local state is kept if there is no frame, no check, a frame that is not local, or a
        // check that passes. Otherwise the fight restarts from the snapshot.
        bool stands = !newest || !funcCheck || !newest->IsLocalFrame() || funcCheck(*newest);
        return stands || Restart(remoteSnapshotNum, isOver);
    } catch (const std::exception& error) {
        return Refuse("RestartCmd异常", error);
    }
}

// Needs a stored processor, which ExecuteCore has made sure of.
bool RestartWithSnapshotCommand::Restart(int remoteSnapshotNum, bool isOver) {
    auto processor = Context()->GetModel<FightModel>()->FightProcessor;
    // Asked before anything changes, so a refusal leaves the model and queue alone.
    if (!processor->CanReStart()) return false;
    try {
        AdoptSnapshot(*Context(), remoteSnapshotNum, isOver);
    } catch (const std::exception& error) {
        return Refuse("RestartCmd", "重启异常", error);
    }
    // Reached only after the snapshot was adopted without an error, so frames do not restart on a
    // model whose rebuild raised.
    processor->ReStartFrame();
    return true;
}

} // namespace Orbel::Kit::TBSFight::Contexts
