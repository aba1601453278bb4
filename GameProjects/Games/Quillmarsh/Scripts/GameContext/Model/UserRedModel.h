#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "engine/core/Property.h"

namespace Quillmarsh {

// What the home's red dots show. PostcardDotCommand and GetDailyTasksRedCommand refresh it.
class UserRedModel : public GameModel<UserRedModel> {
public:
    // Unopened postcards, and series whose reward can be claimed.
    Property<int64_t> ReceiveNum, AwardNum;
    // A daily task's reward can be claimed.
    Property<bool> IsTaskRed;

    void SetPostcardDot(const HttpPostcardDotResponse& reply) {
        ReceiveNum.Set(reply.received);
        AwardNum.Set(reply.award);
    }
    void SetTaskDot(const HttpDailyTaskNotificationResponse& reply) { IsTaskRed.Set(reply.hasReward > 0); }
};

} // namespace Quillmarsh
