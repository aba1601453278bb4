#pragma once
#include "fightsync/Core/FrameData.h"
#include <vector>

namespace Orbel::Kit::TBSFight::Core {

// The frame queue, as something that can jump ahead.
class IRemoteSnapshot {
public:
    virtual ~IRemoteSnapshot() = default;

    // The server stands at this frame. Of the waiting frames only those of the server that follow on from it stay.
    virtual void SetRemoteSnapshotNum(int num, bool isOver) = 0;
    // The frames up to this one count as handed out.
    virtual void SetLocalSnapshotNum(int num) = 0;
    // Hands out at once all waiting frames up to the server's newest, without predictions. Raises an Error, changing
    // nothing, when the consumer is ahead of the server or frames are missing.
    virtual std::vector<FrameData> FastRun() = 0;
};

} // namespace Orbel::Kit::TBSFight::Core
