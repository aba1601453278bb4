#pragma once
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/im/TIMCommand.h"
#include <map>
#include <typeindex>

namespace Kesto::Kit::TIM {

// For messages that matter only in their newest form: drops one that was sent before the last one that the same
// class of command has handled. No stamp counts as later than the server's clock may be.
class TIMLatestProcessService : public BaseService, public ITIMMessageProcessor {
public:
    // In milliseconds: TimeHelper does not know the server's clock any better.
    static constexpr int64_t ClockTolerance = 1000;

    void OnDestroy() override { _latestSendTimes.clear(); }

    void Process(Held<TIMCommand<>> command, const TIMServerMessage& message) override;

private:
    std::map<std::type_index, int64_t> _latestSendTimes;
};

} // namespace Kesto::Kit::TIM
