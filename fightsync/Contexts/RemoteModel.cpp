/*
 * Holds the server's frames and the local predictions in one queue, from which the fight takes
 * them in order. Two numbers steer it: the newest accepted from the server decides what may be
 * pushed next, and the newest handed out decides which number a prediction gets. Snapshots and
 * FastRun move these numbers and drop the frames that they cover.
 */
#include "fightsync/Contexts/RemoteModel.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Orbel::Kit::TBSFight::Contexts {

namespace {

template <class... A> int Refuse(int result, const A&... parts) {
    Log::Warning(FightLogTag, "RemoteModel", parts...);
    return result;
}

} // namespace

int RemoteModel::PushRemoteData(int num, int code, RawData rawData, bool isIgnoreOutofQueue) {
    return PushRemote("PushRemoteData", {num, code, false, false, isIgnoreOutofQueue}, std::move(rawData));
}

int RemoteModel::PushRemoteOverData(int num, int code, RawData rawData) {
    return PushRemote("PushRemoteOverData", {num, code, false, true, false}, std::move(rawData));
}

int RemoteModel::PushRemote(const char* operation, FrameData frameData, RawData rawData) {
    if (IsOverFramePush()) return Refuse(PushResult::FightOver, operation, "已收到结束帧,已添加过结束帧不能再添加了");
    // Widened so that the sum cannot overflow at the largest int. With 5 as the newest, only 6
    // passes; 5 and 7 both give OutOfSequence.
    if (frameData.Num() != int64_t(_remoteFameNumPoint) + 1) {
        return Refuse(PushResult::OutOfSequence, operation, "试图添加一个小于等于远端帧序列号的帧数据", frameData.Num(),
                      _remoteFameNumPoint);
    }
    _remoteFameNumPoint = frameData.Num();
    // A status of Poped is kept, so that a completed queue stays completed.
    if (frameData.IsOverFrame() && !IsOverFramePop()) _overFrameStatus = eOverFrameStatus::Pushed;
    _farmeQueue.emplace_back(std::move(frameData)).SetRawData(std::move(rawData));
    return PushResult::Accepted;
}

int RemoteModel::PushLocalData(int code, RawData rawData, bool isIgnoreOutofQueue) {
    if (IsOverFramePush()) return Refuse(PushResult::FightOver, "PushLocalData", "已收到结束帧,丢弃该本地帧");
    // The number moves on only when a frame is handed out or a snapshot is set, so two predictions
    // made after frame 5 are both number 6.
    int num = _localCompetedNewestNum + 1;
    if (_remoteFameNumPoint >= num) {
        return Refuse(PushResult::OutOfSequence, "PushLocalData", "试图添加一个小于远端帧序列号的帧数据,丢弃该本地帧",
                      num, _remoteFameNumPoint);
    }
    _farmeQueue.emplace_back(num, code, true, false, isIgnoreOutofQueue).SetRawData(std::move(rawData));
    return PushResult::Accepted;
}

Task<FrameData> RemoteModel::ProduceAsync(CancellationToken token) {
    if (IsCompleted()) throw Error("RemoteModel is already completed, cannot produce more frames.");
    co_await Wait::Until([this] { return !_farmeQueue.empty(); }, token);
    FrameData next = std::move(_farmeQueue.front());
    _farmeQueue.pop_front();
    _localCompetedNewestNum = next.Num();
    if (next.IsOverFrame()) _overFrameStatus = eOverFrameStatus::Poped;
    _localCompetedNewesFrameData = next;
    co_return next;
}

int RemoteModel::Count() const { return int(std::ranges::count(_farmeQueue, false, &FrameData::IsIgnoreOutOfQueue)); }

void RemoteModel::SetRemoteSnapshotNum(int num, bool isOver) {
    // Predictions go first, so that the front below is a frame of the server, whose numbers follow
    // on without a gap.
    std::erase_if(_farmeQueue, [](auto& waiting) { return waiting.IsLocalFrame(); });
    DropUpTo(num);
    // After a snapshot that lies behind what has run, the waiting frames would leave a gap: they must come again.
    if (!_farmeQueue.empty() && _farmeQueue.front().Num() != num + 1) {
        _farmeQueue.clear();
        if (IsOverFramePush()) _overFrameStatus = eOverFrameStatus::None;
    }
    // With 6, 7 and 8 waiting, a snapshot of 6 leaves 7 and 8, and the next push must be 9.
    _remoteFameNumPoint = _farmeQueue.empty() ? num : _farmeQueue.back().Num();
    // Comes last, so that it overrides the None set above.
    if (isOver) _overFrameStatus = eOverFrameStatus::Poped;
}

std::vector<FrameData> RemoteModel::FastRun() {
    if (_remoteFameNumPoint < _localCompetedNewestNum)
        throw Error("Local competed newest num is greater than remote frame num point, this should not happen!");
    std::vector<FrameData> frames;
    for (auto& waiting : _farmeQueue)
        if (waiting.Num() > _localCompetedNewestNum && !waiting.IsLocalFrame()) frames.push_back(waiting);
    if (!frames.empty() && frames.back().Num() != _remoteFameNumPoint)
        throw Error("The last frame in the list is not the remote fame num point, this should not happen!");

    // If the number moves, the predictions are outdated and the whole queue goes. If not, as with
    // both numbers at 5, a prediction of 6 stays to be run.
    bool jumps = std::exchange(_localCompetedNewestNum, _remoteFameNumPoint) != _remoteFameNumPoint;
    DropUpTo(jumps ? INT32_MAX : _remoteFameNumPoint);
    return frames;
}

void RemoteModel::DropUpTo(int num) {
    auto dropped = [num](const FrameData& waiting) { return waiting.Num() <= num; };
    // Looked for before the erase: an over frame that is dropped counts as run, and so the queue
    // completes.
    if (std::ranges::any_of(_farmeQueue, [&](auto& waiting) { return dropped(waiting) && waiting.IsOverFrame(); }))
        _overFrameStatus = eOverFrameStatus::Poped;
    std::erase_if(_farmeQueue, dropped);
}

void RemoteModel::Reset() {
    _overFrameStatus = eOverFrameStatus::None;
    // With -1, frame 0 is the first in sequence.
    _localCompetedNewestNum = _remoteFameNumPoint = -1;
    _farmeQueue.clear();
    _localCompetedNewesFrameData.reset();
}

} // namespace Orbel::Kit::TBSFight::Contexts
