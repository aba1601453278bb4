#pragma once
#include "fightsync/Core/IFrameDataProducer.h"
#include "fightsync/Core/IRemoteSnapshot.h"
#include "framework/mvs/ContextItem.h"
#include <deque>

namespace Orbel::Kit::TBSFight::Contexts {

// What a push answers. A refused one logs a warning and changes nothing.
namespace PushResult {
inline constexpr int Accepted = 0, FightOver = -1, OutOfSequence = -2;
} // namespace PushResult

// The frame queue of one fight.
class RemoteModel : public BaseModel, public IFrameDataProducer, public IRemoteSnapshot {
public:
    // Only the number after the server's newest is in sequence.
    int PushRemoteData(int num, int code, RawData rawData, bool isIgnoreOutofQueue);
    int PushRemoteOverData(int num, int code, RawData rawData);
    // Predicts the frame after the newest one handed out; out of sequence when the server has sent that already.
    int PushLocalData(int code, RawData rawData, bool isIgnoreOutofQueue);

    Task<FrameData> ProduceAsync(CancellationToken token) override;
    bool IsCompleted() const override { return IsOverFramePop(); }
    int Count() const override;

    void SetRemoteSnapshotNum(int num, bool isOver) override;
    void SetLocalSnapshotNum(int num) override { _localCompetedNewestNum = num; }
    std::vector<FrameData> FastRun() override;

    bool IsOverFramePush() const { return _overFrameStatus == eOverFrameStatus::Pushed; }
    bool IsOverFramePop() const { return _overFrameStatus == eOverFrameStatus::Poped; }
    // The newest frame handed out, or that of a snapshot.
    int LocalCompetedNewestNum() const { return _localCompetedNewestNum; }
    // The newest that ProduceAsync has given.
    const std::optional<FrameData>& LocalCompetedNewesFrameData() const { return _localCompetedNewesFrameData; }
    void Reset();

protected:
    void OnStart() override { Reset(); }
    void OnDestroy() override { Reset(); }

private:
    enum class eOverFrameStatus { None, Pushed, Poped };

    int PushRemote(const char* operation, FrameData frameData, RawData rawData);
    // The frames that count as run now.
    void DropUpTo(int num);

    eOverFrameStatus _overFrameStatus = eOverFrameStatus::None;
    int _localCompetedNewestNum = -1;
    // The newest frame of the server that was accepted, or that of a snapshot.
    int _remoteFameNumPoint = -1;
    std::deque<FrameData> _farmeQueue;
    std::optional<FrameData> _localCompetedNewesFrameData;
};

} // namespace Orbel::Kit::TBSFight::Contexts
