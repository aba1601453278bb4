/*
 * Compares a message's send time with the one stored for its command's class, then drops it or
 * runs the command at once.
 */
#include "kit/bridge/im/TIMLatestProcessService.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"

namespace Kesto::Kit::TIM {

void TIMLatestProcessService::Process(Held<TIMCommand<>> command, const TIMServerMessage& message) {
    auto& type = typeid(*command);
    auto& latest = _latestSendTimes.try_emplace(type, INT64_MIN).first->second;
    if (message.sendTime < latest) {
        Log::Warning(this, "type:", FullTypeName(type), "receive new im sendTime:", message.sendTime,
                     "less than before latest time:", latest, ", drop it!");
        return;
    }
    // A stamp from the future would silence all later messages.
    latest = std::min(message.sendTime, TimeHelper::TimestampMs() + ClockTolerance);
    // The time is already stored, so a command that fails still counts as having handled its
    // message.
    Guard([&] { command->Execute(message); });
}

} // namespace Kesto::Kit::TIM
