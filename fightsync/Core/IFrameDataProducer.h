#pragma once
#include "engine/tasks/Cancellation.h"
#include "fightsync/Core/FrameData.h"

namespace Orbel::Kit::TBSFight::Core {

// The frame queue, as a frame run sees it.
class IFrameDataProducer {
public:
    virtual ~IFrameDataProducer() = default;

    // Resumes in the task step of the first frame that finds one waiting. Fails once the producer is completed.
    virtual Task<FrameData> ProduceAsync(CancellationToken token) = 0;
    // The over frame has been handed out, or a snapshot found the fight over.
    virtual bool IsCompleted() const = 0;
    // The waiting frames that count towards the queue's length.
    virtual int Count() const = 0;
};

} // namespace Orbel::Kit::TBSFight::Core
