#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/im/TIMCommand.h"
#include "kit/bridge/im/TIMProcessErrorCommand.h"
#include "kit/bridge/im/TIMServerMessage.h"
#include <set>

namespace Zorvik {

// The rooms that this game has asked the server to end, unless that has failed.
class AbandonedRoomsModel : public BaseModel {
public:
    // False for one that is there already.
    bool Add(int roomId) { return _rooms.insert(roomId).second; }
    void Remove(int roomId) { _rooms.erase(roomId); }

private:
    void OnDestroy() override { _rooms.clear(); }

    std::set<int> _rooms;
};

// A message of a fight that the player is not in: the player runs away from it, so that the partner does not wait.
class IMTBSRoundErrorCommand : public TIMProcessErrorCommand {
    void ExecuteCore(ETIMProcessErrorType, Held<TIMCommand<>>, const TIMServerMessage* message) override;
};

// A message is missing, and a snapshot takes its place.
class IMTBSNextTimeoutCommand : public TIMProcessErrorCommand {
    void ExecuteCore(ETIMProcessErrorType, Held<TIMCommand<>>, const TIMServerMessage*) override;
};
class IMTBSBeforeTimeoutCommand : public IMTBSNextTimeoutCommand {};

// The failure is in the log, and the next snapshot repairs it.
class IMTBSExecuteErrorCommand : public TIMProcessErrorCommand {
    void ExecuteCore(ETIMProcessErrorType, Held<TIMCommand<>>, const TIMServerMessage*) override {}
};

} // namespace Zorvik
